#include "cad/aids/object_snap.h"
#include "cad/aids/point_aids.h"
#include "edit_fixture.h"

namespace {

// Every kind of entity, all selected; lines lie on a frozen layer.
struct OgniTipo : Modifica {
    std::vector<QString> Prima;

    void SetUp() override {
        disegno = DisegnoCompleto();
        for (InfoLayer& layer : disegno.ModificaTabelle().ListaLayer) layer.Congelato = false;
        disegno.ModificaTabelle().ListaLayer[0].Congelato = true;
        for (int i = 0; i < disegno.NumeroOggetti(); ++i) disegno.Seleziona(i);
        Prima = Descrivi(disegno);
    }
    int Congelate() const {
        return int(std::count_if(Entita().begin(), Entita().end(),
                                 [&](const InfoEntita& e) { return disegno.Congelata(e); }));
    }
    void AnnullaEConfronta() {
        editor.AnnullaUltimaOperazione();
        EXPECT_EQ(Descrivi(disegno), Prima);
    }
};

}  // namespace

TEST_F(OgniTipo, MovingThereAndBackIsOneStepEach) {
    ASSERT_GT(Congelate(), 0);
    AvviaSposta(editor);
    EXPECT_EQ(UltimaRiga(), "Inserire il punto di riferimento (e,n,q)");
    Digita({"0,0,0", "uno,2"});
    EXPECT_EQ(UltimaRiga(), "Punto non valido - Reinserirlo");
    editor.Invio("16,-32,2");
    EXPECT_FALSE(editor.ComandoCorrente());
    const std::vector<QString> spostate = Descrivi(disegno);
    for (size_t i = 0; i < Prima.size(); ++i)
        EXPECT_EQ(spostate[i] == Prima[i], disegno.Congelata(Entita()[i])) << i;

    AvviaSposta(editor);
    Digita({"16,-32,2", "0,0,0"});
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Descrivi(disegno), spostate);
    AnnullaEConfronta();
}

// Nobody sees elevations in plan.
TEST_F(Modifica, MovingChangesElevationsOnlyBetweenPointsThatHaveTheirOwn) {
    InstallaAiuti(editor);
    disegno.Valori.ModiOsnap = OsnapFine;
    const int spostata = Linea({0, 0, 118}, {10, 0, 118});
    Linea({20, 20, 0}, {30, 20, 0});
    Linea({20, 30, 100}, {30, 30, 100});
    const char* const scritto = "1650005,4870005,";
    struct Caso {
        Punto3 Da;
        std::optional<Punto3> A;
        const char* Terzo;
        double Sale;
    };
    for (const Caso& caso : {Caso{{0, 0}, Punto3{5, 5}, "", 0}, Caso{{0, 0}, Punto3{20, 20}, "", 0},
                             Caso{{20, 20}, Punto3{0, 0}, "", 0}, Caso{{0, 0}, Punto3{20, 30}, "", -18},
                             Caso{{0, 0}, {}, "", 0}, Caso{{0, 0}, {}, "0", -118}}) {
        disegno.Seleziona(spostata);
        AvviaSposta(editor);
        const auto clicca = [&](const Punto3& p) {
            const Punto dove = Qui(p.Est, p.Nord);
            editor.MouseDown(editor.vista.XEsatta(dove.Est), editor.vista.YEsatta(dove.Nord), 0);
        };
        clicca(caso.Da);
        caso.A ? clicca(*caso.A) : editor.Invio(scritto + QString(caso.Terzo));
        EXPECT_FALSE(editor.ComandoCorrente());
        EXPECT_NEAR(Entita()[spostata].Punto1.Quota, 118 + caso.Sale, 1e-9) << caso.Terzo << caso.Da.Est;
        editor.AnnullaUltimaOperazione();
    }
}

TEST_F(OgniTipo, CopiesLookTheSameAndAreNotSelected) {
    const size_t prima = Entita().size();
    AvviaDuplica(editor);
    Digita({"0,0", "0,0"});
    EXPECT_EQ(UltimaRiga(), "Punto non valido - Reinserirlo") << "nobody would see the copies";
    Digita({"100,0"});
    ASSERT_EQ(Entita().size(), 2 * prima - size_t(Congelate()));
    size_t originale = 0;
    for (size_t i = prima; i < Entita().size(); ++i) {
        const InfoEntita& e = Entita()[i];
        while (disegno.Congelata(Entita()[originale])) ++originale;
        EXPECT_FALSE(e.Selezione);
        EXPECT_EQ(e.Chiusa, Entita()[originale].Chiusa);
        EXPECT_EQ(e.Arrotondata, Entita()[originale++].Arrotondata);
        EXPECT_EQ(e.SottoTipo, SottoTipoTesto::Riga);
    }
    AnnullaEConfronta();
}

