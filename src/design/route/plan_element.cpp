#include "design/route/plan_element.h"

#include <algorithm>
#include <array>

#include "cad/geometry/angles.h"

namespace {

// Integrals over a stretch on which the direction turns by at most a radian are exact to the last digits.
struct Nodo {
    double X, Peso;
};
constexpr std::array<Nodo, 5> Gauss = {{{0.1488743389816312, 0.2955242247147529},
                                        {0.4333953941292472, 0.2692667193099963},
                                        {0.6794095682990244, 0.2190863625159820},
                                        {0.8650633666889845, 0.1494513491505806},
                                        {0.9739065285171717, 0.0666713443086881}}};

// No piece of a road turns more often (radians); a wrong number in its record could.
constexpr double MassimoGiro = 100;

Punto Ruota(Punto v, double angolo) {
    const double c = std::cos(angolo), s = std::sin(angolo);
    return {v.Est * c - v.Nord * s, v.Est * s + v.Nord * c};
}

}  // namespace

ElementoPiano ElementoPiano::Rettifilo(Punto da, Punto a) {
    return Clotoide(da, AngoloVettore(a - da), ::Lunghezza(a - da), 0, 0);
}

ElementoPiano ElementoPiano::Arco(Punto inizio, double direzione, double lunghezza, double curvatura) {
    return Clotoide(inizio, direzione, lunghezza, curvatura, curvatura);
}

ElementoPiano ElementoPiano::Clotoide(Punto inizio, double direzione, double lunghezza,
                                      double curvaturaInizio, double curvaturaFine) {
    ElementoPiano e;
    e.Origine = inizio, e.LaDirezione = direzione, e.LaLunghezza = lunghezza;
    e.Curvatura0 = curvaturaInizio, e.Curvatura1 = curvaturaFine;
    e.Prepara();
    return e;
}

ElementoPiano ElementoPiano::Parabola(Punto origine, double direzione, double xMax, double yMax) {
    ElementoPiano e;
    e.Origine = origine, e.LaDirezione = direzione;
    e.CubicaX = xMax, e.CubicaY = yMax;
    e.LaLunghezza = e.LunghezzaCubica(1);
    e.Curvatura1 = xMax == 0 ? 0 : 6 * yMax / (xMax * xMax);
    e.Prepara();
    return e;
}

ElementoPiano ElementoPiano::Rovescio() const {
    ElementoPiano e = *this;
    e.Curvatura0 = -Curvatura1, e.Curvatura1 = -Curvatura0;
    if (CubicaX) {
        e.CubicaRovescia = !CubicaRovescia;
    } else {
        e.Origine = Fine();
        e.LaDirezione = DirezioneIn(LaLunghezza) + PiGreco;
    }
    e.Prepara();
    return e;
}

ElementoPiano ElementoPiano::Parte(double da, double a) const {
    return Clotoide(In(da), DirezioneIn(da), a - da, CurvaturaIn(da), CurvaturaIn(a));
}

void ElementoPiano::Prepara() {
    Mezzo = In(LaLunghezza / 2);
    Ambito = CubicaX ? std::hypot(CubicaX, CubicaY) : LaLunghezza / 2;
}

Punto ElementoPiano::Spostamento(double da, double a) const {
    const double variazione = (Curvatura1 - Curvatura0) / LaLunghezza;
    const auto direzione = [&](double s) { return s * (Curvatura0 + variazione * s / 2); };
    const double massima = std::max(std::abs(Curvatura0), std::abs(Curvatura1));
    const int parti = 1 + int(std::min(MassimoGiro, massima * std::abs(a - da)));
    const double meta = (a - da) / parti / 2;
    Punto somma;
    for (int i = 0; i < parti; ++i) {
        const double centro = da + (2 * i + 1) * meta;
        for (const Nodo& nodo : Gauss)
            somma = somma + (Direzione(direzione(centro - meta * nodo.X)) +
                             Direzione(direzione(centro + meta * nodo.X))) *
                                nodo.Peso;
    }
    return somma * meta;
}

double ElementoPiano::LunghezzaCubica(double parte) const {
    double somma = 0;
    for (const Nodo& nodo : Gauss)
        for (const double x : {1 - nodo.X, 1 + nodo.X}) {
            const double t = parte * x / 2;
            somma += nodo.Peso * std::hypot(CubicaX, 3 * CubicaY * t * t);
        }
    return somma * parte / 2;
}

