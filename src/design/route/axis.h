#pragma once
#include <map>
#include <set>

#include "cad/geometry/box_tree.h"
#include "design/route/plan_element.h"
#include "jobs/archives/route.h"

// The geometry of a record of the archive. Nothing for a record that is no piece of the axis.
std::optional<ElementoPiano> GeometriaElemento(const ElementoPercorso&);
// The other way round: the record of a straight, an arc or a clothoid. A clothoid whose curvature changes its
// side needs two records.
ElementoPercorso ElementoDaGeometria(const ElementoPiano&, int tratto);
// The record of an arc of half a turn would not tell to which side it turns: it takes two.
inline bool EMezzoGiro(double angolo) {
    return std::abs(angolo - PiGreco) < 1e-6;
}
// Its length; of a vertical curve the one along the chainage, of a point 0.
double LunghezzaElemento(const ElementoPercorso&);

inline constexpr double MinimoBuco = 0.01;  // what rounded coordinates leave between two pieces is none
// The next piece of the axis in the same stretch, forwards (1) or backwards (-1); -1 when there is none.
int PezzoVicino(const Percorso&, int riga, int passo);

// A corner of the polygonal on which the grade line doesn't rest.
inline bool SoloAngolo(const ElementoPercorso& e) {
    return e.Tipo == Elemento::Vertice && e.Sottotipo == "R" && e.Liv == 0;
}

class Asse;
// A corner that a curve has cut off lies beside the axis, and so does its ground.
bool TerrenoFuoriAsse(const ElementoPercorso&, const Asse&);
// Only when the grade line rests on it has it a place on the road.
bool AngoloFuoriAsse(const ElementoPercorso&, const Asse&);

// The axis of one stretch, or of all of them, ready to be asked: where is a chainage, where does a point lie.
class Asse {
 public:
    static constexpr int Tutti = -1;
    explicit Asse(const Percorso&, int tratto = Tutti);

    struct Pezzo {
        int Riga;  // in the archive
        int Tratto;
        double Progressiva;
        ElementoPiano Piano;

        double Fine() const { return Progressiva + Piano.Lunghezza(); }
    };
    const std::vector<Pezzo>& Pezzi() const& { return IPezzi; }
    std::vector<Pezzo> Pezzi() && { return std::move(IPezzi); }
    bool Vuoto() const { return IPezzi.empty(); }

    // The first piece on which the chainage lies; null beyond the ends.
    const Pezzo* Trova(double progressiva) const;
    struct Posto {
        ::Punto Punto;
        double Direzione;
    };
    std::optional<Posto> In(double progressiva) const;

    struct Proiezione {
        double Progressiva;
        ::Punto Punto;  // the foot on the axis
        double Scarto;  // of the point from it, positive to the left
        const Pezzo* Dove;
    };
    // On the first piece, in the order of the archive, that has a foot within the given distance.
    std::optional<Proiezione> Proietta(::Punto, double entro) const;
    // On the nearest; where two pieces make a corner, the corner counts too.
    std::optional<Proiezione> ProiettaVicina(::Punto, double entro = HUGE_VAL) const;
    // Where the axis meets itself, two places are equally near: the one that lies nearest to these chainages.
    struct Tratta {
        double Da, A;

        double Distanza(double progressiva) const {
            return std::max({0.0, Da - progressiva, progressiva - A});
        }
    };
    std::optional<Proiezione> ProiettaVicina(::Punto, double entro, Tratta) const;
    Asse Fra(Tratta) const;  // the pieces between two chainages, whole
    // Where it begins, ends, or breaks off.
    struct Capo {
        size_t Pezzo;
        double Lungo;  // from where that begins
        ::Punto Punto;
    };
    const std::vector<Capo>& Capi() const { return ICapi; }

 private:
    explicit Asse(std::vector<Pezzo>);
    // Calls f(piece, length along it, distance) for the feet of a point, and for corners that lie nearer.
    template <class F>
    void Piedi(::Punto, double entro, F) const;

    std::vector<Pezzo> IPezzi;
    std::vector<Capo> ICapi;
    AlberoRiquadri Albero;
};

// From where to where the axes of the stretches go. Whoever stood beyond an end that has moved waits there,
// with a chainage beyond it, until the axis reaches him again: sections, points and vertices of the grade
// line with their vertical curves. Meanwhile they belong to no bill, drawing or list.
class EstremiAsse {
 public:
    explicit EstremiAsse(const Percorso&);
    // Within the stretch; nothing where it has no axis. Nobody waits there.
    std::optional<Asse::Tratta> Di(int tratto) const;
    bool InAttesa(const ElementoPercorso&) const;

 private:
    std::map<int, Asse::Tratta> Tratti;
};
std::set<int> SezioniInAttesa(const Percorso&);  // their codes
Percorso SenzaChiAspetta(Percorso);
