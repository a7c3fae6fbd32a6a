#include "design/profile/terrain_projection.h"

#include <gtest/gtest.h>

#include <QtCore/QTemporaryDir>

#include "cad/edit/picked_entity.h"
#include "cad/edit/selected_entities.h"
#include "cad/entities/drawing.h"
#include "cad/entities/pen.h"
#include "cad/files/dxf_reader.h"
#include "cad/files/dxf_writer.h"
#include "cad/tables/new_drawing.h"
#include "design/route/axis.h"
#include "design/route/new_sections.h"
#include "design/route/road.h"
#include "design/route/route_edits.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/safe_file.h"
#include "support/sample_route.h"
#include "support/test_job.h"

namespace {

constexpr Punto Origine{1650000, 4870000};

double Piano(Punto p) {
    return 300 + 0.03 * (p.Est - Origine.Est) - 0.05 * (p.Nord - Origine.Nord);
}

// The edges of triangles on a plane, from the origin to (lato, lato).
ModelloTerreno Triangoli(int lato, int passo) {
    ModelloTerreno modello;
    modello.Layer = {"RETE"};
    const auto spigolo = [&](Punto a, Punto b) {
        if (std::max({a.Est, a.Nord, b.Est, b.Nord}) > lato) return;
        a = a + Origine, b = b + Origine;
        modello.Lati.push_back({Punto3(a, Piano(a)), Punto3(b, Piano(b)), 0});
    };
    for (int i = 0; i <= lato; i += passo)
        for (int j = 0; j <= lato; j += passo) {
            const Punto p(i, j), s(passo, 0), t(0, passo);
            spigolo(p, p + s), spigolo(p, p + t), spigolo(p, p + s + t);
        }
    return modello;
}

class ProiezioneSuTerreno : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, {});
        // A straight, an arc, and a straight that leaves the model.
        const ElementoPiano a = ElementoPiano::Rettifilo(Origine + Punto(5, 20), Origine + Punto(65, 20)),
                            b = ElementoPiano::Arco(a.Fine(), 0, 50, 1 / 60.0);
        const ElementoPiano pezzi[] = {
            a, b, ElementoPiano::Rettifilo(b.Fine(), b.Fine() + Direzione(b.DirezioneIn(50)) * 100)};
        double progressiva = 0;
        for (const ElementoPiano& pezzo : pezzi) {
            percorso.push_back(ElementoDaGeometria(pezzo, 1));
            percorso.back().Progres = progressiva;
            progressiva += pezzo.Lunghezza();
        }
        for (const double dove : {33.0, 90.0, 200.0}) Sezione(dove);
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    void Sezione(double progressiva) {
        const Asse::Posto posto = *Asse(percorso).In(progressiva);
        const Punto sinistra = Direzione(posto.Direzione + PiGreco / 2) * 15;
        ElementoPercorso s;
        s.Tratto = 1, s.Tipo = Elemento::Sezione, s.Progres = progressiva;
        s.CodSez = int(progressiva), s.NomeSez = QString::number(s.CodSez);
        s.VC = Punto3(posto.Punto, 7);
        s.VI = Punto3(posto.Punto + sinistra, SenzaQuota), s.VF = Punto3(posto.Punto - sinistra, SenzaQuota);
        percorso.push_back(s);
        OrdinaProfilo(percorso);
    }
    ElementoPercorso& Testa(int codice) {
        return *std::find_if(percorso.begin(), percorso.end(),
                             [=](const ElementoPercorso& e) { return e.CodSez == codice; });
    }
    RPSez Punto_(int sezione, int strato, double distanza, double quota) {
        RPSez p;
        p.Sezione = sezione, p.Strato = strato, p.DAsse = distanza, p.Quota = quota;
        return p;
    }
    TerrenoIncontrato Proietta(const ModelloTerreno& modello, const ModoProiezione& modo = {}) {
        TerrenoIncontrato terreno = *IncontraTerreno(percorso, TuttiITronchi, modello, voce);
        EXPECT_TRUE(ScegliVuoti(terreno, percorso, Tronchi, voce));
        Riempite = ScriviTerreno(terreno, modo, Tronchi, percorso, sezioni);
        return terreno;
    }
    std::vector<RPSez> Punti(int sezione, int strato = 1) {
        std::vector<RPSez> punti = sezioni;
        std::erase_if(punti, [=](const RPSez& p) { return p.Sezione != sezione || p.Strato != strato; });
        return punti;
    }

    InterlocutoreMuto voce;
    ListaTronchi Tronchi;
    Percorso percorso;
    PuntiSezione sezioni;
    std::set<int> Riempite;
};

}  // namespace

TEST(LeggiModello, RoundsPolylinesAsTheyAreSeenAndNeedsElevations) {
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer = {{"0"}};
    InfoEntita e;
    e.Tipo = 'O';
    e.ModificaParti().Vertici = {
        {{0, 0, 5}}, {{10, 0, 5}}, {{10, 10, 5}}, {{20, 10, SenzaQuota}}, {{30, 10, 5}}};
    disegno.Aggiungi(e);
    EXPECT_EQ(LeggiModello(disegno).Lati.size(), 2u);
    e.ModificaParti().Vertici.resize(3), e.Arrotondata = true;
    disegno.Aggiungi(e);
    const ModelloTerreno modello = LeggiModello(disegno);
    EXPECT_GT(modello.Lati.size(), 5u);
    for (size_t i = 2; i < modello.Lati.size(); ++i) EXPECT_NE(Punto(modello.Lati[i].P1), Punto(10, 0));
}

// Other programs hand over their triangles as faces.
TEST(LeggiModello, TakesTheSidesOfFaces) {
    const Punto3 a(0, 0, 10), b(5, 0, 11), c(5, 5, 12);
    InfoEntita faccia;
    faccia.Tipo = 'F';
    faccia.ModificaParti().Lati = {{a, b}, {b, c}, {c, c}, {c, a}};
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer = {{"0"}};
    disegno.Aggiungi(faccia);
    faccia.Tipo = 'H';  // nobody measures a hatch
    disegno.Aggiungi(faccia);
    const ModelloTerreno modello = LeggiModello(disegno);
    ASSERT_EQ(modello.Lati.size(), 3u);
    EXPECT_EQ(modello.Lati[1].P2.Quota, 12);
}

TEST(LeggiModello, TakesWhatIsSeenButNoRoad) {
    struct Caso {
        const char* Layer;
        bool Terreno, LayerCongelato = false, Congelata = false;
        int Gruppo = 0;
    };
    const Caso casi[] = {{"VOLO2", true},
                         {"VOLO2", false, false, true},
                         {"TRONCHI", true},
                         {"tratto1", true},
                         {"VOLO1", false, true},
                         {"VOLO0", false, false, true},
                         {"ASSE", false, false, false, 7},
                         {"PianoX", false, true, false, 7},
                         {"Profilo", false},
                         {"Sezioni", false},
                         {"TRONCO1", false},
                         {"Troncop12", false},
                         {"LINEEC", false},
                         {"POLIGONALE", false},
                         {"TRATTO", false}};
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer = {{"0"}};
    QStringList terreno, letti;
    for (const Caso& c : casi) {
        Penna penna(disegno);
        penna.Layer(c.Layer);
        penna.Gruppo = c.Gruppo;
        penna.Linea({0, 0, 10}, {5, 0, 11});
        if (c.Terreno) terreno += c.Layer;
        disegno.ModificaTabelle().ListaLayer.back().Congelato = c.LayerCongelato;
        std::vector<InfoEntita> entita = disegno.ListaEntita();
        entita.back().Congelata = c.Congelata;
        disegno.Carica(entita);
    }
    const ModelloTerreno modello = LeggiModello(disegno);
    for (const LatoTerreno& l : modello.Lati) letti += modello.Layer[l.Layer];
    EXPECT_EQ(letti, terreno);
    EXPECT_EQ(modello.Congelati, QStringList({"VOLO2", "VOLO1", "VOLO0"}));
    EXPECT_EQ(modello.Piante, QStringList({"ASSE", "PianoX"}));
    EXPECT_EQ(modello.NonTerreno.size(), 7);
    ASSERT_EQ(LasciatiFuori(modello).size(), 2);
    EXPECT_TRUE(LasciatiFuori(modello)[1].endsWith("VOLO2, VOLO1, VOLO0"));
}

