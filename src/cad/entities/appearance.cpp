#include "cad/entities/appearance.h"

#include <cstring>

void AssegnaLayer(InfoEntita& e, int layer) {
    e.Layer = layer;
    if (e.Vertici().empty() && e.Parti().Attributi.empty()) return;
    PartiEntita& parti = e.ModificaParti();
    for (Vertice& v : parti.Vertici) v.Layer = layer;
    for (InfoEntita& attributo : parti.Attributi) attributo.Layer = layer;
}

void AssegnaColore(InfoEntita& e, Colore colore) {
    e.Colore = colore;
    const PartiEntita& attuali = e.Parti();
    if (attuali.Vertici.empty() && attuali.Lati.empty() && attuali.Attributi.empty()) return;
    PartiEntita& parti = e.ModificaParti();
    for (Vertice& v : parti.Vertici) v.Colore = colore;
    for (Lato& lato : parti.Lati) lato.Colore = colore;
    for (BordoInterno& bordo : parti.BordiInterni) {
        bordo.Colore = colore;
        for (Lato& lato : bordo.Lati) lato.Colore = colore;
    }
    for (InfoEntita& attributo : parti.Attributi) attributo.Colore = colore;
    if (e.Tipo == 'F') parti.ColoreRiempimento = colore;
}

bool HaTipoLinea(const InfoEntita& e) {
    return e.Tipo && std::strchr("LACOE", e.Tipo);
}

void AssegnaTipoLinea(InfoEntita& e, int codice) {
    e.TipoLinea = codice;
    if (e.Vertici().empty()) return;
    for (Vertice& v : e.ModificaParti().Vertici) v.TipoLinea = codice;
}
