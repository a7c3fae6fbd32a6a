#pragma once
#include <QtCore/QByteArray>
#include <QtCore/QFile>
#include <QtCore/QString>
#include <optional>

// A file written beside its old self and swapped in by Conferma, but only when every byte has reached the
// disk. On any failure, and without Conferma, the old file stays as it was.
class FileSicuro {
 public:
    explicit FileSicuro(const QString& percorso);
    ~FileSicuro();
    FileSicuro(const FileSicuro&) = delete;
    FileSicuro& operator=(const FileSicuro&) = delete;

    // After a failure the rest is ignored and Conferma gives false, so a long writer needs to look only once.
    void Scrivi(QByteArrayView byte);
    bool Conferma();
    QString Errore() const { return errore; }

    // A program that is killed leaves what it was writing. For the name of such a file, the one that it was
    // to get.
    static std::optional<QString> Incompiuto(const QString& nome);

 private:
    void svuota();

    QString finale;
    QFile file;
    QByteArray attesa;
    QString errore;
};

// Thrown for a file that is there and can't be read whole now: who took it for empty would store that. It
// ends the step that wanted the file, and the user is told why (app/application.h).
struct FileIlleggibile {
    QString Nome, Errore;
};
// All of it; nothing when there is no such file.
QByteArray ByteDi(const QString& percorso);
bool CopiaFile(const QString& da, const QString& a, QString* errore = nullptr);
bool ScriviFile(const QString& percorso, QByteArrayView contenuto, QString* errore = nullptr);
