#pragma once
#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

// Plan coordinates are East and North in drawing units (metres), always in this order; angles are radians
// counter-clockwise from East unless the name says otherwise.

// What was computed is equal when it differs by less.
inline constexpr double Tolleranza = 1e-7;
// What was measured, drawn or typed is never exact: two points nearer than this are at one place.
inline constexpr double StessoPosto = 0.002;
inline constexpr double PiGreco = std::numbers::pi;

struct Punto {
    double Est = 0, Nord = 0;

    friend constexpr Punto operator+(Punto a, Punto b) { return {a.Est + b.Est, a.Nord + b.Nord}; }
    friend constexpr Punto operator-(Punto a, Punto b) { return {a.Est - b.Est, a.Nord - b.Nord}; }
    friend constexpr Punto operator*(Punto a, double k) { return {a.Est * k, a.Nord * k}; }
    friend constexpr bool operator==(Punto a, Punto b) = default;
};

constexpr double Scalare(Punto a, Punto b) {
    return a.Est * b.Est + a.Nord * b.Nord;
}
constexpr double Vettoriale(Punto a, Punto b) {
    return a.Est * b.Nord - a.Nord * b.Est;
}
inline double Lunghezza(Punto a) {
    return std::hypot(a.Est, a.Nord);
}
inline Punto Direzione(double angolo) {
    return {std::cos(angolo), std::sin(angolo)};
}

// "No elevation" in every table and file. Only HaQuota may tell; no arithmetic touches a missing elevation.
inline constexpr double SenzaQuota = 999999.999;
constexpr bool HaQuota(double quota) {
    return quota < SenzaQuota - 1;
}

struct Punto3 {
    double Est = 0, Nord = 0, Quota = 0;

    constexpr Punto3() = default;
    constexpr Punto3(double est, double nord, double quota = 0) : Est(est), Nord(nord), Quota(quota) {}
    constexpr Punto3(Punto p, double quota) : Est(p.Est), Nord(p.Nord), Quota(quota) {}
    constexpr operator Punto() const { return {Est, Nord}; }  // its place in the plan
    friend constexpr bool operator==(const Punto3& a, const Punto3& b) = default;
};

// A box in the plan; empty until something is added.
struct Riquadro {
    double MinEst = std::numeric_limits<double>::infinity(), MinNord = MinEst;
    double MaxEst = -MinEst, MaxNord = -MinEst;

    constexpr bool Vuoto() const { return MinEst > MaxEst; }
    constexpr double Larghezza() const { return MaxEst - MinEst; }
    constexpr double Altezza() const { return MaxNord - MinNord; }
    constexpr Punto Centro() const { return {(MinEst + MaxEst) / 2, (MinNord + MaxNord) / 2}; }
    constexpr void Allarga(Punto p) {
        MinEst = std::min(MinEst, p.Est), MaxEst = std::max(MaxEst, p.Est);
        MinNord = std::min(MinNord, p.Nord), MaxNord = std::max(MaxNord, p.Nord);
    }
    constexpr void Allarga(const Riquadro& r) {
        MinEst = std::min(MinEst, r.MinEst), MaxEst = std::max(MaxEst, r.MaxEst);
        MinNord = std::min(MinNord, r.MinNord), MaxNord = std::max(MaxNord, r.MaxNord);
    }
    constexpr Riquadro ConMargine(double m) const {
        return {MinEst - m, MinNord - m, MaxEst + m, MaxNord + m};
    }
    constexpr bool Tocca(const Riquadro& r) const {
        return MinEst <= r.MaxEst && MaxEst >= r.MinEst && MinNord <= r.MaxNord && MaxNord >= r.MinNord;
    }
    constexpr bool Contiene(Punto p) const {
        return p.Est >= MinEst && p.Est <= MaxEst && p.Nord >= MinNord && p.Nord <= MaxNord;
    }
    constexpr bool Contiene(const Riquadro& r) const {
        return r.MinEst >= MinEst && r.MaxEst <= MaxEst && r.MinNord >= MinNord && r.MaxNord <= MaxNord;
    }
    friend constexpr bool operator==(const Riquadro&, const Riquadro&) = default;
};

// The box of a drawing, with the elevations of those points that have one.
struct Estremi : Riquadro {
    double MinQuota = std::numeric_limits<double>::infinity(), MaxQuota = -MinQuota;

    using Riquadro::Allarga;
    constexpr void Allarga(const Punto3& p) {
        Riquadro::Allarga(Punto(p));
        AllargaQuota(p.Quota);
    }
    constexpr void AllargaQuota(double quota) {
        if (HaQuota(quota)) MinQuota = std::min(MinQuota, quota), MaxQuota = std::max(MaxQuota, quota);
    }
    constexpr void Allarga(const Estremi& e) {
        Riquadro::Allarga(e);
        MinQuota = std::min(MinQuota, e.MinQuota), MaxQuota = std::max(MaxQuota, e.MaxQuota);
    }
};
