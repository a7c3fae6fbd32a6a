#include "cad/edit/chain.h"
#include "cad/edit/picked_entity.h"
#include "cad/entities/operation.h"
#include "cad/geometry/intersections.h"

namespace {

// A line and the place on it, or on its prolongation, where it is to end.
struct VersoAngolo {
    VersoAngolo(const InfoEntita& e, Punto angolo, double vicino)
        : Linea(e.Punto1, e.Punto2),
          Parte(Linea.Parte(angolo)),
          Finisce(std::min(Distanza2D(e.Punto1, angolo), Distanza2D(e.Punto2, angolo)) <= vicino) {}

    bool Arriva() const { return Finisce || (Parte > 0 && Parte < 1); }

    Tratta Linea;
    double Parte;
    bool Finisce;  // already, as far as the user sees
};

}  // namespace

bool RaccordaLinee(Disegno& disegno, Handle prima, Punto sceltaPrima, Handle seconda, Punto sceltaSeconda,
                   double vicino) {
    const InfoEntita *a = disegno.Trova(prima), *b = disegno.Trova(seconda);
    if (!a || !b || a->Tipo != 'L' || b->Tipo != 'L') return false;
    const std::optional<Punto> angolo = IntersezioneRette(a->ComeSegmento(), b->ComeSegmento());
    if (!angolo) return false;
    const VersoAngolo versi[] = {{*a, *angolo, vicino}, {*b, *angolo, vicino}};
    const bool siToccano = versi[0].Arriva() && versi[1].Arriva();

    Operazione op(disegno, Comandi::Raccorda);
    const auto termina = [&](Handle handle, const VersoAngolo& verso, Punto scelta) {
        // Of lines that meet the picked part stays, else the end nearer to the corner moves.
        const bool fine =
            siToccano && !verso.Finisce ? verso.Linea.Parte(scelta) < verso.Parte : verso.Parte >= 0.5;
        if (Distanza2D(verso.Linea.In(fine ? 1 : 0), *angolo) <= Tolleranza) return;
        op.Modifica(handle, [&](InfoEntita& e) {
            (fine ? e.Punto2 : e.Punto1) = Punto3(*angolo, verso.Linea.In(verso.Parte).Quota);
        });
    };
    termina(prima, versi[0], sceltaPrima);
    termina(seconda, versi[1], sceltaSeconda);
    op.Conferma();
    return true;
}
