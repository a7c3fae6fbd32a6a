#pragma once
#include <QtCore/QSharedData>
#include <QtCore/QString>
#include <cstdint>
#include <vector>

#include "cad/geometry/shapes.h"
#include "cad/tables/tables.h"

// One thing of the drawing, with all that belongs to it. The header is the same for all kinds and small,
// since a drawing has a million of them; what only some kinds have stands in PartiEntita, which copies share
// until one of them changes.

using Handle = int64_t;
struct InfoEntita;

struct Vertice : Punto3 {
    double Curvatura = 0;  // of the side that starts here: tan(sweep / 4), positive counter-clockwise
    int Layer = 0, TipoLinea = TipoLineaDaLayer;
    ::Colore Colore = ColoreDaLayer;
};

struct Lato {
    Punto3 P1, P2;
    ::Colore Colore = ColoreDaLayer;
};

struct BordoInterno {
    std::vector<Lato> Lati;
    int TipoLinea = TipoLineaDaLayer;
    ::Colore Colore = ColoreDaLayer;
};

struct PartiEntita : QSharedData {
    std::vector<Vertice> Vertici;            // polyline; a closed one repeats its first vertex at the end
    std::vector<Lato> Lati;                  // hatch, area, 3D face
    std::vector<BordoInterno> BordiInterni;  // area
    std::vector<InfoEntita> Attributi;       // block insert: its attributes, texts in drawing coordinates

    QString Testo;                 // text value with '\n' between lines; block name of an insert
    QString Etichetta, Richiesta;  // tag and prompt of an attribute
    int StileTesto = 0;            // entry of ListaStiliTesto
    double FattoreLarghezza = 1;   // of a text

    int Tratteggio = TratteggioNessuno;                // pattern code of a hatch, area or face
    ::Colore ColoreRiempimento = ColoreDaLayer;        // of an area or face
    double ScalaTratteggio = 1, AngoloTratteggio = 0;  // scale -1: automatic
    Punto OrigineTratteggio;
    bool TratteggioSpecchiato = false;  // the pattern is seen from behind: its own angles run clockwise
};

enum class SottoTipoTesto : int8_t { Riga = 0, Paragrafo = 1, Attributo = 5, DefinizioneAttributo = 6 };
enum FlagAttributo : uint8_t { AttributoInvisibile = 1, AttributoCostante = 2 };

// What the members of the header mean for each kind:
//   P point      Punto1
//   L line       Punto1, Punto2
//   C circle     centre Punto1, radius Misura, a point of the circumference Punto2
//   A arc        centre Punto1, radius Misura, counter-clockwise from Angolo1 to Angolo2 > Angolo1
//   E ellipse    centre Punto1, major half axis (a vector) Punto2, ratio Misura, parameters Angolo1, 2
//   T text       left end of the first baseline Punto1, height Misura, rotation Angolo1
//   O polyline   Vertici, Chiusa, Arrotondata
//   H hatch      Lati
//   R area       Lati, BordiInterni
//   F 3D face    Lati (three or four)
//   K insert     Punto1, the three scales Punto2, rotation Angolo1, the block's name Testo
struct InfoEntita {
    char Tipo = 0;
    char Provenienza = ' ';  // '*': drawn by the design modules; 'c': made of what belongs to a plan
    int8_t Selezione = 0;    // kept by Disegno
    SottoTipoTesto SottoTipo = SottoTipoTesto::Riga;
    uint8_t FlagAttributo = 0;
    bool Chiusa = false, Arrotondata = false;
    bool Congelata = false;  // by itself, whatever its layer; Disegno::Congelata knows both

    int Layer = 0;
    int TipoLinea = TipoLineaDaLayer;  // of areas and faces: of the border
    ::Colore Colore = ColoreDaLayer;   // of areas and faces: of the border
    int Gruppo = 0;                    // not 0: drawn by a program, which may replace them all; below 0 as
                                       // long as nobody changes it
    ::Handle Handle = 0;               // given by Disegno

    Punto3 Punto1, Punto2;
    double Misura = 0, Angolo1 = 0, Angolo2 = 0;

    const PartiEntita& Parti() const { return Condivise ? *Condivise : Nessuna(); }
    PartiEntita& ModificaParti() {
        if (!Condivise) Condivise = new PartiEntita;
        return *Condivise;
    }

    // A plan that a program has drawn, and what the user has made of it, is no ground.
    bool DiPianta() const { return Gruppo > 0 || Provenienza == 'c'; }
    // As an entity of its own: a copy, or a part of what it was, is neither selected nor drawn by a program.
    InfoEntita ComeNuova() const {
        InfoEntita nuova = *this;
        nuova.Handle = 0, nuova.Selezione = 0, nuova.Gruppo = 0, nuova.Provenienza = DiPianta() ? 'c' : ' ';
        return nuova;
    }

    const std::vector<Vertice>& Vertici() const { return Parti().Vertici; }
    const std::vector<Lato>& Lati() const { return Parti().Lati; }
    const QString& Testo() const { return Parti().Testo; }

    Segmento ComeSegmento() const { return {Punto1, Punto2}; }
    Arco ComeArco() const { return {Punto1, Misura, Angolo1, Angolo2}; }
    Ellisse ComeEllisse() const { return {Punto1, Punto2, Misura, Angolo1, Angolo2}; }

 private:
    static const PartiEntita& Nessuna();
    QSharedDataPointer<PartiEntita> Condivise;
};

struct InfoBlocco {
    QString Nome, Descrizione;  // name trimmed and in capitals
    Punto3 Base;
    int Layer = 0;
    ::Colore Colore = ColoreDaLayer;
    std::vector<InfoEntita> Entita;  // in the block's own frame; no inserts among them
};
