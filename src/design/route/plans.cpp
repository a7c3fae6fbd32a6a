#include "design/route/plans.h"

#include "cad/geometry/angles.h"
#include "design/bands/data_table.h"
#include "design/route/element_drawing.h"
#include "design/route/stakes.h"
#include "jobs/stretches.h"
#include "platform/messages.h"

namespace {

constexpr Colore Rosso = ColoreRgb(255, 0, 0), Verde = ColoreRgb(0, 255, 0);

// A point without elevation lies at 0 in a plan.
Punto3 InPianta(const Punto3& p) {
    return {p, HaQuota(p.Quota) ? p.Quota : 0};
}

QString ConPrefisso(const QString& prefisso, const QString& testo) {
    QString etichetta = Traduci(prefisso.trimmed()) + testo.trimmed();
    return etichetta.replace(u'§', ' ');
}

}  // namespace

QString LayerTronco(int tratto) {
    return "TRONCO" + QString::number(tratto);
}

std::vector<CategoriaEtichette> EtichettePoligonale() {
    return NuoveCategorie({{TESTO("Nome Vertice"), "Vertice"},
                           {TESTO("Nome Punto"), "Punto"},
                           {TESTO("Quota"), "Quota"},
                           {TESTO("Coordinate"), "Coord"}});
}

void DisegnaPoligonale(Penna penna, EtichettePianta& etichette, const Poligonale& poligonale) {
    std::vector<Vertice> linea;
    for (size_t i = 0; i < poligonale.size(); ++i) {
        linea.push_back({InPianta(poligonale[i])});
        if (i + 1 < poligonale.size() && poligonale[i + 1].Tratto == poligonale[i].Tratto) continue;
        penna.Layer(LayerTronco(poligonale[i].Tratto), ColoreTronco(poligonale[i].Tratto));
        penna.Polilinea(std::exchange(linea, {}));
    }
    penna.Layer("Punti");
    for (const VerticePoligonale& v : poligonale) {
        using namespace EtichettaPoligonale;
        const Punto3 posto = InPianta(v);
        penna.Colore = ColoreTronco(v.Tratto);
        penna.Punto(posto);
        etichette.Scrivi(NomeVertice, v.Numero, posto, penna.Colore);
        etichette.Scrivi(NomePunto, v.Punto, posto, penna.Colore);
        etichette.ScriviQuota(Quota, v.Quota, posto, penna.Colore);
        etichette.ScriviCoordinate(Coordinate, posto, penna.Colore);
    }
}

std::vector<CategoriaEtichette> EtichettePercorso() {
    std::vector<CategoriaEtichette> categorie = NuoveCategorie({{TESTO("Nome Vertice"), "Vertice"},
                                                                {TESTO("Nome Punto"), "Nome"},
                                                                {TESTO("Quota"), "Quota"},
                                                                {TESTO("Coordinate"), "Coord"},
                                                                {TESTO("Progressive"), "Prog"}});
    // Not at a point: the frames of the curves, moved by as much.
    categorie.insert(categorie.begin() + EtichettaPercorso::Dati, {Traduci("Dati"), "DATI", true, 0, 0});
    return categorie;
}

