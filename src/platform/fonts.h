#pragma once
#include <QtCore/QStringList>

// The installed TrueType fonts: names of families in capitals, in order, and at the same place the file of
// each one's plain face.
struct FontTrueType {
    QStringList ElencoFontTrueType, ElencoFileTrueType;
};

FontTrueType CaricaFontTrueType();
