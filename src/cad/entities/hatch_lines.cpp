#include "cad/entities/hatch_lines.h"

#include "cad/entities/line_pattern.h"
#include "cad/entities/pieces.h"
#include "cad/geometry/angles.h"
#include "cad/geometry/curves.h"

namespace {

constexpr int MassimiTratti = 2'000'000;  // of a family; then its lines are continuous

// The ends of the sides that no ring has taken yet, halved by East and North in turn, so that the nearest one
// is found in a few steps wherever they lie.
class EstremiLiberi {
 public:
    struct Estremo {
        Punto P;
        size_t Lato;
        bool Fine;
    };

    EstremiLiberi(const std::vector<Lato>& lati, const std::vector<char>& preso) : Posti(2 * lati.size()) {
        for (size_t i = 0; i < lati.size(); ++i)
            if (!preso[i])
                Estremi.push_back({lati[i].P1, i, false}), Estremi.push_back({lati[i].P2, i, true});
        Liberi.resize(Estremi.size());
        Dividi(0, Estremi.size(), false);
        for (size_t i = 0; i < Estremi.size(); ++i) Posti[2 * Estremi[i].Lato + Estremi[i].Fine] = i;
    }

    void Togli(size_t lato) {
        for (const size_t posto : {Posti[2 * lato], Posti[2 * lato + 1]}) {
            Estremi[posto].Lato = Preso;
            for (size_t da = 0, a = Estremi.size();;) {
                const size_t meta = (da + a) / 2;
                --Liberi[meta];
                if (posto == meta) break;
                (posto < meta ? a : da) = posto < meta ? meta : meta + 1;
            }
        }
    }

    // Null when none lies nearer than distanza.
    const Estremo* Vicino(Punto p, double distanza) const {
        const Estremo* vicino = nullptr;
        Cerca(0, Estremi.size(), false, p, distanza, vicino);
        return vicino;
    }

 private:
    static constexpr size_t Preso = size_t(-1);

    void Dividi(size_t da, size_t a, bool perNord) {
        if (da == a) return;
        const size_t meta = (da + a) / 2;
        const auto inizio = Estremi.begin();
        std::nth_element(inizio + long(da), inizio + long(meta), inizio + long(a),
                         [&](const Estremo& e, const Estremo& f) {
                             return perNord ? e.P.Nord < f.P.Nord : e.P.Est < f.P.Est;
                         });
        Liberi[meta] = a - da;
        Dividi(da, meta, !perNord);
        Dividi(meta + 1, a, !perNord);
    }

    void Cerca(size_t da, size_t a, bool perNord, Punto p, double& distanza, const Estremo*& vicino) const {
        const size_t meta = (da + a) / 2;
        if (da == a || Liberi[meta] == 0) return;
        const Estremo& e = Estremi[meta];
        if (const double d = Lunghezza(e.P - p); e.Lato != Preso && d < distanza) distanza = d, vicino = &e;
        const double oltre = perNord ? p.Nord - e.P.Nord : p.Est - e.P.Est;
        const auto prima = [&] { Cerca(da, meta, !perNord, p, distanza, vicino); };
        const auto dopo = [&] { Cerca(meta + 1, a, !perNord, p, distanza, vicino); };
        oltre < 0 ? prima() : dopo();
        if (std::abs(oltre) < distanza) oltre < 0 ? dopo() : prima();
    }

