#include "design/curves/curve_kinds.h"

#include <algorithm>

#include "cad/geometry/angles.h"
#include "cad/geometry/bearings.h"
#include "cad/geometry/intersections.h"
#include "design/curves/curve_report.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr double StessoPunto = 1e-4, StessaDirezione = 1e-6;

QString Impossibile() {
    return Traduci("Soluzione impossibile");
}

double Gon(double radianti) {
    return radianti / RadiantiPerGon;
}

// Pieces that follow each other, each from the end of the one before.
class Catena {
 public:
    Catena(Punto inizio, double direzione) : Qui(inizio), Verso(direzione) {}

    void Arco(double lunghezza, double curvatura) {
        Aggiungi(ElementoPiano::Arco(Qui, Verso, lunghezza, curvatura));
    }
    void Clotoide(double lunghezza, double da, double a) {
        if (lunghezza > Tolleranza) Aggiungi(ElementoPiano::Clotoide(Qui, Verso, lunghezza, da, a));
    }
    void Rettifilo(double lunghezza) {
        if (lunghezza > Tolleranza)
            Aggiungi(ElementoPiano::Rettifilo(Qui, Qui + Direzione(Verso) * lunghezza));
    }
    std::vector<ElementoPiano> Pezzi;

 private:
    void Aggiungi(const ElementoPiano& pezzo) {
        Pezzi.push_back(pezzo);
        Qui = pezzo.Fine(), Verso = pezzo.DirezioneIn(pezzo.Lunghezza());
    }
    Punto Qui;
    double Verso;
};

double DirezioneEntrata(const Angolo& a) {
    return AngoloVettore(Punto(a.Vertice) - a.Prima);
}

QString RaggioAlMassimo(const Angolo& a) {
    return Componi(Traduci("R al massimo %s"),
                   {TestoLimite(a.TangenteMassima() / std::tan(a.Alfa() / 2), 2)});
}

// The start of a curve on the straight before the vertex.
Punto InizioCurva(const Angolo& a, double tangente) {
    return Punto(a.Vertice) - Direzione(DirezioneEntrata(a)) * tangente;
}

}  // namespace

double Angolo::AzimutPrima() const {
    return Azimut(Vertice, Prima);
}
double Angolo::AzimutDopo() const {
    return Azimut(Vertice, Dopo);
}
double Angolo::Alfa() const {
    return std::abs(
        std::remainder(AngoloVettore(Dopo - Punto(Vertice)) - DirezioneEntrata(*this), 2 * PiGreco));
}
double Angolo::Verso() const {
    return Vettoriale(Punto(Vertice) - Prima, Dopo - Punto(Vertice)) < 0 ? -1 : 1;
}
double Angolo::LatoPrima() const {
    return std::min(Lunghezza(Punto(Vertice) - Prima), LiberoPrima);
}
double Angolo::LatoDopo() const {
    return std::min(Lunghezza(Dopo - Punto(Vertice)), LiberoDopo);
}

QStringList Raccordo::Testo() const {
    QStringList righe = {{}, Titolo, QString(Titolo.size(), '-')};
    for (const Riga& riga : Relazione)
        righe << riga.Testo + (riga.Valore ? TestoReale(*riga.Valore, riga.Decimali) : QString());
    return righe;
}

QString TestoLimite(double valore, int decimali) {
    const double unita = std::pow(10, decimali);
    return TestoReale(std::floor(valore * unita + 1e-3) / unita, decimali);
}

