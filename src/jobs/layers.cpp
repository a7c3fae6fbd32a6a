#include "jobs/layers.h"

#include <algorithm>
#include <map>
#include <set>

#include "cad/geometry/point.h"
#include "jobs/archives/assignments.h"
#include "jobs/archives/sections.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"
#include "platform/safe_file.h"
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

// What older jobs leave open: the terrain and the design refer to each other.
static void Riferisci(ListaStrati& strati) {
    for (const auto& [suo, altro] :
         {std::pair(StratoTerreno, StratoProgetto), {StratoProgetto, StratoTerreno}})
        if (const int i = IndiceStrato(strati, suo);
            i >= 0 && strati[i].StratoRif == 0 && IndiceStrato(strati, altro) >= 0)
            strati[i].StratoRif = altro;
}

// The keys are numbers from 1 on; what stands beyond their count is not read.
ListaStrati CaricaStrati(const Lavoro& lavoro) {
    FileIni dati = lavoro.Dati();
    if (lavoro.Impostato() && dati.Chiavi("STRATI").size() < 2) dati.Scrivi(StratiIniziali());
    ListaStrati strati;
    const qsizetype numero = dati.Chiavi("STRATI").size();
    for (qsizetype i = 1; i <= numero; ++i) {
        const QStringList campi = dati.Testo("STRATI", QString::number(i)).split(Separatore);
        const auto intero = [&campi](int n) { return ValoreIntero(campi.value(n)); };
        const RStrato strato{campi[0], intero(1), intero(2), intero(3), ValoreReale(campi.value(4)),
                             intero(5)};
        if (strato.Codice > 0) strati.push_back(strato);
    }
    Riferisci(strati);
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

QString NomeStratoLibero(const ListaStrati& strati, const QString& nome) {
    QString libero = nome;
    for (int numero = 2; CodiceStrato(strati, libero); ++numero)
        libero = nome + ' ' + QString::number(numero);
    return libero;
}

Colore PrimoColoreLibero(const ListaStrati& strati) {
    constexpr Colore Tinte[] = {ColoreRgb(0, 128, 0),   ColoreRgb(0, 0, 255),   ColoreRgb(200, 0, 200),
                                ColoreRgb(200, 60, 20), ColoreRgb(0, 150, 170), ColoreRgb(128, 80, 0),
                                ColoreRgb(110, 0, 200), ColoreRgb(255, 0, 0),   ColoreRgb(230, 140, 0),
                                ColoreRgb(0, 70, 130),  ColoreRgb(130, 130, 0), ColoreRgb(110, 110, 110)};
    const auto libera = std::ranges::find_if(Tinte, [&](Colore tinta) {
        return std::ranges::find(strati, tinta, &RStrato::Colore) == strati.end();
    });
    return libera != std::end(Tinte) ? *libera : Tinte[strati.size() % std::size(Tinte)];
}

int PrimoCodiceStratoLibero(const Lavoro& lavoro, const ListaStrati& strati) {
    std::set<int> usati;
    for (const RStrato& s : strati) usati.insert(s.Codice);
    const Tabella punti = LeggiTabella(lavoro.File(ArchivioSezioni)).value_or(Tabella()),
                  coppie = LeggiTabella(lavoro.File(ArchivioCoppie)).value_or(Tabella());
    for (const RPSez& p : LeggiRecord<RPSez>(punti)) usati.insert({p.Strato, p.Proiezione});
    for (const auto campo : {u"STRATO1", u"STRATO2"})
        for (int riga = 0; riga < coppie.Righe(); ++riga)
            usati.insert(coppie.Intero(riga, coppie.Campo(campo)));
    const auto assegnate = LeggiProgetto(ByteDi(lavoro.File(ArchivioAssegnazioni)), false);
    for (const auto& [sezione, sua] : assegnate.value_or(Progetto()))
        for (const VoceBonifica& bonifica : sua.Bonifiche) usati.insert(bonifica.Strato);
    // Elements have the points of layer 3 under S3, walls their layer under LAYER.
    for (const FileIni& elementi : {lavoro.Dati(), FileIni(CartellaProgramma() + "Section.Ini"),
                                    FileIni(CartellaProgramma() + "Curbs.Ini")})
        for (const QString& sezione : elementi.Sezioni()) {
            if (!elementi.Contiene(sezione, "NAME")) continue;
            usati.insert(elementi.Intero(sezione, "LAYER"));
            for (const QString& chiave : elementi.Chiavi(sezione))
                if (chiave.startsWith('S', Qt::CaseInsensitive)) usati.insert(ValoreIntero(chiave.sliced(1)));
        }
    int codice = 1;
    while (usati.contains(codice)) ++codice;
    return codice;
}

namespace {

std::optional<double> Cambiata(double quota, const ScalaQuote& cambio) {
    if (!HaQuota(cambio.Aggiunta)) return {};
    const double nuova = quota * cambio.Fattore + cambio.Aggiunta;
    return HaQuota(nuova) ? std::optional(nuova) : std::nullopt;
}

// Where the route keeps a layer's elevation on the axis; null for layers that it doesn't know.
std::optional<double>* SullAsse(ElementoPercorso& e, int strato) {
    return strato == StratoTerreno ? &e.VC.Quota : strato == StratoProgetto ? &e.QProg : nullptr;
}

// The points and vertices of the route whose neighbours among the sections all change.
std::vector<ElementoPercorso*> Fra(Percorso& percorso, const std::set<int>& sezioni) {
    std::map<int, std::map<double, bool>> cambiano;  // by stretch and chainage
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione) cambiano[e.Tratto][e.Progres] = sezioni.contains(e.CodSez);
    std::vector<ElementoPercorso*> trovati;
    for (ElementoPercorso& e : percorso) {
        const auto tratto = cambiano.find(e.Tratto);
        if (!e.Puntuale() || e.Tipo == Elemento::Sezione || tratto == cambiano.end()) continue;
        const auto dopo = tratto->second.lower_bound(e.Progres);
        const bool conDopo = dopo == tratto->second.end() || dopo->second,
                   conPrima = dopo == tratto->second.begin() || std::prev(dopo)->second;
        if (conDopo && conPrima) trovati.push_back(&e);
    }
    return trovati;
}

}  // namespace

