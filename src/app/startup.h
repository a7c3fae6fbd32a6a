#pragma once
#include <QtCore/QStringList>

// What the program reads before its window is there.

int LinguaInterfaccia();  // as ImpostaLingua takes it

struct DisegnoAvvio {
    QString File;           // empty: start with a new drawing
    bool Richiesto = true;  // by the command line: so it is told when it is missing
};

// The last file named on the command line, or else the drawing of the current job, unless the settings say
// not to open it. Of words with a slash only /SHOWVER is an option: paths begin with one too.
DisegnoAvvio ScegliDisegnoAvvio(const QStringList& argomenti);
bool ChiedeVersione(const QStringList& argomenti);
QString TestoVersione();

// The snap modes in force when the program last ended; none when the settings say to start without.
int LeggiUltimiOsnap();
void SalvaUltimiOsnap(int modi);
