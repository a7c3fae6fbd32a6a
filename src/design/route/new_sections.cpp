#include "design/route/new_sections.h"

#include <algorithm>
#include <utility>

#include "design/route/road.h"
#include "design/route/route_edits.h"
#include "jobs/job.h"
#include "jobs/tables/table_file.h"

CapoElemento PostoTronco::Capo(double distanza) const {
    return Punto3(Asse + ADestra * distanza, SenzaQuota);
}

TracciaTronco::TracciaTronco(const Percorso& percorso, int tratto)
    : Tratto(tratto), LAsse(percorso, tratto), Quote(percorso, tratto) {}

std::optional<PostoTronco> TracciaTronco::In(double progressiva) const {
    const std::optional<Asse::Posto> posto = LAsse.In(progressiva);
    if (!posto) return {};
    progressiva = std::clamp(progressiva, LAsse.Pezzi().front().Progressiva, LAsse.Pezzi().back().Fine());
    const double d = posto->Direzione;
    return PostoTronco{Tratto,
                       progressiva,
                       posto->Punto,
                       {std::sin(d), -std::cos(d)},
                       Quote.TerrenoNoto(progressiva, AppenaFuori)};
}

std::vector<double> TracciaTronco::PuntiNotevoli() const {
    constexpr double Minimo = 0.1, PrimaDellaFine = 0.01;
    std::vector<double> notevoli;
    for (const Asse::Pezzo& pezzo : LAsse.Pezzi()) {
        if (!notevoli.empty() && pezzo.Progressiva < notevoli.back() + Minimo) continue;
        notevoli.push_back(pezzo.Progressiva);
        if (pezzo.Piano.Circolare()) notevoli.push_back((pezzo.Progressiva + pezzo.Fine()) / 2);
    }
    if (!LAsse.Vuoto()) notevoli.push_back(LAsse.Pezzi().back().Fine() - PrimaDellaFine);
    return notevoli;
}

static ElementoPercorso Nuovo(const PostoTronco& posto, char tipo, const char* sottotipo, const char* gener) {
    ElementoPercorso nuovo;
    nuovo.Tratto = posto.Tratto, nuovo.Progres = posto.Progressiva;
    nuovo.Tipo = tipo, nuovo.Sottotipo = sottotipo, nuovo.Gener = gener;
    nuovo.VC = posto.Capo(0);
    return nuovo;
}

ElementoPercorso TestaSezione(const PostoTronco& posto, double larghezza) {
    ElementoPercorso testa = Nuovo(posto, Elemento::Sezione, "C", "MS");
    testa.VC.Quota = posto.Terreno;
    AllargaSezione(testa, posto, larghezza);
    return testa;
}

std::vector<int> CodiciUsati(const Lavoro& lavoro) {
    std::vector<int> codici;
    const auto leggi = [&lavoro](const char* archivio) {
        return LeggiTabella(lavoro.File(archivio)).value_or(Tabella());
    };
    for (const ElementoPercorso& e : LeggiRecord<ElementoPercorso>(leggi(ArchivioPercorso)))
        codici.push_back(e.CodSez);
    for (const RPSez& p : LeggiRecord<RPSez>(leggi(ArchivioSezioni))) codici.push_back(p.Sezione);
    std::ranges::sort(codici);
    codici.erase(std::unique(codici.begin(), codici.end()), codici.end());
    return codici;
}

NuoveSezioni::NuoveSezioni(Percorso& percorso, const ListaTronchi& tronchi, const std::vector<int>& usati)
    : IlPercorso(percorso), Tronchi(tronchi), Codici(usati.begin(), usati.end()) {
    for (const ElementoPercorso& e : percorso) {
        Codici.insert(e.CodSez);
        if (e.Tipo == Elemento::Sezione) Nota(e);
    }
}

void NuoveSezioni::Nota(const ElementoPercorso& sezione) {
    Posti.insert({sezione.Tratto, sezione.Progres});
    Nomi.Conta(sezione);
}

bool NuoveSezioni::Presente(int tratto, double progressiva, double entro) const {
    const auto vicina = Posti.upper_bound({tratto, progressiva - entro});
    return vicina != Posti.end() && vicina->first == tratto && vicina->second < progressiva + entro;
}

int NuoveSezioni::Aggiungi(ElementoPercorso testa) {
    while (Codici.contains(Codice)) ++Codice;
    const int codice = testa.CodSez = Codice++;
    if (testa.NomeSez.isEmpty()) testa.NomeSez = Nomi.Nuovo();
    Nota(testa);
    Nuove.push_back(std::move(testa));
    return codice;
}

