#include <numeric>

#include "cad/geometry/intersections.h"
#include "design/route/point_order.h"
#include "design/sections/between_layers.h"
#include "section_cases.h"
#include "support/random_road.h"

namespace {

using Linea = std::vector<Punto>;

struct Caso {
    explicit Caso(unsigned seme) : Generatore(seme) {}
    double Fra(double da, double a) { return std::uniform_real_distribution(da, a)(Generatore); }
    int Uno(size_t quanti) { return int(Generatore() % quanti); }

    std::mt19937 Generatore;
};

// Ground as it is measured, from left to right. sporge: a face may hang over.
Linea Terreno(Caso& caso, bool sporge) {
    Linea linea = {{caso.Fra(-15, -3), caso.Fra(98, 102)}};
    const double fine = caso.Fra(1, 8);
    const auto poi = [&](double avanti, double su) {
        linea.push_back({linea.back().Est + avanti, linea.back().Nord + su});
    };
    const auto piano = [&](double largo) { poi(largo, largo * caso.Fra(-0.04, 0.04)); };
    while (linea.back().Est < fine) {
        if (linea.size() > 1 || caso.Uno(2)) piano(caso.Fra(0.5, 4));
        const double alto = caso.Fra(0.8, 3) * (caso.Uno(2) ? 1 : -1), largo = caso.Fra(0.3, 0.8);
        switch (caso.Uno(sporge ? 8 : 7)) {
            case 0:  // a kerb
                poi(0, std::copysign(0.15, alto));
                break;
            case 1:  // a retaining wall, perhaps with a point half way up
                for (int i = caso.Uno(2); i < 2; ++i) poi(std::abs(alto) * caso.Fra(-0.04, 0.1), alto);
                break;
            case 2:  // a wall that stands free, or a canal
                poi(0, alto), poi(largo, 0), poi(0, -alto);
                break;
            case 3:  // a parapet above a wall
                poi(0, 0.8), poi(largo, 0), poi(0, -0.8 - std::abs(alto));
                break;
            case 4:  // a ditch
                poi(0.5, -0.5), poi(0.4, 0), poi(0.5, 0.5);
                break;
            case 5:  // a bank
                poi(1.5 * std::abs(alto), alto);
                break;
            case 6:  // a barrier
                poi(0.2, 0.25), poi(0.1, 0.55), poi(0.15, 0), poi(0.1, -0.55), poi(0.2, -0.25);
                break;
            case 7:
                piano(2), poi(-caso.Fra(0.4, std::min(1.5, std::abs(alto))), alto), piano(2);
                break;
        }
    }
    piano(2), piano(2);
    for (Punto& p : linea)
        p = {std::round((p.Est + caso.Fra(-0.02, 0.02)) * 1000) / 1000, std::round(p.Nord * 1000) / 1000};
    if (caso.Uno(2)) {
        for (Punto& p : linea) p.Est = -p.Est;
        std::ranges::reverse(linea);
    }
    return linea;
}

enum class Via {  // in which its points are measured, typed or drawn
    DaSinistra,
    DaDestra,
    DueMeta,
    PrimaADestra,
    VersoLAsse,
    AsseDueVolte,
    PrimaLaStrada,
    UnoDimenticato,
    MetaEUnoDimenticato,
    // where no face hangs over
    MuriPerUltimi,
    LineeSparse,
    PrimaLeCime,
    Mescolati,
    DueScambiati,
    Quante
};

std::vector<size_t> Scritta(Caso& caso, const Linea& linea, Via via) {
    std::vector<size_t> ordine(linea.size());
    std::iota(ordine.begin(), ordine.end(), 0);
    const auto oltre = [&](double distanza) {
        return std::ranges::find_if(ordine, [&](size_t i) { return linea[i].Est > distanza; });
    };
    // Whether a steep piece leads from the point up (1), or down (-1).
    const auto ripida = [&](size_t i, int su) {
        return std::ranges::any_of(std::initializer_list<size_t>{i - 1, i + 1}, [&](size_t j) {
            return j < linea.size() && Ripido(linea[i], linea[j]) && (linea[j].Nord - linea[i].Nord) * su > 0;
        });
    };
    const auto asse = oltre(0);
    const auto uno = ordine.begin() + caso.Uno(linea.size() - 1);
    switch (via) {
        case Via::DaDestra:
            std::ranges::reverse(ordine);
            break;
        case Via::AsseDueVolte:
        case Via::DueMeta:
        case Via::MetaEUnoDimenticato:
            std::reverse(ordine.begin(), asse);
            if (via == Via::AsseDueVolte) ordine.insert(asse, ordine.front());
            if (via == Via::MetaEUnoDimenticato) std::rotate(uno, uno + 1, ordine.end());
            break;
        case Via::PrimaADestra:
            std::reverse(ordine.begin(), asse);
            std::rotate(ordine.begin(), asse, ordine.end());
            break;
        case Via::VersoLAsse:
            std::reverse(asse, ordine.end());
            break;
        case Via::PrimaLaStrada: {
            const auto da = oltre(-3), a = oltre(3);
            std::reverse(ordine.begin(), da);
            std::rotate(ordine.begin(), da, a);
            break;
        }
        case Via::UnoDimenticato:
            std::rotate(uno, uno + 1, ordine.end());
            break;
        case Via::MuriPerUltimi:
            std::ranges::stable_partition(ordine, [&](size_t i) { return !ripida(i, 1) && !ripida(i, -1); });
            break;
        case Via::LineeSparse: {
            std::vector<size_t> linee(ordine.begin(), ordine.end() - 1);
            std::ranges::shuffle(linee, caso.Generatore);
            ordine.clear();
            for (const size_t i : linee) ordine.insert(ordine.end(), {i, i + 1});
            break;
        }
        case Via::PrimaLeCime:
            std::ranges::stable_partition(ordine, [&](size_t i) { return !ripida(i, 1); });
            break;
        case Via::Mescolati:
            std::ranges::shuffle(ordine, caso.Generatore);
            break;
        case Via::DueScambiati:
            std::iter_swap(uno, uno + 1);
            break;
        default:
            break;
    }
    return ordine;
}

// Between a line and the elevation 0.
double AreaSotto(const Linea& linea) {
    double area = 0;
    for (size_t i = 1; i < linea.size(); ++i)
        area += (linea[i].Est - linea[i - 1].Est) * (linea[i].Nord + linea[i - 1].Nord) / 2;
    return area;
}

constexpr int Pavimentazione = 3, Muri = 4, Mese = 5, Parete = 6;
const ListaStrati Strati = {{"Terreno", StratoTerreno, TipoAttuale, StratoProgetto},
                            {"Progetto", StratoProgetto, TipoStrada, StratoTerreno},
                            {"Pavimentazione", Pavimentazione, TipoFondazione, StratoProgetto},
                            {"Muri", Muri, TipoStruttura, 0},
                            {"Mese", Mese, TipoDaOrdinare, StratoTerreno},
                            {"Parete", Parete, TipoDaNonOrdinare, StratoTerreno}};

// Ground, a road whose slopes go on to it, its pavement and a wall, a month that dug, and a face of its own.
PuntiSezione Sezione(Caso& caso) {
    PuntiSezione punti;
    const bool conMese = caso.Uno(2);
    Linea terreno = Terreno(caso, !conMese && caso.Uno(2));
    terreno.insert(terreno.begin(), terreno.front() - Punto{2, 0});
    terreno.push_back(terreno.back() + Punto{2, 0});
    AggiungiStrato(punti, StratoTerreno, terreno);
    const double mezza = caso.Fra(2, 5), asse = 100 + caso.Fra(-3, 3);
    AggiungiStrato(punti, StratoProgetto,
                   {{-mezza - 1, asse + caso.Fra(-1, 1)},
                    {-mezza, asse},
                    {0, asse + 0.1},
                    {mezza, asse},
                    {mezza + 1, asse + caso.Fra(-1, 1)}});
    for (RPSez& p : punti)
        if (p.Strato == StratoProgetto && std::abs(p.DAsse) > mezza)
            p.Proiezione = caso.Uno(4) ? StratoTerreno : 0;
    if (caso.Uno(2))
        AggiungiStrato(punti, Pavimentazione,
                       {{-mezza, asse}, {-mezza, asse - 0.4}, {mezza, asse - 0.4}, {mezza, asse}});
    if (caso.Uno(2))
        AggiungiStrato(
            punti, Muri,
            {{mezza, asse}, {mezza + 1, asse}, {mezza + 1.2, asse + 2}, {mezza, asse + 2}, {mezza, asse}});
    if (conMese) {
        Linea mese = terreno;
        mese.erase(mese.begin(), mese.begin() + caso.Uno(3)),
            mese.erase(mese.end() - caso.Uno(3), mese.end());
        const double scavo = caso.Fra(-0.3, 1);
        for (Punto& p : mese)
            if (std::abs(p.Est) < 5) p.Nord -= scavo;
        AggiungiStrato(punti, Mese, mese);
    }
    if (caso.Uno(2)) {
        const double alto = caso.Fra(1, 4);
        AggiungiStrato(punti, Parete,
                       {{-9, 100}, {-3, 100}, {-2, 100 - alto}, {3, 100 - alto}, {2, 100}, {7, 100}});
    }
    return punti;
}

}  // namespace

