#pragma once
#include <functional>
#include <set>

#include "jobs/archives/assignments.h"
#include "jobs/archives/sections.h"
#include "jobs/layers.h"
#include "jobs/stretches.h"
#include "jobs/tables/table_edits.h"

// The road of a job as one value, and the one way through which everything stores it.
//
// Whoever changes the road changes the value (or a window its tables) and hands it back. Storing does the
// rest, for all of them alike: what stands in several places agrees again (road_agreement.h), the axis gets
// no hole, nothing goes that the user was not told of, and all files are new or none.
struct Strada {
    ::Percorso Percorso;
    PuntiSezione Punti;  // of all sections
    ListaTronchi Tronchi;
    Progetto Assegnate;  // what makes the design of each section
    ListaStrati Strati;  // of the job: they tell what was measured, and are stored elsewhere

    // Another road takes the place of this one.
    void Svuota();
};

// What is assigned to the sections of a job; nothing when the file cannot be read.
std::optional<Progetto> CaricaProgetto(const Lavoro&);

// How far a road is: its design sections are built in the first half, all of it is stored in the second.
constexpr int PassiStrada = 10;

// What a change can take away for good.
inline constexpr unsigned PerditaCurve = 1;
inline constexpr unsigned PerditaLivellette = 2;  // their vertices and vertical curves
inline constexpr unsigned PerditaSezioni = 4;
inline constexpr unsigned PerditaTerreno = 8;    // measured: of the sections, and of points of the profile
inline constexpr unsigned PerditaAsse = 16;      // that below sections and vertices which stay
inline constexpr unsigned PerditaProgetto = 32;  // on the axis of sections that nobody has chosen
inline constexpr unsigned PerditaRilievi = 64;   // measured layers of the sections beside the ground
inline constexpr unsigned PerditaStrada = ~0u;

struct ModoSalva {
    // The kinds of loss that the user has agreed to. About all others the door asks.
    unsigned Dette = 0;
    // Stretches of which he knows that they go with all that belongs to them.
    std::set<int> TronchiDetti = {};
    // For a command on chosen sections, by their codes: the design of the others stays, or they are named.
    std::optional<std::set<int>> Scelte = {};
    // A hole in the axis is asked about; commands refuse it.
    bool AncheConBuchi = false;
    // What belongs to the same change: settings of the job, other files of it.
    using FaiDati = std::function<std::vector<FileIni::Voce>(const Tabella& percorso, const Tabella& punti)>;
    FaiDati Dati;  // by the tables as they are stored
    std::vector<FileNuovo> File;
};

// For commands. Until it is stored or given up nobody else changes the road.
class StradaInModifica {
 public:
    // comando: a short name. False after telling the user why.
    bool Apri(const Lavoro&, const QString& comando, Interlocutore&);
    // Afterwards Ora is what was stored.
    bool Salva(Interlocutore&, const ModoSalva& = {});

    Strada Ora;
    const Strada& Prima() const { return ComEra; }
    const Tabella& Archivio() const { return Tabelle[0]; }  // of the route, as it is stored

 private:
    Lavoro Lavoro_;
    TabelleInModifica Tabelle;
    Strada ComEra;
};

// The points of some sections, as a command has changed them since it read the whole table (letta).
bool SalvaSezioni(const Lavoro&, const ListaSezioni& cambiate, const Tabella& letta, Interlocutore&);

// For windows, which keep their tables until they end: the route and the points of the sections, the one that
// the grid shows first, and behind them the stretches (TabellaTronchi).
bool ApriStrada(TabelleInModifica&, const Lavoro&, const QString& finestra, Interlocutore&,
                const char* nellaGriglia = ArchivioPercorso);
Strada LeggiStrada(const TabelleInModifica&, const Lavoro&);  // as they stand now
bool SalvaStrada(TabelleInModifica&, const Lavoro&, const Strada&, Interlocutore&, const ModoSalva& = {});
// What the tables hold.
bool SalvaStrada(TabelleInModifica&, const Lavoro&, Interlocutore&, const ModoSalva& = {});
