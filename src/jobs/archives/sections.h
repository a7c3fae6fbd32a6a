#pragma once
#include "jobs/tables/record.h"

// The points of the cross sections, a row each, in the order in which they were made. The head of a section,
// with its name and chainage, is a row of the route (Elemento::Sezione) of the same code.

struct RPSez {
    int Tratto = 0, Sezione = 0;
    int Strato = 0;      // layer of the job: 1 the terrain, 2 the design
    int Proiezione = 0;  // asks to be carried on to a layer: its code, -1 for all of them, 0 for none
    QString Punto;       // label
    QString Picchetto;   // name of the survey point that it is
    QString Nota;
    QString Origin;  // who made it: "CC" computed between layers, "AA" the design
    QString Blocco, CColleg;
    double Est = 0, Nord = 0;  // 0: not surveyed
    double DAsse = 0;          // from the axis, negative on the left
    double DParz = 0;          // to the next point of its layer
    std::optional<double> Quota;
    double QRel = 0;

    static const std::vector<CampoDi<RPSez>>& Campi();
    bool operator==(const RPSez&) const = default;
};
