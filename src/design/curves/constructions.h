#pragma once
#include <array>

#include "design/curves/curve_kinds.h"
#include "jobs/stretches.h"

// The constructions of curves as the user meets them: what is clicked, what is asked, and the route that
// would follow.

struct EsitoCurva {
    std::vector<ElementoPercorso> Nuovi;  // what is drawn
    Percorso Dopo;                        // the route with the curve
    QStringList Relazione;
    QString Motivo;  // why there is none; Nuovi can show what was tried

    explicit operator bool() const { return Motivo.isEmpty(); }
};

struct GenereCurva {
    int Codice;  // of the command
    const char *Titolo, *Richiesta;
    enum Scelta { Vertice, Rettifilo, Giunzione } Cosa;
    bool PuntoDiPassaggio;  // clicked before
    struct Campo {
        const char* Etichetta;
        // The largest value that fits, shown beside the field; none: there is no single one.
        double (*Limite)(const Angolo&) = nullptr;
    };
    std::vector<Campo> Campi;

    using Valori = std::array<double, 6>;
    struct Dati {
        const Percorso& Percorso_;
        const ListaTronchi& Tronchi;
        Punto Scelto;
        int Riga;  // of the vertex or the straight; -1 for a junction
        Punto Passaggio;
        Valori Numeri;
    };
    EsitoCurva (*Costruisci)(const Dati&);
};

extern const std::vector<GenereCurva> GeneriCurva;
const GenereCurva& GenereDiCurva(int codice);

// The row of the vertex or straight at a point that object snap found; -1 when nothing is there. Of two
// straights that meet there the one nearer to the click.
int RigaScelta(const GenereCurva&, const Percorso&, Punto, Punto clic);
// The corner at a vertex; nothing at the ends of a stretch.
std::optional<Angolo> AngoloAlVertice(const Percorso&, int riga);
