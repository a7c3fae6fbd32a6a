#include "design/route/road.h"

#include <QtCore/QDir>
#include <QtCore/QThread>
#include <random>

#include "cad/geometry/angles.h"
#include "design/curves/constructions.h"
#include "design/curves/corners.h"
#include "design/profile/grade_lines.h"
#include "design/profile/profile_edits.h"
#include "design/route/axis.h"
#include "design/route/road_losses.h"
#include "design/route/route_edits.h"
#include "jobs/archives/polygonal.h"
#include "jobs/layers.h"
#include "platform/safe_file.h"
#include "support/full_disk.h"
#include "support/other_process.h"
#include "support/test_job.h"

namespace {

// The shipped job: curves, a grade line with vertical curves, 50 surveyed sections with their design.
class StradaDelLavoro : public ConLavoro {
 protected:
    void SetUp() override {
        ConLavoro::SetUp();
        ASSERT_TRUE(CopiaFileLavoro({TRELVO_DATA "/Dati/", "ESEMPIO"}, Prova));
    }

    Strada Letta() {
        StradaInModifica strada;
        EXPECT_TRUE(strada.Apri(Prova, "lettura", Voce));
        return strada.Ora;
    }
    template <class F>
    bool Cambia(F cambia, const ModoSalva& modo = {}) {
        StradaInModifica strada;
        EXPECT_TRUE(strada.Apri(Prova, "prova", Voce));
        cambia(strada.Ora);
        return strada.Salva(Voce, modo);
    }
    static ElementoPercorso& Sezione(Strada& strada, int codice) {
        return *std::ranges::find_if(strada.Percorso, [=](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Sezione && e.CodSez == codice;
        });
    }
    // The point on the axis.
    static RPSez& Asse(Strada& strada, int sezione, int strato) {
        return *std::ranges::find_if(strada.Punti, [=](const RPSez& p) {
            return p.Sezione == sezione && p.Strato == strato && p.SullAsse();
        });
    }
    static bool HaPunti(const Strada& strada, int sezione) {
        return std::ranges::find(strada.Punti, sezione, &RPSez::Sezione) != strada.Punti.end();
    }
    static std::optional<double> Quota(Strada strada, int sezione, int strato) {
        return Asse(strada, sezione, strato).Quota;
    }
    static void ScriviQuota(Strada& strada, int sezione, int strato, std::optional<double> quota) {
        Asse(strada, sezione, strato).Quota = quota;
    }
};

}  // namespace

TEST_F(StradaDelLavoro, GroundOnTheAxisIsOneWhereverItIsChanged) {
    ASSERT_TRUE(Cambia([](Strada& s) { ScriviQuota(s, 5, StratoTerreno, 123.456); }));
    Strada strada = Letta();
    EXPECT_EQ(Sezione(strada, 5).VC.Quota, 123.456) << "typed in the section";
    ASSERT_TRUE(Cambia([](Strada& s) { Sezione(s, 5).VC.Quota = 124.5; }));
    EXPECT_EQ(Quota(Letta(), 5, StratoTerreno), 124.5) << "typed in the profile";
    // Another change brings neither back.
    ASSERT_TRUE(Cambia([](Strada& s) { Sezione(s, 9).Nota = "nota"; }));
    strada = Letta();
    EXPECT_EQ(Sezione(strada, 5).VC.Quota, 124.5);
    EXPECT_EQ(Quota(strada, 5, StratoTerreno), 124.5);
    // The corner with which the road begins stands at the first section.
    const auto angolo = [](Strada& s) -> ElementoPercorso& {
        return *std::ranges::find(s.Percorso, Elemento::Vertice, &ElementoPercorso::Tipo);
    };
    ASSERT_TRUE(Cambia([](Strada& s) { ScriviQuota(s, 1, StratoTerreno, 119); }));
    strada = Letta();
    EXPECT_EQ(angolo(strada).VC.Quota, 119);
    ASSERT_TRUE(Cambia([&](Strada& s) { angolo(s).VC.Quota = 120; }));
    EXPECT_EQ(Quota(Letta(), 1, StratoTerreno), 120);
    ASSERT_TRUE(Cambia([&](Strada& s) { angolo(s).VC.Quota.reset(), angolo(s).Gener = DaProiezione; }));
    EXPECT_EQ(Quota(Letta(), 1, StratoTerreno), 120) << "projected ground was lost with a move";
    ASSERT_TRUE(Cambia([&](Strada& s) {
        ElementoPercorso nuovo = angolo(s);
        nuovo.Gener = "M", nuovo.VC.Quota.reset(), nuovo.Origine = {};
        s.Percorso.insert(s.Percorso.begin(), nuovo);
    }));
    EXPECT_EQ(Quota(Letta(), 1, StratoTerreno), 120) << "another vertex there has no elevation yet";
    ASSERT_TRUE(Cambia([&](Strada& s) { angolo(s).VC.Quota.reset(); }));
    EXPECT_EQ(Quota(Letta(), 1, StratoTerreno), std::nullopt) << "this one was deleted";
    // A point that loses its elevation leaves the one of the profile.
    ASSERT_TRUE(Cambia([](Strada& s) { ScriviQuota(s, 5, StratoTerreno, {}); }));
    strada = Letta();
    EXPECT_EQ(Sezione(strada, 5).VC.Quota, 124.5);
    EXPECT_TRUE(Voce.Messaggi.empty());
}

