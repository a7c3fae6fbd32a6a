#include "design/curves/constructions.h"

#include <algorithm>

#include "cad/entities/command_codes.h"
#include "cad/geometry/angles.h"
#include "cad/geometry/intersections.h"
#include "design/curves/linked_curves.h"
#include "design/curves/parabola_kinds.h"
#include "design/route/route_edits.h"
#include "platform/translate.h"

namespace {

constexpr double StessoPunto = 0.002;  // what points that went through a drawing may be off
constexpr double Parallele = 1e-3;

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

// The row of the straight that leads from a vertex to the next corner; those of a hairpin point elsewhere.
// Where two curves meet none is left: it begins anew, without length, at the end of the vertex's own curve.
int LatoDelVertice(Percorso& percorso, int riga, int passo) {
    const int angolo = VerticeVicino(percorso, riga, passo);
    if (angolo < 0) return -1;
    const Segmento lato{percorso[riga].VC, percorso[angolo].VC};
    for (int i = riga + passo; i != angolo; i += passo)
        if (percorso[i].DelPiano() && percorso[i].Tipo == Elemento::Rettifilo &&
            DistanzaPuntoRetta(lato.P1, {percorso[i].VI, percorso[i].VF}) < StessoPunto)
            return i;
    for (int i = riga + passo; i != angolo; i += passo) {
        const std::optional<ElementoPiano> piano = GeometriaElemento(percorso[i]);
        if (!piano) continue;
        const double dove = passo > 0 ? piano->Lunghezza() : 0;
        const Punto capo = piano->In(dove), verso = Direzione(piano->DirezioneIn(dove));
        if (DistanzaPuntoRetta(capo, lato) > StessoPunto ||
            std::abs(Vettoriale(verso, lato.P2 - lato.P1)) > Parallele * Lunghezza(lato.P2 - lato.P1))
            continue;
        ElementoPercorso rettifilo;
        rettifilo.Tratto = percorso[riga].Tratto, rettifilo.Tipo = Elemento::Rettifilo;
        rettifilo.VI = rettifilo.VF = Punto3(capo, SenzaQuota);
        const int posto = passo > 0 ? i + 1 : i;
        percorso.insert(percorso.begin() + posto, rettifilo);
        return posto;
    }
    return -1;
}

// The route with the bare corner at a vertex: a curve that is there already makes room for the new one.
Percorso SenzaCurva(const Percorso& originale, int riga) {
    Percorso percorso = originale;
    int dopo = LatoDelVertice(percorso, riga, 1);
    const size_t righe = percorso.size();
    const int prima = LatoDelVertice(percorso, riga, -1);
    if (prima < 0 || dopo < 0) return originale;
    if (percorso.size() > righe) ++dopo;
    const Punto vertice = originale[riga].VC;
    percorso[prima].VF.Est = percorso[dopo].VI.Est = vertice.Est;
    percorso[prima].VF.Nord = percorso[dopo].VI.Nord = vertice.Nord;
    const auto da = percorso.begin() + prima + 1, a = percorso.begin() + dopo;
    percorso.erase(std::remove_if(da, a, [](const ElementoPercorso& e) { return e.DelPiano(); }), a);
    return percorso;
}

EsitoCurva AlVertice(const Dati& d, Raccordo (*costruisci)(const Angolo&, const Dati&)) {
    const std::optional<Angolo> angolo = AngoloAlVertice(d.Percorso_, d.Riga);
    if (!angolo) return Senza(TESTO("Vertici di appoggio mancanti. Non è possibile definire la curva."));
    EsitoCurva esito = Esito(costruisci(*angolo, d), angolo->Tratto);
    esito.Dopo = SenzaCurva(d.Percorso_, d.Riga);
    // A curve may fit its two sides and still lie over that of the next corner.
    if (esito && !InserisciPezzi(esito.Dopo, d.Tronchi, esito.Nuovi))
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
    for (int n = 0; n < int(d.Numeri[1]); ++n) {
        const std::optional<Angolo> angolo = AngoloAlVertice(d.Percorso_, riga);
        if (!angolo) return Senza(TESTO("Vertici di appoggio mancanti. Non è possibile definire la curva."));
        const Raccordo curva = CurvaCircolare(*angolo, RaggioDaTangente(*angolo, tangente));
        const EsitoCurva arco = Esito(curva, angolo->Tratto);
        esito.Nuovi.insert(esito.Nuovi.end(), arco.Nuovi.begin(), arco.Nuovi.end());
        esito.Relazione += arco.Relazione;
        esito.Motivo = arco.Motivo;
        if (esito && !InserisciPezzi(esito.Dopo, d.Tronchi, arco.Nuovi))
            esito.Motivo = Traduci("La curva si sovrappone a una vicina, o qui mancano i rettifili");
        if (!esito) return esito;
        tangente = Lunghezza(angolo->Dopo - Punto(angolo->Vertice)) - tangente - Distacco;
        riga = VerticeVicino(d.Percorso_, riga, 1);
    }
    if (esito.Nuovi.empty()) esito.Motivo = Traduci("Il numero di vertici deve essere maggiore di zero");
    return esito;
}

double LatoPrima(const Angolo& a, const Valori&) {
    return Lunghezza(a.Prima - Punto(a.Vertice));
}
double LatoDopo(const Angolo& a, const Valori&) {
    return Lunghezza(a.Dopo - Punto(a.Vertice));
}
double TangenteMassima(const Angolo& a, const Valori&) {
    return a.TangenteMassima();
}
double ParametroMassimo(const Angolo& a, const Valori& valori) {
    return ParametroMassimo(a, valori[0]);
}
template <int altro>
double ParametroAccanto(const Angolo& a, const Valori& valori) {
    return ParametroMassimo(a, valori[0], valori[altro]);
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
Raccordo Simmetriche(const Angolo& a, const Dati& d) {
    const double parametro = ParametroMassimo(a, d.Numeri[0]);
    return CurvaClotoidi(a, d.Numeri[0], parametro, parametro);
}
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
    return AlPostoDi(d, ParabolaFraCurvaERettifilo(d.Percorso_, d.Scelto, d.Numeri[0]));
}

constexpr const char* ChiediVertice = TESTO("Selezionare il vertice della curva...");
constexpr const char* ChiediRettifilo = TESTO("Selezionare il rettifilo su cui costruire il raccordo...");

}  // namespace

