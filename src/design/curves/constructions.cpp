#include "design/curves/constructions.h"

#include <algorithm>
#include <set>

#include "cad/entities/command_codes.h"
#include "cad/geometry/angles.h"
#include "cad/geometry/intersections.h"
#include "design/curves/corners.h"
#include "design/curves/linked_curves.h"
#include "design/curves/parabola_kinds.h"
#include "design/route/route_edits.h"
#include "platform/translate.h"

namespace {

using Dati = GenereCurva::Dati;
using Valori = GenereCurva::Valori;

EsitoCurva Senza(const char* motivo) {
    EsitoCurva esito;
    esito.Motivo = Traduci(motivo);
    return esito;
}

EsitoCurva Esito(const Raccordo& curva, int tratto) {
    EsitoCurva esito;
    esito.Relazione = curva.Testo();
    esito.Motivo = curva.Motivo;
    if (!curva.Pezzi.empty()) esito.Nuovi = Registra(curva, tratto);
    return esito;
}

EsitoCurva AlVertice(const Dati& d, Raccordo (*costruisci)(const Angolo&, const Dati&)) {
    const std::optional<Angolo> angolo = AngoloAlVertice(d.Percorso_, d.Riga);
    if (!angolo) return Senza(TESTO("Vertici di appoggio mancanti. Non è possibile definire la curva."));
    const std::optional<AngoloNudo> nudo = SenzaCurva(d.Percorso_, d.Riga);
    EsitoCurva esito = Esito(costruisci(nudo ? nudo->Spigolo : *angolo, d), angolo->Tratto);
    esito.Dopo = nudo ? nudo->Senza : d.Percorso_;
    if (nudo) ConservaDati(esito.Nuovi, nudo->Tolti);
    if (esito && !(nudo && InserisciPezzi(esito.Dopo, d.Tronchi, esito.Nuovi, nudo->Prima)))
        esito.Motivo = Traduci("La curva si sovrappone a una vicina, o qui mancano i rettifili");
    if (esito && d.AncheLontani) AggiornaProgressive(esito.Dopo, d.Tronchi, true);
    return esito;
}

EsitoCurva AlPostoDi(const Dati& d, const Sostituzione& sostituzione) {
    const int tratto = sostituzione.Curva ? d.Percorso_[sostituzione.PrimaRiga].Tratto : 0;
    EsitoCurva esito = Esito(sostituzione.Curva, tratto);
    esito.Dopo = d.Percorso_;
    if (esito) Sostituisci(esito.Dopo, d.Tronchi, sostituzione);
    return esito;
}

// One arc a vertex, each from where the one before ended; a straight of a centimetre lies between them.
EsitoCurva Policentrica(const Dati& d) {
    constexpr double Distacco = 0.01;
    EsitoCurva esito;
    esito.Dopo = d.Percorso_;
    int riga = d.Riga;
    double tangente = d.Numeri[0];
    // Who asks for one vertex too many keeps the arcs before it.
    const auto finoQui = [](EsitoCurva fatti, const QString& motivo) {
        if (fatti.Nuovi.empty()) {
            fatti.Motivo = motivo;
        } else {
            fatti.Relazione += {QString(), motivo};
        }
        return fatti;
    };
    for (int n = 0; n < int(d.Numeri[1]); ++n) {
        const EsitoCurva fatti = esito;
        const int sua = riga < 0 ? -1 : RigaVertice(esito.Dopo, d.Percorso_[riga]);
        const std::optional<AngoloNudo> nudo = sua < 0 ? std::nullopt : SenzaCurva(esito.Dopo, sua);
        if (!nudo)
            return finoQui(fatti,
                           Traduci("Vertici di appoggio mancanti. Non è possibile definire la curva."));
        const Angolo& angolo = nudo->Spigolo;
        EsitoCurva arco = Esito(CurvaCircolare(angolo, RaggioDaTangente(angolo, tangente)), angolo.Tratto);
        ConservaDati(arco.Nuovi, nudo->Tolti);
        esito.Nuovi.insert(esito.Nuovi.end(), arco.Nuovi.begin(), arco.Nuovi.end());
        esito.Relazione += arco.Relazione;
        esito.Motivo = arco.Motivo;
        esito.Dopo = nudo->Senza;
        if (esito && !InserisciPezzi(esito.Dopo, d.Tronchi, arco.Nuovi, nudo->Prima))
            esito.Motivo = Traduci("La curva si sovrappone a una vicina, o qui mancano i rettifili");
        if (!esito) return n == 0 ? esito : finoQui(fatti, esito.Motivo);
        tangente = Lunghezza(angolo.Dopo - Punto(angolo.Vertice)) - tangente - Distacco;
        riga = VerticeVicino(d.Percorso_, riga, 1);
    }
    if (esito.Nuovi.empty()) esito.Motivo = Traduci("Il numero di vertici deve essere maggiore di zero");
    return esito;
}

double LatoPrima(const Angolo& a, const Valori&) {
    return a.LatoPrima();
}
double LatoDopo(const Angolo& a, const Valori&) {
    return a.LatoDopo();
}
double TangenteMassima(const Angolo& a, const Valori&) {
    return a.TangenteMassima();
}
double ParametroMassimo(const Angolo& a, const Valori& valori) {
    return ParametroMassimo(a, valori[0]);
}
double XMassima(const Angolo& a, const Valori& valori) {
    return XMassimaParabola(a, valori[0]);
}
template <int altro>
double ParametroAccanto(const Angolo& a, const Valori& valori) {
    return ParametroMassimo(a, valori[0], valori[altro], altro == 2);
}
double RaggioMassimo(const Angolo& a, const Valori&) {
    return a.TangenteMassima() / std::tan(a.Alfa() / 2);
}

template <Raccordo (*costruisci)(const Angolo&, const Dati&)>
EsitoCurva AlVertice(const Dati& d) {
    return AlVertice(d, costruisci);
}

// clang-format off
Raccordo DaBisettrice(const Angolo& a, const Dati& d) { return CurvaCircolare(a, RaggioDaBisettrice(a, d.Numeri[0])); }
Raccordo DaRaggio(const Angolo& a, const Dati& d) { return CurvaCircolare(a, d.Numeri[0]); }
Raccordo DaTangente(const Angolo& a, const Dati& d) { return CurvaCircolare(a, RaggioDaTangente(a, d.Numeri[0])); }
Raccordo DaPunto(const Angolo& a, const Dati& d) { return CurvaCircolare(a, RaggioPerPunto(a, d.Passaggio)); }
Raccordo DueCentri(const Angolo& a, const Dati& d) { return CurvaBicentrica(a, d.Numeri[0], d.Numeri[1], d.Numeri[2]); }
Raccordo Tornante(const Angolo& a, const Dati& d) {
    const auto& [distanza, alfa1, alfa2, raggio, raggio1, raggio2] = d.Numeri;
    return CurvaTornante(a, {distanza, alfa1, alfa2, raggio, raggio1, raggio2});
}
Raccordo Parabola(const Angolo& a, const Dati& d) { return ArcoDiParabola(a, d.Numeri[0], d.Numeri[1]); }
Raccordo Parabole(const Angolo& a, const Dati& d) { return CurvaParabolica(a, d.Numeri[0], d.Numeri[1]); }
Raccordo Clotoidi(const Angolo& a, const Dati& d) { return CurvaClotoidi(a, d.Numeri[0], d.Numeri[1], d.Numeri[1]); }
Raccordo Asimmetriche(const Angolo& a, const Dati& d) { return CurvaClotoidi(a, d.Numeri[0], d.Numeri[1], d.Numeri[2]); }
Raccordo Simmetriche(const Angolo& a, const Dati& d) { return CurvaSimmetrica(a, d.Numeri[0]); }
Raccordo Composta(const Angolo& a, const Dati& d) { return CurvaComposta(a, d.Pezzi); }
// clang-format on

EsitoCurva Flesso(const Dati& d) {
    return AlPostoDi(d, ClotoidiDiFlesso(d.Percorso_, d.Riga));
}
EsitoCurva Continuita(const Dati& d) {
    return AlPostoDi(
        d, ClotoideDiContinuita(d.Percorso_, d.Riga, {d.Numeri[0], d.Numeri[1], d.Numeri[2], d.Numeri[3]}));
}
EsitoCurva CurvaERettifilo(const Dati& d) {
    EsitoCurva esito = AlPostoDi(d, ParabolaFraCurvaERettifilo(d.Percorso_, d.Scelto, d.Numeri[0]));
    const auto arco = std::ranges::find(esito.Nuovi, Elemento::Curva, &ElementoPercorso::Tipo);
    if (!esito || arco == esito.Nuovi.end()) return esito;
    // The circular curve is shorter: its own straights meet elsewhere. A vertex made when it was shortened at
    // its other end goes.
    std::erase_if(esito.Dopo, [&](const ElementoPercorso& v) {
        const auto suo = [&](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Curva && Lunghezza(Punto(e.VC) - Punto(v.VC)) < StessoPosto;
        };
        return v.Tipo == Elemento::Vertice && v.Sottotipo == "R" && v.Gener == "X" && v.Liv != 1 &&
               std::ranges::any_of(d.Percorso_, suo) && std::ranges::none_of(esito.Dopo, suo);
    });
    ElementoPercorso vertice;
    vertice.Tratto = arco->Tratto, vertice.Tipo = Elemento::Vertice;
    vertice.Sottotipo = "R", vertice.Gener = "X", vertice.VC = Punto3(arco->VC, SenzaQuota);
    const auto messo = std::ranges::find_if(
        esito.Dopo, [&](const ElementoPercorso& e) { return e.Tipo == Elemento::Curva && e.VI == arco->VI; });
    if (messo != esito.Dopo.end()) vertice.Progres = messo->Progres + LunghezzaElemento(*messo) / 2;
    esito.Vertice = vertice;
    return esito;
}

constexpr const char* ChiediVertice = TESTO("Selezionare il vertice della curva...");
constexpr const char* ChiediRettifilo = TESTO("Selezionare il rettifilo su cui costruire il raccordo...");

}  // namespace

