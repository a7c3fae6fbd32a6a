#include <cstring>
#include <numeric>

#include "cad/edit/chain.h"
#include "cad/edit/picked_entity.h"
#include "cad/entities/operation.h"
#include "cad/geometry/box_tree.h"
#include "cad/geometry/curves.h"
#include "cad/geometry/intersections.h"

namespace {

bool Coincidono(Punto a, Punto b) {
    return Distanza2D(a, b) < Tolleranza;
}

double Ampiezza(const Tratta& tratta) {
    const auto* arco = std::get_if<PezzoArco>(&tratta.Curva);
    return !arco ? 0 : tratta.Oraria ? -arco->Ampiezza() : arco->Ampiezza();
}

// How far to the left of a piece, or of its prolongation, a point lies.
double ASinistra(Punto p, const Tratta& tratta) {
    if (const auto* arco = std::get_if<PezzoArco>(&tratta.Curva)) {
        const double dentro = arco->Raggio - Distanza2D(p, arco->Centro);
        return tratta.Oraria ? -dentro : dentro;
    }
    const auto& s = std::get<PezzoSegmento>(tratta.Curva);
    const double lunghezza = Distanza2D(s.P1, s.P2);
    return lunghezza > 0 ? Vettoriale(s.P2 - s.P1, p - s.P1) / lunghezza : 0;
}

// The piece moved to the left. An arc that would have no radius left vanishes.
std::optional<Tratta> Spostata(const Tratta& tratta, double distanza) {
    const Punto3 da = tratta.In(0), a = tratta.In(1);
    if (const auto* arco = std::get_if<PezzoArco>(&tratta.Curva)) {
        const double raggio = arco->Raggio + (tratta.Oraria ? distanza : -distanza);
        if (raggio < Tolleranza) return std::nullopt;
        const auto radiale = [&](const Punto3& p) {
            return Punto3{arco->Centro + (Punto(p) - arco->Centro) * (raggio / arco->Raggio), p.Quota};
        };
        return Tratta(radiale(da), radiale(a), std::tan(Ampiezza(tratta) / 4));
    }
    const Punto d = Punto(a) - da;
    const double lunghezza = Lunghezza(d);
    if (lunghezza < Tolleranza) return std::nullopt;
    const Punto fianco = Punto{-d.Nord, d.Est} * (distanza / lunghezza);
    return Tratta({Punto(da) + fianco, da.Quota}, {Punto(a) + fianco, a.Quota});
}

// Where the lines or circles of two pieces meet.
std::vector<Punto> IncrociSostegni(const Tratta& a, const Tratta& b) {
    const auto *lineaA = std::get_if<PezzoSegmento>(&a.Curva), *lineaB = std::get_if<PezzoSegmento>(&b.Curva);
    if (lineaA && lineaB) {
        const std::optional<Punto> p = IntersezioneRette(*lineaA, *lineaB);
        return p ? std::vector{*p} : std::vector<Punto>{};
    }
    const auto cerchio = [](const Tratta& t) {
        const auto& arco = std::get<PezzoArco>(t.Curva);
        return Cerchio{arco.Centro, arco.Raggio};
    };
    const Intersezioni punti = lineaA   ? IntersezioneRettaCerchio(cerchio(b), *lineaA)
                               : lineaB ? IntersezioneRettaCerchio(cerchio(a), *lineaB)
                                        : IntersezioneCerchi(cerchio(a), cerchio(b));
    return {punti.begin(), punti.end()};
}

struct Lembo {  // a moved piece between the corners with its neighbours
    Tratta Intera;
    Vertice Origine;  // of the source, for its layer, line type and colour
    Punto3 Da, A;
};

// Lets two pieces end at their common corner, if they have one.
void Congiungi(Lembo& prima, Lembo& dopo, Punto angolo) {
    if (Coincidono(prima.A, dopo.Da)) return;
    const std::vector<Punto> incroci = IncrociSostegni(prima.Intera, dopo.Intera);
    if (incroci.empty()) return;
    const Punto p = *std::min_element(incroci.begin(), incroci.end(), [&](Punto a, Punto b) {
        return Distanza2D(a, angolo) < Distanza2D(b, angolo);
    });
    prima.A = {p, prima.A.Quota}, dopo.Da = {p, dopo.Da.Quota};
}

// Of the side between two pieces without a common corner: it keeps its distance from the source's corner.
double CurvaturaGiro(Punto da, Punto a, Punto angolo, double distanza) {
    if (std::abs(Distanza2D(da, angolo) - Distanza2D(a, angolo)) > Tolleranza) return 0;
    const double giro = std::remainder(AngoloVettore(a - angolo) - AngoloVettore(da - angolo), 2 * PiGreco);
    const bool mezzo = std::abs(giro) > PiGreco - Tolleranza;  // the source turns back: around its end
    return mezzo ? std::copysign(1, -distanza) : std::tan(giro / 4);
}

// Cuts off the loops that arise where a polyline is narrower than the distance. Of a closed one the longer
// part stays.
void TogliCappi(std::vector<Vertice>& v, bool chiusa) {
    // Side i runs from vertex i to the next one that is left.
    size_t primo = 0, ultimo = v.size() - 1;
    std::vector<size_t> dopo(v.size());
    std::iota(dopo.begin(), dopo.end(), 1);
    std::vector<Tratta> lati;
    std::vector<Riquadro> riquadri;
    std::vector<double> fino = {0};  // the length up to each vertex, as it was
    for (size_t i = 0; i < ultimo; ++i) {
        lati.emplace_back(v[i], v[i + 1], v[i].Curvatura);
        const auto* arco = std::get_if<PezzoArco>(&lati.back().Curva);
        riquadri.push_back(arco ? RiquadroArco(*arco) : Riquadro{});
        riquadri.back().Allarga(Punto(v[i])), riquadri.back().Allarga(Punto(v[i + 1]));
        fino.push_back(fino.back() + lati.back().Lunghezza());
    }
    const AlberoRiquadri albero(riquadri);
    const auto rifai = [&](size_t i) { lati[i] = Tratta(v[i], v[dopo[i]], v[i].Curvatura); };
    double percorsa = 0;  // from the first vertex to side i

    // Only sides that have been passed are shorter than they were, and perhaps the next and the last one.
    const auto cappioPiuLungo = [&](size_t i, size_t j) {
        const size_t vicino = dopo[i];
        const double cappio = lati[vicino].Lunghezza() + fino[j] - fino[vicino + 1];
        return cappio > percorsa + fino[ultimo] - fino[j + 1];
    };
    const auto taglia = [&](size_t i, size_t j) {
        for (const Punto p : IntersezionePezzi(lati[i].Curva, lati[j].Curva)) {
            if (Coincidono(p, v[i]) || Coincidono(p, v[dopo[i]])) continue;
            const double parteI = lati[i].Parte(p), parteJ = lati[j].Parte(p);
            const Punto3 luogo(p, lati[i].In(parteI).Quota);
            const auto posa = [&](Vertice& vertice, double curvatura) {
                static_cast<Punto3&>(vertice) = luogo, vertice.Curvatura = curvatura;
            };
            if (chiusa && cappioPiuLungo(i, j)) {
                const double prima = CurvaturaParte(v[j].Curvatura, parteJ);
                v[j + 1] = v[j];
                posa(v[j + 1], 0);
                v[j].Curvatura = prima;
                posa(v[i], CurvaturaParte(v[i].Curvatura, 1 - parteI));
                primo = i, ultimo = j + 1, percorsa = 0;
                rifai(i), rifai(j);
                fino[ultimo] = fino[j] + lati[j].Lunghezza();
                return;
            }
            v[i].Curvatura = CurvaturaParte(v[i].Curvatura, parteI);
            if (Coincidono(p, v[dopo[j]])) {
                dopo[i] = dopo[j];
            } else {
                posa(v[j], CurvaturaParte(v[j].Curvatura, 1 - parteJ));
                dopo[i] = j;
                rifai(j);
            }
            rifai(i);
            return;
        }
    };
    for (size_t i = 0; i < ultimo; i = dopo[i]) {
        std::vector<size_t> vicini;
        albero.Visita(riquadri[i], [&](size_t j) { vicini.push_back(j); });
        std::sort(vicini.begin(), vicini.end());
        for (const size_t j : vicini)
            if (j > dopo[i] && j < ultimo) taglia(i, j);
        percorsa += lati[i].Lunghezza();
    }
    std::vector<Vertice> resto;
    for (size_t i = primo; i < ultimo; i = dopo[i]) resto.push_back(v[i]);
    resto.push_back(v[ultimo]);
    v = std::move(resto);
}

std::vector<Vertice> VerticiParalleli(const InfoEntita& e, double distanza) {
    const std::vector<Vertice>& origine = e.Vertici();
    const Catena catena(e);
    std::vector<Lembo> lembi;
    for (size_t i = 0; i < catena.Tratte().size(); ++i)
        if (const std::optional<Tratta> t = Spostata(catena.Tratte()[i], distanza))
            lembi.push_back({*t, origine[i], t->In(0), t->In(1)});
    if (lembi.empty()) return {};
    for (size_t i = 0; i + 1 < lembi.size(); ++i) Congiungi(lembi[i], lembi[i + 1], lembi[i + 1].Origine);
    const bool chiusa = lembi.size() > 1 && Coincidono(origine.front(), origine.back());
    if (chiusa) Congiungi(lembi.back(), lembi.front(), origine.front());

    std::vector<Vertice> vertici;
    const auto aggiungi = [&](const Vertice& attributi, const Punto3& p, double curvatura) {
        Vertice& v = vertici.emplace_back(attributi);
        static_cast<Punto3&>(v) = p;
        v.Curvatura = curvatura;
    };
    for (size_t i = 0; i < lembi.size(); ++i) {
        const Lembo& l = lembi[i];
        // Between corners that have changed places it runs backwards; that loop goes afterwards.
        const double parte = l.Intera.Parte(l.A) - l.Intera.Parte(l.Da);
        if (!Coincidono(l.Da, l.A)) aggiungi(l.Origine, l.Da, std::tan(Ampiezza(l.Intera) * parte / 4));
        const bool ultimo = i + 1 == lembi.size();
        if (ultimo && !chiusa) break;
        const Lembo& dopo = lembi[ultimo ? 0 : i + 1];
        if (!Coincidono(l.A, dopo.Da))
            aggiungi(l.Origine, l.A, CurvaturaGiro(l.A, dopo.Da, dopo.Origine, distanza));
    }
    aggiungi(lembi.back().Origine, chiusa ? lembi.front().Da : lembi.back().A, 0);
    TogliCappi(vertici, chiusa);
    return vertici;
}

}  // namespace

