#pragma once
#include "cad/tables/tables.h"

// Lays the elements of a line type along a way, from a given phase. Only the part from inizio to fine
// (distances along the way) is walked, however far from its beginning it lies.
//
// Receivers get (Tratto, from, to): a dash, a dot (from == to), or a cross mark with its centre at from and
// arms of length to - from. Of a cross mark that is only reached in part the centre may lie beyond inizio or
// fine. Gaps are not reported.
class Tratteggiatore {
 public:
    // scala multiplies all lengths. Elements shorter than minimo in sum (one pixel, say) make the line
    // continuous.
    Tratteggiatore(const InfoTipoLinea&, double scala, double minimo = 0);

    bool Continuo() const { return Somma <= 0; }
    double LunghezzaSequenza() const { return Somma; }

    // When more than limite elements, gaps among them, have been laid, what is left is one dash.
    template <class F>
    void Percorri(double inizio, double fine, int limite, F&& riceve) const;

 private:
    const InfoTipoLinea& Tipo;
    const double Scala;
    double Somma = 0;

    // A cross mark takes its length on both sides of its centre.
    double Lunghezza(const ElementoTipoLinea& e) const {
        return e.Lunghezza * Scala * (e.Tipo == Tratto::Croce ? 2 : 1);
    }
};

inline Tratteggiatore::Tratteggiatore(const InfoTipoLinea& tipo, double scala, double minimo)
    : Tipo(tipo), Scala(scala) {
    if (tipo.Continua()) return;
    for (const ElementoTipoLinea& e : tipo.Elementi) Somma += Lunghezza(e);
    if (!(Somma > minimo) || !std::isfinite(Somma)) Somma = 0;
}

template <class F>
void Tratteggiatore::Percorri(double inizio, double fine, int limite, F&& riceve) const {
    // So far away that adding a dash changes nothing, they can't be laid.
    const bool troppoLontano = std::max(std::abs(inizio), std::abs(fine)) * 1e-12 > Somma;
    if (Continuo() || troppoLontano) return riceve(Tratto::Linea, inizio, fine);
    int fatti = 0;
    for (double giro = std::floor(inizio / Somma); giro * Somma < fine; ++giro) {
        double fatta = 0;  // of the sequence: each mark has the same place, wherever the walk begins
        for (const ElementoTipoLinea& e : Tipo.Elementi) {
            const double lunghezza = Lunghezza(e), posto = giro * Somma + fatta,
                         al = giro * Somma + (fatta += lunghezza);
            // A dot has no length: it counts also at the very ends.
            if (lunghezza > 0 ? al > inizio && posto < fine : posto >= inizio && posto <= fine) {
                if (e.Tipo == Tratto::Linea)
                    riceve(Tratto::Linea, std::max(posto, inizio), std::min(al, fine));
                else if (e.Tipo == Tratto::Punto)
                    riceve(Tratto::Punto, posto, posto);
                else if (e.Tipo == Tratto::Croce)
                    riceve(Tratto::Croce, posto + lunghezza / 2, al);
                if (++fatti > limite) {
                    if (al < fine) riceve(Tratto::Linea, al, fine);
                    return;
                }
            }
        }
    }
}
