#include "platform/single_instance.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <QtCore/QFile>
#include <QtCore/QStandardPaths>
#include <QtNetwork/QLocalSocket>

IstanzaUnica::IstanzaUnica(const QString& nome, std::function<void()> richiamata) {
    constexpr int Attesa = 2000;  // ms; the first copy answers even while it is busy
    const QString base = QStandardPaths::writableLocation(QStandardPaths::RuntimeLocation) + '/' + nome;
    blocco = open(QFile::encodeName(base + ".lock").constData(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    // Where no lock can be made at all, the program had better start twice than never.
    prima = blocco < 0 || flock(blocco, LOCK_EX | LOCK_NB) == 0;
    if (!prima) {
        QLocalSocket chiamata;
        chiamata.connectToServer(base + ".socket");
        chiamata.waitForConnected(Attesa);
        return;
    }
    QObject::connect(&ascolto, &QLocalServer::newConnection, &ascolto, [this, richiamata] {
        while (QLocalSocket* chiamata = ascolto.nextPendingConnection()) chiamata->deleteLater();
        richiamata();
    });
    QLocalServer::removeServer(base + ".socket");  // left by a crash
    ascolto.setSocketOptions(QLocalServer::UserAccessOption);
    ascolto.listen(base + ".socket");
}

IstanzaUnica::~IstanzaUnica() {
    ascolto.close();
    if (blocco >= 0) close(blocco);
}
