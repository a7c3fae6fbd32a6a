#include "output/reports/pages_dialog.h"

#include <QtCore/QScopedValueRollback>
#include <QtGui/QKeyEvent>
#include <QtGui/QScreen>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QSpinBox>

#include "output/reports/pages.h"
#include "output/reports/preview_widget.h"
#include "output/reports/printers_dialog.h"

FinestraPagine::FinestraPagine(QWidget* genitore)
    : FinestraImpostazioni(genitore, Traduci("Stampa"), Traduci("Stampa")),
      Anteprima(new AnteprimaPagine(this)),
      Comandi(new QHBoxLayout) {
    const auto comando = [&](const QString& testo, const std::function<void()>& azione) {
        Comandi->addWidget(Pulsante(testo, azione));
    };
    comando(Traduci("Zoom In"), [this] { Anteprima->Ingrandisci(1); });
    comando(Traduci("Zoom Out"), [this] { Anteprima->Ingrandisci(-1); });
    comando(Traduci("Zoom Pag."), [this] { Anteprima->ZoomPagina(); });
}

FinestraPagine::~FinestraPagine() = default;

void FinestraPagine::RigheStampante(QString& stampante, QString& foglio) {
    NomeStampante = &stampante, NomeFoglio = &foglio;
    Stampante = new QComboBox(this);
    Stampante->addItems(Stampanti());
    const int nota = Stampante->findText(stampante);
    Stampante->setCurrentIndex(nota >= 0 ? nota : Stampante->findText(StampantePredefinita()));
    Foglio = new QComboBox(this);
    Imposta = Pulsante(Traduci("Imposta..."), [this] { ImpostaSua(); });
    Imposta->setToolTip(Traduci("Copie, fronte e retro, cassetto: le impostazioni della stampante"));
    auto* riga = new QHBoxLayout;
    riga->addWidget(Stampante, 1);
    riga->addWidget(Imposta);
    auto* etichetta = new QLabel(Traduci("Stampante:"), this);
    etichetta->setBuddy(Stampante);
    Campi->addRow(etichetta, riga);
    Riga(Traduci("Foglio:"), Foglio);
    connect(Stampante, &QComboBox::currentIndexChanged, this, [this] {
        Impostata.reset();  // it was another printer's
        ElencaFogli();
    });
    ElencaFogli();
}

void FinestraPagine::ElencaFogli() {
    const QString scelto = Foglio->count() ? Foglio->currentData().toString() : *NomeFoglio;
    const QSignalBlocker muto(Foglio);
    Foglio->clear();
    Formati = Fogli(Stampante->currentText());
    for (const QPageSize& formato : Formati) Foglio->addItem(formato.name(), formato.key());
    Foglio->setCurrentIndex(std::max(0, Foglio->findData(scelto)));
    Imposta->setEnabled(HaFinestraSua(Stampante->currentText()));
}

void FinestraPagine::ImpostaSua() {
    if (!Aggiorna()) return;
    StampanteScelta scelta{Stampante->currentText(), Formati[Foglio->currentIndex()],
                           Stampate->Formato().width() > Stampate->Formato().height(), Impostata};
    if (!ImpostaStampante(this, scelta)) return;
    Stampante->setCurrentText(scelta.Nome);
    Foglio->setCurrentIndex(std::max(0, Foglio->findData(scelta.Foglio.key())));
    Volgi(scelta.Orizzontale);
    MostraCampi();
    Impostata = scelta.Sua;
    Aggiorna();
}

void FinestraPagine::DisponiAnteprima() {
    // What the base made stands on the left now.
    auto* sinistra = new QWidget(this);
    QLayout* campi = layout();
    campi->setSizeConstraint(QLayout::SetDefaultConstraint);
    campi->setContentsMargins({});
    sinistra->setLayout(campi);
    auto* destra = new QVBoxLayout;
    destra->addWidget(Anteprima, 1);
    destra->addLayout(Comandi);
    auto* tutto = new QHBoxLayout(this);
    tutto->addWidget(sinistra);
    tutto->addLayout(destra, 1);
    const QSize schermo = screen()->availableSize();
    resize(std::min(1200, schermo.width() - 40), std::min(800, schermo.height() - 60));
    SeguiCampi();
    Aggiorna();
}

void FinestraPagine::SeguiCampi() {
    Ritardo.setSingleShot(true);
    Ritardo.setInterval(100);
    const auto aggiorna = [this] { Aggiorna(); };
    connect(&Ritardo, &QTimer::timeout, this, aggiorna);
    for (auto* casella : findChildren<QCheckBox*>()) connect(casella, &QCheckBox::toggled, this, aggiorna);
    for (auto* elenco : findChildren<QComboBox*>())
        connect(elenco, &QComboBox::currentIndexChanged, this, aggiorna);
    for (auto* numero : findChildren<QSpinBox*>()) connect(numero, &QSpinBox::valueChanged, this, aggiorna);
    for (auto* testo : findChildren<QLineEdit*>())
        connect(testo, &QLineEdit::editingFinished, this, aggiorna);
}

bool FinestraPagine::Aggiorna() {
    if (InStampa) return false;
    *NomeStampante = Stampante->currentText();
    *NomeFoglio = Foglio->currentData().toString();
    std::unique_ptr<PagineStampa> nuove = Prepara(Formati[Foglio->currentIndex()]);
    if (!nuove) return false;
    Stampate.swap(nuove);
    Anteprima->Mostra(Stampate.get());
    return true;
}

bool FinestraPagine::Stampa(const QString& titolo, const PagineStampa* pagine) {
    const QScopedValueRollback stampa(InStampa, true);
    return StampaPagine(this, pagine ? *pagine : *Stampate, Stampante->currentText(), titolo,
                        {Impostata, Cartella});
}

// Enter ends a field, it doesn't print.
void FinestraPagine::keyPressEvent(QKeyEvent* evento) {
    if (evento->key() != Qt::Key_Return && evento->key() != Qt::Key_Enter)
        FinestraImpostazioni::keyPressEvent(evento);
}
