#pragma once
#include <random>

#include "cad/entities/command_codes.h"
#include "cad/geometry/angles.h"
#include "design/curves/constructions.h"
#include "design/curves/polygonal_axis.h"
#include "design/profile/grade_lines.h"
#include "design/profile/vertical_curves.h"
#include "design/route/new_sections.h"
#include "design/route/road.h"
#include "design/sections/volumes.h"
#include "design/templates/stored_project.h"
#include "jobs/archives/polygonal.h"
#include "jobs/job_files.h"
#include "support/test_job.h"

// The seeds of a test that makes random work: 1 to quanti, or those that SEMI names, as in SEMI=100-200.
inline std::vector<unsigned> Semi(unsigned quanti) {
    const QStringList altri = qEnvironmentVariable("SEMI", QString("1-%1").arg(quanti)).split('-');
    std::vector<unsigned> semi;
    for (unsigned seme = altri.front().toUInt(); seme <= altri.back().toUInt(); ++seme) semi.push_back(seme);
    return semi;
}

// A job with a random road: curves at the corners of its polygonal, sections measured on hilly ground, a
// grade line with vertical curves, and the road body.
class ConStradaACaso : public ConLavoro {
 protected:
    static double Terra(Punto p) {
        const Punto q = p - Punto{1650000, 4870000};
        return std::round(1000 * (100 + 0.02 * q.Est - 0.03 * q.Nord + 1.5 * std::sin(q.Est / 37) +
                                  1.2 * std::cos(q.Nord / 29))) /
               1000;
    }
    double Fra(double da, double a) { return std::uniform_real_distribution(da, a)(Caso); }
    int Uno(size_t quanti) { return int(Caso() % quanti); }

