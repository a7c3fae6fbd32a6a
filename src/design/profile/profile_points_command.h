#pragma once
#include <functional>

#include "jobs/tables/table.h"

class Editor;

// Takes the name of a clicked point, and gives the way back for "Annulla".
using PuntoNuovo = std::function<std::function<void()>(const QString& nome)>;

// Survey points clicked one after the other, as a route goes through them; lines join them. What is no point
// of the table isn't taken.
void AvviaPuntiProfilo(Editor&, Tabella punti, PuntoNuovo);
