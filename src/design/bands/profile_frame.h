#pragma once
#include <map>
#include <memory>

#include "design/bands/data_table.h"
#include "jobs/stretches.h"

// What every longitudinal profile is made of: lines over the chainage, in a vertical scale of their own and
// broken where they rise or fall too far, a table below them, and marks beside them.

struct PuntoQuotato {
    double Progressiva = 0;
    std::optional<double> Quota;
};
using LineaQuote = std::vector<PuntoQuotato>;  // in the order of chainage

struct DatiProfilo {
    int Tronco = TuttiITronchi;
    ListaTronchi Tronchi;  // by which they are named
    int TronchiPerColonna = 1;
    double Distanza = 10;  // between two profiles
    int ScalaDistanze = 500, ScalaAltezze = 500;
    std::map<int, double> QuoteRiferimento;  // typed ones, by stretch; the others have one of their own
    double SottoIlPunto = 0;                 // the lowest one: so much room has such an elevation below it
    int Sovrapposte = int(Sovrapposizioni::Sposta);
    double Interruzione = 0;  // breaks a profile that rises or falls by more; 0: never
    int DecimaliQuote = 3, DecimaliDistanze = 3, DecimaliPendenze = 3;
    std::vector<RigaFincatura> Righe;
};

struct LineaProfilo {
    QString Layer;
    ::Colore Colore;
    LineaQuote Punti;
};

using QuoteMinimeTronchi = std::map<int, std::optional<double>>;  // by stretch

// Of all lines.
std::optional<double> QuotaMinima(const std::vector<LineaProfilo>&);
// For a stretch with this lowest point that has no typed one.
double QuotaRiferimentoProposta(const DatiProfilo&, std::optional<double> minima);

// One stretch: measured first, then drawn where there is room for it.
class ProfiloTratto {
 public:
    virtual ~ProfiloTratto() = default;

    double Sopra() const;
    double Sotto() const { return Tavola.AltezzaSotto(); }
    double Lunghezza() const;
    double Bordo() const { return Tavola.Bordo(); }
    double QuotaDiBase() const { return Riferimento; }
    void Disegna(double x, double y);  // chainage 0 and the base line

 protected:
    // The rows that give the marks their sizes.
    struct Segni {
        int Scale, QuotaRiferimento, Tronco;
    };
    // The first line is the terrain: where it rises the profile is broken. Values stand in the table at
    // colonne, with the terrain there; of two at one place, as at a wall, the second has a place of its own
    // beside it.
    ProfiloTratto(const Penna&, const DatiProfilo&, Segni, const std::vector<LineaProfilo>&,
                  const LineaQuote& colonne, int tronco);
    bool Doppio(size_t i) const;  // the column has another at its place
    // Where overlapping texts are left out, it stands too near the last column that has room for its own.
    bool Affollato(size_t i) const { return Affollati[i]; }
    void Alza(double altezza) { Altezza = std::max(Altezza, altezza); }  // makes room above the base line

    virtual void DisegnaValori() = 0;
    void Valori(int riga, const std::function<QString(size_t)>& testo);

    // Above the base line; where the profile is broken, on its higher side.
    double AltezzaDi(double progressiva, double quota) const;

    Penna Penna_;
    Fincatura Tavola;
    double X = 0, Y = 0;

 private:
    struct Salto {
        double Progressiva, Prima, Dopo;  // the shifts on both sides of a break
    };
    struct LineaDisegnata {
        QString Layer;
        ::Colore Colore;
        std::vector<std::vector<Vertice>> Parti;
    };
    void TrovaSalti(const std::vector<LineaProfilo>&);
    void Disponi(const LineaProfilo&);
    void DisegnaSegni();

    const DatiProfilo& Dati;
    const Segni Righe;
    const int Tronco;
    const double Rapporto, Riferimento;
    const LineaQuote Terreno, Colonne;
    std::vector<double> Posti;
    std::vector<bool> Affollati;
    double PrimoSpostamento = 0;
    std::vector<Salto> Salti;
    std::vector<LineaDisegnata> Linee;
    double Altezza = 0, PiuBasso = HUGE_VAL;
};

// One below the other, then in the next column.
void DisegnaProfili(const std::vector<std::unique_ptr<ProfiloTratto>>&, const DatiProfilo&, double distanza);