// clang-format off
const std::vector<GenereCurva> GeneriCurva = {
    {2031, TESTO("RACCORDO CIRCOLARE DATA LA BISETTRICE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Bisettrice:"), [](const Angolo& a, const Valori&) { return RaggioMassimo(a, {}) * (1 / std::cos(a.Alfa() / 2) - 1); }}},
     AlVertice<DaBisettrice>},
    {2032, TESTO("RACCORDO CIRCOLARE DATO IL RAGGIO"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio:"), RaggioMassimo}}, AlVertice<DaRaggio>},
    {2033, TESTO("RACCORDO CIRCOLARE DATA LA TANGENTE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Tangente:"), TangenteMassima}}, AlVertice<DaTangente>},
    {2034, TESTO("RACCORDO CIRCOLARE PER PUNTO OBBLIGATO"), ChiediVertice, GenereCurva::Vertice, true, {}, AlVertice<DaPunto>},
    {2040, TESTO("RACCORDO CIRCOLARE A DUE CENTRI"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Tangente in entrata della curva:"), LatoPrima}, {TESTO("Tangente in uscita della curva:"), LatoDopo},
      {TESTO("Raggio in entrata della curva:")}}, AlVertice<DueCentri>},
    {2050, TESTO("RACCORDO CIRCOLARE POLICENTRICO"), TESTO("Selezionare il primo vertice della curva policentrica..."), GenereCurva::Vertice, false,
     {{TESTO("Tangente in entrata della curva:"), TangenteMassima, -1, 1, 0.5},
      {TESTO("Numero di vertici da collegare:"), nullptr, -1, 1, 1}}, Policentrica},
    {2060, TESTO("RACCORDO CIRCOLARE ESTERNO (TORNANTI)"), TESTO("Selezionare il vertice di costruzione della curva esterna..."), GenereCurva::Vertice, false,
     {{TESTO("Distanza vertice - centro curva (negativa: interna):")}, {TESTO("Angolo al centro iniziale alfa1 (da 100 a 200):")},
      {TESTO("Angolo al centro finale alfa2 (da 100 a 200):"), nullptr, 1}, {TESTO("Raggio della curva esterna:")},
      {TESTO("Raggio curva di raccordo iniziale:")}, {TESTO("Raggio curva di raccordo finale:"), nullptr, 4}}, AlVertice<Tornante>},
    {2070, TESTO("RACCORDO AD ARCO DI PARABOLA"), TESTO("Selezionare il vertice della curva parabolica..."), GenereCurva::Vertice, false,
     {{TESTO("Tangente in entrata della curva:"), LatoPrima}, {TESTO("Tangente in uscita della curva:"), LatoDopo, 0, 0.5}}, AlVertice<Parabola>},
    {2071, TESTO("RACCORDO PROGRESSIVO CON PARABOLE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio di costruzione della parabola:")}, {TESTO("Lunghezza del raccordo (XMax):"), TangenteMassima}},
     AlVertice<Parabole>},
    {2075, TESTO("RACCORDO CURVA/RETTIFILO CON PARABOLA"), TESTO("Selezionare l'intersezione rettifilo-curva per l'inserimento della parabola..."),
     GenereCurva::Giunzione, false, {{TESTO("Lunghezza della proiezione parabolica (XMax):")}}, CurvaERettifilo},
    {2081, TESTO("RACCORDO PROGRESSIVO CON CLOTOIDI"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio di costruzione della curva:")}, {TESTO("Costante della clotoide:"), ParametroMassimo}}, AlVertice<Clotoidi>},
    {2082, TESTO("RACCORDO CON CLOTOIDI ASIMMETRICHE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio di costruzione della curva:")}, {TESTO("Costante della clotoide in entrata:"), ParametroAccanto<2>},
      {TESTO("Costante della clotoide in uscita:"), ParametroAccanto<1>, 1}}, AlVertice<Asimmetriche>},
    {2083, TESTO("RACCORDO CON CLOTOIDI DI FLESSO"), ChiediRettifilo, GenereCurva::Rettifilo, false, {}, Flesso, "AbacoCF.tif"},
    {2084, TESTO("RACCORDO CON CLOTOIDI DI CONTINUITA'"), ChiediRettifilo, GenereCurva::Rettifilo, false,
     {{TESTO("Raggio curva in entrata:")}, {TESTO("Tangente curva in entrata:")}, {TESTO("Raggio curva in uscita:")}, {TESTO("Tangente curva in uscita:")}},
     Continuita, "AbacoCC.tif"},
    {2085, TESTO("RACCORDO CON CLOTOIDI SIMMETRICHE"), ChiediVertice, GenereCurva::Vertice, false,
     {{TESTO("Raggio di costruzione delle clotoidi:")}}, AlVertice<Simmetriche>},
    // In no menu: few know the elements of such a curve beforehand.
    {2086, TESTO("RACCORDO CON ARCHI E CLOTOIDI"), TESTO("Selezionare il vertice del raccordo..."), GenereCurva::Vertice, false, {},
     AlVertice<Composta>, nullptr, true},
};
// clang-format on

