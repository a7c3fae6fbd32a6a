#include <gtest/gtest.h>

#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QTableWidget>

#include "cad/editor/editor.h"
#include "cad/properties/property_commands.h"
#include "support/dialogs.h"

namespace {

struct ProprietaEntita : testing::Test {
    using Passo = std::function<void(QDialog&)>;
    InterlocutoreMuto voce;
    Editor editor{voce};
    Disegno& disegno = editor.disegno;

    void SetUp() override {
        Tabelle& tabelle = disegno.ModificaTabelle();
        tabelle.ListaLayer = {{"0"}, {"STRADA"}};
        tabelle.ListaTipiLinea = {{"DaLayer"}, {"DaBlocco"}, {"CONTINUA"}};
        tabelle.ListaStiliTesto = {{"STANDARD"}};
        disegno.Valori.Angoli.FattoreAngoli = PiGreco / 180;
    }
    static InfoEntita Nuova(char tipo) {
        InfoEntita e;
        e.Tipo = tipo;
        e.Punto1 = {1650000.123456789, 4870000.987654321, 12.00001};
        return e;
    }
    static InfoEntita Polilinea(std::initializer_list<Vertice> vertici, bool chiusa = false) {
        InfoEntita e = Nuova('O');
        e.ModificaParti().Vertici = vertici;
        e.Chiusa = chiusa;
        return e;
    }
    void Aggiungi(const InfoEntita& e) {
        disegno.Aggiungi(e);
        disegno.Seleziona(disegno.NumeroOggetti() - 1);
    }
    // Works in one dialog after the other.
    static void Prepara(std::vector<Passo> passi) {
        if (passi.empty()) return;
        QTimer::singleShot(0, [passi = std::move(passi)] {
            auto* finestra = qobject_cast<QDialog*>(QApplication::activeModalWidget());
            ASSERT_TRUE(finestra);
            Prepara({passi.begin() + 1, passi.end()});
            passi[0](*finestra);
            if (finestra->isVisible()) finestra->reject();
        });
    }
    void Edita(std::vector<Passo> passi) {
        Prepara(std::move(passi));
        AvviaLista(editor, nullptr);
    }
    const InfoEntita& Edita(const InfoEntita& e, const Passo& passo) {
        Aggiungi(e);
        Edita({passo});
        return disegno.ListaEntita().back();
    }
};

void Scrivi(QDialog& finestra, const char* campo, const char* testo) {
    auto* trovato = Campo<QLineEdit>(finestra, campo);
    ASSERT_TRUE(trovato) << campo;
    trovato->setText(testo);
    Q_EMIT trovato->editingFinished();
}
QString Letto(QDialog& finestra, const char* campo) {
    return Campo(finestra, campo)->property("text").toString();
}
void Premi(QDialog& finestra, const char* pulsante) {
    Campo<QAbstractButton>(finestra, pulsante)->click();
}
void Scegli(QDialog& finestra, const char* campo, int indice) {
    auto* elenco = Campo<QComboBox>(finestra, campo);
    elenco->setCurrentIndex(indice);
    Q_EMIT elenco->activated(indice);
}

}  // namespace

TEST_F(ProprietaEntita, LookingAtEveryKindChangesNothing) {
    for (const char tipo : std::string("PLCAETOHRFK")) {
        InfoEntita e = Nuova(tipo);
        e.Misura = 0.00004, e.Angolo1 = 0.123456789, e.Angolo2 = 0.2;
        e.Punto2 = {0.00004, 0.00004, 1};
        PartiEntita& parti = e.ModificaParti();
        if (tipo == 'O') parti.Vertici = {{{0, 0}, 0.00046}, {{1, 1}}};
        if (strchr("HRF", tipo)) parti.Lati = {{{0, 0}, {1, 0}}, {{1, 0}, {0, 1}}, {{0, 1}, {0, 0}}};
        parti.Testo = "a\n\nb";
        Aggiungi(e);
    }
    const Passo avanti = [](QDialog& finestra) { QTest::keyClick(finestra.focusWidget(), Qt::Key_Return); };
    std::vector<Passo> passi(10, avanti);
    QString ultimo;
    passi.push_back([&](QDialog& finestra) { ultimo = finestra.windowTitle(); });
    Edita(passi);
    EXPECT_EQ(ultimo, "Blocco (11/11)");
    EXPECT_FALSE(disegno.UltimaOperazione());
}

