#include "design/sections/point_order.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "cad/geometry/point.h"

namespace {

using Lista = std::vector<PuntoInLista>;
using Tratta = std::vector<size_t>;  // points in the order of their line

double Salto(const PuntoInLista& a, const PuntoInLista& b) {
    return a.Quota && b.Quota ? std::abs(*a.Quota - *b.Quota) : 0;
}
double Largo(const PuntoInLista& a, const PuntoInLista& b) {
    return std::abs(a.Distanza - b.Distanza);
}
double Lungo(const PuntoInLista& a, const PuntoInLista& b) {
    return std::hypot(Largo(a, b), Salto(a, b));
}
// Both ends of one step, however it leans.
bool Gradino(const PuntoInLista& a, const PuntoInLista& b) {
    return Largo(a, b) < std::max(StessoPosto, Salto(a, b) / 4);
}

// The parts of a list that run one way, and the line that they make.
class Linea {
 public:
    // allaSvolta: which of two equal ways leaps, the one to the turn of the list or the one that leaves it.
    Linea(const Lista& lista, const std::vector<size_t>& punti, bool allaSvolta)
        : Punti(lista), AllaSvolta(allaSvolta) {
        for (size_t i = 1; i < punti.size(); ++i) {
            const PuntoInLista &a = Punti[punti[i - 1]], &b = Punti[punti[i]];
            if (Largo(a, b) > Salto(a, b)) Piani.push_back(std::minmax(a.Distanza, b.Distanza));
        }
        Dividi(punti);
    }

    const std::vector<Tratta>& Parti() const { return Tratte; }
    double VersoDestra(const Tratta& t) const { return Punti[t.back()].Distanza - Punti[t.front()].Distanza; }

    void Componi() {
        for (Tratta& t : Tratte)
            if (VersoDestra(t) < 0) Gira(t);
        std::ranges::stable_sort(Tratte, std::greater(), [&](const Tratta& t) { return VersoDestra(t); });
        for (const Tratta& t : Tratte) Metti(t);
    }
    double Lunghezza() const {
        double lunga = 0;
        for (size_t i = 1; i < Composta.size(); ++i)
            lunga += Lungo(Punti[Composta[i - 1]], Punti[Composta[i]]);
        return lunga;
    }

    Tratta Composta;
    bool Incerta = false;

 private:
    // Two points of which the line goes from the right one to the left one. What passes over ground is no
    // wall.
    bool Pende(const PuntoInLista& a, const PuntoInLista& b) const {
        constexpr double Poco = 0.5;  // no wall leans over ground that was measured below it by more
        if (Largo(a, b) < StessoPosto) return true;
        const double da = std::min(a.Distanza, b.Distanza), fino = std::max(a.Distanza, b.Distanza);
        const auto dentro = [&](const auto& piano) {
            return piano.first > da - Tolleranza && piano.second < fino + Tolleranza;
        };
        return Largo(a, b) < Salto(a, b) && (Largo(a, b) < Poco || std::ranges::none_of(Piani, dentro));
    }
    bool Prosegue(const PuntoInLista& a, const PuntoInLista& b) const {
        return b.Distanza > a.Distanza || Pende(a, b);
    }

    void Dividi(const std::vector<size_t>& punti) {
        bool destra = true, sinistra = true;
        for (const size_t i : punti) {
            const PuntoInLista& qui = Punti[i];
            if (!Tratte.empty()) {
                Tratta& questa = Tratte.back();
                const PuntoInLista& prima = Punti[questa.back()];
                const bool aDestra = destra && (qui.ConPrima || Prosegue(prima, qui)),
                           aSinistra = sinistra && (qui.ConPrima || Prosegue(qui, prima));
                if (aDestra || aSinistra) {
                    destra = aDestra, sinistra = aSinistra;
                    questa.push_back(i);
                    continue;
                }
                if (const size_t svolta = Svolta(questa, qui); svolta > 0) {
                    Tratta dopo(questa.begin() + std::ptrdiff_t(svolta), questa.end());
                    questa.resize(svolta);
                    destra = qui.Distanza > Punti[dopo.front()].Distanza, sinistra = !destra;
                    dopo.push_back(i);
                    Tratte.push_back(std::move(dopo));
                    continue;
                }
            }
            Tratte.push_back({i});
            destra = sinistra = true;
        }
    }

    // A list turns where its next part begins, or where the last one has ended: the longer way is no ground
    // but a leap. This gives the first point of the next part, or 0 when that is the point to come.
    size_t Svolta(const Tratta& t, const PuntoInLista& dopo) const {
        size_t svolta = t.size() - 1;
        while (svolta > 0 && Pende(Punti[t[svolta - 1]], Punti[t[svolta]])) --svolta;  // a wall goes along
        if (svolta == 0) return 0;
        const PuntoInLista& prima = Punti[t[svolta - 1]];
        const bool allaSvolta =
            Gradino(prima, dopo) ? AllaSvolta : Largo(prima, Punti[t[svolta]]) > Largo(Punti[t.back()], dopo);
        return allaSvolta ? svolta : 0;
    }