// Some lists can't tell it: two kerbs beside each other, a face that hangs over among points in any order.
// The seeds are always the same: there may be fewer such lists, but not more.
TEST(SezioniACaso, HaveTheAreaOfTheirGroundWhicheverWayItWasMeasured) {
    struct Esito {
        qsizetype Sbagliate, Incerte;  // without a word, and named
    };
    const Esito ammessi[int(Via::Quante)] = {{0, 0},  {0, 0},  {1, 1},   {0, 3},    {0, 3},
                                             {1, 1},  {8, 17}, {45, 93}, {71, 43},  {15, 6},
                                             {23, 3}, {52, 4}, {25, 4},  {173, 299}};
    QStringList sbagliate[int(Via::Quante)], incerte[int(Via::Quante)];  // their seeds
    for (unsigned seme = 1; seme <= 2000; ++seme) {
        Caso caso(seme);
        const bool sporge = seme % 2;
        const Linea terreno = Terreno(caso, sporge);
        for (int via = 0; via < int(sporge ? Via::MuriPerUltimi : Via::Quante); ++via) {
            std::vector<PuntoInLista> lista, ordinata;
            for (const size_t i : Scritta(caso, terreno, Via(via)))
                lista.push_back({terreno[i].Est, terreno[i].Nord});
            OrdinePunti ordine = OrdinaDaSinistra(lista);
            Linea linea;
            for (const size_t i : ordine.Punti) {
                linea.push_back({lista[i].Distanza, *lista[i].Quota});
                ordinata.push_back(lista[i]);
            }
            if (ordine.Incerto)
                incerte[via] += QString::number(seme);
            else if (std::abs(AreaSotto(linea) - AreaSotto(terreno)) > 0.05)
                sbagliate[via] += QString::number(seme);
            ASSERT_TRUE(std::ranges::is_sorted(OrdinaDaSinistra(ordinata).Punti)) << seme << ' ' << via;
            std::ranges::sort(ordine.Punti);  // each point once
            for (size_t i = 0; i < lista.size(); ++i) ASSERT_EQ(ordine.Punti.at(i), i) << seme << ' ' << via;
        }
    }
    for (int via = 0; via < int(Via::Quante); ++via) {
        EXPECT_LE(sbagliate[via].size(), ammessi[via].Sbagliate)
            << via << ": " << qPrintable(sbagliate[via].join(' '));
        EXPECT_LE(incerte[via].size(), ammessi[via].Incerte)
            << via << ": " << qPrintable(incerte[via].join(' '));
    }
}

