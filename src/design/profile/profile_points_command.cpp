#include "design/profile/profile_points_command.h"

#include "cad/aids/object_snap.h"
#include "cad/editor/piece_painter.h"
#include "cad/entities/pen.h"
#include "platform/text.h"

namespace {

class ComandoPuntiProfilo : public ComandoInterattivo {
 public:
    ComandoPuntiProfilo(Disegno& disegno, Tabella punti, PuntoNuovo nuovo)
        : Op(disegno, Comandi::PuntiProfilo), Punti(std::move(punti)), Nuovo(std::move(nuovo)) {}

    int Codice() const override { return Comandi::PuntiProfilo; }
    QString Nome() const override { return TESTO("INSERIMENTO PUNTI DA GRAFICA"); }
    std::optional<Punto3> UltimoPunto() const override { return Ultimo; }
    int ModiOsnap() const override { return OsnapNodo; }

    void Punto(Editor& editor, const Punto3& p) override {
        const std::optional<PuntoRilievo> trovato = CercaPuntoPerCoordinate(Punti, p.Est, p.Nord);
        if (!trovato) {
            editor.voce.AccodaMessaggio("- " +
                                        Traduci("Nessun punto in archivio trovato a queste coordinate"));
            return;
        }
        editor.voce.AccodaMessaggio(
            "- " + Componi(Traduci("Vertice %d trovato punto %s"), {Inseriti, trovato->Nome}));
        if (Ultimo) {
            Penna penna(Op);
            penna.Layer("PROFILO", ColoreRgb(255, 0, 0));
            penna.Linea(*Ultimo, p);
        }
        Op.AllAnnulla(Nuovo(*trovato));
        Op.Conferma();
        Ultimo = p;
        ++Inseriti;
    }

    void Conferma(Editor& editor) override {
        editor.Scrivi(Componi(Traduci("Fine inserimento. Inseriti %d punti"), {Inseriti}));
        editor.Finito();
    }
    void Termina(Editor& editor) override { editor.Scrivi(Traduci("Operazione terminata")); }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Ultimo) pittore.TracciaSegmento(*Ultimo, cursore, {});
    }

 private:
    Operazione Op;
    const Tabella Punti;
    const PuntoNuovo Nuovo;
    std::optional<Punto3> Ultimo;
    int Inseriti = 0;
};

}  // namespace

void AvviaPuntiProfilo(Editor& editor, Tabella punti, PuntoNuovo nuovo) {
    editor.Avvia(std::make_unique<ComandoPuntiProfilo>(editor.disegno, std::move(punti), std::move(nuovo)));
    editor.Richiedi(Traduci("Inizio inserimento punti profilo"));
}
