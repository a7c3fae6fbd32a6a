#include "cad/entities/hatch_lines.h"

#include "cad/entities/line_pattern.h"

namespace {

// Each ring goes on with the side that begins where the last one ended, or else with the one that lies
// nearest, until its own start is nearer.
void AggiungiAnelli(const std::vector<Lato>& lati, std::vector<Anello>& anelli) {
    std::vector<char> preso(lati.size());
    for (size_t primo = 0; primo < lati.size(); ++primo) {
        if (preso[primo]) continue;
        preso[primo] = true;
        Anello& anello = anelli.emplace_back(Anello{lati[primo].P1});
        Punto fine = lati[primo].P2;
        for (size_t ultimo = primo; fine != anello.front();) {
            size_t prossimo = ultimo + 1;
            bool rovescio = false;
            if (prossimo == lati.size() || preso[prossimo] || Punto(lati[prossimo].P1) != fine) {
                double minima = Lunghezza(anello.front() - fine);
                prossimo = lati.size();
                for (size_t i = primo + 1; i < lati.size(); ++i) {
                    if (preso[i]) continue;
                    const double daInizio = Lunghezza(lati[i].P1 - fine),
                                 daFine = Lunghezza(lati[i].P2 - fine);
                    if (std::min(daInizio, daFine) >= minima) continue;
                    minima = std::min(daInizio, daFine);
                    prossimo = i, rovescio = daFine < daInizio;
                }
            }
            anello.push_back(fine);
            if (prossimo == lati.size()) break;
            const Lato& lato = lati[prossimo];
            const Punto inizio = rovescio ? lato.P2 : lato.P1;
            if (inizio != fine) anello.push_back(inizio);
            fine = rovescio ? lato.P1 : lato.P2;
            preso[prossimo] = true;
            ultimo = prossimo;
        }
    }
}

Riquadro Comune(const Riquadro& a, const Riquadro& b) {
    return {std::max(a.MinEst, b.MinEst), std::max(a.MinNord, b.MinNord), std::min(a.MaxEst, b.MaxEst),
            std::min(a.MaxNord, b.MaxNord)};
}

double ScalaAutomatica(const Riquadro& contorno, const InfoStileTratteggio& stile) {
    const double lato = std::min(contorno.Larghezza(), contorno.Altezza());
    const double scala = std::round(lato / (10 * std::abs(stile.Linee[0].DeltaY)) * 1e5) / 1e5;
    return std::max(scala, 1e-5);
}

// The parallel lines of one row of a pattern, numbered across. Everything is measured along and across them
// from a point of the fill, so that it stays exact far from the origin.
class Famiglia {
 public:
    Famiglia(const LineaTratteggio& linea, const PartiEntita& parti, double scala, Punto base)
        : Linea(linea),
          Scala(scala),
          Base(base),
          Lungo(Direzione(linea.Angolo + parti.AngoloTratteggio)),
          Passo(linea.DeltaY * scala) {
        const Punto asse = Direzione(parti.AngoloTratteggio);
        const Punto x = asse * (linea.OrigineX * scala),
                    y = Punto{-asse.Nord, asse.Est} * (linea.OrigineY * scala);
        const Punto origine = parti.OrigineTratteggio + x + y - base;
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
        const double quante = vista.Altezza();
        double salto = 1;
        while (std::abs(Passo) * salto < ambito.Minimo || quante / salto > ambito.LimiteRighe) salto *= 2;

        InfoTipoLinea tratti;
        if (!ambito.Continue)
            for (const TrattoTratteggio& t : Linea.Tratti)
                tratti.Elementi.push_back({t.Tipo, t.Lunghezza, {}});
        const Tratteggiatore tratteggiatore(tratti, Scala, ambito.Minimo);

        const std::vector<Incrocio> incroci = Incroci(anelli, vista, salto);
        for (size_t i = 0; i + 1 < incroci.size(); i += 2) {
            const double riga = incroci[i].Riga;
            const double da = std::max(incroci[i].Posto, vista.MinEst),
                         a = std::min(incroci[i + 1].Posto, vista.MaxEst);
            if (da >= a) continue;
            double fase = Inizio + riga * Linea.DeltaX * Scala;
            if (!tratteggiatore.Continuo()) fase = std::remainder(fase, tratteggiatore.LunghezzaSequenza());
            const Punto fianco = Base + Punto{-Lungo.Nord, Lungo.Est} * (Prima + riga * Passo);
            tratteggiatore.Percorri(
                da - fase, a - fase, ambito.LimiteTratti, [&](Tratto, double inizio, double fine) {
                    riceve(fianco + Lungo * (inizio + fase), fianco + Lungo * (fine + fase));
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

    const double scala =
        parti.ScalaTratteggio >= Tolleranza ? parti.ScalaTratteggio : ScalaAutomatica(contorno, stile);
    for (const LineaTratteggio& linea : stile.Linee)
        Famiglia(linea, parti, scala, contorno.Centro()).Riempi(anelli, zona, ambito, riceve);
}
