#include "platform/program_folders.h"

#include <QtCore/QDir>

#include "platform/paths.h"

namespace {

QString cartella(const char* chiave, const char* predefinita) {
    const QString nome = FileIni(FileIniPrincipale()).Testo("Dir", chiave, predefinita).replace('\\', '/');
    return ConBarraFinale(PercorsoReale(QDir::cleanPath(QDir(CartellaProgramma()).absoluteFilePath(nome))));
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
