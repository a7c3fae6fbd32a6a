#include "support/random_road.h"

#include "cad/geometry/intersections.h"
#include "design/route/grade_line.h"
#include "design/route/road_losses.h"
#include "design/route/waiting_sections.h"

namespace {

class StradaACaso : public ConStradaACaso {
 protected:
    struct Sezione {
        int Tratto;
        double Progressiva;
        Punto Dove;
        std::optional<double> Terreno, Progetto;
    };
    std::map<int, Sezione> Sezioni() {
        std::map<int, Sezione> sezioni;
        const Percorso percorso = Letta().Percorso;
        const std::set<int> inAttesa = SezioniInAttesa(percorso);
        for (const ElementoPercorso& e : percorso)
            if (e.Tipo == Elemento::Sezione && !inAttesa.contains(e.CodSez))
                sezioni[e.CodSez] = {e.Tratto, e.Progres, e.VC, e.VC.Quota,
                                     Livelletta(percorso, e.Tratto).QuotaIn(e.Progres)};
        return sezioni;
    }
    Poligonale Vertici() const { return Letti<VerticePoligonale>(ArchivioPoligonale); }
    // False when a curve has no room on it, and is named.
    bool ImportaIntera(const Poligonale& vertici) {
        Importa(vertici);
        return std::ranges::none_of(Voce.Messaggi, [](const QString& m) { return m.contains("rifare"); });
    }

    // The axis is whole, and everything stands on it in order.
    void EIntera() {
        const Strada strada = Letta();
        EXPECT_TRUE(BuchiNuovi({}, strada.Percorso).empty());
        const std::set<int> inAttesa = SezioniInAttesa(strada.Percorso);
        std::map<int, Asse> assi;
        int ultima = 0;
        std::pair<int, double> prima = {0, 0};
        for (const ElementoPercorso& e : strada.Percorso) {
            const std::pair qui(e.Tratto, e.Progres);
            EXPECT_GE(qui, prima) << "in the order of the archive";
            prima = qui;
            if (e.Tipo != Elemento::Sezione || inAttesa.contains(e.CodSez)) continue;
            EXPECT_GT(e.CodSez, std::exchange(ultima, e.CodSez)) << "sections go past each other";
            const Asse& asse = assi.try_emplace(e.Tratto, strada.Percorso, e.Tratto).first->second;
            const auto posto = asse.In(e.Progres);
            ASSERT_TRUE(posto) << e.CodSez;
            EXPECT_LT(Distanza2D(posto->Punto, e.VC), 0.003) << e.CodSez;
        }
    }
    // Sections for which conta says so stand where they did, as high as they were.
    template <class F>
    void StannoFerme(const std::map<int, Sezione>& prima, F conta, double entro = 0.006) {
        const auto ora = Sezioni();
        for (const auto& [codice, era] : prima) {
            if (!conta(era)) continue;
            SCOPED_TRACE("section " + std::to_string(codice));
            const auto sua = ora.find(codice);
            ASSERT_NE(sua, ora.end());
            EXPECT_LT(Distanza2D(sua->second.Dove, era.Dove), 0.003);
            EXPECT_NEAR(sua->second.Terreno.value_or(0), era.Terreno.value_or(0), 0.003);
            EXPECT_NEAR(sua->second.Progetto.value_or(0), era.Progetto.value_or(0), entro);
        }
    }
};

}  // namespace

