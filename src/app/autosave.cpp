#include "app/autosave.h"

#include <QtCore/QFile>

#include "cad/editor/editor.h"
#include "cad/files/drawing_files.h"
#include "platform/paths.h"
#include "platform/program_folders.h"

void AutoSalvataggio::Salva(Editor& editor) {
    const Disegno& disegno = editor.disegno;
    const bool stesso = UltimeTabelle == &disegno.Tab() && UltimaRevisione == disegno.Revisione();
    if (!disegno.DisegnoModificato() || stesso) return;

    const bool progressivo = editor.impostazioni.AutoSalvataggio.Progressivo;
    const QString nome = PrefissoCopie + (progressivo ? QString::number(Numero) : "AUTO") + ".SAV";
    const QString file = PercorsoScrivibile(CartellaProgramma() + nome);
    if (!Scritti.contains(file) && QFile::exists(file)) {
        const QString precedente = file.chopped(4) + ".BAK";
        QFile::remove(precedente);
        if (!QFile::rename(file, precedente)) return;
    }
    if (!AutoSalva(editor, file)) return;
    if (!Scritti.contains(file)) IniCad().Scrivi("AUTOSAVE", "InCorso", nome);
    Scritti += file;
    ++Numero;
    UltimeTabelle = &disegno.Tab();
    UltimaRevisione = disegno.Revisione();
}

QString AutoSalvataggio::Rimasta() {
    const QString nome = IniCad().Testo("AUTOSAVE", "InCorso");
    const QString file = PercorsoReale(CartellaProgramma() + nome);
    return !nome.isEmpty() && EsisteFile(file) ? file : QString();
}

void AutoSalvataggio::Dimentica() {
    if (!IniCad().Testo("AUTOSAVE", "InCorso").isEmpty()) IniCad().Scrivi("AUTOSAVE", "InCorso", "");
}
