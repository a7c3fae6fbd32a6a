#include "cad/draw/block_preview_widget.h"

#include "cad/entities/extents.h"
#include "platform/image_canvas.h"

namespace {

constexpr double Margine = 0.03;

class PittoreMembri : public PittorePezzi {
 public:
    using PittorePezzi::PittorePezzi;
    void SuPunto(const Punto3& p, const Aspetto& a) override {
        ImpostaColore(DiDisegno().ColoreEffettivo(a.Colore, a.Layer));
        TracciaSimboloPunto(p, DiDisegno().Valori.StilePuntoCorrente, 5);
    }
};

}  // namespace

void AnteprimaBlocco::Mostra(const QString& nome, double zoom) {
    Nome = nome, Zoom = zoom;
    update();
}

Riquadro AnteprimaBlocco::Misura() const {
    Riquadro misura;
    if (const InfoBlocco* blocco = Editor_.disegno.CercaBlocco(Nome))
        for (const InfoEntita& e : blocco->Entita) misura.Allarga(RiquadroEntita(e, Editor_.disegno));
    return misura;
}

void AnteprimaBlocco::paintEvent(QPaintEvent*) {
    QImage immagine(size(), QImage::Format_RGB32);
    immagine.fill(RgbDaColore(Editor_.impostazioni.ColoreSfondo));
    if (const InfoBlocco* blocco = Editor_.disegno.CercaBlocco(Nome)) {
        Vista vista;
        vista.LarghezzaPixel = width(), vista.AltezzaPixel = height();
        vista.AdattaVista(Misura(), std::max(Zoom, 0.02) * (1 + Margine) - 1);
        Impostazioni impostazioni = Editor_.impostazioni;
        impostazioni.DisegnaPuntoTesti = false;
        TelaImmagine tela(immagine);
        PittoreMembri pittore(tela, vista, Editor_.disegno, impostazioni);
        for (const InfoEntita& e : blocco->Entita) VisitaPezzi(e, Editor_.disegno, pittore);
    }
    QPainter(this).drawImage(0, 0, immagine);
}