void Controlla(Raccordo& r, const Angolo& a) {
    if (!r.Motivo.isEmpty()) return;
    const auto rifiuta = [&r](const QString& motivo) { r.Motivo = motivo; };
    if (r.Pezzi.empty()) return rifiuta(Impossibile());
    for (const ElementoPiano& pezzo : r.Pezzi)
        if (!(pezzo.Lunghezza() > 0) || !std::isfinite(pezzo.Lunghezza()) || !std::isfinite(pezzo.Fine().Est))
            return rifiuta(Impossibile());
    for (size_t i = 1; i < r.Pezzi.size(); ++i) {
        const ElementoPiano &prima = r.Pezzi[i - 1], &dopo = r.Pezzi[i];
        const double svolta = prima.DirezioneIn(prima.Lunghezza()) - dopo.DirezioneIn(0);
        const bool cubica = prima.Cubica() || dopo.Cubica();
        if (Lunghezza(prima.Fine() - dopo.Inizio()) > StessoPunto ||
            (!cubica && std::abs(std::remainder(svolta, 2 * PiGreco)) > StessaDirezione))
            return rifiuta(Impossibile());
    }
    const auto sullato = [&a](Punto p, Punto estremo, double libero) {
        const Punto lato = estremo - Punto(a.Vertice), v = p - Punto(a.Vertice);
        const double lunghezza = Lunghezza(lato);
        const double s = Scalare(v, lato) / lunghezza;
        return std::abs(Vettoriale(lato, v)) / lunghezza < StessoPunto && s < libero + StessoPosto;
    };
    const Punto inizio = r.Pezzi.front().Inizio(), fine = r.Pezzi.back().Fine();
    if (sullato(inizio, a.Prima, a.LatoPrima()) && sullato(fine, a.Dopo, a.LatoDopo())) return;
    rifiuta(Traduci("La curva non sta sui due rettifili: la tangente è troppo lunga"));
}

Raccordo CurvaCircolare(const Angolo& a, double raggio) {
    const double alfa = a.Alfa();
    if (alfa < Tolleranza) return Senza(Traduci("I due rettifili sono allineati"));
    if (!(raggio >= RaggioMinimo)) return Senza(Traduci("Il raggio deve essere maggiore di zero"));
    const double tangente = raggio * std::tan(alfa / 2);

    Raccordo r;
    Catena catena(InizioCurva(a, tangente), DirezioneEntrata(a));
    catena.Arco(raggio * alfa, a.Verso() / raggio);
    r.Pezzi = catena.Pezzi;
    const Punto centro = r.Pezzi[0].Centro();
    Intesta(r, a, TESTO("DATI DELLA CURVA CIRCOLARE"));
    r.Relazione.push_back({Traduci("Angolo al centro (alfa)="), Gon(alfa), 4});
    r.Relazione.push_back({Traduci("Tangente="), tangente});
    r.Relazione.push_back({Traduci("Raggio="), raggio});
    r.Relazione.push_back({Traduci("Distanza vertice-centro="), Lunghezza(centro - Punto(a.Vertice))});
    r.Relazione.push_back({Traduci("Direzione vertice-centro="), Azimut(a.Vertice, centro), 4});
    Coordinate(r, TESTO("Coordinata est centro="), TESTO("Coordinata nord centro="), centro);
    if (tangente > a.TangenteMassima() + StessoPosto) r.Motivo = RaggioAlMassimo(a);
    Controlla(r, a);
    return r;
}

double RaggioDaTangente(const Angolo& a, double tangente) {
    return tangente / std::tan(a.Alfa() / 2);
}

double RaggioDaBisettrice(const Angolo& a, double bisettrice) {
    return bisettrice / (1 / std::cos(a.Alfa() / 2) - 1);
}

// The circle that touches both sides has its centre on the bisector at R / sin(beta / 2) from the vertex; of
// the two through the point the larger one runs behind it.
double RaggioPerPunto(const Angolo& a, Punto p) {
    const Punto vertice = a.Vertice, v = p - vertice;
    const Punto lato1 = a.Prima - vertice, lato2 = a.Dopo - vertice;
    const Punto bisettrice = lato1 * (1 / Lunghezza(lato1)) + lato2 * (1 / Lunghezza(lato2));
    const double lungo = Scalare(v, bisettrice) / Lunghezza(bisettrice), seno = std::sin(a.Beta() / 2);
    // (1 / sin² - 1) R² - 2 R lungo / sin + |v|² = 0
    const double A = 1 / (seno * seno) - 1, B = lungo / seno, C = Scalare(v, v);
    const double delta = B * B - A * C;
    return delta < 0 || A < Tolleranza ? 0 : (B + std::sqrt(delta)) / A;
}

