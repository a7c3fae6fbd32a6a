#include "forms/form_dialog.h"

#include <QtCore/QEvent>
#include <QtCore/QTimer>
#include <QtGui/QAccessible>
#include <QtWidgets/QAbstractItemView>
#include <QtWidgets/QAbstractScrollArea>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QTabBar>
#include <QtWidgets/QTabWidget>
#include <QtWidgets/QVBoxLayout>

#include "forms/keyboard_widget.h"
#include "platform/decimal_comma.h"
#include "platform/translate.h"

CampoNumero::CampoNumero(QWidget* genitore) : QLineEdit(genitore) {
    setMaximumWidth(160);
    // Italian keypads type a comma. Undo may bring it back.
    connect(this, &QLineEdit::textEdited, this, [this](const QString& scritto) {
        const qsizetype virgola = scritto.indexOf(',');
        if (isRedoAvailable() || virgola < 0 || !LeggiDecimale(scritto)) return;
        const int cursore = cursorPosition();
        setSelection(int(virgola), 1);
        insert(".");
        setCursorPosition(cursore);
    });
}

void CampoNumero::Mostra(double valore, int decimali) {
    ValoreMostrato = valore;
    TestoMostrato = decimali < 0 ? TestoReale(valore) : TestoReale(valore, decimali);
    setText(TestoMostrato);
}

void CampoNumero::MostraVuoto(double valore) {
    ValoreMostrato = valore;
    TestoMostrato.clear();
    clear();
}

std::optional<double> CampoNumero::Valore() const {
    if (!Cambiato()) return ValoreMostrato;
    return LeggiDecimale(ConMigliaia ? SenzaMigliaia(text()) : text());
}

namespace {

// A list opens at what its field says, which may have been typed.
class ApreAlSuoValore : public QObject {
    using QObject::QObject;

    bool eventFilter(QObject*, QEvent* evento) override {
        if (evento->type() != QEvent::Show) return false;  // others also come while the list is destroyed
        const auto& elenco = *static_cast<QComboBox*>(parent());
        elenco.view()->setCurrentIndex(elenco.model()->index(elenco.findText(elenco.currentText()), 0));
        return false;
    }
};

}  // namespace

void RendiLibero(QComboBox& elenco, QLineEdit* campo) {
    elenco.setEditable(true);
    if (campo) elenco.setLineEdit(campo);
    elenco.setCompleter(nullptr);
    elenco.setInsertPolicy(QComboBox::NoInsert);
    elenco.view()->installEventFilter(new ApreAlSuoValore(&elenco));
}

void TogliScheda(QTabBar& schede, int scheda) {
    schede.removeTab(scheda);
    QAccessible::deleteAccessibleInterface(
        QAccessible::uniqueId(QAccessible::queryAccessibleInterface(&schede)));
}

bool PassaCampo(QWidget& finestra, bool avanti) {
    const QWidgetList ordine = ComeSiLegge(finestra);
    const QWidget* attuale = finestra.focusWidget();
    const qsizetype quanti = ordine.size();
    qsizetype da = avanti ? -1 : quanti;
    for (qsizetype i = 0; i < quanti; i++)
        if (ordine[i] == attuale || ordine[i]->isAncestorOf(attuale)) da = i;
    for (qsizetype passo = 1; passo <= quanti; passo++) {
        QWidget* w = ordine[(da + (avanti ? passo : quanti - passo)) % quanti];
        if (!w->isEnabled() || !w->isVisibleTo(&finestra)) continue;
        w->setFocus(avanti ? Qt::TabFocusReason : Qt::BacktabFocusReason);
        return true;
    }
    return false;
}

