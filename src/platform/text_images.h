#pragma once
#include "platform/canvas.h"

// The pixels of a 32-bit picture.
struct PixelImmagine {
    QRgb* Dati;
    int Larghezza, Altezza;
    qsizetype Passo;  // pixels per row
};

// Larger texts are few, and a painter's work.
inline constexpr double AltezzaTestoRapido = 60;

// Draws a line of text from kept pictures of its characters: a drawing shows thousands of texts at once.
void DisegnaTestoRapido(const PixelImmagine&, QPointF inizioBase, const QString& riga, const Carattere&,
                        QRgb colore);
