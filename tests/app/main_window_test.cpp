#include "app/main_window.h"

#include <QtCore/QDir>
#include <QtCore/QPointer>
#include <QtCore/QTemporaryDir>
#include <QtTest/QTest>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QApplication>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QMenuBar>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QScrollBar>
#include <QtWidgets/QTextBrowser>

#include "app/application.h"
#include "app/command_table.h"
#include "app/menu_table.h"
#include "app/startup.h"
#include "cad/aids/drawing_button_widget.h"
#include "cad/aids/point_request.h"
#include "cad/files/drawing_files.h"
#include "design/route/trial_line.h"
#include "design/sections/section_commands.h"
#include "jobs/archives/sections.h"
#include "jobs/tables/table_file.h"
#include "output/images/image_list.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/processes.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/dialogs.h"
#include "support/english.h"
#include "support/other_process.h"

namespace {

class FinestraDiProva : public testing::Test {
 protected:
    QTemporaryDir cartella;
    std::unique_ptr<TFinPrincipale> finestra;

    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, cartella.path());
        ImpostaLingua(0);
        Apri();
    }
    void TearDown() override {
        finestra.reset();
        ImpostaCartelle({}, {});
    }

    void Apri() {
        finestra = std::make_unique<TFinPrincipale>();
        finestra->show();
        QApplication::setActiveWindow(finestra.get());
    }
    Disegno& Di() { return finestra->editor.disegno; }
    QLineEdit* Comando() { return Campo<QLineEdit>(*finestra, "Comando"); }
    void Riga(const QString& testo) {
        QTest::keyClicks(Comando(), testo);
        QTest::keyClick(Comando(), Qt::Key_Return);
    }
    QAction* Voce(const QString& testo) {
        for (QAction* azione : finestra->menuBar()->findChildren<QAction*>())
            if (azione->text() == testo) return azione;
        return nullptr;
    }
    void DisegnaLinea() {
        Voce("&Linea")->trigger();
        Riga("0,0");
        Riga("10,5");
        QTest::keyClick(Comando(), Qt::Key_Escape);
    }

    // Presses these buttons of the message boxes that open during azione; gives their texts.
    QStringList Rispondi(QList<QMessageBox::StandardButton> risposte, const std::function<void()>& azione) {
        QStringList testi;
        QTimer timer;
        QObject::connect(&timer, &QTimer::timeout, &timer, [&] {
            auto* box = qobject_cast<QMessageBox*>(QApplication::activeModalWidget());
            if (!box) return;
            testi += box->text();
            box->button(risposte.isEmpty() ? box->standardButton(box->buttons().front())
                                           : risposte.takeFirst())
                ->click();
        });
        timer.start(1);
        azione();
        return testi;
    }
};

void ControllaCodici(const std::vector<VoceMenu>& voci) {
    for (const VoceMenu& voce : voci) {
        EXPECT_TRUE(!voce.Comando || CercaComando(voce.Comando)) << voce.Testo;
        ControllaCodici(voce.Voci);
    }
}

}  // namespace

TEST_F(FinestraDiProva, online_update_shows_once_address_and_key_are_set) {
    const auto visibile = [&] { return Apri(), Voce("Aggiornamento on line ...")->isVisible(); };
    FileIni ini(FileIniPrincipale());
    EXPECT_FALSE(visibile());
    ini.Scrivi("INTERNET", "Aggiornamenti", "https://127.0.0.1/");
    EXPECT_FALSE(visibile());
    ini.Scrivi("INTERNET", "ChiaveAggiornamenti", "MCow");
    EXPECT_TRUE(visibile());
}

TEST_F(FinestraDiProva, OlderFunctionsShowAsSoonAsTheParametersAskForThem) {
    QAction* voce = Voce("CREA PROFILO DA POLIGONALE E CURVE DI LIVELLO");
    auto* menu = qobject_cast<QMenu*>(voce->parent());
    const auto visibile = [&] { return Q_EMIT menu->aboutToShow(), voce->isVisible(); };
    EXPECT_FALSE(voce->isVisible());
    FileIni ini(FileIniPrincipale());
    ini.Scrivi("ParametriVari", "FunzPrec", true);
    EXPECT_TRUE(visibile());
    ini.Scrivi("ParametriVari", "FunzPrec", false);
    EXPECT_FALSE(visibile());
}

