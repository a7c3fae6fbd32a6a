#include <QtGui/QScreen>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QProxyStyle>
#include <clocale>

#include "app/application.h"
#include "app/help_dialogs.h"
#include "app/main_window.h"
#include "app/startup.h"
#include "platform/paths.h"
#include "platform/processes.h"
#include "platform/program_folders.h"
#include "platform/single_instance.h"
#include "platform/system_facts.h"
#include "platform/text.h"

// Buttons look alike in the windows of the program and in those that Qt makes.
class StileProgramma : public QProxyStyle {
    int styleHint(StyleHint quale, const QStyleOption* come, const QWidget* dove,
                  QStyleHintReturn* altro) const override {
        if (quale == SH_DialogButtonBox_ButtonsHaveIcons) return 0;
        return QProxyStyle::styleHint(quale, come, dove, altro);
    }
    // Some desktops with dark colours give none for the hints in empty fields.
    void polish(QPalette& colori) override {
        QProxyStyle::polish(colori);
        QColor suggerimenti = colori.color(QPalette::Text);
        suggerimenti.setAlphaF(0.5F);
        colori.setColor(QPalette::PlaceholderText, suggerimenti);
    }
    using QProxyStyle::polish;
};

int main(int argc, char** argv) {
    LimitaMemoria();
    Applicazione applicazione(argc, argv);
    // It has set the region of the system, and workbooks are written by a library that prints by it.
    std::setlocale(LC_NUMERIC, "C");
    QApplication::setStyle(new StileProgramma);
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
    applicazione.Interrotto = [&](const QString& perche) { finestra.Interrotto(perche); };
    applicazione.Termina = [&] {
        if (finestra.isVisible()) finestra.Termina();
        return finestra.isVisible();
    };
    QObject::connect(&applicazione, &QGuiApplication::commitDataRequest, &finestra,
                     &TFinPrincipale::LasciaSessione);
    // The system maximises in its own time, and the first drawing is fitted to the size at hand.
    const int titolo = finestra.style()->pixelMetric(QStyle::PM_TitleBarHeight);
    finestra.resize(finestra.screen()->availableSize() - QSize(0, titolo));
    finestra.showMaximized();
    QApplication::processEvents();
    presentazione->close();
    // From the event loop: there a lack of memory is caught.
    QTimer::singleShot(0, &finestra, [&] { finestra.Avvia(QApplication::arguments()); });
    AscoltaSistema(&QCoreApplication::quit);
    return QApplication::exec();
}
