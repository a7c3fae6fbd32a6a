#include "app/drawing_area_widget.h"

#include <QtGui/QMouseEvent>
#include <QtGui/QPainter>

#include "cad/editor/editor.h"
#include "platform/painter_canvas.h"

// The picture has the pixels of the screen, also where the system scales windows.

AreaDisegno::AreaDisegno(Editor& editor, QWidget* genitore) : QWidget(genitore), Editor_(editor) {
    setAccessibleName("Disegno");
    setMouseTracking(true);
    setAttribute(Qt::WA_OpaquePaintEvent);
    setMinimumSize(200, 150);
    editor.Aggiorna = [this] { update(); };
}

void AreaDisegno::paintEvent(QPaintEvent*) {
    QPainter pittore(this);
    pittore.scale(1 / devicePixelRatioF(), 1 / devicePixelRatioF());
    const QImage& immagine = Editor_.quadro.Immagine(Editor_.disegno, Editor_.impostazioni);
    pittore.drawImage(0, 0, immagine);
    TelaPittore tela(pittore, immagine.size());
    PittorePezzi pezzi(tela, Editor_.vista, Editor_.disegno, Editor_.impostazioni);
    Editor_.DisegnaSopra(pezzi);
}

void AreaDisegno::resizeEvent(QResizeEvent*) {
    Editor_.vista.LarghezzaPixel = std::max(1, int(std::lround(width() * devicePixelRatioF())));
    Editor_.vista.AltezzaPixel = std::max(1, int(std::lround(height() * devicePixelRatioF())));
}

void AreaDisegno::mousePressEvent(QMouseEvent* evento) {
    const QPointF p = evento->position() * devicePixelRatioF();
    if (evento->button() == Qt::LeftButton) Editor_.MouseDown(p.x(), p.y(), 0);
    if (evento->button() == Qt::RightButton) Editor_.MouseDown(p.x(), p.y(), 1);
}

void AreaDisegno::mouseMoveEvent(QMouseEvent* evento) {
    const QPointF p = evento->position() * devicePixelRatioF();
    Editor_.MouseMove(p.x(), p.y());
}
