#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QDoubleSpinBox>

#include "cad/editor/editor.h"
#include "cad/entities/command_codes.h"
#include "cad/files/drawing_files.h"
#include "cad/files/file_dialogs.h"
#include "design/route/axis.h"
#include "design/route/plans_dialog.h"
#include "design/route/route_drawings.h"
#include "jobs/job.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"

namespace {

struct PiantaAggiornata : testing::Test {
    QTemporaryDir Cartella;
    InterlocutoreMuto Voce;
    Editor editor{Voce};
    Lavoro lavoro{Cartella.path() + '/', "PROVA"};
    Percorso Strada;

    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        Allunga(0);
        Penna(editor.disegno).Linea({0, 0, 0}, {1, 1, 0});
    }
    void TearDown() override { ImpostaCartelle({}, {}); }
    void Allunga(double inizio) {
        Strada.push_back(ElementoDaGeometria(ElementoPiano::Rettifilo({inizio, 50}, {inizio + 100, 50}), 1));
    }
    int Aggiorna() {
        AggiornaPlanimetriaProfilo(editor, lavoro, nullptr, Strada);
        return editor.disegno.NumeroOggetti();
    }
};

}  // namespace

TEST_F(PiantaAggiornata, TakesThePlaceOfTheFormerOneInOneStep) {
    EXPECT_EQ(Aggiorna(), 2);
    Allunga(100);
    EXPECT_EQ(Aggiorna(), 2);
    EXPECT_EQ(editor.disegno.EstremiDisegno().MaxEst, 200);
    ASSERT_TRUE(editor.disegno.AnnullaUltima());
    EXPECT_EQ(editor.disegno.EstremiDisegno().MaxEst, 100);
    ASSERT_TRUE(editor.disegno.AnnullaUltima());
    EXPECT_EQ(editor.disegno.NumeroOggetti(), 1) << "what the user drew";
}

// The field has the units of the open drawing.
TEST_F(PiantaAggiornata, TurnsItsLabelsAsInADrawingWithOtherAngleUnits) {
    const UnitaAngoli gon{PiGreco / 200, 1, 1}, gradi{PiGreco / 180, 0, 0};
    const auto apri = [&](const UnitaAngoli& unita, const char* mostrata, std::optional<double> nuova = {}) {
        editor.disegno.Valori.Angoli = unita;
        std::vector<CategoriaEtichette> etichette = EtichettePercorso();
        FinestraPianta finestra(nullptr, {}, {}, etichette, "PROVA", editor);
        auto* campo = Campo<QDoubleSpinBox>(finestra, "Rotazione:");
        EXPECT_EQ(campo->text(), mostrata);
        if (nuova) campo->setValue(*nuova);
        static_cast<QDialog&>(finestra).accept();
        return etichette[0].Rotazione;
    };
    EXPECT_EQ(apri(gon, "100.00"), 0);
    EXPECT_EQ(apri(gradi, "0.00"), 0);
    const double verticale = apri(gon, "100.00", 0);
    EXPECT_NEAR(verticale, PiGreco / 2, 1e-12);
    EXPECT_NEAR(apri({}, "1.57"), verticale, 1e-12) << "an untouched value stays exact";
    EXPECT_NEAR(apri(gradi, "90.00"), PiGreco / 2, 1e-12);
}

