#include "cad/edit/edit_commands.h"
#include "cad/edit/picked_entity.h"
#include "cad/edit/picking.h"
#include "cad/edit/selected_entities.h"
#include "platform/numbers.h"
#include "platform/text.h"

// DIVIDI: an entity, then the number of its parts.

namespace {

constexpr int MassimoTratti = 100000;  // a slip of the keyboard must not fill the drawing with points

class ComandoDividi : public ComandoInterattivo {
 public:
    int Codice() const override { return Comandi::Dividi; }
    QString Nome() const override { return TESTO("DIVIDI"); }
    bool VuolePuntoNudo() const override { return true; }
    CursoreArea Cursore() const override { return Scelta ? CursoreArea::Croce : CursoreArea::Selezione; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (Scelta) return;
        Scelta = ScegliEntita(editor, p);
        if (!Scelta) return editor.Scrivi(Traduci("Entità non trovata o non valida"));
        editor.Richiedi(Traduci("Inserire il numero di tratti"));
    }

    bool Parola(Editor& editor, const QString& testo) override {
        if (!Scelta) return false;
        const std::optional<int> parti = LeggiIntero(testo);
        if (!parti) {
            editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        } else if (*parti < 2) {
            editor.Scrivi(Traduci("Il numero di tratti deve essere maggiore di 1"));
        } else if (*parti > MassimoTratti) {
            editor.Scrivi(Componi(Traduci("Il numero di tratti non può superare %s"), {MassimoTratti}));
        } else if (DividiEntita(editor.disegno, Scelta, *parti)) {
            editor.Scrivi(Traduci("Entità divisa"));
            editor.Finito();
        } else {
            const InfoEntita* e = editor.disegno.Trova(Scelta);
            editor.Scrivi(Traduci("Impossibile dividere l'entità selezionata") + ElencoTipi({e->Tipo}));
            editor.Finito();
        }
        return true;
    }

    void Elastico(const Editor& editor, const Punto3&, PittorePezzi& pittore) const override {
        EvidenziaScelta(editor, Scelta, pittore);
    }

 private:
    Handle Scelta = 0;
};

}  // namespace

void AvviaDividi(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoDividi>());
    editor.Richiedi(Traduci("DIVIDI") + ": " + Traduci("Selezionare l'entità da dividere"));
}
