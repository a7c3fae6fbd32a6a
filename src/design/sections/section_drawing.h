#pragma once
#include <map>

#include "cad/entities/pen.h"
#include "design/bands/row_sets.h"
#include "design/sections/areas.h"
#include "platform/setting_rows.h"

// Cross sections on a sheet, each with the lines of its layers, a table of the data of its points below them,
// and whatever the user wants written beside them.

// The rows of the table, some for every layer.
ArchivioFincature FincatureSezioni(const ListaStrati&);

// Where a row writes its values, beyond the ways of a band.
enum DisposizioneSezione {
    SopraPunto = 20,  // upright, as all down to the base
    SottoPuntoADestra = 25,
    SottoPuntoASinistra = 26,
    InBaseADestra = 30,
    InBaseASinistra = 31,
    LungoLinea = 40,    // from one point to the next
    LiberoDestra = 50,  // from here on once, beside the section
    LiberoDestraBase = 51,
    LiberoCentro = 52,
    LiberoSinistra = 53,
};

struct DatiDisegnoSezioni {
    int ScalaDistanze = 200, ScalaAltezze = 200;
    // An elevation, or "R" and how far the reference lies from the lowest point of each section.
    QString QuotaRiferimento = "R-1";
    int SezioniPerColonna = 1;
    double Distanza = 10;  // between two sections
    int Sovrapposte = int(Sovrapposizioni::Sposta);
    int DecimaliQuote = 3, DecimaliDistanze = 3, DecimaliPendenze = 3;
    bool Calcola = true;         // before they are drawn
    bool PuntiCalcolati = true;  // have their data in the rows of their layer
    std::vector<RigaFincatura> Righe;
    std::map<int, double> PrimeProgressive;  // of the first section of each stretch
    double FattorePendenze = 1;              // makes slopes of ratios
};
// In the settings of the job, and in those of the program.
QList<Impostazione> VociLavoro(DatiDisegnoSezioni&);
QList<Impostazione> VociProgramma(DatiDisegnoSezioni&);

struct RiferimentoSezioni {
    bool Relativo = false;  // to the lowest point of each section
    double Valore = 0;
};
std::optional<RiferimentoSezioni> LeggiRiferimento(const QString&);

// What the bill says between a layer and the one that it refers to, for the rows that ask for it. Of the
// sections as they are stored.
struct AreeSezioni {
    std::vector<RCoppiaStrati> Coppie;
    std::vector<std::vector<AreaTraStrati>> Aree;  // of every pair all sections
};
AreeSezioni AreePerDisegno(const ListaSezioni&, const ListaStrati&, const std::vector<RigaFincatura>&,
                           const OpzioniSezioni&);

// Layers whose rows are all switched off, while others have some: only their lines are drawn.
std::set<int> StratiSenzaRighe(const ListaStrati&, const std::vector<RigaFincatura>&);

// As columns of equal cells. The sections are drawn as they are handed over, processed or not. The result are
// the names of those that have no elevations to draw; nothing when the user gives up.
std::optional<QStringList> DisegnaSezioni(const Penna&, const ListaSezioni&, const ListaStrati&,
                                          const DatiDisegnoSezioni&, const AreeSezioni&, Interlocutore&);
