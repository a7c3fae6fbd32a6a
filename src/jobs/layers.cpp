#include "jobs/layers.h"

#include <algorithm>
#include <map>

#include "cad/geometry/point.h"
#include "platform/translate.h"

const std::vector<TipoStrato> TipiStrato = {
    {1, TESTO("Attuale o terreno (1)")},
    {2, TESTO("Progetto o strada (2)")},
    {3, TESTO("Fondazione (3)")},
    {5, TESTO("Opera d'arte o manufatto (5)")},
    {20, TESTO("Galleria (20)")},
    {25, TESTO("Ponte (25)")},
    {30, TESTO("Arredo stradale e segnaletica (30)")},
    {15, TESTO("Strato per il calcolo del volume (15)")},
    {16, TESTO("Strato dimensione costante (16)")},
    {11, TESTO("Strato con prog. da ordinare (11)")},
    {12, TESTO("Strato con prog. da non ordinare (12)")},
};

namespace {

const TipoStrato Pseudostrati[] = {
    {StratoQuotaMassima, TESTO("*Quota massima*")},
    {StratoQuotaMinima, TESTO("*Quota minima*")},
    {StratoProgettoMassima, TESTO("*Quota progetto massima*")},
    {StratoProgettoMinima, TESTO("*Quota progetto minima*")},
};

}  // namespace

// The keys are numbers from 1 on; what stands beyond their count is not read.
ListaStrati CaricaStrati(const Lavoro& lavoro) {
    FileIni dati = lavoro.Dati();
    if (dati.Chiavi("STRATI").size() < 2) {
        dati.Scrivi(
            {{"STRATI", "1", "Terreno§1§0§0§0.0§16777215"}, {"STRATI", "2", "Progetto§2§0§0§0.0§255"}});
    }
    ListaStrati strati;
    const qsizetype numero = dati.Chiavi("STRATI").size();
    for (qsizetype i = 1; i <= numero; ++i) {
        const QStringList campi = dati.Testo("STRATI", QString::number(i)).split(Separatore);
        const auto intero = [&campi](int n) { return ValoreIntero(campi.value(n)); };
        const RStrato strato{campi[0], intero(1), intero(2), intero(3), ValoreReale(campi.value(4)),
                             intero(5)};
        if (strato.Codice > 0) strati.push_back(strato);
    }
    return strati;
}

ListaStrati CaricaStratiConPseudostrati(const Lavoro& lavoro) {
    ListaStrati strati = CaricaStrati(lavoro);
    for (const TipoStrato& pseudo : Pseudostrati) strati.push_back({Traduci(pseudo.Testo), pseudo.Codice});
    return strati;
}

bool SalvaStrati(const Lavoro& lavoro, const ListaStrati& strati) {
    std::vector<FileIni::Voce> voci;
    for (const RStrato& s : strati) {
        const QStringList campi = {s.Nome,
                                   QString::number(s.Codice),
                                   QString::number(s.Tipo),
                                   QString::number(s.StratoRif),
                                   TestoReale(s.QuotaMedia),
                                   QString::number(s.Colore)};
        voci.push_back({"STRATI", QString::number(voci.size() + 1), campi.join(Separatore)});
    }
    return lavoro.Dati().Scrivi(voci, {"STRATI"});
}

int IndiceStrato(const ListaStrati& strati, int codice) {
    const auto trovato =
        std::find_if(strati.begin(), strati.end(), [codice](const RStrato& s) { return s.Codice == codice; });
    return trovato == strati.end() ? -1 : int(trovato - strati.begin());
}

QString NomeStrato(const ListaStrati& strati, int codice) {
    if (codice == TuttiGliStrati) return Traduci("Tutti");
    if (codice == NessunoStrato) return Traduci("Nessuno");
    for (const TipoStrato& pseudo : Pseudostrati)
        if (pseudo.Codice == codice) return Traduci(pseudo.Testo);
    const int indice = IndiceStrato(strati, codice);
    return indice < 0 ? QString() : strati[indice].Nome;
}

int CodiceStrato(const ListaStrati& strati, const QString& nome) {
    for (const int codice : {int(TuttiGliStrati), int(NessunoStrato)})
        if (nome == NomeStrato({}, codice)) return codice;
    for (const TipoStrato& pseudo : Pseudostrati)
        if (nome == Traduci(pseudo.Testo)) return pseudo.Codice;
    for (const RStrato& strato : strati)
        if (strato.Nome.trimmed().compare(nome.trimmed(), Qt::CaseInsensitive) == 0) return strato.Codice;
    return 0;
}

int PrimoCodiceStratoLibero(const ListaStrati& strati) {
    int codice = 1;
    while (IndiceStrato(strati, codice) >= 0) ++codice;
    return codice;
}

bool ScalaQuoteStrato(Tabella& punti, Percorso& percorso, int strato, const std::vector<int>& sezioni,
                      double fattore, double aggiunta, int daRiga) {
    std::map<int, ElementoPercorso*> testate;  // null for a section without one
    for (const int sezione : sezioni) testate[sezione] = nullptr;
    for (ElementoPercorso& e : percorso)
        if (const auto sua = testate.find(e.CodSez); e.Tipo == Elemento::Sezione && sua != testate.end())
            sua->second = &e;

    const int sezione = punti.Campo(u"SEZIONE"), suoStrato = punti.Campo(u"STRATO"),
              asse = punti.Campo(u"D_ASSE"), quota = punti.Campo(u"QUOTA");
    bool entra = true;
    for (int riga = daRiga; riga < punti.Righe(); ++riga) {
        const auto testata = testate.find(punti.Intero(riga, sezione));
        const std::optional<double> prima = punti.Numero(riga, quota);
        if (testata == testate.end() || punti.Intero(riga, suoStrato) != strato || !prima || !HaQuota(*prima))
            continue;
        const std::optional<double> nuova =
            HaQuota(aggiunta) ? std::optional(std::min(*prima * fattore + aggiunta, SenzaQuota))
                              : std::nullopt;
        if (!punti.Scrivi(riga, quota, nuova.value_or(SenzaQuota))) {
            entra = false;
        } else if (testata->second && std::abs(punti.Numero(riga, asse).value_or(0)) < Tolleranza) {
            if (strato == StratoTerreno) testata->second->VC.Quota = nuova;
            if (strato == StratoProgetto) testata->second->QProg = nuova;
        }
    }
    return entra;
}
