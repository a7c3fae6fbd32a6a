#include "cad/aids/user_coordinates.h"

SistemaUcs::SistemaUcs(const Impostazioni& impostazioni)
    : Attivo(impostazioni.ModoUcs), P(impostazioni.ParametriUcs), AsseX(Direzione(P.Rotazione)) {}

Punto3 SistemaUcs::ConvertiPuntoUcs(Verso verso, const Punto3& p) const {
    if (!Attivo) return p;
    const Punto origine{P.xOrigine, P.yOrigine}, asseY{-AsseX.Nord, AsseX.Est};
    if (verso == AMondo) {
        const Punto mondo = origine + AsseX * (P.xScala * p.Est) + asseY * (P.yScala * p.Nord);
        return {mondo, HaQuota(p.Quota) ? P.zOrigine + P.zScala * p.Quota : p.Quota};
    }
    const Punto d = Punto(p) - origine;
    return {Scalare(d, AsseX) / P.xScala, Scalare(d, asseY) / P.yScala,
            HaQuota(p.Quota) ? (p.Quota - P.zOrigine) / P.zScala : p.Quota};
}

double SistemaUcs::ConvertiAngoloUcs(Verso verso, double angolo) const {
    if (!Attivo) return angolo;
    const double nuovo = NormalizzaAngolo(verso == AMondo ? angolo + P.Rotazione : angolo - P.Rotazione);
    return nuovo < 2 * PiGreco ? nuovo : 0;
}

double SistemaUcs::ConvertiLunghezzaEstUcs(Verso verso, double lunghezza) const {
    if (!Attivo) return lunghezza;
    return verso == AMondo ? lunghezza * P.xScala : lunghezza / P.xScala;
}

double SistemaUcs::ConvertiLunghezzaNordUcs(Verso verso, double lunghezza) const {
    if (!Attivo) return lunghezza;
    return verso == AMondo ? lunghezza * P.yScala : lunghezza / P.yScala;
}