Raccordo CurvaBicentrica(const Angolo& a, double t1, double t2, double r1) {
    const double alfa = a.Alfa();
    const QString impossibile = Traduci("Curva bicentrica: Soluzione impossibile");
    if (!(r1 >= RaggioMinimo && t1 > 0 && t2 > 0) || alfa < Tolleranza) return Senza(impossibile);
    const double m = t1 * std::sin(alfa) - r1 * (1 - std::cos(alfa));
    const double n = t2 + t1 * std::cos(alfa) - r1 * std::sin(alfa);
    if (std::abs(m) < Tolleranza || std::abs(n) < Tolleranza) return Senza(impossibile);
    const double r2 = (m * m + n * n) / (2 * m) + r1;
    const double alfa2 = 2 * std::atan(m / n), alfa1 = alfa - alfa2;
    if (!(r2 > 0 && alfa1 > 0 && alfa2 > 0)) return Senza(impossibile);

    Raccordo r;
    Catena catena(InizioCurva(a, t1), DirezioneEntrata(a));
    catena.Arco(r1 * alfa1, a.Verso() / r1);
    catena.Arco(r2 * alfa2, a.Verso() / r2);
    r.Pezzi = catena.Pezzi;
    Intesta(r, a, TESTO("DATI DELLA CURVA CIRCOLARE BICENTRICA"));
    const double tangenti[] = {t1, t2}, raggi[] = {r1, r2}, angoli[] = {alfa1, alfa2};
    for (int i = 0; i < 2; ++i) {
        const auto riga = [&](const char* testo, double valore, int decimali = 3) {
            r.Relazione.push_back({Componi(Traduci(testo), {i + 1}), valore, decimali});
        };
        const ElementoPiano& arco = r.Pezzi[i];
        const Punto centro = arco.Centro();
        const Punto vertice =
            arco.Inizio() + Direzione(arco.DirezioneIn(0)) * (raggi[i] * std::tan(angoli[i] / 2));
        riga(TESTO("Angolo al vertice curva %d="), 200 - Gon(angoli[i]), 4);
        riga(TESTO("Angolo al centro curva %d="), Gon(angoli[i]), 4);
        riga(TESTO("Tangente curva %d="), tangenti[i]);
        riga(TESTO("Raggio curva %d ="), raggi[i]);
        riga(TESTO("Coordinata est centro curva %d="), centro.Est);
        riga(TESTO("Coordinata nord centro curva %d="), centro.Nord);
        riga(TESTO("Coordinata est vertice curva %d="), vertice.Est);
        riga(TESTO("Coordinata nord vertice curva %d="), vertice.Nord);
    }
    Coordinate(r, TESTO("Coordinata est raccordo curve="), TESTO("Coordinata nord raccordo curve="),
               r.Pezzi[1].Inizio());
    Controlla(r, a);
    if (!r) r.Motivo = impossibile;
    return r;
}

