#include "cad/aids/piece_geometry.h"

#include <optional>

#include "cad/geometry/angles.h"
#include "cad/geometry/curves.h"
#include "cad/geometry/ellipses.h"
#include "cad/geometry/intersections.h"

namespace {

template <class... F>
struct Casi : F... {
    using F::operator()...;
};
template <class... F>
Casi(F...) -> Casi<F...>;

template <class Curva>
bool Chiusa(const Curva& c) {
    return c.Ampiezza() > 2 * PiGreco - Tolleranza;
}

Ellisse ComeEllisse(const Arco& arco) {
    return {arco.Centro, {arco.Raggio, 0}, 1, arco.Inizio, arco.Fine};
}
const Ellisse& ComeEllisse(const Ellisse& ellisse) {
    return ellisse;
}

std::vector<Punto> Lista(const Intersezioni& i) {
    return {i.begin(), i.end()};
}

std::vector<Punto> Incrocia(const Segmento& a, const Segmento& b) {
    const auto p = PuntoIntersezioneSegmenti(a, b);
    return p ? std::vector{*p} : std::vector<Punto>{};
}
std::vector<Punto> Incrocia(const Segmento& a, const Arco& b) {
    return Lista(IntersezioneSegmentoArco(b, a));
}
std::vector<Punto> Incrocia(const Segmento& a, const Ellisse& b) {
    return Lista(IntersezioneLineaEllisse(a, b, true));
}
std::vector<Punto> Incrocia(const Arco& a, const Arco& b) {
    return Lista(IntersezioneArchi(a, b));
}
template <class Curva>
std::vector<Punto> Incrocia(const Curva& a, const Segmento& b) {
    return Incrocia(b, a);
}
template <class CurvaA, class CurvaB>
std::vector<Punto> Incrocia(const CurvaA& a, const CurvaB& b) {
    return IntersezioneEllissi(ComeEllisse(a), ComeEllisse(b));
}

double Interpola(double inizio, double fine, double t) {
    if (!HaQuota(inizio)) return fine;
    return HaQuota(fine) ? inizio + (fine - inizio) * t : inizio;
}

// Pieces that leave a common end nearly in the same direction, as an arc does its tangent, seem to meet again
// beside it: rounded coordinates decide where, or whether at all. Within this distance the end is meant.
constexpr double Distacco = 0.01;
constexpr double Coincidenza = 10 * Tolleranza;  // ends no further apart are one

std::optional<Punto> EstremoComune(const Pezzo& a, const Pezzo& b) {
    const EstremiPezzo ea = EstremiDi(a), eb = EstremiDi(b);
    if (!ea.Esistono || !eb.Esistono) return std::nullopt;
    for (Punto p : {ea.Inizio, ea.Fine})
        for (Punto q : {eb.Inizio, eb.Fine})
            if (Distanza2D(p, q) < Coincidenza) return p;
    return std::nullopt;
}

}  // namespace

EstremiPezzo EstremiDi(const Pezzo& pezzo) {
    return std::visit(Casi{[](const PezzoSegmento& s) {
                               return EstremiPezzo{true, s.P1, s.P2};
                           },
                           [](const auto& c) {
                               return EstremiPezzo{!Chiusa(c), c.In(c.Inizio), c.In(c.Fine)};
                           }},
                      pezzo);
}

Punto PuntoVicino(Punto p, const Pezzo& pezzo) {
    return std::visit(Casi{[&](const PezzoSegmento& s) {
                               const Punto d = s.P2 - s.P1;
                               const double quadrato = Scalare(d, d);
                               if (quadrato == 0) return s.P1;
                               return s.P1 + d * std::clamp(Scalare(p - s.P1, d) / quadrato, 0.0, 1.0);
                           },
                           [&](const PezzoArco& a) {
                               const double verso = AngoloVettore(p - a.Centro);
                               if (AngoloCompreso(verso, a.Inizio, a.Fine)) return a.In(verso);
                               const Punto inizio = a.In(a.Inizio), fine = a.In(a.Fine);
                               return Distanza2D(p, inizio) < Distanza2D(p, fine) ? inizio : fine;
                           },
                           [&](const PezzoEllisse& e) { return PuntoVicinoEllisse(p, e); }},
                      pezzo);
}