TEST_F(OgniTipo, DeletingLeavesWhatIsFrozen) {
    const int congelate = Congelate(), tutte = disegno.NumeroOggetti();
    AvviaCancella(editor);
    EXPECT_TRUE(UltimaRiga().startsWith(QString("CANCELLA: %1 entità cancellate").arg(tutte - congelate)));
    EXPECT_EQ(disegno.NumeroOggetti(), congelate);
    AnnullaEConfronta();
}

TEST_F(Modifica, DeletingSaysWhatNobodySaw) {
    Linea({1, 1}, {2, 2});
    Seleziona({0, Linea({-10, 0}, {-20, 0}), Linea({0, 500}, {5, 500})});
    AvviaCancella(editor);
    EXPECT_EQ(UltimaRiga(), "CANCELLA: 3 entità cancellate, di cui 2 fuori dalla vista");
}

TEST_F(OgniTipo, ExplodingLeavesWhatIsFrozenOrSimple) {
    std::vector<Handle> semplici;
    for (const InfoEntita& e : Entita())
        if (disegno.Congelata(e) || std::strchr("PLCAE", e.Tipo)) semplici.push_back(e.Handle);
    AvviaEsplodi(editor);
    for (Handle h : semplici) EXPECT_TRUE(disegno.Trova(h));
    EXPECT_TRUE(UltimaRiga().contains("Arco") && UltimaRiga().contains("Ellisse"))
        << UltimaRiga().toStdString();
    EXPECT_EQ(disegno.NumeroSelezionati(), 0);
    AnnullaEConfronta();
}

TEST_F(Modifica, RotatesByDirectionOrByTypedAngle) {
    disegno.Valori.Angoli = {PiGreco / 180, 1, 1};  // degrees, clockwise from North
    Linea({10, 0, 5}, {20, 0});
    const int arco = Arco({0, 10}, 5, 6, 7);
    const auto gira = [&](auto ultimo) {
        Seleziona({0, arco});
        AvviaRuota(editor);
        DigitaQui(0, 0);
        ultimo();
        EXPECT_FALSE(editor.ComandoCorrente());
        Vicini(Qui(0, -10, 5), Entita()[0].Punto1);
        Vicini(Qui(10, 0), Entita()[1].Punto1);
        EXPECT_NEAR(Entita()[1].Angolo1, 6 - PiGreco / 2, 1e-9);
        EXPECT_NEAR(Entita()[1].Angolo2, 7 - PiGreco / 2, 1e-9);
        editor.AnnullaUltimaOperazione();
    };
    gira([&] {
        ClicQui(3, 0);  // due East: 90 of the user's degrees
        EXPECT_EQ(UltimaRiga(), "90.000");
    });
    gira([&] {
        editor.Invio("novanta");
        EXPECT_EQ(UltimaRiga(), "Angolo non valido - Reinserirlo");
        editor.Invio("90");
    });
}

TEST_F(Modifica, ExplodesPolylinesAlongTheirArcs) {
    const int linea = Linea({0, 0}, {1, 1});
    const int polilinea = Polilinea({{{0, 0, 1}, 1, 0, 2, 255}, {{10, 0, 3}}, {{10, 10, 4}}});
    Seleziona({linea, polilinea});
    AvviaEsplodi(editor);
    EXPECT_EQ(UltimaRiga(), "1 entità esplose - 1 entità ignorate (Linea)");
    ASSERT_EQ(Entita().size(), 3u);
    const InfoEntita &arco = Entita()[1], &lato = Entita()[2];
    EXPECT_EQ(arco.Tipo, 'A');
    EXPECT_EQ(arco.Colore, 255);
    EXPECT_EQ(arco.TipoLinea, 2);
    Vicini(Qui(5, 0, 2), arco.Punto1);
    Vicini(Qui(5, -5, 2), {arco.ComeArco().In(1.5 * PiGreco), 2});
    EXPECT_NEAR(arco.Angolo1, PiGreco, 1e-9);
    Vicini(Qui(10, 0, 3), lato.Punto1);
}