TEST_F(FinestraDiProva, MenusStartCommands) {
    ControllaCodici(MenuPrincipale);
    ControllaCodici(MenuRapido);
    const FileIni barre(TRELVO_DATA "/TOOLSBAR.INI");
    for (const char* barra : {"TOOLSBAR1", "TOOLSBAR2", "TOOLSBAR3"})
        for (const QString& codice : barre.Testo(barra, "Buttons").split(','))
            EXPECT_TRUE(CercaComando(codice.toInt())) << barra << ' ' << codice.toStdString();

    EXPECT_EQ(Di().Valori.StileTratteggioCorrente, 0) << "the first hatch has a pattern";
    DisegnaLinea();
    ASSERT_EQ(Di().NumeroOggetti(), 1);
    EXPECT_EQ(Di().ListaEntita()[0].Punto2, Punto3(10, 5, 0));
    EXPECT_TRUE(Voce("Annulla (Linea)")->isEnabled());

    QTest::keyClick(Comando(), Qt::Key_Space);
    EXPECT_EQ(finestra->editor.CodiceComando(), Comandi::Linea) << "the last command again";
    QTest::keyClicks(Comando(), "12");
    QTest::keyClick(Comando(), Qt::Key_Z, Qt::ControlModifier);
    EXPECT_EQ(Di().NumeroOggetti(), 0) << "the drawing is undone, not the text";
}

TEST_F(FinestraDiProva, TheListsChangeTheSelectionOnlyWhenTheUserChooses) {
    DisegnaLinea();
    Di().Seleziona(0);
    finestra->editor.Aggiorna();
    const std::optional<int> ultima = Di().UltimaOperazione();
    auto* colori = Campo<QComboBox>(*finestra, "Colore corrente");
    EXPECT_EQ(colori->currentText(), "DaLayer");
    QTest::keyClick(colori, Qt::Key_R);
    EXPECT_EQ(colori->currentText(), "Rosso");
    EXPECT_EQ(Di().ListaEntita()[0].Colore, ColoreRgb(255, 0, 0));
    finestra->editor.AnnullaUltimaOperazione();
    EXPECT_EQ(Di().ListaEntita()[0].Colore, ColoreDaLayer);
    EXPECT_EQ(Di().UltimaOperazione(), ultima) << "showing the selection left no step of its own";
    EXPECT_EQ(colori->currentText(), "DaLayer");
}

TEST_F(FinestraDiProva, UnsavedWorkIsLeftOnlyWhenItIsSavedOrGivenUp) {
    DisegnaLinea();
    finestra->editor.FileDisegno = cartella.filePath("manca/strada.dxf");
    QStringList testi = Rispondi({QMessageBox::Cancel}, [&] { EXPECT_FALSE(finestra->close()); });
    EXPECT_EQ(testi, QStringList{"Il disegno è stato modificato! Salvare le modifiche?"});

    testi = Rispondi({QMessageBox::Yes}, [&] { EXPECT_FALSE(finestra->close()); });
    EXPECT_EQ(testi.size(), 2) << "and the error of the save";
    EXPECT_TRUE(finestra->isVisible());
    EXPECT_TRUE(Di().DisegnoModificato());

    finestra->editor.FileDisegno = cartella.filePath("strada.dxf");
    Rispondi({QMessageBox::Yes}, [&] { EXPECT_TRUE(finestra->close()); });
    EXPECT_TRUE(EsisteFile(finestra->editor.FileDisegno));

    Apri();
    EXPECT_TRUE(Voce("&1 " + cartella.filePath("strada.dxf")));
    Rispondi({}, [&] { Voce("&1 " + cartella.filePath("strada.dxf"))->trigger(); });
    EXPECT_EQ(Di().NumeroOggetti(), 1);
    EXPECT_TRUE(finestra->windowTitle().endsWith("strada.dxf]"));
}

TEST_F(FinestraDiProva, TheSnapModesOfACommandEndWithTheProgram) {
    const int suoi = LeggiUltimiOsnap();
    AvviaTracciolino(finestra->editor, 20);
    ASSERT_NE(Di().Valori.ModiOsnap, suoi);
    finestra->close();
    EXPECT_EQ(LeggiUltimiOsnap(), suoi);
}

