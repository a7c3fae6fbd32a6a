#include <QtCore/QDataStream>
#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QThread>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QPushButton>

#include "design/templates/element_archive.h"
#include "design/templates/project_grid_widget.h"
#include "design/templates/section_preview_widget.h"
#include "design/templates/stored_project.h"
#include "design/templates/template_dialogs.h"
#include "jobs/layers.h"
#include "jobs/tables/table_edits.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/dialogs.h"
#include "support/other_process.h"
#include "support/test_job.h"

namespace {

// The road lies at 102: 2 m over the ground in sections 1 and 2, 2 m below it in 3 and 4.
class FinestraProgetto : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ListaSezioni sezioni(4);
        for (size_t i = 0; i < sezioni.size(); ++i) {
            RSez& s = sezioni[i];
            s.Testa.Tratto = 1, s.Testa.NomeSez = QString::number(i + 1), s.Testa.QProg = 102;
            for (const double distanza : {-30.0, 30.0})
                s.Punti.push_back({.Strato = 1, .DAsse = distanza, .Quota = i < 2 ? 100 : 104});
        }
        ArchiviaSezioni(sezioni);
    }

    void Apri(const std::function<void(QDialog&)>& passi) {
        NellaFinestra([&] { DefinizioneProgetto(editor, Prova, nullptr); }, passi);
    }
    std::map<QString, QByteArray> File() const {
        std::map<QString, QByteArray> file;
        for (const QString& nome : QDir(Cartella.path()).entryList(QDir::Files)) {
            QFile uno(Cartella.filePath(nome));
            if (uno.open(QIODevice::ReadOnly)) file[nome] = uno.readAll();
        }
        return file;
    }
    // Rows of the grid, as "platform left right group".
    static QStringList Righe(const QDialog& f) {
        const QAbstractItemModel* modello = f.findChild<QTableView*>()->model();
        QStringList righe;
        for (int riga = 0; riga < modello->rowCount(); ++riga) {
            QStringList celle;
            for (const int colonna : {ModelloProgetto::Piattaforma, ModelloProgetto::Sinistra,
                                      ModelloProgetto::Destra, ModelloProgetto::Gruppo})
                celle += modello->index(riga, colonna).data().toString();
            righe += celle.join('|');
        }
        return righe;
    }
    static void Scrivi(const QDialog& f, int riga, int colonna, const char* testo) {
        QAbstractItemModel* modello = f.findChild<QTableView*>()->model();
        modello->setData(modello->index(riga, colonna), testo);
    }
    // Chooses an element of the edges, with a condition on the height.
    static void Raccordo(const QDialog& f, const char* categoria, const QString& nome, int condizione,
                         const char* come) {
        NellaFinestra([&] { Premi(f, "RACCORDO PIATTAFORMA-TERRENO / OPERE D'ARTE"); },
                      [&](QDialog& scelta) { Scegli(scelta, categoria, nome, condizione, come); });
    }
    static void Scegli(QDialog& scelta, const char* categoria, const QString& nome, int condizione,
                       const char* come) {
        Campo<QComboBox>(scelta, "Categoria di elementi:")->setCurrentText(categoria);
        auto* elenco = Campo<QListWidget>(scelta, "Elementi");
        const auto trovati = elenco->findItems(nome, Qt::MatchStartsWith);
        ASSERT_EQ(trovati.size(), 1) << nome.toStdString();
        elenco->setCurrentItem(trovati[0]);
        Campo<QComboBox>(scelta, "Condizione per il dislivello")->setCurrentIndex(condizione);
        Premi(scelta, come);
    }
    static void Premuto(const QDialog& f, Punto posto) {
        auto* anteprima = static_cast<AnteprimaSezione*>(Campo(f, "Anteprima"));
        QTest::mouseClick(anteprima, Qt::LeftButton, {}, anteprima->SezioneASchermo(posto).toPoint());
    }
};

}  // namespace

