#include "installer/shortcuts.h"

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QStandardPaths>

#include "platform/safe_file.h"

namespace {

// Of any text, as the value of a key.
QString Valore(QString testo) {
    return testo.replace('\\', "\\\\").replace('\n', "\\n");
}

// A path as one word of a command line.
QString Comando(const QString& percorso) {
    QString parola;
    for (const QChar c : percorso) {
        if (QStringView(u"\"`$\\").contains(c)) parola += '\\';
        if (c == '%') parola += '%';
        parola += c;
    }
    return '"' + parola + '"';
}

}  // namespace

QStringList CreaCollegamenti(const QString& nome, const QString& programma) {
    const QString testo = "[Desktop Entry]\nType=Application\nName=" + Valore(nome) +
                          "\nExec=" + Valore(Comando(programma + "/Trelvo")) + "\nPath=" + Valore(programma) +
                          "\nIcon=" + Valore(programma + "/icone/trelvo.svg") +
                          "\nTerminal=false\nCategories=Graphics;Engineering;\n";
    QStringList falliti;
    for (const auto luogo : {QStandardPaths::DesktopLocation, QStandardPaths::ApplicationsLocation}) {
        const QString cartella = QStandardPaths::writableLocation(luogo);
        const QString file = cartella + '/' + QString(nome).replace('/', '-') + ".desktop";
        QString errore;
        QDir().mkpath(cartella);
        if (!ScriviFile(file, testo.toUtf8(), &errore)) falliti += file + ": " + errore;
        // Desktops start only what may be run.
        QFile::setPermissions(file, QFile::permissions(file) | QFile::ExeOwner);
    }
    return falliti;
}
