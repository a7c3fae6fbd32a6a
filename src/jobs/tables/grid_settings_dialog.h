#pragma once
#include <QtGui/QFont>

#include "platform/setting_rows.h"

class QWidget;

// How the grids of all editors look, and whether they ask before rows go. "Imposta" changes it.
struct AspettoGriglia {
    QString NomeFont = "Courier New";
    int Dimensione = 10, Stile = 0;  // 1 bold, 2 italic, 3 both
    bool ConfermaCancellazione = true;

    QFont Font() const;
    void Prendi(const QFont&);
    QList<Impostazione> Voci();
};

// False: the user gave up, and nothing has changed.
bool ModificaAspetto(QWidget* genitore, AspettoGriglia&);