namespace {

// On the terrain, and on the design where there is one.
void DisegnaAsse(Penna& penna, const Percorso& percorso, int parti) {
    const APicchetti picchetti = CalcolaPicchetti(percorso, Asse::Tutti, parti);
    std::vector<Vertice> terreno, progetto;
    for (size_t i = 0; i < picchetti.size(); ++i) {
        const RPicchetto& p = picchetti[i];
        const bool doppio = !terreno.empty() && Lunghezza(Punto(p) - terreno.back()) < Tolleranza;
        if (!doppio) {
            terreno.push_back({{p, p.QuotaTerreno.value_or(0)}});
            if (p.QuotaProgetto) progetto.push_back({{p, *p.QuotaProgetto}});
        }
        if (i + 1 < picchetti.size() && picchetti[i + 1].Tratto == p.Tratto) continue;
        penna.Layer(LayerTronco(p.Tratto));
        penna.Polilinea(std::exchange(terreno, {}));
        if (progetto.empty()) continue;
        penna.Layer("TRONCOP" + QString::number(p.Tratto), Rosso);
        penna.Polilinea(std::exchange(progetto, {}));
    }
}

bool ConLinea(const ElementoPercorso& e) {
    return e.Tipo == Elemento::Sezione && Punto(e.VI) != Punto(e.VF);
}

// The same line, so that a text along it can be read without turning the sheet round.
double Leggibile(double direzione) {
    return std::cos(direzione) < -Tolleranza ? NormalizzaAngolo(direzione - PiGreco) : direzione;
}

// Where the name of a section begins, which ends before its line.
Punto InizioNome(const Penna& penna, const ElementoPercorso& e, const QString& prefisso, double altezza) {
    const double nome = penna.LarghezzaTesto(ConPrefisso(prefisso, e.NomeSez), altezza) + altezza;
    return Punto(e.VI) - Direzione(AngoloDirezione(e.VI, e.VF)) * nome;
}

struct Striscia {
    Punto Inizio, Fine;
    int Tratto;
};

// From one section to the next the plan is full: of their lines, of the labels at their points, and of the
// names at their starts.
SpazioLibero SpazioFuoriDalleSezioni(const Penna& penna, const Percorso& percorso, const QString& prefisso,
                                     double altezza) {
    SpazioLibero spazio;
    std::optional<Striscia> prima;
    for (const ElementoPercorso& e : percorso) {
        if (!ConLinea(e)) continue;
        const Striscia questa{InizioNome(penna, e, prefisso, altezza), e.VF, e.Tratto};
        if (prima && prima->Tratto == e.Tratto)
            spazio.Occupa({prima->Inizio, prima->Fine, questa.Fine, questa.Inizio});
        prima = questa;
    }
    return spazio;
}

// What is written at the points of the axis.
class ScrittePercorso {
 public:
    // attorno: where the labels are drawn nothing else finds room.
    ScrittePercorso(const Penna& penna, EtichettePianta& etichette, const Percorso& percorso,
                    const DatiPiantaPercorso& dati, SpazioLibero& attorno)
        : Penna_(penna), Etichette(etichette), Dati(dati), Attorno(attorno), LAsse(percorso) {
        std::vector<Riquadro> posti;
        for (const ElementoPercorso& e : percorso)
            if (ConLinea(e)) {
                Sezioni.push_back(&e);
                posti.emplace_back().Allarga(Punto(e.VC));
                Libero.Occupa({InizioNome(penna, e, dati.PrefissoSezioni,
                                          etichette.Altezza(EtichettaPercorso::NomePunto)),
                               e.VF});
            }
        Posti = AlberoRiquadri(posti);
    }

    void Scrivi(const ElementoPercorso& e) {
        using namespace EtichettaPercorso;
        const Punto3 posto = InPianta(e.VC);
        const ElementoPercorso* sezione = SezioneIn(e);
        std::vector<Scritta> scritte = {{NomeVertice, e.VC.Polig}};
        if (e.VC.Punto.trimmed() != "0") scritte.push_back({NomePunto, e.VC.Punto});
        if (!sezione || sezione == &e) {  // or it stands there already
            if (e.VC.Quota) scritte.push_back({Quota, Etichette.TestoQuota(*e.VC.Quota)});
            scritte.push_back({Coordinate, Etichette.TestoCoordinate(posto)});
            scritte.push_back(
                {Progressive, ConPrefisso(Dati.PrefissoProgressive, Etichette.Numero(e.ProgTot))});
        }
        std::erase_if(scritte, [this](const Scritta& s) {
            return Etichette.Altezza(s.Categoria) <= Tolleranza || s.Testo.trimmed().isEmpty();
        });
        if (scritte.empty()) return;
        const Punto via = Gira(sezione ? *sezione : e);
        Punto scostamento;
        if (Dati.LungoSezioni) {
            Anello ingombro = Ingombro(scritte, posto);
            scostamento = Libero.Trova(ingombro, via, Etichette.Altezza(scritte.front().Categoria));
            for (Punto& angolo : ingombro) angolo = angolo + scostamento;
            Attorno.Occupa(ingombro);
        }
        for (const Scritta& s : scritte)
            Etichette.Scrivi(s.Categoria, s.Testo, {posto + scostamento, posto.Quota});
        Etichette.Giro = 0, Etichette.Specchiate = false;
    }

 private:
    struct Scritta {
        int Categoria;
        QString Testo;
    };

    const ElementoPercorso* SezioneIn(const ElementoPercorso& e) const {
        Riquadro qui;
        qui.Allarga(Punto(e.VC));
        size_t prima = Sezioni.size();
        Posti.Visita(qui.ConMargine(StessoPosto), [&](size_t i) {
            const ElementoPercorso& s = *Sezioni[i];
            if (&s == &e || (s.Tratto == e.Tratto && Lunghezza(Punto(s.VC) - e.VC) < StessoPosto))
                prima = std::min(prima, i);
        });
        return prima < Sezioni.size() ? Sezioni[prima] : nullptr;
    }

