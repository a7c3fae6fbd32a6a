#include <map>

#include "cad/edit/parallel_pieces.h"
#include "cad/geometry/angles.h"
#include "cad/geometry/box_tree.h"
#include "cad/geometry/polygon.h"

// All sides are moved and cut where they meet. What remains of them has nothing of the source, and of the
// corners around it, on its far side within the distance; these parts are put together again.

namespace {

constexpr double Passo = 1e-5;  // so far beside a part it is decided whether it remains
constexpr double Unione = 2 * Passo;

struct Moto {  // a moved side with its prolongations to the corners, or an arc around a corner
    Tratta Linea;
    size_t Lato;  // of the source
    bool Giro = false;
};

struct Fetta {
    size_t Moto;
    double Da, A;  // shares of it
    size_t NodoDa = 0, NodoA = 0;
};

// The direction of travel at a share of the piece.
Punto Verso(const Tratta& t, double parte) {
    if (const auto* arco = std::get_if<PezzoArco>(&t.Curva)) {
        const Punto raggio = Punto(t.In(parte)) - arco->Centro;
        return Punto{-raggio.Nord, raggio.Est} * ((t.Oraria ? -1 : 1) / Lunghezza(raggio));
    }
    const auto& s = std::get<PezzoSegmento>(t.Curva);
    const Punto d = s.P2 - s.P1;
    return d * (1 / Lunghezza(d));
}

Punto ASinistraDi(Punto verso) {
    return {-verso.Nord, verso.Est};
}

Riquadro RiquadroDi(const Anello& anello) {
    Riquadro r;
    for (const Punto p : anello) r.Allarga(p);
    return r;
}

class Parallela {
 public:
    Parallela(const InfoEntita& contorno, double distanza) : Origine(contorno.Vertici()), Distanza(distanza) {
        const Catena catena(contorno);
        for (size_t i = 0; i < catena.Tratte().size(); ++i)
            if (catena.Tratte()[i].Lunghezza() > Tolleranza)
                Lati.push_back(catena.Tratte()[i]), Posti.push_back(i);
    }

    std::vector<std::vector<Vertice>> Contorni() {
        if (Lati.size() < 2) return {};
        Muovi();
        Affetta();
        return Ricomponi();
    }

 private:
    size_t Dopo(size_t lato) const { return lato + 1 == Lati.size() ? 0 : lato + 1; }

    void Muovi() {
        std::vector<std::optional<Tratta>> mossi;
        for (const Tratta& lato : Lati) mossi.push_back(Spostata(lato, Distanza));
        std::vector<double> da(Lati.size(), 0), a(Lati.size(), 1);
        for (size_t i = 0; i < Lati.size(); ++i) {
            const size_t j = Dopo(i);
            const Punto angolo = Lati[i].In(1), uscita = Verso(Lati[i], 1), entrata = Verso(Lati[j], 0);
            const double svolta = Vettoriale(uscita, entrata) * (Distanza > 0 ? 1 : -1);
            if (svolta > -Tolleranza && (std::abs(svolta) > Tolleranza || Scalare(uscita, entrata) > 0))
                continue;  // the moved sides cross, or one goes on where the other ends
            if (!mossi[i] || !mossi[j] || !Prolunga(i, mossi, a, da)) {
                const Punto3 inizio{angolo + ASinistraDi(uscita) * Distanza, Lati[i].QuotaFine},
                    fine{angolo + ASinistraDi(entrata) * Distanza, Lati[i].QuotaFine};
                Moti.push_back(
                    {Tratta(inizio, fine, CurvaturaGiro(inizio, fine, angolo, Distanza)), i, true});
            }
        }
        for (size_t i = 0; i < Lati.size(); ++i) {
            if (!mossi[i]) continue;
            const Tratta& t = *mossi[i];
            Moti.push_back({Tratta(t.In(da[i]), t.In(a[i]), std::tan(Ampiezza(t) * (a[i] - da[i]) / 4)), i});
        }
    }

