#include <gtest/gtest.h>

#include "cad/entities/drawing.h"
#include "design/route/axis_crossings.h"
#include "design/route/route_edits.h"
#include "design/sections/areas.h"
#include "design/sections/axis_points.h"
#include "design/sections/distances.h"
#include "design/sections/drawn_sections.h"
#include "design/templates/reclamation.h"
#include "section_cases.h"
#include "support/test_job.h"

namespace {

using Linea = std::vector<Punto>;

// Every way in which ground comes to its section. gradino: the first point of the right half.
enum class Via { Scritta, DaDestra, DueMeta, PoiUnPunto, DxfInDueParti, Polilinea, ANumeri };

PuntiSezione Terreno(const Linea& linea, size_t gradino, Via via) {
    Linea scritta = linea;
    PuntiSezione punti;
    switch (via) {
        case Via::Scritta:
            break;
        case Via::DaDestra:
            std::ranges::reverse(scritta);
            break;
        case Via::DueMeta:  // from its top outwards, then from its foot
            scritta.assign(linea.begin() + std::ptrdiff_t(gradino), linea.end());
            scritta.insert(scritta.end(), linea.rend() - std::ptrdiff_t(gradino), linea.rend());
            break;
        case Via::PoiUnPunto:  // the one before the last was forgotten at first
            std::rotate(scritta.end() - 2, scritta.end() - 1, scritta.end());
            break;
        case Via::DxfInDueParti: {
            Disegno disegno;
            disegno.ModificaTabelle().ListaLayer = {{.Nome = "TERRENO"}};
            for (const bool destra : {true, false}) {
                InfoEntita e;
                e.Tipo = 'O';
                for (size_t i = destra ? gradino : 0; i < (destra ? linea.size() : gradino); ++i)
                    e.ModificaParti().Vertici.push_back({Punto3(linea[i], 0), 0, 0});
                disegno.Aggiungi(e);
            }
            punti = LeggiSezioneDisegnata(disegno, StratiDiProva, {}, 0, 1);
            OrdinaPuntiSezione(punti, StratiDiProva);
            return punti;
        }
        case Via::Polilinea: {  // across a road to the north
            Percorso strada = {ElementoDaGeometria(ElementoPiano::Rettifilo({500, 500}, {500, 600}), 1)};
            AggiornaProgressive(strada, {});
            Traccia traccia;
            for (const Punto p : linea) traccia.push_back({500 + p.Est, 550, p.Nord});
            ListaSezioni sezioni = SezioniDaTracce(strada, {traccia});
            ImpostaCartelle(TRELVO_DATA, {});
            CompletaDaPolilinea(sezioni.at(0), IndicePosti(*NuovaTabella("PUNTI", {})));
            return sezioni[0].Punti;
        }
        case Via::ANumeri:
            break;
    }
    AggiungiStrato(punti, StratoTerreno, scritta);
    if (via == Via::ANumeri) {  // each point up to 30 cm beside the section
        ElementoPercorso testa;
        testa.VI = Punto3(490, 550), testa.VC = Punto3(500, 550), testa.VF = Punto3(510, 550);
        punti.insert(punti.begin(), RPSez{.Strato = StratoTerreno, .Nota = "*", .Est = 500, .Nord = 550});
        for (size_t i = 1; i < punti.size(); ++i)
            punti[i].Est = 500 + punti[i].DAsse, punti[i].Nord = 550 + 0.3 * (i % 2 ? 1 : -1);
        DistanzeDaCoordinate(punti, StratiDiProva, testa);
        punti.erase(punti.begin());
    }
    return punti;
}

// Cut and fill below a design, stored or not, the ground carried on as its last piece; what a topsoil takes
// away.
std::vector<double> Calcolate(PuntiSezione punti, const Linea& progetto) {
    AggiungiStrato(punti, StratoProgetto, progetto);
    std::vector<double> valori;
    OpzioniSezioni opzioni{.EstendiTerreno = OpzioniSezioni::Prolungamento};
    for (int volta = 0; volta < 2; ++volta) {
        const ScavoRiporto totale =
            CalcolaAree({{{}, punti}}, StratiDiProva, {{StratoTerreno, StratoProgetto}}, opzioni, true)[0][0]
                .Totale;
        valori.insert(valori.end(), {totale.Scavo, totale.Riporto});
        opzioni.PerSalvare = true;
        ElaboraSezione(punti, StratiDiProva, opzioni);
    }
    const VoceBonifica scotico{"C1", 3, 0.2, 0.5, 0.5};
    for (const RPSez& p : PuntiBonifica({scotico}, punti, {progetto.front(), progetto.back()}, StratiDiProva))
        punti.push_back(p);
    valori.push_back(
        CalcolaAree({{{}, punti}}, StratiDiProva, {{StratoTerreno, 3}}, {}, true)[0][0].Totale.Scavo);
    return valori;
}

}  // namespace