TEST_F(FinestraDiProva, MapsThatStandInNoFileAreAskedAboutAtTheEnd) {
    InfoImmagini mappa;
    mappa.NomeFile = cartella.filePath("mappa.png");
    ASSERT_TRUE(QImage(10, 10, QImage::Format_RGB32).save(mappa.NomeFile));
    mappa.Immagine = CaricaImmagine(mappa.NomeFile, finestra->voce);
    CambiaImmagini(finestra->editor, {mappa});
    EXPECT_EQ(Rispondi({QMessageBox::Cancel}, [&] { EXPECT_FALSE(finestra->close()); }).size(), 1);
    EXPECT_EQ(Rispondi({QMessageBox::No}, [&] { EXPECT_TRUE(finestra->close()); }).size(), 1);
}

// In each language the letter that is underlined opens one entry.
TEST_F(FinestraDiProva, NoMenuHasAnAccessKeyTwice) {
    std::optional<InInglese> inglese;
    for (const int lingua : {0, 1}) {
        if (lingua == 1) inglese.emplace(cartella.path());
        IniCad().Scrivi("INTERNAZIONALE", "Lingua", lingua);
        Apri();
        EXPECT_EQ(bool(Voce("&Layers...")), lingua == 1);
        QList<QWidget*> menu{finestra->menuBar()};
        for (auto* m : finestra->menuBar()->findChildren<QMenu*>()) menu += m;
        for (const QWidget* m : menu) {
            QMap<QChar, QString> tasti;
            for (const QAction* azione : m->actions()) {
                const QString testo = QString(azione->text()).replace("&&", "");
                if (!testo.contains('&') || !azione->isVisible()) continue;
                const QChar tasto = testo.at(testo.indexOf('&') + 1).toUpper();
                EXPECT_FALSE(tasti.contains(tasto)) << (tasti[tasto] + " | " + testo).toStdString();
                tasti[tasto] = testo;
            }
        }
    }
    finestra.reset();
}

TEST_F(FinestraDiProva, PreferencesTakeEffectAtOnceAlsoANewLanguage) {
    FileIni ini = IniCad();
    const QPointer<QAction> vecchia = Voce("&Preferenze...");
    NellaFinestra(
        [&] { vecchia->trigger(); },
        [&](QDialog&) {
            ini.Scrivi(
                {{"INTERNAZIONALE", "Lingua", 1}, {"STRUMENTI", "Barra", 0}, {"STRUMENTI", "Scroll", 0}});
        });
    QTest::qWait(1);
    EXPECT_FALSE(vecchia) << "the menus are made anew";
    EXPECT_FALSE(Campo<QToolBar>(*finestra, "Barra principale")->isVisible());
    EXPECT_FALSE(Campo<QScrollBar>(*finestra, "Scorrimento verticale")->isVisible());
    DisegnaLinea();
    EXPECT_EQ(Di().NumeroOggetti(), 1);
}

TEST_F(FinestraDiProva, ToolbarsShowTheirKnownCommandsWhereTheyStoodLast) {
    FileIni ini(CartellaProgramma() + "TOOLSBAR.INI");
    ini.Scrivi(
        {{"TOOLSBAR1", "Buttons", "1,777,3"}, {"TOOLSBAR2", "AnchorType", 0}, {"TOOLSBAR2", "Left", 99999}});
    Apri();
    auto* disegna = Campo<QToolBar>(*finestra, "Disegna");
    ASSERT_TRUE(disegna);
    EXPECT_EQ(disegna->actions().size(), 2);
    EXPECT_EQ(finestra->toolBarArea(disegna), Qt::LeftToolBarArea);
    auto* modifica = Campo<QToolBar>(*finestra, "Modifica");
    EXPECT_TRUE(modifica->isFloating());
    EXPECT_TRUE(finestra->screen()->geometry().contains(modifica->geometry()));
    EXPECT_FALSE(Campo<QToolBar>(*finestra, "Osnap"));

    finestra->addToolBar(Qt::BottomToolBarArea, disegna);
    finestra->close();
    EXPECT_EQ(ini.Intero("TOOLSBAR1", "AnchorType"), 4);
    EXPECT_EQ(ini.Intero("TOOLSBAR2", "AnchorType"), 0);
}

