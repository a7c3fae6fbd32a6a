#include "output/plot/plot.h"

#include <QtGui/QPainterPath>

#include "cad/editor/editor.h"
#include "cad/editor/piece_painter.h"
#include "cad/entities/extents.h"
#include "platform/painter_canvas.h"

namespace {

constexpr double Unita = 10;         // tenths in a millimetre
constexpr int TrattiInsieme = 1000;  // lines that are painted at once

QColor SuCarta(QColor colore) {
    return colore == QColor(Qt::white) ? QColor(Qt::black) : colore;
}

// Joins the lines into paths: they are painted much faster, and their corners are closed.
class TelaCarta : public TelaPittore {
 public:
    TelaCarta(QPainter& pittore, QSize misura, double spessore)
        : TelaPittore(pittore, misura), P(pittore), Spessore(spessore) {}
    ~TelaCarta() override { Traccia(); }

    void ImpostaPenna(const PennaTela& penna) override {
        Traccia();
        P.setPen(
            {SuCarta(QColor::fromRgba(penna.Colore)), Spessore, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin});
    }
    void Linea(QPointF da, QPointF a) override {
        if (!RitagliaLinea(da, a, QRectF(QPointF(0, 0), Misura()).adjusted(-100, -100, 100, 100))) return;
        if (da == a) a.ry() += 0.001;  // a dot
        if (Linee.elementCount() == 0 || da != Linee.currentPosition()) Linee.moveTo(da);
        Linee.lineTo(a);
        if (Linee.elementCount() > TrattiInsieme) Traccia();
    }
    void Pixel(QPointF p) override { Linea(p, p); }
    void Poligono(const std::vector<QPolygonF>& anelli, const QBrush& pennello) override {
        Traccia();
        TelaPittore::Poligono(anelli, SuCarta(pennello.color()));
    }
    void Testo(QPointF inizioBase, const QString& riga, const Carattere& carattere) override {
        Traccia();
        TelaPittore::Testo(inizioBase, riga, carattere);
    }
    void Immagine(QPointF angolo, const QImage& immagine) override {
        Traccia();
        TelaPittore::Immagine(angolo, immagine);
    }

 private:
    void Traccia() {
        if (Linee.elementCount() > 0) P.strokePath(Linee, P.pen());
        Linee.clear();
    }

    QPainter& P;
    const double Spessore;
    QPainterPath Linee;
};

double UnitaFoglio(const Riquadro& zona, double scala, double larghezza, double altezza) {
    if (scala != 0) return std::abs(scala) / 1000 / Unita;
    const double unita = std::max(zona.Larghezza() / larghezza, zona.Altezza() / altezza);
    return unita > Vista::UnitaMinime ? unita : 1;
}

}  // namespace

QList<Impostazione> Voci(OpzioniStampa& o) {
    const Avvisi correzione{Traduci("Il fattore di correzione non è valido"),
                            Traduci("Il fattore di correzione deve essere maggiore di zero")};
    return {{o.Stampante, "STAMPA", "Stampante"},
            {o.Foglio, "STAMPA", "Paper", TESTO("Formato foglio:")},
            {o.Orizzontale, "STAMPA", "Orient", TESTO("Orizzontale")},
            {o.OrigineX, "STAMPA", "OrigineX", TESTO("x:"), Avvisi{Traduci("Origine X non valida"), {}}},
            {o.OrigineY, "STAMPA", "OrigineY", TESTO("y:"), Avvisi{Traduci("Origine Y non valida"), {}}},
            {o.Scala, "STAMPA", "Scala"},
            {o.DimLinee, "STAMPA", "DimLinee", TESTO("Dimensione linee:"), Limiti{0, 99}},
            {o.CorrezioneX, "STAMPA", "CorrezioneX", TESTO("x:"), SopraDi{0}, correzione},
            {o.CorrezioneY, "STAMPA", "CorrezioneY", TESTO("y:"), SopraDi{0}, correzione},
            {o.OttimizzaImmagini, "STAMPA", "ImageOptimizer", TESTO("Ottimizza immagini")}};
}

Riquadro EstensioneStampa(const Editor& editor) {
    return editor.disegno.EstremiDisegno(false);
}

PaginaDisegno::PaginaDisegno(const Editor& editor, const OpzioniStampa& opzioni, const FoglioStampa& foglio,
                             const Riquadro& zona)
    : DaStampare(editor), Opzioni(opzioni), Foglio(foglio) {
    const QSizeF carta = foglio.Misure * Unita;
    const QMarginsF margini = foglio.Margini * Unita;
    const double unita = UnitaFoglio(zona, opzioni.Scala, carta.width() - margini.left() - margini.right(),
                                     carta.height() - margini.top() - margini.bottom());
    // Where the corner of the zone stands, from the upper left corner of the paper.
    const double x = (margini.left() + opzioni.OrigineX) * 100 / opzioni.CorrezioneX,
                 y = (carta.height() - margini.bottom() - opzioni.OrigineY) * 100 / opzioni.CorrezioneY;
    SullaCarta.LarghezzaPixel = int(std::ceil(carta.width() * 100 / opzioni.CorrezioneX));
    SullaCarta.AltezzaPixel = int(std::ceil(carta.height() * 100 / opzioni.CorrezioneY));
    SullaCarta.ImpostaVista(
        unita, {zona.MinEst - x * unita, zona.MinNord - (SullaCarta.AltezzaPixel - 1 - y) * unita});
}

void PaginaDisegno::Disegna(QPainter& pittore, int) const {
    pittore.save();
    pittore.scale(mm / Unita, mm / Unita);
    pittore.setClipRect(QRectF(QPointF(0, 0), Foglio.Misure * Unita));
    pittore.scale(Opzioni.CorrezioneX / 100, Opzioni.CorrezioneY / 100);
    {
        Impostazioni impostazioni = DaStampare.impostazioni;
        impostazioni.ColoreSfondo = ColoreDaLayer;  // paper hides no colour but white
        impostazioni.DisegnaPuntoTesti = false;
        const Disegno& disegno = DaStampare.disegno;
        TelaCarta tela(pittore, {SullaCarta.LarghezzaPixel, SullaCarta.AltezzaPixel}, Opzioni.DimLinee);
        PittorePezzi penna(tela, SullaCarta, disegno, impostazioni);
        const Riquadro finestra = SullaCarta.Finestra().ConMargine(100 * SullaCarta.UnitaPerPixel);
        for (size_t i = 0; i < disegno.ListaEntita().size(); ++i) {
            const InfoEntita& e = disegno.ListaEntita()[i];
            if (!disegno.Congelata(e) && RiquadroDipinto(e, disegno.Riquadri()[i]).Tocca(finestra))
                VisitaPezzi(e, disegno, penna);
        }
    }
    pittore.restore();
}