TEST_F(ProprietaEntita, WalksForthAndBackAsOneStepOfUndo) {
    InfoEntita linea = Nuova('L');
    for (int i = 0; i < 3; ++i) Aggiungi(linea);
    disegno.Seleziona(1, false);
    linea.Provenienza = '*';
    Aggiungi(linea);
    QStringList titoli;
    const auto passo = [&](const char* quota, const char* pulsante) {
        return [=, &titoli](QDialog& finestra) {
            titoli += finestra.windowTitle();
            Scrivi(finestra, "Quota:", quota);
            Premi(finestra, pulsante);
        };
    };
    Edita({passo("1", "Succ."), passo("2", "Succ."), passo("3", "Prec."), passo("4", "Chiudi")});
    EXPECT_EQ(titoli, QStringList({"Linea (1/3)", "Linea (2/3)", "Linea (3/3) *", "Linea (2/3)"}));
    const auto quote = [&] {
        std::vector<double> tutte;
        for (const InfoEntita& e : disegno.ListaEntita()) tutte.push_back(e.Punto1.Quota);
        return tutte;
    };
    const double prima = linea.Punto1.Quota;
    EXPECT_EQ(quote(), std::vector<double>({1, prima, 4, 3}));
    EXPECT_EQ(disegno.ListaEntita()[0].Punto1.Est, linea.Punto1.Est) << "what nobody typed stays exact";
    disegno.AnnullaUltima();
    EXPECT_EQ(quote(), std::vector(4, prima));
}

// Or the next Canc would delete it.
TEST_F(ProprietaEntita, WhatWasSelectedForThemIsReleased) {
    for (const bool prima : {true, false})
        for (const auto avvia : {AvviaLista, AvviaProprietaMultiplo}) {
            disegno.DeselezionaTutto();
            Aggiungi(Nuova('P'));
            const int indice = disegno.NumeroOggetti() - 1;
            disegno.Seleziona(indice, prima);
            bool aperta = false;
            Prepara({[&](QDialog&) { aperta = true; }});
            avvia(editor, nullptr);
            if (!prima) {
                disegno.Seleziona(indice);
                editor.MouseDown(0, 0, 1);
            }
            EXPECT_TRUE(aperta);
            EXPECT_EQ(disegno.NumeroSelezionati(), prima);
        }
}

TEST_F(ProprietaEntita, ABadNumberIsRefusedUntilItIsMendedOrGivenUpWithEsc) {
    InfoEntita cerchio = Nuova('C');
    cerchio.Misura = 5;
    const InfoEntita& e = Edita(cerchio, [](QDialog& finestra) {
        for (const char* testo : {"0", "-1", "1,5,2", ""}) {
            Scrivi(finestra, "Raggio:", testo);
            Campo<QAbstractButton>(finestra, "Chiudi")->click();
            ASSERT_TRUE(finestra.isVisible()) << testo;
            EXPECT_EQ(MessaggioVisibile(finestra), "Valore non valido");
        }
        Scrivi(finestra, "Est:", "100");
        EXPECT_EQ(Letto(finestra, "Raggio:"), "") << "what is wrong stays to be mended";
        Scrivi(finestra, "Raggio:", "2");
        EXPECT_EQ(Letto(finestra, "Circonferenza:"), "12.5664");
        Scrivi(finestra, "Raggio:", "due");
        QTest::keyClick(&finestra, Qt::Key_Escape);
        EXPECT_FALSE(finestra.isVisible());
    });
    EXPECT_EQ(e.Misura, 2);
    EXPECT_EQ(Punto(e.Punto2), Punto({102, cerchio.Punto1.Nord})) << "a point of the circumference";
}

