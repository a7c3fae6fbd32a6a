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

TEST_F(ComandoTratteggio, MakesNothingOfAPointAloneOrWithoutAPattern) {
    Disegna(AvviaPunto, {"4,4"});
    editor.disegno.Seleziona(0);
    AvviaTratteggio(editor);
    EXPECT_EQ(UltimaRiga(), "Impossibile disegnare il tratteggio - Operazione non valida");
    editor.disegno.Valori.StileTratteggioCorrente = TratteggioNessuno;
    AvviaTratteggio(editor);
    EXPECT_EQ(UltimaRiga(), "Nessun tratteggio selezionato");
    EXPECT_EQ(Entita().size(), 1u);
}
