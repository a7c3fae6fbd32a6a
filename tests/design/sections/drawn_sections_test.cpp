#include "design/sections/drawn_sections.h"

#include <gtest/gtest.h>

#include "cad/geometry/angles.h"
#include "design/route/road.h"
#include "design/route/route_edits.h"
#include "design/sections/distances.h"
#include "section_cases.h"
#include "support/test_job.h"

namespace {

// To the north for 100 m, then a quarter turn to the right around (60, 100).
Percorso StradaDiProva() {
    const auto retta = ElementoPiano::Rettifilo({0, 0}, {0, 100});
    const auto arco = ElementoPiano::Arco(retta.Fine(), PiGreco / 2, 60 * PiGreco / 2, -1 / 60.0);
    Percorso percorso = {ElementoDaGeometria(retta, 1), ElementoDaGeometria(arco, 1)};
    AggiornaProgressive(percorso, {});
    return percorso;
}

std::vector<double> Distanze(const RSez& sezione) {  // in whole micrometres
    std::vector<double> distanze;
    for (const RPSez& p : sezione.Punti) distanze.push_back(std::round(p.DAsse * 1e6) / 1e6);
    return distanze;
}

using SezioniDaDisegno = ConLavoro;

}  // namespace

TEST(DrawnSections, ALineMakesOneWhicheverWayItWasDrawn) {
    const Punto3 ovest(-10, 50, 100), est(30, 50, 140);
    for (const Traccia& linea : {Traccia{ovest, est}, {est, ovest}}) {
        ListaSezioni sezioni = SezioniDaTracce(StradaDiProva(), {linea});
        ASSERT_EQ(sezioni.size(), 1u);
        RSez senza = sezioni[0];
        CompletaDaLinea(senza, false);
        EXPECT_TRUE(senza.Punti.empty());
        EXPECT_FALSE(senza.Testa.VC.Quota || senza.Testa.VI.Quota || senza.Testa.VF.Quota);

        CompletaDaLinea(sezioni[0], true);
        const ElementoPercorso& testa = sezioni[0].Testa;
        EXPECT_NEAR(testa.Progres, 50, 1e-9);
        EXPECT_EQ(Punto3(testa.VI), ovest);
        EXPECT_EQ(Punto3(testa.VF), est);
        EXPECT_NEAR(testa.VC.Quota.value_or(0), 110, 1e-9);
        EXPECT_EQ(Distanze(sezioni[0]), (std::vector<double>{-10, 0, 30}));
        EXPECT_EQ(sezioni[0].Punti[1].CColleg, "AsseTer");
    }
}

TEST(DrawnSections, StandInTheOrderOfTheRoadAndOnItsCurves) {
    const Punto centro{60, 100};
    const Punto raggio = Direzione(PiGreco * 0.75);
    const Traccia curva = {Punto3(centro + raggio * 70, 0), Punto3(centro + raggio * 45, 0)};
    const ListaSezioni sezioni =
        SezioniDaTracce(StradaDiProva(), {curva,
                                          {{-5, 20, 0}, {5, 20, 0}},
                                          {{-20, 20, 0}, {-5, 30, 0}},  // beside the road
                                          {{0, 0, 0}, {0, 100, 0}}});   // the axis itself
    ASSERT_EQ(sezioni.size(), 2u);
    EXPECT_NEAR(sezioni[0].Testa.Progres, 20, 1e-9);
    EXPECT_NEAR(sezioni[1].Testa.Progres, 100 + 60 * PiGreco / 4, 1e-6);
    EXPECT_NEAR(sezioni[1].Punti.front().DAsse, -10, 1e-6) << "measured from the arc, not from a chord";
    EXPECT_NEAR(sezioni[1].Punti.back().DAsse, 15, 1e-6);
}

