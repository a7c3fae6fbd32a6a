#include <cstring>

#include "cad/edit/chain.h"
#include "cad/edit/edit_commands.h"
#include "cad/edit/picked_entity.h"
#include "cad/edit/picking.h"
#include "cad/edit/selected_entities.h"
#include "cad/editor/number_or_point.h"
#include "cad/entities/rounded_polyline.h"
#include "platform/numbers.h"

// OFFSET: a distance, typed or between two points, then entity after entity with the side of its copy.

namespace {

class ComandoOffset : public ComandoInterattivo {
 public:
    int Codice() const override { return Comandi::Offset; }
    QString Nome() const override { return TESTO("OFFSET"); }
    std::optional<Punto3> UltimoPunto() const override { return Primo; }
    bool VuolePuntoNudo() const override { return Distanza.has_value(); }
    CursoreArea Cursore() const override {
        return !Distanza ? CursoreArea::Osnap : Scelta ? CursoreArea::Croce : CursoreArea::Selezione;
    }

    void Punto(Editor& editor, const Punto3& p) override {
        if (Scelta)
            return Disegna(editor,
                           LatoOffset(ComeSiVede(*editor.disegno.Trova(Scelta), editor.disegno.Valori), p));
        if (Distanza) return Scegli(editor, p);
        if (Primo) return ImpostaDistanza(editor, Distanza2D(*Primo, p));
        Primo = p;
        editor.ChiediAncora(TESTO("Inserire il secondo punto"));
    }

    bool Parola(Editor& editor, const QString& testo) override {
        const bool numero = Scelta || (!Distanza && !Primo);
        if (numero && SembraNumero(editor, testo)) return true;
        if (!numero || testo.contains(',')) return false;
        const std::optional<double> valore = LeggiReale(testo);
        if (!valore) {
            editor.Scrivi(Scelta ? Traduci("Lato non valido - Reinserirlo")
                                 : Traduci("Distanza non valida - Reinserirla"));
        } else if (Scelta) {
            const bool ellisse = editor.disegno.Trova(Scelta)->Tipo == 'E';
            Disegna(editor, *valore > 0 || (*valore == 0 && !ellisse) ? 1 : -1);
        } else {
            ImpostaDistanza(editor, std::abs(*valore));
        }
        return true;
    }

    void Elastico(const Editor& editor, const Punto3& cursore, PittorePezzi& pittore) const override {
        // The first two vertices show which way a polyline runs: that decides what is left of it.
        if (const InfoEntita* e = editor.disegno.Trova(Scelta))
            for (size_t i = 0; i < std::min<size_t>(2, e->Vertici().size()); ++i)
                pittore.TracciaSimboloPunto(e->Vertici()[i], 3, 9);
        EvidenziaScelta(editor, Scelta, pittore);
        if (Primo && !Distanza) pittore.TracciaSegmento(*Primo, cursore, {});
    }

 private:
    void ImpostaDistanza(Editor& editor, double distanza) {
        if (distanza < Tolleranza) return editor.Scrivi(Traduci("Distanza non valida - Reinserirla"));
        Distanza = distanza;
        editor.Scrivi(TestoReale(distanza, editor.impostazioni.DecimaliCoordinate));
        editor.ChiediValore(TESTO("Selezionare l'entità"));
    }

    void Scegli(Editor& editor, const Punto3& p) {
        const Handle trovata = ScegliEntita(editor, p);
        const char tipo = trovata ? editor.disegno.Trova(trovata)->Tipo : 0;
        if (tipo && std::strchr(Catena::Tipi, tipo)) {
            Scelta = trovata;
            return editor.Richiedi(Traduci("Selezionare il lato"));
        }
        editor.Scrivi(tipo ? Traduci("Impossibile effettuare l'offset dell'entità selezionata") +
                                 ElencoTipi({tipo})
                           : Traduci("Entità non trovata o non valida"));
        editor.Richiedi(Traduci("Selezionare l'entità"));
    }

    void Disegna(Editor& editor, int lato) {
        if (!EffettuaOffset(editor.disegno, Scelta, *Distanza * lato))
            editor.Scrivi(Traduci("Impossibile effettuare l'offset"));
        Scelta = 0;
        editor.Richiedi(Traduci("Selezionare l'entità"));
    }

    std::optional<Punto3> Primo;
    std::optional<double> Distanza;
    Handle Scelta = 0;
};

}  // namespace

void AvviaOffset(Editor& editor) {
    editor.Avvia(std::make_unique<ComandoOffset>());
    editor.disegno.DeselezionaTutto();
    editor.Richiedi(Traduci("OFFSET") + ": " + Traduci("Inserire la distanza"));
}