TEST_F(FinestraProgetto, NothingChangesBeforeOk) {
    const auto prima = File();
    Voce.Risposte = {RispostaSi};
    Apri([&](QDialog& f) {
        Premi(f, "Seleziona tutto");
        Scrivi(f, 0, ModelloProgetto::Piattaforma, "Tipo IV");
        Premi(f, "Annulla");
    });
    EXPECT_EQ(Voce.Messaggi, std::vector<QString>{"Abbandonare tutte le modifiche?"});
    EXPECT_EQ(File(), prima);
    Apri([&](QDialog& f) {
        EXPECT_EQ(Righe(f)[0], "|||");
        Scrivi(f, 0, ModelloProgetto::Piattaforma, " Tipo IV ");
        Scrivi(f, 0, ModelloProgetto::Gruppo, "a§b");
        Premi(f, "Ok");
    });
    Apri([&](QDialog& f) { EXPECT_EQ(Righe(f)[0], "Tipo IV|||a&b"); });
    EXPECT_NE(File(), prima);
}

// Sections share a platform by its name. Two of them get a wider one.
TEST_F(FinestraProgetto, APlatformChangesInOtherSectionsOnlyWhenTheUserWants) {
    const auto larga = [&](const QString& nome) {
        return ArchivioElementi(Prova).Elemento("P", nome)->Strati.at(StratoProgetto)[0].Distanza == -6;
    };
    const auto allarga = [&](const QDialog& f, const char* distanza, std::vector<Risposta> risposte) {
        Voce.Messaggi.clear();
        NellaFinestra([&] { Premi(f, "PIATTAFORMA"); },
                      [&](QDialog& elemento) {
                          auto* griglia = elemento.findChild<QTableView*>();
                          griglia->model()->setData(griglia->model()->index(0, 0), distanza);
                          Voce.Risposte = std::move(risposte);
                          elemento.accept();
                          if (elemento.isVisible()) {
                              EXPECT_EQ(griglia->model()->index(0, 0).data(), distanza) << "typed in vain";
                              elemento.accept();
                          }
                      });
    };
    Apri([&](QDialog& f) {
        for (int riga = 0; riga < 4; ++riga) Scrivi(f, riga, ModelloProgetto::Piattaforma, "Tipo IV");
        f.findChild<QTableView*>()->selectRow(0);
        allarga(f, "-6", {RispostaAnnulla, RispostaNo});
        EXPECT_EQ(
            Voce.Messaggi,
            std::vector<QString>(2,
                                 "La piattaforma Tipo IV è anche di altre sezioni: 3. Cambiare anche "
                                 "quelle?\n\nNO = Cambia solo nelle sezioni scelte, col nome Tipo IV 2."));
        EXPECT_EQ(Righe(f), (QStringList{"Tipo IV 2|||", "Tipo IV|||", "Tipo IV|||", "Tipo IV|||"}));
        EXPECT_TRUE(larga("Tipo IV 2") && !larga("Tipo IV"));
        allarga(f, "-5", {});
        EXPECT_TRUE(Voce.Messaggi.empty()) << "no other has it";
        f.findChild<QTableView*>()->selectRow(1);
        allarga(f, "-6", {RispostaSi});
        EXPECT_EQ(Righe(f)[1], "Tipo IV|||");
        EXPECT_TRUE(larga("Tipo IV"));
        Voce.Risposte = {RispostaSi};
    });
}

