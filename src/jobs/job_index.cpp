#include "jobs/job_index.h"

#include <QtCore/QDir>
#include <algorithm>

#include "jobs/tables/table_file.h"
#include "jobs/tables/table_lock.h"
#include "jobs/tables/table_order.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// What a crash has left, also of jobs that stand in no list. Whoever holds a job may be about to change the
// list: what was written for that stays.
void ConcludiTutti(const QString& cartella) {
    const QString indice = cartella + FileIndiceLavori;
    const QDir dove(PercorsoReale(cartella));
    QStringList nomi;
    for (const QString& file : dove.entryList({"*.CAMBIO", "*~*", "*.LCK"}, QDir::Files | QDir::Hidden))
        nomi += file.section('.', 0, 0);
    nomi.removeDuplicates();
    bool liberi = true;
    for (const QString& nome : nomi) liberi &= PresaTabelle().PrendiLavoro(cartella + nome + ArchivioPunti);
    PresaTabelle presa;
    if (!nomi.isEmpty() && liberi && dove.entryList({"*.CAMBIO"}, QDir::Files).isEmpty() &&
        presa.PrendiLavoro(indice))
        TogliResti(SegnoInsieme(indice), [](const QString& nome, bool) { return nome == FileIndiceLavori; });
}

// The jobs whose points lie in a folder. Those under a name that none can have are told with the reason.
QStringList NomiPresenti(const QString& cartella, Interlocutore& voce) {
    QStringList nomi;
    for (const QFileInfo& file : QDir(PercorsoReale(cartella)).entryInfoList({"*.qew"}, QDir::Files)) {
        InterlocutoreMuto muto;
        if (const QString nome = NomeDaFile(file.fileName(), muto); !nome.isEmpty())
            nomi += nome;
        else
            voce.ScriviMessaggio(
                Componi(Traduci("%s non è in elenco. %s"),
                        {file.fileName(), muto.Messaggi.empty() ? "" : muto.Messaggi.back()}));
    }
    return nomi;
}

std::optional<Tabella> NuovoIndice(const QString& cartella, Interlocutore& voce) {
    QString errore;
    std::optional<Tabella> indice = NuovaTabella(StrutturaIndice, cartella + FileIndiceLavori, &errore);
    if (!indice) {
        voce.Messaggio(errore, SoloOk | IconaErrore);
        return {};
    }
    std::vector<DatiGenerali> lavori;
    InterlocutoreMuto muto;  // who lists the jobs tells of the others
    for (const QString& nome : NomiPresenti(cartella, muto)) lavori.emplace_back().Nome = nome;
    AggiungiRecord(*indice, lavori);
    if (!SalvaTabella(*indice, cartella + FileIndiceLavori, voce)) return {};
    return indice;
}

std::optional<Tabella> ApriIndice(const QString& cartella, Interlocutore& voce) {
    const QString file = cartella + FileIndiceLavori;
    ConcludiTutti(cartella);
    if (!EsisteFile(file)) return NuovoIndice(cartella, voce);
    QString errore;
    std::optional<Tabella> indice = LeggiTabella(file, &errore);
    if (indice && indice->Campo(u"NOME") < 0) {
        indice.reset();
        errore = Traduci("Manca il campo NOME");
    }
    if (indice) return indice;
    const QString copia = cartella + "QNDWORK.OLD";
    const QString domanda = Traduci(
        "File %s occupato o non corretto\n(%s)\n\nRifare l'elenco dai lavori presenti, senza i loro dati "
        "generali?\nIl file attuale resta come %s.");
    const bool rifai = voce.Messaggio(Componi(domanda, {file, errore, copia}),
                                      SiNo | IconaAvviso | SecondoPredefinito) == RispostaSi;
    if (!rifai || !CopiaFile(file, copia)) return {};
    return NuovoIndice(cartella, voce);
}

