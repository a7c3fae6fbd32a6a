#include "cad/edit/stretch.h"
#include "edit_fixture.h"

TEST_F(Modifica, StretchMovesWhatLiesInTheWindows) {
    const int linea = Linea({0, 0, 1}, {10, 0, 2}), fuori = Linea({0, 5}, {40, 5});
    const int cerchio = Arco({12, 0}, 3), polilinea = Polilinea({{{0, 8}, 1}, {{10, 8}}, {{10, 20}}});
    InfoEntita area = NuovaEntita(disegno, 'R');
    area.ModificaParti().Lati = {
        {Qui(9, -5), Qui(0, -9)}, {Qui(0, -9), Qui(0, -5)}, {Qui(0, -5), Qui(9, -5)}};
    const int indiceArea = Aggiungi(area);
    InfoEntita inserimento = NuovaEntita(disegno, 'K');
    inserimento.Punto1 = Qui(-40, 0), inserimento.Punto2 = {1, 1, 1};
    InfoEntita attributo = NuovaEntita(disegno, 'T');
    attributo.Punto1 = Qui(9, 3), attributo.Misura = 1;
    inserimento.ModificaParti().Attributi = {attributo};
    const int blocco = Aggiungi(inserimento);
    const std::vector<QString> prima = Descrivi(disegno);

    AvviaStira(editor);
    ClicQui(13, 9);
    ClicQui(8, -6);  // a crossing
    EXPECT_EQ(UltimaRiga(), "Trovati: 6");
    ClicQui(12, 22);
    ClicQui(8, 18);
    EXPECT_EQ(UltimaRiga(), "Trovati: 0") << "it is selected; its end moves all the same";
    ClicDestro();
    EXPECT_EQ(UltimaRiga(), "STIRA: Inserire il punto base (e,n,q)");
    DigitaQui(0, 0);
    DigitaQui(100, 0, 50);
    EXPECT_FALSE(editor.ComandoCorrente());
    EXPECT_EQ(disegno.NumeroSelezionati(), 0);

    const auto e = [&](int indice) -> const InfoEntita& { return Entita()[size_t(indice)]; };
    Vicini(Qui(0, 0, 1), e(linea).Punto1);
    Vicini(Qui(110, 0, 2), e(linea).Punto2);
    Vicini(Qui(40, 5), e(fuori).Punto2);
    Vicini(Qui(112, 0), e(cerchio).Punto1);
    Vicini(Qui(115, 0), e(cerchio).Punto2);
    Vicini(Qui(0, 8), e(polilinea).Vertici()[0]);
    Vicini(Qui(110, 8), e(polilinea).Vertici()[1]);
    Vicini(Qui(110, 20), e(polilinea).Vertici()[2]);
    Vicini(Qui(109, -5), e(indiceArea).Lati()[0].P1);
    Vicini(Qui(109, -5), e(indiceArea).Lati()[2].P2);
    Vicini(Qui(-40, 0), e(blocco).Punto1);
    Vicini(Qui(109, 3), e(blocco).Parti().Attributi[0].Punto1);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Descrivi(disegno), prima);

    AvviaStira(editor);
    ClicDestro();
    EXPECT_EQ(UltimaRiga(), "- Annullato -") << "nothing was found";
}

// A client's whole plan is one block: it doesn't follow a corner that is moved in it.
TEST_F(Modifica, StretchLeavesBlocksAndCurvesThatItOnlyTouches) {
    InfoEntita lato;
    lato.Tipo = 'L', lato.Punto1 = {20, 0, 0}, lato.Punto2 = {30, 0, 0};
    disegno.ModificaBlocchi() = {{"MURO", {}, {}, 0, 0, {lato}}};
    InfoEntita muro = NuovaEntita(disegno, 'K');
    muro.Punto1 = Qui(0, 0), muro.Punto2 = {1, 1, 1};
    muro.ModificaParti().Testo = "MURO";
    const int blocco = Aggiungi(muro), arco = Arco({25, -10}, 10, 0.2, PiGreco - 0.2),
              ellisse = Ellisse({25, -5}, {20, 0}, 0.25, 0, PiGreco), cerchio = Arco({40, 20}, 20),
              intera = Ellisse({49, 18}, {14, 14}, 0.5);
    const struct {
        Punto Da, A;
        bool Blocco, Arco, Ellisse, Intere;
        const char* Detto;
    } casi[] = {
        {{28, 5}, {23, -5}, false, false, false, false, "1 blocco toccato, non spostato"},
        {{31, 5}, {19, -5}, true, false, false, false, "(1650007.0000"},
        {{21, 5}, {-1, -4}, true, false, false, false, "(1650007.0000"},
        {{46, 5}, {34, -9}, false, true, true, false, "(1650007.0000"},
        {{50, 25}, {39, -1}, false, false, false, true, "(1650007.0000"},
    };
    for (const auto& caso : casi) {
        AvviaStira(editor);
        ClicQui(caso.Da.Est, caso.Da.Nord), ClicQui(caso.A.Est, caso.A.Nord);
        ClicDestro();
        DigitaQui(0, 0), DigitaQui(7, 0);
        EXPECT_TRUE(UltimaRiga().contains(caso.Detto)) << UltimaRiga().toStdString();
        Vicini(Qui(caso.Blocco ? 7 : 0, 0), Entita()[size_t(blocco)].Punto1);
        Vicini(Qui(caso.Arco ? 32 : 25, -10), Entita()[size_t(arco)].Punto1);
        Vicini(Qui(caso.Ellisse ? 32 : 25, -5), Entita()[size_t(ellisse)].Punto1);
        Vicini(Qui(caso.Intere ? 47 : 40, 20), Entita()[size_t(cerchio)].Punto1);
        Vicini(Qui(caso.Intere ? 56 : 49, 18), Entita()[size_t(intera)].Punto1);
        editor.AnnullaUltimaOperazione();
    }
}

