#include "forms/screen_fit_widget.h"

#include <QtGui/QScreen>
#include <QtWidgets/QApplication>
#include <QtWidgets/QDialog>
#include <QtWidgets/QFileDialog>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QScrollArea>
#include <QtWidgets/QScrollBar>
#include <QtWidgets/QStyle>
#include <QtWidgets/QVBoxLayout>

namespace {

constexpr int Bordo = 4;  // of the frame, at each side

// As large as its content, where there is room.
class Scorrevole : public QScrollArea {
 public:
    Scorrevole(QWidget* genitore, QWidget* contenuto) : QScrollArea(genitore) {
        setFrameShape(NoFrame);
        setWidgetResizable(true);
        setWidget(contenuto);
        connect(qApp, &QApplication::focusChanged, this, [this](QWidget*, QWidget* ora) {
            if (ora && isAncestorOf(ora)) ensureWidgetVisible(ora);
        });
    }
    QSize sizeHint() const override {
        const int barra = verticalScrollBar()->sizeHint().width();
        return widget()->sizeHint() + QSize(barra, barra);
    }
};

// The row that closes the window, if it has one.
QLayoutItem* UltimaRiga(QLayout& disposizione, int altezzaTesto) {
    auto* colonna = qobject_cast<QVBoxLayout*>(&disposizione);
    QLayoutItem* ultima = colonna && colonna->count() > 1 ? colonna->itemAt(colonna->count() - 1) : nullptr;
    return ultima && ultima->sizeHint().height() < 3 * altezzaTesto ? colonna->takeAt(colonna->count() - 1)
                                                                    : nullptr;
}

void FaiScorrere(QDialog& finestra) {
    QWidget* conTastiera = finestra.focusWidget();
    QLayout* disposizione = finestra.layout();
    QLayoutItem* ultima = UltimaRiga(*disposizione, finestra.fontMetrics().height());
    auto* contenuto = new QWidget;
    contenuto->setLayout(disposizione);
    disposizione->setSizeConstraint(QLayout::SetDefaultConstraint);
    finestra.setMinimumSize(0, 0);
    auto* colonna = new QVBoxLayout(&finestra);
    auto* scorre = new Scorrevole(&finestra, contenuto);
    colonna->addWidget(scorre, 1);
    if (ultima)
        ultima->widget() ? colonna->addWidget(ultima->widget()) : colonna->addLayout(ultima->layout());
    // At once, also in a window that is shown already: what follows finds everything as it was.
    scorre->show();
    for (QWidget* parte : contenuto->findChildren<QWidget*>(QString(), Qt::FindDirectChildrenOnly))
        if (!parte->testAttribute(Qt::WA_WState_ExplicitShowHide) || !parte->isHidden()) parte->show();
    if (conTastiera) conTastiera->setFocus();
}

}  // namespace

void StaNelloSchermo(QDialog& finestra) {
    if (!finestra.isWindow() || !finestra.layout() || qobject_cast<QMessageBox*>(&finestra) ||
        qobject_cast<QFileDialog*>(&finestra))
        return;
    const int titolo = finestra.style()->pixelMetric(QStyle::PM_TitleBarHeight);
    const QSize libero = finestra.screen()->availableSize() - QSize(2 * Bordo, titolo + 2 * Bordo);
    const QSize minima = finestra.layout()->totalMinimumSize();
    if (minima.width() > libero.width() || minima.height() > libero.height()) FaiScorrere(finestra);
    if (finestra.testAttribute(Qt::WA_Resized) && !(finestra.isVisible() && finestra.isMaximized()))
        finestra.resize(finestra.size().boundedTo(libero));
}
