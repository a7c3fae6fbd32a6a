#include "output/reports/preview_widget.h"

#include <QtGui/QKeyEvent>
#include <QtGui/QPainter>
#include <QtGui/QWheelEvent>
#include <QtWidgets/QScrollBar>
#include <cmath>

#include "output/reports/pages.h"
#include "platform/translate.h"

namespace {
constexpr int Bordo = 12;  // pixels between pages
constexpr int Ombra = 4;
constexpr int PassoGriglia = 5;  // cm
constexpr double PassoZoom = 0.25, ZoomMinimo = 0.1, ZoomMassimo = 5;
}  // namespace

AnteprimaPagine::AnteprimaPagine(QWidget* genitore) : QAbstractScrollArea(genitore) {
    setAccessibleName(Traduci("Anteprima di stampa"));
    viewport()->setBackgroundRole(QPalette::Mid);
}

void AnteprimaPagine::Mostra(const PagineStampa* pagine) {
    const int pagina = PaginaCorrente();
    const int dentro = Mostrate ? verticalScrollBar()->value() - pagina * AltezzaPagina() : 0;
    Mostrate = pagine;
    if (Intera) Zoom = PaginaIntera();
    Disponi();
    verticalScrollBar()->setValue(pagina * AltezzaPagina() + dentro);
    viewport()->update();
    Spostata();
}

double AnteprimaPagine::PaginaIntera() const {
    const QSizeF foglio = Mostrate->Formato() * (logicalDpiX() / 25.4);
    return std::min((viewport()->width() - 2 * Bordo) / foglio.width(),
                    (viewport()->height() - 2 * Bordo) / foglio.height());
}

void AnteprimaPagine::ZoomPagina() {
    const int pagina = PaginaCorrente();
    Intera = true;
    Scala(PaginaIntera());
    VaiAPagina(pagina);
}

void AnteprimaPagine::Ingrandisci(int passi) {
    Intera = false;
    const double passo = passi > 0 ? std::floor(Zoom / PassoZoom + 0.01) : std::ceil(Zoom / PassoZoom - 0.01);
    Scala((passo + passi) * PassoZoom);
}

// What stands in the middle stays there.
void AnteprimaPagine::Scala(double zoom) {
    const auto mezzo = [this](const QScrollBar* barra) {
        return (barra->value() + barra->pageStep() / 2.) / std::max(1, barra->maximum() + barra->pageStep());
    };
    const double x = mezzo(horizontalScrollBar()), y = mezzo(verticalScrollBar());
    Zoom = std::clamp(zoom, std::clamp(PaginaIntera(), 0.01, ZoomMinimo), ZoomMassimo);
    Disponi();
    for (const auto& [barra, parte] : {std::pair(horizontalScrollBar(), x), {verticalScrollBar(), y}})
        barra->setValue(int(parte * (barra->maximum() + barra->pageStep()) - barra->pageStep() / 2.));
    viewport()->update();
}

int AnteprimaPagine::AltezzaPagina() const {
    return int(Mostrate->Formato().height() * Zoom * logicalDpiX() / 25.4) + Bordo;
}

void AnteprimaPagine::Disponi() {
    const int larghezza = int(Mostrate->Formato().width() * Zoom * logicalDpiX() / 25.4) + 2 * Bordo;
    horizontalScrollBar()->setPageStep(viewport()->width());
    horizontalScrollBar()->setRange(0, larghezza - viewport()->width());
    verticalScrollBar()->setPageStep(viewport()->height());
    verticalScrollBar()->setRange(0, Mostrate->Numero() * AltezzaPagina() + Bordo - viewport()->height());
    verticalScrollBar()->setSingleStep(40);
}

void AnteprimaPagine::VaiAPagina(int pagina) {
    verticalScrollBar()->setValue(std::clamp(pagina, 0, Mostrate->Numero() - 1) * AltezzaPagina());
}

int AnteprimaPagine::PaginaCorrente() const {
    if (!Mostrate) return 0;
    const int mezzo = std::min(viewport()->height(), AltezzaPagina()) / 2;
    return std::min((verticalScrollBar()->value() + mezzo) / AltezzaPagina(), Mostrate->Numero() - 1);
}

