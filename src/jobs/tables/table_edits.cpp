#include "jobs/tables/table_edits.h"

#include <QtCore/QBuffer>
#include <QtCore/QFileInfo>

#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr size_t MassimiPassi = 1000;

std::optional<Tabella> DaByte(QByteArray byte, RigheVolute volute) {
    QBuffer file(&byte);
    file.open(QIODevice::ReadOnly);
    return LeggiTabella(file, nullptr, volute);
}

}  // namespace

bool TabelleInModifica::PrendiTabelle(const QStringList& file, Interlocutore& voce, bool ancheDaGuardare) {
    if (ancheDaGuardare) return PrendiOGuarda(Presa, file, DaGuardare, voce);
    DaGuardare = !Presa.Prendi(file);
    if (DaGuardare)
        voce.Messaggio(Componi(Traduci("%s è in uso da %s."),
                               {QFileInfo(file.front()).completeBaseName(), Presa.Chi()}) +
                           ' ' + Traduci("Nessuna modifica."),
                       IconaAvviso);
    return !DaGuardare;
}

bool TabelleInModifica::Apri(const QStringList& file, const QString& finestra, Interlocutore& voce,
                             Scopo scopo, bool ancheDaGuardare) {
    DaGuardare = scopo == PerGuardare;
    const bool prese = DaGuardare || PrendiTabelle(file, voce, ancheDaGuardare);
    bool aperte = prese;
    for (const QString& nome : file) {
        const std::optional<Tabella> letta = prese ? ApriTabella(nome, voce, Volute) : std::nullopt;
        aperte &= letta.has_value();
        const Tabella tabella = letta.value_or(Tabella());
        Copie.push_back({nome, tabella, tabella, tabella});
    }
    if (aperte && DaAggiungere) {
        const Tabella altra = DaAggiungere();
        Copie.push_back({{}, altra, altra, altra});
    }
    if (aperte && !DaGuardare) {
        Sicurezza = CopiaSicurezza(file, finestra);
        Riprendi(voce);
    }
    return aperte;
}

void TabelleInModifica::Prendi(const Tabella& tabella) {
    Copie = {{{}, tabella, tabella, tabella}};
    Passi.clear();
}

void TabelleInModifica::Lascia() {
    Sicurezza.Togli();
    Presa.Lascia();
}

// The tables belong together: all of them come back, or none.
void TabelleInModifica::Riprendi(Interlocutore& voce) {
    Stato trovato;
    const auto vale = [&](const CopiaSicurezza::Contenuti& contenuti) {
        trovato.clear();
        if (contenuti.size() != qsizetype(Copie.size())) return false;
        for (qsizetype i = 0; i < contenuti.size(); ++i) {
            const std::optional<Tabella> tabella = DaByte(contenuti[i], Volute);
            if (!tabella || tabella->Campi() != Copie[size_t(i)].Ora.Campi()) return false;
            trovato.push_back(*tabella);
        }
        return !Uguale(trovato);
    };
    if (!Sicurezza.Riprendi(voce, vale)) return;
    Passo();
    for (size_t i = 0; i < Copie.size(); ++i) Copie[i].Ora = trovato[i];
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

bool TabelleInModifica::Modificate() const {
    for (const Copia& copia : Copie)
        if (!copia.Ora.StessiDati(copia.Salvata)) return true;
    return false;
}

bool TabelleInModifica::Salva(Interlocutore& voce, std::vector<FileNuovo> altri) {
    std::vector<FileNuovo> file;
    QStringList nomi, cambiati;
    std::vector<const Copia*> salvate;
    for (const Copia& copia : Copie) {
        if (copia.File.isEmpty()) continue;
        // What was only read counts too: the others were changed to fit it.
        if (CambiataDaAltri(copia.Salvata, copia.File)) cambiati += copia.File;
        if (copia.Ora.StessiDati(copia.Salvata)) continue;
        salvate.push_back(&copia);
        file.push_back({copia.File, ByteTabella(copia.Ora)});
    }
    file.insert(file.end(), altri.begin(), altri.end());
    if (!file.empty()) {
        if (DaGuardare) {
            voce.Messaggio(
                Traduci("L'archivio era aperto in sola lettura: le modifiche non vengono salvate."),
                IconaAvviso);
            return false;
        }
        if (!cambiati.isEmpty() && !ChiediSeSostituire(cambiati, voce)) return false;
        for (const FileNuovo& nuovo : file) nomi += nuovo.Percorso;
        QString errore;
        if (!ScriviInsieme(SegnoInsieme(nomi.front()), file, &errore)) {
            voce.Messaggio(
                Componi(Traduci("Impossibile scrivere il file %s"), {nomi.join(", ")}) + "\n(" + errore + ')',
                SoloOk | IconaErrore);
            return false;
        }
        for (const Copia* copia : salvate) SegnaSalvata(copia->Salvata, copia->File);
    }
    for (Copia& copia : Copie) copia.Salvata = copia.AlSicuro = copia.Ora;
    Sicurezza.Togli();
    return true;
}

void TabelleInModifica::MettiAlSicuro() {
    if (DaGuardare) return;
    Presa.Rinnova();
    const bool nuovo =
        std::any_of(Copie.begin(), Copie.end(), [](const Copia& c) { return !c.Ora.StessiDati(c.AlSicuro); });
    if (!nuovo) return;
    QList<QByteArrayList> tabelle;
    for (Copia& copia : Copie) {
        copia.AlSicuro = copia.Ora;
        tabelle += ByteTabella(copia.Ora);
    }
    Sicurezza.Scrivi(tabelle);
}
