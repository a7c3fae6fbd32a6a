#include "design/route/grade_line.h"

#include "design/route/axis_change.h"
#include "design/route/route_edits.h"
#include "support/random_road.h"

namespace {

// Random grade lines of two stretches: steps, vertical curves that may overlap, points old and new, rows that
// have nothing to say. They are computed a second time: straight from vertex to vertex, and below each curve
// two parabolas with their control points on the tangents.
class LivellettaACaso : public testing::Test {
 protected:
    struct Vertice {
        double Progressiva, Quota, Tangente1 = 0, Tangente2 = 0;
        bool Curvo() const { return Tangente1 > 0; }
        double Inizio() const { return Progressiva - Tangente1; }
        double Fine() const { return Progressiva + Tangente2; }
    };
    using Linea = std::vector<Vertice>;

    void Inventa(unsigned seme) {
        Caso.seed(seme), Righe.clear(), Linee.clear();
        for (const int tratto : {1, 2}) {
            Linea& linea = Linee[tratto];
            for (int n = 3 + Uno(5); n > 0; --n) {
                const bool gradino = Uno(8) == 0;
                const double passo = gradino ? 0 : Fra(60, 200);
                linea.push_back({linea.empty() ? 0 : linea.back().Progressiva + passo, Fra(100, 110)});
                Riga(tratto, linea.back().Progressiva, linea.back().Quota, 1);
            }
            for (size_t i = 1; i + 1 < linea.size(); ++i)
                if (linea[i].Progressiva > linea[i - 1].Progressiva && Uno(3)) Arrotonda(tratto, linea, i);
            for (int n = 20; n > 0; --n)
                Riga(tratto, Fra(-20, linea.back().Progressiva + 20), Uno(2) ? Fra(99, 111) : Quota());
            Riga(tratto, Fra(1, 50), {}, 1);  // is yet to get its elevation
            Righe.push_back({.Tratto = tratto, .Tipo = Elemento::Rettifilo});
        }
        OrdinaProfilo(Righe);
    }

    using Quota = std::optional<double>;
    double Fra(double da, double a) { return std::uniform_real_distribution(da, a)(Caso); }
    int Uno(size_t quanti) { return int(Caso() % quanti); }
    ElementoPercorso& Riga(int tratto, double progressiva, Quota progetto, int liv = 0) {
        ElementoPercorso& e = Righe.emplace_back();
        e.Tratto = tratto, e.Tipo = "VPS"[Uno(3)], e.Liv = liv, e.QProg = progetto;
        e.Progres = progressiva, e.ProgTot = progressiva + 1000, e.VC = Punto3(progressiva, 0, SenzaQuota);
        if (Uno(4)) e.VC.Quota = Fra(95, 105);
        return e;
    }
    void Arrotonda(int tratto, Linea& linea, size_t i) {
        Vertice& v = linea[i];
        const double prima = v.Progressiva - linea[i - 1].Progressiva,
                     dopo = linea[i + 1].Progressiva - v.Progressiva;
        const double dove = double(i) + 100 * tratto;
        v.Tangente1 = v.Tangente2 = Fra(0.1, Uno(5) ? 0.6 : 2) * std::min(prima, dopo > 0 ? dopo : prima);
        ElementoPercorso e = Riga(tratto, v.Inizio(), {});
        Righe.back().Altim = 'A', Righe.back().Tangente = v.Tangente1, Righe.back().VC = Punto3(dove, 9);
        if (Uno(2)) {
            Righe.back().Tipo = Elemento::Curva;
            Righe.back().Raggio = 2 * v.Tangente1 / std::abs(Pendenza(linea, i) - Pendenza(linea, i - 1));
        } else {
            Righe.back().Tipo = Elemento::Parabola,
            Righe.back().Val1 = v.Tangente2 = v.Tangente1 * Fra(0.5, 1);
        }
        // Sections that wait for a curve in the plan: one with a vertical curve of its own, others beside
        // ours.
        e.Tipo = Elemento::Sezione, e.Ancorag = InAttesaDellaCurva, e.QProg = 500;
        e.Progres = Fra(-9, v.Inizio()), e.ProgTot = e.Progres + 1000;
        for (const auto& [suo, liv, nord] : {std::tuple(tratto, 1, 7), {tratto, 0, 9}, {3 - tratto, 1, 9}})
            e.Tratto = suo, e.Liv = liv, e.VC = Punto3(dove, nord), Righe.push_back(e);
        e = Righe[Righe.size() - 4];
        e.VC.Nord = 7, e.Tangente *= 0.9, Righe.push_back(e);
    }

