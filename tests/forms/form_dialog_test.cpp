#include "forms/form_dialog.h"

#include <gtest/gtest.h>

#include <QtGui/QClipboard>
#include <QtTest/QSignalSpy>
#include <QtWidgets/QAbstractItemView>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QTabBar>
#include <QtWidgets/QTabWidget>
#include <QtWidgets/QTableWidget>

#include "forms/number_box_widget.h"
#include "support/dialogs.h"

TEST(CampoNumero, TakesTheCommaOfTheKeypad) {
    const struct {
        const char *Scritto, *Mostrato;
    } casi[] = {{"12,5", "12.5"}, {"-,25", "-.25"}, {"1.5", "1.5"}, {"1,234.5", "1,234.5"}, {"a,b", "a,b"}};
    for (const bool incollato : {false, true})
        for (const auto& caso : casi) {
            CampoNumero campo;
            campo.Mostra(7, 2);
            campo.selectAll();
            if (incollato) {
                QApplication::clipboard()->setText(caso.Scritto);
                campo.paste();
            } else {
                QTest::keyClicks(&campo, caso.Scritto);
            }
            if (incollato || caso.Scritto != QString("1,234.5")) {
                EXPECT_EQ(campo.text(), caso.Mostrato);
            }
            while (campo.isUndoAvailable()) campo.undo();
            EXPECT_EQ(campo.text(), "7.00") << caso.Scritto;
        }
}

TEST(CampoNumero, NorDoArrowsMakeAnotherNumberOfAComma) {
    NumeroConFrecce misura;
    InteroConFrecce intero;
    misura.setRange(0.1, 9999), intero.setRange(0, 9999);
    const auto scrivi = [](QAbstractSpinBox& campo, const char* testo) {
        campo.selectAll();
        QTest::keyClicks(&campo, testo);
        QTest::keyClick(&campo, Qt::Key_Return);
    };
    for (const QLocale::Language lingua : {QLocale::Italian, QLocale::English}) {
        intero.setLocale(lingua);
        for (const char* testo : {"12,5", "12.5"}) {
            scrivi(misura, testo);
            EXPECT_EQ(misura.value(), 12.5) << testo;
            scrivi(intero, testo);
            EXPECT_EQ(intero.value(), 12) << testo;
        }
    }
    scrivi(misura, "0,5");
    EXPECT_EQ(misura.value(), 0.5);
}

// Read while the keyboard is still there, as Alt and the letter of Ok do.
TEST(CampoNumero, KnowsMarksOfThousandsInWholeNumbers) {
    const struct {
        const char* Scritto;
        double Valore;
    } casi[] = {{"2.000", 2000},    {"2,000", 2000},  {"12.500", 12500}, {"1.234.567", 1234567},
                {"2.000,00", 2000}, {"2.0000", 2},    {"0.500", 0.5},    {"1234.500", 1234.5},
                {"2.5", 2.5},       {"-1.000", -1000}};
    for (const auto& caso : casi) {
        CampoNumero scala, altro;
        scala.ConMigliaia = true;
        InteroConFrecce intero;
        intero.setRange(-INT_MAX, INT_MAX);
        intero.setSuffix(" m");
        intero.selectAll();
        QTest::keyClicks(&intero, caso.Scritto);
        QTest::keyClicks(&scala, caso.Scritto);
        EXPECT_EQ(scala.Valore(), caso.Valore) << caso.Scritto;
        EXPECT_EQ(intero.value(), std::trunc(caso.Valore)) << caso.Scritto;
        QTest::keyClicks(&altro, "2.000");
        EXPECT_EQ(altro.Valore(), 2) << "an elevation";
    }
}

TEST(Finestre, CanBeUsedByKeyboardAlone) {
    QDialog finestra;
    auto* pulsanti = new QHBoxLayout;  // made first, read last
    for (const char* testo : {"Ordina", "Ok"}) pulsanti->addWidget(new QPushButton(testo));
    auto* tabella = new QTableWidget(2, 2);
    auto* tutto = new QVBoxLayout(&finestra);
    tutto->addWidget(tabella);
    tutto->addLayout(pulsanti);
    finestra.show();
    EXPECT_EQ(finestra.focusWidget(), tabella);
    QTest::keyClick(tabella, Qt::Key_Tab);
    const auto* ordina = qobject_cast<QPushButton*>(finestra.focusWidget());
    ASSERT_TRUE(ordina) << "the table lets go of the keyboard";
    EXPECT_EQ(ordina->text(), "O&rdina") << "Ok comes first";
}

