#pragma once
#include <QtCore/QStringList>

// Shortcuts to the program on the user's desktop and in the menu of applications. Gives those that failed,
// each with its reason.
QStringList CreaCollegamenti(const QString& nome, const QString& programma);