    // From a vertex to the next one.
    static double Pendenza(const Linea& l, size_t i) {
        const double lunghezza = l[i + 1].Progressiva - l[i].Progressiva;
        return lunghezza > 0 ? (l[i + 1].Quota - l[i].Quota) / lunghezza : 0;
    }
    static const Vertice* CurvaIn(const Linea& l, double p) {
        const auto v = std::ranges::find_if(
            l, [=](const Vertice& c) { return c.Curvo() && p > c.Inizio() && p < c.Fine(); });
        return v == l.end() ? nullptr : &*v;
    }
    static Quota In(const Linea& l, double p) {
        if (p < l.front().Progressiva || p > l.back().Progressiva) return {};
        if (const Vertice* v = CurvaIn(l, p)) {
            const size_t i = size_t(v - l.data());
            const double prima = v->Quota - Pendenza(l, i - 1) * v->Tangente1 / 2,
                         dopo = v->Quota + Pendenza(l, i) * v->Tangente2 / 2,
                         mezzo = std::lerp(prima, dopo, v->Tangente1 / (v->Tangente1 + v->Tangente2));
            const bool oltre = p > v->Progressiva;
            const double t = std::abs(p - v->Progressiva) / (oltre ? v->Tangente2 : v->Tangente1),
                         controllo = oltre ? dopo : prima, capo = 2 * controllo - v->Quota;
            return std::lerp(std::lerp(mezzo, controllo, t), std::lerp(controllo, capo, t), t);
        }
        size_t i = 0;
        while (i + 2 < l.size() && l[i + 1].Progressiva < p) ++i;
        return l[i + 1].Quota + Pendenza(l, i) * (p - l[i + 1].Progressiva);
    }

    std::mt19937 Caso;
    Percorso Righe;
    std::map<int, Linea> Linee;
};

}  // namespace

TEST_F(LivellettaACaso, RunsAlongItsTangentsAndBelowItsCurves) {
    for (const unsigned seme : Semi(200)) {
        SCOPED_TRACE(seme);
        Inventa(seme);
        for (const auto& [tratto, linea] : Linee) {
            const Livelletta livelletta(Righe, tratto);
            ASSERT_TRUE(livelletta.Errori().empty() && livelletta.SenzaVertice().empty());
            const double fine = linea.back().Progressiva;
            for (int n = 0; n < 100; ++n) {
                const double p = Fra(-10, fine + 10), passo = 1e-4;
                const Quota qui = livelletta.QuotaIn(p), atteso = In(linea, p);
                ASSERT_EQ(qui.has_value(), atteso.has_value()) << p;
                ASSERT_EQ(livelletta.PendenzaIn(p).has_value(), atteso.has_value()) << p;
                if (!qui) continue;
                EXPECT_NEAR(*qui, *atteso, 1e-8) << p;
                const Quota a = In(linea, p - passo), b = In(linea, p + passo);
                const bool salta = std::ranges::any_of(linea, [=](const Vertice& v) {
                    return std::abs(v.Progressiva - p) < 1 || std::abs(v.Inizio() - p) < 1 ||
                           std::abs(v.Fine() - p) < 1;
                });
                if (!salta) {
                    EXPECT_NEAR(*livelletta.PendenzaIn(p), (*b - *a) / (2 * passo), 1e-6) << p;
                }
            }
            for (const Vertice& v : linea) {
                const Quota qui = livelletta.QuotaIn(v.Progressiva);
                EXPECT_NEAR(qui.value_or(0), *In(linea, v.Progressiva), 1e-8) << "at " << v.Progressiva;
            }
            // Nowhere is a curve higher or lower than at its ends and its extremes.
            for (const RaccordoVerticale& r : livelletta.Raccordi()) {
                std::vector<double> quote{r.QuotaIn(r.Inizio()), r.QuotaIn(r.Fine())};
                for (const double estremo : r.Estremi()) {
                    EXPECT_NEAR(r.PendenzaIn(estremo), 0, 1e-9);
                    quote.push_back(r.QuotaIn(estremo));
                }
                const auto [minima, massima] = std::ranges::minmax(quote);
                for (double p = r.Inizio(); p < r.Fine(); p += 0.5) {
                    EXPECT_GT(r.QuotaIn(p), minima - 1e-9);
                    EXPECT_LT(r.QuotaIn(p), massima + 1e-9);
                }
            }
        }
    }
}

