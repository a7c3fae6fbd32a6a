#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"
#include "cad/geometry/curves.h"

// POLILINEA: one polyline of straight sides and of arcs that go on in the direction of the side before them.
// It stands in the drawing from its second point on.

namespace {

class ComandoPolilinea : public ComandoInterattivo {
 public:
    explicit ComandoPolilinea(Disegno& disegno) : Op(disegno, Comandi::Polilinea) {}

    int Codice() const override { return Comandi::Polilinea; }
    QString Nome() const override { return TESTO("POLILINEA"); }
    std::optional<Punto3> UltimoPunto() const override { return Ultimo; }
    bool UsaOrto() const override { return true; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (Ultimo == p) return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        if (Ultimo && Modo == ChiedeDirezione) {
            Direzione = AngoloDirezione(*Ultimo, p);
            Modo = Arco;
            return editor.Scrivi(Traduci("Direzione inserita"));
        }
        if (Ultimo) AggiungiLato(editor.disegno, p);
        if (!Ultimo) Primo = p;
        Ultimo = p;
        editor.ChiediAncora(TESTO("Inserire il secondo punto"));
        editor.Scrivi(Traduci(
            "  oppure digitare:  \"A\"=Arco(Auto)\\\"AD\"=Direzione arco\\\"L\"=Linea\\\"CH\"=Chiude"));
    }

    bool Parola(Editor& editor, const QString& testo) override {
        const QString parola = testo.toUpper();
        if (Ultimo && parola == "A") {
            Modo = Arco;
            editor.Scrivi(Traduci("Polilinea in arco automatico"));
        } else if (Ultimo && parola == "AD") {
            Modo = ChiedeDirezione;
            editor.Scrivi(Traduci("Specificare la direzione per l'arco di polilinea"));
        } else if (Ultimo && parola == "L") {
            Modo = Linea;
            editor.Scrivi(Traduci("Polilinea in linea"));
        } else if (Polilinea && parola == "CH") {
            Chiudi(editor);
        } else {
            return false;
        }
        return true;
    }

    void Termina(Editor&) override { Concludi(); }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (!Ultimo) return;
        pittore.TracciaSegmento(*Ultimo, cursore, {});
        if (Modo != Arco) return;
        if (const double curvatura = ArcoTangente(Direzione, *Ultimo, cursore).Curvatura)
            pittore.TracciaArco(ArcoDaCurvatura(*Ultimo, cursore, curvatura), {});
    }

 private:
    void AggiungiLato(const Disegno& disegno, const Punto3& p) {
        InfoEntita nuova = NuovaEntita(disegno, 'O');
        Vertice da{*Ultimo, 0, nuova.Layer, nuova.TipoLinea, nuova.Colore}, a = da;
        static_cast<Punto3&>(a) = p;
        if (Modo == Arco) {
            const LatoTangente arco = ArcoTangente(Direzione, *Ultimo, p);
            da.Curvatura = arco.Curvatura;
            Direzione = arco.DirezioneUscita;
        } else {
            Direzione = AngoloDirezione(*Ultimo, p);
        }
        if (Polilinea) {
            Op.Modifica(Polilinea, [&](InfoEntita& e) {
                std::vector<Vertice>& vertici = e.ModificaParti().Vertici;
                vertici.back() = da;
                vertici.push_back(a);
            });
        } else {
            nuova.ModificaParti().Vertici = {da, a};
            Polilinea = Op.Aggiungi(std::move(nuova));
        }
    }

    void Chiudi(Editor& editor) {
        if (*Ultimo != Primo) AggiungiLato(editor.disegno, Primo);
        editor.ScriviCoordinate(Primo);
        Ultimo = Primo;
        Concludi();
        editor.ChiediAncora(TESTO("Inserire il primo punto"));
    }

    // A polyline that ends on its first point is closed.
    void Concludi() {
        if (Polilinea) Op.Modifica(Polilinea, [&](InfoEntita& e) { e.Chiusa = *Ultimo == Primo; });
        Op.Conferma();
        Polilinea = 0;
        Ultimo.reset();
    }

    Operazione Op;
    Handle Polilinea = 0;  // the one under construction
    Punto3 Primo;
    std::optional<Punto3> Ultimo;
    enum { Linea, Arco, ChiedeDirezione } Modo = Linea;
    double Direzione = 0;  // in which an arc would leave the last point
};

}  // namespace

void AvviaPolilinea(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoPolilinea>(editor.disegno));
    editor.Chiedi(TESTO("POLILINEA"), TESTO("Inserire il primo punto"));
}
