#pragma once
#include <QtCore/QByteArrayList>
#include <QtCore/QString>
#include <functional>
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
// A mark may have come from elsewhere, together with other files: only those of the program itself are
// touched. togli: it would go.
using FileAmmesso = std::function<bool(const QString& nome, bool togli)>;
// Only for who may write the files now.
void ConcludiInsieme(const QString& segno, const FileAmmesso&);
// What a crash has left of files that were being written, and of the mark.
void TogliResti(const QString& segno, const FileAmmesso&);

// How a file stands on the disk, to see whether somebody has changed it since.
struct ImprontaFile {
    qint64 Ora = 0, Byte = 0;
    quint64 Numero = 0;  // another one for each file that takes its place

    explicit ImprontaFile(const QString& percorso);
    bool operator==(const ImprontaFile&) const = default;
};
