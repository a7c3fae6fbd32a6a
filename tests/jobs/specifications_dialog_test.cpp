#include "jobs/specifications_dialog.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>
#include <QtWidgets/QComboBox>

#include "jobs/design_rules.h"
#include "platform/messages.h"
#include "support/dialogs.h"

namespace {

struct SpecificheDelLavoro : testing::Test {
    QTemporaryDir cartella;
    const Lavoro lavoro{cartella.path() + '/', "STRADA"};
    InterlocutoreMuto voce;

    void Apri(const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { ModificaSpecifiche(nullptr, lavoro, voce); }, passi);
    }
    QString Scritto(const char* sezione, const char* chiave) { return lavoro.Dati().Testo(sezione, chiave); }
};

}  // namespace

TEST_F(SpecificheDelLavoro, AreShownWithoutTheirCodesAndKeptWithThem) {
    Apri([](QDialog& f) {
        const auto elenco = [&f](const char* nome) { return Campo<QComboBox>(f, nome); };
        EXPECT_EQ(elenco("Normativa da applicare:")->currentText(), "Nessuna normativa");
        EXPECT_EQ(elenco("Tipo di allargamento in curva:")->currentText(), "Automatico");
        auto* sopraelevazione = elenco("Calcolo pendenza trasversale in curva e sopraelevazione:");
        EXPECT_EQ(sopraelevazione->currentText(), "Da normativa");

        elenco("Normativa da applicare:")->setCurrentIndex(1);
        elenco("Tipo di strada:")->setCurrentText("Altro");
        elenco("Velocità di progetto della strada:")->setEditText("75 Km/h");
        for (const char* limite : {"Pendenza trasversale minima (in valore assoluto):",
                                   "Pendenza trasversale massima (in valore assoluto):"})
            EXPECT_EQ(elenco(limite)->currentText(), "Da normativa") << "the job has none yet";
        sopraelevazione->setEditText("20%");
        f.accept();
        EXPECT_TRUE(MessaggioVisibile(f).startsWith("Attenzione!! La sopraelevazione"));
        sopraelevazione->setEditText("6,5%");
        f.accept();
        EXPECT_FALSE(f.isVisible());
    });
    EXPECT_EQ(Scritto("CLASS", "Standard"), "Normativa italiana (C.N.R.) - I");
    EXPECT_EQ(Scritto("GRADE", "MinPendTrasv"), "Da normativa - S");
    EXPECT_EQ(Scritto("WIDENING", "WType"), "Automatico - A");

    const Specifiche s = LeggiSpecifiche(lavoro, voce);
    EXPECT_TRUE(s.ConNorme);
    EXPECT_EQ(s.Velocita, 75);
    EXPECT_EQ(s.PendenzaMinima, 0.025);
    EXPECT_EQ(s.PendenzaFissa, 0.065);
    lavoro.Dati().Scrivi("GRADE", "MaxPendTrasv", "0");
    Apri([](QDialog& f) { f.accept(); });
    EXPECT_EQ(LeggiSpecifiche(lavoro, voce).Testi.Velocita, "75 Km/h") << "also of a road of another kind";
    EXPECT_EQ(Scritto("CLASS", "Type"), "Altro");
    EXPECT_EQ(Scritto("GRADE", "MaxPendTrasv"), "0") << "most jobs have it, and their roads";
    EXPECT_TRUE(voce.Righe.empty() && voce.Messaggi.empty());
}

// Texts that other programs wrote, or that the user typed.
TEST_F(SpecificheDelLavoro, AreReadFromFreeTexts) {
    for (const auto& [testo, percento] :
         std::initializer_list<std::pair<const char*, double>>{{"Sconosciuto", 50},
                                                               {"Basso ( t.i. <15%)", 7.5},
                                                               {"Medio(t.i.>15% e t.i. <30%)", 22.5},
                                                               {"Alto(t.i.>30%)", 65},
                                                               {"t.i.=12%", 12},
                                                               {"12%", 12}}) {
        TestiSpecifiche t;
        t.PercTI = testo;
        EXPECT_EQ(Specifiche(t).TrafficoIndustriale, percento) << testo;
    }
    for (const char* formula : {"45/Raggio (C.N.R.)", "45/raggio", "45 / R"}) {
        TestiSpecifiche t;
        t.AllFormula = formula;
        EXPECT_TRUE(Specifiche(t).AllargamentoSuRaggio) << formula;
    }
    lavoro.Dati().Scrivi({{"CLASS", "Standard", "Normativa tedesca (R.A.L.) - D"},
                          {"CLASS", "LargCar", "18.6 - Tipo III"},
                          {"CLASS", "Lane", "4 corsie"},
                          {"GRADE", "SopraPendRC", "minima - min"},
                          {"GRADE", "CurvGrade", ""},
                          {"WIDENING", "WRaccRC", "Sviluppo arco - 2AR"},
                          {"WIDENING", "WMinDim", "0.2 (C.N.R.)"}});
    const Specifiche s = LeggiSpecifiche(lavoro, voce);
    EXPECT_FALSE(s.ConNorme);
    EXPECT_EQ(voce.Righe.size(), 1u) << "an unknown standard is told";
    EXPECT_EQ(s.Carreggiata, 18.6);
    EXPECT_EQ(s.Corsie, 4);
    EXPECT_NEAR(s.Soprapendenza, 0.93, 1e-12);
    EXPECT_EQ(s.Sopraelevazione, Specifiche::DaNormativa);
    EXPECT_FALSE(s.AllargamentoCentrato);
    EXPECT_EQ(s.AllargamentoMinimo, 0.2);
}
