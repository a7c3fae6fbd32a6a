#pragma once
#include <map>

#include "design/route/axis.h"

// The axis of a stretch before and after a change: who stood where, and where he comes to.
//
// Beyond its ends the old axis goes on straight, or as the new one where that is longer, and on this line the
// new ends have a place. Who stood beyond it has no axis any more. He waits where he is, as far from the new
// end as he was from its place: before a start his chainage is negative. So he comes back when the axis does.
class CambioAsse {
 public:
    CambioAsse(const Percorso& prima, const Percorso& dopo, int tratto);
    CambioAsse(const CambioAsse&) = delete;

    static constexpr double Fermo = 0.001;         // what moves less stays
    static constexpr double MezzaLarghezza = 0.1;  // of what counts as on the axis

    struct Capo {
        bool Fine;
        Asse::Proiezione Era, Ora;  // the old end and the new one
        double Posto;               // of the new one, as a chainage of the old axis

        // How far an old chainage lies beyond them.
        double OltreIlVecchio(double era) const {
            return Fine ? era - Era.Progressiva : Era.Progressiva - era;
        }
        double OltreIlNuovo(double era) const { return Fine ? era - Posto : Posto - era; }
        double Progressiva(double era) const { return era - Posto + Ora.Progressiva; }
        // Aside of the old line, the rest of its way being along that.
        double MossoDiLato() const {
            const double via = Lunghezza(Ora.Punto - Era.Punto), lungo = Posto - Era.Progressiva;
            return std::sqrt(std::max(0.0, via * via - lungo * lungo));
        }
        // By so little that what stands at it goes along.
        bool MossoAppena() const { return Lunghezza(Ora.Punto - Era.Punto) < MezzaLarghezza; }
    };

    const int Tratto;
    const Asse Vecchio, Nuovo;
    const Asse Prolungato;   // the new one, with a long straight beyond each end
    std::vector<Capo> Capi;  // both, or none when there is no axis, or another road

    // Where somebody stood on the old axis, or how far beyond it he waited; nothing for who stood beside it.
    std::optional<Asse::Proiezione> DoveEra(const ElementoPercorso&) const;
    // The end beyond which he waits now; null when he has an axis.
    const Capo* Aspetta(const Asse::Proiezione& era) const;
    // Where he comes to. The way leans to both axes alike, so that whoever takes a change back comes to the
    // former place.
    Asse::Proiezione Arriva(const Asse::Proiezione& era) const;
    // He stood where the axis has a hole now.
    bool NelBuco(const Asse::Proiezione& era) const;

 private:
    using Chi = std::tuple<int, double, double>;
    std::map<Chi, double> Progressive;  // of the old road
    std::vector<Asse::Tratta> Buchi;
    std::map<double, double> Fermi;  // places where the road is as it was, by their old chainage
};

using CambiAsse = std::map<int, CambioAsse>;  // by stretch

bool StessoAsse(const Percorso& prima, const Percorso& dopo);

// A section that waits beside the axis for a curve to come back says so in this field.
inline constexpr const char* InAttesaDellaCurva = "W";
inline bool AspettaLaCurva(const ElementoPercorso& e) {
    return e.Tipo == Elemento::Sezione && e.Ancorag == InAttesaDellaCurva;
}
// A section from a field book has neither a place nor ends: its chainage is all that is known. So it is with
// a point that was typed without an axis; one that stands on an axis names its maker.
inline bool SoloProgressiva(const ElementoPercorso& e) {
    const bool scritto = e.Tipo == Elemento::Punto && e.Gener.isEmpty();
    return (e.Tipo == Elemento::Sezione || scritto) && e.VC.Polig.isEmpty() && Punto(e.VC) == Punto() &&
           Punto(e.VI) == Punto() && Punto(e.VF) == Punto();
}
// Vertices that wait beyond an end still carry the grade line. Those beside a bare corner would be squeezed
// together there, and don't.
inline bool GuidaLaLivelletta(const ElementoPercorso& e) {
    return e.Liv == 1 && e.Puntuale() && !AspettaLaCurva(e);
}
// Of two stretches that meet each has one there.
inline bool StessoVerticeLivelletta(const ElementoPercorso& a, const ElementoPercorso& b) {
    constexpr double StessaQuota = 0.0005;  // elevations have three decimals
    return GuidaLaLivelletta(a) && GuidaLaLivelletta(b) && a.QProg && b.QProg &&
           std::abs(*a.QProg - *b.QProg) < StessaQuota &&
           Lunghezza(Punto(a.VC) - Punto(b.VC)) < CambioAsse::Fermo;
}

// The vertices of a stretch at a place: corners, and those of the grade line alone.
template <class P>
auto VerticiIn(P& percorso, int tratto, Punto dove) {
    std::vector<decltype(percorso.data())> vertici;
    for (auto& e : percorso)
        if (e.Tratto == tratto && e.Tipo == Elemento::Vertice &&
            Lunghezza(Punto(e.VC) - dove) < CambioAsse::Fermo)
            vertici.push_back(&e);
    return vertici;
}

// Also for a point beyond an end, or in a hole: that end is its foot when nothing is nearer.
std::optional<Asse::Proiezione> PiedeOCapo(const Asse&, Punto, double entro,
                                           Asse::Tratta attesa = {-HUGE_VAL, HUGE_VAL});
// The axis between two places; none where it has a gap there.
Asse FraSenzaBuchi(const Asse&, Asse::Tratta);
std::optional<double> PiedeSuCurva(const Asse&, Punto);  // nothing when it lies on a straight
double DirezioneIn(const Asse::Proiezione&);
std::vector<double> DirezioniIn(const Asse&, const Asse::Proiezione&);  // a bare corner has two
double FraDirezioni(double, double);
// The legs of a hairpin lie side by side: a point belongs to the one that runs as the axis ran where it
// stood. Where there is none the nearest place is as good as any.
std::optional<Asse::Proiezione> PiedeNelVerso(const Asse&, Punto, double direzione,
                                              Asse::Tratta attesa = {-HUGE_VAL, HUGE_VAL});
