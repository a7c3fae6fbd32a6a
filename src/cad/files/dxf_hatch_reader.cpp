#include "cad/files/dxf_curves.h"
#include "cad/files/dxf_entities.h"

// The hatches of other programs: a list of closed paths, holes among them, each of lines, arcs and splines.
// Ours has one outline, so holes are joined to it, and each separate part becomes a hatch.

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

Riquadro Di(const Anello& anello) {
    Riquadro r;
    for (const Punto& p : anello) r.Allarga(p);
    return r;
}

// Outlines with their holes. What lies within an odd number of others is a hole of the innermost one.
std::vector<CPolig> Ordina(std::vector<Anello> anelli) {
    std::sort(anelli.begin(), anelli.end(), [](const Anello& a, const Anello& b) {
        return std::abs(AreaAnello(a)) > std::abs(AreaAnello(b));
    });
    std::vector<CPolig> parti;  // one for each ring; those of holes stay empty
    std::vector<Riquadro> riquadri;
    std::vector<int> profondita;
    for (size_t i = 0; i < anelli.size(); ++i) {
        riquadri.push_back(Di(anelli[i]));
        profondita.push_back(0);
        parti.emplace_back();
        const Punto p = anelli[i][0];
        size_t contenitore = i;
        for (size_t j = i; j-- > 0 && contenitore == i;)
            if (riquadri[j].Tocca({p.Est, p.Nord, p.Est, p.Nord}) &&
                CPolig{anelli[j], {}}.ClassificaPunto(p) == PosizionePunto::Dentro)
                contenitore = j;
        if (contenitore != i) profondita[i] = profondita[contenitore] + 1;
        if (profondita[i] % 2)
            parti[contenitore].Interni.push_back(anelli[i]);
        else
            parti[i].Vertici = anelli[i];
    }
    std::erase_if(parti, [](const CPolig& parte) { return parte.Vertici.empty(); });
    return parti;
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
    std::vector<Anello> anelli;
    const int numero = p.Intero(91);
    for (int i = 0; i < numero && !p.Finito(); ++i) {
        constexpr int Polilinea = 2;
        Anello anello = p.Intero(92) & Polilinea ? LeggiPolilinea(p) : LeggiLati(p);
        if (anello.size() > 2) anelli.push_back(std::move(anello));
    }
    for (const CPolig& parte : Ordina(std::move(anelli))) {
        const Anello contorno = parte.UnisciInterni();
        InfoEntita& altra = c.Altre.emplace_back(e);
        for (size_t i = 0; i < contorno.size(); ++i)
            altra.ModificaParti().Lati.push_back(
                {{contorno[i], 0}, {contorno[(i + 1) % contorno.size()], 0}});
    }
    return false;  // all of it stands in Altre
}
