#pragma once
#include "cad/entities/drawing.h"

// How far a saved file follows our own extended form, or the forms that other CAD programs read. The numbers
// are those of the choices in the save dialog and of the profiles in CAD.INI. A new record is the quick save.
struct OpzioniDxf {
    bool SoloEntita = false;  // neither HEADER nor TABLES
    int Layer = 0;            // names: 0 as they are, 1 numbers, 2 plain letters and digits
    int Fonti = 1;            // 0 no text styles
    int Tipolinea = 0;        // 0 with our own elements, 1 plain, 2 none
    int Punti = 0;            // 0 points, 1 and 2 crosses + and x, 3 none
    int Tratteggi = 0;        // 0 our own records, 1 none, 2 their lines
    int Area = 0;             // 0 our own records, 1 none, 2 polylines, 3 lines
    int Colori = 0;           // 0 RGB, 1 ACI, 2 black, 3 none, 4 and 5 white as RGB and ACI, 6 ACI and RGB
    int PolilineaTipo = 2;    // 0 3D, 1 2D, 2 as the elevations say, 3 lines
    int PolilineaChiusa = 1;  // 0 always open, 1 as drawn, 2 closed when the ends meet
    int AcadVer = 0;          // 0 our own form, else the version code of the header
    int Faccia3D = 0;         // 0 with our fill, 1 plain, 2 polylines, 3 lines
    int Blocchi = 1;          // 0 neither blocks nor inserts
    int Gestori = 1;          // 0 no handles
    int Attributi = 1;        // kept in the profiles, changes nothing

    // Whether reading the file gives the same drawing again.
    bool Fedele() const;

    friend bool operator==(const OpzioniDxf&, const OpzioniDxf&) = default;
};

struct ModoSalvataggio {
    FiltroEntita Filtro = FiltroEntita::Tutte;
    int Decimali = 4;  // of coordinates and lengths, 0 to 9
    OpzioniDxf Opzioni;

    static constexpr int DecimaliCompleti = 4;
    // The whole drawing, and nothing of it changed. All other files are copies for somebody else.
    bool Completo() const {
        return Filtro == FiltroEntita::Tutte && Decimali >= DecimaliCompleti && Opzioni.Fedele();
    }
};
