#include "platform/processes.h"

#include <fcntl.h>
#include <unistd.h>

#include <QtCore/QCoreApplication>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QProcess>
#include <QtCore/QSocketNotifier>
#include <QtCore/QStandardPaths>
#include <QtCore/QSysInfo>
#include <QtCore/QUrl>
#include <QtGui/QDesktopServices>
#include <csignal>

#include "platform/paths.h"
#include "platform/translate.h"

namespace {

// Finds the program and readies the process, or says why it cannot run.
EsitoAvvio prepara(QProcess& processo, const QStringList& comando, const QString& cartella) {
    if (comando.isEmpty()) return EsitoAvvio::FileNonTrovato;
    QString programma = PercorsoReale(comando.first());
    if (!programma.contains('/')) programma = QStandardPaths::findExecutable(programma);
    const QFileInfo file(programma);
    if (programma.isEmpty()) return EsitoAvvio::FileNonTrovato;
    if (!QFileInfo::exists(file.path())) return EsitoAvvio::PercorsoNonTrovato;
    if (!file.exists()) return EsitoAvvio::FileNonTrovato;
    if (!file.isFile() || !file.isExecutable()) return EsitoAvvio::NonEseguibile;

    processo.setProgram(file.absoluteFilePath());
    processo.setArguments(comando.sliced(1));
    if (!cartella.isEmpty()) processo.setWorkingDirectory(PercorsoReale(cartella));
    processo.setStandardInputFile(QProcess::nullDevice());
    processo.setStandardOutputFile(QProcess::nullDevice());
    processo.setStandardErrorFile(QProcess::nullDevice());
    return EsitoAvvio::Avviato;
}

}  // namespace

QStringList DividiComando(const QString& comando) {
    return EsisteFile(comando) ? QStringList(comando.trimmed()) : QProcess::splitCommand(comando);
}

QString MessaggioAvvio(EsitoAvvio esito) {
    switch (esito) {
        case EsitoAvvio::Avviato:
            return {};
        case EsitoAvvio::FileNonTrovato:
            return Traduci("File non trovato");
        case EsitoAvvio::PercorsoNonTrovato:
            return Traduci("Percorso non trovato");
        case EsitoAvvio::NonEseguibile:
            return Traduci("Formato dell'eseguibile non corretto");
    }
    return {};
}

EsitoAvvio AvviaProgramma(const QStringList& comando, const QString& cartella) {
    QProcess processo;
    const EsitoAvvio esito = prepara(processo, comando, cartella);
    if (esito != EsitoAvvio::Avviato) return esito;
    return processo.startDetached() ? EsitoAvvio::Avviato : EsitoAvvio::NonEseguibile;
}

EsitoAvvio EseguiProgramma(const QStringList& comando, const QString& cartella,
                           const std::function<bool()>& continua, int* uscita) {
    QProcess processo;
    const EsitoAvvio esito = prepara(processo, comando, cartella);
    if (esito != EsitoAvvio::Avviato) return esito;
    processo.start();
    if (!processo.waitForStarted()) return EsitoAvvio::NonEseguibile;
    while (!processo.waitForFinished(100) && processo.state() != QProcess::NotRunning) {
        if (continua()) continue;
        processo.kill();
        processo.waitForFinished();
    }
    if (uscita) *uscita = processo.exitStatus() == QProcess::NormalExit ? processo.exitCode() : -1;
    return EsitoAvvio::Avviato;
}

bool ApriConSistema(const QString& nome) {
    const QString reale = PercorsoReale(nome);
    if (QFileInfo::exists(reale)) {
        return QDesktopServices::openUrl(QUrl::fromLocalFile(QFileInfo(reale).absoluteFilePath()));
    }
    const QUrl indirizzo = QUrl::fromUserInput(nome);
    return !indirizzo.isLocalFile() && indirizzo.isValid() && QDesktopServices::openUrl(indirizzo);
}

// When it began, as the system counts it; empty when there is none of this number, or it has ended and only
// its parent has not noticed.
static QString InizioProcesso(qint64 processo) {
    QFile stato(QStringLiteral("/proc/%1/stat").arg(processo));
    if (!stato.open(QIODevice::ReadOnly)) return {};
    const QByteArray testo = stato.readAll();
    constexpr int Inizio = 19;  // counted behind the name, which may hold blanks
    const QList<QByteArray> campi = testo.sliced(testo.lastIndexOf(')') + 2).split(' ');
    return campi[0] == "Z" ? QString() : QString::fromLatin1(campi.value(Inizio));
}

// The handler of a signal may do hardly more than write into a pipe. Who ends a session sends both, one after
// the other.
void AscoltaSistema(const std::function<void()>& termina) {
    static int tubo[2];
    if (pipe2(tubo, O_CLOEXEC) != 0) return;
    auto* ascolto = new QSocketNotifier(tubo[0], QSocketNotifier::Read, qApp);
    QObject::connect(ascolto, &QSocketNotifier::activated, qApp, [ascolto, termina] {
        ascolto->setEnabled(false);
        termina();
    });
    for (const int segnale : {SIGTERM, SIGHUP})
        if (std::signal(segnale, SIG_IGN) != SIG_IGN)  // else who has started it wants it to stay
            std::signal(segnale, [](int) { [[maybe_unused]] const ssize_t n = write(tubo[1], "", 1); });
}

Esecuzione Esecuzione::Questa() {
    const qint64 processo = QCoreApplication::applicationPid();
    return {processo, InizioProcesso(processo), QSysInfo::machineHostName()};
}

std::optional<bool> Esecuzione::InCorso() const {
    if (Macchina != QSysInfo::machineHostName() || Inizio.isEmpty() || Questa().Inizio.isEmpty()) return {};
    return InizioProcesso(Processo) == Inizio;
}
