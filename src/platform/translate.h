#pragma once
#include <QtCore/QStringList>

// The interface language. The Italian text itself is the key, so Italian needs no dictionary; data/lingue/
// holds the others, kept complete by scripts/translations. Every text that a user sees passes through Traduci
// when it is shown. The literal stands directly in the brackets, or the dictionary misses it.
QString Traduci(const char* testo);
QString Traduci(const QString& testo);
// A word that other languages say differently here than elsewhere: Traduci("Annulla", "undo"). The context is
// a literal too, and is never shown.
QString Traduci(const char* testo, const char* contesto);

// Marks a text in a literal table for the dictionary; the reader of the table calls Traduci. A context
// travels with the text: TESTO("Taglia", "clipboard").
#define TESTO(testo, ...) testo __VA_OPT__("¦" __VA_ARGS__)

// As it reads in each language that there is, for names that another user's program may have given.
QStringList InOgniLingua(const char* testo);

// 0 Italian, 1 English, 2 German, 3 French, 4 Spanish, 5 Portuguese, 6 Czech, 7 Slovak. Also the buttons and
// dialogs of Qt change, so the program calls it at its start even for Italian. False when there is no
// dictionary for the language: then the texts are Italian.
bool ImpostaLingua(int lingua);
bool LinguaDisponibile(int lingua);