TEST_F(StradaDelLavoro, SectionsStayOnTheAxis) {
    const ::Asse asse(Letta().Percorso, 1);
    // The first one can't go further back than the road.
    for (const auto& [sezione, scarto] : {std::pair(17, Punto{3, 0}), {17, {0, 3}}, {1, {-3, 0}}}) {
        Punto era;
        ASSERT_TRUE(Cambia([&](Strada& s) {
            ElementoPercorso& e = Sezione(s, sezione);
            era = e.VC;
            e.VC.Est += scarto.Est, e.VC.Nord += scarto.Nord;
        }));
        Strada dopo = Letta();
        const ElementoPercorso& e = Sezione(dopo, sezione);
        const auto piede = asse.ProiettaVicina(e.VC);
        ASSERT_TRUE(piede);
        EXPECT_NEAR(piede->Scarto, 0, 0.002);
        EXPECT_NEAR(piede->Progressiva, e.Progres, 0.002);
        EXPECT_LE(Distanza2D(e.VC, era), 3);
    }
}

// Two lots of 200 m, and a section of the first that is given to the second, or the other way round.
TEST_F(StradaDelLavoro, ASectionGivenToTheNextLotComesToItsNearEnd) {
    const struct {
        int Tronco;
        double Progressiva, Attesa;
        bool Chiede = false, ConAsse = true;  // its own stretch
    } casi[] = {{1, 199.99, 0},      {1, 199.91, 0},     {2, 0.05, 200},
                {1, 190, -10, true}, {2, 30, 230, true}, {1, 190, 190, false, false}};
    for (const auto& caso : casi) {
        SCOPED_TRACE(caso.Progressiva);
        Percorso percorso;
        for (const int tronco : {1, 2})
            if (caso.ConAsse || tronco != caso.Tronco)
                percorso.push_back(ElementoDaGeometria(
                    ElementoPiano::Rettifilo({300.0 + 200 * tronco, 0}, {500.0 + 200 * tronco, 0}), tronco));
        ElementoPercorso sezione;
        sezione.Tratto = caso.Tronco, sezione.Tipo = Elemento::Sezione, sezione.CodSez = 6;
        sezione.Progres = caso.Progressiva, sezione.VC.Est = 300 + 200 * caso.Tronco + caso.Progressiva;
        percorso.insert(percorso.begin() + caso.Tronco, sezione);
        ArchiviaTronchi({{1, "A"}, {2, "B", "", 200}});
        Archivia(ArchivioPercorso, percorso);
        Archivia(ArchivioSezioni, PuntiSezione());
        Voce.Messaggi.clear(), Voce.Risposte = {RispostaSi};
        ASSERT_TRUE(Cambia([&](Strada& s) { Sezione(s, 6).Tratto = 3 - caso.Tronco; }));
        EXPECT_EQ(Voce.Messaggi.size(), caso.Chiede);
        Strada dopo = Letta();
        EXPECT_NEAR(Sezione(dopo, 6).Progres, caso.Attesa, 1e-6);
        EXPECT_EQ(SezioniInAttesa(dopo.Percorso).contains(6), caso.Chiede) << "no bill counts it there";
        // Who is waiting isn't asked about again, and comes back.
        Voce.Messaggi.clear();
        ASSERT_TRUE(Cambia([](Strada& s) { Sezione(s, 6).Nota = "nota"; }));
        ASSERT_TRUE(Cambia([&](Strada& s) { Sezione(s, 6).Tratto = caso.Tronco; }));
        EXPECT_TRUE(Voce.Messaggi.empty());
        dopo = Letta();
        EXPECT_NEAR(Sezione(dopo, 6).Progres, caso.Progressiva, caso.Chiede ? 1e-6 : 0.1);
    }
}

