#include <ranges>

#include "cad/entities/drawing.h"
#include "cad/entities/pen.h"
#include "design/profile/terrain_projection.h"
#include "design/route/axis.h"
#include "support/random_road.h"
#include "support/sample_route.h"

namespace {

// Two stretches with curves and sections on random triangles, with an upright wall through all of them.
class TerrenoACaso : public testing::Test {
 protected:
    using Triangolo = std::array<Punto3, 3>;
    static constexpr int Passo = 12, Numero = 34, Lato = Passo * Numero, Muro = 10;

    double Fra(double da, double a) { return std::uniform_real_distribution(da, a)(Caso); }
    int Uno(size_t quanti) { return int(Caso() % quanti); }

    void Inventa(unsigned seme) {
        Caso.seed(seme), Strada.clear();
        for (const int tratto : {1, 2}) {
            StradaDiProva s{.Tratto = tratto, .Verso = Fra(-0.3, 0.3)};
            s.Posto = Origine + Punto(Fra(35, 50), tratto * Lato / 3.0);
            const double curva = Fra(-1, 1) / 150;
            s.Pezzo(Fra(40, 90)).Pezzo(Fra(10, 30), 0, curva).Pezzo(Fra(10, 50), curva, curva);
            s.Pezzo(Fra(10, 30), curva, 0).Pezzo(Fra(20, 60));
            const TracciaTronco traccia(s.Righe, tratto);
            for (const double p : {0.0, 20.0, s.Progressiva}) {
                ElementoPercorso& v = s.Righe.emplace_back();
                v.Tratto = tratto, v.Tipo = Elemento::Vertice, v.Progres = p;
                v.VC = Punto3(traccia.In(p)->Asse, SenzaQuota);
            }
            for (double p = Fra(20, 40); p < s.Progressiva - 20; p += Fra(5, 30)) {
                s.Righe.push_back(TestaSezione(*traccia.In(p), Uno(3) ? 60 : 10));
                s.Righe.back().CodSez = 100 * tratto + int(s.Righe.size());
            }
            Strada.insert(Strada.end(), s.Righe.begin(), s.Righe.end());
        }
        OrdinaProfilo(Strada);

        // Some of their corners were measured on the road, as far as anybody can stand there.
        Triangoli.clear();
        const Asse asse(Strada);
        const int muro = Uno(Numero);
        const bool versoNord = Uno(2);
        const auto oltre = [&](int i, int j) { return (versoNord ? i : j) - muro; };
        std::vector<Punto3> nodi;
        for (int i = 0; i <= Numero; ++i)
            for (int j = 0; j <= Numero; ++j) {
                Punto p = Origine + Punto(i * Passo + Fra(-2, 2), j * Passo + Fra(-2, 2));
                const bool sulMuro = oltre(i, j) == 0;
                if (const auto piede = asse.ProiettaVicina(p, 2); piede && !sulMuro) p = piede->Punto;
                for (const Asse::Capo& capo : asse.Capi())
                    if (Distanza2D(p, capo.Punto) < 3 && !sulMuro) p = capo.Punto;
                nodi.emplace_back(p + Punto(Fra(-1, 1), Fra(-1, 1)) * 0.001, 300 + Fra(-2, 2));
            }
        for (int i = 0; i < Numero; ++i)
            for (int j = 0; j < Numero; ++j) {
                const Punto3 *a = &nodi[size_t(i * (Numero + 1) + j)], *b = a + Numero + 1;
                for (Triangolo t : {Triangolo{a[0], a[1], b[1]}, {a[0], b[1], b[0]}}) {
                    if (oltre(i, j) >= 0)
                        for (Punto3& p : t) p.Quota += Muro;
                    Triangoli.push_back(t);
                }
            }
    }
    // The one below a point, and its elevation there.
    std::pair<int, double> Terra(Punto p) const {
        const Punto q = (p - Origine) * (1.0 / Passo);
        for (int i = std::max(0, int(q.Est) - 1); i < std::min(Numero, int(q.Est) + 2); ++i)
            for (int j = 2 * std::max(0, int(q.Nord) - 1); j < 2 * std::min(Numero, int(q.Nord) + 2); ++j) {
                const int quale = 2 * i * Numero + j;
                const auto& [a, b, c] = Triangoli[size_t(quale)];
                const double area = Vettoriale(Punto(b) - a, Punto(c) - a),
                             u = Vettoriale(Punto(b) - p, Punto(c) - p),
                             v = Vettoriale(Punto(c) - p, Punto(a) - p), w = area - u - v;
                if (u * area >= 0 && v * area >= 0 && w * area >= 0)
                    return {quale, (u * a.Quota + v * b.Quota + w * c.Quota) / area};
            }
        return {-1, 0};
    }
    // Each triangle as somebody else might draw it.
    Disegno Disegnati() {
        Disegno disegno;
        disegno.ModificaTabelle().ListaLayer = {{"0"}};
        Penna penna(disegno);
        penna.Layer("RETE");
        std::vector<Triangolo> mischiati = Triangoli;
        std::ranges::shuffle(mischiati, Caso);
        for (Triangolo t : mischiati) {
            if (Uno(2)) std::swap(t[0], t[1]);
            const Punto3 &a = t[0], &b = t[1], &c = t[2];
            const int come = Uno(3);
            if (come == 0) {
                InfoEntita faccia;
                faccia.Tipo = 'F', faccia.ModificaParti().Lati = {{a, b}, {b, c}, {c, c}, {c, a}};
                disegno.Aggiungi(faccia);
            } else if (come == 1) {
                penna.Polilinea({{a}, {b}, {c}, {a}});
            } else {
                const double k = Fra(0, 1);
                const Punto3 mezzo(Punto(a) * (1 - k) + Punto(b) * k, std::lerp(a.Quota, b.Quota, k));
                penna.Linea(a, mezzo), penna.Linea(b, mezzo), penna.Linea(b, c), penna.Linea(a, c);
            }
        }
        return disegno;
    }

