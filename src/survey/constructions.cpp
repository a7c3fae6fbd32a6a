#include "survey/constructions.h"

#include "cad/entities/command_codes.h"
#include "cad/geometry/angles.h"
#include "cad/geometry/curves.h"
#include "cad/geometry/elevations.h"
#include "cad/geometry/intersections.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr int MassimePartiSegmento = 99, MassimiPicchetti = 100;

Costruzione Rifiuta(const char* motivo) {
    return {.Motivo = Traduci(motivo)};
}
Costruzione Rifiuta(const char* motivo, const QString& limite) {
    return {.Motivo = Componi(Traduci(motivo), {limite})};
}

Costruzione CalcolaPuntoMedio(const DatiCostruzione& d, int) {
    const auto& [a, b, p, q] = d.Punti;
    const Punto medio = a + (Punto(b) - a) * 0.5;
    return {{medio}, {{a, medio}}, {{b, medio}}};
}

// Beyond B, or from A towards B.
Costruzione CalcolaAllungamento(const DatiCostruzione& d, bool daB) {
    const auto& [a, b, p, q] = d.Punti;
    const Punto ab = Punto(b) - a, nuovo = (daB ? b : a) + ab * (d.Misura / Lunghezza(ab));
    return {{nuovo}, {{a, nuovo}}, {{b, nuovo}}};
}

Costruzione CalcolaIntersezioneAllineamenti(const DatiCostruzione& d, int) {
    const auto& [a, b, p, q] = d.Punti;
    const std::optional<Punto> nuovo = IntersezioneRette({a, b}, {p, q});
    if (!nuovo) return Rifiuta(TESTO("I due segmenti sono paralleli: impossibile trovare l'intersezione"));
    return {{*nuovo}, {{a, *nuovo}, {b, *nuovo}}, {{p, *nuovo}, {q, *nuovo}}};
}

// Opposite to B.
Costruzione CalcolaQuartoPunto(const DatiCostruzione& d, int) {
    const auto& [a, b, p, q] = d.Punti;
    const Punto nuovo = p + (Punto(a) - b);
    return {{nuovo}, {{a, b}, {b, p}}, {{p, nuovo}, {nuovo, a}}};
}

Costruzione CalcolaPerpendicolare(const DatiCostruzione& d, int) {
    const auto& [a, b, p, q] = d.Punti;
    const Punto piede = PiedePerpendicolare(p, {a, b});
    return {{piede}, {{a, b}}, {{p, piede}}};
}

// An offset above 0 goes to the left.
Costruzione CalcolaSegmentoParallelo(const DatiCostruzione& d, int) {
    const auto& [a, b, p, q] = d.Punti;
    const Punto ab = Punto(b) - a, lato = Punto{-ab.Nord, ab.Est} * (d.Misura / Lunghezza(ab));
    return {{a + lato, b + lato}, {{a, b}, {a + lato, b + lato}}, {{a, a + lato}, {b, b + lato}}};
}

void Collega(Costruzione& c, Punto da) {
    for (const Punto p : c.Nuovi) c.Chiari.push_back({std::exchange(da, p), p});
}

Costruzione CalcolaDivisioneSegmento(const DatiCostruzione& d, int) {
    const auto& [a, b, p, q] = d.Punti;
    if (d.Numero > MassimePartiSegmento)
        return Rifiuta(TESTO("Attenzione: Il numero di parti deve essere minore di %s"), "100");
    Costruzione c;
    for (int i = 1; i < d.Numero; ++i) c.Nuovi.push_back(a + (Punto(b) - a) * (double(i) / d.Numero));
    Collega(c, a);
    c.Scuri = {{a, b}};
    return c;
}

