#include "cad/entities/hatch_lines.h"
#include "cad/entities/pen.h"
#include "draw_fixture.h"

namespace {

struct ComandoTratteggio : DisegnoDaRiga {
    void SetUp() override {
        DisegnoDaRiga::SetUp();
        editor.disegno.Valori.StileTratteggioCorrente = TratteggioPieno;
    }
    void Disegna(void (*avvia)(Editor&), std::initializer_list<const char*> righe) {
        avvia(editor);
        Digita(righe);
        editor.AnnullaComando();
    }
};

}  // namespace

TEST_F(ComandoTratteggio, FillsWhatLinesAndPolylinesEnclose) {
    Disegna(AvviaLinea, {"0,0", "9,0", "9,9"});
    Disegna(AvviaPolilinea, {"9,9,5", "0,9", "0,0"});
    Disegna(AvviaPunto, {"4,4"});
    for (int i = 0; i < 4; ++i) editor.disegno.Seleziona(i);
    AvviaTratteggio(editor);
    EXPECT_EQ(UltimaRiga(), "3 entità valide - 1 entità non valide");
    ASSERT_EQ(Entita().size(), 5u);
    EXPECT_EQ(Entita()[4].Tipo, 'H');
    ASSERT_EQ(Entita()[4].Lati().size(), 4u);
    EXPECT_EQ(Entita()[4].Lati()[2].P1, Punto3(9, 9, 5));
    EXPECT_EQ(Entita()[4].Parti().Tratteggio, TratteggioPieno);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Entita().size(), 4u);
}

// A road between two edges: half rings with radii 100 and 90, one drawn as a polyline and one as an arc, or
// a whole circle and an ellipse.
TEST_F(ComandoTratteggio, FollowsCurves) {
    const auto area = [&] {
        double somma = 0;
        for (const Anello& anello : ContorniRiempimento(Entita().back().Parti()))
            somma = std::abs(AreaAnello(anello)) - somma;
        return std::abs(somma);
    };
    const Punto centro{1650000, 4870000};
    Penna penna(editor.disegno);
    penna.Polilinea(
        {{{centro + Punto{90, 0}, 0}}, {{centro + Punto{100, 0}, 0}, 1}, {{centro - Punto{100, 0}, 0}}});
    penna.Linea({centro - Punto{100, 0}, 0}, {centro - Punto{90, 0}, 0});
    penna.Arco({centro, 90, 0, PiGreco});
    for (int i = 0; i < 3; ++i) editor.disegno.Seleziona(i);
    AvviaTratteggio(editor);
    EXPECT_EQ(UltimaRiga(), "3 entità valide");
    EXPECT_EQ(ContorniRiempimento(Entita().back().Parti()).size(), 1u);
    EXPECT_NEAR(area(), PiGreco * (100 * 100 - 90 * 90) / 2, 0.3);

    EXPECT_EQ(editor.disegno.NumeroSelezionati(), 0) << "the next one is for another field";
    penna.Cerchio({centro, 100});
    InfoEntita ellisse = NuovaEntita(editor.disegno, 'E');
    ellisse.Punto1 = {centro, 0}, ellisse.Punto2 = {0, 50}, ellisse.Misura = 0.5;
    ellisse.Angolo2 = 2 * PiGreco;
    editor.disegno.Aggiungi(ellisse);
    for (int i = 4; i < 6; ++i) editor.disegno.Seleziona(i);
    AvviaTratteggio(editor);
    EXPECT_NEAR(area(), PiGreco * (100 * 100 - 50 * 25), 0.6);
}

TEST_F(ComandoTratteggio, MakesNothingOfAPointAloneOrWithoutAPattern) {
    Disegna(AvviaPunto, {"4,4"});
    editor.disegno.Seleziona(0);
    AvviaTratteggio(editor);
    EXPECT_EQ(UltimaRiga(), "Impossibile disegnare il tratteggio - Operazione non valida");
    Disegna(AvviaPolilinea, {"1650000,4870000", "1650100,4870050"});
    editor.disegno.Seleziona(1);
    AvviaTratteggio(editor);
    EXPECT_EQ(voce.Righe[voce.Righe.size() - 2], "0 entità valide - 2 entità non valide");
    EXPECT_EQ(UltimaRiga(), "Impossibile disegnare il tratteggio - Operazione non valida");
    editor.disegno.Valori.StileTratteggioCorrente = TratteggioNessuno;
    AvviaTratteggio(editor);
    EXPECT_EQ(UltimaRiga(), "Nessun tratteggio selezionato");
    EXPECT_EQ(Entita().size(), 2u);
}