int NuoveSezioni::Crea(const PostoTronco& posto, double larghezza, const QString& nome, PuntiSezione& punti) {
    ElementoPercorso testa = TestaSezione(posto, larghezza);
    testa.NomeSez = nome;
    const int codice = Aggiungi(std::move(testa));
    const RPSez terreno{.Tratto = posto.Tratto,
                        .Sezione = codice,
                        .Strato = 1,
                        .Punto = "0",
                        .Origin = InterpolatoSullAsse,
                        .CColleg = "Asse",
                        .Est = posto.Asse.Est,
                        .Nord = posto.Asse.Nord,
                        .Quota = posto.Terreno};
    RPSez progetto = terreno;
    progetto.Strato = 2, progetto.Punto = "1";
    progetto.Origin.clear(), progetto.CColleg.clear(), progetto.Quota.reset();
    punti.insert(punti.end(), {terreno, progetto});
    return codice;
}

void NuoveSezioni::Inserisci() {
    InserisciPunti(IlPercorso, Tronchi, std::exchange(Nuove, {}));
}

int InserisciSezione(Percorso& percorso, const ListaTronchi& tronchi, ElementoPercorso testa,
                     const std::vector<int>& usati) {
    NuoveSezioni nuova(percorso, tronchi, usati);
    const int codice = nuova.Aggiungi(std::move(testa));
    nuova.Inserisci();
    return codice;
}

int CreaSezione(Percorso& percorso, std::vector<RPSez>& punti, const ListaTronchi& tronchi,
                const PostoTronco& posto, double larghezza, const QString& nome,
                const std::vector<int>& usati) {
    NuoveSezioni nuova(percorso, tronchi, usati);
    const int codice = nuova.Crea(posto, larghezza, nome, punti);
    nuova.Inserisci();
    return codice;
}

void AllargaSezione(ElementoPercorso& sezione, const PostoTronco& posto, double larghezza) {
    // However narrow: what is known by its distance lies along its line.
    constexpr double MinimaLinea = 0.1;
    const bool senzaPosto = Punto(sezione.VC) == Punto();  // it was typed before there was an axis
    if (senzaPosto) Sposta(sezione.VC, posto.Asse);
    // One at a slant stays so.
    const Punto traccia = Punto(sezione.VF) - Punto(sezione.VI);
    const double lunga = Lunghezza(traccia);
    PostoTronco suo = posto;
    if (lunga > Tolleranza) suo.Asse = sezione.VC, suo.ADestra = traccia * (1 / lunga);
    if (lunga > Tolleranza || senzaPosto) larghezza = std::max(larghezza, MinimaLinea);
    sezione.VI = suo.Capo(-larghezza / 2), sezione.VF = suo.Capo(larghezza / 2);
}

std::vector<RPSez> SpostaPunti(std::vector<RPSez> punti, int codice, const PostoTronco& posto) {
    for (RPSez& punto : punti) {
        punto.Sezione = codice, punto.Tratto = posto.Tratto;
        if (!punto.Rilevato()) continue;  // it was typed by its distance
        const Punto p = posto.Capo(punto.DAsse);
        punto.Est = p.Est, punto.Nord = p.Nord;
    }
    return punti;
}

void CreaVertice(Percorso& percorso, const ListaTronchi& tronchi, const PostoTronco& posto,
                 const QString& nome) {
    ElementoPercorso vertice = Nuovo(posto, Elemento::Vertice, "X", "M");
    vertice.VC.Punto = nome;
    InserisciPunto(percorso, tronchi, std::move(vertice));
}

void CreaPunto(Percorso& percorso, const ListaTronchi& tronchi, const PostoTronco& posto,
               std::optional<double> quota) {
    ElementoPercorso punto = Nuovo(posto, Elemento::Punto, "X", "M");
    punto.VC.Quota = quota;
    InserisciPunto(percorso, tronchi, std::move(punto));
}

void MettiSezioni(Strada& strada, const Percorso& percorso, const PuntiSezione& nuovi) {
    std::vector<int> codici;
    for (const RPSez& punto : nuovi) codici.push_back(punto.Sezione);
    for (const ElementoPercorso& e : percorso)  // a table may hold points that lost their section
        if (e.Tipo == Elemento::Sezione && e.Origine.Riga < 0) codici.push_back(e.CodSez);
    strada.Percorso = percorso;
    TogliPuntiSezioni(strada.Punti, codici);
    AggiungiPunti(strada.Punti, nuovi);
}
