#pragma once
#include "design/route/axis_change.h"
#include "design/route/axis_curves.h"
#include "jobs/archives/sections.h"

// When a curve goes, the sections on it may have no room at the bare corner. They wait beside the axis for
// the next curve there.

// Where a record of the road comes to when the axis moves.
struct Arrivo {
    int Tratto;
    Asse::Proiezione Posto;
    const CambioAsse::Capo* ColCapo = nullptr;
    enum { SullAsse, OltreIlCapo, LaCurva } Aspetta = SullAsse;
};
// A record on its way.
struct Viaggio {
    ElementoPercorso& Chi;
    RSez* Sezione;  // null for others
    Asse::Proiezione Era;
    std::vector<double> Direzioni;  // of the axis there; a bare corner has two
    Arrivo Dove;
};
// Those that stay on the axis of their stretch, in the order in which they stood.
std::vector<Viaggio*> SezioniInFila(std::vector<Viaggio>&);

// The corners of a stretch before and after the change, for the sections that wait at them.
class AngoliCambiati {
 public:
    AngoliCambiati(const Percorso& prima, const Percorso& dopo, int tratto);

    struct Angolo {
        double Era, Ora;             // its chainage
        const CurvaDellAsse* Curva;  // that has come to it, or null
    };
    // The bare corner at a chainage of the road as it was; null when nothing is known of one.
    const Angolo* Nudo(double era) const;

 private:
    std::vector<CurvaDellAsse> Curve;
    std::vector<Angolo> Nudi;
};

// Who waits for a curve goes to the next one that rounds his corner, wherever that lies. At no corner that is
// known he goes to one that comes to him, or to a short straight between its arcs.
std::optional<Viaggio> VersoLaCurva(ElementoPercorso&, RSez*, const CambioAsse&,
                                    const AngoliCambiati::Angolo*);

// The sections of a curve that goes would crowd at the bare corner, or pass those before and after it. When
// some come closer than half their distance all of them stay where they are, and wait for the next curve
// there.
void FermaChiSiAffolla(std::vector<Viaggio>&, const Percorso& prima, const Percorso& dopo);
