#pragma once
#include <functional>

#include "cad/geometry/point.h"

class Editor;

// Asks for the part of the drawing to print, by two corners. presa isn't called when the user gives up.
void ChiediFinestraStampa(Editor&, std::function<void(const Riquadro&)> presa);
