#include "design/templates/common_section_widget.h"

#include "design/templates/assignment_edits.h"
#include "platform/translate.h"

SezioneProgetto SezioneComune(const std::vector<const Assegnazione*>& assegnazioni, CercaElementi& elementi,
                              const ListaStrati& strati, Assegnazione& comune,
                              std::vector<AnteprimaSezione::Cartello>& cartelli) {
    const auto piattaforma = Confronta(assegnazioni, &Assegnazione::Piattaforma);
    const auto sinistra = Confronta(assegnazioni, &Assegnazione::Sinistra),
               destra = Confronta(assegnazioni, &Assegnazione::Destra);
    const auto diversa = [](Accordo a) { return a == Accordo::InParte || a == Accordo::Diverso; };
    comune = {};
    if (!diversa(piattaforma.Quanto)) comune.Piattaforma = piattaforma.Primo;
    if (!diversa(sinistra.Quanto)) comune.Sinistra = sinistra.Primo;
    if (!diversa(destra.Quanto)) comune.Destra = destra.Primo;
    PezziSezione pezzi = elementi.Pezzi(comune);
    if (diversa(piattaforma.Quanto)) {
        pezzi.Piattaforma.emplace();
        for (const double distanza : {-2.0, 0.0, 2.0})
            pezzi.Piattaforma->Punti.push_back({.Strato = StratoProgetto, .DAsse = distanza, .Quota = 0});
        cartelli.push_back({{-2, -0.05, 2, 0.2}, Traduci("Piattaforma diversa su più sezioni")});
    }
    SezioneProgetto sezione = CostruisciSezioneProgetto(pezzi, 0, strati, nullptr);
    const Punto da = sezione.Regioni[0].Inizio, a = sezione.Regioni[0].Fine;
    if (diversa(sinistra.Quanto))
        cartelli.push_back({{da.Est - 1, da.Nord - 0.5, da.Est, da.Nord + 0.5},
                            Traduci("Elementi di sinistra diversi su più sezioni")});
    if (diversa(destra.Quanto))
        cartelli.push_back({{a.Est, a.Nord - 0.5, a.Est + 1, a.Nord + 0.5},
                            Traduci("Elementi di destra diversi su più sezioni")});
    return sezione;
}
