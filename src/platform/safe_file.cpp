#include "platform/safe_file.h"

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
