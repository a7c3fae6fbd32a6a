#include "design/templates/stored_project.h"

#include <QtCore/QDateTime>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <set>

#include "design/route/road.h"
#include "design/templates/design_mark.h"
#include "design/templates/design_project.h"
#include "jobs/job.h"
#include "jobs/section_names.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "platform/translate.h"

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

// What the design stood on when it was built; until the next building older jobs have the other key.
static constexpr const char *ChiaveImpronta = "Costruito", *ChiaveImprontaVecchia = "Percorso";
static bool Cambiato(const Lavoro& lavoro, const Progetto& progetto, Interlocutore& voce) {
    const FileIni dati = lavoro.Dati();
    const QString costruito = dati.Testo(SezioneProgetto, ChiaveImpronta),
                  vecchia = dati.Testo(SezioneProgetto, ChiaveImprontaVecchia);
    const std::optional<Tabella> percorso = LeggiTabella(lavoro.File(ArchivioPercorso)),
                                 punti = LeggiTabella(lavoro.File(ArchivioSezioni));
    if (!percorso || !punti || (costruito.isEmpty() && vecchia.isEmpty())) return false;
    return costruito.isEmpty() ? ImprontaVecchia(lavoro, *percorso, voce) != vecchia
                               : ImprontaProgetto(lavoro, *percorso, *punti, progetto, voce) != costruito;
}

// Where curves neither tilt nor widen the road, or lack the speed from which the standard takes the slope.
static QString CurveSenzaRegole(const Percorso& percorso, const Specifiche& specifiche) {
    const auto curva = [](const ElementoPercorso& e) { return e.DelPiano() && e.Tipo == Elemento::Curva; };
    const auto inclinata = [](const ElementoPercorso& e) {
        return e.Tipo == Elemento::Sezione && (e.PendC != 0 || e.Tpc == 'N');
    };
    const auto allargata = [](const ElementoPercorso& e) {
        return e.Tipo == Elemento::Sezione && (e.AllargC1 != 0 || e.AllargC2 != 0);
    };
    if (std::ranges::none_of(percorso, curva) || std::ranges::any_of(percorso, inclinata)) return {};
    if (specifiche.ConNorme && specifiche.Sopraelevazione == Specifiche::DaNormativa &&
        specifiche.Velocita == 0)
        return Traduci(
            "Le curve non danno pendenza alle sezioni: in LAVORI > SPECIFICHE manca la velocità di "
            "progetto.");
    if (std::ranges::any_of(percorso, allargata)) return {};
    return Traduci(
        "Le curve non danno alle sezioni né pendenza né allargamento: la normativa si sceglie in LAVORI > "
        "SPECIFICHE.");
}

static QString Avvisi(const EsitoProgetto& esito, const Strada& strada) {
    const auto sezioni = [&](const std::set<int>& codici) {
        return ElencoSezioni(strada.Percorso, codici, strada.Tronchi);
    };
    QStringList avvisi;
    for (const auto& [titolo, elenco] :
         {std::pair(TESTO("Sezioni rimaste com'erano, perché senza quota di progetto:"),
                    sezioni(esito.SenzaQuota)),
          {TESTO("Sezioni con elementi di raccordo scelti per un altro dislivello, da rivedere:"),
           sezioni(esito.Inadatte)},
          {TESTO("Sezioni in cui una scarpata non incontra il terreno, da rivedere:"),
           sezioni(esito.Sospese)},
          {TESTO("Sezioni che nello strato di progetto hanno anche punti scritti o importati:"),
           sezioni(esito.Doppie)},
          {TESTO("Elementi che nessun archivio contiene:"), esito.Mancanti.join(", ")},
          {TESTO("Sezioni che per questo tengono il progetto che avevano:"), sezioni(esito.Tenute)},
          {TESTO("Muri senza altezza, di cui resta solo la fondazione:"), esito.SenzaAltezza.join(", ")},
          {TESTO("Elementi con punti su strati che il lavoro non ha, e che perciò mancano nei computi:"),
           esito.SenzaStrato.join(", ")},
          {TESTO("Bonifiche tralasciate:"), esito.Bonifiche.join('\n')}})
        if (!elenco.isEmpty()) avvisi += Traduci(titolo) + '\n' + elenco;
    return avvisi.join("\n\n");
}

