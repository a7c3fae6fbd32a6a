#pragma once
#include "cad/entities/pen.h"
#include "design/route/free_space.h"
#include "jobs/archives/route.h"

class PittorePezzi;
struct Lavoro;

// A piece of the route in the plan: its line, the lines that construct it, and its data in a frame.

struct StileElementi {
    bool ConAsse = true;                  // the piece itself, with the pen as it is
    QString LayerCostruzione, LayerDati;  // empty: that of the pen
    double AltezzaTesto = 0;              // of the data; 0: none
    ::Punto Spostamento;                  // of their frame
    int Parti = 50;                       // of curved pieces
    SpazioLibero* Spazio = nullptr;       // where the frame finds room; none: it stands where it belongs
};
StileElementi StileElementiScelto(const Lavoro&);  // as the user has set the texts of plans
void DisegnaElemento(Penna, const ElementoPercorso&, const StileElementi&);
// These alone, as they would stand in a drawing: to know them again there.
Disegno FiguraElementi(const Disegno&, const Percorso&, const StileElementi&);

// The same lines over the drawing, of a curve that isn't stored yet: only the piece itself is unbroken.
void AnteprimaElemento(PittorePezzi&, const ElementoPercorso&, int parti = 50, bool conCostruzione = true);
