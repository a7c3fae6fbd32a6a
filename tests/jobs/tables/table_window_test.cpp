#include "jobs/tables/table_window.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtTest/QTest>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QToolTip>

#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"

namespace {

class EditorDiProva : public FinestraTabella {
 public:
    EditorDiProva(Interlocutore& voce, const QString& file)
        : FinestraTabella(nullptr, voce, "Prova", {file}, "prova") {
        AggiungiNavigatore(true);
        AggiungiImposta();
        Modello->NuovaRiga = [](Tabella& t, int riga) { t.Scrivi(riga, 1, QString("999999.999")); };
    }
    using FinestraTabella::accept;
    using FinestraTabella::Griglia;
    using FinestraTabella::Modello;
    using FinestraTabella::reject;

    void Premi(const char* nome) { QTest::mouseClick(Campo<QAbstractButton>(*this, nome), Qt::LeftButton); }
    void Scrivi(int riga, int campo, const char* testo, Qt::Key fine = Qt::Key_Return) {
        Griglia->setCurrentIndex(Modello->index(riga, campo));
        QTest::keyClick(Griglia, testo[0]);  // opens the cell
        QTest::keyClicks(Griglia->viewport()->focusWidget(), testo + 1);
        QTest::keyClick(Griglia->viewport()->focusWidget(), fine);
        QTest::qWait(1);
    }
};

class FinestreTabella : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        Tabella tabella({{"NUM", 'C', 4}, {"QUOTA1", 'N', 10, 3}});
        for (const char* nome : {"b", "a"}) tabella.Scrivi(tabella.Aggiungi(), 0, QString(nome));
        ASSERT_TRUE(ScriviTabella(tabella, File));
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    QTemporaryDir Cartella;
    const QString File = Cartella.filePath("punti.QEW");
    InterlocutoreMuto Voce;
};

}  // namespace

TEST_F(FinestreTabella, ChangeACopyUntilOk) {
    EditorDiProva editor(Voce, File);
    editor.show();
    QTest::qWait(1);
    editor.Scrivi(0, 1, "12.5");
    editor.Premi("Appende una riga alla fine");
    EXPECT_EQ(editor.Modello->rowCount(), 3);
    EXPECT_TRUE(editor.Modello->MancaQuota(2, 1));
    EXPECT_EQ(editor.Griglia->RigaCorrente(), 2);
    editor.Scrivi(2, 0, "c");
    EXPECT_EQ(LeggiTabella(File)->Righe(), 2);

    editor.Premi("Annulla modifica");
    EXPECT_EQ(editor.Modello->Dati().Testo(2, 0), "");
    editor.Premi("Annulla modifica");
    EXPECT_EQ(editor.Modello->rowCount(), 2);
    editor.accept();
    EXPECT_EQ(LeggiTabella(File)->Testo(0, 1), "12.500");
}

TEST_F(FinestreTabella, CanBeUsedByKeyboardAlone) {
    EditorDiProva editor(Voce, File);
    editor.show();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&editor));
    QTest::qWait(1);
    EXPECT_TRUE(editor.Griglia->hasFocus());
    QTest::keyClick(editor.Griglia, Qt::Key_Tab);
    EXPECT_EQ(editor.Griglia->CampoCorrente(), 1);
    for (const char c : std::string("7\r8\r"))  // a column, one below the other
        if (c == '\r')
            QTest::keyClick(editor.Griglia->viewport()->focusWidget(), Qt::Key_Return);
        else
            QTest::keyClick(editor.Griglia, c);
    EXPECT_EQ(editor.Modello->Dati().Numero(0, 1), 7);
    EXPECT_EQ(editor.Modello->Dati().Numero(1, 1), 8);
    EXPECT_EQ(editor.Griglia->CampoCorrente(), 1);
    QTest::keyClick(editor.Griglia, Qt::Key_Tab, Qt::ControlModifier);
    EXPECT_FALSE(editor.Griglia->hasFocus());
    editor.Griglia->setFocus();
    editor.Modello->Modificabile = false;
    QTest::keyClick(editor.Griglia, Qt::Key_Tab);
    EXPECT_FALSE(editor.Griglia->hasFocus()) << "there is nothing to write";
    EXPECT_EQ(Campo<QAbstractButton>(editor, "Ok")->text(), "&Ok");

    // Ctrl is held for these keys, and must not add to what is selected.
    QTest::keyClick(&editor, Qt::Key_Home, Qt::ControlModifier);
    QTest::keyClick(&editor, Qt::Key_End, Qt::ControlModifier);
    EXPECT_EQ(editor.Griglia->RigheScelte(), std::vector{1});
}

TEST_F(FinestreTabella, GiveBackWhatAFieldCannotHold) {
    EditorDiProva editor(Voce, File);
    editor.show();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&editor));
    editor.Scrivi(0, 0, "lungo");
    EXPECT_EQ(editor.Modello->Dati().Testo(0, 0), "b");
    const QLineEdit* campo = nullptr;
    ASSERT_TRUE(QTest::qWaitFor(
        [&] { return (campo = qobject_cast<QLineEdit*>(editor.Griglia->viewport()->focusWidget())); }));
    EXPECT_EQ(campo->text(), "lungo");
    QTest::keyClick(editor.Griglia->viewport()->focusWidget(), Qt::Key_Escape);

    // Where there is something to choose, too; and nothing chosen replaces what is typed.
    editor.Modello->Scelte = [](int) { return QStringList("999999.999"); };
    editor.Scrivi(1, 1, "99");
    EXPECT_EQ(editor.Modello->Dati().Numero(1, 1), 99);
    editor.Scrivi(1, 1, "9x");
    const QComboBox* elenco = nullptr;
    ASSERT_TRUE(QTest::qWaitFor(
        [&] { return (elenco = qobject_cast<QComboBox*>(editor.Griglia->viewport()->focusWidget())); }));
    EXPECT_EQ(elenco->currentText(), "9x");
}

