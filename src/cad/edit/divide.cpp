#include <cstring>

#include "cad/edit/chain.h"
#include "cad/edit/picked_entity.h"
#include "cad/entities/operation.h"
#include "cad/entities/rounded_polyline.h"

bool DividiEntita(Disegno& disegno, Handle handle, int parti) {
    const InfoEntita* e = disegno.Trova(handle);
    if (!e || !std::strchr(Catena::Tipi, e->Tipo)) return false;
    const Catena catena(ComeSiVede(*e, disegno.Valori));
    const std::vector<Tratta>& tratte = catena.Tratte();
    if (tratte.empty()) return false;
    std::vector<double> fino{0};  // the length before each piece
    for (const Tratta& tratta : tratte) fino.push_back(fino.back() + tratta.Lunghezza());

    Operazione op(disegno, Comandi::Dividi);
    // What is closed has a point where it begins.
    for (int i = catena.Anello() || e->Chiusa ? 0 : 1; i < parti; ++i) {
        const double distanza = fino.back() * i / parti;
        const auto dopo = std::upper_bound(fino.begin() + 1, fino.end() - 1, distanza);
        const size_t tratta = size_t(dopo - fino.begin()) - 1;
        InfoEntita punto = NuovaEntita(disegno, 'P');
        punto.Punto1 = tratte[tratta].ADistanza(distanza - fino[tratta]);
        op.Aggiungi(std::move(punto));
    }
    op.Conferma();
    return true;
}
