#include "design/curves/curve_report.h"

#include "cad/geometry/bearings.h"
#include "platform/translate.h"

Raccordo Senza(const QString& motivo) {
    Raccordo r;
    r.Motivo = motivo;
    return r;
}

void Intesta(Raccordo& r, const Angolo& a, const char* titolo) {
    r.Titolo = Traduci(titolo);
    r.Relazione = {{Traduci("Direzione al vertice precedente= "), a.AzimutPrima(), 4},
                   {Traduci("Direzione al vertice successivo= "), a.AzimutDopo(), 4},
                   {Traduci("Angolo al vertice (beta)="), a.Beta() / RadiantiPerGon, 4}};
}

void Coordinate(Raccordo& r, const char* est, const char* nord, Punto p) {
    r.Relazione.push_back({Traduci(est), p.Est});
    r.Relazione.push_back({Traduci(nord), p.Nord});
}
