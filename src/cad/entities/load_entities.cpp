#include <algorithm>

#include "cad/entities/drawing.h"
#include "cad/entities/extents.h"

void Disegno::Carica(std::vector<InfoEntita> entita) {
    Entita = std::move(entita);

    std::vector<std::pair<Handle, size_t>> noti;
    for (size_t i = 0; i < Entita.size(); ++i)
        if (Entita[i].Handle > 0) noti.emplace_back(Entita[i].Handle, i);
    if (!std::is_sorted(noti.begin(), noti.end())) std::sort(noti.begin(), noti.end());
    for (size_t i = 1; i < noti.size(); ++i)
        if (noti[i].first == noti[i - 1].first) Entita[noti[i].second].Handle = 0;
    if (!noti.empty()) ContatoreHandle = std::max(ContatoreHandle, noti.back().first + 1);

    LeRiquadri.clear();
    LeRiquadri.reserve(Entita.size());
    Handle ultimo = 0;
    for (InfoEntita& e : Entita) {
        if (e.Handle <= 0) e.Handle = ContatoreHandle++;
        if (e.Handle < ultimo) HandleCrescenti = false;
        ultimo = e.Handle;
        LeRiquadri.push_back(RiquadroEntita(e, *this));
    }
    ContaSelezionati();
    Cambiato();
}
