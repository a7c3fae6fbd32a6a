#include "design/curves/curve_command.h"

#include <QtCore/QTemporaryDir>

#include "cad/draw/draw_fixture.h"
#include "cad/entities/pen.h"
#include "design/curves/curve_dialogs.h"
#include "design/profile/terrain_projection.h"
#include "design/route/element_drawing.h"
#include "design/route/polygonal_edits.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"

namespace {

const Punto Origine{1650000, 4870000};

struct ComandoCurve : DisegnoDaRiga {
    void SetUp() override {
        DisegnoDaRiga::SetUp();
        ImpostaCartelle(TRELVO_DATA, {});
        editor.vista.ImpostaVista(1, Origine - Punto{100, 100});
        Poligonale vertici;
        for (const auto& [est, nord] : {std::pair{0.0, 0.0}, {200.0, 0.0}, {350.0, 150.0}}) {
            VerticePoligonale v;
            v.Tratto = 1, v.Est = Origine.Est + est, v.Nord = Origine.Nord + nord;
            vertici.push_back(v);
        }
        Scrivi(PercorsoDaPoligonale(vertici, {}));
    }
    void TearDown() override {
        ImpostaCartelle({}, {});
        DisegnoDaRiga::TearDown();
    }
    void Scrivi(const Percorso& percorso) {
        std::optional<Tabella> archivio = NuovaTabella("PROFILO", lavoro.File(ArchivioPercorso));
        ASSERT_TRUE(archivio && AggiungiRecord(*archivio, percorso));
        ASSERT_TRUE(ScriviTabella(*archivio, lavoro.File(ArchivioPercorso)));
        ASSERT_TRUE(ScriviTabella(*NuovaTabella("SEZIONE", ""), lavoro.File(ArchivioSezioni)));
    }
    // The kinds of the pieces of the axis, in their order.
    QString Pezzi() const {
        QString tipi;
        for (const auto& e : LeggiRecord<ElementoPercorso>(*LeggiTabella(lavoro.File(ArchivioPercorso))))
            if (e.DelPiano()) tipi += QLatin1Char(e.Tipo);
        return tipi;
    }
    void Clic(double est, double nord) {
        editor.MouseDown(editor.vista.XEsatta(Origine.Est + est), editor.vista.YEsatta(Origine.Nord + nord),
                         0);
    }

    QTemporaryDir cartella;
    Lavoro lavoro{cartella.path() + '/', "PROVA"};
    std::shared_ptr<CurvaInCorso> curva;
};

}  // namespace

TEST_F(ComandoCurve, BuildsAtTheClickedVertexAndKeepsTheRouteWhenTheDrawingIsTakenBack) {
    AvviaCurva(editor, lavoro, 2032, [this](auto scelta) { curva = scelta; });
    Clic(100, 50);
    EXPECT_TRUE(UltimaRiga().startsWith("Nessun vertice trovato")) << UltimaRiga().toStdString();
    Clic(203, -4);
    ASSERT_TRUE(curva);
    EXPECT_NEAR(*curva->Limite(0, {}), 200 / std::tan(PiGreco / 8), 1e-6);

    const EsitoCurva larga = curva->Prova({500});
    EXPECT_FALSE(curva->Salva(larga));
    EXPECT_FALSE(larga.Motivo.isEmpty());
    EXPECT_EQ(Pezzi(), "RR");

    const EsitoCurva buona = curva->Prova({100});
    EXPECT_TRUE(editor.Anteprima);
    ASSERT_TRUE(curva->Salva(buona)) << buona.Motivo.toStdString();
    EXPECT_EQ(Pezzi(), "RCR");
    EXPECT_FALSE(Entita().empty());
    curva.reset();
    EXPECT_FALSE(editor.Anteprima);

    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Entita().empty());
    EXPECT_EQ(Pezzi(), "RCR");
}

TEST_F(ComandoCurve, TakeAClickThatIsAsInexactOnAScreenWithSmallPixels) {
    AvviaCurva(editor, lavoro, Comandi::CurvaDatoIlRaggio, [this](auto scelta) { curva = scelta; });
    for (const int scala : {1, 2}) {
        editor.ScalaSchermo = scala;
        Clic(200 + 20 * editor.vista.UnitaPerPixel, 0);
        EXPECT_EQ(bool(curva), scala == 2);
    }
}

TEST_F(ComandoCurve, NeverStoreARouteThatHasChangedSinceTheyBegan) {
    AvviaCurva(editor, lavoro, Comandi::CurvaDatoIlRaggio, [this](auto scelta) { curva = scelta; });
    Clic(200, 0);
    ASSERT_TRUE(curva);
    const EsitoCurva esito = curva->Prova({100});
    Percorso altri = LeggiRecord<ElementoPercorso>(*LeggiTabella(lavoro.File(ArchivioPercorso)));
    altri.back().Nota = "di un altro";
    Scrivi(altri);
    EXPECT_FALSE(curva->Salva(esito));
    EXPECT_EQ(LeggiRecord<ElementoPercorso>(*LeggiTabella(lavoro.File(ArchivioPercorso))), altri);
    EXPECT_TRUE(Entita().empty());
}

