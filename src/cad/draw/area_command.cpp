#include "cad/draw/current_hatch.h"
#include "cad/draw/draw_commands.h"

// AREA and FACCIA 3D: a filled outline from point to point; a face is complete with four. It stands in the
// drawing from its second point on, but is closed and filled only at the end, so that it hides nothing while
// the user follows what lies below.

namespace {

class ComandoArea : public ComandoInterattivo {
 public:
    enum Modo { Area = Comandi::Area, Faccia = Comandi::Faccia3D };

    ComandoArea(Disegno& disegno, Modo modo) : IlModo(modo), Op(std::in_place, disegno, modo) {}

    int Codice() const override { return IlModo; }
    QString Nome() const override { return IlModo == Area ? TESTO("AREA") : TESTO("FACCIA 3D"); }
    std::optional<Punto3> UltimoPunto() const override { return Ultimo; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (Ultimo == p) return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        if (Ultimo) AggiungiLato(editor.disegno, p);
        if (!Ultimo) Primo = p;
        Ultimo = p;
        if (IlModo == Faccia && NumeroLati == 3) {
            Termina(editor);
            editor.Finito();
        } else {
            editor.ChiediAncora(TESTO("Inserire il secondo punto"));
        }
    }

    void Termina(Editor& editor) override {
        const bool chiusa = Ultimo == Primo;
        if (NumeroLati >= (chiusa ? 3 : 2)) {
            if (!chiusa) AggiungiLato(editor.disegno, Primo);
            Op->Modifica(Entita, [&](InfoEntita& e) {
                AssegnaTratteggioCorrente(editor, e.ModificaParti());
                e.ModificaParti().ColoreRiempimento = editor.disegno.Valori.ColoreCorrente;
            });
            Op->Conferma();
        }
        Op.reset();  // takes back what is no outline
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Ultimo) pittore.TracciaSegmento(*Ultimo, cursore, {});
    }

 private:
    void AggiungiLato(const Disegno& disegno, const Punto3& p) {
        const Lato lato{*Ultimo, p, IlModo == Area ? disegno.Valori.ColoreCorrente : ColoreDaLayer};
        if (NumeroLati++ == 0) {
            InfoEntita nuova = NuovaEntita(disegno, IlModo == Area ? 'R' : 'F');
            nuova.ModificaParti().Lati = {lato};
            Entita = Op->Aggiungi(std::move(nuova));
        } else {
            Op->Modifica(Entita, [&](InfoEntita& e) { e.ModificaParti().Lati.push_back(lato); });
        }
    }

    const Modo IlModo;
    std::optional<Operazione> Op;
    Handle Entita = 0;
    int NumeroLati = 0;
    Punto3 Primo;
    std::optional<Punto3> Ultimo;
};

}  // namespace

void AvviaArea(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoArea>(editor.disegno, ComandoArea::Area));
    editor.Chiedi(TESTO("AREA"), TESTO("Inserire il primo punto"));
}

void AvviaFaccia3D(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoArea>(editor.disegno, ComandoArea::Faccia));
    editor.Chiedi(TESTO("FACCIA 3D"), TESTO("Inserire il primo punto"));
}