std::vector<Punto> IntersezionePezzi(const Pezzo& a, const Pezzo& b) {
    // The bases decide which routine it is; the elevations play no part.
    const auto base = Casi{[](const PezzoSegmento& s) -> const Segmento& { return s; },
                           [](const PezzoArco& c) -> const Arco& { return c; },
                           [](const PezzoEllisse& e) -> const Ellisse& { return e; }};
    std::vector<Punto> punti =
        std::visit([&](const auto& x, const auto& y) { return Incrocia(base(x), base(y)); }, a, b);

    const std::optional<Punto> comune = EstremoComune(a, b);
    const bool paralleli = punti.empty() && a.index() == 0 && b.index() == 0;
    if (!comune || paralleli) return punti;
    std::erase_if(punti, [&](Punto p) { return Distanza2D(p, *comune) < Distacco; });
    punti.push_back(*comune);
    return punti;
}

Riquadro RiquadroPezzo(const Pezzo& pezzo, Punto est) {
    const auto in = [&](Punto p) { return Punto{Scalare(p, est), Vettoriale(est, p)}; };
    const double angolo = AngoloVettore(est);
    const Riquadro r = std::visit(
        Casi{[&](const PezzoSegmento& s) {
                 Riquadro estremi;
                 estremi.Allarga(in(s.P1));
                 estremi.Allarga(in(s.P2));
                 return estremi;
             },
             [&](const PezzoArco& a) {
                 return RiquadroArco({in(a.Centro), a.Raggio, a.Inizio - angolo, a.Fine - angolo});
             },
             [&](const PezzoEllisse& e) {
                 return RiquadroEllisse({in(e.Centro), in(e.AsseMaggiore), e.Rapporto, e.Inizio, e.Fine});
             }},
        pezzo);
    return r.ConMargine(Coincidenza);
}

bool PezzoInZona(const Pezzo& pezzo, const Riquadro& zona) {
    if (zona.Contiene(EstremiDi(pezzo).Inizio)) return true;
    const Punto a{zona.MinEst, zona.MinNord}, b{zona.MaxEst, zona.MinNord}, c{zona.MaxEst, zona.MaxNord},
        d{zona.MinEst, zona.MaxNord};
    for (const Segmento& lato : {Segmento{a, b}, {b, c}, {c, d}, {d, a}})
        if (!IntersezionePezzi(pezzo, PezzoSegmento{lato}).empty()) return true;
    return false;
}

std::vector<Punto> PiediPerpendicolare(Punto da, const Pezzo& pezzo) {
    return std::visit(Casi{[&](const PezzoSegmento& s) {
                               return s.P1 == s.P2 ? std::vector<Punto>{}
                                                   : std::vector{PiedePerpendicolare(da, s)};
                           },
                           [&](const PezzoArco& a) {
                               return Lista(IntersezioneRettaArco(a, {da, a.Centro}));
                           },
                           [&](const PezzoEllisse& e) { return PiediPerpendicolareEllisse(da, e); }},
                      pezzo);
}

double QuotaIn(Punto p, const Pezzo& pezzo) {
    return std::visit(Casi{[&](const PezzoSegmento& s) {
                               const Punto d = s.P2 - s.P1;
                               const double quadrato = Scalare(d, d);
                               const double t = quadrato == 0 ? 0 : Scalare(p - s.P1, d) / quadrato;
                               return Interpola(s.QuotaInizio, s.QuotaFine, t);
                           },
                           [&](const PezzoArco& a) {
                               // Counted from the middle, so that rounding never leads once around.
                               const double meta = (a.Inizio + a.Fine) / 2;
                               const double angolo =
                                   std::remainder(AngoloVettore(p - a.Centro) - meta, 2 * PiGreco);
                               return Interpola(a.QuotaInizio, a.QuotaFine, 0.5 + angolo / a.Ampiezza());
                           },
                           [&](const PezzoEllisse& e) { return e.Quota; }},
                      pezzo);
}
