#pragma once
#include <QtCore/QStringList>

#include "design/route/grade_line.h"
#include "jobs/stretches.h"

// The curves that round the grade line at its vertices.

enum class CurvaAltimetrica { DatoRaggio, DataTangente, Parabola, ParabolaDiversa };

struct EsitoCurvaAltimetrica {
    QString Motivo;   // why there is no such curve; empty when there is one
    int Errato = -1;  // which of the two values is to blame; -1: the vertex
    ElementoPercorso Elemento;
    QString Titolo;
    QStringList Relazione;

    explicit operator bool() const { return Motivo.isEmpty(); }
};

// At the vertex in a row of the archive. valore1: the radius, or the tangent, of unlike ones the first;
// valore2: the second. It has room up to the next vertices, or to the curves there.
EsitoCurvaAltimetrica CalcolaCurvaAltimetrica(const Percorso&, int riga, CurvaAltimetrica, double valore1,
                                              double valore2 = 0);

bool HaCurvaAltimetrica(const Percorso&, int riga);  // the vertex in that row
// In place of the one that the vertex has.
void InserisciCurvaAltimetrica(Percorso&, const ListaTronchi&, const ElementoPercorso& curva);
