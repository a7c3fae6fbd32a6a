#pragma once
#include <functional>

#include "jobs/archives/polygonal.h"

class Editor;

// Takes new vertices, and gives the way back for "Annulla".
using VerticiNuovi = std::function<std::function<void()>(const Poligonale&)>;

// POLIGONALE D'ASSE: the vertices of a stretch, clicked one after the other and drawn as lines. A new stretch
// comes with its first two. continua: the vertex behind which a stretch goes on.
void AvviaPoligonaleAsse(Editor&, int tratto, std::optional<VerticePoligonale> continua, VerticiNuovi);
