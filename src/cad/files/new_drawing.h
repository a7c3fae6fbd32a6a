#pragma once
#include <QtCore/QString>

class Disegno;
class Editor;

// An empty drawing with the tables, values and window of a new one.
Disegno DisegnoVuoto(const Editor&);

// New drawings may begin with the content of another one, its prototype: layers, styles, blocks.

enum class Prototipo { Cad, Planimetria, Profilo, Sezioni };

// The file that the settings name, empty for none. A relative name counts from the program folder.
QString FilePrototipo(Prototipo);

// Whether "Nuovo" asks for the prototype each time; then the program starts without one.
bool ChiedePrototipo();

// A new drawing. A prototype that is missing or damaged is told; then the drawing is empty.
Disegno DisegnoDaPrototipo(Editor&, const QString& prototipo);
// Replaces the drawing by such a one, without asking about the old one.
void IniziaDisegno(Editor&, const QString& prototipo);
