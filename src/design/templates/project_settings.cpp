#include "design/templates/project_settings.h"

#include "platform/program_folders.h"

static constexpr const char* Sezione = "CALCSECTPROJ";

QList<Impostazione> VociSelezione(OpzioniProgetto& o) {
    return {{o.ModoCondizioni, Sezione, "MemoCond", TESTO("Inserimento degli elementi:"),
             Scelte{TESTO("Manuale (Senza condizioni)"), TESTO("A condizioni immediate")}},
            {o.Esclusiva, Sezione, "SelType", TESTO("Metodo selezione delle sezioni:"),
             Scelte{TESTO("Selezione multipla"), TESTO("Selezione esclusiva")}}};
}

QList<Impostazione> VociColori(OpzioniProgetto& o) {
    return {{o.Sfondo, Sezione, "BckGrdColor", TESTO("Colore dello sfondo di anteprima"), ComeColore{}},
            {o.Regioni, Sezione, "RegionColor", TESTO("Colore delimitazione degli elementi"), ComeColore{}}};
}

OpzioniProgetto LeggiOpzioniProgetto(Interlocutore& voce) {
    OpzioniProgetto opzioni;
    LeggiVoci(FileIni(FileIniPrincipale()), VociSelezione(opzioni) + VociColori(opzioni), voce);
    return opzioni;
}