TEST_F(StradaDelLavoro, GroundTypedByItsDistanceIsNamedWhereTheAxisMoves) {
    Strada prima = Letta();
    for (RPSez& p : prima.Punti)
        if (p.Strato == StratoTerreno && (p.Sezione == 3 || p.Sezione == 4)) p.Est = p.Nord = 0;
    Strada dopo = prima;
    Sezione(dopo, 4).VC.Nord += 5, Sezione(dopo, 5).VC.Nord += 5;
    const QStringList avvisi = AvvisiAsseSpostato(prima, dopo);
    ASSERT_EQ(avvisi.size(), 1);
    EXPECT_TRUE(avvisi[0].endsWith("va misurato o proiettato di nuovo: sezione 4"))
        << avvisi[0].toStdString();
}

// Beside a survey that reaches the section from one side only nobody knows the ground on the axis: what is
// filled in between others stays in the profile, and what was typed counts.
TEST_F(StradaDelLavoro, GroundThatWasFilledInIsNoneOfAFarSection) {
    const auto sullAsse = [&](int sezione) {
        Strada strada = Letta();
        return std::ranges::count_if(strada.Punti, [=](const RPSez& p) {
            return p.Sezione == sezione && p.Strato == StratoTerreno && p.SullAsse() && p.Quota;
        });
    };
    const auto livellette = [](Strada& s, double alza) {
        for (ElementoPercorso& e : s.Percorso)
            if (e.Liv == 1 && e.Progres > 1) *e.QProg += alza;
        EXPECT_EQ(CalcolaLivellette(s.Percorso, 1, "", ""), "");
    };
    ASSERT_TRUE(Cambia(
        [](Strada& s) {
            std::erase_if(s.Punti, [](const RPSez& p) {
                const bool via = (p.SullAsse() && p.Sezione != 24) || (p.Sezione != 25 && p.DAsse > 0);
                return p.Strato == StratoTerreno && p.Sezione >= 20 && p.Sezione <= 25 && via;
            });
            ScriviQuota(s, 24, StratoTerreno, {});  // as a section that was moved there has it
            for (int codice = 20; codice <= 25; ++codice) Sezione(s, codice).VC.Quota.reset();
        },
        {.Dette = PerditaStrada}));
    for (const double alza : {0.0, 0.1, 0.1}) {
        ASSERT_TRUE(Cambia([&](Strada& s) { livellette(s, alza); }));
        for (const int codice : {20, 22, 24}) EXPECT_EQ(sullAsse(codice), 0) << codice << ' ' << alza;
    }
    EXPECT_EQ(sullAsse(25), 1) << "between measured points on both sides";
    ASSERT_TRUE(Cambia([&](Strada& s) {
        Sezione(s, 22).VC.Quota = 141;
        livellette(s, 0.1);
    }));
    EXPECT_EQ(sullAsse(22), 1);
    EXPECT_EQ(sullAsse(23), 0);
}

