#include "cad/editor/editor.h"
#include "cad/entities/command_codes.h"
#include "design/route/axis.h"
#include "design/route/plans_dialog.h"
#include "design/sections/processing.h"
#include "design/sections/project_plan.h"
#include "design/sections/section_dialogs.h"
#include "jobs/tables/table_file.h"
#include "platform/text.h"

void DisegnaPlanimetriaSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Interlocutore& voce = editor.voce;
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPercorso, voce);
    if (!tabella) return;
    const std::optional<Tabella> punti = ApriTabella(lavoro.File(ArchivioSezioni), voce);
    if (!punti) return;
    PiantaPercorso pianta(lavoro, editor, "DISPlanSez", EtichetteProgetto());
    if (!pianta.Chiedi(genitore, Traduci("Disegno planimetria del progetto"), *tabella)) return;

    Percorso percorso = SenzaChiAspetta(LeggiRecord<ElementoPercorso>(*tabella));
    OrdinaProfilo(percorso);
    ListaSezioni sezioni = CaricaSezioni(percorso, *punti);
    const ListaStrati strati = CaricaStrati(lavoro);
    ElaboraSezioni(sezioni, strati, LeggiOpzioni(lavoro, voce));
    if (const int tolti = CollocaInPianta(sezioni, strati))
        voce.Messaggio(Componi(Traduci("Punti di sezione senza coordinate, che non vengono disegnati: %s"),
                               {QString::number(tolti)}),
                       IconaAvviso);
    pianta.Disegna(genitore, percorso,
                   {.Operazione = Comandi::PlanimetriaProgetto, .Comprende = Comandi::PlanimetriaPercorso},
                   [&](const Penna& penna) {
                       DisegnaStrati(penna, pianta.Etichette, pianta.Scala, editor, sezioni, strati);
                       if (pianta.Tronco != TuttiITronchi)
                           std::erase_if(sezioni,
                                         [&](const RSez& s) { return s.Testa.Tratto != pianta.Tronco; });
                       DisegnaCollegamenti(penna, sezioni);
                       return true;
                   });
}