// Other programs drop the remark with the mark of a plan, and users make lines of their own of it.
TEST(LeggiModello, KnowsAPlanAgainThatOthersHaveStored) {
    Disegno disegno;
    disegno.ModificaTabelle() = TabelleIniziali();
    Penna penna(disegno);
    const auto disegna = [&](int gruppo, double nord) {
        penna.Gruppo = gruppo;
        penna.Linea({0, nord, 10}, {5, nord, 11}), penna.Linea({5, nord, 11}, {9, nord, 12});
        penna.Polilinea({{{0, nord + 1, 10}}, {{5, nord + 1, 11}}});
        penna.Arco({{20, nord}, 3, 0, 1}, 10);
    };
    disegna(7, 0);
    InterlocutoreMuto voce;
    EffettuaOffset(disegno, disegno.ListaEntita()[0].Handle, 2);
    EffettuaOffset(disegno, disegno.ListaEntita()[2].Handle, 4);
    const auto seleziona = [&](std::initializer_list<int> quali) {
        for (const int i : quali) disegno.Seleziona(i);
    };
    seleziona({2}), DuplicaEntita(disegno, {0, 50, 0}), disegno.DeselezionaTutto();
    seleziona({0, 1}), UnisciEntita(disegno, voce);
    seleziona({0}), EsplodiEntita(disegno, voce);
    const int pianta = disegno.NumeroOggetti();
    const auto copie = std::ranges::count(disegno.ListaEntita(), 0, &InfoEntita::Gruppo);
    EXPECT_EQ(copie, pianta - 1) << "only the arc is still the program's";
    disegna(0, 100);
    disegna(-7, 200);  // a curve of its own, and what the user has made of it
    seleziona({pianta + 4, pianta + 6}), DuplicaEntita(disegno, {0, 50, 0});
    const auto lati = [](const Disegno& d) {
        std::multiset<double> nord;
        for (const LatoTerreno& l : LeggiModello(d).Lati) nord.insert(std::round(l.P1.Nord));
        return nord;
    };
    const std::multiset<double> terreno{100, 100, 101, 100, 250, 251};
    EXPECT_EQ(lati(disegno), terreno);

    const QTemporaryDir cartella;
    const QString file = cartella.filePath("pianta.dxf");
    ASSERT_EQ(SalvaDxf(file, disegno, voce), "");
    QByteArray testo = ByteDi(file);
    for (qsizetype i; (i = testo.indexOf("\r\n999\r\n")) >= 0;)
        testo.remove(i, testo.indexOf("\r\n", i + 7) - i);
    Disegno vuoto;
    vuoto.ModificaTabelle() = TabelleIniziali();
    ASSERT_TRUE(ScriviFile(file, testo));
    const Disegno tornato = LeggiDxf(file, std::move(vuoto), voce).disegno;
    EXPECT_EQ(std::ranges::count(tornato.ListaEntita(), 0, &InfoEntita::Gruppo), tornato.NumeroOggetti());
    std::multiset<double> conCurva = terreno;  // these are known by their places
    for (const double nord : {200, 200, 201, 200}) conCurva.insert(nord);
    EXPECT_EQ(lati(tornato), conCurva);
}

TEST(LeggiModello, NoGroundLeadsToWhereOthersHaveNoData) {
    Disegno disegno;
    disegno.ModificaTabelle() = TabelleIniziali();
    Penna(disegno).Polilinea({{{0, 0, -400}}, {{5, 0, 10}}, {{9, 0, -9999}}, {{12, 0, 11}}});
    const std::vector<LatoTerreno> lati = LeggiModello(disegno).Lati;
    ASSERT_EQ(lati.size(), 1u);
    EXPECT_EQ(lati[0].P1.Quota, -400) << "a mine";
}

TEST(LeggiModello, NamesBlocksThatHoldAMapButNoSymbols) {
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer = {{"0"}};
    for (const auto& [nome, quota, congelato] :
         {std::tuple("MAPPA", 11, false), {"ALBERO", 10, false}, {"VECCHIA", 11, true}}) {
        InfoBlocco& blocco = disegno.ModificaBlocchi().emplace_back();
        blocco.Nome = nome;
        for (const double q : {10, quota}) {
            InfoEntita& linea = blocco.Entita.emplace_back();
            linea.Tipo = 'L', linea.Punto1 = {0, 0, q}, linea.Punto2 = {5, 0, q};
        }
        InfoEntita inserimento;
        inserimento.Tipo = 'K', inserimento.Punto2 = {1, 1, 1}, inserimento.Congelata = congelato;
        inserimento.ModificaParti().Testo = nome;
        disegno.Aggiungi(inserimento);
    }
    const ModelloTerreno modello = LeggiModello(disegno);
    EXPECT_TRUE(modello.Lati.empty());
    EXPECT_EQ(modello.Blocchi, QStringList("MAPPA"));
    ASSERT_EQ(LasciatiFuori(modello).size(), 1);
    EXPECT_TRUE(LasciatiFuori(modello)[0].contains("MAPPA"));
}

TEST_F(ProiezioneSuTerreno, PutsProfileAndSectionsOnThePlaneOfTheModel) {
    Testa(33).QProg = 310;
    AggiungiPunti(sezioni, {Punto_(33, 1, 0, 1), Punto_(200, 1, 0, 2)});
    const TerrenoIncontrato terreno = Proietta(Triangoli(150, 10));
    EXPECT_EQ(terreno.Fuori, std::set{200});
    EXPECT_TRUE(terreno.SenzaSinistra.empty() && terreno.SenzaDestra.empty());

    const Asse asse(percorso);
    int punti = 0;
    double prima = -1;
    for (const ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Punto) continue;
        ++punti;
        EXPECT_NEAR(*e.VC.Quota, Piano(e.VC), 1e-6);
        EXPECT_NEAR(Lunghezza(asse.In(e.Progres)->Punto - e.VC), 0, 1e-6) << "on the curve, not on a chord";
        EXPECT_GT(e.Progres, prima + 0.01) << "twice where edges meet";
        prima = e.Progres;
    }
    EXPECT_GT(punti, 20);
    EXPECT_NEAR(*Testa(33).VC.Quota, Piano(Testa(33).VC), 1e-6);
    EXPECT_EQ(Testa(200).VC.Quota, 7);

    for (const int codice : {33, 90}) {
        const std::vector<RPSez> sezione = Punti(codice);
        ASSERT_GT(sezione.size(), 5u);
        EXPECT_NEAR(sezione.front().DAsse, -15, 1e-6);
        EXPECT_NEAR(sezione.back().DAsse, 15, 1e-6);
        for (size_t i = 0; i < sezione.size(); ++i) {
            if (sezione[i].Quota) {
                EXPECT_NEAR(*sezione[i].Quota, Piano({sezione[i].Est, sezione[i].Nord}), 1e-3);
            }
            if (i > 0) {
                EXPECT_NEAR(sezione[i - 1].DParz, sezione[i].DAsse - sezione[i - 1].DAsse, 1e-5);
            }
        }
        EXPECT_EQ(std::count_if(sezione.begin(), sezione.end(),
                                [](const RPSez& p) { return std::abs(p.DAsse) < 1e-6 && p.Quota; }),
                  1);
    }
    ASSERT_EQ(Punti(33, 2).size(), 1u);
    EXPECT_EQ(Punti(33, 2)[0].Quota, 310);
    ASSERT_EQ(Punti(200).size(), 1u) << "outside the model";
    EXPECT_EQ(Punti(200)[0].Quota, 2);
}

TEST_F(ProiezioneSuTerreno, GivesVerticesTheTerrainBelowTheAxis) {
    for (const double progressiva : {0.0, 70.0}) {
        ElementoPercorso v;
        v.Tratto = 1, v.Tipo = Elemento::Vertice, v.Progres = progressiva;
        v.VC = Punto3(Asse(percorso).In(progressiva)->Punto, SenzaQuota);
        percorso.push_back(v);
    }
    OrdinaProfilo(percorso);
    Proietta(Triangoli(150, 10));
    int vertici = 0;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Vertice) {
            ++vertici;
            EXPECT_NEAR(e.VC.Quota.value_or(0), Piano(e.VC), 0.05) << e.Progres;
        }
    EXPECT_EQ(vertici, 2);
}

