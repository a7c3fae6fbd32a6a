#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"
#include "cad/geometry/curves.h"

// CERCHIO through three points.

namespace {

class ComandoCerchio3Punti : public ComandoInterattivo {
 public:
    explicit ComandoCerchio3Punti(Disegno& disegno) : Op(disegno, Comandi::Cerchio3Punti) {}

    int Codice() const override { return Comandi::Cerchio3Punti; }
    QString Nome() const override { return TESTO("CERCHIO 3 PUNTI"); }

    void Punto(Editor& editor, const Punto3& p) override {
        if (!P1) {
            P1 = p;
            editor.ChiediAncora(TESTO("Inserire il secondo punto"));
        } else if (!P2 && ::Punto(p) != *P1) {
            P2 = p;
            editor.ChiediAncora(TESTO("Inserire il terzo punto"));
        } else if (const auto cerchio = P2 ? CerchioTrePunti(*P1, *P2, p) : std::nullopt) {
            Disegna(editor, *cerchio);
            editor.ChiediAncora(TESTO("Inserire il primo punto"));
        } else {
            editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        }
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (!P2) return;
        if (const auto cerchio = CerchioTrePunti(*P1, *P2, cursore))
            pittore.TracciaArco({cerchio->Centro, cerchio->Raggio}, {});
    }

 private:
    void Disegna(Editor& editor, const Cerchio& cerchio) {
        InfoEntita nuovo = NuovaEntita(editor.disegno, 'C');
        nuovo.Punto1 = {cerchio.Centro, P1->Quota}, nuovo.Punto2 = *P2;
        nuovo.Misura = cerchio.Raggio;
        Op.Aggiungi(std::move(nuovo));
        Op.Conferma();
        P1.reset(), P2.reset();
    }

    Operazione Op;
    std::optional<Punto3> P1, P2;
};

}  // namespace

void AvviaCerchio3Punti(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoCerchio3Punti>(editor.disegno));
    editor.Chiedi(TESTO("CERCHIO"), TESTO("Inserire il primo punto"));
}
