#pragma once
#include "design/sections/processing.h"
#include "design/templates/element_archive.h"
#include "jobs/design_rules.h"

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
// Elements of one kind, whatever stands beside them: category and text. Without a text all of the category,
// without both all that there are.
using GenereElementi = std::pair<QString, QString>;
// The kinds that these chains have or were offered, and how many of the chains have each. A category has a
// row of its own where its elements differ.
std::map<GenereElementi, int> GeneriPresenti(const std::vector<const Catena*>&,
                                             const std::vector<const Catena*>& offerti = {});
void Togli(Catena&, const GenereElementi&);
// What deleting an element means for the sections that use it, and for other jobs. Empty: nothing.
QString EffettiEliminazione(const Progetto&, const ArchivioElementi&, const QString& categoria,
                            const QString& nome);
// After deleting one: it is still offered when the shared archive has it, too.
void AvvisaSeResta(const ArchivioElementi&, const QString& categoria, const QString& nome, Interlocutore&);
// Before the element at this index; what follows moves on by a place.
void Inserisci(Catena&, size_t indice, ElementoCatena);
inline Catena& Lato(Assegnazione& a, bool sinistra) {
    return sinistra ? a.Sinistra : a.Destra;
}
inline Catena& Offerti(Assegnazione& a, bool sinistra) {
    return sinistra ? a.OffertiSinistra : a.OffertiDestra;
}

// What is assigned to the sections of a job, beside all that decides whether an element suits them: how high
// the road lies there, and how its curves bank and widen it. Sections are named by their rows.
struct SezioniAssegnate {
    const Percorso& Strada;
    const ListaSezioni& Sezioni;
    const std::vector<std::optional<double>>& Quote;  // of the road on the axis
    const ArchivioElementi Archivio;
    const ListaStrati Strati;
    const Specifiche Regole;
    Progetto& Assegnate;

    // At the outer ends of those where its condition holds; without conditions in all. The others remember
    // it.
    struct Aggiunte {
        std::array<std::set<int>, 2> Righe;  // left, right
        std::set<int>
            Ignote;  // codes of sections that stay: nothing says how high the road lies over the ground
    };
    Aggiunte AggiungiAgliEstremi(const std::vector<int>& righe, const ElementoCatena&, bool aSinistra,
                                 bool aDestra, bool conCondizioni);
    // In place of an element, in all that have the same there as the first; nothing: it goes, and those where
    // its condition doesn't hold remember it. Gives their rows.
    std::set<int> Cambia(const std::vector<int>& righe, bool sinistra, size_t posto,
                         const std::optional<ElementoCatena>& nuovo);
    // The codes of those, left and right, whose slope ends before it meets the ground.
    std::array<std::set<int>, 2> Sospese(const std::array<std::set<int>, 2>& righe,
                                         const OpzioniSezioni&) const;

 private:
    std::vector<ElementoPercorso> InCurva() const;
    Assegnazione& Di(int riga) const { return Assegnate[Sezioni[riga].Testa.CodSez]; }
};
