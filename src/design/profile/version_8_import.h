#pragma once
#include <QtCore/QStringList>

#include "platform/setting_rows.h"

class Interlocutore;
struct Lavoro;

// Jobs of version 8 of the program: a folder of tables for each group of jobs, a job being a number of three
// digits in their names.

struct OpzioniVersione8 {
    bool Vertici = true, Fondi = true, Pianta = true, NomiOriginali = true;
    QString Suffisso = "P_";  // of the names of design points
};
QList<Impostazione> Voci(OpzioniVersione8&);

// Puts the job that a file belongs to in place of what the job holds, once the user has agreed. The report of
// what was found; empty when there was nothing to take or it could not be stored: the user was told, and the
// job is as it was.
QStringList ImportaDaVersione8(const Lavoro&, const QString& file, const OpzioniVersione8&, Interlocutore&);
