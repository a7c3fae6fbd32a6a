#pragma once
#include <utility>
#include <vector>

// The tables of the route editor: one archive, seen each time by what concerns one kind of element.
struct VistaProfilo {
    using Colonne = std::vector<std::pair<const char*, const char*>>;  // field and title

    const char *Titolo, *Tipi;  // the kinds that "Filtra elementi" leaves; the first is that of a new row
    Colonne Campi;              // none: all, under their own names
};

extern const std::vector<VistaProfilo> VisteProfilo;
enum { VistaAlbero = 0, VistaInserimento = 5, VistaTotale = 6 };

// As the field of the kind offers them; the first letter is stored.
struct TipoElemento {
    const char *Testo, *Altim;
};
extern const std::vector<TipoElemento> TipiElemento;
