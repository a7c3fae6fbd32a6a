#pragma once
#include "design/templates/element_archive.h"

class Interlocutore;

// Assignments as the user changes them, for one section or for all that he selected.

// What selected sections have in one part of their assignment.
enum class Accordo { Vuoto, InParte, Uguale, Diverso };  // InParte: some have none
template <class V>
struct InComune {
    Accordo Quanto = Accordo::Vuoto;
    V Primo;  // of the first that has any
};
template <class V>
InComune<V> Confronta(const std::vector<const Assegnazione*>& assegnazioni, V Assegnazione::*parte) {
    InComune<V> comune;
    size_t piene = 0;
    for (const Assegnazione* a : assegnazioni) {
        const V& valore = a->*parte;
        if (valore == V()) continue;
        if (++piene == 1) comune.Primo = valore;
        if (valore != comune.Primo) return {Accordo::Diverso, comune.Primo};
    }
    if (piene > 0) comune.Quanto = piene == assegnazioni.size() ? Accordo::Uguale : Accordo::InParte;
    return comune;
}

// How many places it has: "3", or with the alternatives "3(4)".
QString Conteggio(const Catena&);
// At the outer end, in a place of its own.
void Aggiungi(Catena&, ElementoCatena);
// What deleting an element means for the sections that use it, and for other jobs. Empty: nothing.
QString EffettiEliminazione(const Progetto&, const ArchivioElementi&, const QString& categoria,
                            const QString& nome);
// After deleting one: it is still offered when the shared archive has it, too.
void AvvisaSeResta(const ArchivioElementi&, const QString& categoria, const QString& nome, Interlocutore&);
// Before the element at this index; what follows moves on by a place.
void Inserisci(Catena&, size_t indice, ElementoCatena);
