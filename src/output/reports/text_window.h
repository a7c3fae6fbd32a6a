#pragma once
#include <QtCore/QStringList>

class Listato;
class QWidget;

// Shows lines in a fixed-pitch font until the user closes the window: listings, warnings of a computation,
// the message history. They can be saved, printed, or opened in the editor.
struct OpzioniTesto {
    bool Massimizzata = false;
    bool AllaFine = false;  // opens on the last lines
    int Riga = -1;          // the same, but so that this line can be seen
    // Whose lines they are: it is printed in its place, with the titles of its columns on every page.
    const Listato* Elenco = nullptr;
};
void MostraTesto(QWidget* genitore, const QString& titolo, const QStringList& righe, OpzioniTesto = {});