void ScalaQuoteStrato(PuntiSezione& punti, Percorso& percorso, int strato, const std::vector<int>& sezioni,
                      const ScalaQuote& cambio) {
    std::map<int, ElementoPercorso*> testate;  // null for a section without one
    for (const int sezione : sezioni) testate[sezione] = nullptr;
    for (ElementoPercorso& e : percorso)
        if (const auto sua = testate.find(e.CodSez); e.Tipo == Elemento::Sezione && sua != testate.end())
            sua->second = &e;
    const bool inCopia = cambio.DaStrato != 0 && cambio.DaStrato != strato;
    // A vertex of the grade line may lie away from the road, below its vertical curve.
    const auto vertice = [&](const ElementoPercorso& e) {
        return !inCopia && strato == StratoProgetto && e.Liv == 1 && e.QProg;
    };

    for (size_t i = cambio.DaPunto; i < punti.size(); ++i) {
        RPSez& p = punti[i];
        const auto testata = testate.find(p.Sezione);
        if (testata == testate.end() || p.Strato != strato || !p.Quota || cambio.Ferme.contains(p.Sezione))
            continue;
        p.Quota = Cambiata(*p.Quota, cambio);
        if (testata->second && p.SullAsse() && !vertice(*testata->second))
            if (std::optional<double>* sua = SullAsse(*testata->second, strato)) *sua = p.Quota;
    }

    std::vector<ElementoPercorso*> altri = Fra(percorso, {sezioni.begin(), sezioni.end()});
    for (const auto& [codice, testa] : testate)
        if (testa && vertice(*testa)) altri.push_back(testa);
    for (ElementoPercorso* e : altri) {
        std::optional<double>*sua = SullAsse(*e, strato),
        *da = SullAsse(*e, inCopia ? cambio.DaStrato : strato);
        if (sua && da && *da) *sua = Cambiata(**da, cambio);
    }
}