TEST_F(ProprietaEntita, CoordinatesAndAnglesAreTheUsers) {
    editor.impostazioni.ModoUcs = true;
    editor.impostazioni.ParametriUcs = {PiGreco / 2, 1000, 2000, 10};
    InfoEntita arco = Nuova('A');
    arco.Punto1 = {1000, 2005, 10}, arco.Misura = 1, arco.Angolo1 = PiGreco, arco.Angolo2 = 4;
    const InfoEntita& e = Edita(arco, [](QDialog& finestra) {
        EXPECT_EQ(Letto(finestra, "Est:"), "5.0000");
        EXPECT_EQ(Letto(finestra, "Angolo iniziale:"), "90.000");
        Scrivi(finestra, "Nord:", "3");
        Scrivi(finestra, "Angolo iniziale:", "350");
        Scrivi(finestra, "Angolo finale:", "10");
        EXPECT_EQ(Letto(finestra, "Angolo interno:"), "20.000");
    });
    EXPECT_NEAR(e.Punto1.Est, 997, 1e-9);
    EXPECT_NEAR(e.Punto1.Nord, 2005, 1e-9);
    EXPECT_NEAR(e.Angolo1, 80 * PiGreco / 180, 1e-7);
    EXPECT_NEAR(e.Angolo2, 100 * PiGreco / 180, 1e-7);
}

// From straight up, whatever the directions in the plan count from.
TEST_F(ProprietaEntita, ALineTellsItsZenithAngle) {
    for (const int zero : {0, 1}) {
        disegno.Valori.Angoli.DirezioneAngoli = zero;
        for (const auto& [dislivello, zenit] :
             {std::pair(10., "84.289"), {0., "90.000"}, {-100., "135.000"}}) {
            InfoEntita linea = Nuova('L');
            linea.Punto2 = {linea.Punto1.Est + 100, linea.Punto1.Nord, linea.Punto1.Quota + dislivello};
            Edita(linea, [&](QDialog& f) { EXPECT_EQ(Letto(f, "Inclinazione (Zenith):"), zenit); });
            disegno.DeselezionaTutto();
        }
    }
}

TEST_F(ProprietaEntita, AnArcTypedAsAFullTurnIsOne) {
    for (const auto& [inizio, fine] : {std::pair("0", "360"), {"30", "390"}, {"45", "45"}}) {
        InfoEntita arco = Nuova('A');
        arco.Misura = 10, arco.Angolo1 = 1, arco.Angolo2 = 2;
        const InfoEntita& e = Edita(arco, [&](QDialog& finestra) {
            Scrivi(finestra, "Angolo iniziale:", inizio);
            Scrivi(finestra, "Angolo finale:", fine);
        });
        EXPECT_NEAR(e.Angolo2 - e.Angolo1, 2 * PiGreco, 1e-12) << inizio;
        disegno.DeselezionaTutto();
    }
}

TEST_F(ProprietaEntita, EllipseRadiiFollowEachOtherAndTheLongerIsMajorAtTheEnd) {
    InfoEntita ellisse = Nuova('E');
    ellisse.Punto2 = {10, 0}, ellisse.Misura = 0.4, ellisse.Angolo2 = 2 * PiGreco;
    const InfoEntita& e = Edita(ellisse, [](QDialog& finestra) {
        EXPECT_EQ(Letto(finestra, "Angolo finale:"), "360.000");
        Scrivi(finestra, "Rapporto raggi:", "0.5");
        EXPECT_EQ(Letto(finestra, "Raggio minore:"), "5.0000");
        Scrivi(finestra, "Raggio maggiore:", "2");
        EXPECT_EQ(Letto(finestra, "Raggio minore:"), "5.0000");
        EXPECT_EQ(Letto(finestra, "Rapporto raggi:"), "2.5000");
    });
    EXPECT_NEAR(Lunghezza(e.Punto2), 5, 1e-9);
    EXPECT_NEAR(e.Misura, 0.4, 1e-9);
}

