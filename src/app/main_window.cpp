#include "app/main_window.h"

#include <QtGui/QKeyEvent>
#include <QtWidgets/QMenuBar>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QVBoxLayout>

#include "app/command_table.h"

TFinPrincipale::TFinPrincipale()
    : editor(*this), Area(new AreaDisegno(editor)), ListaMessaggi(new QListWidget), Comando(new QLineEdit) {
    setWindowTitle("Vardo Quendo");
    editor.disegno.ModificaTabelle().ListaLayer = {{"0"}};
    editor.disegno.SegnaModificato(false);

    auto* centro = new QWidget;
    auto* colonna = new QVBoxLayout(centro);
    colonna->setContentsMargins(0, 0, 0, 0);
    colonna->setSpacing(0);
    colonna->addWidget(Area, 1);
    ListaMessaggi->setAccessibleName("Messaggio");
    ListaMessaggi->setFixedHeight(64);
    ListaMessaggi->setFocusPolicy(Qt::NoFocus);
    colonna->addWidget(ListaMessaggi);
    Comando->setAccessibleName("Comando");
    Comando->installEventFilter(this);
    colonna->addWidget(Comando);
    setCentralWidget(centro);
    CreaMenu();
    resize(1280, 800);
    Comando->setFocus();
}

void TFinPrincipale::CreaMenu() {
    QMenu* menu = menuBar()->addMenu(Traduci("&Disegna"));
    for (const InfoOper& comando : TabellaComandi) {
        if (!comando.Pronto()) continue;
        menu->addAction(Traduci(comando.Descrizione), [this, &comando] { EseguiComando(comando.Codice); });
    }
}

void TFinPrincipale::EseguiComando(int codice) {
    const InfoOper* comando = CercaComando(codice);
    if (!comando || !comando->Pronto()) return;
    UltimoComando = codice;
    if (comando->Procedura) comando->Procedura(editor);
    if (comando->Finestra) comando->Finestra(editor, this);
}

// The command line has the focus nearly always.
bool TFinPrincipale::eventFilter(QObject* oggetto, QEvent* evento) {
    if (oggetto != Comando || evento->type() != QEvent::KeyPress) return false;
    const int tasto = static_cast<QKeyEvent*>(evento)->key();
    if (tasto == Qt::Key_Return || tasto == Qt::Key_Enter) {
        const QString riga = Comando->text();
        Comando->clear();
        editor.Invio(riga);
        return true;
    }
    if (tasto == Qt::Key_Escape) {
        Comando->clear();
        editor.Esc();
        return true;
    }
    return false;
}

Risposta TFinPrincipale::Messaggio(const QString& testo, int, const QString&) {
    QMessageBox::information(this, windowTitle(), testo);
    return RispostaOk;
}

void TFinPrincipale::ScriviMessaggio(const QString& testo) {
    ListaMessaggi->addItem(testo);
    ListaMessaggi->scrollToBottom();
}

void TFinPrincipale::AccodaMessaggio(const QString& testo) {
    QListWidgetItem* ultima = ListaMessaggi->item(ListaMessaggi->count() - 1);
    if (!ultima) return ScriviMessaggio(testo);
    ultima->setText(ultima->text().trimmed() + ' ' + testo.trimmed());
}