// Two legs 24 m apart that run in opposite directions, and a side road that leaves the first one.
TEST(DrawnSections, BelongToTheRoadInTheirMiddle) {
    Percorso percorso = {ElementoDaGeometria(ElementoPiano::Rettifilo({0, 0}, {0, 100}), 1),
                         ElementoDaGeometria(ElementoPiano::Rettifilo({24, 100}, {24, 0}), 1),
                         ElementoDaGeometria(ElementoPiano::Rettifilo({0, 60}, {-80, 61}), 2)};
    AggiornaProgressive(percorso, {});
    const struct {
        Traccia Linea;
        int Tratto;
        double Progressiva;
        bool Incerta;
    } casi[] = {{{{-25, 50, 1}, {28, 50, 1}}, 1, 50, true},
                {{{-4, 50, 1}, {49, 50, 1}}, 1, 150, true},
                {{{-10, 50, 1}, {0, 50, 1}, {10, 50, 1}}, 1, 50, false},  // a vertex on the axis
                {{{-2, 45, 1}, {1, 75, 1}}, 2, 0.6, true}};               // flat across the main road
    for (const auto& caso : casi)
        for (const bool rovescio : {false, true}) {
            Traccia linea = caso.Linea;
            if (rovescio) std::ranges::reverse(linea);
            PostiSezioni incerte;
            const ListaSezioni sezioni = SezioniDaTracce(percorso, {linea}, &incerte);
            ASSERT_EQ(sezioni.size(), 1u);
            EXPECT_EQ(sezioni[0].Testa.Tratto, caso.Tratto);
            EXPECT_NEAR(sezioni[0].Testa.Progres, caso.Progressiva, 0.2);
            EXPECT_EQ(incerte.size(), size_t(caso.Incerta));
        }
}

TEST(DrawnSections, APolylineBringsItsVerticesAndTheirNames) {
    ImpostaCartelle(TRELVO_DATA, {});
    Tabella rilievo = *NuovaTabella("PUNTI", {});
    AccodaPunti(rilievo, {{.Nome = "alto", .Est = 12, .Nord = 50, .Quota = 9},
                          {.Nome = "basso", .Est = 12, .Nord = 50, .Quota = 7}});
    // From right to left, down a wall on the right.
    const Traccia muro = {{20, 50, 9}, {12, 50, 9}, {12, 50, 7}, {-8, 50, 3}};
    ListaSezioni sezioni = SezioniDaTracce(StradaDiProva(), {muro});
    ASSERT_EQ(sezioni.size(), 1u);
    CompletaDaPolilinea(sezioni[0], IndicePosti(rilievo));
    EXPECT_EQ(Distanze(sezioni[0]), (std::vector<double>{-8, 0, 12, 12, 20}));
    const PuntiSezione& punti = sezioni[0].Punti;
    EXPECT_NEAR(punti[1].Quota.value_or(0), 4.6, 1e-9) << "a new vertex on the axis";
    EXPECT_EQ(punti[2].Quota, 7) << "the wall goes up towards the outside";
    EXPECT_EQ(punti[2].Picchetto, "basso");
    EXPECT_EQ(punti[3].Picchetto, "alto");
    EXPECT_EQ(punti[4].Punto, "1");
    EXPECT_FALSE(sezioni[0].Testa.VC.Quota);

    // A vertex that lies on the axis, also as the first one, stays the only one there.
    EXPECT_EQ(Distanze(SezioniDaTracce(StradaDiProva(), {{{4, 50, 0}, {0.0004, 50, 0}, {-3, 50, 0}}})[0]),
              (std::vector<double>{-3, 0, 4}));
    EXPECT_EQ(Distanze(SezioniDaTracce(StradaDiProva(), {{{0, 50, 0}, {-3, 50, 0}, {-7, 50, 0}}})[0]),
              (std::vector<double>{-7, -3, 0}));
}

