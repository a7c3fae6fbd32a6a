#pragma once
#include <QtCore/QStringList>

struct Email {
    QString Destinatario, Oggetto, Corpo;
    QStringList Allegati;  // files
};

// The message as a file that mail programs open ready to be sent. Empty when an attachment cannot be read.
QByteArray ComponiEmail(const Email& email);

// Shows the message, unsent, in the user's mail program.
bool InviaEmail(const Email& email);
