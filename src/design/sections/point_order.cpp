#include "design/sections/point_order.h"

#include <algorithm>
#include <numeric>

#include "cad/geometry/point.h"

namespace {

using Lista = std::vector<PuntoInLista>;

double Salto(const PuntoInLista& a, const PuntoInLista& b) {
    return a.Quota && b.Quota ? std::abs(*a.Quota - *b.Quota) : 0;
}

// A part of the list that runs one way.
struct Tratta {
    std::vector<size_t> Punti;  // as they are listed, then from left to right
    int Verso = 0;              // 1 to the right, -1 to the left, 0 upright
    std::vector<double> Posti;  // where each of them stands, none before the one that it follows

    double Da() const { return Posti.front(); }
    double Fino() const { return Posti.back(); }
};

// Strettamente: without a step back.
std::vector<Tratta> Dividi(const Lista& lista, const std::vector<size_t>& punti, bool strettamente) {
    std::vector<Tratta> tratte;
    bool destra = true, sinistra = true;
    const auto chiudi = [&] {
        Tratta& t = tratte.back();
        const double strada = lista[t.Punti.back()].Distanza - lista[t.Punti.front()].Distanza;
        t.Verso = destra && sinistra ? (strada > Tolleranza) - (strada < -Tolleranza) : destra ? 1 : -1;
    };
    for (const size_t i : punti) {
        if (!tratte.empty()) {
            const PuntoInLista &prima = lista[tratte.back().Punti.back()], &qui = lista[i];
            const double avanti = qui.Distanza - prima.Distanza,
                         ammesso = strettamente ? Tolleranza : std::max(Tolleranza, Salto(prima, qui));
            const bool aDestra = destra && (qui.ConPrima || avanti > -ammesso),
                       aSinistra = sinistra && (qui.ConPrima || avanti < ammesso);
            if (aDestra || aSinistra) {
                destra = aDestra, sinistra = aSinistra;
                tratte.back().Punti.push_back(i);
                continue;
            }
            chiudi();
        }
        tratte.push_back({{i}});
        destra = sinistra = true;
    }
    if (!tratte.empty()) chiudi();
    return tratte;
}

// Two parts that lead away from each other, of which neither is a wall alone.
bool VersoFuori(const Lista& lista, const std::vector<Tratta>& tratte) {
    if (tratte.size() != 2 || tratte[0].Verso * tratte[1].Verso != -1) return false;
    const auto piana = [&](const Tratta& t) {
        return std::ranges::adjacent_find(t.Punti, [&](size_t a, size_t b) {
                   return std::abs(lista[a].Distanza - lista[b].Distanza) > Salto(lista[a], lista[b]);
               }) != t.Punti.end();
    };
    const Tratta &sinistra = tratte[tratte[0].Verso > 0], &destra = tratte[tratte[0].Verso < 0];
    return lista[sinistra.Punti.front()].Distanza < lista[destra.Punti.front()].Distanza + Tolleranza &&
           piana(sinistra) && piana(destra);
}

void GiraDaSinistra(const Lista& lista, std::vector<Tratta>& tratte) {
    double piuASinistra = HUGE_VAL;  // of those before
    for (size_t t = 0; t < tratte.size(); ++t) {
        std::vector<size_t>& punti = tratte[t].Punti;
        const double qui = lista[punti.front()].Distanza;
        // A step alone was met from where the list came, or from where it goes on.
        const bool daDestra = tratte[t].Verso != 0 ? tratte[t].Verso < 0
                              : t > 0              ? piuASinistra > qui
                              : t + 1 < tratte.size() && lista[tratte[t + 1].Punti.front()].Distanza < qui;
        for (const size_t i : punti) piuASinistra = std::min(piuASinistra, lista[i].Distanza);
        if (daDestra) {
            std::ranges::reverse(punti);
            for (auto da = punti.begin(); da != punti.end();) {
                auto fino = da;
                while (std::next(fino) != punti.end() && lista[*fino].ConPrima) ++fino;
                std::reverse(da, ++fino);
                da = fino;
            }
        }
        double posto = -HUGE_VAL;
        for (const size_t i : punti) tratte[t].Posti.push_back(posto = std::max(posto, lista[i].Distanza));
    }
}

}  // namespace

OrdinePunti OrdinaDaSinistra(const Lista& lista) {
    std::vector<size_t> scritti, liberi;
    for (size_t i = 0; i < lista.size(); ++i) (lista[i].Libero ? liberi : scritti).push_back(i);
    std::vector<Tratta> tratte = Dividi(lista, scritti, true);
    if (tratte.size() > 1 && !VersoFuori(lista, tratte)) tratte = Dividi(lista, scritti, false);
    GiraDaSinistra(lista, tratte);
    std::ranges::stable_sort(tratte, {}, [](const Tratta& t) { return std::pair(t.Da(), t.Fino()); });

    struct Posto {
        double Distanza;
        size_t Punto, Tratta;
    };
    std::vector<Posto> posti;
    const Tratta* prima = nullptr;  // the one that reaches furthest to the right
    for (size_t t = 0; t < tratte.size(); ++t) {
        Tratta& questa = tratte[t];
        if (prima && questa.Fino() > prima->Fino()) {
            const double sopra = prima->Fino() - questa.Da();
            if (sopra > 0 && sopra < Salto(lista[prima->Punti.back()], lista[questa.Punti.front()]))
                for (double& posto : questa.Posti) posto = std::max(posto, prima->Fino());
        }
        for (size_t i = 0; i < questa.Punti.size(); ++i) posti.push_back({questa.Posti[i], questa.Punti[i], t});
        if (!prima || questa.Fino() > prima->Fino()) prima = &questa;
    }
    for (const size_t i : liberi) posti.push_back({lista[i].Distanza, i, tratte.size()});
    std::ranges::stable_sort(posti, [](const Posto& a, const Posto& b) { return a.Distanza < b.Distanza; });

    OrdinePunti ordine;
    for (size_t i = 0; i < posti.size(); ++i) {
        ordine.Punti.push_back(posti[i].Punto);
        if (i == 0 || posti[i].Tratta == posti[i - 1].Tratta || posti[i].Tratta == tratte.size() ||
            posti[i - 1].Tratta == tratte.size())
            continue;
        const PuntoInLista &a = lista[posti[i - 1].Punto], &b = lista[posti[i].Punto];
        const bool siIncontrano = tratte[posti[i - 1].Tratta].Punti.back() == posti[i - 1].Punto &&
                                  tratte[posti[i].Tratta].Punti.front() == posti[i].Punto;
        constexpr double Gradino = 0.01;
        ordine.Incerto |=
            !siIncontrano && std::abs(a.Distanza - b.Distanza) < StessoPosto && Salto(a, b) > Gradino;
    }
    return ordine;
}

bool DueMeta(const Lista& lista) {
    std::vector<size_t> tutti(lista.size());
    std::iota(tutti.begin(), tutti.end(), 0);
    const std::vector<Tratta> tratte = Dividi(lista, tutti, false);
    return VersoFuori(lista, tratte);
}