    const Punto Origine{1650000, 4870000};
    std::mt19937 Caso;
    Percorso Strada;
    std::vector<Triangolo> Triangoli;
    InterlocutoreMuto Voce;
};

}  // namespace

// Whoever has drawn them, and however: the ground of the road and of its sections is that of the triangles.
TEST_F(TerrenoACaso, CarriesTheRoadFromTriangleToTriangle) {
    const ListaTronchi tronchi = {{1, "1", "", 0}, {2, "2", "", 500}};
    // Between two points of a bend the ground on the axis is only about right.
    constexpr double Vicino = 0.01, Corda = 0.15;
    std::vector<std::pair<double, double>> trovati;  // elevations along an axis or a section
    const auto controlla = [&](double progressiva, Punto dove, double quota, double entro) {
        double scarto = Muro;
        for (const double accanto : {-0.005, 0.005})  // on a wall one of the two
            scarto = std::min(scarto, std::abs(quota - Terra(dove + Punto(accanto, accanto)).second));
        EXPECT_LT(scarto, entro) << progressiva;
        trovati.emplace_back(progressiva, quota);
    };
    const auto percorri = [&](const auto& dove) {
        for (auto a = trovati.begin(), da = a++; a != trovati.end(); da = a++)
            for (double p = da->first + Vicino; p < a->first - Vicino; p += 0.5)
                EXPECT_NEAR(std::lerp(da->second, a->second, (p - da->first) / (a->first - da->first)),
                            Terra(dove(p)).second, Corda)
                    << "between " << da->first << " and " << a->first;
        trovati.clear();
    };
    // One point at one place, but for the wall.
    const auto unico = [](std::pair<double, double> a, std::pair<double, double> b) {
        return b.first - a.first > StessoPosto - Tolleranza || std::abs(b.second - a.second) > Muro / 2;
    };
    for (const unsigned seme : Semi(60)) {
        SCOPED_TRACE(seme);
        Inventa(seme);
        PuntiSezione punti;
        for (const int tratto : {TuttiITronchi, 1}) {  // the next survey is of one stretch, and lower
            const Percorso strada = Strada;
            const PuntiSezione sezioni = punti;
            const auto terreno = IncontraTerreno(Strada, tratto, LeggiModello(Disegnati()), Voce);
            ScriviTerreno(*terreno, {}, tronchi, Strada, punti);

            for (const RTronco& t : tronchi) {
                const auto suo = [&](const auto& e) { return e.Tratto == t.Codice; };
                if (tratto != TuttiITronchi && tratto != t.Codice) {
                    EXPECT_TRUE(std::ranges::equal(strada | std::views::filter(suo),
                                                   Strada | std::views::filter(suo)));
                    EXPECT_TRUE(std::ranges::equal(sezioni | std::views::filter(suo),
                                                   punti | std::views::filter(suo)));
                    continue;
                }
                const Asse asse(Strada, t.Codice);
                std::pair prima(-1.0, 0.0);  // place and elevation
                for (const ElementoPercorso& e : Strada | std::views::filter(suo)) {
                    if (!e.Puntuale()) continue;
                    ASSERT_TRUE(e.VC.Quota) << e.Progres;
                    EXPECT_LT(Distanza2D(e.VC, asse.In(e.Progres)->Punto), StessoPosto);
                    EXPECT_NEAR(e.ProgTot, e.Progres + t.ProgInizio, 1e-9);
                    // At the ends it goes on as it came.
                    if (e.Progres > 0 && e.Progres < asse.Pezzi().back().Fine() - Tolleranza)
                        controlla(e.Progres, e.VC, *e.VC.Quota, e.Tipo == Elemento::Sezione ? Corda : Vicino);
                    if (e.Tipo != Elemento::Punto) continue;
                    EXPECT_TRUE(unico(prima, {e.Progres, *e.VC.Quota})) << e.Progres;
                    prima = {e.Progres, *e.VC.Quota};
                }
                percorri([&](double p) { return asse.In(p)->Punto; });
            }
            for (const ElementoPercorso& s : Strada) {
                if (s.Tipo != Elemento::Sezione || !terreno->CodiciSezioni().contains(s.CodSez)) continue;
                const double larghezza = Distanza2D(s.VI, s.VF);
                const auto dove = [&](double p) {
                    return Punto(s.VC) + (Punto(s.VF) - s.VI) * (p / larghezza);
                };
                std::pair prima(-larghezza, 0.0);
                for (const RPSez& p : punti) {
                    if (p.Sezione != s.CodSez) continue;
                    EXPECT_LT(Distanza2D(p.InPianta(), dove(p.DAsse)), StessoPosto);
                    EXPECT_TRUE(unico(prima, {p.DAsse, p.Quota.value_or(0)})) << p.DAsse;
                    prima = {p.DAsse, p.Quota.value_or(0)};
                    if (p.SullAsse()) {
                        EXPECT_EQ(p.Quota, s.VC.Quota);
                    }
                    if (p.Quota) controlla(p.DAsse, p.InPianta(), *p.Quota, p.SullAsse() ? Corda : Vicino);
                }
                EXPECT_NEAR(prima.first, larghezza / 2, StessoPosto);
                percorri(dove);
            }
            for (Triangolo& t : Triangoli)
                for (Punto3& p : t) p.Quota -= 5;
        }
    }
}
