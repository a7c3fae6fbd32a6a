#pragma once
#include "jobs/tables/record.h"

// The archive of the route, in the order of its stretches and then of chainage: the elements of the axis in
// the plan, the points along it (vertices, profile points, heads of cross sections) and the vertical curves
// of the grade line. One row is one of them.

namespace Elemento {  // the field TIPO
inline constexpr char Rettifilo = 'R', Curva = 'C', Parabola = 'A', Clotoide = 'L';
inline constexpr char Vertice = 'V', Punto = 'P', Sezione = 'S';
}  // namespace Elemento

// A point of an element, and where its coordinates come from.
struct CapoElemento {
    QString Polig, Punto;  // vertex of the axis polygonal, name of the survey point
    double Est = 0, Nord = 0;
    std::optional<double> Quota;  // of the terrain

    CapoElemento() = default;
    CapoElemento(const Punto3& p) : Est(p.Est), Nord(p.Nord) {
        if (HaQuota(p.Quota)) Quota = p.Quota;
    }
    operator Punto3() const { return {Est, Nord, Quota.value_or(SenzaQuota)}; }
    operator ::Punto() const { return {Est, Nord}; }
    bool operator==(const CapoElemento&) const = default;
};

struct ElementoPercorso {
    int Tratto = 0;
    char Tipo = ' ';
    char Altim = 'P';    // 'P' in the plan, 'A' a vertical curve
    QString Sottotipo;   // E: the longer arc; I, O: transition in, out; F, G: clothoid between two radii
    QString Gener;       // who made it
    double Progres = 0;  // chainage in its stretch: of an element where it starts
    double ProgTot = 0;  // the same and the stretch's own start
    double Parziale = 0;

    // VI and VF: start and end; of a transition its origin on the straight and its end on the curve,
    // whichever way it is travelled; of a section its two ends. VC: the vertex, or the place of a point on
    // the axis. CC: the centre of the circle; of a clothoid between two radii its origin.
    CapoElemento VI, VF, VC, CC;
    double ViAng = 0, VfAng = 0;  // bearings from the centre to the ends
    double Orient = 0, DirPrec = 0, DirSucc = 0,
           Alfa = 0;  // gon; of vertical curves the grades before and after
    double Raggio = 0, Tangente = 0;
    // Transitions. Clothoid: Val1 its parameter A; between two radii Val2 the other radius, Val3 not 0 for a
    // turn to the right, Val5 the direction at its origin in radians. Parabola: Val1 the radius, Val3 xMax,
    // Val4 yMax.
    double Val1 = 0, Val2 = 0, Val3 = 0, Val4 = 0, Val5 = 0;

    int Liv = 0;                  // 1: a vertex of the grade line
    std::optional<double> QProg;  // elevation of the design
    double Disliv = 0, Pendenza = 0;
    QString NomeSez, Nota;
    int CodSez = 0;  // of a section, its own in the whole job
    int Origin = 0;  // the stretch from which this one branches off

    char Senso = ' ';  // of a curve: O clockwise, A counter-clockwise
    double Soprap = 0, PendC = 0;
    char Tpc = ' ';
    double AllargC1 = 0, AllargC2 = 0;
    char Tac = ' ', Allum = ' ', Alldir = ' ';
    QString Ancorag;
    RigaOrigine Origine;

    bool DelPiano() const {  // a piece of the axis
        return Altim == 'P' && (Tipo == Elemento::Rettifilo || Tipo == Elemento::Curva ||
                                Tipo == Elemento::Parabola || Tipo == Elemento::Clotoide);
    }
    bool Altimetrico() const { return Altim == 'A'; }  // a vertical curve
    bool Puntuale() const {
        return Tipo == Elemento::Vertice || Tipo == Elemento::Punto || Tipo == Elemento::Sezione;
    }

    static const std::vector<CampoDi<ElementoPercorso>>& Campi();
    bool operator==(const ElementoPercorso&) const = default;
};

using Percorso = std::vector<ElementoPercorso>;

// By stretch, and in it by chainage; what is equal stays as it stands.
void OrdinaProfilo(Percorso&);
// The first that neither a section has nor usati names.
int NuovoCodiceSezione(const Percorso&, const std::vector<int>& usati);
// Names for sections that are made. The number after the highest: that of a section which is gone would stand
// among others.
class NomiSezioni {
 public:
    void Conta(const ElementoPercorso& sezione);
    QString Nuovo() const;

 private:
    int Ultimo = 0, Quante = 0;
};
QString NuovoNomeSezione(const Percorso&);