TEST_F(FinestraProgetto, WhatIsGivenUpTakesItsLayersWithItAndNoOthers) {
    ListaStrati attesi = CaricaStrati(Prova);
    Voce.Risposte = {RispostaSi};
    Apri([&](QDialog& f) {
        Premi(f, "Seleziona tutto");
        Raccordo(f, "Muro di sostegno", "Muro di sottoscarpa h3", 0, "Somma agli estremi");
        NellaFinestra([&] { Premi(f, "BONIFICA"); },
                      [](QDialog& bonifica) {
                          Premi(bonifica, "Nuovo/duplica");
                          Campo<QComboBox>(bonifica, "Franco: m.")->setEditText("0.3");
                          bonifica.accept();
                      });
        ListaStrati strati = CaricaStrati(Prova);
        EXPECT_EQ(strati.size(), attesi.size() + 2);
        // A colleague's.
        attesi[1].Nome = "Strada";
        strati[1].Nome = "Strada";
        for (const RStrato& suo : {RStrato{"Rilievo marzo", 31, TipoDaOrdinare, StratoTerreno},
                                   RStrato{"Muro di controripa", 32, TipoStruttura, 32}})
            attesi.push_back(suo), strati.push_back(suo);
        ASSERT_TRUE(SalvaStrati(Prova, strati));
        Premi(f, "Annulla");
    });
    EXPECT_EQ(CaricaStrati(Prova), attesi);
}

TEST_F(FinestraProgetto, ElementsGoWhereTheirConditionHolds) {
    Apri([&](QDialog& f) {
        for (int riga = 0; riga < 4; ++riga) Scrivi(f, riga, ModelloProgetto::Piattaforma, "Tipo IV");
        Premi(f, "Seleziona tutto");
        Raccordo(f, "Pendenza", "Banchina 1m", 0, "Somma agli estremi");
        Raccordo(f, "Scarpata", "Riporto 3su2", 2, "Somma agli estremi");
        EXPECT_EQ(Righe(f), (QStringList{"Tipo IV|2|2|", "Tipo IV|2|2|", "Tipo IV|1|1|", "Tipo IV|1|1|"}));
        Premi(f, "Ok");
    });
    EXPECT_TRUE(Voce.Messaggi.empty());
    EXPECT_EQ(CaricaProgetto(Prova)->at(1).Sinistra[1].Elemento, "Riporto 3su2");
}

TEST_F(FinestraProgetto, SectionsThatDifferLoseOneElementTogether) {
    Apri([&](QDialog& f) {
        for (int riga = 0; riga < 4; ++riga) Scrivi(f, riga, ModelloProgetto::Piattaforma, "Tipo IV");
        Premi(f, "Seleziona tutto");
        Raccordo(f, "Pendenza", "Banchina 1m", 0, "Somma agli estremi");
        Raccordo(f, "Scarpata", "Riporto 3su2", 2, "Somma agli estremi");
        const QList<QAction*> azioni = f.findChild<QTableView*>()->actions();
        const auto elimina = std::ranges::find(azioni, "Elimina i dati del raccordo Sx", &QAction::text);
        ASSERT_NE(elimina, azioni.end());
        NellaFinestra(
            [&] { (*elimina)->trigger(); },
            [&](QDialog& domanda) {
                auto* elenco = Campo<QComboBox>(domanda, "Elementi da eliminare:");
                elenco->setCurrentIndex(elenco->findText("Scarpata: Riporto 3su2", Qt::MatchStartsWith));
                EXPECT_TRUE(elenco->currentText().endsWith("(sezioni: 2)"));
                Premi(domanda, "Elimina");
            });
        EXPECT_EQ(Righe(f), (QStringList{"Tipo IV|1|2|", "Tipo IV|1|2|", "Tipo IV|1|1|", "Tipo IV|1|1|"}));
        Premi(f, "Ok");
    });
    // Those that were offered it in vain have forgotten it, too, but not on the right.
    const Assegnazione quarta = CaricaProgetto(Prova)->at(4);
    EXPECT_TRUE(quarta.OffertiSinistra.empty());
    EXPECT_EQ(quarta.OffertiDestra.size(), 1u);
}