// Whatever was drawn elsewhere since. A road that gets its second stretch has it in its plan.
TEST_F(PiantaAggiornata, HasTheStretchesThatItWasDrawnWith) {
    const auto tronchi = [this] {
        QString tronchi;
        for (const InfoEntita& e : editor.disegno.ListaEntita())
            if (e.Gruppo) tronchi += editor.disegno.Tab().ListaLayer[size_t(e.Layer)].Nome.back();
        return tronchi;
    };
    const auto disegna = [&](int tronco) {
        PiantaPercorso pianta(lavoro, editor, "DISPROFPL", EtichettePercorso());
        pianta.Tronco = tronco;
        pianta.Disegna(nullptr, Strada, {.Operazione = Comandi::PlanimetriaPercorso, .SenzaChiedere = true});
        return tronchi();
    };
    const auto aggiorna = [&] { return Aggiorna(), tronchi(); };
    EXPECT_EQ(disegna(TuttiITronchi), "1");
    Strada.push_back(ElementoDaGeometria(ElementoPiano::Rettifilo({0, 90}, {100, 90}), 2));
    EXPECT_EQ(aggiorna(), "12");
    lavoro.Dati().Scrivi("VARIE", "TroncoCorrente", 2);
    EXPECT_EQ(aggiorna(), "12");
    EXPECT_EQ(disegna(2), "2");
    lavoro.Dati().Scrivi("VARIE", "TroncoCorrente", TuttiITronchi);
    EXPECT_EQ(aggiorna(), "2");
    EXPECT_EQ(disegna(TuttiITronchi), "12");
    ASSERT_TRUE(editor.disegno.AnnullaUltima());
    EXPECT_EQ(aggiorna(), "2");
    editor.SostituisciDisegno({});
    Voce.Risposte = {RispostaSi};  // in its place
    EXPECT_EQ(aggiorna(), "2") << "its file was not open";
    Strada.pop_back();
    EXPECT_EQ(aggiorna(), "1") << "the stretch is gone";
}

// Also after the drawing was saved and opened again, and nothing of another job or of the user goes with it.
TEST_F(PiantaAggiornata, KnowsTheFormerOneByAMarkInTheFile) {
    Aggiorna();
    {
        Operazione op(editor.disegno, 1);
        Penna altra(op);
        altra.Gruppo = GruppoPianta({Cartella.path(), "ALTRO"}, Comandi::PlanimetriaPercorso);
        altra.Linea({0, 10, 0}, {1, 10, 0});
        op.Conferma();
    }
    EXPECT_EQ(Aggiorna(), 3);
    ASSERT_TRUE(ApriDisegno(editor, nullptr, editor.FileDisegno));
    Voce.Messaggi.clear();
    Allunga(100);
    EXPECT_EQ(Aggiorna(), 3);
    EXPECT_EQ(editor.disegno.EstremiDisegno().MaxEst, 200);
    EXPECT_TRUE(Voce.Messaggi.empty());
}

TEST_F(PiantaAggiornata, AsksWhenTheFormerOneCannotBeTold) {
    Aggiorna();
    editor.disegno = {};  // as another program gives the file back
    Penna(editor.disegno).Linea({0, 0, 0}, {1, 1, 0});
    Voce.Messaggi.clear();
    EXPECT_EQ(Aggiorna(), 2) << "added, as answered";
    EXPECT_THAT(Voce.Messaggi, testing::SizeIs(1));
    EXPECT_EQ(Aggiorna(), 2);
    EXPECT_EQ(Voce.Messaggi.size(), 1u);
}

TEST_F(PiantaAggiornata, DrawnAgainByHandAsksAboutTheFormerOne) {
    const auto disegna = [this](Risposta risposta) {
        Voce.Messaggi.clear(), Voce.Risposte = {risposta};
        EseguiDisegno(editor, nullptr, lavoro, {.Prefisso = "SP_", .Operazione = Comandi::PlanimetriaPunti},
                      [](const Penna& penna) {
                          Penna(penna).Linea({5, 5, 0}, {6, 6, 0});
                          return true;
                      });
        return editor.disegno.NumeroOggetti();
    };
    EXPECT_EQ(disegna(RispostaSi), 2);
    EXPECT_TRUE(Voce.Messaggi.empty()) << "the first one";
    EXPECT_EQ(disegna(RispostaSi), 2);
    EXPECT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_EQ(disegna(RispostaNo), 3);
    EXPECT_EQ(disegna(RispostaAnnulla), 3);
}