TEST_F(ProiezioneSuTerreno, ReachesTheEndsOfTheRoadUnlessTheyAreFar) {
    const Asse asse(percorso);
    const Punto inizio = asse.Pezzi().front().Piano.Inizio(), fine = asse.Pezzi().back().Piano.Fine();
    for (const auto& [dove, progressiva] : {std::pair(inizio, 0.0), {fine, 210.0}}) {
        ElementoPercorso v;
        v.Tratto = 1, v.Tipo = Elemento::Vertice, v.Progres = progressiva, v.VC = Punto3(dove, SenzaQuota);
        percorso.push_back(v);
    }
    percorso.push_back(ElementoDaGeometria(
        ElementoPiano::Rettifilo(Origine + Punto(10, 90), Origine + Punto(90, 90)), 2));  // on the model
    OrdinaProfilo(percorso);
    const QStringList mancano = TerrenoMancante(Proietta(Triangoli(150, 10)), percorso, {}, sezioni);
    ASSERT_EQ(mancano.size(), 1);
    EXPECT_TRUE(mancano[0].contains("Tronco 1: manca la quota del terreno alla progressiva 210.000"));
    std::vector<std::optional<double>> quote;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Vertice) quote.push_back(e.VC.Quota);
    ASSERT_EQ(quote.size(), 2u);
    EXPECT_NEAR(quote[0].value_or(0), Piano(inizio), 1e-6);
    EXPECT_FALSE(quote[1]) << "40 m outside the model";

    // The next survey says that the ground is lower, here too.
    ModelloTerreno basso = Triangoli(150, 10);
    for (LatoTerreno& lato : basso.Lati) lato.P1.Quota -= 5, lato.P2.Quota -= 5;
    Proietta(basso);
    const auto primo = std::ranges::find(percorso, Elemento::Vertice, &ElementoPercorso::Tipo);
    EXPECT_NEAR(primo->VC.Quota.value_or(0), Piano(inizio) - 5, 1e-6);
}

TEST_F(ProiezioneSuTerreno, KeepsOtherLayersWhenAsked) {
    AggiungiPunti(sezioni,
                  {Punto_(33, 1, 4, 1), Punto_(33, 2, 0, 5), Punto_(33, 2, 3, 5), Punto_(33, 3, 3, 4)});
    sezioni.push_back(Punto_(90, 2, 3, 5));
    Testa(33).QProg = Testa(90).QProg = 310;
    Proietta(Triangoli(150, 10), {.Distanza = 5, .AncheAltriStrati = false});
    EXPECT_EQ(Punti(90, 2).size(), 2u);
    ASSERT_EQ(Punti(33, 2).size(), 2u) << "its axis is there already";
    EXPECT_EQ(Punti(33, 2)[0].Quota, 5);
    Proietta(Triangoli(150, 10), {.Strati = {{"Mese 1", 3, TipoDaOrdinare, StratoProgetto}}});
    ASSERT_EQ(Punti(33, 2).size(), 1u);
    EXPECT_EQ(Punti(33, 3).size(), 1u) << "another month's survey is none of the design";
}

TEST_F(ProiezioneSuTerreno, AddsOnlyWhatIsFarFromOldPoints) {
    AggiungiPunti(sezioni, {Punto_(33, 1, 2, 1), Punto_(33, 1, -9.9, 1)});
    const ModoProiezione modo{Proiezione::SoloNuovi, 3};
    Proietta(Triangoli(150, 10), modo);
    const std::vector<RPSez> punti = Punti(33);
    EXPECT_GT(punti.size(), 3u);
    for (size_t i = 1; i < punti.size(); ++i) EXPECT_GE(punti[i].DAsse - punti[i - 1].DAsse, 3 - 1e-6);
    EXPECT_EQ(Testa(33).VC.Quota, 7);
    const size_t prima = percorso.size();
    Proietta(Triangoli(150, 10), modo);
    EXPECT_EQ(percorso.size(), prima) << "nothing is new the second time";
    EXPECT_EQ(Punti(33).size(), punti.size());
}

// Walls are outlines, and ground may hang over.
TEST_F(ProiezioneSuTerreno, AddsPointsWithoutPuttingOthersInOrder) {
    for (const int sezione : {33, 200})  // 200: beyond the model
        for (const int strato : {1, 5})
            for (const double distanza : {3, 5, 4, 2})
                if (strato == 5 || sezione == 200) sezioni.push_back(Punto_(sezione, strato, distanza, 300));
    const std::vector<RPSez> muro = Punti(33, 5), terreno = Punti(200);
    Proietta(Triangoli(150, 10), {Proiezione::SoloNuovi, 0.01});
    EXPECT_GT(Punti(33).size(), 3u);
    EXPECT_TRUE(Punti(33, 5) == muro);
    EXPECT_TRUE(Punti(200) == terreno);
}

// Half a section begins or ends on the axis.
TEST_F(ProiezioneSuTerreno, CountsFromTheAxisWhereASectionEndsThere) {
    for (const double accanto : {0.0, -0.0003, 0.0003}) {
        const auto mezza = [&](int codice, CapoElemento ElementoPercorso::*capo) {
            Testa(codice).*capo = Punto3(Punto(Testa(codice).VC) + Punto(0, accanto), SenzaQuota);
        };
        mezza(33, &ElementoPercorso::VF), mezza(90, &ElementoPercorso::VI);
        Proietta(Triangoli(150, 10));
        for (const auto& [codice, da, a] : {std::tuple(33, -15, 0), {90, 0, 15}}) {
            EXPECT_NEAR(Punti(codice).front().DAsse, da, StessoPosto) << codice;
            EXPECT_NEAR(Punti(codice).back().DAsse, a, StessoPosto) << codice;
            EXPECT_NEAR(*Testa(codice).VC.Quota, Piano(Testa(codice).VC), 0.05) << codice;
        }
    }
}

TEST_F(ProiezioneSuTerreno, ReplacesOldPointsButNotTheGradeLine) {
    for (const int liv : {0, 1}) {
        ElementoPercorso p;
        p.Tratto = 1, p.Tipo = Elemento::Punto, p.Progres = 41 + liv, p.Liv = liv, p.QProg = 305;
        p.VC = Punto3(Origine + Punto(46 + liv, 20), 0);
        percorso.push_back(p);
    }
    OrdinaProfilo(percorso);
    Proietta(Triangoli(150, 10));
    int vecchi = 0;
    for (const ElementoPercorso& e : percorso) {
        if (!e.QProg) continue;
        ++vecchi;
        EXPECT_EQ(e.Liv, 1);
        EXPECT_NEAR(*e.VC.Quota, Piano(e.VC), 1e-6);
    }
    EXPECT_EQ(vecchi, 1);
}

TEST_F(ProiezioneSuTerreno, KeepsPointsThatSomebodyHasDescribed) {
    struct Caso {
        const char *Nome, *Nota, *Gener;
        bool Resta;
    };
    const Caso casi[] = {
        {"P1", "", "D", false}, {"P2", "METANODOTTO DN200", "D", true}, {"TUBO", "", "", true}};
    for (const Caso& c : casi) {
        // On a line of the model, between two, before all of them, and before the road.
        for (const double accanto : {0.0, 1.3, -43.0, -50.0}) {
            ElementoPercorso p;
            p.Tratto = 1, p.Tipo = Elemento::Punto, p.Progres = 45 + accanto;
            p.VC = Punto3(Origine + Punto(50 + accanto, 20), 1);
            p.VC.Punto = c.Nome, p.Nota = c.Nota, p.Gener = c.Gener;
            percorso.push_back(p);
        }
    }
    OrdinaProfilo(percorso);
    for (int volta = 0; volta < 2; ++volta) {
        Proietta(Triangoli(150, 10));
        for (const Caso& c : casi) {
            int quanti = 0;
            for (const ElementoPercorso& e : percorso) {
                if (e.VC.Punto != c.Nome) continue;
                ++quanti;
                EXPECT_NEAR(*e.VC.Quota, e.Progres < 0 ? 1 : Piano(e.VC), 1e-6);
            }
            EXPECT_EQ(quanti, c.Resta ? 4 : 0) << c.Nome;
        }
    }
}