// Nothing that was measured is exact: a face leans over, a point stands beside its place.
TEST(MeasuredSections, AMillimetreChangesAMillimetreWhicheverWayTheyCame) {
    const struct {
        const char* Nome;
        Linea Terreno;
        size_t Gradino;
        double Riporto;
    } casi[] = {
        {"wall", {{-10, 98}, {-2, 98}, {-2, 100}, {8, 100}, {10, 100}}, 2, 16},
        {"kerb at the end", {{-10, 100}, {-1, 100}, {4.5, 100}, {4.5, 100.15}}, 3, 9.925},
        {"ditch", {{-10, 100}, {-4, 100}, {-4, 99}, {-3, 99}, {-3, 100}, {9, 100}, {10, 100}}, 2, 11},
        {"wall at the axis", {{-10, 100}, {0, 100}, {0, 97}, {7, 97}, {10, 97}}, 2, 25},
        {"bank that hangs over", {{-10, 100}, {2, 100}, {1.4, 98.8}, {8, 98.8}, {10, 98.5}}, 2, 13.96}};
    const Linea progetto = {{-5, 101}, {5, 101}};
    for (const auto& caso : casi) {
        const std::vector<double> giuste =
            Calcolate(Terreno(caso.Terreno, caso.Gradino, Via::Scritta), progetto);
        EXPECT_NEAR(giuste[1], caso.Riporto, 1e-6) << caso.Nome;
        for (const Via via : {Via::Scritta, Via::DaDestra, Via::DueMeta, Via::PoiUnPunto, Via::DxfInDueParti,
                              Via::Polilinea, Via::ANumeri})
            for (const double di : {0.0, 0.001, -0.001, 0.02, -0.02}) {
                const bool unoSolo = caso.Gradino + 1 == caso.Terreno.size();  // at the right
                if (unoSolo && (via == Via::PoiUnPunto || via == Via::DxfInDueParti)) continue;
                Linea mossa = caso.Terreno;
                mossa[caso.Gradino].Est += di;
                const std::vector<double> valori = Calcolate(Terreno(mossa, caso.Gradino, via), progetto);
                for (size_t i = 0; i < valori.size(); ++i)
                    EXPECT_NEAR(valori[i], giuste[i], 0.001 + 4 * std::abs(di))
                        << caso.Nome << ", way " << int(via) << ", moved by " << di << ", value " << i;
            }
    }
}

