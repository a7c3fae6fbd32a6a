#pragma once
#include "jobs/archives/route.h"

// The points of the cross sections, a row each, in the order in which they were made. The head of a section,
// with its name and chainage, is a row of the route (Elemento::Sezione) of the same code.

// Who made a point, as it stands in its field ORIGIN. Whoever wants to know asks RPSez::Autore.
inline constexpr const char *DellaLivelletta = "IV", *DelProgetto = "AA";
// Ground on the axis of a section that came to another place, between the surveyed points beside it.
inline constexpr const char* InterpolatoSullAsse = "IX";
inline constexpr const char* TerrenoProiettato = "PX";
inline constexpr const char* CalcolatoFraStrati = "CC";

enum class AutorePunto {
    Utente,       // typed, surveyed or imported
    Livelletta,   // the grade line, or the ground along the profile
    Progetto,     // the road body that was built
    Interpolato,  // between the points beside it
    Proiettato,   // a projection on a terrain
    Calcolato     // where layers meet
};
// In any case of letters, with blanks or without.
AutorePunto AutoreDi(QStringView origine);

struct RPSez {
    int Tratto = 0, Sezione = 0;
    int Strato = 0;      // layer of the job: 1 the terrain, 2 the design
    int Proiezione = 0;  // asks to be carried on to a layer: its code, -1 for all of them, 0 for none
    QString Punto;       // label
    QString Picchetto;   // name of the survey point that it is
    QString Nota;
    QString Origin;  // see Autore
    QString Blocco, CColleg;
    double Est = 0, Nord = 0;  // 0: not surveyed
    double DAsse = 0;          // from the axis, negative on the left
    double DParz = 0;          // to the next point of its layer
    std::optional<double> Quota;
    double QRel = 0;
    RigaOrigine Origine;

    ::Punto InPianta() const { return {Est, Nord}; }
    bool Rilevato() const { return Est != 0 || Nord != 0; }
    bool SullAsse() const { return std::abs(DAsse) < StessoPosto; }
    AutorePunto Autore() const { return AutoreDi(Origin); }

    static const std::vector<CampoDi<RPSez>>& Campi();
    bool operator==(const RPSez&) const = default;
};

using PuntiSezione = std::vector<RPSez>;

// Two points a hair apart, and equally high, say the same.
inline bool StessaAltezza(double a, double b) {
    return std::abs(a - b) < StessoPosto - Tolleranza;
}

// The notes of what is taken away below the design. It was built on the ground, and stays there when the
// design moves.
inline constexpr QStringView NotaBonifica = u"Bonifica", NotaEstremoBonifica = u"Estremo bonifica";
inline bool DiBonifica(QStringView nota) {
    return nota == NotaBonifica || nota == NotaEstremoBonifica;
}
inline bool DiBonifica(const RPSez& p) {
    return DiBonifica(p.Nota);
}

// A cross section. The order of its points is the user's: walls and foundations are outlines that follow it.
struct RSez {
    ElementoPercorso Testa;
    PuntiSezione Punti;
};
using ListaSezioni = std::vector<RSez>;

// All sections in the order of the route, and their points.
ListaSezioni CaricaSezioni(const Percorso&, PuntiSezione);
ListaSezioni CaricaSezioni(const Percorso&, const Tabella& punti);
// Their heads as the route has them now.
void RileggiTestate(ListaSezioni&, const Percorso&);
// The points of these sections in place of those that are there.
void MettiPuntiSezioni(PuntiSezione&, const ListaSezioni&);
void TogliPuntiSezioni(PuntiSezione&, const std::vector<int>& codici);
void TogliPuntiSezioni(Tabella& punti, const std::vector<int>& codici);
// More points behind the others.
void AggiungiPunti(PuntiSezione&, const PuntiSezione& nuovi);
// Read from a table that may have changed since: the rows that they stood in mean nothing any more.
ListaSezioni DaAltraLettura(ListaSezioni);
