#pragma once
#include <map>

#include "jobs/archives/sections.h"

// Which elements make the design of each section. The file <job>.SSP keeps them.

// Strictly between them; one that is missing doesn't count.
struct LimitiCondizione {
    std::optional<double> Minimo, Massimo;

    bool Dati() const { return Minimo || Massimo; }
    bool Vale(double v) const { return (!Minimo || v > *Minimo) && (!Massimo || v < *Massimo); }
    bool operator==(const LimitiCondizione&) const = default;
};

struct CondizioneElemento {
    int Quale = 0;  // as it was chosen; 0: always
    LimitiCondizione Limiti;

    bool Vale(double valore) const { return Quale == 0 || Limiti.Vale(valore); }
    bool operator==(const CondizioneElemento&) const = default;
};

// An element at an edge. Those of one number are alternatives for the user; all of them are built.
struct ElementoCatena {
    int Numero = 0;
    QString Categoria;
    QString Elemento;               // as it is listed: "name - note"
    CondizioneElemento Dislivello;  // of the platform's edge over the terrain
    CondizioneElemento Estensione;

    bool operator==(const ElementoCatena&) const = default;
};
ElementoCatena LeggiElementoCatena(const QString&);
QString ScriviElementoCatena(const ElementoCatena&);

// Ground that is taken away below the design.
struct VoceBonifica {
    QString Tipo = "C1";  // C1 topsoil, C2 with a level bottom, C3 a number of steps, C5 steps by height
    int Strato = 3;       // that gets its outline
    double Franco = 0;    // how deep; of C5 at least
    double Sinistra = 0, Destra = 0;  // wider than the design
    double Gradoni = 1;               // C3: their number; C5: how deep at most
    bool SoloPiattaforma = false;

    bool operator==(const VoceBonifica&) const = default;
};
VoceBonifica LeggiVoceBonifica(const QString&);
QString ScriviVoceBonifica(const VoceBonifica&);

using Catena = std::vector<ElementoCatena>;
struct Assegnazione {
    QString Gruppo, Piattaforma;
    std::vector<VoceBonifica> Bonifiche;
    Catena Sinistra, Destra;
    // Elements that these sides were offered while their conditions didn't hold.
    Catena OffertiSinistra, OffertiDestra;

    bool SenzaElementi() const {
        return Piattaforma.isEmpty() && Bonifiche.empty() && Sinistra.empty() && Destra.empty();
    }
    bool operator==(const Assegnazione&) const = default;
};
using Progetto = std::map<int, Assegnazione>;  // by the code of the section

// Nothing when the text is no such file. contati: above elements stands how many there are, so that a cut
// shows; other programs count alternatives as one.
std::optional<Progetto> LeggiProgetto(const QByteArray&, bool contati = true);
QByteArray ScriviProgetto(const Progetto&, const QString& lavoro);
