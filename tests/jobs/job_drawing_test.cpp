#include "jobs/job_drawing.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

#include "cad/editor/editor.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"

TEST(NominaDisegno, AsksBeforeAFileIsReplaced) {
    QTemporaryDir cartella;
    ImpostaCartelle(cartella.path() + '/', {});
    InterlocutoreMuto voce;
    Editor editor(voce);
    const Lavoro lavoro{CartellaLavori(), "PROVA"};
    const QString nome = CartellaDisegni() + "PP_PROVA.dxf";

    editor.FileDisegno = "altro.dxf";
    EXPECT_TRUE(NominaDisegno(editor, lavoro, "PP_"));
    EXPECT_EQ(editor.FileDisegno, nome);
    EXPECT_TRUE(voce.Messaggi.empty());

    QFile file(nome);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.close();
    EXPECT_TRUE(NominaDisegno(editor, lavoro, "PP_"));
    EXPECT_TRUE(voce.Messaggi.empty()) << "its own file";
    const struct {
        Risposta Data;
        bool Salva;
        QString Nome;
    } casi[] = {{RispostaSi, true, nome}, {RispostaNo, true, {}}, {RispostaAnnulla, false, "altro.dxf"}};
    for (const auto& caso : casi) {
        editor.FileDisegno = "altro.dxf";
        voce.Risposte = {caso.Data};
        EXPECT_EQ(NominaDisegno(editor, lavoro, "PP_"), caso.Salva);
        EXPECT_EQ(editor.FileDisegno, caso.Nome);
    }
    EXPECT_EQ(voce.Messaggi.size(), 3u);

    FileIni(FileIniPrincipale()).Scrivi("ParametriVari", "SovraDis", false);
    EXPECT_TRUE(NominaDisegno(editor, lavoro, "PP_"));
    EXPECT_EQ(voce.Messaggi.size(), 3u);

    ASSERT_TRUE(QFile::copy(nome, CartellaDisegni() + "PR_PROVA.dxf"));
    NominaDisegno(editor, lavoro, "PR_");
    EXPECT_EQ(voce.Messaggi.size(), 4u) << "it may be the other plan of that name";
    ImpostaCartelle({}, {});
}
