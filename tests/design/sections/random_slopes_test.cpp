#include <gtest/gtest.h>

#include "design/sections/processing.h"
#include "jobs/measured_layers.h"
#include "section_cases.h"
#include "support/random_road.h"

namespace {

const ListaStrati Strati = [] {
    ListaStrati strati = StratiDiProva;
    strati.push_back({"Mese", 5, TipoDaOrdinare, StratoProgetto});
    strati.push_back({"Scotico", 6, TipoDaOrdinare, StratoTerreno});
    strati.push_back({"Grotta", 7, TipoDaNonOrdinare, StratoTerreno});
    strati.push_back({"Drenaggio", 8, TipoDaOrdinare, StratoTerreno});
    return strati;
}();

// A random section: the road between two slopes that are carried on to the ground, what hangs beyond them
// and what doesn't; and where each point belongs, computed here a second time. mossa: the same one on other
// ground, and at another height.
class SezioneACaso {
 public:
    explicit SezioneACaso(unsigned seme, double mossa = 0) : Caso(seme) {
        for (double x = -30, z = 100; x <= 30; x += Fra(1, 6), z += Fra(-1, 1))
            Terreno.push_back({x, z + mossa * std::sin(x / 3)});
        Terreno.push_back({31, 100});
        const Punto asseTerreno{0, Terra(0)};
        Terreno.insert(std::ranges::upper_bound(Terreno, 0, {}, &Punto::Est), asseTerreno);
        for (const Punto p : Terreno) Metti(StratoTerreno, p);
        // Never just on the ground: what was computed there stays.
        const double asse = Terra(0) + 0.2 * std::round(Fra(-15, 15)) + 0.05 + mossa;
        Lato(-1, asse);
        Metti(StratoProgetto, {0, asse});
        Lato(1, asse);
        for (const Punto p : {Punto{0, 0}, {3, 0}, {2, 1}, {1, 0.5}}) Metti(7, p + Punto{Fra(-9, 9), 96});
    }

    PuntiSezione Punti;
    PuntiSezione Attesi;  // the same where they come to

 private:
    double Fra(double da, double a) { return std::uniform_real_distribution(da, a)(Caso); }
    double Terra(double x) const {
        const auto dopo = std::ranges::find_if(Terreno, [=](Punto p) { return p.Est > x; });
        return std::lerp(dopo[-1].Nord, dopo->Nord, (x - dopo[-1].Est) / (dopo->Est - dopo[-1].Est));
    }
    RPSez& Metti(int strato, Punto dove, Punto passo = {}, const char* origine = "") {
        for (auto& [punti, p] : {std::pair(&Attesi, dove + passo), {&Punti, dove}}) {
            punti->push_back({.Strato = strato, .Origin = origine, .DAsse = p.Est, .Quota = p.Nord});
            punti->back().Origine.Riga = int(punti->size()) - 1;
            punti->back().Est = 1000 + 0.6 * p.Est, punti->back().Nord = 2000 + 0.8 * p.Est;
        }
        return Punti.back();
    }
    void Lato(int lato, double asse) {
        const Punto ciglio{Fra(3, 5) * lato, asse - 0.1};
        const double pendenza = Terra(ciglio.Est) > ciglio.Nord ? 1.5 : -1.5, lunga = Fra(0.2, 9);
        const auto scarpata = [&](double lontano) {
            return ciglio + Punto{lontano * lato, lontano * pendenza};
        };
        double vicino = 0, lontano = 15;  // the ground is met between them
        for (int volta = 0; volta < 60; ++volta) {
            const double meta = (vicino + lontano) / 2;
            const Punto p = scarpata(meta);
            ((p.Nord - Terra(p.Est)) * pendenza < 0 ? vicino : lontano) = meta;
        }
        const Punto fine = scarpata(lunga), passo = scarpata(vicino) - fine;
        const auto oltre = [&](Punto p) { return fine + Punto{p.Est * lato, p.Nord}; };
        std::vector<std::function<void()>> progetto = {
            [&] { Metti(StratoProgetto, ciglio, {}, DelProgetto); },
            [&] { Metti(StratoProgetto, fine, passo, DelProgetto).Proiezione = StratoTerreno; }};
        if (Caso() % 4 == 0) progetto.insert(progetto.begin(), progetto.front());  // typed twice
        const auto fosso = Caso() % 3;
        if (fosso)
            for (const Punto p : {Punto{fosso == 1 ? 0.0 : 0.2, 0}, {0.5, -0.5}, {1, -0.5}, {1.5, 0}})
                progetto.push_back([=, this] { Metti(StratoProgetto, oltre(p), passo, DelProgetto); });
        if (lato < 0) std::ranges::reverse(progetto);
        for (const auto& metti : progetto) metti();
        // Other layers move with what the design has there, but for what was measured or taken away.
        const Punto conEsso = fosso ? passo : Punto{};
        Metti(3, ciglio + Punto{0, -0.3}, {}, DelProgetto);
        Metti(3, oltre({1, -0.8}), conEsso);
        Metti(5, {ciglio.Est, ciglio.Nord - 1});
        Metti(5, oltre({1, -1}));
        Metti(6, oltre({1, -2}), {}, DelProgetto).Nota = NotaBonifica.toString();
        // A drain that was typed, but for a point beyond the slope.
        Metti(8, ciglio + Punto{0, -3});
        Metti(8, oltre({1, -3}), conEsso, DelProgetto);
        Metti(8, {28.0 * lato, 95});
        // A wall at the road, and one that reaches beyond the slope.
        for (const Punto p : {Punto{0, 0}, {-0.3, 0}, {-0.3, 1}, {0, 1}, {0, 0}})
            Metti(4, ciglio + Punto{p.Est * lato, p.Nord}, {}, DelProgetto);
        // The last one was left open. What the user measured stays.
        std::vector<Punto> muro = {{-0.1, 0}, {0.3, 0}, {0.3, 1}, {-0.1, 1}, {-0.1, 0}};
        if (lato > 0) muro.pop_back();
        const bool costruito = Caso() % 2;
        for (const Punto p : muro)
            Metti(4, oltre(p), costruito ? conEsso : Punto{}, costruito ? DelProgetto : "");
    }