// Its end on the axis is as exact as the drawing, on either side of it.
TEST(DrawnSections, AHalfLiesOnItsOwnSide) {
    for (const double capo : {-0.0015, -0.0003, 0.0, 0.0003, 0.0015})
        for (const int lato : {-1, 1})
            for (const bool verso : {false, true}) {
                Traccia linea = {{capo, 50.0003, 100}, {lato * 6.0, 50, 100}, {lato * 15.0, 50, 100}};
                if (verso) std::ranges::reverse(linea);
                PostiSezioni incerte;
                const ListaSezioni sezioni = SezioniDaTracce(StradaDiProva(), {linea}, &incerte);
                ASSERT_EQ(sezioni.size(), 1u) << capo << lato;
                EXPECT_TRUE(incerte.empty());
                EXPECT_EQ(sezioni[0].Punti.size(), 3u) << "none beside the end";
                EXPECT_NEAR(VersoDestra(sezioni[0].Testa).Est, 1, 1e-6) << capo << lato;
            }
    // A little further off it may have none, but none on the other side.
    for (const double capo : {-0.002, 0.002})
        for (const RSez& s : SezioniDaTracce(StradaDiProva(), {{{capo, 50, 100}, {capo * 5000, 50, 100}}}))
            EXPECT_NEAR(VersoDestra(s.Testa).Est, 1, 1e-6) << capo;
}

// Drawn without elevations it lies at 0: the ground is what was surveyed there, or unknown.
TEST(DrawnSections, AFlatPolylineTakesTheElevationsOfTheSurvey) {
    ImpostaCartelle(TRELVO_DATA, {});
    Tabella rilievo = *NuovaTabella("PUNTI", {});
    AccodaPunti(rilievo,
                {{.Nome = "a", .Est = -8, .Nord = 50, .Quota = 99}, {.Nome = "b", .Est = 9, .Nord = 50}});
    ListaSezioni sezioni = SezioniDaTracce(StradaDiProva(), {{{-8, 50, 0}, {9, 50, 0}, {12, 50, 0}}});
    ASSERT_EQ(sezioni.size(), 1u);
    CompletaDaPolilinea(sezioni[0], IndicePosti(rilievo));
    const PuntiSezione& punti = sezioni[0].Punti;
    ASSERT_EQ(punti.size(), 4u);
    EXPECT_EQ(punti[0].Quota, 99);
    for (const int i : {1, 2, 3}) EXPECT_FALSE(punti[i].Quota) << i;

    // Known on both sides, the ground on the axis lies between them.
    AccodaPunti(rilievo, {{.Nome = "c", .Est = 12, .Nord = 50, .Quota = 101}});
    CompletaDaPolilinea(sezioni[0], IndicePosti(rilievo));
    EXPECT_NEAR(punti[1].Quota.value_or(0), 99 + 2 * 8 / 20.0, 1e-9);
}