TEST_F(FinestraDiProva, WhatWorksOnTheJobAsksForOneFirst) {
    finestra->lavoro = {};
    const auto svuota = [this] { Voce("ELIMINA DATI DEL LAVORO CORRENTE")->trigger(); };
    QStringList testi = Rispondi({QMessageBox::Ok}, svuota);
    ASSERT_EQ(testi.size(), 1);
    EXPECT_TRUE(testi[0].startsWith("Nessun lavoro impostato")) << testi[0].toStdString();

    const Lavoro lavoro{CartellaLavori(), "STRADA"};
    QDir().mkpath(lavoro.Cartella);
    ASSERT_TRUE(CreaLavoro(lavoro, finestra->voce));
    const auto righe = [&] { return LeggiTabella(lavoro.File(ArchivioPunti))->Righe(); };
    Tabella punti = *LeggiTabella(lavoro.File(ArchivioPunti));
    punti.Aggiungi();
    ASSERT_TRUE(ScriviTabella(punti, lavoro.File(ArchivioPunti)));
    finestra->lavoro = lavoro;
    finestra->editor.Aggiorna();
    EXPECT_TRUE(Campo<QLabel>(*finestra, "Lavoro : STRADA"));
    testi = Rispondi({QMessageBox::No}, svuota);
    EXPECT_TRUE(testi.value(0).contains("punti rilevati 1")) << testi.value(0).toStdString();
    EXPECT_EQ(righe(), 1);
    Rispondi({QMessageBox::Yes}, svuota);
    EXPECT_EQ(righe(), 0);
}

TEST_F(FinestraDiProva, EnterGivesUpWhereBothAnswersCannotBeTakenBack) {
    const Lavoro lavoro{CartellaLavori(), "STRADA"};
    QDir().mkpath(lavoro.Cartella);
    ASSERT_TRUE(CreaLavoro(lavoro, finestra->voce));
    Tabella punti = *LeggiTabella(lavoro.File(ArchivioSezioni));
    AggiungiRecord(punti, PuntiSezione{{.Tratto = 1, .Sezione = 1, .Strato = 1, .Quota = 5},
                                       {.Tratto = 1, .Sezione = 1, .Strato = 2, .Quota = 6}});
    ASSERT_TRUE(ScriviTabella(punti, lavoro.File(ArchivioSezioni)));
    const QByteArray prima = ByteDi(lavoro.File(ArchivioSezioni));

    int domande = 0;
    QTimer invio;
    QObject::connect(&invio, &QTimer::timeout, &invio, [&] {
        auto* box = qobject_cast<QMessageBox*>(QApplication::activeModalWidget());
        if (box) ++domande, QTest::keyClick(box, Qt::Key_Return);
    });
    invio.start(1);
    CancellaDatiProgetto(lavoro, finestra->voce);
    DuplicaStrato(lavoro, 1, {.Strato = 2, .Sezioni = {1}}, finestra->voce);
    EXPECT_EQ(domande, 2);
    EXPECT_EQ(ByteDi(lavoro.File(ArchivioSezioni)), prima);
}

TEST_F(FinestraDiProva, WhatRunsOutOfMemoryEndsWithoutATrace) {
    struct Ingordo : ComandoInterattivo {
        int Codice() const override { return Comandi::Polilinea; }
        void Punto(Editor& editor, const Punto3&) override {
            Operazione op(editor.disegno, Comandi::Polilinea);
            for (int i = 0; i < 100; ++i) op.Aggiungi(NuovaEntita(editor.disegno, 'L'));
            throw std::bad_alloc();
        }
    };
    auto& applicazione = *static_cast<Applicazione*>(qApp);
    applicazione.Interrotto = [&](const QString& perche) { finestra->Interrotto(perche); };
    DisegnaLinea();
    finestra->editor.Avvia(std::make_unique<Ingordo>());
    const QStringList testi = Rispondi({QMessageBox::Ok}, [&] {
        Riga("1,1");
        QCoreApplication::processEvents();
    });
    applicazione.Interrotto = [](const QString&) {};
    ASSERT_EQ(testi.size(), 1);
    EXPECT_TRUE(testi[0].startsWith("Memoria insufficiente")) << testi[0].toStdString();
    EXPECT_EQ(Di().NumeroOggetti(), 1);
    EXPECT_FALSE(finestra->editor.ComandoCorrente());
}