TEST_F(FinestraProgetto, ASlopeThatMissesTheGroundIsToldWhenItIsChosen) {
    Apri([&](QDialog& f) {
        for (int riga = 0; riga < 4; ++riga) Scrivi(f, riga, ModelloProgetto::Piattaforma, "Tipo IV");
        Premi(f, "Seleziona tutto");
        Raccordo(f, "Pendenza", "Banchina 1m", 0, "Somma agli estremi");
        EXPECT_TRUE(Voce.Messaggi.empty()) << "nothing is meant to end here yet";
        Raccordo(f, "Scarpata", "Riporto 3su2", 0, "Somma agli estremi");
        ASSERT_EQ(Voce.Messaggi.size(), 1u);
        EXPECT_TRUE(Voce.Messaggi[0].endsWith("\nA sinistra: 3, 4\nA destra: 3, 4"))
            << Voce.Messaggi[0].toStdString();
        // In place of the one on the left: now the fills miss.
        NellaFinestra(
            [&] {
                Premuto(f, {-7, -0.13125 - 0.04 - 0.5});
            },
            [&](QDialog& scelta) { Scegli(scelta, "Scarpata", "Scavo 1su1", 0, "Sostituisci"); });
        ASSERT_EQ(Voce.Messaggi.size(), 2u);
        EXPECT_TRUE(Voce.Messaggi[1].endsWith("\nA sinistra: 1, 2")) << Voce.Messaggi[1].toStdString();
        Premi(f, "Deseleziona tutti");
        Premi(f, "Ok");
        EXPECT_EQ(static_cast<GrigliaProgetto*>(f.findChild<QTableView*>())->Selezionate().size(), 4u)
            << "all of them have a slope to be looked at";
        Premi(f, "Chiudi");
    });
}

TEST_F(FinestraProgetto, ClicksInThePreviewInsertChangeAndDelete) {
    Apri([&](QDialog& f) {
        Scrivi(f, 0, ModelloProgetto::Piattaforma, "Tipo IV");
        const Punto ciglio{5.25, 102 - 0.13125};
        Raccordo(f, "Scarpata", "Riporto 3su2", 0, "Inserisci");
        Premuto(f, ciglio);
        Raccordo(f, "Pendenza", "Banchina 1m", 0, "Inserisci");
        Premuto(f, ciglio);  // between the platform and the slope
        EXPECT_EQ(Righe(f)[0], "Tipo IV||2|");
        const Punto scarpata{7, 102 - 0.13125 - 0.04 - 0.5};
        NellaFinestra([&] { Premuto(f, scarpata); },
                      [&](QDialog& scelta) { Scegli(scelta, "Scarpata", "Riporto 2su1", 0, "Sostituisci"); });
        NellaFinestra(
            [&] {
                Premuto(f, {5.75, ciglio.Nord - 0.02});
            },
            [&](QDialog& scelta) { Premi(scelta, "Elimina"); });
        Premi(f, "Ok");
    });
    const Catena destra = CaricaProgetto(Prova)->at(1).Destra;
    ASSERT_EQ(destra.size(), 1u);
    EXPECT_EQ(destra[0].Elemento, "Riporto 2su1");
}

