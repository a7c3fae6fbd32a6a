#include "jobs/tables/table_edits.h"

#include <QtCore/QCryptographicHash>
#include <QtCore/QDateTime>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QThreadPool>

#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr size_t MassimiPassi = 1000;

// One thread, so that an older copy never overwrites a newer one.
QThreadPool& Scrittore() {
    static QThreadPool scrittore;
    scrittore.setMaxThreadCount(1);
    return scrittore;
}

}  // namespace

// Jobs of one name may stand in several folders.
QString FileSicurezza(const QString& file, const QString& finestra) {
    const QFileInfo info(PercorsoReale(file));
    const QByteArray cartella =
        QCryptographicHash::hash(info.absolutePath().toUtf8(), QCryptographicHash::Md5).toHex().left(8);
    return CartellaTemporanea() +
           QStringList{info.completeBaseName(), info.suffix(), finestra, cartella}.join('_') + ".sav";
}

bool ChiediSeRiprendere(const QString& file, const QString& sicurezza, Interlocutore& voce) {
    const QDateTime ora = QFileInfo(PercorsoReale(sicurezza)).lastModified();
    QString domanda = Componi(Traduci("Le modifiche a %s del %s non erano state confermate. Riprenderle?"),
                              {QFileInfo(file).fileName(), ora.toString("dd-MM-yyyy HH:mm")});
    if (QFileInfo(PercorsoReale(file)).lastModified() > ora)
        domanda += "\n\n" + Traduci("L'archivio è stato salvato dopo: riprendendole si torna indietro.");
    return voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi;
}

TabelleInModifica::~TabelleInModifica() {
    TogliCopieSicurezza();
}

bool TabelleInModifica::Apri(const QStringList& file, const QString& finestra, Interlocutore& voce) {
    bool aperte = true;
    for (const QString& nome : file) {
        const std::optional<Tabella> letta = ApriTabella(nome, voce);
        aperte &= letta.has_value();
        const Tabella tabella = letta.value_or(Tabella());
        Copie.push_back({nome, FileSicurezza(nome, finestra), tabella, tabella, tabella});
    }
    if (aperte)
        for (Copia& copia : Copie) Riprendi(copia, voce);
    return aperte;
}

void TabelleInModifica::Prendi(const Tabella& tabella) {
    Copie = {{{}, {}, tabella, tabella, tabella}};
    Passi.clear();
}

// An unfinished copy is offered once; what the user doesn't want goes.
void TabelleInModifica::Riprendi(Copia& copia, Interlocutore& voce) {
    if (!EsisteFile(copia.FileSicurezza)) return;
    const std::optional<Tabella> trovata = LeggiTabella(copia.FileSicurezza);
    if (trovata && trovata->Campi() == copia.Ora.Campi() &&
        ChiediSeRiprendere(copia.File, copia.FileSicurezza, voce)) {
        Passo();
        copia.Ora = copia.AlSicuro = *trovata;
        return;
    }
    QFile::remove(PercorsoReale(copia.FileSicurezza));
}

TabelleInModifica::Stato TabelleInModifica::StatoAttuale() const {
    Stato stato;
    for (const Copia& copia : Copie) stato.push_back(copia.Ora);
    return stato;
}

bool TabelleInModifica::Uguale(const Stato& stato) const {
    for (size_t i = 0; i < Copie.size(); ++i)
        if (!Copie[i].Ora.StessiDati(stato[i])) return false;
    return true;
}

void TabelleInModifica::Passo() {
    if (!Passi.empty() && Uguale(Passi.back())) return;
    Passi.push_back(StatoAttuale());
    if (Passi.size() > MassimiPassi) Passi.erase(Passi.begin());
}

bool TabelleInModifica::SiPuoAnnullare() const {
    return !Passi.empty() && (Passi.size() > 1 || !Uguale(Passi.back()));
}

bool TabelleInModifica::Annulla() {
    while (!Passi.empty() && Uguale(Passi.back())) Passi.pop_back();
    if (Passi.empty()) return false;
    for (size_t i = 0; i < Copie.size(); ++i) Copie[i].Ora = Passi.back()[i];
    Passi.pop_back();
    return true;
}

void TabelleInModifica::AnnullaTutto() {
    for (Copia& copia : Copie) copia.Ora = copia.Salvata;
    Passi.clear();
}

bool TabelleInModifica::Modificate() const {
    for (const Copia& copia : Copie)
        if (!copia.Ora.StessiDati(copia.Salvata)) return true;
    return false;
}

bool TabelleInModifica::Salva(Interlocutore& voce) {
    for (size_t i = 0; i < Copie.size(); ++i) {
        if (Copie[i].File.isEmpty() || Copie[i].Ora.StessiDati(Copie[i].Salvata)) continue;
        if (SalvaTabella(Copie[i].Ora, Copie[i].File, voce)) continue;
        // The tables belong together: those already written go back.
        while (i-- > 0)
            if (!Copie[i].Ora.StessiDati(Copie[i].Salvata)) ScriviTabella(Copie[i].Salvata, Copie[i].File);
        return false;
    }
    for (Copia& copia : Copie) copia.Salvata = copia.Ora;
    TogliCopieSicurezza();
    return true;
}

void TabelleInModifica::MettiAlSicuro() {
    for (Copia& copia : Copie) {
        if (copia.File.isEmpty() || copia.Ora.StessiDati(copia.AlSicuro)) continue;
        copia.AlSicuro = copia.Ora;
        Scrittore().start(
            [tabella = copia.Ora, file = copia.FileSicurezza] { ScriviTabella(tabella, file); });
    }
}

void TabelleInModifica::TogliCopieSicurezza() {
    Scrittore().waitForDone();
    for (Copia& copia : Copie) {
        if (!copia.File.isEmpty()) QFile::remove(PercorsoReale(copia.FileSicurezza));
        copia.AlSicuro = copia.Ora;
    }
}
