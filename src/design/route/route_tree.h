#pragma once
#include "jobs/archives/route.h"

// The route as its editor lists it: the stretches, and in each its elements.

struct VoceElemento {
    int Riga;  // of the archive
    QString Testo;
    const char* Icona;
};

// Rows of one stretch that follow each other. A stretch whose rows stand apart comes more than once.
struct VoceTratto {
    int Tratto, Riga;
    QString Testo;
    std::vector<VoceElemento> Elementi;
};

std::vector<VoceTratto> AlberoProfilo(const Percorso&);

// Empty for a record of no known kind.
const char* IconaElemento(char tipo, bool altimetrico);