// The section at 33 crosses only one of the contour lines around a hill, to the left and to the right.
TEST_F(ProiezioneSuTerreno, TakesTheHilltopFromTheProfileWhenThatComesNearer) {
    const struct {
        double Sinistra, Destra, Lungo;
        bool SulProfilo;
    } casi[] = {{10, 10, 4, true}, {10, 14, 12, false}, {14, 10, 12, false}, {14, 14, 12, true}};
    for (const auto& c : casi) {
        ModelloTerreno modello{{}, {"CURVE"}};
        const auto lato = [&](Punto a, Punto b, double quota) {
            modello.Lati.push_back({{Origine + a, quota}, {Origine + b, quota}, 0});
        };
        lato({5, 20 + c.Sinistra}, {65, 20 + c.Sinistra}, 133.5);
        lato({5, 20 - c.Destra}, {65, 20 - c.Destra}, 133.5);
        lato({38 - c.Lungo, 19}, {38 - c.Lungo, 21}, 134), lato({38 + c.Lungo, 19}, {38 + c.Lungo, 21}, 135);
        EXPECT_EQ(Proietta(modello).SullaCima, c.SulProfilo ? std::set{33} : std::set<int>());
        const double attesa = c.SulProfilo ? 134.5 : 133.5;
        EXPECT_NEAR(*Testa(33).VC.Quota, attesa, 1e-6) << c.Sinistra << ' ' << c.Destra;
        const std::vector<RPSez> punti = Punti(33);
        EXPECT_NEAR(*std::ranges::find_if(punti, &RPSez::SullAsse)->Quota, attesa, 1e-6);
        const LatoTerreno oltre = modello.Lati.back();
        modello.Lati.pop_back();  // nobody knows how the profile goes on
        Proietta(modello);
        EXPECT_NEAR(*Testa(33).VC.Quota, 133.5, 1e-6);
        modello.Lati.push_back(oltre);
        modello.Lati[0].P1.Quota = modello.Lati[0].P2.Quota = 133;  // a slope
        EXPECT_TRUE(Proietta(modello).SullaCima.empty());
        EXPECT_NEAR(*Testa(33).VC.Quota, 133 + 0.5 * c.Sinistra / (c.Sinistra + c.Destra), 1e-6);
    }
}

// A survey along the road, of which only a wall crosses the axis.
TEST_F(ProiezioneSuTerreno, TakesTheProfileThroughItsSections) {
    const auto terra = [](double progressiva, double nord, double alza) {
        const Punto p = Origine + Punto(5 + progressiva, nord);
        return Punto3(p, Piano(p) + alza);
    };
    for (const double dove : {3, 57}) Sezione(dove);
    const Percorso prima = percorso;
    // Just behind the section at 33 its foot is that of the section. Either may have been drawn first.
    for (const auto& [muro, primo] : {std::pair(33.03, 0), {33.03, 3}, {36, 0}, {36, 3}}) {
        percorso = prima;
        for (const auto& [tipo, dove] :
             {std::pair(Elemento::Vertice, 20), {Elemento::Punto, 45}, {Elemento::Vertice, 46}}) {
            ElementoPercorso& e = percorso.emplace_back();
            e.Tratto = 1, e.Tipo = tipo, e.Gener = DaProiezione, e.Progres = dove;
            e.VC = Punto3(Origine + Punto(5 + dove, 20), 290);  // of the ground before this one
        }
        OrdinaProfilo(percorso);
        ModelloTerreno modello{{}, {"CORDOLI"}};
        for (const double nord : {12, 28}) {
            modello.Lati.push_back({terra(-5, nord, 0), terra(muro, nord, 0), 0});
            modello.Lati.push_back({terra(muro, nord, 3), terra(60, nord, 3), 0});
        }
        for (const int alza : {primo, 3 - primo})
            modello.Lati.push_back({terra(muro, 12, alza), terra(muro, 28, alza), 0});
        Proietta(modello);
        std::vector<double> punti;
        for (const ElementoPercorso& e : percorso) {
            const double alza = std::round(1e6 * (e.VC.Quota.value_or(0) - Piano(e.VC))) / 1e6;
            if (e.Tipo == Elemento::Punto) {
                punti.push_back(alza);
            } else if (e.Puntuale() && e.Progres < 60) {
                EXPECT_EQ(alza, e.Progres < muro ? 0 : 3) << e.Progres;
            }
        }
        EXPECT_EQ(punti, muro < 34 ? std::vector<double>{3} : std::vector<double>({0, 3}));
    }
}

TEST_F(ProiezioneSuTerreno, TakesSectionsBetweenTwoLinesFromTheProfile) {
    percorso = {ElementoDaGeometria(ElementoPiano::Rettifilo(Origine, Origine + Punto(400, 0)), 1)};
    const struct {
        int Sezione;
        double Distanza;
        const char* Origine;
        bool Riempita;
    } casi[] = {{5, 0, InterpolatoSullAsse, false},  // far from the first line
                {13, 0, "", false},                  // typed
                {17, 6, "", false},
                {33, 0, InterpolatoSullAsse, true},
                {45, 0, TerrenoProiettato, true},
                {50, 6, TerrenoProiettato, false},  // from another map
                {70, 6, CalcolatoFraStrati, true},
                {200, 0, InterpolatoSullAsse, true},
                {399, 0, InterpolatoSullAsse, true}};
    for (const auto& c : casi) {
        Sezione(c.Sezione);
        // What is no ground says nothing of it, and stays.
        sezioni.push_back(Punto_(c.Sezione, 2, 0, 100));
        sezioni.push_back(Punto_(c.Sezione, 1, -6, 100)), sezioni.back().Quota.reset();
        sezioni.push_back(Punto_(c.Sezione, 1, c.Distanza, 100));
        if (c.Distanza != 0) sezioni.push_back(Punto_(c.Sezione, 1, 0, 100));
        for (RPSez& p : sezioni)
            if (p.Sezione == c.Sezione && p.Strato == 1 && p.Quota) p.Origin = c.Origine;
    }
    for (const double quota : {100, 95}) {  // the next survey is lower
        ModelloTerreno modello{{}, {"CURVE"}};
        for (const int est : {30, 60, 360, 390}) {
            const double sua = quota + est / 10.0;
            modello.Lati.push_back({{Origine + Punto(est, -50), sua}, {Origine + Punto(est, 50), sua}, 0});
        }
        Proietta(modello);
        for (const auto& c : casi) {
            EXPECT_EQ(Riempite.contains(c.Sezione), c.Riempita) << c.Sezione;
            const std::vector<RPSez> punti = Punti(c.Sezione);
            ASSERT_EQ(punti.size(), c.Distanza == 0 ? 2u : 3u) << c.Sezione;
            EXPECT_FALSE(punti[0].Quota);
            const double sua = quota + c.Sezione / 10.0;
            EXPECT_NEAR(*punti.back().Quota, c.Riempita ? sua : 100, 1e-6) << c.Sezione;
            EXPECT_NEAR(*Testa(c.Sezione).VC.Quota, c.Riempita ? sua : 7, 1e-6) << c.Sezione;
            if (c.Distanza != 0) {
                EXPECT_EQ(punti[1].Quota, 100);
            }
            EXPECT_EQ(Punti(c.Sezione, 2)[0].Quota, 100);
        }
    }
}

TEST_F(ProiezioneSuTerreno, OfTheNextSheetLeavesWhatTheFirstHas) {
    percorso = {ElementoDaGeometria(ElementoPiano::Rettifilo(Origine, Origine + Punto(400, 0)), 1)};
    for (const int sezione : {100, 195, 300}) Sezione(sezione);
    const auto foglio = [](double da, double a) {
        ModelloTerreno modello{{}, {"CURVE"}};
        for (const double nord : {-9, 9})
            modello.Lati.push_back(
                {{Origine + Punto(da, nord), 100 + nord}, {Origine + Punto(a, nord), 100 + nord}, 0});
        for (double est = da; est <= a; est += 25)
            modello.Lati.push_back({{Origine + Punto(est, -9), 91}, {Origine + Punto(est, 9), 109}, 0});
        return modello;
    };
    const auto profilo = [&] {
        return std::ranges::count_if(
            percorso, [](const ElementoPercorso& e) { return e.Tipo == Elemento::Punto && e.Progres < 180; });
    };
    Proietta(foglio(10, 200));
    const auto primi = profilo();
    const std::vector<RPSez> accanto = Punti(195);
    EXPECT_EQ(primi, 7);
    EXPECT_EQ(accanto.size(), 5u);
    Proietta(foglio(203, 390));
    EXPECT_EQ(profilo(), primi);
    EXPECT_EQ(Punti(195), accanto);
    EXPECT_EQ(Punti(300).size(), 5u);
}

