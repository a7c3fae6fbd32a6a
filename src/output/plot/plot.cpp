#include "output/plot/plot.h"

#include <QtGui/QPainterPath>

#include "cad/editor/editor.h"
#include "cad/editor/piece_painter.h"
#include "cad/entities/extents.h"
#include "output/images/image_drawing.h"
#include "output/images/image_list.h"
#include "output/images/picture_memory.h"
#include "platform/painter_canvas.h"

namespace {

constexpr double Unita = 10;         // tenths in a millimetre
constexpr double Micron = 100;       // micrometres in a tenth
constexpr double Freccia = 0.05;     // tenths that a curve may be beside its place
constexpr double Punteggio = 5;      // tenths: the dashes of a dotted line
constexpr int TrattiInsieme = 1000;  // lines that are painted at once

QColor SuCarta(QColor colore) {
    return colore == QColor(Qt::white) ? QColor(Qt::black) : colore;
}

// Joins the lines into paths: they are painted much faster, and their corners are closed. Its painter counts
// in micrometres, because whole numbers take half the room in a file.
class TelaCarta : public TelaPittore {
 public:
    TelaCarta(QPainter& pittore, QSize misura, double spessore)
        : TelaPittore(pittore, misura), P(pittore), Spessore(spessore * Micron) {}
    ~TelaCarta() override { Traccia(); }

    void ImpostaPenna(const PennaTela& penna) override {
        Traccia();
        QPen qt(SuCarta(QColor::fromRgba(penna.Colore)), Spessore, Qt::SolidLine, Qt::RoundCap,
                Qt::RoundJoin);
        if (penna.Stile == StilePenna::Punteggiata) {
            const double lungo = Punteggio * Micron / std::max(1., Spessore);  // in widths of the pen
            qt.setDashPattern({lungo, 2 * lungo});
        }
        P.setPen(qt);
    }
    void Linea(QPointF da, QPointF a) override {
        if (!RitagliaLinea(da, a, Finestra())) return;
        a = Posto(a);
        if (Posto(da) == a) a.ry() += 1;  // a dot
        Comincia(da);
        Linee.lineTo(a);
    }
    void Curva(QPointF da, QPointF verso, QPointF verso2, QPointF a) {
        if (!QPolygonF({da, verso, verso2, a}).boundingRect().intersects(Finestra())) return;
        Comincia(da);
        Linee.cubicTo(Posto(verso), Posto(verso2), Posto(a));
    }
    void Pixel(QPointF p) override { Linea(p, p); }
    void Poligono(const std::vector<QPolygonF>& anelli, const QBrush& pennello) override {
        Traccia();
        std::vector<QPolygonF> posati = anelli;
        for (QPolygonF& anello : posati)
            for (QPointF& p : anello) p = Posto(p);
        TelaPittore::Poligono(posati, SuCarta(pennello.color()));
    }
    void Testo(QPointF inizioBase, const QString& riga, const Carattere& carattere) override {
        Traccia();
        Carattere grande = carattere;
        grande.Altezza *= Micron;
        TelaPittore::Testo(Posto(inizioBase), riga, grande);
    }

 private:
    static QPointF Posto(QPointF p) { return {std::round(p.x() * Micron), std::round(p.y() * Micron)}; }
    QRectF Finestra() const { return QRectF(QPointF(0, 0), Misura()).adjusted(-100, -100, 100, 100); }
    void Comincia(QPointF da) {
        if (Linee.elementCount() > TrattiInsieme) Traccia();
        if (Linee.elementCount() == 0 || Posto(da) != Linee.currentPosition()) Linee.moveTo(Posto(da));
    }
    void Traccia() {
        if (Linee.elementCount() > 0) P.strokePath(Linee, P.pen());
        Linee.clear();
    }

    QPainter& P;
    const double Spessore;
    QPainterPath Linee;
};

// On paper continuous curves stay curves, which any printer and any zoom shows round.
class PittoreCarta : public PittorePezzi {
 public:
    PittoreCarta(TelaCarta& tela, const Vista& vista, const Disegno& disegno, const Impostazioni& i)
        : PittorePezzi(tela, vista, disegno, i), Carta(tela) {}

    void SuArco(const PezzoArco& arco, const Aspetto& aspetto) override {
        if (!Curva({arco.Centro, {arco.Raggio, 0}, 1, arco.Inizio, arco.Fine}, aspetto))
            PittorePezzi::SuArco(arco, aspetto);
    }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto& aspetto) override {
        if (!Curva(ellisse, aspetto)) PittorePezzi::SuEllisse(ellisse, aspetto);
    }