// The arcs that join the outer one to the straights.
static void RelazioneRaccordo(Raccordo& r, const char* titolo, const ElementoPiano& arco) {
    const double raggio = 1 / std::abs(arco.CurvaturaInizio()), svolta = arco.Lunghezza() / raggio,
                 tangente = raggio * std::tan(svolta / 2);
    const Punto vertice = arco.Inizio() + Direzione(arco.DirezioneIn(0)) * tangente;
    r.Relazione.push_back({Traduci(titolo)});
    r.Relazione.push_back({Traduci("Angolo al vertice (beta)="), 200 - Gon(svolta), 4});
    r.Relazione.push_back({Traduci("Angolo al centro (alfa)="), Gon(svolta), 4});
    r.Relazione.push_back({Traduci("Tangente="), tangente});
    r.Relazione.push_back({Traduci("Raggio="), raggio});
    r.Relazione.push_back({Traduci("Distanza vertice-centro="), Lunghezza(arco.Centro() - vertice)});
    r.Relazione.push_back({Traduci("Direzione vertice-centro="), Azimut(vertice, arco.Centro()), 4});
    Coordinate(r, TESTO("Coordinata est centro="), TESTO("Coordinata nord centro="), arco.Centro());
    Coordinate(r, TESTO("Coordinata est inizio raccordo="), TESTO("Coordinata nord inizio raccordo="),
               arco.Inizio());
    Coordinate(r, TESTO("Coordinata est fine raccordo="), TESTO("Coordinata nord fine raccordo="),
               arco.Fine());
}

static void RelazioneTornante(Raccordo& r, const Angolo& a, const DatiTornante& d, Punto centro) {
    Intesta(r, a, TESTO("DATI DELLA CURVA CIRCOLARE ESTERNA"));
    r.Relazione.push_back({Traduci("Angolo al vertice = Angolo al centro (alfa) = "), d.Alfa1, 4});
    r.Relazione.push_back({Traduci("Raggio="), d.Raggio});
    r.Relazione.push_back({Traduci("Distanza vertice-centro="), d.Distanza});
    r.Relazione.push_back({Traduci("Direzione vertice-centro="), Azimut(a.Vertice, centro), 4});
    Coordinate(r, TESTO("Coordinata est centro curva esterna="),
               TESTO("Coordinata nord centro curva esterna="), centro);
    RelazioneRaccordo(r, TESTO("DATI DELLA CURVA DI RACCORDO IN ENTRATA"), r.Pezzi.front());
    RelazioneRaccordo(r, TESTO("DATI DELLA CURVA DI RACCORDO IN USCITA"), r.Pezzi.back());
}

// The route leaves the first straight on an arc against its turn, goes round the centre the long way, and
// comes back.
Raccordo CurvaTornante(const Angolo& a, const DatiTornante& d) {
    if (!(std::min({d.Raggio, d.Raggio1, d.Raggio2}) >= RaggioMinimo))
        return Senza(Traduci("Il raggio deve essere maggiore di zero"));
    const double verso = a.Verso();
    const Punto vertice = a.Vertice;
    const Punto lato1 = a.Prima - vertice, lato2 = a.Dopo - vertice;
    const Punto dentro = lato1 * (1 / Lunghezza(lato1)) + lato2 * (1 / Lunghezza(lato2));
    if (Lunghezza(dentro) < Tolleranza) return Senza(Impossibile());
    const double fuori = AngoloVettore(Punto() - dentro);
    const Punto centro = vertice + Direzione(fuori) * d.Distanza;
    // The ends of the outer arc, and its directions there.
    const double da = fuori - verso * d.Alfa1 * RadiantiPerGon, a_ = fuori + verso * d.Alfa2 * RadiantiPerGon;
    const Punto p1 = centro + Direzione(da) * d.Raggio, p2 = centro + Direzione(a_) * d.Raggio;
    const double direzione1 = da + verso * PiGreco / 2, direzione2 = a_ + verso * PiGreco / 2;

    const double entrata = DirezioneEntrata(a), uscita = AngoloVettore(lato2);
    const auto vertice1 = IntersezioneRetteAngolo(vertice, entrata, p1, direzione1);
    const auto vertice2 = IntersezioneRetteAngolo(vertice, uscita, p2, direzione2);
    if (!vertice1 || !vertice2) return Senza(Impossibile());
    const double svolta1 = std::remainder(direzione1 - entrata, 2 * PiGreco);
    const double svolta2 = std::remainder(uscita - direzione2, 2 * PiGreco);
    if (svolta1 * verso >= 0 || svolta2 * verso >= 0) return Senza(Impossibile());
    const double tangente1 = d.Raggio1 * std::tan(std::abs(svolta1) / 2),
                 tangente2 = d.Raggio2 * std::tan(std::abs(svolta2) / 2);

    Raccordo r;
    Catena catena(*vertice1 - Direzione(entrata) * tangente1, entrata);
    catena.Arco(d.Raggio1 * std::abs(svolta1), -verso / d.Raggio1);
    catena.Rettifilo(Scalare(p1 - *vertice1, Direzione(direzione1)) - tangente1);
    catena.Arco(d.Raggio * (d.Alfa1 + d.Alfa2) * RadiantiPerGon, verso / d.Raggio);
    catena.Rettifilo(Scalare(*vertice2 - p2, Direzione(direzione2)) - tangente2);
    catena.Arco(d.Raggio2 * std::abs(svolta2), -verso / d.Raggio2);
    r.Pezzi = catena.Pezzi;

    RelazioneTornante(r, a, d, centro);
    Controlla(r, a);
    return r;
}

