#pragma once
#include <QtCore/QByteArray>
#include <QtCore/QSaveFile>
#include <QtCore/QString>

// A file written beside its old self and swapped in by Conferma, but only when every byte has reached the
// disk. On any failure, and without Conferma, the old file stays as it was.
class FileSicuro {
 public:
    explicit FileSicuro(const QString& percorso);

    // After a failure the rest is ignored and Conferma gives false, so a long writer needs to look only once.
    void Scrivi(QByteArrayView byte);
    bool Conferma();
    QString Errore() const { return errore; }

 private:
    void svuota();

    QSaveFile file;
    QByteArray attesa;
    QString errore;
};

bool CopiaFile(const QString& da, const QString& a, QString* errore = nullptr);
bool ScriviFile(const QString& percorso, QByteArrayView contenuto, QString* errore = nullptr);
