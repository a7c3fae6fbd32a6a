#pragma once
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QMainWindow>

#include "app/drawing_area_widget.h"
#include "cad/editor/editor.h"
#include "platform/dialogue.h"

class TFinPrincipale : public QMainWindow, private Interlocutore {
 public:
    TFinPrincipale();

    void EseguiComando(int codice);

 private:
    void CreaMenu();
    bool eventFilter(QObject*, QEvent*) override;

    ::Risposta Messaggio(const QString& testo, int stile, const QString& titolo) override;
    void ScriviMessaggio(const QString& testo) override;
    void AccodaMessaggio(const QString& testo) override;
    void Avanzamento(qint64, qint64) override {}

    Editor editor;
    AreaDisegno* Area;
    QListWidget* ListaMessaggi;
    QLineEdit* Comando;
    int UltimoComando = 0;
};
