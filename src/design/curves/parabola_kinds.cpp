#include "design/curves/parabola_kinds.h"

#include "cad/geometry/angles.h"
#include "cad/geometry/bearings.h"
#include "cad/geometry/intersections.h"
#include "design/curves/curve_report.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// The record of a cubic parabola from its origin on a straight to a point off it.
ElementoPercorso Parabola(int tratto, Punto origine, Punto fine, Punto vertice, Punto centro, double raggio,
                          bool uscita) {
    ElementoPercorso e;
    const Punto asse = Direzione(AngoloVettore(vertice - origine));
    e.Tratto = tratto, e.Tipo = Elemento::Parabola, e.Sottotipo = uscita ? "O" : "I", e.Raggio = raggio;
    e.VI = Punto3(origine, SenzaQuota), e.VF = Punto3(fine, SenzaQuota);
    e.VC = Punto3(vertice, SenzaQuota), e.CC = Punto3(centro, SenzaQuota);
    e.Val1 = Lunghezza(fine - centro);
    e.Val3 = Scalare(fine - origine, asse), e.Val4 = std::abs(Vettoriale(asse, fine - origine));
    e.Tangente = Lunghezza(vertice - origine), e.Val2 = Lunghezza(fine - vertice);
    e.ViAng = Azimut(centro, origine), e.VfAng = Azimut(centro, fine);
    e.Val5 = std::asin(std::min(1.0, e.Val4 / std::max(e.Val2, Tolleranza))) / RadiantiPerGon;
    return e;
}

void Aggiungi(Raccordo& r, const ElementoPercorso& e) {
    r.Elementi.push_back(e);
    r.Pezzi.push_back(*GeometriaElemento(e));
}

}  // namespace

Raccordo ArcoDiParabola(const Angolo& a, double t1, double t2) {
    const double alfa = a.Alfa();
    if (alfa > PiGreco / 2 - Tolleranza)
        return Senza(Traduci("Attenzione! L'angolo al vertice deve essere maggiore di 100 g"));
    if (!(t1 > 0 && t2 > 0) || alfa < Tolleranza) return Senza(Traduci("Soluzione impossibile"));
    // The parabola leaves one side without curvature. It meets the other without a kink when that tangent is
    // twice the other's part along it; else the longer one is it.
    constexpr double Scritte = 0.002;  // what typed tangents may be off
    const double senzaPiega = 2 * std::cos(alfa);
    const bool liscia1 = std::abs(t1 - senzaPiega * t2) < Scritte,
               liscia2 = std::abs(t2 - senzaPiega * t1) < Scritte;
    if (!liscia1 && !liscia2 && std::abs(std::max(t1, t2) - 2 * std::min(t1, t2)) > Tolleranza)
        return Senza(
            Componi(Traduci("Una tangente deve essere il doppio dell'altra, o %s volte per non avere piega"),
                    {TestoReale(senzaPiega, 4)}));
    const Punto vertice = a.Vertice;
    const Punto u1 = Direzione(AngoloVettore(a.Prima - vertice)),
                u2 = Direzione(AngoloVettore(a.Dopo - vertice));
    const bool entraLunga = liscia1 || (!liscia2 && t1 > t2);
    const double lunga = entraLunga ? t1 : t2, corta = entraLunga ? t2 : t1;
    const Punto versoLunga = entraLunga ? u1 : u2, versoCorta = entraLunga ? u2 : u1;
    const Punto inizio = vertice + versoLunga * lunga, fine = vertice + versoCorta * corta;
    const double xMax = lunga + corta * std::cos(alfa), yMax = corta * std::sin(alfa);

    // The centre: over the middle of the parabola, and square to the short straight at its end.
    const Punto mezzo = inizio - versoLunga * (xMax / 2);
    const double normaleLunga = AngoloVettore(versoLunga) + PiGreco / 2,
                 normaleCorta = AngoloVettore(versoCorta) + PiGreco / 2;
    const auto centro = IntersezioneRetteAngolo(mezzo, normaleLunga, fine, normaleCorta);
    if (!centro) return Senza(Traduci("Soluzione impossibile"));

    Raccordo r;
    ElementoPercorso e =
        Parabola(a.Tratto, inizio, fine, vertice, *centro, Lunghezza(mezzo - *centro), !entraLunga);
    e.Tangente = lunga, e.Val2 = corta, e.Val5 = alfa / RadiantiPerGon, e.Gener = "B";
    e.DirPrec = a.AzimutPrima(), e.DirSucc = a.AzimutDopo();
    Aggiungi(r, e);
    Intesta(r, a, TESTO("DATI DELLA CURVA PARABOLICA"));
    for (const auto& [testo, valore] : {std::pair{TESTO("Tangente lunga="), lunga},
                                        {TESTO("Tangente corta="), corta},
                                        {TESTO("Lunghezza parabola xMax="), xMax},
                                        {TESTO("Altezza parabola yMax="), yMax},
                                        {TESTO("Raggio parabola="), e.Raggio},
                                        {TESTO("Raggio iniziale="), Lunghezza(*centro - inizio)},
                                        {TESTO("Raggio finale="), e.Val1}})
        r.Relazione.push_back({Traduci(testo), valore});
    Coordinate(r, TESTO("Coordinata est centro curva="), TESTO("Coordinata nord centro curva="), *centro);
    Coordinate(r, TESTO("Coordinata est inizio curva="), TESTO("Coordinata nord inizio curva="), inizio);
    Coordinate(r, TESTO("Coordinata est fine curva="), TESTO("Coordinata nord fine curva="), fine);
    r.Relazione.push_back({Traduci("Sviluppo="), r.Pezzi[0].Lunghezza()});
    const double piega = std::abs(alfa - std::atan(3 * yMax / xMax)) / RadiantiPerGon;
    r.Relazione.push_back({Traduci("Piega sul rettifilo della tangente corta="), piega, 4});
    r.Relazione.push_back({Traduci("Tangente lunga senza piega="), senzaPiega * corta});
    Controlla(r, a);
    return r;
}

