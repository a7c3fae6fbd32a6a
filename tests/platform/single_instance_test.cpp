#include "platform/single_instance.h"

#include <sys/wait.h>
#include <unistd.h>

#include <QtCore/QCoreApplication>
#include <QtCore/QTemporaryDir>
#include <QtTest/QTest>
#include <optional>

namespace {

class SingleInstanceTest : public testing::Test {
 protected:
    SingleInstanceTest() { qputenv("XDG_RUNTIME_DIR", cartella.path().toLocal8Bit()); }
    ~SingleInstanceTest() override { qputenv("XDG_RUNTIME_DIR", prima); }

    QByteArray prima = qgetenv("XDG_RUNTIME_DIR");
    QTemporaryDir cartella;
};

TEST_F(SingleInstanceTest, a_later_copy_calls_the_first) {
    int chiamate = 0;
    std::optional<IstanzaUnica> una(std::in_place, "Prova", [&] { chiamate++; });
    EXPECT_TRUE(una->Prima());
    for (int i = 0; i < 2; i++) EXPECT_FALSE(IstanzaUnica("Prova", [] {}).Prima());
    EXPECT_TRUE(QTest::qWaitFor([&] { return chiamate >= 1; }));
    una.reset();
    EXPECT_TRUE(IstanzaUnica("Prova", [] {}).Prima());
}

TEST_F(SingleInstanceTest, a_crashed_copy_does_not_block) {
    const pid_t copia = fork();
    if (copia == 0) {
        new IstanzaUnica("Prova", [] {});
        _exit(0);  // no destructor runs
    }
    waitpid(copia, nullptr, 0);
    ASSERT_TRUE(QFile::exists(cartella.filePath("Prova.socket")));
    int chiamate = 0;
    const IstanzaUnica una("Prova", [&] { chiamate++; });
    EXPECT_TRUE(una.Prima());
    EXPECT_FALSE(IstanzaUnica("Prova", [] {}).Prima());
    EXPECT_TRUE(QTest::qWaitFor([&] { return chiamate == 1; }));
}

}  // namespace
