#pragma once
#include <QtGui/QRgb>
#include <vector>

// A way of mixing opaque pixels with what lies below them, which is opaque before and afterwards.
struct ModoMescola {
    const char* Nome;                                                          // the same in all languages
    void (*Mescola)(QRgb* sotto, const QRgb* sopra, int quanti, int opacita);  // to 255
};

// The first one just covers. Files keep the others by their numbers.
extern const std::vector<ModoMescola> ModiSovrapposizione;