TEST_F(FinestraProgetto, SelectsSectionsByClickNameAndGroup) {
    Percorso percorso = Letti<ElementoPercorso>(ArchivioPercorso);
    percorso[1].NomeSez = "2-bis";
    Archivia(ArchivioPercorso, percorso);
    Voce.Risposte = {RispostaSi};  // the groups are given up
    Apri([&](QDialog& f) {
        auto* griglia = static_cast<GrigliaProgetto*>(f.findChild<QTableView*>());
        const auto scelte = [&] {
            QString testo;
            for (const int riga : griglia->Selezionate()) testo += QString::number(riga + 1);
            return testo;
        };
        const auto premi = [&](int riga, Qt::KeyboardModifiers tasti = {}) {
            const QPoint posto = griglia->visualRect(griglia->model()->index(riga, 0)).center();
            QTest::mouseClick(griglia->viewport(), Qt::LeftButton, tasti, posto);
        };
        const auto chiedi = [&](const char* pulsante, const char* risposta) {
            NellaFinestra([&] { Premi(f, pulsante); },
                          [&](QDialog& domanda) {
                              domanda.findChild<QLineEdit*>()->setText(risposta);
                              Premi(domanda, "Ok");
                          });
        };
        EXPECT_EQ(scelte(), "1");
        chiedi("Selezione parziale", "3-4");
        EXPECT_EQ(scelte(), "34") << "the first section was only shown";
        premi(1), premi(3, Qt::ShiftModifier);
        EXPECT_EQ(scelte(), "234");
        premi(2, Qt::ControlModifier);
        EXPECT_EQ(scelte(), "24");
        Premi(f, "Inverti selezione");
        EXPECT_EQ(scelte(), "13");
        premi(0);
        chiedi("Selezione parziale", "3-4");
        EXPECT_EQ(scelte(), "134");
        Scrivi(f, 1, ModelloProgetto::Gruppo, "Ponte");
        chiedi("Selezione Gruppo", "ponte ");
        EXPECT_EQ(scelte(), "1234");
        Premi(f, "Deseleziona tutti");

        griglia->Esclusiva = false;
        premi(2);
        EXPECT_EQ(scelte(), "");
        griglia->Commuta();
        premi(0);
        EXPECT_EQ(scelte(), "3");

        // Names that the program proposes have dashes, too.
        for (const auto& [nomi, righe] : {std::pair("2-bis", "2"), {"2-BIS-4", "234"}, {"1-2-bis", "12"}}) {
            Premi(f, "Deseleziona tutti");
            chiedi("Selezione parziale", nomi);
            EXPECT_EQ(scelte(), righe) << nomi;
        }
    });
}

TEST_F(FinestraProgetto, OffersWhatACrashLeftBehind) {
    const Progetto iniziato = {{1, {.Piattaforma = "Tipo V"}}};
    QByteArray copia;
    QDataStream flusso(&copia, QIODevice::WriteOnly);
    flusso << QByteArray("lavoro in corso 1") << qint64(1) << QString("?") << QSysInfo::machineHostName()
           << QList<qint64>{0} << QList<QByteArray>{ScriviProgetto(iniziato, Prova.Nome)};
    ScriviFile(
        CartellaTemporanea() + CopiaSicurezza::Nome({Prova.File(ArchivioAssegnazioni)}, "progetto") + "1.sav",
        copia);
    Voce.Risposte = {RispostaSi, RispostaSi};  // to take it up, and to give it up
    Apri([&](QDialog& f) { EXPECT_EQ(Righe(f)[0], "Tipo V|||"); });
    Apri([&](QDialog& f) { EXPECT_EQ(Righe(f)[0], "|||"); });
    EXPECT_EQ(Voce.Messaggi.size(), 2u);

    // Other programs work on the section points themselves.
    const auto punti = [&] { return Letti<RPSez>(ArchivioSezioni).size(); };
    ASSERT_TRUE(CopiaFile(Prova.File(ArchivioSezioni), Prova.File(CopiaSezioni)));
    Archivia<RPSez>(ArchivioSezioni, {});
    Voce.Risposte = {RispostaNo, RispostaSi};
    Apri([](QDialog&) {});
    EXPECT_EQ(punti(), 0u);
    Apri([](QDialog&) {});
    EXPECT_EQ(punti(), 8u);
    EXPECT_FALSE(QFile::exists(Prova.File(CopiaSezioni)));
}

