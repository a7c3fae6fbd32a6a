#include "cad/edit/picking.h"

#include "cad/aids/entity_finder.h"

Handle ScegliEntita(const Editor& editor, Punto p, const char* tipi, Handle esclusa) {
    const int indice = CercaEntita(editor, p, tipi, {esclusa});
    return indice < 0 ? 0 : editor.disegno.ListaEntita()[size_t(indice)].Handle;
}

void EvidenziaScelta(const Editor& editor, Handle scelta, PittorePezzi& pittore) {
    const int indice = editor.disegno.Indice(scelta);
    if (indice < 0) return;
    Evidenzia(editor.disegno.ListaEntita()[size_t(indice)], editor.disegno.Riquadri()[size_t(indice)],
              pittore);
}