// What is typed whole stays so; less of it means the first that begins so.
TEST_F(FinestreTabella, CompleteNamesInTheirOrder) {
    EditorDiProva editor(Voce, File);
    editor.show();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&editor));
    editor.Modello->Scelte = [](int) { return QStringList{"muro", "fond", "fin", "FO", "muri"}; };
    for (const Qt::Key fine : {Qt::Key_Return, Qt::Key_Down, Qt::Key_Up})
        for (const auto& [scritto, vale] :
             {std::pair("fo", "fo"), {"fon", "fond"}, {"fi", "fin"}, {"m", "muro"}}) {
            editor.Scrivi(0, 0, scritto, fine);
            EXPECT_EQ(editor.Modello->Dati().Testo(0, 0), vale) << scritto << ' ' << fine;
        }

    // Where nothing was typed the arrows choose.
    editor.Griglia->setCurrentIndex(editor.Modello->index(0, 0));
    QTest::keyClick(editor.Griglia, Qt::Key_F2);
    for (const Qt::Key tasto : {Qt::Key_Down, Qt::Key_Down, Qt::Key_Up, Qt::Key_Return})
        QTest::keyClick(editor.Griglia->viewport()->focusWidget(), tasto);
    EXPECT_EQ(editor.Modello->Dati().Testo(0, 0), "FO");

    // They go on from the entry that the cell means, and the cell is as it was until then.
    editor.Modello->Scelte = [](int) { return QStringList{"P-Punto", "S-Sezione", "R-Rettifilo"}; };
    editor.Modello->Intende = [](int, const QString& testo) { return testo.left(1); };
    editor.Scrivi(0, 0, "S");
    editor.Griglia->setCurrentIndex(editor.Modello->index(0, 0));
    QTest::keyClick(editor.Griglia, Qt::Key_F2);
    auto* elenco = qobject_cast<QComboBox*>(editor.Griglia->viewport()->focusWidget());
    ASSERT_TRUE(elenco);
    EXPECT_EQ(elenco->currentText(), "S");
    QTest::keyClick(elenco, Qt::Key_Down);
    EXPECT_EQ(elenco->currentText(), "R-Rettifilo");
}

// Or the next value would go into the row that was found.
TEST_F(FinestreTabella, StayWhereTheyAreWhenALockedCellIsTypedInto) {
    EditorDiProva editor(Voce, File);
    editor.Modello->SolaLettura = {"NUM"};
    editor.show();
    editor.Griglia->setCurrentIndex(editor.Modello->index(0, 0));
    QTest::keyClicks(editor.Griglia, "a");
    EXPECT_EQ(editor.Griglia->RigaCorrente(), 0);
    EXPECT_TRUE(QToolTip::text().contains("non si scrive")) << QToolTip::text().toStdString();
    EXPECT_EQ(editor.Modello->Dati().Testo(0, 0), "b");
}

TEST_F(FinestreTabella, AskBeforeChangesAreGivenUp) {
    EditorDiProva editor(Voce, File);
    editor.show();
    QTest::qWait(1);
    editor.Scrivi(0, 0, "x");
    Voce.Risposte = {RispostaNo};
    editor.reject();
    EXPECT_TRUE(editor.isVisible());
    Voce.Risposte = {RispostaSi};
    editor.reject();
    EXPECT_FALSE(editor.isVisible());
    EXPECT_EQ(LeggiTabella(File)->Testo(0, 0), "b");
}

TEST_F(FinestreTabella, SortHideAndArrangeColumnsWithoutTouchingTheTable) {
    EditorDiProva editor(Voce, File);
    editor.Griglia->setCurrentIndex(editor.Modello->index(0, 1));
    editor.Modello->Ordina(0);
    EXPECT_EQ(editor.Modello->Riga(0), 1);
    EXPECT_EQ(editor.Griglia->currentIndex(), editor.Modello->index(1, 1));  // goes with its row
    editor.Griglia->NascondiColonneCampi({" quota1 "});
    EXPECT_EQ(editor.Griglia->ColonneVisibili(), std::vector{0});
    editor.Griglia->DisponiColonne({"QUOTA1", "NUM"});
    EXPECT_EQ(editor.Griglia->ColonneVisibili(), (std::vector{1, 0}));
    EXPECT_EQ(LeggiTabella(File)->Testo(0, 0), "b");
}

TEST_F(FinestreTabella, KeepTheirLookOnlyWithOk) {
    const auto imposta = [this](bool ok) {
        EditorDiProva editor(Voce, File);
        editor.show();
        NellaFinestra(
            [&] { editor.Premi("Imposta"); },
            [](QDialog& finestra) {
                Campo<QAbstractButton>(finestra, "Controllo sulla cancellazione delle linee")->click();
                finestra.accept();
            });
        editor.Premi("Cancella riga");  // asks no more
        EXPECT_EQ(editor.Modello->rowCount(), 1);
        Voce.Risposte = {RispostaSi};
        ok ? editor.accept() : editor.reject();
    };
    const auto scritto = [] {
        return FileIni(FileIniPrincipale()).Testo("EDITAINPUTMANUALE", "ConfCanc", "-");
    };
    imposta(false);
    EXPECT_EQ(scritto(), "-");
    imposta(true);
    EXPECT_EQ(scritto(), "0");
}
