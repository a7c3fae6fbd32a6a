#include "cad/editor/editor.h"

// The scroll bars show where the middle of the view lies in the drawing.

Riquadro Editor::EstensioneDisegno() const {
    if (RevisioneEstensione != disegno.Revisione()) {
        Estensione = {};
        for (const Riquadro& r : disegno.Riquadri()) Estensione.Allarga(r);
        RevisioneEstensione = disegno.Revisione();
    }
    return quadro.ConSotto(Estensione);
}

int Editor::PosizioneBarra(Qt::Orientation verso) const {
    const Riquadro r = EstensioneDisegno();
    const Punto centro = vista.Finestra().Centro();
    const bool orizzontale = verso == Qt::Horizontal;
    const double lunghezza = orizzontale ? r.Larghezza() : r.Altezza();
    if (!(lunghezza > 0)) return 50;
    const double oltre = orizzontale ? centro.Est - r.MinEst : r.MaxNord - centro.Nord;
    return int(std::lround(100 * std::clamp(oltre / lunghezza, 0.0, 1.0)));
}

void Editor::Scorri(Qt::Orientation verso, Scorrimento scorrimento, int posizione) {
    const Riquadro visibile = vista.Finestra(), r = EstensioneDisegno();
    const bool orizzontale = verso == Qt::Horizontal;
    const double lunghezza = orizzontale ? visibile.Larghezza() : visibile.Altezza();
    double passo = 0;  // to the right or down
    switch (scorrimento) {
        case Scorrimento::RigaIndietro:
            passo = -lunghezza / 10;
            break;
        case Scorrimento::RigaAvanti:
            passo = lunghezza / 10;
            break;
        case Scorrimento::PaginaIndietro:
            passo = -lunghezza / 2.5;
            break;
        case Scorrimento::PaginaAvanti:
            passo = lunghezza / 2.5;
            break;
        case Scorrimento::Posizione:
            if (r.Vuoto()) return;
            passo = orizzontale ? r.MinEst + r.Larghezza() * posizione / 100 - visibile.Centro().Est
                                : visibile.Centro().Nord - r.MaxNord + r.Altezza() * posizione / 100;
            break;
    }
    const Punto origine{vista.OrigineEst + (orizzontale ? passo : 0),
                        vista.OrigineNord - (orizzontale ? 0 : passo)};
    if (vista.ImpostaVista(vista.UnitaPerPixel, origine)) AnnunciaVista();
}
