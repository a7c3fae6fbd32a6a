#include "design/profile/drawn_route.h"

#include <algorithm>

#include "cad/entities/drawing.h"
#include "cad/geometry/angles.h"
#include "design/profile/profile_edits.h"
#include "design/route/axis_crossings.h"
#include "design/route/chainage.h"
#include "design/route/route_edits.h"
#include "jobs/archives/sections.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

ElementoPiano PezzoDaArco(const Arco& arco) {
    return ElementoPiano::Arco(arco.In(arco.Inizio), arco.Inizio + PiGreco / 2, arco.Raggio * arco.Ampiezza(),
                               1 / arco.Raggio);
}

// Calls f for each side, with its bend. A closed polyline repeats its first vertex; the road doesn't go back
// there.
template <class F>
void Lati(const InfoEntita& e, F f) {
    if (e.Tipo == 'L') f(e.ComeSegmento(), 0.0);
    const std::vector<Vertice>& v = e.Vertici();
    for (size_t i = 0; i + 1 + (e.Chiusa ? 1 : 0) < v.size(); ++i)
        f(Segmento{v[i], v[i + 1]}, v[i].Curvatura);
}

ElementoPiano PezzoDaLato(const Segmento& lato, double curvatura) {
    if (std::abs(curvatura) < Tolleranza) return ElementoPiano::Rettifilo(lato.P1, lato.P2);
    const Punto corda = Punto(lato.P2) - Punto(lato.P1);
    const double ampiezza = 4 * std::atan(curvatura), k = 2 * std::sin(ampiezza / 2) / Lunghezza(corda);
    return ElementoPiano::Arco(lato.P1, AngoloVettore(corda) - ampiezza / 2, ampiezza / k, k);
}

void AggiungiElemento(Percorso& percorso, const ElementoPiano& piano, int tratto, double progressiva) {
    ElementoPercorso e = ElementoDaGeometria(piano, tratto);
    const bool curva = e.Tipo == Elemento::Curva;
    e.Gener = curva ? "C" : "R";
    if (e.Sottotipo != "E") e.Sottotipo = curva ? "X" : "R";
    for (CapoElemento* capo : {&e.VI, &e.VF, &e.VC, &e.CC}) capo->Quota = 0;
    e.Progres = progressiva;
    percorso.push_back(e);
}

// With its ends from left to right.
ElementoPercorso Sezione(const IncrocioTraccia& incrocio, const std::vector<Punto>& traccia) {
    const IncrociAsse::Incrocio& dove = incrocio.Dove;
    Punto sinistra = traccia.front(), destra = traccia.back();
    const Punto lato = traccia[incrocio.Lato] - traccia[incrocio.Lato - 1];
    if (Vettoriale(Direzione(dove.Direzione), lato) > 0) std::swap(sinistra, destra);
    ElementoPercorso s;
    s.Tratto = dove.Tratto, s.Tipo = Elemento::Sezione, s.Sottotipo = "S", s.Gener = "D";
    s.Progres = dove.Progressiva;
    s.VC = Punto3(dove.Punto, SenzaQuota);
    s.VI = Punto3(sinistra, SenzaQuota), s.VF = Punto3(destra, SenzaQuota);
    return s;
}

}  // namespace

PercorsoDisegnato LeggiPercorso(const Disegno& disegno) {
    PercorsoDisegnato letto;
    std::vector<QString> layer;
    for (const InfoLayer& l : disegno.Tab().ListaLayer) layer.push_back(l.Nome.trimmed().toUpper());
    for (const InfoEntita& e : disegno.ListaEntita()) {
        const bool percorso = layer[e.Layer] == "PROFILO";
        if ((!percorso && layer[e.Layer] != "SEZIONI") || disegno.Congelata(e)) continue;
        if (percorso && e.Tipo == 'P') letto.Inizio = e.Punto1;
        if (percorso && e.Tipo == 'A') letto.Pezzi.push_back(PezzoDaArco(e.ComeArco()));
        std::vector<Punto> traccia;
        Lati(e, [&](const Segmento& lato, double curvatura) {
            if (Distanza2D(lato.P1, lato.P2) < Tolleranza) return;
            if (percorso) return letto.Pezzi.push_back(PezzoDaLato(lato, curvatura));
            if (traccia.empty()) traccia.push_back(lato.P1);
            traccia.push_back(lato.P2);
        });
        if (!traccia.empty()) letto.Sezioni.push_back(std::move(traccia));
    }
    return letto;
}

