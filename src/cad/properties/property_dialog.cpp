#include "cad/properties/property_dialog.h"

#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QLabel>

#include "cad/entities/kinds.h"
#include "cad/properties/choice_lists_widget.h"
#include "cad/tables/names.h"
#include "forms/color_dialog.h"
#include "platform/numbers.h"

FinestraProprieta::FinestraProprieta(Editor& editor, QWidget* genitore, const InfoEntita& entita)
    : FinestraDati(genitore, Traduci(CercaTipo(entita.Tipo)->Nome)),
      Editor_(editor),
      Ucs(editor.impostazioni),
      E(entita),
      Colonne(new QHBoxLayout) {
    Pulsanti->clear();
    PulsantePrecedente = Pulsanti->addButton(Traduci("Prec."), QDialogButtonBox::ActionRole);
    PulsanteSuccessiva = Pulsanti->addButton(Traduci("Succ."), QDialogButtonBox::ActionRole);
    QPushButton* chiudi = Pulsanti->addButton(Traduci("Chiudi"), QDialogButtonBox::ActionRole);
    PulsantePrecedente->setToolTip(Traduci("Entità selezionata precedente"));
    PulsanteSuccessiva->setToolTip(Traduci("Entità selezionata successiva"));
    for (QPushButton* pulsante : {PulsantePrecedente, chiudi}) pulsante->setAutoDefault(false);
    PulsanteSuccessiva->setDefault(true);
    setTabOrder(PulsantePrecedente, PulsanteSuccessiva);
    setTabOrder(PulsanteSuccessiva, chiudi);
    connect(PulsanteSuccessiva, &QPushButton::clicked, this, &QDialog::accept);
    connect(PulsantePrecedente, &QPushButton::clicked, this, [this] { Esci(Precedente); });
    connect(chiudi, &QPushButton::clicked, this, [this] { Esci(Chiusura); });
    Campi->addRow(Colonne);
    Colonna();
}

void FinestraProprieta::AbilitaUscite(bool successiva, bool precedente) {
    PulsanteSuccessiva->setEnabled(successiva);
    PulsantePrecedente->setEnabled(precedente);
}

void FinestraProprieta::Colonna() {
    if (UltimaColonna) UltimaColonna->addStretch();
    Colonne->addLayout(UltimaColonna = new QVBoxLayout);
}

QGroupBox* FinestraProprieta::Gruppo(const QString& titolo) {
    auto* gruppo = new QGroupBox(titolo, this);
    UltimaColonna->addWidget(gruppo);
    Righe = new QFormLayout(gruppo);
    Righe->setFieldGrowthPolicy(QFormLayout::AllNonFixedFieldsGrow);
    return gruppo;
}

void FinestraProprieta::Sotto(const QString& titolo, QWidget* contenuto) {
    auto* gruppo = new QGroupBox(titolo, this);
    (new QVBoxLayout(gruppo))->addWidget(contenuto);
    Campi->addRow(gruppo);
}

CampoNumero* FinestraProprieta::Numero(const QString& etichetta, Collegamento<double> valore, Limite ammessi,
                                       int decimali) {
    auto* campo = new CampoNumero(this);
    Riga(etichetta, campo);
    Numeri.push_back({campo, std::move(valore), ammessi, decimali});
    connect(campo, &QLineEdit::editingFinished, this, [this, i = Numeri.size() - 1] {
        if (Numeri[i].Campo->Cambiato() && Accetta(Numeri[i])) Cambiata();
    });
    return campo;
}

CampoNumero* FinestraProprieta::Numero(const QString& etichetta, Collegamento<double> valore,
                                       Limite ammessi) {
    return Numero(etichetta, std::move(valore), ammessi, Editor_.impostazioni.DecimaliCoordinate);
}

void FinestraProprieta::Angolo(const QString& etichetta, const Collegamento<double>& angolo,
                               ModoAngolo modo) {
    UnitaAngoli unita = Editor_.disegno.Valori.Angoli;
    if (modo == Giro) unita.DirezioneAngoli = 0;
    const auto leggi = [=, this] {
        return ConvertiAngolo(1, Ucs.ConvertiAngoloUcs(SistemaUcs::AUtente, angolo.Leggi()), unita);
    };
    const auto scrivi = [=, this](double v) {
        angolo.Scrivi(Ucs.ConvertiAngoloUcs(SistemaUcs::AMondo, ConvertiAngolo(0, v, unita)));
    };
    Numero(etichetta, {leggi, scrivi}, Qualsiasi, Editor_.disegno.Valori.DecimaliAngoli);
}

