#include "cad/aids/ucs_rotation_command.h"

#include "cad/aids/piece_geometry.h"
#include "cad/aids/selection_phase.h"
#include "cad/geometry/curves.h"
#include "platform/text.h"

namespace {

Pezzo LatoPolilinea(const Vertice& da, const Vertice& al) {
    if (std::abs(da.Curvatura) < Tolleranza) return PezzoSegmento{{da, al}};
    return PezzoArco{ArcoDaCurvatura(da, al, da.Curvatura)};
}

// From the start to the end of the line, or of that side of the polyline which is nearest to p.
double DirezioneSegmento(const InfoEntita& e, Punto p) {
    if (e.Tipo == 'L') return AngoloDirezione(e.Punto1, e.Punto2);
    const std::vector<Vertice>& v = e.Vertici();
    double direzione = 0, minima = std::numeric_limits<double>::infinity();
    for (size_t i = 0; i + 1 < v.size(); ++i) {
        const double distanza = Distanza2D(p, PuntoVicino(p, LatoPolilinea(v[i], v[i + 1])));
        if (distanza < minima) minima = distanza, direzione = AngoloDirezione(v[i], v[i + 1]);
    }
    return direzione;
}

class ComandoRotazioneUcs : public ComandoInterattivo {
 public:
    explicit ComandoRotazioneUcs(std::function<void(double)> presa) : Presa(std::move(presa)) {}

    int Codice() const override { return Comandi::RotazioneUcs; }
    QString Nome() const override { return "IMPOSTA ROTAZIONE UCS"; }
    bool VuolePuntoNudo() const override { return true; }
    CursoreArea Cursore() const override { return CursoreArea::Selezione; }

    void Punto(Editor& editor, const Punto3& p) override {
        const int indice = CercaEntita(editor, p, "LO");
        if (indice < 0) return;
        editor.Scrivi(Componi(Traduci("Trovato: %s"), {1}));
        const double direzione = DirezioneSegmento(editor.disegno.ListaEntita()[indice], p);
        editor.Scrivi(Traduci("IMPOSTA ROTAZIONE UCS") + ": " + Traduci("Rotazione impostata correttamente"));
        Presa(direzione);
        editor.Finito();
    }

 private:
    const std::function<void(double)> Presa;
};

}  // namespace

void AvviaRotazioneUcs(Editor& editor, std::function<void(double)> presa) {
    editor.Avvia(std::make_unique<ComandoRotazioneUcs>(std::move(presa)));
    DeselezionaTutto(editor, false);
    editor.Richiedi(Traduci("IMPOSTA ROTAZIONE UCS") + ": " +
                    Traduci("Selezionare la linea/polilinea di riferimento"));
}