int LatoOffset(const InfoEntita& e, Punto p) {
    if (e.Tipo == 'A' || e.Tipo == 'C') return Distanza2D(p, e.Punto1) >= e.Misura ? 1 : -1;
    if (e.Tipo == 'E') {
        const Ellisse ellisse = e.ComeEllisse();
        const Punto v = p - ellisse.Centro, asse = ellisse.AsseMaggiore, minore = ellisse.AsseMinore();
        const double x = Scalare(v, asse) / Scalare(asse, asse),
                     y = Scalare(v, minore) / Scalare(minore, minore);
        return x * x + y * y > 1 ? 1 : -1;
    }
    // Beside a corner both pieces are equally near; the one that turns its flank to the point knows the side.
    double minima = std::numeric_limits<double>::infinity(), sinistra = 0;
    const Catena catena(e);
    for (const Tratta& tratta : catena.Tratte()) {
        const double distanza = Distanza2D(p, PuntoVicino(p, tratta.Curva)), fianco = ASinistra(p, tratta);
        const bool pari = std::abs(distanza - minima) < Tolleranza;
        if (pari ? std::abs(fianco) > std::abs(sinistra) : distanza < minima) sinistra = fianco;
        minima = std::min(minima, distanza);
    }
    return sinistra >= 0 ? 1 : -1;
}

