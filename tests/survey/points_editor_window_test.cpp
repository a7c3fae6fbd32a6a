#include "survey/points_editor_window.h"

#include <gtest/gtest.h>

#include <QtWidgets/QLineEdit>

#include "cad/entities/pen.h"
#include "cad/tables/new_drawing.h"
#include "jobs/tables/table_grid_widget.h"
#include "platform/messages.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"
#include "support/test_job.h"
#include "survey/drawing_panel_widget.h"
#include "survey/import_panel_widget.h"

namespace {

class FinestrePunti : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        Tabella punti = *NuovaTabella("PUNTI", "prova");
        AccodaPunti(punti, {{"P1", "", 1, 2, 3}, {"P2", "", 4, 5}});
        ASSERT_TRUE(ScriviTabella(punti, Prova.File(ArchivioPunti)));
    }

    static GrigliaTabella& Griglia(QDialog& finestra) { return *finestra.findChild<GrigliaTabella*>(); }
    Tabella Archivio() const { return *LeggiTabella(Prova.File(ArchivioPunti)); }
};

class PannelloProva : public PannelloImport {
 public:
    PannelloProva(const std::optional<PuntiImportati>& letti, bool sostituisce)
        : Letti(letti), IlSostituisce(sostituisce) {}
    std::optional<PuntiImportati> Leggi(const Tabella& archivio, Interlocutore&) override {
        EXPECT_EQ(archivio.Righe(), 2);
        Letto = true;
        return Letti;
    }
    bool DaLeggere() const override { return !Letto; }
    bool Sostituisce() const override { return IlSostituisce; }

 private:
    const std::optional<PuntiImportati> Letti;
    const bool IlSostituisce;
    bool Letto = false;
};

}  // namespace

