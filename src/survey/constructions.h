#pragma once
#include <QtCore/QString>
#include <array>
#include <optional>
#include <vector>

#include "cad/geometry/shapes.h"

// New points from two to four known ones, as surveyors construct them. A construction is a row: what it asks
// for and the function that finds the points. Its command, preview, window and elevations follow from the
// row.

struct DatiCostruzione {
    std::array<Punto3, 4> Punti;  // A, B, P, Q, as many as the construction asks for
    std::array<QString, 4> Nomi;  // in the archive; empty for a point that was not taken from it by name
    double Misura = 0;            // a length, an offset or a radius
    int Numero = 0;               // of parts or stakes
    bool DalPrimo = true;         // the stakes of a circle begin at A, not North of the centre
};

struct Costruzione {
    std::vector<Punto> Nuovi;
    // What shows how they were found: lines in light and dark grey, and the circle they lie on.
    std::vector<Segmento> Chiari, Scuri;
    std::optional<Arco> Curva;
    QString Motivo;  // why there are none
};

// Where the elevation of a new point comes from.
enum class ModoQuota { Calcolata, DiA, DiB, DiP, DiQ, MediaAB, SuAB, SuPQ, MediaABPQ, Sconosciuta };

struct GenereCostruzione {
    int Codice;
    const char *Titolo, *Risultato;  // of the command, of the window that shows the new points
    const char* Descrizione;         // with places for the names, then for measure and number
    int Punti;
    const char *Misura = nullptr, *Numero = nullptr;  // what it asks for beside points
    bool Disposizione = false;                        // it asks where the stakes begin
    bool SulPiano = false;  // elevations are those of the plane through A, B and P, else those along AB
    std::vector<ModoQuota> AltriModi = {};
    Costruzione (*Calcola)(const DatiCostruzione&, int decimali);  // of the limits that it names
};

const GenereCostruzione& GenereDiCostruzione(int codice);

const char* NomeModoQuota(ModoQuota);
std::vector<ModoQuota> ModiQuota(const GenereCostruzione&);  // that the user can choose from
// The first point (0 is A) whose elevation is needed and unknown; -1 when there is none.
int QuotaMancante(const GenereCostruzione&, ModoQuota, const DatiCostruzione&);
double QuotaNuovoPunto(const GenereCostruzione&, ModoQuota, const DatiCostruzione&, Punto nuovo);