// On the shorter arc, which bulges to the left of AB.
Costruzione CalcolaPicchettamentoCurva(const DatiCostruzione& d, int decimali) {
    const auto& [a, b, p, q] = d.Punti;
    const Punto ab = Punto(b) - a;
    // Half the chord is the smallest radius; how far above it the radius is, survey coordinates tell no
    // better.
    constexpr double Incerto = 1e-8;
    const double mezza = Lunghezza(ab) / 2, r = d.Misura, oltre = r - mezza;
    if (oltre < -Incerto)
        return Rifiuta(TESTO("Attenzione: Il raggio deve essere maggiore di %s"),
                       TestoReale(mezza, decimali));
    if (d.Numero > MassimiPicchetti)
        return Rifiuta(TESTO("Attenzione: Il numero dei picchetti deve essere minore di %s"), "100");
    const double altezza = oltre < Incerto ? 0 : std::sqrt(oltre * (r + mezza));
    const Punto centro = a + ab * 0.5 + Punto{ab.Nord, -ab.Est} * (altezza / (2 * mezza));
    const double inizio = AngoloVettore(a - centro), ampiezza = 2 * std::atan2(mezza, altezza);
    Costruzione c;
    for (int i = 1; i <= d.Numero; ++i)
        c.Nuovi.push_back(centro + Direzione(inizio - ampiezza * i / (d.Numero + 1)) * r);
    Collega(c, a);
    c.Chiari.push_back({c.Nuovi.back(), b});
    c.Scuri = {{a, b}};
    return c;
}

constexpr const char* TroppiPicchetti = TESTO("Attenzione: Il numero di picchetti deve essere minore di %s");

// Clockwise all around.
Costruzione CalcolaCerchioTrePunti(const DatiCostruzione& d, int) {
    if (d.Numero > MassimiPicchetti) return Rifiuta(TroppiPicchetti, "100");
    const std::optional<Cerchio> cerchio = CerchioTrePunti(d.Punti[0], d.Punti[1], d.Punti[2]);
    if (!cerchio)
        return Rifiuta(TESTO("Attenzione: Impossibile costruire un cerchio con i tre punti indicati"));
    const double inizio = d.DalPrimo ? AngoloVettore(d.Punti[0] - cerchio->Centro) : PiGreco / 2;
    Costruzione c{.Curva = Arco{cerchio->Centro, cerchio->Raggio}};
    for (int i = 0; i < d.Numero; ++i) c.Nuovi.push_back(c.Curva->In(inizio - 2 * PiGreco * i / d.Numero));
    Collega(c, c.Nuovi.back());
    return c;
}

// From A through B to P.
Costruzione CalcolaArcoTrePunti(const DatiCostruzione& d, int) {
    const auto& [a, b, p, q] = d.Punti;
    if (d.Numero > MassimiPicchetti) return Rifiuta(TroppiPicchetti, "100");
    const std::optional<Cerchio> cerchio = CerchioTrePunti(d.Punti[0], d.Punti[1], d.Punti[2]);
    if (!cerchio) return Rifiuta(TESTO("Attenzione: Impossibile costruire un arco con i tre punti indicati"));
    const bool orario = Vettoriale(Punto(p) - a, Punto(b) - a) > 0;
    const double daA = AngoloVettore(a - cerchio->Centro), daP = AngoloVettore(p - cerchio->Centro);
    Arco arco{cerchio->Centro, cerchio->Raggio, orario ? daP : daA, orario ? daA : daP};
    if (arco.Fine <= arco.Inizio) arco.Fine += 2 * PiGreco;
    Costruzione c{.Curva = arco};
    for (int i = 1; i <= d.Numero; ++i) {
        const double angolo = arco.Ampiezza() * i / (d.Numero + 1);
        c.Nuovi.push_back(arco.In(orario ? arco.Fine - angolo : arco.Inizio + angolo));
    }
    Collega(c, c.Nuovi.front());
    return c;
}

using enum ModoQuota;

