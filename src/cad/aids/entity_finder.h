#pragma once
#include <initializer_list>
#include <vector>

#include "cad/editor/editor.h"

// Every choice of entities in the drawing area goes through here. What is selected already is passed over, so
// that a second click finds the entity below; so is what lies on a frozen layer. Nothing is marked: commands
// remember the handles of what they picked.

// Drawn from the first corner to the second: to the left it also takes what it only touches.
struct FinestraSelezione {
    Punto P1, P2;

    bool Incrocio() const { return P2.Est < P1.Est; }
    Riquadro Zona() const {
        Riquadro r;
        r.Allarga(P1);
        r.Allarga(P2);
        return r;
    }
};

// How far from an entity a click still picks it, on any screen; in pixels at 100 %.
double AperturaClic(const Editor&, double pixel = 4);

// The nearest entity within reach of a click at the point, of equally near ones the first in drawing order,
// as its position in ListaEntita; -1 for none. tipi: the letters of the kinds wanted. escluse: what the
// command has picked before.
int CercaEntita(const Editor&, Punto, const char* tipi = "*", std::initializer_list<Handle> escluse = {});
// All entities in a window, in drawing order.
std::vector<int> CercaEntita(const Editor&, const FinestraSelezione&, const char* tipi = "*");
// Whether anything that an entity draws lies in the zone, in part or whole.
bool HaPezziIn(const Riquadro& zona, const InfoEntita&, const Disegno&);
