#pragma once
#include "design/bands/profile_frame.h"
#include "design/route/grade_line.h"
#include "jobs/archives/edges.h"

// Bands of the table that show a diagram of their own.

struct FasciaDiagramma {
    Penna& Penna_;
    Fincatura::Fascia Fascia;
    double X;        // of chainage 0
    double Da, A;    // the chainages that are drawn
    double Scritta;  // height of texts
    const DatiProfilo& Dati;
    double FattorePendenze;

    double Mezzo() const { return (Fascia.Basso + Fascia.Alto) / 2; }
    double Altezza() const { return Fascia.Alto - Fascia.Basso; }
    QString TestoPendenza(double) const;  // of a ratio
    void Linea(double daProgressiva, double daY, double aProgressiva, double aY);
    bool Mostra(double progressiva) const {
        return progressiva > Da - Tolleranza && progressiva < A + Tolleranza;
    }
    // Parts of one label between two chainages and two heights: on one line, or on more where it is narrow,
    // upright or smaller where that doesn't help either. False: nobody could read it there.
    bool Etichetta(const QStringList& parti, double da, double a, double basso, double alto);
};

// Straights run in the middle, curves to the right above it, curves to the left below.
void DisegnaRettifiliCurve(FasciaDiagramma, const Percorso&, int tratto);
// The edges of the road above and below its axis, which runs in the middle.
void DisegnaCigli(FasciaDiagramma, const std::vector<RCiglio>&, int tratto);
// scalaBlocchi 0: without blocks.
void DisegnaLivellette(FasciaDiagramma, const Percorso&, int tratto, const Livelletta&, double scalaBlocchi);
void DisegnaRaccordiVerticali(FasciaDiagramma, const Percorso&, const Livelletta&);
