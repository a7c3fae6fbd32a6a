#pragma once
#include "cad/entities/entity.h"

// By which the style makes all its texts wider.
double LarghezzaStile(int stile, const Tabelle&);

// From one baseline to the next, when the text has more than one line.
double Interlinea(const InfoEntita& testo, const Tabelle&);
// The same as files have it, where 1 stands for 5/3 of the height.
inline constexpr double InterlineaDxf = 5. / 3;
