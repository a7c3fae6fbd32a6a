#include "forms/cell_click_widget.h"

#include <QtCore/QTimer>
#include <QtGui/QMouseEvent>
#include <QtWidgets/QAbstractItemView>
#include <QtWidgets/QApplication>

namespace {

class ClicNellaCella : public QObject {
 public:
    explicit ClicNellaCella(QAbstractItemView& griglia) : QObject(&griglia), Griglia(griglia) {
        griglia.viewport()->installEventFilter(this);
        Attesa.setSingleShot(true);
        connect(&Attesa, &QTimer::timeout, this, [this] {
            if (Cella == Griglia.currentIndex() && !Griglia.indexWidget(Cella) && Griglia.hasFocus())
                Griglia.edit(Cella);
        });
    }

 private:
    bool eventFilter(QObject*, QEvent* evento) override {
        if (evento->type() == QEvent::MouseButtonDblClick) Attesa.stop();
        if (evento->type() != QEvent::MouseButtonPress) return false;
        const auto* mouse = static_cast<QMouseEvent*>(evento);
        Cella = Griglia.indexAt(mouse->position().toPoint());
        const bool apre = mouse->button() == Qt::LeftButton && mouse->modifiers() == Qt::NoModifier &&
                          Cella.isValid() && Cella == Griglia.currentIndex() &&
                          Cella.flags() & Qt::ItemIsEditable;
        apre ? Attesa.start(QApplication::doubleClickInterval()) : Attesa.stop();
        return false;
    }

    QAbstractItemView& Griglia;
    QPersistentModelIndex Cella;
    QTimer Attesa;
};

}  // namespace

void ApriConUnClic(QAbstractItemView& griglia) {
    new ClicNellaCella(griglia);
}
