#include "design/curves/linked_curves.h"

#include <algorithm>

#include "cad/geometry/angles.h"
#include "cad/geometry/bearings.h"
#include "design/curves/corners.h"
#include "design/route/route_edits.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

Sostituzione Senza(const QString& motivo) {
    Sostituzione s;
    s.Curva.Motivo = motivo;
    return s;
}

void Coordinate(Raccordo& r, const char* testo, Punto p) {
    r.Relazione.push_back({Traduci(testo) + '(' + TestoReale(p.Est, 3) + ", " + TestoReale(p.Nord, 3) + ')'});
}

}  // namespace

ElementoPiano ArcoFinoA(const ElementoPiano& arco, Punto punto, bool daInizio) {
    const double k = arco.CurvaturaInizio();
    const Punto centro = arco.Centro(), capo = daInizio ? arco.Inizio() : arco.Fine();
    double angolo = AngoloVettore(punto - centro) - AngoloVettore(capo - centro);
    if ((k < 0) == daInizio) angolo = -angolo;  // along the way it is run
    while (angolo < 0) angolo += 2 * PiGreco;
    while (angolo >= 2 * PiGreco - 1e-9) angolo -= 2 * PiGreco;
    const double lunghezza = std::max(0.0, angolo) / std::abs(k);
    if (daInizio) return ElementoPiano::Arco(arco.Inizio(), arco.DirezioneIn(0), lunghezza, k);
    const double direzione = arco.DirezioneIn(arco.Lunghezza()) - k * lunghezza;
    return ElementoPiano::Arco(punto, direzione, lunghezza, k);
}

// The two centres of a clothoid lie at a distance that changes evenly with its length: the length that brings
// them to the distance of the two circles is sought, then the clothoid is turned and moved there.
std::optional<ElementoPiano> ClotoideTraCerchi(Punto centro1, double k1, Punto centro2, double k2) {
    if (k1 == 0 || k2 == 0 || std::abs(k1 - k2) < 1e-12) return {};
    const double distanza = Lunghezza(centro2 - centro1);
    const auto clotoide = [&](double lunghezza) { return ElementoPiano::Clotoide({}, 0, lunghezza, k1, k2); };
    const auto scarto = [&](double lunghezza) {
        if (lunghezza == 0) return std::abs(1 / k1 - 1 / k2) - distanza;
        const ElementoPiano e = clotoide(lunghezza);
        return Lunghezza(e.Centro(lunghezza) - e.Centro()) - distanza;
    };
    constexpr int Passi = 400;
    constexpr double MassimoAngolo = 4;  // what the two ends may turn together, in radians
    const double massima = 2 * MassimoAngolo / (std::abs(k1) + std::abs(k2));
    double da = 0, valoreDa = scarto(0);
    for (int i = 1; i <= Passi; ++i) {
        double a = massima * i / Passi;
        const double valoreA = scarto(a);
        if (valoreDa * valoreA > 0) {
            da = a, valoreDa = valoreA;
            continue;
        }
        for (int n = 0; n < 80; ++n) {
            const double meta = (da + a) / 2;
            if (scarto(meta) * valoreDa > 0) {
                da = meta;
            } else {
                a = meta;
            }
        }
        const ElementoPiano locale = clotoide(a);
        const Punto c1 = locale.Centro(), c2 = locale.Centro(a);
        const double giro = AngoloVettore(centro2 - centro1) - AngoloVettore(c2 - c1);
        const Punto daCentro = Direzione(giro + AngoloVettore(Punto() - c1)) * Lunghezza(c1);
        return ElementoPiano::Clotoide(centro1 + daCentro, giro, a, k1, k2);
    }
    return {};
}