// What a projection has made another one may replace, but not what was typed over it.
TEST_F(StradaDelLavoro, GroundTypedOverAProjectionGoesOnlyAfterAQuestion) {
    const auto proietta = [](Strada& s) {
        for (RPSez& p : s.Punti)
            if (p.Strato == StratoTerreno) p.Origin = TerrenoProiettato;
    };
    ASSERT_TRUE(Cambia(proietta, {.Dette = PerditaStrada}));
    EXPECT_TRUE(Cambia(proietta));
    ASSERT_TRUE(Cambia([](Strada& s) { Sezione(s, 5).VC.Quota = 124.5; }));
    EXPECT_TRUE(Voce.Messaggi.empty());
    Voce.Risposte = {RispostaNo};
    EXPECT_FALSE(Cambia(proietta));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("punti di terreno delle sezioni: 1"));
}

TEST_F(StradaDelLavoro, TheDesignFollowsTheGradeLineAndATypedOneAfterAQuestion) {
    const auto costruito = [](Strada& s, int posto) -> RPSez& {
        return *std::ranges::find_if(s.Punti, [=](const RPSez& p) mutable {
            return p.Sezione == 20 && p.Autore() == AutorePunto::Progetto && !p.SullAsse() && posto-- == 0;
        });
    };
    ASSERT_TRUE(Cambia([&](Strada& s) { costruito(s, 1).Nota = NotaBonifica.toString(); }));
    Strada prima = Letta();
    const auto alza = [](Strada& s) {
        for (ElementoPercorso& e : s.Percorso)
            if (e.Liv == 1) *e.QProg += 1;
    };
    ASSERT_TRUE(Cambia(alza));
    Strada dopo = Letta();
    ASSERT_EQ(prima.Punti.size(), dopo.Punti.size());
    for (const int sezione : {1, 20, 33, 50})
        EXPECT_NEAR(*Quota(dopo, sezione, StratoProgetto) - *Quota(prima, sezione, StratoProgetto), 1, 0.0011)
            << sezione;
    // What is built rises as a whole, but for a reclamation: that lies on the ground.
    for (const auto& [posto, di] : {std::pair(0, 1), {1, 0}})
        EXPECT_NEAR(*costruito(dopo, posto).Quota - *costruito(prima, posto).Quota, di, 0.0011) << posto;

    // Typed: it stays until the user says otherwise.
    const double giusta = *Quota(dopo, 20, StratoProgetto);
    for (const auto& [risposta, attesa] : {std::pair(RispostaNo, giusta + 5), {RispostaSi, giusta}}) {
        Voce.Risposte = {risposta};
        Voce.Messaggi.clear();
        ASSERT_TRUE(Cambia([&](Strada& s) {
            Asse(s, 20, StratoProgetto).Origin.clear();
            ScriviQuota(s, 20, StratoProgetto, giusta + (risposta == RispostaNo ? 5 : 6));
        }));
        EXPECT_EQ(Voce.Messaggi.size(), 1u);
        EXPECT_NEAR(*Quota(Letta(), 20, StratoProgetto), attesa, 0.0011);
    }

    // Nobody typed what an older projection has put there.
    Voce.Messaggi.clear();
    ASSERT_TRUE(Cambia([&](Strada& s) {
        Asse(s, 20, StratoProgetto).Origin = TerrenoProiettato;
        ScriviQuota(s, 20, StratoProgetto, giusta + 0.3);
    }));
    EXPECT_TRUE(Voce.Messaggi.empty());
    EXPECT_NEAR(*Quota(Letta(), 20, StratoProgetto), giusta, 0.0011);
}

TEST_F(StradaDelLavoro, VerticalCurvesPushedOverEachOtherAreToldOnce) {
    const auto tocca = [](const QString& m) { return m.contains("tocca quella vicina"); };
    for (const auto& [quota, dette] : {std::pair(200, 1), {201, 0}, {147, 0}, {200, 1}}) {
        Voce.Messaggi.clear();
        ASSERT_TRUE(Cambia([quota = quota](Strada& s) {
            for (ElementoPercorso& e : s.Percorso) {
                if (e.Altimetrico()) e.Tipo = Elemento::Curva, e.Raggio = 2000;
                if (e.Liv == 1 && e.Progres == 800) e.QProg = quota;
            }
        }));
        EXPECT_EQ(std::ranges::count_if(Voce.Messaggi, tocca), dette) << quota;
    }
}

