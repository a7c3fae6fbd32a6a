#include "cad/editor/editor.h"
#include "design/profile/profile_dialogs.h"
#include "design/profile/profile_listings.h"
#include "jobs/job.h"
#include "jobs/tables/table_file.h"
#include "output/reports/print_dialog.h"

namespace {

void Stampa(Editor& editor, const Lavoro& lavoro, QWidget* genitore,
            Listato (*elenca)(const Percorso&, const QString&, int)) {
    const std::optional<Tabella> percorso = ApriTabella(lavoro.File(ArchivioPercorso), editor.voce);
    if (!percorso) return;
    StampaListato(genitore, elenca(LeggiRecord<ElementoPercorso>(*percorso), lavoro.Nome,
                                   editor.impostazioni.DecimaliCoordinate));
}

}  // namespace

void StampaArchivioProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Stampa(editor, lavoro, genitore, ListatoProfilo);
}

void StampaRettifiliCurve(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Stampa(editor, lavoro, genitore, ListatoRettifiliCurve);
}