TEST_F(ProprietaEntita, AttributeFlagsKeepTheBitsThatTheDialogDoesNotShow) {
    InfoEntita testo = Nuova('T');
    testo.SottoTipo = SottoTipoTesto::DefinizioneAttributo, testo.Misura = 1;
    testo.FlagAttributo = 1 | 2 | 4 | 8;
    const InfoEntita& e = Edita(testo, [](QDialog& finestra) {
        EXPECT_EQ(finestra.windowTitle(), "Definizione di attributo (1/1)");
        Premi(finestra, "Invisibile");
    });
    EXPECT_EQ(e.FlagAttributo, 2 | 4 | 8);
}

TEST_F(ProprietaEntita, ClosedPolylineStaysClosedWhileItsVerticesMove) {
    const InfoEntita& e =
        Edita(Polilinea({{{0, 0}}, {{4, 0}}, {{4, 3}}, {{0, 0}}}, true), [&](QDialog& finestra) {
            EXPECT_EQ(Letto(finestra, "Lunghezza 2D:"), "12.0000");
            Scrivi(finestra, "Est:", "1");
            Premi(finestra, "Ultimo");
            EXPECT_EQ(Letto(finestra, "Nord:"), "3.0000")
                << "the third vertex: the last one repeats the first";
            Scrivi(finestra, "Curvatura:", "0.5");
            voce.Risposte = {RispostaSi};
            auto* layer = finestra.findChildren<QComboBox*>()[2];  // of the whole polyline
            layer->setCurrentIndex(1);
            Q_EMIT layer->activated(1);
        });
    EXPECT_EQ(Punto(e.Vertici()[0]), Punto({1, 0}));
    EXPECT_EQ(Punto(e.Vertici()[3]), Punto({1, 0}));
    EXPECT_EQ(e.Vertici()[2].Curvatura, 0.5);
    EXPECT_EQ(e.Layer, 1);
    EXPECT_EQ(e.Vertici()[0].Layer, 1) << "the answer was yes";

    Edita({[](QDialog& finestra) { Premi(finestra, "Chiusa"); }});
    EXPECT_EQ(e.Vertici().size(), 3u);
    Edita({[](QDialog& finestra) { Premi(finestra, "Chiusa"); }});
    ASSERT_EQ(e.Vertici().size(), 4u);
    EXPECT_EQ(Punto3(e.Vertici()[3]), Punto3(e.Vertici()[0]));
}

TEST_F(ProprietaEntita, ARoundedPolylineIsMeasuredAsItIsSeen) {
    Edita(Polilinea({{{0, 0}}, {{100, 0}}, {{100, 100}}, {{0, 100}}, {{0, 0}}}, true), [](QDialog& finestra) {
        EXPECT_EQ(Letto(finestra, "Area:"), "10000.0000");
        Premi(finestra, "Arrotondata");
        EXPECT_EQ(Letto(finestra, "Area:"), "8320.3125");
        Premi(finestra, "Arrotondata");
        EXPECT_EQ(Letto(finestra, "Lunghezza 2D:"), "400.0000");
    });
}

TEST_F(ProprietaEntita, AreaStaysClosedAndTellsItsIslands) {
    const auto quadrato = [](double da, double a) {
        return std::vector<Lato>{
            {{da, da}, {a, da}}, {{a, da}, {a, a}}, {{a, a}, {da, a}}, {{da, a}, {da, da}}};
    };
    InfoEntita area = Nuova('R');
    area.ModificaParti().Lati = quadrato(0, 10);
    area.ModificaParti().BordiInterni = {{quadrato(2, 4)}};
    const InfoEntita& e = Edita(area, [](QDialog& finestra) {
        EXPECT_EQ(Letto(finestra, "Area totale:"), "100.0000");
        EXPECT_EQ(Letto(finestra, "Area con isole:"), "96.0000");
        EXPECT_EQ(Letto(finestra, "Perimetro:"), "40.0000");
        Scrivi(finestra, "Est:", "-1");
        Premi(finestra, "Automatico");
        EXPECT_FALSE(Campo(finestra, "Fattore ingran.:")->isEnabled());
        Scegli(finestra, "Stile tratteggio:", 1);
    });
    EXPECT_EQ(e.Lati()[0].P1, Punto3(-1, 0));
    EXPECT_EQ(e.Lati()[3].P2, Punto3(-1, 0));
    EXPECT_EQ(e.Parti().ScalaTratteggio, -1);
    EXPECT_EQ(e.Parti().Tratteggio, TratteggioPieno);
}

