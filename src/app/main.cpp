#include <QtWidgets/QApplication>

#include "app/main_window.h"
#include "app/startup.h"
#include "platform/single_instance.h"

int main(int argc, char** argv) {
    QApplication applicazione(argc, argv);
    ImpostaLingua(LinguaInterfaccia());

    QWidget* davanti = nullptr;
    const IstanzaUnica istanza("trelvo", [&] {
        if (!davanti) return;
        davanti->setWindowState(davanti->windowState() & ~Qt::WindowMinimized);
        davanti->raise();
        davanti->activateWindow();
    });
    if (!istanza.Prima()) return 0;

    TFinPrincipale finestra;
    davanti = &finestra;
    finestra.show();
    return QApplication::exec();
}
