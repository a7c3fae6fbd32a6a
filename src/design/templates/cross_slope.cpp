#include "design/templates/cross_slope.h"

#include "design/sections/section_points.h"
#include "platform/values.h"

namespace {

// Who wrote a value: the program ('C', or nobody) or the user, as a ratio ('M') or in metres ('D'). Anything
// else switches it off.
bool Vale(char origine, const char* quali) {
    return std::string_view(quali).find(char(std::toupper(origine))) != std::string_view::npos;
}

double Allargamento(char origine, double valore, double larghezza) {
    return Vale(origine, "CM ")                           ? valore * larghezza
           : Vale(origine, "D") && larghezza > Tolleranza ? valore
                                                          : 0;
}

// Outwards from the axis: what a curve to this side would leave too flat is brought onto the slope, and what
// lies beyond moves with it. Slopes are those from left to right, whichever way it goes.
template <class Iteratore>
void Inclina(Iteratore asse, Iteratore fine, double pendenza, bool aDestra) {
    double spostamento = 0;
    for (Iteratore prima = asse, p = std::next(asse); p != fine; prima = p++) {
        *p->Quota += spostamento;
        const double distanza = p->DAsse - prima->DAsse;
        if (StessaDistanza(distanza, 0) || p->Proiezione != 0) continue;  // a kerb stays upright
        const double sua = (*p->Quota - *prima->Quota) / distanza;
        if (aDestra ? sua <= pendenza : sua >= pendenza) continue;
        const double nuova = *prima->Quota + distanza * pendenza;
        spostamento += nuova - *p->Quota;
        p->Quota = nuova;
    }
}

// Where a line crosses the axis between two of its points; the end when it doesn't.
PuntiSezione::iterator PuntoSullAsse(PuntiSezione& punti) {
    const auto dopo = std::ranges::adjacent_find(punti, [](const RPSez& a, const RPSez& b) {
        return a.Quota && b.Quota && a.DAsse < 0 && b.DAsse > 0;
    });
    if (dopo == punti.end()) return dopo;
    const RPSez &a = dopo[0], &b = dopo[1];
    RPSez asse = a;
    asse.DAsse = 0, asse.Quota = *a.Quota + (*b.Quota - *a.Quota) * -a.DAsse / (b.DAsse - a.DAsse);
    return punti.insert(dopo + 1, asse);
}

}  // namespace

Larghezze LarghezzePiattaforma(const PuntiSezione& piattaforma) {
    Larghezze l;
    for (const RPSez& p : piattaforma)
        if (p.Strato == StratoProgetto)
            l.Sinistra = std::max(l.Sinistra, -p.DAsse), l.Destra = std::max(l.Destra, p.DAsse);
    return l;
}

double PendenzaSezione(const ElementoPercorso& testa) {
    return Vale(testa.Tpc, "CM ") ? testa.PendC : 0;
}

Larghezze AllargamentoSezione(const ElementoPercorso& testa, const Larghezze& piattaforma) {
    return {Allargamento(testa.Tac, testa.AllargC1, piattaforma.Sinistra),
            Allargamento(testa.Tac, testa.AllargC2, piattaforma.Destra)};
}

void ApplicaPendenzeAllargamenti(PuntiSezione& piattaforma, const ListaStrati& strati,
                                 const ElementoPercorso& testa) {
    const Larghezze larga = LarghezzePiattaforma(piattaforma), oltre = AllargamentoSezione(testa, larga);
    const double sinistra = 1 + DividiSicuro(oltre.Sinistra, larga.Sinistra, 0),
                 destra = 1 + DividiSicuro(oltre.Destra, larga.Destra, 0), pendenza = PendenzaSezione(testa);
    std::vector<PuntiStrato> divisi = DividiPerStrato(std::move(piattaforma), strati);
    for (PuntiStrato& strato : divisi) {
        if (strato.Tipo == StratoStruttura) continue;
        PuntiSezione& punti = strato.Punti;
        for (RPSez& p : punti) p.DAsse *= p.DAsse < 0 ? sinistra : destra;
        if (std::abs(pendenza) < Tolleranza) continue;
        auto asse = std::find_if(punti.begin(), punti.end(), std::mem_fn(&RPSez::SullAsse));
        const bool senzaAsse = asse == punti.end();
        if (senzaAsse && (asse = PuntoSullAsse(punti)) == punti.end()) continue;
        const bool aDestra = testa.Senso == 'O';
        Inclina(asse, punti.end(), pendenza, aDestra);
        Inclina(std::make_reverse_iterator(std::next(asse)), punti.rend(), pendenza, aDestra);
        if (senzaAsse) punti.erase(asse);
    }
    piattaforma = Riunisci(std::move(divisi));
}