    std::vector<Estremo> Estremi;
    std::vector<size_t> Liberi;  // in the part that each end divides
    std::vector<size_t> Posti;   // where the two ends of each side stand
};

// Gives the sides ring after ring, each as it is run through, with whether it begins one. Each ring goes on
// with the side that begins where the last one ended, or else with the one that lies nearest, until its own
// start is nearer.
template <class F>
void PercorriAnelli(const std::vector<Lato>& lati, F riceve) {
    std::vector<char> preso(lati.size());
    std::optional<EstremiLiberi> liberi;  // sides in order never ask for it
    const auto prendi = [&](size_t lato) {
        preso[lato] = true;
        if (liberi) liberi->Togli(lato);
    };
    for (size_t primo = 0; primo < lati.size(); ++primo) {
        if (preso[primo]) continue;
        prendi(primo);
        riceve(lati[primo], true);
        const Punto inizio = lati[primo].P1;
        Punto fine = lati[primo].P2;
        for (size_t ultimo = primo; fine != inizio;) {
            size_t prossimo = ultimo + 1;
            bool rovescio = false;
            if (prossimo == lati.size() || preso[prossimo] || Punto(lati[prossimo].P1) != fine) {
                if (!liberi) liberi.emplace(lati, preso);
                const auto* vicino = liberi->Vicino(fine, Lunghezza(inizio - fine));
                if (!vicino) break;
                prossimo = vicino->Lato, rovescio = vicino->Fine;
            }
            Lato lato = lati[prossimo];
            if (rovescio) std::swap(lato.P1, lato.P2);
            riceve(lato, false);
            fine = lato.P2;
            prendi(prossimo);
            ultimo = prossimo;
        }
    }
}

void AggiungiAnelli(const std::vector<Lato>& lati, std::vector<Anello>& anelli) {
    const auto aggiungi = [&](Punto p) {
        if (anelli.back().back() != p) anelli.back().push_back(p);
    };
    PercorriAnelli(lati, [&](const Lato& lato, bool nuovo) {
        if (nuovo) anelli.push_back({lato.P1});
        aggiungi(lato.P1);
        aggiungi(lato.P2);
    });
    for (Anello& anello : anelli)
        if (anello.size() > 1 && anello.back() == anello.front()) anello.pop_back();
}

class Contornatore : public RicevitorePezzi {
 public:
    explicit Contornatore(std::vector<Lato>& lati) : Lati(lati) {}

    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto&) override { Accoda(p1, p2); }
    void SuArco(const PezzoArco& arco, const Aspetto&) override {
        Curva(arco, arco.Raggio, arco.QuotaInizio, arco.QuotaFine);
    }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto&) override {
        Curva(ellisse, Lunghezza(ellisse.AsseMaggiore), ellisse.Quota, ellisse.Quota);
    }

 private:
    // A curve runs counter-clockwise; in an outline it goes on from where the last side ended.
    template <class C>
    void Curva(const C& curva, double raggio, double quotaInizio, double quotaFine) {
        const int corde = NumeroCorde(raggio, curva.Ampiezza(), std::min(1e-3, raggio / 1000));
        std::vector<Punto3> punti;
        for (int i = 0; i <= corde; ++i)
            punti.emplace_back(curva.In(curva.Inizio + curva.Ampiezza() * i / corde),
                               i < corde ? quotaInizio : quotaFine);
        if (curva.Ampiezza() > 2 * PiGreco - Tolleranza) punti.back() = punti.front();
        if (!Lati.empty() &&
            Distanza2D(punti.back(), Lati.back().P2) < Distanza2D(punti.front(), Lati.back().P2))
            std::reverse(punti.begin(), punti.end());
        for (int i = 0; i < corde; ++i) Accoda(punti[size_t(i)], punti[size_t(i) + 1]);
    }
    // The computed end of an arc is its vertex but for the last digits.
    void Accoda(Punto3 da, const Punto3& a) {
        if (!Lati.empty() && Distanza2D(Lati.back().P2, da) < Tolleranza)
            da = {Punto(Lati.back().P2), da.Quota};
        Lati.push_back({da, a});
    }

    std::vector<Lato>& Lati;
};

Riquadro Comune(const Riquadro& a, const Riquadro& b) {
    return {std::max(a.MinEst, b.MinEst), std::max(a.MinNord, b.MinNord), std::min(a.MaxEst, b.MaxEst),
            std::min(a.MaxNord, b.MaxNord)};
}

