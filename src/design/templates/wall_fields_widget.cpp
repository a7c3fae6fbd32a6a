#include "design/templates/wall_fields_widget.h"

#include <QtWidgets/QFormLayout>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QHBoxLayout>
#include <span>

#include "design/templates/element_archive.h"
#include "design/templates/project_settings.h"
#include "forms/form_dialog.h"
#include "platform/canvas.h"
#include "platform/decimal_comma.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

struct MisuraMuro {
    const char *Etichetta, *Rifiuto, *Spiegazione;
    double OperaDArte::*Valore;
};
constexpr MisuraMuro MisureMuro[] = {
    {TESTO("Db:"), TESTO("Valore di DB non ammesso: è necessario reinserirlo"), TESTO("Larghezza della base"),
     &OperaDArte::Db},
    {TESTO("Hb:"), TESTO("Valore di HB non ammesso: è necessario reinserirlo"), TESTO("Altezza della base"),
     &OperaDArte::Hb},
    {TESTO("Dc:"), TESTO("Valore di DC non ammesso: è necessario reinserirlo"),
     TESTO("Spessore del muro sopra la base"), &OperaDArte::Dc},
    {TESTO("Hc:"), TESTO("Valore di HC non ammesso: è necessario reinserirlo"),
     TESTO("Altezza del muro sopra la base"), &OperaDArte::Hc},
    {TESTO("Dp:"), TESTO("Valore di Dp non ammesso: è necessario reinserirlo"),
     TESTO("Sporgenza della base verso l'asse"), &OperaDArte::Dp},
    {TESTO("Profondità:"), TESTO("Valore di Profondità non ammesso: è necessario reinserirlo"),
     TESTO("Altezza del terreno sopra il fondo della base"), &OperaDArte::Prof}};

const char* const Ancoraggi[] = {
    TESTO("A - Interno"),       TESTO("B - Centro"),        TESTO("C - Esterno"),
    TESTO("D - Base centro"),   TESTO("E - Sopra centro"),  TESTO("1 - Base interno"),
    TESTO("2 - Base esterno"),  TESTO("3 - Piede esterno"), TESTO("4 - Piede interno"),
    TESTO("5 - Sopra esterno"), TESTO("6 - Sopra interno"), TESTO("7 - Piede interno"),
    TESTO("8 - Piede esterno")};
const char* const Sagome[] = {TESTO("U - Parte superiore"), TESTO("D - Parte inferiore"), TESTO("N - No")};

void Offri(QComboBox& campo, std::span<const char* const> testi) {
    for (const char* testo : testi) campo.addItem(Traduci(testo), QString(testo).section(' ', 0, 0));
}

void Scegli(QComboBox& campo, const QString& codice) {
    if (campo.findData(codice) < 0) campo.addItem(codice, codice);
    campo.setCurrentIndex(campo.findData(codice));
}

}  // namespace

CampiMuro::CampiMuro(const Lavoro& lavoro, bool diVecchioTipo, Interlocutore& voce)
    : DelLavoro(lavoro),
      Strati(CaricaStrati(lavoro)),
      DiVecchioTipo(diVecchioTipo),
      Anteprima(RgbDaColore(LeggiOpzioniProgetto(voce).Sfondo)) {
    auto* dati = new QGroupBox(Traduci("Dimensioni e dati"), this);
    auto* campi = new QFormLayout(dati);
    const auto ridisegna = [this] { Disegna(); };
    campi->addRow(Traduci("Nome:"), &Nome);
    if (!DiVecchioTipo) campi->addRow(Traduci("Nota:"), &Nota);

    for (const MisuraMuro& misura : MisureMuro) {
        auto* campo = new CampoNumero(this);
        campo->setToolTip(Traduci(misura.Spiegazione));
        campi->addRow(Traduci(misura.Etichetta), campo);
        connect(campo, &QLineEdit::textChanged, this, ridisegna);
        Misure.push_back(campo);
    }

    Offri(Interno, Ancoraggi), Offri(Esterno, Ancoraggi), Offri(Sagoma, Sagome);
    campi->addRow(DiVecchioTipo ? Traduci("Rif. interno:") : Traduci("Ancoraggio interno:"), &Interno);
    campi->addRow(DiVecchioTipo ? Traduci("Rif. esterno:") : Traduci("Ancoraggio esterno:"), &Esterno);
    if (!DiVecchioTipo) campi->addRow(Traduci("Sagoma di progetto:"), &Sagoma);
    campi->addRow(Traduci("Strato:"), &Strato);
    campi->addRow(&Avviso);
    for (QComboBox* scelta : {&Interno, &Esterno, &Sagoma, &Strato})
        connect(scelta, &QComboBox::currentIndexChanged, this, ridisegna);

    auto* figura = new QGroupBox(Traduci("Anteprima"), this);
    (new QHBoxLayout(figura))->addWidget(&Anteprima);
    auto* disposizione = new QHBoxLayout(this);
    disposizione->setContentsMargins({});
    disposizione->addWidget(dati);
    disposizione->addWidget(figura, 1);
    setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Expanding);
}

