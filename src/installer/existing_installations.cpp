#include <QtCore/QDir>

#include "installer/installation.h"
#include "platform/ini_file.h"
#include "platform/paths.h"

QString CartellaBase() {
    return QDir::homePath() + "/Vardo/";
}

QString DatiPredefiniti(const QString& programma) {
    return ConBarraFinale(programma) + "Dati";
}

bool CartellaVuota(const QString& cartella) {
    return !QFileInfo::exists(cartella) ||
           (QFileInfo(cartella).isDir() &&
            QDir(cartella).isEmpty(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot));
}

QString CartellaDentro(const QString& scelta, const QString& nome) {
    if (CartellaVuota(scelta)) return scelta;
    const QString dentro = ConBarraFinale(scelta) + nome;
    return CartellaVuota(dentro) ? dentro : CartellaNuova(dentro);
}

QString CartellaNuova(const QString& occupata, int da) {
    while (QFileInfo::exists(occupata + QString::number(da))) ++da;
    return occupata + QString::number(da);
}

std::optional<InstallazioneTrovata> InstallazioneIn(const QString& programma) {
    const QString file = ConBarraFinale(programma) + "Trelvo.INI";
    if (!EsisteFile(file)) return {};
    const FileIni ini(file);
    const double versione = ini.Reale("General", "Versione");
    const QString dati = ini.Testo("Dir", "DirLavori").replace('\\', '/');
    return InstallazioneTrovata{
        QDir::cleanPath(programma),
        QDir::cleanPath(QDir(programma).absoluteFilePath(dati.isEmpty() ? DatiPredefiniti(programma) : dati)),
        QString("ver. %1 (%2)")
            .arg(versione > 1000 ? versione / 1000 : versione, 0, 'f', 2)
            .arg(ini.Testo("General", "Built"))};
}

std::vector<InstallazioneTrovata> InstallazioniIn(const QString& base) {
    std::vector<InstallazioneTrovata> trovate;
    for (const QFileInfo& cartella : QDir(base).entryInfoList(QDir::Dirs | QDir::NoDotAndDotDot))
        if (auto trovata = InstallazioneIn(cartella.filePath())) trovate.push_back(std::move(*trovata));
    return trovate;
}
