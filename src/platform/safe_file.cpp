#include "platform/safe_file.h"

#include <unistd.h>

#include <QtCore/QDir>
#include <QtCore/QFileInfo>
#include <QtCore/QRandomGenerator>
#include <QtCore/QRegularExpression>
#include <filesystem>

#include "platform/paths.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr qsizetype Blocco = 1 << 18;

// What else could be named so? Whoever finds such a file may remove it.
QString NomeIncompiuto(const QString& nome) {
    return nome + '~' + QString::number(QRandomGenerator::global()->generate(), 16).rightJustified(8, '0');
}

}  // namespace

std::optional<QString> FileSicuro::Incompiuto(const QString& nome) {
    static const QRegularExpression fine("~[0-9a-f]{8}$");
    const qsizetype posto = nome.indexOf(fine);
    return posto > 0 ? std::optional(nome.first(posto)) : std::nullopt;
}

// Unbuffered: the buffered device drops the rest of a write that fell short, and then swaps in the stump.
FileSicuro::FileSicuro(const QString& percorso) : finale(PercorsoScrivibile(percorso)) {
    QFileInfo vecchio(finale);
    if (vecchio.isSymLink())
        vecchio.setFile(finale = vecchio.exists() ? vecchio.canonicalFilePath() : vecchio.symLinkTarget());
    if (!vecchio.dir().exists()) {
        errore = Componi(Traduci("Manca la cartella %s"), {vecchio.path()});
        return;
    }
    if (vecchio.exists() && (!vecchio.isFile() || !vecchio.isWritable())) {
        errore = Componi(Traduci("%s è protetto da scrittura"), {vecchio.fileName()});
        return;
    }
    file.setFileName(NomeIncompiuto(finale));
    if (!file.open(QIODevice::WriteOnly | QIODevice::Unbuffered | QIODevice::NewOnly))
        errore = file.errorString();
    else if (vecchio.exists())
        file.setPermissions(vecchio.permissions());
}

FileSicuro::~FileSicuro() {
    if (file.isOpen()) file.remove();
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
    if (!errore.isEmpty() || !file.isOpen()) {
        if (file.isOpen()) file.remove();
        return false;
    }
    fsync(file.handle());
    file.close();
    std::error_code codice;
    std::filesystem::rename(file.fileName().toStdString(), finale.toStdString(), codice);
    if (!codice) return true;
    errore = QString::fromLocal8Bit(codice.message().c_str());
    file.remove();
    return false;
}

bool ScriviFile(const QString& percorso, QByteArrayView contenuto, QString* errore) {
    FileSicuro file(percorso);
    file.Scrivi(contenuto);
    const bool riuscito = file.Conferma();
    if (errore) *errore = file.Errore();
    return riuscito;
}

QByteArray ByteDi(const QString& percorso) {
    QFile file(PercorsoReale(percorso));
    const bool aperto = !percorso.isEmpty() && file.open(QIODevice::ReadOnly);
    const QByteArray byte = aperto ? file.readAll() : QByteArray();
    std::error_code codice;  // stays when nobody can say whether it is there
    if (!aperto && !std::filesystem::exists(file.fileName().toStdString(), codice) && !codice) return {};
    if (file.error() != QFile::NoError || byte.size() < file.size())
        throw FileIlleggibile{file.fileName(), file.errorString()};
    return byte;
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
