#include "platform/program_folders.h"

#include <QtCore/QDir>

#include "platform/paths.h"

namespace {

QString cartella(const char* chiave, const char* predefinita) {
    const QString nome = FileIni(FileIniPrincipale()).Testo("Dir", chiave, predefinita).replace('\\', '/');
    const QString percorso = QDir::cleanPath(QDir(CartellaProgramma()).absoluteFilePath(nome));
    const QString trovata = PercorsoReale(percorso);
    if (QFileInfo::exists(trovata)) return ConBarraFinale(trovata);
    const QString nuova = PercorsoScrivibile(percorso);
    QDir().mkpath(nuova);
    return ConBarraFinale(nuova);
}

}  // namespace

QString FileIniPrincipale() {
    return CartellaProgramma() + "Trelvo.INI";
}
FileIni IniCad() {
    return FileIni(CartellaProgramma() + "CAD.INI");
}

QString CartellaLavori() {
    return cartella("DirLavori", "Dati/");
}
QString CartellaTemporanea() {
    return cartella("DirTmp", "Dati/");
}
QString CartellaSupporto() {
    return cartella("DirSupport", "Support/");
}
QString CartellaTipi() {
    return cartella("DirTipi", "Tipi/");
}
QString CartellaDisegni() {
    return cartella("DirDisegni", "");
}
QString CartellaDriver() {
    return cartella("DirDriver", "Drv/");
}
QString CartellaOutTxt() {
    return cartella("DirOutTxt", "");
}