// My machine sleeps while the window is open, and he has the job meanwhile.
TEST_F(FinestraProgetto, WhatAColleagueHasAssignedMeanwhileStays) {
    const QByteArray suoi = ScriviProgetto({{1, {.Piattaforma = "Tipo V"}}}, Prova.Nome);
    Apri([&](QDialog& f) {
        Scrivi(f, 0, ModelloProgetto::Piattaforma, "Tipo IV");
        Raccordo(f, "Scarpata", "Scavo 1su1", 0, "Somma agli estremi");
        Premi(f, "Ok");  // the slope is to be looked at, and the window stays
        Voce.Messaggi.clear();
        Premi(f, "Ok");
        ASSERT_TRUE(f.isVisible());
        EXPECT_TRUE(
            std::ranges::none_of(Voce.Messaggi, [](const QString& m) { return m.contains("Qualcuno"); }));

        ScriviFile(Prova.File(ArchivioAssegnazioni), suoi);
        Prova.Dati().Scrivi({{"P_Sua", "NAME", "Sua"}, {"P_Sua", "S2", "-3§0§§§§3§0§§§§"}});
        Scrivi(f, 1, ModelloProgetto::Piattaforma, "Tipo IV");
        Voce.Messaggi.clear(), Voce.Risposte = {RispostaNo, RispostaSi};
        Premi(f, "Ok");
        ASSERT_TRUE(f.isVisible());
        Premi(f, "Annulla");
    });
    ASSERT_EQ(Voce.Messaggi.size(), 2u);
    EXPECT_TRUE(Voce.Messaggi[0].startsWith("Qualcuno ha cambiato PROVA.SSP"));
    EXPECT_EQ(Voce.Messaggi[1], "Abbandonare tutte le modifiche?") << "my own work, not his elements";
    EXPECT_EQ(ByteDi(Prova.File(ArchivioAssegnazioni)), suoi);
    EXPECT_TRUE(ArchivioElementi(Prova).Elemento(CategoriaPiattaforma, "Sua"));

    Apri([&](QDialog& f) {  // now he changes an element, and assigns nothing else
        ScriviFile(Prova.File(".LCK"), "1\nTrelvo\naltra-macchina\n");
        Prova.Dati().Scrivi({{"P_Sua", "NOTE", "larga"}});
        ListaStrati strati = CaricaStrati(Prova);
        strati.push_back({"Bonifica", 30, TipoStrada, StratoTerreno});
        ASSERT_TRUE(SalvaStrati(Prova, strati));
        Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi};
        Premi(f, "Annulla");
    });
    EXPECT_TRUE(Voce.Messaggi.empty()) << "I have changed nothing";
    EXPECT_EQ(Prova.Dati().Testo("P_Sua", "NOTE"), "larga");
    EXPECT_GE(IndiceStrato(CaricaStrati(Prova), 30), 0) << "he hasn't assigned it yet";

    for (const QString nota : {"stretta", "guardata"}) {
        Apri([&](QDialog& f) {  // and after I have changed one
            Voce.Risposte = {RispostaSi};
            NellaFinestra([&] { Premi(f, "PIATTAFORMA"); }, [](QDialog& sua) { Premi(sua, "Cancella"); });
            Prova.Dati().Scrivi({{"P_Sua", "NOTE", nota}});
            if (nota == "guardata")
                NellaFinestra([&] { Premi(f, "PIATTAFORMA"); }, [](QDialog& sua) { Premi(sua, "Annulla"); });
            Voce.Risposte = {RispostaSi};
            Premi(f, "Annulla");
        });
        EXPECT_EQ(Prova.Dati().Testo("P_Sua", "NOTE"), nota);
    }
}