namespace {

// A clothoid ends at x, y in its own frame, turned by tau; the circle's centre stands over m, at the distance
// of the radius and the shift from the straight.
struct Transizione {
    double Parametro, Lunghezza, Tau, X, Y, M, Distanza;

    Transizione(double parametro, double raggio)
        : Parametro(parametro), Lunghezza(parametro * parametro / raggio), Tau(Lunghezza / raggio / 2) {
        const Punto fine =
            Lunghezza > 0 ? ElementoPiano::Clotoide({}, 0, Lunghezza, 0, 1 / raggio).Fine() : Punto();
        X = fine.Est, Y = fine.Nord;
        M = X - raggio * std::sin(Tau), Distanza = Y + raggio * std::cos(Tau);
    }
    // From the vertex to where it begins, with the other one at the far end of the circle.
    double Tangente(const Transizione& altra, double alfa) const {
        return M + (altra.Distanza - Distanza * std::cos(alfa)) / std::sin(alfa);
    }
};

bool Entrano(const Angolo& a, double raggio, double parametro1, double parametro2) {
    const Transizione t1(parametro1, raggio), t2(parametro2, raggio);
    const double alfa = a.Alfa();
    return t1.Tau + t2.Tau <= alfa + 1e-9 && t1.Tangente(t2, alfa) <= a.LatoPrima() &&
           t2.Tangente(t1, alfa) <= a.LatoDopo();
}

// The largest value up to a limit that fits, when all smaller ones do; 0 when none does.
template <class F>
double Massimo(double limite, F entra) {
    if (entra(limite)) return limite;
    double si = 0, no = limite;
    for (int n = 0; n < 60; ++n) {
        const double meta = (si + no) / 2;
        (entra(meta) ? si : no) = meta;
    }
    return si;
}

}  // namespace

double ParametroMassimo(const Angolo& a, double raggio) {
    return Massimo(raggio * std::sqrt(a.Alfa()), [&](double p) { return Entrano(a, raggio, p, p); });
}
double ParametroMassimo(const Angolo& a, double raggio, double altro, bool entrata) {
    return Massimo(std::sqrt(std::max(0.0, 2 * raggio * raggio * a.Alfa() - altro * altro)), [&](double p) {
        return entrata ? Entrano(a, raggio, p, altro) : Entrano(a, raggio, altro, p);
    });
}

// The largest radius that leaves room for these two; 0 when none does. A small one turns too far on them, a
// large one needs long sides.
static double RaggioMassimo(const Angolo& a, double parametro1, double parametro2) {
    constexpr int Passi = 500;
    const double massimo = a.TangenteMassima() / std::tan(a.Alfa() / 2);
    const auto entra = [&](double raggio) { return Entrano(a, raggio, parametro1, parametro2); };
    for (int passo = Passi - 1; passo > 0; --passo) {
        double si = massimo * passo / Passi, no = massimo * (passo + 1) / Passi;
        if (!entra(si)) continue;
        for (int n = 0; n < 60; ++n) {
            const double meta = (si + no) / 2;
            (entra(meta) ? si : no) = meta;
        }
        return si;
    }
    return 0;
}

