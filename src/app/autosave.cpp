#include "app/autosave.h"

#include <QtCore/QFile>

#include "cad/editor/editor.h"
#include "cad/files/drawing_files.h"
#include "platform/paths.h"

void AutoSalvataggio::Salva(Editor& editor) {
    const Disegno& disegno = editor.disegno;
    const bool stesso = UltimeTabelle == &disegno.Tab() && UltimaRevisione == disegno.Revisione();
    if (!disegno.DisegnoModificato() || stesso) return;

    const QString nome = editor.impostazioni.AutoSalvataggio.Progressivo ? QString("CAD~%1.SAV").arg(Numero)
                                                                         : QStringLiteral("CAD~AUTO.SAV");
    const QString file = PercorsoScrivibile(CartellaProgramma() + nome);
    if (!Scritti.contains(file) && QFile::exists(file)) {
        const QString precedente = file.chopped(4) + ".BAK";
        QFile::remove(precedente);
        if (!QFile::rename(file, precedente)) return;
    }
    if (!AutoSalva(editor, file)) return;
    Scritti += file;
    ++Numero;
    UltimeTabelle = &disegno.Tab();
    UltimaRevisione = disegno.Revisione();
}
