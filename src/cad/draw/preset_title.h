#pragma once
#include <QtCore/QStringList>

class Editor;

// Ready-made titles, one per line of a file of the program folder.
QStringList LeggiTitoli();
bool SalvaTitoli(const QStringList&);

// The title hangs on the cursor until a click places it; altezza in drawing units.
void AvviaTitolo(Editor&, const QString& titolo, double altezza);