// Roads were built from the shared platforms for a long time, whatever the job's own copies said. Who has
// just changed one of them wants it.
static bool ScegliPiattaforme(const Lavoro& lavoro, const Progetto& progetto, ArchivioElementi& archivio,
                              const ArchivioElementi::Valori* prima, Interlocutore& voce) {
    const FileIni dati = lavoro.Dati();
    if (!dati.Testo(SezioneProgetto, ChiaveImpronta).isEmpty() ||
        dati.Testo(SezioneProgetto, ChiaveImprontaVecchia).isEmpty())
        return true;
    std::map<QString, ElementoProgetto> diverse;
    for (const auto& [categoria, nome] : ElementiUsati(progetto)) {
        if (categoria != CategoriaPiattaforma) continue;
        if (const auto comune = archivio.ComuneDiverso(categoria, nome);
            comune && (!prima || !archivio.CambiatoDa(*prima, categoria, nome)))
            diverse.insert({nome, *comune});
    }
    if (diverse.empty()) return true;
    QStringList nomi;
    for (const auto& [nome, comune] : diverse) nomi += nome;
    const Risposta risposta =
        voce.Messaggio(Componi(Traduci("Finora questa strada è stata costruita con la piattaforma comune a "
                                       "tutti i lavori, ma il lavoro "
                                       "ne ha una sua, diversa: %s\n\nSI = Tieni la strada com'è, con quella "
                                       "comune\nNO = Usa quella "
                                       "del lavoro"),
                               {nomi.join(", ")}),
                       SiNoAnnulla | IconaDomanda);
    if (risposta == RispostaSi)
        for (const auto& [nome, comune] : diverse)
            if (!archivio.Salva(comune, false)) return false;
    return risposta == RispostaSi || risposta == RispostaNo;
}

// A section has one design, made in one way; another one takes its place only when the user agrees.
static bool ChiediSeRinunciare(const QStringList& sezioni, const char* come, Interlocutore& voce) {
    const QString domanda = Componi(
        Traduci("Queste sezioni hanno già un progetto, fatto con %s, che così si perde: %s\n\nContinuare?"),
        {Traduci(come), ElencoBreve(sezioni)});
    return sezioni.isEmpty() || voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi;
}

static bool Assegnata(const Progetto& progetto, int codice) {
    const auto trovata = progetto.find(codice);
    return trovata != progetto.end() && !trovata->second.SenzaElementi();
}

bool SalvaProgettoProprio(const Lavoro& lavoro, const ListaSezioni& cambiate, const Tabella& letta,
                          Interlocutore& voce) {
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "progetto", voce) || !PuoSostituire(letta, lavoro.File(ArchivioSezioni), voce))
        return false;
    const bool attuale = !lavoro.Dati().Testo(SezioneProgetto, ChiaveImpronta).isEmpty() &&
                         !Cambiato(lavoro, strada.Ora.Assegnate, voce);
    QStringList assegnate;
    for (const RSez& sezione : cambiate) {
        if (Assegnata(strada.Ora.Assegnate, sezione.Testa.CodSez)) assegnate += sezione.Testa.NomeSez;
        strada.Ora.Assegnate.erase(sezione.Testa.CodSez);
    }
    if (!ChiediSeRinunciare(assegnate, TESTO("DEFINIZIONE DEL PROGETTO"), voce)) return false;
    MettiPuntiSezioni(strada.Ora.Punti, DaAltraLettura(cambiate));
    ModoSalva modo;
    // The other sections are no older than before.
    if (attuale)
        modo.Dati = [&](const Tabella& percorso, const Tabella& punti) -> std::vector<FileIni::Voce> {
            return {{SezioneProgetto, ChiaveImpronta,
                     ImprontaProgetto(lavoro, percorso, punti, strada.Ora.Assegnate, voce)}};
        };
    return strada.Salva(voce, modo);
}

