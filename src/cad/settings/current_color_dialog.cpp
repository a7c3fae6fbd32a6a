#include "cad/editor/editor.h"
#include "cad/settings/current_style.h"
#include "cad/settings/settings_dialogs.h"
#include "forms/color_dialog.h"

void ApriFinColore(Editor& editor, QWidget* genitore) {
    const AspettoMostrato aspetto = AspettoDaMostrare(editor.disegno);
    const ValoriCorrenti& valori = editor.disegno.Valori;
    const int layer = aspetto.Layer.value_or(valori.IndiceLayerCorrente);
    const std::optional<Colore> scelto =
        ScegliColore(genitore, aspetto.Colore.value_or(valori.ColoreCorrente),
                     editor.disegno.ColoreEffettivo(ColoreDaLayer, layer));
    if (scelto) ImpostaColoreCorrente(editor, *scelto);
}