// A list that runs along the section stays as it is, and so its walls must not stand upside down unsaid.
TEST(SezioniACaso, NameAWallThatWasWrittenUpsideDown) {
    for (const Linea& scritta :
         {Linea{{-7.4, 105.3}, {-3.3, 104.4}, {-3.3, 101.3}, {3.3, 103}, {3.3, 101.3}, {7.6, 103.9}},
          Linea{{-9.8, 103.1}, {-4.9, 98.7}, {-4.9, 102.1}, {4.9, 98.7}, {4.9, 95.6}, {10.6, 94.5}}}) {
        std::vector<PuntoInLista> lista;
        for (const Punto p : scritta) lista.push_back({p.Est, p.Nord});
        const OrdinePunti ordine = OrdinaDaSinistra(lista);
        EXPECT_TRUE(std::ranges::is_sorted(ordine.Punti));
        EXPECT_TRUE(ordine.Incerto);
    }
}

// Those of a built wall stand behind its first one, those without an elevation where their distance says.
TEST(SezioniACaso, TakeOtherPointsAlong) {
    for (const unsigned seme : Semi(300)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Caso caso(seme);
        const Linea terreno = Terreno(caso, seme % 2);
        std::vector<PuntoInLista> soli, lista;
        std::vector<size_t> suoi;  // of the list, those of the ground
        for (const size_t i : Scritta(caso, terreno, Via::DueMeta)) {
            soli.push_back({terreno[i].Est, terreno[i].Nord});
            suoi.push_back(lista.size());
            lista.push_back(soli.back());
            if (caso.Uno(5) == 0) lista.push_back({caso.Fra(-9, 9), 105, true});
            if (caso.Uno(5) == 0) lista.push_back({caso.Fra(-9, 9), {}});
            if (caso.Uno(5) == 0) lista.push_back({caso.Fra(-9, 9), 95, false, true});
        }
        std::vector<size_t> attesi, trovati;
        for (const size_t i : OrdinaDaSinistra(soli).Punti) attesi.push_back(suoi[i]);
        double distanza = -HUGE_VAL;  // the furthest of the ground up to here
        const std::vector<size_t> ordine = OrdinaDaSinistra(lista).Punti;
        ASSERT_EQ(ordine.size(), lista.size());
        for (size_t n = 0; n < ordine.size(); ++n) {
            const PuntoInLista& p = lista[ordine[n]];
            if (p.ConPrima) {
                EXPECT_EQ(ordine.at(n - 1) + 1, ordine[n]);
            } else if (p.Quota && !p.Libero) {
                trovati.push_back(ordine[n]);
                distanza = std::max(distanza, p.Distanza);
            } else {
                EXPECT_LE(distanza, p.Distanza);
                const auto dopo = std::find_if(
                    ordine.begin() + std::ptrdiff_t(n), ordine.end(),
                    [&](size_t i) { return lista[i].Quota && !lista[i].Libero && !lista[i].ConPrima; });
                EXPECT_TRUE(dopo == ordine.end() || lista[*dopo].Distanza > p.Distanza);
            }
        }
        EXPECT_EQ(trovati, attesi);
        if (testing::Test::HasFailure()) return;
    }
}

