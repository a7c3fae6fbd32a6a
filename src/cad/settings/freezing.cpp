#include "cad/settings/freezing.h"

#include "cad/aids/selection_phase.h"
#include "cad/entities/appearance.h"

namespace {

// f(layer) for the layers on which the selected entities lie with all their parts. Attributes on "0" lie on
// that of their insert.
template <class F>
void PerLayerSelezionati(const Disegno& disegno, const F& f) {
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (!e.Selezione) continue;
        f(e.Layer);
        for (const Vertice& v : e.Vertici()) f(v.Layer);
        for (const InfoEntita& attributo : e.Parti().Attributi)
            f(LayerNelDisegno(attributo.Layer, e, disegno));
    }
}

void CongelaLayerSelezione(Editor& editor) {
    Disegno& disegno = editor.disegno;
    Operazione op(disegno, Comandi::CongelaLayer);
    std::vector<InfoLayer>& layer = op.ModificaTabelle().ListaLayer;
    PerLayerSelezionati(disegno,
                        [&](int l) { layer[l].Congelato |= l != disegno.Valori.IndiceLayerCorrente; });
    op.Conferma();
    DeselezionaTutto(editor, false);
}

void CambiaLayerSelezione(Editor& editor, const InfoEntita& riferimento) {
    const int layer = riferimento.Layer;
    Operazione op(editor.disegno, Comandi::CambiaLayer);
    for (int i = 0; i < editor.disegno.NumeroOggetti(); ++i)
        if (editor.disegno.ListaEntita()[i].Selezione)
            op.Modifica(i, [layer](InfoEntita& e) { AssegnaLayer(e, layer); });
    op.Conferma();
    DeselezionaTutto(editor, false);
}

void CambiaColoreLayerSelezione(Editor& editor, const InfoEntita& riferimento) {
    const Colore colore = editor.disegno.ColoreEffettivo(riferimento.Colore, riferimento.Layer);
    Operazione op(editor.disegno, Comandi::CambiaColore);
    std::vector<InfoLayer>& layer = op.ModificaTabelle().ListaLayer;
    PerLayerSelezionati(editor.disegno, [&](int l) { layer[l].Colore = colore; });
    op.Conferma();
    DeselezionaTutto(editor, false);
}

// Asks for an entity whose layer or colour the selected ones shall get.
class SceltaRiferimento : public ComandoInterattivo {
 public:
    using Azione = void (*)(Editor&, const InfoEntita& riferimento);
    SceltaRiferimento(int codice, const char* nome, Azione azione)
        : IlCodice(codice), IlNome(nome), Azione_(azione) {}

    int Codice() const override { return IlCodice; }
    QString Nome() const override { return IlNome; }
    bool VuolePuntoNudo() const override { return true; }
    CursoreArea Cursore() const override { return CursoreArea::Selezione; }

    void Punto(Editor& editor, const Punto3& p) override {
        const int indice = CercaEntita(editor, p);
        if (indice < 0) return editor.Scrivi(Traduci("Entità non trovata - Selezionarne un'altra"));
        Azione_(editor, editor.disegno.ListaEntita()[indice]);
        editor.Finito();
    }

 private:
    const int IlCodice;
    const char* const IlNome;
    const Azione Azione_;
};

void AvviaConRiferimento(Editor& editor, int codice, const char* nome, SceltaRiferimento::Azione azione) {
    AvviaConSelezione(editor, codice, nome, [=](Editor& e) {
        e.Avvia(std::make_unique<SceltaRiferimento>(codice, nome, azione));
        e.Richiedi(Traduci(nome) + ": " + Traduci("selezionare l'entità sul layer di destinazione"));
    });
}

}  // namespace

const std::vector<GenereEntita> GeneriEntita = {
    {'P', TESTO("Punti"), {}},
    {'L', TESTO("Linee"), {}},
    {'O', TESTO("Polilinee Aperte"), false},
    {'O', TESTO("Polilinee Chiuse"), true},
    {'C', TESTO("Cerchi"), {}},
    {'A', TESTO("Archi"), {}},
    {'E', TESTO("Ellissi"), {}},
    {'T', TESTO("Testi"), {}},
    {'H', TESTO("Tratteggi"), {}},
    {'R', TESTO("Aree"), {}},
    {'F', TESTO("Facce 3D"), {}},
    {'K', TESTO("Blocchi"), {}},
};

void CongelaPerTipo(Editor& editor, const std::vector<GenereEntita>& generi, bool congela) {
    Disegno& disegno = editor.disegno;
    Operazione op(disegno, Comandi::CongelaScongela);
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) {
        const InfoEntita& e = disegno.ListaEntita()[i];
        const auto compresa = [&](const GenereEntita& g) { return g.Comprende(e); };
        if (e.Congelata != congela && std::any_of(generi.begin(), generi.end(), compresa))
            op.Modifica(i, [congela](InfoEntita& m) { m.Congelata = congela; });
    }
    op.Conferma();
    editor.Aggiorna();
}

bool InvertiCongelato(Editor& editor, int layer) {
    const bool siCongela = !editor.disegno.Tab().ListaLayer[layer].Congelato;
    if (siCongela && layer == editor.disegno.Valori.IndiceLayerCorrente) return false;
    Operazione operazione(editor.disegno, Comandi::ModificaLayer);
    bool& congelato = operazione.ModificaTabelle().ListaLayer[layer].Congelato;
    congelato = siCongela;
    operazione.Conferma();
    editor.Aggiorna();
    return true;
}

void ScongelaTutto(Editor& editor) {
    Operazione op(editor.disegno, Comandi::CongelaScongela);
    for (InfoLayer& layer : op.ModificaTabelle().ListaLayer) layer.Congelato = false;
    for (int i = 0; i < editor.disegno.NumeroOggetti(); ++i)
        if (editor.disegno.ListaEntita()[i].Congelata)
            op.Modifica(i, [](InfoEntita& e) { e.Congelata = false; });
    op.Conferma();
    editor.Scrivi(Traduci("Tutti i layer e tutte le entità sono scongelati"));
    editor.Aggiorna();
}

void AvviaCongelaLayer(Editor& editor) {
    AvviaConSelezione(editor, Comandi::CongelaLayer, TESTO("CONGELA LAYER"), CongelaLayerSelezione);
}
void AvviaCambiaLayer(Editor& editor) {
    AvviaConRiferimento(editor, Comandi::CambiaLayer, TESTO("CAMBIA LAYER"), CambiaLayerSelezione);
}
void AvviaCambiaColore(Editor& editor) {
    AvviaConRiferimento(editor, Comandi::CambiaColore, TESTO("COLORE LAYER"), CambiaColoreLayerSelezione);
}
