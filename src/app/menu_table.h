#pragma once
#include <vector>

class Editor;
class QMenu;
class QWidget;
class TFinPrincipale;
struct Impostazioni;
struct Lavoro;

// An entry of the menu bar: a separator, a submenu, a command by its code, or something of its own.
struct VoceMenu {
    using FunzioneFinestra = void (*)(Editor&, QWidget* genitore);
    // Works on the current job. Without one the user is told to choose it first.
    using FunzioneLavoro = void (*)(Editor&, const Lavoro&, QWidget* genitore);
    // The same for what works without a job too: null then.
    using FunzioneForseLavoro = void (*)(Editor&, const Lavoro*, QWidget* genitore);
    using FunzionePrincipale = void (TFinPrincipale::*)();
    using FunzioneElenco = void (TFinPrincipale::*)(QMenu&);  // puts its own entries into the menu

    const char* Testo = nullptr;
    const char* Icona = "";  // of a command: that of its code
    const char* Scorciatoia = "";
    int Comando = 0;
    int Attese = 0;  // beside those of its command
    FunzioneFinestra Finestra = nullptr;
    FunzioneLavoro DelLavoro = nullptr;
    FunzioneForseLavoro ForseLavoro = nullptr;
    FunzionePrincipale Principale = nullptr;
    FunzioneElenco Elenco = nullptr;
    bool Impostazioni::*Modalita = nullptr;
    bool Precedente = false;  // shown only where the parameters of the program ask for it
    std::vector<VoceMenu> Voci;

    VoceMenu() = default;
    VoceMenu(const char* testo, int comando, const char* scorciatoia = "", int attese = 0)
        : Testo(testo), Scorciatoia(scorciatoia), Comando(comando), Attese(attese) {}
    VoceMenu(const char* testo, std::vector<VoceMenu> voci, int attese = 0)
        : Testo(testo), Attese(attese), Voci(std::move(voci)) {}
    VoceMenu(const char* testo, const char* icona, FunzioneFinestra f, int attese = 0)
        : Testo(testo), Icona(icona), Attese(attese), Finestra(f) {}
    VoceMenu(const char* testo, const char* icona, FunzioneLavoro f, int attese = 0)
        : Testo(testo), Icona(icona), Attese(attese), DelLavoro(f) {}
    VoceMenu(const char* testo, const char* icona, FunzioneForseLavoro f, int attese = 0)
        : Testo(testo), Icona(icona), Attese(attese), ForseLavoro(f) {}
    VoceMenu(const char* testo, const char* icona, FunzionePrincipale f)
        : Testo(testo), Icona(icona), Principale(f) {}
    VoceMenu(FunzioneElenco f) : Elenco(f) {}
    VoceMenu(const char* testo, bool Impostazioni::*modalita) : Testo(testo), Modalita(modalita) {}
};

extern const std::vector<VoceMenu> MenuPrincipale, MenuRapido;
