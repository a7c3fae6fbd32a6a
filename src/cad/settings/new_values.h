#pragma once
#include "cad/editor/editor.h"

// Changes how the drawing looks, and with it how new drawings begin. "Annulla" takes back both.
void ImpostaValori(Editor&, Operazione&, const std::function<void(ValoriDisegno&)>& cambia);
