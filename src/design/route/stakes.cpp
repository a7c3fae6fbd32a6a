#include "design/route/stakes.h"

#include <algorithm>
#include <set>

#include "design/route/grade_line.h"
#include "platform/ini_file.h"
#include "platform/program_folders.h"

namespace {

using Quota = std::optional<double> RPicchetto::*;

RPicchetto Picchetto(double progressiva, Punto p, int tratto) {
    return {progressiva, p.Est, p.Nord, {}, {}, tratto};
}

// Beyond its ends the axis goes on straight; without one chainages run to the North.
Punto PostoSuAsse(const Asse& asse, double progressiva) {
    if (asse.Vuoto()) return {0, progressiva};
    if (const auto posto = asse.In(progressiva)) return posto->Punto;
    const Asse::Pezzo& primo = asse.Pezzi().front();
    const bool prima = progressiva < primo.Progressiva;
    const Asse::Pezzo& pezzo = prima ? primo : asse.Pezzi().back();
    const double s = prima ? 0 : pezzo.Piano.Lunghezza();
    return pezzo.Piano.In(s) + Direzione(pezzo.Piano.DirezioneIn(s)) * (progressiva - pezzo.Progressiva - s);
}

APicchetti PicchettiPiano(const Asse& asse, int parti) {
    APicchetti picchetti;
    for (const Asse::Pezzo& pezzo : asse.Pezzi()) {
        const int passi = pezzo.Piano.Rettilineo() ? 1 : parti;
        for (int i = 0; i <= passi; ++i) {
            const double s = pezzo.Piano.Lunghezza() * i / passi;
            picchetti.push_back(Picchetto(pezzo.Progressiva + s, pezzo.Piano.In(s), pezzo.Tratto));
        }
    }
    return picchetti;
}

// The points of the archive that carry an elevation, in the order of chainage; at one place one of them.
APicchetti PuntiQuotati(const Percorso& percorso, int tratto) {
    APicchetti punti;
    for (const ElementoPercorso& e : percorso) {
        if (e.Tratto != tratto || !e.Puntuale() || (!e.VC.Quota && !e.QProg)) continue;
        if (e.Tipo == Elemento::Vertice && e.Sottotipo == "R" && e.Liv == 0) continue;
        RPicchetto p = Picchetto(e.Progres, {}, tratto);
        p.QuotaTerreno = e.VC.Quota, p.QuotaProgetto = e.QProg;
        punti.push_back(p);
    }
    return punti;
}

// The vertical curves take the place of what the points say of the design within them.
void AggiungiRaccordi(APicchetti& punti, const Livelletta& livelletta, int tratto, int parti) {
    for (const RaccordoVerticale& r : livelletta.Raccordi()) {
        for (RPicchetto& p : punti)
            if (p.Progressiva > r.Inizio() && p.Progressiva < r.Fine()) p.QuotaProgetto.reset();
        std::set<double> progressive = {r.Progressiva};
        for (int i = 0; i <= parti; ++i) {
            progressive.insert(r.Inizio() + r.Tangente1 * i / parti);
            progressive.insert(r.Progressiva + r.Tangente2 * i / parti);
        }
        for (const double estremo : r.Estremi()) progressive.insert(estremo);
        for (const double progressiva : progressive) {
            RPicchetto p = Picchetto(progressiva, {}, tratto);
            p.QuotaProgetto = r.QuotaIn(progressiva);
            punti.push_back(p);
        }
    }
}

// Both in the order of chainage. A point at the chainage of a stake gives it its elevations.
APicchetti Unisci(const APicchetti& piano, const APicchetti& punti, const Asse& asse) {
    APicchetti uniti;
    uniti.reserve(piano.size() + punti.size());
    auto stake = piano.begin();
    for (const RPicchetto& punto : punti) {
        while (stake != piano.end() && stake->Progressiva <= punto.Progressiva + Tolleranza)
            uniti.push_back(*stake++);
        const auto stesso = std::find_if(uniti.rbegin(), uniti.rend(), [&punto](const RPicchetto& p) {
            return p.Progressiva < punto.Progressiva - Tolleranza;
        });
        if (stesso == uniti.rbegin()) {
            const Punto posto = PostoSuAsse(asse, punto.Progressiva);
            uniti.push_back(Picchetto(punto.Progressiva, posto, punto.Tratto));
        }
        const auto primo = stesso == uniti.rbegin() ? uniti.end() - 1 : stesso.base();
        for (auto p = primo; p != uniti.end(); ++p) {
            if (punto.QuotaTerreno) p->QuotaTerreno = punto.QuotaTerreno;
            if (punto.QuotaProgetto) p->QuotaProgetto = punto.QuotaProgetto;
        }
    }
    uniti.insert(uniti.end(), stake, piano.end());
    return uniti;
}

// In straight lines between known elevations, and on beyond the first two and the last two.
void Interpola(APicchetti& picchetti, Quota quota) {
    std::vector<std::pair<double, double>> noti;
    for (const RPicchetto& p : picchetti)
        if (p.*quota && (noti.empty() || p.Progressiva > noti.back().first + Tolleranza))
            noti.push_back({p.Progressiva, *(p.*quota)});
    if (noti.size() < 2) return;
    size_t dopo = 1;
    for (RPicchetto& p : picchetti) {
        while (dopo + 1 < noti.size() && noti[dopo].first < p.Progressiva) ++dopo;
        if (p.*quota) continue;
        const auto& [da, quotaDa] = noti[dopo - 1];
        const auto& [a, quotaA] = noti[dopo];
        p.*quota = quotaDa + (quotaA - quotaDa) * (p.Progressiva - da) / (a - da);
    }
}

APicchetti PicchettiTratto(const Percorso& percorso, int tratto, int parti, Picchettazione modo,
                           QStringList* errori) {
    const Asse asse(percorso, tratto);
    APicchetti piano = PicchettiPiano(asse, parti);
    if (modo == Picchettazione::SoloPiano) return piano;

    const Livelletta livelletta(percorso, tratto);
    if (errori) *errori += livelletta.Errori();
    APicchetti punti = PuntiQuotati(percorso, tratto);
    AggiungiRaccordi(punti, livelletta, tratto, parti);
    std::stable_sort(punti.begin(), punti.end(),
                     [](const RPicchetto& a, const RPicchetto& b) { return a.Progressiva < b.Progressiva; });
    APicchetti picchetti = Unisci(piano, punti, asse);
    Interpola(picchetti, &RPicchetto::QuotaTerreno);
    Interpola(picchetti, &RPicchetto::QuotaProgetto);
    return picchetti;
}

}  // namespace

