#pragma once
#include <QtCore/QStringList>

#include "cad/tables/tables.h"

class Interlocutore;

// How a drawing file names the font of a text style.
QString NomeFontDxf(const InfoStile&, const Tabelle&);

// Gives the style the font of such a name; a shape font is loaded into the tables when it is needed. What
// this machine doesn't have is drawn with a similar one, and its name goes among those missing.
void ImpostaFontDxf(InfoStile&, const QString& nome, Tabelle&, Interlocutore&, QStringList& mancanti);
