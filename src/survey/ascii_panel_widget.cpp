#include "survey/ascii_panel_widget.h"

#include <QtCore/QFile>

#include "cad/editor/editor.h"
#include "platform/paths.h"
#include "survey/ascii_import.h"
#include "survey/ascii_settings_dialog.h"
#include "survey/import_panel_widget.h"
#include "survey/points_editor_window.h"

namespace {

class PannelloInputAscii : public PannelloFile {
 public:
    PannelloInputAscii(FormatoAscii formato, Interlocutore& voce)
        : PannelloFile(
              {Traduci("File da importare:"), Traduci("Directory dei file Ascii:"), Traduci("Nome file:")},
              Traduci("Tutti i file") + " (*)", "INPUTASCII", "DirAscii"),
          Formato(formato) {
        Pulsante(Traduci("Impostazioni"), [=, this, &voce] {
            ApriImpostazioniAscii(this, formato, voce);
        })->setEnabled(SiImposta(formato));
    }

 private:
    std::optional<PuntiImportati> LeggiFile(const QString& nome, int, Interlocutore& voce) override {
        QFile file(PercorsoReale(nome));
        if (!file.open(QIODevice::ReadOnly)) {
            voce.Messaggio(file.errorString(), IconaErrore);
            return {};
        }
        return LeggiPuntiAscii(file.readAll(), Formato, LeggiImpostazioniAscii(Formato, voce), voce);
    }

    const FormatoAscii Formato;
};

}  // namespace

void ImportaPuntiAscii(Editor& editor, const Lavoro& lavoro, QWidget* genitore, FormatoAscii formato) {
    ImportaPunti(editor, lavoro, genitore,
                 Traduci("Input da file ASCII") + " - " + Traduci(NomeFormato(formato)),
                 new PannelloInputAscii(formato, editor.voce));
}