TEST_F(FinestraDiProva, WhileADialogAsksForAPointOnlyTheViewChanges) {
    QDialog dialogo(finestra.get());
    std::optional<Punto3> preso;
    NellaFinestra([&] { dialogo.exec(); },
                  [&](QDialog&) {
                      ChiediAlDisegno(finestra->editor, [&] {
                          ChiediPunto(finestra->editor, 125, "STAMPA", "Inserire il primo punto",
                                      [&](const Punto3& p) { preso = p; });
                      });
                      EXPECT_FALSE(dialogo.isVisible());
                      EXPECT_FALSE(Voce("&Linea")->isEnabled());
                      finestra->EseguiComando(1);
                      EXPECT_FALSE(finestra->close());
                      finestra->EseguiComando(102);
                      EXPECT_EQ(Di().ListaViste.size(), 1u);
                      EXPECT_EQ(finestra->editor.CodiceComando(), 125);
                      Riga("3,4");
                      EXPECT_TRUE(QTest::qWaitFor([&] { return dialogo.isVisible(); }));
                      EXPECT_TRUE(Voce("&Linea")->isEnabled());
                  });
    EXPECT_EQ(preso, Punto3(3, 4, 0));
}

static QWidget* Guida() {
    for (QWidget* aperta : QApplication::topLevelWidgets())
        if (aperta->windowTitle() == "Guida Rapida") return aperta;
    return nullptr;
}

TEST_F(FinestraDiProva, NoPageOfTheGuideIsWiderThanItsWindow) {
    Voce("Guida Rapida ...")->trigger();
    ASSERT_TRUE(Guida());
    auto* indice = Guida()->findChild<QListWidget*>();
    auto* pagina = Guida()->findChild<QTextBrowser*>();
    for (int i = 0; i < indice->count(); ++i) {
        indice->setCurrentRow(i);
        for (const int larga : {1000, 600, 800}) {
            Guida()->resize(larga, 600);
            QCoreApplication::processEvents();
            EXPECT_EQ(pagina->horizontalScrollBar()->maximum(), 0) << i << ' ' << larga;
        }
    }
}

// Most of what it explains happens in dialogs.
TEST_F(FinestraDiProva, TheGuideWorksWhileADialogLocksTheRest) {
    Voce("Guida Rapida ...")->trigger();
    ASSERT_TRUE(Guida());
    auto* indice = Guida()->findChild<QListWidget*>();
    const auto clic = [](QWidget& su, QPoint dove) {
        QWidget* finestra = su.window();
        QTest::mouseClick(finestra->windowHandle(), Qt::LeftButton, {}, su.mapTo(finestra, dove));
    };
    NellaFinestra([&] { Voce("&Layer...")->trigger(); },
                  [&](QDialog& dialogo) {
                      const auto sfoglia = [&](int pagina) {
                          clic(*indice->viewport(), indice->visualItemRect(indice->item(pagina)).center());
                          return indice->currentRow() == pagina;
                      };
                      EXPECT_TRUE(sfoglia(2));
                      {
                          QDialog altra(&dialogo);
                          altra.setModal(true);
                          altra.show();
                          EXPECT_TRUE(sfoglia(3)) << "beside a dialog of the dialog";
                      }
                      EXPECT_TRUE(sfoglia(4)) << "and after it";
                      const bool orto = finestra->editor.impostazioni.ModoOrto;
                      for (auto* pulsante : finestra->findChildren<QAbstractButton*>())
                          if (pulsante->text() == "ORTO") clic(*pulsante, pulsante->rect().center());
                      EXPECT_EQ(finestra->editor.impostazioni.ModoOrto, orto) << "the work is locked";
                  });
    finestra.reset();
    EXPECT_FALSE(Guida()) << "it ends with the program";
}