const std::vector<GenereCostruzione> Generi = {
    {.Codice = Comandi::PuntoMedio,
     .Titolo = TESTO("PUNTO MEDIO"),
     .Risultato = TESTO("Punto medio"),
     .Descrizione = TESTO("Punto medio tra il punto %s (A) ed il punto %s (B)"),
     .Punti = 2,
     .Calcola = CalcolaPuntoMedio},
    {.Codice = Comandi::AllungamentoDaB,
     .Titolo = TESTO("ALLUNGAMENTO"),
     .Risultato = TESTO("Allungamento"),
     .Descrizione = TESTO("Allungamento del segmento dal punto %s (A) al punto %s (B)"),
     .Punti = 2,
     .Misura = TESTO("Inserire l'allungamento (in metri)"),
     .AltriModi = {MediaAB},
     .Calcola = [](const DatiCostruzione& d, int) { return CalcolaAllungamento(d, true); }},
    {.Codice = Comandi::AllungamentoDaA,
     .Titolo = TESTO("ALLUNGAMENTO"),
     .Risultato = TESTO("Allungamento"),
     .Descrizione = TESTO("Allungamento del segmento dal punto %s (A) al punto %s (B)"),
     .Punti = 2,
     .Misura = TESTO("Inserire l'allungamento (in metri)"),
     .AltriModi = {MediaAB},
     .Calcola = [](const DatiCostruzione& d, int) { return CalcolaAllungamento(d, false); }},
    {.Codice = Comandi::IntersezioneAllineamenti,
     .Titolo = TESTO("INTERSEZIONE DI 2 ALLINEAMENTI"),
     .Risultato = TESTO("Intersezione di 2 allineamenti"),
     .Descrizione = TESTO("Intersezione di 2 allineamenti A:%s - B:%s  P:%s - Q:%s"),
     .Punti = 4,
     .AltriModi = {SuAB, SuPQ, MediaABPQ},
     .Calcola = CalcolaIntersezioneAllineamenti},
    {.Codice = Comandi::QuartoPunto,
     .Titolo = TESTO("GENERAZIONE DI UN PARALLELEPIPEDO DA 3 PUNTI"),
     .Risultato = TESTO("Quarto punto di un parallelogrammo"),
     .Descrizione = TESTO("Quarto punto del parallelogrammo formato dai punti %s (A), %s (B), %s (P)"),
     .Punti = 3,
     .SulPiano = true,
     .Calcola = CalcolaQuartoPunto},
    {.Codice = Comandi::PerpendicolareDaPunto,
     .Titolo = TESTO("INTERSEZIONE PERPENDICOLARE AD AB DAL PUNTO P"),
     .Risultato = TESTO("Intersezione perpendicolare ad AB dal punto P"),
     .Descrizione = TESTO("Intersezione perpendicolare ad A: %s, B:%s del punto P:%s"),
     .Punti = 3,
     .Calcola = CalcolaPerpendicolare},
    {.Codice = Comandi::SegmentoParallelo,
     .Titolo = TESTO("SEGMENTO PARALLELO"),
     .Risultato = TESTO("Segmento parallelo"),
     .Descrizione = TESTO("Segmento parallelo ad A: %s, B: %s"),
     .Punti = 2,
     .Misura = TESTO("Inserire lo spostamento (in metri)"),
     .Calcola = CalcolaSegmentoParallelo},
    {.Codice = Comandi::PicchettamentoCurva,
     .Titolo = TESTO("PICCHETTAMENTO DI UNA CURVA"),
     .Risultato = TESTO("Picchettamento di una curva"),
     .Descrizione =
         TESTO("Picchettamento della curva dal punto %s (A) al punto %s (B) con raggio %s. Picchetti: %s"),
     .Punti = 2,
     .Misura = TESTO("Inserire il raggio della curva (in metri)"),
     .Numero = TESTO("Inserire il numero di picchetti"),
     .Calcola = CalcolaPicchettamentoCurva},
    {.Codice = Comandi::DivisioneSegmento,
     .Titolo = TESTO("DIVISIONE DI UN SEGMENTO AB IN N PARTI"),
     .Risultato = TESTO("Divisione di un segmento"),
     .Descrizione = TESTO("Divisione del segmento dal punto %s (A) al punto %s (B) in %s parti."),
     .Punti = 2,
     .Numero = TESTO("Inserire il numero di parti"),
     .Calcola = CalcolaDivisioneSegmento},
    {.Codice = Comandi::CerchioTrePunti,
     .Titolo = TESTO("CERCHIO DA TRE PUNTI"),
     .Risultato = TESTO("Cerchio da tre punti"),
     .Descrizione = TESTO("Cerchio creato dai punti %s (A), %s (B), %s (P) con %s picchetti"),
     .Punti = 3,
     .Numero = TESTO("Inserire il numero di picchetti"),
     .Disposizione = true,
     .SulPiano = true,
     .Calcola = CalcolaCerchioTrePunti},
    {.Codice = Comandi::ArcoTrePunti,
     .Titolo = TESTO("ARCO DA TRE PUNTI"),
     .Risultato = TESTO("Arco da tre punti"),
     .Descrizione = TESTO("Arco creato dai punti %s (A), %s (B), %s (P) con %s picchetti"),
     .Punti = 3,
     .Numero = TESTO("Inserire il numero di picchetti"),
     .SulPiano = true,
     .Calcola = CalcolaArcoTrePunti},
};

