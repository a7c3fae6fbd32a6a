#pragma once
#include "design/sections/volumes.h"
#include "jobs/stretches.h"
#include "output/reports/listing.h"

// What the listings of areas and volumes tell of: for each pair of layers the areas of all these sections.
struct Computo {
    QString Lavoro;
    ListaStrati Strati;
    ListaTronchi Tronchi;
    ListaSezioni Sezioni;
    std::vector<RCoppiaStrati> Coppie;
    std::vector<std::vector<AreaTraStrati>> Aree;
    std::set<int> Oblique = {};   // see SezioniOblique
    std::set<int> Inadatte = {};  // with elements that were chosen for another height
    std::set<int> InAttesa = {};  // that were left out, since they wait beyond the ends of the axis
    std::vector<RConfine> Confini = {};
    QStringList Note = {};  // of the bill: what its user should know of the whole job
};

QString FormulaArea(const RTrapezio&);
// Every strip with its formula.
Listato ListatoAree(const Computo&);
// The bill, with a total for each stretch. Every section has a row of its own with its chainage and areas,
// from which the volumes can be checked by hand.
Listato ListatoVolumi(const Computo&, FormulaVolumi);
