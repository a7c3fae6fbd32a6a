#include "installer/support_libraries.h"

#include "support/test_folder.h"

namespace {

class Librerie : public ConCartella {
 protected:
    void SetUp() override {
        // Says that it was run, and ends as it is told.
        Scrivi("Utility/installa", "#!/bin/sh\necho \"$1\" >> \"$(dirname \"$0\")/fatti\"\nexit $2\n");
        QFile::setPermissions(In("Utility/installa"), QFile::ReadOwner | QFile::ExeOwner);
    }
    QString Installa(const std::vector<QStringList>& installatori) const {
        return InstallaLibreria({"prova", installatori}, In(""), [] { return true; }, {});
    }
};

TEST_F(Librerie, RunInTheirOrderUpToTheFirstFailure) {
    EXPECT_EQ(Installa({{"Utility\\installa", "a", "0"}, {In("Utility/installa"), "b", "0"}}), "");
    EXPECT_TRUE(Installa({{"Utility/installa", "c", "3"}, {"Utility/installa", "mai", "0"}}).contains('3'));
    EXPECT_EQ(Contenuto("Utility/fatti"), "a\nb\nc\n");
}

TEST_F(Librerie, ABareNameIsNeverRun) {
    for (const char* nome : {"sh", "./Utility/installa", "Utility/manca"})
        EXPECT_FALSE(Installa({{nome, "x", "0"}, {"Utility/installa", "mai", "0"}}).isEmpty()) << nome;
    EXPECT_EQ(Contenuto("Utility/fatti"), "-");
}

}  // namespace