// Whether there are strips above each other.
static bool SopraAltre(const AreaTraStrati& area) {
    return std::ranges::adjacent_find(area.Trapezi, [](const RTrapezio& a, const RTrapezio& b) {
               return b.DistSx < a.DistDx - Tolleranza;
           }) != area.Trapezi.end();
}

// Mirrored, written from the other end, and with a point half way along each piece that isn't steep.
TEST(SezioniACaso, HaveTheSameAreasToldInAnotherWay) {
    const int codici[] = {
        StratoTerreno,     StratoProgetto,        Pavimentazione,      Muri, Mese, Parete, StratoQuotaMassima,
        StratoQuotaMinima, StratoProgettoMassima, StratoProgettoMinima};
    std::vector<RCoppiaStrati> coppie;
    for (const int a : codici)
        for (const int b : codici) coppie.push_back({a, b});
    for (const unsigned seme : Semi(50)) {
        Caso caso(seme);
        ListaSezioni sezioni;  // a road of two for each way
        for (const double progressiva : {0.0, 20.0}) {
            const PuntiSezione punti = Sezione(caso);
            const size_t prima = sezioni.size();
            sezioni.resize(prima + 4, {{}, punti});
            for (int via = 0; via < 4; ++via) {
                ElementoPercorso& testa = sezioni[prima + size_t(via)].Testa;
                testa.Tratto = via, testa.Progres = testa.ProgTot = via == 1 ? 20 - progressiva : progressiva;
            }
            for (const size_t via : {1, 2}) std::ranges::reverse(sezioni[prima + via].Punti);
            for (RPSez& p : sezioni[prima + 1].Punti) p.DAsse = -p.DAsse;
            PuntiSezione& conMezzi = sezioni[prima + 3].Punti;
            conMezzi.resize(1);
            for (size_t i = 1; i < punti.size(); ++i) {
                const RPSez &a = punti[i - 1], &b = punti[i];
                if (a.Strato == b.Strato && !a.Proiezione && !b.Proiezione &&
                    !Ripido(PostoInSezione(a), PostoInSezione(b)))
                    AggiungiStrato(conMezzi, a.Strato, {(PostoInSezione(a) + PostoInSezione(b)) * 0.5});
                conMezzi.push_back(b);
            }
        }
        const OpzioniSezioni opzioni{.EstendiTerreno = int(seme % 3)};
        const auto aree = CalcolaAree(sezioni, Strati, coppie, opzioni, true);
        for (size_t c = 0; c < coppie.size(); ++c) {
            const auto classici = CalcolaVolumi(sezioni, aree[c], FormulaVolumi::Classica),
                       ragguagliati = CalcolaVolumi(sezioni, aree[c], FormulaVolumi::Ragguagliate);
            for (size_t via = 0; via < 4; ++via) {
                SCOPED_TRACE("SEMI=" + std::to_string(seme) + ", layers " +
                             std::to_string(coppie[c].Strato1) + ' ' + std::to_string(coppie[c].Strato2) +
                             ", way " + std::to_string(via));
                const AreaTraStrati &una = aree[c][0], &altra = aree[c][via];
                EXPECT_NEAR(altra.Totale.Scavo, una.Totale.Scavo, 1e-6);
                EXPECT_NEAR(altra.Totale.Riporto, una.Totale.Riporto, 1e-6);
                EXPECT_EQ(altra.Sospesa, una.Sospesa);
                EXPECT_EQ(altra.OltreRilievo, una.OltreRilievo);
                EXPECT_EQ(altra.PiuStretto, una.PiuStretto);
                EXPECT_TRUE(via == 3 || altra.OrdineIncerto == una.OrdineIncerto);
                // Strips are rounded.
                const ScavoRiporto &volume = ragguagliati[via].Volume, &classico = classici[via].Volume;
                EXPECT_NEAR(volume.Netto(), classico.Netto(), 1);
                EXPECT_GE(volume.Scavo, classico.Scavo - 1);
                if (via == 3 || SopraAltre(una) || SopraAltre(aree[c][4])) continue;
                EXPECT_NEAR(volume.Scavo, ragguagliati[0].Volume.Scavo, 1);
                EXPECT_NEAR(volume.Riporto, ragguagliati[0].Volume.Riporto, 1);
            }
        }
        if (HasFailure()) return;
    }
}

