#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"

// LINEA: a chain of separate lines, from point to point until the user ends it.

namespace {

class ComandoLinea : public ComandoInterattivo {
 public:
    explicit ComandoLinea(Disegno& disegno) : Op(disegno, Comandi::Linea) {}

    int Codice() const override { return Comandi::Linea; }
    QString Nome() const override { return TESTO("LINEA"); }
    std::optional<Punto3> UltimoPunto() const override { return Ultimo; }
    bool UsaOrto() const override { return true; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (Ultimo == p) return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        if (Ultimo) {
            InfoEntita linea = NuovaEntita(editor.disegno, 'L');
            linea.Punto1 = *Ultimo, linea.Punto2 = p;
            Op.Aggiungi(std::move(linea));
            Op.Conferma();
        }
        Ultimo = p;
        editor.ChiediAncora(TESTO("Inserire il secondo punto"));
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Ultimo) pittore.TracciaSegmento(*Ultimo, cursore, {});
    }

 private:
    Operazione Op;
    std::optional<Punto3> Ultimo;
};

}  // namespace

void AvviaLinea(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoLinea>(editor.disegno));
    editor.Chiedi(TESTO("LINEA"), TESTO("Inserire il primo punto"));
}
