#include "design/route/end_corners.h"

#include <algorithm>

#include "design/route/route_edits.h"

std::optional<double> QuotaFraIVertici(const std::vector<Livelletta::Vertice>& vertici, double progressiva) {
    const Livelletta::Vertice *a = nullptr, *b = nullptr;
    for (size_t i = 1; i < vertici.size(); ++i) {
        const bool muro = vertici[i].Progressiva - vertici[i - 1].Progressiva < StessoPosto;
        if (!muro && (!a || vertici[i - 1].Progressiva < progressiva)) a = &vertici[i - 1], b = &vertici[i];
    }
    if (!a) return {};
    return std::lerp(a->Quota, b->Quota, (progressiva - a->Progressiva) / (b->Progressiva - a->Progressiva));
}

namespace {

constexpr double StessaQuota = 0.002;

// A corner that went with its end. What was measured and designed at the old place stays there as a point,
// unless the road knows it without that.
struct AngoloMosso {
    const CambioAsse::Capo& Capo;
    const Asse::Proiezione Vecchio;  // where the old end lies now
    const ElementoPercorso& Era;
    ElementoPercorso& Ora;
    // Whose profile was known up to now at the new end, and where: that of another stretch when this one has
    // taken its place.
    int Tratto;
    double Progressiva;
};

// The ground that the profile knows at a chainage without one of its records.
std::optional<double> TerrenoSenza(const ElementoPercorso& angolo, const Percorso& percorso, int tratto,
                                   double progressiva) {
    const ElementoPercorso *prima = nullptr, *dopo = nullptr;
    for (const ElementoPercorso& e : percorso) {
        const bool sulProfilo = e.Puntuale() && (e.Tipo != Elemento::Vertice || e.Liv == 1);
        if (&e == &angolo || e.Tratto != tratto || !sulProfilo || !e.VC.Quota) continue;
        if (e.Progres < progressiva + StessoPosto && (!prima || e.Progres > prima->Progres)) prima = &e;
        if (e.Progres > progressiva - StessoPosto && (!dopo || e.Progres < dopo->Progres)) dopo = &e;
    }
    if (!prima || !dopo) return {};
    const double lungo = dopo->Progres - prima->Progres;
    return lungo < StessoPosto
               ? prima->VC.Quota
               : std::lerp(*prima->VC.Quota, *dopo->VC.Quota, (progressiva - prima->Progres) / lungo);
}

bool LasciaTerreno(const Percorso& prima, const Percorso& dopo, const AngoloMosso& a) {
    const std::optional<double> era = a.Era.VC.Quota;
    if (a.Capo.MossoAppena()) {
        if (!a.Ora.VC.Quota) a.Ora.VC.Quota = era;
        return false;
    }
    if (a.Ora.VC.Quota == era || !a.Ora.VC.Quota) {
        a.Ora.VC.Quota = TerrenoSenza(a.Ora, dopo, a.Ora.Tratto, a.Capo.Ora.Progressiva);
        if (!a.Ora.VC.Quota) a.Ora.VC.Quota = TerrenoSenza(a.Era, prima, a.Tratto, a.Progressiva);
    }
    if (!era) return false;
    const auto uguale = [&](const std::optional<double>& q) {
        return q && std::abs(*q - *era) < StessaQuota;
    };
    return !uguale(TerrenoSenza(a.Era, prima, a.Era.Tratto, a.Capo.Era.Progressiva)) &&
           !uguale(TerrenoSenza(a.Ora, dopo, a.Ora.Tratto, a.Vecchio.Progressiva)) &&
           // Another stretch may have the corner now.
           std::ranges::none_of(dopo, [&](const ElementoPercorso& e) {
               return e.Puntuale() && uguale(e.VC.Quota) &&
                      Lunghezza(Punto(e.VC) - a.Vecchio.Punto) < CambioAsse::Fermo;
           });
}

// The vertices of the grade line beside that of the corner, seen from the new end.
struct VerticiDalCapo {
    double Ultimo = -HUGE_VAL;  // how far the line goes beyond it
    double Vicino = -HUGE_VAL;  // the last one before it
    int Oltre = 0;
    bool AlPosto = false, Muro = false;  // at the old place of the corner, as high or not

