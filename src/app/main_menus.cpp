#include <QtGui/QCursor>
#include <QtWidgets/QMenuBar>

#include "app/command_table.h"
#include "app/main_window.h"
#include "app/menu_table.h"
#include "cad/files/cad_link.h"
#include "cad/files/file_dialogs.h"
#include "forms/icons_widget.h"
#include "jobs/folder_dialogs.h"
#include "jobs/job_files.h"
#include "output/reports/text_window.h"
#include "platform/text.h"

// The menus of the main window, made from their table, and the actions that start commands.

void TFinPrincipale::CreaMenu() {
    for (QMenu* vecchio : menuBar()->findChildren<QMenu*>(QString(), Qt::FindDirectChildrenOnly))
        delete vecchio;
    for (const VoceMenu& voce : MenuPrincipale) {
        QMenu* menu = menuBar()->addMenu(Traduci(voce.Testo));
        Riempi(*menu, voce.Voci);
        AspettaAnche(*menu->menuAction(), voce.Attese);
    }
}

void TFinPrincipale::Riempi(QMenu& menu, const std::vector<VoceMenu>& voci) {
    for (const VoceMenu& voce : voci) {
        if (voce.Elenco) {
            (this->*voce.Elenco)(menu);
        } else if (!voce.Testo) {
            menu.addSeparator();
        } else if (!voce.Voci.empty()) {
            Riempi(*menu.addMenu(Traduci(voce.Testo)), voce.Voci);
        } else {
            QAction* azione = NuovaAzione(voce, &menu);
            menu.addAction(azione);
            if (!voce.Precedente) continue;
            const auto mostra = [azione] { azione->setVisible(MostraFunzioniPrecedenti()); };
            mostra();
            connect(&menu, &QMenu::aboutToShow, azione, mostra);
        }
    }
}

QAction* TFinPrincipale::NuovaAzione(const VoceMenu& voce, QObject* genitore) {
    if (voce.Modalita) {
        for (size_t i = 0; i < std::size(ListaModalita); ++i) {
            if (ListaModalita[i].Attiva != voce.Modalita) continue;
            AzioniModalita[i]->setText(Traduci(voce.Testo));
            return AzioniModalita[i];
        }
    }
    QAction* azione =
        voce.Comando ? AzioneComando(voce.Comando, genitore) : new QAction(Icona(voce.Icona), {}, genitore);
    azione->setText(Traduci(voce.Testo));
    azione->setShortcut(QKeySequence(voce.Scorciatoia));
    if (voce.Comando == Comandi::Annulla) AzioneAnnulla = azione;
    AspettaAnche(*azione, voce.Attese);
    if (voce.Finestra) {
        connect(azione, &QAction::triggered, this, [this, apri = voce.Finestra] { apri(editor, this); });
    } else if (voce.DelLavoro) {
        connect(azione, &QAction::triggered, this, [this, apri = voce.DelLavoro] {
            if (lavoro.Impostato()) return ProvaALeggere(lavoro), apri(editor, lavoro, this);
            this->voce.Messaggio(Traduci("Nessun lavoro impostato: sceglierlo o crearlo prima con LAVORI > "
                                         "IMPOSTA LAVORO."),
                                 IconaAvviso, {});
        });
    } else if (voce.ForseLavoro) {
        connect(azione, &QAction::triggered, this, [this, apri = voce.ForseLavoro] {
            if (lavoro.Impostato()) ProvaALeggere(lavoro);
            apri(editor, lavoro.Impostato() ? &lavoro : nullptr, this);
        });
    } else if (voce.Principale) {
        connect(azione, &QAction::triggered, this, voce.Principale);
    }
    return azione;
}

// Null for a code that is no command.
QAction* TFinPrincipale::AzioneComando(int codice, QObject* genitore) {
    const InfoOper* comando = CercaComando(codice);
    if (!comando) return nullptr;
    auto* azione = new QAction(Icona(comando->Icona), Traduci(comando->Descrizione), genitore);
    azione->setToolTip(Traduci(comando->Descrizione));
    AspettaAnche(*azione, comando->Attese);
    connect(azione, &QAction::triggered, this, [this, codice] { EseguiComando(codice); });
    return azione;
}