const GenereCurva& GenereDiCurva(int codice) {
    return *std::find_if(GeneriCurva.begin(), GeneriCurva.end(),
                         [codice](const GenereCurva& g) { return g.Codice == codice; });
}

std::optional<PostoCurva> ScegliPosto(GenereCurva::Scelta cosa, const Percorso& percorso, Punto clic,
                                      double apertura) {
    std::optional<PostoCurva> scelto;
    const auto prova = [&](size_t riga, Punto posto, double distanza) {
        if (distanza > apertura) return;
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

// The corner at the other end of the side that leaves a vertex. The grade line has vertices too, on the
// straight and on the curves: they are none.
int VerticeVicino(const Percorso& percorso, int riga, int passo) {
    const ElementoPercorso& vertice = percorso[riga];
    const ElementoPercorso* lato = nullptr;
    int vicino = -1, sulLato = -1;
    for (int i = riga + passo; i >= 0 && i < int(percorso.size()) && percorso[i].Tratto == vertice.Tratto;
         i += passo) {
        const ElementoPercorso& e = percorso[i];
        if (e.Tipo == Elemento::Rettifilo && e.DelPiano()) {
            if (DistanzaPuntoRetta(vertice.VC, {e.VI, e.VF}) < StessoPunto &&
                (!lato || DistanzaPuntoRetta(e.VF, {lato->VI, lato->VF}) < StessoPunto)) {
                lato = &e;
            } else if (vicino >= 0) {  // those of a hairpin come before its vertex
                break;
            }
        } else if (e.Tipo == Elemento::Vertice && Lunghezza(Punto(e.VC) - Punto(vertice.VC)) > StessoPunto) {
            if (vicino < 0) vicino = i;
            if (lato && DistanzaPuntoRetta(e.VC, {lato->VI, lato->VF}) < StessoPunto) sulLato = i;
        }
    }
    return sulLato < 0 ? vicino : sulLato;
}

std::optional<Angolo> AngoloAlVertice(const Percorso& percorso, int riga) {
    const int prima = VerticeVicino(percorso, riga, -1), dopo = VerticeVicino(percorso, riga, 1);
    if (prima < 0 || dopo < 0) return {};
    return Angolo{percorso[riga].Tratto, percorso[riga].VC, percorso[prima].VC, percorso[dopo].VC};
}