    std::mt19937 Caso;
    std::vector<Punto> Terreno;
};

// What is wrong with a processed section; empty when nothing is.
std::string Difetto(const PuntiSezione& punti, PuntiSezione attesi) {
    const auto dove = [](const char* che, const RPSez& p) {
        return QString("%1: layer %2 at %3").arg(che).arg(p.Strato).arg(p.DAsse).toStdString();
    };
    for (const RPSez& atteso : attesi)
        if (std::ranges::none_of(punti, [&](const RPSez& p) {
                return p.Strato == atteso.Strato &&
                       Lunghezza(PostoInSezione(p) - PostoInSezione(atteso)) < 1e-6;
            }))
            return dove("missing", atteso);
    OrdinaPuntiSezione(attesi, Strati);
    for (const RPSez& p : punti) {
        if (Lunghezza(p.InPianta() - Punto{1000 + 0.6 * p.DAsse, 2000 + 0.8 * p.DAsse}) > 1e-6)
            return dove("coordinates", p);
        if (p.Autore() != AutorePunto::Calcolato) continue;
        if (DistanzaDaLinea(LineaStrato(attesi, p.Strato), PostoInSezione(p)) > 1e-6)
            return dove("computed beside its line", p);
        if (std::ranges::none_of(punti, [&](const RPSez& q) {
                return q.Strato != p.Strato && q.Strato != 4 && q.Strato != 7 &&
                       StessaDistanza(q.DAsse, p.DAsse);
            }))
            return dove("computed for nothing", p);
    }
    // Each layer is defined where one that refers to it has a point, and where they cross.
    for (const auto& [sopra, sotto] : {std::pair(1, 2), {2, 1}, {3, 2}, {5, 2}, {6, 1}}) {
        const std::vector<Punto> linea = LineaStrato(punti, sotto);
        double scarto = 0;
        for (const Punto p : LineaStrato(punti, sopra)) {
            if (p.Est < linea.front().Est || p.Est > linea.back().Est) continue;
            const auto q = std::ranges::find_if(linea, [&](Punto q) { return StessaDistanza(q.Est, p.Est); });
            if (q == linea.end()) return QString("%1 lacks %2").arg(sotto).arg(p.Est).toStdString();
            if (scarto * (p.Nord - q->Nord) < -1e-9)
                return QString("%1 and %2 cross before %3").arg(sopra).arg(sotto).arg(p.Est).toStdString();
            scarto = p.Nord - q->Nord;
        }
    }
    return {};
}

// One of them says nothing new.
bool CalcolatoAccanto(const RPSez& a, const RPSez& b) {
    return a.Strato == b.Strato && Lunghezza(PostoInSezione(a) - PostoInSezione(b)) < Tolleranza &&
           (a.Autore() == AutorePunto::Calcolato || b.Autore() == AutorePunto::Calcolato);
}

// However often it was stored in between, and whatever has changed since.
TEST(RandomSlopes, EndOnTheGroundAndWhatHangsAtThemMovesAlong) {
    for (const unsigned seme : Semi(300)) {
        if (HasFailure()) return;
        PuntiSezione punti = SezioneACaso(seme).Punti;
        for (const double mossa : {0.0, 0.7, -1.2}) {
            const SezioneACaso ora(seme, mossa);
            for (RPSez& p : punti)
                if (p.Origine.Riga >= 0) p = ora.Punti[size_t(p.Origine.Riga)];
            for (const int fraStrati : {OpzioniSezioni::Tutti, OpzioniSezioni::Riferiti}) {
                ElaboraSezione(punti, Strati, {.PerSalvare = true});
                EXPECT_EQ(std::ranges::adjacent_find(punti, CalcolatoAccanto), punti.end()) << seme;
                PuntiSezione elaborati = punti;
                ElaboraSezione(elaborati, Strati, {.Intersezioni = fraStrati, .Proiezioni = fraStrati});
                EXPECT_EQ(Difetto(elaborati, ora.Attesi), "") << "seed " << seme << ", moved " << mossa;
            }
            PuntiSezione collocati = ora.Punti;
            CollocaScarpate(collocati, Strati, {});
            for (size_t i = 0; i < collocati.size(); ++i) {
                const Punto posto = PostoInSezione(ora.Attesi[i]);
                EXPECT_LT(Lunghezza(PostoInSezione(collocati[i]) - posto), 1e-6) << seme << ", point " << i;
                // Who has moved gets new coordinates later.
                EXPECT_EQ(collocati[i].Rilevato(), Lunghezza(PostoInSezione(ora.Punti[i]) - posto) < 1e-6);
            }
        }
    }
}

// Half a road 4 m wide and its slope of 1:1, on sloping ground; from the axis outwards, the road at 0.
struct Scritto {
    enum Cosa { Banca, Piega, Fosso, FondoDelFosso, BancaOltre, Cose };

