#pragma once
#include "cad/files/dxf_context.h"

// The readers of entities. Each gets the entity with the groups that all kinds share already read, the others
// in Gruppi; the records that belong to the entity follow. False: there is nothing to keep.

struct RecordDxf {
    const char* Nome;
    char Tipo;
    bool Oggetto;  // has object coordinates
    bool (*Leggi)(ContestoDxf&, InfoEntita&);
};

inline constexpr Handle MassimoHandle = Handle(1) << 60;

InfoEntita EntitaDxf(ContestoDxf&, char tipo);
// The pattern that the group names. One that we don't have comes with its lines, which of a foreign hatch lie
// as in the drawing and of our records as in a pattern file.
enum class FormaTratteggio { Nostra, Estranea };
int TratteggioDxf(ContestoDxf&, int gruppoNome, FormaTratteggio);
bool ChiudiFaccia(PartiEntita&, std::vector<Punto3> angoli);  // sides around three or four corners

bool LeggiTesto(ContestoDxf&, InfoEntita&);
bool LeggiParagrafo(ContestoDxf&, InfoEntita&);
void AllineaTesto(ContestoDxf&, InfoEntita&);  // one that hangs from its middle or end

bool LeggiSolido(ContestoDxf&, InfoEntita&);
bool LeggiSpline(ContestoDxf&, InfoEntita&);
bool LeggiDirettrice(ContestoDxf&, InfoEntita&);
bool LeggiQuotatura(ContestoDxf&, InfoEntita&);
bool LeggiCampitura(ContestoDxf&, InfoEntita&);
