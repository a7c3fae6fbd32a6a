#include "output/plot/window_request.h"

#include "cad/editor/editor.h"
#include "cad/editor/selection_rectangle.h"

namespace {

class ComandoFinestraStampa : public ComandoInterattivo {
 public:
    explicit ComandoFinestraStampa(std::function<void(const Riquadro&)> presa) : Presa(std::move(presa)) {}

    int Codice() const override { return Comandi::StampaDisegno; }
    QString Nome() const override { return TESTO("STAMPA"); }
    bool VuolePuntoNudo() const override { return true; }
    CursoreArea Cursore() const override { return CursoreArea::Croce; }

    void Punto(Editor& editor, const Punto3& p) override {
        editor.ScriviCoordinate(p);
        Finestra.Allarga(p);
        if (Primo) {
            Presa(Finestra);
            return editor.Finito();
        }
        Primo = p;
        editor.ChiediAncora(TESTO("Inserire il secondo punto"));
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Primo) DisegnaRettangoloElastico(pittore, *Primo, cursore);
    }

 private:
    const std::function<void(const Riquadro&)> Presa;
    std::optional<Punto3> Primo;
    Riquadro Finestra;
};

}  // namespace

void ChiediFinestraStampa(Editor& editor, std::function<void(const Riquadro&)> presa) {
    editor.Avvia(std::make_unique<ComandoFinestraStampa>(std::move(presa)));
    editor.Chiedi(TESTO("STAMPA"), TESTO("Inserire il primo punto"));
}