    void Gira(Tratta& t) const {
        std::ranges::reverse(t);
        for (auto da = t.begin(); da != t.end();) {
            auto fino = da;
            while (std::next(fino) != t.end() && Punti[*fino].ConPrima) ++fino;
            std::reverse(da, ++fino);
            da = fino;
        }
    }

    // As a whole where the line gets longer by the least, or point by point.
    void Metti(const Tratta& tratta) {
        struct Posto {
            const Tratta* Quale = nullptr;
            size_t Dove = 0;
            double Giro = HUGE_VAL;
        } migliore, altro;
        const auto prova = [&](const Tratta& t, double inPiu = 0) {
            for (size_t k = 0; k <= Composta.size(); ++k) {
                const Posto qui{&t, k, Giro(k, t) + inPiu};
                if (qui.Giro < migliore.Giro)
                    altro = std::exchange(migliore, qui);
                else if (qui.Giro < altro.Giro)
                    altro = qui;
            }
        };
        // A step alone may have been measured either way; where the line doesn't tell, the list does.
        Tratta scritta = tratta, girata;
        if (tratta.size() > 1 && Gradino(Punti[tratta.front()], Punti[tratta.back()])) {
            constexpr double Poco = 0.01;
            std::ranges::sort(scritta);
            girata = scritta;
            Gira(girata);
            if (DaDestra(scritta)) std::swap(scritta, girata);
            if (girata != scritta) prova(girata, Poco);
        }
        prova(scritta);
        if (migliore.Quale) {
            constexpr double Uguale = 0.1, StessoPunto = 0.01;
            Incerta |= !Composta.empty() && altro.Giro - migliore.Giro < Uguale && altro.Giro > StessoPunto;
            Composta.insert(Composta.begin() + std::ptrdiff_t(migliore.Dove), migliore.Quale->begin(),
                            migliore.Quale->end());
            return;
        }
        for (auto da = tratta.begin(); da != tratta.end();) {
            const auto fino =
                std::find_if(da + 1, tratta.end(), [&](size_t i) { return !Punti[i].ConPrima; });
            Metti(Tratta(da, fino));
            da = fino;
        }
    }

    // Whether the list came to a part from its right, or began there and went on to the left.
    bool DaDestra(const Tratta& scritta) const {
        const double qui = Punti[scritta.front()].Distanza;
        if (scritta.front() > 0) return Punti[scritta.front() - 1].Distanza > qui;
        return scritta.back() + 1 < Punti.size() && Punti[scritta.back() + 1].Distanza < qui;
    }

    // How much longer the line gets with a part before its k-th point; infinite where it can't stand.
    double Giro(size_t k, const Tratta& t) const {
        const PuntoInLista &da = Punti[t.front()], &fino = Punti[t.back()];
        const PuntoInLista *prima = k > 0 ? &Punti[Composta[k - 1]] : nullptr,
                           *dopo = k < Composta.size() ? &Punti[Composta[k]] : nullptr;
        const auto segue = [&](const PuntoInLista& a, const PuntoInLista& b) {
            return b.Distanza > a.Distanza || (prima && dopo ? Gradino(a, b) : Pende(a, b));
        };
        if ((prima && !segue(*prima, da)) || (dopo && (dopo->ConPrima || !segue(fino, *dopo))))
            return HUGE_VAL;
        return (prima ? Lungo(*prima, da) : 0) + (dopo ? Lungo(fino, *dopo) : 0) -
               (prima && dopo ? Lungo(*prima, *dopo) : 0);
    }

    const Lista& Punti;
    const bool AllaSvolta;
    std::vector<std::pair<double, double>> Piani;  // the ground between points that are no step
    std::vector<Tratta> Tratte;
};

}  // namespace

OrdinePunti OrdinaDaSinistra(const Lista& lista) {
    std::vector<size_t> scritti, liberi;
    for (size_t i = 0; i < lista.size(); ++i) (lista[i].Libero ? liberi : scritti).push_back(i);
    Linea linea(lista, scritti, false);
    linea.Componi();
    OrdinePunti ordine{linea.Composta, linea.Incerta};
    if (linea.Parti().size() > 1) {
        Linea altra(lista, scritti, true);
        altra.Componi();
        if (altra.Lunghezza() < linea.Lunghezza()) ordine = {altra.Composta, altra.Incerta};
    }
    for (const size_t i : liberi) {
        const auto oltre = [&](size_t p) {
            return lista[p].Distanza > lista[i].Distanza + Tolleranza && !lista[p].ConPrima;
        };
        ordine.Punti.insert(std::ranges::find_if(ordine.Punti, oltre), i);
    }
    return ordine;
}

bool DueMeta(const Lista& lista) {
    std::vector<size_t> tutti(lista.size());
    std::iota(tutti.begin(), tutti.end(), 0);
    const Linea linea(lista, tutti, false);
    if (linea.Parti().size() != 2) return false;
    const Tratta &prima = linea.Parti()[0], &dopo = linea.Parti()[1];
    const PuntoInLista &inizio = lista[prima.front()], &fine = lista[prima.back()],
                       &altro = lista[dopo.front()];
    const double verso = linea.VersoDestra(prima);
    return verso * linea.VersoDestra(dopo) < 0 && (inizio.Distanza - altro.Distanza) * verso > -Tolleranza &&
           Lungo(inizio, altro) < Lungo(fine, altro);
}
