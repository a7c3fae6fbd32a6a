#pragma once
#include <array>

// How points are shown: a shape, alone or inside a circle (+32), a square (+64) or both (+96). Sizes are half
// sizes relative to the point's size; 0 means that the part is missing. A circle or square around a cross is
// half as large.
struct StilePunto {
    enum Forma { Puntino, Niente, Croce, CroceDiagonale, Trattino } Forma;
    double Cerchietto, Quadrato;
    bool Simbolo() const { return Forma >= Croce || Cerchietto > 0 || Quadrato > 0; }
};

inline constexpr std::array CodiciStilePunto = {0,  1,  2,  3,  4,  32, 33, 34, 35, 36,
                                                64, 65, 66, 67, 68, 96, 97, 98, 99, 100};

// A code that is none of them is a dot.
constexpr StilePunto LeggiStilePunto(int codice) {
    const int forma = codice % 32;
    if (codice < 0 || codice > 100 || forma > 4) return {StilePunto::Puntino, 0, 0};
    const double intorno = forma == 2 || forma == 3 ? 0.5 : 1;
    return {static_cast<enum StilePunto::Forma>(forma), codice & 32 ? intorno : 0, codice & 64 ? intorno : 0};
}
