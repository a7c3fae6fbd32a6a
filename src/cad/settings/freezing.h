#pragma once
#include <vector>

#include "cad/entities/drawing.h"

class Editor;

// Frozen entities are neither shown nor picked. An entity is frozen with its layer or by itself.

// The kinds that the user tells apart.
struct GenereEntita {
    char Tipo;
    const char* Nome;
    std::optional<bool> Chiusa;  // of polylines

    bool Comprende(const InfoEntita& e) const {
        return e.Tipo == Tipo && Chiusa.value_or(e.Chiusa) == e.Chiusa;
    }
};
extern const std::vector<GenereEntita> GeneriEntita;

// Each is one step of "Annulla".
void CongelaPerTipo(Editor&, const std::vector<GenereEntita>&, bool congela);
void ScongelaTutto(Editor&);

bool InvertiCongelato(Editor&, int layer);  // false: the current one can't be frozen

// Commands on the selected entities.
void AvviaCongelaLayer(Editor&);  // freezes their layers, except the current one
void AvviaCambiaLayer(Editor&);   // moves them to the layer of an entity picked then
void AvviaCambiaColore(Editor&);  // gives their layers the colour of an entity picked then
