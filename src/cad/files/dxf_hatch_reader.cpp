#include "cad/files/dxf_curves.h"
#include "cad/files/dxf_entities.h"
#include "cad/geometry/angles.h"
#include "cad/tables/names.h"

// The hatches of other programs: closed paths of lines, arcs and splines, holes among them. Ours keeps the
// sides of all of them.

namespace {

constexpr double Gradi = PiGreco / 180;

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

double ScalaCampitura(const GruppiDxf& g) {
    const double scala = g.Reale(41, 1);
    return scala > 0 ? scala : 1;
}

// Where the first line of the pattern begins.
Punto OrigineCampitura(const GruppiDxf& g) {
    Percorso p(g);
    if (!p.Cerca(53)) return {};
    const double est = p.Reale(43);
    return {est, p.Reale(44)};
}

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

LineaTratteggio LeggiLinea(Percorso& p) {
    LineaTratteggio linea;
    linea.Angolo = p.Reale(53) * Gradi;
    linea.OrigineX = p.Reale(43), linea.OrigineY = p.Reale(44);
    linea.DeltaX = p.Reale(45), linea.DeltaY = p.Reale(46);
    const int tratti = p.Intero(79);
    for (int i = 0; i < tratti && !p.Finito(); ++i) linea.AggiungiTratto(p.Reale(49));
    return linea;
}

// From its place in the drawing to the form of the pattern file: before scale and turn, each step measured
// along and across the line.
void Riporta(LineaTratteggio& linea, Punto origine, double scala, double angolo) {
    const auto gira = [&](Punto p, double di) {
        const Punto asse = Direzione(di);
        return Punto{Scalare(p, asse), Vettoriale(asse, p)} * (1 / scala);
    };
    const Punto inizio = gira(Punto{linea.OrigineX, linea.OrigineY} - origine, angolo),
                passo = gira({linea.DeltaX, linea.DeltaY}, linea.Angolo);
    linea.OrigineX = inizio.Est, linea.OrigineY = inizio.Nord;
    linea.DeltaX = passo.Est, linea.DeltaY = passo.Nord;
    linea.Angolo = NormalizzaAngolo(linea.Angolo - angolo);
    linea.LunghezzaTotale /= scala;
    for (TrattoTratteggio& tratto : linea.Tratti) tratto.Lunghezza /= scala;
}

}  // namespace

int TratteggioDxf(ContestoDxf& c, int gruppoNome, FormaTratteggio forma) {
    const GruppiDxf& g = c.Gruppi;
    std::vector<InfoStileTratteggio>& stili = c.Tab.ListaStiliTratteggio;
    const QString nome = c.Testi.Nome(g.Testo(gruppoNome));
    if (nome == "-2" || StessoNome(nome, u"SOLID")) return TratteggioPieno;
    if (const int trovato = CercaTratteggio(nome, c.Tab); trovato >= 0) return trovato;

    InfoStileTratteggio stile{nome.toUpper().left(LunghezzaNomeTratteggio), {}};
    Percorso p(g);
    const int numero = p.Intero(78);
    for (int i = 0; i < numero && !p.Finito(); ++i) {
        LineaTratteggio linea = LeggiLinea(p);
        if (forma == FormaTratteggio::Estranea)
            Riporta(linea, OrigineCampitura(g), ScalaCampitura(g), g.Reale(52) * Gradi);
        if (linea.Disegnabile()) stile.Linee.push_back(std::move(linea));
    }
    if (stile.Linee.empty()) return stili.empty() ? TratteggioNessuno : 0;
    stili.push_back(std::move(stile));
    return int(stili.size()) - 1;
}

bool LeggiCampitura(ContestoDxf& c, InfoEntita& e) {
    const GruppiDxf& g = c.Gruppi;
    PartiEntita& parti = e.ModificaParti();
    parti.Tratteggio = g.Intero(70) ? TratteggioPieno : TratteggioDxf(c, 2, FormaTratteggio::Estranea);
    parti.ScalaTratteggio = ScalaCampitura(g);
    parti.AngoloTratteggio = g.Reale(52) * Gradi;
    parti.OrigineTratteggio = OrigineCampitura(g);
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
