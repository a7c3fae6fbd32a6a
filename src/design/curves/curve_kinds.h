#pragma once
#include <QtCore/QStringList>

#include "design/route/axis.h"

// The curves that an engineer builds on the route. A kind of curve is a function from its data to the pieces
// that take the place of the corner, or to the reason why there are none. What is shown, reported, drawn and
// stored follows from the pieces, for all kinds alike.

// The corner of the route at which a curve is built.
struct Angolo {
    int Tratto = 0;
    Punto3 Vertice;
    Punto Prima, Dopo;  // the vertices before and after it
    // How far from the vertex the two sides are free of other curves.
    double LiberoPrima = HUGE_VAL, LiberoDopo = HUGE_VAL;

    double AzimutPrima() const;  // from the vertex, in gon
    double AzimutDopo() const;
    double Beta() const { return PiGreco - Alfa(); }  // between the two straights, in radians
    double Alfa() const;                              // by how much the route turns there
    double Verso() const;                             // 1 to the left, -1 to the right
    double LatoPrima() const;                         // what of the straights a curve may take
    double LatoDopo() const;
    double TangenteMassima() const { return std::min(LatoPrima(), LatoDopo()); }
};

struct Raccordo {
    std::vector<ElementoPiano> Pezzi;
    // The records, where they hold more than the geometry says; otherwise they are made from it.
    std::vector<ElementoPercorso> Elementi;
    struct Riga {
        QString Testo;  // "Raggio=", or a heading
        std::optional<double> Valore;
        int Decimali = 3;
    };
    QString Titolo;  // of the report
    std::vector<Riga> Relazione;
    QString Motivo;  // why there is no curve, with the limit where there is one

    explicit operator bool() const { return Motivo.isEmpty(); }
    QStringList Testo() const;  // the report as lines
};

inline constexpr double RaggioMinimo = 0.01;  // less is none

// A limit as the user reads it: rounded down, so that it fits when it is typed in.
QString TestoLimite(double valore, int decimali);

// The checks that every curve has to pass: finite lengths, pieces that meet, in place and, cubic parabolas
// apart, in direction, and ends that lie on the two straights. Sets the reason.
void Controlla(Raccordo&, const Angolo&);

// One arc. The data of the other three kinds give the radius first.
Raccordo CurvaCircolare(const Angolo&, double raggio);
double RaggioDaTangente(const Angolo&, double tangente);
double RaggioDaBisettrice(const Angolo&, double bisettrice);  // the distance from the vertex to the arc
double RaggioPerPunto(const Angolo&, Punto);                  // the larger of the two circles through it

Raccordo CurvaBicentrica(const Angolo&, double tangente1, double tangente2, double raggio1);

struct DatiTornante {
    double Distanza = 0;          // from the vertex to the centre, negative towards the inside
    double Alfa1 = 0, Alfa2 = 0;  // gon, from the bisector to the ends of the outer arc
    double Raggio = 0, Raggio1 = 0, Raggio2 = 0;  // of the outer arc, of the two that lead to it
};
Raccordo CurvaTornante(const Angolo&, const DatiTornante&);

// Clothoid, arc, clothoid. The parameters may differ; 0 stands for no transition on that side.
Raccordo CurvaClotoidi(const Angolo&, double raggio, double parametro1, double parametro2);
// Two equal clothoids that meet without an arc.
Raccordo CurvaSimmetrica(const Angolo&, double raggio);
// The largest parameter of two equal clothoids: they meet without an arc, or reach to the end of a side.
double ParametroMassimo(const Angolo&, double raggio);
// The same for the first or the second of two clothoids that are unlike, beside the other.
double ParametroMassimo(const Angolo&, double raggio, double altro, bool entrata);