// A hill with contour lines every 50 m and an upright wall, then a survey of three places that is 1 m higher.
TEST_F(ProiezioneSuTerreno, OfSeveralPlacesAsksWhatStaysBetweenThem) {
    Tronchi = {{1, "Asse", "", 1000}, {2, "Ramo"}};
    percorso.clear();
    for (const int tratto : {1, 2}) {
        const Punto da = Origine + Punto(0, 300 * tratto);
        percorso.push_back(ElementoDaGeometria(ElementoPiano::Rettifilo(da, da + Punto(1000, 0)), tratto));
    }
    for (const int tratto : {1, 2})
        for (int est = 20; est < 1000; est += 40) {
            const Punto qui = Origine + Punto(est, 300 * tratto);
            ElementoPercorso s = TestaSezione({tratto, double(est), qui, {0, -1}, {}}, 30);
            s.CodSez = 1000 * tratto + est;
            percorso.push_back(s);
            sezioni.push_back(Punto_(s.CodSez, 1, 0, 0)), sezioni.back().Origin = InterpolatoSullAsse;
        }
    ElementoPercorso& fosso = percorso.emplace_back();
    fosso.Tratto = 1, fosso.Tipo = Elemento::Punto, fosso.Nota = "Fosso", fosso.Progres = 720;
    OrdinaProfilo(percorso);
    const auto collina = [](double est) { return 100 + (est < 420 ? est : 1000 - est) / 10; };
    ModelloTerreno mappa{{}, {"CURVE"}}, rilievo = mappa;
    const auto linea = [&](ModelloTerreno& m, double est, double quota, Punto lungo = {0, 1000}) {
        const Punto p = Origine + Punto(est, lungo.Est);
        m.Lati.push_back({{p, quota}, {Punto(p.Est, Origine.Nord + lungo.Nord), quota}, 0});
    };
    for (int est = 0; est <= 1000; est += 50)
        if (est != 700 && est != 750) linea(mappa, est, collina(est));
    linea(mappa, 420, 142), linea(mappa, 420, 158);
    for (const int est : {0, 30, 80, 550, 640, 920, 1000}) linea(rilievo, est, collina(est) + 1, {0, 400});
    linea(rilievo, 300, 77, {305, 310});  // beside the road, in the trace of a section
    Proietta(mappa);
    Proietta(mappa);
    EXPECT_TRUE(voce.Messaggi.empty());

    // Where the survey has no lines: stretch, chainage and ground.
    const auto scoperti = [&] {
        std::vector<std::array<double, 3>> punti;
        for (const ElementoPercorso& e : percorso)
            if (const double p = e.Progres;
                e.Puntuale() && (e.Tratto == 2 || (p > 80 && p < 530) || (p > 640 && p < 920)))
                punti.push_back({double(e.Tratto), p, std::round(e.VC.Quota.value_or(0) * 1000) / 1000});
        return punti;
    };
    const auto prima = scoperti();
    Testa(1220).VC.Quota.reset();
    const std::pair strada(percorso, sezioni);
    for (const bool resta : {true, false}) {
        std::tie(percorso, sezioni) = strada;
        voce.Messaggi.clear(), voce.Risposte = {resta ? RispostaNo : RispostaSi};
        Proietta(rilievo);
        ASSERT_EQ(voce.Messaggi.size(), 1u);
        EXPECT_TRUE(voce.Messaggi[0].contains("Asse: da 1080.000 a 1550.000, Asse: da 1640.000 a 1920.000"))
            << voce.Messaggi[0].toStdString();
        EXPECT_EQ(scoperti() == prima, resta);
        const struct {
            int Sezione;
            double SeResta, Altrimenti;
        } casi[] = {{1060, 107, 107},
                    {1140, 114, 109 + 37 * 60 / 470.0},
                    {1300, 130, 109 + 37 * 220 / 470.0},
                    {1540, 146.8, 109 + 37 * 460 / 470.0}};  // just beside the survey
        for (const auto& [sezione, seResta, altrimenti] : casi)
            for (const RPSez& p : Punti(sezione))
                if (p.SullAsse()) {
                    EXPECT_NEAR(*p.Quota, resta ? seResta : altrimenti, 1e-6) << sezione;
                }
    }
}

// Contour lines 250 m apart, and what else the map had between them.
TEST_F(ProiezioneSuTerreno, OfACorrectedMapAsksNothing) {
    const ElementoPiano asse = ElementoPiano::Rettifilo(Origine, Origine + Punto(1000, 0));
    const struct {
        const char* Caso;
        std::vector<std::pair<double, double>> Tolte;
        bool Chiede;
    } casi[] = {{"a power line", {{400, 124}}, false},
                {"a bridge", {{350, 120}, {420, 120}}, false},
                {"one on the ground", {{300, 106}, {350, 120}, {420, 120}}, false},
                {"a hill", {{300, 110}, {350, 120}, {420, 120}}, true}};
    for (const auto& [caso, tolte, chiede] : casi) {
        percorso = {ElementoDaGeometria(asse, 1)}, voce.Messaggi.clear();
        ModelloTerreno mappa{{}, {"CURVE"}};
        const auto linea = [&](double est, double quota) {
            const Punto p = Origine + Punto(est, 0);
            mappa.Lati.push_back({{p - Punto(0, 50), quota}, {p + Punto(0, 50), quota}, 0});
        };
        for (const int est : {0, 250, 500, 750, 1000}) linea(est, 100 + est / 50.0);
        const ModelloTerreno corretta = mappa;
        for (const auto& [est, quota] : tolte) linea(est, quota);
        Proietta(mappa);
        Proietta(corretta);
        EXPECT_EQ(voce.Messaggi.size(), chiede) << caso;
    }
}

TEST_F(ProiezioneSuTerreno, PutsTheDesignOntoTheGradeLine) {
    for (const auto& [progressiva, quota] : {std::pair(0.0, 300.0), {33.0, 310.0}, {90.0, 300.0}}) {
        ElementoPercorso v;
        v.Tratto = 1, v.Tipo = Elemento::Vertice, v.Liv = 1, v.Progres = progressiva, v.QProg = quota;
        v.VC = Punto3(Asse(percorso).In(progressiva)->Punto, SenzaQuota);
        percorso.push_back(v);
    }
    ElementoPercorso curva;
    curva.Tratto = 1, curva.Tipo = Elemento::Curva, curva.Altim = 'A';
    curva.Progres = 23, curva.Tangente = 10, curva.Raggio = 20 / (10.0 / 33 + 10.0 / 57);
    percorso.push_back(curva);
    Testa(33).QProg = 310;
    OrdinaProfilo(percorso);
    Proietta(Triangoli(150, 10));
    ASSERT_EQ(Punti(33, 2).size(), 1u);
    EXPECT_NEAR(*Punti(33, 2)[0].Quota, 310 - 100 / (2 * curva.Raggio), 1e-6);
    EXPECT_EQ(Punti(33, 2)[0].Autore(), AutorePunto::Livelletta);
}

