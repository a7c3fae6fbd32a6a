#pragma once
#include "jobs/archives/assignments.h"

class Interlocutore;
struct Lavoro;

// By what a design was built: two of these differ when the design is older than something that it stands on
// (the route, the ground, its elements, the layers, the rules for curves), or when its own points are gone.
QString ImprontaProgetto(const Lavoro&, const Tabella& percorso, const Tabella& punti, const Progetto&,
                         Interlocutore&);
// The one that older versions of the program have stored; it knows only some fields of the route, and the
// rules.
QString ImprontaVecchia(const Lavoro&, const Tabella& percorso, Interlocutore&);
