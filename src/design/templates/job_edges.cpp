#include "design/templates/job_edges.h"

#include "design/route/road.h"
#include "design/templates/design_project.h"
#include "design/templates/typical_sections.h"
#include "jobs/design_rules.h"
#include "jobs/job.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"

std::vector<RCiglio> CalcolaCigli(const Lavoro& lavoro, Percorso percorso, Interlocutore& voce) {
    const ArchivioElementi archivio(lavoro);
    const ListaStrati strati = CaricaStrati(lavoro);
    const Progetto progetto = CaricaProgetto(lavoro).value_or(Progetto());
    CercaElementi elementi(archivio, strati);
    const PiattaformaDi assegnata = PiattaformeAssegnate(progetto, elementi);
    // Sections to which nothing is assigned may be typical ones.
    const PuntiSezione tipica = PuntiPiattaforma(LeggiSezioniTipo(lavoro.Dati()), archivio, strati);
    return CalcolaPendenzeAllargamenti(percorso, LeggiSpecifiche(lavoro, voce),
                                       [&](const ElementoPercorso& sezione) {
                                           const PuntiSezione sua = assegnata(sezione);
                                           return sua.empty() ? tipica : sua;
                                       });
}

std::optional<FileNuovo> FileCigli(const Lavoro& lavoro, const std::vector<RCiglio>& cigli,
                                   Interlocutore& voce) {
    const QString file = lavoro.File(ArchivioCigli);
    QString errore;
    std::optional<Tabella> tabella = NuovaTabella("CIGLI", file, &errore);
    if (!tabella) {
        voce.Messaggio(errore, SoloOk | IconaErrore);
        return {};
    }
    AggiungiRecord(*tabella, cigli);
    return FileNuovo{file, ByteTabella(*tabella)};
}