    void Conta(double oltre) {
        Ultimo = std::max(Ultimo, oltre);
        if (oltre > StessoPosto)
            ++Oltre;
        else
            Vicino = std::max(Vicino, oltre);
    }
};

// The grade line goes on to the new end as it ran there, or as steep as it was.
bool LasciaLivelletta(const Percorso& prima, const Percorso& dopo, const AngoloMosso& a) {
    const bool comEra = a.Ora.Liv == a.Era.Liv && (a.Era.Liv == 0 || a.Ora.QProg == a.Era.QProg);
    const Livelletta vecchia(prima, a.Era.Tratto);
    const bool arrivava = std::ranges::any_of(vecchia.Vertici(), [&](const Livelletta::Vertice& v) {
        return a.Capo.OltreIlVecchio(v.Progressiva) > -StessoPosto;
    });
    if (!arrivava || !comEra) return false;

    a.Ora.Liv = 0;
    VerticiDalCapo prime, altri;
    for (const Livelletta::Vertice& v : vecchia.Vertici())
        if (&prima[size_t(v.Riga)] != &a.Era) prime.Conta(a.Capo.OltreIlNuovo(v.Progressiva));
    const double avanti = a.Capo.Fine ? 1 : -1;
    const Livelletta nuova(dopo, a.Ora.Tratto);
    for (const Livelletta::Vertice& v : nuova.Vertici()) {
        altri.Conta((v.Progressiva - a.Capo.Ora.Progressiva) * avanti);
        if (std::abs(v.Progressiva - a.Vecchio.Progressiva) > StessoPosto) continue;
        const bool uguale = std::abs(v.Quota - a.Era.QProg.value_or(v.Quota)) < StessaQuota;
        altri.AlPosto |= uguale, altri.Muro |= !uguale;
    }
    const bool ceduta = a.Tratto != a.Era.Tratto, partiti = altri.Oltre < prime.Oltre;
    if (altri.Ultimo < -StessoPosto || partiti) {
        const bool sua = !ceduta && !partiti && std::isfinite(prime.Vicino + altri.Vicino);
        const std::optional<double> quota =
            QuotaFraIVertici(Livelletta(prima, a.Tratto).Vertici(),
                             a.Progressiva + (sua ? (prime.Vicino - altri.Vicino) * avanti : 0));
        if (quota) a.Ora.QProg = quota;
        a.Ora.Liv = quota || a.Era.Liv == 1;
    }
    return a.Era.Liv == 1 && !altri.AlPosto && (altri.Muro || ceduta || altri.Ultimo > StessoPosto);
}

// Of the vertices at a place, the one that wasn't there, or isn't any more.
template <class E, class A>
E* InPiu(const std::vector<E*>& vertici, const std::vector<A*>& altri) {
    for (E* v : vertici) {
        const auto uguale = [v](const ElementoPercorso* a) {
            return a->Liv == v->Liv && a->Gener == v->Gener;
        };
        if (std::ranges::count_if(vertici, uguale) > std::ranges::count_if(altri, uguale)) return v;
    }
    return nullptr;
}

void PortaAngolo(const Percorso& prima, Percorso& dopo, const CambioAsse::Capo& capo,
                 const CambioAsse& cambio, const CambiAsse& cambi) {
    const int tratto = cambio.Tratto;
    const ElementoPercorso* era =
        InPiu(VerticiIn(prima, tratto, capo.Era.Punto), VerticiIn(dopo, tratto, capo.Era.Punto));
    ElementoPercorso* ora =
        InPiu(VerticiIn(dopo, tratto, capo.Ora.Punto), VerticiIn(prima, tratto, capo.Ora.Punto));
    if (!era || !ora) return;
    AngoloMosso angolo{capo, cambio.Arriva(capo.Era), *era, *ora, tratto, capo.Posto};
    const auto mezzo = cambio.Nuovo.In((angolo.Vecchio.Progressiva + capo.Ora.Progressiva) / 2);
    const auto sopra = [&](const Asse& asse) {
        return asse.ProiettaVicina(mezzo->Punto, CambioAsse::MezzaLarghezza).has_value();
    };
    if (mezzo && !cambio.Aspetta(capo.Era))
        for (const auto& [altro, ceduto] : cambi)
            if (altro != tratto && sopra(ceduto.Vecchio) && !sopra(ceduto.Nuovo))
                angolo.Tratto = altro,
                angolo.Progressiva = PiedeOCapo(ceduto.Vecchio, capo.Ora.Punto, HUGE_VAL)->Progressiva;

    const bool terreno = LasciaTerreno(prima, dopo, angolo),
               livelletta = LasciaLivelletta(prima, dopo, angolo);
    if (!terreno && !livelletta) return;
    ElementoPercorso resta = PuntoDelProfilo(*era);
    resta.Liv = livelletta, resta.Progres = angolo.Vecchio.Progressiva;
    Sposta(resta.VC, angolo.Vecchio.Punto);
    dopo.push_back(resta);
}

}  // namespace

void PortaAngoliDeiCapi(const Percorso& prima, Percorso& dopo, const CambiAsse& cambi) {
    for (const auto& [tratto, cambio] : cambi)
        for (const CambioAsse::Capo& capo : cambio.Capi) PortaAngolo(prima, dopo, capo, cambio, cambi);
}