void FinestraProprieta::Coordinate(const Collegamento<Punto3>& punto, const QString& qualePunto) {
    const auto coordinata = [&](const QString& nome, double Punto3::*quale, Limite ammessi = Qualsiasi) {
        Numero(qualePunto.isEmpty() ? nome + ':' : nome + ' ' + qualePunto + ':',
               {[=, this] { return Utente(punto.Leggi()).*quale; },
                [=, this](double v) {
                    Punto3 p = Utente(punto.Leggi());
                    p.*quale = v;
                    punto.Scrivi(Ucs.ConvertiPuntoUcs(SistemaUcs::AMondo, p));
                }},
               ammessi);
    };
    coordinata(Traduci("Est"), &Punto3::Est);
    coordinata(Traduci("Nord"), &Punto3::Nord);
    coordinata(Traduci("Quota"), &Punto3::Quota, Quota);
}

void FinestraProprieta::Scelta(const QString& etichetta, QComboBox* elenco, Collegamento<int> indice) {
    Riga(etichetta, elenco);
    Mostre.push_back([=] { elenco->setCurrentIndex(indice.Leggi()); });
    connect(elenco, &QComboBox::activated, this, [=, this](int scelto) {
        if (scelto == indice.Leggi()) return;
        indice.Scrivi(scelto);
        Cambiata();
    });
}

void FinestraProprieta::Layer(const Collegamento<int>& layer) {
    Scelta(Traduci("Layer:"), ElencoLayer(Editor_.disegno, this), layer);
}

void FinestraProprieta::TipoLinea(const Collegamento<int>& codice) {
    const Tabelle& tabelle = Editor_.disegno.Tab();
    Scelta(Traduci("Tipolinea:"), ElencoTipiLinea(Editor_.disegno, this),
           {[=, &tabelle] { return IndiceDaTipoLinea(codice.Leggi(), tabelle); },
            [=, &tabelle](int indice) { codice.Scrivi(TipoLineaDaIndice(indice, tabelle)); }});
}

void FinestraProprieta::Colore(const QString& etichetta, Collegamento<::Colore> colore) {
    auto* pulsante = new PulsanteColore(this, Editor_.disegno.ColoreEffettivo(ColoreDaLayer, E.Layer));
    Riga(etichetta, pulsante);
    Mostre.push_back([=] { pulsante->Mostra(colore.Leggi()); });
    pulsante->Cambiato = [=, this] {
        colore.Scrivi(pulsante->Colore());
        Cambiata();
    };
}

void FinestraProprieta::Riga(const QString& etichetta, QWidget* campo) {
    Righe->addRow(etichetta, campo);
}

void FinestraProprieta::Testo(const QString& etichetta, const Collegamento<QString>& testo) {
    auto* campo = new QLineEdit(testo.Leggi(), this);
    Riga(etichetta, campo);
    connect(campo, &QLineEdit::textEdited, this, [=, this](const QString& nuovo) {
        testo.Scrivi(nuovo);
        Cambiata();
    });
}

void FinestraProprieta::Spunta(const QString& testo, Collegamento<bool> valore) {
    auto* casella = new QCheckBox(testo, this);
    Righe->addRow(casella);
    Mostre.push_back([=] { casella->setChecked(valore.Leggi()); });
    connect(casella, &QCheckBox::clicked, this, [=, this](bool attiva) {
        valore.Scrivi(attiva);
        Cambiata();
    });
}

void FinestraProprieta::Misura(const QString& etichetta, std::function<QString()> testo) {
    auto* valore = new QLabel(this);
    valore->setTextInteractionFlags(Qt::TextSelectableByMouse);
    Riga(etichetta, valore);
    Mostre.push_back([=] { valore->setText(testo()); });
}

void FinestraProprieta::Estremo(const QString& titolo, std::function<Punto3()> punto) {
    Gruppo(titolo);
    Misura(Traduci("Est:"), [=, this] { return Metri(Utente(punto()).Est); });
    Misura(Traduci("Nord:"), [=, this] { return Metri(Utente(punto()).Nord); });
    Misura(Traduci("Quota:"), [=, this] {
        const double quota = Utente(punto()).Quota;
        return HaQuota(quota) ? Metri(quota) : QString("-");
    });
}

void FinestraProprieta::Aspetto(bool conTipoLinea) {
    Gruppo(Traduci("Aspetto"));
    Layer({[this] { return E.Layer; }, [this](int v) { ImpostaLayer(v); }});
    if (conTipoLinea) TipoLinea({[this] { return E.TipoLinea; }, [this](int v) { ImpostaTipoLinea(v); }});
    Colore(Traduci("Colore:"), {[this] { return E.Colore; }, [this](::Colore v) { ImpostaColore(v); }});
    Spunta(Traduci("Congelato"), E.Congelata);
    Misura(Traduci("Gestore:"), [this] { return '$' + QString::number(E.Handle, 16).toUpper(); });
}

