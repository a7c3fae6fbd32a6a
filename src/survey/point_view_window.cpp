#include "survey/point_view_window.h"

#include <QtWidgets/QFormLayout>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QToolTip>

#include "platform/translate.h"

TFinVistaCompEditaInputManuale::TFinVistaCompEditaInputManuale(QWidget* genitore, ModelloTabella& modello,
                                                               GrigliaTabella& griglia)
    : QDialog(genitore), Navigatore(new QHBoxLayout), Modello(modello), Griglia(griglia) {
    setWindowTitle(Traduci("Vista compatta"));
    auto* disposizione = new QVBoxLayout(this);
    auto* campi = new QFormLayout;
    disposizione->addLayout(campi);
    disposizione->addLayout(Navigatore);
    auto* ok = new QPushButton(Traduci("Ok"), this);
    ok->setAutoDefault(false);
    connect(ok, &QPushButton::clicked, this, [this] { accept(); });
    disposizione->addWidget(ok, 0, Qt::AlignRight);

    const std::pair<const char*, const char*> righe[] = {{TESTO("Punto:"), "NUM"},
                                                         {TESTO("Descrizione:"), "DESCRIZION"},
                                                         {TESTO("Est:"), "EST"},
                                                         {TESTO("Nord:"), "NORD"},
                                                         {TESTO("Quota:"), "QUOTA1"}};
    for (const auto& [etichetta, campo] : righe) {
        auto* testo = new QLineEdit(this);
        testo->setFont(Griglia.font());
        testo->setMinimumWidth(testo->fontMetrics().horizontalAdvance('0') * 40);
        connect(testo, &QLineEdit::editingFinished, this, [this] { Memorizza(); });
        campi->addRow(Traduci(etichetta), testo);
        Campi.push_back({Modello.Dati().Campo(QString(campo)), testo});
    }
    std::rotate(Campi.begin() + 2, Campi.end() - 1, Campi.end());  // a point leaves its place last
    connect(&Modello, &ModelloTabella::Rifiutato, this,
            [this](const QModelIndex&, const QString& motivo) { Rifiuto = motivo; });
    connect(&Griglia, &GrigliaTabella::CellaCorrente, this, [this] {
        if (Mostrato.isValid() && Mostrato.row() == Griglia.currentIndex().row()) return;
        if (Memorizza())
            Mostra();
        else
            Griglia.setCurrentIndex(Mostrato);
    });
    Mostra();
}

void TFinVistaCompEditaInputManuale::Mostra() {
    Mostrato = Griglia.currentIndex();
    for (const auto& [colonna, testo] : Campi) {
        testo->setEnabled(Mostrato.isValid() && colonna >= 0);
        testo->setText(testo->isEnabled() ? Mostrato.sibling(Mostrato.row(), colonna).data().toString()
                                          : QString());
    }
    if (QLineEdit* nome = Campi.front().Testo; nome->text().isEmpty()) nome->setFocus();  // a new point
}

bool TFinVistaCompEditaInputManuale::Memorizza() {
    for (const auto& [colonna, testo] : Campi) {
        if (!testo->isModified() || !Mostrato.isValid()) continue;
        if (!Modello.setData(Mostrato.sibling(Mostrato.row(), colonna), testo->text(), Qt::EditRole)) {
            Rifiutato = testo;
            testo->setFocus();
            testo->selectAll();
            QToolTip::showText(testo->mapToGlobal(testo->rect().bottomLeft()), Rifiuto, testo);
            return false;
        }
        testo->setModified(false);
    }
    return true;
}

void TFinVistaCompEditaInputManuale::accept() {
    if (Memorizza()) QDialog::accept();
}

void TFinVistaCompEditaInputManuale::reject() {
    while (!Memorizza()) Rifiutato->setModified(false);
    QDialog::reject();
}
