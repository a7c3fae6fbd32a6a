#include "installer/support_libraries.h"

#include <QtCore/QDir>
#include <QtCore/QFileInfo>

#include "platform/processes.h"
#include "platform/text.h"
#include "platform/translate.h"

QString InstallaLibreria(const LibreriaSupporto& libreria, const QString& medium,
                         const std::function<bool()>& continua, const QStringList& comeAmministratore) {
    for (QStringList comando : libreria.Installatori) {
        QString& programma = comando[0];
        programma.replace('\\', '/');
        if (programma.startsWith("Utility/", Qt::CaseInsensitive))
            programma = QDir(medium).filePath(programma);
        if (!QDir::isAbsolutePath(programma) || !QFileInfo(programma).isFile())
            return Componi(Traduci("%s non è stato trovato."), {programma});
        int uscita = 0;
        const EsitoAvvio esito = EseguiProgramma(comeAmministratore + comando, {}, continua, &uscita);
        if (esito != EsitoAvvio::Avviato) return programma + ": " + MessaggioAvvio(esito);
        if (uscita != 0) return Componi(Traduci("%s non è riuscito (codice %d)."), {programma, uscita});
    }
    return {};
}