TEST_F(StradaDelLavoro, TheAxisGetsNoHoleUnsaid) {
    const Strada prima = Letta();
    const auto taglia = [](Strada& s) {
        std::erase_if(s.Percorso, [](const ElementoPercorso& e) {  // the second one
            return e.Tipo == Elemento::Rettifilo && int(e.Progres) == 351;
        });
    };
    EXPECT_FALSE(Cambia(taglia));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("L'asse resta interrotto"));
    EXPECT_EQ(Letta().Percorso, prima.Percorso);
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(Cambia(taglia, {.AncheConBuchi = true}));
    // It was there before: nobody is asked again.
    Voce.Messaggi.clear();
    EXPECT_TRUE(Cambia([](Strada& s) { Sezione(s, 9).Nota = "nota"; }));
    EXPECT_TRUE(Voce.Messaggi.empty());
    // What stood there waits for the straight to come back.
    const auto stannoFermi = [&] {
        Strada strada = Letta(), era = prima;
        for (const int sezione : {5, 16, 17, 40}) {
            EXPECT_NEAR(Sezione(strada, sezione).Progres, Sezione(era, sezione).Progres, 1e-5) << sezione;
            EXPECT_EQ(Punto(Sezione(strada, sezione).VC), Punto(Sezione(era, sezione).VC)) << sezione;
        }
    };
    stannoFermi();
    EXPECT_TRUE(Cambia([](Strada& s) {
        const auto dopo = std::ranges::find_if(
            s.Percorso, [](const ElementoPercorso& e) { return e.DelPiano() && e.Progres > 400; });
        InserisciRettifilo(s.Percorso, s.Tronchi, int(dopo - s.Percorso.begin()), Posto::Qui);
    }));
    stannoFermi();
    EXPECT_TRUE(BuchiNuovi({}, Letta().Percorso).empty());
}

TEST_F(StradaDelLavoro, TheAxisGetsNoKinkUnsaid) {
    // A flatter arc between the same ends.
    const auto spiana = [](Strada& s) {
        const auto curva = std::ranges::find_if(
            s.Percorso, [](const ElementoPercorso& e) { return e.DelPiano() && e.Tipo == Elemento::Curva; });
        const ElementoPiano arco = *GeometriaElemento(*curva);
        const Punto corda = arco.Fine() - arco.Inizio();
        const double k = arco.CurvaturaInizio() / 2, meta = std::asin(Lunghezza(corda) * k / 2);
        const ElementoPercorso nuova = ElementoDaGeometria(
            ElementoPiano::Arco(arco.Inizio(), AngoloVettore(corda) - meta, 2 * meta / k, k), curva->Tratto);
        curva->VC = nuova.VC, curva->CC = nuova.CC, curva->Raggio = nuova.Raggio;
        curva->ViAng = nuova.ViAng, curva->VfAng = nuova.VfAng;
    };
    EXPECT_FALSE(Cambia(spiana));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_EQ(Voce.Messaggi[0].count("piega di "), 2) << Voce.Messaggi[0].toStdString();
    // A corner without a curve is none.
    Voce.Messaggi.clear();
    EXPECT_TRUE(Cambia(
        [](Strada& s) {
            const auto curva = std::ranges::find(s.Percorso, Elemento::Curva, &ElementoPercorso::Tipo);
            s.Percorso = *TogliCurva(s.Percorso, s.Tronchi, int(curva - s.Percorso.begin()));
        },
        {.Dette = PerditaStrada}));
    EXPECT_TRUE(Voce.Messaggi.empty());
}

TEST_F(StradaDelLavoro, WhatGoesIsNamedAndTakesAlongWhatBelongsToIt) {
    const auto togli = [](Strada& s) {
        std::erase_if(s.Percorso, [](const ElementoPercorso& e) { return e.CodSez == 5 || e.CodSez == 6; });
    };
    EXPECT_FALSE(Cambia(togli));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("sezioni: 2\npunti di terreno delle sezioni: "));
    EXPECT_TRUE(HaPunti(Letta(), 5));
    Voce.Risposte = {RispostaSi};
    EXPECT_TRUE(Cambia(togli));
    const Strada dopo = Letta();
    EXPECT_FALSE(HaPunti(dopo, 5));
    EXPECT_FALSE(dopo.Assegnate.contains(5));
    EXPECT_TRUE(dopo.Assegnate.contains(7));
}