TEST_F(ProiezioneSuTerreno, TellsOfSectionsWithTerrainOnOneSide) {
    ModelloTerreno modello;
    modello.Layer = {"CURVE"};
    for (const double quota : {300, 302})  // a wall
        modello.Lati.push_back({{Origine + Punto(0, 28), quota}, {Origine + Punto(60, 28), quota}, 0});
    ElementoPercorso& vicino = percorso.emplace_back();
    vicino.Tratto = 1, vicino.Tipo = Elemento::Vertice, vicino.Progres = 41;
    vicino.VC = Punto3(Origine + Punto(46, 20), 7);
    OrdinaProfilo(percorso);
    sezioni.push_back(Punto_(33, 5, 3, 300));  // a wall's outline is no ground
    const TerrenoIncontrato terreno = Proietta(modello, {.AncheAltriStrati = false});
    EXPECT_EQ(std::ranges::count_if(Punti(33), [](const RPSez& p) { return std::abs(p.DAsse) == 8; }), 2);
    const std::vector<RPSez> punti = Punti(33);
    EXPECT_EQ(std::ranges::find_if(punti, &RPSez::SullAsse)->Quota, 7);
    EXPECT_EQ(std::ranges::find(percorso, Elemento::Vertice, &ElementoPercorso::Tipo)->VC.Quota, 7);
    EXPECT_EQ(terreno.SenzaDestra, std::set{33});
    EXPECT_TRUE(terreno.SenzaSinistra.empty());
    EXPECT_EQ(Testa(33).VC.Quota, 7) << "nothing better is known";
    EXPECT_EQ(terreno.Improbabili, std::set<int>());
    EXPECT_EQ(TerrenoMancante(terreno, percorso, {}, sezioni),
              QStringList("Sezioni con il terreno da una parte sola: sezione 33"));
    for (LatoTerreno& l : modello.Lati) l.P1.Nord -= 16, l.P2.Nord -= 16, l.P1.Quota = l.P2.Quota = 30'000;
    modello.Lati.push_back({{Origine + Punto(0, 28), 300}, {Origine + Punto(60, 28), 300}, 0});
    EXPECT_EQ(Proietta(modello).Improbabili, std::set{33}) << "in feet, or a number of the map";
}

// A road of two sides, whose corner a curve has cut off, over a valley that its axis doesn't know.
TEST(AsseSenzaTerreno, IsAskedAboutOnlyWhereTheOtherLinesSayOtherwise) {
    const Punto a{0, 0}, meta{80, 0}, angolo{200, 0}, b{200, 200};
    Percorso strada;
    for (const auto& [da, fino] : {std::pair(a, Punto(150, 0)), {Punto(200, 50), b}})
        strada.push_back(ElementoDaGeometria(ElementoPiano::Rettifilo(da, fino), 1));
    for (const Punto p : {a, angolo, b}) {
        ElementoPercorso& v = strada.emplace_back();
        v.Tratto = 1, v.Tipo = Elemento::Vertice, v.VC = Punto3(p, SenzaQuota);
    }
    for (const Punto p : {Punto(40, 0), meta}) {
        ElementoPercorso& s = strada.emplace_back();
        s.Tratto = 1, s.Tipo = Elemento::Sezione, s.VC = Punto3(p, SenzaQuota);
    }
    using Linea = std::vector<Punto3>;
    const std::vector<Linea> curve{{{40, -60, 106}, {40, 60, 106}}, {{140, 90, 104}, {260, 90, 104}}};
    std::vector<Linea> rilievo;  // kerbs, and the feet of the embankment
    for (const auto& [d, quota] : {std::pair(-8.0, 97.0), {-3, 99.92}, {3, 99.92}, {8, 97}})
        rilievo.push_back({{0, d, quota}, {200 - d, d, quota}, {200 - d, 200, quota}});
    const auto asse = [&](double quota, Punto mosso = {}) {
        return Linea{{a, quota}, {meta, quota}, {angolo + mosso, quota}, {b, quota}};
    };
    const struct {
        const char* Caso;
        std::vector<Linea> Prima, Altre;
        std::set<Handle> Chieste;  // by their places
    } casi[] = {
        {"over contour lines", {asse(110)}, curve, {1}},
        {"from before the road", {{{{-50, -9}, 110}, {a, 110}, {angolo, 110}, {b, 110}}}, curve, {1}},
        {"a row from section to section",
         {{{{40, 0}, 100}, {{40, 20}, 98}, {{80, 20}, 98}, {meta, 100}}},
         curve,
         {}},
        {"from the end of another one", {asse(110), {{-90, 0, 110}, {a, 110}}}, curve, {1}},
        {"a corner has moved since", {asse(110, {9, -9})}, {curve[1]}, {1}},
        {"every corner has moved since", {{{a, 110}, {angolo + Punto(9, -9), 110}, {b, 110}}}, curve, {1}},
        {"a parcel that begins at a corner",
         {{{a, 110}, {{0, 50}, 110}, {{90, 50}, 110}, {a, 110}}},
         curve,
         {}},
        {"as single lines", {{{a, 110}, {angolo, 110}}, {{angolo, 110}, {b, 110}}}, curve, {1, 2}},
        {"surveyed", {asse(100)}, rilievo, {}},
        {"surveyed on a crown", {asse(100.4)}, rilievo, {}},
        {"beside a survey", {asse(100.6)}, rilievo, {1}},
        {"on the only contour line", {asse(106.08)}, {curve[0]}, {}},
        {"not quite on it", {asse(106.2)}, {curve[0]}, {1}},
        {"over a survey", {asse(118), asse(100)}, rilievo, {1}},
        {"surveyed on a crest, from row to row",
         {asse(99)},
         {rilievo[0],
          rilievo[3],
          {{0, -8, 97}, {a, 99}},
          {{80, -8, 97}, {meta, 99}, {80, 8, 97}},
          {{140, -8, 97}, {140, 0, 99}},
          {{208, 0, 97}, {angolo, 99}},
          {{208, 100, 97}, {200, 100, 99}},
          {{208, 200, 97}, {b, 99}}},
         {}},
        {"among houses without elevations", {asse(100)}, {{{100, -5, 0}, {100, 5, 0}}}, {}},
        {"without elevations", {asse(0)}, curve, {}},
        {"alone", {asse(110)}, {}, {}},
    };
    InterlocutoreMuto voce;
    for (const auto& caso : casi) {
        ModelloTerreno modello{{}, {"0"}};
        Handle linea = 0;
        for (const auto* linee : {&caso.Prima, &caso.Altre})
            for (const Linea& l : *linee) {
                ++linea;
                for (size_t i = 1; i < l.size(); ++i) modello.Lati.push_back({l[i - 1], l[i], 0, 0, linea});
            }
        EXPECT_EQ(AsseSenzaTerreno(modello, strada, voce), caso.Chieste) << caso.Caso;
    }
}

TEST_F(ProiezioneSuTerreno, GivesNothingWhenTheUserGivesUp) {
    struct : InterlocutoreMuto {
        bool Prosegui(qint64, qint64) override { return false; }
    } smette;
    ModelloTerreno modello = Triangoli(150, 10);
    EXPECT_FALSE(IncontraTerreno(percorso, 1, modello, smette));
    modello.Lati.push_back({{percorso[0].VI, 300}, {percorso[0].VF, 300}, 0, 0, 1});
    EXPECT_FALSE(AsseSenzaTerreno(modello, percorso, smette));
}

TEST(AsseSenzaTerreno, KnowsLinesThatGoOnFromEachOtherThoughACornerHasMoved) {
    Percorso strada;
    for (const auto& [da, fino] : {std::pair(Punto(0, 0), Punto(100, 0)), {{100, 0}, {200, 9}}})
        strada.push_back(ElementoDaGeometria(ElementoPiano::Rettifilo(da, fino), 1));
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer = {{"0"}};
    Penna penna(disegno);
    penna.Polilinea({{{50, -60, 106}}, {{50, 60, 106}}, {{0, 0, 106}}});
    penna.Layer("CURVE"), penna.Linea({-30, 60, 110}, {0, 0, 110}), penna.Layer("0");
    penna.Linea({0, 0, 110}, {100, 0, 110}), penna.Linea({100, 0, 110}, {200, 0, 110});
    penna.Linea({150, -60, 104}, {150, 60, 104});
    penna.Gruppo = 7, penna.Linea({150, 60, 104}, {170, 60, 104}), penna.Gruppo = 0;  // the plan of a road
    penna.Linea({170, 60, 104}, {190, 60, 104});
    InfoEntita faccia;
    faccia.Tipo = 'F',
    faccia.ModificaParti().Lati = {{{0, 0, 110}, {90, 0, 110}}, {{90, 0, 110}, {0, 9, 110}}};
    disegno.Aggiungi(faccia);
    ModelloTerreno modello = LeggiModello(disegno);
    std::set<Handle> tutte;
    for (const LatoTerreno& l : modello.Lati) tutte.insert(l.Linea);
    EXPECT_EQ(tutte.size(), 6u) << "both lines of the axis are one, and 0 stands for the face";
    InterlocutoreMuto voce;
    const std::set<Handle> linee = *AsseSenzaTerreno(modello, strada, voce);
    std::erase_if(modello.Lati, [&](const LatoTerreno& l) { return !linee.contains(l.Linea); });
    EXPECT_EQ(modello.Lati.size(), 2) << "and no line of the terrain at whose end they begin or end";
}

