#include "cad/editor/piece_painter.h"

#include "cad/editor/visible_colour.h"
#include "cad/entities/drawing.h"
#include "cad/entities/line_pattern.h"
#include "cad/geometry/curves.h"
#include "platform/painter_canvas.h"

namespace {

constexpr double FrecciaPixel = 0.05;  // how far a chord may leave its curve
const InfoTipoLinea Continua;

}  // namespace

PittorePezzi::PittorePezzi(Tela& tela, const Vista& vista, const Disegno& disegno,
                           const Impostazioni& impostazioni)
    : LaTela(tela),
      LaVista(vista),
      Disegno_(disegno),
      Impostazioni_(impostazioni),
      Finestra(vista.Finestra().ConMargine(100 * vista.UnitaPerPixel)) {}

void PittorePezzi::FissaPenna(const PennaTela& penna) {
    LaTela.ImpostaPenna(penna);
    PennaFissa = true;
}

void PittorePezzi::ImpostaColore(Colore colore) {
    if (PennaFissa) return;
    colore = ColoreVisibile(colore, Impostazioni_);
    if (colore == UltimoColore) return;
    UltimoColore = colore;
    LaTela.ImpostaPenna({RgbDaColore(colore)});
}

void PittorePezzi::Prepara(const Aspetto& aspetto) {
    ImpostaColore(Disegno_.ColoreEffettivo(aspetto.Colore, aspetto.Layer));
}

const InfoTipoLinea& PittorePezzi::TipoLinea(const Aspetto& aspetto) const {
    return PennaFissa ? Continua : Disegno_.TipoLineaEffettivo(aspetto.TipoLinea, aspetto.Layer);
}

void PittorePezzi::SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& aspetto) {
    Prepara(aspetto);
    TracciaSegmento(p1, p2, TipoLinea(aspetto), aspetto.Percorso);
}

void PittorePezzi::SuArco(const PezzoArco& arco, const Aspetto& aspetto) {
    Prepara(aspetto);
    TracciaArco(arco, TipoLinea(aspetto));
}

void PittorePezzi::SuEllisse(const PezzoEllisse& ellisse, const Aspetto& aspetto) {
    Prepara(aspetto);
    TracciaEllisse(ellisse, TipoLinea(aspetto));
}

void PittorePezzi::SuPunto(const Punto3& p, const Aspetto& aspetto) {
    Prepara(aspetto);
    TracciaSimboloPunto(p, Disegno_.Valori.StilePuntoCorrente, Disegno_.Valori.DimensionePunto);
}

void PittorePezzi::SuTesto(const PezzoTesto& testo, const Aspetto& aspetto) {
    Prepara(aspetto);
    TracciaTesto(testo);
}

void PittorePezzi::TracciaSegmento(Punto p1, Punto p2, const InfoTipoLinea& tipo, double percorso) {
    const Tratteggiatore tratti(tipo, Disegno_.Valori.ScalaTipoLinea, 2 * LaVista.UnitaPerPixel);
    if (tratti.Continuo() || Impostazioni_.ModoBozza) return LaTela.Linea(Schermo(p1), Schermo(p2));

    const double lunghezza = Lunghezza(p2 - p1);
    if (lunghezza == 0) return LaTela.Pixel(Schermo(p1));
    // Only the dashes that can be seen are laid.
    QPointF da(p1.Est, p1.Nord), a(p2.Est, p2.Nord);
    const QRectF finestra(QPointF(Finestra.MinEst, Finestra.MinNord),
                          QPointF(Finestra.MaxEst, Finestra.MaxNord));
    if (!RitagliaLinea(da, a, finestra)) return;
    const Punto verso = (p2 - p1) * (1 / lunghezza);
    const auto lungo = [&](QPointF p) { return Scalare(Punto{p.x(), p.y()} - p1, verso); };
    tratti.Percorri(percorso + lungo(da), percorso + lungo(a), Impostazioni_.LimiteTipoLinea,
                    [&](Tratto genere, double inizio, double fine) {
                        const Punto centro = p1 + verso * (inizio - percorso);
                        if (genere == Tratto::Linea)
                            return LaTela.Linea(Schermo(centro), Schermo(p1 + verso * (fine - percorso)));
                        if (genere == Tratto::Punto) return LaTela.Pixel(Schermo(centro));
                        // A chord of a curve draws the crosses whose centre lies on it.
                        if (inizio <= percorso || inizio > percorso + lunghezza) return;
                        const Punto braccio = verso * (fine - inizio), fianco{-braccio.Nord, braccio.Est};
                        LaTela.Linea(Schermo(centro - braccio), Schermo(centro + braccio));
                        LaTela.Linea(Schermo(centro - fianco), Schermo(centro + fianco));
                    });
}

// Chords of a curve, the dashes running on from one to the next.
template <class F>
void PittorePezzi::TracciaCurva(F punto, double inizio, double fine, int corde, const InfoTipoLinea& tipo) {
    const Tratteggiatore tratti(tipo, Disegno_.Valori.ScalaTipoLinea, 2 * LaVista.UnitaPerPixel);
    const bool continua = tratti.Continuo() || Impostazioni_.ModoBozza;
    Punto prima = punto(inizio);
    double percorso = 0;
    for (int i = 1; i <= corde; ++i) {
        const Punto poi = punto(i == corde ? fine : inizio + (fine - inizio) * i / corde);
        if (continua) {
            LaTela.Linea(Schermo(prima), Schermo(poi));
        } else if (const double lunghezza = Lunghezza(poi - prima); lunghezza > 0) {
            TracciaSegmento(prima, poi, tipo, percorso);
            percorso += lunghezza;
        }
        prima = poi;
    }
}

// At least as many as the user wants for a full turn, while they are longer than a pixel.
int PittorePezzi::Corde(double raggio, double ampiezza) const {
    const double volute = std::min(Impostazioni_.PrecisioneCerchio / (2 * PiGreco), raggio) * ampiezza;
    return std::max(NumeroCorde(raggio, ampiezza, FrecciaPixel), int(volute));
}

void PittorePezzi::TracciaArco(const Arco& arco, const InfoTipoLinea& tipo) {
    const double raggio = arco.Raggio / LaVista.UnitaPerPixel;
    if (raggio < 0.5) return LaTela.Pixel(Schermo(arco.Centro));
    const int corde = Corde(raggio, arco.Ampiezza());
    TracciaCurva([&](double angolo) { return arco.In(angolo); }, arco.Inizio, arco.Fine, corde, tipo);
}

void PittorePezzi::TracciaEllisse(const Ellisse& ellisse, const InfoTipoLinea& tipo) {
    const double raggio = Lunghezza(ellisse.AsseMaggiore) / LaVista.UnitaPerPixel;
    if (raggio < 0.5) return LaTela.Pixel(Schermo(ellisse.Centro));
    const int corde = Corde(raggio, ellisse.Ampiezza());
    TracciaCurva([&](double t) { return ellisse.In(t); }, ellisse.Inizio, ellisse.Fine, corde, tipo);
}
