#include "design/templates/stored_project.h"

#include <QtCore/QCryptographicHash>
#include <QtCore/QFile>
#include <set>

#include "design/templates/design_project.h"
#include "jobs/job.h"
#include "jobs/tables/table_edits.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "platform/translate.h"

static QByteArray ByteDi(const QString& percorso) {
    QFile file(PercorsoReale(percorso));
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

std::optional<Progetto> CaricaProgetto(const Lavoro& lavoro) {
    const QByteArray byte = ByteDi(lavoro.File(ArchivioAssegnazioni));
    return byte.trimmed().isEmpty() ? Progetto() : LeggiProgetto(byte);
}

static void TieniPresenti(Progetto& progetto, const Percorso& percorso) {
    std::set<int> presenti;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione) presenti.insert(e.CodSez);
    std::erase_if(progetto, [&](const auto& sezione) { return !presenti.contains(sezione.first); });
}

// While its files are being written the settings of the job name the sections. Found there later, they tell
// of a crash.
static constexpr const char *SezioneProgetto = "PROGETTO", *ChiaveInCorso = "InCorso";
static QStringList SezioniInCorso(const Lavoro& lavoro) {
    return lavoro.Dati().Testo(SezioneProgetto, ChiaveInCorso).split(' ', Qt::SkipEmptyParts);
}

bool ProgettoInterrotto(const Lavoro& lavoro) {
    return !SezioniInCorso(lavoro).isEmpty();
}

// What design sections follow beside their assignments. The settings of the job keep how it was when they
// were built.
static constexpr const char* ChiaveImpronta = "Percorso";
static QString Impronta(const Lavoro& lavoro, const Tabella& percorso, Interlocutore& voce) {
    QCryptographicHash impronta(QCryptographicHash::Sha1);
    const auto aggiungi = [&impronta](const QString& testo) { impronta.addData((testo + '\n').toUtf8()); };
    for (const char* campo : {"TRATTO", "TIPO", "ALTIM", "COD_SEZ", "PROGRES", "RAGGIO", "TANGENTE", "VAL1",
                              "LIV", "QPROG", "SENSO", "PENDC", "ALLARGC1", "ALLARGC2"}) {
        const int suo = percorso.Campo(QString(campo));
        for (int riga = 0; suo >= 0 && riga < percorso.Righe(); ++riga) aggiungi(percorso.Testo(riga, suo));
    }
    TestiSpecifiche regole = LeggiSpecifiche(lavoro, voce).Testi;
    for (const Impostazione& regola : Voci(regole)) aggiungi(*std::get<QString*>(regola.Valore));
    return impronta.result().toHex();
}

static QString Avvisi(const EsitoProgetto& esito) {
    QStringList avvisi;
    for (const auto& [titolo, elenco] :
         {std::pair(TESTO("Sezioni rimaste com'erano, perché senza quota di progetto:"),
                    ElencoBreve(esito.SenzaQuota)),
          {TESTO("Sezioni con elementi di raccordo scelti per un altro dislivello, da rivedere:"),
           ElencoBreve(esito.Inadatte)},
          {TESTO("Sezioni che nello strato di progetto hanno anche punti scritti o importati:"),
           ElencoBreve(esito.Doppie)},
          {TESTO("Elementi che nessun archivio contiene:"), ElencoBreve(esito.Mancanti)},
          {TESTO("Elementi con punti su strati che il lavoro non ha, e che perciò mancano nei computi:"),
           ElencoBreve(esito.SenzaStrato)},
          {TESTO("Bonifiche tralasciate:"), esito.Bonifiche.join('\n')}})
        if (!elenco.isEmpty()) avvisi += Traduci(titolo) + '\n' + elenco;
    return avvisi.join("\n\n");
}

