#include "cad/editor/editor.h"
#include "cad/editor/selection_rectangle.h"
#include "cad/editor/view_commands.h"

// ZOOM FINESTRA: two corners of what shall fill the drawing area.

namespace {

class ComandoZoomFinestra : public ComandoInterattivo {
 public:
    int Codice() const override { return Comandi::ZoomFinestra; }
    bool VuolePuntoNudo() const override { return true; }
    CursoreArea Cursore() const override { return CursoreArea::Croce; }

    void Punto(Editor& editor, const Punto3& p) override {
        editor.ScriviCoordinate(p);
        if (!Primo) {
            Primo = p;
            return editor.ChiediAncora(TESTO("Inserire il secondo punto"));
        }
        ZoomSuFinestra(editor, *Primo, p, Codice());
        editor.Finito();
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Primo) DisegnaRettangoloElastico(pittore, *Primo, cursore);
    }

 private:
    std::optional<Punto3> Primo;
};

}  // namespace

void AvviaZoomFinestra(Editor& editor) {
    editor.Sospendi(std::make_unique<ComandoZoomFinestra>());
    editor.Chiedi(TESTO("ZOOM FINESTRA"), TESTO("Inserire il primo punto"));
}
