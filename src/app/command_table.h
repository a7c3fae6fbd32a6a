#pragma once
#include <vector>

#include "cad/entities/command_codes.h"

class Editor;
class QWidget;

// What a command or an entry of the menus waits for; until then it shows disabled. Several are joined by |.
namespace Attesa {
enum : int {
    CoordinateMondo = 1,  // the user's coordinate system may stretch circles, arcs and ellipses
    Annullabile = 2,      // something to undo
    Selezione = 4,
    NessunaFinestra = 8,  // no dialog that has made room for a click in the drawing
    NessunEditor = 16,    // no window on the job's data beside the drawing
};
}

// A command that the user can start: from menus, toolbars, the keyboard or by repeating the last one.
struct InfoOper {
    int Codice;
    const char *Descrizione, *Icona;  // Italian, translated where it is shown; the name that Icona() takes
    // One of these.
    void (*Procedura)(Editor&) = nullptr;
    void (*Finestra)(Editor&, QWidget* genitore) = nullptr;
    int Attese = 0;

    constexpr InfoOper(int codice, const char* descrizione, const char* icona, void (*procedura)(Editor&),
                       int attese = 0)
        : Codice(codice),
          Descrizione(descrizione),
          Icona(icona),
          Procedura(procedura),
          Attese(attese | DuranteUnClic(codice)) {}
    constexpr InfoOper(int codice, const char* descrizione, const char* icona,
                       void (*finestra)(Editor&, QWidget*), int attese = 0)
        : Codice(codice),
          Descrizione(descrizione),
          Icona(icona),
          Finestra(finestra),
          Attese(attese | DuranteUnClic(codice)) {}

 private:
    // While a dialog waits for a click only the view and the object snap may change.
    static constexpr int DuranteUnClic(int codice) {
        const bool vista =
            (codice >= Comandi::ZoomFinestra && codice <= Comandi::Ridisegna) || codice == Comandi::Pan;
        const bool osnap = codice >= Comandi::ImpostaOsnap && codice <= Comandi::OsnapNodoFineIntersezione;
        return vista || osnap ? 0 : int(Attesa::NessunaFinestra);
    }
};

extern const std::vector<InfoOper> TabellaComandi;

// Null for a code that is no command.
const InfoOper* CercaComando(int codice);
