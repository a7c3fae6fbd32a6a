#include "cad/entities/drawing.h"

#include <gtest/gtest.h>

#include "cad/entities/operation.h"

namespace {

InfoEntita Linea(double e1, double n1, double e2, double n2) {
    InfoEntita e;
    e.Tipo = 'L';
    e.Punto1 = {e1, n1}, e.Punto2 = {e2, n2};
    return e;
}

InfoEntita Polilinea(std::vector<Punto3> punti) {
    InfoEntita e;
    e.Tipo = 'O';
    for (const Punto3& p : punti) e.ModificaParti().Vertici.push_back({p});
    return e;
}

// Everything of a drawing that a user could miss after "Annulla".
std::vector<std::tuple<Handle, char, Punto3, Punto3, int, size_t, double>> Contenuto(const Disegno& d) {
    std::vector<std::tuple<Handle, char, Punto3, Punto3, int, size_t, double>> tutto;
    for (size_t i = 0; i < d.ListaEntita().size(); ++i) {
        const InfoEntita& e = d.ListaEntita()[i];
        tutto.emplace_back(e.Handle, e.Tipo, e.Punto1, e.Punto2, e.Layer, e.Vertici().size(),
                           d.Riquadri()[i].MaxEst);
    }
    return tutto;
}

struct DisegnoDiProva : testing::Test {
    Disegno disegno;
    Handle prima, seconda, terza;

    void SetUp() override {
        disegno.ModificaTabelle().ListaLayer = {{"0"}, {"STRADE"}, {"CONFINI"}};
        prima = disegno.Aggiungi(Linea(0, 0, 10, 0));
        seconda = disegno.Aggiungi(Polilinea({{0, 0}, {5, 5}, {20, 5}}));
        terza = disegno.Aggiungi(Linea(1, 1, 2, 2));
        disegno.SegnaModificato(false);
    }
};

}  // namespace

TEST_F(DisegnoDiProva, AnnullaGivesBackTheSameDrawingAfterAnyMixtureOfChanges) {
    const auto iniziale = Contenuto(disegno);
    {
        Operazione op(disegno, Comandi::Sposta);
        op.Modifica(seconda, [](InfoEntita& e) { e.ModificaParti().Vertici[2].Est = 90; });
        op.Elimina(prima);
        op.Modifica(seconda, [](InfoEntita& e) { e.Layer = 2; });
        op.Aggiungi(Linea(0, 0, 500, 0));
        op.Elimina(seconda);
        op.Conferma();
    }
    const auto dopo = Contenuto(disegno);
    ASSERT_EQ(dopo.size(), 2u);
    {
        Operazione op(disegno, Comandi::Cancella);
        op.Elimina(std::vector{0, 1});
        op.Conferma();
    }
    EXPECT_EQ(disegno.NumeroOggetti(), 0);
    EXPECT_TRUE(disegno.EstremiDisegno().Vuoto());

    EXPECT_EQ(disegno.UltimaOperazione(), Comandi::Cancella);
    EXPECT_TRUE(disegno.AnnullaUltima());
    EXPECT_EQ(Contenuto(disegno), dopo);
    EXPECT_EQ(disegno.UltimaOperazione(), Comandi::Sposta);
    EXPECT_TRUE(disegno.AnnullaUltima());
    EXPECT_EQ(Contenuto(disegno), iniziale);
    EXPECT_FALSE(disegno.AnnullaUltima());
}

TEST_F(DisegnoDiProva, AnOperationTakesBackWhatWasNotConfirmed) {
    const auto iniziale = Contenuto(disegno);
    {
        Operazione op(disegno, Comandi::Linea);
        op.Elimina(seconda);
    }
    EXPECT_EQ(Contenuto(disegno), iniziale);
    EXPECT_FALSE(disegno.DisegnoModificato());
    EXPECT_FALSE(disegno.UltimaOperazione());

    std::optional<Operazione> op(std::in_place, disegno, 1);
    op->Modifica(prima, [](InfoEntita& e) { e.Punto2.Est = 50; });
    op->Conferma();
    const auto confermato = Contenuto(disegno);
    op->Modifica(prima, [](InfoEntita& e) { e.Punto2.Est = 60; });
    op->Aggiungi(Linea(0, 0, 1, 1));
    op.reset();
    EXPECT_EQ(Contenuto(disegno), confermato);
    disegno.AnnullaUltima();
    EXPECT_EQ(Contenuto(disegno), iniziale);
}

