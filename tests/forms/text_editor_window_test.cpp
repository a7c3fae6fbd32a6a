#include "forms/text_editor_window.h"

#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtWidgets/QLabel>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QPlainTextEdit>

#include "platform/safe_file.h"
#include "support/dialogs.h"

namespace {

QByteArray Contenuto(const QString& nome) {
    QFile file(nome);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray("(manca)");
}

struct EditorDiTesto : testing::Test {
    QTemporaryDir cartella;
    const QString nome = cartella.filePath("note.txt");
    void SetUp() override {
        QFile file(nome);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write("quota \xE0\r\nseconda\r\n");
    }
};

}  // namespace

TEST_F(EditorDiTesto, SavesWhatWasTypedAndAsksBeforeLosingIt) {
    TFinEditor editor(nullptr, true);
    ASSERT_TRUE(editor.Carica(nome));
    editor.show();
    auto* testo = editor.findChild<QPlainTextEdit*>();
    EXPECT_EQ(testo->toPlainText(), "quota à\nseconda\n");

    QTest::keyClicks(testo, "X");
    NellaFinestra([&] { editor.close(); },
                  [](QDialog& domanda) { QTest::keyClick(&domanda, Qt::Key_Escape); });
    EXPECT_TRUE(editor.isVisible()) << "Annulla keeps the editor open";
    NellaFinestra([&] { editor.close(); },
                  [](QDialog& domanda) { QTest::keyClick(&domanda, Qt::Key_Return); });
    EXPECT_FALSE(editor.isVisible());
    EXPECT_EQ(Contenuto(nome), "Xquota \xE0\r\nseconda\r\n");
}

TEST_F(EditorDiTesto, BytesThatNobodyTouchedStayAndOthersAreNeverGuessed) {
    QByteArray tutti;
    for (int b = 1; b < 256; ++b) tutti += char(b);
    const QByteArray prima = "citt\xC3\xA0\xA0\r\nunix\n\nmac\rvuota\r\n" + tutti + "senza fine";
    ASSERT_TRUE(ScriviFile(nome, prima));
    TFinEditor editor(nullptr, true);
    ASSERT_TRUE(editor.Carica(nome));
    editor.show();
    auto* testo = editor.findChild<QPlainTextEdit*>();
    const auto salva = [&] {
        for (QAction* azione : editor.findChildren<QAction*>())
            if (azione->text() == "&Salva") azione->trigger();
    };
    QTest::keyClicks(testo, "X");
    salva();
    EXPECT_EQ(Contenuto(nome), "X" + prima);

    testo->moveCursor(QTextCursor::Down);
    testo->insertPlainText("β");
    QString messaggio;
    NellaFinestra(salva, [&](QDialog& avviso) { messaggio = dynamic_cast<QMessageBox&>(avviso).text(); });
    EXPECT_TRUE(messaggio.startsWith("Riga 2: il carattere \"β\"")) << messaggio.toStdString();
    EXPECT_EQ(testo->textCursor().selectedText(), "β");
    EXPECT_EQ(Contenuto(nome), "X" + prima);
    testo->document()->setModified(false);
}

TEST_F(EditorDiTesto, AFileForViewingCannotBeChanged) {
    TFinEditor editor(nullptr, false);
    ASSERT_TRUE(editor.Carica(nome));
    editor.show();
    QTest::keyClicks(editor.findChild<QPlainTextEdit*>(), "X");
    editor.close();
    EXPECT_FALSE(editor.isVisible());
    EXPECT_EQ(Contenuto(nome), "quota \xE0\r\nseconda\r\n");
}

TEST_F(EditorDiTesto, TellsWhereTheCursorStandsAndOnWhat) {
    TFinEditor editor(nullptr, true);
    ASSERT_TRUE(editor.Carica(nome));
    editor.findChild<QPlainTextEdit*>()->moveCursor(QTextCursor::EndOfWord);
    editor.findChild<QPlainTextEdit*>()->moveCursor(QTextCursor::NextCharacter);
    const std::pair<const char*, const char*> casi[] = {{"Numero carattere", "Car: 6"},
                                                        {"Codifica ASCII", "Carattere 'à': 224"},
                                                        {"Linea colonna", "Lin:1 Col: 7"}};
    for (const auto& [modo, atteso] : casi) {
        for (QAction* azione : editor.findChildren<QAction*>())
            if (azione->text() == modo) azione->trigger();
        const QList<QLabel*> etichette = editor.findChildren<QLabel*>();
        EXPECT_TRUE(std::any_of(etichette.begin(), etichette.end(), [&](QLabel* e) {
            return e->text() == QString::fromUtf8(atteso);
        })) << atteso;
    }
}
