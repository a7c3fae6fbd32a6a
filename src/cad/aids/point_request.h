#pragma once
#include <functional>

#include "cad/geometry/point.h"

class Editor;

// Asks for one point, clicked with all aids or typed: "COMANDO: Inserire il punto (e,n,q)". Without one, when
// the user gives up, preso isn't called.
void ChiediPunto(Editor&, int codice, const char* comando, const char* richiesta,
                 std::function<void(const Punto3&)> preso);
