#include "platform/values.h"

#include <cmath>

namespace {

constexpr double QuasiNulla = 1e-10;

double finito(double valore, double predefinito) {
    return std::isfinite(valore) ? valore : predefinito;
}

}  // namespace

double ArrotondaVar(double valore, int decimali) {
    const double potenza = std::pow(10.0, decimali);
    const double scalato = valore * potenza;
    return std::abs(scalato) < 9e18 ? std::nearbyint(scalato) / potenza : valore;
}

double DividiSicuro(double a, double b, double predefinito) {
    return std::abs(b) < QuasiNulla ? predefinito : finito(a / b, predefinito);
}
