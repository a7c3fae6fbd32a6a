#include "cad/geometry/intersections.h"

#include "cad/geometry/angles.h"

namespace {

// How far rounding may have moved a point with coordinates of this size: about 1e-8 for survey coordinates.
double Arrotondamento(Punto a, Punto b, double altro = 0) {
    const double massimo =
        std::max({std::abs(a.Est), std::abs(a.Nord), std::abs(b.Est), std::abs(b.Nord), altro});
    return 8 * std::numeric_limits<double>::epsilon() * massimo;
}

bool Verticale(Punto direzione) {
    return std::abs(direzione.Est) < Tolleranza;
}

// The direction of a line, as long as its two points are apart. Equal points stand for a vertical line.
Punto DirezioneRetta(const Segmento& s) {
    const Punto d = s.P2 - s.P1;
    return Verticale(d) && std::abs(d.Nord) < Tolleranza ? Punto{0, 1} : d;
}

std::optional<Punto> Incrocio(Punto a, Punto direzioneA, Punto b, Punto direzioneB) {
    if (Verticale(direzioneA) && Verticale(direzioneB)) return std::nullopt;
    const double prodotto = Vettoriale(direzioneA, direzioneB);
    // The difference of the slopes is the product over both differences in East.
    const double paralleli = Tolleranza * std::abs(direzioneA.Est * direzioneB.Est);
    const double lati = std::abs(direzioneA.Est) + std::abs(direzioneA.Nord) + std::abs(direzioneB.Est) +
                        std::abs(direzioneB.Nord);
    const double incerto = Arrotondamento(a, b) * lati;
    if (std::abs(prodotto) <= std::max(paralleli, incerto)) return std::nullopt;
    return a + direzioneA * (Vettoriale(b - a, direzioneB) / prodotto);
}

bool NelSegmento(Punto p, const Segmento& s) {
    Riquadro r;
    r.Allarga(s.P1);
    r.Allarga(s.P2);
    return r.ConMargine(Tolleranza).Contiene(p);
}

// A line runs East, a vertical one North: that decides which of two points comes first.
Punto Orientata(Punto direzione) {
    const bool indietro = Verticale(direzione) ? direzione.Nord < 0 : direzione.Est < 0;
    return direzione * ((indietro ? -1 : 1) / Lunghezza(direzione));
}

Intersezioni EstremiCorda(Punto meta, Punto versore, double semicorda) {
    return {2, {meta + versore * semicorda, meta - versore * semicorda}};
}

template <class Condizione>
Intersezioni Filtra(const Intersezioni& punti, Condizione accetta) {
    Intersezioni accettati;
    for (Punto p : punti)
        if (accetta(p)) accettati.Aggiungi(p);
    return accettati;
}

Cerchio Intero(const Arco& arco) {
    return {arco.Centro, arco.Raggio};
}

}  // namespace

std::optional<Punto> IntersezioneRette(const Segmento& a, const Segmento& b) {
    return Incrocio(a.P1, DirezioneRetta(a), b.P1, DirezioneRetta(b));
}

std::optional<Punto> IntersezioneRetteAngolo(Punto a, double direzioneA, Punto b, double direzioneB) {
    return Incrocio(a, Direzione(direzioneA), b, Direzione(direzioneB));
}

std::optional<Punto> PuntoIntersezioneSegmenti(const Segmento& a, const Segmento& b) {
    const auto p = IntersezioneRette(a, b);
    return p && NelSegmento(*p, b) && NelSegmento(*p, a) ? p : std::nullopt;
}

Intersezioni IntersezioneSegmenti(const Segmento& a, const Segmento& b) {
    if (const auto p = PuntoIntersezioneSegmenti(a, b)) return {1, {*p}};
    const Punto versore = Orientata(DirezioneRetta(a)), origine = a.P1;
    const auto lungo = [&](Punto p) { return Scalare(p - origine, versore); };
    const auto accanto = [&](Punto p) {
        return std::abs(Vettoriale(versore, p - origine)) >= std::max(Tolleranza, Arrotondamento(p, origine));
    };
    if (accanto(b.P1) || accanto(b.P2)) return {};
    const auto [inizioA, fineA] = std::minmax({lungo(a.P1), lungo(a.P2)});
    const auto [inizioB, fineB] = std::minmax({lungo(b.P1), lungo(b.P2)});
    const double inizio = std::max(inizioA, inizioB), fine = std::min(fineA, fineB);
    if (fine < inizio - Tolleranza) return {};
    const Punto primo = origine + versore * inizio;
    if (fine < inizio + Tolleranza) return {1, {primo}};
    return {2, {primo, origine + versore * fine}};
}

