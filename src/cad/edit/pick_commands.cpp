#include <cstring>

#include "cad/aids/selection_phase.h"
#include "cad/edit/edit_commands.h"
#include "cad/edit/picked_entity.h"
#include "cad/edit/picking.h"
#include "cad/edit/selected_entities.h"
#include "platform/text.h"

// TAGLIA, ESTENDI and SPEZZA: one entity after another, until the user ends it.

namespace {

struct Uso {
    int Codice;
    const char *Nome, *Richiesta;
    bool (*Esegui)(Disegno&, Handle, Punto);
    const char* Tipi;  // that it accepts
    const char *Fatto, *Impossibile;
};

constexpr Uso Taglia{Comandi::Taglia,
                     TESTO("TAGLIA"),
                     TESTO("Selezionare l'entità da tagliare"),
                     TagliaEntita,
                     "LACEOR",
                     TESTO("Entità tagliata"),
                     TESTO("Impossibile tagliare l'entità selezionata")};
constexpr Uso Estendi{Comandi::Estendi,
                      TESTO("ESTENDI"),
                      TESTO("Selezionare l'entità da estendere"),
                      EstendiEntita,
                      "LAEO",
                      TESTO("Entità estesa"),
                      TESTO("Impossibile estendere l'entità selezionata")};
constexpr Uso Spezza{Comandi::Spezza,
                     TESTO("SPEZZA"),
                     TESTO("Selezionare l'entità da spezzare"),
                     SpezzaEntita,
                     "LACEO",
                     TESTO("Entità spezzata"),
                     TESTO("Impossibile spezzare l'entità selezionata")};

class ComandoSuEntita : public ComandoInterattivo {
 public:
    explicit ComandoSuEntita(const Uso& uso) : LUso(uso) {}

    int Codice() const override { return LUso.Codice; }
    QString Nome() const override { return LUso.Nome; }
    bool VuolePuntoNudo() const override { return true; }
    CursoreArea Cursore() const override { return CursoreArea::Selezione; }

    // The entity is the one under the click; where it breaks, object snap decides.
    void Punto(Editor& editor, const Punto3& p) override {
        const Vista& vista = editor.vista;
        const bool aggancia = LUso.Codice == Spezza.Codice;
        Applica(
            editor, p,
            aggancia ? editor.aiuti->PuntoCliccato(editor, vista.XEsatta(p.Est), vista.YEsatta(p.Nord)) : p);
    }
    bool Parola(Editor& editor, const QString& testo) override {
        const std::optional<Punto3> p = editor.LeggiPunto(testo);
        if (p) Applica(editor, *p, *p);
        return p.has_value();
    }

    // Whatever comes next must not take the cutting edges for its own selection.
    void Termina(Editor& editor) override {
        if (LUso.Codice != Spezza.Codice) DeselezionaTutto(editor, false);
    }

    void Chiedi(Editor& editor) const {
        editor.Richiedi(Traduci(LUso.Nome) + ": " + Traduci(LUso.Richiesta));
    }

 private:
    // Areas that cut are gone; what is still selected had nothing to cut.
    static void DiciEsterne(Editor& editor) {
        const std::vector<int> restano = SelezionateAttive(editor.disegno);
        const auto esterne = std::count_if(restano.begin(), restano.end(), [&](int i) {
            return editor.disegno.ListaEntita()[size_t(i)].Tipo == 'R';
        });
        if (esterne) editor.Scrivi(Componi(Traduci("Aree fuori da quella scelta: %s"), {esterne}));
    }
    void Applica(Editor& editor, ::Punto scelta, ::Punto luogo) const {
        const Handle trovata = ScegliEntita(editor, scelta);
        const char tipo = trovata ? editor.disegno.Trova(trovata)->Tipo : 0;
        if (!tipo)
            editor.Scrivi(Traduci("Entità non trovata o non valida"));
        else if (LUso.Esegui(editor.disegno, trovata, luogo))
            editor.Scrivi(Traduci(LUso.Fatto));
        else
            editor.Scrivi(Traduci(LUso.Impossibile) +
                          (std::strchr(LUso.Tipi, tipo) ? QString() : ElencoTipi({tipo})));
        if (tipo == 'R' && LUso.Codice == Taglia.Codice) DiciEsterne(editor);
        Chiedi(editor);
        editor.Aggiorna();
    }

    const Uso& LUso;
};

void Avvia(Editor& editor, const Uso& uso) {
    auto comando = std::make_unique<ComandoSuEntita>(uso);
    const ComandoSuEntita& avviato = *comando;
    editor.Avvia(std::move(comando));
    avviato.Chiedi(editor);
}

// Both need to know first which entities cut or stop the others.
void AvviaConBordi(Editor& editor, const Uso& uso) {
    AvviaConSelezione(
        editor, uso.Codice, uso.Nome, [&uso](Editor& e) { Avvia(e, uso); },
        TESTO("Selezionare le entità di riferimento"));
}

}  // namespace

void AvviaTaglia(Editor& editor) {
    AvviaConBordi(editor, Taglia);
}
void AvviaEstendi(Editor& editor) {
    AvviaConBordi(editor, Estendi);
}
void AvviaSpezza(Editor& editor) {
    Avvia(editor, Spezza);
}
