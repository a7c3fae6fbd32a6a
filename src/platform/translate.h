#pragma once
#include <QtCore/QString>

// The interface language. The Italian text itself is the key, so Italian needs no dictionary; data/lingue/ holds the
// others. Every text that a user sees passes through Traduci when it is shown.
QString Traduci(const char* testo);
QString Traduci(const QString& testo);

// Marks a text in a literal table for the dictionary; the reader of the table calls Traduci.
#define TESTO(testo) testo
