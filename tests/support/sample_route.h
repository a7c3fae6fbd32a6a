#pragma once
#include <algorithm>

#include "design/route/axis.h"
#include "jobs/tables/table_file.h"

// The axis of the shipped job, with the vertices of its corners and nothing of its profile.
inline Percorso AsseDiEsempio() {
    Percorso percorso = LeggiRecord<ElementoPercorso>(*LeggiTabella(TRELVO_DATA "/Dati/ESEMPIO.QER"));
    std::erase_if(percorso, [](const ElementoPercorso& e) {
        const bool vertice = e.Tipo == Elemento::Vertice;
        return e.Altimetrico() || (e.Puntuale() && !vertice) || (vertice && e.Gener != "P");
    });
    for (ElementoPercorso& e : percorso) e.Liv = 0, e.QProg.reset();
    return percorso;
}

// A route of pieces that join, bent by their curvature at both ends, with a section every so many metres.
struct StradaDiProva {
    Percorso Righe;
    int Tratto = 1;
    double Progressiva = 0, Verso = 0;
    Punto Posto{1650000, 4870000};

    StradaDiProva& Pezzo(double lunghezza, double inizio = 0, double fine = 0) {
        const ElementoPiano piano =
            inizio == 0 && fine == 0 ? ElementoPiano::Rettifilo(Posto, Posto + Direzione(Verso) * lunghezza)
                                     : ElementoPiano::Clotoide(Posto, Verso, lunghezza, inizio, fine);
        Righe.push_back(ElementoDaGeometria(piano, Tratto));
        Righe.back().Progres = Righe.back().ProgTot = Progressiva;
        Progressiva += lunghezza, Posto = piano.Fine(), Verso = piano.DirezioneIn(lunghezza);
        return *this;
    }
    StradaDiProva& Sezioni(double ogni) {
        for (double p = 0; p <= Progressiva; p += ogni) {
            ElementoPercorso e;
            e.Tratto = Tratto, e.Tipo = Elemento::Sezione, e.Progres = e.ProgTot = p;
            e.CodSez = NuovoCodiceSezione(Righe, {}), e.NomeSez = QString::number(p);
            Righe.push_back(e);
        }
        OrdinaProfilo(Righe);
        return *this;
    }
    const ElementoPercorso& In(double progressiva) const {
        return *std::find_if(Righe.begin(), Righe.end(), [&](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Sezione && e.Progres == progressiva;
        });
    }
};
