#pragma once
#include <QtCore/QPoint>
#include <QtCore/QString>
#include <QtGui/QImage>

struct CursoreLetto {
    QImage Immagine;     // null when there is no such file or it holds no cursor
    QPoint PuntoAttivo;  // the pixel that points, from the upper left corner
};

// The first picture of a .CUR file.
CursoreLetto LeggiCursore(const QString& file);
