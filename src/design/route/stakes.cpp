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

// The points of the archive that carry an elevation; who waits for the axis has no stake.
APicchetti PuntiQuotati(const Percorso& percorso, const Asse& asse, const EstremiAsse& estremi, int tratto,
                        const Livelletta& livelletta) {
    APicchetti punti;
    for (const ElementoPercorso* e : PuntiInOrdine(percorso, tratto)) {
        if ((!e->VC.Quota && !e->QProg) || AngoloFuoriAsse(*e, asse) || estremi.InAttesa(*e)) continue;
        RPicchetto p = Picchetto(e->Progres, {}, tratto);
        if (!TerrenoFuoriAsse(*e, asse)) p.QuotaTerreno = e->VC.Quota;
        p.QuotaProgetto = livelletta.QuotaDi(*e);
        if (!p.QuotaProgetto) p.QuotaProgetto = e->QProg;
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

// A grade line whose vertex waits beyond an end of the axis is known as far as the end.
void FinoAiCapi(APicchetti& punti, const std::optional<Asse::Tratta>& asse, int tratto,
                const Livelletta& livelletta) {
    if (!asse || livelletta.Vertici().empty()) return;
    const auto oltre = [&](const auto& p) { return asse->Distanza(p.Progressiva) > MinimoBuco; };
    std::erase_if(punti, oltre);
    for (const Livelletta::Vertice& v : {livelletta.Vertici().front(), livelletta.Vertici().back()}) {
        if (!oltre(v)) continue;
        const double capo = std::clamp(v.Progressiva, asse->Da, asse->A);
        punti.push_back(Picchetto(capo, {}, tratto));
        punti.back().QuotaProgetto = livelletta.QuotaIn(capo);
    }
}

// Whether a stake can have the elevations of this point too.
bool Concorda(const RPicchetto& p, const RPicchetto& punto) {
    const auto concorda = [](const std::optional<double>& a, const std::optional<double>& b) {
        return !a || !b || std::abs(*a - *b) < StessoPosto;
    };
    return concorda(p.QuotaTerreno, punto.QuotaTerreno) && concorda(p.QuotaProgetto, punto.QuotaProgetto);
}

// Both in the order of chainage. A point at the chainage of a stake gives it its elevations; where a wall or
// a drop has two, a stake stands at each.
APicchetti Unisci(const APicchetti& piano, const APicchetti& punti, const Asse& asse) {
    constexpr double Arrotondamento = 1e-5;  // of chainages that were stored
    APicchetti uniti;
    uniti.reserve(piano.size() + punti.size());
    auto stake = piano.begin();
    for (const RPicchetto& punto : punti) {
        while (stake != piano.end() && stake->Progressiva <= punto.Progressiva + Arrotondamento)
            uniti.push_back(*stake++);
        auto primo = uniti.end();
        while (primo != uniti.begin() && primo[-1].Progressiva >= punto.Progressiva - Arrotondamento) --primo;
        const bool nessuno = primo == uniti.end();
        const bool altro = !nessuno && std::none_of(primo, uniti.end(), [&punto](const RPicchetto& p) {
            return Concorda(p, punto);
        });
        if (nessuno) {
            const Punto posto = PostoSuAsse(asse, punto.Progressiva);
            uniti.push_back(Picchetto(punto.Progressiva, posto, punto.Tratto));
            primo = uniti.end() - 1;
        } else if (altro) {
            // Of the two stakes where pieces meet the second is free for it.
            if (uniti.end() - primo != 2 || !Concorda(primo[0], primo[1])) uniti.push_back(uniti.back());
            primo = uniti.end() - 1;
        }
        for (auto p = primo; p != uniti.end(); ++p) {
            if (!altro && !Concorda(*p, punto)) continue;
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
        if (p.*quota) noti.push_back({p.Progressiva, *(p.*quota)});
    // From one place to the next; at one where the elevation jumps no line runs.
    struct Linea {
        std::pair<double, double> Da, A;
    };
    std::vector<Linea> linee;
    for (size_t i = 1; i < noti.size(); ++i)
        if (noti[i].first > noti[i - 1].first + Tolleranza) linee.push_back({noti[i - 1], noti[i]});
    if (linee.empty()) return;
    size_t qui = 0;
    for (RPicchetto& p : picchetti) {
        while (qui + 1 < linee.size() && linee[qui].A.first < p.Progressiva) ++qui;
        if (p.*quota) continue;
        const auto& [da, a] = linee[qui];
        p.*quota = da.second + (a.second - da.second) * (p.Progressiva - da.first) / (a.first - da.first);
    }
}

APicchetti PicchettiTratto(const Percorso& percorso, int tratto, int parti, Picchettazione modo,
                           QStringList* errori) {
    const Asse asse(percorso, tratto);
    APicchetti piano = PicchettiPiano(asse, parti);
    if (modo == Picchettazione::SoloPiano) return piano;

    const Livelletta livelletta(percorso, tratto);
    if (errori) *errori += livelletta.Errori();
    const EstremiAsse estremi(percorso);
    APicchetti punti = PuntiQuotati(percorso, asse, estremi, tratto, livelletta);
    AggiungiRaccordi(punti, livelletta, tratto, parti);
    FinoAiCapi(punti, estremi.Di(tratto), tratto, livelletta);
    std::stable_sort(punti.begin(), punti.end(),
                     [](const RPicchetto& a, const RPicchetto& b) { return a.Progressiva < b.Progressiva; });
    APicchetti picchetti = Unisci(piano, punti, asse);
    Interpola(picchetti, &RPicchetto::QuotaTerreno);
    Interpola(picchetti, &RPicchetto::QuotaProgetto);
    // However few stakes stand in a vertical curve, each lies on it.
    for (RPicchetto& p : picchetti)
        if (const RaccordoVerticale* r = livelletta.Raccordo(p.Progressiva))
            p.QuotaProgetto = r->QuotaIn(p.Progressiva);
    return picchetti;
}

}  // namespace

std::vector<const ElementoPercorso*> PuntiInOrdine(const Percorso& percorso, int tratto) {
    std::vector<const ElementoPercorso*> punti;
    for (const ElementoPercorso& e : percorso)
        if (e.Tratto == tratto && e.Puntuale()) punti.push_back(&e);
    std::ranges::stable_sort(punti, {}, &ElementoPercorso::Progres);
    const auto delTerreno = [](const ElementoPercorso* e) {
        return e->Tipo == Elemento::Punto && e->Liv != 1 && e->VC.Quota;
    };
    for (auto qui = punti.begin(); qui != punti.end();) {
        const auto oltre = std::find_if(qui, punti.end(), [&](const ElementoPercorso* e) {
            return e->Progres - (*qui)->Progres > Tolleranza;
        });
        if (std::count_if(qui, oltre, delTerreno) > 1) std::stable_partition(qui, oltre, delTerreno);
        qui = oltre;
    }
    return punti;
}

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
