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

// The user's choice: becomes the current value and that of all selected entities, as one step of "Annulla".
void ImpostaLayerCorrente(Editor&,
                          int layer);  // a frozen layer takes the entities but not what is drawn next
void ImpostaColoreCorrente(Editor&, Colore);
void ImpostaTipoLineaCorrente(Editor&, int codice);

// Freezes or thaws a layer. The current one can't be frozen: false.
bool InvertiCongelato(Editor&, int layer);
void CambiaColoreLayer(Editor&, int layer, Colore);
