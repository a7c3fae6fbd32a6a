#include "app/startup.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QDateTime>
#include <QtCore/QFileInfo>

#include "jobs/job.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/translate.h"

namespace {

constexpr int NumeroModiOsnap = 11;

bool EOpzione(const QString& argomento) {
    return argomento.compare("/SHOWVER", Qt::CaseInsensitive) == 0;
}

}  // namespace

int LinguaInterfaccia() {
    const int principale = FileIni(FileIniPrincipale()).Intero("General", "Lingua");
    return IniCad().Intero("INTERNAZIONALE", "Lingua", principale);
}

DisegnoAvvio ScegliDisegnoAvvio(const QStringList& argomenti) {
    for (qsizetype i = argomenti.size(); --i > 0;)
        if (!EOpzione(argomenti[i])) return {QFileInfo(argomenti[i]).absoluteFilePath()};
    const Lavoro lavoro = LavoroCorrente();
    const bool apri = lavoro.Impostato() && DisegnoLavoroAutomatico() && EsisteFile(lavoro.Disegno()) &&
                      !lavoro.DisegnoAltrui();
    return {apri ? PercorsoReale(lavoro.Disegno()) : QString(), false};
}

bool ChiedeVersione(const QStringList& argomenti) {
    return std::any_of(argomenti.begin(), argomenti.end(), EOpzione);
}

QString TestoVersione() {
    const QFileInfo programma(QCoreApplication::applicationFilePath());
    return Traduci("Versione Vardo Quendo ") + " :\n" + Traduci("  Effettiva: ") + VersioneProgramma() + ' ' +
           QString::number(NumeroBuild) + '\n' + Traduci("  Data: ") +
           programma.lastModified().toString("dd-MM-yyyy") + Traduci("  Dimensioni Bytes: ") +
           QString::number(programma.size());
}

// One digit and a comma for each mode, the lowest first.
int LeggiUltimiOsnap() {
    const FileIni ini = IniCad();
    if (ini.Booleano("OSNAP", "DefaultOsnap")) return 0;
    const QStringList campi = ini.Testo("OSNAP", "LastOsnap").split(',');
    int modi = 0;
    for (int i = 0; i < std::min<int>(campi.size(), NumeroModiOsnap); ++i)
        if (campi[i] == "1") modi |= 1 << i;
    return modi;
}

void SalvaUltimiOsnap(int modi) {
    QString testo;
    for (int i = 0; i < NumeroModiOsnap; ++i) testo += modi >> i & 1 ? "1," : "0,";
    IniCad().Scrivi("OSNAP", "LastOsnap", testo);
}
