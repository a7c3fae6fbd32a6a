#include <QtGui/QPainter>

#include "cad/editor/editor.h"
#include "platform/painter_canvas.h"

namespace {

QRgb ColoreElastico(const Impostazioni& impostazioni) {
    return qGray(RgbDaColore(impostazioni.ColoreSfondo)) < 128 ? qRgb(255, 255, 255) : qRgb(0, 0, 0);
}

}  // namespace

// While it is dragged the picture only moves; it is painted anew at the end.
void Editor::Dipingi(QPainter& pittore) {
    const QImage& immagine = quadro.Immagine(disegno, impostazioni);
    const QPointF spostamento = Trascina.Modo == Trascinamento::No ? QPointF() : Mouse - Trascina.Da;
    if (!spostamento.isNull())
        pittore.fillRect(immagine.rect(), QColor(RgbDaColore(impostazioni.ColoreSfondo)));
    pittore.drawImage(spostamento, immagine);

    TelaPittore tela(pittore, immagine.size());
    Vista mostrata = vista;
    mostrata.OrigineEst -= spostamento.x() * vista.UnitaPerPixel;
    mostrata.OrigineNord += spostamento.y() * vista.UnitaPerPixel;
    PittorePezzi pezzi(tela, mostrata, disegno, impostazioni);
    DisegnaSopra(pezzi);
}

void Editor::DisegnaSopra(PittorePezzi& pittore) const {
    if (Anteprima) Anteprima(pittore);
    pittore.FissaPenna({ColoreElastico(impostazioni)});
    if (!Pila.empty())
        for (const Punto& p : Segni) pittore.TracciaSimboloPunto(p, 2, 3);
    Attivo().Elastico(*this, PosizioneCursore, pittore);
    if (impostazioni.CursoreACAD && Trascina.Modo == Trascinamento::No) {
        pittore.FissaPenna({ColoreElastico(impostazioni)});
        DisegnaMirino(pittore);
    }
    aiuti->DisegnaSopra(*this, pittore);
}

// The crosshair over the whole area, along the user's axes.
void Editor::DisegnaMirino(PittorePezzi& pittore) const {
    const Punto asse = Punto(aiuti->DaUtente({1, 0})) - aiuti->DaUtente({0, 0});
    const double oltre = (vista.LarghezzaPixel + vista.AltezzaPixel) / Lunghezza(asse);
    const QPointF braccio(asse.Est * oltre, -asse.Nord * oltre), fianco(braccio.y(), -braccio.x());
    pittore.SuTela().Linea(Mouse - braccio, Mouse + braccio);
    pittore.SuTela().Linea(Mouse - fianco, Mouse + fianco);
}