static void RelazioneParabolica(Raccordo& r, const Angolo& a) {
    const ElementoPercorso &entrata = r.Elementi[0], &curva = r.Elementi[1], &uscita = r.Elementi[2];
    const double arco = r.Pezzi[1].Lunghezza() / curva.Raggio;
    Intesta(r, a, TESTO("DATI DELLA CURVA PARABOLICA PROGRESSIVA"));
    Coordinate(r, TESTO("Coordinata est centro curva="), TESTO("Coordinata nord centro curva="), entrata.CC);
    double totale = 0;
    for (const ElementoPiano& pezzo : r.Pezzi) totale += pezzo.Lunghezza();
    r.Relazione.push_back({Traduci("Sviluppo totale="), totale});
    Coordinate(r, TESTO("Coordinata est inizio curva="), TESTO("Coordinata nord inizio curva="), entrata.VI);
    Coordinate(r, TESTO("Coordinata est fine curva="), TESTO("Coordinata nord fine curva="), uscita.VI);
    r.Relazione.push_back({Traduci("Raggio di costruzione iniziale="), entrata.Raggio});
    r.Relazione.push_back({Traduci("DATI DELLA CURVA CIRCOLARE")});
    r.Relazione.push_back({Traduci("Angolo al vertice (beta)="), 200 - entrata.Val5, 4});
    r.Relazione.push_back({Traduci("Angolo al centro (alfa)="), arco / RadiantiPerGon, 4});
    r.Relazione.push_back({Traduci("Tangente="), curva.Raggio * std::tan(arco / 2)});
    r.Relazione.push_back({Traduci("Raggio="), curva.Raggio});
    r.Relazione.push_back({Traduci("Direzione vertice-centro="), Azimut(a.Vertice, entrata.CC), 4});
    Coordinate(r, TESTO("Coordinata est vertice="), TESTO("Coordinata nord vertice="), curva.VC);
    r.Relazione.push_back({Traduci("Sviluppo="), r.Pezzi[1].Lunghezza()});
    r.Relazione.push_back({Traduci("DATI DELLE PARABOLICHE")});
    r.Relazione.push_back({Traduci("Tangente lunga="), entrata.Tangente});
    r.Relazione.push_back({Traduci("Tangente corta="), entrata.Val2});
    r.Relazione.push_back({Traduci("Lunghezza parabola xMax="), entrata.Val3});
    r.Relazione.push_back({Traduci("Altezza parabola yMax="), entrata.Val4});
    r.Relazione.push_back({Traduci("Raggio costruzione parabola="), entrata.Raggio});
    r.Relazione.push_back({Traduci("Raggio finale="), curva.Raggio});
    Coordinate(r, TESTO("Coordinata est inizio parabola in entrata="),
               TESTO("Coordinata nord inizio parabola in entrata="), entrata.VI);
    Coordinate(r, TESTO("Coordinata est fine parabola in entrata="),
               TESTO("Coordinata nord fine parabola in entrata="), entrata.VF);
    Coordinate(r, TESTO("Coordinata est inizio parabola in uscita="),
               TESTO("Coordinata nord inizio parabola in uscita="), uscita.VI);
    Coordinate(r, TESTO("Coordinata est fine parabola in uscita="),
               TESTO("Coordinata nord fine parabola in uscita="), uscita.VF);
    r.Relazione.push_back({Traduci("Sviluppo="), r.Pezzi[0].Lunghezza()});
}