// clang-format off
const std::vector<GenereCurva> GeneriCurva = {
    {Comandi::CurvaDataLaBisettrice, TESTO("RACCORDO CIRCOLARE DATA LA BISETTRICE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Bisettrice:"), [](const Angolo& a, const Valori&) { return RaggioMassimo(a, {}) * (1 / std::cos(a.Alfa() / 2) - 1); }}},
     AlVertice<DaBisettrice>},
    {Comandi::CurvaDatoIlRaggio, TESTO("RACCORDO CIRCOLARE DATO IL RAGGIO"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio:"), RaggioMassimo}}, AlVertice<DaRaggio>},
    {Comandi::CurvaDataLaTangente, TESTO("RACCORDO CIRCOLARE DATA LA TANGENTE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Tangente:"), TangenteMassima}}, AlVertice<DaTangente>},
    {Comandi::CurvaPerPunto, TESTO("RACCORDO CIRCOLARE PER PUNTO OBBLIGATO"), ChiediVertice, GenereCurva::Vertice, true, {}, AlVertice<DaPunto>},
    {Comandi::CurvaADueCentri, TESTO("RACCORDO CIRCOLARE A DUE CENTRI"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Tangente in entrata della curva:"), LatoPrima}, {TESTO("Tangente in uscita della curva:"), LatoDopo},
      {TESTO("Raggio in entrata della curva:")}}, AlVertice<DueCentri>},
    {Comandi::CurvaPolicentrica, TESTO("RACCORDO CIRCOLARE POLICENTRICO"), TESTO("Selezionare il primo vertice della curva policentrica..."), GenereCurva::Vertice, false,
     {{TESTO("Tangente in entrata della curva:"), TangenteMassima, -1, 1, 0.5},
      {TESTO("Numero di vertici da collegare:"), nullptr, -1, 1, 1}}, Policentrica},
    {Comandi::CurvaEsterna, TESTO("RACCORDO CIRCOLARE ESTERNO (TORNANTI)"), TESTO("Selezionare il vertice di costruzione della curva esterna..."), GenereCurva::Vertice, false,
     {{TESTO("Distanza vertice - centro curva (negativa: interna):")}, {TESTO("Angolo al centro iniziale alfa1 (da 100 a 200):")},
      {TESTO("Angolo al centro finale alfa2 (da 100 a 200):"), nullptr, 1}, {TESTO("Raggio della curva esterna:")},
      {TESTO("Raggio curva di raccordo iniziale:")}, {TESTO("Raggio curva di raccordo finale:"), nullptr, 4}}, AlVertice<Tornante>},
    {Comandi::CurvaAdArcoDiParabola, TESTO("RACCORDO AD ARCO DI PARABOLA"), TESTO("Selezionare il vertice della curva parabolica..."), GenereCurva::Vertice, false,
     {{TESTO("Tangente in entrata della curva:"), LatoPrima}, {TESTO("Tangente in uscita della curva:"), LatoDopo, 0, 0.5}}, AlVertice<Parabola>},
    {Comandi::CurvaConParabole, TESTO("RACCORDO PROGRESSIVO CON PARABOLE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio di costruzione della parabola:")}, {TESTO("Lunghezza del raccordo (XMax):"), XMassima}},
     AlVertice<Parabole>},
    {Comandi::ParabolaCurvaRettifilo, TESTO("RACCORDO CURVA/RETTIFILO CON PARABOLA"), TESTO("Selezionare l'intersezione rettifilo-curva per l'inserimento della parabola..."),
     GenereCurva::Giunzione, false, {{TESTO("Lunghezza della proiezione parabolica (XMax):")}}, CurvaERettifilo},
    {Comandi::CurvaConClotoidi, TESTO("RACCORDO PROGRESSIVO CON CLOTOIDI"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio di costruzione della curva:")}, {TESTO("Costante della clotoide:"), ParametroMassimo}}, AlVertice<Clotoidi>},
    {Comandi::CurvaConClotoidiAsimmetriche, TESTO("RACCORDO CON CLOTOIDI ASIMMETRICHE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio di costruzione della curva:")}, {TESTO("Costante della clotoide in entrata:"), ParametroAccanto<2>},
      {TESTO("Costante della clotoide in uscita:"), ParametroAccanto<1>, 1}}, AlVertice<Asimmetriche>},
    {Comandi::ClotoidiDiFlesso, TESTO("RACCORDO CON CLOTOIDI DI FLESSO"), ChiediRettifilo, GenereCurva::Rettifilo, false, {}, Flesso, "AbacoCF.tif"},
    {Comandi::ClotoidiDiContinuita, TESTO("RACCORDO CON CLOTOIDI DI CONTINUITA'"), ChiediRettifilo, GenereCurva::Rettifilo, false,
     {{TESTO("Raggio curva in entrata:")}, {TESTO("Tangente curva in entrata:")}, {TESTO("Raggio curva in uscita:")}, {TESTO("Tangente curva in uscita:")}},
     Continuita, "AbacoCC.tif"},
    {Comandi::CurvaConClotoidiSimmetriche, TESTO("RACCORDO CON CLOTOIDI SIMMETRICHE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio di costruzione delle clotoidi:")}}, AlVertice<Simmetriche>},
    {Comandi::CurvaConArchiEClotoidi, TESTO("RACCORDO CON ARCHI E CLOTOIDI"), TESTO("Selezionare il vertice del raccordo..."), GenereCurva::Vertice, false, {},
     AlVertice<Composta>, nullptr, true},
};
// clang-format on

