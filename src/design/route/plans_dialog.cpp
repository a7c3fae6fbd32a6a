#include "cad/editor/editor.h"
#include "cad/entities/command_codes.h"
#include "design/route/plans.h"
#include "design/route/route_drawings.h"
#include "design/route/stakes.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/program_folders.h"

// The plans of the polygonal and of the route, from their dialogs to their files.

namespace {

struct PiantaPercorso {
    PiantaPercorso(const Lavoro& lavoro, const Editor& editor)
        : DelLavoro(lavoro.Dati()), Etichette(EtichettePercorso(editor.disegno.Valori.Angoli)) {
        Dati.Parti = PrecisioneCurve();
    }

    const FileIni DelLavoro;
    const QString Sezione = "DISPROFPL";
    DatiPiantaPercorso Dati;
    int Nuovo = 0, Scala = 200;
    std::vector<CategoriaEtichette> Etichette;

    std::vector<FinestraPianta::Archivio> Archivi() {
        return {{DelLavoro, {VoceScala(Scala, "VARIE", "ScalaPlanimetrie")}},
                {FileIni(FileIniPrincipale()),
                 {VoceDisegno(Nuovo, Sezione),
                  {Dati.PrefissoSezioni, "VARIE", "PrefSez", TESTO("Prefisso per sezioni:"),
                   Proposte{"S§", "Sezione§", "Sez§"}},
                  {Dati.PrefissoProgressive, "VARIE", "PrefProg", TESTO("Prefisso per progressive:"),
                   Proposte{"Prog.§", "Prog=", "Progressiva§", "Progressiva=", "Distanza progressiva§",
                            "Distanza prog. =§"}},
                  {Dati.Dividi, Sezione, "Dividi", TESTO("Dividi la polilinea del profilo per elementi")}}}};
    }

    void Disegna(Editor& editor, QWidget* genitore, const Lavoro& lavoro, Percorso percorso, int tronco,
                 bool mostraTutto) {
        if (tronco != TuttiITronchi)
            std::erase_if(percorso, [tronco](const ElementoPercorso& e) { return e.Tratto != tronco; });
        EseguiDisegno(editor, genitore, lavoro,
                      {.Prefisso = "PR_",
                       .Operazione = Nuovo ? 0 : Comandi::PlanimetriaPercorso,
                       .MostraTutto = mostraTutto},
                      [&](const Penna& penna) {
                          EtichettePianta etichette(penna, Etichette, Scala, editor);
                          DisegnaPercorso(penna, etichette, percorso, Dati);
                          return true;
                      });
    }
};

}  // namespace

void DisegnoPlanimetriaProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPercorso, editor.voce);
    if (!tabella) return;
    PiantaPercorso pianta(lavoro, editor);
    auto* tronco = new SceltaTronco(*tabella, CaricaTronchi(lavoro),
                                    pianta.DelLavoro.Intero("VARIE", "TroncoCorrente", TuttiITronchi));
    FinestraPianta finestra(genitore, Traduci("Disegno planimetria del profilo"), pianta.Archivi(),
                            pianta.Etichette, pianta.Sezione, editor.voce, tronco);
    if (finestra.exec() != QDialog::Accepted) return;
    ScriviVoci(pianta.DelLavoro, {{"VARIE", "TroncoCorrente", tronco->Codice()}}, editor.voce);
    pianta.Disegna(editor, genitore, lavoro, LeggiRecord<ElementoPercorso>(*tabella), tronco->Codice(), true);
}

void AggiornaPlanimetriaProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore,
                                const Percorso& percorso) {
    PiantaPercorso pianta(lavoro, editor);
    for (const FinestraPianta::Archivio& archivio : pianta.Archivi())
        LeggiVoci(archivio.File, archivio.Voci, editor.voce);
    LeggiVoci(FileIni(FileIniPrincipale()), Voci(pianta.Etichette, pianta.Sezione), editor.voce);
    pianta.Disegna(editor, genitore, lavoro, percorso,
                   pianta.DelLavoro.Intero("VARIE", "TroncoCorrente", TuttiITronchi),
                   editor.disegno.NumeroOggetti() == 0);
}

void DisegnaPoligonalePlanimetria(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPoligonale, editor.voce);
    if (!tabella) return;
    const QString sezione = "DISEGNAPOLPL";
    int nuovo = 0, scala = 100;
    std::vector<CategoriaEtichette> categorie = EtichettePoligonale(editor.disegno.Valori.Angoli);
    FinestraPianta finestra(genitore, Traduci("Disegna poligonale d'asse in planimetria"),
                            {{FileIni(FileIniPrincipale()),
                              {VoceDisegno(nuovo, sezione), VoceScala(scala, sezione, "ScalaTesti")}}},
                            categorie, sezione, editor.voce);
    if (finestra.exec() != QDialog::Accepted) return;
    EseguiDisegno(editor, genitore, lavoro,
                  {.Prefisso = "PP_", .Operazione = nuovo ? 0 : Comandi::PlanimetriaPoligonale},
                  [&](const Penna& penna) {
                      EtichettePianta etichette(penna, categorie, scala, editor);
                      DisegnaPoligonale(penna, etichette, LeggiRecord<VerticePoligonale>(*tabella));
                      return true;
                  });
}
