#include "cad/properties/multiple_properties.h"

#include "cad/entities/appearance.h"
#include "cad/entities/operation.h"

namespace {

void ApplicaATesto(InfoEntita& testo, const ProprietaMultiple& p) {
    if (p.AltezzaTesto) testo.Misura = *p.AltezzaTesto;
    if (p.StileTesto) testo.ModificaParti().StileTesto = *p.StileTesto;
}

void ApplicaAInserimento(InfoEntita& e, const ProprietaMultiple& p) {
    if (p.Layer) e.Layer = *p.Layer;
    if (p.Colore) e.Colore = *p.Colore;
    if (!e.Parti().Attributi.empty()) {
        for (InfoEntita& attributo : e.ModificaParti().Attributi) ApplicaATesto(attributo, p);
    } else if (p.Blocco) {
        e.ModificaParti().Testo = *p.Blocco;
    }
}

// Hatches have one colour: that of their lines.
void ApplicaATratteggio(InfoEntita& e, const ProprietaMultiple& p) {
    if (p.ColoreTratteggio) e.Colore = *p.ColoreTratteggio;
    if (p.Tratteggio.value_or(TratteggioNessuno) != TratteggioNessuno)
        e.ModificaParti().Tratteggio = *p.Tratteggio;
}

void ApplicaAdArea(InfoEntita& e, const ProprietaMultiple& p) {
    if (p.TipoLinea) e.TipoLinea = *p.TipoLinea;
    if (p.Tratteggio) e.ModificaParti().Tratteggio = *p.Tratteggio;
    if (p.ColoreTratteggio) e.ModificaParti().ColoreRiempimento = *p.ColoreTratteggio;
}

void Applica(InfoEntita& e, const ProprietaMultiple& p) {
    if (p.Congelata) e.Congelata = *p.Congelata;
    if (e.Tipo == 'K') return ApplicaAInserimento(e, p);
    if (p.Layer) AssegnaLayer(e, *p.Layer);
    if (e.Tipo == 'H') return ApplicaATratteggio(e, p);
    if (p.Colore && *p.Colore != ColoreDaBlocco) {
        const ::Colore riempimento = e.Parti().ColoreRiempimento;
        AssegnaColore(e, *p.Colore);
        if (e.Tipo == 'F') e.ModificaParti().ColoreRiempimento = riempimento;
    }
    if (p.TipoLinea && HaTipoLinea(e)) AssegnaTipoLinea(e, *p.TipoLinea);
    if (e.Tipo == 'R' || e.Tipo == 'F') ApplicaAdArea(e, p);
    if (e.Tipo == 'T') ApplicaATesto(e, p);
}

}  // namespace

int ApplicaProprieta(Disegno& disegno, const ProprietaMultiple& p) {
    if (p == ProprietaMultiple()) return 0;
    int conAttributi = 0;
    Operazione op(disegno, Comandi::ProprietaMultiplo);
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) {
        const InfoEntita& e = disegno.ListaEntita()[i];
        if (!e.Selezione) continue;
        if (p.Blocco && e.Tipo == 'K' && !e.Parti().Attributi.empty()) ++conAttributi;
        op.Modifica(i, [&](InfoEntita& nuova) { Applica(nuova, p); });
    }
    op.Conferma();
    return conAttributi;
}