// Where one piece of the axis ends and the next begins, the trace crosses it, too.
TEST_F(ProiezioneSuTerreno, CountsFromTheAxisWhereItsPiecesMeet) {
    percorso = AsseDiEsempio();
    PuntiSezione punti;
    const TracciaTronco traccia(percorso, 1);
    for (const double progressiva : traccia.PuntiNotevoli())
        if (const auto posto = traccia.In(progressiva)) CreaSezione(percorso, punti, {}, *posto, 50, {}, {});
    for (ElementoPercorso& e : percorso)  // as somebody has typed it
        if (e.Tipo == Elemento::Sezione) e.VC = Punto3(Punto(e.VC) + (Punto(e.VF) - e.VI) * 0.01, SenzaQuota);
    ModelloTerreno modello{{}, {"RETE"}};
    for (double nord = 4869900; nord < 4870600; nord += 5)
        modello.Lati.push_back({{1650000, nord, 100}, {1651400, nord + 3, 100}, 0});
    InterlocutoreMuto voce;
    const auto terreno = IncontraTerreno(percorso, 1, modello, voce);
    ASSERT_TRUE(terreno);
    ASSERT_GT(terreno->Sezioni.size(), 15u);
    for (const TerrenoIncontrato::Sezione& s : terreno->Sezioni) {
        double da = 0, a = 0;
        for (const RPSez& p : s.Punti) da = std::min(da, p.DAsse), a = std::max(a, p.DAsse);
        EXPECT_NEAR(da, -25, 0.001) << percorso[s.Riga].Progres;
        EXPECT_NEAR(a, 25, 0.001) << percorso[s.Riga].Progres;
    }
}

// The traces of a hairpin meet its other leg, and another road; one waits beyond the end of its axis.
TEST_F(ProiezioneSuTerreno, CountsFromItsOwnPlaceOnTheAxis) {
    StradaDiProva strada;
    strada.Pezzo(60).Pezzo(5 * PiGreco, 0.2, 0.2).Pezzo(60);
    percorso = strada.Righe;
    for (const double dove : {20, 50, 90, 125}) Sezione(dove);
    const ElementoPercorso attende = Testa(20);
    percorso.push_back(
        ElementoDaGeometria(ElementoPiano::Rettifilo(Origine + Punto(-90, -6), Origine + Punto(90, -6)), 2));
    ElementoPercorso& s = percorso.emplace_back(attende);
    s.CodSez = 7, s.Progres = -30;
    for (CapoElemento* capo : {&s.VI, &s.VC, &s.VF}) capo->Est -= 50;
    OrdinaProfilo(percorso);
    ModelloTerreno modello{{}, {"CURVE"}};
    for (double nord = -30; nord < 40; nord += 3)
        modello.Lati.push_back({{Origine + Punto(-90, nord), 300}, {Origine + Punto(90, nord), 300}, 0});
    Proietta(modello);
    for (const int sezione : {7, 20, 50, 90, 125}) {
        EXPECT_NEAR(Punti(sezione).front().DAsse, -15, 1e-6) << sezione;
        EXPECT_NEAR(Punti(sezione).back().DAsse, 15, 1e-6) << sezione;
    }
}

// A survey goes from section to section, and what it means to be on one of them is never exact.
TEST_F(ProiezioneSuTerreno, HalfAMillimetreChangesNothing) {
    const auto quota = [](double est, double nord) { return 300 + 0.3 * est + 0.1 * nord; };
    const Percorso prima = percorso;
    for (const double avanti : {-0.0005, 0.0, 0.0005})
        for (const double accanto : {-0.0005, 0.0, 0.0005}) {
            percorso = prima, sezioni.clear();
            ModelloTerreno modello{{}, {"RILIEVO"}};
            // Lines along the road that begin at its first section; the one in the middle is the old axis.
            for (const double nord : {5, 12, 20, 28, 35})
                for (int i = 0; i < 5; ++i) {
                    const auto vertice = [&](int n) {
                        const Punto p(38 + avanti + 4 * n, nord + (n % 2 ? accanto : -accanto));
                        return Punto3(Origine + p, quota(4 * n, nord));
                    };
                    modello.Lati.push_back({vertice(i), vertice(i + 1), 0});
                }
            // One along the section.
            for (const double nord : {9, 16, 24}) {
                const double dopo = nord + (nord == 9 ? 7 : 8);
                modello.Lati.push_back({Punto3(Origine + Punto(38 - accanto, nord), quota(0, nord)),
                                        Punto3(Origine + Punto(38 + accanto, dopo), quota(0, dopo)), 0});
            }
            Proietta(modello);
            std::vector<std::pair<double, double>> punti, attesi;
            for (const RPSez& p : Punti(33))
                if (p.Quota) punti.push_back({std::round(p.DAsse * 100) / 100, *p.Quota});
            for (const double nord : {35, 32, 28, 24, 20, 16, 12, 9, 5})
                attesi.push_back({20 - nord, quota(0, nord)});
            EXPECT_EQ(punti, attesi) << avanti << ' ' << accanto;
            std::vector<double> profilo;
            for (const ElementoPercorso& e : percorso)
                if (e.Tipo == Elemento::Punto) profilo.push_back(*e.VC.Quota);
            EXPECT_EQ(profilo, (std::vector<double>{quota(4, 20), quota(8, 20), quota(12, 20), quota(16, 20),
                                                    quota(20, 20)}))
                << "the first one is that of the section";
        }
}

TEST_F(ProiezioneSuTerreno, ALineAlongTheWholeRoadReachesItsEnds) {
    percorso = {ElementoDaGeometria(ElementoPiano::Rettifilo(Origine, Origine + Punto(60, 0)), 1)};
    for (const double da : {-0.0005, 0.0, 0.0005})
        for (const double a : {-0.0005, 0.0, 0.0005}) {
            const LatoTerreno linea{{Origine + Punto(-20, da), 300}, {Origine + Punto(80, a), 310}, 0};
            const auto terreno = IncontraTerreno(percorso, 1, {{linea}, {"RILIEVO"}}, voce);
            ASSERT_EQ(terreno->Punti.size(), 2u) << da << ' ' << a;
            EXPECT_NEAR(terreno->Punti[0].Dove.Quota, 302, 1e-6);
            EXPECT_NEAR(terreno->Punti[1].Dove.Quota, 308, 1e-6);
        }
}

TEST_F(ProiezioneSuTerreno, MeetsEveryLineWhereItPasses) {
    ModelloTerreno modello{{}, {"FIANCO", "ASSE", "LONTANO", "MURO", "CAPO"}};
    const auto linea = [&](Punto da, Punto a, double quota) {
        const int layer = int(std::min(modello.Lati.size(), size_t(4)));
        modello.Lati.push_back({{Origine + da, quota}, {Origine + a, quota}, layer});
    };
    linea({30, 25}, {50, 26}, 301);   // only a section meets it
    linea({10, 20}, {150, 40}, 302);  // begins on the road, which comes back to it in its bend
    linea({30, 80}, {50, 80}, 303);
    linea({20, 10}, {20, 30}, 304), linea({20, 10}, {20, 30}, 307);
    linea({42, 19.992}, {62, 20.008}, 306);           // along the road, not quite on it
    for (const double accanto : {-0.0005, 0.0005}) {  // where the section ends
        linea({30, 5 + accanto}, {50, 5 + accanto}, 305);
        const TerrenoIncontrato terreno = *IncontraTerreno(percorso, TuttiITronchi, modello, voce);
        EXPECT_EQ(terreno.Layer, (std::set{0, 1, 3, 4}));
        std::vector<double> quote;
        for (const PuntoProfilo& p : terreno.Punti) quote.push_back(p.Dove.Quota);
        EXPECT_EQ(quote, (std::vector<double>{302, 304, 307, 302}));
        EXPECT_EQ(terreno.Sezioni.front().Punti.back().Quota, 305) << accanto;
        modello.Lati.pop_back();
    }
}