static bool CostruisciESalva(const Lavoro& lavoro, Progetto progetto, Interlocutore& voce,
                             const ArchivioElementi::Valori* elementiPrima, std::set<int>* daRivedere) {
    voce.Avanzamento(0, PassiStrada);
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "progetto", voce)) return false;
    voce.Avanzamento(1, PassiStrada);
    ArchivioElementi archivio(lavoro);
    if (!ScegliPiattaforme(lavoro, progetto, archivio, elementiPrima, voce)) return false;
    Percorso& percorso = strada.Ora.Percorso;
    ListaSezioni sezioni = CaricaSezioni(percorso, strada.Ora.Punti);
    voce.Avanzamento(2, PassiStrada);

    TieniPresenti(progetto, percorso);
    const Progetto& prima = strada.Prima().Assegnate;
    const QStringList interrotte = SezioniInCorso(lavoro);
    std::erase_if(sezioni, [&](const RSez& s) {
        return !Assegnata(progetto, s.Testa.CodSez) && !Assegnata(prima, s.Testa.CodSez) &&
               !interrotte.contains(QString::number(s.Testa.CodSez));
    });
    QStringList altrimenti;
    for (const RSez& s : sezioni)
        if (!Assegnata(prima, s.Testa.CodSez) && !interrotte.contains(QString::number(s.Testa.CodSez)) &&
            std::ranges::any_of(
                s.Punti, [](const RPSez& p) { return p.Autore() == AutorePunto::Progetto && !p.SullAsse(); }))
            altrimenti += s.Testa.NomeSez;
    if (CaricaProgetto(lavoro) &&
        !ChiediSeRinunciare(altrimenti, TESTO("DEFINIZIONE ELEMENTI DI PROGETTO o importato"), voce))
        return false;
    const ListaStrati strati = CaricaStrati(lavoro);
    const Specifiche specifiche = LeggiSpecifiche(lavoro, voce);
    const std::vector<RCiglio> cigli =
        CalcolaCurveProgetto(percorso, sezioni, specifiche, progetto, archivio, strati);
    voce.Avanzamento(3, PassiStrada);
    EsitoProgetto esito =
        CostruisciProgetto(sezioni, percorso, progetto, archivio, strati, LeggiOpzioni(lavoro, voce));
    voce.Avanzamento(4, PassiStrada);
    MettiPuntiSezioni(strada.Ora.Punti, sezioni);
    voce.Avanzamento(5, PassiStrada);

    const std::optional<FileNuovo> fileCigli = FileCigli(lavoro, cigli, voce);
    if (!fileCigli) return false;
    const QString file = lavoro.File(ArchivioAssegnazioni);
    QString errore;
    if ((!CaricaProgetto(lavoro) && !CopiaFile(file, lavoro.File(AssegnazioniIlleggibili), &errore)) ||
        !archivio.Conserva(progetto)) {
        voce.Messaggio(Componi(Traduci("Impossibile salvare il progetto in %s. %s"), {file, errore}),
                       IconaErrore);
        return false;
    }
    strada.Ora.Assegnate = std::move(progetto);
    ModoSalva modo{.PerditeDette = true, .AncheConBuchi = true};
    modo.Dati = [&](const Tabella& nuovo, const Tabella& punti) -> std::vector<FileIni::Voce> {
        return {{SezioneProgetto, ChiaveImpronta,
                 ImprontaProgetto(lavoro, nuovo, punti, strada.Ora.Assegnate, voce)},
                {SezioneProgetto, ChiaveImprontaVecchia, ""},
                {SezioneProgetto, ChiaveInCorso, ""}};
    };
    modo.File = {*fileCigli, {lavoro.File(CopiaSezioni), {}, true}};
    if (!strada.Salva(voce, modo)) return false;

    const QString avvisi =
        Avvisi(esito, strada.Ora) + "\n\n" + CurveSenzaRegole(strada.Ora.Percorso, specifiche);
    if (!avvisi.trimmed().isEmpty()) voce.Messaggio(avvisi.trimmed(), IconaAvviso);
    if (daRivedere) {
        *daRivedere = esito.Inadatte;
        daRivedere->merge(esito.Sospese);
    }
    return true;
}

