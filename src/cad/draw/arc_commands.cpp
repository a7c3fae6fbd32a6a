#include "cad/aids/user_coordinates.h"
#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"
#include "platform/decimal_comma.h"
#include "platform/numbers.h"

// ARCO, always by its centre: from the radius or a point of the circumference and two angles, or from its
// start and a point in the direction of its end. It runs in the sense in which the user's angles grow.

namespace {

Arco ArcoTra(const Disegno& disegno, Punto centro, double raggio, Punto partenza, Punto arrivo) {
    if (disegno.Valori.Angoli.SensoAngoli == 1) std::swap(partenza, arrivo);
    const double inizio = AngoloDirezione(centro, partenza);
    const double ampiezza = NormalizzaAngolo(AngoloDirezione(centro, arrivo) - inizio);
    // Typed as 0 and 360 degrees the two directions differ by their last digits.
    const bool giro = ampiezza < Tolleranza || ampiezza > 2 * PiGreco - Tolleranza;
    return {centro, raggio, inizio, inizio + (giro ? 2 * PiGreco : ampiezza)};
}

void Disegna(Operazione& op, const Disegno& disegno, const Arco& arco, double quota) {
    InfoEntita nuovo = NuovaEntita(disegno, 'A');
    nuovo.Punto1 = {arco.Centro, quota};
    nuovo.Misura = arco.Raggio, nuovo.Angolo1 = arco.Inizio, nuovo.Angolo2 = arco.Fine;
    op.Aggiungi(std::move(nuovo));
    op.Conferma();
}

class ComandoArco : public ComandoInterattivo {
 public:
    enum Modo { ConRaggio = Comandi::ArcoCentroRaggio, ConPunto = Comandi::ArcoCentroPunto };

    ComandoArco(Disegno& disegno, Modo modo) : Op(disegno, modo) {}

    int Codice() const override { return Op.Codice(); }
    QString Nome() const override {
        return Codice() == ConRaggio ? TESTO("ARCO CENTRO-RAGGIO-ANG.INIZ.-ANG.FIN.")
                                     : TESTO("ARCO CENTRO-PUNTO-ANG.INIZ.-ANG.FIN.");
    }

    void Punto(Editor& editor, const Punto3& p) override {
        if (Passo == Circonferenza && Distanza2D(C, p) < Tolleranza)
            return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        switch (Passo++) {
            case Centro:
                C = p;
                if (Codice() == ConPunto)
                    return editor.ChiediAncora(TESTO("Inserire un punto sulla circonferenza"));
                return editor.ChiediValore(TESTO("Inserire il raggio dell'arco"));
            case Circonferenza:
                Raggio = Distanza2D(C, p);
                return editor.ChiediAngolo(TESTO("Inserire l'angolo di partenza"));
            case Partenza:
                Inizio = p;
                return editor.ChiediAngolo(TESTO("Inserire l'angolo finale"));
            case Arrivo:
                Disegna(Op, editor.disegno, ArcoTra(editor.disegno, C, Raggio, Inizio, p), C.Quota);
                Passo = Centro;
                return editor.ChiediAncora(TESTO("Inserire il centro dell'arco"));
        }
    }

    bool Parola(Editor& editor, const QString& testo) override {
        const bool raggio = Passo == Circonferenza && Codice() == ConRaggio;
        if (!raggio && Passo < Partenza) return false;
        const std::optional<double> valore = LeggiDecimale(testo);
        if (!valore || (raggio && std::abs(*valore) < Tolleranza)) {
            editor.Scrivi(raggio ? Traduci("Raggio non valido - Reinserirlo")
                                 : Traduci("Angolo non valido - Reinserirlo"));
        } else if (raggio) {
            const SistemaUcs ucs(editor.impostazioni);
            const Punto3 p{C.Est + ucs.ConvertiLunghezzaEstUcs(SistemaUcs::AMondo, *valore), C.Nord, C.Quota};
            editor.Scrivi(Eco(editor, p));
            Punto(editor, p);
        } else {
            const ValoriCorrenti& valori = editor.disegno.Valori;
            const double angolo =
                SistemaUcs(editor.impostazioni)
                    .ConvertiAngoloUcs(SistemaUcs::AMondo, ConvertiAngolo(0, *valore, valori.Angoli));
            editor.Scrivi(TestoReale(*valore, valori.DecimaliAngoli));
            Punto(editor, {C + Direzione(angolo) * Raggio, C.Quota});
        }
        return true;
    }

