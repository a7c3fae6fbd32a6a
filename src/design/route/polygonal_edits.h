#pragma once
#include <QtCore/QStringList>

#include "jobs/archives/polygonal.h"
#include "jobs/archives/route.h"
#include "jobs/stretches.h"

// The numbers of the polygonal that follow from its vertices. fattorePendenze makes grades of ratios: 100 for
// per cent. A side with an unknown elevation has neither height difference nor grade.
struct EsitoPoligonale {
    int Tronchi = 0;
    double Lunghezza = 0;
    QStringList Avvisi;  // branches that don't begin where they should
};
EsitoPoligonale CalcolaProgressivePoligonale(Poligonale&, const ListaTronchi&, double fattorePendenze);

// 1, 10, 100 or 1000, as [ParametriVari] UnitPendenze says.
double FattorePendenze();

// The first route of a job: a vertex for each one of the polygonal, a straight for each side.
Percorso PercorsoDaPoligonale(const Poligonale&, const ListaTronchi&);
