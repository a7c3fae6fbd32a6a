#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"
#include "cad/editor/number_or_point.h"
#include "cad/geometry/ellipses.h"
#include "platform/numbers.h"

// ELLISSE from its centre, an end of one axis, and the other axis: by its ratio to the first, or by a point
// as far from the first axis as the ellipse is to reach.

namespace {

class ComandoEllisse : public ComandoInterattivo {
 public:
    explicit ComandoEllisse(Disegno& disegno) : Op(disegno, Comandi::Ellisse) {}

    int Codice() const override { return Comandi::Ellisse; }
    QString Nome() const override { return TESTO("ELLISSE"); }
    std::optional<Punto3> UltimoPunto() const override { return Centro; }
    bool UsaOrto() const override { return !Asse; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (!Centro) {
            Centro = p;
            editor.ChiediAncora(TESTO("Inserire l'estremo dell'asse maggiore"));
        } else if (!Asse && Distanza2D(*Centro, p) > Tolleranza) {
            Asse = ::Punto(p) - *Centro;
            editor.ChiediValore(TESTO("Inserire il rapporto tra gli assi o un punto"));
        } else if (Asse && Rapporto(p) > Tolleranza) {
            Disegna(editor, Rapporto(p));
        } else {
            editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        }
    }

    bool Parola(Editor& editor, const QString& testo) override {
        if (Asse && SembraNumero(editor, testo)) return true;
        const std::optional<double> rapporto = LeggiReale(testo);
        if (!Asse || !rapporto) return false;
        if (*rapporto > Tolleranza) {
            editor.Scrivi(TestoReale(*rapporto));
            Disegna(editor, *rapporto);
        } else {
            editor.Scrivi(Traduci("Rapporto non valido - Reinserirlo"));
        }
        return true;
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Asse) {
            pittore.TracciaEllisse({*Centro, *Asse, Rapporto(cursore)}, {});
        } else if (Centro) {
            pittore.TracciaSegmento(*Centro, cursore, {});
        }
    }

 private:
    double Rapporto(const ::Punto& p) const {
        return std::abs(Vettoriale(*Asse, p - *Centro)) / Scalare(*Asse, *Asse);
    }

    void Disegna(Editor& editor, double rapporto) {
        Ellisse ellisse{*Centro, *Asse, rapporto};
        NormalizzaEllisse(ellisse);
        InfoEntita nuova = NuovaEntita(editor.disegno, 'E');
        nuova.Punto1 = *Centro, nuova.Punto2 = {ellisse.AsseMaggiore, 0};
        nuova.Misura = ellisse.Rapporto, nuova.Angolo1 = ellisse.Inizio, nuova.Angolo2 = ellisse.Fine;
        Op.Aggiungi(std::move(nuova));
        Op.Conferma();
        Centro.reset(), Asse.reset();
        editor.ChiediAncora(TESTO("Inserire il centro dell'ellisse"));
    }

    Operazione Op;
    std::optional<Punto3> Centro;
    std::optional<::Punto> Asse;
};

}  // namespace

void AvviaEllisseCentroAsse(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoEllisse>(editor.disegno));
    editor.Chiedi(TESTO("ELLISSE"), TESTO("Inserire il centro dell'ellisse"));
}
