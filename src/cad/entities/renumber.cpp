#include "cad/entities/operation.h"
#include "cad/entities/undo_log.h"

// One place that knows every reference to a table.

namespace {

using Tabella = Operazione::Tabella;

class Rinumeratore {
 public:
    Rinumeratore(Tabella tabella, const std::vector<int>& nuovo) : Quale(tabella), Nuovo(nuovo) {}

    void Entita(InfoEntita& e) const {
        if (Quale == Tabella::Layer) Numero(e.Layer);
        if (Quale == Tabella::TipiLinea) Codice(e.TipoLinea);
        const PartiEntita& parti = e.Parti();
        const bool vuote = parti.Vertici.empty() && parti.Lati.empty() && parti.Attributi.empty() &&
                           parti.BordiInterni.empty() && parti.Testo.isEmpty();
        if (!vuote) Parti(e.ModificaParti());
    }

    void Numero(int& voce) const {
        if (size_t(voce) < Nuovo.size()) voce = Nuovo[voce];
    }
    void Codice(int& codice) const {  // of a line type: entries begin at 2, the codes below 0 are names
        if (codice < 0) return;
        int voce = codice + PrimoTipoLinea;
        Numero(voce);
        codice = voce - PrimoTipoLinea;
    }

 private:
    void Parti(PartiEntita& parti) const {
        if (Quale == Tabella::Layer)
            for (Vertice& v : parti.Vertici) Numero(v.Layer);
        if (Quale == Tabella::TipiLinea) {
            for (Vertice& v : parti.Vertici) Codice(v.TipoLinea);
            for (BordoInterno& bordo : parti.BordiInterni) Codice(bordo.TipoLinea);
        }
        if (Quale == Tabella::StiliTesto) Numero(parti.StileTesto);
        if (Quale == Tabella::Tratteggi) Numero(parti.Tratteggio);
        for (InfoEntita& attributo : parti.Attributi) Entita(attributo);
    }

    const Tabella Quale;
    const std::vector<int>& Nuovo;
};

}  // namespace

void Operazione::RinumeraRiferimenti(Tabella tabella, const std::vector<int>& nuovo) {
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::Rinumerate;
    passo.Tutte = Disegno_.Entita;
    passo.Blocchi = Disegno_.Blocchi;

    const Rinumeratore rinumera(tabella, nuovo);
    for (InfoEntita& e : Disegno_.Entita) rinumera.Entita(e);
    for (InfoBlocco& blocco : Disegno_.Blocchi) {
        if (tabella == Tabella::Layer) rinumera.Numero(blocco.Layer);
        for (InfoEntita& e : blocco.Entita) rinumera.Entita(e);
    }
    ValoriCorrenti& valori = Disegno_.Valori;
    switch (tabella) {
        case Tabella::Layer:
            rinumera.Numero(valori.IndiceLayerCorrente);
            break;
        case Tabella::TipiLinea:
            rinumera.Codice(valori.TipoLineaCorrente);
            for (InfoLayer& layer : Disegno_.LeTabelle->ListaLayer) rinumera.Numero(layer.TipoLinea);
            break;
        case Tabella::StiliTesto:
            rinumera.Numero(valori.StileTestoCorrente);
            break;
        case Tabella::Tratteggi:
            rinumera.Numero(valori.StileTratteggioCorrente);
            break;
    }
    Disegno_.Cambiato(0);
}

void Operazione::RinumeraHandle() {
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::Rinumerate;
    passo.Tutte = Disegno_.Entita;
    passo.Blocchi = Disegno_.Blocchi;

    Handle prossimo = 1;
    for (InfoEntita& e : Disegno_.Entita) e.Handle = prossimo++;
    // The counter never falls: undo brings the old handles back.
    Disegno_.ContatoreHandle = std::max(Disegno_.ContatoreHandle, prossimo);
    Disegno_.Cambiato(0);
}
