#include "cad/aids/entity_finder.h"
#include "cad/edit/edit_commands.h"
#include "cad/edit/stretch.h"
#include "cad/editor/selection_rectangle.h"
#include "platform/text.h"

// STIRA: windows around the parts that are to move, then where from and where to.

namespace {

class ComandoStira : public ComandoInterattivo {
 public:
    int Codice() const override { return Comandi::Stira; }
    QString Nome() const override { return TESTO("STIRA"); }
    std::optional<Punto3> UltimoPunto() const override { return Base; }
    bool UsaOrto() const override { return true; }
    bool VuolePuntoNudo() const override { return !Scelte; }
    CursoreArea Cursore() const override { return Scelte ? CursoreArea::Osnap : CursoreArea::Selezione; }
    const char* ComeFinisce() const override {
        return Scelte ? ComandoInterattivo::ComeFinisce() : TESTO("Invio o tasto destro: fine selezione");
    }

    void Punto(Editor& editor, const Punto3& p) override {
        if (!Scelte) {
            Finestra(editor, p);
        } else if (!Base) {
            Base = p;
            editor.ChiediAncora(TESTO("Inserire il secondo punto"));
        } else {
            const int toccati = StiraEntita(editor.disegno, Finestre, ::Punto(p) - *Base);
            if (toccati == 1) editor.Scrivi(Traduci("1 blocco toccato, non spostato"));
            if (toccati > 1) editor.Scrivi(Componi(Traduci("%s blocchi toccati, non spostati"), {toccati}));
            editor.disegno.DeselezionaTutto();
            editor.Finito();
        }
    }

    // The right click and Esc end the windows, but cancel the displacement.
    void Conferma(Editor& editor) override {
        Angolo.reset();
        if (Scelte || Trovate == 0) return editor.Interrompi();
        Scelte = true;
        editor.Chiedi(TESTO("STIRA"), TESTO("Inserire il punto base"));
    }
    void Annulla(Editor& editor) override { Conferma(editor); }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Angolo) DisegnaFinestraSelezione(pittore, *Angolo, cursore);
        if (Base) pittore.TracciaSegmento(*Base, cursore, {});
    }

 private:
    void Finestra(Editor& editor, ::Punto p) {
        if (!Angolo) {
            Angolo = p;
            return editor.Scrivi(Traduci("Inserire il secondo punto"));
        }
        const FinestraSelezione finestra{*Angolo, p};
        Angolo.reset();
        Finestre.push_back(finestra.Zona());
        const std::vector<int> trovate = CercaEntita(editor, finestra);
        for (int indice : trovate) editor.disegno.Seleziona(indice);
        const int numero = int(trovate.size()) + AttributiInFinestra(editor.disegno, finestra.Zona());
        Trovate += numero;
        editor.Scrivi(Componi(Traduci("Trovati: %s"), {numero}));
    }

    std::optional<::Punto> Angolo;  // the first corner of a window
    std::vector<Riquadro> Finestre;
    int Trovate = 0;
    bool Scelte = false;  // the windows are done
    std::optional<Punto3> Base;
};

}  // namespace

void AvviaStira(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoStira>());
    editor.disegno.DeselezionaTutto();
    editor.Richiedi(Traduci("STIRA") + ": " + Traduci("Selezionare le entità"));
}