void AnteprimaPagine::paintEvent(QPaintEvent*) {
    if (!Mostrate) return;
    QPainter pittore(viewport());
    pittore.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    const double punti = Zoom * logicalDpiX();
    const QSize foglio = (Mostrate->Formato() * (punti / 25.4)).toSize();
    const int x =
        std::max((viewport()->width() - foglio.width()) / 2, Bordo) - horizontalScrollBar()->value();
    const int cima = verticalScrollBar()->value();
    for (int i = std::max(0, (cima - Bordo) / AltezzaPagina()); i < Mostrate->Numero(); i++) {
        const QRect pagina(QPoint(x, Bordo + i * AltezzaPagina() - cima), foglio);
        if (pagina.top() > viewport()->height()) break;
        pittore.fillRect(pagina.translated(Ombra, Ombra), QColor(0, 0, 0, 80));
        pittore.fillRect(pagina, Qt::white);
        pittore.save();
        pittore.setClipRect(pagina);
        pittore.translate(pagina.topLeft());
        DisegnaPagina(pittore, *Mostrate, i, punti);
        pittore.restore();
        if (Griglia) DisegnaGriglia(pittore, pagina);
        if (Righelli) DisegnaRighelli(pittore, pagina);
    }
}

void AnteprimaPagine::MostraGriglia(bool mostra) {
    Griglia = mostra;
    viewport()->update();
}

void AnteprimaPagine::MostraRighelli(bool mostra) {
    Righelli = mostra;
    viewport()->update();
}

void AnteprimaPagine::DisegnaGriglia(QPainter& pittore, const QRect& pagina) const {
    const double passo = PassoGriglia * Zoom * logicalDpiX() / 2.54;
    pittore.setPen(QPen(Qt::lightGray, 1, Qt::DotLine));
    for (double x = passo; x < pagina.width(); x += passo)
        pittore.drawLine(QPointF(pagina.left() + x, pagina.top()),
                         QPointF(pagina.left() + x, pagina.bottom()));
    for (double y = passo; y < pagina.height(); y += passo)
        pittore.drawLine(QPointF(pagina.left(), pagina.top() + y), QPointF(pagina.right(), pagina.top() + y));
}

void AnteprimaPagine::DisegnaRighelli(QPainter& pittore, const QRect& pagina) const {
    const double cm = Zoom * logicalDpiX() / 2.54;
    QFont piccolo = font();
    piccolo.setPixelSize(10);
    pittore.setFont(piccolo);
    pittore.setPen(Qt::darkBlue);
    const auto righello = [&](double lungo, const auto& posto) {
        for (int i = 1; i * cm < lungo; i++) {
            const bool numerato = i % PassoGriglia == 0;
            pittore.drawLine(posto(i * cm, 0), posto(i * cm, numerato ? 8 : 4));
            if (numerato) pittore.drawText(posto(i * cm, 0) + QPointF(3, 11), QString::number(i));
        }
    };
    righello(pagina.width(), [&](double lungo, double dentro) {
        return QPointF(pagina.left() + lungo, pagina.top() + dentro);
    });
    righello(pagina.height(), [&](double lungo, double dentro) {
        return QPointF(pagina.left() + dentro, pagina.top() + lungo);
    });
}

void AnteprimaPagine::resizeEvent(QResizeEvent*) {
    if (!Mostrate) return;
    if (Intera) {
        ZoomPagina();
    } else {
        Disponi();
    }
}

void AnteprimaPagine::wheelEvent(QWheelEvent* evento) {
    if (!(evento->modifiers() & Qt::ControlModifier)) return QAbstractScrollArea::wheelEvent(evento);
    const int giro = evento->angleDelta().y();
    Giro = giro * Giro < 0 ? giro : Giro + giro;
    if (const int scatti = Giro / 120) Ingrandisci(scatti);
    Giro %= 120;
}

void AnteprimaPagine::keyPressEvent(QKeyEvent* evento) {
    switch (evento->key()) {
        case Qt::Key_PageUp:
            return VaiAPagina(PaginaCorrente() - 1);
        case Qt::Key_PageDown:
            return VaiAPagina(PaginaCorrente() + 1);
        case Qt::Key_Home:
            return VaiAPagina(0);
        case Qt::Key_End:
            return VaiAPagina(Mostrate->Numero() - 1);
        default:
            QAbstractScrollArea::keyPressEvent(evento);
    }
}

void AnteprimaPagine::scrollContentsBy(int, int) {
    viewport()->update();
    Spostata();
}
