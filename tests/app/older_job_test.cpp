#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QTemporaryDir>
#include <QtTest/QTest>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QApplication>
#include <QtWidgets/QMenuBar>
#include <QtWidgets/QMessageBox>

#include "app/main_window.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"

// The tables of other programs lack fields, and a job may stand where none can be added.

namespace {

Tabella Senza(const Tabella& tabella, const std::function<bool(int)>& manca) {
    std::vector<CampoTabella> campi;
    for (int i = 0; i < int(tabella.Campi().size()); ++i)
        if (!manca(i)) campi.push_back(tabella.Campi()[i]);
    Tabella resto(campi);
    resto.Accoda(tabella);
    return resto;
}

// Closes whatever opens; questions get No.
void Chiudi() {
    QWidget* finestra = QApplication::activeModalWidget();
    if (auto* domanda = qobject_cast<QMessageBox*>(finestra)) {
        QAbstractButton* no = domanda->button(QMessageBox::No);
        (no ? no : domanda->buttons().front())->click();
    } else if (auto* dialogo = qobject_cast<QDialog*>(finestra)) {
        dialogo->reject();
    }
}

void Avvia(const QMenu& menu, TFinPrincipale& principale) {
    for (QAction* azione : menu.actions()) {
        if (azione->menu()) {
            Avvia(*azione->menu(), principale);
        } else if (!azione->isSeparator()) {
            azione->trigger();
            principale.editor.AnnullaComando();
            for (QWidget* finestra : QApplication::topLevelWidgets())
                if (finestra != &principale && finestra->isVisible()) finestra->close();
        }
    }
}

}  // namespace

TEST(OlderJob, OpensInEveryWindow) {
    const QTemporaryDir cartella;
    ImpostaCartelle(TRELVO_DATA, cartella.path());
    const Lavoro esempio = LavoroCorrente();
    ASSERT_TRUE(esempio.Impostato());
    std::vector<Tabella> intere;
    for (const TabellaLavoro& t : TabelleLavoro) intere.push_back(*LeggiTabella(esempio.File(t.Estensione)));

    QTimer chiude;
    QObject::connect(&chiude, &QTimer::timeout, &chiude, Chiudi);
    chiude.start(1);
    for (const int quali : {0, 1}) {
        TFinPrincipale principale;
        principale.show();
        for (size_t i = 0; i < intere.size(); ++i)
            ASSERT_TRUE(ScriviTabella(Senza(intere[i], [&](int campo) { return campo % 2 == quali; }),
                                      esempio.File(TabelleLavoro[i].Estensione)));
        for (const char* titolo : {"PIANO &QUOTATO", "&TRACCIATO", "&PROFILO", "SE&ZIONI", "AREE-V&OLUMI"})
            for (const QAction* menu : principale.menuBar()->actions())
                if (menu->text() == titolo) Avvia(*menu->menu(), principale);
        principale.editor.disegno.SegnaModificato(false);
    }
    ImpostaCartelle({}, {});
}