TEST(DrawnSections, ADrawnSectionGoesToItsPlaceInItsStretch) {
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer.push_back({.Nome = "TERRENO "});
    disegno.ModificaTabelle().ListaLayer.push_back({.Nome = "Scavo"});
    disegno.ModificaTabelle().ListaLayer.push_back({.Nome = "Cornice"});
    for (const int layer : {0, 1, 2}) {
        InfoEntita e;
        e.Tipo = 'O', e.Layer = layer;
        for (const Punto3& p : {Punto3(-10, 2, 0), {0, 3, 0}})
            e.ModificaParti().Vertici.push_back({p, 0, layer});
        disegno.Aggiungi(e);
    }
    ListaStrati strati = {{"Terreno", 1, 1, 2}, {"Progetto", 2, 2, 1}, {"Scavo", 3, 1, 2}};
    const auto origine = [&](const PuntiSezione& presenti) {
        return LeggiSezioneDisegnata(disegno, strati, presenti, 100, 10)[2].Origin;
    };
    EXPECT_EQ(origine({}), "DX") << "a month's survey";
    EXPECT_EQ(origine({{.Strato = 3, .Origin = "AA"}}), "AA") << "the program builds there: a pavement";
    strati[2].Tipo = TipoFondazione;
    PuntiSezione punti = LeggiSezioneDisegnata(disegno, strati, {}, 100, 10);
    ASSERT_EQ(punti.size(), 6u);
    EXPECT_NEAR(*punti[1].Quota, 100.3, 1e-9);
    EXPECT_EQ(punti[0].Strato, 1);
    EXPECT_NE(punti[0].Origin, "AA") << "a new design would delete the terrain";
    EXPECT_EQ(punti[2].Origin, "AA");
    EXPECT_EQ(punti[4].Strato, 0);
    disegno.ModificaTabelle().ListaLayer[2].Congelato = true;
    EXPECT_EQ(LeggiSezioneDisegnata(disegno, strati, {}, 100, 10).size(), 4u);

    Percorso percorso = StradaDiProva();
    for (int i = 0; i < 2; ++i) {
        percorso.push_back(percorso[i]);
        percorso.back().Tratto = 2;
    }
    const auto posto = [&](int tratto) { return *TracciaTronco(percorso, tratto).In(20); };
    const int primo = CollocaPunti(percorso, {}, posto(1), punti, {});
    EXPECT_NEAR(punti[0].Est, -10, 1e-9);
    EXPECT_NEAR(punti[0].Nord, 20, 1e-9);
    EXPECT_NE(CollocaPunti(percorso, {}, posto(2), punti, {}), primo)
        << "at the same chainage of another road";
    EXPECT_EQ(CollocaPunti(percorso, {}, posto(1), punti, {}), primo);
    EXPECT_EQ(percorso.size(), 6u);

    // Of two at one place the chosen one, along its own line.
    ElementoPercorso altra = *std::ranges::find(percorso, primo, &ElementoPercorso::CodSez);
    altra.CodSez = 9, altra.VI = Punto3(-3, 16, 0), altra.VF = Punto3(3, 24, 0);
    percorso.push_back(altra);
    EXPECT_EQ(CollocaPunti(percorso, {}, posto(1), punti, {}), primo);
    EXPECT_EQ(CollocaPunti(percorso, {}, posto(1), punti, {}, 9), 9);
    EXPECT_NEAR(punti[0].Est, -6, 1e-9);
    EXPECT_NEAR(punti[0].Nord, 12, 1e-9);
    std::swap(percorso.back().VI, percorso.back().VF);
    CollocaPunti(percorso, {}, posto(1), punti, {}, 9);
    EXPECT_LT(punti[0].Est, 0) << "its ends stand the other way round, as in old jobs";
    EXPECT_NE(CollocaPunti(percorso, {}, *TracciaTronco(percorso, 1).In(30), punti, {}, 9), 9)
        << "another place was typed";
}

// A half round ditch, drawn ten times as high as it is wide.
TEST(DrawnSections, ArcsCountAsTheyAreSeen) {
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer.push_back({.Nome = "Terreno"});
    InfoEntita e;
    e.Tipo = 'O';
    for (const double x : {6, 4, -4}) e.ModificaParti().Vertici.push_back({{x, 0, 0}, x == 6 ? -1.0 : 0, 0});
    disegno.Aggiungi(e);
    const PuntiSezione punti = LeggiSezioneDisegnata(disegno, {{"Terreno", 1, 1, 2}}, {}, 100, 10);
    EXPECT_EQ(punti[0].DAsse, -4);
    EXPECT_EQ(punti.back().DAsse, 6);
    double area = 0;
    for (size_t i = 1; i < punti.size(); ++i)
        area += (punti[i].DAsse - punti[i - 1].DAsse) * (200 - *punti[i].Quota - *punti[i - 1].Quota) / 2;
    EXPECT_NEAR(area, PiGreco / 2 / 10, 0.001);
}

