#include "cad/aids/user_coordinates.h"
#include "cad/draw/draw_commands.h"
#include "cad/editor/editor.h"
#include "platform/decimal_comma.h"
#include "platform/numbers.h"

// CERCHIO from its centre and its radius or a point of the circumference.

namespace {

class ComandoCerchio : public ComandoInterattivo {
 public:
    enum Modo { ConRaggio = Comandi::CerchioCentroRaggio, ConPunto = Comandi::CerchioCentroPunto };

    ComandoCerchio(Disegno& disegno, Modo modo) : Op(disegno, modo) {}

    int Codice() const override { return Op.Codice(); }
    QString Nome() const override {
        return Codice() == ConRaggio ? TESTO("CERCHIO CENTRO-RAGGIO") : TESTO("CERCHIO CENTRO-PUNTO");
    }

    void Punto(Editor& editor, const Punto3& p) override {
        if (Centro && Distanza2D(*Centro, p) < Tolleranza)
            return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        if (Centro) return Disegna(editor, p);
        Centro = p;
        if (Codice() == ConRaggio) {
            editor.ChiediValore(TESTO("Inserire il raggio del cerchio"));
        } else {
            editor.ChiediAncora(TESTO("Inserire un punto sulla circonferenza"));
        }
    }

    bool Parola(Editor& editor, const QString& testo) override {
        if (!Centro || Codice() != ConRaggio) return false;
        const std::optional<double> raggio = LeggiDecimale(testo);
        if (raggio && std::abs(*raggio) >= Tolleranza) {
            const double misura =
                SistemaUcs(editor.impostazioni).ConvertiLunghezzaEstUcs(SistemaUcs::AMondo, *raggio);
            const Punto3 p{Centro->Est + misura, Centro->Nord, Centro->Quota};
            editor.Scrivi(Eco(editor, p));
            Disegna(editor, p);
        } else {
            editor.Scrivi(Traduci("Raggio non valido - Reinserirlo"));
        }
        return true;
    }

    QString Eco(const Editor& editor, const Punto3& p) const override {
        if (!Centro || Codice() != ConRaggio) return ComandoInterattivo::Eco(editor, p);
        const double raggio = SistemaUcs(editor.impostazioni)
                                  .ConvertiLunghezzaEstUcs(SistemaUcs::AUtente, Distanza2D(*Centro, p));
        return TestoReale(raggio, editor.impostazioni.DecimaliCoordinate);
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Centro) pittore.TracciaArco({*Centro, Distanza2D(*Centro, cursore)}, {});
    }

 private:
    void Disegna(Editor& editor, const Punto3& p) {
        InfoEntita cerchio = NuovaEntita(editor.disegno, 'C');
        cerchio.Punto1 = *Centro, cerchio.Punto2 = p;
        cerchio.Misura = Distanza2D(*Centro, p);
        Op.Aggiungi(std::move(cerchio));
        Op.Conferma();
        Centro.reset();
        editor.ChiediAncora(TESTO("Inserire il centro del cerchio"));
    }

    Operazione Op;
    std::optional<Punto3> Centro;
};

void Avvia(Editor& editor, ComandoCerchio::Modo modo) {
    editor.Avvia(std::make_unique<ComandoCerchio>(editor.disegno, modo));
    editor.Chiedi(TESTO("CERCHIO"), TESTO("Inserire il centro del cerchio"));
}

}  // namespace

void AvviaCerchioCentroRaggio(Editor& editor) {
    Avvia(editor, ComandoCerchio::ConRaggio);
}

void AvviaCerchioCentroPunto(Editor& editor) {
    Avvia(editor, ComandoCerchio::ConPunto);
}
