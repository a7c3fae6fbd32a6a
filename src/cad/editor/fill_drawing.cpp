#include "cad/editor/piece_painter.h"
#include "cad/editor/visible_colour.h"
#include "cad/entities/drawing.h"
#include "cad/entities/hatch_lines.h"

std::vector<QPolygonF> PittorePezzi::ContorniSchermo(const PartiEntita& parti) const {
    std::vector<QPolygonF> anelli;
    for (const Anello& anello : ContorniRiempimento(parti)) {
        QPolygonF& punti = anelli.emplace_back();
        for (const Punto p : anello) punti << Schermo(p);
    }
    return anelli;
}

void PittorePezzi::SuRiempimento(const InfoEntita& e, const Aspetto& aspetto) {
    const PartiEntita& parti = e.Parti();
    if (parti.Tratteggio == TratteggioPieno) {
        const Colore colore =
            ColoreVisibile(Disegno_.ColoreEffettivo(aspetto.Colore, aspetto.Layer), Impostazioni_);
        return LaTela.Poligono(ContorniSchermo(parti), QBrush(QColor(RgbDaColore(colore))));
    }
    Prepara(aspetto);
    AmbitoTratteggio ambito;
    ambito.Finestra = Finestra;
    ambito.Minimo = 3 * LaVista.UnitaPerPixel;
    ambito.LimiteRighe = Impostazioni_.LimiteTratteggio;
    ambito.LimiteTratti = Impostazioni_.LimiteTipoLinea;
    ambito.Continue = Impostazioni_.ModoBozza;
    RigheTratteggio(parti, Disegno_.Tab(), ambito, [&](Punto da, Punto a) {
        da == a ? LaTela.Pixel(Schermo(da)) : LaTela.Linea(Schermo(da), Schermo(a));
    });
}