double XMassimaParabola(const Angolo& a, double raggio) {
    // The arc between the parabolas vanishes, on a circle that their shift has made smaller; or they reach to
    // the end of a side.
    constexpr double Resto = 1e-4;
    const double meta = a.Alfa() / 2, seno = std::sin(meta);
    const double senzaArco = 6 * raggio / seno * (std::sqrt(1 + 2 * seno * seno / 3) - 1),
                 sulLato = 2 * (a.TangenteMassima() - raggio * std::tan(meta));
    return std::max(0.0, std::min(senzaArco, sulLato) - Resto);
}

Raccordo CurvaParabolica(const Angolo& a, double raggio, double x) {
    const double alfa = a.Alfa(), verso = a.Verso();
    if (!(raggio >= RaggioMinimo)) return Senza(Traduci("Il raggio deve essere maggiore di zero"));
    if (!(x > 0)) return Senza(Traduci("La lunghezza deve essere maggiore di zero"));
    const double finale = raggio - x * x / (24 * raggio);
    if (finale <= 0 || x / 2 >= finale || alfa < Tolleranza)
        return Senza(Traduci("Curva progressiva parabolica: Soluzione impossibile"));
    const double tau = std::asin(x / 2 / finale), arco = alfa - 2 * tau;
    if (arco <= 0) {
        return Senza(Componi(Traduci("Le parabole non stanno nell'angolo: XMax al massimo %s"),
                             {TestoLimite(XMassimaParabola(a, raggio), 2)}));
    }
    const Punto vertice = a.Vertice;
    const Punto u1 = Direzione(AngoloVettore(a.Prima - vertice)),
                u2 = Direzione(AngoloVettore(a.Dopo - vertice));
    const Punto bisettrice = (u1 + u2) * (1 / Lunghezza(u1 + u2));
    const Punto centro = vertice + bisettrice * (raggio / std::cos(alfa / 2));
    const double tangente = raggio * std::tan(alfa / 2), yMax = raggio - finale * std::cos(tau);

    Raccordo r;
    const auto parabola = [&](Punto lato, bool uscita) {
        // Off the straight to the side where the centre lies.
        const double entro = Vettoriale(lato, centro - vertice) > 0 ? 1 : -1;
        const Punto normale = Punto{-lato.Nord, lato.Est} * entro;
        const Punto inizio = vertice + lato * (tangente + x / 2),
                    fine = vertice + lato * (tangente - x / 2) + normale * yMax;
        const Punto intersezione = vertice + lato * (tangente - x / 2 + yMax / std::tan(tau));
        ElementoPercorso e = Parabola(a.Tratto, inizio, fine, intersezione, centro, raggio, uscita);
        e.Val5 = tau / RadiantiPerGon, e.Gener = "P";
        return e;
    };
    const ElementoPercorso entrata = parabola(u1, false), uscita = parabola(u2, true);
    const double direzione = AngoloVettore(Punto(entrata.VF) - centro) + verso * PiGreco / 2;
    ElementoPercorso curva = ElementoDaGeometria(
        ElementoPiano::Arco(entrata.VF, direzione, finale * arco, verso / finale), a.Tratto);
    curva.Gener = "E";
    Aggiungi(r, entrata);
    Aggiungi(r, curva);
    Aggiungi(r, uscita);

    RelazioneParabolica(r, a);
    Controlla(r, a);
    return r;
}

