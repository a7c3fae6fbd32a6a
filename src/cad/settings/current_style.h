#pragma once
#include <optional>

#include "cad/tables/tables.h"

class Disegno;
class Editor;

// Layer, colour and line type as the lists of the main window show and choose them: those of the selected
// entities, or else the current ones, which new entities get.

// A value on which the selected entities differ is missing.
struct AspettoMostrato {
    std::optional<int> Layer, TipoLinea;  // an entry of ListaLayer; a line-type code
    std::optional<::Colore> Colore;

    friend bool operator==(const AspettoMostrato&, const AspettoMostrato&) = default;
};
AspettoMostrato AspettoDaMostrare(const Disegno&);

// The user's choice: becomes that of the selected entities, or else the current value, as one step of
// "Annulla".
void ImpostaLayerCorrente(Editor&,
                          int layer);  // a frozen layer takes the entities but not what is drawn next
void ImpostaColoreCorrente(Editor&, Colore);
void ImpostaTipoLineaCorrente(Editor&, int codice);

void CambiaColoreLayer(Editor&, int layer, Colore);
