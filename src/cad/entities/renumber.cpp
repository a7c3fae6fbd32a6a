#include "cad/entities/operation.h"
#include "cad/entities/undo_log.h"

// One place that knows every reference to a table.

namespace {

using Tabella = Operazione::Tabella;

// Calls f(int&) with every reference of an entity to a table, or f(int) when the entity is const. References
// to line types are codes, all others entries.
template <class Entita, class F>
void PerRiferimento(Entita& e, Tabella tabella, const F& f) {
    if (tabella == Tabella::Layer) f(e.Layer);
    if (tabella == Tabella::TipiLinea) f(e.TipoLinea);
    const PartiEntita& attuali = e.Parti();
    if (attuali.Vertici.empty() && attuali.Lati.empty() && attuali.Attributi.empty() &&
        attuali.BordiInterni.empty() && attuali.Testo.isEmpty())
        return;
    auto& parti = [&]() -> auto& {
        if constexpr (std::is_const_v<Entita>)
            return e.Parti();
        else
            return e.ModificaParti();
    }
    ();
    if (tabella == Tabella::Layer)
        for (auto& v : parti.Vertici) f(v.Layer);
    if (tabella == Tabella::TipiLinea) {
        for (auto& v : parti.Vertici) f(v.TipoLinea);
        for (auto& bordo : parti.BordiInterni) f(bordo.TipoLinea);
    }
    if (tabella == Tabella::StiliTesto) f(parti.StileTesto);
    if (tabella == Tabella::Tratteggi) f(parti.Tratteggio);
    for (auto& attributo : parti.Attributi) PerRiferimento(attributo, tabella, f);
}

class Rinumeratore {
 public:
    Rinumeratore(Tabella tabella, const std::vector<int>& nuovo) : Quale(tabella), Nuovo(nuovo) {}

    void Entita(InfoEntita& e) const {
        PerRiferimento(e, Quale, [this](int& r) { Quale == Tabella::TipiLinea ? Codice(r) : Numero(r); });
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
    const Tabella Quale;
    const std::vector<int>& Nuovo;
};

}  // namespace

std::vector<bool> VociUsate(const Disegno& disegno, Tabella tabella) {
    const Tabelle& tab = disegno.Tab();
    std::vector<bool> usate(tabella == Tabella::Layer        ? tab.ListaLayer.size()
                            : tabella == Tabella::TipiLinea  ? tab.ListaTipiLinea.size()
                            : tabella == Tabella::StiliTesto ? tab.ListaStiliTesto.size()
                                                             : tab.ListaStiliTratteggio.size());
    const auto segna = [&](int voce) {
        if (size_t(voce) < usate.size()) usate[voce] = true;
    };
    const auto riferimento = [&](int r) {
        segna(tabella == Tabella::TipiLinea && r >= 0 ? r + PrimoTipoLinea : r);
    };
    for (const InfoEntita& e : disegno.ListaEntita()) PerRiferimento(e, tabella, riferimento);
    for (const InfoBlocco& blocco : disegno.ListaBlocchi()) {
        if (tabella == Tabella::Layer) segna(blocco.Layer);
        for (const InfoEntita& e : blocco.Entita) PerRiferimento(e, tabella, riferimento);
    }
    if (tabella == Tabella::TipiLinea)
        for (const InfoLayer& layer : tab.ListaLayer) segna(layer.TipoLinea);
    return usate;
}

void Operazione::RinumeraRiferimenti(Tabella tabella, const std::vector<int>& nuovo) {
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::Rinumerate;
    passo.Tutte = Disegno_.Entita;
    passo.Blocchi = Disegno_.Blocchi;
    passo.Valori = Disegno_.Valori;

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
    Disegno_.Cambiato();
}

void Operazione::RinumeraHandle() {
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::Rinumerate;
    passo.Tutte = Disegno_.Entita;
    passo.Blocchi = Disegno_.Blocchi;
    passo.Valori = Disegno_.Valori;

    Handle prossimo = 1;
    for (InfoEntita& e : Disegno_.Entita) e.Handle = prossimo++;
    // The counter never falls: undo brings the old handles back.
    Disegno_.ContatoreHandle = std::max(Disegno_.ContatoreHandle, prossimo);
    Disegno_.Cambiato();
}