TEST_F(FinestrePunti, EditPointsAndMarkThoseWithoutAName) {
    NellaFinestra([&] { EditaArchivioPunti(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      GrigliaTabella& griglia = Griglia(finestra);
                      QAbstractItemModel& punti = *griglia.model();
                      griglia.VaiARiga(1);
                      Premi(finestra, "Inserisce riga");
                      EXPECT_EQ(punti.rowCount(), 3);
                      EXPECT_EQ(punti.index(1, 4).data(Qt::EditRole), "999999.999");
                      EXPECT_TRUE(punti.setData(punti.index(1, 2), "7"));
                      EXPECT_EQ(punti.index(1, 2).data(Qt::BackgroundRole).value<QColor>(), QColor(Qt::red));
                      EXPECT_TRUE(punti.setData(punti.index(1, 0), "N"));
                      EXPECT_FALSE(punti.index(1, 2).data(Qt::BackgroundRole).isValid());

                      for (const char* quota : {"12.5", ""})
                          EXPECT_TRUE(punti.setData(punti.index(1, 4), quota));
                      EXPECT_EQ(punti.index(1, 4).data(Qt::EditRole), "999999.999") << "emptied, not 0";

                      griglia.setCurrentIndex(punti.index(0, 0));
                      EXPECT_FALSE(Campo<QPushButton>(finestra, "Quota scon. (F9)")->isEnabled());
                      griglia.setCurrentIndex(punti.index(0, 4));
                      Premi(finestra, "Quota scon. (F9)");
                      Premi(finestra, "Appende una riga alla fine");  // where nobody writes anything
                      Premi(finestra, "Ok");
                  });
    const std::vector<PuntoRilievo> attesi = {{"P1", "", 1, 2}, {"N", "", 7, 0}, {"P2", "", 4, 5}};
    EXPECT_EQ(LeggiRecord<PuntoRilievo>(Archivio()), attesi);
}

TEST_F(FinestrePunti, EmptyAPlaceOnlyWithTheWholePoint) {
    NellaFinestra([&] { EditaArchivioPunti(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      QAbstractItemModel& punti = *Griglia(finestra).model();
                      const auto svuota = [&](int campo) {
                          return punti.setData(punti.index(0, campo), " ");
                      };
                      EXPECT_FALSE(svuota(2));
                      EXPECT_TRUE(svuota(0));
                      EXPECT_FALSE(svuota(3)) << "it has its elevation";
                      EXPECT_EQ(punti.index(0, 3).data().toDouble(), 2);
                      for (const int campo : {4, 2, 3}) EXPECT_TRUE(svuota(campo));
                      punti.setData(punti.index(1, 4), "6");
                      Griglia(finestra).VaiARiga(1);
                      NellaFinestra([&] { Premi(finestra, "Vista compatta"); },
                                    [](QDialog& vista) {
                                        for (auto* campo : vista.findChildren<QLineEdit*>())
                                            campo->selectAll(), QTest::keyClick(campo, Qt::Key_Delete);
                                        Premi(vista, "Ok");
                                        EXPECT_FALSE(vista.isVisible());
                                    });
                      Premi(finestra, "Ok");
                  });
    EXPECT_EQ(Archivio().Righe(), 0);
}

TEST_F(FinestrePunti, ShowOnePointInFields) {
    const auto vista = [&](QDialog& finestra) {
        auto* nome = Campo<QLineEdit>(finestra, "Punto:");
        const auto scrivi = [nome](const char* testo) {
            nome->selectAll();
            QTest::keyClicks(nome, testo);
        };
        scrivi("Q1");
        Premi(finestra, "Inserisce riga");
        EXPECT_EQ(nome->text(), "");
        EXPECT_EQ(finestra.focusWidget(), nome);
        scrivi("nuovo");
        Premi(finestra, "Sposta alla fine");
        EXPECT_EQ(nome->text(), "P2");
        scrivi("un nome troppo lungo per il campo");
        Premi(finestra, "Sposta all'inizio");
        EXPECT_TRUE(nome->text().startsWith("un nome")) << "what was typed isn't lost";
        scrivi("Q2");
        Premi(finestra, "Ok");
    };
    NellaFinestra([&] { EditaArchivioPunti(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      NellaFinestra([&] { Premi(finestra, "Vista compatta"); }, vista);
                      finestra.activateWindow();
                      EXPECT_TRUE(QTest::qWaitForWindowActive(&finestra));
                      QTest::keyClick(&finestra, Qt::Key_Insert, Qt::ControlModifier);
                      EXPECT_EQ(Griglia(finestra).RigaCorrente(), 3) << "its keys still act";
                      Premi(finestra, "Ok");
                  });
    QStringList nomi;
    for (const PuntoRilievo& punto : LeggiRecord<PuntoRilievo>(Archivio())) nomi += punto.Nome;
    EXPECT_EQ(nomi, (QStringList{"nuovo", "Q1", "Q2"}));
}

TEST_F(FinestrePunti, LeaveTheFieldsWithoutWhatIsWrong) {
    NellaFinestra([&] { EditaArchivioPunti(editor, Prova, nullptr); },
                  [&](QDialog& finestra) {
                      NellaFinestra([&] { Premi(finestra, "Vista compatta"); },
                                    [](QDialog& vista) {
                                        QTest::keyClicks(Campo<QLineEdit>(vista, "Est:"), "x");
                                        auto* nord = Campo<QLineEdit>(vista, "Nord:");
                                        nord->selectAll();
                                        QTest::keyClicks(nord, "5");
                                        QTest::keyClick(&vista, Qt::Key_Escape);
                                        EXPECT_FALSE(vista.isVisible());
                                    });
                      Premi(finestra, "Ok");
                  });
    EXPECT_EQ(LeggiRecord<PuntoRilievo>(Archivio())[0], (PuntoRilievo{"P1", "", 1, 5, 3}));
}

TEST_F(FinestrePunti, ImportOnlyWhatWasReadWhole) {
    const PuntiImportati due{{{"P2", "", 4, 5, 6}, {"N", "", 7, 8}}, "Linea 3"},
        inParte{due.Punti, "Linea 3", false};
    const struct {
        std::optional<PuntiImportati> Letti;
        bool Sostituisce;
        int Righe;
        const char* Segni;
    } casi[] = {{due, false, 4, " 33 "}, {due, true, 2, "  "},        {PuntiImportati(), true, 2, "  "},
                {{}, true, 2, "  "},     {inParte, false, 4, " 33 "}, {inParte, true, 2, "  "}};
    for (const auto& caso : casi) {
        SetUp();
        Voce.Messaggi.clear();
        NellaFinestra(
            [&] {
                ImportaPunti(editor, Prova, nullptr, "Prova",
                             new PannelloProva(caso.Letti, caso.Sostituisce));
            },
            [&](QDialog& finestra) {
                Premi(finestra, "Importa");
                Premi(finestra, "Ok");
            });
        const Tabella punti = Archivio();
        std::string segni;
        for (int riga = 0; riga < punti.Righe(); ++riga) segni += punti.Byte(riga, punti.Campo(u"TMP"))[0];
        EXPECT_EQ(punti.Righe(), caso.Righe);
        EXPECT_EQ(segni, caso.Segni);
        EXPECT_EQ(Voce.Messaggi.size(), (caso.Letti ? 1u : 0u) + (caso.Righe == 4 ? 1u : 0u)) << "P2 twice";
    }
    EXPECT_EQ(Archivio().Testo(0, 0), "P1") << "not without the user's word";
}

TEST_F(FinestrePunti, NameTheNumbersThatTwoPointsHave) {
    const PuntiImportati altri{{{"p1", "", 7, 8, 9}, {"P3", "", 4, 5, 6}}};
    NellaFinestra([&] { ImportaPunti(editor, Prova, nullptr, "Prova", new PannelloProva(altri, false)); },
                  [&](QDialog& finestra) {
                      Premi(finestra, "Importa");
                      Voce.Messaggi.clear();
                      Premi(finestra, "Ok");
                  });
    EXPECT_EQ(Voce.Messaggi,
              std::vector<QString>{"Numero doppio: p1\n\nPunto nello stesso posto di uno che c'era già: P3"});
    EXPECT_EQ(Archivio().Righe(), 4) << "nothing is refused for them";
}

TEST_F(FinestrePunti, NameWhatWasReadOnceMore) {
    const PuntiImportati letti{
        {{"3", "", 4, 5, 7}, {"4", "", 7, 8, 9}, {"5", "", 7, 8, 6}, {"6", "", 1, 2, 4}}};
    for (const bool sostituisce : {false, true}) {
        SetUp();
        NellaFinestra(
            [&] { ImportaPunti(editor, Prova, nullptr, "Prova", new PannelloProva(letti, sostituisce)); },
            [&](QDialog& finestra) {
                Premi(finestra, "Importa");
                Voce.Messaggi.clear();
                Premi(finestra, "Ok");
            });
        EXPECT_EQ(Voce.Messaggi, sostituisce ? std::vector<QString>()
                                             : std::vector<QString>{"Punti nello stesso posto di altri che "
                                                                    "c'erano già: 3, 6"});
    }
}

// Two sections have the ground of P1: A was taken from it, B only lies there.
TEST_F(FinestrePunti, NameTheSectionsThatKeepTheElevationOfACorrectedPoint) {
    const struct {
        PuntoRilievo Ora;
        bool Detto;
    } casi[] = {{{"P1", "", 1, 2, 3.5}, true},
                {{"101", "", 1, 2, 3.5}, true},
                {{"101", "", 1, 2, 3.01}, false},  // renumbered, and read with fewer decimals
                {{"P1", "", 1.3, 2, 3}, false}};
    for (const auto& caso : casi) {
        SetUp();
        const RPSez punto{.Picchetto = "P1", .Est = 1, .Nord = 2, .Quota = 3.004};
        RPSez altro = punto;
        altro.Picchetto.clear();
        ArchiviaSezioni({{{.NomeSez = "A"}, {punto}}, {{.NomeSez = "B"}, {altro}}});
        NellaFinestra(
            [&] { ImportaPunti(editor, Prova, nullptr, "Prova", new PannelloProva({{{caso.Ora}}}, true)); },
            [&](QDialog& finestra) {
                Premi(finestra, "Importa");
                Voce.Messaggi.clear();
                Premi(finestra, "Ok");
            });
        ASSERT_EQ(Voce.Messaggi.size(), size_t(caso.Detto)) << caso.Ora.Nome.toStdString();
        EXPECT_TRUE(!caso.Detto || Voce.Messaggi[0].contains("punti cambiati: A."));
    }
}

TEST_F(FinestrePunti, DontForgetAFileThatWasOnlyChosen) {
    const PuntiImportati uno{{{"P3", "", 4, 5, 6}}};
    for (const auto& [risposta, righe] : {std::pair(RispostaSi, 3), std::pair(RispostaNo, 2)}) {
        SetUp();
        Voce.Risposte = {risposta};
        NellaFinestra([&] { ImportaPunti(editor, Prova, nullptr, "Prova", new PannelloProva(uno, false)); },
                      [&](QDialog& finestra) {
                          Premi(finestra, "Ok");
                          EXPECT_EQ(finestra.isVisible(), risposta == RispostaSi) << "to look at the points";
                          if (finestra.isVisible()) Premi(finestra, "Ok");
                      });
        EXPECT_EQ(Archivio().Righe(), righe);
    }
}

TEST_F(FinestrePunti, TakePointsFromTheOpenDrawing) {
    editor.disegno.ModificaTabelle() = TabelleIniziali();
    Penna penna(editor.disegno);
    for (const int i : {0, 1}) penna.Punto({i * 10.0, 0, 5}), penna.Testo("7.5", {i * 10.0 + 2, 0}, 1);
    editor.disegno.Seleziona(2);
    const auto importa = [&](const char* distanza, Risposta risposta) {
        Voce.Messaggi.clear();
        Voce.Risposte = {risposta};
        NellaFinestra([&] { ImportaPuntiGrafica(editor, Prova, nullptr, RegolaPunti::PuntoTestoQuota); },
                      [&](QDialog& finestra) {
                          Premi(finestra, "Solo entità selezionate");
                          Campo<QLineEdit>(finestra, "Massima distanza testo - punto:")->setText(distanza);
                          Premi(finestra, "Importa");
                          Premi(finestra, "Ok");
                      });
        return LeggiRecord<PuntoRilievo>(Archivio());
    };
    EXPECT_EQ(importa("3", RispostaNo).size(), 2u) << "the user wants to keep them";
    EXPECT_TRUE(Voce.Messaggi[0].startsWith("L'archivio ha 2 punti, il disegno 1: mancano P1, P2\n"))
        << Voce.Messaggi[0].toStdString();
    EXPECT_EQ(importa("0", RispostaSi).size(), 2u);
    EXPECT_TRUE(Voce.Messaggi.back().contains("maggiore di zero"));
    EXPECT_EQ(importa("3", RispostaSi), (std::vector<PuntoRilievo>{{"1", "", 10, 0}}))
        << "its text isn't selected";
    EXPECT_EQ(FileIni(FileIniPrincipale()).Testo("DISTANZE", "MaxDistTesto"), "3");
}
