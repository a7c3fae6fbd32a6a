#include "forms/color_palette_widget.h"

#include <QtGui/QMouseEvent>
#include <QtGui/QPainter>
#include <cmath>

#include "cad/tables/aci_colors.h"
#include "platform/canvas.h"

namespace {

constexpr int Passo = 18, Distacco = 6, Singolo = 26;  // pixels between cells
constexpr int LarghezzaStriscia = 26, Spazio = 14;

// Readable on any colour.
void Cornice(QPainter& pittore, const QRectF& posto) {
    pittore.setBrush(Qt::NoBrush);
    pittore.setPen(QPen(Qt::white, 3));
    pittore.drawRect(posto);
    pittore.setPen(QPen(Qt::black, 1));
    pittore.drawRect(posto);
}

}  // namespace

TavolozzaIndici::TavolozzaIndici(QWidget* genitore) : QWidget(genitore) {
    constexpr int Tonalita = 24;
    constexpr int Cifre[] = {8, 6, 4, 2, 0, 1, 3, 5, 7, 9};  // of the index, from the top
    for (int t = 0; t < Tonalita; ++t)
        for (int r = 0; r < 10; ++r)
            Celle.push_back({{t * Passo, r * Passo + (r > 4 ? Distacco : 0), Passo - 1, Passo - 1},
                             (t + 1) * 10 + Cifre[r]});
    const int sotto = 10 * Passo + 3 * Distacco;
    for (int i = 1; i <= 9; ++i) Celle.push_back({{(i - 1) * Singolo, sotto, Singolo - 2, Singolo - 2}, i});
    for (int i = 250; i <= 255; ++i)
        Celle.push_back({{Tonalita * Passo - (256 - i) * Singolo, sotto, Singolo - 2, Singolo - 2}, i});
    setFixedSize(Tonalita * Passo, sotto + Singolo);
    setMouseTracking(true);
    setFocusPolicy(Qt::StrongFocus);
}

void TavolozzaIndici::Mostra(Colore colore) {
    Scelta = std::max(0, IndiceAciDaColore(colore));
    update();
}

void TavolozzaIndici::paintEvent(QPaintEvent*) {
    QPainter pittore(this);
    for (const Cella& cella : Celle)
        pittore.fillRect(cella.Posto, QColor(RgbDaColore(ColoreDaIndiceAci(cella.Indice))));
    pittore.setPen(palette().color(QPalette::Mid));  // white ones can be seen too
    for (const Cella& cella : Celle)
        if (cella.Posto.width() > Passo) pittore.drawRect(cella.Posto.adjusted(0, 0, -1, -1));
    for (const Cella& cella : Celle)
        if (cella.Indice == Scelta || cella.Indice == SottoMouse)
            Cornice(pittore, QRectF(cella.Posto).adjusted(0.5, 0.5, -0.5, -0.5));
}

int TavolozzaIndici::IndiceIn(QPoint punto) const {
    for (const Cella& cella : Celle)
        if (cella.Posto.contains(punto)) return cella.Indice;
    return 0;
}

void TavolozzaIndici::Indica(int indice) {
    if (indice == SottoMouse) return;
    SottoMouse = indice;
    Indicato(indice);
    update();
}

void TavolozzaIndici::mouseMoveEvent(QMouseEvent* evento) {
    Indica(IndiceIn(evento->pos()));
}
void TavolozzaIndici::leaveEvent(QEvent*) {
    Indica(0);
}

void TavolozzaIndici::mousePressEvent(QMouseEvent* evento) {
    if (const int indice = IndiceIn(evento->pos())) Scelto(indice);
}