    // Lets two sides that part go on to their common corner, if they have one.
    bool Prolunga(size_t lato, const std::vector<std::optional<Tratta>>& mossi, std::vector<double>& a,
                  std::vector<double>& da) {
        const Tratta &prima = *mossi[lato], &dopo = *mossi[Dopo(lato)];
        const Punto angolo = Lati[lato].In(1);
        const std::vector<Punto> incroci = IncrociSostegni(prima, dopo);
        if (incroci.empty()) return false;
        const Punto p =
            *std::ranges::min_element(incroci, {}, [&](Punto q) { return Distanza2D(q, angolo); });
        const double fine = prima.Parte(p), inizio = dopo.Parte(p);
        if (fine < 1 || inizio > 0) return false;
        a[lato] = fine, da[Dopo(lato)] = inizio;
        // Between the corners, and the arc around the old one, lies what no other part may enter.
        Anello punta{angolo};
        const auto aggiungi = [&](const Tratta& t, double dove, double fino) {
            const int corde = t.Curva.index() == 0 ? 1 : 16;
            for (int i = 0; i <= corde; ++i) punta.push_back(t.In(dove + (fino - dove) * i / corde));
        };
        aggiungi(prima, 1, fine), aggiungi(dopo, inizio, 0);
        Punte.push_back({std::move(punta), lato});
        return true;
    }

    // Cuts the moved sides where they meet, and keeps what is far enough from the source.
    void Affetta() {
        std::vector<Riquadro> zone, lati, punte;
        for (const Moto& m : Moti) zone.push_back(RiquadroPezzo(m.Linea.Curva).ConMargine(Passo));
        for (const Tratta& t : Lati) lati.push_back(RiquadroPezzo(t.Curva));
        for (const Punta& punta : Punte) punte.push_back(RiquadroDi(punta.Bordo));
        const AlberoRiquadri alberoMoti(zone), alberoLati(lati), alberoPunte(punte);

        const auto libera = [&](const Moto& m, double parte) {
            const Punto p = Punto(m.Linea.In(parte)) +
                            ASinistraDi(Verso(m.Linea, parte)) * (Distanza > 0 ? Passo : -Passo);
            const Riquadro qui{p.Est, p.Nord, p.Est, p.Nord};
            bool si = true;
            alberoLati.Visita(qui.ConMargine(std::abs(Distanza)), [&](size_t i) {
                si = si && Distanza2D(p, PuntoVicino(p, Lati[i].Curva)) > std::abs(Distanza) - Passo / 2;
            });
            if (si)
                alberoPunte.Visita(qui, [&](size_t i) {
                    const bool sua = !m.Giro && (m.Lato == Punte[i].Lato || m.Lato == Dopo(Punte[i].Lato));
                    si = si &&
                         (sua || CPolig{Punte[i].Bordo, {}}.ClassificaPunto(p) != PosizionePunto::Dentro);
                });
            return si;
        };
        for (size_t i = 0; i < Moti.size(); ++i) {
            const Tratta& t = Moti[i].Linea;
            std::vector<double> tagli{0, 1};
            const auto taglia = [&](Punto p) {
                const double parte = t.Parte(p);
                if (parte > 0 && parte < 1) tagli.push_back(parte);
            };
            alberoMoti.Visita(zone[i], [&](size_t j) {
                if (i == j) return;
                const Pezzo& altro = Moti[j].Linea.Curva;
                for (const Punto p : IntersezionePezzi(t.Curva, altro)) taglia(p);
                for (const Punto p : {Moti[j].Linea.In(0), Moti[j].Linea.In(1)})  // along each other
                    if (Distanza2D(p, PuntoVicino(p, t.Curva)) < Passo) taglia(p);
            });
            std::ranges::sort(tagli);
            const double lunghezza = Distanza2D(t.In(0), t.In(1)) + std::abs(Ampiezza(t));
            for (size_t k = 0; k + 1 < tagli.size(); ++k)
                if ((tagli[k + 1] - tagli[k]) * lunghezza > Tolleranza &&
                    libera(Moti[i], (tagli[k] + tagli[k + 1]) / 2))
                    Fette.push_back({i, tagli[k], tagli[k + 1]});
        }
    }

