#pragma once
#include "cad/entities/transform.h"
#include "cad/geometry/shapes.h"
#include "cad/tables/tables.h"

struct InfoEntita;
class Disegno;

// Every entity is made of a few pieces. Drawing, hit tests, snap, extents, highlights, explode and plotting
// all walk them with a receiver of their own, so a kind has to know only what it consists of.

// Codes as the entity holds them; Disegno resolves "by layer".
struct Aspetto {
    int Layer = 0, TipoLinea = TipoLineaDaLayer;
    ::Colore Colore = ColoreDaLayer;
    double Percorso = 0;  // of a segment: the length before it along which its line type has run already
};

struct PezzoArco : Arco {
    double QuotaInizio = 0, QuotaFine = 0;
};

struct PezzoEllisse : Ellisse {
    double Quota = 0;
};

struct PezzoTesto {
    QString Testo;  // lines separated by '\n'
    Punto3 Origine;
    double Altezza = 0, Rotazione = 0;
    double FattoreLarghezza = 1, FattoreAltezza = 1;
    int Stile = 0;
};

class RicevitorePezzi {
 public:
    virtual ~RicevitorePezzi() = default;
    virtual void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto&) = 0;
    virtual void SuArco(const PezzoArco&, const Aspetto&) = 0;
    virtual void SuEllisse(const PezzoEllisse&, const Aspetto&) = 0;
    virtual void SuPunto(const Punto3&, const Aspetto&) {}
    virtual void SuTesto(const PezzoTesto&, const Aspetto&) {}
    // The fill of a hatch, area or face; Aspetto has the fill's colour. It comes before the border.
    virtual void SuRiempimento(const InfoEntita&, const Aspetto&) {}
};

// Gives the pieces of an entity to the receiver; those of an insert already placed in the drawing.
void VisitaPezzi(const InfoEntita&, const Disegno&, RicevitorePezzi&);

// A mirrored text runs backwards: its width is below 0.
PezzoTesto Trasformato(PezzoTesto, const Trasformazione&);

// Hands pieces on, transformed: arcs become ellipse arcs where the two scales differ.
class RicevitoreTrasformato : public RicevitorePezzi {
 public:
    RicevitoreTrasformato(const Trasformazione& t, RicevitorePezzi& altro) : Trasf(t), Altro(altro) {}
    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto&) override;
    void SuArco(const PezzoArco&, const Aspetto&) override;
    void SuEllisse(const PezzoEllisse&, const Aspetto&) override;
    void SuPunto(const Punto3&, const Aspetto&) override;
    void SuTesto(const PezzoTesto&, const Aspetto&) override;
    void SuRiempimento(const InfoEntita&, const Aspetto&) override;

 private:
    const Trasformazione Trasf;
    RicevitorePezzi& Altro;
};