// Each entry once, and out again: a dialog is given up, a question answered with what changes nothing.
TEST_F(FinestraDiProva, EveryEntryOfTheMenusAnswersAndLeavesTheMenusReady) {
    const Lavoro vuoto{CartellaLavori(), "VUOTO"}, pieno{CartellaLavori(), "PIENO"};
    QDir().mkpath(vuoto.Cartella);
    ASSERT_TRUE(CreaLavoro(vuoto, finestra->voce));
    ASSERT_TRUE(CopiaFileLavoro({QString(TRELVO_DATA) + "/Dati/", "ESEMPIO"}, pieno));
    FileIni(FileIniPrincipale()).Scrivi("ParametriVari", "FunzPrec", true);
    Apri();
    const QStringList silenziose{"&Rigenera", "Ri&disegna"}, spente{"Annulla", "Disegni precedenti"};

    int aperte = 0;
    QTimer chiude;
    QObject::connect(&chiude, &QTimer::timeout, &chiude, [&] {
        QWidget* modale = QApplication::activeModalWidget();
        for (QWidget* w : modale ? QWidgetList{modale} : QApplication::topLevelWidgets()) {
            auto* dialogo = qobject_cast<QDialog*>(w);
            if (!dialogo || !dialogo->isVisible()) continue;
            ++aperte;
            QAbstractButton* risposta = nullptr;
            if (auto* box = qobject_cast<QMessageBox*>(dialogo))
                for (const auto b : {QMessageBox::Ok, QMessageBox::No, QMessageBox::Cancel})
                    if (box->button(b)) risposta = box->button(b);
            // Later, since closing may ask, and this timer rests until it has returned.
            QTimer::singleShot(0, dialogo, [=] { risposta ? risposta->click() : dialogo->reject(); });
        }
    });
    chiude.start(1);
    const auto pronta = [&] {
        const QList<QAction*> menu = finestra->menuBar()->actions();
        const QWidgetList finestre = QApplication::topLevelWidgets();
        return std::all_of(menu.begin(), menu.end(), [](const QAction* a) { return a->isEnabled(); }) &&
               std::none_of(finestre.begin(), finestre.end(),
                            [](QWidget* w) { return w->isVisible() && qobject_cast<QDialog*>(w); });
    };
    for (const Lavoro& lavoro : {Lavoro(), vuoto, pieno}) {
        if (lavoro == pieno) DisegnaLinea();
        for (QAction* voce : finestra->menuBar()->findChildren<QAction*>()) {
            const QString testo = voce->text();
            if (voce->menu() || voce->isSeparator() || !voce->isVisible() || testo == "&Esci") continue;
            SCOPED_TRACE((lavoro.Nome + ": " + testo).toStdString());
            finestra->lavoro = lavoro;
            finestra->editor.Aggiorna();
            EXPECT_TRUE(voce->isEnabled() || spente.contains(testo));
            const int righe = finestra->voce.Messaggi->count();
            aperte = 0;
            voce->trigger();
            QTest::qWait(1);
            EXPECT_TRUE(QTest::qWaitFor(pronta));
            EXPECT_TRUE(aperte || finestra->voce.Messaggi->count() > righe || silenziose.contains(testo) ||
                        spente.contains(testo));
            finestra->editor.AnnullaComando();
            if (voce->isCheckable()) voce->trigger();
            EXPECT_FALSE(finestra->voce.Occupata());
        }
    }
}

// A client's drawing that differs from the user's way in every value.
TEST_F(FinestraDiProva, AnOpenedDrawingLeavesNothingBehind) {
    constexpr const char* Altrui =
        "0|SECTION|2|HEADER|9|$ANGBASE|50|90|9|$ANGDIR|70|1|9|$AUNITS|70|2|9|$AUPREC|70|7|9|$LTSCALE|40|7|"
        "9|$PDMODE|70|66|9|$PDSIZE|40|2.5|9|$INSUNITS|70|4|9|$MEASUREMENT|70|0|9|$THICKNESS|40|350|0|ENDSEC|"
        "0|SECTION|2|TABLES|0|TABLE|2|LAYER|0|LAYER|2|0|70|1|62|3|6|CONTINUOUS|"
        "0|LAYER|2|MURI|70|0|62|1|6|CONTINUOUS|0|ENDTAB|"
        "0|TABLE|2|STYLE|0|STYLE|2|STANDARD|40|3|41|0.5|3|times.ttf|0|ENDTAB|0|ENDSEC|"
        "0|SECTION|2|ENTITIES|0|LINE|8|MURI|10|0|20|0|11|30|21|20|0|ENDSEC|0|EOF|";
    const QString file = cartella.filePath("cliente.dxf");
    ASSERT_TRUE(ScriviFile(file, QByteArray(Altrui).replace('|', "\r\n")));
    const auto ini = [] {
        QStringList righe;
        for (const QString& sezione : IniCad().Sezioni())
            for (const QString& chiave : IniCad().Chiavi(sezione))
                if (sezione != "FILE") righe += sezione + chiave + '=' + IniCad().Testo(sezione, chiave);
        return righe;
    };
    Editor& editor = finestra->editor;
    const QStringList iniPrima = ini();
    const ValoriCorrenti valori = editor.disegno.Valori;
    const Impostazioni impostazioni = editor.impostazioni;

    ASSERT_TRUE(CaricaDisegno(editor, file));
    EXPECT_NE(editor.disegno.Valori.Angoli, valori.Angoli);
    EXPECT_EQ(Di().Valori.IndiceLayerCorrente, 1) << "layer 0 is frozen";
    for (const int codice : {Comandi::ImpostaLayer, Comandi::ImpostaTipoLinea, Comandi::ImpostaStilePunto,
                             Comandi::ImpostaUnita, Comandi::ImpostaStileTesto, Comandi::ImpostaTratteggio,
                             Comandi::ImpostaOsnap, Comandi::ImpostaPreferenze, Comandi::ImpostaUcs}) {
        NellaFinestra([&] { finestra->EseguiComando(codice); }, [](QDialog& f) { Premi(f, "Ok"); });
        EXPECT_EQ(ini(), iniPrima) << codice;
        EXPECT_EQ(editor.impostazioni, impostazioni) << codice;
    }
    EXPECT_FALSE(Di().DisegnoModificato());
    finestra->EseguiComando(Comandi::NuovoDisegno);
    EXPECT_EQ(Di().NumeroOggetti(), 0);
    EXPECT_EQ(Di().Valori, valori);
}

