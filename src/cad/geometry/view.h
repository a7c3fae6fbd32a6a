#pragma once
#include "cad/geometry/point.h"

// What the drawing area shows: its scale and the world point of its lower-left pixel.
struct InfoVista {
    double UnitaPerPixel = 0.1, OrigineEst = 0, OrigineNord = 0;

    friend bool operator==(const InfoVista&, const InfoVista&) = default;
};

// The view on a picture of a given size. Pixel rows grow downwards.
struct Vista : InfoVista {
    int LarghezzaPixel = 1000, AltezzaPixel = 700;

    static constexpr double UnitaMinime = 1e-7, UnitaMassime = 1e11;

    // The nearest pixel, a half going to the even one; clamped, so that far points never overflow.
    int XSchermo(double est) const { return Pixel(XEsatta(est)); }
    int YSchermo(double nord) const { return Pixel(YEsatta(nord)); }
    double XEsatta(double est) const { return (est - OrigineEst) / UnitaPerPixel; }
    double YEsatta(double nord) const { return AltezzaPixel - (nord - OrigineNord) / UnitaPerPixel - 1; }

    double EstDaSchermo(double x) const { return x * UnitaPerPixel + OrigineEst; }
    double NordDaSchermo(double y) const { return (AltezzaPixel - y - 1) * UnitaPerPixel + OrigineNord; }
    Punto DaSchermo(double x, double y) const { return {EstDaSchermo(x), NordDaSchermo(y)}; }

    Riquadro Finestra() const {
        return {OrigineEst, OrigineNord, EstDaSchermo(LarghezzaPixel), NordDaSchermo(0)};
    }

    // The only way to change the view: refuses a scale that no view can have and says so. The world point at
    // the lower-left pixel becomes origine.
    bool ImpostaVista(double unitaPerPixel, Punto origine) {
        if (!(unitaPerPixel >= UnitaMinime && unitaPerPixel <= UnitaMassime)) return false;
        if (!std::isfinite(origine.Est) || !std::isfinite(origine.Nord)) return false;
        UnitaPerPixel = unitaPerPixel, OrigineEst = origine.Est, OrigineNord = origine.Nord;
        return true;
    }

    // Shows the box centred with a margin (a fraction of its size). A single point keeps the scale.
    bool AdattaVista(const Riquadro& r, double margine) {
        if (r.Vuoto()) return false;
        const double larghezza = r.Larghezza() * (1 + margine), altezza = r.Altezza() * (1 + margine);
        double unita = std::max(larghezza / LarghezzaPixel, altezza / AltezzaPixel);
        if (unita < UnitaMinime) unita = UnitaPerPixel;
        const Punto centro = r.Centro();
        return ImpostaVista(
            unita, {centro.Est - LarghezzaPixel * unita / 2, centro.Nord - AltezzaPixel * unita / 2});
    }

 private:
    static int Pixel(double v) { return int(std::nearbyint(std::clamp(v, -1e9, 1e9))); }
};
