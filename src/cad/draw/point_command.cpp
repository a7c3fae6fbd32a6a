#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"

// PUNTO: a point at every place given, until the user ends it.

namespace {

class ComandoPunto : public ComandoInterattivo {
 public:
    explicit ComandoPunto(Disegno& disegno) : Op(disegno, Comandi::Punto) {}

    int Codice() const override { return Comandi::Punto; }
    QString Nome() const override { return TESTO("PUNTO"); }

    void Punto(Editor& editor, const Punto3& p) override {
        InfoEntita punto = NuovaEntita(editor.disegno, 'P');
        punto.Punto1 = p;
        Op.Aggiungi(std::move(punto));
        Op.Conferma();
        editor.Richiedi(Traduci("Inserire il punto") + ' ' + editor.OrdineCoordinate());
    }

 private:
    Operazione Op;
};

}  // namespace

void AvviaPunto(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoPunto>(editor.disegno));
    editor.Chiedi(TESTO("PUNTO"), TESTO("Inserire il punto"));
}