// Of a pavement, whose layer keeps its order.
TEST(DrawnSections, PiecesThatMeetAreOneLine) {
    using Distanze = std::vector<double>;
    const struct {
        std::vector<Distanze> Pezzi;
        Distanze Letta;
    } casi[] = {{{{0, 4}, {-4, 0}}, {-4, 0, 0, 4}},
                {{{4, 0}, {0, -4}}, {4, 0, 0, -4}},
                {{{0, 4}, {0, -4}}, {-4, 0, 0, 4}},
                {{{-4, -2}, {2, 4}, {2, -2}}, {-4, -2, -2, 2, 2, 4}},
                {{{1, 4}, {-4, 0}}, {1, 4, -4, 0}}};
    for (const auto& caso : casi) {
        Disegno disegno;
        disegno.ModificaTabelle().ListaLayer.push_back({.Nome = "Binder"});
        for (const Distanze& pezzo : caso.Pezzi) {
            InfoEntita e;
            e.Tipo = 'O';
            for (const double x : pezzo) e.ModificaParti().Vertici.push_back({{x, 0, 0}});
            disegno.Aggiungi(e);
        }
        Distanze letta;
        for (const RPSez& p : LeggiSezioneDisegnata(disegno, {{"Binder", 3, TipoFondazione, 2}}, {}, 100, 1))
            letta.push_back(p.DAsse);
        EXPECT_EQ(letta, caso.Letta);
    }
}

TEST(DrawnSections, WhatIsAddedToABuiltOneBelongsToIt) {
    Strada strada{.Percorso = StradaDiProva(), .Strati = StratiDiProva};
    const PostoTronco posto = *TracciaTronco(strada.Percorso, 1).In(20);
    const auto metti = [&](int strato, const std::vector<Punto>& linea, const char* origine, bool aggiungi) {
        PuntiSezione punti;
        AggiungiStrato(punti, strato, linea);
        for (RPSez& p : punti) p.Origin = origine;
        MettiSezioneDisegnata(strada, posto, punti, aggiungi, {});
        for (RPSez& p : strada.Punti) p.Origine.Riga = 0;  // stored
    };
    const std::vector<Punto> muro = {{-8, 100}, {-7, 100}, {-7, 103}, {-8, 100}};
    metti(StratoTerreno, {{-20, 104}, {20, 104}}, "DX", false);
    metti(StratoProgetto, {{-2, 100}, {0, 100}, {2, 100}, {5, 103}}, DelProgetto, false);
    metti(4, muro, DelProgetto, false);
    std::ranges::find(strada.Punti, 5, &RPSez::DAsse)->Proiezione = StratoTerreno;
    metti(4, muro, "DX", false);  // read back
    metti(StratoProgetto, {{8, 104}, {8.5, 103}, {9, 104}}, DelProgetto, true);
    std::string progetto;
    for (const RPSez& p : strada.Punti) {
        EXPECT_EQ(p.Autore() == AutorePunto::Progetto, p.Strato != StratoTerreno);
        if (p.Strato == StratoProgetto) progetto += std::to_string(int(std::round(p.DAsse * 10))) + ' ';
    }
    EXPECT_EQ(progetto, "-20 0 20 60 80 85 90 ") << "the slope ends on the ground";

    const std::vector<Punto> conCordolo = {{-6, 104}, {-3, 100.2}, {-2, 100.2},
                                           {-2, 100}, {0, 100},    {6, 104}};
    metti(StratoProgetto, conCordolo, DelProgetto, false);
    EXPECT_TRUE(LineaStrato(strada.Punti, StratoProgetto) == conCordolo) << "the kerb stands as it was drawn";

    const std::vector<Punto> conMuri = {{-5, 104}, {-3.495, 104}, {-3.5, 98}, {0, 98},
                                        {3.5, 98}, {3.495, 104},  {5, 104}};
    for (const bool costruita : {true, false}) {
        if (!costruita) std::erase_if(strada.Punti, [](auto& p) { return p.Strato == StratoProgetto; });
        metti(StratoProgetto, conMuri, DelProgetto, false);
        EXPECT_TRUE(LineaStrato(strada.Punti, StratoProgetto) == conMuri)
            << "walls that lean over" << costruita;
    }
}

