#pragma once
#include <set>

#include "design/route/new_sections.h"
#include "jobs/archives/points.h"
#include "jobs/layers.h"

class Disegno;
class Editor;
class QWidget;
struct Lavoro;
struct Strada;

// Sections that were drawn: their traces in the plan, or the points of one in a drawing of its own.

using Traccia = std::vector<Punto3>;
// Lines or polylines; without what this program has drawn as a plan.
std::vector<Traccia> TracceSelezionate(const Disegno&, char tipo);

// Where each trace crosses the axis (IncrocioDellaSezione). The sections stand in the order of the road; each
// has the vertices of its trace from left to right, one of them on the axis. They have no code yet. A vertex
// at 0 has no elevation. incerte: gets the places of those whose traces cross the road elsewhere, too.
using PostiSezioni = std::set<std::pair<int, double>>;  // stretch, chainage
ListaSezioni SezioniDaTracce(const Percorso&, const std::vector<Traccia>&, PostiSezioni* incerte = nullptr);
// Names these sections to the user.
QString AvvisoIncerte(const Percorso&, const std::set<int>& codici, const ListaTronchi&);
// What the points are called, and whether the head has their elevations, depends on what the trace was.
void CompletaDaLinea(RSez&, bool conQuote);
void CompletaDaPolilinea(RSez&, const IndicePosti& rilievo);
// Into the route; gives the points with their new codes.
PuntiSezione InserisciSezioni(Percorso&, const ListaTronchi&, const ListaSezioni&,
                              const std::vector<int>& usati);

// The entries of the menu: from what is selected in the drawing.
void SezioniDaLinee(Editor&, const Lavoro&, QWidget* genitore);
void SezioniDaPolilinee(Editor&, const Lavoro&, QWidget* genitore);

// The vertices of all polylines that are seen, on layers named as those of the job. To the right is the
// distance from the axis; elevations begin at quotaZero and are drawn larger by the factor. presenti: of all
// sections of the job; they tell on which layers it builds. chiusi: gets the layers with a closed shape.
PuntiSezione LeggiSezioneDisegnata(const Disegno&, const ListaStrati&, const PuntiSezione& presenti,
                                   double quotaZero, double fattore, std::set<int>* chiusi = nullptr);
// They belong to the section that stands there, of several to scelta, or to a new one. Gives its code.
int CollocaPunti(Percorso&, const ListaTronchi&, const PostoTronco&, PuntiSezione&,
                 const std::vector<int>& usati, int scelta = 0);
// The same in the road, together with what the section has; without aggiungi its points on the layers that
// come in give way. Gives lines about an order that isn't certain, and ground on the axis that has moved.
QStringList MettiSezioneDisegnata(Strada&, const PostoTronco&, PuntiSezione, bool aggiungi,
                                  const std::vector<int>& usati, int scelta = 0);
