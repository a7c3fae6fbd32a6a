#include "installer/shortcuts.h"

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QStandardPaths>
#include <algorithm>

#include "platform/safe_file.h"

namespace {

// Of any text, as the value of a key.
QString Valore(QString testo) {
    return testo.replace('\\', "\\\\").replace('\n', "\\n");
}

// A path as one word of a command line. Desktops look for the program before they turn "%%" into "%": with
// that in its path they find it only behind another one.
QString Comando(const QString& percorso) {
    QString parola;
    for (const QChar c : percorso) {
        if (QStringView(u"\"`$\\").contains(c)) parola += '\\';
        if (c == '%') parola += '%';
        parola += c;
    }
    return (percorso.contains('%') ? "env \"" : "\"") + parola + '"';
}

// Of the program that a shortcut starts, as the file has it.
QString CartellaAvviata(const QString& collegamento) {
    QFile file(collegamento);
    if (!file.open(QIODevice::ReadOnly)) return {};
    return QString::fromUtf8(file.readAll()).section("\nPath=", 1).section('\n', 0, 0);
}

// Whether a shortcut belongs to another installation that is still there.
bool Altrui(const QString& collegamento, const QString& programma) {
    const QString cartella = CartellaAvviata(collegamento);
    return !cartella.isEmpty() && cartella != Valore(programma) &&
           QFile::exists(QString(cartella).replace("\\\\", "\\") + "/Trelvo");
}

// Those that older versions have made for this program.
void TogliPrecedenti(const QString& cartella, const QString& programma) {
    for (const QFileInfo& file : QDir(cartella).entryInfoList({"Trelvo*.desktop"}, QDir::Files))
        if (CartellaAvviata(file.filePath()) == Valore(programma)) QFile::remove(file.filePath());
}

}  // namespace

QStringList CreaCollegamenti(const QString& prodotto, const QString& programma) {
    constexpr QStandardPaths::StandardLocation Luoghi[] = {QStandardPaths::DesktopLocation,
                                                           QStandardPaths::ApplicationsLocation};
    const auto collegamento = [](QStandardPaths::StandardLocation luogo, QString nome) {
        return QStandardPaths::writableLocation(luogo) + '/' + nome.replace('/', '-') + ".desktop";
    };
    QString nome = prodotto;
    for (int n = 2; std::any_of(std::begin(Luoghi), std::end(Luoghi),
                                [&](auto luogo) { return Altrui(collegamento(luogo, nome), programma); });
         ++n)
        nome = prodotto + ' ' + QString::number(n);
    const QString testo = "[Desktop Entry]\nType=Application\nName=" + Valore(nome) +
                          "\nExec=" + Valore(Comando(programma + "/Trelvo")) + "\nPath=" + Valore(programma) +
                          "\nIcon=" + Valore(programma + "/icone/trelvo.svg") +
                          "\nTerminal=false\nCategories=Graphics;Engineering;\n";
    QStringList falliti;
    for (const auto luogo : Luoghi) {
        TogliPrecedenti(QStandardPaths::writableLocation(luogo), programma);
        const QString file = collegamento(luogo, nome);
        QString errore;
        QDir().mkpath(QFileInfo(file).path());
        if (!ScriviFile(file, testo.toUtf8(), &errore)) falliti += file + ": " + errore;
        // Desktops start only what may be run.
        QFile::setPermissions(file, QFile::permissions(file) | QFile::ExeOwner);
    }
    return falliti;
}
