#include "design/sections/between_layers.h"

#include "cad/geometry/intersections.h"

namespace {

// A piece of a layer's line, between two points with an elevation.
struct Pezzo {
    int Da, A;
    Segmento Linea;

    double Sinistra() const { return std::min(Linea.P1.Est, Linea.P2.Est); }
    double Destra() const { return std::max(Linea.P1.Est, Linea.P2.Est); }
};

std::vector<Pezzo> Pezzi(const PuntiSezione& strato) {
    std::vector<Pezzo> pezzi;
    int da = -1;
    for (int i = 0; i < int(strato.size()); ++i) {
        if (!strato[i].Quota) continue;
        if (da >= 0) pezzi.push_back({da, i, {PostoInSezione(strato[da]), PostoInSezione(strato[i])}});
        da = i;
    }
    return pezzi;
}

RPSez PuntoCalcolato(const RPSez& vicino, Punto posto, const QString& nota, const QString& origine) {
    RPSez p;
    p.Tratto = vicino.Tratto, p.Sezione = vicino.Sezione, p.Strato = vicino.Strato;
    p.DAsse = posto.Est, p.Quota = posto.Nord;
    p.Nota = nota, p.Origin = origine;
    return p;
}

struct Nuovo {
    int Dopo;  // the point of the layer that it follows
    Punto Posto;
};

void Inserisci(PuntiSezione& strato, std::vector<Nuovo> nuovi, const QString& nota, const QString& origine) {
    if (nuovi.empty()) return;
    const auto lontano = [&](const Nuovo& n) {
        const Punto d = n.Posto - PostoInSezione(strato[n.Dopo]);
        return Scalare(d, d);
    };
    std::stable_sort(nuovi.begin(), nuovi.end(), [&](const Nuovo& a, const Nuovo& b) {
        return a.Dopo != b.Dopo ? a.Dopo < b.Dopo : lontano(a) < lontano(b);
    });
    PuntiSezione insieme;
    insieme.reserve(strato.size() + nuovi.size());
    auto nuovo = nuovi.begin();
    for (int i = 0; i < int(strato.size()); ++i) {
        insieme.push_back(std::move(strato[i]));
        const size_t vecchio = insieme.size() - 1;
        for (; nuovo != nuovi.end() && nuovo->Dopo == i; ++nuovo)
            insieme.push_back(PuntoCalcolato(insieme[vecchio], nuovo->Posto, nota, origine));
    }
    strato = std::move(insieme);
}

struct Incontro {
    PuntiStrato* Strato;
    int Prima;  // the new point goes before this one
    Punto Posto;
    double Lunghezza = 0;  // of the piece that ends there
};

bool Cercato(const PuntiStrato& altro, const PuntiStrato& suo, int proiezione) {
    return &altro != &suo && (proiezione <= 0 || altro.Codice == proiezione);
}

bool SullAltro(const std::vector<PuntiStrato>& strati, const PuntiStrato& suo, const RPSez& p) {
    return p.Quota && std::ranges::any_of(strati, [&](const PuntiStrato& altro) {
               return Cercato(altro, suo, p.Proiezione) &&
                      DistanzaDaLinea(LineaStrato(altro.Punti, altro.Codice), PostoInSezione(p)) < Tolleranza;
           });
}

// A piece that begins on the other layer, or misses it by millimetres there, ends where it begins.
std::optional<Incontro> GiaArrivato(std::vector<PuntiStrato>& strati, const PuntiStrato& suo, int proiezione,
                                    Punto inizio) {
    constexpr double Vicino = 0.005;
    for (PuntiStrato& altro : strati) {
        if (!Cercato(altro, suo, proiezione)) continue;
        for (const Pezzo& pezzo : Pezzi(altro.Punti)) {
            const auto [p, q] = pezzo.Linea;
            if (StessaDistanza(p.Est, q.Est) || inizio.Est < pezzo.Sinistra() || inizio.Est > pezzo.Destra())
                continue;
            const double quota = std::lerp(p.Nord, q.Nord, (inizio.Est - p.Est) / (q.Est - p.Est));
            if (std::abs(quota - inizio.Nord) < Vicino) return Incontro{&altro, pezzo.A, {inizio.Est, quota}};
        }
    }
    return {};
}

// Where the piece from the neighbour to the point meets the layer that the point asks for.
std::optional<Incontro> ProlungaPunto(std::vector<PuntiStrato>& strati, const PuntiStrato& suo, int punto,
                                      bool oltreTerreno) {
    const RPSez& p = suo.Punti[punto];
    const int ultimo = int(suo.Punti.size()) - 1;
    const auto vicino = [&](int passo) {
        int i = punto + passo;
        while (i >= 0 && i <= ultimo && !suo.Punti[i].Quota) i += passo;
        return i >= 0 && i <= ultimo ? &suo.Punti[i] : nullptr;
    };
    const int versoAsse = p.DAsse > 0 ? -1 : 1;
    const RPSez* n = vicino(versoAsse) ? vicino(versoAsse) : vicino(-versoAsse);
    if (!p.Quota || !n) return {};

    Segmento retta{PostoInSezione(*n), PostoInSezione(p)};
    // A pavement that is told by its two edges reaches out from the axis.
    if (suo.Punti.size() == 2 && p.Proiezione > StratoTerreno && n->DAsse * p.DAsse < 0)
        retta.P1 = retta.P1 + (retta.P2 - retta.P1) * (n->DAsse / (n->DAsse - p.DAsse));
    const Punto verso = retta.P2 - retta.P1;
    const double lunga = Lunghezza(verso);
    std::optional<Incontro> trovato;
    double distanza = std::numeric_limits<double>::infinity();
    for (PuntiStrato& altro : strati) {
        if (!Cercato(altro, suo, p.Proiezione)) continue;
        const auto incontra = [&](const Segmento& linea, int prima, const auto& suLinea) {
            const std::optional<Punto> x = IntersezioneRette(retta, linea);
            if (!x || !suLinea(*x)) return;
            const double daVicino = Scalare(*x - retta.P1, verso) / lunga;
            if (daVicino < Tolleranza || daVicino >= distanza) return;
            distanza = daVicino;
            trovato = {&altro, prima, *x, daVicino};
        };
        const std::vector<Pezzo> pezzi = Pezzi(altro.Punti);
        for (const Pezzo& pezzo : pezzi)
            incontra(pezzo.Linea, pezzo.A,
                     [&](Punto x) { return DistanzaPuntoSegmento(x, pezzo.Linea) < Tolleranza; });
        if (!oltreTerreno || altro.Codice != StratoTerreno || suo.Codice != StratoProgetto || pezzi.empty())
            continue;
        const std::vector<Punto> terreno = LineaStrato(altro.Punti, StratoTerreno);
        const auto oltre = [&](Punto estremo, int lato) {
            const double fuori = estremo.Est + lato;
            return Segmento{estremo, {fuori, QuotaOltre(terreno, fuori)}};
        };
        const Punto primo = terreno.front(), fine = terreno.back();
        if (punto == 0)
            incontra(oltre(primo, -1), pezzi.front().Da, [&](Punto x) { return x.Est < primo.Est; });
        if (punto == ultimo)
            incontra(oltre(fine, 1), pezzi.back().A + 1, [&](Punto x) { return x.Est > fine.Est; });
    }
    return trovato ? trovato : GiaArrivato(strati, suo, p.Proiezione, retta.P1);
}

}  // namespace

