#include "forms/list_dialog.h"

#include <QtCore/QTimer>
#include <QtWidgets/QHBoxLayout>

#include "platform/translate.h"

FinestraElenco::FinestraElenco(QWidget* genitore, const QString& titolo, const QString& elenco,
                               const QString& nuovo)
    : FinestraDati(genitore, titolo),
      Elenco(this),
      Nuovo(Pulsante(nuovo,
                     [this] {
                         if (Tieni()) Aggiungi();
                     })),
      Togli(Pulsante(Traduci("Elimina"),
                     [this] {
                         if (Corrente >= 0) Elimina();
                     })),
      ComandiElenco(new QHBoxLayout) {
    Elenco.setAccessibleName(elenco);
    Elenco.setMinimumSize(420, 150);
    Elenco.setFocus();
    Riga(&Elenco);
    ComandiElenco->addStretch();
    ComandiElenco->addWidget(Nuovo);
    ComandiElenco->addWidget(Togli);
    Campi->addRow(ComandiElenco);

    // A line whose data were refused stays until they are right.
    connect(&Elenco, &QListWidget::currentRowChanged, this, [this](int scelta) {
        if (scelta == Corrente) return;
        if (!Tieni()) return QTimer::singleShot(0, this, [this] { Elenco.setCurrentRow(Corrente); });
        Corrente = scelta;
        Mostra();
    });
}

void FinestraElenco::PrendiLasciando(const QLineEdit& campo) {
    connect(&campo, &QLineEdit::editingFinished, this, [this] {
        if (isVisible()) Tieni();  // what Esc gave up is not taken
    });
}

bool FinestraElenco::Tieni() {
    if (Corrente >= 0 && !Prendi()) return false;
    ScriviRighe();
    return true;
}

void FinestraElenco::ScriviRighe() {
    const QStringList righe = Righe();
    while (Elenco.count() > righe.size()) delete Elenco.takeItem(Elenco.count() - 1);
    while (Elenco.count() < righe.size()) Elenco.addItem(QString());
    for (int i = 0; i < Elenco.count(); ++i) Elenco.item(i)->setText(righe[i]);
}

void FinestraElenco::Aggiorna(int corrente) {
    const QSignalBlocker fermo(Elenco);
    ScriviRighe();
    Elenco.setCurrentRow(corrente);
    Corrente = Elenco.currentRow();
    Mostra();
}