static void RelazioneClotoide(Raccordo& r, const char* titolo, const Transizione& t, double raggio,
                              Punto inizio, Punto fine, Punto centro, double spostamento) {
    if (t.Lunghezza <= 0) return;
    r.Relazione.push_back({Traduci(titolo)});
    r.Relazione.push_back({Traduci("Angolo tangente-asse (gamma)="), Gon(t.Tau), 4});
    r.Relazione.push_back({Traduci("Costante della clotoide a="), t.Parametro});
    r.Relazione.push_back({Traduci("Spostamento dal centro di costruzione m="), spostamento});
    r.Relazione.push_back({Traduci("Lunghezza clotoide xMax="), t.X});
    r.Relazione.push_back({Traduci("Altezza clotoide yMax="), t.Y});
    r.Relazione.push_back({Traduci("Raggio clotoide="), raggio});
    r.Relazione.push_back({Traduci("Distanza (centro - fine raccordo)="), Lunghezza(centro - inizio)});
    Coordinate(r, TESTO("Coordinata est inizio clotoide="), TESTO("Coordinata nord inizio clotoide="),
               inizio);
    Coordinate(r, TESTO("Coordinata est fine clotoide="), TESTO("Coordinata nord fine clotoide="), fine);
    r.Relazione.push_back({Traduci("Sviluppo="), t.Lunghezza});
}

static void RelazioneClotoidi(Raccordo& r, const Angolo& a, double raggio, const Transizione& t1,
                              const Transizione& t2) {
    const Punto inizio = r.Pezzi.front().Inizio(), fine = r.Pezzi.back().Fine();
    const Punto inizioArco = t1.Lunghezza > 0 ? r.Pezzi.front().Fine() : inizio;
    const double direzione = DirezioneEntrata(a) + a.Verso() * (t1.Tau + PiGreco / 2),
                 arco = std::max(0.0, a.Alfa() - t1.Tau - t2.Tau);
    const Punto centro = inizioArco + Direzione(direzione) * raggio;
    // The construction circle touches both straights where they are moved inwards by the shift.
    const double meta = a.Alfa() / 2;
    const Punto vertice = centro - Direzione(DirezioneEntrata(a) + a.Verso() * (meta + PiGreco / 2)) *
                                       (raggio / std::cos(meta));
    const double spostamento = Lunghezza(vertice - Punto(a.Vertice));
    Intesta(r, a, TESTO("DATI DELLA CURVA CLOTOIDE PROGRESSIVA"));
    r.Relazione.push_back({Traduci("Tangente in entrata="), t1.Tangente(t2, a.Alfa())});
    r.Relazione.push_back({Traduci("Tangente in uscita="), t2.Tangente(t1, a.Alfa())});
    Coordinate(r, TESTO("Coordinata est centro curva="), TESTO("Coordinata nord centro curva="), centro);
    r.Relazione.push_back({Traduci("Sviluppo totale="), t1.Lunghezza + raggio * arco + t2.Lunghezza});
    Coordinate(r, TESTO("Coordinata est inizio curva="), TESTO("Coordinata nord inizio curva="), inizio);
    Coordinate(r, TESTO("Coordinata est fine curva="), TESTO("Coordinata nord fine curva="), fine);
    r.Relazione.push_back({Traduci("DATI DELLA CURVA CIRCOLARE")});
    r.Relazione.push_back({Traduci("Angolo al vertice (beta)="), 200 - Gon(arco), 4});
    r.Relazione.push_back({Traduci("Angolo al centro (alfa)="), Gon(arco), 4});
    r.Relazione.push_back({Traduci("Tangente="), raggio * std::tan(meta)});
    r.Relazione.push_back({Traduci("Raggio="), raggio});
    r.Relazione.push_back({Traduci("Direzione vertice-centro="), Azimut(a.Vertice, centro), 4});
    Coordinate(r, TESTO("Coordinata est vertice="), TESTO("Coordinata nord vertice="), vertice);
    r.Relazione.push_back({Traduci("Sviluppo="), raggio * arco});
    RelazioneClotoide(r, TESTO("DATI DELLA CLOTOIDE IN ENTRATA"), t1, raggio, inizio, r.Pezzi.front().Fine(),
                      centro, spostamento);
    RelazioneClotoide(r, TESTO("DATI DELLA CLOTOIDE IN USCITA"), t2, raggio, fine, r.Pezzi.back().Inizio(),
                      centro, spostamento);
}