TEST_F(StradaDelLavoro, ClothoidsBetweenTwoCurvesTakeNoneAway) {
    const auto costruisci = [this](int codice, char tipo, int quale) {
        EXPECT_TRUE(Cambia([=](Strada& s) {
            std::vector<int> righe;
            for (int riga = 0; riga < int(s.Percorso.size()); ++riga)
                if (s.Percorso[riga].Tipo == tipo) righe.push_back(riga);
            const EsitoCurva esito = GenereDiCurva(codice).Costruisci(
                {s.Percorso, s.Tronchi, s.Percorso[righe[quale]].VC, righe[quale], {}, {120}});
            EXPECT_TRUE(esito) << esito.Motivo.toStdString();
            s.Percorso = esito.Dopo;
        }));
    };
    costruisci(2032, Elemento::Vertice, 1);
    costruisci(2032, Elemento::Vertice, 2);
    costruisci(2083, Elemento::Rettifilo, 1);
    EXPECT_TRUE(Voce.Messaggi.empty());
    EXPECT_FALSE(Cambia([](Strada& s) {
        const auto curva = std::ranges::find(s.Percorso, Elemento::Curva, &ElementoPercorso::Tipo);
        s.Percorso = *TogliCurva(s.Percorso, s.Tronchi, int(curva - s.Percorso.begin()));
    }));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("curve: 1\n"));
}

TEST_F(StradaDelLavoro, StretchesAreStoredWithTheRoute) {
    ASSERT_TRUE(Cambia([](Strada& s) { s.Tronchi[0].ProgInizio = 1000; }));
    Strada strada = Letta();
    EXPECT_NEAR(Sezione(strada, 1).ProgTot - Sezione(strada, 1).Progres, 1000, 1e-6);
    EXPECT_EQ(CaricaTronchi(Prova)[0].ProgInizio, 1000);
    EXPECT_EQ(Letti<VerticePoligonale>(ArchivioPoligonale)[0].ProgTot, 1000);

    std::vector<VerticePoligonale> vertici(2);
    vertici[0].Tratto = 1, vertici[1].Tratto = 2;
    Archivia(ArchivioPoligonale, vertici);
    ASSERT_TRUE(Cambia([](Strada& s) { s.Tronchi = {{2, "Altro"}}; }, {.TronchiDetti = {1}}));
    strada = Letta();
    EXPECT_TRUE(strada.Percorso.empty());
    EXPECT_TRUE(strada.Punti.empty());
    EXPECT_EQ(Letti<VerticePoligonale>(ArchivioPoligonale).size(), 1u);
}

// ---- other programs

// Stores the road again and again, each time all elevations of the ground higher, until it is killed.
TEST(AltraStrada, DISABLED_StoresWithoutEnd) {
    const QString cartella = qEnvironmentVariable("PROVA");
    ImpostaCartelle(TRELVO_DATA, cartella);
    const Lavoro lavoro{cartella + '/', "PROVA"};
    InterlocutoreMuto voce;
    for (int giro = 1;; ++giro) {
        StradaInModifica strada;
        if (!strada.Apri(lavoro, "prova", voce)) continue;
        for (ElementoPercorso& e : strada.Ora.Percorso) e.Nota = QString::number(giro);
        for (RPSez& p : strada.Ora.Punti) p.Nota = QString::number(giro);
        strada.Ora.Tronchi[0].Nota = QString::number(giro);
        ASSERT_TRUE(strada.Salva(voce));
        if (giro == 1) AltroProcesso::SiamoPronti();
    }
}