// A wall at the foot of an embankment, drawn up to half a millimetre beside it, then one behind it.
TEST(DrawnSections, WhatIsAddedBesideAnotherLineStandsAsItWasDrawn) {
    const std::vector<Punto> rilevato = {{-9, 97}, {-3, 100}, {0, 100}, {3, 100}, {9, 97}};
    for (const double x : {9.0, 8.9995, 9.0005})
        for (const int lati : {1, 2, 3, 5}) {
            Strada strada{.Percorso = StradaDiProva(), .Strati = StratiDiProva};
            const auto metti = [&](int strato, const std::vector<Punto>& linea) {
                PuntiSezione punti;
                AggiungiStrato(punti, strato, linea);
                MettiSezioneDisegnata(strada, *TracciaTronco(strada.Percorso, 1).In(20), punti, true, {});
            };
            const std::vector<Punto> sinistro = {{-9.3, 97}, {-9.3, 99}, {-x, 99}, {-x, 97}},
                                     destro = {{x, 97}, {x, 99}, {9.3, 99}, {9.3, 97}},
                                     dietro = {{-11.5, 97}, {-11.5, 98}, {-11, 98}, {-11, 97}};
            std::vector<Punto> muri, attesa = rilevato;
            if (lati & 1) muri = sinistro, attesa.insert(attesa.begin(), sinistro.begin(), sinistro.end());
            if (lati & 2)
                for (const Punto p : destro) muri.push_back(p), attesa.push_back(p);
            if (lati & 4) {
                muri.insert(muri.end(), dietro.begin(), dietro.end());
                attesa.insert(attesa.begin(), dietro.begin(), dietro.end());
            }
            metti(StratoTerreno, {{-20, 97}, {0, 97}, {20, 97}});
            metti(StratoProgetto, rilevato);
            metti(StratoProgetto, muri);
            EXPECT_TRUE(LineaStrato(strada.Punti, StratoProgetto) == attesa) << x << ' ' << lati;
        }
}

// The foot of an edge that hangs over lies further in than the edge, but no further than that is high.
TEST(DrawnSections, WhatIsAddedBelowAnEdgeEndsAtItsFoot) {
    const std::vector<Punto> bordo = {{-8, 100}, {-2, 100.5}, {0, 100}, {3.02, 100}, {3, 103}, {20, 103}},
                             scarpata = {{-8, 106}, {-5, 101}, {0, 100}, {20, 100}},
                             parete = {{-8, 103}, {-8.5, 100}, {0, 100}, {20, 100}};
    const struct {
        std::vector<Punto> Sopra, Aggiunti, Attesa;
    } casi[] = {{bordo, {{-20, 97}, {-7.1, 97}}, {{-20, 97}, {-7.1, 97}, {-8, 100}, {-2, 100.5}}},
                {bordo, {{-20, 97}, {-7.1, 100.4}}, {{-20, 97}, {-8, 100}, {-7.1, 100.4}, {-2, 100.5}}},
                {scarpata, {{-20, 107}, {-7.4, 105}}, {{-20, 107}, {-8, 106}, {-7.4, 105}, {-5, 101}}},
                {parete,
                 {{-20, 104}, {-8, 103}, {-8.5, 100}},
                 {{-20, 104}, {-8, 103}, {-8, 103}, {-8.5, 100}, {-8.5, 100}}}};
    for (const auto& [sopra, aggiunti, inizio] : casi)
        for (const int lato : {1, -1}) {
            Strada strada{.Percorso = StradaDiProva(), .Strati = StratiDiProva};
            const auto dalLato = [=](std::vector<Punto> linea) {
                if (lato < 0) std::ranges::reverse(linea);
                for (Punto& p : linea) p.Est *= lato;
                return linea;
            };
            for (const std::vector<Punto>& linea : {sopra, aggiunti}) {
                PuntiSezione punti;
                AggiungiStrato(punti, StratoTerreno, dalLato(linea));
                MettiSezioneDisegnata(strada, *TracciaTronco(strada.Percorso, 1).In(20), punti, true, {});
            }
            std::vector<Punto> attesa = inizio;
            attesa.insert(attesa.end(), sopra.begin() + 2, sopra.end());
            EXPECT_TRUE(LineaStrato(strada.Punti, StratoTerreno) == dalLato(attesa))
                << aggiunti.back().Nord << ' ' << lato;
        }
}

