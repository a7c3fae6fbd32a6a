#pragma once
#include "jobs/job.h"
#include "platform/setting_rows.h"

// The design rules of a job: its standard, the kind of road, and how curves are banked and widened.

// As the user chose or typed them; what is chosen ends in " - " and a code.
struct TestiSpecifiche {
    QString Norme = "Nessuna normativa", Classe = "Sconosciuto - NO", Corsie, Velocita = "Sconosciuto",
            LargCar = "Sconosciuto", PercTI = "Sconosciuto", Ragmin = "0";
    QString MaxPendLong = "0", PendCurv = "Da normativa - S", MinPendTrasv = "0", MaxPendTrasv = "0",
            SopraPendRC = "0.5", PendInizRacc = "Meta' sul rettifilo (centrato) - C";
    QString AllFormula = "Allargamento da normativa - S", AllTipo = "Automatico - A", AllMinDim = "0.1",
            AllRaccRC = "Automatico - A";
};
QList<Impostazione> VociClassificazione(TestiSpecifiche&);
QList<Impostazione> VociPendenzeTrasversali(TestiSpecifiche&);
QList<Impostazione> VociAllargamenti(TestiSpecifiche&);
QList<Impostazione> Voci(TestiSpecifiche&);    // all of them
double PendenzaScritta(const QString& testo);  // "7%" and "0.07" are the same; 0 for a text without a number

constexpr double SopraelevazioneMassima = 0.15;  // that can be typed, to either side
QString AvvisoSopraelevazione();                 // for more

// All the numbers of a standard.
struct Normativa {
    QString Codice;                                             // as the settings name it
    double PendenzaMinima, PendenzaMassima, PendenzaRettifilo;  // across the road
    struct Fascia {
        double Fino, Attrito;  // of the tyres, below so many km/h
    };
    std::vector<Fascia> Attriti;  // the last one holds for all speeds
    double RaggioTornante;        // of tighter curves the outside is widened
    // The widening in metres times the radius: of narrow roads, and by the share of heavy traffic (per cent).
    double Stretta, DellaStretta, TrafficoPesante, ColPesante, SenzaPesante;

    double Allargamento(double carreggiata, double traffico) const {
        return carreggiata <= Stretta ? DellaStretta : traffico > TrafficoPesante ? ColPesante : SenzaPesante;
    }
};
extern const std::vector<Normativa> Normative;

// What they say to a computation. Slopes are ratios.
struct Specifiche {
    explicit Specifiche(const TestiSpecifiche&);

    TestiSpecifiche Testi;
    bool ConNorme;               // without a standard the rule DaNormativa gives nothing
    const Normativa& Norme;      // the first one, when none was chosen
    int Corsie;                  // of both directions; 1 when unknown
    double Velocita;             // km/h; 0 when unknown, like the width
    double Carreggiata;          // its whole width
    double TrafficoIndustriale;  // per cent

    enum Regola { Nessuna, DaNormativa, Fissa };
    Regola Sopraelevazione;
    double PendenzaFissa;
    // Of what the standard gives. 0 and infinite: no limit.
    double PendenzaMinima, PendenzaMassima;
    double Soprapendenza;   // how fast the slope changes before a curve, per cent a metre
    bool PendenzaCentrata;  // half of that change lies in the curve, else all before it

    Regola Allargamento;
    double ParametroAllargamento;  // fixed: metres for each metre of width, or metres times the radius
    bool AllargamentoSuRaggio;
    char LatoAllargamento;  // I inside the curve, O outside, C both, A by the radius
    double AllargamentoMinimo;
    bool AllargamentoCentrato;  // as the slope
};
Specifiche LeggiSpecifiche(const Lavoro&, Interlocutore&);