std::vector<ElementoPiano> Concatena(const PercorsoDisegnato& letto, double distanza) {
    std::vector<ElementoPiano> catena;
    if (letto.Pezzi.empty()) return catena;
    std::vector<Riquadro> capi;  // two for each piece
    for (const ElementoPiano& pezzo : letto.Pezzi)
        for (const Punto p : {pezzo.Inizio(), pezzo.Fine()}) capi.push_back({p.Est, p.Nord, p.Est, p.Nord});
    AlberoRiquadri albero(capi);
    Punto qui = letto.Inizio.value_or(letto.Pezzi.front().Inizio());
    while (true) {
        // Of several pieces the first one drawn; of its two ends, when both are near, the second.
        std::optional<size_t> capo;
        albero.Visita(Riquadro{qui.Est, qui.Nord, qui.Est, qui.Nord}.ConMargine(distanza), [&](size_t i) {
            const Punto p{capi[i].MinEst, capi[i].MinNord};
            if (Distanza2D(p, qui) < distanza && (!capo || i / 2 < *capo / 2 || i == (*capo | 1))) capo = i;
        });
        if (!capo) return catena;
        const ElementoPiano& pezzo = letto.Pezzi[*capo / 2];
        catena.push_back(*capo % 2 ? pezzo.Rovescio() : pezzo);
        qui = catena.back().Fine();
        albero.Togli(*capo), albero.Togli(*capo ^ 1);
    }
}

SezioniAggiunte AggiungiTratto(Percorso& percorso, const ListaTronchi& tronchi, int tratto,
                               const std::vector<ElementoPiano>& pezzi,
                               const std::vector<std::vector<Punto>>& sezioni, std::set<int> codiciUsati) {
    Percorso nuovo;
    double progressiva = 0;
    for (const ElementoPiano& pezzo : pezzi) {
        const double meta = pezzo.Lunghezza() / 2;
        if (EMezzoGiro(pezzo.Lunghezza() * std::abs(pezzo.CurvaturaInizio()))) {
            AggiungiElemento(nuovo, pezzo.Parte(0, meta), tratto, progressiva);
            AggiungiElemento(nuovo, pezzo.Parte(meta, 2 * meta), tratto, progressiva + meta);
        } else {
            AggiungiElemento(nuovo, pezzo, tratto, progressiva);
        }
        progressiva += 2 * meta;
    }

    const IncrociAsse asse{Asse(nuovo)};
    std::set<double> incerte;  // chainages
    for (const std::vector<Punto>& traccia : sezioni) {
        const std::optional<IncrocioTraccia> incrocio = IncrocioDellaSezione(asse, traccia);
        // One drawn in two halves, or twice, is one section.
        if (!incrocio || std::ranges::any_of(nuovo, [&](const ElementoPercorso& e) {
                return e.Tipo == Elemento::Sezione &&
                       std::abs(e.Progres - incrocio->Dove.Progressiva) < StessoPosto;
            }))
            continue;
        nuovo.push_back(Sezione(*incrocio, traccia));
        if (incrocio->Incerto) incerte.insert(nuovo.back().Progres);
    }
    OrdinaProfilo(nuovo);
    CorreggiOrdineElementi(nuovo);
    for (const ElementoPercorso& e : percorso) codiciUsati.insert(e.CodSez);
    int codice = 0;
    SezioniAggiunte aggiunte;
    for (ElementoPercorso& e : nuovo) {
        if (e.Tipo != Elemento::Sezione) continue;
        while (codiciUsati.contains(++codice)) {
        }
        e.CodSez = codice, e.NomeSez = QString::number(codice);
        ++aggiunte.Numero;
        if (incerte.contains(e.Progres)) aggiunte.Incerte.insert(codice);
    }
    percorso.insert(percorso.end(), nuovo.begin(), nuovo.end());
    OrdinaProfilo(percorso);
    ScriviProgressive(percorso, tronchi);
    return aggiunte;
}

bool CancellaPercorso(Strada& strada, Interlocutore& voce) {
    if (strada.Percorso.empty()) return true;
    const auto sezioni = std::ranges::count(strada.Percorso, Elemento::Sezione, &ElementoPercorso::Tipo);
    const auto vertici = std::ranges::count_if(
        strada.Percorso, [](const ElementoPercorso& e) { return e.Puntuale() && e.Liv == 1; });
    const auto raccordi = std::ranges::count_if(strada.Percorso, &ElementoPercorso::Altimetrico);
    const QString domanda = Componi(
        Traduci("Il profilo esistente verrà cancellato: elementi %d, sezioni %d, punti %d, vertici di "
                "livelletta %d, curve altimetriche %d, sezioni con il corpo stradale %d.\nPer portare la "
                "strada su un altro asse c'è IMPORTA DA TRACCIATO.\nContinuare?"),
        {strada.Percorso.size(), sezioni, strada.Punti.size(), vertici, raccordi, strada.Assegnate.size()});
    strada.Svuota();
    return voce.Messaggio(domanda, SiNo | IconaAvviso | SecondoPredefinito) == RispostaSi;
}