bool EIntero(const Lavoro& lavoro) {
    return std::ranges::all_of(TabelleLavoro,
                               [&](const TabellaLavoro& t) { return EsisteFile(lavoro.File(t.Estensione)); });
}

// Jobs that are whole, though nobody has listed them yet.
void AggiungiNonElencati(Tabella& indice, const QString& cartella, Interlocutore& voce) {
    const IndiceNomi elencati(indice, indice.Campo(u"NOME"));
    std::vector<DatiGenerali> nuovi;
    for (const QString& nome : NomiPresenti(cartella, voce))
        if (elencati.Trova(nome) < 0 && EIntero({cartella, nome})) nuovi.emplace_back().Nome = nome;
    if (nuovi.empty()) return;
    InterlocutoreMuto muto;
    AggiungiRecord(indice, nuovi);
    SalvaTabella(indice, cartella + FileIndiceLavori, muto);
}

int Riga(const Tabella& indice, const Lavoro& lavoro) {
    return IndiceNomi(indice, indice.Campo(u"NOME")).Trova(lavoro.Nome);
}

}  // namespace

std::optional<std::vector<DatiGenerali>> ElencoLavori(const QString& cartella, Interlocutore& voce) {
    std::optional<Tabella> indice = ApriIndice(cartella, voce);
    if (!indice) return {};
    AggiungiNonElencati(*indice, cartella, voce);
    std::vector<DatiGenerali> lavori = LeggiRecord<DatiGenerali>(*indice);
    // A name with a folder would lead out of this one.
    std::erase_if(lavori,
                  [](const DatiGenerali& l) { return l.Nome.contains('/') || l.Nome.contains('\\'); });
    return lavori;
}

std::optional<DatiGenerali> LeggiDatiGenerali(const Lavoro& lavoro, Interlocutore& voce) {
    const std::optional<Tabella> indice = ApriIndice(lavoro.Cartella, voce);
    const int riga = indice ? Riga(*indice, lavoro) : -1;
    if (riga < 0) return {};
    return Legame<DatiGenerali>(*indice).Leggi(*indice, riga);
}

static std::optional<Tabella> Con(const Lavoro& lavoro, DatiGenerali dati, Interlocutore& voce) {
    std::optional<Tabella> indice = ApriIndice(lavoro.Cartella, voce);
    if (!indice) return {};
    dati.Nome = lavoro.Nome;
    const int riga = Riga(*indice, lavoro);
    if (!Legame<DatiGenerali>(*indice).Scrivi(*indice, riga < 0 ? indice->Aggiungi() : riga, dati)) {
        voce.Messaggio(
            Traduci("Alcuni dati generali sono troppo lunghi, o hanno caratteri che l'archivio non "
                    "ammette: se ne conserva una parte"),
            SoloOk | IconaAvviso);
    }
    return indice;
}

bool ScriviDatiGenerali(const Lavoro& lavoro, DatiGenerali dati, Interlocutore& voce) {
    const std::optional<Tabella> indice = Con(lavoro, std::move(dati), voce);
    return indice && SalvaTabella(*indice, lavoro.Cartella + FileIndiceLavori, voce);
}

std::optional<FileNuovo> IndiceCon(const Lavoro& lavoro, DatiGenerali dati, Interlocutore& voce) {
    const std::optional<Tabella> indice = Con(lavoro, std::move(dati), voce);
    if (!indice) return {};
    return FileNuovo{lavoro.Cartella + FileIndiceLavori, ByteTabella(*indice)};
}

std::optional<FileNuovo> IndiceSenza(const Lavoro& lavoro, Interlocutore& voce) {
    std::optional<Tabella> indice = ApriIndice(lavoro.Cartella, voce);
    if (!indice) return {};
    if (const int riga = Riga(*indice, lavoro); riga >= 0) indice->Elimina({riga});
    return FileNuovo{lavoro.Cartella + FileIndiceLavori, ByteTabella(*indice)};
}