Allargato ControllaEstremi(PuntiSezione& strato, const PuntiSezione& riferimento, bool prolunga,
                           const QString& origine) {
    const auto quotato = [](const RPSez& p) { return p.Quota.has_value(); };
    const RPSez a = *std::ranges::find_if(strato, quotato),
                b = *std::find_if(strato.rbegin(), strato.rend(), quotato);
    std::vector<Punto> linea;
    for (const RPSez& p : strato)
        if (p.Quota) linea.push_back(PostoInSezione(p));
    const auto aggiungi = [&](const RPSez& estremo, double distanza, const QString& nota) {
        const double quota = prolunga ? QuotaOltre(linea, distanza) : *estremo.Quota;
        // Beyond the end there may be points without an elevation.
        const auto dove = std::find_if(strato.begin(), strato.end(),
                                       [distanza](const RPSez& p) { return p.DAsse > distanza; });
        strato.insert(dove, PuntoCalcolato(estremo, {distanza, quota}, nota, origine));
    };

    // The foot of a wall may reach beyond the last point.
    double da = HUGE_VAL, fino = -HUGE_VAL;
    for (const RPSez& p : riferimento)
        if (p.Quota) da = std::min(da, p.DAsse), fino = std::max(fino, p.DAsse);
    const Allargato esito{da<a.DAsse, fino> b.DAsse};
    if (esito.Inizio) aggiungi(a, da, QStringLiteral("Allargamento -"));
    if (esito.Fine) aggiungi(b, fino, QStringLiteral("Allargamento +"));
    return esito;
}