TEST_F(FinestraDiProva, AJobThatCannotBeReadEndsOnlyTheStepThatWantedIt) {
    const Lavoro lavoro{CartellaLavori(), "STRADA"};
    QDir().mkpath(lavoro.Cartella);
    ASSERT_TRUE(CreaLavoro(lavoro, finestra->voce));
    finestra->lavoro = lavoro;
    auto& applicazione = *static_cast<Applicazione*>(qApp);
    bool detto = false;
    applicazione.Interrotto = [&](const QString& perche) { finestra->Interrotto(perche), detto = true; };
    const auto senza = [&](const char* fine, const std::function<void()>& azione) {
        const QString file = lavoro.File(fine);
        QFile::rename(file, file + ".OLD");
        QDir().mkpath(file);  // it is there, and gives nothing
        const QStringList testi = Rispondi({QMessageBox::Ok}, [&] {
            QTimer::singleShot(0, finestra.get(), azione);
            EXPECT_TRUE(QTest::qWaitFor([&] { return std::exchange(detto, false); }));
        });
        ASSERT_EQ(testi.size(), 1);
        EXPECT_TRUE(testi[0].startsWith("File " + file)) << testi[0].toStdString();
        QDir().rmdir(file);
        QFile::rename(file + ".OLD", file);
    };
    for (const char* fine : {".das", ArchivioAssegnazioni})
        senza(fine, [&] { Voce("ELIMINA DATI DEL LAVORO CORRENTE")->trigger(); });
    senza(".das", [&] { finestra->Avvia({"Trelvo", TRELVO_DATA "/Disegni/ESEMPIO.dxf"}); });
    EXPECT_GT(Di().NumeroOggetti(), 0);

    struct ConRigheNuove : QWidget {
        const Lavoro& Suo;
        explicit ConRigheNuove(const Lavoro& lavoro) : Suo(lavoro) {}
        void closeEvent(QCloseEvent*) override { Suo.Dati().Sezioni(); }
    } altra(lavoro);
    altra.show();
    senza(".das", [&] { altra.close(); });
    EXPECT_TRUE(altra.isVisible());
    applicazione.Interrotto = [](const QString&) {};
}

TEST(AltraFinestra, DISABLED_HasAnUnsavedLine) {
    ImpostaCartelle(TRELVO_DATA, qEnvironmentVariable("PROVA"));
    TFinPrincipale finestra;
    finestra.editor.disegno.Aggiungi(NuovaEntita(finestra.editor.disegno, 'L'));
    AscoltaSistema([&] { finestra.Termina(); });
    AltroProcesso::SiamoPronti();
    QApplication::exec();
}

TEST_F(FinestraDiProva, AShutdownLeavesWhatIsNotSavedToTheNextStart) {
    AltroProcesso altra("AltraFinestra.DISABLED_HasAnUnsavedLine", cartella.path());
    ASSERT_TRUE(altra.Pronto());
    altra.Termina();
    const QStringList testi = Rispondi({QMessageBox::Yes}, [&] { finestra->Avvia({"Trelvo"}); });
    EXPECT_TRUE(testi.value(0).contains("CAD~AUTO.SAV")) << testi.value(0).toStdString();
    EXPECT_EQ(Di().NumeroOggetti(), 1);
}