TEST_F(Modifica, ExplodedInsertsLookAsBefore) {
    Polilinea({{{1, 0}, 0.5}, {{3, 1}}, {{4, 4}}});
    Arco({2, 2}, 1, 0.5, 2);
    Arco({3, 0}, 2);
    Testo({1, 1});
    InfoEntita tonda = Entita()[0], campo = NuovaEntita(disegno, 'H'), inclinato = Entita()[3];
    tonda.Arrotondata = true;
    campo.ModificaParti().Lati = {{Qui(0, 0), Qui(5, 0)}, {Qui(5, 0), Qui(0, 3)}, {Qui(0, 3), Qui(0, 0)}};
    campo.ModificaParti().Tratteggio = TratteggioPieno;
    inclinato.Angolo1 = 0.3;
    for (const InfoEntita& e : {tonda, campo, inclinato}) Aggiungi(e);
    std::vector<InfoEntita> membri = Entita();
    // Enlarged, mirrored either way and stretched.
    for (InfoEntita& membro : membri) {
        CercaTipo(membro.Tipo)->Trasforma(membro, Trasformazione::Sposta({Punto{} - Origine, 0}));
        for (const Punto3 scala : {Punto3{2, 2, 1}, {-2, 2, 1}, {1, -1, 1}, {3, 1, 1}}) {
            disegno = DisegnoIniziale();
            disegno.ModificaBlocchi() = {{"B", {}, {}, 0, 0, {membro}}};
            InfoEntita inserimento = NuovaEntita(disegno, 'K');
            inserimento.Punto1 = Qui(10, 5), inserimento.Punto2 = scala, inserimento.Angolo1 = 0.7;
            inserimento.ModificaParti().Testo = "B";
            const Riquadro prima = disegno.Riquadri()[size_t(Aggiungi(inserimento))];
            EXPECT_GT(prima.Larghezza(), 0);
            Seleziona({0});
            EXPECT_EQ(EsplodiEntita(disegno, voce).Fatte, 1);
            Riquadro dopo;
            for (const Riquadro& r : disegno.Riquadri()) dopo.Allarga(r);
            const std::string caso = membro.Tipo + std::to_string(scala.Est) + std::to_string(scala.Nord);
            EXPECT_NEAR(prima.MinEst, dopo.MinEst, 1e-6) << caso;
            EXPECT_NEAR(prima.MaxEst, dopo.MaxEst, 1e-6) << caso;
            EXPECT_NEAR(prima.MinNord, dopo.MinNord, 1e-6) << caso;
            EXPECT_NEAR(prima.MaxNord, dopo.MaxNord, 1e-6) << caso;
        }
    }
}

TEST_F(Modifica, ExplodedInsertsKeepTheirColoursAndLineTypes) {
    struct Aspetti : RicevitorePezzi {
        explicit Aspetti(const Disegno& disegno) : Disegno_(disegno) {
            for (const InfoEntita& e : disegno.ListaEntita()) VisitaPezzi(e, disegno, *this);
        }
        void SuSegmento(const Punto3&, const Punto3&, const Aspetto& a) override { Prendi(a); }
        void SuArco(const PezzoArco&, const Aspetto& a) override { Prendi(a); }
        void SuEllisse(const PezzoEllisse&, const Aspetto& a) override { Prendi(a); }
        void SuRiempimento(const InfoEntita&, const Aspetto& a) override {
            Visti.emplace_back(Disegno_.ColoreEffettivo(a.Colore, a.Layer), QString());  // it has no lines
        }
        void Prendi(const Aspetto& a) {
            Visti.emplace_back(Disegno_.ColoreEffettivo(a.Colore, a.Layer),
                               Disegno_.TipoLineaEffettivo(a.TipoLinea, a.Layer).Nome);
        }

        const Disegno& Disegno_;
        std::vector<std::pair<Colore, QString>> Visti;
    };
    std::vector<InfoEntita> membri;
    for (const int su : {0, 2})
        for (const Colore colore : {ColoreDaLayer, ColoreDaBlocco, ColoreRgb(0, 0, 255)})
            for (const char tipo : {'L', 'R'}) {
                InfoEntita& e = membri.emplace_back();
                e.Tipo = tipo, e.Layer = su, e.Colore = colore, e.Punto2 = {1, 1};
                if (tipo == 'L') continue;
                e.ModificaParti().Lati = {{{0, 0}, {1, 0}}, {{1, 0}, {0, 1}}, {{0, 1}, {0, 0}}};
                e.ModificaParti().Tratteggio = TratteggioPieno;
                e.ModificaParti().ColoreRiempimento = 77;
            }
    for (const Colore colore : {ColoreDaBlocco, ColoreDaLayer, ColoreRgb(255, 255, 0)}) {
        disegno = DisegnoIniziale();
        disegno.ModificaTabelle().ListaTipiLinea = {{"DaLayer"}, {"DaBlocco"}, {"CONTINUA"}, {"TRATTI"}};
        disegno.ModificaTabelle().ListaLayer = {
            {"0"}, {"ROSSO", ColoreRgb(255, 0, 0), 3}, {"VERDE", ColoreRgb(0, 255, 0)}};
        disegno.ModificaBlocchi() = {{"B", {}, {}, 0, 0, membri}};
        InfoEntita inserimento = NuovaEntita(disegno, 'K');
        inserimento.Layer = 1, inserimento.Colore = colore, inserimento.Punto2 = {1, 1, 1};
        inserimento.ModificaParti().Testo = "B";
        Seleziona({Aggiungi(inserimento)});
        const auto prima = Aspetti(disegno).Visti;
        EXPECT_GT(prima.size(), membri.size());
        EsplodiEntita(disegno, voce);
        EXPECT_EQ(Aspetti(disegno).Visti, prima) << colore;
    }
}

