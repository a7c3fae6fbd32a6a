#include "cad/aids/selection_phase.h"
#include "cad/draw/draw_commands.h"
#include "platform/text.h"

// A point on every vertex of the selected polylines.

namespace {

void AggiungiPuntiSuVertici(Editor& editor) {
    Disegno& disegno = editor.disegno;
    std::vector<InfoEntita> punti;
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (!e.Selezione) continue;
        for (const Vertice& v : e.Vertici()) {
            punti.push_back(NuovaEntita(disegno, 'P'));
            punti.back().Punto1 = v;
        }
    }
    const size_t numero = punti.size();
    Operazione op(disegno, Comandi::PuntiSuVertici);
    for (InfoEntita& punto : punti) op.Aggiungi(std::move(punto));
    op.Conferma();
    disegno.DeselezionaTutto();
    editor.Scrivi(Componi(Traduci("PUNTI SU POLILINEA: %s punti aggiunti"), {QString::number(numero)}));
}

}  // namespace

void AvviaPuntiSuVertici(Editor& editor) {
    AvviaConSelezione(editor, Comandi::PuntiSuVertici, TESTO("PUNTI SU VERTICE DI POLILINEA"),
                      AggiungiPuntiSuVertici, TESTO("Selezionare le polilinee"));
}
