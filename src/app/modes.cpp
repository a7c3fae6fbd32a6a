#include "app/modes.h"

#include "cad/editor/editor.h"
#include "platform/program_folders.h"

const Modalita ListaModalita[] = {
    {&Impostazioni::ModoOrto, TESTO("ORTO"), "mode-ortho", "ORTO", TESTO("Modalità orto attivata"),
     TESTO("Modalità orto disattivata")},
    {&Impostazioni::ModoGriglia, TESTO("GRIGLIA"), "mode-grid", "GRIGLIA", TESTO("Modalità griglia attivata"),
     TESTO("Modalità griglia disattivata")},
    {&Impostazioni::ModoBozza, TESTO("BOZZA"), "mode-draft", "BOZZA", TESTO("Modalità bozza attivata"),
     TESTO("Modalità bozza disattivata")},
    {&Impostazioni::ModoSnap, TESTO("SNAP"), "mode-snap", "SNAP", TESTO("Modalità snap attivata"),
     TESTO("Modalità snap disattivata")},
    {&Impostazioni::ModoUcs, TESTO("UCS"), "mode-ucs", "UCS", TESTO("Modalità UCS attivata"),
     TESTO("Modalità UCS disattivata")},
};

void InvertiModalita(Editor& editor, const Modalita& modalita) {
    bool& attiva = editor.impostazioni.*modalita.Attiva;
    attiva = !attiva;
    editor.Scrivi(Traduci(attiva ? modalita.Attivata : modalita.Disattivata));
    IniCad().Scrivi(modalita.Sezione, "Attivata", attiva);
    editor.quadro.Ridisegna();
    editor.Aggiorna();
}