    QString Eco(const Editor& editor, const Punto3& p) const override {
        if (Passo == Circonferenza && Codice() == ConRaggio)
            return TestoReale(SistemaUcs(editor.impostazioni)
                                  .ConvertiLunghezzaEstUcs(SistemaUcs::AUtente, Distanza2D(C, p)),
                              editor.impostazioni.DecimaliCoordinate);
        if (Passo < Partenza) return ComandoInterattivo::Eco(editor, p);
        const ValoriCorrenti& valori = editor.disegno.Valori;
        const double angolo =
            SistemaUcs(editor.impostazioni).ConvertiAngoloUcs(SistemaUcs::AUtente, AngoloDirezione(C, p));
        return TestoReale(ConvertiAngolo(1, angolo, valori.Angoli), valori.DecimaliAngoli);
    }

    void Elastico(const Editor& editor, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Passo == Circonferenza) pittore.TracciaArco({C, Distanza2D(C, cursore)}, {});
        if (Passo == Partenza) pittore.TracciaArco({C, Raggio}, {});
        if (Passo == Arrivo) pittore.TracciaArco(ArcoTra(editor.disegno, C, Raggio, Inizio, cursore), {});
    }

 private:
    Operazione Op;
    enum { Centro, Circonferenza, Partenza, Arrivo };
    int Passo = Centro;
    Punto3 C, Inizio;
    double Raggio = 0;
};

class ComandoArco3Punti : public ComandoInterattivo {
 public:
    explicit ComandoArco3Punti(Disegno& disegno) : Op(disegno, Comandi::Arco3Punti) {}

    int Codice() const override { return Comandi::Arco3Punti; }
    QString Nome() const override { return TESTO("ARCO PUNTO INIZ.-CENTRO-PUNTO FIN."); }

    void Punto(Editor& editor, const Punto3& p) override {
        if (!Inizio) {
            Inizio = p;
            editor.ChiediAncora(TESTO("Inserire il centro dell'arco"));
        } else if (!Centro && Distanza2D(*Inizio, p) < Tolleranza) {
            editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        } else if (!Centro) {
            Centro = p;
            editor.ChiediAncora(TESTO("Inserire il punto finale"));
        } else {
            Disegna(Op, editor.disegno, Fino(editor.disegno, p), Centro->Quota);
            Inizio.reset(), Centro.reset();
            editor.ChiediAncora(TESTO("Inserire il punto iniziale"));
        }
    }

    void Elastico(const Editor& editor, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Centro) pittore.TracciaArco(Fino(editor.disegno, cursore), {});
    }

 private:
    Arco Fino(const Disegno& disegno, const ::Punto& p) const {
        return ArcoTra(disegno, *Centro, Distanza2D(*Centro, *Inizio), *Inizio, p);
    }

    Operazione Op;
    std::optional<Punto3> Inizio, Centro;
};

void Avvia(Editor& editor, ComandoArco::Modo modo) {
    editor.Avvia(std::make_unique<ComandoArco>(editor.disegno, modo));
    editor.Chiedi(TESTO("ARCO"), TESTO("Inserire il centro dell'arco"));
}

}  // namespace

void AvviaArcoCentroRaggio(Editor& editor) {
    Avvia(editor, ComandoArco::ConRaggio);
}

void AvviaArcoCentroPunto(Editor& editor) {
    Avvia(editor, ComandoArco::ConPunto);
}

void AvviaArco3Punti(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoArco3Punti>(editor.disegno));
    editor.Chiedi(TESTO("ARCO"), TESTO("Inserire il punto iniziale"));
}
