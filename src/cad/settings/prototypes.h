#pragma once
#include <QtCore/QString>

class Editor;

// New drawings may begin with the content of another one, its prototype: layers, styles, blocks.

enum class Prototipo { Cad, Planimetria, Profilo, Sezioni };

// The file that the settings name, empty for none. A relative name counts from the program folder.
QString FilePrototipo(Prototipo);

// Replaces the drawing by a new one, without asking about the old one. A prototype that is missing or damaged
// is told; then the drawing is empty.
void IniziaDisegno(Editor&, const QString& prototipo);
