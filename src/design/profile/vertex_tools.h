#pragma once
#include "design/route/joined_stretches.h"

class Editor;
class QWidget;

// What tidies a route after it was built, imported or projected.

enum class Vertici { SoloMancanti, TuttiDaCapo };

// A vertex at both ends of every stretch, and one where two straights that follow each other would meet. Of a
// hairpin there is none. Those of the grade line stay in any case. Gives how many were made.
int EstrapolaVertici(Percorso&, const ListaTronchi&, Vertici, int tratto = TuttiITronchi);

// Points of the profile that repeat another one; those of the grade line stay, and so do foot and top of a
// wall.
void EliminaPuntiDoppi(Percorso&);

// False: the route of the job has nothing yet, as the user is told.
bool HaPercorso(const Lavoro&, Interlocutore&);

// The first two on the job, as the menus start them.
void EstrapolaVerticiLavoro(Editor&, const Lavoro&, QWidget* genitore);
void FondiCurveLavoro(Editor&, const Lavoro&, QWidget* genitore);
