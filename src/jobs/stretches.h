#pragma once
#include <set>
#include <vector>

#include "cad/tables/tables.h"
#include "jobs/job.h"
#include "jobs/tables/table.h"

class Interlocutore;

// The stretches of a job's route. Every record that belongs to the route carries the code of its stretch in
// the field TRATTO.

struct RTronco {
    int Codice = 0;  // above 0
    QString Nome, Nota;
    double ProgInizio = 0;    // chainage at which the stretch starts, never negative
    bool InizioDato = false;  // a start at 0 was written down; it makes no difference

    bool operator==(const RTronco& t) const {
        return Codice == t.Codice && Nome == t.Nome && Nota == t.Nota && ProgInizio == t.ProgInizio;
    }
};

using ListaTronchi = std::vector<RTronco>;
inline constexpr int TuttiITronchi = -1;

// Those of the settings, in their order.
ListaTronchi CaricaTronchi(const Lavoro&);
// And those that stand only in a table of the route.
void CompletaTronchi(ListaTronchi&, const Tabella&);
// The settings of the job with these in place of its own, for who stores them together with the route.
std::optional<QByteArray> DatiConTronchi(const Lavoro&, const ListaTronchi&,
                                         const std::vector<FileIni::Voce>& altre = {},
                                         QStringList sezioniEliminate = {});

// As a table that no file holds: an editor keeps and undoes them like its others.
Tabella TabellaTronchi(const ListaTronchi&);
ListaTronchi TronchiDaTabella(const Tabella&);

// The one that dialogs begin with, or TuttiITronchi.
int TroncoCorrente(const Lavoro&);
void RicordaTronco(const Lavoro&, int codice, Interlocutore&);

QString TitoloTronco(const RTronco&);               // "1 - Asse", or "1" without a name
int IndiceTronco(const ListaTronchi&, int codice);  // -1 when there is none
QString NomeTroncoDaCodice(const ListaTronchi&, int codice);
Colore ColoreTronco(int codice);  // in drawings and grids
int PrimoCodiceTroncoLibero(const ListaTronchi&);
int PrimoTroncoLibero(const Tabella&);  // the first code that no row has

// The stretches of a table, one for each run of rows: a table in the order of its stretches gives each once.
std::vector<int> ElencoTronchiTabella(const Tabella&);
// The route and the polygonal have the same stretches: who joins two in one of them is sent to the other one
// while that still has both.
bool HaTronchi(const Lavoro&, const char* archivio, const std::set<int>&);

// What a list offers to choose from: the stretches of a table, then those that only the settings know.
struct VoceTronco {
    int Codice;
    QString Testo;  // "1 - Asse (a m. 0.000)", as far as its name and start are known
};
std::vector<VoceTronco> ElencoTronchi(const Tabella&, const ListaTronchi&, bool conTutti);
