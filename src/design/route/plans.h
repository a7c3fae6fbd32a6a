#pragma once
#include "jobs/archives/polygonal.h"
#include "jobs/archives/route.h"
#include "jobs/job_drawing.h"
#include "platform/translate.h"

class Interlocutore;

// The axis in the plan.
QString LayerTronco(int tratto);  // of its line

// The polygonal: a line for each stretch, a point and labels for each vertex.
namespace EtichettaPoligonale {
enum { NomeVertice, NomePunto, Quota, Coordinate };
}
std::vector<CategoriaEtichette> EtichettePoligonale();
void DisegnaPoligonale(Penna, EtichettePianta&, const Poligonale&);

// The route: its axis, how its curves are constructed, its sections, and labels at its points.
namespace EtichettaPercorso {
enum { NomeVertice, NomePunto, Quota, Coordinate, Dati, Progressive };
}
std::vector<CategoriaEtichette> EtichettePercorso();
struct DatiPiantaPercorso {
    bool Dividi = false;  // a line for each element in place of one for the whole stretch
    // In front of the names of sections and of chainages; '§' stands for a blank at their end.
    QString PrefissoSezioni = TESTO("Sezione§"), PrefissoProgressive = TESTO("Progressiva§");
    int Parti = 50;  // of curves
    // The labels run beside the line of their section and make room for each other; or across it, as those of
    // the points of sections do.
    bool LungoSezioni = true;
    Interlocutore* Voce = nullptr;  // sees how far it is
};
void DisegnaPercorso(Penna, EtichettePianta&, const Percorso&, const DatiPiantaPercorso&);
// How far labels are turned that run across the line of a section.
double GiroAttraverso(const ElementoPercorso& sezione);
