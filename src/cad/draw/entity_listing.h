#pragma once
#include <QtCore/QString>

class Disegno;

// For diagnosis: writes a line for each entity of the drawing, or of its blocks, into a file of the temporary
// folder. Gives its name; empty when it could not be written.
QString ScriviElencoEntita(const Disegno&, bool deiBlocchi);
