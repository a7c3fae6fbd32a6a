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
// The pattern that the group of one of our older records names. One that we don't have comes with its lines.
int TratteggioDxf(ContestoDxf&, int gruppoNome);
bool ChiudiFaccia(PartiEntita&, std::vector<Punto3> angoli);  // sides around three or four corners

// Our areas and filled faces stand in a file as a hatch and polylines, each of which says what it is.
struct PezzoArea {
    enum class Genere { Riempimento, Bordo, BordoInterno, Lati } Cosa;
    size_t Posto;  // in the list
};
std::optional<PezzoArea::Genere> GenerePezzo(const GruppiDxf&);
void RicomponiAree(std::vector<InfoEntita>&, const std::vector<PezzoArea>&);

// An arc of ours, which others see as chords.
struct ArcoSpezzato {
    size_t Inizio;  // its vertex
    size_t Corde;
    double Curvatura, Precisione;
};

std::optional<ArcoSpezzato> LeggiArcoSpezzato(const GruppiDxf&, size_t vertice);
// Among the vertices of this polyline, whose first one isn't repeated yet.
void RicomponiArchi(std::vector<Vertice>&, const std::vector<ArcoSpezzato>&, const InfoEntita& polilinea);

// A rounded polyline stands in a file as its finished curve and the corners behind it. Whether we have made
// that curve, so that the corners alone give it again.
bool CurvaNostra(const std::vector<Vertice>& curva, std::vector<Vertice> angoli, bool chiusa);

bool LeggiTesto(ContestoDxf&, InfoEntita&);
bool LeggiParagrafo(ContestoDxf&, InfoEntita&);
// One that hangs from its middle or end. Where it is mirrored along or across its line, specchio has -1.
void AllineaTesto(const ContestoDxf&, InfoEntita&, Punto specchio);

inline constexpr const char* SplineComePolilinee = TESTO("spline, che diventano polilinee");

// In other programs members keep their colours, whatever that of the insert. Here that is one by block.
void ColoraInserimento(const ContestoDxf&, InfoEntita&);

bool LeggiSolido(ContestoDxf&, InfoEntita&);
bool LeggiSpline(ContestoDxf&, InfoEntita&);
bool LeggiDirettrice(ContestoDxf&, InfoEntita&);
bool LeggiRete(ContestoDxf&, InfoEntita&);
bool LeggiQuotatura(ContestoDxf&, InfoEntita&);
bool LeggiCampitura(ContestoDxf&, InfoEntita&);
