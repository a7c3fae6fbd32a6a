#include "design/route/plans_dialog.h"

#include "cad/editor/editor.h"
#include "cad/entities/command_codes.h"
#include "design/route/route_drawings.h"
#include "design/route/stakes.h"
#include "platform/program_folders.h"

// The plans of the polygonal and of the route, from their dialogs to their files.

PiantaPercorso::PiantaPercorso(const Lavoro& lavoro, Editor& editor, QString sezione,
                               std::vector<CategoriaEtichette> etichette)
    : Etichette(std::move(etichette)), IlLavoro(lavoro), Editor_(editor), Sezione(std::move(sezione)) {
    Dati.Parti = PrecisioneCurve();
}

std::vector<FinestraPianta::Archivio> PiantaPercorso::Archivi() {
    QList<Impostazione> voci = {VoceDisegno(Nuovo, Sezione),
                                {Dati.PrefissoSezioni, "VARIE", "PrefSez", TESTO("Prefisso per sezioni:"),
                                 Proposte{"S§", "Sezione§", TESTO("Sez§")}}};
    if (Etichette.size() > EtichettaPercorso::Progressive)
        voci += {Dati.PrefissoProgressive, "VARIE", "PrefProg", TESTO("Prefisso per progressive:"),
                 Proposte{TESTO("Prog.§"), TESTO("Prog="), "Progressiva§", TESTO("Progressiva="),
                          TESTO("Distanza progressiva§"), TESTO("Distanza prog. =§")}};
    voci += {Dati.Dividi, Sezione, "Dividi", TESTO("Dividi la polilinea del profilo per elementi")};
    return {{IlLavoro.Dati(), {VoceScala(Scala, "VARIE", "ScalaPlanimetrie")}},
            {FileIni(FileIniPrincipale()), voci}};
}

bool PiantaPercorso::Chiedi(QWidget* genitore, const QString& titolo, const Tabella& percorso) {
    auto* tronco = new SceltaTronco(percorso, IlLavoro);
    FinestraPianta finestra(genitore, titolo, Archivi(), Etichette, Sezione, Editor_.voce, tronco);
    if (finestra.exec() != QDialog::Accepted) return false;
    Tronco = tronco->Codice();
    RicordaTronco(IlLavoro, Tronco, Editor_.voce);
    return true;
}

void PiantaPercorso::LeggiImpostazioni() {
    for (const FinestraPianta::Archivio& archivio : Archivi())
        LeggiVoci(archivio.File, archivio.Voci, Editor_.voce);
    LeggiVoci(FileIni(FileIniPrincipale()), Voci(Etichette, Sezione), Editor_.voce);
    Tronco = TroncoCorrente(IlLavoro);
}

void PiantaPercorso::Disegna(QWidget* genitore, Percorso percorso, DisegnoLavoro come,
                             const AltroDisegno& altro) {
    percorso = SenzaChiAspetta(std::move(percorso));
    if (Tronco != TuttiITronchi)
        std::erase_if(percorso, [this](const ElementoPercorso& e) { return e.Tratto != Tronco; });
    come.Prefisso = "PR_";
    come.Scala = Scala;
    come.SuNuovo = Nuovo;
    EseguiDisegno(Editor_, genitore, IlLavoro, come, [&](const Penna& penna) {
        Penna delPercorso = penna;
        delPercorso.Gruppo = GruppoPianta(IlLavoro, Comandi::PlanimetriaPercorso);
        EtichettePianta etichette(delPercorso, Etichette, Scala, Editor_);
        Dati.LungoSezioni = !altro;
        Dati.Voce = &Editor_.voce;
        DisegnaPercorso(delPercorso, etichette, percorso, Dati);
        return !altro || altro(penna);
    });
}

void DisegnoPlanimetriaProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPercorso, editor.voce);
    if (!tabella) return;
    PiantaPercorso pianta(lavoro, editor, "DISPROFPL", EtichettePercorso(editor.disegno.Valori.Angoli));
    if (pianta.Chiedi(genitore, Traduci("Disegno planimetria del profilo"), *tabella))
        pianta.Disegna(
            genitore, LeggiRecord<ElementoPercorso>(*tabella),
            {.Operazione = Comandi::PlanimetriaPercorso, .Coprirebbe = Comandi::PlanimetriaProgetto});
}

void AggiornaPlanimetriaProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore,
                                const Percorso& percorso) {
    PiantaPercorso pianta(lavoro, editor, "DISPROFPL", EtichettePercorso(editor.disegno.Valori.Angoli));
    pianta.LeggiImpostazioni();
    pianta.Disegna(genitore, percorso,
                   {.Operazione = Comandi::PlanimetriaPercorso,
                    .Coprirebbe = Comandi::PlanimetriaProgetto,
                    .SenzaChiedere = true,
                    .MostraTutto = editor.disegno.NumeroOggetti() == 0});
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
                  {.Prefisso = "PP_",
                   .Operazione = Comandi::PlanimetriaPoligonale,
                   .SuNuovo = nuovo != 0,
                   .Scala = double(scala)},
                  [&](const Penna& penna) {
                      EtichettePianta etichette(penna, categorie, scala, editor);
                      DisegnaPoligonale(penna, etichette, LeggiRecord<VerticePoligonale>(*tabella));
                      return true;
                  });
}