bool FinestraProprieta::AncheVertici(const char* domanda, const char* titolo) {
    return Editor_.voce.Messaggio(Traduci(domanda), SiNo, Traduci(titolo)) == RispostaSi;
}

void FinestraProprieta::GruppoPassi(const QString& nome, std::function<int()> numero) {
    QGroupBox* gruppo = Gruppo(nome);
    auto* passi = new QHBoxLayout;
    passi->setSpacing(2);
    const auto pulsante = [&](const QString& testo, bool indietro, std::function<int()> a) {
        QPushButton* nuovo = Pulsante(testo, [=, this] { Vai(a()); });
        nuovo->setMinimumWidth(nuovo->fontMetrics().horizontalAdvance(testo) + 16);
        passi->addWidget(nuovo);
        Mostre.push_back([=, this] { nuovo->setEnabled(indietro ? Corrente > 0 : Corrente < numero() - 1); });
    };
    pulsante(Traduci("Primo"), true, [] { return 0; });
    pulsante(Traduci("Prec."), true, [this] { return Corrente - 1; });
    pulsante(Traduci("Succ."), false, [this] { return Corrente + 1; });
    pulsante(Traduci("Ultimo"), false, [=] { return numero() - 1; });
    Righe->addRow(passi);
    Mostre.push_back([=, this] {
        gruppo->setTitle(nome + ' ' + QString::number(Corrente + 1) + '/' + QString::number(numero()));
    });
}

std::optional<double> FinestraProprieta::Valore(const CampoLegato& campo) {
    if (campo.Ammessi == Quota && campo.Campo->text().trimmed().isEmpty()) return SenzaQuota;
    const std::optional<double> valore = campo.Campo->Valore();
    const bool ammesso =
        valore && (campo.Ammessi != Positivo || *valore > 0) && (campo.Ammessi != NonZero || *valore != 0);
    return ammesso ? valore : std::nullopt;
}

void FinestraProprieta::Mostra(const CampoLegato& campo) {
    const double valore = campo.Valore.Leggi();
    if (campo.Ammessi == Quota && !HaQuota(valore))
        campo.Campo->MostraVuoto(valore);
    else
        campo.Campo->Mostra(valore, campo.Decimali);
}

// Takes over what was typed; false when it is no value for the field.
bool FinestraProprieta::Accetta(const CampoLegato& campo) {
    const std::optional<double> valore = Valore(campo);
    if (!valore) return false;
    campo.Valore.Scrivi(*valore);
    Mostra(campo);
    return true;
}

bool FinestraProprieta::Applica() {
    for (const CampoLegato& campo : Numeri) {
        if (!campo.Campo->Cambiato()) continue;
        if (!Accetta(campo)) return Rifiuta(campo.Campo, Traduci("Valore non valido"));
        LaModificata = true;
    }
    return true;
}

void FinestraProprieta::Cambiata() {
    LaModificata = true;
    MostraTutto();
}

// What was typed and isn't right yet stays for the user to mend.
void FinestraProprieta::MostraTutto() {
    for (const CampoLegato& campo : Numeri)
        if (!campo.Campo->Cambiato()) Mostra(campo);
    for (const auto& mostra : Mostre) mostra();
}

void FinestraProprieta::Esci(Uscita uscita) {
    if (!Applica()) return;
    if (LaModificata) Completa();
    done(uscita);
}

// Esc and the cross of the window give up what was typed wrong; the buttons refuse it.
void FinestraProprieta::reject() {
    for (const CampoLegato& campo : Numeri)
        if (!Valore(campo)) Mostra(campo);
    Esci(Chiusura);
}

void FinestraProprieta::showEvent(QShowEvent* evento) {
    UltimaColonna->addStretch();
    MostraTutto();
    Numeri[0].Campo->setFocus();  // not in a text of several lines: Enter goes on to the next entity
    FinestraDati::showEvent(evento);
}

void FinestraProprieta::Vai(int parte) {
    if (!Applica()) return;
    Corrente = parte;
    MostraTutto();
}

QString FinestraProprieta::Metri(double valore) const {
    return TestoReale(valore, Editor_.impostazioni.DecimaliCoordinate);
}

QString FinestraProprieta::Gradi(double radianti) const {
    const ValoriCorrenti& valori = Editor_.disegno.Valori;
    return TestoReale(ConvertiAngolo(1, radianti, valori.Angoli), valori.DecimaliAngoli);
}

QString FinestraProprieta::Ampiezza(double radianti) const {
    const ValoriCorrenti& valori = Editor_.disegno.Valori;
    return TestoReale(radianti / valori.Angoli.FattoreAngoli, valori.DecimaliAngoli);
}
