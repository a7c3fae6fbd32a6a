#include "draw_fixture.h"

// Points given before a right click, and the sides that remain.
struct CasoArea {
    void (*Avvia)(Editor&);
    std::vector<const char*> Punti;
    size_t Lati;
};

struct ComandoArea : DisegnoDaRiga, testing::WithParamInterface<CasoArea> {};

TEST_P(ComandoArea, LeavesAClosedAndFilledOutlineOrNothing) {
    ValoriCorrenti& valori = editor.disegno.Valori;
    valori.StileTratteggioCorrente = TratteggioPieno;
    valori.ColoreCorrente = ColoreRgb(1, 2, 3);
    GetParam().Avvia(editor);
    for (const char* punto : GetParam().Punti) {
        editor.Invio(punto);
        if (editor.ComandoCorrente() && !Entita().empty()) {
            EXPECT_EQ(Entita()[0].Parti().Tratteggio, TratteggioNessuno) << "it would hide what lies below";
        }
    }
    if (editor.ComandoCorrente()) ClicDestro();

    if (GetParam().Lati == 0) {
        EXPECT_TRUE(Entita().empty());
        EXPECT_FALSE(editor.disegno.UltimaOperazione());
        return;
    }
    ASSERT_EQ(Entita().size(), 1u);
    const std::vector<Lato>& lati = Entita()[0].Lati();
    ASSERT_EQ(lati.size(), GetParam().Lati);
    for (size_t i = 0; i < lati.size(); ++i) EXPECT_EQ(lati[i].P2, lati[(i + 1) % lati.size()].P1);
    EXPECT_EQ(Entita()[0].Parti().Tratteggio, TratteggioPieno);
    EXPECT_EQ(Entita()[0].Parti().ColoreRiempimento, valori.ColoreCorrente);
    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Entita().empty());
}

INSTANTIATE_TEST_SUITE_P(Outlines, ComandoArea,
                         testing::Values(CasoArea{AvviaArea, {"0,0"}, 0},
                                         CasoArea{AvviaArea, {"0,0", "9,0"}, 0},
                                         CasoArea{AvviaArea, {"0,0", "9,0", "0,0"}, 0},
                                         CasoArea{AvviaArea, {"0,0", "9,0", "9,9"}, 3},
                                         CasoArea{AvviaArea, {"0,0", "9,0", "9,9", "0,0"}, 3},
                                         CasoArea{AvviaArea, {"0,0", "9,0", "9,9", "5,12", "0,9"}, 5},
                                         CasoArea{AvviaFaccia3D, {"0,0,1", "9,0,2"}, 0},
                                         CasoArea{AvviaFaccia3D, {"0,0,1", "9,0,2", "9,9,3"}, 3},
                                         CasoArea{AvviaFaccia3D, {"0,0,1", "9,0,2", "9,9,3", "0,9,4"}, 4}));