// What a choice is called, and the points (A is 1, B 2, P 4, Q 8) without whose elevation there is none.
constexpr struct {
    const char* Nome;
    int Servono;
} Modi[] = {{TESTO("Calcolata"), 15},
            {TESTO("Quota punto A"), 1},
            {TESTO("Quota punto B"), 2},
            {TESTO("Quota punto P"), 4},
            {TESTO("Quota punto Q"), 8},
            {TESTO("Quota media A-B"), 3},
            {TESTO("Quota calcolata su A-B"), 3},
            {TESTO("Quota calcolata su P-Q"), 12},
            {TESTO("Quota media calcolata su AB-PQ"), 15},
            {TESTO("Quota sconosciuta"), 0}};

}  // namespace

const GenereCostruzione& GenereDiCostruzione(int codice) {
    return Generi.at(std::ranges::find(Generi, codice, &GenereCostruzione::Codice) - Generi.begin());
}

const char* NomeModoQuota(ModoQuota modo) {
    return Modi[int(modo)].Nome;
}

std::vector<ModoQuota> ModiQuota(const GenereCostruzione& genere) {
    std::vector<ModoQuota> modi = {Calcolata};
    for (int punto = 0; punto < genere.Punti; ++punto) modi.push_back(ModoQuota(int(DiA) + punto));
    modi.insert(modi.end(), genere.AltriModi.begin(), genere.AltriModi.end());
    modi.push_back(Sconosciuta);
    return modi;
}

int QuotaMancante(const GenereCostruzione& genere, ModoQuota modo, const DatiCostruzione& d) {
    for (int punto = 0; punto < genere.Punti; ++punto)
        if (Modi[int(modo)].Servono >> punto & 1 && !HaQuota(d.Punti[punto].Quota)) return punto;
    return -1;
}

double QuotaNuovoPunto(const GenereCostruzione& genere, ModoQuota modo, const DatiCostruzione& d,
                       Punto nuovo) {
    const auto& [a, b, p, q] = d.Punti;
    const auto media = [](double prima, double seconda) {
        return HaQuota(prima) && HaQuota(seconda) ? (prima + seconda) / 2 : SenzaQuota;
    };
    switch (modo) {
        case Calcolata:
            return genere.SulPiano ? PianoPerTrePunti(a, b, p, nuovo) : InterpolaQuota(a, b, nuovo);
        case DiA:
        case DiB:
        case DiP:
        case DiQ:
            return d.Punti[int(modo) - int(DiA)].Quota;
        case MediaAB:
            return media(a.Quota, b.Quota);
        case SuAB:
            return InterpolaQuota(a, b, nuovo);
        case SuPQ:
            return InterpolaQuota(p, q, nuovo);
        case MediaABPQ:
            return media(InterpolaQuota(a, b, nuovo), InterpolaQuota(p, q, nuovo));
        case Sconosciuta:
            break;
    }
    return SenzaQuota;
}
