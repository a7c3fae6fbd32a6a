#pragma once
#include <QtCore/QString>
#include <QtGui/QIcon>
#include <functional>

class QBoxLayout;
class QToolButton;

// The picture icone/NAME.svg of the program folder, sharp at every size and scale, grey where it is disabled
// and with light lines in a dark theme. An unknown or empty name gives an empty icon.
QIcon Icona(const QString& nome);

// A button that shows only a picture; the text says what it does.
QToolButton* PulsanteIcona(QBoxLayout* dove, const QIcon&, const QString& spiegazione,
                           const std::function<void()>& azione);
