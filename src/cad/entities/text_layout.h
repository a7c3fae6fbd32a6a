#pragma once
#include <functional>
#include <vector>

#include "cad/entities/pieces.h"

// Where the lines of a text lie, measured in drawing units and independent of any view.

struct RigaDiTesto {
    QString Testo;
    Punto Origine;         // left end of the baseline
    double Larghezza = 0;  // along the baseline
};

// Null unless the style uses a loaded shape font.
const InfoFonte* FonteStile(const InfoStile&, const Tabelle&);
// A style number past the end of the table is the first style.
const InfoStile& StileDiTesto(int stile, const Tabelle&);

// What a text entity draws.
PezzoTesto PezzoDi(const InfoEntita&);

std::vector<RigaDiTesto> DisponiTesto(const PezzoTesto&, const Tabelle&);
Riquadro RiquadroTesto(const PezzoTesto&, const Tabelle&);

// The segments by which a shape font draws a text.
void VisitaTratti(const PezzoTesto&, const InfoFonte&, const Tabelle&,
                  const std::function<void(Punto da, Punto a)>& riceve);
