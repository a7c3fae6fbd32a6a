#include "design/templates/stored_project.h"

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

bool SalvaProgetto(const Lavoro& lavoro, Progetto progetto, Interlocutore& voce) {
    TabelleInModifica tabelle;
    if (!tabelle.Apri({lavoro.File(ArchivioPercorso), lavoro.File(ArchivioSezioni)}, "progetto", voce))
        return false;
    Percorso percorso = LeggiRecord<ElementoPercorso>(tabelle[0]);
    ListaSezioni sezioni = CaricaSezioni(percorso, tabelle[1]);

    // A section that is gone leaves no assignment to the next one of its code.
    std::set<int> presenti;
    for (const RSez& s : sezioni) presenti.insert(s.Testa.CodSez);
    std::erase_if(progetto, [&](const auto& voceProgetto) { return !presenti.contains(voceProgetto.first); });

    const std::optional<Progetto> letto = CaricaProgetto(lavoro);
    const Progetto prima = letto.value_or(Progetto());
    const auto assegnata = [](const Progetto& p, int codice) {
        const auto trovata = p.find(codice);
        return trovata != p.end() && !trovata->second.SenzaElementi();
    };
    std::erase_if(sezioni, [&](const RSez& s) {
        return !assegnata(progetto, s.Testa.CodSez) && !assegnata(prima, s.Testa.CodSez);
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
    QString errore;
    if ((!letto && !CopiaFile(file, lavoro.File(AssegnazioniIlleggibili), &errore)) ||
        !archivio.Conserva(progetto) || !ScriviFile(file, ScriviProgetto(progetto, lavoro.Nome), &errore)) {
        voce.Messaggio(Componi(Traduci("Impossibile salvare il progetto in %s. %s"), {file, errore}),
                       IconaErrore);
        return false;
    }
    if (!tabelle.Salva(voce)) {
        if (esisteva)
            ScriviFile(file, vecchie);
        else
            QFile::remove(PercorsoReale(file));
        return false;
    }
    QFile::remove(PercorsoReale(lavoro.File(CopiaSezioni)));
    SalvaCigli(lavoro, cigli, voce);

    QStringList avvisi;
    if (!esito.SenzaQuota.empty())
        avvisi += Traduci("Sezioni rimaste com'erano, perché senza quota di progetto:") + '\n' +
                  ElencoBreve(esito.SenzaQuota);
    if (!esito.Mancanti.empty())
        avvisi += Traduci("Elementi che nessun archivio contiene:") + '\n' + ElencoBreve(esito.Mancanti);
    if (!esito.Bonifiche.empty())
        avvisi += Traduci("Bonifiche tralasciate:") + '\n' + esito.Bonifiche.join('\n');
    if (!avvisi.empty()) voce.Messaggio(avvisi.join("\n\n"), IconaAvviso);
    return true;
}
