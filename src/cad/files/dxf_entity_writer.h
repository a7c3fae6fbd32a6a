#pragma once
#include "cad/entities/pieces.h"
#include "cad/files/dxf_output.h"

// The records of one entity, in the form that the options ask for.
void ScriviEntitaDxf(UscitaDxf&, const InfoEntita&);

// What kinds have in common.

void ScriviSegmento(UscitaDxf&, const Punto3& p1, const Punto3& p2, const Aspetto&, Handle = 0);

// What the records of a polyline say in common.
struct TestaPolilinea {
    int Layer, TipoLinea;
    ::Colore Colore;
    ::Handle Handle;
    const char* Proprio = nullptr;  // what it is for us, besides a polyline
    bool Chiusa = false, Arrotondata = false;
};
enum FormaPolilinea { Tridimensionale = 0, Bidimensionale = 1, SecondoQuote = 2, ComeLinee = 3 };
// The vertices of a closed polyline come without the repeated first one.
void ScriviPolilinea(UscitaDxf&, const TestaPolilinea&, const std::vector<Vertice>&);

void ScriviTratteggio(UscitaDxf&, const InfoEntita&);
void ScriviArea(UscitaDxf&, const InfoEntita&);
void ScriviFaccia(UscitaDxf&, const InfoEntita&);
