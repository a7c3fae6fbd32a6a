#include "platform/form_dialog.h"

#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QVBoxLayout>

#include "platform/numbers.h"
#include "platform/translate.h"

CampoNumero::CampoNumero(QWidget* genitore) : QLineEdit(genitore) {
    setMaximumWidth(160);
}

void CampoNumero::Mostra(double valore, int decimali) {
    ValoreMostrato = valore;
    TestoMostrato = TestoReale(valore, decimali);
    setText(TestoMostrato);
}

std::optional<double> CampoNumero::Valore() const {
    if (!Cambiato()) return ValoreMostrato;
    return LeggiReale(text());
}

FinestraDati::FinestraDati(QWidget* genitore, const QString& titolo)
    : QDialog(genitore), Campi(new QFormLayout), Errore(new QLabel(this)) {
    setWindowTitle(titolo);
    auto* pulsanti = new QDialogButtonBox(this);
    pulsanti->addButton(Traduci("Ok"), QDialogButtonBox::AcceptRole)->setDefault(true);
    pulsanti->addButton(Traduci("Annulla"), QDialogButtonBox::RejectRole);
    connect(pulsanti, &QDialogButtonBox::accepted, this, &QDialog::accept);
    connect(pulsanti, &QDialogButtonBox::rejected, this, &QDialog::reject);

    auto* disposizione = new QVBoxLayout(this);
    disposizione->addLayout(Campi);
    disposizione->addWidget(pulsanti);
    disposizione->setSizeConstraint(QLayout::SetMinimumSize);

    Errore->setStyleSheet("background: #fff4d6; color: #5c3c00; border: 1px solid #d9a400; padding: 4px;");
    Errore->setWordWrap(true);
    Errore->hide();
}

bool FinestraDati::Rifiuta(QWidget* campo, const QString& messaggio) {
    campo->setFocus();
    if (auto* testo = qobject_cast<QLineEdit*>(campo)) {
        testo->selectAll();
        connect(testo, &QLineEdit::textEdited, Errore, &QWidget::hide, Qt::UniqueConnection);
    }
    Errore->setText(messaggio);
    const int larghezza = std::min(width() - 16, Errore->fontMetrics().horizontalAdvance(messaggio) + 16);
    Errore->resize(larghezza, Errore->heightForWidth(larghezza));
    QPoint sotto = campo->mapTo(this, QPoint(0, campo->height() + 2));
    sotto.setX(std::clamp(sotto.x(), 8, std::max(8, width() - larghezza - 8)));
    if (sotto.y() + Errore->height() > height())
        sotto.setY(campo->mapTo(this, QPoint()).y() - Errore->height() - 2);
    Errore->move(sotto);
    Errore->raise();
    Errore->show();
    return false;
}

void FinestraDati::accept() {
    Errore->hide();
    if (Applica()) QDialog::accept();
}