bool SalvaProgetto(const Lavoro& lavoro, Progetto progetto, Interlocutore& voce,
                   const ArchivioElementi::Valori* elementiPrima, std::set<int>* daRivedere) {
    const bool salvato = CostruisciESalva(lavoro, std::move(progetto), voce, elementiPrima, daRivedere);
    voce.Avanzamento(-1, 0);
    return salvato;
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
    if (!progetto ||
        std::all_of(progetto->begin(), progetto->end(),
                    [](const auto& s) { return s.second.SenzaElementi(); }) ||
        !Cambiato(lavoro, *progetto, voce))
        return;
    const QString domanda = Traduci(
        "Il percorso, le livellette, il terreno, gli elementi o le regole sono cambiati dopo che le sezioni "
        "di "
        "progetto sono state costruite.\n\nCostruirle di nuovo adesso?\n\nNO = Continua con quelle che ci "
        "sono. "
        "DEFINIZIONE DEL PROGETTO > Ok le aggiorna quando si vuole.");
    if (voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi) SalvaProgetto(lavoro, *progetto, voce);
}

static void TogliSezioni(Tabella& tabella, const char16_t* campoSezione, const std::set<int>& tolte) {
    const int campo = tabella.Campo(campoSezione);
    std::vector<int> righe;
    for (int riga = 0; riga < tabella.Righe(); ++riga)
        if (tolte.contains(tabella.Intero(riga, campo))) righe.push_back(riga);
    tabella.Elimina(righe);
}

void TogliendoSezioni(const Lavoro& lavoro, Interlocutore& voce, const std::function<void()>& comando) {
    const auto leggi = [&lavoro] {
        return std::tuple(LeggiTabella(lavoro.File(ArchivioPercorso)),
                          LeggiTabella(lavoro.File(ArchivioSezioni)), CaricaProgetto(lavoro));
    };
    auto [percorso, punti, progetto] = leggi();
    const bool attuale = percorso && punti && progetto &&
                         !lavoro.Dati().Testo(SezioneProgetto, ChiaveImpronta).isEmpty() &&
                         !Cambiato(lavoro, *progetto, voce);
    comando();
    if (!attuale) return;
    const auto [percorsoOra, puntiOra, progettoOra] = leggi();
    if (!percorsoOra || !puntiOra || !progettoOra) return;

    const auto sezioni = [](const Tabella& tabella) {
        std::set<int> codici;
        for (const ElementoPercorso& e : LeggiRecord<ElementoPercorso>(tabella))
            if (e.Tipo == Elemento::Sezione) codici.insert(e.CodSez);
        return codici;
    };
    std::set<int> tolte = sezioni(*percorso);
    for (const int codice : sezioni(*percorsoOra)) tolte.erase(codice);
    if (tolte.empty()) return;
    TogliSezioni(*percorso, u"COD_SEZ", tolte);
    TogliSezioni(*punti, u"SEZIONE", tolte);
    std::erase_if(*progetto, [&](const auto& sezione) { return tolte.contains(sezione.first); });
    const QString ora = ImprontaProgetto(lavoro, *percorsoOra, *puntiOra, *progettoOra, voce);
    if (ImprontaProgetto(lavoro, *percorso, *punti, *progetto, voce) == ora)
        lavoro.Dati().Scrivi({{SezioneProgetto, ChiaveImpronta, ora}});
}

bool OffriCopia(const Lavoro& lavoro, Interlocutore& voce) {
    const QString copia = lavoro.File(CopiaSezioni);
    if (!EsisteFile(copia) || !LeggiTabella(copia)) return true;
    const QString domanda =
        Componi(Traduci("Una definizione del progetto non è stata conclusa. Rimettere i punti delle sezioni "
                        "com'erano prima, il %s?"),
                {QFileInfo(PercorsoReale(copia)).lastModified().toString("dd-MM-yyyy HH:mm")});
    if (voce.Messaggio(domanda, SiNo | IconaDomanda | SecondoPredefinito) != RispostaSi) return true;
    QString errore;
    if (CopiaFile(copia, lavoro.File(ArchivioSezioni), &errore)) {
        QFile::remove(PercorsoReale(copia));
        return true;
    }
    voce.Messaggio(errore, IconaErrore);
    return false;
}