Sostituzione ClotoidiDiFlesso(const Percorso& percorso, int riga) {
    const int prima = PezzoVicino(percorso, riga, -1), dopo = PezzoVicino(percorso, riga, 1);
    if (prima < 0 || dopo < 0 || percorso[prima].Tipo != Elemento::Curva ||
        percorso[dopo].Tipo != Elemento::Curva)
        return Senza(Traduci("Vertici di appoggio mancanti. Non è possibile definire la curva."));
    const ElementoPiano curva1 = *GeometriaElemento(percorso[prima]),
                        curva2 = *GeometriaElemento(percorso[dopo]);
    const double k1 = curva1.CurvaturaInizio(), k2 = curva2.CurvaturaInizio();
    const auto clotoide =
        k1 * k2 < 0 ? ClotoideTraCerchi(curva1.Centro(), k1, curva2.Centro(), k2) : std::nullopt;
    if (!clotoide)
        return Senza(Traduci("Non è possibile costruire una clotoide di flesso con questi parametri."));

    Sostituzione s{{}, prima, dopo};
    const double flesso = clotoide->Lunghezza() * k1 / (k1 - k2);
    const ElementoPiano parte1 = clotoide->Parte(0, flesso),
                        parte2 = clotoide->Parte(flesso, clotoide->Lunghezza());
    s.Curva.Pezzi = {ArcoFinoA(curva1, clotoide->Inizio(), true), parte1, parte2,
                     ArcoFinoA(curva2, clotoide->Fine(), false)};
    // The arc of a much larger radius may grow a little; one that would go round the other way is none.
    const auto gira = [](const ElementoPiano& nuova, const ElementoPiano& curva) {
        return (nuova.Lunghezza() - curva.Lunghezza()) * std::abs(curva.CurvaturaInizio()) > PiGreco;
    };
    if (gira(s.Curva.Pezzi.front(), curva1) || gira(s.Curva.Pezzi.back(), curva2))
        s.Curva.Motivo = Traduci("Le clotoidi sono più lunghe delle curve che uniscono");

    Raccordo& r = s.Curva;
    r.Titolo = Traduci("DATI DELLA CURVA CLOTOIDE DI FLESSO");
    const Punto inizio = percorso[riga].VI, fine = percorso[riga].VF;
    r.Relazione = {{Traduci("Direzione rettifilo di costruzione="),
                    NormalizzaGradi(AngoloVettore(fine - inizio) / RadiantiPerGon), 4},
                   {Traduci("Lunghezza rettifilo di costruzione="), Lunghezza(fine - inizio), 4}};
    Coordinate(r, TESTO("Inizio rettifilo di costruzione="), inizio);
    Coordinate(r, TESTO("Fine rettifilo di costruzione="), fine);
    Coordinate(r, TESTO("Origine della clotoide="), parte1.Fine());
    r.Relazione.push_back({Traduci("Raggio curva in entrata="), 1 / std::abs(k1), 4});
    r.Relazione.push_back({Traduci("Raggio curva in uscita="), 1 / std::abs(k2), 4});
    r.Relazione.push_back({Traduci("Sviluppo totale="), clotoide->Lunghezza()});
    Coordinate(r, TESTO("Coordinate inizio clotoide="), clotoide->Inizio());
    Coordinate(r, TESTO("Coordinate fine clotoide="), clotoide->Fine());
    r.Relazione.push_back(
        {Traduci("Costante della clotoide a="), std::sqrt(clotoide->Lunghezza() / std::abs(k1 - k2))});
    return s;
}

// Of a straight, an arc, the clothoid, an arc and a straight.
static void RelazioneContinuita(Raccordo& r) {
    const ElementoPiano &lato1 = r.Pezzi[0], &arco1 = r.Pezzi[1], &clotoide = r.Pezzi[2], &arco2 = r.Pezzi[3],
                        &lato2 = r.Pezzi[4];
    const double k1 = arco1.CurvaturaInizio(), k2 = arco2.CurvaturaInizio();
    r.Titolo = Traduci("DATI DELLA CURVA CLOTOIDE DI CONTINUITA'");
    r.Relazione = {{Traduci("Direzione rettifilo in entrata="), Azimut(lato1.Inizio(), lato1.Fine()), 4},
                   {Traduci("Lunghezza rettifilo in entrata="), lato1.Lunghezza(), 4},
                   {Traduci("Direzione rettifilo in uscita="), Azimut(lato2.Inizio(), lato2.Fine()), 4},
                   {Traduci("Lunghezza rettifilo in uscita="), lato2.Lunghezza(), 4},
                   {Traduci("Raggio curva in entrata="), 1 / std::abs(k1), 4}};
    Coordinate(r, TESTO("Coordinate centro curva in entrata="), arco1.Centro());
    Coordinate(r, TESTO("Coordinate inizio curva in entrata="), arco1.Inizio());
    Coordinate(r, TESTO("Coordinate fine curva in entrata="), arco1.Fine());
    r.Relazione.push_back({Traduci("Raggio curva in uscita="), 1 / std::abs(k2), 4});
    Coordinate(r, TESTO("Coordinate centro curva in uscita="), arco2.Centro());
    Coordinate(r, TESTO("Coordinate inizio curva in uscita="), arco2.Inizio());
    Coordinate(r, TESTO("Coordinate fine curva in uscita="), arco2.Fine());
    Coordinate(r, TESTO("Origine della clotoide="), ElementoDaGeometria(clotoide, 0).CC);
    r.Relazione.push_back({Traduci("Sviluppo clotoide="), clotoide.Lunghezza()});
    Coordinate(r, TESTO("Coordinate inizio clotoide="), clotoide.Inizio());
    Coordinate(r, TESTO("Coordinate fine clotoide="), clotoide.Fine());
    r.Relazione.push_back(
        {Traduci("Costante della clotoide a="), std::sqrt(clotoide.Lunghezza() / std::abs(k1 - k2))});
}