TEST_F(DisegnoDiProva, OneAnnullaTakesBackACommandDespiteZoomsWithin) {
    const auto iniziale = Contenuto(disegno);
    {
        Operazione op(disegno, Comandi::Linea);
        op.Aggiungi(Linea(0, 0, 1, 1));
        op.Conferma();
        disegno.RegistraVista(Comandi::ZoomFinestra);
        disegno.Vista.ImpostaVista(7, {0, 0});
        op.Aggiungi(Linea(1, 1, 2, 0));
        op.Conferma();
    }
    EXPECT_TRUE(disegno.AnnullaUltima());
    EXPECT_EQ(disegno.Vista.UnitaPerPixel, 0.1);
    EXPECT_EQ(disegno.NumeroOggetti(), 5);
    EXPECT_TRUE(disegno.AnnullaUltima());
    EXPECT_EQ(Contenuto(disegno), iniziale);
}

TEST_F(DisegnoDiProva, DeletingALayerRenumbersAllReferencesAndAnnullaRestoresThem) {
    disegno.Valori.IndiceLayerCorrente = 2;
    {
        Operazione op(disegno, Comandi::Linea);
        op.Modifica(seconda, [](InfoEntita& e) {
            e.Layer = 2;
            for (Vertice& v : e.ModificaParti().Vertici) v.Layer = 2;
        });
        op.Conferma();
    }
    {
        Operazione op(disegno, Comandi::ModificaLayer);
        auto& layer = op.ModificaTabelle().ListaLayer;
        layer.erase(layer.begin() + 1);
        op.RinumeraRiferimenti(Operazione::Tabella::Layer, {0, 0, 1});
        op.Conferma();
    }
    EXPECT_EQ(disegno.Trova(seconda)->Layer, 1);
    EXPECT_EQ(disegno.Trova(seconda)->Vertici()[2].Layer, 1);
    EXPECT_EQ(disegno.Valori.IndiceLayerCorrente, 1);

    disegno.AnnullaUltima();
    EXPECT_EQ(disegno.Tab().ListaLayer.size(), 3u);
    EXPECT_EQ(disegno.Trova(seconda)->Vertici()[2].Layer, 2);
    EXPECT_EQ(disegno.Valori.IndiceLayerCorrente, 2);
    disegno.AnnullaUltima();
    EXPECT_EQ(disegno.Trova(seconda)->Layer, 0);
}

TEST_F(DisegnoDiProva, LineTypesOfInnerBordersAreRenumbered) {
    InfoEntita area = Linea(0, 0, 1, 0);
    area.Tipo = 'F', area.TipoLinea = 0;
    area.ModificaParti().BordiInterni.resize(2);
    area.ModificaParti().BordiInterni[0].TipoLinea = 1;
    area.ModificaParti().BordiInterni[1].TipoLinea = TipoLineaDaLayer;
    disegno.Aggiungi(area);
    Operazione op(disegno, 1);
    op.RinumeraRiferimenti(Operazione::Tabella::TipiLinea, {0, 1, 2, 5});
    op.Conferma();
    const auto& bordi = disegno.ListaEntita().back().Parti().BordiInterni;
    EXPECT_EQ(bordi[0].TipoLinea, 3);
    EXPECT_EQ(bordi[1].TipoLinea, TipoLineaDaLayer);
}

TEST_F(DisegnoDiProva, HandlesAreFoundAlsoWhenAFileBringsThemInAnyOrder) {
    for (const Handle handle : {500, 40, 501, 40}) {
        InfoEntita e = Linea(0, 0, 1, 0);
        e.Handle = handle;
        disegno.Aggiungi(e);
    }
    EXPECT_EQ(disegno.Indice(500), 3);
    EXPECT_EQ(disegno.Indice(40), 4);
    EXPECT_EQ(disegno.Indice(502), 6) << "a handle that is taken gives way to a new one";
    EXPECT_EQ(disegno.Indice(39), -1);

    Operazione op(disegno, Comandi::Linea);
    op.Modifica(Handle(40), [](InfoEntita& e) { e.Punto2.Est = 7; });
    const Handle nuova = op.Aggiungi(Linea(0, 0, 3, 0));
    EXPECT_EQ(disegno.Indice(nuova), 7);
    EXPECT_EQ(disegno.Trova(40)->Punto2.Est, 7);
    op.Elimina(Handle(500));
    EXPECT_EQ(disegno.Indice(40), 3);
    EXPECT_EQ(disegno.Indice(nuova), 6);
}