// A road between the wall above it and the one below, one between kerbs, and one beside a garden wall.
TEST(MeasuredSections, AnyOtherListGoesByDistance) {
    Linea scansione;
    std::vector<size_t> dallAsse;
    for (int i = 0; i <= 480; ++i) scansione.push_back({(i - 240) * 0.05, 100 + i % 3 * 0.002});
    for (size_t i = 0; i <= 480; ++i) dallAsse.push_back(i <= 240 ? 240 - i : i);
    for (const double scarpa : {0.4, 0.0, -0.02}) {
        const Linea muri = {{-12, 97}, {-4, 97.5}, {-4 + scarpa, 100}, {0, 100.1},
                            {3, 100},  {4, 100},   {4 + scarpa, 103},  {11, 104}},
                    cordoli = {{-6, 100.2}, {-4 - scarpa, 100.15}, {-4, 100}, {0, 100.1},
                               {4, 100},    {4 + scarpa, 100.15},  {6, 100.2}},
                    muretto = {{-10, 100}, {-3.5, 100},         {0, 100},     {3.5, 100},
                               {5, 100},   {5 + scarpa, 101.2}, {5.7, 101.2}, {5.7 + scarpa, 100},
                               {10, 100}},
                    meta = {{-10, 103}, {0, 103}, {5, 103}, {5, 101.5}, {5, 100}, {10, 100}},
                    sporge = {{-6.2, 0.6}, {-2.3, 0.2}, {0, 0}, {1.8, -0.4}, {3.5, -0.9}, {3.2, 0.2}},
                    facce = {{-4, 106}, {-3.99, 103}, {-4, 100},  {-3, 100},
                             {0, 100},  {3.01, 100},  {3, 102.5}, {2.99, 105}},
                    muretti = {{-10, 100},   {-6.3, 100}, {-6.3, 101.5}, {-6, 101.5}, {-6, 100},
                               {-4, 100},    {0, 100.1},  {4, 100},      {6.4, 99.8}, {6.4, 100.5},
                               {6.8, 100.5}, {6.8, 99.8}, {10.4, 100.5}},
                    fossi = {{-3.5, 100}, {-3, 99.4}, {-2.5, 100}, {0, 100},
                             {2.5, 100},  {3, 99.4},  {3.5, 100}},
                    canalette = {{-4.6, 100}, {-4.43, 99.4}, {-4.26, 100}, {-3, 100},
                                 {0, 100},    {1.2, 100},    {1.37, 99.4}, {1.54, 100}},
                    muroInFondo = {{-2.5, 97}, {-3, 100}, {0, 100}, {3, 100}, {6, 100}},
                    roccia = {{0, 100}, {6, 100}, {9, 100}, {7.6, 102.7}, {8.8, 102.7}},
                    strapiombo = {{-9.8, 102}, {-10, 100}, {-9, 100}, {-5, 100}, {0, 100}, {10, 100}};
        const struct {
            const char* Nome;
            const Linea& Giusta;
            std::vector<size_t> Scritta;
        } vie[] = {{"along the road, line by line", muri, {3, 2, 4, 6, 5, 1, 0, 7}},
                   {"the walls in two rows more", muri, {0, 3, 7, 5, 6, 2, 1, 4}},
                   {"their feet last", muri, {0, 2, 3, 4, 6, 7, 1, 5}},
                   {"short lines in any order", muri, {5, 6, 1, 2, 6, 7, 2, 3, 0, 1, 4, 5, 3, 4}},
                   {"axis, edges, kerbs, footways", cordoli, {3, 2, 4, 1, 5, 0, 6}},
                   {"road, garden wall, ground", muretto, {2, 1, 3, 4, 5, 6, 7, 0, 8}},
                   {"the foot of a wall forgotten", muretto, {0, 1, 2, 3, 5, 6, 7, 8, 4}},
                   {"half way up a face", meta, {1, 0, 5, 2, 3, 4}},
                   {"halves, a face hangs over", sporge, {2, 3, 4, 5, 1, 0}},
                   {"halves, the left one first, ditches at the ends", fossi, {3, 2, 1, 0, 4, 5, 6}},
                   {"halves, the right one first, ditches at the ends", fossi, {3, 4, 5, 6, 2, 1, 0}},
                   {"halves, narrow ditches at the ends", canalette, {4, 3, 2, 1, 0, 5, 6, 7}},
                   {"road, then each side, narrow ditches at its edges", canalette, {2, 3, 4, 5, 1, 0, 6, 7}},
                   {"halves with the axis twice, one ends below a coping", muroInFondo, {2, 1, 0, 2, 3, 4}},
                   {"line by line, a face hangs over at the end", roccia, {0, 1, 1, 2, 3, 2, 3, 4}},
                   {"a point forgotten, a face hangs over at the end", strapiombo, {0, 1, 3, 4, 5, 2}},
                   {"halves in small steps", scansione, dallAsse},
                   {"three points on a face", facce, {4, 3, 2, 1, 0, 5, 6, 7}},
                   {"road, left side, right side", muretti, {5, 6, 7, 4, 3, 2, 1, 0, 8, 9, 10, 11, 12}}};
        for (const auto& [nome, giusta, scritta] : vie) {
            PuntiSezione punti;
            for (const size_t i : scritta) AggiungiStrato(punti, StratoTerreno, {giusta[i]});
            for (int volta = 0; volta < 2; ++volta) {
                PuntiStrato strato{StratoTerreno, TipoAttuale, 0, punti};
                EXPECT_FALSE(strato.OrdineIncerto()) << nome << ' ' << scarpa;
                EXPECT_EQ(strato.Ordina(), volta == 0) << nome << ' ' << scarpa;
                punti = strato.Punti;
                Linea ordinata = LineaStrato(punti, StratoTerreno);
                ordinata.erase(std::unique(ordinata.begin(), ordinata.end()), ordinata.end());
                EXPECT_EQ(ordinata, giusta) << nome << ' ' << scarpa;
            }
        }
    }
}

