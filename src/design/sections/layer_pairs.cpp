#include "design/sections/layer_pairs.h"

#include "platform/text.h"
#include "platform/translate.h"

namespace {

bool Struttura(const ListaStrati& strati, int codice) {
    const int indice = IndiceStrato(strati, codice);
    return indice >= 0 && strati[indice].Tipo == StratoStruttura;
}

void Aggiungi(std::vector<RCoppiaStrati>& coppie, int a, int b) {
    const bool nota = std::any_of(coppie.begin(), coppie.end(), [=](RCoppiaStrati c) {
        return (c.Strato1 == a && c.Strato2 == b) || (c.Strato1 == b && c.Strato2 == a);
    });
    if (!nota) coppie.push_back({a, b});
}

// 0 for an unknown name. "All layers" is a name too, but not of a line.
int CodiceLinea(const ListaStrati& strati, const QString& nome) {
    const int codice = CodiceStrato(strati, nome);
    return codice == TuttiGliStrati || codice == NessunoStrato ? 0 : codice;
}

CoppieScelte DaElenco(Tabella& elenco, const ListaStrati& strati) {
    CoppieScelte scelte;
    for (int riga = 0; riga < elenco.Righe(); ++riga) {
        const auto rifiuta = [&](const QString& motivo) { return CoppieScelte{{}, motivo, riga}; };
        int codici[2];
        for (const int n : {0, 1}) {
            const QString numero = QString::number(n + 1);
            const QString nome = elenco.Testo(riga, elenco.Campo("NSTRATO" + numero)).trimmed();
            codici[n] = nome.isEmpty() ? 0 : CodiceLinea(strati, nome);
            const int campo = elenco.Campo("STRATO" + numero);
            if (elenco.Intero(riga, campo) != codici[n]) elenco.Scrivi(riga, campo, codici[n]);
            if (!nome.isEmpty() && !codici[n]) {
                return rifiuta(
                    Componi(Traduci("Attenzione! Strato %s non trovato. Strato %s in posizione %d"),
                            {nome, numero, riga + 1}));
            }
        }
        if (!codici[0] || !codici[1]) continue;
        if (codici[0] == codici[1] && !Struttura(strati, codici[0])) {
            return rifiuta(Componi(Traduci("Attenzione! Calcolo fra strati uguali non ammesso.\nStrato %s in "
                                           "posizione %d"),
                                   {NomeStrato(strati, codici[0]), riga + 1}));
        }
        Aggiungi(scelte.Coppie, codici[0], codici[1]);
    }
    return scelte;
}

}  // namespace

CoppieScelte CoppieDaCalcolare(ScelteCoppie quali, Tabella& elenco, const ListaStrati& strati) {
    CoppieScelte scelte;
    if (quali == ScelteCoppie::DaElenco) {
        scelte = DaElenco(elenco, strati);
    } else if (quali == ScelteCoppie::Riferiti) {
        for (const RStrato& s : strati)
            if (IndiceStrato(strati, s.StratoRif) >= 0 &&
                (s.StratoRif != s.Codice || s.Tipo == StratoStruttura))
                Aggiungi(scelte.Coppie, s.Codice, s.StratoRif);
    } else {
        for (size_t i = 0; i < strati.size(); ++i)
            for (size_t j = i + 1; j < strati.size(); ++j)
                Aggiungi(scelte.Coppie, strati[i].Codice, strati[j].Codice);
    }
    if (scelte.Coppie.empty() && scelte.Errore.isEmpty())
        scelte.Errore = Traduci("Attenzione! Numero di strati insufficienti per l'elaborazione");
    return scelte;
}