// Also when another machine has the job by now.
TEST_F(FinestraProgetto, ElementsThatWereChangedInItComeBackWhenAllIsGivenUp) {
    Apri([&](QDialog& f) {
        Scrivi(f, 0, ModelloProgetto::Piattaforma, "Tipo IV");
        Raccordo(f, "Scarpata", "Riporto 3su2", 0, "Somma agli estremi");
        Premi(f, "Ok");
    });
    const auto elementi = [&] {
        QStringList righe;
        for (const FileIni::Voce& v : ArchivioElementi(Prova).Propri())
            righe += v.Sezione + ' ' + v.Chiave + '=' + v.Valore.Testo;
        return righe;
    };
    const QStringList prima = elementi();
    const auto elimina = [](QDialog& scelta) {
        Campo<QComboBox>(scelta, "Categoria di elementi:")->setCurrentText("Scarpata");
        Premi(scelta, "Cancella l'elemento selezionato");
    };
    const std::function<void(QDialog&)> modi[] = {
        [&](QDialog& f) {
            NellaFinestra([&] { Premi(f, "PIATTAFORMA"); }, [](QDialog& sua) { Premi(sua, "Cancella"); });
        },
        [&](QDialog& f) {
            NellaFinestra([&] { Premi(f, "RACCORDO PIATTAFORMA-TERRENO / OPERE D'ARTE"); }, elimina);
        },
        [&](QDialog& f) {
            NellaFinestra([&] { Premuto(f, {6, 101.4}); }, elimina);
        },
        [&](QDialog& f) {  // an Ok that fails has given the job its copy of the platform
            Scrivi(f, 1, ModelloProgetto::Piattaforma, "Tipo V");
            ASSERT_TRUE(QDir().mkpath(Prova.File(".SSP~")));
            Premi(f, "Ok");
            ASSERT_TRUE(QDir().rmdir(Prova.File(".SSP~")));
        }};
    for (const auto& cambia : modi) {
        Voce.Risposte = {RispostaSi};
        Apri([&](QDialog& f) {
            cambia(f);
            EXPECT_NE(elementi(), prima);
            ScriviFile(Prova.File(".LCK"), "1\nTrelvo\naltra-macchina\n");
            Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi};
            Premi(f, "Annulla");
        });
        ASSERT_EQ(Voce.Messaggi.size(), 1u);
        EXPECT_TRUE(Voce.Messaggi[0].contains("tornano com'erano"));
        EXPECT_EQ(elementi(), prima);
    }
}

TEST(AltroProgetto, DISABLED_IsOpen) {
    const QString cartella = qEnvironmentVariable("PROVA");
    ImpostaCartelle(TRELVO_DATA, cartella);
    InterlocutoreMuto voce;
    Editor editor(voce);
    NellaFinestra(
        [&] {
            DefinizioneProgetto(editor, {cartella + '/', "PROVA"}, nullptr);
        },
        [](QDialog&) {
            AltroProcesso::SiamoPronti();
            QThread::sleep(60);
        });
}

TEST_F(FinestraProgetto, IsChangedByOneProgramAtATime) {
    ScriviFile(Prova.File(ArchivioAssegnazioni),
               ScriviProgetto({{1, {.Piattaforma = "Tipo IV"}}}, Prova.Nome));
    AltroProcesso altro("AltroProgetto.DISABLED_IsOpen", Cartella.path());
    ASSERT_TRUE(altro.Pronto());
    DefinizioneProgetto(editor, Prova, nullptr);
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].startsWith("PROVA è in uso da ")) << Voce.Messaggi[0].toStdString();
    Voce.Risposte = {RispostaSi, RispostaSi};
    Apri([&](QDialog& finestra) {
        EXPECT_TRUE(finestra.windowTitle().endsWith("(sola lettura)"));
        EXPECT_FALSE(Campo<QPushButton>(finestra, "PIATTAFORMA")->isEnabled());
        QTimer::singleShot(0, &finestra, [&] {
            QWidget* sopra = QApplication::activeModalWidget();
            if (!sopra || sopra == &finestra) return;
            ADD_FAILURE() << "the platform can be changed";
            sopra->close();
        });
        Premuto(finestra, {1, 102});
        Prova.Dati().Scrivi({{"P_Sua", "NAME", "Sua"}});  // by the other one
        Premi(finestra, "Ok");
        EXPECT_FALSE(finestra.isVisible());
    });
    EXPECT_EQ(Voce.Messaggi.size(), 2u);
    EXPECT_TRUE(Prova.Dati().Contiene("P_Sua", "NAME"));
    altro.Uccidi();
    Apri([](QDialog& finestra) { EXPECT_EQ(finestra.windowTitle(), "Definizione del progetto"); });
}