TEST_F(ProprietaEntita, InsertShowsItsAttributesAndTakesThemAlong) {
    InfoEntita definizione = Nuova('T');
    definizione.SottoTipo = SottoTipoTesto::DefinizioneAttributo;
    definizione.FlagAttributo = AttributoCostante;
    definizione.ModificaParti().Testo = "COMUNE";
    disegno.ModificaBlocchi() = {{"POZZO", {}, {}, 0, Bianco, {definizione}}};
    InfoEntita attributo = Nuova('T');
    attributo.SottoTipo = SottoTipoTesto::Attributo;
    attributo.Punto1 = {1, 2};
    InfoEntita inserimento = Nuova('K');
    inserimento.Punto1 = {0, 0}, inserimento.Punto2 = {1, 1, 1};
    inserimento.ModificaParti().Testo = "POZZO";
    inserimento.ModificaParti().Attributi = {attributo};
    const InfoEntita& e = Edita(inserimento, [](QDialog& finestra) {
        auto* tabella = finestra.findChild<QTableWidget*>();
        ASSERT_EQ(tabella->rowCount(), 2);
        tabella->item(0, 2)->setText("6.25");
        EXPECT_FALSE(tabella->item(1, 2)->flags() & Qt::ItemIsEditable);
        Scrivi(finestra, "Est:", "10");
        Scrivi(finestra, "Angolo di rotazione:", "90");
    });
    const InfoEntita& spostato = e.Parti().Attributi[0];
    EXPECT_EQ(spostato.Testo(), "6.25");
    EXPECT_NEAR(spostato.Punto1.Est, 8, 1e-7);
    EXPECT_NEAR(spostato.Punto1.Nord, 1, 1e-7);
    EXPECT_EQ(e.Testo(), "POZZO");
}

TEST_F(ProprietaEntita, MultiplePropertiesRefuseATextWithoutHeight) {
    InfoEntita testo = Nuova('T');
    testo.Misura = 3;
    Aggiungi(testo);
    NellaFinestra([&] { AvviaProprietaMultiplo(editor, nullptr); },
                  [](QDialog& finestra) {
                      Premi(finestra, "Altezza testo");
                      auto* altezza = finestra.findChild<QLineEdit*>();
                      altezza->setText("2,5 m");
                      Premi(finestra, "Ok");
                      EXPECT_EQ(MessaggioVisibile(finestra), "Valore non valido");
                      altezza->setText("2,5");
                      Premi(finestra, "Ok");
                      EXPECT_FALSE(finestra.isVisible());
                  });
    EXPECT_EQ(disegno.ListaEntita()[0].Misura, 2.5);
}

TEST_F(ProprietaEntita, ALoneVertexCannotBeClosed) {
    for (const bool chiusa : {false, true}) {
        disegno.DeselezionaTutto();
        const InfoEntita& e = Edita(Polilinea({{{1, 2}}}, chiusa), [](QDialog& finestra) {
            Premi(finestra, "Chiusa");
            Scrivi(finestra, "Est:", "5");
        });
        ASSERT_EQ(e.Vertici().size(), 1u);
        EXPECT_EQ(e.Vertici()[0].Est, 5);
        EXPECT_FALSE(e.Chiusa);
    }
}
