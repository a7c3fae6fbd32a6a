#include "platform/paths.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QDir>
#include <QtCore/QFileInfo>
#include <QtCore/QStandardPaths>
#include <algorithm>

namespace {

struct Cartelle {
    QString Programma, Scrivibile;
};

Cartelle cercaCartelle(QString programma, QString scrivibile) {
    if (programma.isEmpty()) programma = qEnvironmentVariable("TRELVO_PROGRAMMA");
    if (programma.isEmpty()) programma = QCoreApplication::applicationDirPath();
    if (scrivibile.isEmpty()) scrivibile = qEnvironmentVariable("TRELVO_UTENTE");
    if (scrivibile.isEmpty()) {
        scrivibile = QFileInfo(programma).isWritable()
                         ? programma
                         : QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation) + "/Trelvo";
    }
    QDir().mkpath(scrivibile);
    return {ConBarraFinale(QDir(programma).absolutePath()), ConBarraFinale(QDir(scrivibile).absolutePath())};
}

Cartelle& cartelle() {
    static Cartelle uniche = cercaCartelle({}, {});
    return uniche;
}

// The same place in the user's folder, or nothing when the program folder serves.
QString copiaUtente(const QString& nome) {
    const auto& [programma, scrivibile] = cartelle();
    if (programma == scrivibile || !nome.startsWith(programma) || nome.startsWith(scrivibile)) return {};
    return scrivibile + nome.sliced(programma.size());
}

QString cerca(const QString& nome) {
    if (nome.isEmpty() || QFileInfo::exists(nome)) return nome;

    // From the top: the first part whose spelling differs is looked up in its folder.
    QString trovato = nome.startsWith('/') ? "/" : "";
    const QStringList parti = nome.split('/', Qt::SkipEmptyParts);
    for (qsizetype i = 0; i < parti.size(); i++) {
        QString parte = parti[i];
        if (!QFileInfo::exists(trovato + parte)) {
            const QStringList voci = QDir(trovato.isEmpty() ? "." : trovato)
                                         .entryList(QDir::AllEntries | QDir::Hidden | QDir::System);
            const auto voce = std::find_if(voci.begin(), voci.end(), [&](const QString& v) {
                return v.compare(parte, Qt::CaseInsensitive) == 0;
            });
            if (voce == voci.end()) return trovato + parti.mid(i).join('/') + (nome.endsWith('/') ? "/" : "");
            parte = *voce;
        }
        trovato += parte;
        if (i + 1 < parti.size() || nome.endsWith('/')) trovato += '/';
    }
    return trovato;
}

}  // namespace

QString PercorsoReale(const QString& percorso) {
    const QString nome = percorso.trimmed().replace('\\', '/');
    if (const QString copia = copiaUtente(nome); !copia.isEmpty()) {
        const QString trovato = cerca(copia);
        if (QFileInfo::exists(trovato)) return trovato;
    }
    return cerca(nome);
}

bool EsisteFile(const QString& percorso) {
    return QFileInfo(PercorsoReale(percorso)).isFile();
}

bool StessoPercorso(const QString& a, const QString& b) {
    return QFileInfo(PercorsoReale(a)).canonicalFilePath() == QFileInfo(PercorsoReale(b)).canonicalFilePath();
}

QString ConBarraFinale(const QString& percorso) {
    const QString nome = percorso.trimmed();
    return nome.endsWith('/') || nome.endsWith('\\') ? nome : nome + '/';
}

QString CartellaProgramma() {
    return cartelle().Programma;
}

QString PercorsoScrivibile(const QString& percorso) {
    const QString nome = percorso.trimmed().replace('\\', '/');
    const QString copia = copiaUtente(nome);
    if (copia.isEmpty()) return cerca(nome);
    QDir().mkpath(QFileInfo(copia).path());
    return cerca(copia);
}

void ImpostaCartelle(const QString& programma, const QString& scrivibile) {
    cartelle() = cercaCartelle(programma, scrivibile);
}
