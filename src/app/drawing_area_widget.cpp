#include "app/drawing_area_widget.h"

#include <QtGui/QGuiApplication>
#include <QtGui/QMouseEvent>
#include <QtGui/QPainter>
#include <QtWidgets/QToolTip>

#include "cad/editor/editor.h"
#include "platform/cursor_file.h"
#include "platform/program_folders.h"

// The picture has the pixels of the screen, also where the system scales windows.

namespace {

int Pulsante(const QMouseEvent& evento) {
    return evento.button() == Qt::LeftButton     ? 0
           : evento.button() == Qt::RightButton  ? 1
           : evento.button() == Qt::MiddleButton ? 2
                                                 : -1;
}

}  // namespace

AreaDisegno::AreaDisegno(Editor& editor, QWidget* genitore) : QWidget(genitore), Editor_(editor) {
    setAccessibleName("Disegno");
    setMouseTracking(true);
    setAttribute(Qt::WA_OpaquePaintEvent);
    setMinimumSize(200, 150);
    CaricaCursori();
}

void AreaDisegno::CaricaCursori() {
    const bool mirino = Editor_.impostazioni.CursoreACAD;
    // Elsewhere the desktop scales them.
    const double scala = QGuiApplication::platformName() == "xcb" ? devicePixelRatioF() : 1;
    Cursori.clear();
    for (const char* nome : {mirino ? "CROCEA" : "CROCE", mirino ? "CROCE1A" : "CROCE1",
                             mirino ? "CROCE2A" : "CROCE2", mirino ? "CROCEA" : "LISTA"}) {
        const CursoreLetto letto = LeggiCursore(CartellaSupporto() + nome + ".CUR");
        if (letto.Immagine.isNull()) {
            Cursori.emplace_back(Qt::CrossCursor);
        } else {
            const QSize misura = (QSizeF(letto.Immagine.size()) * scala).toSize();
            const QPointF attivo = (letto.PuntoAttivo + QPointF(0.5, 0.5)) * scala;
            Cursori.emplace_back(QPixmap::fromImage(letto.Immagine.scaled(misura)), int(attivo.x()),
                                 int(attivo.y()));
        }
    }
    CursoreMostrato = -1;
    Aggiorna();
}

void AreaDisegno::Aggiorna() {
    update();
    constexpr int Sposta = 4;
    int cursore = Sposta;
    if (Editor_.FormaCursore() == CursoreArea::Croce) cursore = 0;
    if (Editor_.FormaCursore() == CursoreArea::Osnap) cursore = Editor_.disegno.Valori.DimensioneCursore;
    if (Editor_.FormaCursore() == CursoreArea::Selezione) cursore = 3;
    if (cursore == CursoreMostrato) return;
    CursoreMostrato = cursore;
    setCursor(cursore == Sposta ? QCursor(Qt::SizeAllCursor) : Cursori[cursore]);
}

void AreaDisegno::paintEvent(QPaintEvent*) {
    // The window may have come to another screen.
    if (Editor_.ScalaSchermo != devicePixelRatioF()) resizeEvent(nullptr);
    QPainter pittore(this);
    pittore.scale(1 / devicePixelRatioF(), 1 / devicePixelRatioF());
    Editor_.Dipingi(pittore);
}

void AreaDisegno::resizeEvent(QResizeEvent*) {
    const double scala = devicePixelRatioF();
    Editor_.vista.LarghezzaPixel = std::max(1, int(std::lround(width() * scala)));
    Editor_.vista.AltezzaPixel = std::max(1, int(std::lround(height() * scala)));
    if (std::exchange(Editor_.ScalaSchermo, scala) != scala) CaricaCursori();
}

void AreaDisegno::mousePressEvent(QMouseEvent* evento) {
    const QPointF p = evento->position() * devicePixelRatioF();
    if (const int pulsante = Pulsante(*evento); pulsante >= 0) Editor_.MouseDown(p.x(), p.y(), pulsante);
}

// A double click is one point: a second one beside it would be a line or a text too small to be seen.
void AreaDisegno::mouseDoubleClickEvent(QMouseEvent* evento) {
    if (evento->button() != Qt::LeftButton) mousePressEvent(evento);
}

void AreaDisegno::mouseMoveEvent(QMouseEvent* evento) {
    const QPointF p = evento->position() * devicePixelRatioF();
    Editor_.MouseMove(p.x(), p.y(), evento->modifiers());
    const AiutiPunto::Aggancio* aggancio = Editor_.aiuti->AgganciaOra();
    if (aggancio && Editor_.impostazioni.DescrizioneContrassegno) {
        QToolTip::showText(evento->globalPosition().toPoint(), Traduci("Osnap: ") + Traduci(aggancio->Tipo),
                           this);
    } else if (QToolTip::isVisible()) {
        QToolTip::hideText();
    }
}

void AreaDisegno::mouseReleaseEvent(QMouseEvent* evento) {
    if (const int pulsante = Pulsante(*evento); pulsante >= 0) Editor_.MouseUp(pulsante);
}

void AreaDisegno::wheelEvent(QWheelEvent* evento) {
    const QPointF p = evento->position() * devicePixelRatioF();
    Editor_.Rotella(p.x(), p.y(), evento->angleDelta().y());
}
