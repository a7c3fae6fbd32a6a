#pragma once
#include <QtCore/QStringList>

#include "cad/tables/tables.h"

class Interlocutore;

// How a drawing file names the font of a text style.
QString NomeFontDxf(int font, const Tabelle&);

// InfoStile::Font for such a name; a shape font is loaded into the tables when it is needed. For a font that
// this machine doesn't have a similar one, and its name goes among those missing.
int FontDaNomeDxf(const QString& nome, Tabelle&, Interlocutore&, QStringList& mancanti);