bool EffettuaOffset(Disegno& disegno, Handle handle, double distanza) {
    const InfoEntita* e = disegno.Trova(handle);
    if (!e || !std::strchr(Catena::Tipi, e->Tipo)) return false;
    InfoEntita copia = *e;
    copia.Handle = 0, copia.Selezione = 0, copia.Gruppo = 0, copia.Provenienza = ' ';
    copia.Chiusa = copia.Arrotondata = false;
    if (e->Tipo == 'L') {
        const std::optional<Tratta> t = Spostata(Tratta(e->Punto1, e->Punto2), distanza);
        if (!t) return false;
        copia.Punto1 = {t->In(0), e->Punto1.Quota}, copia.Punto2 = {t->In(1), e->Punto2.Quota};
    } else if (e->Tipo == 'O') {
        std::vector<Vertice> vertici = VerticiParalleli(*e, distanza);
        if (vertici.size() < 2) return false;
        copia.ModificaParti().Vertici = std::move(vertici);
    } else if (e->Tipo == 'E') {
        const double asse = Lunghezza(e->Punto2);
        if (distanza == 0 || asse * e->Misura + distanza < Tolleranza) return false;
        copia.Punto2 = {Punto(e->Punto2) * ((asse + distanza) / asse), e->Punto2.Quota};
    } else {
        copia.Misura += distanza;
        if (copia.Misura < Tolleranza) return false;
        const Punto verso = Punto(e->Punto2) - e->Punto1;
        if (e->Tipo == 'C')
            copia.Punto2 = {Punto(e->Punto1) + verso * (copia.Misura / e->Misura), e->Punto2.Quota};
    }
    Operazione op(disegno, Comandi::Offset);
    op.Aggiungi(std::move(copia));
    op.Conferma();
    return true;
}