TEST_F(LivellettaACaso, CarriesWhatLiesOnIt) {
    for (const unsigned seme : Semi(200)) {
        SCOPED_TRACE(seme);
        Inventa(seme);
        const Percorso prima = Righe;
        RiportaSullaLivelletta(Righe);
        EXPECT_TRUE(std::ranges::is_sorted(
            Righe, {}, [](const ElementoPercorso& e) { return std::pair(e.Tratto, e.Progres); }));
        for (const ElementoPercorso& e : Righe) {
            const Linea& linea = Linee[e.Tratto];
            const bool suo = e.Liv == 1 && e.QProg && !CurvaIn(linea, e.Progres);
            const Quota atteso = suo ? e.QProg : In(linea, e.Progres);
            if (!e.Puntuale() || !atteso) {
                EXPECT_TRUE(e.Altimetrico() || std::ranges::count(prima, e)) << e.Progres;
                continue;
            }
            if (e.Liv == 0) {
                EXPECT_NEAR(e.QProg.value_or(0), *atteso, 0.00051) << e.Progres;
            }
            EXPECT_NEAR(e.Disliv, e.VC.Quota ? *atteso - *e.VC.Quota : 0, 1e-8) << e.Progres;
            size_t i = 0;  // the line that begins here or goes on
            while (i < linea.size() && linea[i].Progressiva <= e.Progres + 1e-6) ++i;
            EXPECT_NEAR(e.Pendenza, i > 0 && i < linea.size() ? Pendenza(linea, i - 1) : 0, 1e-8)
                << e.Progres;
        }
        // What is rounded as it is stored doesn't move.
        for (ElementoPercorso& e : Righe)
            if (e.QProg && e.Liv == 0) e.QProg = std::round(*e.QProg * 1000) / 1000;
        const Percorso arrotondata = Righe;
        RiportaSullaLivelletta(Righe);
        EXPECT_TRUE(
            std::ranges::equal(Righe, arrotondata, {}, &ElementoPercorso::QProg, &ElementoPercorso::QProg));

        // A vertex is raised, and lowered again.
        const auto linea = [&] {
            std::vector<double> quote;
            for (const int tratto : {1, 2})
                for (double p = 0; p < Linee[tratto].back().Progressiva; p += 3)
                    quote.push_back(*Livelletta(Righe, tratto).QuotaIn(p));
            return quote;
        };
        const std::vector<double> era = linea();
        for (const double alzata : {0.7, -0.7}) {
            for (ElementoPercorso& e : Righe)
                if (GuidaLaLivelletta(e) && e.QProg && e.Progres == Linee[1][1].Progressiva)
                    *e.QProg += alzata;
            RiportaSullaLivelletta(Righe);
            const Livelletta alzato(Righe, 1);
            for (const RaccordoVerticale& r : alzato.Raccordi()) {
                const ElementoPercorso& e = Righe[size_t(r.Riga)];
                EXPECT_NEAR(e.Progres, r.Inizio(), 1e-6) << "as long as it is now";
                EXPECT_EQ(std::pair(e.DirPrec, e.DirSucc), std::pair(r.Pendenza1, r.Pendenza2));
            }
        }
        const std::vector<double> torna = linea();
        for (size_t i = 0; i < era.size(); ++i) EXPECT_NEAR(torna[i], era[i], 1e-6) << i;
    }
}

