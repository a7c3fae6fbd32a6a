#include "cad/edit/chain.h"
#include "cad/edit/picked_entity.h"
#include "cad/entities/operation.h"
#include "cad/geometry/intersections.h"

bool RaccordaLinee(Disegno& disegno, Handle prima, Punto sceltaPrima, Handle seconda, Punto sceltaSeconda) {
    const InfoEntita *a = disegno.Trova(prima), *b = disegno.Trova(seconda);
    if (!a || !b || a->Tipo != 'L' || b->Tipo != 'L') return false;
    const std::optional<Punto> angolo = IntersezioneRette(a->ComeSegmento(), b->ComeSegmento());
    if (!angolo) return false;
    const bool incrociate = SegmentiSiIntersecano(a->ComeSegmento(), b->ComeSegmento());

    Operazione op(disegno, Comandi::Raccorda);
    const auto termina = [&](Handle handle, Punto scelta) {
        op.Modifica(handle, [&](InfoEntita& e) {
            const Tratta linea(e.Punto1, e.Punto2);
            const double parte = linea.Parte(*angolo);
            // Of crossing lines the picked part stays, else the end nearer to the corner moves.
            const bool fine = incrociate ? linea.Parte(scelta) < parte : parte >= 0.5;
            Punto3& estremo = fine ? e.Punto2 : e.Punto1;
            estremo = Punto3(*angolo, linea.In(parte).Quota);
        });
    };
    termina(prima, sceltaPrima);
    termina(seconda, sceltaSeconda);
    op.Conferma();
    return true;
}