    // Away from the axis; gives the way they go.
    Punto Gira(const ElementoPercorso& e) {
        Punto via;
        if (ConLinea(e)) {
            via = Direzione(Leggibile(AngoloDirezione(e.VI, e.VF)));
        } else if (const auto piede = LAsse.ProiettaVicina(e.VC)) {
            const Asse::Pezzo& pezzo = *piede->Dove;
            const double direzione = pezzo.Piano.DirezioneIn(piede->Progressiva - pezzo.Progressiva);
            via = std::abs(piede->Scarto) > StessoPosto ? Punto(e.VC) - piede->Punto
                                                        : Direzione(Leggibile(direzione - PiGreco / 2));
        } else {
            return {};
        }
        const double lungo = AngoloVettore(via);
        Etichette.Giro = Leggibile(Dati.LungoSezioni ? lungo : lungo + PiGreco / 2);
        Etichette.Specchiate = Dati.LungoSezioni && Scalare(via, Direzione(Etichette.Giro)) < 0;
        return via;
    }

    // The corners of a box around them all.
    Anello Ingombro(const std::vector<Scritta>& scritte, Punto posto) const {
        Riquadro r;
        for (const Scritta& s : scritte) {
            const double altezza = Etichette.Altezza(s.Categoria);
            const Punto inizio = Etichette.Spostamento(s.Categoria);
            r.Allarga(inizio);
            r.Allarga(inizio + Punto{Penna_.LarghezzaTesto(s.Testo, altezza), altezza});
        }
        const Punto lungo = Direzione(Etichette.Giro) * (Etichette.Specchiate ? -1 : 1),
                    su = Direzione(Etichette.Giro + PiGreco / 2);
        const auto angolo = [&](double x, double y) { return posto + lungo * x + su * y; };
        return {angolo(r.MinEst, r.MinNord), angolo(r.MaxEst, r.MinNord), angolo(r.MaxEst, r.MaxNord),
                angolo(r.MinEst, r.MaxNord)};
    }

    const Penna& Penna_;
    EtichettePianta& Etichette;
    const DatiPiantaPercorso& Dati;
    SpazioLibero& Attorno;
    SpazioLibero Libero;  // between the lines of the sections
    const Asse LAsse;
    std::vector<const ElementoPercorso*> Sezioni;
    AlberoRiquadri Posti{{}};  // where these cross the axis
};

// The name runs along the section up to its start.
void DisegnaSezione(Penna& penna, const ElementoPercorso& e, const QString& nome, double altezza) {
    const double quota = e.VC.Quota.value_or(0), direzione = AngoloDirezione(e.VI, e.VF);
    const double leggibile = Leggibile(direzione);
    penna.Layer("Sezioni", Verde);
    penna.Linea({Punto(e.VI), quota}, {Punto(e.VF), quota});
    penna.Testo(nome, {Punto(e.VI) - Direzione(direzione) * (altezza / 2), 0}, altezza, leggibile,
                {leggibile == direzione ? 1. : 0., Maiuscole / 2});
}

}  // namespace

void DisegnaPercorso(Penna penna, EtichettePianta& etichette, const Percorso& percorso,
                     const DatiPiantaPercorso& dati) {
    using namespace EtichettaPercorso;
    SpazioLibero spazio =
        SpazioFuoriDalleSezioni(penna, percorso, dati.PrefissoSezioni, etichette.Altezza(NomePunto));
    const StileElementi stile{.ConAsse = dati.Dividi,
                              .LayerCostruzione = "LINEEC",
                              .LayerDati = "DATI",
                              .AltezzaTesto = etichette.Altezza(Dati),
                              .Spostamento = etichette.Spostamento(Dati),
                              .Parti = dati.Parti,
                              .Spazio = &spazio};
    ScrittePercorso scritte(penna, etichette, percorso, dati, spazio);
    for (const ElementoPercorso& e : percorso) {
        if (!e.Puntuale()) continue;
        if (ConLinea(e))
            DisegnaSezione(penna, e, ConPrefisso(dati.PrefissoSezioni, e.NomeSez),
                           etichette.Altezza(NomePunto));
        penna.Layer("Punti");
        penna.Punto(InPianta(e.VC));
    }
    size_t fatti = 0;
    const auto avanza = [&] {
        if (dati.Voce) dati.Voce->Avanzamento(qint64(++fatti), qint64(3 * percorso.size()));
    };
    // Corners find room between the sections.
    for (const bool sezioni : {true, false})
        for (const ElementoPercorso& e : percorso) {
            avanza();
            if (e.Puntuale() && ConLinea(e) == sezioni) scritte.Scrivi(e);
        }
    for (const ElementoPercorso& e : percorso) {
        avanza();
        if (!e.DelPiano()) continue;
        if (dati.Dividi) penna.Layer(LayerTronco(e.Tratto), ColoreTronco(e.Tratto));
        DisegnaElemento(penna, e, stile);
    }
    if (!dati.Dividi) DisegnaAsse(penna, percorso, dati.Parti);
    if (dati.Voce) dati.Voce->Avanzamento(-1, 0);
}

double GiroAttraverso(const ElementoPercorso& sezione) {
    return ConLinea(sezione) ? Leggibile(AngoloDirezione(sezione.VI, sezione.VF) + PiGreco / 2) : 0;
}
