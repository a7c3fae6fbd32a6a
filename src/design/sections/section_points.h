#pragma once
#include "cad/geometry/polygon.h"
#include "jobs/archives/sections.h"
#include "jobs/layers.h"

// The points of one section, layer by layer. In the plane of the section a point lies at its distance from
// the axis (here its Est) and its elevation (its Nord). Distances that differ by less than Tolleranza are
// one.

inline bool StessaDistanza(double a, double b) {
    return std::abs(a - b) < Tolleranza;
}
inline Punto PostoInSezione(const RPSez& p) {  // of a point with an elevation
    return {p.DAsse, *p.Quota};
}
// A piece of ground that is a wall or the face of a kerb, however it leans.
inline bool Ripido(Punto a, Punto b) {
    return std::abs(b.Nord - a.Nord) > 2 * std::abs(b.Est - a.Est);
}
// Whether an outline that comes from one to the other is closed.
inline bool StessoPuntoInSezione(const RPSez& a, const RPSez& b) {
    return a.Quota && b.Quota && Lunghezza(PostoInSezione(a) - PostoInSezione(b)) < StessoPosto;
}
// The road itself: what the elevations of the design refer to.
inline bool SullAsseProgetto(const RPSez& p) {
    return p.Strato == StratoProgetto && p.SullAsse();
}

// In Blocco of the points of a design line that goes round the foot of a wall: it may run back below the
// road, and they keep their order.
inline constexpr QStringView BloccoMuro = u"MURO";

struct PuntiStrato {
    int Codice = 0, Tipo = 0, StratoRif = 0;
    PuntiSezione Punti;

    // The others are outlines, or asked to be left alone: they keep the order of the user.
    bool DaOrdinare() const {
        return Tipo != TipoFondazione && Tipo != TipoStruttura && Tipo != TipoDaNonOrdinare;
    }
    // Where each point stands among those of all layers: a wall or an outline as a whole where it begins, and
    // no point before the one that it follows.
    std::vector<double> Posti() const;
    // From left to right, if it is to be, whichever way the points were typed, surveyed or drawn. What runs
    // one way keeps its order, also where a face leans over. True when a point moved.
    bool Ordina();
    // Nothing tells which end of a step is the first, or a wall seems to stand upside down; an outline
    // crosses itself or encloses nothing.
    bool OrdineIncerto() const;
};

// First the layers that the job doesn't know, then those of the job in their order, also when they are empty.
std::vector<PuntiStrato> DividiPerStrato(PuntiSezione, const ListaStrati&);
PuntiSezione Riunisci(std::vector<PuntiStrato>);
// A sentence for each whose order isn't certain. Once they are in order, nothing tells any more.
QStringList OrdiniIncerti(const std::vector<PuntiStrato>&, const ListaStrati&);

// What the program put on the axis while nobody had measured there.
bool MessoSullAsse(const RPSez&);

// By distance alone, for lists in which layers stand mixed; what is at one distance stays as it stands.
void OrdinaPerDistanza(PuntiSezione&);
// The same for tables that tell of pieces between points: where a face leans over, its foot stays before its
// top; two points of a layer at one place are one.
void OrdinaPerTabella(PuntiSezione&);
// For the list that the user keeps: walls and outlines stay whole, and vertical steps are as he meant them.
void OrdinaPerDistanza(PuntiSezione&, const ListaStrati&);
void RaggruppaPerStrato(PuntiSezione&, const ListaStrati&);
// By layer, and each by distance where its order isn't the user's.
void OrdinaPuntiSezione(PuntiSezione&, const ListaStrati&);

// The line of a layer through its points with an elevation.
std::vector<Punto> LineaStrato(const PuntiSezione&, int strato);
double DistanzaDaLinea(const std::vector<Punto>& linea, Punto);  // infinite from less than two points
// The line of a structure as rings: one ends where it comes back to its first point, and the next point
// begins another. The last is closed, too.
std::vector<Anello> Contorni(const std::vector<Punto>& linea);
// How many points stand behind the last outline that comes back to its first one.
size_t PuntiAperti(const std::vector<Punto>& linea);

// Beyond its ends a line goes on as its first and last piece do, but level from a kerb or a wall. A point
// that was measured twice is one.
double QuotaOltre(const std::vector<Punto>& linea, double distanza);
// The elevation of a layer at any distance. On a vertical step it is that of the outer end.
std::optional<double> QuotaStratoADistanza(const PuntiSezione&, int strato, double distanza);
