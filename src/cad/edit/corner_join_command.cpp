#include "cad/aids/entity_finder.h"
#include "cad/edit/edit_commands.h"
#include "cad/edit/picked_entity.h"
#include "cad/edit/picking.h"

// RACCORDA: two lines that are to end at their corner.

namespace {

class ComandoRaccorda : public ComandoInterattivo {
 public:
    int Codice() const override { return Comandi::Raccorda; }
    QString Nome() const override { return TESTO("RACCORDA"); }
    bool VuolePuntoNudo() const override { return true; }
    CursoreArea Cursore() const override { return CursoreArea::Selezione; }

    void Punto(Editor& editor, const Punto3& p) override {
        const Handle scelta = ScegliEntita(editor, p, "L", Prima);
        if (!scelta)
            return editor.Scrivi(Traduci("L'entità selezionata non è corretta - Selezionare la prima linea"));
        if (!Prima) {
            Prima = scelta, SceltaPrima = p;
            return editor.Richiedi(Traduci("RACCORDA") + ": " + Traduci("Selezionare la seconda linea"));
        }
        editor.Scrivi(RaccordaLinee(editor.disegno, Prima, SceltaPrima, scelta, p, AperturaClic(editor))
                          ? Traduci("Linee raccordate")
                          : Traduci("Impossibile raccordare le linee selezionate"));
        editor.Finito();
    }

    void Elastico(const Editor& editor, const Punto3&, PittorePezzi& pittore) const override {
        EvidenziaScelta(editor, Prima, pittore);
    }

 private:
    Handle Prima = 0;
    ::Punto SceltaPrima;
};

}  // namespace

void AvviaRaccorda(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoRaccorda>());
    editor.disegno.DeselezionaTutto();
    editor.Richiedi(Traduci("RACCORDA") + ": " + Traduci("Selezionare la prima linea"));
}
