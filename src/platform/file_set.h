#pragma once
#include <QtCore/QByteArrayList>
#include <QtCore/QString>
#include <vector>

// Files of one folder that belong together: after ScriviInsieme either all of them are new, or all are as
// they were, also when the program or the machine ends in between.
//
// Each is written whole beside its old self. Then a mark names them, and they are swapped in one after the
// other. Whoever finds the mark later finishes that.

struct FileNuovo {
    QString Percorso;
    QByteArrayList Pezzi;  // one after the other
    bool Togli = false;    // there is to be none
};

// segno: the file that serves as the mark. One file alone needs none.
bool ScriviInsieme(const QString& segno, const std::vector<FileNuovo>&, QString* errore = nullptr);
// Whether something was left to finish. Only for who may write the files now.
bool ConcludiInsieme(const QString& segno);
// What a crash has left of files that were being written: of these, and of all that begin with their names.
void TogliResti(const QString& inizio);

// How a file stands on the disk, to see whether somebody has changed it since.
struct ImprontaFile {
    qint64 Ora = 0, Byte = 0;
    quint64 Numero = 0;  // another one for each file that takes its place

    explicit ImprontaFile(const QString& percorso);
    bool operator==(const ImprontaFile&) const = default;
};