void CampiMuro::Mostra(const OperaDArte& muro) {
    Nome.setText(muro.Nome), Nota.setText(muro.Nota);
    MostraStrati(muro.Strato);
    for (size_t i = 0; i < Misure.size(); ++i) Misure[i]->setText(TestoReale(muro.*MisureMuro[i].Valore));
    Scegli(Interno, muro.RifInterno), Scegli(Esterno, muro.RifEsterno);
    if (!DiVecchioTipo) Scegli(Sagoma, muro.Sagoma);
}

// A wall needs a layer of its own kind. One that the job lacks is offered beside those that it has.
void CampiMuro::MostraStrati(int codice) {
    if (codice <= 0) codice = ArchivioElementi(DelLavoro).StratoMuro();
    Strato.clear();
    for (const RStrato& strato : Strati) Strato.addItem(strato.Nome, strato.Codice);
    if (IndiceStrato(Strati, codice) < 0)
        Strato.addItem(
            Componi(Traduci("Nuovo strato \"%s\""), {NomeStratoLibero(Strati, Traduci("Muro di sostegno"))}),
            codice);
    Strato.setCurrentIndex(Strato.findData(codice));
}

OperaDArte CampiMuro::Scritto() const {
    QStringList campi;
    for (const QLineEdit* misura : Misure) campi += ConPuntoDecimale(misura->text());
    for (const QComboBox* scelta : {&Interno, &Esterno, &Sagoma}) campi += scelta->currentData().toString();
    OperaDArte muro = LeggiMisure(campi.join(Separatore));
    muro.Nome = Nome.text().trimmed(), muro.Nota = Nota.text().trimmed().replace(Separatore, '&');
    muro.Strato = Strato.currentData().toInt();
    if (DiVecchioTipo) muro.Sagoma.clear();
    return muro;
}

std::optional<CampiMuro::Errore> CampiMuro::Sbagliato() const {
    for (size_t i = 0; i < Misure.size(); ++i)
        if (const std::optional<double> misura = LeggiDecimale(Misure[i]->text());
            !misura || (MisureMuro[i].Valore == &OperaDArte::Hc && *misura <= 0))
            return Errore{Misure[i], Traduci(MisureMuro[i].Rifiuto)};
    return {};
}

bool CampiMuro::AggiungiStrato() {
    return ArchivioElementi(DelLavoro).AggiungiStratoMuro(Strato.currentData().toInt());
}

void CampiMuro::Disegna() {
    const int codice = Strato.currentData().toInt();
    Avviso.setText(IndiceStrato(Strati, codice) >= 0
                       ? QString()
                       : Componi(Traduci("Strato %d mancante: Ok lo aggiunge al lavoro"), {codice}));
    Anteprima.Mostra(Scritto());
}

std::optional<bool> ChiediSeRinominare(Interlocutore& voce) {
    const Risposta risposta = voce.Messaggio(
        Traduci("Duplicare o rinominare l'opera d'arte ?\nSI = Duplica elemento\nNO = Rinomina (elimina "
                "vecchia elemento)"),
        SiNoAnnulla | IconaDomanda);
    if (risposta == RispostaAnnulla) return {};
    return risposta == RispostaNo;
}
