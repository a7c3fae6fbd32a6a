#pragma once
#include <optional>
#include <vector>

#include "cad/tables/tables.h"

class Editor;
class QWidget;

// Lets the user choose a line type for a layer, as an entry of the list. Types loaded from a file meanwhile
// are appended to it; nothing of it is changed when the choice is cancelled.
std::optional<int> ScegliTipoLinea(Editor&, QWidget* genitore, std::vector<InfoTipoLinea>& lista,
                                   int attuale);