APicchetti CalcolaPicchetti(const Percorso& percorso, int tratto, int parti, Picchettazione modo,
                            QStringList* errori) {
    if (tratto != Asse::Tutti) return PicchettiTratto(percorso, tratto, parti, modo, errori);
    APicchetti tutti;
    std::set<int> fatti;
    for (const ElementoPercorso& e : percorso) {
        if (!fatti.insert(e.Tratto).second) continue;
        const APicchetti suoi = PicchettiTratto(percorso, e.Tratto, parti, modo, errori);
        tutti.insert(tutti.end(), suoi.begin(), suoi.end());
    }
    return tutti;
}

int PrecisioneCurve() {
    return std::clamp(FileIni(FileIniPrincipale()).Intero("ParametriVari", "PrecisCurve", 50), 1, 1000);
}

RPicchetto PosizioneFra(const RPicchetto& a, const RPicchetto& b, double progressiva) {
    const double lunghezza = b.Progressiva - a.Progressiva;
    if (lunghezza < Tolleranza) return a;
    const double parte = (progressiva - a.Progressiva) / lunghezza;
    const auto fra = [parte](std::optional<double> da, std::optional<double> fino) {
        return da && fino ? std::optional(*da + (*fino - *da) * parte) : std::nullopt;
    };
    RPicchetto posto = Picchetto(progressiva, Punto(a) + (Punto(b) - Punto(a)) * parte, a.Tratto);
    posto.QuotaTerreno = fra(a.QuotaTerreno, b.QuotaTerreno);
    posto.QuotaProgetto = fra(a.QuotaProgetto, b.QuotaProgetto);
    return posto;
}

std::optional<RPicchetto> PosizioneAProgressiva(const APicchetti& picchetti, double progressiva) {
    for (size_t i = 0; i + 1 < picchetti.size(); ++i) {
        const RPicchetto &a = picchetti[i], &b = picchetti[i + 1];
        if (a.Tratto == b.Tratto && progressiva >= a.Progressiva && progressiva <= b.Progressiva)
            return PosizioneFra(a, b, progressiva);
    }
    return {};
}
