#include <QtWidgets/QApplication>
#include <QtWidgets/QMessageBox>

#include "app/main_window.h"
#include "app/startup.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/single_instance.h"
#include "platform/text.h"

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

    if (!EsisteFile(FileIniPrincipale())) {
        QMessageBox::critical(nullptr, TitoloProgramma(),
                              Componi(Traduci("File Trelvo.INI non trovato in %s"), {CartellaProgramma()}));
        return 1;
    }

    TFinPrincipale finestra;
    davanti = &finestra;
    finestra.showMaximized();
    QTimer::singleShot(0, &finestra, [&] { finestra.Avvia(QApplication::arguments()); });
    return QApplication::exec();
}
