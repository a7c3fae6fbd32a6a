#include "cad/editor/editor.h"
#include "cad/editor/view_commands.h"

// PAN: the first point of the drawing comes to where the second one is.

namespace {

class ComandoPan : public ComandoInterattivo {
 public:
    int Codice() const override { return Comandi::Pan; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (!Primo) {
            Primo = p;
            return editor.ChiediAncora(TESTO("Inserire il secondo punto"), false);
        }
        SpostaVista(editor, *Primo, p, Codice());
        editor.Finito();
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (!Primo) return;
        constexpr int Croce = 2;
        pittore.TracciaSimboloPunto(*Primo, Croce, 3);
        pittore.TracciaSegmento(*Primo, cursore, {});
    }

 private:
    std::optional<Punto3> Primo;
};

}  // namespace

void AvviaPan(Editor& editor) {
    editor.Sospendi(std::make_unique<ComandoPan>());
    editor.Chiedi(TESTO("PAN"), TESTO("Inserire il primo punto"), false);
}
