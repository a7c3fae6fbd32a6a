#include "cad/aids/drawing_button_widget.h"

#include <QtCore/QPointer>
#include <QtCore/QTimer>
#include <QtWidgets/QApplication>
#include <QtWidgets/QToolButton>

#include "cad/editor/editor.h"

void ChiediAlDisegno(Editor& editor, const std::function<void()>& avvia) {
    avvia();
    if (!editor.ComandoCorrente()) return;
    // Hidden by QDialog itself, a dialog would be over: the code that waits for it would go on.
    std::vector<QPointer<QWidget>> nascoste;
    while (QWidget* finestra = QApplication::activeModalWidget()) {
        finestra->QWidget::setVisible(false);
        nascoste.emplace_back(finestra);
    }
    editor.ComandoCorrente()->AllaFine = [nascoste] {
        // The click that ended the command is over before they are back.
        QTimer::singleShot(0, qApp, [nascoste] {
            for (auto finestra = nascoste.rbegin(); finestra != nascoste.rend(); ++finestra) {
                if (!*finestra) continue;
                (*finestra)->move((*finestra)->pos());  // or the desktop finds another place for it
                (*finestra)->QWidget::setVisible(true);
                (*finestra)->activateWindow();
            }
        });
    };
    editor.Aggiorna();
}

QToolButton* PulsanteDisegno(Editor& editor, QWidget* genitore, const std::function<void()>& avvia) {
    auto* pulsante = new QToolButton(genitore);
    pulsante->setText("->");
    pulsante->setToolTip(Traduci("Seleziona da grafica"));
    pulsante->setAccessibleName(pulsante->toolTip());
    QObject::connect(pulsante, &QToolButton::clicked, pulsante,
                     [&editor, avvia] { ChiediAlDisegno(editor, avvia); });
    return pulsante;
}
