#include "survey/import_panel_widget.h"

#include <QtWidgets/QFormLayout>
#include <QtWidgets/QRadioButton>

#include "forms/file_dialog.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/setting_rows.h"

PannelloImport::PannelloImport()
    : Importa(new QPushButton(Traduci("Importa"), this)),
      Gruppi(new QHBoxLayout(this)),
      Pulsanti(new QVBoxLayout) {
    Gruppi->setContentsMargins({});
    Gruppi->addStretch();
    Gruppi->addLayout(Pulsanti);
    Pulsanti->addStretch();
    Pulsanti->addWidget(Importa);
    Importa->setAutoDefault(false);
}

void PannelloImport::AggiungiGruppo(QWidget* gruppo) {
    Gruppi->insertWidget(Gruppi->count() - 2, gruppo);
}

QFormLayout* PannelloImport::NuovoGruppo(const QString& titolo) {
    auto* gruppo = new QGroupBox(titolo, this);
    AggiungiGruppo(gruppo);
    return new QFormLayout(gruppo);
}

QPushButton* PannelloImport::Pulsante(const QString& testo, const std::function<void()>& azione) {
    auto* pulsante = new QPushButton(testo, this);
    pulsante->setAutoDefault(false);
    connect(pulsante, &QPushButton::clicked, this, azione);
    Pulsanti->insertWidget(Pulsanti->count() - 1, pulsante);
    return pulsante;
}

PannelloFile::PannelloFile(const TestiFile& testi, const QString& filtri, const QString& sezione,
                           const QString& chiave)
    : Sezione(sezione),
      Chiave(chiave),
      File(new GruppoFile(testi, FileIni(FileIniPrincipale()).Testo(sezione, chiave),
                          [this, filtri, titolo = Traduci(testi.Scelta)](const QString& inizio) {
                              return ScegliFileDaAprire(this, titolo, filtri,
                                                        inizio.isEmpty() ? CartellaLavori() : inizio);
                          })),
      Aggiungi(new QRadioButton(Traduci("Aggiungi i nuovi dati"), this)),
      Cancella(new QRadioButton(Traduci("Cancella i dati esistenti"), this)) {
    AggiungiGruppo(File);
    File->Scelto = [this] {
        Importa->setEnabled(true);
        Scelto = true;
        FileScelto(File->File());
    };
    QFormLayout* dati = NuovoGruppo(Traduci("Il lavoro contiene già dei dati:"));
    dati->addRow(Aggiungi);
    dati->addRow(Cancella);
    Dati = Aggiungi->parentWidget();
    Aggiungi->setChecked(true);
    Importa->setEnabled(false);
}

void PannelloFile::MostraPresenti(int punti) {
    Dati->setEnabled(punti > 0);
}

bool PannelloFile::Sostituisce() const {
    return Cancella->isChecked();
}

std::optional<PuntiImportati> PannelloFile::Leggi(const Tabella& archivio, Interlocutore& voce) {
    if (!EsisteFile(File->File())) {
        voce.Messaggio(Traduci("ATTENZIONE: Il lavoro specificato non esiste"), IconaAvviso);
        return {};
    }
    ScriviVoci(FileIni(FileIniPrincipale()), std::vector<FileIni::Voce>{{Sezione, Chiave, File->Cartella()}},
               voce);
    Scelto = false;
    return LeggiFile(File->File(), Sostituisce() ? 0 : archivio.Righe(), voce);
}
