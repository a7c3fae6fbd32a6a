#include "cad/editor/picture.h"
#include "cad/entities/drawing.h"
#include "cad/tables/settings.h"

namespace {

constexpr int LatoManiglia = 4;  // pixels from its middle

// Texts, and what is too small for grips, stand in the colour of the grips; on a dark background in a lighter
// one, or blue could not be read.
QRgb ColoreLeggibile(const Impostazioni& i) {
    const bool scuro = qGray(RgbDaColore(i.ColoreSfondo)) < 128;
    return RgbDaColore(scuro ? i.ColorePuntoControllo | 0x7F7F7F : i.ColorePuntoControllo);
}

// Redraws an entity dotted in the colour of the background, so that it looks dashed, and gathers the points
// where it gets a grip.
class Evidenziatore : public RicevitorePezzi {
 public:
    Evidenziatore(const InfoEntita& e, PittorePezzi& pittore) : E(e), Pittore(pittore) {}

    void Disegna() {
        const QRgb sfondo = RgbDaColore(Pittore.DiImpostazioni().ColoreSfondo);
        Pittore.FissaPenna({sfondo, StilePenna::Punteggiata});
        VisitaPezzi(E, Pittore.DiDisegno(), *this);
        DisegnaManiglie();
        Pittore.LiberaPenna();
    }

 private:
    bool Inserimento() const { return E.Tipo == 'K'; }
    void Maniglia(Punto p) {
        if (Maniglie.empty() || Maniglie.back() != p) Maniglie.push_back(p);
    }

    // Ends and middle; of a full turn the centre and the ends of its axes.
    template <class Curva>
    void ManiglieCurva(const Curva& curva) {
        if (Inserimento()) return;
        if (curva.Ampiezza() < 2 * PiGreco - Tolleranza) {
            for (int meta = 0; meta <= 2; ++meta)
                Maniglia(curva.In(curva.Inizio + meta * curva.Ampiezza() / 2));
        } else {
            Maniglia(curva.Centro);
            for (int quarto = 0; quarto < 4; ++quarto) Maniglia(curva.In(quarto * PiGreco / 2));
        }
    }

    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& a) override {
        Pittore.SuSegmento(p1, p2, a);
        if (Inserimento() || E.Arrotondata) return;
        Maniglia(p1);
        if (E.Tipo == 'L') Maniglia(Punto(p1) + (Punto(p2) - p1) * 0.5);
        Maniglia(p2);
    }
    void SuArco(const PezzoArco& arco, const Aspetto& a) override {
        Pittore.SuArco(arco, a);
        ManiglieCurva<Arco>(arco);
    }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto& a) override {
        Pittore.SuEllisse(ellisse, a);
        ManiglieCurva<Ellisse>(ellisse);
    }
    void SuPunto(const Punto3& p, const Aspetto& a) override {
        if (Inserimento()) return;
        Pittore.SuPunto(p, a);
        Maniglia(p);
    }
    void SuTesto(const PezzoTesto& testo, const Aspetto& a) override {
        Testi.push_back({testo, a});
        if (!Inserimento()) Maniglia(testo.Origine);
    }
    void SuRiempimento(const InfoEntita& e, const Aspetto& a) override {
        if (!Inserimento())
            for (const Lato& lato : e.Lati()) Maniglia(lato.P1);
        if (e.Parti().Tratteggio != TratteggioPieno) return Pittore.SuRiempimento(e, a);
        // A solid fill is striped.
        const QColor sfondo(RgbDaColore(Pittore.DiImpostazioni().ColoreSfondo));
        Pittore.SuTela().Poligono(Pittore.ContorniSchermo(e.Parti()), QBrush(sfondo, Qt::BDiagPattern));
    }

    // Squares that grow lighter towards their middle.
    void DisegnaManiglie() {
        if (E.Arrotondata)
            for (const Vertice& v : E.Vertici()) Maniglia(v);
        if (Inserimento()) Maniglia(E.Punto1);
        for (const InfoEntita& attributo : E.Parti().Attributi) Maniglia(attributo.Punto1);

        Pittore.FissaPenna({ColoreLeggibile(Pittore.DiImpostazioni())});
        for (const auto& [testo, aspetto] : Testi) Pittore.SuTesto(testo, aspetto);
        const Colore colore = Pittore.DiImpostazioni().ColorePuntoControllo;
        const Colore sfumature[] = {colore & 0xE0E0E0, colore, colore | 0x3F3F3F, colore | 0x7F7F7F};
        for (int i = 0; i < LatoManiglia; ++i) {
            Pittore.FissaPenna({RgbDaColore(sfumature[i])});
            for (Punto p : Maniglie) Quadrato(Pittore.Schermo(p), LatoManiglia - i);
        }
    }
    void Quadrato(QPointF centro, int lato) {
        const QPointF p[] = {{-1., -1.}, {1., -1.}, {1., 1.}, {-1., 1.}, {-1., -1.}};
        for (int i = 0; i < 4; ++i) Pittore.SuTela().Linea(centro + p[i] * lato, centro + p[i + 1] * lato);
    }

    const InfoEntita& E;
    PittorePezzi& Pittore;
    std::vector<Punto> Maniglie;
    std::vector<std::pair<PezzoTesto, Aspetto>> Testi;
};

}  // namespace

// What is smaller than its grips only takes their colour.
void Evidenzia(const InfoEntita& e, const Riquadro& riquadro, PittorePezzi& pittore) {
    const double maniglie = 2 * LatoManiglia * pittore.DiVista().UnitaPerPixel;
    if (riquadro.Larghezza() > maniglie || riquadro.Altezza() > maniglie || e.Tipo == 'P') {
        return Evidenziatore(e, pittore).Disegna();
    }
    pittore.FissaPenna({ColoreLeggibile(pittore.DiImpostazioni())});
    VisitaPezzi(e, pittore.DiDisegno(), pittore);
    pittore.LiberaPenna();
}
