#pragma once
#include <functional>
#include <unordered_set>

#include "cad/entities/command_codes.h"
#include "cad/entities/drawing.h"

// One step of "Annulla". Every change of a drawing that a user makes goes through one of these; it keeps a
// copy of what it changes. Conferma makes what was done so far final; what was not confirmed is taken back
// when the operation ends, also by an exception. A command that adds piece after piece keeps its operation
// and confirms each piece: one "Annulla" takes all of them back, whatever zooms happened in between.
class Operazione {
 public:
    Operazione(Disegno&, int codice);
    ~Operazione();
    Operazione(const Operazione&) = delete;
    Operazione& operator=(const Operazione&) = delete;

    Handle Aggiungi(InfoEntita);

    // cambia(InfoEntita&) may change anything but the handle.
    template <class F>
    void Modifica(int indice, F cambia) {
        cambia(Prepara(indice));
        Disegno_.Concludi(indice);
    }
    template <class F>
    bool Modifica(Handle handle, F cambia) {
        const int indice = Disegno_.Indice(handle);
        if (indice >= 0) Modifica(indice, cambia);
        return indice >= 0;
    }

    // One pass, however many.
    void Elimina(const std::vector<int>& indiciCrescenti, const Disegno::Avanza& = {});
    void Elimina(Handle);

    Tabelle& ModificaTabelle();
    std::vector<InfoBlocco>& ModificaBlocchi();
    ValoriDisegno& ModificaValori();
    void AllAnnulla(std::function<void()>);  // what stands outside the drawing goes back with it

    // Gives every reference to a table its new number: nuovo[old] = new. Entities, vertices, sides,
    // attributes, block members, layers and current values follow together. Call it after ModificaTabelle,
    // before reading the drawing.
    enum class Tabella { Layer, TipiLinea, StiliTesto, Tratteggi };
    void RinumeraRiferimenti(Tabella, const std::vector<int>& nuovo);
    // Gives all entities new handles, from 1 on in drawing order.
    void RinumeraHandle();

    void Conferma();  // tables and values that are as before leave no step of "Annulla"
    int Codice() const { return IlCodice; }

 private:
    friend class Disegno;
    friend class Penna;
    InfoEntita& Prepara(int indice);
    Disegno::InfoOperazioneUndo& Registro();
    Disegno::Passo& NuovoPasso();

    Disegno& Disegno_;
    const int IlCodice, Numero;
    bool CambiateTabelle = false;
    std::unordered_set<Handle> GiaSalvate;
    Handle PrimaNuova = 0;  // from this one on entities are its own, and need no copy
};

// For each row of a table, whether an entity, a block or (of line types) a layer refers to it.
std::vector<bool> VociUsate(const Disegno&, Operazione::Tabella);
