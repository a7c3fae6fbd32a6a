#pragma once
#include <vector>

#include "cad/tables/settings.h"

class Editor;
class QWidget;

// A command that the user can start: from menus, toolbars, the keyboard or by repeating the last one. Its
// icon is that of its code.
struct InfoOper {
    int Codice;
    const char* Descrizione;  // Italian; translated where it is shown
    // One of these; a command whose module doesn't exist yet has neither and shows disabled.
    void (*Procedura)(Editor&) = nullptr;
    void (*Finestra)(Editor&, QWidget* genitore) = nullptr;

    constexpr InfoOper(int codice, const char* descrizione) : Codice(codice), Descrizione(descrizione) {}
    constexpr InfoOper(int codice, const char* descrizione, void (*procedura)(Editor&))
        : Codice(codice), Descrizione(descrizione), Procedura(procedura) {}
    constexpr InfoOper(int codice, const char* descrizione, void (*finestra)(Editor&, QWidget*))
        : Codice(codice), Descrizione(descrizione), Finestra(finestra) {}

    // Circles, arcs and ellipses can't be drawn in the user's coordinate system, which may stretch them.
    bool Disponibile(const Impostazioni& i) const {
        return (Procedura || Finestra) && !(i.ModoUcs && ((Codice >= 4 && Codice <= 9) || Codice == 30));
    }
};

extern const std::vector<InfoOper> TabellaComandi;

// Null for a code that is no command.
const InfoOper* CercaComando(int codice);
