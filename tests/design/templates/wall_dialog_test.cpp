#include <gtest/gtest.h>

#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>

#include "design/templates/element_archive.h"
#include "design/templates/template_dialogs.h"
#include "jobs/layers.h"
#include "platform/program_folders.h"
#include "support/dialogs.h"
#include "support/test_job.h"

namespace {

class Muri : public ConLavoro {
 protected:
    void Cancellazioni(int quali) {
        FileIni(FileIniPrincipale()).Scrivi("ParametriVari", "Cancellazioni", quali);
    }
    std::optional<QString> Edita(const QString& nome, const std::function<void(QDialog&)>& passi) {
        std::optional<QString> scelto;
        NellaFinestra([&] { scelto = EditaOperaDArte(nullptr, Prova, nome, Voce); }, passi);
        return scelto;
    }
    std::optional<OperaDArte> Comune(const char* nome) const {
        return ArchivioElementi({Cartella.path() + '/', "ALTRO"}).Muro(nome);
    }
    std::optional<OperaDArte> DelLavoro(const char* nome) const { return ArchivioElementi(Prova).Muro(nome); }
};

TEST_F(Muri, ChangeWithOkOnlyAndInTheJobAlone) {
    const ListaStrati prima = CaricaStrati(Prova);
    EXPECT_FALSE(
        Edita("Muro di sottoscarpa h3", [](QDialog& f) { Campo<QLineEdit>(f, "Db:")->setText("2.5"); }));
    EXPECT_EQ(DelLavoro("Muro di sottoscarpa h3")->Db, 2);
    EXPECT_EQ(CaricaStrati(Prova), prima);

    EXPECT_EQ(Edita("Muro di sottoscarpa h3",
                    [](QDialog& f) {
                        auto* db = Campo<QLineEdit>(f, "Db:");
                        for (const char* rifiutato : {"", "due"}) {
                            db->setText(rifiutato);
                            f.accept();
                            EXPECT_EQ(MessaggioVisibile(f),
                                      "Valore di DB non ammesso: è necessario reinserirlo");
                        }
                        db->setText("2.5");
                        auto* hc = Campo<QLineEdit>(f, "Hc:");
                        hc->setText("0");
                        f.accept();
                        EXPECT_TRUE(f.isVisible()) << "without a stem it is no wall";
                        hc->setText("4");
                        Campo<QLineEdit>(f, "Nota:")->setText("a§b");
                        f.accept();
                    }),
              "Muro di sottoscarpa h3");
    const OperaDArte muro = *DelLavoro("Muro di sottoscarpa h3");
    EXPECT_EQ(std::tuple(muro.Db, muro.Hc, muro.Nota), std::tuple(2.5, 4, "a&b"));
    EXPECT_EQ(Comune("Muro di sottoscarpa h3")->Db, 2);
    // The job had no layer for it.
    ASSERT_EQ(CaricaStrati(Prova).size(), 3u);
    EXPECT_EQ(CaricaStrati(Prova)[2].Codice, muro.Strato);
    EXPECT_EQ(CaricaStrati(Prova)[2].Tipo, TipoStruttura);
    EXPECT_EQ(CaricaStrati(Prova)[2].StratoRif, muro.Strato) << "the bill tells how much wall there is";
}

// A new one stands where the job has its walls, whatever that layer is called.
TEST_F(Muri, NewOnesGoOntoTheLayerOfTheOthers) {
    const RStrato tombino{"Tombino", 4, TipoStruttura, 4}, muretto{"Muretto", 7, TipoStruttura, 7},
        scavo{"Scavo", 5, TipoFondazione, 2}, sostegno{"Muro di sostegno", 8, TipoStruttura, 8};
    const struct {
        ListaStrati Strati;
        int ConMuro;
        const char* Atteso;
    } casi[] = {{{}, 0, "Nuovo strato \"Muro di sostegno\""},
                {{scavo}, 7, "Nuovo strato \"Muro di sostegno\""},  // its layer was deleted
                {{tombino, muretto}, 7, "Muretto"},
                {{tombino, muretto}, 0, "Nuovo strato \"Muro di sostegno\""},
                {{tombino, muretto, sostegno}, 7, "Muro di sostegno"}};
    for (const auto& caso : casi) {
        ListaStrati strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}};
        strati.insert(strati.end(), caso.Strati.begin(), caso.Strati.end());
        ASSERT_TRUE(SalvaStrati(Prova, strati));
        ArchivioElementi archivio(Prova);
        ASSERT_TRUE(archivio.Elimina(CategoriaMuro, "Nostro", false));
        if (caso.ConMuro) {
            ASSERT_TRUE(archivio.Salva({.Nome = "Nostro", .Strato = caso.ConMuro}, false));
        }
        Edita("Nuovo", [&](QDialog& f) {
            EXPECT_EQ(Campo<QComboBox>(f, "Strato:")->currentText(), caso.Atteso) << caso.ConMuro;
        });
    }
}

