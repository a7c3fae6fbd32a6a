#include "app/current_style.h"

#include "cad/editor/editor.h"
#include "cad/entities/appearance.h"

namespace {

constexpr int OperazioneLayer = -3, OperazioneValori = -4;

template <class T>
void Aggiungi(std::optional<T>& comune, T valore, bool& prima) {
    if (prima) {
        comune = valore;
    } else if (comune != valore) {
        comune.reset();
    }
    prima = false;
}

// cambia(InfoEntita&) for the selected entities that riguarda accepts, imposta(ValoriCorrenti&) always.
template <class Riguarda, class Cambia, class Imposta>
void Scegli(Editor& editor, Riguarda riguarda, Cambia cambia, Imposta imposta) {
    Disegno& disegno = editor.disegno;
    Operazione operazione(disegno, OperazioneValori);
    bool cambiata = false;
    for (int i = 0; disegno.NumeroSelezionati() > 0 && i < disegno.NumeroOggetti(); ++i) {
        const InfoEntita& e = disegno.ListaEntita()[i];
        if (!e.Selezione || !riguarda(e)) continue;
        operazione.Modifica(i, cambia);
        cambiata = true;
    }
    if (!cambiata) disegno.RegistraImpostazioni(OperazioneValori);
    imposta(disegno.Valori);
    operazione.Conferma();
    editor.Aggiorna();
}

constexpr auto Tutte = [](const InfoEntita&) { return true; };

}  // namespace

AspettoMostrato AspettoDaMostrare(const Disegno& disegno) {
    const ValoriCorrenti& v = disegno.Valori;
    if (disegno.NumeroSelezionati() == 0)
        return {v.IndiceLayerCorrente, v.TipoLineaCorrente, v.ColoreCorrente};
    AspettoMostrato comune{{}, v.TipoLineaCorrente, {}};
    bool prima = true, primaColore = true, primaTipoLinea = true;
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (!e.Selezione) continue;
        Aggiungi(comune.Layer, e.Layer, prima);
        Aggiungi(comune.Colore, e.Colore, primaColore);
        if (HaTipoLinea(e)) Aggiungi(comune.TipoLinea, e.TipoLinea, primaTipoLinea);
    }
    return comune;
}

void ImpostaLayerCorrente(Editor& editor, int layer) {
    const bool congelato = editor.disegno.Tab().ListaLayer[layer].Congelato;
    Scegli(
        editor, Tutte, [&](InfoEntita& e) { AssegnaLayer(e, layer); },
        [&](ValoriCorrenti& v) {
            if (!congelato) v.IndiceLayerCorrente = layer;
        });
}

void ImpostaColoreCorrente(Editor& editor, Colore colore) {
    Scegli(
        editor, Tutte, [&](InfoEntita& e) { AssegnaColore(e, colore); },
        [&](ValoriCorrenti& v) { v.ColoreCorrente = colore; });
}

void ImpostaTipoLineaCorrente(Editor& editor, int codice) {
    Scegli(
        editor, HaTipoLinea, [&](InfoEntita& e) { AssegnaTipoLinea(e, codice); },
        [&](ValoriCorrenti& v) { v.TipoLineaCorrente = codice; });
}

bool InvertiCongelato(Editor& editor, int layer) {
    if (layer == editor.disegno.Valori.IndiceLayerCorrente) return false;
    Operazione operazione(editor.disegno, OperazioneLayer);
    bool& congelato = operazione.ModificaTabelle().ListaLayer[layer].Congelato;
    congelato = !congelato;
    operazione.Conferma();
    editor.Aggiorna();
    return true;
}

void CambiaColoreLayer(Editor& editor, int layer, Colore colore) {
    Operazione operazione(editor.disegno, OperazioneLayer);
    operazione.ModificaTabelle().ListaLayer[layer].Colore = colore;
    operazione.Conferma();
    editor.Aggiorna();
}