Intersezioni IntersezioneRettaCerchio(const Cerchio& cerchio, const Segmento& retta) {
    const Punto versore = Orientata(DirezioneRetta(retta));
    const double distanza = Vettoriale(versore, retta.P1 - cerchio.Centro);
    const double manca = cerchio.Raggio - std::abs(distanza);
    const double incerto = Arrotondamento(cerchio.Centro, retta.P1, cerchio.Raggio);
    if (manca < -incerto) return {};
    const Punto meta = cerchio.Centro + Punto{-versore.Nord, versore.Est} * distanza;
    const double semicorda = manca <= incerto ? 0 : std::sqrt(manca * (cerchio.Raggio + std::abs(distanza)));
    return EstremiCorda(meta, versore, semicorda);
}

Intersezioni IntersezioneSegmentoCerchio(const Cerchio& cerchio, const Segmento& segmento) {
    return Filtra(IntersezioneRettaCerchio(cerchio, segmento),
                  [&](Punto p) { return NelSegmento(p, segmento); });
}

Intersezioni IntersezioneRettaArco(const Arco& arco, const Segmento& retta) {
    return Filtra(IntersezioneRettaCerchio(Intero(arco), retta),
                  [&](Punto p) { return PuntoInArco(p, arco); });
}

Intersezioni IntersezioneSegmentoArco(const Arco& arco, const Segmento& segmento) {
    return Filtra(IntersezioneSegmentoCerchio(Intero(arco), segmento),
                  [&](Punto p) { return PuntoInArco(p, arco); });
}

Intersezioni IntersezioneCerchi(const Cerchio& a, const Cerchio& b) {
    const Punto d = b.Centro - a.Centro;
    if (std::abs(d.Est) <= Tolleranza / 2 && std::abs(d.Nord) <= Tolleranza / 2) return {};
    const double distanza = Lunghezza(d);
    const double somma = a.Raggio + b.Raggio, differenza = a.Raggio - b.Raggio;
    // How deep the circles overlap, from outside and from inside; touching ones by nothing.
    const double fuori = somma - distanza, dentro = distanza - std::abs(differenza);
    const double incerto = Arrotondamento(a.Centro, b.Centro, somma);
    if (std::min(fuori, dentro) < -incerto) return {};

    double lungo = (distanza + somma * differenza / distanza) / 2, semicorda = 0;
    if (std::min(fuori, dentro) <= incerto)
        lungo = std::copysign(a.Raggio, lungo);
    else
        semicorda = std::sqrt(fuori * dentro * (somma + distanza) * (distanza + std::abs(differenza))) /
                    (2 * distanza);
    return EstremiCorda(a.Centro + d * (lungo / distanza), Orientata({-d.Nord, d.Est}), semicorda);
}

Intersezioni IntersezioneCerchioArco(const Cerchio& cerchio, const Arco& arco) {
    return Filtra(IntersezioneCerchi(cerchio, Intero(arco)), [&](Punto p) { return PuntoInArco(p, arco); });
}

Intersezioni IntersezioneArchi(const Arco& a, const Arco& b) {
    return Filtra(IntersezioneCerchioArco(Intero(a), b), [&](Punto p) { return PuntoInArco(p, a); });
}

bool PuntoInArco(Punto p, const Arco& arco) {
    const double margine = Tolleranza / std::max(arco.Raggio, Tolleranza);
    const double fine = arco.Fine < arco.Inizio ? arco.Fine + 2 * PiGreco : arco.Fine;
    return AngoloCompreso(AngoloVettore(p - arco.Centro), arco.Inizio - margine, fine + margine);
}

Punto PiedePerpendicolare(Punto p, const Segmento& retta) {
    Punto d = retta.P2 - retta.P1;
    if (Lunghezza(d) < Tolleranza) d = {1, 0};  // equal points stand for a horizontal line here
    return retta.P1 + d * (Scalare(p - retta.P1, d) / Scalare(d, d));
}

double DistanzaPuntoSegmento(Punto p, const Segmento& segmento) {
    const Punto d = segmento.P2 - segmento.P1, v = p - segmento.P1;
    const double lungo = Scalare(v, d), quadrato = Scalare(d, d);
    if (lungo <= 0) return Lunghezza(v);
    if (lungo >= quadrato) return Distanza2D(p, segmento.P2);
    return std::abs(Vettoriale(d, v)) / std::sqrt(quadrato);
}
