#include "design/route/plans.h"

#include "cad/geometry/angles.h"
#include "design/route/element_drawing.h"
#include "design/route/stakes.h"
#include "jobs/stretches.h"

namespace {

constexpr Colore Rosso = ColoreRgb(255, 0, 0), Verde = ColoreRgb(0, 255, 0);

QString LayerTronco(int tratto) {
    return "TRONCO" + QString::number(tratto);
}

// A point without elevation lies at 0 in a plan.
Punto3 InPianta(const Punto3& p) {
    return {p, HaQuota(p.Quota) ? p.Quota : 0};
}

QString ConPrefisso(const QString& prefisso, const QString& testo) {
    QString etichetta = prefisso.trimmed() + testo.trimmed();
    return etichetta.replace(u'§', ' ');
}

}  // namespace

std::vector<CategoriaEtichette> EtichettePoligonale(const UnitaAngoli& angoli) {
    return NuoveCategorie({{TESTO("Nome Vertice"), "Vertice"},
                           {TESTO("Nome Punto"), "Punto"},
                           {TESTO("Quota"), "Quota"},
                           {TESTO("Coordinate"), "Coord"}},
                          angoli);
}

void DisegnaPoligonale(Penna penna, EtichettePianta& etichette, const Poligonale& poligonale) {
    std::vector<Vertice> linea;
    for (size_t i = 0; i < poligonale.size(); ++i) {
        linea.push_back({InPianta(poligonale[i])});
        if (i + 1 < poligonale.size() && poligonale[i + 1].Tratto == poligonale[i].Tratto) continue;
        penna.Layer(LayerTronco(poligonale[i].Tratto), ColoreTronco(poligonale[i].Tratto));
        penna.Polilinea(std::exchange(linea, {}));
    }
    penna.Layer("Punti");
    for (const VerticePoligonale& v : poligonale) {
        using namespace EtichettaPoligonale;
        const Punto3 posto = InPianta(v);
        penna.Colore = ColoreTronco(v.Tratto);
        penna.Punto(posto);
        etichette.Scrivi(NomeVertice, v.Numero, posto, penna.Colore);
        etichette.Scrivi(NomePunto, v.Punto, posto, penna.Colore);
        etichette.ScriviQuota(Quota, v.Quota, posto, penna.Colore);
        etichette.ScriviCoordinate(Coordinate, posto, penna.Colore);
    }
}

std::vector<CategoriaEtichette> EtichettePercorso(const UnitaAngoli& angoli) {
    std::vector<CategoriaEtichette> categorie = NuoveCategorie({{TESTO("Nome Vertice"), "Vertice"},
                                                                {TESTO("Nome Punto"), "Nome"},
                                                                {TESTO("Quota"), "Quota"},
                                                                {TESTO("Coordinate"), "Coord"},
                                                                {TESTO("Progressive"), "Prog"}},
                                                               angoli);
    // Not at a point: the frames of the curves, moved by as much.
    categorie.insert(categorie.begin() + EtichettaPercorso::Dati, {Traduci("Dati"), "DATI", true, 0, 0});
    return categorie;
}

