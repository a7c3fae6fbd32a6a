#pragma once
#include <vector>

#include "cad/editor/piece_painter.h"
#include "cad/entities/drawing.h"

// The drawing as flat primitives in drawing order, with colours and line types resolved: what a redraw or
// zoom walks instead of the entities. It stands on sheets of a few entities each; after a change only the
// sheets of the changed ones are recorded again.
class ListaRigen {
 public:
    // Brings the list up to date with what changed since the last time.
    void Aggiorna(const Disegno&, const Disegno::Cambiamenti&);
    // Those of the entities from one position up to another that may be seen in the zone.
    void Disegna(PittorePezzi&, const Riquadro& zona, int da, int a) const;

 private:
    enum class Genere : uint8_t { Segmento, Arco, Ellisse, Punto, Testo, Riempimento, RiempimentoInserito };
    struct RFRigen {
        double D[5];  // the points of a segment; centre, radius and angles of an arc; a point; D[0] else an
                      // index
        ::Colore Colore = 0;
        uint16_t TipoLinea = PrimoTipoLinea;  // entry of ListaTipiLinea
        Genere Tipo = Genere::Segmento;
        uint8_t Entita = 0;  // its place on the sheet
    };
    struct Foglio {
        int Entita = 0;  // how many
        bool Registrato = false;
        Riquadro Zona;
        std::vector<RFRigen> Primitive;
        std::vector<PezzoEllisse> Ellissi;
        std::vector<PezzoTesto> Testi;
        std::vector<InfoEntita> Riempimenti;  // those within inserts; others are found in the drawing
    };
    static constexpr int Capienza = 64;  // entities of a sheet
    class Registratore;

    void Ricambia(const Disegno::Ricambio&);
    static void Disegna(PittorePezzi&, const Riquadro& finestra, const Foglio&, const RFRigen&, int entita);

    std::vector<Foglio> Fogli;
};