TEST_F(PiantaAggiornata, IsNotDrawnIntoAProfileOrOverTheDesignUnasked) {
    for (const bool progetto : {false, true}) {
        editor.disegno = Disegno(), editor.FileDisegno = {};
        QFile::remove(FileDisegnoLavoro(lavoro, "PR_"));
        Penna penna(editor.disegno);
        penna.Linea({0, 0, 0}, {1, 1, 0});
        if (progetto)
            penna.Gruppo = GruppoPianta(lavoro, Comandi::PlanimetriaProgetto);
        else
            penna.Layer(LayerQuotaRiferimento);
        penna.Linea({0, 0, 0}, {1, 1, 0});
        editor.disegno.SegnaModificato(false);
        Voce.Messaggi.clear(), Voce.Risposte = {RispostaAnnulla};
        EXPECT_EQ(Aggiorna(), 2);
        EXPECT_FALSE(editor.disegno.DisegnoModificato());
        Voce.Risposte = {RispostaSi};
        EXPECT_EQ(Aggiorna(), 1) << "a new drawing";
        EXPECT_EQ(Voce.Messaggi.size(), 2u);
    }
}

// The user's plan stays his file, and is saved when he says so. A new drawing may take the place of an older
// one, but not unsaid that of what the user has drawn there.
TEST_F(PiantaAggiornata, LeavesTheFilesOfTheUser) {
    editor.FileDisegno = Cartella.filePath("PIANO.dxf");
    ASSERT_TRUE(SalvaDisegno(editor, nullptr));
    EXPECT_EQ(Aggiorna(), 2);
    EXPECT_EQ(editor.FileDisegno, Cartella.filePath("PIANO.dxf"));
    EXPECT_TRUE(editor.disegno.DisegnoModificato());
    const DisegnoLavoro nuovo{.Prefisso = "SP_", .Operazione = Comandi::PlanimetriaPunti, .SuNuovo = true};
    const auto disegna = [&] {
        Voce.Messaggi.clear();
        editor.disegno.SegnaModificato(false);
        EseguiDisegno(editor, nullptr, lavoro, nuovo, [](const Penna& penna) {
            Penna(penna).Linea({5, 5, 0}, {6, 6, 0});
            return true;
        });
    };
    FileIni(FileIniPrincipale()).Scrivi("ParametriVari", "SovraDis", false);
    disegna();
    disegna();
    EXPECT_TRUE(Voce.Messaggi.empty()) << "its own plan";
    Penna particelle(editor.disegno);
    particelle.Layer("PARTICELLE");
    particelle.Linea({0, 0, 0}, {1, 1, 0});
    ASSERT_TRUE(SalvaDisegno(editor, nullptr));
    Voce.Risposte = {RispostaAnnulla};
    disegna();
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("1 entità (layer: PARTICELLE)")) << Voce.Messaggi[0].toStdString();
}

TEST_F(PiantaAggiornata, NamesWhatTheUserHasAddedToASheetButNotWhatCameWithItsPrototype) {
    const QString cornice = Cartella.filePath("cornice.dxf");
    ASSERT_TRUE(SalvaConNome(editor, cornice, {}));
    IniCad().Scrivi("PROTOTIPI", "Prototipo2", cornice);
    const auto disegna = [&](Risposta risposta) {
        Voce.Messaggi.clear(), Voce.Risposte = {risposta};
        EseguiDisegno(editor, nullptr, lavoro, {.Prefisso = "PL_", .Modello = Prototipo::Profilo},
                      [](const Penna& penna) {
                          Penna(penna).Linea({5, 5, 0}, {6, 6, 0});
                          return true;
                      });
        return Voce.Messaggi.empty() ? QString() : Voce.Messaggi[0];
    };
    EXPECT_EQ(disegna(RispostaSi), "");
    EXPECT_EQ(editor.disegno.NumeroOggetti(), 2);
    const QString domanda = disegna(RispostaSi);
    EXPECT_TRUE(domanda.contains("scritto a mano") && !domanda.contains("entità")) << domanda.toStdString();
    Penna(editor.disegno).Linea({0, 0, 0}, {1, 2, 0});
    ASSERT_TRUE(SalvaDisegno(editor, nullptr));
    EXPECT_TRUE(disegna(RispostaAnnulla).contains("contiene 1 entità")) << Voce.Messaggi[0].toStdString();
}