Raccordo CurvaClotoidi(const Angolo& a, double raggio, double parametro1, double parametro2) {
    if (!(raggio >= RaggioMinimo)) return Senza(Traduci("Il raggio deve essere maggiore di zero"));
    if (parametro1 < 0 || parametro2 < 0 || parametro1 + parametro2 == 0)
        return Senza(Traduci("La costante della clotoide deve essere maggiore di zero"));
    const double alfa = a.Alfa(), verso = a.Verso();
    if (alfa < Tolleranza) return Senza(Traduci("I due rettifili sono allineati"));

    const Transizione t1(parametro1, raggio), t2(parametro2, raggio);
    const double arco = alfa - t1.Tau - t2.Tau;
    const auto nonEntra = [&] {
        // Of two that are unlike the longer one gives way.
        const double massimo = parametro1 == parametro2  ? ParametroMassimo(a, raggio)
                               : parametro1 > parametro2 ? ParametroMassimo(a, raggio, parametro2, true)
                                                         : ParametroMassimo(a, raggio, parametro1, false);
        const auto costante = [](double valore) {
            return Componi(Traduci("Le clotoidi non stanno nell'angolo: costante al massimo %s"),
                           {TestoLimite(valore, 3)});
        };
        if (massimo > Tolleranza) return costante(massimo);
        if (const double altro = RaggioMassimo(a, parametro1, parametro2); altro > 0)
            return Componi(Traduci("R al massimo %s"), {TestoLimite(altro, 2)});
        const double uguali = ParametroMassimo(a, raggio);
        return uguali > Tolleranza ? costante(uguali) : RaggioAlMassimo(a);
    };
    if (arco < -1e-9) return Senza(nonEntra());
    const double tangente1 = t1.Tangente(t2, alfa), tangente2 = t2.Tangente(t1, alfa);

    Raccordo r;
    Catena catena(InizioCurva(a, tangente1), DirezioneEntrata(a));
    catena.Clotoide(t1.Lunghezza, 0, verso / raggio);
    if (arco > 1e-9) catena.Arco(raggio * arco, verso / raggio);
    catena.Clotoide(t2.Lunghezza, verso / raggio, 0);
    r.Pezzi = catena.Pezzi;

    RelazioneClotoidi(r, a, raggio, t1, t2);
    if (tangente1 > a.LatoPrima() + StessoPosto || tangente2 > a.LatoDopo() + StessoPosto)
        r.Motivo = nonEntra();
    Controlla(r, a);
    return r;
}

Raccordo CurvaSimmetrica(const Angolo& a, double raggio) {
    // All lengths grow with the radius.
    const Transizione una(std::sqrt(a.Alfa()), 1);
    const double massimo =
        a.Alfa() < Tolleranza ? HUGE_VAL : a.TangenteMassima() / una.Tangente(una, a.Alfa());
    if (raggio > massimo + Tolleranza)
        return Senza(Componi(Traduci("R al massimo %s"), {TestoLimite(massimo, 2)}));
    const double parametro = raggio * std::sqrt(a.Alfa());
    return CurvaClotoidi(a, raggio, parametro, parametro);
}