namespace {

// On the terrain, and on the design where there is one.
void DisegnaAsse(Penna& penna, const Percorso& percorso, int parti) {
    const APicchetti picchetti = CalcolaPicchetti(percorso, Asse::Tutti, parti);
    std::vector<Vertice> terreno, progetto;
    for (size_t i = 0; i < picchetti.size(); ++i) {
        const RPicchetto& p = picchetti[i];
        const bool doppio = !terreno.empty() && Lunghezza(Punto(p) - terreno.back()) < Tolleranza;
        if (!doppio) {
            terreno.push_back({{p, p.QuotaTerreno.value_or(0)}});
            if (p.QuotaProgetto) progetto.push_back({{p, *p.QuotaProgetto}});
        }
        if (i + 1 < picchetti.size() && picchetti[i + 1].Tratto == p.Tratto) continue;
        penna.Layer(LayerTronco(p.Tratto));
        penna.Polilinea(std::exchange(terreno, {}));
        if (progetto.empty()) continue;
        penna.Layer("TRONCOP" + QString::number(p.Tratto), Rosso);
        penna.Polilinea(std::exchange(progetto, {}));
    }
}

struct Striscia {
    Punto Inizio, Fine;
    int Tratto;
};

// From one section to the next the plan is full: of their lines, of the labels at their points, and of the
// names at their starts.
SpazioLibero SpazioFuoriDalleSezioni(const Penna& penna, const Percorso& percorso, const QString& prefisso,
                                     double altezza) {
    SpazioLibero spazio;
    std::optional<Striscia> prima;
    for (const ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Sezione || Punto(e.VI) == Punto(e.VF)) continue;
        const double nome = penna.LarghezzaTesto(ConPrefisso(prefisso, e.NomeSez), altezza) + altezza;
        const Striscia questa{Punto(e.VI) - Direzione(AngoloDirezione(e.VI, e.VF)) * nome, e.VF, e.Tratto};
        if (prima && prima->Tratto == e.Tratto)
            spazio.Occupa({prima->Inizio, prima->Fine, questa.Fine, questa.Inizio});
        prima = questa;
    }
    return spazio;
}

// The name runs along the section up to its start, and can be read without turning the sheet round.
void DisegnaSezione(Penna& penna, const ElementoPercorso& e, const QString& nome, double altezza) {
    const double quota = e.VC.Quota.value_or(0), direzione = AngoloDirezione(e.VI, e.VF);
    const bool capovolta = std::cos(direzione) < -Tolleranza;
    penna.Layer("Sezioni", Verde);
    penna.Linea({Punto(e.VI), quota}, {Punto(e.VF), quota});
    penna.Testo(nome, {Punto(e.VI) - Direzione(direzione) * (altezza / 2), 0}, altezza,
                capovolta ? NormalizzaAngolo(direzione - PiGreco) : direzione,
                capovolta ? ASinistra : ADestra);
}

}  // namespace

void DisegnaPercorso(Penna penna, EtichettePianta& etichette, const Percorso& percorso,
                     const DatiPiantaPercorso& dati) {
    using namespace EtichettaPercorso;
    SpazioLibero spazio =
        SpazioFuoriDalleSezioni(penna, percorso, dati.PrefissoSezioni, etichette.Altezza(NomePunto));
    const StileElementi stile{.ConAsse = dati.Dividi,
                              .LayerCostruzione = "LINEEC",
                              .LayerDati = "DATI",
                              .AltezzaTesto = etichette.Altezza(Dati),
                              .Spostamento = etichette.Spostamento(Dati),
                              .Parti = dati.Parti,
                              .Spazio = &spazio};
    for (const ElementoPercorso& e : percorso) {
        if (!e.DelPiano()) continue;
        if (dati.Dividi) penna.Layer(LayerTronco(e.Tratto), ColoreTronco(e.Tratto));
        DisegnaElemento(penna, e, stile);
    }
    if (!dati.Dividi) DisegnaAsse(penna, percorso, dati.Parti);
    for (const ElementoPercorso& e : percorso) {
        if (!e.Puntuale()) continue;
        if (e.Tipo == Elemento::Sezione && Punto(e.VI) != Punto(e.VF))
            DisegnaSezione(penna, e, ConPrefisso(dati.PrefissoSezioni, e.NomeSez),
                           etichette.Altezza(NomePunto));
        const Punto3 posto = InPianta(e.VC);
        penna.Layer("Punti");
        penna.Punto(posto);
        etichette.Scrivi(NomeVertice, e.VC.Polig, posto);
        etichette.Scrivi(NomePunto, e.VC.Punto, posto);
        etichette.ScriviQuota(Quota, e.VC.Quota, posto);
        etichette.ScriviCoordinate(Coordinate, posto);
        etichette.Scrivi(Progressive, ConPrefisso(dati.PrefissoProgressive, etichette.Numero(e.ProgTot)),
                         posto);
    }
}
