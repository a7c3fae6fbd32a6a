#pragma once
#include <optional>

#include "cad/entities/drawing.h"

// Properties for many entities at once; what is missing stays as it is.
struct ProprietaMultiple {
    std::optional<int> Layer, TipoLinea;
    std::optional<::Colore> Colore;  // all but block inserts ignore ColoreDaBlocco
    std::optional<double> AltezzaTesto;
    std::optional<int> StileTesto;  // both also of the attributes of inserts
    std::optional<int> Tratteggio;  // TratteggioNessuno leaves hatches, which would vanish, as they are
    std::optional<::Colore> ColoreTratteggio;
    std::optional<bool> Congelata;
    std::optional<QString> Blocco;  // of inserts without attributes

    friend bool operator==(const ProprietaMultiple&, const ProprietaMultiple&) = default;
};

// Gives them to the selected entities, each kind taking what it has, as one step of "Annulla". How many
// inserts keep their block because they have attributes.
int ApplicaProprieta(Disegno&, const ProprietaMultiple&);