Prolungati IntersezionePerProlungamento(std::vector<PuntiStrato>& strati, ModoProlungamento modo,
                                        const QString& origine) {
    constexpr double Nullo = 0.01;
    const QString nota = QStringLiteral("Prolungamento");
    Prolungati esito;
    for (PuntiStrato& strato : strati) {
        for (int i = 0; i < int(strato.Punti.size()); ++i) {
            if (!strato.Punti[i].Proiezione ||
                (modo.SoloLontani && SullAltro(strati, strato, strato.Punti[i])))
                continue;
            const std::optional<Incontro> incontro = ProlungaPunto(strati, strato, i, modo.OltreTerreno);
            if (!incontro) {
                ++esito.Mancati;
                continue;
            }
            ++esito.Riusciti;
            if (modo.TieniNulli && incontro->Lunghezza < Nullo) continue;
            RPSez& p = strato.Punti[i];
            if (Lunghezza(PostoInSezione(p) - incontro->Posto) > Tolleranza) p.Est = p.Nord = 0;  // once more
            p.DAsse = incontro->Posto.Est, p.Quota = incontro->Posto.Nord;
            PuntiSezione& altri = incontro->Strato->Punti;
            altri.insert(altri.begin() + incontro->Prima,
                         PuntoCalcolato(altri.front(), incontro->Posto, nota, origine));
        }
        strato.Ordina();
    }
    return esito;
}

int IntersezioneStrati(PuntiSezione& a, PuntiSezione& b, double distanza, double dislivello,
                       const QString& origine) {
    std::vector<Nuovo> inA, inB;
    const auto libero = [&](Punto x, const Pezzo& pezzo, const PuntiSezione& strato,
                            const std::vector<Nuovo>& nuovi) {
        const auto vicino = [&](Punto p) {
            return std::abs(p.Est - x.Est) < distanza && std::abs(p.Nord - x.Nord) < dislivello;
        };
        return !vicino(pezzo.Linea.P1) && !vicino(pezzo.Linea.P2) &&
               std::none_of(nuovi.begin(), nuovi.end(), [&](const Nuovo& n) { return vicino(n.Posto); }) &&
               std::none_of(strato.begin(), strato.end(),
                            [&](const RPSez& p) { return p.Quota && vicino(PostoInSezione(p)); });
    };

    // From left to right, with the furthest that they have reached: only pieces above each other are
    // compared.
    std::vector<Pezzo> pezziB = Pezzi(b);
    std::sort(pezziB.begin(), pezziB.end(),
              [](const Pezzo& p, const Pezzo& q) { return p.Sinistra() < q.Sinistra(); });
    std::vector<double> raggiunte;
    for (const Pezzo& pb : pezziB)
        raggiunte.push_back(raggiunte.empty() ? pb.Destra() : std::max(raggiunte.back(), pb.Destra()));

    int trovate = 0;
    for (const Pezzo& pa : Pezzi(a)) {
        const double da = pa.Sinistra() - Tolleranza, fino = pa.Destra() + Tolleranza;
        for (size_t i = std::lower_bound(raggiunte.begin(), raggiunte.end(), da) - raggiunte.begin();
             i < pezziB.size() && pezziB[i].Sinistra() <= fino; ++i) {
            const Pezzo& pb = pezziB[i];
            const std::optional<Punto> x = PuntoIntersezioneSegmenti(pa.Linea, pb.Linea);
            if (!x) continue;
            const bool nuovoA = libero(*x, pa, a, inA), nuovoB = libero(*x, pb, b, inB);
            if (nuovoA) inA.push_back({pa.Da, *x});
            if (nuovoB) inB.push_back({pb.Da, *x});
            trovate += nuovoA && nuovoB;
        }
    }
    Inserisci(a, inA, QStringLiteral("Intersezione"), origine);
    Inserisci(b, inB, QStringLiteral("Intersezione"), origine);
    return trovate;
}

int ProiettaTraStrati(const PuntiSezione& da, PuntiSezione& su, const QString& origine) {
    std::vector<double> distanze;
    for (const RPSez& p : da)
        if (p.Quota) distanze.push_back(p.DAsse);
    std::sort(distanze.begin(), distanze.end());
    std::vector<Nuovo> nuovi;
    for (const Pezzo& pezzo : Pezzi(su)) {
        const auto [p, q] = pezzo.Linea;
        const auto [minimo, massimo] = std::minmax(p.Est, q.Est);
        double precedente = minimo;
        for (auto d = std::upper_bound(distanze.begin(), distanze.end(), minimo);
             d != distanze.end() && *d < massimo; ++d) {
            if (StessaDistanza(*d, precedente) || StessaDistanza(*d, massimo)) continue;
            precedente = *d;
            nuovi.push_back({pezzo.Da, {*d, std::lerp(p.Nord, q.Nord, (*d - p.Est) / (q.Est - p.Est))}});
        }
    }
    Inserisci(su, nuovi, QStringLiteral("Proiezione"), origine);
    return int(nuovi.size());
}
