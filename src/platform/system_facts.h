#pragma once
#include <QtCore/QStringList>

// The system's name and version, and how wide its addresses are.
QString NomeSistemaOperativo();

// Without a limit the system would end the program when memory runs out; with it the program is told in time.
void LimitaMemoria();

// What was freed goes back to the system, for other programs. After something large is gone.
void RendiMemoria();

struct Prodotto {
    QString Nome;
    double Versione = 0;
    QString Etichetta;  // of the build
};

// The report that a user sends along with a question: processor, system, memory, disks, screen, the program
// and its folders. Translated; percorsoIni is the program's main settings file.
QStringList InfoSistema(const Prodotto& prodotto, const QString& percorsoIni);
