#pragma once
#include "design/bands/data_table.h"
#include "jobs/archives/polygonal.h"
#include "jobs/stretches.h"
#include "platform/setting_rows.h"

// The profile of the terrain along the axis polygonal: for each stretch the line through its vertices, and
// below it a table with their data.

struct DatiProfiloPoligonale {
    DatiProfiloPoligonale();

    int Tronco = TuttiITronchi;
    int TronchiPerColonna = 3;
    double Distanza = 20;  // between two profiles, millimetres on paper
    int ScalaDistanze = 1000, ScalaAltezze = 1000;
    double QuotaRiferimento = 0;
    int Sovrapposte = int(Sovrapposizioni::Sposta);
    double Interruzione = 0;  // breaks a profile that rises or falls by more; 0: never
    int DecimaliQuote = 2, DecimaliDistanze = 2, DecimaliPendenze = 3;
    std::vector<RigaFincatura> Righe;
};
QList<Impostazione> Voci(DatiProfiloPoligonale&);

// The reference elevation that leaves so much room below the lowest vertex.
double QuotaRiferimentoProposta(const Poligonale&, double distanza);

// The polygonal has its chainages already.
void DisegnaProfiloPoligonale(const Penna&, const Poligonale&, const DatiProfiloPoligonale&);