    explicit Scritto(unsigned seme) : Caso(seme) {
        const double lunga = Fra(0.3, 9), largo = Fra(0.5, 3);
        double piede = Piede({4, 0}, Sale).Est;
        Punto fine{4 + lunga, Sale * lunga};
        Prima = {{4, 0}, fine};
        if (Che == BancaOltre && fine.Est > piede - 1) Che = Fosso;
        // Near the ground a ditch may also go on from the end of the slope.
        if (Che == FondoDelFosso && std::abs(fine.Nord - Terra(fine.Est)) < 2) Che = Fosso;
        if (Che == Banca || Che == Piega) {
            const double meta = Fra(0.2, 0.6) * std::min(lunga, piede - 4);
            Punti = {{4 + meta, Sale * meta}, {4 + meta + largo, Sale * meta}};
            if (Che == Piega)
                Punti = {{4 + meta, Sale * meta + 0.1}};
            else
                fine.Est += largo;
        } else if (Che == BancaOltre) {
            const double via = Fra(0.2, 0.8) * (piede - fine.Est);
            Punti = {fine + Punto{via, Sale * via * Fra(0, 0.8)}};
            Punti.push_back(Punti[0] + Punto{1, double(Sale)});
        } else {
            if (Che == Fosso) Ciglio.Nord = 0.1, Pende = (fine.Nord - 0.1) / lunga;
            piede = Piede(Ciglio, Pende).Est;
            const double inizio = piede + (Che == Fosso ? largo : 0);
            for (const Punto p : {Punto{0, 0}, {0.5, -0.5}, {1, 0}})
                Punti.push_back({inizio + p.Est, Terra(inizio + p.Est) + p.Nord});
            if (Che == FondoDelFosso) Punti.erase(Punti.begin());
        }
        Fine = fine;
    }
    double Fra(double da, double a) { return std::uniform_real_distribution(da, a)(Caso); }
    double Terra(double x) const { return Terreno + Cade * x; }
    Punto Piede(Punto da, double pende) const {  // of the slope that begins there
        const double x = (Terreno - da.Nord + pende * da.Est) / (pende - Cade);
        return {x, Terra(x)};
    }
    // The line beyond the edge of the road when that is higher.
    std::vector<Punto> Linea(double sale) const {
        const Punto su{0, sale};
        std::vector<Punto> linea = {Ciglio + su};
        if (Che == BancaOltre) linea.push_back(Fine + su);
        Punto via = su;
        if (Che == Fosso || Che == FondoDelFosso) {
            linea.push_back(Piede(Ciglio + su, Pende));
            via = linea[1] - Piede(Ciglio, Pende);
        }
        for (const Punto p : Punti) linea.push_back(p + via);
        if (Che == BancaOltre) linea.pop_back();
        const Punto verso = Fine + su - linea.back();
        if (Che < Fosso) linea.push_back(Piede(linea.back(), verso.Nord / verso.Est));
        if (Che == BancaOltre) linea.push_back(Piede(linea.back(), Sale));
        return linea;
    }

