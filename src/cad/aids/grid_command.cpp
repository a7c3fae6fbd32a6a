#include "cad/aids/aid_commands.h"
#include "cad/editor/editor.h"
#include "platform/decimal_comma.h"
#include "platform/program_folders.h"

// IMPOSTA GRIGLIA: two corners of the grid, then its step.

namespace {

class ComandoGriglia : public ComandoInterattivo {
 public:
    int Codice() const override { return Comandi::ImpostaGriglia; }
    QString Nome() const override { return "IMPOSTA GRIGLIA"; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (!Primo) {
            Primo = p;
            Chiedi(editor, TESTO("Specificare angolo superiore destro"));
        } else if (!Secondo) {
            if (::Punto(*Primo) == ::Punto(p))
                return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
            Secondo = p;
            Chiedi(editor, TESTO("Specificare passo"));
        }
    }

    bool Parola(Editor& editor, const QString& testo) override {
        if (!Secondo) return false;
        const std::optional<double> passo = LeggiDecimale(testo);
        if (!passo || *passo <= 0) {
            editor.Scrivi(Traduci("Valore non valido - Reinserirlo"));
            return true;
        }
        ImpostazioniGriglia& g = editor.impostazioni.ParametriGriglia;
        g = {Primo->Est, Primo->Nord, Secondo->Est, Secondo->Nord, *passo};
        ScriviVoci(IniCad(), VociGriglia(g), editor.voce);
        editor.Scrivi(Traduci("Griglia impostata correttamente"));
        editor.quadro.Ridisegna();
        editor.Finito();
        return true;
    }

    static void Chiedi(Editor& editor, const char* richiesta) {
        editor.Richiedi(Traduci("IMPOSTA GRIGLIA") + ": " + Traduci(richiesta));
    }

 private:
    std::optional<Punto3> Primo, Secondo;
};

}  // namespace

void AvviaGriglia(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoGriglia>());
    ComandoGriglia::Chiedi(editor, TESTO("Specificare angolo inferiore sinistro"));
}