TEST_F(StradaDelLavoro, IsWholeWheneverAProgramIsKilled) {
    std::mt19937 caso(20261225);
    const int volte = std::max(25, qEnvironmentVariableIntValue("UCCISIONI"));
    for (int volta = 0; volta < volte; ++volta) {
        AltroProcesso altro("AltraStrada.DISABLED_StoresWithoutEnd", Cartella.path());
        ASSERT_TRUE(altro.Pronto());
        QThread::usleep(caso() % 60'000);
        altro.Uccidi();
        const Strada strada = Letta();
        ASSERT_FALSE(strada.Percorso.empty());
        const QString giro = strada.Percorso.front().Nota;
        EXPECT_TRUE(
            std::ranges::all_of(strada.Percorso, [&](const ElementoPercorso& e) { return e.Nota == giro; }));
        EXPECT_EQ(strada.Punti.back().Nota, giro);
        EXPECT_EQ(strada.Tronchi[0].Nota, giro);
        EXPECT_EQ(QDir(Cartella.path()).entryList({"PROVA.*~*", "PROVA.CAMBIO", "PROVA.*.??????"}).join(' '),
                  "");
    }
    EXPECT_TRUE(Voce.Messaggi.empty());
}

TEST_F(StradaDelLavoro, IsTheOldOneWhereverTheDiskIsFull) {
    const auto byte = [this] {
        QByteArrayList tutti;
        for (const char* nome : FileLavoro) {
            QFile file(Prova.File(nome));
            tutti += file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
        }
        return tutti;
    };
    const QByteArrayList prima = byte();
    int falliti = 0;
    for (rlim_t spazio = 0; spazio < 1'000'000; spazio = spazio * 3 / 2 + 50) {
        StradaInModifica strada;
        ASSERT_TRUE(strada.Apri(Prova, "prova", Voce));
        for (ElementoPercorso& e : strada.Ora.Percorso) e.Nota = "piena";
        strada.Ora.Punti[0].Nota = "piena";
        strada.Ora.Tronchi[0].Nota = "piena";
        {
            const DiscoPieno pieno(spazio);
            if (strada.Salva(Voce)) break;
        }
        ++falliti;
        EXPECT_EQ(byte(), prima) << spazio;
    }
    EXPECT_GT(falliti, 5);
    EXPECT_EQ(Letta().Tronchi[0].Nota, "piena");
}

TEST_F(StradaDelLavoro, IsStoredWithTheSameWorkOnceThereIsRoomAgain) {
    TabelleInModifica tabelle;
    ASSERT_TRUE(ApriStrada(tabelle, Prova, "finestra", Voce));
    tabelle.Passo();
    tabelle.Modifica(0).Scrivi(0, tabelle[0].Campo(u"NOTA"), QString("nuova"));
    for (int volta = 0; volta < 2; ++volta) {
        const DiscoPieno pieno(1000);
        EXPECT_FALSE(SalvaStrada(tabelle, Prova, Voce));
    }
    EXPECT_TRUE(SalvaStrada(tabelle, Prova, Voce));
    tabelle.Lascia();
    EXPECT_EQ(Letta().Percorso[0].Nota, "nuova");
}

TEST(AltraStrada, DISABLED_HoldsTheTables) {
    const QString cartella = qEnvironmentVariable("PROVA");
    ImpostaCartelle(TRELVO_DATA, cartella);
    InterlocutoreMuto voce;
    StradaInModifica strada;
    ASSERT_TRUE(strada.Apri({cartella + '/', "PROVA"}, "prova", voce));
    AltroProcesso::SiamoPronti();
    QThread::sleep(60);
}

TEST_F(StradaDelLavoro, IsChangedByOneProgramAtATime) {
    AltroProcesso altro("AltraStrada.DISABLED_HoldsTheTables", Cartella.path());
    ASSERT_TRUE(altro.Pronto());
    StradaInModifica strada;
    EXPECT_FALSE(strada.Apri(Prova, "prova", Voce));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].startsWith("PROVA è in uso da ")) << Voce.Messaggi[0].toStdString();
    // An editor may look on.
    Voce.Risposte = {RispostaSi};
    TabelleInModifica tabelle;
    ASSERT_TRUE(ApriStrada(tabelle, Prova, "finestra", Voce));
    EXPECT_TRUE(tabelle.SoloLettura());
    tabelle.Passo();
    tabelle.Modifica(0).Svuota();
    EXPECT_FALSE(tabelle.Salva(Voce));
    EXPECT_FALSE(Letti<ElementoPercorso>(ArchivioPercorso).empty());

    altro.Uccidi();
    EXPECT_TRUE(StradaInModifica().Apri(Prova, "prova", Voce)) << "a crash bars nobody";
    ASSERT_TRUE(ScriviFile(Prova.File(".LCK"), ""));
    EXPECT_TRUE(StradaInModifica().Apri(Prova, "prova", Voce)) << "nor does one while the lock was made";
}

