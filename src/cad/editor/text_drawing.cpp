#include "cad/editor/piece_painter.h"
#include "cad/entities/drawing.h"
#include "cad/entities/text_layout.h"
#include "cad/tables/settings.h"

namespace {
constexpr double MinimaLeggibile = 3;  // pixels; of a smaller text only its lines are shown
}

void PittorePezzi::TracciaTesto(const PezzoTesto& testo) {
    const Tabelle& tabelle = Disegno_.Tab();
    const InfoStile& stile = StileDiTesto(testo.Stile, tabelle);
    const double altezza = testo.Altezza * testo.FattoreAltezza,
                 pixel = std::abs(altezza) / LaVista.UnitaPerPixel;
    const Punto lungo = Direzione(testo.Rotazione), su = Punto{-lungo.Nord, lungo.Est} * altezza;
    const std::vector<RigaDiTesto> righe = DisponiTesto(testo, tabelle);
    if (pixel < MinimaLeggibile) {
        for (const RigaDiTesto& riga : righe) {
            const Punto inizio = riga.Origine + su * 0.35;
            LaTela.Linea(Schermo(inizio), Schermo(inizio + lungo * riga.Larghezza));
        }
        return;
    }

    Riquadro occupato;
    for (const RigaDiTesto& riga : righe) {
        occupato.Allarga(riga.Origine);
        occupato.Allarga(riga.Origine + lungo * riga.Larghezza);
    }
    if (!occupato.ConMargine(2 * std::abs(altezza)).Tocca(Finestra)) return;
    if (Impostazioni_.DisegnaPuntoTesti) TracciaSimboloPunto(testo.Origine, 2, 3);
    if (const InfoFonte* fonte = FonteStile(stile, tabelle)) {
        // In pixels from where the text begins.
        const QPointF posto = Schermo(testo.Origine);
        PezzoTesto inPixel = testo;
        inPixel.Origine = {};
        inPixel.Altezza /= LaVista.UnitaPerPixel;
        VisitaTratti(inPixel, *fonte, tabelle, [&](Punto da, Punto a) {
            LaTela.Linea(posto + QPointF(da.Est, -da.Nord), posto + QPointF(a.Est, -a.Nord));
        });
        return;
    }
    const double larghezza = stile.Larghezza * testo.FattoreLarghezza / testo.FattoreAltezza;
    const Carattere carattere{stile.Famiglia, altezza / LaVista.UnitaPerPixel, larghezza, testo.Rotazione};
    for (const RigaDiTesto& riga : righe) LaTela.Testo(Schermo(riga.Origine), riga.Testo, carattere);
}
