#include "app/startup.h"

#include <QtCore/QFileInfo>

#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/translate.h"

namespace {

bool EOpzione(const QString& argomento) {
    return argomento.compare("/SHOWVER", Qt::CaseInsensitive) == 0;
}

}  // namespace

QString VersioneProgramma() {
    return FileIni(FileIniPrincipale()).Testo("General", "Versione", Traduci("Sconosciuta"));
}

QString TitoloProgramma() {
    return QString("Vardo Quendo  %1 (%2)").arg(VersioneProgramma()).arg(NumeroBuild);
}

int LinguaInterfaccia() {
    const int principale = FileIni(FileIniPrincipale()).Intero("General", "Lingua");
    return FileIni(CartellaProgramma() + "CAD.INI").Intero("INTERNAZIONALE", "Lingua", principale);
}

DisegnoAvvio ScegliDisegnoAvvio(const QStringList& argomenti) {
    for (qsizetype i = argomenti.size(); --i > 0;)
        if (!EOpzione(argomenti[i])) return {QFileInfo(argomenti[i]).absoluteFilePath()};
    const FileIni ini(FileIniPrincipale());
    const QString lavoro = ini.Testo("General", "Lavoro");
    if (lavoro.isEmpty() || !ini.Booleano("Varie", "Aggdis", true)) return {{}, false};
    const QString file = CartellaDisegni() + lavoro + ".dxf";
    return {EsisteFile(file) ? PercorsoReale(file) : QString(), false};
}

bool ChiedeVersione(const QStringList& argomenti) {
    return std::any_of(argomenti.begin(), argomenti.end(), EOpzione);
}
