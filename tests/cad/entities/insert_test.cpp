#include "cad/entities/insert.h"

#include <gtest/gtest.h>

#include "cad/edit/selected_entities.h"
#include "cad/entities/operation.h"
#include "cad/entities/pieces.h"
#include "cad/entities/text_layout.h"
#include "cad/geometry/angles.h"
#include "platform/messages.h"

namespace {

constexpr Colore Rosso = ColoreRgb(255, 0, 0), Verde = ColoreRgb(0, 255, 0), Blu = ColoreRgb(0, 0, 255),
                 Giallo = ColoreRgb(255, 255, 0);

struct Pezzi : RicevitorePezzi {
    std::vector<Segmento> Segmenti;
    std::vector<Ellisse> Ellissi;
    std::vector<Aspetto> Aspetti;
    int Testi = 0;
    PezzoTesto Testo;  // the last one

    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& a) override {
        Segmenti.push_back({p1, p2});
        Aspetti.push_back(a);
    }
    void SuArco(const PezzoArco&, const Aspetto&) override { ADD_FAILURE(); }
    void SuEllisse(const PezzoEllisse& e, const Aspetto&) override { Ellissi.push_back(e); }
    void SuTesto(const PezzoTesto& testo, const Aspetto&) override { ++Testi, Testo = testo; }
};

struct Inserimento : testing::Test {
    Disegno disegno;
    InfoEntita linea, inserimento;

    void SetUp() override {
        disegno.ModificaTabelle().ListaLayer = {{"0", Rosso}, {"ALBERI", Verde}, {"MURI", Giallo}};
        linea.Tipo = 'L';
        linea.Punto2 = {1, 0};
        inserimento.Tipo = 'K';
        inserimento.Layer = 1;
        inserimento.Punto1 = {1650000, 4870000}, inserimento.Punto2 = {2, 1, 1};
        inserimento.Angolo1 = PiGreco / 2;
        inserimento.ModificaParti().Testo = " albero ";
    }
    void Definisci(std::vector<InfoEntita> membri) {
        disegno.ModificaBlocchi() = {{"ALTRO"}, {"ALBERO", {}, {}, 0, 0, std::move(membri)}};
    }
    Pezzi Visita() const {
        Pezzi pezzi;
        VisitaPezzi(inserimento, disegno, pezzi);
        return pezzi;
    }
};

}  // namespace

TEST_F(Inserimento, PlacesItsMembers) {
    InfoEntita cerchio;
    cerchio.Tipo = 'C';
    cerchio.Misura = 3, cerchio.Punto2 = {3, 0};
    Definisci({linea, cerchio});
    const Pezzi pezzi = Visita();
    ASSERT_EQ(pezzi.Segmenti.size(), 1u);
    EXPECT_LT(Lunghezza(pezzi.Segmenti[0].P2 - inserimento.Punto1 - Punto{0, 2}), 1e-8);
    ASSERT_EQ(pezzi.Ellissi.size(), 1u);
    EXPECT_NEAR(std::abs(pezzi.Ellissi[0].AsseMaggiore.Nord), 6, 1e-8);
    EXPECT_NEAR(pezzi.Ellissi[0].Rapporto, 0.5, 1e-8);
}

TEST_F(Inserimento, TextsStayWhereTheBlockHasThemWhenItIsMirrored) {
    inserimento.Punto1 = {}, inserimento.Angolo1 = 0;
    for (const double angolo : {0., 0.4, PiGreco / 2, 3.})
        for (const Punto scala : {Punto{-2, 2}, Punto{2, -2}, Punto{-1, -1}, Punto{3, 3}}) {
            InfoEntita testo;
            testo.Tipo = 'T';
            testo.Punto1 = {5, 1}, testo.Misura = 2, testo.Angolo1 = angolo;
            testo.ModificaParti().Testo = "QUOTA";
            Definisci({testo});
            inserimento.Punto2 = {scala.Est, scala.Nord, 1};
            const Riquadro nelBlocco = RiquadroTesto(PezzoDi(testo), disegno.Tab());
            Riquadro atteso;
            atteso.Allarga(Punto{nelBlocco.MinEst * scala.Est, nelBlocco.MinNord * scala.Nord});
            atteso.Allarga(Punto{nelBlocco.MaxEst * scala.Est, nelBlocco.MaxNord * scala.Nord});
            PosaTesto(testo, TrasformazioneBlocco(inserimento), disegno);
            EXPECT_GT(testo.Parti().FattoreLarghezza, 0);
            for (const PezzoTesto& t : {Visita().Testo, PezzoDi(testo)}) {
                const Riquadro r = RiquadroTesto(t, disegno.Tab());
                EXPECT_LT(Distanza2D({r.MinEst, r.MinNord}, {atteso.MinEst, atteso.MinNord}), 1e-9) << angolo;
                EXPECT_LT(Distanza2D({r.MaxEst, r.MaxNord}, {atteso.MaxEst, atteso.MaxNord}), 1e-9) << angolo;
            }
        }
}

