#include "platform/online_update.h"

#include <openssl/evp.h>
#include <openssl/x509.h>

#include <QtCore/QCryptographicHash>
#include <QtCore/QEventLoop>
#include <QtCore/QFileInfo>
#include <QtCore/QTimer>
#include <QtNetwork/QNetworkAccessManager>
#include <QtNetwork/QNetworkReply>

#include "platform/ini_file.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr qint64 MassimoElenco = 64 * 1024;

const unsigned char* byte(const QByteArray& testo) {
    return reinterpret_cast<const unsigned char*>(testo.constData());
}

bool firmato(const QByteArray& testo, const QByteArray& firma, const QByteArray& chiave) {
    const unsigned char* inizio = byte(chiave);
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> pubblica(
        d2i_PUBKEY(nullptr, &inizio, long(chiave.size())), EVP_PKEY_free);
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> esame(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    return pubblica && EVP_DigestVerifyInit(esame.get(), nullptr, nullptr, nullptr, pubblica.get()) == 1 &&
           EVP_DigestVerify(esame.get(), byte(firma), firma.size(), byte(testo), testo.size()) == 1;
}

QString motivo(const QNetworkReply& risposta) {
    switch (risposta.error()) {
        case QNetworkReply::NoError:
        case QNetworkReply::OperationCanceledError:  // by the user
            return {};
        case QNetworkReply::HostNotFoundError:
        case QNetworkReply::UnknownNetworkError:
            return Traduci(
                "Per entrare in questa sezione del programma è richiesta una connessione internet "
                "attiva");
        case QNetworkReply::InsecureRedirectError:
            return Traduci(
                "Il server degli aggiornamenti rimanda a un indirizzo non sicuro: l'aggiornamento "
                "è stato interrotto.");
        default:
            return Componi(Traduci("L'aggiornamento non è stato ricevuto: %s"), {risposta.errorString()});
    }
}

// False with an empty error: the user gave up.
bool scarica(const QUrl& indirizzo, QFile& file, qint64 massimo, const std::function<bool(qint64)>& prosegui,
             QString& errore) {
    QNetworkAccessManager rete;
    QNetworkRequest richiesta(indirizzo);
    richiesta.setTransferTimeout();
    richiesta.setAttribute(QNetworkRequest::RedirectPolicyAttribute,
                           QNetworkRequest::NoLessSafeRedirectPolicy);
    richiesta.setRawHeader("Accept-Encoding", "identity");  // the bytes as they were signed
    const std::unique_ptr<QNetworkReply> risposta(rete.get(richiesta));

    QEventLoop attesa;
    QTimer timer;
    QObject::connect(risposta.get(), &QNetworkReply::finished, &attesa, &QEventLoop::quit);
    QObject::connect(risposta.get(), &QNetworkReply::readyRead, &attesa, [&] {
        const QByteArray ricevuti = risposta->readAll();
        if (file.size() + ricevuti.size() > massimo) {
            errore = Traduci(
                "Il file sul server è più grande di quanto dichiarato: l'aggiornamento è stato "
                "interrotto.");
        } else if (file.write(ricevuti) != ricevuti.size() || !file.flush()) {
            errore = file.errorString();
        }
        if (!errore.isEmpty()) risposta->abort();
    });
    timer.callOnTimeout(&attesa, [&] {
        if (!prosegui(file.size())) risposta->abort();
    });
    timer.start(100);
    if (!risposta->isFinished()) attesa.exec();
    if (errore.isEmpty()) errore = motivo(*risposta);
    return risposta->error() == QNetworkReply::NoError;
}

}  // namespace

std::optional<FonteAggiornamenti> FonteAggiornamenti::Impostata() {
    const FileIni ini(FileIniPrincipale());
    const FonteAggiornamenti fonte{
        ini.Testo("INTERNET", "Aggiornamenti"),
        QByteArray::fromBase64(ini.Testo("INTERNET", "ChiaveAggiornamenti").toLatin1())};
    if (fonte.Indirizzo.isEmpty() || fonte.Chiave.isEmpty()) return {};
    return fonte;
}

Aggiornamento ScaricaAggiornamento(const FonteAggiornamenti& fonte, int buildPresente,
                                   const Ricezione& ricezione) {
    const QUrl cartella(fonte.Indirizzo + (fonte.Indirizzo.endsWith('/') ? "" : "/"));
    if (cartella.scheme() != "https")
        return {Traduci("L'indirizzo degli aggiornamenti non è sicuro: deve cominciare con https://")};
    Aggiornamento esito{.Cartella = std::make_unique<QTemporaryDir>()};

    QFile elenco(esito.Cartella->filePath("VARDOUPGRADE.LST"));
    if (!elenco.open(QIODevice::WriteOnly)) return {elenco.errorString()};
    if (!scarica(
            cartella.resolved(QUrl("VARDOUPGRADE.LST")), elenco, MassimoElenco,
            [&](qint64) { return ricezione(0, 0); }, esito.Errore))
        return esito;
    const FileIni ini(elenco.fileName());
    const int build = ini.Intero("GEN", "Built");
    // The build is signed with the file, so that an old installer can't be passed off as a new one.
    const qint64 dimensione = ini.Testo("GEN", "Bytes").toLongLong();
    const QByteArray somma = ini.Testo("GEN", "Sha256").toLatin1();
    const QByteArray firma = QByteArray::fromBase64(ini.Testo("GEN", "Firma").toLatin1());
    if (!firmato("Trelvo " + QByteArray::number(build) + ' ' + QByteArray::number(dimensione) + ' ' + somma,
                 firma, fonte.Chiave)) {
        esito.Errore = Traduci("La firma dell'aggiornamento non è valida: non viene installato.");
        return esito;
    }
    if (build <= buildPresente) return esito;

    const QString nome = QString("Trelset-%1.run").arg(build);
    QFile file(esito.Cartella->filePath(nome));
    if (!file.open(QIODevice::ReadWrite)) return {file.errorString()};
    if (!scarica(
            cartella.resolved(QUrl(nome)), file, dimensione,
            [&](qint64 ricevuti) { return ricezione(ricevuti, dimensione); }, esito.Errore))
        return esito;
    QCryptographicHash ricevuto(QCryptographicHash::Sha256);
    if (!file.seek(0) || !ricevuto.addData(&file) || ricevuto.result().toHex() != somma) {
        esito.Errore =
            Traduci("Il file ricevuto è incompleto o diverso da quello pubblicato: non viene installato.");
        return esito;
    }
    file.close();
    file.setPermissions(QFile::ReadOwner | QFile::ExeOwner);
    if (QFileInfo(file).isExecutable()) {
        esito.Installatore = file.fileName();
    } else {
        esito.Errore = Componi(Traduci("Nella cartella %s non si possono eseguire programmi."),
                               {esito.Cartella->path()});
    }
    return esito;
}
