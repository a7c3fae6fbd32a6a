#include <QtWidgets/QApplication>

#include "forms/message_dialog.h"
#include "installer/installer_window.h"
#include "platform/online_update.h"
#include "platform/paths.h"
#include "platform/text.h"
#include "platform/translate.h"

int main(int argc, char** argv) {
    QApplication applicazione(argc, argv);
    const QString sorgente = QApplication::applicationDirPath() + '/';
    // Its pictures and dictionaries are those of the program that it brings.
    ImpostaCartelle(sorgente + "PRAVEL", sorgente + "PRAVEL");

    TFinMain finestra(sorgente);
    const QStringList argomenti = QApplication::arguments();
    finestra.Scelta.Collegamenti = !argomenti.contains("/NoCreateShortcut");
    // The program that has started it for its own update says where it stands.
    if (const qsizetype opzione = argomenti.indexOf(OpzioneAggiorna); opzione > 0)
        finestra.Scelta.Cartelle.Programma = argomenti.value(opzione + 1);
    if (finestra.Testi.Vuote() || !EsisteFile(finestra.Scelta.Cartelle.Sorgente + "List.lst")) {
        MostraMessaggio(nullptr, Componi(Traduci("In %s mancano i file da installare."), {sorgente}),
                        IconaErrore, "Trelset");
        return 1;
    }
    finestra.show();
    return QApplication::exec();
}
