#pragma once
#include "cad/entities/drawing.h"
#include "survey/imported_points.h"

// How points stand in a drawing, as the menus name it.
enum class RegolaPunti {
    Punti,
    Linee,
    Polilinee,
    PuntiLineePolilinee,
    TestoQuota,       // a text that is the elevation
    PuntoTestoQuota,  // the nearest text is the elevation
    Croce,            // two lines that cross
    CroceNumero,      // named by the nearest text
    BloccoNumeroQuota,
    BloccoNumero,
    BloccoQuota,
    PuntoNumeroNotaQuota  // texts on layers of their own
};

const char* NomeRegola(RegolaPunti);  // for Traduci
QString TipiEntita(RegolaPunti);      // letters of the kinds that it looks at
bool CercaTestiVicini(RegolaPunti);   // up to DistanzaTesto

struct RicercaPunti {
    bool LayerInDescrizione = false;
    double DistanzaTesto = 1;  // a text this far from a point isn't the point's, unless all on its layer are
    int Presenti = 0;          // numbers given as names go on from here
    // What is frozen makes no points, but its texts give names and notes to those that have none in sight. Of
    // a file elevations, too: in the open drawing the points may have been raised since. And the user hears
    // of it.
    bool DaFile = false;
};

// A text that should be an elevation and is none ends the search; Avviso says where. Nothing: the user gave
// up.
std::optional<PuntiImportati> TrovaPunti(const Disegno&, FiltroEntita, RegolaPunti, const RicercaPunti&,
                                         Interlocutore&);

// What an archive loses when the points found take its place: the names of points that weren't found, neither
// by their names, where the rule reads these, nor at their places, and of those that were found without their
// note or elevation. AltraQuota, AltroPosto: more than 1 cm from what is stored, or of another name. Alzati:
// raised in the drawing only, not in the text beside them, which counts.
struct PerditePunti {
    QStringList Punti, Note, Quote, AltraQuota, AltroPosto, Alzati;
};
QString AvvisoAlzati(const QStringList& nomi);
PerditePunti ConfrontaPunti(const Tabella& archivio, const PuntiImportati& trovati, RegolaPunti);
