#include "design/route/chainage.h"

#include <unordered_map>

#include "design/route/axis.h"

static std::vector<Diramazione> Diramazioni(const Percorso& percorso) {
    std::vector<Diramazione> diramazioni;
    const ElementoPercorso* ultimo = nullptr;  // piece of the axis in the stretch
    const auto concludi = [&] {
        if (ultimo) diramazioni.back().Lunghezza = ultimo->Progres + LunghezzaElemento(*ultimo);
        ultimo = nullptr;
    };
    for (const ElementoPercorso& e : percorso) {
        if (diramazioni.empty() || diramazioni.back().Tratto != e.Tratto) {
            concludi();
            diramazioni.push_back({e.Tratto, 0, 0});
        }
        if (e.Tipo == Elemento::Vertice && e.Origin != 0 && e.Origin != e.Tratto)
            diramazioni.back().Origine = e.Origin;
        if (e.DelPiano()) ultimo = &e;
    }
    concludi();
    return diramazioni;
}

ProgressiveStrada::ProgressiveStrada(const Percorso& percorso, const ListaTronchi& tronchi)
    : ProgressiveStrada(Diramazioni(percorso), tronchi) {}

ProgressiveStrada::ProgressiveStrada(const std::vector<Diramazione>& diramazioni,
                                     const ListaTronchi& tronchi) {
    for (const RTronco& t : tronchi) Inizi[t.Codice] = t.ProgInizio;
    const std::map<int, double> soli = Inizi;
    std::unordered_map<int, const Diramazione*> trovate;
    for (const Diramazione& d : diramazioni) trovate.try_emplace(d.Tratto, &d);
    const auto di = [&](int tratto) {
        const auto sua = trovate.find(tratto);
        return sua == trovate.end() ? nullptr : sua->second;
    };
    for (const Diramazione& d : diramazioni) {
        // Back to the stretch that goes on from none; those that go on from each other in a ring have none.
        double prima = 0;
        const Diramazione* radice = di(d.Tratto);
        size_t passi = 0;
        for (const Diramazione* da = di(radice->Origine); da && passi <= diramazioni.size(); ++passi) {
            prima += da->Lunghezza, radice = da;
            da = di(radice->Origine);
        }
        if (passi == 0 || passi > diramazioni.size()) continue;
        const auto suo = soli.find(radice->Tratto);
        Inizi[d.Tratto] = prima + (suo == soli.end() ? 0 : suo->second);
    }
}

ProgressiveStrada::ProgressiveStrada(const Percorso& percorso) {
    constexpr double Unita = 1e5;  // both are rounded to one more digit
    for (const ElementoPercorso& e : percorso)
        Inizi.try_emplace(e.Tratto, std::round((e.ProgTot - e.Progres) * Unita) / Unita);
}

double ProgressiveStrada::SullaStrada(int tratto, double nelTronco) const {
    const auto inizio = Inizi.find(tratto);
    return inizio == Inizi.end() ? nelTronco : nelTronco + inizio->second;
}

double ProgressiveStrada::NelTronco(int tratto, double sullaStrada) const {
    return sullaStrada - SullaStrada(tratto, 0);
}

void ScriviProgressive(Percorso& percorso, const ListaTronchi& tronchi) {
    const ProgressiveStrada progressive(percorso, tronchi);
    for (ElementoPercorso& e : percorso) e.ProgTot = progressive.SullaStrada(e.Tratto, e.Progres);
}