bool SalvaProgetto(const Lavoro& lavoro, Progetto progetto, Interlocutore& voce) {
    TabelleInModifica tabelle;
    if (!tabelle.Apri({lavoro.File(ArchivioPercorso), lavoro.File(ArchivioSezioni)}, "progetto", voce))
        return false;
    Percorso percorso = LeggiRecord<ElementoPercorso>(tabelle[0]);
    ListaSezioni sezioni = CaricaSezioni(percorso, tabelle[1]);

    TieniPresenti(progetto, percorso);
    const std::optional<Progetto> letto = CaricaProgetto(lavoro);
    const Progetto prima = letto.value_or(Progetto());
    const auto assegnata = [](const Progetto& p, int codice) {
        const auto trovata = p.find(codice);
        return trovata != p.end() && !trovata->second.SenzaElementi();
    };
    const QStringList interrotte = SezioniInCorso(lavoro);
    QStringList codici;
    std::erase_if(sezioni, [&](const RSez& s) {
        const QString codice = QString::number(s.Testa.CodSez);
        if (!assegnata(progetto, s.Testa.CodSez) && !assegnata(prima, s.Testa.CodSez) &&
            !interrotte.contains(codice))
            return true;
        codici += codice;
        return false;
    });
    ArchivioElementi archivio(lavoro);
    const ListaStrati strati = CaricaStrati(lavoro);
    const std::vector<RCiglio> cigli =
        CalcolaCurveProgetto(percorso, sezioni, LeggiSpecifiche(lavoro, voce), progetto, archivio, strati);
    const EsitoProgetto esito = CostruisciProgetto(sezioni, percorso, progetto, archivio, strati);
    if (!RiscriviRecord(tabelle.Modifica(0), percorso) || !SalvaPuntiSezioni(tabelle.Modifica(1), sezioni))
        return RifiutaValore(voce);

    // The assignments first: of them all the rest can be built again.
    const QString file = lavoro.File(ArchivioAssegnazioni);
    const bool esisteva = EsisteFile(file);
    const QByteArray vecchie = ByteDi(file);
    const auto inCorso = [&lavoro](const QStringList& quali) {
        return lavoro.Dati().Scrivi(SezioneProgetto, ChiaveInCorso, quali.join(' '));
    };
    QString errore;
    if (!inCorso(codici) || (!letto && !CopiaFile(file, lavoro.File(AssegnazioniIlleggibili), &errore)) ||
        !archivio.Conserva(progetto) || !ScriviFile(file, ScriviProgetto(progetto, lavoro.Nome), &errore)) {
        inCorso(interrotte);
        voce.Messaggio(Componi(Traduci("Impossibile salvare il progetto in %s. %s"), {file, errore}),
                       IconaErrore);
        return false;
    }
    if (!tabelle.Salva(voce)) {
        if (esisteva)
            ScriviFile(file, vecchie);
        else
            QFile::remove(PercorsoReale(file));
        inCorso(interrotte);
        return false;
    }
    QFile::remove(PercorsoReale(lavoro.File(CopiaSezioni)));
    SalvaCigli(lavoro, cigli, voce);
    lavoro.Dati().Scrivi({{SezioneProgetto, ChiaveImpronta, Impronta(lavoro, tabelle[0], voce)},
                          {SezioneProgetto, ChiaveInCorso, ""}});

    if (const QString avvisi = Avvisi(esito); !avvisi.isEmpty()) voce.Messaggio(avvisi, IconaAvviso);
    return true;
}

void AggiornaProgetto(const Lavoro& lavoro, Interlocutore& voce) {
    const std::optional<Progetto> progetto = CaricaProgetto(lavoro);
    if (progetto && ProgettoInterrotto(lavoro)) {
        const QString domanda = Traduci(
            "L'ultima costruzione delle sezioni di progetto non è stata conclusa: possono non corrispondere "
            "agli elementi assegnati.\n\nCostruirle di nuovo adesso?");
        if (voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi)
            SalvaProgetto(lavoro, *progetto, voce);
        return;
    }
    const QString costruito = lavoro.Dati().Testo(SezioneProgetto, ChiaveImpronta);
    if (costruito.isEmpty() || !progetto ||
        std::all_of(progetto->begin(), progetto->end(),
                    [](const auto& s) { return s.second.SenzaElementi(); }))
        return;
    const std::optional<Tabella> percorso = LeggiTabella(lavoro.File(ArchivioPercorso));
    if (!percorso || Impronta(lavoro, *percorso, voce) == costruito) return;
    const QString domanda = Traduci(
        "Il percorso, le livellette o le regole delle curve sono cambiati dopo che le sezioni di progetto "
        "sono state costruite.\n\nCostruirle di nuovo adesso?\n\nNO = Continua con quelle che ci sono. "
        "DEFINIZIONE DEL PROGETTO > Ok le aggiorna quando si vuole.");
    if (voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi) SalvaProgetto(lavoro, *progetto, voce);
}

void DimenticaSezioniTolte(const Lavoro& lavoro) {
    std::optional<Progetto> progetto = CaricaProgetto(lavoro);
    if (!progetto || progetto->empty()) return;
    const std::optional<Tabella> percorso = LeggiTabella(lavoro.File(ArchivioPercorso));
    if (!percorso) return;
    const size_t prima = progetto->size();
    TieniPresenti(*progetto, LeggiRecord<ElementoPercorso>(*percorso));
    if (progetto->size() < prima)
        ScriviFile(lavoro.File(ArchivioAssegnazioni), ScriviProgetto(*progetto, lavoro.Nome));
}