TEST_F(SezioniDaDisegno, NothingChangesOnACancel) {
    Archivia(ArchivioPercorso, StradaDiProva());
    const auto elementi = [&] { return Letti<ElementoPercorso>(ArchivioPercorso).size(); };

    SezioniDaLinee(editor, Prova, nullptr);
    EXPECT_TRUE(Voce.Messaggi.back().startsWith("PRIMA selezionare le linee"));
    InfoEntita linea;
    linea.Tipo = 'L', linea.Punto1 = {-10, 50, 1}, linea.Punto2 = {10, 50, 1};
    editor.disegno.Aggiungi(linea);
    editor.disegno.Seleziona(0);
    Voce.Risposte = {RispostaAnnulla};
    SezioniDaLinee(editor, Prova, nullptr);
    EXPECT_EQ(elementi(), 2u);
    Voce.Risposte = {RispostaOk, RispostaSi};
    SezioniDaLinee(editor, Prova, nullptr);
    EXPECT_EQ(elementi(), 3u);
    EXPECT_EQ(Letti<RPSez>(ArchivioSezioni).size(), 3u);

    // Another time it is there already; and lines of the program's own plans are no survey.
    linea.Punto1 = {-10, 70, 1}, linea.Punto2 = {10, 70, 0}, linea.Gruppo = 7;
    editor.disegno.Aggiungi(linea);
    linea.Gruppo = 0, linea.Punto1.Nord = linea.Punto2.Nord = 80;
    editor.disegno.Aggiungi(linea);
    for (const int i : {1, 2}) editor.disegno.Seleziona(i);
    Voce.Risposte = {RispostaOk, RispostaSi};
    SezioniDaLinee(editor, Prova, nullptr);
    EXPECT_EQ(elementi(), 4u);
    EXPECT_TRUE(Voce.Messaggi.back().contains("non ripetute: sezione 1"));
    EXPECT_TRUE(Voce.Messaggi.back().contains("non ha quote in 2 punti di terreno su 3"))
        << "snapped by half";

    linea.Punto1 = {-5, 50, 1}, linea.Punto2 = {40, 168, 1};
    editor.disegno.Aggiungi(linea);
    editor.disegno.Seleziona(3);
    Voce.Risposte = {RispostaOk, RispostaSi};
    SezioniDaLinee(editor, Prova, nullptr);
    EXPECT_TRUE(Voce.Messaggi.back().contains("alla sua metà: sezione 3"))
        << Voce.Messaggi.back().toStdString();

    // Both lines were drawn on points of the survey; the roof beside the road gives no ground.
    Archivia(ArchivioPunti, std::vector<PuntoRilievo>{{"A", "", -10, 90, 2}, {"tetto", "", 30, 90, 2}});
    for (const double est : {-10, 30}) {
        linea.Punto1 = {est, 90, 9}, linea.Punto2 = {est + 20, 90, 9};
        editor.disegno.Aggiungi(linea);
        editor.disegno.Seleziona(editor.disegno.NumeroOggetti() - 1);
    }
    Voce.Risposte = {RispostaOk, RispostaSi};
    SezioniDaLinee(editor, Prova, nullptr);
    EXPECT_TRUE(Voce.Messaggi.back().endsWith("un'altra quota: A")) << Voce.Messaggi.back().toStdString();
}
