#pragma once
#include <QtCore/QStringList>
#include <map>

#include "jobs/archives/polygonal.h"
#include "jobs/archives/route.h"
#include "jobs/stretches.h"

class Disegno;

// The numbers of the polygonal that follow from its vertices. fattorePendenze makes grades of ratios: 100 for
// per cent. A side with an unknown elevation has neither height difference nor grade.
struct EsitoPoligonale {
    int Tronchi = 0;
    double Lunghezza = 0;
    QStringList Avvisi;  // branches that don't begin where they should
};
EsitoPoligonale CalcolaProgressivePoligonale(Poligonale&, const ListaTronchi&, double fattorePendenze);

// Gives the vertices of a stretch to another, with the branches that go on from it.
void RinominaTronco(Poligonale&, int vecchio, int nuovo);
// Two stretches become one, with the number of the one that comes first on the road: see SommaTronchi of the
// route (joined_stretches.h). Where they touch one vertex is enough.
void SommaTronchi(Poligonale&, int uno, int altro);

// One stretch stands in one place: rows that were appended to it elsewhere join it.
void RaggruppaTronchi(Poligonale&);
// A vertex that was clicked twice would turn what stands there across the road.
void TogliVerticiDoppi(Poligonale&);

// Numbers from 1 on, in each stretch or through all of them. Then a branch begins with the number of the
// vertex where it leaves; the result names those that leave nowhere.
QStringList RinumeraVertici(Poligonale&, bool perTronco);

// The polylines of a layer, or all that are seen (-1), as new stretches beside those of presenti. One that
// was drawn again where another one lies is the same stretch, and so is one that is among them already.
struct PolilineeCambiate {
    // Arcs that became straight sides; polylines that were left out, as they were drawn twice or are there.
    int Archi = 0, Doppie = 0, Presenti = 0;
    // Of old stretches more than half of whose corners come again, how many these are. A branch has one.
    std::map<int, int> Ripetuti = {};
};
Poligonale PoligonaleDaPolilinee(const Disegno&, int layer, const Poligonale& presenti,
                                 PolilineeCambiate* = nullptr);

// For who has stored other corners while the road still has those from before; else empty.
QString AvvisoStradaFerma(const Lavoro&, const Poligonale& prima, const Poligonale& dopo);

// 1, 10, 100 or 1000 for 0 to 3 in [ParametriVari] UnitPendenze; other values are the factor itself.
double FattorePendenze();
inline const char* UnitaPendenze(double fattore) {  // "%", "‰" or nothing
    return fattore == 100 ? "%" : fattore == 1000 ? "‰" : "";
}

// The first route of a job: a vertex for each one of the polygonal, a straight for each side.
Percorso PercorsoDaPoligonale(Poligonale, const ListaTronchi&);
