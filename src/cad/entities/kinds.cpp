#include "cad/entities/kinds.h"

#include "cad/entities/drawing.h"
#include "cad/geometry/angles.h"

const RigaTipo* CercaTipo(char tipo) {
    static const RigaTipo* const tabella[] = {&RigaPunto,   &RigaLinea,  &RigaCerchio,    &RigaArco,
                                              &RigaEllisse, &RigaTesto,  &RigaPolilinea,  &RigaTratteggio,
                                              &RigaArea,    &RigaFaccia, &RigaInserimento};
    for (const RigaTipo* riga : tabella)
        if (riga->Tipo == tipo) return riga;
    return nullptr;
}

Aspetto AspettoDi(const InfoEntita& e) {
    return {e.Layer, e.TipoLinea, e.Colore};
}

void VisitaPezzi(const InfoEntita& e, const Disegno& disegno, RicevitorePezzi& a) {
    if (const RigaTipo* riga = CercaTipo(e.Tipo)) riga->Pezzi(e, disegno, a);
}

void TrasformaLati(std::vector<Lato>& lati, const Trasformazione& t) {
    for (Lato& lato : lati) lato.P1 = t(lato.P1), lato.P2 = t(lato.P2);
}

void TrasformaConTratteggio(InfoEntita& e, const Trasformazione& t) {
    CercaTipo(e.Tipo)->Trasforma(e, t);
    if (e.Lati().empty()) return;
    PartiEntita& parti = e.ModificaParti();
    parti.OrigineTratteggio = t(Punto3{parti.OrigineTratteggio, 0});
    if (t.ScalaX < 0) parti.AngoloTratteggio = PiGreco - parti.AngoloTratteggio;
    if (t.ScalaY < 0) parti.AngoloTratteggio = -parti.AngoloTratteggio;
    parti.AngoloTratteggio += t.Rotazione;
    parti.TratteggioSpecchiato ^= t.ScalaX * t.ScalaY < 0;
    if (parti.ScalaTratteggio >= Tolleranza)
        parti.ScalaTratteggio *= std::sqrt(std::abs(t.ScalaX * t.ScalaY));
}

void VisitaLati(const std::vector<Lato>& lati, Aspetto aspetto, bool coloreDelLato, RicevitorePezzi& a) {
    for (const Lato& lato : lati) {
        if (coloreDelLato) aspetto.Colore = lato.Colore;
        a.SuSegmento(lato.P1, lato.P2, aspetto);
    }
}

void RicevitoreTrasformato::SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& aspetto) {
    Altro.SuSegmento(Trasf(p1), Trasf(p2), aspetto);
}

void RicevitoreTrasformato::SuArco(const PezzoArco& arco, const Aspetto& aspetto) {
    const double quota = Trasf(Punto3{arco.Centro, arco.QuotaInizio}).Quota;
    if (Trasf.Conforme()) {
        PezzoArco nuovo = arco;
        nuovo.Centro = Trasf(Punto3{arco.Centro, 0});
        nuovo.Raggio *= Trasf.ScalaX;
        nuovo.Inizio += Trasf.Rotazione, nuovo.Fine += Trasf.Rotazione;
        nuovo.QuotaInizio = quota;
        nuovo.QuotaFine = Trasf(Punto3{arco.Centro, arco.QuotaFine}).Quota;
        Altro.SuArco(nuovo, aspetto);
        return;
    }
    SuEllisse({{arco.Centro, {arco.Raggio, 0}, 1, arco.Inizio, arco.Fine}, arco.QuotaInizio}, aspetto);
}

void RicevitoreTrasformato::SuEllisse(const PezzoEllisse& ellisse, const Aspetto& aspetto) {
    PezzoEllisse nuova = ellisse;
    const Punto3 centro = Trasf(Punto3{ellisse.Centro, ellisse.Quota});
    nuova.Centro = centro, nuova.Quota = centro.Quota;

    // The images of the two half axes are conjugate half diameters p, q: the curve is still p·cos t + q·sin
    // t. Its own axes lie where the distance from the centre is greatest and least, a constant parameter
    // away.
    const Punto p = Trasf.Vettore(ellisse.AsseMaggiore), q = Trasf.Vettore(ellisse.AsseMinore());
    const double sfasamento = std::atan2(2 * Scalare(p, q), Scalare(p, p) - Scalare(q, q)) / 2;
    const Punto maggiore = p * std::cos(sfasamento) + q * std::sin(sfasamento);
    const Punto minore = q * std::cos(sfasamento) - p * std::sin(sfasamento);
    const double lunghezza = Lunghezza(maggiore);
    nuova.AsseMaggiore = maggiore;
    nuova.Rapporto = lunghezza > 0 ? Lunghezza(minore) / lunghezza : 1;
    nuova.Inizio -= sfasamento, nuova.Fine -= sfasamento;
    if (Vettoriale(maggiore, minore) < 0) {  // mirrored: what ran counter-clockwise now runs clockwise
        const double inizio = nuova.Inizio;
        nuova.Inizio = -nuova.Fine, nuova.Fine = -inizio;
    }
    Altro.SuEllisse(nuova, aspetto);
}

void RicevitoreTrasformato::SuPunto(const Punto3& p, const Aspetto& aspetto) {
    Altro.SuPunto(Trasf(p), aspetto);
}

PezzoTesto Trasformato(PezzoTesto testo, const Trasformazione& t) {
    const Punto lungo = t.Vettore(Direzione(testo.Rotazione)),
                su = t.Vettore(Direzione(testo.Rotazione + PiGreco / 2));
    const double lunghezza = Lunghezza(lungo), superficie = Vettoriale(lungo, su);
    const int verso = superficie < 0 ? -1 : 1;
    testo.Origine = t(testo.Origine);
    testo.Rotazione = AngoloVettore(lungo * verso);
    testo.FattoreLarghezza *= verso * lunghezza;
    testo.FattoreAltezza *= lunghezza > 0 ? std::abs(superficie) / lunghezza : 0;
    return testo;
}

void RicevitoreTrasformato::SuTesto(const PezzoTesto& testo, const Aspetto& aspetto) {
    Altro.SuTesto(Trasformato(testo, Trasf), aspetto);
}

void RicevitoreTrasformato::SuRiempimento(const InfoEntita& e, const Aspetto& aspetto) {
    InfoEntita nuovo = e;
    TrasformaConTratteggio(nuovo, Trasf);
    Altro.SuRiempimento(nuovo, aspetto);
}
