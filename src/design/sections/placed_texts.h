#pragma once
#include "cad/entities/pen.h"
#include "design/bands/data_table.h"

// Texts beside a drawing, which make way for each other. They are placed before anything is drawn, so that
// their room is known.

struct Scritta {
    QString Layer, Testo;  // of any number of lines
    Punto Posto;
    double Altezza = 0, Rotazione = 0;
    bool Equispaziata = false;
    bool Sempre = false;     // is moved where others would be left out
    Riquadro Ingombro = {};  // found when it is placed
};

class ScritteCollocate {
 public:
    ScritteCollocate(const Penna&, Sovrapposizioni);

    static constexpr double Interlinea = 1.6;  // from line to line, by the height of the letters

    enum Via { Su, Giu };  // where a text goes when another one is in its way
    void Scrivi(Scritta, Via);
    double Larghezza(const QString&, double altezza, bool equispaziata = false) const;
    void Disegna(Punto origine);

    std::vector<Scritta> Tutte;
    double Fondo = 0;  // none is moved below it

 private:
    Penna Normale, Equispaziata;
    const Sovrapposizioni Modo;
};
