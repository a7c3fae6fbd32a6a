#include "forms/message_dialog.h"

#include <QtWidgets/QApplication>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QPushButton>

#include "platform/translate.h"

// What no screen has room for is cut in the middle: the question stands at the end.
static QString Accorciato(const QString& testo) {
    constexpr qsizetype Inizio = 1500, Fine = 300;
    return testo.size() <= Inizio + Fine ? testo : testo.left(Inizio) + " ... " + testo.right(Fine);
}

Risposta MostraMessaggio(QWidget* genitore, const QString& testo, int stile, const QString& titolo) {
    const int icona = stile & 0xF0, pulsanti = stile & 0xF;
    QMessageBox::StandardButtons standard = QMessageBox::Ok;
    if (pulsanti == OkAnnulla) standard = QMessageBox::Ok | QMessageBox::Cancel;
    if (pulsanti == SiNo) standard = QMessageBox::Yes | QMessageBox::No;
    if (pulsanti == SiNoAnnulla) standard = QMessageBox::Yes | QMessageBox::No | QMessageBox::Cancel;

    QMessageBox finestra(genitore);
    finestra.setWindowTitle(titolo.isEmpty() && genitore ? genitore->window()->windowTitle() : titolo);
    finestra.setTextFormat(Qt::PlainText);
    const QString corto = Accorciato(testo);
    finestra.setText(corto);
    if (corto != testo) finestra.setDetailedText(testo);
    finestra.setIcon(icona == IconaErrore         ? QMessageBox::Critical
                     : icona == IconaDomanda      ? QMessageBox::Question
                     : icona == IconaAvviso       ? QMessageBox::Warning
                     : icona == IconaInformazione ? QMessageBox::Information
                                                  : QMessageBox::NoIcon);
    finestra.setStandardButtons(standard);
    if (standard & QMessageBox::Ok) finestra.button(QMessageBox::Ok)->setText(Traduci("Ok"));
    const bool secondo = stile & SecondoPredefinito;
    finestra.setDefaultButton(stile & TerzoPredefinito      ? QMessageBox::Cancel
                              : standard & QMessageBox::Yes ? secondo ? QMessageBox::No : QMessageBox::Yes
                              : secondo                     ? QMessageBox::Cancel
                                                            : QMessageBox::Ok);

    QApplication::setOverrideCursor(Qt::ArrowCursor);
    const int premuto = finestra.exec();
    QApplication::restoreOverrideCursor();
    switch (premuto) {
        case QMessageBox::Yes:
            return RispostaSi;
        case QMessageBox::No:
            return RispostaNo;
        case QMessageBox::Cancel:
            return RispostaAnnulla;
        default:
            return RispostaOk;
    }
}
