#include <QtWidgets/QComboBox>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QTableWidget>

#include "cad/draw/draw_commands.h"
#include "cad/settings/settings_dialogs.h"
#include "settings_fixture.h"

// The styles of hatches and texts, and the units of angles.

using StiliDiProva = ImpostazioniDiProva;

TEST_F(StiliDiProva, PatternsOfAnotherFileKeepTheHatchesAsTheyAre) {
    const std::vector<LineaTratteggio> righe{{0, 0, 0, 1, 0, 0, {}}};
    disegno.ModificaTabelle().ListaStiliTratteggio = {{"AVANZO", righe}, {"MIO", righe}, {"MATTONI", righe}};
    for (const int tratteggio : {1, 2, TratteggioPieno}) {
        InfoEntita campo;
        campo.Tipo = 'H';
        campo.ModificaParti().Tratteggio = tratteggio;
        campo.ModificaParti().Lati.resize(4);
        disegno.Aggiungi(campo);
    }
    const auto nome = [this](int entita) {
        const int codice = disegno.ListaEntita()[entita].Parti().Tratteggio;
        return codice < 0 ? QString::number(codice) : disegno.Tab().ListaStiliTratteggio[codice].Nome;
    };
    const auto carica = [](QDialog& f) {
        RispondiFile(TRELVO_DATA "/Tipi/TRATTI.PAT");
        Premi(f, "Carica...");
        auto* elenco = f.findChild<QListWidget*>();
        EXPECT_FALSE(elenco->findItems("AVANZO", Qt::MatchExactly).isEmpty());
        elenco->setCurrentItem(elenco->findItems("MIO", Qt::MatchExactly).value(0));
    };
    Apri(ImpostaTratteggio, carica);
    EXPECT_EQ(disegno.Tab().ListaStiliTratteggio.size(), 3u) << "cancelled";

    Apri(ImpostaTratteggio, [&](QDialog& f) {
        carica(f);
        auto* scala = Campo<QLineEdit>(f, "Fattore ingrandimento tratteggi: ");
        scala->setText("-2");
        QTest::keyClick(&f, Qt::Key_Return);
        EXPECT_EQ(MessaggioVisibile(f), "Il fattore di ingrandimento deve essere maggiore di zero");
        Premi(f, "Automatico");
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_EQ(nome(0), "MIO");
    EXPECT_EQ(nome(1), "MATTONI");
    EXPECT_EQ(disegno.ListaEntita()[2].Parti().Tratteggio, TratteggioPieno);
    EXPECT_EQ(disegno.Tab().ListaStiliTratteggio[valori.StileTratteggioCorrente].Nome, "MIO");
    EXPECT_EQ(Ini("TRATTEGGIO", "Scala"), "-1");
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(disegno.Tab().ListaStiliTratteggio.size(), 3u);
    EXPECT_EQ(nome(0), "MIO");
}

TEST_F(StiliDiProva, TextStylesAreAddedAndChangedOnlyWithOk) {
    const auto aggiungi = [](QDialog& f) {
        NellaFinestra([&] { Premi(f, "Aggiungi..."); },
                      [](QDialog& stile) {
                          const auto rifiuta = [&](const char* campo, const char* valore,
                                                   const char* perche) {
                              Campo<QLineEdit>(stile, campo)->setText(valore);
                              QTest::keyClick(&stile, Qt::Key_Return);
                              EXPECT_EQ(MessaggioVisibile(stile), perche);
                          };
                          rifiuta("Nome:", " ", "Nome non valido. Usare un altro nome");
                          rifiuta("Nome:", "standard", "Questo stile esiste già. Usare un altro nome");
                          Campo<QLineEdit>(stile, "Nome:")->setText("quote");
                          rifiuta("Altezza:", "-1", "L'altezza del testo deve essere maggiore di zero");
                          Campo<QLineEdit>(stile, "Altezza:")->setText("2.5");
                          rifiuta("Fattore di larghezza:", "x", "Il fattore di larghezza non è corretto");
                          Campo<QLineEdit>(stile, "Fattore di larghezza:")->setText("0.8");
                          QTest::keyClick(&stile, Qt::Key_Return);
                      });
        EXPECT_EQ(f.findChild<QTableWidget*>()->rowCount(), 2);
    };
    Apri(ImpostaStileTesto, aggiungi);
    EXPECT_EQ(disegno.Tab().ListaStiliTesto.size(), 1u) << "cancelled";
    Apri(ImpostaStileTesto, [&](QDialog& f) {
        aggiungi(f);
        QTest::keyClick(&f, Qt::Key_Return);
    });
    ASSERT_EQ(disegno.Tab().ListaStiliTesto.size(), 2u);
    const InfoStile& stile = disegno.Tab().ListaStiliTesto[1];
    EXPECT_EQ(stile.Nome, "QUOTE");
    EXPECT_EQ(stile.Altezza, 2.5);
    EXPECT_EQ(stile.Larghezza, 0.8);
    EXPECT_EQ(valori.StileTestoCorrente, 1);
    editor.AnnullaUltimaOperazione();
    EXPECT_EQ(disegno.Tab().ListaStiliTesto.size(), 1u);
    EXPECT_EQ(valori.StileTestoCorrente, 0);
}

TEST_F(StiliDiProva, AnAngleUnitFromElsewhereStaysUntilAnotherIsChosen) {
    valori.Angoli.FattoreAngoli = 0.5;
    editor.impostazioni.ValoriIniziali.Angoli.FattoreAngoli = PiGreco / 180;
    Apri(ImpostaUnita, [](QDialog& f) {
        Campo<QComboBox>(f, "Senso:")->setCurrentText("Orario");
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_EQ(valori.Angoli.FattoreAngoli, 0.5);
    EXPECT_EQ(valori.Angoli.SensoAngoli, 1);
    EXPECT_EQ(Ini("UNITAMISURA", "FormatoAngoli"), "2");
    Apri(ImpostaUnita, [](QDialog& f) {
        Campo<QComboBox>(f, "Formato angoli:")->setCurrentIndex(0);
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_EQ(valori.Angoli.FattoreAngoli, PiGreco / 200);
    EXPECT_EQ(Ini("UNITAMISURA", "FormatoAngoli"), "0");
    EXPECT_FALSE(disegno.UltimaOperazione()) << "how one works is no change of the drawing";
}

TEST_F(StiliDiProva, ACommandThatWaitsForAnAngleSaysItsNewUnits) {
    valori.Angoli.FattoreAngoli = PiGreco / 180;
    AvviaArcoCentroPunto(editor);
    editor.Invio("0,0");
    editor.Invio("5,0");
    Apri(ImpostaUnita, [](QDialog& f) {
        Campo<QComboBox>(f, "Formato angoli:")->setCurrentIndex(0);
        Campo<QComboBox>(f, "Senso:")->setCurrentText("Orario");
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_EQ(voce.Righe.back(), "Inserire l'angolo di partenza (gon orario)");
}
