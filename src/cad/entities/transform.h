#pragma once
#include "cad/geometry/point.h"

// Scales about Base, turns about it, then shifts: what moving, rotating and inserting do to a point.
// Everything is computed relative to Base, so that it stays exact far from the origin.
struct Trasformazione {
    Punto3 Base;
    double ScalaX = 1, ScalaY = 1, ScalaZ = 1;
    double Rotazione = 0;
    Punto3 Spostamento;

    static Trasformazione Sposta(const Punto3& di) {
        Trasformazione t;
        t.Spostamento = di;
        return t;
    }
    static Trasformazione Ruota(Punto centro, double angolo) {
        Trasformazione t;
        t.Base = {centro, 0};
        t.Rotazione = angolo;
        return t;
    }

    bool Conforme() const { return ScalaX == ScalaY && ScalaX > 0; }  // circles stay circles, in their sense

    Punto Vettore(Punto v) const {
        v = {v.Est * ScalaX, v.Nord * ScalaY};
        if (Rotazione == 0) return v;
        const double c = std::cos(Rotazione), s = std::sin(Rotazione);
        return {v.Est * c - v.Nord * s, v.Est * s + v.Nord * c};
    }
    Punto3 operator()(const Punto3& p) const {
        const Punto piano = Punto(Base) + Vettore(Punto(p) - Punto(Base)) + Punto(Spostamento);
        const double quota =
            HaQuota(p.Quota) ? (p.Quota - Base.Quota) * ScalaZ + Base.Quota + Spostamento.Quota : p.Quota;
        return {piano, quota};
    }
};