double ElementoPiano::ParteCubica(double lunghezza) const {
    if (LaLunghezza == 0) return 0;
    if (CubicaRovescia) lunghezza = LaLunghezza - lunghezza;
    double parte = lunghezza / LaLunghezza;
    for (int n = 0; n < 20; ++n) {
        const double scarto = LunghezzaCubica(parte) - lunghezza;
        if (std::abs(scarto) < 1e-10) break;
        parte -= scarto / std::hypot(CubicaX, 3 * CubicaY * parte * parte);
    }
    return parte;
}

Punto ElementoPiano::In(double s) const {
    if (CubicaX) {
        const double parte = ParteCubica(s);
        return Origine + Ruota({CubicaX * parte, CubicaY * parte * parte * parte}, LaDirezione);
    }
    if (Curvatura0 == Curvatura1) {
        // The chord of an arc: exact also for radii of thousands of kilometres.
        const double mezzoAngolo = s * Curvatura0 / 2;
        const double corda = std::abs(mezzoAngolo) < 1e-9 ? s : s * std::sin(mezzoAngolo) / mezzoAngolo;
        return Origine + Direzione(LaDirezione + mezzoAngolo) * corda;
    }
    return Origine + Ruota(Spostamento(0, s), LaDirezione);
}

double ElementoPiano::CurvaturaIn(double s) const {
    return LaLunghezza == 0 ? Curvatura0 : Curvatura0 + (Curvatura1 - Curvatura0) * s / LaLunghezza;
}

double ElementoPiano::DirezioneIn(double s) const {
    if (CubicaX) {
        const double parte = ParteCubica(s);
        const double tangente = std::atan2(3 * CubicaY * parte * parte, CubicaX);
        return LaDirezione + tangente + (CubicaRovescia ? PiGreco : 0);
    }
    return LaDirezione + s * (Curvatura0 + CurvaturaIn(s)) / 2;
}

std::optional<ElementoPiano::Piede> ElementoPiano::Proietta(Punto p) const {
    constexpr double Margine = 1e-6;  // what the tables round away
    if (LaLunghezza <= 0) return {};
    const auto avanti = [&](double s) { return Scalare(p - In(s), ::Direzione(DirezioneIn(s))); };
    const auto piede = [&](double s) {
        s = std::clamp(s, 0.0, LaLunghezza);
        return Piede{s, Vettoriale(::Direzione(DirezioneIn(s)), p - In(s))};
    };
    if (Rettilineo()) {
        const double s = avanti(0);
        if (s < -Margine || s > LaLunghezza + Margine) return {};
        return piede(s);
    }

    // The foot lies where the point is neither ahead nor behind: a change of sign between two steps, each
    // short enough to have one at most.
    const double massima = std::max(std::abs(Curvatura0), std::abs(Curvatura1));
    if (massima * LaLunghezza > MassimoGiro) return {};
    const int passi = std::max(int(std::ceil(massima * LaLunghezza / 0.5)), 2);
    std::optional<Piede> migliore;
    const auto prova = [&](double s) {
        const Piede trovato = piede(s);
        if (!migliore || std::abs(trovato.Scarto) < std::abs(migliore->Scarto)) migliore = trovato;
    };
    double da = 0, valoreDa = avanti(0);
    if (std::abs(valoreDa) <= Margine) prova(0);
    for (int i = 1; i <= passi; ++i) {
        const double a = LaLunghezza * i / passi, valoreA = avanti(a);
        if (std::abs(valoreA) <= Margine && i == passi) prova(a);
        if (valoreDa >= 0 && valoreA <= 0 && valoreDa > valoreA) {
            // Regula falsi that never stalls (the Illinois form).
            double x0 = da, f0 = valoreDa, x1 = a, f1 = valoreA, x = da;
            for (int n = 0; n < 60 && std::abs(x1 - x0) > 1e-10; ++n) {
                x = x1 - f1 * (x1 - x0) / (f1 - f0);
                const double f = avanti(x);
                if (std::abs(f) < 1e-11) break;
                if (f * f1 < 0) {
                    x0 = x1, f0 = f1;
                } else {
                    f0 /= 2;
                }
                x1 = x, f1 = f;
            }
            prova(x);
        }
        da = a, valoreDa = valoreA;
    }
    return migliore;
}
