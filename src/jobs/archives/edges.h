#pragma once
#include "jobs/tables/record.h"

// Where the edges of the road begin to turn for a curve, and where they have turned. The table is made anew
// whenever the slopes are.
struct RCiglio {
    int Tratto = 0;
    char PA = 'P';
    QString Tipo;  // IR, IE: the change begins and ends before a curve; FE, FR: behind it
    double Prog = 0;
    double DisSx = 0, DisDx = 0;  // how far the edges rise above the axis
    double Pendenza = 0;          // of the road there; the table has the edges only
    // Of IR and FR: where the road is level while it turns. From there on both edges leave the axis.
    std::optional<double> Piana = {};

    static const std::vector<CampoDi<RCiglio>>& Campi();
};