Sostituzione ClotoideDiContinuita(const Percorso& percorso, int riga, const DatiContinuita& d) {
    const int prima = PezzoVicino(percorso, riga, -1), dopo = PezzoVicino(percorso, riga, 1);
    if (prima < 0 || dopo < 0 || percorso[prima].Tipo != Elemento::Rettifilo ||
        percorso[dopo].Tipo != Elemento::Rettifilo)
        return Senza(Traduci("Vertici di appoggio mancanti. Non è possibile definire la curva."));
    if (!(d.Raggio1 > 0 && d.Raggio2 > 0)) return Senza(Traduci("Il raggio deve essere maggiore di zero"));
    if (std::abs(d.Raggio1 - d.Raggio2) < 1e-6) return Senza(Traduci("I due raggi devono essere diversi"));
    const ElementoPiano lato1 = *GeometriaElemento(percorso[prima]),
                        lato2 = *GeometriaElemento(percorso[dopo]);
    if (!(d.Tangente1 > 0 && d.Tangente1 < lato1.Lunghezza() && d.Tangente2 > 0 &&
          d.Tangente2 < lato2.Lunghezza()))
        return Senza(Traduci("La curva non sta sui due rettifili: la tangente è troppo lunga"));

    const double direzione1 = lato1.DirezioneIn(0), direzione2 = lato2.DirezioneIn(0);
    const Punto t1 = lato1.Fine() - Direzione(direzione1) * d.Tangente1,
                t2 = lato2.Inizio() + Direzione(direzione2) * d.Tangente2;
    const Punto fra = lato2.Inizio() - lato1.Fine();
    const double verso = Vettoriale(Direzione(direzione1), fra) < 0 ? -1 : 1;
    if (Vettoriale(fra, Direzione(direzione2)) * verso <= 0)
        return Senza(Traduci("Il percorso deve girare dalla stessa parte ai due capi del rettifilo"));
    const double k1 = verso / d.Raggio1, k2 = verso / d.Raggio2;
    const Punto c1 = t1 + Direzione(direzione1 + PiGreco / 2) * (1 / k1),
                c2 = t2 + Direzione(direzione2 + PiGreco / 2) * (1 / k2);
    Sostituzione s{{}, prima, dopo};
    const auto clotoide = ClotoideTraCerchi(c1, k1, c2, k2);
    if (!clotoide) {
        // The two circles show what to change.
        s.Curva.Pezzi = {ElementoPiano::Arco(t1, direzione1, 2 * PiGreco * d.Raggio1, k1),
                         ElementoPiano::Arco(t2, direzione2, 2 * PiGreco * d.Raggio2, k2)};
        const double sporge = Lunghezza(c2 - c1) - std::abs(d.Raggio1 - d.Raggio2);
        s.Curva.Motivo =
            sporge >= 0
                ? Componi(Traduci("Il cerchio minore deve stare dentro il maggiore: ne sporge di %s"),
                          {TestoReale(sporge, 3)})
                : Traduci("Non è possibile costruire una clotoide di continuità con questi parametri.");
        return s;
    }

    const ElementoPiano arco1 =
        ArcoFinoA(ElementoPiano::Arco(t1, direzione1, 1, k1), clotoide->Inizio(), true);
    const ElementoPiano guida =
        ElementoPiano::Arco(t2, direzione2 + PiGreco, 1, -k2).Rovescio();  // ends at t2
    const ElementoPiano arco2 = ArcoFinoA(guida, clotoide->Fine(), false);
    s.Curva.Pezzi = {ElementoPiano::Rettifilo(lato1.Inizio(), t1), arco1, *clotoide, arco2,
                     ElementoPiano::Rettifilo(t2, lato2.Fine())};
    // Going round more than the corner asks for is no way to join them.
    double svolta = verso * (direzione2 - direzione1);
    while (svolta < 0) svolta += 2 * PiGreco;
    const double giro = arco1.Lunghezza() * std::abs(k1) + clotoide->Lunghezza() * std::abs(k1 + k2) / 2 +
                        arco2.Lunghezza() * std::abs(k2);
    if (giro > svolta + PiGreco)
        s.Curva.Motivo =
            Traduci("Non è possibile costruire una clotoide di continuità con questi parametri.");

    RelazioneContinuita(s.Curva);
    return s;
}

std::vector<ElementoPercorso> Registra(const Raccordo& curva, int tratto) {
    if (!curva.Elementi.empty()) return curva.Elementi;
    std::vector<ElementoPercorso> elementi;
    for (const ElementoPiano& pezzo : curva.Pezzi) elementi.push_back(ElementoDaGeometria(pezzo, tratto));
    return elementi;
}

void Sostituisci(Percorso& percorso, const ListaTronchi& tronchi, const Sostituzione& s) {
    std::vector<ElementoPercorso> nuovi = Registra(s.Curva, percorso[s.PrimaRiga].Tratto);
    const auto da = percorso.begin() + s.PrimaRiga, a = percorso.begin() + s.UltimaRiga + 1;
    const auto pezzo = [](const ElementoPercorso& e) { return e.DelPiano(); };
    Percorso vecchi;
    std::copy_if(da, a, std::back_inserter(vecchi), pezzo);
    ConservaDati(nuovi, vecchi);
    const auto resta = std::remove_if(da, a, pezzo);
    const auto posto = percorso.erase(resta, a);
    percorso.insert(posto, nuovi.begin(), nuovi.end());
    AggiornaProgressive(percorso, tronchi);
}