// As polygons of ground, also where a face hangs over.
TEST(SezioniACaso, HaveTheAreasBetweenTheirLines) {
    for (const unsigned seme : Semi(500)) {
        Caso caso(seme);
        PuntiSezione punti;
        CPolig terre[2];
        for (const int i : {0, 1}) {
            Linea linea = Terreno(caso, true);
            linea.insert(linea.begin(), {-20, linea.front().Nord});
            linea.push_back({20, linea.back().Nord});
            AggiungiStrato(punti, i ? (seme % 2 ? StratoProgetto : Parete) : StratoTerreno, linea);
            linea.insert(linea.end(), {{20, 0}, {-20, 0}});
            terre[i].Vertici = linea;
        }
        const auto tolta = [&](int da, int altra) {
            double area = 0;
            for (const CPolig& p : terre[da].CalcolaDifferenza(terre[altra])) area += p.CalcolaArea();
            return area;
        };
        const ScavoRiporto area =
            CalcolaAree({{{}, punti}}, Strati, {{StratoTerreno, punti.back().Strato}}, {}, true)[0][0].Totale;
        EXPECT_NEAR(area.Scavo, -tolta(0, 1), 1e-4) << "SEMI=" << seme;
        EXPECT_NEAR(area.Riporto, tolta(1, 0), 1e-4) << "SEMI=" << seme;
        if (HasFailure()) return;
    }
}

