#pragma once
#include <set>

#include "design/profile/terrain_model.h"
#include "jobs/archives/sections.h"
#include "jobs/layers.h"
#include "jobs/stretches.h"

class Interlocutore;

// Lines that are the axis itself, as one of their sides shows, or that they begin at one of its corners or
// ends and come to another one, and were drawn before there was a profile. One that was surveyed belongs to
// the terrain: it has the elevations of the lines that it meets and, where it meets none for long, about
// those of its neighbours. What lies at 0 tells nothing. Nothing: the user gave up.
std::optional<std::set<Handle>> AsseSenzaTerreno(const ModelloTerreno&, const Percorso&, Interlocutore&);

// What the route meets of the terrain. It changes nothing yet.
struct PuntoProfilo {
    int Tratto;
    double Progres;
    Punto3 Dove;
};
struct TerrenoIncontrato {
    struct Sezione {
        int Riga;  // of its head
        std::vector<RPSez> Punti;
        std::optional<double> QuotaAsse;  // of the model
    };
    struct Vuoto {
        int Tratto;
        double Da, A;

        bool Contiene(const ElementoPercorso&) const;
    };
    std::vector<PuntoProfilo> Punti;  // in the order of the road
    std::vector<Sezione> Sezioni;     // those on the model
    std::set<int> Fuori;              // codes of the others
    std::set<int> SullaCima;  // on a hilltop or in a hollow: the ground on the axis is that along the road
    std::set<int> SenzaSinistra, SenzaDestra;  // nothing on that side tells the ground on the axis
    std::set<int> Improbabili;                 // far too high
    std::set<int> Layer;                       // of the model, where its lines met the road
    std::vector<Punto3> Vertici;               // of these lines
    std::vector<Vuoto> Vuoti;                  // between two of its places, where the old ground stays

    std::set<int> CodiciSezioni() const;  // of those on the model
    bool NelVuoto(const ElementoPercorso&) const;
};
// Of one stretch or all of them. Nothing: the user gave up.
std::optional<TerrenoIncontrato> IncontraTerreno(const Percorso&, int tratto, const ModelloTerreno&,
                                                 Interlocutore&);

// Asks whether the old ground goes, too, where the model has no lines for long. A bridge that was taken out
// of a map and a survey of two places leave the same data behind. False: the user gave up.
bool ScegliVuoti(TerrenoIncontrato&, const Percorso&, const ListaTronchi&, Interlocutore&);

enum class Proiezione { Tutto, PuntiSezioni, SoloNuovi };
struct ModoProiezione {
    Proiezione Cosa = Proiezione::Tutto;
    double Distanza = 0.01;        // SoloNuovi: what is nearer to a point of the section is no new one
    bool AncheAltriStrati = true;  // the sections lose the points of all layers but the measured ones
    ListaStrati Strati = {};       // of the job
};
// Stores it. What the model doesn't reach stays as it is. Sections without ground of their own get that of
// the profile on their axis where they lie between two lines, or just beyond the last one: their codes.
std::set<int> ScriviTerreno(const TerrenoIncontrato&, const ModoProiezione&, const ListaTronchi&, Percorso&,
                            PuntiSezione& sezioni);

// Where the terrain is still unknown although the grade line or the areas need it: at the ends of the
// stretches, and on one side of projected sections.
QStringList TerrenoMancante(const TerrenoIncontrato&, const Percorso&, const ListaTronchi&,
                            const PuntiSezione& sezioni);
