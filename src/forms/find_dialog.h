#pragma once
#include <QtCore/QString>

class QWidget;

struct RichiestaTrova {
    QString Testo, Sostituto;
    bool Maiuscole = false, ParolaIntera = false;
    bool Tutti = false;  // replace all of them
};

// Asks what to find, and with sostituisci also by what to replace it. False when the user gave up.
bool ChiediTrova(QWidget* genitore, RichiestaTrova&, bool sostituisci);