// Moves a corner of the polygonal, or all of it, and takes it back.
TEST_F(StradaACaso, IsAsItWasWhenItsPolygonalComesBack) {
    for (const unsigned seme : Semi(6)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme, 1 + int(seme % 2));
        const Poligonale vertici = Vertici();
        const auto prima = Sezioni();
        const ScavoRiporto computo = Computo();
        Poligonale mossa = vertici;
        const Punto passo = Direzione(Fra(0, 2 * PiGreco)) * Fra(0.5, 12);
        const Punto angolo = vertici[size_t(Uno(vertici.size()))];  // two stretches may meet there
        std::set<int> mossi;
        for (VerticePoligonale& v : mossa)
            if (seme % 4 == 0 || Distanza2D(v, angolo) < 0.001)
                v.Est += passo.Est, v.Nord += passo.Nord, mossi.insert(v.Tratto);
        const bool tutte = ImportaIntera(mossa);
        EIntera();
        StannoFerme(prima, [&](const Sezione& s) { return !mossi.contains(s.Tratto); });
        if (!tutte) continue;
        CostruisciDiNuovo();
        Importa(vertici);
        EIntera();
        CostruisciDiNuovo();
        // The grade line at an end that has moved is stored to the millimetre, and goes on from there.
        StannoFerme(
            prima, [](const Sezione&) { return true; }, 0.05);
        const double entro = 3 + 0.003 * (computo.Riporto - computo.Scavo);
        EXPECT_NEAR(Computo().Scavo, computo.Scavo, entro);
        EXPECT_NEAR(Computo().Riporto, computo.Riporto, entro);
        if (HasFailure()) return;
    }
}

// After all that a design stands on has changed, who builds the sections that are named as old has the road
// of who builds all of them.
TEST_F(StradaACaso, IsTheSameRoadWhenOnlyWhatIsOldIsBuiltAgain) {
    for (const unsigned seme : Semi(4)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme, 1 + int(seme % 2));
        for (int passo = 0; passo < 5; ++passo) {
            const char* regole[][2] = {{"No - N", "No - N"},
                                       {"5%", "30/Raggio"},
                                       {"Da normativa - S", "Allargamento da normativa - S"}};
            const auto& regola = regole[Uno(3)];
            const QString elemento = Uno(2) ? "A1_Riporto 3su2" : "A1_Scavo 1su1";
            const double su = Fra(-1, 1), pendenza = Fra(0.5, 1);
            const int quale = Uno(4), sezione = 1 + Uno(20), vertice = Uno(6);
            if (quale == 0)
                Prova.Dati().Scrivi({{"CLASS", "Standard", "Normativa italiana (C.N.R.) - I"},
                                     {"CLASS", "Speed", "40 Km/h"},
                                     {"GRADE", "CurvGrade", regola[0]},
                                     {"WIDENING", "Param", regola[1]}});
            else if (quale == 1)
                Prova.Dati().Scrivi(
                    elemento, "S2",
                    QString("0§0§%1§§§2§%1§§§***§").arg(elemento[3] == 'R' ? -pendenza : pendenza));
            else
                ASSERT_TRUE(Cambia([&](Strada& s) {
                    int n = 0;
                    for (ElementoPercorso& e : s.Percorso)
                        if (quale == 2 && e.Liv == 1 && n++ == vertice) *e.QProg += su;
                    for (RPSez& p : s.Punti)
                        if (quale == 3 && p.Sezione == sezione && p.Strato == StratoTerreno) *p.Quota += su;
                    for (const RTronco& t : s.Tronchi) CalcolaLivellette(s.Percorso, t.Codice, {}, {});
                    return true;
                }));
            if (Uno(2)) CostruisciDiNuovo();
        }
        CostruisciDiNuovo();
        const auto punti = [this] {
            PuntiSezione punti = Letta().Punti;
            std::ranges::stable_sort(punti, {}, &RPSez::Sezione);
            return punti;
        };
        const PuntiSezione vecchie = punti();
        ASSERT_TRUE(SalvaProgetto(Prova, *CaricaProgetto(Prova), Voce));
        const PuntiSezione tutte = punti();
        ASSERT_EQ(vecchie.size(), tutte.size());
        for (size_t i = 0; i < tutte.size(); ++i) {
            EXPECT_NEAR(vecchie[i].DAsse, tutte[i].DAsse, 0.005) << "section " << tutte[i].Sezione;
            EXPECT_NEAR(vecchie[i].Quota.value_or(0), tutte[i].Quota.value_or(0), 0.005)
                << "section " << tutte[i].Sezione;
        }
        if (HasFailure()) return;
    }
}

