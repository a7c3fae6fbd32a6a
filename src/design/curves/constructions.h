#pragma once
#include <array>

#include "design/curves/composite_curve.h"
#include "design/curves/corners.h"
#include "jobs/stretches.h"

// The constructions of curves as the user meets them: what is clicked, what is asked, and the route that
// would follow.

struct EsitoCurva {
    std::vector<ElementoPercorso> Nuovi;  // what is drawn
    Percorso Dopo;                        // the route with the curve
    QStringList Relazione;
    QString Motivo;                           // why there is none; Nuovi can show what was tried
    std::optional<ElementoPercorso> Vertice;  // that the route gets too, if the user wants it

    explicit operator bool() const { return Motivo.isEmpty(); }
};

struct GenereCurva {
    int Codice;  // of the command
    const char *Titolo, *Richiesta;
    enum Scelta { Vertice, Rettifilo, Giunzione } Cosa;
    bool PuntoDiPassaggio;  // clicked before
    using Valori = std::array<double, 6>;
    struct Campo {
        const char* Etichetta;
        // The largest value that fits with the others, shown beside the field; none: there is no single one.
        double (*Limite)(const Angolo&, const Valori&) = nullptr;
        // What it gets when the user leaves another field and this one is empty: so many times that value.
        int Da = -1;
        double Volte = 1;
        // What stands there at first: so much of the limit, or this value when there is none.
        double Proposto = 0;
    };
    std::vector<Campo> Campi;

    struct Dati {
        const Percorso& Percorso_;
        const ListaTronchi& Tronchi;
        Punto Scelto;
        int Riga;  // of the vertex or the straight; -1 for a junction
        Punto Passaggio;
        Valori Numeri;
        bool AncheLontani = false;  // points far from the axis get their chainage too
        std::vector<PezzoComposto> Pezzi = {};
    };
    EsitoCurva (*Costruisci)(const Dati&);
    const char* Abaco = nullptr;  // a picture that helps to choose the data, where the user has it
    bool APezzi = false;          // the user puts it together
};

extern const std::vector<GenereCurva> GeneriCurva;
const GenereCurva& GenereDiCurva(int codice);

// What stands under a click: the nearest vertex, straight, or end of a curve. The place is that of the route.
struct PostoCurva {
    int Riga = -1;
    Punto Posto;
};
std::optional<PostoCurva> ScegliPosto(GenereCurva::Scelta, const Percorso&, Punto clic, double apertura);
// The corners that stretches share at the place of this one. That of the current stretch is meant, or else
// those that have no curve yet; of several the user chooses.
std::vector<int> AngoliIntesi(const Percorso&, int riga, int troncoCorrente);
