#include "design/sections/layer_pairs.h"

#include <set>

#include "platform/text.h"
#include "platform/translate.h"

namespace {

bool Struttura(const ListaStrati& strati, int codice) {
    const int indice = IndiceStrato(strati, codice);
    return indice >= 0 && strati[indice].Tipo == TipoStruttura;
}

void Aggiungi(std::vector<RCoppiaStrati>& coppie, RCoppiaStrati nuova) {
    const int a = nuova.Strato1, b = nuova.Strato2;
    const bool nota = std::any_of(coppie.begin(), coppie.end(), [=](RCoppiaStrati c) {
        return (c.Strato1 == a && c.Strato2 == b) || (c.Strato1 == b && c.Strato2 == a);
    });
    if (!nota) coppie.push_back(nuova);
}

RCoppiaStrati ConTerrenoPrima(int a, int b) {
    return b == StratoTerreno ? RCoppiaStrati{b, a} : RCoppiaStrati{a, b};
}

// Of the column with a layer's name, or -1.
int CampoCodice(const Tabella& elenco, int campo) {
    const QString& nome = elenco.Campi()[campo].Nome;
    return nome.startsWith("NSTRATO") ? elenco.Campo(nome.sliced(1)) : -1;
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
            const int campo = elenco.Campo("NSTRATO" + numero);
            QString nome = elenco.Testo(riga, campo).trimmed();
            if (const std::optional<QString> attuale = NomeInElenco(elenco, riga, campo, strati)) {
                if (nome != *attuale) elenco.Scrivi(riga, campo, nome = *attuale);
            } else {
                NomeScritto(elenco, riga, campo, strati);
            }
            codici[n] = elenco.Intero(riga, CampoCodice(elenco, campo));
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
        Aggiungi(scelte.Coppie, {codici[0], codici[1]});
    }
    return scelte;
}

}  // namespace

std::optional<RCoppiaStrati> CoppiaRiferita(const ListaStrati& strati, const RStrato& strato) {
    const int riferito = IndiceStrato(strati, strato.StratoRif);
    if (riferito < 0 || (strato.StratoRif == strato.Codice && strato.Tipo != TipoStruttura)) return {};
    // Of two that refer to each other the first one of the list.
    if (strati[riferito].StratoRif == strato.Codice && riferito < IndiceStrato(strati, strato.Codice))
        return ConTerrenoPrima(strato.StratoRif, strato.Codice);
    return ConTerrenoPrima(strato.Codice, strato.StratoRif);
}

QString TestoCoppia(const ListaStrati& strati, RCoppiaStrati coppia) {
    const QString prima = NomeStrato(strati, coppia.Strato1), seconda = NomeStrato(strati, coppia.Strato2);
    return Componi(Traduci("Calcolo fra gli strati: %s e %s"), {prima, seconda}) + ' ' +
           Componi(Traduci("(scavo dove %s è sotto %s)"), {seconda, prima});
}

std::optional<QString> NomeInElenco(const Tabella& elenco, int riga, int campo, const ListaStrati& strati) {
    const int suo = CampoCodice(elenco, campo);
    const QString nome = suo < 0 ? QString() : NomeStrato(strati, elenco.Intero(riga, suo));
    return nome.isEmpty() ? std::nullopt : std::optional(nome);
}

void NomeScritto(Tabella& elenco, int riga, int campo, const ListaStrati& strati) {
    const int suo = CampoCodice(elenco, campo);
    const QString nome = elenco.Testo(riga, campo).trimmed();
    const int codice = nome.isEmpty() ? 0 : CodiceLinea(strati, nome);
    if (suo >= 0 && elenco.Intero(riga, suo) != codice) elenco.Scrivi(riga, suo, codice);
}

CoppieScelte CoppieDaCalcolare(ScelteCoppie quali, Tabella& elenco, const ListaStrati& strati) {
    CoppieScelte scelte;
    if (quali == ScelteCoppie::DaElenco) {
        scelte = DaElenco(elenco, strati);
    } else if (quali == ScelteCoppie::Riferiti) {
        for (const RStrato& s : strati)
            if (const std::optional<RCoppiaStrati> coppia = CoppiaRiferita(strati, s))
                Aggiungi(scelte.Coppie, *coppia);
    } else {
        for (size_t i = 0; i < strati.size(); ++i)
            for (size_t j = i + 1; j < strati.size(); ++j)
                Aggiungi(scelte.Coppie, ConTerrenoPrima(strati[i].Codice, strati[j].Codice));
    }
    if (scelte.Coppie.empty() && scelte.Errore.isEmpty())
        scelte.Errore = Traduci("Attenzione! Numero di strati insufficienti per l'elaborazione");
    return scelte;
}

std::vector<RCoppiaStrati> CoppieConPunti(std::vector<RCoppiaStrati> coppie, const ListaSezioni& sezioni) {
    std::set<int> presenti{StratoTerreno, StratoProgetto};
    for (const RSez& s : sezioni)
        for (const RPSez& p : s.Punti) presenti.insert(p.Strato);
    std::erase_if(coppie, [&](const RCoppiaStrati& c) {
        return !presenti.contains(c.Strato1) || !presenti.contains(c.Strato2);
    });
    return coppie;
}