FinestraDati::FinestraDati(QWidget* genitore, const QString& titolo, const QString& conferma)
    : QDialog(genitore),
      Campi(new QFormLayout),
      Pulsanti(new QDialogButtonBox(this)),
      CampiPagina(Campi),
      Errore(new QLabel(this)) {
    setWindowTitle(titolo);
    Pulsanti->addButton(conferma.isEmpty() ? Traduci("Ok") : conferma, QDialogButtonBox::AcceptRole)
        ->setDefault(true);
    Pulsanti->addButton(Traduci("Annulla"), QDialogButtonBox::RejectRole);
    connect(Pulsanti, &QDialogButtonBox::accepted, this, &QDialog::accept);
    connect(Pulsanti, &QDialogButtonBox::rejected, this, &QDialog::reject);

    auto* disposizione = new QVBoxLayout(this);
    disposizione->addLayout(Campi);
    disposizione->addWidget(Pulsanti);
    disposizione->setSizeConstraint(QLayout::SetMinimumSize);

    Errore->setStyleSheet("background: #fff4d6; color: #5c3c00; border: 1px solid #d9a400; padding: 4px;");
    Errore->setWordWrap(true);
    Errore->hide();
}

void FinestraDati::Pagina(const QString& titolo) {
    if (!Pagine) {
        Pagine = new QTabWidget(this);
        Pagine->setUsesScrollButtons(false);  // the window is as wide as its tabs
        Campi->addRow(Pagine);
    }
    auto* pagina = new QWidget(Pagine);
    Campi = CampiPagina = new QFormLayout(pagina);
    Pagine->addTab(pagina, titolo);
}

void FinestraDati::Gruppo(const QString& titolo) {
    auto* gruppo = new QGroupBox(titolo, this);
    CampiPagina->addRow(gruppo);
    Campi = new QFormLayout(gruppo);
}

void FinestraDati::PulsanteAvanti() {
    QPushButton* avanti = Pulsante(Traduci("Avanti"), [this] {
        Pagine->setCurrentIndex((Pagine->currentIndex() + 1) % Pagine->count());
    });
    avanti->setToolTip(Traduci("Passa alla pagina successiva"));
    Pulsanti->addButton(avanti, QDialogButtonBox::ActionRole);
}

QPushButton* FinestraDati::Pulsante(const QString& testo, const std::function<void()>& azione) {
    auto* pulsante = new QPushButton(testo, this);
    pulsante->setAutoDefault(false);
    connect(pulsante, &QPushButton::clicked, this, azione);
    return pulsante;
}

bool FinestraDati::Rifiuta(QWidget* campo, const QString& messaggio, QRect parte) {
    for (QWidget* w = campo; w != this; w = w->parentWidget())
        if (auto* pagine = qobject_cast<QTabWidget*>(w->parentWidget()->parentWidget()))
            pagine->setCurrentWidget(w);
    campo->setFocus();
    // Again when it was just left, and the next field is still to get the keyboard.
    QTimer::singleShot(0, campo, [campo] { campo->setFocus(); });
    campo->installEventFilter(this);
    if (campo->focusProxy()) campo->focusProxy()->installEventFilter(this);  // the list around the field
    if (auto* testo = qobject_cast<QLineEdit*>(campo)) testo->selectAll();
    if (auto* area = qobject_cast<QAbstractScrollArea*>(campo)) area->viewport()->installEventFilter(this);
    Errore->setText(messaggio);
    const int larghezza = std::min(width() - 16, Errore->fontMetrics().horizontalAdvance(messaggio) + 16);
    Errore->resize(larghezza, Errore->heightForWidth(larghezza));
    if (parte.isNull()) parte = campo->rect();
    QPoint sotto = campo->mapTo(this, parte.bottomLeft() + QPoint(0, 3));
    sotto.setX(std::clamp(sotto.x(), 8, std::max(8, width() - larghezza - 8)));
    if (sotto.y() + Errore->height() > height())
        sotto.setY(campo->mapTo(this, parte.topLeft()).y() - Errore->height() - 2);
    Errore->move(sotto);
    Errore->raise();
    Errore->show();
    return false;
}

// The message goes when the user turns to the field.
bool FinestraDati::eventFilter(QObject*, QEvent* evento) {
    if (evento->type() == QEvent::KeyPress || evento->type() == QEvent::MouseButtonPress) Errore->hide();
    return false;
}

void FinestraDati::accept() {
    Errore->hide();
    if (Applica()) QDialog::accept();
}
