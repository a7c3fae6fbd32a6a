#pragma once
#include "cad/editor/editor.h"

// Commands that change one entity remember it by its handle, and show which one it is.

// The entity under a click; 0 for none.
Handle ScegliEntita(const Editor&, Punto, const char* tipi = "*", Handle esclusa = 0);
void EvidenziaScelta(const Editor&, Handle, PittorePezzi&);