// The parallel lines of one row of a pattern, numbered across. Everything is measured along and across them
// from a point of the fill, so that it stays exact far from the origin.
class Famiglia {
 public:
    Famiglia(const LineaTratteggio& linea, const PartiEntita& parti, double scala, Punto base)
        : Linea(linea),
          Scala(scala),
          Base(base),
          Lungo(Direzione(AngoloLinea(linea, parti))),
          Passo(PassoLinea(linea, parti, scala)) {
        const Punto origine = OrigineLinea(linea, parti, scala) - base;
        Inizio = Scalare(origine, Lungo), Prima = Vettoriale(Lungo, origine);
    }

    void Riempi(const std::vector<Anello>& anelli, const Riquadro& zona, const AmbitoTratteggio& ambito,
                const std::function<void(Punto, Punto)>& riceve) const {
        if (Passo == 0) return;
        Riquadro vista;  // along and across
        for (const Punto p : {Punto{zona.MinEst, zona.MinNord},
                              {zona.MaxEst, zona.MinNord},
                              {zona.MaxEst, zona.MaxNord},
                              {zona.MinEst, zona.MaxNord}})
            vista.Allarga(Posto(p));
        const double quante = vista.Altezza(),
                     lontana = std::max(std::abs(vista.MinNord), std::abs(vista.MaxNord));
        if (!std::isfinite(quante) || !std::isfinite(lontana)) return;
        // Very far from the pattern's origin single lines can't be counted any more.
        double salto = std::max(1., std::exp2(std::ceil(std::log2(lontana * 1e-15))));
        while (std::abs(Passo) * salto < ambito.Minimo || quante / salto > ambito.LimiteRighe) salto *= 2;

        InfoTipoLinea tratti;
        if (!ambito.Continue)
            for (const TrattoTratteggio& t : Linea.Tratti)
                tratti.Elementi.push_back({t.Tipo, t.Lunghezza, {}});
        const Tratteggiatore tratteggiatore(tratti, Scala, ambito.Minimo);

        const std::vector<Incrocio> incroci = Incroci(anelli, vista, salto);
        int rimasti = MassimiTratti;
        for (size_t i = 0; i + 1 < incroci.size(); i += 2) {
            const double riga = incroci[i].Riga;
            const double da = std::max(incroci[i].Posto, vista.MinEst),
                         a = std::min(incroci[i + 1].Posto, vista.MaxEst);
            if (da >= a) continue;
            const double fase = tratteggiatore.Continuo()
                                    ? 0
                                    : std::remainder(Inizio + riga * Linea.DeltaX * Scala,
                                                     tratteggiatore.LunghezzaSequenza());
            const Punto fianco = Base + Punto{-Lungo.Nord, Lungo.Est} * (Prima + riga * Passo);
            tratteggiatore.Percorri(da - fase, a - fase, std::min(ambito.LimiteTratti, rimasti),
                                    [&](Tratto, double inizio, double fine) {
                                        rimasti = std::max(0, rimasti - 1);
                                        riceve(fianco + Lungo * (inizio + fase),
                                               fianco + Lungo * (fine + fase));
                                    });
        }
    }

 private:
    struct Incrocio {
        double Riga, Posto;
        bool operator<(const Incrocio& i) const { return Riga != i.Riga ? Riga < i.Riga : Posto < i.Posto; }
    };

    // Est: metres along the lines; Nord: lines across, line number n lying at n.
    Punto Posto(Punto p) const {
        const Punto d = p - Base;
        return {Scalare(d, Lungo), (Vettoriale(Lungo, d) - Prima) / Passo};
    }

    // A line meets a side when one end lies on it or beyond and the other one before it. So a corner counts
    // once where the outline passes through, and twice or never where it only touches: every line gets an
    // even number.
    std::vector<Incrocio> Incroci(const std::vector<Anello>& anelli, const Riquadro& vista,
                                  double salto) const {
        std::vector<Incrocio> incroci;
        for (const Anello& anello : anelli) {
            Punto da = Posto(anello.back());
            for (const Punto p : anello) {
                const Punto a = Posto(p);
                const double minimo = std::max(std::min(da.Nord, a.Nord), vista.MinNord - 1),
                             massimo = std::min(std::max(da.Nord, a.Nord), vista.MaxNord + 1);
                for (double riga = (std::floor(minimo / salto) + 1) * salto; riga <= massimo; riga += salto) {
                    const double parte = (riga - da.Nord) / (a.Nord - da.Nord);
                    incroci.push_back({riga, da.Est + (a.Est - da.Est) * parte});
                }
                da = a;
            }
        }
        std::sort(incroci.begin(), incroci.end());
        return incroci;
    }

