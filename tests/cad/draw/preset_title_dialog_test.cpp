#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>

#include "cad/draw/draw_commands.h"
#include "cad/draw/preset_title.h"
#include "cad/editor/editor.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/dialogs.h"

namespace {

struct TestoPredefinito : testing::Test {
    QTemporaryDir cartella;
    InterlocutoreMuto voce;
    Editor editor{voce};
    QWidget genitore;
    QDialog* finestra = nullptr;

    void SetUp() override {
        ImpostaCartelle(cartella.path(), cartella.path());
        ScriviFile(CartellaProgramma() + "Vd_Tito.txt", "COROGRAFIA\r\nSEZIONE TIPO\r\n");
        IniCad().Scrivi("ParamTesti", "HText", "alto");
        ApriFinTestoPredefinito(editor, &genitore);
        finestra = genitore.findChild<QDialog*>();
        ASSERT_TRUE(finestra);
    }
    void TearDown() override { ImpostaCartelle({}, {}); }
    void Premi(const char* pulsante) { Campo<QAbstractButton>(*finestra, pulsante)->click(); }
};

}  // namespace

TEST_F(TestoPredefinito, OneClickPlacesTheTitleAtTheHeightOfItsScale) {
    auto* altezza = Campo<QLineEdit>(*finestra, "Altezza testo:");
    EXPECT_EQ(altezza->text(), "1");
    for (const char* sbagliata : {"due", "0", "-1"}) {
        altezza->setText(sbagliata);
        Premi("Inserisce il testo");
        EXPECT_FALSE(editor.ComandoCorrente()) << sbagliata;
    }
    EXPECT_EQ(voce.Messaggi.size(), 3u);

    altezza->setText("2,5");
    Premi("500");
    Premi("Inserisci fattore di scala");
    Campo<QListWidget>(*finestra, "Testi")->setCurrentRow(1);
    Premi("Inserisce il testo");
    editor.Invio("3,4");
    EXPECT_FALSE(editor.ComandoCorrente());
    ASSERT_EQ(editor.disegno.NumeroOggetti(), 1);
    const InfoEntita& titolo = editor.disegno.ListaEntita()[0];
    EXPECT_EQ(titolo.Testo(), "SEZIONE TIPO - Sc. 1/500");
    EXPECT_EQ(titolo.Misura, 1.25);
    EXPECT_EQ(titolo.Punto1, Punto3(3, 4));
    EXPECT_EQ(IniCad().Testo("ParamTesti", "HText"), "2.5");
    IniCad().Scrivi("ParamTesti", "HText", "2,5");  // as it was stored once
    QWidget altro;
    ApriFinTestoPredefinito(editor, &altro);
    EXPECT_EQ(Campo<QLineEdit>(altro, "Altezza testo:")->text(), "2.5");
}

TEST_F(TestoPredefinito, TheListIsKeptInItsFile) {
    voce.Risposte = {RispostaAnnulla, RispostaOk};
    Premi("Elimina da lista");
    EXPECT_EQ(LeggiTitoli().size(), 2);
    Premi("Elimina da lista");
    EXPECT_EQ(LeggiTitoli(), QStringList{"SEZIONE TIPO"});

    for (const char* risposta : {"PIANTA DELLA CITTÀ", ""})
        NellaFinestra([&] { Premi("Inserisci in lista"); },
                      [&](QDialog& domanda) {
                          domanda.findChild<QLineEdit*>()->setText(risposta);
                          domanda.accept();
                      });
    EXPECT_EQ(LeggiTitoli(), QStringList({"SEZIONE TIPO", "PIANTA DELLA CITTÀ"}));
}
