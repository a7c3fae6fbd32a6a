#pragma once
#include <QtCore/QString>
#include <QtGui/QIcon>

// The picture icone/NAME.svg of the program folder, sharp at every size and scale, grey where it is disabled
// and with light lines in a dark theme. An unknown or empty name gives an empty icon.
QIcon Icona(const QString& nome);
