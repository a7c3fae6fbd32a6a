#pragma once
#include <QtCore/QString>
#include <array>
#include <cstdint>
#include <vector>

#include "cad/geometry/point.h"

// The tables of a drawing. Entities refer to their rows by number.

// 0x00BBGGRR, or one of the two names below.
using Colore = int32_t;
inline constexpr Colore ColoreDaLayer = -1, ColoreDaBlocco = -2, Bianco = 0xFFFFFF, Nero = 0;
constexpr Colore ColoreRgb(int rosso, int verde, int blu) {
    return rosso | verde << 8 | blu << 16;
}

// Line-type code of an entity: one of these two, or n for entry n + 2 of ListaTipiLinea.
inline constexpr int TipoLineaDaLayer = -1, TipoLineaDaBlocco = -2;
inline constexpr int PrimoTipoLinea = 2;  // "CONTINUA"; entries 0 and 1 only hold the names of the two codes

// Hatch-pattern code: one of these two, or an entry of ListaStiliTratteggio.
inline constexpr int TratteggioPieno = -2, TratteggioNessuno = -1;

inline constexpr int LunghezzaNomeTipoLinea = 25, LunghezzaDescrizione = 30;
inline constexpr int LunghezzaNomeTratteggio = 60;

struct InfoLayer {
    QString Nome;
    ::Colore Colore = Bianco;
    int TipoLinea = PrimoTipoLinea;  // entry of ListaTipiLinea
    bool Congelato = false;

    friend bool operator==(const InfoLayer&, const InfoLayer&) = default;
};

enum class Tratto : uint8_t { Punto = 0, Spazio = 1, Linea = 2, Croce = 3, Complesso = 5 };

struct ElementoTipoLinea {
    Tratto Tipo = Tratto::Linea;
    double Lunghezza = 0;  // drawing units at scale 1
    QString Testo;         // of a complex element: kept, not drawn

    friend bool operator==(const ElementoTipoLinea&, const ElementoTipoLinea&) = default;
};

inline constexpr double LunghezzaContinua = 1e7;  // the one dash of a continuous line type

struct InfoTipoLinea {
    QString Nome, Descrizione;
    std::vector<ElementoTipoLinea> Elementi;

    // A single dash repeats into an unbroken line; a single cross or gap does not.
    bool Continua() const {
        return Elementi.empty() || (Elementi.size() == 1 && Elementi[0].Tipo == Tratto::Linea);
    }

    friend bool operator==(const InfoTipoLinea&, const InfoTipoLinea&) = default;
};

struct InfoStile {
    QString Nome;
    int Font = 0;        // n: entry n of ListaFonti, counted from 1; 0: the TrueType font Famiglia
    double Altezza = 0;  // 0: chosen per text
    double Larghezza = 1;
    QString Famiglia = "ARIAL";  // drawn by the nearest one when it isn't installed
    QString FontDelFile;         // the font as the drawing's file names it; empty: chosen here

    friend bool operator==(const InfoStile&, const InfoStile&) = default;
};

struct TrattoTratteggio {
    Tratto Tipo = Tratto::Linea;
    double Lunghezza = 0;

    friend bool operator==(const TrattoTratteggio&, const TrattoTratteggio&) = default;
};

// A family of parallel lines; without dashes they are continuous.
struct LineaTratteggio {
    double OrigineX = 0, OrigineY = 0, DeltaX = 0, DeltaY = 0, Angolo = 0, LunghezzaTotale = 0;
    std::vector<TrattoTratteggio> Tratti;

    // As in files: dashes above 0, gaps below, dots 0.
    void AggiungiTratto(double valore) {
        Tratti.push_back({valore > 0   ? Tratto::Linea
                          : valore < 0 ? Tratto::Spazio
                                       : Tratto::Punto,
                          std::abs(valore)});
        LunghezzaTotale += std::abs(valore);
    }
    // Lines without a distance between them, or dashes without a length, would fill for ever.
    bool Disegnabile() const {
        return std::abs(DeltaY) >= Tolleranza && (Tratti.empty() || LunghezzaTotale >= Tolleranza);
    }

    friend bool operator==(const LineaTratteggio&, const LineaTratteggio&) = default;
};

struct InfoStileTratteggio {
    QString Nome;
    std::vector<LineaTratteggio> Linee;

    friend bool operator==(const InfoStileTratteggio&, const InfoStileTratteggio&) = default;
};

struct TrattoGlifo {
    bool Penna = false;   // draws, or only moves
    double X = 0, Y = 0;  // its end, in shape units from where the character begins

    friend bool operator==(const TrattoGlifo&, const TrattoGlifo&) = default;
};

struct InfoFonte {
    QString NomeFile;
    int Altezza = 0;                                  // of the cell above the baseline, in shape units
    std::array<std::vector<TrattoGlifo>, 256> Glifi;  // by Windows-1252 code

    friend bool operator==(const InfoFonte&, const InfoFonte&) = default;
};

struct Tabelle {
    std::vector<InfoLayer> ListaLayer;
    std::vector<InfoTipoLinea> ListaTipiLinea;
    std::vector<InfoStile> ListaStiliTesto;
    std::vector<InfoStileTratteggio> ListaStiliTratteggio;
    std::vector<InfoFonte> ListaFonti;

    friend bool operator==(const Tabelle&, const Tabelle&) = default;
};
