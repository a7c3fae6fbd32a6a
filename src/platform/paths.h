#pragma once
#include <QtCore/QString>

// Names of files as the program's data hold them: '\' or '/' between folders, capitals as it comes.

// The name under which the file or folder is really on the disk. What does not exist keeps the given
// spelling, inside the real folder. Every routine of ours that opens a file passes its name through here.
QString PercorsoReale(const QString& percorso);
bool EsisteFile(const QString& percorso);
bool StessoPercorso(const QString& a, const QString& b);  // to a file or folder that exists

// The trimmed path, ending in a separator.
QString ConBarraFinale(const QString& percorso);

// The folder of the executable and of the files shipped with it. Ends in '/', as all folders here.
QString CartellaProgramma();

// The path to write under, for a path that may lie in the program folder: there, or in a folder of the user
// when it is read-only. In that case PercorsoReale finds the user's copy of a file before the shipped one, so
// that nobody else needs to know. FileSicuro uses it by itself.
QString PercorsoScrivibile(const QString& percorso);

// Other folders than the machine's, for tests; empty restores. The environment does the same with
// TRELVO_PROGRAMMA and TRELVO_UTENTE.
void ImpostaCartelle(const QString& programma, const QString& scrivibile);
