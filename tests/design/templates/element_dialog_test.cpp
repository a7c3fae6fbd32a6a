#include <gtest/gtest.h>

#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>

#include "design/templates/element_archive.h"
#include "design/templates/template_dialogs.h"
#include "platform/messages.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

class FinestraElemento : public ConLavoro {
 protected:
    using Funzione = decltype(EditaElementoProgetto);
    std::optional<QString> Edita(Funzione edita, const char* categoria, const char* nome,
                                 const std::function<void(QDialog&)>& passi) {
        std::optional<QString> esito;
        NellaFinestra([&] { esito = edita(nullptr, Prova, categoria, nome, Voce); },
                      [&](QDialog& finestra) {
                          ASSERT_TRUE(QTest::qWaitForWindowActive(&finestra));
                          passi(finestra);
                          Voce.Risposte = {RispostaSi};  // what is still open is given up
                      });
        return esito;
    }
    static void Nome(const QDialog& finestra, const char* nome) {
        auto* campo = Campo<QComboBox>(finestra, "Nome")->lineEdit();
        campo->setFocus();
        campo->selectAll();
        QTest::keyClicks(campo, nome);
        QTest::keyClick(campo, Qt::Key_Return);
    }
    // On the design layer; job: in the job's own copy.
    QString Righe(const char* sezione, bool delLavoro = true) const {
        return (delLavoro ? Prova.Dati() : FileIni(CartellaProgramma() + "Section.Ini")).Testo(sezione, "S2");
    }
};

TEST_F(FinestraElemento, TypedPointsAreCompletedAndStored) {
    const auto nome = Edita(EditaElementoProgetto, "P", "Nuova", [](QDialog& finestra) {
        Batti(finestra, "-5,25\n\n0.025\n0\n0\n-0.025\n5.25\n\n\n");
        finestra.accept();
    });
    EXPECT_EQ(nome, "Nuova");
    for (const bool delLavoro : {true, false})
        EXPECT_EQ(Righe("P_Nuova", delLavoro), "-5.25§-0.13125§0.025§§§0§0§-0.025§§§5.25§-0.13125§§§§");
}

}  // namespace
