#include "cad/aids/object_snap.h"
#include "cad/aids/point_aids.h"
#include "cad/draw/draw_fixture.h"
#include "cad/editor/view_commands.h"
#include "cad/entities/pen.h"
#include "design/route/polygonal_command.h"
#include "design/route/trial_line.h"

namespace {

struct ComandiAsse : DisegnoDaRiga {
    void SetUp() override {
        DisegnoDaRiga::SetUp();
        InstallaAiuti(editor);
        editor.vista.ImpostaVista(0.1, {-20, -40});
    }
    void Avvia(int tratto, std::optional<VerticePoligonale> continua = {}) {
        AvviaPoligonaleAsse(editor, tratto, std::move(continua), [this](const Poligonale& nuovi) {
            vertici.insert(vertici.end(), nuovi.begin(), nuovi.end());
            return [this, prima = vertici.size() - nuovi.size()] { vertici.resize(prima); };
        });
    }

    Poligonale vertici;
};

}  // namespace

TEST_F(ComandiAsse, ClickAPolygonal) {
    Avvia(3);
    Digita({"0,0"});
    EXPECT_TRUE(vertici.empty()) << "one vertex is no stretch";
    ClicDestro();
    EXPECT_EQ(UltimaRiga(), "Comando annullato");

    Avvia(3);
    Digita({"0,0,5", "10,0", "10,0", "10,10"});
    ASSERT_EQ(vertici.size(), 3u);
    EXPECT_EQ(vertici[0], VerticePoligonale(3, "1", {0, 0, 5}));
    EXPECT_EQ(vertici[2].Numero, "3");
    EXPECT_FALSE(vertici[2].Quota) << "clicked beside all points";
    EXPECT_EQ(Entita().size(), 2u);
    ClicDestro();
    EXPECT_EQ(UltimaRiga(), "Fine inserimento tronco 3 - 3 punti");

    Avvia(3, VerticePoligonale(3, "", {10, 10}));  // it had lost its number
    Digita({"20,20"});
    EXPECT_EQ(vertici.back().Numero, "2");
    ClicDestro();
    editor.AnnullaUltimaOperazione();
    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Entita().empty());
    EXPECT_TRUE(vertici.empty()) << "lines and vertices go together";
}

TEST_F(ComandiAsse, ClimbFromContourToContour) {
    Penna penna(editor.disegno);
    for (const int quota : {0, 1, 2})  // 10 m apart
        penna.Polilinea({{{-50, quota * 10.0, double(quota)}},
                         {{0, quota * 10.0, double(quota)}},
                         {{50, quota * 10.0, double(quota)}}});
    AvviaTracciolino(editor, 20, "TRACC");
    Clic({0, 5});
    EXPECT_EQ(UltimaRiga(), "Entità non valida - Reinserire la polilinea:");
    Clic({0, 0});
    Clic({3, 10});  // reached on both sides
    EXPECT_TRUE(UltimaRiga().startsWith("2 soluzioni."));
    EXPECT_TRUE(Entita().size() == 3);
    Clic({12, 3});
    ASSERT_EQ(Entita().size(), 4u);
    const Punto3 primo = Entita()[3].Punto2;
    EXPECT_NEAR(primo.Est, std::sqrt(300), 0.01);
    EXPECT_EQ(primo.Quota, 1);
    EXPECT_EQ(editor.disegno.Tab().ListaLayer[size_t(Entita()[3].Layer)].Nome, "TRACC");
    EXPECT_EQ(editor.disegno.Valori.IndiceLayerCorrente, 0) << "what is drawn next lies where it did before";

    Clic({3, 0});  // two again: it could go back
    ClicDestro();
    EXPECT_EQ(UltimaRiga(), "Comando annullato");
    EXPECT_EQ(Entita().size(), 4u) << "what was drawn stays";
}

TEST_F(ComandiAsse, HoweverTheyEndTheUserHasHisSnapModesAgain) {
    int& modi = editor.disegno.Valori.ModiOsnap;
    const std::function<void()> fini[] = {[&] { ClicDestro(); }, [&] { editor.Esc(); },
                                          [&] { AvviaLinea(editor); }, [&] { Avvia(2), ClicDestro(); },
                                          [&] { editor.SostituisciDisegno({}); }};
    for (const auto& finisci : fini) {
        modi = OsnapNodo | OsnapCentro;
        Avvia(1);
        EXPECT_EQ(modi, OsnapFine);
        AvviaZoomFinestra(editor);
        editor.Esc();
        EXPECT_EQ(modi, OsnapFine) << "it goes on";
        modi |= OsnapMedio;
        finisci();
        EXPECT_EQ(modi, OsnapNodo | OsnapCentro | OsnapMedio);
    }
}