TEST_F(LivellettaACaso, NamesCurvesThatTouchAndTakesAwayThoseWithoutVertex) {
    for (const unsigned seme : Semi(200)) {
        SCOPED_TRACE(seme);
        Inventa(seme);
        QStringList attesi;
        for (const auto& [tratto, linea] : Linee)
            for (const Vertice& v : linea)
                if (v.Curvo() && std::ranges::any_of(linea, [&](const Vertice& altro) {
                        return &altro != &v && altro.Inizio() < v.Fine() - 0.1 &&
                               altro.Fine() > v.Inizio() + 0.1;
                    }))
                    attesi += QString("Tronco %1: %2").arg(tratto).arg(v.Progressiva + 1000, 0, 'f', 3);
        QStringList avvisi = AvvisiCurveAltimetriche(Righe);
        avvisi.replaceInStrings("La curva altimetrica sul vertice alla progressiva ", "")
            .replaceInStrings(" tocca quella vicina o il vertice vicino", "");
        EXPECT_EQ(avvisi.join(", ").toStdString(), attesi.join(", ").toStdString());

        for (const auto& [tratto, linea] : Linee)
            for (size_t i = 1; i + 1 < linea.size(); ++i) {
                const Vertice& v = linea[i];
                if (!v.Curvo() || v.Progressiva == linea[i + 1].Progressiva) continue;
                Percorso senza = Righe;
                std::erase_if(senza, [&](const ElementoPercorso& e) {
                    return GuidaLaLivelletta(e) && e.Tratto == tratto && e.Progres == v.Progressiva;
                });
                const Percorso tolte = TogliCurveSenzaVertice(senza, {1, 2});
                ASSERT_EQ(tolte.size(), 1u) << v.Progressiva;
                EXPECT_EQ(tolte[0].Tratto, tratto);
                EXPECT_NEAR(tolte[0].Progres + tolte[0].Tangente, v.Progressiva, 1e-9);
                EXPECT_TRUE(Livelletta(senza, tratto).SenzaVertice().empty());

                // Without a next vertex nobody knows its grades.
                if (i > 1 && i + 2 < linea.size()) continue;
                senza = Righe;
                std::erase_if(senza, [&](const ElementoPercorso& e) {
                    return GuidaLaLivelletta(e) && e.Tratto == tratto &&
                           e.Progres == (i == 1 ? linea.front() : linea.back()).Progressiva;
                });
                EXPECT_EQ(Livelletta(senza, tratto).Errori().size(), 1) << v.Progressiva;
                EXPECT_TRUE(TogliCurveSenzaVertice(senza, {1, 2}).empty()) << v.Progressiva;
            }
    }
}

// An older program hasn't stored its tangent. Between equal grades it has none.
TEST_F(LivellettaACaso, ACircularCurveKeepsItsVertexWhileTheLineIsLevel) {
    for (const double progressiva : {0.0, 100.0, 200.0}) Riga(1, progressiva, 10, 1);
    ElementoPercorso curva;
    curva.Tratto = 1, curva.Altim = 'A', curva.Tipo = Elemento::Curva, curva.Progres = 90, curva.Raggio = 500;
    Righe.push_back(curva);
    OrdinaProfilo(Righe);
    for (const double alto : {2.0, 0.0, 2.0}) {
        for (ElementoPercorso& e : Righe)
            if (e.Liv == 1 && e.Progres == 100) e.QProg = 10 + alto;
        RiportaSullaLivelletta(Righe);
        CorreggiOrdineElementi(Righe);  // as it is stored
        const Livelletta linea(Righe, 1);
        ASSERT_EQ(linea.Raccordi().size(), 1);
        const RaccordoVerticale& r = linea.Raccordi()[0];
        EXPECT_EQ(std::tuple(r.Progressiva, r.QuotaIn(100), r.PendenzaIn(100)),
                  std::tuple(100, alto > 0 ? 11.9 : 10, 0));
        EXPECT_EQ(r.Estremi(), alto > 0 ? std::vector{100.0} : std::vector<double>());
    }
}
