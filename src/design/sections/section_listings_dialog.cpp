#include "cad/editor/editor.h"
#include "design/sections/project_plan.h"
#include "design/sections/section_choice_dialog.h"
#include "design/sections/section_dialogs.h"
#include "design/sections/section_listings.h"
#include "output/reports/print_dialog.h"

void StampaSezione(Editor& editor, const Lavoro& lavoro, QWidget* genitore, bool completo, bool elaborata) {
    std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, editor.voce, QualiSezioni::SullAsse);
    if (!sezioni) return;
    const int codice = ScegliSezione(genitore, lavoro, sezioni->Sezioni, editor.voce);
    if (!codice) return;
    const ListaStrati strati = CaricaStrati(lavoro);
    RSez sezione = ConCodice(sezioni->Sezioni, {codice}).front();
    if (elaborata) ElaboraSezione(sezione.Punti, strati, LeggiOpzioni(lavoro, editor.voce), &sezione.Testa);
    StampaListato(genitore, ListatoSezione(sezione, strati, lavoro.Nome, completo, elaborata,
                                           editor.impostazioni.DecimaliCoordinate));
}

void StampaCompattaSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, editor.voce, QualiSezioni::SullAsse);
    if (!sezioni) return;
    const std::vector<int> codici = ScegliSezioni(genitore, sezioni->Sezioni);
    if (codici.empty()) return;
    const ListaStrati strati = CaricaStrati(lavoro);
    // The sheet of a section has numbers for the places where its lines cross, too.
    OpzioniSezioni opzioni = LeggiOpzioni(lavoro, editor.voce);
    opzioni.Proiezioni = OpzioniSezioni::Mai;
    ListaSezioni scelte = ConCodice(sezioni->Sezioni, codici);
    for (RSez& sezione : scelte) {
        ElaboraSezione(sezione.Punti, strati, opzioni, &sezione.Testa);
        CollocaPunti(sezione, strati);
    }
    StampaListato(genitore, ListatoCompattoSezioni(scelte, strati, lavoro.Nome,
                                                   editor.impostazioni.DecimaliCoordinate));
}
