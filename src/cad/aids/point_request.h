#pragma once
#include <QtCore/QStringList>
#include <functional>
#include <vector>

#include "cad/geometry/point.h"

class Editor;

// Asks for one point, clicked with all aids or typed: "COMANDO: Inserire il punto (e,n,q)". Without one, when
// the user gives up, preso isn't called.
void ChiediPunto(Editor&, int codice, const char* comando, const char* richiesta,
                 std::function<void(const Punto3&)> preso);
// The same for several, one after the other; they are handed over together. These texts are already
// translated.
void ChiediPunti(Editor&, int codice, const char* comando, const QStringList& richieste,
                 std::function<void(const std::vector<Punto3>&)> presi);
