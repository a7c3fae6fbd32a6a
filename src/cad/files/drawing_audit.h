#pragma once
#include <QtCore/QStringList>

class Disegno;

// Which imperfections the audit mends. Errors, references to nowhere, are always mended.
struct Correzioni {
    bool Poly2Vert = false;        // polylines, areas, faces, hatches with less than 2 vertices go
    bool Linea2Vert = false;       // lines without length
    bool CerchioRaggio0 = false;   // circles and arcs without radius
    bool ArcoAmpiezza0 = false;    // arcs without sweep
    bool TestoAltezza0 = false;    // texts and attributes without height
    bool TestoVuoto = false;       // empty texts, attributes without tag, inserts without block
    bool BloccoScala = false;      // a scale of 0 becomes 1
    bool RigeneraGestori = false;  // handles are given anew, from 1 on
};

struct EsitoControllo {
    QStringList Riscontri;  // one line each, as the user reads them
    int Errori = 0, ErroriCorretti = 0, Imperfezioni = 0, ImperfezioniCorrette = 0, Eliminate = 0;
};

// Checks the tables, the values in force and every entity. All that it mends is one step of "Annulla".
EsitoControllo ControllaEntita(Disegno&, const Correzioni&);
