#include "output/images/picture_view_widget.h"

#include <QtCore/QPointer>
#include <QtCore/QThreadPool>
#include <QtGui/QMouseEvent>
#include <QtGui/QPainter>
#include <QtWidgets/QApplication>
#include <QtWidgets/QScrollBar>

VistaImmagine::VistaImmagine(std::shared_ptr<const FonteImmagine> fonte, QWidget* genitore)
    : QAbstractScrollArea(genitore) {
    viewport()->setMouseTracking(true);
    Mostra(std::move(fonte));
}

void VistaImmagine::Mostra(std::shared_ptr<const FonteImmagine> fonte) {
    if (fonte == Fonte) return;
    Fonte = std::move(fonte);
    Misure = Fonte ? Fonte->Dimensioni() : QSize(1, 1);
    Vista = {};
    MostraTutto();
}

void VistaImmagine::MostraParte(const QRect& parte) {
    Mostrata = parte;
    const QSize vista = maximumViewportSize();
    Scala = std::min(double(vista.width()) / parte.width(), double(vista.height()) / parte.height());
    Scorri(QPointF(parte.topLeft()) * Scala);
}

void VistaImmagine::ImpostaZoom(double zoom) {
    constexpr double Massimo = 50;
    const QPointF mezzo = QRectF(viewport()->rect()).center(), pixel = NellImmagine(mezzo);
    Mostrata = {};
    Scala = std::clamp(zoom, 1. / std::max(Misure.width(), Misure.height()), Massimo);
    Scorri(pixel * Scala - mezzo);
}

void VistaImmagine::resizeEvent(QResizeEvent*) {
    if (Mostrata.isNull())
        Scorri(Angolo());
    else
        MostraParte(Mostrata);
}

QPointF VistaImmagine::Angolo() const {
    const auto angolo = [](const QScrollBar& barra, double grande, int vista) {
        return grande < vista ? (grande - vista) / 2 : barra.value();
    };
    return {angolo(*horizontalScrollBar(), Misure.width() * Scala, viewport()->width()),
            angolo(*verticalScrollBar(), Misure.height() * Scala, viewport()->height())};
}

void VistaImmagine::Scorri(QPointF angolo) {
    const auto scorri = [this](QScrollBar& barra, int misura, int finestra, double inizio) {
        barra.setRange(0, std::max(0, qRound(misura * Scala) - finestra));
        barra.setPageStep(finestra);
        barra.setSingleStep(finestra / 10);
        barra.setValue(qRound(inizio));
    };
    scorri(*horizontalScrollBar(), Misure.width(), viewport()->width(), angolo.x());
    scorri(*verticalScrollBar(), Misure.height(), viewport()->height(), angolo.y());
    viewport()->update();
}

void VistaImmagine::paintEvent(QPaintEvent*) {
    const QRectF vista(NellImmagine({0, 0}),
                       NellImmagine(QPointF(viewport()->width(), viewport()->height())));
    const QRect parte = vista.toAlignedRect() & QRect({0, 0}, Misure);
    const QSize misura =
        (QSizeF(parte.size()) * std::min(1., Scala * devicePixelRatioF())).toSize().expandedTo({1, 1});
    if (parte != Vista.Parte || misura != Vista.Misura) Leggi(parte, misura);

    QPainter pittore(viewport());
    pittore.setRenderHint(QPainter::SmoothPixmapTransform, Scala < 1);
    pittore.drawImage(QRectF(NellaVista(Vista.Parte.topLeft()), QSizeF(Vista.Parte.size()) * Scala),
                      Vista.Immagine);
    Sopra(pittore);
}

// One at a time: when it is there, what is seen by then is asked for.
void VistaImmagine::Leggi(const QRect& parte, QSize misura) {
    if (!Fonte || std::exchange(Legge, true)) return;
    QThreadPool::globalInstance()->start([fonte = Fonte, io = QPointer(this), parte, misura] {
        const Letta letta{parte, misura, fonte->Parte(parte, misura)};
        QMetaObject::invokeMethod(qApp, [fonte, io, letta] {
            if (!io) return;
            io->Legge = false;
            io->viewport()->update();
            if (fonte != io->Fonte) return;
            io->Vista = letta;
            if (letta.Immagine.isNull()) io->Illeggibile();
        });
    });
}

void VistaImmagine::mouseMoveEvent(QMouseEvent* evento) {
    Mosso(NellImmagine(evento->position()));
}

void VistaImmagine::mousePressEvent(QMouseEvent* evento) {
    if (evento->button() == Qt::LeftButton) Cliccato(NellImmagine(evento->position()));
}