Sostituzione ParabolaFraCurvaERettifilo(const Percorso& percorso, Punto p, double x) {
    constexpr double Vicino = 0.1;
    const auto senza = [](const QString& motivo) {
        Sostituzione s;
        s.Curva.Motivo = motivo;
        return s;
    };
    // The first curve that begins or ends at the point, and the straight on its other side.
    int rigaCurva = -1;
    bool entrata = false;
    for (size_t i = 0; i < percorso.size() && rigaCurva < 0; ++i) {
        if (percorso[i].Tipo != Elemento::Curva || !percorso[i].DelPiano()) continue;
        const ElementoPiano curva = *GeometriaElemento(percorso[i]);
        entrata = Lunghezza(curva.Inizio() - p) < Vicino;
        if (entrata || Lunghezza(curva.Fine() - p) < Vicino) rigaCurva = int(i);
    }
    if (rigaCurva < 0) return senza(Traduci("Nessuna curva circolare è collegata al punto selezionato"));
    const ElementoPercorso& record = percorso[rigaCurva];
    const int rigaRetta = PezzoVicino(percorso, rigaCurva, entrata ? -1 : 1);
    if (rigaRetta < 0 || percorso[rigaRetta].Tipo != Elemento::Rettifilo ||
        Lunghezza(Punto(entrata ? percorso[rigaRetta].VF : percorso[rigaRetta].VI) - p) > Vicino)
        return senza(Traduci("Nessun rettifilo è collegato al punto selezionato"));
    if (record.Sottotipo == "E")
        return senza(Traduci("ATTENZIONE! Raccordo non previsto per curve circolari esterne (tornanti)"));
    if (!(x > 0)) return senza(Traduci("La lunghezza deve essere maggiore di zero"));

    // All as if the curve were entered: for the other end it is travelled the other way.
    const ElementoPiano curva = entrata ? *GeometriaElemento(record) : GeometriaElemento(record)->Rovescio();
    const ElementoPiano retta = entrata ? *GeometriaElemento(percorso[rigaRetta])
                                        : GeometriaElemento(percorso[rigaRetta])->Rovescio();
    const double k = curva.CurvaturaInizio(), raggio = 1 / std::abs(k), meta = 1.3283 * x / 2;
    const Punto avanti = Direzione(curva.DirezioneIn(0)),
                dentro = Punto{-avanti.Nord, avanti.Est} * (k > 0 ? 1 : -1);
    if (meta >= raggio / 2)
        return senza(
            Componi(Traduci("La lunghezza può essere al massimo %s"), {TestoLimite(raggio / 1.3283, 2)}));
    // Where the curve now begins, and how its tangent there meets the straight.
    const double angolo = std::asin(meta / raggio), d = raggio * (1 - std::cos(angolo));
    const double t = d / std::sin(angolo), xMax = d / std::tan(angolo) + 2 * t;
    const Punto nuovo = curva.Inizio() + avanti * meta + dentro * d,
                inizio = curva.Inizio() + avanti * (meta - xMax);
    const Punto vertice = curva.Inizio() + avanti * (meta - d / std::tan(angolo));
    if (angolo * raggio >= curva.Lunghezza() || Lunghezza(inizio - curva.Inizio()) >= retta.Lunghezza())
        return senza(Traduci("La parabola è più lunga della curva o del rettifilo"));
    const double rho = xMax / (2 * std::sin(angolo)), delta = rho * std::cos(angolo) + d - rho,
                 rp = rho + delta;
    const Punto centro = inizio + avanti * (xMax / 2) + dentro * rp;

    ElementoPercorso parabola = Parabola(record.Tratto, inizio, nuovo, vertice, centro, rp, !entrata);
    parabola.Gener = "C";
    const ElementoPiano resto = curva.Parte(angolo * raggio, curva.Lunghezza());
    ElementoPercorso accorciata = ElementoDaGeometria(entrata ? resto : resto.Rovescio(), record.Tratto);
    accorciata.Gener = "P";
    ElementoPercorso rettifilo = percorso[rigaRetta];
    (entrata ? rettifilo.VF : rettifilo.VI) = CapoElemento(Punto3(inizio, SenzaQuota));

    Sostituzione s{{}, std::min(rigaCurva, rigaRetta), std::max(rigaCurva, rigaRetta)};
    for (const ElementoPercorso& e : entrata ? std::vector{rettifilo, parabola, accorciata}
                                             : std::vector{accorciata, parabola, rettifilo})
        Aggiungi(s.Curva, e);
    s.Curva.Titolo = Traduci("DATI DELLA CURVA PARABOLICA");
    s.Curva.Relazione = {{Traduci("Lunghezza parabola xMax="), xMax},
                         {Traduci("Altezza parabola yMax="), d},
                         {Traduci("Raggio parabola="), rp}};
    return s;
}
