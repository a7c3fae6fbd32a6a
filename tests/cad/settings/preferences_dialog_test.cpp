#include <QtWidgets/QComboBox>
#include <QtWidgets/QSpinBox>
#include <QtWidgets/QTabWidget>

#include "cad/aids/object_snap.h"
#include "cad/settings/settings_dialogs.h"
#include "settings_fixture.h"

using PreferenzeDiProva = ImpostazioniDiProva;

TEST_F(PreferenzeDiProva, UntouchedFieldsKeepTheirExactValues) {
    Impostazioni& i = editor.impostazioni;
    i.DecimaliCoordinate = 1;
    i.FormatoCoordinate.Decimali = {3, 2};
    i.IncrementoZoom = 1.2345;
    i.QuotaDefault = 0.0625;
    i.ColoreSfondo = ColoreRgb(1, 2, 3);
    Apri(ApriFinPreferenze, [](QDialog& f) { QTest::keyClick(&f, Qt::Key_Return); });
    EXPECT_EQ(i.IncrementoZoom, 1.2345);
    EXPECT_EQ(i.QuotaDefault, 0.0625);
    EXPECT_EQ(i.ColoreSfondo, ColoreRgb(1, 2, 3));
    EXPECT_EQ(i.FormatoCoordinate.Testo(), "%.3f , %.2f");
    EXPECT_FALSE(IniCad().Contiene("QUOTA", "Default")) << "nor is anything written";
}

TEST_F(PreferenzeDiProva, RefusesOnWhateverPageTheFieldIs) {
    struct Caso {
        const char *Campo, *Valore, *Messaggio, *Buono;
    };
    const Caso casi[] = {
        {"Testo tra le coordinate:", "%.2f", "I testi non possono contenere formati di numeri come %.2f",
         " - "},
        {"Fattore per lo zoom +/-:", "1", "Il fattore di zoom deve essere maggiore di uno", "1,5"},
        {"Valore di default per la quota:", "1,5,2", "La quota non è corretta", "-3"},
        {"Precisione per i cerchi/archi:", "101", "La precisione deve essere compresa tra 1 e 100", "50"},
        {"Arrotondamento delle polilinee:", "", "L'arrotondamento non è corretto", "0.7"},
    };
    Apri(ApriFinPreferenze, [&](QDialog& f) {
        for (const Caso& caso : casi) {
            auto* campo = Campo<QLineEdit>(f, caso.Campo);
            campo->setText(caso.Valore);
            f.findChild<QTabWidget*>()->setCurrentIndex(0);
            QTest::keyClick(&f, Qt::Key_Return);
            EXPECT_EQ(MessaggioVisibile(f), caso.Messaggio);
            EXPECT_TRUE(campo->isVisible()) << caso.Campo;
            EXPECT_EQ(editor.impostazioni.IncrementoZoom, 2) << "nothing is applied before all is right";
            campo->setText(caso.Buono);
        }
        Campo<QSpinBox>(f, "Decimali delle coordinate:")->setValue(2);
        EXPECT_TRUE(Campo<QLabel>(f, "33.33 - 33.33")) << "the example follows";
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_EQ(editor.impostazioni.IncrementoZoom, 1.5);
    EXPECT_EQ(valori.ValoreArrotondamento, 0.7);
    EXPECT_EQ(Ini("COORDINATE", "Formato"), "%.2f - %.2f");
    EXPECT_EQ(Ini("ZOOM", "Incremento"), "1.5");
}

TEST_F(PreferenzeDiProva, ObjectSnapModesAndMarker) {
    valori.ModiOsnap = OsnapFine;
    Apri(ApriFinImpostaOsnap, [](QDialog& f) {
        Premi(f, "Inverti");
        Premi(f, "Medio (D)");
        Premi(f, "Descrizione tipo contrassegno - osnap");
        QTest::keyClick(&f, Qt::Key_Return);
    });
    EXPECT_EQ(valori.ModiOsnap, OsnapNodo | OsnapCentro | OsnapIntersezione | OsnapPerpendicolare |
                                    OsnapVicino | OsnapTesto | OsnapTratteggio);
    EXPECT_TRUE(editor.impostazioni.DescrizioneContrassegno);
    EXPECT_EQ(Ini("OSNAP", "DescrPointer"), "1");
    EXPECT_FALSE(IniCad().Contiene("OSNAP", "ColorPointer")) << "only what was changed is written";
    EXPECT_FALSE(disegno.UltimaOperazione()) << "how one works is no change of the drawing";
}
