#include <gtest/gtest.h>

#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>

#include "cad/files/dxf_reader.h"
#include "cad/files/dxf_writer.h"
#include "cad/files/every_kind.h"
#include "cad/files/save_profiles.h"
#include "cad/tables/settings.h"
#include "platform/messages.h"
#include "platform/paths.h"

namespace {

// Fails on the first file that a strict reader refuses, or in which it finds an error. Prints the number of
// entities of each.
constexpr const char* Revisore = R"(
import sys, ezdxf
for name in sys.argv[1:]:
    drawing = ezdxf.readfile(name)
    errors = drawing.audit().errors
    if errors:
        sys.exit(name + ": " + "; ".join(e.message for e in errors))
    print(len(drawing.modelspace()))
)";

}  // namespace

// The shipped save profiles that name another program, judged by an independent reader.
TEST(ScambioDxf, OtherProgramsTakeOurFiles) {
    QTemporaryDir cartella;
    ImpostaCartelle(TRELVO_DATA, cartella.path());
    const ProfiliSalvataggio profili;
    ImpostaCartelle({}, {});
    ASSERT_EQ(profili.Elenco.size(), 9u);
    EXPECT_TRUE(profili.Elenco[0].Opzioni.Fedele()) << "the first one is our own";

    InterlocutoreMuto voce;
    const Disegno disegno = DisegnoCompleto();
    QStringList argomenti{"-c", Revisore};
    for (size_t i = 1; i < profili.Elenco.size(); ++i) {
        argomenti += cartella.filePath(QString::number(i) + ".dxf");
        ModoSalvataggio modo;
        modo.Opzioni = profili.Elenco[i].Opzioni;
        ASSERT_EQ(SalvaDxf(argomenti.back(), disegno, {}, voce, modo), "");
    }
    QProcess revisore;
    revisore.start("/usr/bin/python3", argomenti);
    ASSERT_TRUE(revisore.waitForFinished(120000)) << revisore.errorString().toStdString();
    EXPECT_EQ(revisore.exitCode(), 0) << revisore.readAllStandardError().toStdString();
    const QList<QByteArray> numeri = revisore.readAllStandardOutput().trimmed().split('\n');
    ASSERT_EQ(numeri.size(), 8);
    for (const QByteArray& numero : numeri) EXPECT_GE(numero.toInt(), disegno.NumeroOggetti() - 2);
}
