#include "cad/editor/piece_painter.h"
#include "cad/entities/point_style.h"

void PittorePezzi::TracciaSimboloPunto(Punto punto, int codice, double dimensione) {
    const StilePunto stile = LeggiStilePunto(codice);
    const double s = dimensione > 0 ? dimensione : -dimensione / LaVista.UnitaPerPixel;
    const double mondo = s * LaVista.UnitaPerPixel;
    if (!Riquadro{punto.Est, punto.Nord, punto.Est, punto.Nord}.ConMargine(mondo).Tocca(Finestra)) return;

    const QPointF p = Schermo(punto);
    if (stile.Forma == StilePunto::Puntino || (s < 1 && stile.Simbolo())) LaTela.Pixel(p);
    if (s < 1) return;
    const auto linea = [&](double x1, double y1, double x2, double y2, double misura) {
        LaTela.Linea(p + QPointF(x1, y1) * misura, p + QPointF(x2, y2) * misura);
    };
    const double d = s * std::sqrt(0.5);
    if (stile.Forma == StilePunto::Croce) linea(-1, 0, 1, 0, s), linea(0, -1, 0, 1, s);
    if (stile.Forma == StilePunto::CroceDiagonale) linea(-1, -1, 1, 1, d), linea(-1, 1, 1, -1, d);
    if (stile.Forma == StilePunto::Trattino) linea(0, 0, 0, -1, s);
    if (const double q = stile.Quadrato * s; q > 0)
        linea(-1, -1, 1, -1, q), linea(1, -1, 1, 1, q), linea(1, 1, -1, 1, q), linea(-1, 1, -1, -1, q);
    if (stile.Cerchietto > 0) TracciaArco({punto, stile.Cerchietto * mondo}, {});
}
