#pragma once
#include <set>

#include "cad/entities/drawing.h"
#include "platform/messages.h"

// What the editing commands do to all selected entities. Each call is one step of "Annulla"; entities on
// frozen layers are left alone, even when they are selected. Who waits for very many is told how far it is.

inline Disegno::Avanza MostraAvanzamento(Interlocutore& voce) {
    return [&voce](qint64 fatte, qint64 tutte) { voce.Avanzamento(fatte, tutte); };
}

int CancellaEntitaSelezionate(Disegno&, const Disegno::Avanza& = {});  // how many went
void SpostaEntita(Disegno&, const Punto3& di, const Disegno::Avanza& = {});
// The copies look the same; they are neither selected nor in a group, and texts have no tag.
void DuplicaEntita(Disegno&, const Punto3& di, const Disegno::Avanza& = {});
void RuotaEntita(Disegno&, Punto centro, double angolo, const Disegno::Avanza& = {});

struct EsitoModifica {
    int Fatte = 0, Ignorate = 0;
    int Isolate = 0;              // of the ignored ones: they would have been joined, but touch nothing
    int AltreQuote = 0;           // of these: they touch another one in plan, higher or lower
    bool SoloInPianta = false;    // some ends meet so, of joined ones or not
    std::set<char> TipiIgnorati;  // the kinds that the command doesn't accept
};
// Puts simpler entities in the place of compound ones; what can't be exploded stays. Nothing is selected
// afterwards.
EsitoModifica EsplodiEntita(Disegno&, Interlocutore&);

// Makes polylines of lines, arcs and polylines, one of all whose ends meet. Nothing is selected afterwards.
EsitoModifica UnisciEntita(Disegno&, Interlocutore&);

// Shows the selected polylines rounded and deselects them.
EsitoModifica ArrotondaPolilinee(Disegno&);

// Their positions, in drawing order.
std::vector<int> SelezionateAttive(const Disegno&);

// " (Linea, Arco)", to be put behind a message. Nothing for none.
QString ElencoTipi(const std::set<char>&);
