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
    return {ConBarraFinale(programma), ConBarraFinale(scrivibile)};
}

Cartelle& cartelle() {
    static Cartelle uniche = cercaCartelle({}, {});
    return uniche;
}

}  // namespace

QString PercorsoReale(const QString& percorso) {
    QString nome = percorso.trimmed().replace('\\', '/');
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

bool EsisteFile(const QString& percorso) {
    return QFileInfo(PercorsoReale(percorso)).isFile();
}

QString ConBarraFinale(const QString& percorso) {
    const QString nome = percorso.trimmed();
    return nome.endsWith('/') || nome.endsWith('\\') ? nome : nome + '/';
}

QString CartellaProgramma() {
    return cartelle().Programma;
}

QString CartellaScrivibile() {
    return cartelle().Scrivibile;
}

QString PercorsoScrivibile(const QString& percorso) {
    const auto& [programma, scrivibile] = cartelle();
    const QString nome = QString(percorso).replace('\\', '/');
    return nome.startsWith(programma) ? scrivibile + nome.sliced(programma.size()) : percorso;
}

void ImpostaCartelle(const QString& programma, const QString& scrivibile) {
    cartelle() = cercaCartelle(programma, scrivibile);
}
