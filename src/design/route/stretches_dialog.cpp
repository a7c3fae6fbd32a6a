#include "cad/editor/editor.h"
#include "design/route/road_losses.h"
#include "design/route/route_dialogs.h"
#include "jobs/stretch_dialog.h"

void ImpostaTronchi(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "tronchi", editor.voce)) return;
    const auto contenuto = [&](int codice) { return ContenutoTronco(strada.Ora, codice); };
    // What could not be stored is shown again.
    while (ModificaTronchi(genitore, lavoro, strada.Ora.Tronchi, contenuto, editor.voce) &&
           strada.Ora.Tronchi != strada.Prima().Tronchi) {
        ModoSalva modo{.AncheConBuchi = true};
        for (const RTronco& t : strada.Prima().Tronchi)
            if (IndiceTronco(strada.Ora.Tronchi, t.Codice) < 0) modo.TronchiDetti.insert(t.Codice);
        if (strada.Salva(editor.voce, modo)) return;
    }
}