TEST_F(Modifica, ExplodedInsertsKeepWhatIsOnFrozenLayers) {
    disegno.ModificaTabelle().ListaLayer = {{"0"}, {"PIANTA"}, {"TUBI"}};
    std::vector<InfoEntita> membri;
    for (const int layer : {0, 2})
        for (const Colore colore : {ColoreDaLayer, ColoreDaBlocco}) {
            InfoEntita& e = membri.emplace_back();
            e.Tipo = 'L', e.Layer = layer, e.Colore = colore, e.Punto2 = {1, 1};
        }
    disegno.ModificaBlocchi() = {{"B", {}, {}, 0, 0, membri}};
    InfoEntita inserimento = NuovaEntita(disegno, 'K');
    inserimento.Layer = 1, inserimento.Colore = ColoreDaBlocco, inserimento.Punto2 = {1, 1, 1};
    inserimento.ModificaParti().Testo = "B";
    Aggiungi(inserimento);
    disegno.ModificaTabelle().ListaLayer[2].Congelato = true;
    Seleziona({0});
    EsplodiEntita(disegno, voce);
    std::vector<int> layer;
    for (const InfoEntita& e : Entita()) layer.push_back(e.Layer);
    EXPECT_EQ(layer, (std::vector{1, 1, 2, 2})) << "hidden, whoever gives the colour";
}

TEST_F(Modifica, ExplodesAreasToTheirBorders) {
    const std::vector<Lato> fuori = {{{0, 0}, {10, 0}}, {{10, 0}, {0, 10}}, {{0, 10}, {0, 0}}};
    const std::vector<Lato> dentro = {{{1, 1}, {2, 1}}, {{2, 1}, {1, 2}}, {{1, 2}, {1, 1}}};
    InfoEntita area = NuovaEntita(disegno, 'R');
    area.ModificaParti().Lati = fuori;
    Seleziona({Aggiungi(area)});
    EsplodiEntita(disegno, voce);
    ASSERT_EQ(Entita().size(), 1u);
    EXPECT_EQ(Entita()[0].Tipo, 'O');
    EXPECT_TRUE(Entita()[0].Chiusa);
    EXPECT_EQ(Entita()[0].Vertici().size(), 4u);

    area.ModificaParti().BordiInterni = {{dentro}, {dentro}};
    Seleziona({Aggiungi(area)});
    EsplodiEntita(disegno, voce);
    EXPECT_EQ(Entita().size(), 4u) << "an area for each border";

    // A solid fill has no lines: it must not vanish.
    InfoEntita piena = NuovaEntita(disegno, 'H');
    piena.ModificaParti().Lati = fuori;
    piena.ModificaParti().Tratteggio = TratteggioPieno;
    Seleziona({Aggiungi(piena)});
    AvviaEsplodi(editor);
    EXPECT_EQ(UltimaRiga(), "Impossibile esplodere le entità selezionate! (Tratteggio)");
    EXPECT_EQ(Entita().size(), 5u);
}
