#pragma once
#include "jobs/archives/sections.h"

// A retaining wall: a stem on a base, and where the ground and the design line meet it.
//
//        6 __ 5
//         |  |
//   8 ___7|  |4___ 3       Dp from 8 to 7, Dc the stem, Db the base;
//    |____________|        the ground lies Prof above the lower edge
//   1              2
struct OperaDArte {
    QString Nome, Nota;
    int Strato = 0;  // that gets the wall itself
    double Db = 2, Hb = 0.8, Dc = 0.6, Hc = 3, Dp = 0.7, Prof = 1.5;
    // A place on the wall: A inside, B in the middle, C outside at the ground; D below, E above; or a corner.
    QString RifInterno = "B", RifEsterno = "B";  // where it hangs; where the next element hangs
    // The design line goes over it (U), below it (D), or leaves it out (N). Empty in the works of older
    // templates: it goes straight to where the next element hangs.
    QString Sagoma = "D";

    bool DiVecchioTipo() const { return Sagoma.isEmpty(); }
    bool operator==(const OperaDArte&) const = default;
};

// The field DATA. Only what stands before a "-" of a choice counts.
OperaDArte LeggiMisure(const QString&);
QString ScriviMisure(const OperaDArte&);

std::array<Punto, 8> VerticiMuro(const OperaDArte&);
struct AncoraggioMuro {
    Punto Posto;
    int Vertice = 0;  // from 1: that corner; below 0: the next one to it on the design line; 0: none
};
AncoraggioMuro Ancoraggio(const OperaDArte&, const QString& riferimento);

// The outline and the design line, from the inner anchor outwards.
PuntiSezione PuntiMuro(const OperaDArte&);