// What an action waits for stays with it.
void TFinPrincipale::AspettaAnche(QAction& azione, int attese) {
    if (!attese) return;
    attese |= azione.data().toInt();
    azione.setData(attese);
    azione.setEnabled(!(attese & Mancano()));
}

void TFinPrincipale::AbilitaAzioni() {
    const int mancano = Mancano();
    for (QWidget* parte : std::initializer_list<QWidget*>{menuBar(), Layer, Colori, TipiLinea})
        parte->setEnabled(!(mancano & Attesa::NessunaFinestra));
    for (QAction* azione : findChildren<QAction*>())
        if (const int attese = azione->data().toInt()) azione->setEnabled(!(attese & mancano));
}

// The one place that tells whether what a command or menu entry waits for is there.
int TFinPrincipale::Mancano() const {
    int mancano = 0;
    if (editor.impostazioni.ModoUcs) mancano |= Attesa::CoordinateMondo;
    if (!editor.CheAnnulla()) mancano |= Attesa::Annullabile;
    if (editor.disegno.NumeroSelezionati() == 0) mancano |= Attesa::Selezione;
    if (editor.FinestraInAttesa()) mancano |= Attesa::NessunaFinestra;
    if (EditorAccanto()) mancano |= Attesa::NessunEditor;
    return mancano;
}

void TFinPrincipale::ApriMenuRapido() {
    QMenu menu(this);
    Riempi(menu, MenuRapido);
    if (const InfoOper* ultimo = CercaComando(UltimoComando))
        menu.actions().front()->setText(Componi(Traduci("Ripeti %s"), {Traduci(ultimo->Descrizione)}));
    menu.actions().front()->setEnabled(UltimoComando);
    menu.exec(QCursor::pos());
}

void TFinPrincipale::ElencaDisegniRecenti(QMenu& menu) {
    AzioniRecenti = {menu.addAction(Icona("recent"), Traduci("Disegni precedenti"))};
    AzioniRecenti[0]->setEnabled(false);
    for (int i = 0; i < DisegniRecenti::Massimo; ++i)
        AzioniRecenti += menu.addAction(QString(), this, [this, i] {
            ApriDisegno(editor, this, QString(Recenti.Elenco()[i]));  // opening it changes the list
        });
    MostraDisegniRecenti();
}

void TFinPrincipale::MostraDisegniRecenti() {
    const QStringList& recenti = Recenti.Elenco();
    AzioniRecenti[0]->setVisible(recenti.isEmpty());
    for (int i = 0; i < DisegniRecenti::Massimo; ++i) {
        QAction& azione = *AzioniRecenti[i + 1];
        azione.setVisible(i < recenti.size());
        azione.setText(QString("&%1 ").arg(i + 1) + recenti.value(i).replace('&', "&&"));
    }
}

// Names the program that the drawing would go to.
void TFinPrincipale::ElencaUltimoCAD(QMenu& menu) {
    QAction* azione = menu.addAction(QString(), this, [this] { CollegaUltimoCAD(editor, this); });
    const auto nomina = [azione] {
        const ApplicazioniCAD archivio;
        const ApplicazioneCAD* ultima = archivio.Cerca(archivio.Ultima);
        azione->setText(Traduci("Collega a") +
                        (ultima ? ' ' + QString(ultima->Nome).replace('&', "&&") : QString("...")));
    };
    nomina();
    connect(&menu, &QMenu::aboutToShow, azione, nomina);
}

void TFinPrincipale::MostraFinestraTesto() {
    QStringList righe;
    for (int i = 0; i < voce.Messaggi->count(); ++i) righe << voce.Messaggi->item(i)->text();
    MostraTesto(this, Traduci("Finestra di testo"), righe, {.AllaFine = true});
}
