#pragma once
#include <optional>

#include "cad/geometry/point.h"
#include "jobs/tables/table.h"

// Changes to all points of an archive at once. False: a value didn't fit its field.

struct Intervallo {  // both ends included
    double Minimo = 0, Massimo = 0;
    bool Contiene(double valore) const { return valore >= Minimo && valore <= Massimo; }
};

// Known elevations, multiplied and then raised: each where the old elevation lies in its range, or
// everywhere.
struct CambioQuote {
    std::optional<double> Fattore, Aggiunta;
    std::optional<Intervallo> DoveFattore, DoveAggiunta;
};
bool CambiaQuote(Tabella&, const CambioQuote&);

// Points moved, then stretched so that the survey as it was before would fill the box.
struct CambioPosti {
    std::optional<Punto> Spostamento;
    std::optional<Riquadro> Riempie;
};
bool CambiaPosti(Tabella&, const CambioPosti&);

// The rows for which all that is given holds; of elevations those in every column.
struct CriterioPunti {
    std::optional<Intervallo> Est, Nord, Quota;
};
std::vector<int> TrovaPunti(const Tabella&, const CriterioPunti&);
