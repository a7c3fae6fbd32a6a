#pragma once
#include "jobs/tables/record.h"

// The axis polygonal: the vertices of each stretch, in their order. Length, height difference and grade of a
// vertex are those of the side that begins there.
struct VerticePoligonale {
    int Tratto = 0;
    QString Punto;   // of the survey points, empty when it wasn't taken from them
    QString Numero;  // "1", "2" ...
    double Est = 0, Nord = 0;
    std::optional<double> Quota, QuotaProgetto;
    double Parziale = 0, Progres = 0, ProgTot = 0;
    std::optional<double> Disliv = 0, Pendenza = 0;
    int Origin = 0;  // of a first vertex: the stretch from whose end this one goes on
    RigaOrigine Origine;

    VerticePoligonale() = default;
    // Of the drawing, where all that has no elevation lies at 0.
    VerticePoligonale(int tratto, const QString& numero, const Punto3& p)
        : Tratto(tratto), Numero(numero), Est(p.Est), Nord(p.Nord) {
        if (HaQuota(p.Quota) && p.Quota != 0) Quota = p.Quota;
    }
    operator Punto3() const { return {Est, Nord, Quota.value_or(SenzaQuota)}; }
    operator ::Punto() const { return {Est, Nord}; }
    static const std::vector<CampoDi<VerticePoligonale>>& Campi();
    bool operator==(const VerticePoligonale&) const = default;
};

using Poligonale = std::vector<VerticePoligonale>;