// Also where the list can be typed into, and in a field that was made while the window is open.
TEST(Finestre, LeaveTheWheelToWhatScrolls) {
    QDialog finestra;
    auto* campi = new QVBoxLayout(&finestra);
    finestra.show();
    auto* elenco = new QComboBox;
    auto* libero = new QComboBox;
    auto* numero = new InteroConFrecce;
    RendiLibero(*libero);
    for (QComboBox* e : {elenco, libero}) e->addItems({"1", "2", "3"}), e->setCurrentIndex(1);
    numero->setValue(2);
    for (QWidget* campo : std::initializer_list<QWidget*>{elenco, libero, numero}) {
        campi->addWidget(campo);
        campo->show();
        QWheelEvent giro({5, 5}, {5, 5}, {}, {0, -120}, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase,
                         false);
        QApplication::sendEvent(campo, &giro);
        EXPECT_FALSE(giro.isAccepted());
        EXPECT_EQ(campo->focusPolicy(), Qt::StrongFocus) << "what is typed next stays where it was";
    }
    EXPECT_EQ(elenco->currentText() + libero->currentText() + numero->text(), "222");
}

// Opened only to look at it, it has chosen nothing, also where its field says what it doesn't offer.
TEST(RendiLibero, OpensTheListAtWhatTheFieldSays) {
    QComboBox elenco;
    RendiLibero(elenco);
    elenco.addItems({"50", "70", "100"});
    elenco.show();
    const QSignalSpy scelta(&elenco, &QComboBox::currentIndexChanged);
    for (const auto& [scritto, segnata] : {std::pair("100", 2), {"7", -1}, {"70", 1}}) {
        elenco.setEditText(scritto);
        elenco.showPopup();
        EXPECT_EQ(elenco.view()->currentIndex().row(), segnata);
        elenco.hidePopup();
        EXPECT_EQ(elenco.currentText(), scritto);
    }
    EXPECT_EQ(scelta.size(), 0);
    elenco.showPopup();
    QTest::keyClick(elenco.view(), Qt::Key_Return);
    EXPECT_EQ(elenco.currentText(), "70");
}

TEST(PassaCampo, GoesThroughTheWindowAsItIsRead) {
    QDialog finestra;
    auto* tutto = new QVBoxLayout(&finestra);
    const auto campo = [](const QString& nome) {
        auto* nuovo = new QLineEdit;
        nuovo->setObjectName(nome);
        return nuovo;
    };
    tutto->addWidget(campo("ultimo"));
    auto* pagine = new QTabWidget;
    pagine->tabBar()->setObjectName("schede");
    tutto->insertWidget(0, pagine);
    for (const QString pagina : {"1", "2"}) {
        auto* campi = new QFormLayout;
        campi->addRow(campo(pagina + "c"));
        campi->insertRow(0, "b", campo(pagina + "b"));
        auto* gruppo = new QGroupBox;
        (new QVBoxLayout(gruppo))->addWidget(campo(pagina + "a"));
        campi->insertRow(0, gruppo);
        auto* foglio = new QWidget;
        foglio->setLayout(campi);
        pagine->addTab(foglio, pagina);
    }
    finestra.show();
    const auto percorri = [&](bool avanti) {
        QStringList percorso;
        for (int i = 0; i < 6; i++) {
            EXPECT_TRUE(PassaCampo(finestra, avanti));
            percorso += finestra.focusWidget()->objectName();
        }
        return percorso.join(' ');
    };
    EXPECT_EQ(percorri(true), "1b 1c ultimo schede 1a 1b") << "it starts in the first field";
    EXPECT_EQ(percorri(false), "1a schede ultimo 1c 1b 1a");
}
