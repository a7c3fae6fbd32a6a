#include "cad/editor/piece_painter.h"

// Points are shown as the current style says: a shape, and around it a circle (32) or a square (64).

void PittorePezzi::TracciaSimboloPunto(Punto punto, int stile, double dimensione) {
    const QPointF p = Schermo(punto);
    const double lato = dimensione > 0 ? dimensione : -dimensione / LaVista.UnitaPerPixel;
    const Riquadro intorno = Riquadro{punto.Est, punto.Nord, punto.Est, punto.Nord};
    if (!intorno.ConMargine(lato * LaVista.UnitaPerPixel).Tocca(Finestra)) return;
    const auto linea = [&](double x1, double y1, double x2, double y2) {
        LaTela.Linea(p + QPointF(x1, y1) * lato, p + QPointF(x2, y2) * lato);
    };
    const int forma = stile % 32;
    if (forma == 0 || (forma != 1 && lato < 1)) LaTela.Pixel(p);
    if (lato < 1) return;
    if (forma == 2) linea(-1, 0, 1, 0), linea(0, -1, 0, 1);
    if (forma == 3) linea(-1, -1, 1, 1), linea(-1, 1, 1, -1);
    if (forma == 4) linea(0, 0, 0, -1);
    if (stile & 64) linea(-1, -1, 1, -1), linea(1, -1, 1, 1), linea(1, 1, -1, 1), linea(-1, 1, -1, -1);
    if (stile & 32) TracciaArco({punto, lato * LaVista.UnitaPerPixel}, {});
}