// Its polygonal cuts it into lots, where a corner may have moved too, and joins it again.
TEST_F(StradaACaso, IsTheSameRoadInLots) {
    const Lavoro inizio{Prova.Cartella, "INTERA"};
    for (const unsigned seme : Semi(6)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme);
        ASSERT_TRUE(CopiaFileLavoro(Prova, inizio));
        Poligonale vertici = Vertici();
        if (seme % 2) {
            VerticePoligonale& mosso = vertici[size_t(Uno(vertici.size()))];
            mosso.Est += Fra(-8, 8), mosso.Nord += Fra(-8, 8);
            Importa(vertici);
        }
        const auto intera = Sezioni();
        const Percorso percorso = Letta().Percorso;
        CostruisciDiNuovo();
        const ScavoRiporto computo = Computo();
        ASSERT_TRUE(CopiaFileLavoro(inizio, Prova));

        // The lots end on straights or at bare corners, and not below a vertical curve. A boundary may have
        // been measured a little beside the road.
        Poligonale lotti;
        const std::vector<int> codici = Uno(2) ? std::vector{1, 2, 3} : std::vector{3, 1, 2};
        const double accanto = std::array{0.03, 0.0, 0.0, 0.4}[seme % 4];
        size_t lotto = 0;
        const Livelletta livelletta(percorso, 1);
        const auto aggiungi = [&](const VerticePoligonale& v) {
            lotti.push_back(v), lotti.back().Tratto = codici[lotto];
        };
        for (size_t i = 0; i < vertici.size(); ++i) {
            const bool angolo = i > 0 && i + 1 < vertici.size() && Uno(3) == 0;
            VerticePoligonale confine = vertici[i];
            if (!angolo && i > 0)
                confine = {0, "B",
                           Punto3(vertici[i - 1] + (Punto(vertici[i]) - vertici[i - 1]) * Fra(0.3, 0.7),
                                  SenzaQuota)};
            const auto dritto = std::ranges::find_if(percorso, [&](const ElementoPercorso& e) {
                return e.Tipo == Elemento::Rettifilo && DistanzaPuntoSegmento(confine, {e.VI, e.VF}) < 0.001;
            });
            const double qui =
                dritto == percorso.end() ? -1 : dritto->Progres + Distanza2D(dritto->VI, confine);
            if (i > 0 && lotto < 2 && qui > 0 &&
                std::ranges::none_of(livelletta.Raccordi(), [=](const auto& r) {
                    return r.Inizio() < qui + 1 && qui < r.Fine() + 1;
                })) {
                if (!angolo) confine.Est += accanto;
                aggiungi(confine), aggiungi(confine), ++lotto;
                lotti.back().Est += 0.006, lotti.back().Numero = "D";
                confine.Est += 0.001, confine.Nord += 0.001;  // measured twice
                aggiungi(confine);
                if (angolo) continue;
            }
            aggiungi(vertici[i]);
        }
        if (seme % 2)  // in the archive the last one may be the first
            std::ranges::stable_partition(
                lotti, [&](const VerticePoligonale& v) { return v.Tratto == codici[lotto]; });
        const bool tutte = ImportaIntera(lotti);
        const Asse asse(Letta().Percorso);
        for (const VerticePoligonale& v : lotti)
            if (v.Numero == "B") {
                EXPECT_TRUE(asse.ProiettaVicina(v, 0.002));
            }
        EXPECT_EQ(ConfiniFraTronchi(Letta().Percorso).size(), lotto);
        const auto ferme = [=](const Sezione&) { return accanto == 0; };
        StannoFerme(intera, ferme);
        const int intero = codici[size_t(Uno(lotto + 1))];
        for (VerticePoligonale& v : vertici) v.Tratto = intero;
        Importa(vertici);
        EXPECT_LE(Voce.Messaggi.size(), 2) << Voce.Messaggi.back().toStdString();
        EIntera();
        StannoFerme(intera, ferme);
        if (!tutte) continue;
        CostruisciDiNuovo();
        EXPECT_NEAR(Computo().Scavo, computo.Scavo, 3);
        EXPECT_NEAR(Computo().Riporto, computo.Riporto, 3);

        // A grade line that bends at a boundary goes on doing so.
        Importa(lotti);
        ASSERT_TRUE(Cambia([&](Strada& s) {
            for (ElementoPercorso& e : s.Percorso)
                if (e.Liv == 1 && std::ranges::any_of(lotti, [&](const VerticePoligonale& v) {
                        return v.Numero == "B" && Distanza2D(v, e.VC) < StessoPosto;
                    }))
                    *e.QProg += 0.5;
            return true;
        }));
        const auto alzata = Sezioni();
        Importa(vertici);
        StannoFerme(alzata, ferme);
        if (HasFailure()) return;
    }
}

