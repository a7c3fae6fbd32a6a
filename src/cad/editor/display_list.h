#pragma once
#include <vector>

#include "cad/editor/piece_painter.h"

// The drawing as flat primitives in drawing order, with colours and line types resolved: what a redraw or
// zoom walks instead of the entities. After a change only the entities from the first changed one on are
// recorded again.
class ListaRigen {
 public:
    // Brings the list up to date; primoCambiato as Disegno::PrendiPrimoCambiato gives it.
    void Aggiorna(const Disegno&, int primoCambiato);
    void Disegna(PittorePezzi&, size_t daEntita = 0) const;

    size_t NumeroPrimitive() const { return Primitive.size(); }

 private:
    enum class Genere : uint8_t { Segmento, Arco, Ellisse, Punto, Testo, Riempimento };
    struct RFRigen {
        double D[5];  // the points of a segment; centre, radius and angles of an arc; a point; D[0] else an
                      // index
        ::Colore Colore = 0;
        uint16_t TipoLinea = PrimoTipoLinea;  // entry of ListaTipiLinea
        Genere Tipo = Genere::Segmento;
    };
    static constexpr size_t Gruppo = 128;  // primitives that share a box
    class Registratore;

    std::vector<RFRigen> Primitive;
    std::vector<Riquadro> Gruppi;
    std::vector<uint32_t> Inizi;  // first primitive of each entity, and the end
    std::vector<PezzoEllisse> Ellissi;
    std::vector<PezzoTesto> Testi;
};