// Its foot and its top were drawn at one place, in either order.
TEST_F(ProiezioneSuTerreno, AnUprightWallStandsOnItsFoot) {
    struct Caso {
        std::vector<std::pair<double, double>> Terreno;  // beside the wall
        std::vector<double> Quote;                       // from the left, the axis among them
        double SulProfilo = SenzaQuota, Nord = 25;       // the road lies at 20
    };
    const Caso casi[] = {{{{32, 300}, {12, 303}}, {300, 300, 303, 303, 303}},
                         {{{12, 300}}, {303, 300, 300, 300}},
                         {{{12, 303}}, {300, 303, 303, 303}},
                         {{}, {300, 303, 303}, 303},
                         {{}, {303, 300, 300}, 300},
                         {{{32, 300}}, {300, 300, 300, 303}, SenzaQuota, 15}};
    for (const Caso& caso : casi)
        for (const double prima : {300.0, 303.0}) {
            ModelloTerreno modello{{}, {"MURO"}};
            const auto linea = [&](double nord, double quota) {
                modello.Lati.push_back(
                    {{Origine + Punto(20, nord), quota}, {Origine + Punto(50, nord), quota}, 0});
            };
            for (const auto& [nord, quota] : caso.Terreno) linea(nord, quota);
            linea(caso.Nord, prima), linea(caso.Nord, 603 - prima);
            if (const double qui = caso.SulProfilo, altra = 603 - qui; HaQuota(qui))  // behind another wall
                for (const auto& [est, quota] : {std::pair(30, altra), {36, qui}, {36, altra}, {40, qui}})
                    modello.Lati.push_back(
                        {{Origine + Punto(est, 19), quota}, {Origine + Punto(est, 21), quota}, 0});
            for (const Proiezione cosa : {Proiezione::Tutto, Proiezione::SoloNuovi}) {
                sezioni.clear();
                Proietta(modello, {cosa});
                std::vector<double> quote;
                for (const RPSez& p : Punti(33))
                    if (p.Quota) quote.push_back(*p.Quota);
                EXPECT_EQ(quote, caso.Quote) << prima;
            }
        }
}

TEST_F(ProiezioneSuTerreno, SeesContourLinesAsTheyBend) {
    constexpr double Cima = 500, Pendenza = 0.4;
    Disegno disegno;
    disegno.ModificaTabelle().ListaLayer = {{"CURVE"}};
    // Beside the road stands a small hill, whose lines begin just behind the trace of a section.
    const Punto poggio = Origine + Punto(38, 33);
    for (const double raggio : {3, 6, 9}) {
        const double da = 3 * PiGreco / 2 + 0.01;
        Penna(disegno).Arco({poggio, raggio, da, da + 2 * PiGreco}, Cima - Pendenza * raggio);
    }
    Proietta(LeggiModello(disegno));
    std::vector<double> distanze;
    for (const RPSez& p : Punti(33))
        if (p.Punto == "0") distanze.push_back(std::round(p.DAsse * 100) / 100);
    EXPECT_EQ(distanze, (std::vector<double>{-10, -7, -4}));
    disegno.Carica({});

    const Punto centro = Origine + Punto(30, 8);
    for (int raggio = 3; raggio < 100; raggio += 3) {
        const double quota = Cima - Pendenza * raggio;
        const Punto capo = Direzione(raggio) * raggio;
        InfoEntita e;
        if (raggio % 2) {  // exploded
            e.Tipo = 'A', e.Punto1 = Punto3(centro, quota), e.Misura = raggio;
            e.Angolo1 = raggio, e.Angolo2 = e.Angolo1 + 3 * PiGreco / 2;
            disegno.Aggiungi(e);
            e.Angolo1 = std::exchange(e.Angolo2, raggio + 2 * PiGreco);
            disegno.Aggiungi(e);
            continue;
        }
        e.Tipo = 'O';
        // Three quarters of the circle in one side, the rest in another one.
        e.ModificaParti().Vertici = {
            {Punto3(centro + capo, quota), std::tan(3 * PiGreco / 8)},
            {Punto3(centro + Punto(capo.Nord, -capo.Est), quota), std::tan(PiGreco / 8)},
            {Punto3(centro + capo, quota)}};
        disegno.Aggiungi(e);
    }
    Proietta(LeggiModello(disegno));
    int punti = 0;
    const auto controlla = [&](Punto p, double quota) {
        EXPECT_NEAR(quota, Cima - Pendenza * Distanza2D(p, centro), Pendenza * 0.005 + 1e-6);
        ++punti;
    };
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Punto) controlla(e.VC, *e.VC.Quota);
    for (const int sezione : {33, 90})
        for (const RPSez& p : Punti(sezione))
            if (p.Punto == "0") controlla(p.InPianta(), *p.Quota);
    EXPECT_GT(punti, 40);
    const auto conSezioni = IncontraTerreno(percorso, 1, LeggiModello(disegno), voce)->Punti.size();
    std::erase_if(percorso, [](const ElementoPercorso& e) { return e.Tipo == Elemento::Sezione; });
    EXPECT_EQ(IncontraTerreno(percorso, 1, LeggiModello(disegno), voce)->Punti.size(), conSezioni);
}

// Vertices stand where sections do, and the ground of both is one.
TEST_F(ConLavoro, TheSameGroundAgainChangesNothingAndAsksNothing) {
    ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
    const auto cambia = [&](const auto& come) {
        StradaInModifica strada;
        if (!strada.Apri(Prova, "prova", Voce)) return false;
        come(strada.Ora);
        return strada.Salva(Voce);
    };
    ASSERT_TRUE(cambia([](Strada& s) {
        std::vector<ElementoPercorso> vertici;
        for (const ElementoPercorso& e : s.Percorso) {
            if (e.Tipo != Elemento::Sezione || e.CodSez % 5 != 0) continue;
            ElementoPercorso& v = vertici.emplace_back();
            v.Tratto = e.Tratto, v.Tipo = Elemento::Vertice, v.Sottotipo = "X", v.Progres = e.Progres;
            v.VC = e.VC;
        }
        InserisciPunti(s.Percorso, s.Tronchi, vertici);
    }));
    const Asse asse(Letti<ElementoPercorso>(ArchivioPercorso));
    const auto terreno = [&](double progressiva, double accanto) {
        const Asse::Posto posto = *asse.In(progressiva);
        const Punto p = posto.Punto + Direzione(posto.Direzione + PiGreco / 2) * accanto;
        return Punto3(p, 140 + 4 * std::sin(p.Est / 17) + 3 * std::cos(p.Nord / 11));
    };
    for (const double ogni : {7.3, 37.0, 1100.0}) {  // lines across the road, besides those along it
        ModelloTerreno modello{{}, {"RILIEVO"}};
        for (const double accanto : {-9.0, -4.0, 3.0, 8.0})
            for (double da = 0; da < 1220; da += 12)
                modello.Lati.push_back(
                    {terreno(da, accanto), terreno(std::min(da + 12, 1229.0), accanto), 0});
        for (double da = 20; da < 1220; da += ogni)
            modello.Lati.push_back({terreno(da, -6), terreno(da + 3, 7), 0});
        Percorso percorso;
        PuntiSezione punti;
        for (int volta = 0; volta < 3; ++volta) {
            Voce.Messaggi.clear();
            if (volta == 0) Voce.Risposte = {RispostaSi};  // the surveyed ground gives way
            ASSERT_TRUE(cambia([&](Strada& s) {
                const auto incontrato = IncontraTerreno(s.Percorso, TuttiITronchi, modello, Voce);
                ScriviTerreno(*incontrato, {.AncheAltriStrati = false}, s.Tronchi, s.Percorso, s.Punti);
            }));
            const Percorso prima = std::exchange(percorso, Letti<ElementoPercorso>(ArchivioPercorso));
            const PuntiSezione puntiPrima = std::exchange(punti, Letti<RPSez>(ArchivioSezioni));
            if (volta == 0) continue;
            EXPECT_TRUE(Voce.Messaggi.empty()) << Voce.Messaggi.front().toStdString();
            EXPECT_TRUE(percorso == prima) << ogni << ", time " << volta + 1;
            EXPECT_TRUE(punti == puntiPrima) << ogni << ", time " << volta + 1;
        }
        for (const ElementoPercorso& v : percorso)
            for (const ElementoPercorso& s : percorso)
                if (v.Sottotipo == "X" && s.Tipo == Elemento::Sezione && s.Progres == v.Progres) {
                    EXPECT_EQ(v.VC.Quota, s.VC.Quota) << ogni << ", at " << v.Progres;
                }
    }
}