TEST(MeasuredSections, OrderThatNothingTellsIsNamed) {
    constexpr int Terreno = 1, Muri = 4, Pareti = 6;
    ListaStrati strati = StratiDiProva;
    strati.push_back({"Pareti", Pareti, TipoDaNonOrdinare, 0});
    const struct {
        const char* Nome;
        int Strato;
        Linea Scritta;
        bool Incerto;
    } casi[] = {
        {"a face that leans over", Terreno, {{-10, 98}, {-2, 98}, {-2.02, 100}, {10, 100}}, false},
        {"a wall upside down", Terreno, {{-10, 98}, {-2, 100}, {-2, 98}, {10, 100}}, true},
        {"the same beside a narrow road",
         Terreno,
         {{-7, 105}, {-3, 104}, {-3, 101}, {3, 103}, {3, 101}, {7, 104}},
         true},
        {"either end of a spike", Terreno, {{-10, 99}, {-2, 98}, {6, 99}, {-2, 100}}, true},
        {"a kerb that leans back",
         Terreno,
         {{6, 100.2}, {-2.02, 100.15}, {-10, 100}, {-2, 100}, {2, 100.15}},
         false},
        {"ends that are repeated",
         Terreno,
         {{-10, 98}, {-2, 98}, {-2, 100}, {-2, 98}, {-2, 100}, {10, 100}},
         false},
        {"an outline", Muri, {{0, 100}, {4, 100}, {4, 102}, {0, 102}, {0, 100}}, false},
        {"there and back", Muri, {{0, 100}, {4, 99}, {0, 100}, {-4, 99}}, true},
        {"left wall, right wall", Muri, {{-2, 103}, {-2, 100}, {2, 103}, {2, 100}}, true},
        {"its second outline", Muri, {{0, 0}, {1, 0}, {1, 3}, {0, 0}, {5, 0}, {6, 2}, {6, 0}, {5, 3}}, true},
        {"two halves", Pareti, {{0, 100}, {-3, 99}, {-6, 99}, {1, 100}, {5, 102}}, true},
        {"an open line", Pareti, {{-5, 100}, {3, 100}, {1, 103}, {9, 103}}, false},
        {"there and back", Pareti, {{-5, 100}, {3, 100}, {-5, 100}}, false}};
    for (const auto& caso : casi) {
        RSez sezione;
        AggiungiStrato(sezione.Punti, caso.Strato, caso.Scritta);
        const int altro = caso.Strato == Terreno ? StratoProgetto : caso.Strato;
        const auto aree = CalcolaAree({sezione}, strati,
                                      {{3, 3},
                                       {caso.Strato, altro},
                                       {altro, caso.Strato},
                                       {StratoQuotaMinima, 3},
                                       {3, StratoQuotaMinima}},
                                      {}, true);
        for (size_t i = 1; i < aree.size(); ++i)
            EXPECT_EQ(aree[i][0].OrdineIncerto, caso.Incerto) << caso.Nome;
        EXPECT_FALSE(aree[0][0].OrdineIncerto) << caso.Nome;
    }

    // The program knows what it has built.
    PuntiSezione costruiti;
    AggiungiStrato(costruiti, StratoProgetto, {{-10, 98}, {-2, 100}, {-2, 98}, {10, 100}});
    for (const bool suoi : {false, true}) {
        for (RPSez& p : costruiti) p.Origin = suoi ? DelProgetto : "";
        EXPECT_NE((PuntiStrato{StratoProgetto, TipoStrada, 0, costruiti}.OrdineIncerto()), suoi);
    }
}

// Of a road of two pieces that gape by 2 mm, with sections at each end and at the gap.
TEST(MeasuredSections, LinesMeetTheAxisAtItsEndsAndOnce) {
    for (const double buco : {0.0, 0.002, -0.002}) {
        Percorso strada = {ElementoDaGeometria(ElementoPiano::Rettifilo({0, 0}, {0, 100}), 1),
                           ElementoDaGeometria(ElementoPiano::Rettifilo({0, 100 + buco}, {0, 200}), 1)};
        AggiornaProgressive(strada, {});
        const IncrociAsse asse{Asse(strada)};
        for (const double di : {0.0, 0.001, -0.001})
            for (const double nord : {0.0, 100.0, 200.0})
                EXPECT_EQ(asse.Trova({{-5, nord + di}, {5, nord + di}}).size(), 1u)
                    << buco << ' ' << di << ' ' << nord;
        EXPECT_TRUE(asse.Trova({{-5, -0.003}, {5, -0.003}}).empty());
        EXPECT_GE(asse.Trova({{0.0005, -5}, {0.0005, 205}}).size(), 2u) << "along it";
    }
}

// The grade line has a point of its own there, until somebody says what lies in the middle.
TEST(MeasuredSections, ADesignIsTakenAsItWasTypedAboutTheAxis) {
    const struct {
        Linea Scritta;
        std::optional<double> Quota;  // of the point on the axis, if it gives way
        bool Via = false;
    } casi[] = {{{{-4, 101.5}, {4, 101.5}}, {}},
                {{{-4, 101.5}, {0.001, 101.6}, {4, 101.5}}, {}, true},
                {{{-4, 101.5}, {0.005, 101.6}, {4, 101.5}}, 101.6}};
    for (const auto& caso : casi) {
        PuntiSezione punti{{.Strato = StratoProgetto, .Origin = DellaLivelletta, .Quota = 101}};
        AggiungiStrato(punti, StratoProgetto, caso.Scritta);
        const std::optional<PostoSullAsse> cede = CedeSullAsse(punti, StratoProgetto, false);
        EXPECT_EQ(cede.has_value(), caso.Quota || caso.Via);
        EXPECT_EQ(cede && cede->Via, caso.Via);
        EXPECT_NEAR(cede ? cede->Quota.value_or(0) : 0, caso.Quota.value_or(0), 0.001);
    }
}
