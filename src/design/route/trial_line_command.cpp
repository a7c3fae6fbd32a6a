#include <QtCore/QTimer>
#include <algorithm>

#include "cad/aids/object_snap.h"
#include "cad/aids/selection_phase.h"
#include "cad/editor/piece_painter.h"
#include "cad/geometry/intersections.h"
#include "cad/tables/names.h"
#include "design/route/trial_line.h"
#include "platform/text.h"

namespace {

constexpr int Lampeggio = 200;  // ms

// Where a contour line passes at the distance of a step, in its direction.
std::vector<Punto3> Raggiunti(const InfoEntita& curva, const Punto3& da, double passo) {
    std::vector<Punto3> punti;
    const std::vector<Vertice>& v = curva.Vertici();
    for (size_t i = 1; i < v.size(); ++i) {
        for (const Punto p : IntersezioneSegmentoCerchio({da, passo}, {v[i - 1], v[i]})) {
            const bool noto = std::any_of(punti.begin(), punti.end(),
                                          [p](Punto altro) { return Distanza2D(p, altro) < Tolleranza; });
            if (!noto) punti.emplace_back(p, v[i].Quota);
        }
    }
    return punti;
}

class ComandoTracciolino : public ComandoInterattivo {
 public:
    ComandoTracciolino(Editor& editor, double passo, const QString& layer)
        : Op(editor.disegno, Comandi::Tracciolino), Passo(passo), Layer(layer) {
        Lampo.callOnTimeout([this, &editor] {
            Acceso = !Acceso;
            editor.Aggiorna();
        });
    }

    int Codice() const override { return Comandi::Tracciolino; }
    QString Nome() const override { return TESTO("TRACCIOLINO"); }
    // Of several places the nearest to the click is meant, wherever that is.
    bool VuolePuntoNudo() const override { return !Soluzioni.empty(); }
    int ModiOsnap() const override { return OsnapVicino; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (!Soluzioni.empty()) {
            return Prendi(editor, *std::ranges::min_element(
                                      Soluzioni, {}, [&p](const Punto3& s) { return Distanza2D(s, p); }));
        }
        const int trovata = CercaEntita(editor, p, "O");
        if (trovata < 0) return editor.Scrivi(Traduci("Entità non valida - Reinserire la polilinea:"));
        if (!Ultimo) {
            Ultimo = p;
            return editor.ChiediValore(TESTO("Seleziona prossima polilinea"));
        }
        Soluzioni = Raggiunti(editor.disegno.ListaEntita()[trovata], *Ultimo, Passo);
        if (Soluzioni.empty()) {
            editor.Scrivi(Traduci("Impossibile collegare la polilinea!"));
            return editor.ChiediValore(TESTO("Seleziona prossima polilinea"));
        }
        if (Soluzioni.size() == 1) return Prendi(editor, Soluzioni[0]);
        Lampo.start(Lampeggio);
        editor.Richiedi(
            Componi(Traduci("%d soluzioni. Selezionare col mouse la soluzione ideale:"), {Soluzioni.size()}));
    }

    void Conferma(Editor& editor) override {
        editor.Scrivi(Ultimo && Soluzioni.empty() ? Traduci("Fine tracciolino")
                                                  : Traduci("Comando annullato"));
        editor.Finito();
    }

    void Elastico(const Editor&, const Punto3&, PittorePezzi& pittore) const override {
        if (Ultimo) pittore.TracciaSimboloPunto(*Ultimo, 2, 3);
        if (Acceso)
            for (const Punto3& p : Soluzioni) pittore.TracciaSegmento(*Ultimo, p, {});
    }

 private:
    void Prendi(Editor& editor, const Punto3 p) {
        InfoEntita linea = NuovaEntita(editor.disegno, 'L');
        linea.Colore = ColoreDaLayer, linea.TipoLinea = TipoLineaDaLayer;
        linea.Punto1 = *Ultimo, linea.Punto2 = p;
        if (!Layer.isEmpty()) linea.Layer = CercaLayer(Layer, editor.disegno.Tab());
        if (linea.Layer < 0) linea.Layer = AggiungiLayer(Op.ModificaTabelle(), Layer, ColoreRgb(255, 0, 0));
        Op.Aggiungi(std::move(linea));
        Op.Conferma();
        Ultimo = p;
        Soluzioni.clear();
        Lampo.stop();
        editor.ScriviCoordinate(p);
        editor.ChiediValore(TESTO("Selezionare prossima polilinea:"));
    }

    Operazione Op;
    const double Passo;
    const QString Layer;  // empty: the current one
    std::optional<Punto3> Ultimo;
    std::vector<Punto3> Soluzioni;  // among which the user chooses
    QTimer Lampo;
    bool Acceso = true;
};

}  // namespace

void AvviaTracciolino(Editor& editor, double passo, const QString& layer) {
    editor.Avvia(std::make_unique<ComandoTracciolino>(editor, passo, layer));
    DeselezionaTutto(editor, false);
    editor.Richiedi(Traduci("TRACCIOLINO") + ": " + Traduci("Seleziona punto iniziale:"));
}