TEST_F(Modifica, CornersAreJoinedAlongThePickedParts) {
    struct {
        Punto3 A, B, C, D;  // two lines
        Punto Prima, Seconda;
        Punto3 AttesoA, AttesoB, AttesoC, AttesoD;
    } const casi[] = {
        {{0, 0, 0}, {10, 0, 10}, {5, -5}, {5, 5}, {2, 0}, {5, 3}, {0, 0, 0}, {5, 0, 5}, {5, 0}, {5, 5}},
        {{0, 0, 0}, {10, 0, 10}, {5, -5}, {5, 5}, {8, 0}, {5, -3}, {5, 0, 5}, {10, 0, 10}, {5, -5}, {5, 0}},
        {{0, 0, 0}, {4, 0, 4}, {6, 2}, {6, 8}, {2, 0}, {6, 3}, {0, 0, 0}, {6, 0, 6}, {6, 0}, {6, 8}},
        {{4, 0, 4}, {8, 0, 8}, {2, 2}, {2, 8}, {6, 0}, {2, 3}, {2, 0, 2}, {8, 0, 8}, {2, 0}, {2, 8}}};
    for (const auto& caso : casi) {
        disegno = DisegnoIniziale();
        editor.vista.ImpostaVista(0.1, Origine);
        Linea(caso.A, caso.B), Linea(caso.C, caso.D);
        AvviaRaccorda(editor);
        ClicQui(caso.Prima.Est, caso.Prima.Nord);
        ClicQui(caso.Prima.Est, caso.Prima.Nord);
        EXPECT_TRUE(UltimaRiga().startsWith("L'entità selezionata non è corretta"));
        ClicQui(caso.Seconda.Est, caso.Seconda.Nord);
        EXPECT_EQ(UltimaRiga(), "Linee raccordate");
        const auto vicini = [](const Punto3& p, const Punto3& q) { Vicini(Qui(p.Est, p.Nord, p.Quota), q); };
        vicini(caso.AttesoA, Entita()[0].Punto1), vicini(caso.AttesoB, Entita()[0].Punto2);
        vicini(caso.AttesoC, Entita()[1].Punto1), vicini(caso.AttesoD, Entita()[1].Punto2);
    }
    Linea({0, 30}, {10, 30}), Linea({0, 40}, {10, 40});
    AvviaRaccorda(editor);
    ClicQui(5, 30), ClicQui(5, 40);
    EXPECT_EQ(UltimaRiga(), "Impossibile raccordare le linee selezionate");
}

// Nobody clicks exactly on the side that is to stay.
TEST_F(Modifica, LinesThatMeetKeepTheirEndsAtTheCorner) {
    const struct {
        Punto3 A, B, C, D;
        Punto Prima, Seconda;
        Punto3 AttesoB, AttesoC;  // the other two stay
    } casi[] = {
        {{0, 0, 1}, {10, 0, 2}, {10, 0, 5}, {10, 9, 5}, {10.2, 0}, {10, -0.2}, {10, 0, 2}, {10, 0, 5}},
        {{0, 0, 1}, {10, 0, 2}, {7, 0, 5}, {7, 9, 5}, {2, 0}, {7, -0.2}, {7, 0, 1.7}, {7, 0, 5}},
        {{0, 0}, {10.03, 0}, {10, -0.02}, {10, 9}, {10.2, 0}, {10, -0.2}, {10, 0}, {10, 0}},
    };
    for (const auto& caso : casi) {
        const int prima = Linea(caso.A, caso.B), seconda = Linea(caso.C, caso.D);
        AvviaRaccorda(editor);
        ClicQui(caso.Prima.Est, caso.Prima.Nord), ClicQui(caso.Seconda.Est, caso.Seconda.Nord);
        EXPECT_EQ(UltimaRiga(), "Linee raccordate");
        const auto vicini = [](const Punto3& p, const Punto3& q) { Vicini(Qui(p.Est, p.Nord, p.Quota), q); };
        vicini(caso.A, Entita()[size_t(prima)].Punto1), vicini(caso.AttesoB, Entita()[size_t(prima)].Punto2);
        vicini(caso.AttesoC, Entita()[size_t(seconda)].Punto1);
        vicini(caso.D, Entita()[size_t(seconda)].Punto2);
        disegno = DisegnoIniziale();
        editor.vista.ImpostaVista(0.1, Origine);
    }
}

TEST_F(Modifica, RoundsOnlyPolylines) {
    Polilinea({{{0, 0}}, {{10, 0}}, {{10, 10}}});
    Linea({0, 5}, {5, 5});
    Seleziona({0, 1});
    AvviaArrotonda(editor);
    EXPECT_EQ(UltimaRiga(), "1 entità arrotondate - 1 entità ignorate (Linea)");
    EXPECT_TRUE(Entita()[0].Arrotondata);
    EXPECT_EQ(disegno.NumeroSelezionati(), 1);
    editor.AnnullaUltimaOperazione();
    EXPECT_FALSE(Entita()[0].Arrotondata);

    disegno.DeselezionaTutto();
    AvviaArrotonda(editor);
    ClicQui(2, 5);
    EXPECT_EQ(UltimaRiga(), "Inserire il secondo punto") << "the line can't be picked";
    ClicQui(20, 20);
    ClicQui(5, 0);
    ClicDestro();
    EXPECT_EQ(UltimaRiga(), "1 entità arrotondate");
}
