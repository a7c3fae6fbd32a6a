#pragma once
#include "cad/entities/drawing.h"
#include "cad/entities/transform.h"
#include "cad/files/dxf_plane.h"

// Puts a transformed copy of an entity into the list, as one or as several entities: a circle whose two
// scales differ becomes an ellipse, a polyline with such arcs its pieces.
void AggiungiTrasformata(const InfoEntita&, const Trasformazione&, const Disegno&,
                         std::vector<InfoEntita>& lista);

// Puts an entity with the coordinates of a plane into the list, as it lies in the drawing. Where an upright
// one lies in the same place, it is that one. Else it is tilted (true): its curves become chords with
// elevations, and its text runs where its line is seen to run.
bool AggiungiDalPiano(InfoEntita, PianoDxf, const Disegno&, std::vector<InfoEntita>& lista);

struct InserimentiSciolti {
    int Tralasciati = 0;  // those without a block, in a circle, or past all measure
    int Inclinati = 0;
};

// An insert on a plane is already in its place, but for its members. The planes that aren't level wait with
// it until its block is known, which may follow in the file.
class InserimentiSuPiani {
 public:
    void Posa(InfoEntita& inserimento, const PianoDxf&);
    // Members of a block that the insert shows, as they lie where it is. Gives whether one of them is tilted.
    bool AggiungiMembro(const InfoEntita& membro, const InfoEntita& inserimento, const Disegno&,
                        std::vector<InfoEntita>& lista) const;
    // Those of the drawing stay inserts. Where tilted members belong to one, it gets a block of its own with
    // them, unless these are past all measure.
    InserimentiSciolti Sistema(std::vector<InfoEntita>& entita, Disegno&) const;

 private:
    InfoBlocco BloccoInclinato(const InfoBlocco&, InfoEntita inserimento, const Disegno&) const;

    // The plane of an insert is counted by its Misura, from 1; without one there is none.
    std::vector<PianoDxf> Piani;
};

// Whose colours are meant as in the blocks of a file, or as in our drawing.
enum class Inserimenti { DelFile, DelDisegno };
// Inserts among the members of blocks become what they show, since our blocks hold none.
InserimentiSciolti SciogliInserimenti(std::vector<InfoBlocco>&, const Disegno&, Inserimenti,
                                      const InserimentiSuPiani& = {});
