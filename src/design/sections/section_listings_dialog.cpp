#include "cad/editor/editor.h"
#include "design/sections/section_choice_dialog.h"
#include "design/sections/section_dialogs.h"
#include "design/sections/section_listings.h"
#include "output/reports/print_dialog.h"

void StampaSezione(Editor& editor, const Lavoro& lavoro, QWidget* genitore, bool completo, bool elaborata) {
    std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, editor.voce);
    if (!sezioni) return;
    const int codice = ScegliSezione(genitore, lavoro, sezioni->Sezioni, editor.voce);
    if (!codice) return;
    const ListaStrati strati = CaricaStrati(lavoro);
    RSez sezione = SezioniScelte{.Tutte = false, .Sezione = codice}.Fra(sezioni->Sezioni).front();
    if (elaborata) {
        OpzioniSezioni opzioni;
        LeggiVoci(lavoro.Dati(), Voci(opzioni), editor.voce);
        ElaboraSezione(sezione.Punti, strati, opzioni);
    }
    StampaListato(genitore, ListatoSezione(sezione, strati, lavoro.Nome, completo, elaborata,
                                           editor.impostazioni.DecimaliCoordinate));
}

void StampaCompattaSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, editor.voce);
    if (!sezioni) return;
    const std::vector<int> codici = ScegliSezioni(genitore, sezioni->Sezioni);
    if (codici.empty()) return;
    ListaSezioni scelte;
    for (const RSez& s : sezioni->Sezioni)
        if (std::find(codici.begin(), codici.end(), s.Testa.CodSez) != codici.end()) scelte.push_back(s);
    StampaListato(genitore, ListatoCompattoSezioni(scelte, CaricaStrati(lavoro), lavoro.Nome,
                                                   editor.impostazioni.DecimaliCoordinate));
}