 private:
    bool Curva(const Ellisse& e, const Aspetto& aspetto) {
        const double raggio = Lunghezza(e.AsseMaggiore) / DiVista().UnitaPerPixel;
        if (raggio < 1 || !DiDisegno().TipoLineaEffettivo(aspetto.TipoLinea, aspetto.Layer).Continua())
            return false;
        ImpostaColore(DiDisegno().ColoreEffettivo(aspetto.Colore, aspetto.Layer));
        // A cubic leaves a quarter of a circle by 0.00027 of its radius, and a shorter piece by the sixth
        // power less.
        const double quarti = e.Ampiezza() / (PiGreco / 2);
        const int pezzi = int(std::ceil(quarti * std::max(1., std::pow(raggio * 0.00027 / Freccia, 1. / 6))));
        const double passo = e.Ampiezza() / pezzi, braccio = std::tan(passo / 4) * 4 / 3;
        const auto tangente = [&](double t) { return (e.In(t + PiGreco / 2) - e.Centro) * braccio; };
        for (int i = 0; i < pezzi; i++) {
            const double t1 = e.Inizio + i * passo, t2 = t1 + passo;
            const Punto da = e.In(t1), a = e.In(t2);
            Carta.Curva(Schermo(da), Schermo(da + tangente(t1)), Schermo(a - tangente(t2)), Schermo(a));
        }
        return true;
    }

    TelaCarta& Carta;
};

void DisegnaBordi(const InfoImmagini& immagine, TelaCarta& tela, const Vista& vista) {
    const auto posto = [&](Punto p) { return QPointF(vista.XEsatta(p.Est), vista.YEsatta(p.Nord)); };
    tela.ImpostaPenna({qRgb(0, 0, 0), StilePenna::Punteggiata});
    for (const std::array<Punto, 4>& bordo : immagine.Bordi())
        for (size_t i = 0; i < 4; ++i) tela.Linea(posto(bordo[i]), posto(bordo[(i + 1) % 4]));
    tela.ImpostaPenna({});
}

void StampaImmagini(const Editor& editor, QPainter& pittore, TelaCarta& tela, const Vista& vista,
                    bool lisce) {
    const auto zona = [&](const InfoImmagini& immagine) {
        return QTransform::fromScale(Micron, Micron).map(Contorno(immagine, vista));
    };
    std::vector<ImmagineInMemoria> stampate;
    for (const InfoImmagini& immagine : ImmaginiDi(editor)) {
        if (!immagine.SiVede()) continue;
        const ImmagineInMemoria mappa{immagine, TenutaDalloSchermo(editor, immagine)};
        pittore.save();
        pittore.scale(Micron, Micron);
        StampaImmagine(mappa, pittore, vista, lisce, stampate);
        pittore.restore();
        // The lines around those below are seen through it too.
        QPainterPath libera = SiTraspare(immagine) ? zona(immagine) : QPainterPath();
        for (auto sotto = stampate.rbegin(); sotto != stampate.rend() && !libera.isEmpty(); ++sotto) {
            pittore.save();
            pittore.setClipPath(libera, Qt::IntersectClip);
            DisegnaBordi(sotto->Immagine, tela, vista);
            pittore.restore();
            if (!SiTraspare(sotto->Immagine)) libera -= zona(sotto->Immagine);
        }
        DisegnaBordi(immagine, tela, vista);
        stampate.push_back(mappa);
    }
}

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
    return editor.quadro.ConSotto(editor.disegno.EstremiDisegno(false), false);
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
    pittore.scale(Opzioni.CorrezioneX / 100 / Micron, Opzioni.CorrezioneY / 100 / Micron);
    {
        Impostazioni impostazioni = DaStampare.impostazioni;
        impostazioni.ColoreSfondo = ColoreDaLayer;  // paper hides no colour but white
        impostazioni.DisegnaPuntoTesti = false;
        impostazioni.PrecisioneCerchio = 1;  // as round as can be seen
        // They keep the screen quick.
        impostazioni.LimiteTratteggio = impostazioni.LimiteTipoLinea = std::numeric_limits<int>::max();
        const Disegno& disegno = DaStampare.disegno;
        // On a small picture of the sheet lines have to be seen too.
        const double punto = 1 / (pittore.deviceTransform().m11() * Micron);
        TelaCarta tela(pittore, {SullaCarta.LarghezzaPixel, SullaCarta.AltezzaPixel},
                       std::max<double>(Opzioni.DimLinee, punto));
        StampaImmagini(DaStampare, pittore, tela, SullaCarta, Opzioni.OttimizzaImmagini);
        PittoreCarta penna(tela, SullaCarta, disegno, impostazioni);
        const Riquadro finestra = SullaCarta.Finestra().ConMargine(100 * SullaCarta.UnitaPerPixel);
        for (size_t i = 0; i < disegno.ListaEntita().size(); ++i) {
            const InfoEntita& e = disegno.ListaEntita()[i];
            if (!disegno.Congelata(e) && RiquadroDipinto(e, disegno.Riquadri()[i]).Tocca(finestra))
                VisitaPezzi(e, disegno, penna);
        }
    }
    pittore.restore();
}