    const LineaTratteggio& Linea;
    const double Scala;
    const Punto Base, Lungo;
    const double Passo;
    double Inizio, Prima;  // of line 0: where its dashes begin, and how far it lies beside the base
};

}  // namespace

std::vector<Anello> ContorniRiempimento(const PartiEntita& parti) {
    std::vector<Anello> anelli;
    AggiungiAnelli(parti.Lati, anelli);
    for (const BordoInterno& bordo : parti.BordiInterni) AggiungiAnelli(bordo.Lati, anelli);
    return anelli;
}

std::vector<Lato> LatiInOrdine(const std::vector<Lato>& lati) {
    std::vector<Lato> ordinati;
    ordinati.reserve(lati.size());
    PercorriAnelli(lati, [&](const Lato& lato, bool) { ordinati.push_back(lato); });
    return ordinati;
}

double ScalaEffettiva(const PartiEntita& parti, const InfoStileTratteggio& stile) {
    if (parti.ScalaTratteggio >= Tolleranza) return parti.ScalaTratteggio;
    Riquadro contorno;
    for (const Lato& lato : parti.Lati) contorno.Allarga(lato.P1), contorno.Allarga(lato.P2);
    const double lato = std::min(contorno.Larghezza(), contorno.Altezza());
    const double scala = std::round(lato / (10 * std::abs(stile.Linee[0].DeltaY)) * 1e5) / 1e5;
    return std::max(scala, 1e-5);
}

Punto OrigineLinea(const LineaTratteggio& linea, const PartiEntita& parti, double scala) {
    const Punto asse = Direzione(parti.AngoloTratteggio);
    const double sopra = parti.TratteggioSpecchiato ? -linea.OrigineY : linea.OrigineY;
    return parti.OrigineTratteggio + asse * (linea.OrigineX * scala) +
           Punto{-asse.Nord, asse.Est} * (sopra * scala);
}

double AngoloLinea(const LineaTratteggio& linea, const PartiEntita& parti) {
    return parti.AngoloTratteggio + (parti.TratteggioSpecchiato ? -linea.Angolo : linea.Angolo);
}

double PassoLinea(const LineaTratteggio& linea, const PartiEntita& parti, double scala) {
    return (parti.TratteggioSpecchiato ? -linea.DeltaY : linea.DeltaY) * scala;
}

void AccodaLati(const InfoEntita& e, const Disegno& disegno, std::vector<Lato>& lati) {
    Contornatore contornatore(lati);
    VisitaPezzi(e, disegno, contornatore);
}

void RigheTratteggio(const PartiEntita& parti, const Tabelle& tabelle, const AmbitoTratteggio& ambito,
                     const std::function<void(Punto, Punto)>& riceve) {
    const auto& stili = tabelle.ListaStiliTratteggio;
    if (size_t(parti.Tratteggio) >= stili.size() || stili[size_t(parti.Tratteggio)].Linee.empty()) return;
    const InfoStileTratteggio& stile = stili[size_t(parti.Tratteggio)];
    const std::vector<Anello> anelli = ContorniRiempimento(parti);
    Riquadro contorno;
    for (const Anello& anello : anelli)
        for (const Punto p : anello) contorno.Allarga(p);
    const Riquadro zona = Comune(contorno, ambito.Finestra);
    if (zona.Vuoto() || zona.MinNord > zona.MaxNord) return;

    const double scala = ScalaEffettiva(parti, stile);
    for (const LineaTratteggio& linea : stile.Linee)
        Famiglia(linea, parti, scala, contorno.Centro()).Riempi(anelli, zona, ambito, riceve);
}
