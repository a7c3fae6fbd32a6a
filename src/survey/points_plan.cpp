#include "survey/points_plan.h"

#include "jobs/archives/points.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {
enum { Nome, Descrizione, Quota, Coordinate };
constexpr double Interlinea = 1.5;  // of elevations of one point, in heights
}  // namespace

std::vector<CategoriaEtichette> EtichettePunti() {
    return NuoveCategorie({{TESTO("Punto"), "Nomi"},
                           {TESTO("Descrizione"), "Note"},
                           {TESTO("Quota"), "Quote"},
                           {TESTO("Coordinate"), "Coordinate"}});
}

bool DisegnaPunti(const Penna& laPenna, EtichettePianta& etichette, const Tabella& punti, bool senzaQuota,
                  Interlocutore& voce) {
    constexpr Colore Ciano = ColoreRgb(0, 255, 255);
    constexpr Colore Colori[] = {ColoreRgb(255, 0, 255), ColoreRgb(0, 255, 0), Ciano, Bianco};
    Penna penna = laPenna;
    const std::vector<CategoriaEtichette> categorie = EtichettePunti();
    for (int i = Nome; i <= Coordinate; ++i)
        if (etichette.Altezza(i) > 0) penna.Layer(categorie[i].Layer, Colori[i]);
    penna.Layer("Punti", Ciano);

    const Legame<PuntoRilievo> legame(punti);
    const std::vector<int> quote = ElencoCampiQuota(punti);
    const auto righeSotto = [&](auto righe) {
        return Punto{0, -Interlinea * etichette.Altezza(Quota) * double(righe)};
    };
    int tralasciati = 0;
    for (int riga = 0; riga < punti.Righe(); ++riga) {
        if (riga % 1024 == 0 && !voce.Prosegui(riga, punti.Righe())) return false;
        const PuntoRilievo punto = legame.Leggi(punti, riga);
        bool nominato = false;
        int scritte = 0;
        const auto conQuota = std::ranges::count_if(
            quote, [&](int campo) { return HaQuota(punti.Numero(riga, campo).value_or(0)); });
        // What stands below the elevation leaves room for those of the other surfaces.
        const auto scrivi = [&](int categoria, const QString& testo, const Punto3& p) {
            const bool sotto = etichette.Spostamento(categoria).Nord < etichette.Spostamento(Quota).Nord;
            const Punto giu = sotto && conQuota > 1 ? righeSotto(conQuota - 1) : Punto();
            etichette.Scrivi(categoria, testo, {p + giu, p.Quota});
        };
        for (const int campo : quote) {
            const double letta = punti.Numero(riga, campo).value_or(SenzaQuota);
            if (!HaQuota(letta) && !senzaQuota) continue;
            const Punto3 posto{punto.Est, punto.Nord, letta};
            penna.Punto(posto);

            const Punto3 postoTesti{posto, quote.size() == 1 ? posto.Quota : 0};
            if (!std::exchange(nominato, true)) {
                scrivi(Nome, punto.Nome, postoTesti);
                scrivi(Descrizione, punto.Descrizione, postoTesti);
                if (etichette.Altezza(Coordinate) > 0)
                    scrivi(Coordinate, etichette.TestoCoordinate(postoTesti), postoTesti);
            }
            if (HaQuota(letta) && etichette.Altezza(Quota) > 0) {
                etichette.ScriviQuota(Quota, letta, {postoTesti + righeSotto(scritte++), postoTesti.Quota});
            }
        }
        tralasciati += !nominato;
    }
    voce.Avanzamento(-1, 0);
    if (tralasciati > 0)
        voce.ScriviMessaggio(Componi(Traduci("Punti con quota sconosciuta, tralasciati: %s"), {tralasciati}));
    return true;
}
