#include "cad/aids/selection_phase.h"
#include "cad/edit/edit_commands.h"
#include "cad/edit/selected_entities.h"
#include "platform/decimal_comma.h"
#include "platform/numbers.h"
#include "platform/text.h"

// SPOSTA, DUPLICA and RUOTA: a base point, then a second point or the angle to turn by.

namespace {

class ComandoSposta : public ComandoInterattivo {
 public:
    enum Modo { Sposta = Comandi::Sposta, Duplica = Comandi::Duplica, Ruota = Comandi::Ruota };

    explicit ComandoSposta(Modo modo) : IlModo(modo) {}

    int Codice() const override { return IlModo; }
    QString Nome() const override { return NomeDi(IlModo); }
    static const char* NomeDi(Modo modo) {
        return modo == Sposta ? TESTO("SPOSTA") : modo == Duplica ? TESTO("DUPLICA") : TESTO("RUOTA");
    }
    std::optional<Punto3> UltimoPunto() const override { return Base; }
    bool UsaOrto() const override { return true; }

    void Punto(Editor& editor, const Punto3& p) override {
        if (!Base) {
            Base = p;
            BaseConQuota = editor.QuotaPropria();
            if (IlModo == Ruota) return editor.ChiediAngolo(TESTO("Inserire l'angolo"));
            return editor.ChiediAncora(TESTO("Inserire il secondo punto"));
        }
        if (IlModo == Ruota) return Gira(editor, AngoloUtente(editor, p));
        // Nobody sees elevations in plan: a free place has none to move to.
        const bool conQuota = BaseConQuota && editor.QuotaPropria();
        const Punto3 di{::Punto(p) - *Base, conQuota ? p.Quota - Base->Quota : 0};
        if (IlModo == Duplica && di == Punto3())  // nobody would see the copy
            return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        (IlModo == Sposta ? SpostaEntita : DuplicaEntita)(editor.disegno, di, MostraAvanzamento(editor.voce));
        editor.voce.Avanzamento(-1, 0);
        editor.Finito();
    }

    bool Parola(Editor& editor, const QString& testo) override {
        if (!Base || IlModo != Ruota) return false;
        if (const std::optional<double> angolo = LeggiDecimale(testo)) {
            editor.Scrivi(testo);
            Gira(editor, *angolo);
        } else {
            editor.Scrivi(Traduci("Angolo non valido - Reinserirlo"));
        }
        return true;
    }

    QString Eco(const Editor& editor, const Punto3& p) const override {
        if (!Base || IlModo != Ruota) return ComandoInterattivo::Eco(editor, p);
        return TestoReale(AngoloUtente(editor, p), editor.disegno.Valori.DecimaliAngoli);
    }

    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        if (Base) pittore.TracciaSegmento(*Base, cursore, {});
    }

 private:
    double AngoloUtente(const Editor& editor, const Punto3& p) const {
        return ConvertiAngolo(1, AngoloDirezione(*Base, p), editor.disegno.Valori.Angoli);
    }
    // A turn in the user's unit and sense; where the user's angles begin doesn't matter.
    void Gira(Editor& editor, double angolo) {
        const UnitaAngoli& unita = editor.disegno.Valori.Angoli;
        RuotaEntita(editor.disegno, *Base, angolo * unita.FattoreAngoli * (unita.SensoAngoli == 1 ? -1 : 1),
                    MostraAvanzamento(editor.voce));
        editor.voce.Avanzamento(-1, 0);
        editor.Finito();
    }

    const Modo IlModo;
    std::optional<Punto3> Base;
    bool BaseConQuota = false;
};

void Avvia(Editor& editor, ComandoSposta::Modo modo) {
    const char* nome = ComandoSposta::NomeDi(modo);
    AvviaConSelezione(editor, modo, nome, [=](Editor& e) {
        e.Avvia(std::make_unique<ComandoSposta>(modo));
        e.Scrivi(Traduci(nome) + ": " +
                 Componi(Traduci("%s entità selezionate"), {e.disegno.NumeroSelezionati()}));
        e.Richiedi(Traduci("Inserire il punto di riferimento") + ' ' + e.OrdineCoordinate());
    });
}

}  // namespace

void AvviaSposta(Editor& editor) {
    Avvia(editor, ComandoSposta::Sposta);
}
void AvviaDuplica(Editor& editor) {
    Avvia(editor, ComandoSposta::Duplica);
}
void AvviaRuota(Editor& editor) {
    Avvia(editor, ComandoSposta::Ruota);
}
