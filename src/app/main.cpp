#include <QtGui/QScreen>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QStyle>

#include "app/application.h"
#include "app/help_dialogs.h"
#include "app/main_window.h"
#include "app/startup.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/single_instance.h"
#include "platform/system_facts.h"
#include "platform/text.h"

int main(int argc, char** argv) {
    LimitaMemoria();
    Applicazione applicazione(argc, argv);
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

    const std::unique_ptr<QWidget> presentazione = MostraPresentazione();
    TFinPrincipale finestra;
    davanti = &finestra;
    applicazione.SenzaMemoria = [&] { finestra.SenzaMemoria(); };
    // The system maximises in its own time, and the first drawing is fitted to the size at hand.
    const int titolo = finestra.style()->pixelMetric(QStyle::PM_TitleBarHeight);
    finestra.resize(finestra.screen()->availableSize() - QSize(0, titolo));
    finestra.showMaximized();
    QApplication::processEvents();
    presentazione->close();
    // From the event loop: there a lack of memory is caught.
    QTimer::singleShot(0, &finestra, [&] { finestra.Avvia(QApplication::arguments()); });
    return QApplication::exec();
}
