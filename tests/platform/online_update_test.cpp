#include "platform/online_update.h"

#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QProcess>
#include <QtNetwork/QSslConfiguration>
#include <QtNetwork/QSslKey>
#include <QtNetwork/QSslServer>
#include <QtNetwork/QSslSocket>

#include "platform/processes.h"
#include "platform/safe_file.h"

namespace {

QByteArray leggi(const QString& nome) {
    QFile file(nome);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

// A server on this machine, which only this test trusts, with build 35 as scripts/publish makes it.
class OnlineUpdate : public testing::Test {
 protected:
    QTemporaryDir cartella;
    QSslServer server;
    QStringList chiesti;
    QMap<QString, QByteArray> risposte;  // whole, with their headers
    const QSslConfiguration prima = QSslConfiguration::defaultConfiguration();
    FonteAggiornamenti fonte;

    QString In(const QString& nome) { return cartella.filePath(nome); }
    static void Esegui(const QString& programma, const QStringList& argomenti) {
        ASSERT_EQ(QProcess::execute(programma, argomenti), 0) << programma.toStdString();
    }
    QByteArray ChiavePubblica(const QString& nome) {
        Esegui("openssl", {"genpkey", "-algorithm", "ed25519", "-out", In(nome)});
        Esegui("openssl", {"pkey", "-in", In(nome), "-pubout", "-outform", "DER", "-out", In(nome + ".pub")});
        return leggi(In(nome + ".pub"));
    }
    static QByteArray Risposta(const QByteArray& contenuto) {
        return "HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n" + contenuto;
    }

    void SetUp() override {
        Esegui("openssl", {"req", "-x509", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:prime256v1",
                           "-nodes", "-subj", "/CN=prova", "-addext", "subjectAltName=IP:127.0.0.1",
                           "-keyout", In("tls.key"), "-out", In("tls.crt")});
        const QSslCertificate certificato(leggi(In("tls.crt")));
        QSslConfiguration sicuro = prima;
        sicuro.setLocalCertificate(certificato);
        sicuro.setPrivateKey(QSslKey(leggi(In("tls.key")), QSsl::Ec));
        server.setSslConfiguration(sicuro);
        QSslConfiguration fidato = prima;
        fidato.setCaCertificates({certificato});
        QSslConfiguration::setDefaultConfiguration(fidato);

        QObject::connect(&server, &QTcpServer::pendingConnectionAvailable, &server, [this] {
            QTcpSocket* cliente = server.nextPendingConnection();
            QObject::connect(cliente, &QTcpSocket::readyRead, cliente, [this, cliente] {
                chiesti += QString(cliente->readAll()).section(' ', 1, 1).section('/', -1);
                if (!risposte.contains(chiesti.last())) return;  // silent
                cliente->write(risposte[chiesti.last()]);
                cliente->disconnectFromHost();
            });
        });
        ASSERT_TRUE(server.listen(QHostAddress::LocalHost));
        fonte = {QString("https://127.0.0.1:%1/nuovo").arg(server.serverPort()), ChiavePubblica("chiave")};

        QDir().mkdir(In("disco"));
        ASSERT_TRUE(ScriviFile(In("disco/Trelset"), "#!/bin/sh\necho installato >\"$1\"\n"));
        QFile::setPermissions(In("disco/Trelset"), QFile::ReadOwner | QFile::ExeOwner);
        Esegui("scripts/publish", {In("disco"), "35", In("chiave"), In("server")});
        for (const QString& nome : QDir(In("server")).entryList(QDir::Files))
            risposte[nome] = Risposta(leggi(In("server/" + nome)));
    }
    void TearDown() override { QSslConfiguration::setDefaultConfiguration(prima); }

    Aggiornamento Scarica(int presente = 34) {
        chiesti.clear();
        return ScaricaAggiornamento(fonte, presente, [](qint64, qint64) { return true; });
    }
};

TEST_F(OnlineUpdate, a_newer_installer_arrives_ready_to_run) {
    QString cartellaPrivata;
    {
        const Aggiornamento nuovo = Scarica();
        ASSERT_EQ(nuovo.Errore, "");
        cartellaPrivata = nuovo.Cartella->path();
        EXPECT_FALSE(QFile::permissions(cartellaPrivata) & (QFile::ReadGroup | QFile::ReadOther));
        EXPECT_EQ(EseguiProgramma({nuovo.Installatore, In("segno")}, {}, [] { return true; }),
                  EsitoAvvio::Avviato);
        EXPECT_EQ(leggi(In("segno")), "installato\n");
    }
    EXPECT_FALSE(QFile::exists(cartellaPrivata));

    const Aggiornamento nessuno = Scarica(35);
    EXPECT_EQ(nessuno.Errore + nessuno.Installatore, "");
    EXPECT_EQ(chiesti, QStringList("VARDOUPGRADE.LST"));

    risposte.remove("Trelset-35.run");
    const Aggiornamento lasciato =
        ScaricaAggiornamento(fonte, 34, [](qint64, qint64 totali) { return totali == 0; });
    EXPECT_EQ(lasciato.Errore + lasciato.Installatore, "");
}

TEST_F(OnlineUpdate, what_is_not_as_signed_is_refused_with_its_reason) {
    const QString elenco = "VARDOUPGRADE.LST", file = "Trelset-35.run";
    const QByteArray altraChiave = ChiavePubblica("altra");
    const auto buone = risposte;
    const FonteAggiornamenti buona = fonte;
    const struct {
        const char* Motivo;
        std::function<void()> Guasto;
    } casi[] = {
        {"firma", [&] { fonte.Chiave = altraChiave; }},
        {"firma", [&] { fonte.Chiave = "nessuna chiave"; }},
        {"firma", [&] { risposte[elenco] = Risposta("<html>"); }},
        {"firma", [&] { risposte[elenco].replace("Built=35", "Built=36"); }},
        {"diverso", [&] { risposte[file].back() ^= 1; }},
        {"incompleto", [&] { risposte[file].chop(10); }},
        {"non è stato ricevuto",
         [&] { risposte[file].replace("Connection: close", "Content-Length: 1000000").chop(10); }},
        {"più grande", [&] { risposte[file] += 'x'; }},
        {"più grande", [&] { risposte[elenco] += QByteArray(100000, ' '); }},
        {"non è stato ricevuto",
         [&] { risposte[file] = "HTTP/1.1 404 Not Found\r\nConnection: close\r\n\r\n"; }},
        {"indirizzo non sicuro",
         [&] {
             risposte[file] =
                 "HTTP/1.1 302 Found\r\nLocation: http://127.0.0.1/x\r\nContent-Length: 0\r\n\r\n";
         }},
        {"https://", [&] { fonte.Indirizzo.replace("https", "http"); }},
        {"non è stato ricevuto", [&] { QSslConfiguration::setDefaultConfiguration(prima); }},  // not trusted
    };
    for (const auto& caso : casi) {
        risposte = buone;
        fonte = buona;
        caso.Guasto();
        const Aggiornamento esito = Scarica();
        EXPECT_TRUE(esito.Errore.contains(caso.Motivo)) << caso.Motivo << ": " << esito.Errore.toStdString();
        EXPECT_EQ(esito.Installatore, "") << caso.Motivo;
    }
}

}  // namespace
