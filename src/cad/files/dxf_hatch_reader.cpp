#include "cad/files/dxf_curves.h"
#include "cad/files/dxf_entities.h"

// The hatches of other programs: closed paths of lines, arcs and splines, holes among them. Ours keeps the
// sides of all of them.

namespace {

// Walks through the pairs of the record: every value is the next one with its code.
class Percorso {
 public:
    explicit Percorso(const GruppiDxf& g) : Gruppi(g) {}

    bool Cerca(int codice) {
        while (Qui < Gruppi.Tutti().size() && Gruppi.Tutti()[Qui].Codice != codice) ++Qui;
        return Qui < Gruppi.Tutti().size();
    }
    double Reale(int codice) {
        return Cerca(codice) ? Gruppi.DaCoppie().Reale(Gruppi.Tutti()[Qui++].Valore) : 0;
    }
    int Intero(int codice) {
        return Cerca(codice) ? Gruppi.DaCoppie().Intero(Gruppi.Tutti()[Qui++].Valore) : 0;
    }
    Punto Coppia(int codice) {
        const double est = Reale(codice);
        return {est, Reale(codice + 10)};
    }
    bool Segue(int codice) const {
        return Qui < Gruppi.Tutti().size() && Gruppi.Tutti()[Qui].Codice == codice;
    }
    bool Finito() const { return Qui >= Gruppi.Tutti().size(); }

 private:
    const GruppiDxf& Gruppi;
    size_t Qui = 0;
};

Anello LeggiPolilinea(Percorso& p) {
    struct Angolo {
        Punto P;
        double Curvatura;
    };
    std::vector<Angolo> angoli;
    const int numero = p.Intero(93);
    for (int i = 0; i < numero && !p.Finito(); ++i) {
        const Punto punto = p.Coppia(10);
        angoli.push_back({punto, p.Segue(42) ? p.Reale(42) : 0});
    }
    Anello anello;
    for (size_t i = 0; i < angoli.size(); ++i)
        AccodaLato(anello, angoli[i].P, angoli[(i + 1) % angoli.size()].P, angoli[i].Curvatura);
    return anello;
}

void LeggiSpline(Percorso& p, Anello& anello) {
    SplineDxf spline;
    spline.Grado = p.Intero(94);
    const bool conPesi = p.Intero(73);
    const int nodi = p.Intero(95), controlli = p.Intero(96);
    for (int i = 0; i < nodi && !p.Finito(); ++i) spline.Nodi.push_back(p.Reale(40));
    for (int i = 0; i < controlli && !p.Finito(); ++i) {
        spline.Controlli.push_back({p.Coppia(10), 0});
        if (conPesi) spline.Pesi.push_back(p.Segue(42) ? p.Reale(42) : 1);
    }
    for (const Punto3& punto : PuntiSpline(spline)) anello.push_back(punto);
}

Anello LeggiLati(Percorso& p) {
    constexpr double Gradi = PiGreco / 180;
    Anello anello;
    const int numero = p.Intero(93);
    for (int i = 0; i < numero && !p.Finito(); ++i) {
        const int genere = p.Intero(72);
        if (genere == 1) {
            anello.push_back(p.Coppia(10));
            anello.push_back(p.Coppia(11));
        } else if (genere == 2 || genere == 3) {
            Ellisse e;
            e.Centro = p.Coppia(10);
            if (genere == 3) e.AsseMaggiore = p.Coppia(11);
            const double misura = p.Reale(40);
            if (genere == 3)
                e.Rapporto = misura;
            else
                e.AsseMaggiore = {misura, 0};
            const double inizio = p.Reale(50) * Gradi, fine = p.Reale(51) * Gradi;
            const int verso = p.Intero(73) ? 1 : -1;
            anello.push_back(e.In(inizio * verso));
            AccodaArco(anello, e, inizio * verso, fine * verso);
        } else if (genere == 4) {
            LeggiSpline(p, anello);
        }
    }
    return anello;
}

}  // namespace

bool LeggiCampitura(ContestoDxf& c, InfoEntita& e) {
    const GruppiDxf& g = c.Gruppi;
    PartiEntita& parti = e.ModificaParti();
    parti.Tratteggio = g.Intero(70) ? TratteggioPieno : c.Nomi.Tratteggio(g.Testo(2));
    parti.ScalaTratteggio = g.Reale(41, 1);
    parti.AngoloTratteggio = g.Reale(52) * PiGreco / 180;
    e.TipoLinea = TipoLineaDaLayer;

    Percorso p(g);
    const int numero = p.Intero(91);
    for (int i = 0; i < numero && !p.Finito(); ++i) {
        constexpr int Polilinea = 2;
        const Anello anello = p.Intero(92) & Polilinea ? LeggiPolilinea(p) : LeggiLati(p);
        for (size_t j = 0; j < anello.size(); ++j)
            parti.Lati.push_back({{anello[j], 0}, {anello[(j + 1) % anello.size()], 0}});
    }
    return !parti.Lati.empty();
}
