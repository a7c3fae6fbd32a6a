#pragma once
#include <functional>

#include "jobs/archives/points.h"

class Editor;

// Takes a clicked point, and gives the way back for "Annulla".
using PuntoNuovo = std::function<std::function<void()>(const PuntoRilievo&)>;

// Survey points clicked one after the other, as a route goes through them; lines join them. What is no point
// of the table isn't taken.
void AvviaPuntiProfilo(Editor&, Tabella punti, PuntoNuovo);
