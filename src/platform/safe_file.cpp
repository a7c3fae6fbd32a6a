#include "platform/safe_file.h"

#include <QtCore/QFile>

#include "platform/paths.h"

namespace {
constexpr qsizetype Blocco = 1 << 18;
}

// Unbuffered: the buffered device drops the rest of a write that fell short, and then swaps in the stump.
FileSicuro::FileSicuro(const QString& percorso) : file(PercorsoScrivibile(percorso)) {
    if (!file.open(QIODevice::WriteOnly | QIODevice::Unbuffered)) errore = file.errorString();
}

void FileSicuro::Scrivi(QByteArrayView byte) {
    if (!errore.isEmpty()) return;
    attesa.append(byte);
    if (attesa.size() >= Blocco) svuota();
}

void FileSicuro::svuota() {
    for (qsizetype scritti = 0; scritti < attesa.size() && errore.isEmpty();) {
        const qint64 n = file.write(attesa.constData() + scritti, attesa.size() - scritti);
        if (n <= 0) errore = file.errorString();
        scritti += n;
    }
    attesa.clear();
}

bool FileSicuro::Conferma() {
    svuota();
    if (!errore.isEmpty()) {
        file.cancelWriting();
        return false;
    }
    if (!file.commit()) errore = file.errorString();
    return errore.isEmpty();
}

bool ScriviFile(const QString& percorso, QByteArrayView contenuto, QString* errore) {
    FileSicuro file(percorso);
    file.Scrivi(contenuto);
    const bool riuscito = file.Conferma();
    if (errore) *errore = file.Errore();
    return riuscito;
}

bool CopiaFile(const QString& da, const QString& a, QString* errore) {
    QFile origine(PercorsoReale(da));
    FileSicuro copia(a);
    if (origine.open(QIODevice::ReadOnly)) {
        while (!origine.atEnd() && origine.error() == QFile::NoError) copia.Scrivi(origine.read(Blocco));
    }
    const bool letto = origine.error() == QFile::NoError;
    const bool riuscito = letto && copia.Conferma();
    if (errore) *errore = letto ? copia.Errore() : origine.errorString();
    return riuscito;
}