// A corner that a curve rounds still has its axis: nobody is asked about the vertex of the grade line there.
TEST_F(ComandoCurve, RoundTheCornerOfAGradeVertexUnasked) {
    Percorso percorso = LeggiRecord<ElementoPercorso>(*LeggiTabella(lavoro.File(ArchivioPercorso)));
    double quota = 100;
    for (ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Vertice) e.Liv = 1, e.QProg = quota++;
    Scrivi(percorso);
    AvviaCurva(editor, lavoro, Comandi::CurvaConClotoidi, [this](auto scelta) { curva = scelta; });
    Clic(200, 0);
    ASSERT_TRUE(curva);
    EXPECT_TRUE(curva->Salva(curva->Prova({150, 90})));
    EXPECT_EQ(Pezzi(), "RLCLR");
    EXPECT_TRUE(voce.Messaggi.empty()) << voce.Messaggi.front().toStdString();
}

// Another radius: the old arc goes with all that the program had drawn for it, and nothing else.
TEST_F(ComandoCurve, LeavesOnlyTheNewCurveInTheDrawing) {
    const auto costruisci = [this](double raggio) {
        AvviaCurva(editor, lavoro, Comandi::CurvaDatoIlRaggio, [this](auto scelta) { curva = scelta; });
        Clic(200, 0);
        ASSERT_TRUE(curva);
        EXPECT_TRUE(curva->Salva(curva->Prova({raggio})));
        curva.reset();
    };
    // Where the user has drawn a line of his own.
    Penna(editor.disegno).Linea({Origine, 0}, {Origine + Punto{200, 0}, 0});
    const size_t prima = Entita().size();
    costruisci(100);
    const size_t una = Entita().size();
    ASSERT_GT(una, prima);
    // Where the terrain is read all that is drawn of the curve is known by its marks, and without them by its
    // place.
    EXPECT_EQ(LeggiModello(editor.disegno).Lati.size(), 1u);
    Disegno diAltri;
    diAltri.ModificaTabelle() = editor.disegno.Tab();
    for (InfoEntita e : editor.disegno.ListaEntita()) {
        e.Gruppo = 0;
        diAltri.Aggiungi(e);
    }
    ModelloTerreno terreno = LeggiModello(diAltri);
    EXPECT_GT(terreno.Lati.size(), 50u);
    for (LatoTerreno& l : terreno.Lati) l.P1.Quota += 130;  // as when it was drawn over known ground
    for (const double nord : {-5, 5}) {                     // of the terrain, with one end on the curve
        LatoTerreno suo = terreno.Lati[50];
        (nord < 0 ? suo.P1 : suo.P2).Nord += nord;
        terreno.Lati.push_back(suo);
    }
    const auto percorso = LeggiRecord<ElementoPercorso>(*LeggiTabella(lavoro.File(ArchivioPercorso)));
    for (const ElementoPercorso& e : percorso)  // the axis was surveyed, and is no curve
        if (e.Tipo == Elemento::Rettifilo) terreno.Lati.push_back({{e.VI, 130}, {e.VF, 130}, 0});
    TogliCurve(terreno, diAltri, percorso, StileElementiScelto(lavoro));
    EXPECT_EQ(terreno.Lati.size(), 5u);
    for (const double raggio : {80.0, 80.0, 100.0}) {
        costruisci(raggio);
        EXPECT_EQ(Entita().size(), una) << raggio;
    }
    // In a plan the frame with the data stands where there was room.
    Disegno spostato;
    spostato.ModificaTabelle() = editor.disegno.Tab();
    for (InfoEntita e : editor.disegno.ListaEntita()) {
        if (e.Tipo == 'T') e.Punto1.Est += 30;
        if (e.Chiusa)
            for (Vertice& v : e.ModificaParti().Vertici) v.Est += 30;
        spostato.Aggiungi(e);
    }
    editor.disegno = std::move(spostato);
    costruisci(80);
    EXPECT_EQ(Entita().size(), una);

    // A sheet of something else stays as it is.
    editor.disegno = Disegno();
    Penna(editor.disegno).Linea({0, 0}, {10, 10});
    costruisci(70);
    EXPECT_EQ(Entita().size(), 1u);
    EXPECT_EQ(Pezzi(), "RCR");
}

TEST_F(ComandoCurve, JoinVerticesWithStraights) {
    Percorso vertici = LeggiRecord<ElementoPercorso>(*LeggiTabella(lavoro.File(ArchivioPercorso)));
    std::erase_if(vertici, [](const ElementoPercorso& e) { return e.DelPiano(); });
    Scrivi(vertici);
    InserisciRettifili(editor, lavoro, nullptr);
    Clic(200, 0);
    Clic(350, 150);
    EXPECT_EQ(Pezzi(), "R");
    editor.Esc();
    InserisciRettifili(editor, lavoro, nullptr);
    Clic(0, 0);
    Clic(350, 150);
    EXPECT_EQ(Pezzi(), "R") << "it would leave the other one aside";
    Clic(200, 0);
    EXPECT_EQ(Pezzi(), "RR");
    editor.Esc();
    EXPECT_EQ(Entita().size(), 2u);
}
