#pragma once
#include <QtCore/QStringList>

// Shortcuts to the program on the user's desktop and in the menu of applications. Gives those that failed,
// each with its reason. Those of another installation stay, and these get a number.
QStringList CreaCollegamenti(const QString& prodotto, const QString& programma);
