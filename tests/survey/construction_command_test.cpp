#include <QtCore/QTemporaryDir>

#include "cad/draw/draw_fixture.h"
#include "jobs/archives/points.h"
#include "jobs/tables/table_file.h"
#include "survey/new_points.h"

namespace {

const Punto Origine{1650000, 4870000};

struct ComandoCostruzioni : DisegnoDaRiga {
    void SetUp() override {
        DisegnoDaRiga::SetUp();
        editor.vista.ImpostaVista(0.5, Origine - Punto{100, 100});
        Scrivi({{"P1", "", Origine.Est, Origine.Nord, 100.0},
                {"p2", "", Origine.Est + 10, Origine.Nord, 120.0},
                {"SENZA", "", Origine.Est, Origine.Nord + 10}});
    }
    void Scrivi(std::initializer_list<PuntoRilievo> punti) {
        Tabella archivio(
            {{"NUM", 'C', 20}, {"EST", 'N', 17, 3}, {"NORD", 'N', 17, 3}, {"QUOTA1", 'N', 17, 3}});
        for (const PuntoRilievo& punto : punti) AccodaPuntoArchivio(archivio, punto);
        ASSERT_TRUE(ScriviTabella(archivio, lavoro.File(ArchivioPunti)));
    }
    void Avvia(int codice) {
        AvviaCostruzione(editor, lavoro, codice, [this](auto nuovi) { mostrati = nuovi; });
    }
    std::vector<PuntoRilievo> Archivio() const {
        return LeggiRecord<PuntoRilievo>(*LeggiTabella(lavoro.File(ArchivioPunti)));
    }

    QTemporaryDir cartella;
    Lavoro lavoro{cartella.path() + '/', "PROVA"};
    std::shared_ptr<NuoviPunti> mostrati;
};

}  // namespace

TEST_F(ComandoCostruzioni, DrawsAndKeepsThePointsInOneStep) {
    Avvia(Comandi::AllungamentoDaB);
    EXPECT_EQ(UltimaRiga(), "ALLUNGAMENTO: Inserire il punto A (e,n,q)");
    Digita({"p9"});
    EXPECT_EQ(UltimaRiga(), "Attenzione: Punto non trovato: P9");
    Digita({"p1", "P1"});
    EXPECT_EQ(UltimaRiga(), "Punto non valido - Reinserirlo") << "A and B make a line";
    Digita({"P2", "2,5,1"});
    EXPECT_EQ(UltimaRiga(), "Non valido - Reinserirlo");
    Digita({"5"});
    ASSERT_TRUE(mostrati);
    EXPECT_FALSE(editor.ComandoCorrente());
    EXPECT_TRUE(editor.Anteprima);
    EXPECT_EQ(mostrati->Descrizione(),
              "Allungamento del segmento dal punto P1 (A) al punto p2 (B)\n"
              "Coordinate: E=1650015.0000, N=4870000.0000");
    EXPECT_EQ(mostrati->Salva(ModoQuota::Calcolata), QStringList{"X4"});
    EXPECT_EQ(mostrati->Salva(ModoQuota::DiA), QStringList{"X5"});
    EXPECT_EQ(Archivio()[3], (PuntoRilievo{"X4", "", Origine.Est + 15, Origine.Nord, 130.0}));
    EXPECT_EQ(Archivio()[4].Quota, 100.0);
    ASSERT_EQ(Entita().size(), 2u) << "kept twice, drawn twice";
    EXPECT_NEAR(Entita()[0].Punto1.Quota, 130, 1e-6);

    mostrati.reset();
    EXPECT_FALSE(editor.Anteprima);
    editor.AnnullaUltimaOperazione();
    EXPECT_TRUE(Entita().empty());
}

TEST_F(ComandoCostruzioni, TakesPointsOfTheDrawingAndThoseOfLastTime) {
    InfoEntita punto = NuovaEntita(editor.disegno, 'P');
    punto.Punto1 = {Origine, 100};
    editor.disegno.Aggiungi(punto);
    editor.disegno.Valori.ModiOsnap = 0;
    Avvia(Comandi::PuntoMedio);
    Digita({""});
    EXPECT_EQ(UltimaRiga(), "Non valido - Reinserirlo") << "there was no last time";
    Clic(Origine + Punto{50, 50});
    EXPECT_EQ(UltimaRiga(), "Entità non trovata - Inserire il punto A:");
    Clic(Origine + Punto{0.4, 0});
    Digita({"senza"});
    ASSERT_TRUE(mostrati) << "the clicked point is recognised in the archive";
    EXPECT_TRUE(mostrati->Salva(ModoQuota::Calcolata).isEmpty());
    EXPECT_EQ(voce.Messaggi.back(), "Attenzione: la quota del punto B è sconosciuta");
    EXPECT_EQ(Archivio().size(), 3u);
    EXPECT_EQ(Entita().back().Punto1, Punto3(Origine + Punto{0, 5}, SenzaQuota));
    mostrati.reset();

    Avvia(Comandi::PuntoMedio);
    Digita({"", "1650004,4870000,1"});
    EXPECT_EQ(voce.Messaggi.back(), "Attenzione: impossibile trovare il punto (1650004.0000,4870000.0000)");
    EXPECT_FALSE(mostrati);
    EXPECT_EQ(Entita().back().Punto1, Punto3(Origine + Punto{2, 0}, 50.5));
}

TEST_F(ComandoCostruzioni, WorkWithoutAJob) {
    lavoro.Nome.clear();
    Avvia(Comandi::DivisioneSegmento);
    Digita({"P1"});
    EXPECT_EQ(UltimaRiga(), "Attenzione: Nessun lavoro impostato");
    Digita({"0,0,0", "8,0,8", "0", "1"});
    EXPECT_EQ(UltimaRiga(), "Non valido - Reinserirlo") << "one part has no points";
    Digita({"4"});
    EXPECT_EQ(Entita().size(), 3u);
    EXPECT_TRUE(voce.Messaggi.empty());
    EXPECT_FALSE(mostrati);
}