TEST_F(Muri, GetAnotherNameWithoutHarmToOthers) {
    const auto nome = [](const char* nome) {
        return [nome](QDialog& f) {
            Campo<QLineEdit>(f, "Nome:")->setText(nome);
            f.accept();
        };
    };
    EXPECT_EQ(Edita("Muro h4", [](QDialog& f) { f.accept(); }), "Muro h4");
    EXPECT_TRUE(Comune("Muro h4"));
    EXPECT_FALSE(Edita("Muro di sottoscarpa h3", nome("Muro H4")));
    EXPECT_FALSE(Edita("Muro di sottoscarpa h3", nome("Muro [4]")));

    EXPECT_EQ(Edita("Muro di sottoscarpa h3", nome("Locale")), "Locale");
    EXPECT_TRUE(DelLavoro("Locale") && Comune("Muro di sottoscarpa h3"));
    EXPECT_FALSE(Comune("Locale"));

    Cancellazioni(1);
    Voce.Risposte = {RispostaAnnulla, RispostaSi, RispostaNo};
    EXPECT_FALSE(Edita("Muro di sottoscarpa h3", nome("Copia")));
    EXPECT_EQ(Edita("Muro di sottoscarpa h3", nome("Copia")), "Copia");
    EXPECT_TRUE(Comune("Muro di sottoscarpa h3") && Comune("Copia"));
    EXPECT_EQ(Edita("Muro di sottoscarpa h3", nome("Altro")), "Altro");
    EXPECT_FALSE(Comune("Muro di sottoscarpa h3"));
    EXPECT_TRUE(Comune("Altro") && DelLavoro("Muro di sottoscarpa h3"));
}

TEST_F(Muri, OfOlderTemplatesAreChosenFromAList) {
    const auto elenco = [&] {
        QStringList nomi;
        for (const auto& voce : ArchivioElementi(Prova).Elenco(CategoriaOpera)) nomi += voce.Nome;
        return nomi;
    };
    const auto scegli = [&](const char* nome, const std::function<void(QDialog&)>& passi) {
        std::optional<QString> scelto;
        NellaFinestra([&] { scelto = ScegliOperaDArte(nullptr, Prova, nome, Voce); }, passi);
        return scelto;
    };
    Voce.Risposte = {RispostaSi, RispostaNo, RispostaNo, RispostaSi};
    EXPECT_EQ(scegli("muro H3",
                     [](QDialog& f) {
                         Campo<QLineEdit>(f, "Nome:")->setText("Doppio");
                         QTest::keyClick(Campo<QLineEdit>(f, "Nome:"), Qt::Key_Return);
                     }),
              "Doppio");
    EXPECT_EQ(elenco(), (QStringList{"Muro h3", "Doppio"}));
    EXPECT_EQ(scegli("Doppio",
                     [](QDialog& f) {
                         Campo<QLineEdit>(f, "Nome:")->setText("Unico");
                         Campo<QLineEdit>(f, "Dc:")->setText("0.5");
                         f.accept();
                     }),
              "Unico");
    EXPECT_EQ(elenco(), (QStringList{"Muro h3", "Unico"}));
    EXPECT_EQ(ArchivioElementi(Prova).Muro("Unico", CategoriaOpera)->Dc, 0.5);
    // Works of another kind have no data.
    FileIni(CartellaProgramma() + "Curbs.Ini")
        .Scrivi({{"M_Gabbione", "NAME", "Gabbione"}, {"M_Gabbione", "TYPE", "1"}});
    scegli("Gabbione", [](QDialog& f) { EXPECT_FALSE(Campo<QLineEdit>(f, "Db:")->isVisible()); });
    scegli("Unico", [](QDialog& f) { EXPECT_TRUE(Campo<QLineEdit>(f, "Db:")->isVisible()); });
    FileIni(CartellaProgramma() + "Curbs.Ini").Scrivi({}, {"M_Gabbione"});
    scegli("", [&](QDialog& f) {
        Premi(f, "Elimina");
        EXPECT_EQ(elenco().size(), 2);
        Premi(f, "Elimina");
        EXPECT_EQ(elenco(), QStringList{"Unico"});
        Premi(f, "Nuovo");
        EXPECT_EQ(elenco().size(), 2);
    });
}

}  // namespace
