#include "platform/system_facts.h"

#include <QtCore/QTemporaryDir>

#include "platform/safe_file.h"

namespace {

TEST(SystemFacts, report_is_complete) {
    QTemporaryDir cartella;
    const QString ini = cartella.filePath("prova.ini");
    ASSERT_TRUE(ScriviFile(ini, "[General]\nVersione=8.20\n[Dir]\nDirTmp=%s\\"));
    const QStringList righe = InfoSistema({"Prova", 8.2, "34"}, ini);
    const QString testo = righe.join('\n');
    EXPECT_EQ(righe[0].size(), righe[1].size());
    EXPECT_FALSE(testo.contains("%%"));
    for (const char* riga :
         {"\n\nMEMORIA\n-------\nPercentuale di memoria utilizzata: ", "\nProva versione 8.2 (34)\n",
          "\n  Versione archivi : 8.2 (Sconosciuta)\n", "\n  Versione eseguibile : 8.2 (34)\n",
          "\nDirectory DIRTMP in %s\\\n", "\n\nFILE DI SUPPORTO\n----------------"}) {
        EXPECT_TRUE(testo.contains(QString::fromUtf8(riga))) << riga << "\nin\n" << testo.toStdString();
    }
}

}  // namespace
