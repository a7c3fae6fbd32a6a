#include "design/route/plans_dialog.h"

#include "cad/editor/editor.h"
#include "cad/entities/command_codes.h"
#include "cad/files/dxf_reader.h"
#include "cad/files/new_drawing.h"
#include "design/route/route_drawings.h"
#include "design/route/stakes.h"
#include "platform/messages.h"
#include "platform/program_folders.h"

// The plans of the polygonal and of the route, from their dialogs to their files.

namespace {

// The stretch of the plan in the open drawing, else in its own file, or all. Only a job that has left some
// out of a plan has plans of one: else the road had no other yet.
int TroncoDisegnato(const Editor& editor, const Lavoro& lavoro, const Percorso& percorso) {
    if (!lavoro.Dati().Booleano("DISPROFPL", "UnTronco")) return TuttiITronchi;
    const int pianta = GruppoPianta(lavoro, Comandi::PlanimetriaPercorso);
    const auto disegnati = [&](const Disegno& disegno) {
        std::set<QString> layer;
        for (const InfoEntita& e : disegno.ListaEntita())
            if (e.Gruppo == pianta) layer.insert(disegno.Tab().ListaLayer[size_t(e.Layer)].Nome);
        std::set<int> tratti;
        for (const ElementoPercorso& e : percorso)
            if (layer.contains(LayerTronco(e.Tratto))) tratti.insert(e.Tratto);
        return tratti;
    };
    std::set<int> tratti = disegnati(editor.disegno);
    if (InterlocutoreMuto nessuno; tratti.empty())
        tratti = disegnati(LeggiDxf(FileDisegnoLavoro(lavoro, "PR_"), DisegnoVuoto(editor), nessuno).disegno);
    return tratti.size() == 1 ? *tratti.begin() : TuttiITronchi;
}

}  // namespace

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
    FinestraPianta finestra(genitore, titolo, Archivi(), Etichette, Sezione, Editor_, tronco);
    if (finestra.exec() != QDialog::Accepted) return false;
    Tronco = tronco->Codice();
    RicordaTronco(IlLavoro, Tronco, Editor_.voce);
    return true;
}

void PiantaPercorso::LeggiImpostazioni(const Percorso& percorso) {
    for (const FinestraPianta::Archivio& archivio : Archivi())
        LeggiVoci(archivio.File, archivio.Voci, Editor_.voce);
    LeggiVoci(FileIni(FileIniPrincipale()), Voci(Etichette, Sezione), Editor_.voce);
    Tronco = TroncoDisegnato(Editor_, IlLavoro, percorso);
}

void PiantaPercorso::Disegna(QWidget* genitore, Percorso percorso, DisegnoLavoro come,
                             const AltroDisegno& altro) {
    percorso = SenzaChiAspetta(std::move(percorso));
    const bool senzaAltri = std::erase_if(percorso, [this](const ElementoPercorso& e) {
                                return Tronco != TuttiITronchi && e.Tratto != Tronco;
                            }) > 0;
    come.Prefisso = "PR_";
    come.Scala = Scala;
    come.SuNuovo = Nuovo;
    const bool disegnata = EseguiDisegno(Editor_, genitore, IlLavoro, come, [&](const Penna& penna) {
        Penna delPercorso = penna;
        delPercorso.Gruppo = GruppoPianta(IlLavoro, Comandi::PlanimetriaPercorso);
        EtichettePianta etichette(delPercorso, Etichette, Scala, Editor_);
        Dati.LungoSezioni = !altro;
        Dati.Voce = &Editor_.voce;
        DisegnaPercorso(delPercorso, etichette, percorso, Dati);
        return !altro || altro(penna);
    });
    if (disegnata && senzaAltri) ScriviVoci(IlLavoro.Dati(), {{"DISPROFPL", "UnTronco", true}}, Editor_.voce);
}

void DisegnoPlanimetriaProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPercorso, editor.voce);
    if (!tabella) return;
    PiantaPercorso pianta(lavoro, editor, "DISPROFPL", EtichettePercorso());
    if (pianta.Chiedi(genitore, Traduci("Disegno planimetria del profilo"), *tabella))
        pianta.Disegna(
            genitore, LeggiRecord<ElementoPercorso>(*tabella),
            {.Operazione = Comandi::PlanimetriaPercorso, .Coprirebbe = Comandi::PlanimetriaProgetto});
}

void AggiornaPlanimetriaProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore,
                                const Percorso& percorso) {
    PiantaPercorso pianta(lavoro, editor, "DISPROFPL", EtichettePercorso());
    pianta.LeggiImpostazioni(percorso);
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
    std::vector<CategoriaEtichette> categorie = EtichettePoligonale();
    FinestraPianta finestra(genitore, Traduci("Disegna poligonale d'asse in planimetria"),
                            {{FileIni(FileIniPrincipale()),
                              {VoceDisegno(nuovo, sezione), VoceScala(scala, sezione, "ScalaTesti")}}},
                            categorie, sezione, editor);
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
