#include "cad/files/layer_purge.h"

#include "cad/entities/operation.h"
#include "cad/tables/names.h"

namespace {

void Segna(const InfoEntita& e, std::vector<bool>& usati) {
    const auto segna = [&](int layer) {
        if (size_t(layer) < usati.size()) usati[layer] = true;
    };
    segna(e.Layer);
    for (const Vertice& v : e.Vertici()) segna(v.Layer);
    for (const InfoEntita& attributo : e.Parti().Attributi) segna(attributo.Layer);
}

}  // namespace

std::vector<int> LayerVuoti(const Disegno& disegno) {
    std::vector<bool> usati(disegno.Tab().ListaLayer.size());
    for (const InfoEntita& e : disegno.ListaEntita()) Segna(e, usati);
    for (const InfoBlocco& blocco : disegno.ListaBlocchi()) {
        if (size_t(blocco.Layer) < usati.size()) usati[blocco.Layer] = true;
        for (const InfoEntita& e : blocco.Entita) Segna(e, usati);
    }
    std::vector<int> vuoti;
    for (size_t i = 0; i < usati.size(); ++i)
        if (!usati[i]) vuoti.push_back(int(i));
    return vuoti;
}

void EliminaLayer(Disegno& disegno, const std::vector<int>& crescenti) {
    if (crescenti.empty()) return;
    constexpr int Tolto = -1;
    Operazione op(disegno, Comandi::EliminaLayerVuoti);
    Tabelle& tab = op.ModificaTabelle();
    std::vector<InfoLayer> rimasti;
    std::vector<int> nuovo(tab.ListaLayer.size(), Tolto);
    for (size_t i = 0; i < tab.ListaLayer.size(); ++i) {
        if (std::binary_search(crescenti.begin(), crescenti.end(), int(i))) continue;
        nuovo[i] = int(rimasti.size());
        rimasti.push_back(std::move(tab.ListaLayer[i]));
    }
    tab.ListaLayer = std::move(rimasti);
    if (tab.ListaLayer.empty()) AggiungiLayer(tab, "0");
    op.RinumeraRiferimenti(Operazione::Tabella::Layer, nuovo);

    int& corrente = disegno.Valori.IndiceLayerCorrente;
    if (corrente == Tolto) corrente = std::max(0, PrimoLayerVisibile(tab));
    op.Conferma();
}

int PrimoLayerVisibile(const Tabelle& tab) {
    const auto primo = std::ranges::find_if(tab.ListaLayer, [](const InfoLayer& layer) {
        return !layer.Congelato && !StessoNome(layer.Nome, u"Defpoints");
    });
    return primo == tab.ListaLayer.end() ? -1 : int(primo - tab.ListaLayer.begin());
}
