#include "platform/agg_canvas.h"

#include <agg_conv_stroke.h>
#include <agg_font_cache_manager.h>
#include <agg_font_freetype.h>
#include <agg_path_storage.h>
#include <agg_pixfmt_rgba.h>
#include <agg_rasterizer_scanline_aa.h>
#include <agg_renderer_scanline.h>
#include <agg_scanline_u.h>
#include <QtCore/QHash>

#include "platform/fonts.h"

namespace {

using Pixel = agg::pixfmt_bgra32_pre;
using Base = agg::renderer_base<Pixel>;
using Motore = agg::font_engine_freetype_int32;

agg::rgba8 colore(QRgb c) {
    return agg::rgba8(qRed(c), qGreen(c), qBlue(c), qAlpha(c)).premultiply();
}

}  // namespace

struct TelaAgg::Interno {
    agg::rendering_buffer Righe;
    Pixel Formato{Righe};
    Base Disegnatore{Formato};
    agg::rasterizer_scanline_aa<> Forma;
    agg::scanline_u8 Riga;
    agg::rgba8 Linea = colore(0xFF000000), Riempimento = colore(0);
    double Spessore = 1;
    Motore Font;
    agg::font_cache_manager<Motore> Glifi{Font};

    template <class Percorso>
    void Riempi(Percorso& percorso, const agg::rgba8& c) {
        Forma.reset();
        Forma.add_path(percorso);
        agg::render_scanlines_aa_solid(Forma, Riga, Disegnatore, c);
    }
};

TelaAgg::TelaAgg() : I(std::make_unique<Interno>()) {}
TelaAgg::~TelaAgg() = default;

void TelaAgg::Attacca(uchar* dati, int larghezza, int altezza, int bytePerRiga) {
    I->Righe.attach(dati, unsigned(larghezza), unsigned(altezza), bytePerRiga);
    I->Disegnatore.attach(I->Formato);
    I->Forma.clip_box(0, 0, larghezza, altezza);
}

void TelaAgg::ColoreLinea(QRgb c) {
    I->Linea = colore(c);
}

void TelaAgg::ColoreRiempimento(QRgb c) {
    I->Riempimento = colore(c);
}

void TelaAgg::SpessoreLinea(double pixel) {
    I->Spessore = pixel;
}

void TelaAgg::Rettangolo(double x1, double y1, double x2, double y2) {
    agg::path_storage percorso;
    percorso.move_to(x1, y1);
    percorso.line_to(x2, y1);
    percorso.line_to(x2, y2);
    percorso.line_to(x1, y2);
    percorso.close_polygon();
    I->Riempi(percorso, I->Riempimento);
    agg::conv_stroke<agg::path_storage> contorno(percorso);
    contorno.width(I->Spessore);
    contorno.line_join(agg::miter_join);
    I->Riempi(contorno, I->Linea);
}

void TelaAgg::Font(const QString& file, double altezza) {
    static QHash<QString, QByteArray> trovati;  // seeking takes longer than a whole picture
    QByteArray& percorso = trovati[file];
    if (percorso.isEmpty()) percorso = FileFont(file).toLocal8Bit();
    I->Font.load_font(percorso.constData(), 0, agg::glyph_ren_agg_gray8);
    I->Font.flip_y(true);
    I->Font.height(altezza);
}

void TelaAgg::Testo(double x, double y, const QString& testo) {
    agg::renderer_scanline_aa_solid<Base> disegnatore(I->Disegnatore);
    disegnatore.color(I->Linea);
    for (const char32_t lettera : testo.toStdU32String()) {
        const agg::glyph_cache* glifo = I->Glifi.glyph(lettera);
        if (!glifo) continue;
        I->Glifi.init_embedded_adaptors(glifo, x, y);
        agg::render_scanlines(I->Glifi.gray8_adaptor(), I->Glifi.gray8_scanline(), disegnatore);
        x += glifo->advance_x;
    }
}
