#include "survey/bulk_changes.h"

#include <algorithm>

#include "jobs/archives/points.h"

bool CambiaQuote(Tabella& punti, const CambioQuote& cambio) {
    const auto vale = [](std::optional<double> operazione, const std::optional<Intervallo>& dove,
                         double quota) { return operazione && (!dove || dove->Contiene(quota)); };
    bool entrano = true;
    const std::vector<int> campi = ElencoCampiQuota(punti);
    for (int riga = 0; riga < punti.Righe(); ++riga) {
        for (const int campo : campi) {
            const double quota = punti.Numero(riga, campo).value_or(SenzaQuota);
            if (!HaQuota(quota)) continue;
            double nuova = quota;
            if (vale(cambio.Fattore, cambio.DoveFattore, quota)) nuova *= *cambio.Fattore;
            if (vale(cambio.Aggiunta, cambio.DoveAggiunta, quota)) nuova += *cambio.Aggiunta;
            if (nuova != quota) entrano &= HaQuota(nuova) && punti.Scrivi(riga, campo, nuova);
        }
    }
    return entrano;
}

bool CambiaPosti(Tabella& punti, const CambioPosti& cambio) {
    const Riquadro prima = EstensionePunti(punti), dopo = cambio.Riempie.value_or(prima);
    // Points that all have one coordinate only move.
    const auto scala = [](double da, double a) { return da < Tolleranza / 1000 ? 1 : a / da; };
    const double scalaEst = scala(prima.Larghezza(), dopo.Larghezza()),
                 scalaNord = scala(prima.Altezza(), dopo.Altezza());
    const int est = punti.Campo(u"EST"), nord = punti.Campo(u"NORD");
    bool entrano = true;
    for (int riga = 0; riga < punti.Righe(); ++riga) {
        Punto p{punti.Numero(riga, est).value_or(0), punti.Numero(riga, nord).value_or(0)};
        p = p + cambio.Spostamento.value_or(Punto());
        if (cambio.Riempie) {
            const Punto d = p - prima.Centro();
            p = dopo.Centro() + Punto{d.Est * scalaEst, d.Nord * scalaNord};
        }
        entrano &= punti.Scrivi(riga, est, p.Est) & punti.Scrivi(riga, nord, p.Nord);
    }
    return entrano;
}

std::vector<int> TrovaPunti(const Tabella& punti, const CriterioPunti& criterio) {
    const int est = punti.Campo(u"EST"), nord = punti.Campo(u"NORD");
    const std::vector<int> quote = ElencoCampiQuota(punti);
    std::vector<int> trovati;
    for (int riga = 0; riga < punti.Righe(); ++riga) {
        const auto vale = [&](const std::optional<Intervallo>& intervallo, int campo, double vuoto) {
            return !intervallo || intervallo->Contiene(punti.Numero(riga, campo).value_or(vuoto));
        };
        if (vale(criterio.Est, est, 0) && vale(criterio.Nord, nord, 0) &&
            std::all_of(quote.begin(), quote.end(),
                        [&](int campo) { return vale(criterio.Quota, campo, SenzaQuota); }))
            trovati.push_back(riga);
    }
    return trovati;
}
