#include "platform/email.h"

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QTemporaryFile>
#include <QtCore/QUrl>
#include <QtCore/QUuid>
#include <algorithm>

#include "platform/paths.h"
#include "platform/processes.h"

namespace {

QByteArray inBase64(const QByteArray& byte) {
    constexpr int Colonne = 76;
    const QByteArray codice = byte.toBase64();
    QByteArray righe;
    righe.reserve(codice.size() + codice.size() / Colonne * 2 + 2);
    for (qsizetype i = 0; i < codice.size(); i += Colonne) righe += codice.mid(i, Colonne) + "\r\n";
    return righe;
}

// Headers are short lines of ASCII. Anything else goes in as encoded words, each of whole characters. Line
// ends would begin a header of their own.
QByteArray intestazione(const QString& testo) {
    const QString riga = testo.simplified();
    const bool semplice =
        riga.size() < 60 && std::all_of(riga.begin(), riga.end(), [](QChar c) { return c < QChar(0x7F); });
    if (semplice) return riga.toLatin1();
    QByteArray parole, pezzo;
    const auto chiudi = [&] {
        if (!parole.isEmpty()) parole += "\r\n ";
        parole += "=?UTF-8?B?" + pezzo.toBase64() + "?=";
        pezzo.clear();
    };
    for (const char32_t carattere : riga.toStdU32String()) {
        const QByteArray byte = QString::fromUcs4(&carattere, 1).toUtf8();
        if (pezzo.size() + byte.size() > 42) chiudi();
        pezzo += byte;
    }
    chiudi();
    return parole;
}

}  // namespace

QByteArray ComponiEmail(const Email& email) {
    const QByteArray confine = "parte-" + QUuid::createUuid().toByteArray(QUuid::Id128);
    QByteArray testo = "X-Unsent: 1\r\nTo: " + email.Destinatario.simplified().toUtf8() +
                       "\r\nSubject: " + intestazione(email.Oggetto) +
                       "\r\nMIME-Version: 1.0\r\nContent-Type: multipart/mixed; boundary=\"" + confine +
                       "\"\r\n\r\n";
    testo += "--" + confine +
             "\r\nContent-Type: text/plain; charset=UTF-8\r\nContent-Transfer-Encoding: base64\r\n\r\n" +
             inBase64(email.Corpo.toUtf8());
    for (const QString& nome : email.Allegati) {
        QFile file(PercorsoReale(nome));
        if (!file.open(QIODevice::ReadOnly)) return {};
        testo += "--" + confine +
                 "\r\nContent-Type: application/octet-stream\r\nContent-Transfer-Encoding: base64\r\n"
                 "Content-Disposition: attachment;\r\n filename*=UTF-8''" +
                 QUrl::toPercentEncoding(QFileInfo(file).fileName()) + "\r\n\r\n" + inBase64(file.readAll());
    }
    return testo + "--" + confine + "--\r\n";
}

bool InviaEmail(const Email& email) {
    const QByteArray testo = ComponiEmail(email);
    QTemporaryFile file(QDir::tempPath() + "/Trelvo-XXXXXX.eml");
    if (testo.isEmpty() || !file.open() || file.write(testo) != testo.size() || !file.flush()) return false;
    file.close();
    const bool aperta = ApriConSistema(file.fileName());
    file.setAutoRemove(!aperta);  // the mail program reads it later
    return aperta;
}
