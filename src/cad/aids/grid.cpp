#include "cad/aids/grid.h"

#include <array>

namespace {

// On a tie the lower node.
double Arrotonda(double passi) {
    return std::ceil(passi - 0.5);
}

}  // namespace

Griglia::Griglia(const Impostazioni& impostazioni, const Vista& vista)
    : Ucs(impostazioni), Passo(impostazioni.ParametriGriglia.Passo) {
    const double scala = std::min(Ucs.ConvertiLunghezzaEstUcs(SistemaUcs::AMondo, 1),
                                  Ucs.ConvertiLunghezzaNordUcs(SistemaUcs::AMondo, 1));
    if (!(Passo * scala > 2 * vista.UnitaPerPixel)) return;
    const ImpostazioniGriglia& g = impostazioni.ParametriGriglia;
    for (const Punto3 angolo : {Punto3(g.xMin, g.yMin), Punto3(g.xMax, g.yMax)})
        Zona.Allarga(Punto(Ucs.ConvertiPuntoUcs(SistemaUcs::AUtente, angolo)));
}

std::optional<Punto> Griglia::NodoVicino(Punto mondo) const {
    const Punto p = Ucs.ConvertiPuntoUcs(SistemaUcs::AUtente, {mondo, 0});
    if (!Zona.Contiene(p)) return std::nullopt;
    const Punto3 nodo{Zona.MinEst + Arrotonda((p.Est - Zona.MinEst) / Passo) * Passo,
                      Zona.MinNord + Arrotonda((p.Nord - Zona.MinNord) / Passo) * Passo};
    return Ucs.ConvertiPuntoUcs(SistemaUcs::AMondo, nodo);
}

// Only the nodes that can be seen, however large the grid is.
void Griglia::Traccia(PittorePezzi& pittore) const {
    if (Zona.Vuoto()) return;
    const Riquadro finestra = pittore.DiVista().Finestra();
    Riquadro visibile;
    for (const Punto3 angolo : std::array<Punto3, 4>{{{finestra.MinEst, finestra.MinNord},
                                                      {finestra.MaxEst, finestra.MinNord},
                                                      {finestra.MaxEst, finestra.MaxNord},
                                                      {finestra.MinEst, finestra.MaxNord}}})
        visibile.Allarga(Punto(Ucs.ConvertiPuntoUcs(SistemaUcs::AUtente, angolo)));

    const auto primo = [&](double minimo, double zona) {
        return std::max(0.0, std::ceil((minimo - zona) / Passo - 1e-6));
    };
    const auto ultimo = [&](double massimo, double fine, double zona) {
        return std::floor((std::min(massimo, fine) - zona) / Passo + 1e-6);
    };
    const double fineX = ultimo(visibile.MaxEst, Zona.MaxEst, Zona.MinEst);
    const double fineY = ultimo(visibile.MaxNord, Zona.MaxNord, Zona.MinNord);
    for (double i = primo(visibile.MinEst, Zona.MinEst); i <= fineX; ++i) {
        for (double j = primo(visibile.MinNord, Zona.MinNord); j <= fineY; ++j) {
            const Punto3 nodo{Zona.MinEst + i * Passo, Zona.MinNord + j * Passo};
            pittore.SuTela().Pixel(pittore.Schermo(Ucs.ConvertiPuntoUcs(SistemaUcs::AMondo, nodo)));
        }
    }
}
