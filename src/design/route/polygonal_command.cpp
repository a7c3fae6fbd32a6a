#include "design/route/polygonal_command.h"

#include "cad/aids/object_snap.h"
#include "cad/editor/piece_painter.h"
#include "cad/entities/pen.h"
#include "platform/text.h"

namespace {

class ComandoPoligonale : public ComandoInterattivo {
 public:
    ComandoPoligonale(Disegno& disegno, int tratto, std::optional<VerticePoligonale> continua,
                      VerticiNuovi nuovi)
        : Op(disegno, Comandi::PoligonaleAsse),
          Tratto(tratto),
          Ultimo(std::move(continua)),
          Numero(Ultimo ? std::max(1, ValoreIntero(Ultimo->Numero)) : 0),
          Nuovi(std::move(nuovi)) {}

    int Codice() const override { return Comandi::PoligonaleAsse; }
    QString Nome() const override { return TESTO("POLIGONALE D'ASSE"); }
    std::optional<Punto3> UltimoPunto() const override {
        return Ultimo ? std::optional(NelDisegno(*Ultimo)) : std::nullopt;
    }
    int ModiOsnap() const override { return OsnapFine; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (Ultimo && Distanza2D(*Ultimo, p) < Tolleranza)
            return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        const VerticePoligonale vertice(Tratto, QString::number(++Numero), p);
        if (Ultimo) {
            Penna penna(Op);
            penna.Layer("POLIGONALE", ColoreRgb(255, 0, 0));
            penna.Linea(NelDisegno(*Ultimo), NelDisegno(vertice));
            Op.AllAnnulla(Nuovi(PrimoSospeso ? Poligonale{*Ultimo, vertice} : Poligonale{vertice}));
            Op.Conferma();
        }
        PrimoSospeso = !Ultimo;
        Ultimo = vertice;
        editor.voce.AccodaMessaggio("- " + Traduci("Vertice") + ' ' + vertice.Numero);
    }

    void Conferma(Editor& editor) override {
        editor.Scrivi(Numero < 2
                          ? Traduci("Comando annullato")
                          : Componi(Traduci("Fine inserimento tronco %d - %d punti"), {Tratto, Numero}));
        editor.Finito();
    }
    void Termina(Editor& editor) override {
        editor.Scrivi(Componi(Traduci("Operazione terminata sul tronco %d"), {Tratto}));
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Ultimo) pittore.TracciaSegmento(*Ultimo, cursore, {});
    }

 private:
    static Punto3 NelDisegno(const VerticePoligonale& v) { return {v.Est, v.Nord, v.Quota.value_or(0)}; }

    Operazione Op;
    const int Tratto;
    std::optional<VerticePoligonale> Ultimo;
    int Numero;                 // of the last vertex
    bool PrimoSospeso = false;  // a stretch of one vertex is none yet
    const VerticiNuovi Nuovi;
};

}  // namespace

void AvviaPoligonaleAsse(Editor& editor, int tratto, std::optional<VerticePoligonale> continua,
                         VerticiNuovi nuovi) {
    const QString richiesta = continua ? Traduci("Aggiungi punti al tronco numero %d")
                                       : Traduci("Inizio inserimento tronco numero %d");
    editor.Avvia(
        std::make_unique<ComandoPoligonale>(editor.disegno, tratto, std::move(continua), std::move(nuovi)));
    editor.Richiedi(Componi(richiesta, {tratto}));
}