    // Ends that lie together become one node.
    void Annoda() {
        std::vector<Punto> estremi;
        std::vector<Riquadro> zone;
        for (const Fetta& f : Fette)
            for (const double parte : {f.Da, f.A}) {
                const Punto p = Moti[f.Moto].Linea.In(parte);
                estremi.push_back(p), zone.push_back({p.Est, p.Nord, p.Est, p.Nord});
            }
        const AlberoRiquadri albero(zone);
        std::vector<size_t> nodi(estremi.size(), SIZE_MAX);
        for (size_t i = 0; i < estremi.size(); ++i)
            if (nodi[i] == SIZE_MAX)
                albero.Visita(zone[i].ConMargine(Unione), [&](size_t j) {
                    if (nodi[j] == SIZE_MAX) nodi[j] = i;
                });
        for (size_t i = 0; i < Fette.size(); ++i)
            Fette[i].NodoDa = nodi[2 * i], Fette[i].NodoA = nodi[2 * i + 1];
        std::erase_if(Fette, [](const Fetta& f) { return f.NodoDa == f.NodoA; });
    }

    std::vector<std::vector<Vertice>> Ricomponi() {
        Annoda();
        std::multimap<size_t, size_t> daNodo;
        for (size_t i = 0; i < Fette.size(); ++i) daNodo.emplace(Fette[i].NodoDa, i);
        std::vector<char> prese(Fette.size());
        // Where several go on, the one that keeps most to the far side.
        const auto prossima = [&](const Fetta& f) {
            size_t scelta = SIZE_MAX;
            double massima = 0;
            const Punto verso = Verso(Moti[f.Moto].Linea, f.A);
            for (auto [i, fine] = daNodo.equal_range(f.NodoA); i != fine; ++i) {
                if (prese[i->second]) continue;
                const Fetta& altra = Fette[i->second];
                const Punto suo = Verso(Moti[altra.Moto].Linea, altra.Da);
                const double svolta =
                    std::atan2(Vettoriale(verso, suo), Scalare(verso, suo)) * (Distanza > 0 ? 1 : -1);
                if (scelta == SIZE_MAX || svolta > massima - Tolleranza) scelta = i->second, massima = svolta;
            }
            return scelta;
        };
        std::vector<std::vector<Vertice>> contorni;
        for (size_t inizio = 0; inizio < Fette.size(); ++inizio) {
            if (prese[inizio]) continue;
            std::vector<Fetta> giro;
            for (size_t i = inizio; i != SIZE_MAX; i = prossima(Fette[i])) {
                prese[i] = true;
                giro.push_back(Fette[i]);
                if (Fette[i].NodoA == Fette[inizio].NodoDa) break;
            }
            if (giro.back().NodoA == giro.front().NodoDa) contorni.push_back(VerticiDi(std::move(giro)));
        }
        return contorni;
    }

    std::vector<Vertice> VerticiDi(std::vector<Fetta> giro) const {
        // Parts that follow each other on one side are one.
        std::vector<Fetta> lati;
        for (const Fetta& f : giro)
            if (!lati.empty() && lati.back().Moto == f.Moto)
                lati.back().A = f.A;
            else
                lati.push_back(f);
        if (lati.size() > 1 && lati.front().Moto == lati.back().Moto)
            lati.front().Da = lati.back().Da, lati.pop_back();
        std::vector<Vertice> vertici;
        for (size_t i = 0; i < lati.size(); ++i) {
            const Moto& m = Moti[lati[i].Moto];
            const Moto& prima = Moti[lati[i ? i - 1 : lati.size() - 1].Moto];
            Vertice& v = vertici.emplace_back(Origine[Posti[m.Lato]]);
            static_cast<Punto3&>(v) = m.Linea.In(lati[i].Da);
            // A corner has the elevation of the old one.
            if (Dopo(prima.Lato) == m.Lato) v.Quota = Lati[m.Lato].QuotaInizio;
            v.Curvatura = std::tan(Ampiezza(m.Linea) * (lati[i].A - lati[i].Da) / 4);
        }
        vertici.push_back(vertici.front());
        vertici.back().Curvatura = 0;
        return vertici;
    }

    struct Punta {
        Anello Bordo;
        size_t Lato;  // before the corner
    };

    const std::vector<Vertice> Origine;
    const double Distanza;
    std::vector<Tratta> Lati;  // those that have a length
    std::vector<size_t> Posti;
    std::vector<Moto> Moti;
    std::vector<Punta> Punte;
    std::vector<Fetta> Fette;
};

}  // namespace

std::vector<std::vector<Vertice>> ContorniParalleli(const InfoEntita& contorno, double distanza) {
    return Parallela(contorno, distanza).Contorni();
}
