#include "cad/editor/editor.h"
#include "cad/files/file_dialogs.h"
#include "cad/files/new_drawing.h"
#include "forms/file_dialog.h"
#include "platform/paths.h"

void EseguiNuovoDisegno(Editor& editor, QWidget* genitore) {
    if (!PuoiLasciareDisegno(editor, genitore)) return;
    QString prototipo = FilePrototipo(Prototipo::Cad);
    if (ChiedePrototipo()) {
        const QString filtri = Traduci("Prototipi") + " (*.rif *.RIF);;" + Traduci("Files DXF") +
                               " (*.dxf *.DXF);;" + Traduci("Tutti i file") + " (*)";
        prototipo = ScegliFileDaAprire(genitore, Traduci("Prototipo CAD"), filtri, CartellaProgramma());
    }
    editor.Scrivi(Traduci("Nuovo"));
    IniziaDisegno(editor, prototipo);
}