// Adds one to the note of a section.
static bool Conta(const Lavoro& lavoro, int sezione, Interlocutore& voce) {
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "conta", voce)) return false;
    for (ElementoPercorso& e : strada.Ora.Percorso)
        if (e.CodSez == sezione) e.Nota = QString::number(e.Nota.toInt() + 1);
    return strada.Salva(voce);
}

TEST(AltraStrada, DISABLED_CountsInTheSecondSection) {
    const QString cartella = qEnvironmentVariable("PROVA");
    ImpostaCartelle(TRELVO_DATA, cartella);
    InterlocutoreMuto voce;
    for (;;) {
        if (!Conta({cartella + '/', "PROVA"}, 2, voce)) continue;
        QFile fatti(cartella + "/fatti");
        ASSERT_TRUE(fatti.open(QIODevice::Append));
        fatti.write("+");
        fatti.close();
        AltroProcesso::SiamoPronti();
        QThread::msleep(5);
    }
}

// Each works on what the other has left, or is told that he can't.
TEST_F(StradaDelLavoro, KeepsTheWorkOfTwoProgramsThatTakeTurns) {
    int miei = 0, rifiutati = 0, uccisi = 0;
    for (; uccisi < 4; ++uccisi) {
        AltroProcesso altro("AltraStrada.DISABLED_CountsInTheSecondSection", Cartella.path());
        ASSERT_TRUE(altro.Pronto());
        for (int volta = 0; volta < 25; ++volta) {
            ++(Conta(Prova, 1, Voce) ? miei : rifiutati);
            QThread::msleep(1);
        }
        altro.Uccidi();
        ASSERT_TRUE(Conta(Prova, 1, Voce)) << "whatever the other was doing";
        ++miei;
    }
    EXPECT_EQ(int(Voce.Messaggi.size()), rifiutati);
    Strada strada = Letta();
    EXPECT_EQ(Sezione(strada, 1).Nota.toInt(), miei);
    const int suoi = Sezione(strada, 2).Nota.toInt(),
              detti = int(QFileInfo(Cartella.filePath("fatti")).size());
    EXPECT_TRUE(suoi >= detti && suoi <= detti + uccisi) << suoi << ", " << detti;
    EXPECT_GE(suoi, uccisi);
}

// Who has agreed to one loss is asked about the others.
TEST_F(StradaDelLavoro, WhatTheUserDoesntKnowYetIsNamed) {
    const auto togli = [](Strada& s) {
        std::erase_if(s.Percorso, [](const ElementoPercorso& e) { return e.CodSez == 5 || e.Altimetrico(); });
    };
    EXPECT_FALSE(Cambia(togli, {.Dette = PerditaSezioni | PerditaTerreno}));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("curve altimetriche: "));
    EXPECT_FALSE(Voce.Messaggi[0].contains("sezioni"));

    // The last straight goes, and leaves the sections on it behind.
    Voce.Messaggi.clear();
    EXPECT_FALSE(Cambia([](Strada& s) {
        const auto ultimo = std::find_if(
            s.Percorso.rbegin(), s.Percorso.rend(),
            [](const ElementoPercorso& e) { return e.DelPiano() && e.Tipo == Elemento::Rettifilo; });
        s.Percorso.erase(std::next(ultimo).base());
    }));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("l'asse sotto le sezioni: ")) << Voce.Messaggi[0].toStdString();

    // A grade vertex raised by a command on other sections.
    Voce.Messaggi.clear();
    const auto alza = [](Strada& s) {
        *std::ranges::find(s.Percorso, 1, &ElementoPercorso::Liv)->QProg += 1;
    };
    EXPECT_FALSE(Cambia(alza, {.Scelte = std::set{1, 2}}));
    ASSERT_EQ(Voce.Messaggi.size(), 1u);
    EXPECT_TRUE(Voce.Messaggi[0].contains("le quote di progetto di altre sezioni: da 3 a "))
        << Voce.Messaggi[0].toStdString();
}
