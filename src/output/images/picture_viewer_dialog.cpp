#include "output/images/picture_viewer_dialog.h"

#include <QtCore/QTimer>
#include <QtGui/QPainter>
#include <QtGui/QScreen>
#include <QtWidgets/QDialog>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QSlider>

#include "output/images/image_dialogs.h"
#include "output/images/picture_view_widget.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

class TFImmaModifica : public QDialog {
 public:
    TFImmaModifica(QWidget* genitore, const InfoImmagini& immagine)
        : QDialog(genitore), PMImg(new VistaImmagine(immagine.Immagine, this)), Pulsanti(new QHBoxLayout) {
        setWindowTitle(immagine.NomeFile);
        PMImg->viewport()->setBackgroundRole(QPalette::Mid);
        auto* disposizione = new QVBoxLayout(this);
        disposizione->addWidget(PMImg, 1);
        disposizione->addLayout(Pulsanti);
        Pulsanti->addStretch();
        Pulsante(Traduci("Chiudi"), [this] { reject(); })->setDefault(true);
    }

    // Left of "Chiudi", and of the free room before it.
    QPushButton* Pulsante(const QString& testo, const std::function<void()>& azione) {
        auto* pulsante = new QPushButton(testo, this);
        pulsante->setAutoDefault(false);
        connect(pulsante, &QPushButton::clicked, this, azione);
        Pulsanti->insertWidget(Pulsanti->count() == 1 ? 1 : Pulsanti->count() - 2, pulsante);
        return pulsante;
    }

    VistaImmagine* const PMImg;

 private:
    QHBoxLayout* const Pulsanti;
};

// Enlarges a square part of the picture, so that a pixel can be hit.
class TFImgZoom : public QDialog {
 public:
    TFImgZoom(QWidget* genitore, const InfoImmagini& immagine)
        : QDialog(genitore),
          Misure(immagine.Immagine->Dimensioni()),
          MultiImg(new VistaImmagine(immagine.Immagine, this)),
          Ingrandi(new QSlider(Qt::Vertical, this)) {
        MultiImg->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
        MultiImg->setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
        MultiImg->viewport()->setCursor(Qt::CrossCursor);
        Ingrandi->setRange(1, 10);
        Ingrandi->setValue(2);
        Ingrandi->setToolTip(Traduci("Parte mostrata"));
        Ingrandi->setAccessibleName(Ingrandi->toolTip());
        auto* disposizione = new QHBoxLayout(this);
        disposizione->addWidget(MultiImg, 1);
        disposizione->addWidget(Ingrandi);
        connect(Ingrandi, &QSlider::valueChanged, this, [this] { Mostra(Parte.center()); });
        MultiImg->Mosso = [this](QPointF pixel) {
            const Punto p = Pixel(pixel);
            setWindowTitle(Componi(Traduci("Posizione: X=%s Y=%s"), {int(p.Est) + 1, int(p.Nord)}));
        };
        MultiImg->Cliccato = [this](QPointF pixel) { Preso(Pixel(pixel)); };
        Mostra({});
    }

    // The square around this pixel, moved into the picture.
    void Mostra(QPoint centro) {
        constexpr int Passo = 50;
        const int lato = std::min({Ingrandi->value() * Passo, Misure.width(), Misure.height()});
        const auto inizio = [lato](int mezzo, int misura) {
            return std::clamp(mezzo - lato / 2, 0, misura - lato);
        };
        Parte = {inizio(centro.x(), Misure.width()), inizio(centro.y(), Misure.height()), lato, lato};
        MultiImg->MostraParte(Parte);
        setWindowTitle(Traduci("Selezione dettagliata del punto"));
        Mostrata();
    }

    QRect Parte;
    std::function<void()> Mostrata = [] {};
    std::function<void(Punto)> Preso = [](Punto) {};

 private:
    // Its middle. The caption counts columns from 1, and rows from 0 at the bottom.
    Punto Pixel(QPointF p) const {
        const double colonna = std::clamp(std::floor(p.x()), 0., Misure.width() - 1.),
                     riga = std::clamp(std::floor(p.y()), 0., Misure.height() - 1.);
        return {colonna + 0.5, Misure.height() - riga - 0.5};
    }

