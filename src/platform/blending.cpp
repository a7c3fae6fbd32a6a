#include "platform/blending.h"

#include <agg_pixfmt_rgba.h>

#include <algorithm>

namespace {

using Colore = agg::rgba8;
using Ordine = agg::order_bgra;

template <template <class, class> class Operazione>
void Mescola(QRgb* sotto, const QRgb* sopra, int quanti, int opacita) {
    for (int i = 0; i < quanti; ++i) {
        Operazione<Colore, Ordine>::blend_pix(reinterpret_cast<uchar*>(sotto + i), uchar(qRed(sopra[i])),
                                              uchar(qGreen(sopra[i])), uchar(qBlue(sopra[i])), 255,
                                              uchar(opacita));
        sotto[i] |= 0xFF000000;
    }
}

void Copri(QRgb* sotto, const QRgb* sopra, int quanti, int opacita) {
    if (opacita == 255)
        std::copy_n(sopra, quanti, sotto);
    else
        Mescola<agg::comp_op_rgba_src_over>(sotto, sopra, quanti, opacita);
}

// The library has it only for an older kind of pixels: the brighter a pixel above, the further what lies
// below moves away from the middle.
template <class, class>
struct Contrasto {
    static void blend_pix(uchar* sotto, uchar r, uchar g, uchar b, uchar, uchar opacita) {
        const auto canale = [&](uchar& d, int s) {
            constexpr int Mezzo = 127;
            const int forza = (s * opacita - 127 * opacita) / 255;
            d = uchar(std::clamp(((d - Mezzo) * (2 * forza + 255)) / 256 + Mezzo, 0, 255));
        };
        canale(sotto[Ordine::R], r), canale(sotto[Ordine::G], g), canale(sotto[Ordine::B], b);
    }
};

}  // namespace

const std::vector<ModoMescola> ModiSovrapposizione = {{"Alpha (Standard)", Copri},
                                                      {"Exclusion", Mescola<agg::comp_op_rgba_exclusion>},
                                                      {"Sub", Mescola<agg::comp_op_rgba_minus>},
                                                      {"Add", Mescola<agg::comp_op_rgba_plus>},
                                                      {"Xor", Mescola<agg::comp_op_rgba_xor>},
                                                      {"Overlay", Mescola<agg::comp_op_rgba_overlay>},
                                                      {"Clear", Mescola<agg::comp_op_rgba_clear>},
                                                      {"ColorDodge", Mescola<agg::comp_op_rgba_color_dodge>},
                                                      {"HardLight", Mescola<agg::comp_op_rgba_hard_light>},
                                                      {"SoftLight", Mescola<agg::comp_op_rgba_soft_light>},
                                                      {"Difference", Mescola<agg::comp_op_rgba_difference>},
                                                      {"Contrast", Mescola<Contrasto>},
                                                      {"Lighten", Mescola<agg::comp_op_rgba_lighten>},
                                                      {"Darken", Mescola<agg::comp_op_rgba_darken>},
                                                      {"Src", Mescola<agg::comp_op_rgba_src>},
                                                      {"Dst", Mescola<agg::comp_op_rgba_dst>},
                                                      {"SrcAtop", Mescola<agg::comp_op_rgba_src_atop>},
                                                      {"DstAtop", Mescola<agg::comp_op_rgba_dst_atop>},
                                                      {"SrcIn", Mescola<agg::comp_op_rgba_src_in>},
                                                      {"DstIn", Mescola<agg::comp_op_rgba_dst_in>},
                                                      {"SrcOver", Mescola<agg::comp_op_rgba_src_over>},
                                                      {"DstOver", Mescola<agg::comp_op_rgba_dst_over>},
                                                      {"Screen", Mescola<agg::comp_op_rgba_screen>}};