const GenereCurva& GenereDiCurva(int codice) {
    return GeneriCurva.at(std::ranges::find(GeneriCurva, codice, &GenereCurva::Codice) - GeneriCurva.begin());
}

std::optional<PostoCurva> ScegliPosto(GenereCurva::Scelta cosa, const Percorso& percorso, Punto clic,
                                      double apertura) {
    std::optional<PostoCurva> scelto;
    // Where stretches meet, each has a vertex: a curve wants the one that is a corner.
    const auto angolo = [&](size_t riga) { return AngoloAlVertice(percorso, int(riga)).has_value(); };
    const auto prova = [&](size_t riga, Punto posto, double distanza) {
        if (distanza > apertura) return;
        // Two straights that are equally near: the first.
        if (scelto && cosa != GenereCurva::Vertice && distanza > apertura - StessoPosto) return;
        if (scelto && cosa == GenereCurva::Vertice && distanza > apertura - StessoPosto &&
            (angolo(scelto->Riga) || !angolo(riga)))
            return;
        apertura = distanza;
        scelto = PostoCurva{int(riga), posto};
    };
    for (size_t i = 0; i < percorso.size(); ++i) {
        const ElementoPercorso& e = percorso[i];
        const bool rettifilo = e.Tipo == Elemento::Rettifilo, curva = e.Tipo == Elemento::Curva;
        if (cosa == GenereCurva::Vertice && e.Tipo == Elemento::Vertice) {
            prova(i, e.VC, Lunghezza(Punto(e.VC) - clic));
        } else if (cosa == GenereCurva::Rettifilo && rettifilo && e.DelPiano()) {
            prova(i, clic, DistanzaPuntoSegmento(clic, {e.VI, e.VF}));
        } else if (cosa == GenereCurva::Giunzione && curva && e.DelPiano()) {
            for (const Punto capo : {Punto(e.VI), Punto(e.VF)}) prova(i, capo, Lunghezza(capo - clic));
        }
    }
    return scelto;
}

std::vector<int> AngoliIntesi(const Percorso& percorso, int riga, int troncoCorrente) {
    std::vector<int> angoli, nudi;
    std::set<int> tratti;
    for (int i = 0; i < int(percorso.size()); ++i) {
        const ElementoPercorso& e = percorso[i];
        if (e.Tipo != Elemento::Vertice || Distanza2D(e.VC, percorso[riga].VC) > StessoPosto) continue;
        const std::optional<AngoloNudo> nudo = SenzaCurva(percorso, i);
        if (!nudo || !tratti.insert(e.Tratto).second) continue;
        if (e.Tratto == troncoCorrente) return {i};
        angoli.push_back(i);
        if (nudo->Tolti.empty()) nudi.push_back(i);
    }
    if (angoli.size() < 2) return {riga};
    return nudi.empty() ? angoli : nudi;
}
