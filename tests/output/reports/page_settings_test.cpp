#include "output/reports/page_settings.h"

#include <gtest/gtest.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

#include "platform/ini_file.h"
#include "platform/messages.h"
#include "platform/paths.h"

TEST(ImpostazioniStampa, come_back_as_they_were) {
    const QTemporaryDir cartella;
    ImpostaCartelle(cartella.path(), cartella.path());
    InterlocutoreMuto voce;
    ImpostazioniStampa dati = LeggiImpostazioniStampa(voce);
    EXPECT_EQ(dati.Fonte.Nome, "Courier New");
    EXPECT_EQ(dati.MargineSinistro, 20);

    dati.RigheIntestazione = {"a", "b", "c"};
    dati.Fonte = {"Arial", 12, "Grassetto+Corsivo", 0x800000};
    dati.Immagine = true;
    dati.FileImmagine = cartella.filePath("manca.bmp");
    ScriviImpostazioniStampa(dati, voce);
    dati.RigheIntestazione = {"a", "b"};
    ScriviImpostazioniStampa(dati, voce);

    QFile file(cartella.filePath("STAMPA.INI"));
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    EXPECT_TRUE(file.readAll().contains("Colore=00800000"));
    const ImpostazioniStampa lette = LeggiImpostazioniStampa(voce);
    EXPECT_EQ(lette.RigheIntestazione, (QStringList{"a", "b"}));
    EXPECT_EQ(lette.Fonte.Colore, 0x800000);
    EXPECT_TRUE(lette.Fonte.Ha("Corsivo") && !lette.Fonte.Ha("Barrato"));
    EXPECT_FALSE(lette.Immagine) << "its file does not exist";
    EXPECT_TRUE(voce.Messaggi.empty());
    ImpostaCartelle({}, {});
}

TEST(ImpostazioniStampa, LetFormerDefaultsGiveWayButNotChoices) {
    const QTemporaryDir cartella;
    ImpostaCartelle(cartella.path(), cartella.path());
    InterlocutoreMuto voce;
    const ImpostazioniStampa oggi;
    FileIni ini(cartella.filePath("STAMPA.INI"));
    const QString diPrima = "Borgalmino, %G %g/%m/%s%a, %o:%n:%c";
    ini.Scrivi({{"NUMEROPAGINA", "Abilita", false}, {"DATA/ORA", "Formato", diPrima}});
    ImpostazioniStampa dati = LeggiImpostazioniStampa(voce);
    EXPECT_TRUE(dati.NumeroPagina);
    EXPECT_EQ(dati.FormatoDataOra, oggi.FormatoDataOra);

    ini.Scrivi("DATA/ORA", "Formato", "%g/%m");
    EXPECT_EQ(LeggiImpostazioniStampa(voce).FormatoDataOra, "%g/%m") << "his own";

    dati.NumeroPagina = false, dati.FormatoDataOra = diPrima;  // chosen since
    ScriviImpostazioniStampa(dati, voce);
    dati = LeggiImpostazioniStampa(voce);
    EXPECT_FALSE(dati.NumeroPagina);
    EXPECT_EQ(dati.FormatoDataOra, diPrima);
    ImpostaCartelle({}, {});
}