// The polygonal goes on through more corners, at either end, and back.
TEST_F(StradaACaso, LosesNobodyWhereItGoesOn) {
    for (const unsigned seme : Semi(6)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme);
        const Poligonale vertici = Vertici();
        const auto prima = Sezioni();
        Poligonale lunga = vertici;
        if (seme % 2) std::ranges::reverse(lunga);
        double verso = AngoloVettore(Punto(lunga.back()) - Punto(lunga.end()[-2]));
        const double lato = Uno(2) ? 1 : -1;
        for (int altri = 1 + Uno(3); altri > 0; --altri) {
            verso += lato * Fra(0.3, 1.4);
            lunga.emplace_back(1, "N",
                               Punto3(Punto(lunga.back()) + Direzione(verso) * Fra(60, 250), SenzaQuota));
        }
        if (seme % 2) std::ranges::reverse(lunga);
        for (const Poligonale& altra : {lunga, vertici}) {
            Importa(altra);
            EIntera();
            StannoFerme(prima, [](const Sezione&) { return true; });
        }
        if (HasFailure()) return;
    }
}

// By so little that a section on the old end would have no axis on the new one.
TEST_F(StradaACaso, TakesWhatStandsAtItsEndAlong) {
    Inventa(Semi(1).front());
    Poligonale vertici = Vertici();
    const Punto lato = Punto(vertici[1]) - Punto(vertici[0]), avanti = lato * (1 / Lunghezza(lato));
    vertici[0].Est += 0.013 * avanti.Est - 0.048 * avanti.Nord;
    vertici[0].Nord += 0.013 * avanti.Nord + 0.048 * avanti.Est;
    Importa(vertici);
    EXPECT_TRUE(SezioniInAttesa(Letta().Percorso).empty());
}

// One that came from a drawing has corners that were found there. The polygonal has one more on a side, and
// moves another one.
TEST_F(StradaACaso, KnowsItsCornersWhoeverHasMadeThem) {
    for (const unsigned seme : Semi(4)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Inventa(seme, 1 + int(seme % 2));
        Percorso disegnato = Letta().Percorso;
        for (ElementoPercorso& e : disegnato)
            if (e.Tipo == Elemento::Vertice) e.Gener = e.Sottotipo = "X";
        Archivia(ArchivioPercorso, disegnato);
        const Poligonale vertici = Vertici();
        const auto prima = Sezioni();
        for (const int tratto : {1, 2}) {  // the polygonal of one stretch has nothing to say of the other
            Poligonale sola = vertici;
            std::erase_if(sola, [=](const VerticePoligonale& v) { return v.Tratto != tratto; });
            Importa(sola);
            StannoFerme(prima, [](const Sezione&) { return true; });
        }
        Poligonale mossa = vertici;
        const Punto lato = Punto(vertici[1]) - Punto(vertici[0]);
        mossa.insert(mossa.begin() + 1, {1, "N", Punto3(Punto(vertici[0]) + lato * 0.3, SenzaQuota)});
        const Punto passo = Direzione(Fra(0, 2 * PiGreco)) * Fra(0.5, 8),
                    angolo = vertici[size_t(Uno(vertici.size()))];
        Poligonale altra = mossa;
        for (VerticePoligonale& v : altra)
            if (Distanza2D(v, angolo) < 0.001) v.Est += passo.Est, v.Nord += passo.Nord;
        if (!ImportaIntera(mossa)) continue;
        StannoFerme(prima, [](const Sezione&) { return true; });
        if (!ImportaIntera(altra) || !ImportaIntera(vertici)) continue;
        EIntera();
        StannoFerme(
            prima, [](const Sezione&) { return true; }, 0.1);
        if (HasFailure()) return;
    }
}
