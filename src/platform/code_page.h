#pragma once
#include <QtCore/QByteArray>
#include <QtCore/QString>

// The program's files hold text in Windows-1252, one byte a character.

QString DaWindows1252(QByteArrayView byte);

// Characters that the code page lacks become '?'.
QByteArray InWindows1252(QStringView testo);

// Keeps them as \U+XXXX instead, which the other one takes back.
QByteArray InWindows1252Esteso(QStringView testo);
QString DaWindows1252Esteso(QByteArrayView byte);

// The byte of one character, or -1 when the code page lacks it.
int ByteWindows1252(char16_t carattere);
