#include "cad/geometry/triangles.h"

#include "cad/geometry/overlay.h"

namespace {

struct Fianco {
    Punto Giu, Su;
    Fianco* Destro = nullptr;  // the inside reaches from here to that side, from the height Da on
    double Da = 0;

    Punto A(double nord) const {
        if (nord == Giu.Nord) return Giu;
        if (nord == Su.Nord) return Su;
        return {Giu.Est + (Su.Est - Giu.Est) * (nord - Giu.Nord) / (Su.Nord - Giu.Nord), nord};
    }
};

}  // namespace

// A level line rises through the rings. Between two heights of corners the sides on it keep their order; a
// strip between two sides goes on for as long as they stay neighbours.
void Triangola(const std::vector<Anello>& anelli, const std::function<void(Punto, Punto, Punto)>& riceve) {
    std::vector<Fianco> fianchi;
    std::vector<double> quote;
    const auto aggiungi = [&](const Anello& anello) {
        Punto da = anello.back();
        for (const Punto a : anello) {
            if (da.Nord != a.Nord) fianchi.push_back(da.Nord < a.Nord ? Fianco{da, a} : Fianco{a, da});
            quote.push_back(a.Nord);
            da = a;
        }
    };
    for (const Anello& anello : anelli) {
        // Where a ring crosses itself it falls into several.
        for (const CPolig& parte : Sovrapponi({anello, {}}, {}, [](bool dentro, bool) { return dentro; })) {
            aggiungi(parte.Vertici);
            for (const Anello& foro : parte.Interni) aggiungi(foro);
        }
    }
    std::sort(fianchi.begin(), fianchi.end(),
              [](const Fianco& a, const Fianco& b) { return a.Giu.Nord < b.Giu.Nord; });
    std::sort(quote.begin(), quote.end());
    quote.erase(std::unique(quote.begin(), quote.end()), quote.end());

    const auto triangolo = [&](Punto a, Punto b, Punto c) {
        if (a != b && b != c && c != a) riceve(a, b, c);
    };
    std::vector<Fianco*> presenti;
    auto prossimo = fianchi.begin();
    for (size_t i = 0; i < quote.size(); ++i) {
        const double quota = quote[i], mezzo = i + 1 < quote.size() ? (quota + quote[i + 1]) / 2 : quota;
        const auto confina = [&](Fianco* sinistro, Fianco* destro) {
            if (sinistro->Destro == destro) return;
            if (const Fianco* vecchio = sinistro->Destro) {
                triangolo(sinistro->A(sinistro->Da), vecchio->A(sinistro->Da), vecchio->A(quota));
                triangolo(sinistro->A(sinistro->Da), vecchio->A(quota), sinistro->A(quota));
            }
            sinistro->Destro = destro, sinistro->Da = quota;
        };
        std::erase_if(presenti, [&](Fianco* f) {
            if (f->Su.Nord > quota) return false;
            confina(f, nullptr);
            return true;
        });
        for (; prossimo != fianchi.end() && prossimo->Giu.Nord <= quota; ++prossimo)
            presenti.push_back(&*prossimo);
        std::sort(presenti.begin(), presenti.end(),
                  [&](const Fianco* a, const Fianco* b) { return a->A(mezzo).Est < b->A(mezzo).Est; });
        for (size_t n = 0; n < presenti.size(); ++n)
            confina(presenti[n], n % 2 == 0 && n + 1 < presenti.size() ? presenti[n + 1] : nullptr);
    }
}
