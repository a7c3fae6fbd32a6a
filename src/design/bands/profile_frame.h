#pragma once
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
    int TronchiPerColonna = 1;
    double Distanza = 10;  // between two profiles
    int ScalaDistanze = 500, ScalaAltezze = 500;
    double QuotaRiferimento = 0;
    int Sovrapposte = int(Sovrapposizioni::Sposta);
    double Interruzione = 0;  // breaks a profile that rises or falls by more; 0: never
    int DecimaliQuote = 3, DecimaliDistanze = 3, DecimaliPendenze = 3;
    std::vector<RigaFincatura> Righe;
};

// The reference elevation that leaves so much room below the lowest point.
double QuotaRiferimentoProposta(const LineaQuote&, double distanza);

// One stretch: measured first, then drawn where there is room for it.
class ProfiloTratto {
 public:
    virtual ~ProfiloTratto() = default;

    double Sopra() const;
    double Sotto() const { return Tavola.AltezzaSotto(); }
    double Lunghezza() const { return Posti.back() + Tavola.Misura(10); }
    double Bordo() const { return Tavola.Bordo(); }
    void Disegna(double x, double y);  // chainage 0 and the base line

 protected:
    // The rows that give the marks their sizes.
    struct Segni {
        int Scale, QuotaRiferimento, Tronco;
    };
    // Values stand in the table wherever the terrain has a point, of known elevation or not.
    ProfiloTratto(const Penna&, const DatiProfilo&, Segni, const LineaQuote& terreno, int tronco);
    void Linea(const QString& layer, Colore, const LineaQuote&);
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
    void DisegnaSegni();

    const DatiProfilo& Dati;
    const Segni Righe;
    const int Tronco;
    const double Rapporto;
    const LineaQuote Terreno;
    std::vector<double> Posti;
    double PrimoSpostamento = 0;
    std::vector<Salto> Salti;
    std::vector<LineaDisegnata> Linee;
    double Altezza = 0, PiuBasso = HUGE_VAL;
};

// One below the other, then in the next column.
void DisegnaProfili(const std::vector<std::unique_ptr<ProfiloTratto>>&, const DatiProfilo&, double distanza);