    std::mt19937 Caso;
    const int Sale = Caso() % 2 ? 1 : -1;
    const double Terreno = Fra(2, 5) * Sale, Cade = Fra(-0.1, 0.1);
    int Che = int(Caso() % Cose);
    std::vector<Punto> Prima, Punti;  // as built, and what is typed
    Punto Ciglio{4, 0}, Fine;         // of the slope, as they are typed then
    double Pende = Sale;
};

TEST(RandomSlopes, LeaveWhatIsTypedBesideThemWhereItIs) {
    for (const unsigned seme : Semi(400)) {
        Scritto s(seme);
        const int lato = s.Caso() % 2 ? 1 : -1, ordine = int(s.Caso() % 3);
        PuntiSezione prima;
        for (const double x : {-60, 60})
            prima.push_back({.Strato = 1, .DAsse = x, .Quota = s.Terra(x * lato)});
        const auto costruito = [&](Punto p, bool fine = false) {
            prima.push_back(
                {.Strato = StratoProgetto, .Origin = DelProgetto, .DAsse = p.Est, .Quota = p.Nord});
            if (fine) prima.back().Proiezione = StratoTerreno, prima.back().CColleg = "***";
        };
        for (const int i : {1, 0}) costruito({-s.Prima[i].Est, s.Prima[i].Nord}, i);
        costruito({0, 0});
        for (const int i : {0, 1}) costruito(s.Prima[i], i);
        for (RPSez& p : prima) p.Origine.Riga = 0;
        const size_t fine = lato > 0 ? prima.size() - 1 : 2, altra = prima.size() + 1 - fine;
        prima[altra].Proiezione = 0;  // by the user

        PuntiSezione punti = prima;
        punti[fine].DAsse = s.Fine.Est * lato;
        punti[fine - size_t(lato)].Quota = s.Ciglio.Nord;
        for (const Punto p : s.Punti)
            punti.push_back({.Strato = StratoProgetto, .DAsse = p.Est * lato, .Quota = p.Nord});
        if (s.Che == Scritto::BancaOltre) punti.back().Proiezione = StratoTerreno;
        if (s.Che < Scritto::Fosso)  // typed between its neighbours
            for (int i = 0; i < int(s.Punti.size()); ++i) {
                const RPSez p = punti.back();
                punti.pop_back();
                punti.insert(punti.begin() + long(fine) + (lato < 0 ? 1 + i : 0), p);
            }
        for (RPSez& p : punti) p.Origine.Riga = 0;
        if (ordine == 1) OrdinaPerDistanza(punti, Strati);
        if (ordine == 2) OrdinaPuntiSezione(punti, Strati);

        const auto linea = [&](PuntiSezione sezione) {
            ElaboraSezione(sezione, Strati, {.Intersezioni = 0, .Proiezioni = 0});
            std::vector<Punto> punti;
            for (const RPSez& p : sezione)
                if (p.Strato == StratoProgetto && p.DAsse * lato > 1)
                    punti.push_back({p.DAsse * lato, *p.Quota});
            if (lato < 0) std::ranges::reverse(punti);
            return punti;
        };
        const auto uguali = [](const std::vector<Punto>& a, const std::vector<Punto>& b) {
            return std::ranges::equal(a, b, [](Punto p, Punto q) { return Lunghezza(p - q) < 1e-4; });
        };
        const auto alza = [](PuntiSezione& sezione, double sale) {
            for (RPSez& p : sezione)
                if (SegueIlProgetto(p)) *p.Quota += sale;
        };
        const std::string che =
            QString("seed %1, kind %2, order %3").arg(seme).arg(s.Che).arg(ordine).toStdString();
        TerminaScarpate(punti, prima, Strati, {});
        EXPECT_TRUE(uguali(linea(punti), s.Linea(0))) << che;
        EXPECT_EQ(std::ranges::count(punti, int(StratoTerreno), &RPSez::Proiezione), 1) << che;
        const double sale = s.Fra(0.1, 0.4) * lato;
        alza(punti, sale);
        EXPECT_TRUE(uguali(linea(punti), s.Linea(sale))) << che << ", moved " << sale;
        if (s.Che == Scritto::Fosso) {  // moved a little from where the table shows it
            PuntiSezione accanto = punti;
            std::vector<Punto> attesa = s.Linea(sale);
            for (size_t i = 2; i < attesa.size(); ++i) attesa[i].Est += 0.2;
            for (RPSez& p : accanto)
                if (p.DAsse * lato > 4.1 && p.Strato == StratoProgetto && !p.Proiezione)
                    p.DAsse += 0.2 * lato;
            TerminaScarpate(accanto, punti, Strati, {});
            EXPECT_TRUE(uguali(linea(accanto), attesa)) << che << ", moved aside";
        }
        alza(punti, -sale);
        EXPECT_TRUE(uguali(linea(punti), s.Linea(0))) << che << ", moved back";
    }
}

}  // namespace