// Where two layers cross both get a point, and below each point of one the other gets one; neither changes
// its line.
TEST(SezioniACaso, LayersGetPointsWhereOthersNeedThem) {
    for (const unsigned seme : Semi(300)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Caso caso(seme);
        Linea linee[] = {Terreno(caso, seme % 2), Terreno(caso, seme % 3 == 0)};
        if (caso.Uno(2)) {  // on the left they are one
            std::erase_if(linee[1], [](Punto p) { return p.Est < 0; });
            linee[1].insert(linee[1].begin(), linee[0].begin(),
                            std::ranges::find_if(linee[0], [](Punto p) { return p.Est >= 0; }));
        }
        // A corner of one lies on a piece of the other.
        const int pezzo = caso.Uno(linee[0].size() - 1);
        linee[1][size_t(caso.Uno(linee[1].size()))] =
            (linee[0][size_t(pezzo)] + linee[0][size_t(pezzo) + 1]) * 0.5;
        PuntiSezione strati[2];
        for (const int i : {0, 1}) {
            AggiungiStrato(strati[i], i + 1, linee[i]);
            if (caso.Uno(2)) std::ranges::reverse(strati[i]);
            strati[i].insert(strati[i].begin() + 1,
                             RPSez{.Strato = i + 1, .DAsse = 0.1});  // no elevation yet
        }
        const auto pezzi = [&](int strato) {
            std::vector<Segmento> pezzi;
            const Linea linea = LineaStrato(strati[strato], strato + 1);
            for (size_t i = 1; i < linea.size(); ++i) pezzi.push_back({linea[i - 1], linea[i]});
            return pezzi;
        };
        IntersezioneStrati(strati[0], strati[1], Tolleranza, Tolleranza, "CC");
        for (const Segmento& a : pezzi(0))
            for (const Segmento& b : pezzi(1))
                if (const auto x = PuntoIntersezioneSegmenti(a, b)) {
                    for (const Segmento& s : {a, b})
                        EXPECT_LT(std::min(Distanza2D(*x, s.P1), Distanza2D(*x, s.P2)), 1e-6);
                }

        ProiettaTraStrati(strati[0], strati[1], "CC");
        for (const int i : {0, 1})  // no place has two
            for (const Segmento& s : pezzi(i)) EXPECT_GT(Distanza2D(s.P1, s.P2), Tolleranza);
        for (const Segmento& b : pezzi(1)) {
            const auto [da, a] = std::minmax(b.P1.Est, b.P2.Est);
            for (const Punto p : LineaStrato(strati[0], 1))
                EXPECT_FALSE(p.Est > da + 1e-6 && p.Est < a - 1e-6);
        }
        for (const int i : {0, 1}) {
            EXPECT_NEAR(std::abs(AreaSotto(LineaStrato(strati[i], i + 1))), std::abs(AreaSotto(linee[i])),
                        1e-6);
            for (const RPSez& p : strati[i])
                EXPECT_TRUE(!p.Quota || DistanzaDaLinea(linee[i], PostoInSezione(p)) < 1e-6);
        }
        if (testing::Test::HasFailure()) return;
    }
}

