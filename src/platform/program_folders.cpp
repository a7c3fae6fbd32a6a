#include "platform/program_folders.h"

#include <QtCore/QDir>

#include "platform/paths.h"
#include "platform/product.h"

namespace {

QString nominata(const char* chiave, const char* predefinita) {
    const QString nome = FileIni(FileIniPrincipale()).Testo("Dir", chiave, predefinita).replace('\\', '/');
    return QDir::cleanPath(QDir(CartellaProgramma()).absoluteFilePath(nome));
}

QString cartella(const char* chiave, const char* predefinita) {
    const QString percorso = nominata(chiave, predefinita);
    const QString trovata = PercorsoReale(percorso);
    if (QFileInfo::exists(trovata)) return ConBarraFinale(trovata);
    const QString nuova = PercorsoScrivibile(percorso);
    QDir().mkpath(nuova);
    return ConBarraFinale(nuova);
}

// What is shipped stays where it is, beside the files that the user has changed.
QString cartellaFornita(const char* chiave, const char* predefinita) {
    const QString percorso = nominata(chiave, predefinita);
    return QFileInfo(percorso).isDir() ? ConBarraFinale(percorso) : cartella(chiave, predefinita);
}

// The tables of a job belong together, and drawings are chosen among those of one folder: what is shipped
// becomes the user's as a whole, before the first of them is written.
QString cartellaPropria(const char* chiave, const char* predefinita) {
    const QString percorso = nominata(chiave, predefinita), propria = PercorsoScrivibile(percorso);
    if (propria != PercorsoReale(percorso) && !QFileInfo::exists(propria)) {
        const QString incompleta = propria + ".nuova";
        QDir(incompleta).removeRecursively();
        QDir().mkpath(incompleta);
        for (const QFileInfo& file : QDir(percorso).entryInfoList(QDir::Files)) {
            const QString copia = incompleta + '/' + file.fileName();
            QFile::copy(file.filePath(), copia);
            QFile::setPermissions(copia, QFile::permissions(copia) | QFile::WriteOwner | QFile::WriteUser);
        }
        QDir().rename(incompleta, propria);
    }
    return cartella(chiave, predefinita);
}

}  // namespace

QString FileIniPrincipale() {
    return CartellaProgramma() + "Trelvo.INI";
}

QString VersioneProgramma() {
    return "10.00";
}

QString TitoloProgramma() {
    return QString("%1  %2 (%3)").arg(NomeProdotto, VersioneProgramma()).arg(NumeroBuild);
}

FileIni IniCad() {
    return FileIni(CartellaProgramma() + "CAD.INI");
}

QString CartellaLavori() {
    return cartellaPropria("DirLavori", "Dati/");
}
QString CartellaTemporanea() {
    return cartellaPropria("DirTmp", "Dati/");
}
QString CartellaSupporto() {
    return cartellaFornita("DirSupport", "Support/");
}
QString CartellaTipi() {
    return cartellaFornita("DirTipi", "Tipi/");
}
QString CartellaDisegni() {
    // Without a name it is the program folder itself: nobody copies that.
    if (nominata("DirDisegni", "") == QDir::cleanPath(CartellaProgramma())) return cartella("DirDisegni", "");
    return cartellaPropria("DirDisegni", "");
}
QString CartellaDriver() {
    return cartellaFornita("DirDriver", "Drv/");
}
QString CartellaOutTxt() {
    return cartella("DirOutTxt", "");
}

QString FileDelleImpostazioni(const QString& nome, const QString& tipi) {
    const QString scritto = nome.trimmed().replace('\\', '/');
    if (scritto.isEmpty()) return {};
    const QString file = QDir(CartellaProgramma()).absoluteFilePath(scritto);
    if (EsisteFile(file)) return file;
    for (const QString& cartella : {CartellaProgramma(), tipi})
        if (const QString qui = cartella + QFileInfo(scritto).fileName(); EsisteFile(qui))
            return PercorsoReale(qui);
    return file;
}
