#include "design/profile/drawn_route.h"

#include <algorithm>
#include <array>

#include "cad/entities/drawing.h"
#include "cad/geometry/angles.h"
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

void Rovescia(std::vector<ElementoPiano>& catena) {
    std::ranges::reverse(catena);
    for (ElementoPiano& pezzo : catena) pezzo = pezzo.Rovescio();
}

// What was drawn, until the road has taken it. An end is even where a piece begins, odd where it ends.
class PezziLiberi {
 public:
    PezziLiberi(const std::vector<ElementoPiano>& pezzi, double distanza)
        : Pezzi(pezzi),
          Distanza(distanza),
          Presi(pezzi.size()),
          Capi(Estremita(pezzi)),
          Albero(Tutti(pezzi)) {}

    // The road goes on from here as far as there are pieces.
    void Prosegui(std::vector<ElementoPiano>& catena, Punto qui) {
        while (const std::optional<size_t> capo = Prossimo(catena, qui)) {
            Presi[*capo / 2] = true;
            Capi.Togli(*capo), Capi.Togli(*capo ^ 1);
            catena.push_back(Da(*capo));
            qui = catena.back().Fine();
        }
    }

    // Those that lie where the road runs already.
    int Doppi() const {
        int doppi = 0;
        for (size_t i = 0; i < Pezzi.size(); ++i) doppi += !Presi[i] && GiaPercorso(Pezzi[i]);
        return doppi;
    }

 private:
    static std::vector<Riquadro> Estremita(const std::vector<ElementoPiano>& pezzi) {
        std::vector<Riquadro> capi;
        for (const ElementoPiano& pezzo : pezzi)
            for (const Punto p : {pezzo.Inizio(), pezzo.Fine()})
                capi.push_back({p.Est, p.Nord, p.Est, p.Nord});
        return capi;
    }
    static std::vector<Riquadro> Tutti(const std::vector<ElementoPiano>& pezzi) {
        std::vector<Riquadro> riquadri;
        for (const ElementoPiano& pezzo : pezzi) riquadri.push_back(pezzo.Riquadro());
        return riquadri;
    }

    ElementoPiano Da(size_t capo) const { return capo % 2 ? Pezzi[capo / 2].Rovescio() : Pezzi[capo / 2]; }

    // A road that crosses itself is at one of these two places only.
    bool GiaPercorso(const ElementoPiano& pezzo) const {
        return std::ranges::all_of(std::array{0.25, 0.75}, [&](double parte) {
            const Punto p = pezzo.In(pezzo.Lunghezza() * parte);
            bool percorso = false;
            Albero.Visita(Riquadro{p.Est, p.Nord, p.Est, p.Nord}.ConMargine(Distanza), [&](size_t i) {
                if (percorso || !Presi[i]) return;
                const std::optional<ElementoPiano::Piede> piede = Pezzi[i].Proietta(p);
                percorso = piede && std::abs(piede->Scarto) < Distanza;
            });
            return percorso;
        });
    }

    // Where the road goes on from here: straight on, and never back.
    std::optional<size_t> Prossimo(const std::vector<ElementoPiano>& catena, Punto qui) const {
        std::vector<size_t> vicini;
        Capi.Visita(Riquadro{qui.Est, qui.Nord, qui.Est, qui.Nord}.ConMargine(Distanza), [&](size_t capo) {
            const ElementoPiano& pezzo = Pezzi[capo / 2];
            if (Distanza2D(capo % 2 ? pezzo.Fine() : pezzo.Inizio(), qui) < Distanza && !GiaPercorso(pezzo))
                vicini.push_back(capo);
        });
        // Where both ends of one are near, it begins at the second.
        std::ranges::sort(vicini, {}, [](size_t capo) { return capo ^ 1; });
        if (vicini.empty()) return {};
        // At the beginning the first one drawn shows the way.
        const double direzione = catena.empty() ? Da(vicini.front()).DirezioneIn(0)
                                                : catena.back().DirezioneIn(catena.back().Lunghezza());
        const auto piega = [=](double sua) { return std::abs(std::remainder(sua - direzione, 2 * PiGreco)); };
        std::erase_if(vicini, [&](size_t capo) {
            constexpr double Ritorno = 0.1;  // in radians
            return piega(Da(capo).DirezioneIn(0)) > PiGreco - Ritorno;
        });
        const auto meglio = [&](size_t uno, size_t altro) {
            constexpr double Uguale = 0.001;
            const ElementoPiano a = Da(uno), b = Da(altro);
            const double diverso = piega(a.DirezioneIn(0)) - piega(b.DirezioneIn(0));
            if (std::abs(diverso) > Uguale) return diverso < 0;
            // A curve that leaves a straight; or one of them is a part of the other.
            const double lunghezza = std::min(a.Lunghezza(), b.Lunghezza());
            const Punto finoA = a.In(lunghezza), finoB = b.In(lunghezza);
            if (Distanza2D(finoA, finoB) < Distanza) return a.Lunghezza() > b.Lunghezza() + Distanza;
            return piega(AngoloVettore(finoA - a.Inizio())) < piega(AngoloVettore(finoB - b.Inizio()));
        };
        const auto migliore = std::ranges::min_element(vicini, meglio);
        return migliore == vicini.end() ? std::nullopt : std::optional(*migliore);
    }

    const std::vector<ElementoPiano>& Pezzi;
    const double Distanza;
    std::vector<bool> Presi;
    AlberoRiquadri Capi, Albero;
};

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

std::vector<ElementoPiano> Concatena(const PercorsoDisegnato& letto, double distanza, int* doppi) {
    std::vector<ElementoPiano> catena;
    if (letto.Pezzi.empty()) return catena;
    PezziLiberi liberi(letto.Pezzi, distanza);
    liberi.Prosegui(catena, letto.Inizio.value_or(letto.Pezzi.front().Inizio()));
    if (!letto.Inizio && !catena.empty()) {
        // The first one drawn may lie anywhere on the road.
        Rovescia(catena);
        liberi.Prosegui(catena, catena.back().Fine());
        Rovescia(catena);
    }
    if (doppi) *doppi = liberi.Doppi();
    return catena;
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
