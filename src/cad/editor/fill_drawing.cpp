#include "cad/editor/piece_painter.h"
#include "cad/entities/drawing.h"

void PittorePezzi::SuRiempimento(const InfoEntita& e, const Aspetto& aspetto) {
    const PartiEntita& parti = e.Parti();
    if (parti.Tratteggio != TratteggioPieno) return;
    const auto anello = [&](const std::vector<Lato>& lati) {
        QPolygonF punti;
        for (const Lato& lato : lati) punti << Schermo(lato.P1);
        return punti;
    };
    std::vector<QPolygonF> anelli{anello(parti.Lati)};
    for (const BordoInterno& bordo : parti.BordiInterni) anelli.push_back(anello(bordo.Lati));
    LaTela.Poligono(anelli,
                    QBrush(QColor(RgbDaColore(Disegno_.ColoreEffettivo(aspetto.Colore, aspetto.Layer)))));
}