    // tronchi: each begins where the one before ends.
    void Inventa(unsigned seme, int tronchi = 1) {
        Caso.seed(seme);
        ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));  // its elements
        Poligonale poligonale;
        Punto qui{1650000, 4870000};
        double verso = Fra(0, 2 * PiGreco);
        const auto vertice = [&](int tratto) {
            qui = {std::round(qui.Est * 1000) / 1000, std::round(qui.Nord * 1000) / 1000};
            poligonale.emplace_back(tratto, QString::number(poligonale.size() + 1), Punto3(qui, Terra(qui)));
        };
        for (int tratto = 1; tratto <= tronchi; ++tratto) {
            vertice(tratto);
            for (int lato = 2 + Uno(3); lato > 0; --lato, vertice(tratto)) {
                qui = qui + Direzione(verso) * Fra(90, 220);
                verso += (Uno(2) ? 1 : -1) * Fra(0.1, 1.2);
            }
        }
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        strada.Ora.Svuota();
        strada.Ora.Tronchi.clear();
        for (int tratto = 1; tratto <= tronchi; ++tratto)
            strada.Ora.Tronchi.push_back({tratto, QString::number(tratto), {}, 0});
        ASSERT_TRUE(strada.Salva(Voce, {.Dette = PerditaStrada}));
        Importa(poligonale);
        ASSERT_TRUE(Cambia([&](Strada& s) {
            for (const VerticePoligonale& v : poligonale) Arrotonda(s, v);
            for (const RTronco& t : s.Tronchi) MettiSezioni(s, t.Codice);
            return true;
        }));
        ASSERT_TRUE(Cambia([&](Strada& s) {
            for (const RTronco& t : s.Tronchi) MettiLivelletta(s, t.Codice);
            return true;
        }));
        Progetto progetto;
        Assegnazione corpo{.Piattaforma = "Tipo B"};
        corpo.Sinistra = corpo.Destra = {{1, "A1", "Scavo 1su1", {1, {{}, 0.0}}},
                                         {2, "A1", "Riporto 3su2", {2, {0.0, {}}}}};
        for (const ElementoPercorso& e : Letta().Percorso)
            if (e.Tipo == Elemento::Sezione) progetto[e.CodSez] = corpo;
        ASSERT_TRUE(SalvaProgetto(Prova, progetto, Voce));
        Voce.Messaggi.clear();
    }

    Strada Letta() {
        StradaInModifica strada;
        EXPECT_TRUE(strada.Apri(Prova, "lettura", Voce));
        return strada.Ora;
    }
    // cambia: false when it can't be done; then nothing is stored.
    template <class F>
    bool Cambia(F cambia, const ModoSalva& modo = {}) {
        StradaInModifica strada;
        return strada.Apri(Prova, "prova", Voce) && cambia(strada.Ora) && strada.Salva(Voce, modo);
    }
    // The axis comes to this polygonal; all questions get a yes.
    void Importa(const Poligonale& poligonale) {
        Archivia(ArchivioPoligonale, poligonale);
        Voce.Messaggi.clear();
        Voce.Risposte.assign(5, RispostaSi);
        ImportaProfiloDaPoligonale(Prova, Voce);
        Voce.Risposte.clear();
    }
    void CostruisciDiNuovo() {
        Voce.Risposte = {RispostaSi};
        AggiornaProgetto(Prova, Voce);
        Voce.Risposte.clear();
    }
    // The bill.
    ScavoRiporto Computo() {
        const Strada strada = Letta();
        const ListaSezioni sezioni = CaricaSezioni(strada.Percorso, strada.Punti);
        const auto aree = CalcolaAree(sezioni, strada.Strati, {{StratoTerreno, StratoProgetto}},
                                      LeggiOpzioni(Prova, Voce), true);
        ScavoRiporto totale;
        for (const RVolume& v : CalcolaVolumi(sezioni, aree[0], FormulaVolumi::Classica)) totale += v.Volume;
        return totale;
    }

    std::mt19937 Caso;

 private:
    // Some corners stay without a curve, or have no room for one.
    void Arrotonda(Strada& s, const VerticePoligonale& v) {
        const auto riga = std::ranges::find_if(s.Percorso, [&](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Vertice && e.Tratto == v.Tratto && Distanza2D(e.VC, v) < 0.001;
        });
        const double raggio = Fra(30, 150);
        if (Uno(5) == 0) return;
        const auto genere = Uno(2) ? Comandi::CurvaDatoIlRaggio : Comandi::CurvaConClotoidi;
        const EsitoCurva curva = GenereDiCurva(genere).Costruisci(
            {s.Percorso, s.Tronchi, v, int(riga - s.Percorso.begin()), {}, {raggio, raggio * 0.6}});
        if (curva) s.Percorso = curva.Dopo;
    }
    void MettiSezioni(Strada& s, int tratto) {
        const TracciaTronco traccia(s.Percorso, tratto);
        const double fine = Asse(s.Percorso, tratto).Pezzi().back().Fine();
        for (double p = 0; p < fine; p += Fra(8, 30)) {
            const PostoTronco posto = *traccia.In(p);
            const int codice = CreaSezione(s.Percorso, s.Punti, s.Tronchi, posto, 40, {}, {});
            std::erase_if(s.Punti, [=](const RPSez& q) { return q.Sezione == codice; });
            for (int distanza = -24; distanza <= 24; distanza += 4) {
                const Punto dove = posto.Asse + posto.ADestra * distanza;
                s.Punti.push_back({.Tratto = tratto,
                                   .Sezione = codice,
                                   .Strato = StratoTerreno,
                                   .Est = dove.Est,
                                   .Nord = dove.Nord,
                                   .DAsse = double(distanza),
                                   .Quota = Terra(dove)});
            }
        }
    }
    // Its vertices are some of the sections and both ends, where stretches meet at one height.
    void MettiLivelletta(Strada& s, int tratto) {
        const double fine = Asse(s.Percorso, tratto).Pezzi().back().Fine();
        double ultimo = 0;
        for (ElementoPercorso& e : s.Percorso) {
            const bool capo = e.Progres < 0.001 || e.Progres > fine - 0.001,
                       lontana = e.Progres > ultimo + 40 && e.Progres < fine - 40;
            if (e.Tratto != tratto || e.Tipo != (capo ? Elemento::Vertice : Elemento::Sezione)) continue;
            if (capo || (lontana && Uno(4) == 0))
                e.Liv = 1, e.QProg = Terra(e.VC) + (capo ? 1 : std::round(Fra(-2500, 2500)) / 1000),
                ultimo = e.Progres;
        }
        ASSERT_EQ(CalcolaLivellette(s.Percorso, tratto, {}, {}), "");
        for (int riga = 0; riga < int(s.Percorso.size()); ++riga) {
            const ElementoPercorso& e = s.Percorso[size_t(riga)];
            if (e.Tratto != tratto || e.Liv != 1 || e.Tipo != Elemento::Sezione || Uno(2)) continue;
            if (const auto curva =
                    CalcolaCurvaAltimetrica(s.Percorso, riga, CurvaAltimetrica::Parabola, Fra(5, 20)))
                InserisciCurvaAltimetrica(s.Percorso, s.Tronchi, curva.Elemento);
        }
    }
};
