#pragma once
#include <QtCore/QStringList>
#include <set>

#include "jobs/archives/route.h"

// A vertical curve over a vertex of the grade line: a parabola on each side, which meet above or below the
// vertex with one grade. Of a circular one, whose two tangents are alike, they are one parabola.
struct RaccordoVerticale {
    double Progressiva = 0, Quota = 0;    // the vertex
    double Tangente1 = 0, Tangente2 = 0;  // before and after it, along the chainage
    double Pendenza1 = 0, Pendenza2 = 0;  // of the two grade lines, as ratios
    int Riga = -1;                        // in the archive

    static double TangenteCircolare(double raggio, double pendenza1, double pendenza2) {
        return std::abs(raggio * (pendenza2 - pendenza1)) / 2;
    }

    double Inizio() const { return Progressiva - Tangente1; }
    double Fine() const { return Progressiva + Tangente2; }
    double PendenzaAlVertice() const;
    double QuotaIn(double progressiva) const;
    double PendenzaIn(double progressiva) const;
    std::vector<double> Estremi() const;  // the chainages of its highest and lowest points, where it is level
};

// The grade line of one stretch with its vertical curves.
class Livelletta {
 public:
    Livelletta(const Percorso&, int tratto);

    struct Vertice {
        double Progressiva, Quota;
        int Riga;  // in the archive
    };
    const std::vector<Vertice>& Vertici() const { return IVertici; }
    const std::vector<RaccordoVerticale>& Raccordi() const { return IRaccordi; }
    // The one above or below a place: where two overlap the first, where there is none null.
    const RaccordoVerticale* Raccordo(double progressiva) const;
    // Vertical curves that belong to no vertex between two others.
    const QStringList& Errori() const { return GliErrori; }
    // Those that have lost their own vertex, by their rows in the archive.
    const std::set<int>& SenzaVertice() const { return ISenzaVertice; }

    std::optional<double> QuotaIn(double progressiva) const;  // none beyond the first and the last vertex
    std::optional<double> PendenzaIn(double progressiva) const;
    // At a point of the stretch. A vertex has its own elevation, also where another one stands above it;
    // below a vertical curve that of the curve.
    std::optional<double> QuotaDi(const ElementoPercorso&) const;

 private:
    std::vector<Vertice> IVertici;
    std::vector<RaccordoVerticale> IRaccordi;
    QStringList GliErrori;
    std::set<int> ISenzaVertice;
};

// A vertex that was taken out of the grade line of these stretches takes its vertical curve with it. Gives
// the curves that went.
Percorso TogliCurveSenzaVertice(Percorso&, const std::set<int>& tratti);
// What lies between vertices of the grade line follows it, however long the way has become, and its vertical
// curves know their grades and where they begin.
void RiportaSullaLivelletta(Percorso&);
// Tells of the vertical curves that have lost their vertex or their room.
QStringList AvvisiCurveAltimetriche(const Percorso&);
