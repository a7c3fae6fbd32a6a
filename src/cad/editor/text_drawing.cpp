#include "cad/editor/piece_painter.h"
#include "cad/entities/drawing.h"
#include "cad/entities/text_layout.h"

void PittorePezzi::TracciaTesto(const PezzoTesto& testo) {
    const double altezza = testo.Altezza * testo.FattoreAltezza / LaVista.UnitaPerPixel;
    if (altezza < 2) return LaTela.Pixel(Schermo(testo.Origine));
    const Tabelle& tabelle = Disegno_.Tab();
    const InfoStile& stile = StileDiTesto(testo.Stile, tabelle);
    if (!RiquadroTesto(testo, tabelle).Tocca(Finestra)) return;
    const double larghezza = stile.Larghezza * testo.FattoreLarghezza / testo.FattoreAltezza;
    const Carattere carattere{FamigliaStile(stile), altezza, larghezza, testo.Rotazione};
    for (const RigaDiTesto& riga : DisponiTesto(testo, tabelle))
        LaTela.Testo(Schermo(riga.Origine), riga.Testo, carattere);
}
