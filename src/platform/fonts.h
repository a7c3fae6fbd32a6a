#pragma once
#include <QtCore/QStringList>

// The installed TrueType fonts: names of families in capitals, in order, and at the same place the file of
// each one's plain face.
struct FontTrueType {
    QStringList ElencoFontTrueType, ElencoFileTrueType;
};

// Read once: the numbers of fonts hold while the program runs.
const FontTrueType& CaricaFontTrueType();

// The installed font of that file name, with its path; without it the file that comes nearest.
QString FileFont(const QString& nome);