// The arrows go to the next cell on that side.
void TavolozzaIndici::keyPressEvent(QKeyEvent* evento) {
    const int tasto = evento->key();
    const QPoint verso(int(tasto == Qt::Key_Right) - int(tasto == Qt::Key_Left),
                       int(tasto == Qt::Key_Down) - int(tasto == Qt::Key_Up));
    if (verso.isNull()) return QWidget::keyPressEvent(evento);
    const auto attuale =
        std::find_if(Celle.begin(), Celle.end(), [&](auto& c) { return c.Indice == Scelta; });
    if (attuale == Celle.end()) return Scelto(Celle.front().Indice);
    const Cella* vicina = nullptr;
    int distanza = INT_MAX;
    for (const Cella& cella : Celle) {
        const QPoint d = cella.Posto.center() - attuale->Posto.center();
        const int avanti = QPoint::dotProduct(d, verso), fianco = d.manhattanLength() - std::abs(avanti);
        if (avanti <= 0 || fianco >= Singolo || avanti + fianco >= distanza) continue;
        distanza = avanti + fianco;
        vicina = &cella;
    }
    if (vicina) Scelto(vicina->Indice);
}

SpettroColori::SpettroColori(QWidget* genitore) : QWidget(genitore) {
    setMinimumSize(280, 180);
}

void SpettroColori::Mostra(Colore colore) {
    const QColor c(RgbDaColore(colore));
    if (c.hsvHueF() >= 0) Tonalita = c.hsvHueF();  // a grey has none: the hue stays
    Saturazione = c.hsvSaturationF();
    Valore = c.valueF();
    update();
}

void SpettroColori::resizeEvent(QResizeEvent*) {
    Striscia = {width() - LarghezzaStriscia - 4., 4, double(LarghezzaStriscia), height() - 8.};
    Quadrato = {4, 4, Striscia.left() - Spazio - 4, Striscia.height()};
}

void SpettroColori::paintEvent(QPaintEvent*) {
    QPainter pittore(this);
    QLinearGradient orizzontale(Quadrato.topLeft(), Quadrato.topRight());
    orizzontale.setColorAt(0, Qt::white);
    orizzontale.setColorAt(1, QColor::fromHsvF(float(Tonalita), 1, 1));
    pittore.fillRect(Quadrato, orizzontale);
    QLinearGradient verticale(Quadrato.topLeft(), Quadrato.bottomLeft());
    verticale.setColorAt(0, Qt::transparent);
    verticale.setColorAt(1, Qt::black);
    pittore.fillRect(Quadrato, verticale);

    QLinearGradient tonalita(Striscia.topLeft(), Striscia.bottomLeft());
    for (int i = 0; i <= 6; ++i) tonalita.setColorAt(i / 6., QColor::fromHsvF(float(i % 6) / 6, 1, 1));
    pittore.fillRect(Striscia, tonalita);

    const double y = Striscia.top() + Tonalita * Striscia.height();
    Cornice(pittore, {Striscia.left() - 2, y - 2, Striscia.width() + 4, 4});
    pittore.setRenderHint(QPainter::Antialiasing);
    const QPointF scelto(Quadrato.left() + Saturazione * Quadrato.width(),
                         Quadrato.top() + (1 - Valore) * Quadrato.height());
    pittore.setPen(QPen(Qt::white, 3));
    pittore.drawEllipse(scelto, 5, 5);
    pittore.setPen(QPen(Qt::black, 1));
    pittore.drawEllipse(scelto, 5, 5);
}

void SpettroColori::mousePressEvent(QMouseEvent* evento) {
    SuStriscia = evento->position().x() > Quadrato.right() + Spazio / 2;
    mouseMoveEvent(evento);
}

void SpettroColori::mouseMoveEvent(QMouseEvent* evento) {
    const QPointF p = evento->position();
    const double y = std::clamp((p.y() - Quadrato.top()) / Quadrato.height(), 0., 1.);
    if (SuStriscia) {
        Tonalita = y == 1 ? 0 : y;
    } else {
        Saturazione = std::clamp((p.x() - Quadrato.left()) / Quadrato.width(), 0., 1.);
        Valore = 1 - y;
    }
    const QColor c = QColor::fromHsvF(float(Tonalita), float(Saturazione), float(Valore));
    Scelto(ColoreRgb(c.red(), c.green(), c.blue()));
}