// From its neighbour towards the axis, through the point that asks for it. Some lie wholly beside the axis.
TEST(SezioniACaso, SlopesEndWhereTheyFirstMeetTheOtherLayer) {
    for (const unsigned seme : Semi(1000)) {
        SCOPED_TRACE("SEMI=" + std::to_string(seme));
        Caso caso(seme);
        Linea terreno = Terreno(caso, false), progetto;
        for (const double distanza : {-5, -2, 0, 2, 5})
            progetto.push_back({distanza + caso.Fra(-1, 1), terreno[0].Nord + caso.Fra(-3, 3)});
        Linea sotto = {{-12, terreno[0].Nord + caso.Fra(-4, 1)}, {12, terreno[0].Nord + caso.Fra(-4, 1)}};
        const double accanto = caso.Uno(3) * 25 - 25;
        for (Linea* linea : {&terreno, &progetto, &sotto})
            for (Punto& p : *linea) p.Est += accanto;
        const int suo = caso.Uno(4) ? StratoProgetto : 7;  // others end on the ground that was measured
        std::vector<PuntiStrato> strati = {
            {StratoTerreno, TipoAttuale}, {suo, TipoStrada}, {3, TipoDaOrdinare}};
        AggiungiStrato(strati[0].Punti, StratoTerreno, terreno);
        AggiungiStrato(strati[1].Punti, suo, progetto);
        AggiungiStrato(strati[2].Punti, 3, sotto);
        const size_t quale = size_t(caso.Uno(progetto.size()));
        RPSez& chiede = strati[1].Punti[quale];
        chiede.Proiezione = std::array{-1, 1, 3}[size_t(caso.Uno(3))];
        chiede.Est = chiede.Nord = 7;
        const bool oltre = caso.Uno(2);

        const bool primaDi = quale == 4 || (progetto[quale].Est > 0 && quale > 0);
        const Punto p = progetto[quale], vicino = progetto[primaDi ? quale - 1 : quale + 1],
                    verso = p - vicino;
        if (std::min(DistanzaDaLinea(terreno, vicino), DistanzaDaLinea(sotto, vicino)) < 0.01) continue;
        std::vector<Segmento> pezzi;
        const auto aggiungi = [&](const Linea& linea) {
            for (size_t i = 1; i < linea.size(); ++i) pezzi.push_back({linea[i - 1], linea[i]});
        };
        if (chiede.Proiezione != 3) aggiungi(terreno);
        if (chiede.Proiezione != 1) aggiungi(sotto);
        if (chiede.Proiezione != 3 && oltre && suo == StratoProgetto) {
            const Punto primo = terreno.front(), ultimo = terreno.back();
            if (quale == 0) pezzi.push_back({primo, {-1e6, QuotaOltre(terreno, -1e6)}});
            if (quale == 4) pezzi.push_back({ultimo, {1e6, QuotaOltre(terreno, 1e6)}});
        }
        double lontano = HUGE_VAL;
        for (const auto& [a, b] : pezzi) {
            const double insieme = Vettoriale(verso, b - a), lungo = Vettoriale(a - vicino, b - a) / insieme,
                         traverso = Vettoriale(a - vicino, verso) / insieme;
            if (lungo > 0 && traverso >= 0 && traverso <= 1) lontano = std::min(lontano, lungo);
        }
        const bool arriva = lontano < HUGE_VAL;
        const Prolungati esito = IntersezionePerProlungamento(strati, {.OltreTerreno = oltre}, "CC");
        EXPECT_EQ(esito.Riusciti, arriva);
        EXPECT_EQ(esito.Mancati, !arriva);
        const Punto atteso = arriva ? vicino + verso * lontano : p;
        const auto ora =
            std::ranges::find_if(strati[1].Punti, [](const RPSez& q) { return q.Proiezione != 0; });
        EXPECT_NEAR(ora->DAsse, atteso.Est, 1e-6);
        EXPECT_NEAR(*ora->Quota, atteso.Nord, 1e-6);
        EXPECT_EQ(ora->Rilevato(), !arriva) << "its place in plan is computed again";
        const size_t nuovi = strati[0].Punti.size() + strati[2].Punti.size() - terreno.size() - sotto.size();
        EXPECT_EQ(nuovi, size_t(arriva));
        if (testing::Test::HasFailure()) return;
    }
}