    const QSize Misure;
    VistaImmagine* const MultiImg;
    QSlider* const Ingrandi;
};

void Segna(QPainter& pittore, const VistaImmagine& vista, int altezza, const PuntoCalibrazione& punto) {
    const QPointF posto = vista.NellaVista({punto.Immagine->Est, altezza - punto.Immagine->Nord});
    QFont font("Arial");
    font.setPixelSize(14);
    pittore.setFont(font);
    const double larghezza =
        std::max<double>(4 * punto.Nome.size() + 36, QFontMetrics(font).horizontalAdvance(punto.Nome) + 8);
    QRectF nota(posto, QSizeF(larghezza, 36));
    nota.moveRight(std::min<double>(nota.right(), vista.viewport()->width() - 1));
    nota.moveBottom(std::min<double>(nota.bottom(), vista.viewport()->height() - 1));
    pittore.setPen(Qt::black);
    pittore.setBrush(Qt::yellow);
    pittore.drawRect(nota);
    pittore.drawText(nota, Qt::AlignCenter, punto.Nome);
}

}  // namespace

void MostraImmagineOriginale(const InfoImmagini& immagine, QWidget* genitore) {
    TFImmaModifica finestra(genitore, immagine);
    VistaImmagine& vista = *finestra.PMImg;
    finestra.Pulsante(Traduci("Zoom a tutto schermo"), [&] { vista.MostraTutto(); });
    finestra.Pulsante(Traduci("Zoom In"), [&] { vista.ImpostaZoom(vista.Zoom() * 1.5); });
    finestra.Pulsante(Traduci("Zoom out"), [&] { vista.ImpostaZoom(vista.Zoom() * 0.75); });
    finestra.Pulsante(Traduci("Zoom a dimensione reale (scala 1:1)"), [&] { vista.ImpostaZoom(1); });
    finestra.setWindowState(Qt::WindowMaximized);
    finestra.exec();
}

void SelezionaPuntoSuImmagine(const InfoImmagini& immagine, QWidget* genitore,
                              const std::function<std::vector<PuntoCalibrazione>()>& segnati,
                              const std::function<bool(Punto)>& preso) {
    TFImmaModifica finestra(genitore, immagine);
    TFImgZoom lente(&finestra, immagine);
    VistaImmagine& vista = *finestra.PMImg;
    finestra.setWindowTitle(Traduci("Selezionare la parte da ingrandire: - ") + immagine.NomeFile);

    vista.Sopra = [&](QPainter& pittore) {
        const QRectF parte(vista.NellaVista(lente.Parte.topLeft()),
                           QSizeF(lente.Parte.size()) * vista.Zoom());
        pittore.setPen(Qt::red);
        pittore.setBrush(QColor(255, 0, 0, 80));
        pittore.drawRect(parte);
        for (const PuntoCalibrazione& punto : segnati())
            if (punto.Immagine) Segna(pittore, vista, immagine.Immagine->Dimensioni().height(), punto);
    };
    vista.Cliccato = [&](QPointF pixel) {
        lente.Mostra(pixel.toPoint());
        lente.raise();  // the click may have brought up the dialogs below, too
    };
    QObject::connect(&lente, &QDialog::rejected, &finestra, &QDialog::reject);
    lente.Mostrata = [&] { vista.viewport()->update(); };
    lente.Preso = [&](Punto pixel) {
        if (!preso(pixel)) finestra.accept();
        vista.viewport()->update();
    };

    // Side by side: neither hides a part of the picture.
    const QRect schermo = finestra.screen()->availableGeometry();
    const int lato = std::min(schermo.width() / 2, schermo.height() * 9 / 10), cornice = 40;
    finestra.move(schermo.topLeft());
    finestra.resize(schermo.width() - lato, schermo.height() - cornice);
    lente.resize(lato - cornice / 4, lato - cornice);
    lente.move(schermo.right() - lato + cornice / 4, schermo.center().y() - lato / 2);
    QTimer::singleShot(0, &lente, [&] {
        lente.show();
        lente.activateWindow();  // or it may come up below the dialogs that wait
    });
    finestra.exec();
}
