#include "cad/aids/selection_phase.h"

#include "cad/editor/selection_rectangle.h"
#include "platform/text.h"

void AvviaConSelezione(Editor& editor, int codice, const char* nome, Verbo verbo, const char* richiesta,
                       const char* tipi) {
    editor.AnnullaComando();
    if (editor.disegno.NumeroSelezionati() > 0) return verbo(editor);
    editor.Avvia(std::make_unique<FaseSelezione>(codice, nome, std::move(verbo), tipi));
    editor.Richiedi(Traduci(nome) + ": " + Traduci(richiesta));
}

Verbo PoiRilascia(const Editor& editor, Verbo verbo) {
    if (editor.disegno.NumeroSelezionati() > 0) return verbo;
    return [verbo = std::move(verbo)](Editor& e) {
        verbo(e);
        DeselezionaTutto(e, false);
    };
}

void DeselezionaTutto(Editor& editor, bool annuncia) {
    const int quanti = editor.disegno.NumeroSelezionati();
    if (annuncia) editor.Scrivi(Traduci("Deselezionati") + ": " + QString::number(quanti));
    editor.disegno.DeselezionaTutto();
    editor.Aggiorna();
}

void FaseSelezione::Punto(Editor& editor, const Punto3& p) {
    if (Angolo) {
        const std::vector<int> trovate = CercaEntita(editor, FinestraSelezione{*Angolo, p}, Tipi);
        for (int indice : trovate) editor.disegno.Seleziona(indice);
        editor.Scrivi(Componi(Traduci("Trovati: %s"), {trovate.size()}));
        Angolo.reset();
    } else if (const int indice = CercaEntita(editor, p, Tipi); indice >= 0) {
        editor.disegno.Seleziona(indice);
        editor.Scrivi(Componi(Traduci("Trovato: %s"), {1}));
    } else {
        Angolo = p;
        editor.Scrivi(Traduci("Inserire il secondo punto"));
    }
    editor.Aggiorna();
}

// SELEZIONE FINESTRA asks for corners: a typed one is no click on what lies there.
bool FaseSelezione::Parola(Editor& editor, const QString& testo) {
    const std::optional<Punto3> p = editor.LeggiPunto(testo);
    if (IlCodice != Comandi::SelezioneFinestra || Angolo || !p) return false;
    Angolo = *p;
    editor.Scrivi(Traduci("Inserire il secondo punto"));
    return true;
}

// A right click or Esc first takes back a window that has begun.
void FaseSelezione::Conferma(Editor& editor) {
    if (Angolo) {
        Angolo.reset();
    } else if (IlCodice == 0) {
        editor.ApriMenuRapido();
    } else {
        Concludi(editor);
    }
}

void FaseSelezione::Annulla(Editor& editor) {
    if (Angolo) return Angolo.reset();
    if (IlCodice != 0) return Concludi(editor);
    if (editor.disegno.NumeroSelezionati() > 0) DeselezionaTutto(editor, true);
}

const char* FaseSelezione::ComeFinisce() const {
    if (Angolo) return TESTO("Invio o tasto destro: annulla la selezione con finestra");
    return IlCodice ? TESTO("Invio o tasto destro: fine selezione") : TESTO("Comando");
}

void FaseSelezione::Concludi(Editor& editor) {
    if (!Verbo_ || editor.disegno.NumeroSelezionati() == 0) return editor.Interrompi();
    editor.Finito();
    Verbo_(editor);
    if (editor.ComandoCorrente()) editor.ComandoCorrente()->Iniziato = true;  // with what was selected
}

void FaseSelezione::Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const {
    if (Angolo) DisegnaFinestraSelezione(pittore, *Angolo, cursore);
}
