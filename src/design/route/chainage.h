#pragma once
#include <map>

#include "jobs/archives/route.h"
#include "jobs/stretches.h"

// A stretch that goes on from another, its origin, or from none (0).
struct Diramazione {
    int Tratto, Origine;
    double Lunghezza;
};

// Chainages count in two ways: from the start of the stretch (Progres), as the geometry needs it, and along
// the road (ProgTot), as users see, type and print it. Here one becomes the other, and nowhere else.
class ProgressiveStrada {
 public:
    // As its records have it: for who reads a road.
    explicit ProgressiveStrada(const Percorso&);
    // For who changes one. A stretch begins where its origin ends, else at the chainage that the user has
    // given it.
    ProgressiveStrada(const std::vector<Diramazione>&, const ListaTronchi&);
    ProgressiveStrada(const Percorso&, const ListaTronchi&);

    double SullaStrada(int tratto, double nelTronco) const;
    double NelTronco(int tratto, double sullaStrada) const;

 private:
    std::map<int, double> Inizi;
};

// ProgTot of all records.
void ScriviProgressive(Percorso&, const ListaTronchi&);
