#include "platform/translate.h"

QString Traduci(const char* testo) { return Traduci(QString::fromUtf8(testo)); }
QString Traduci(const QString& testo) { return testo; }