TEST_F(Inserimento, ColoursOfTheMembers) {
    InfoEntita blu = linea, muro = linea;
    blu.Colore = Blu;
    muro.Layer = 2;
    Definisci({linea, blu, muro});
    const struct {
        Colore Inserito, SuLayerZero, Proprio, DaLayer;
    } casi[] = {{ColoreDaBlocco, Verde, Blu, Giallo},
                {ColoreDaLayer, Verde, Verde, Verde},
                {Bianco, Bianco, Bianco, Bianco}};
    for (const auto& caso : casi) {
        inserimento.Colore = caso.Inserito;
        const Pezzi pezzi = Visita();
        const auto colore = [&](const Aspetto& a) { return disegno.ColoreEffettivo(a.Colore, a.Layer); };
        EXPECT_EQ(colore(pezzi.Aspetti[0]), caso.SuLayerZero);
        EXPECT_EQ(colore(pezzi.Aspetti[1]), caso.Proprio);
        EXPECT_EQ(colore(pezzi.Aspetti[2]), caso.DaLayer);
    }
}

TEST_F(Inserimento, LineTypesOfTheMembers) {
    Tabelle& tab = disegno.ModificaTabelle();
    tab.ListaTipiLinea = {{"DALAYER"}, {"DABLOCCO"}, {"CONTINUA"}, {"MURI"}, {"ALBERI"}, {"INSERITO"}};
    tab.ListaLayer[1].TipoLinea = 4, tab.ListaLayer[2].TipoLinea = 3;
    InfoEntita muro = linea, delBlocco = linea, continua = linea;
    muro.Layer = delBlocco.Layer = continua.Layer = 2;
    delBlocco.TipoLinea = TipoLineaDaBlocco, continua.TipoLinea = 0;
    Definisci({linea, muro, delBlocco, continua});
    for (const char* proprio : {"ALBERI", "INSERITO"}) {
        inserimento.TipoLinea = proprio == std::string("INSERITO") ? 3 : TipoLineaDaLayer;
        const auto nomi = [&](const auto& di, auto aspetto) {
            QStringList trovati;
            for (const auto& uno : di) {
                const auto [tipo, layer] = aspetto(uno);
                trovati += disegno.TipoLineaEffettivo(tipo, layer).Nome;
            }
            return trovati;
        };
        const QStringList attesi{"ALBERI", "MURI", proprio, "CONTINUA"};
        EXPECT_EQ(nomi(Visita().Aspetti, [](const Aspetto& a) { return std::pair(a.TipoLinea, a.Layer); }),
                  attesi);

        disegno.Seleziona(disegno.Indice(disegno.Aggiungi(inserimento)));
        InterlocutoreMuto voce;
        EsplodiEntita(disegno, voce);
        EXPECT_EQ(
            nomi(disegno.ListaEntita(), [](const InfoEntita& e) { return std::pair(e.TipoLinea, e.Layer); }),
            attesi);
        disegno.AnnullaUltima();
        disegno.Carica({});
    }
}

TEST_F(Inserimento, ShowsOfTheTextsOnlyThoseWithAValue) {
    const struct {
        SottoTipoTesto SottoTipo;
        int Flag, Mostrati;
    } casi[] = {{SottoTipoTesto::Riga, 0, 1},
                {SottoTipoTesto::DefinizioneAttributo, 0, 0},
                {SottoTipoTesto::DefinizioneAttributo, AttributoCostante, 1},
                {SottoTipoTesto::DefinizioneAttributo, AttributoCostante | AttributoInvisibile, 0}};
    for (const auto& caso : casi) {
        InfoEntita testo;
        testo.Tipo = 'T';
        testo.SottoTipo = caso.SottoTipo, testo.FlagAttributo = uint8_t(caso.Flag);
        Definisci({testo});
        EXPECT_EQ(Visita().Testi, caso.Mostrati) << int(caso.SottoTipo) << ' ' << caso.Flag;
    }
}

TEST_F(Inserimento, FollowsEveryChangeOfTheBlocks) {
    Definisci({linea});
    const int indice = disegno.Indice(disegno.Aggiungi(inserimento));
    const auto larghezza = [&] { return disegno.Riquadri()[size_t(indice)].Altezza(); };
    EXPECT_NEAR(larghezza(), 2, 1e-8);
    {
        Operazione op(disegno, Comandi::GestioneBlocchi);
        std::vector<InfoBlocco>& blocchi = op.ModificaBlocchi();
        blocchi[1].Entita[0].Punto2.Est = 5;
        std::swap(blocchi[0], blocchi[1]);
        op.Conferma();
    }
    EXPECT_NEAR(larghezza(), 10, 1e-8);
    {
        Operazione op(disegno, Comandi::GestioneBlocchi);
        op.ModificaBlocchi()[0].Nome = "PINO";
        op.Conferma();
    }
    EXPECT_EQ(larghezza(), 0);
    EXPECT_FALSE(disegno.CercaBlocco("ALBERO"));
    EXPECT_EQ(disegno.CercaBlocco("pino "), &disegno.ListaBlocchi()[0]);
    disegno.AnnullaUltima();
    disegno.AnnullaUltima();
    EXPECT_NEAR(larghezza(), 2, 1e-8);
    EXPECT_EQ(disegno.CercaBlocco("ALBERO"), &disegno.ListaBlocchi()[1]);
}
