#include "design/templates/height_conditions.h"

#include "design/sections/areas.h"
#include "design/sections/section_points.h"

std::array<std::optional<double>, 2> Dislivelli(const RRegione& piattaforma, const PuntiSezione& punti) {
    PuntiStrato strato{StratoTerreno};
    for (const RPSez& p : punti)
        if (p.Strato == StratoTerreno) strato.Punti.push_back(p);
    strato.Ordina();
    const std::vector<Punto> terreno = LineaStrato(strato.Punti, StratoTerreno);
    if (terreno.empty()) return {};
    const auto estremi = std::ranges::minmax(terreno, {}, &Punto::Est);
    const auto sopra = [&](Punto ciglio) {
        const double distanza = std::clamp(ciglio.Est, estremi.min.Est, estremi.max.Est);
        return ciglio.Nord - *QuotaStratoADistanza(strato.Punti, StratoTerreno, distanza);
    };
    return {sopra(piattaforma.Inizio), sopra(piattaforma.Fine)};
}

std::array<std::optional<double>, 2> Dislivelli(const PezziSezione& pezzi, double quotaAsse,
                                                const ElementoPercorso& testa, const PuntiSezione& punti,
                                                const ListaStrati& strati) {
    return Dislivelli(
        CostruisciSezioneProgetto({pezzi.Piattaforma, {}, {}, {}}, quotaAsse, strati, &testa).Regioni.front(),
        punti);
}

std::array<bool, 2> ScarpateSospese(const PezziSezione& pezzi, const PuntiSezione& punti,
                                    const ListaStrati& strati, const OpzioniSezioni& opzioni) {
    const auto vuoleIlTerreno = [](const std::vector<PezzoSezione>& lato) {
        return !lato.empty() && (lato.back().Categoria == CategoriaScarpata ||
                                 std::ranges::any_of(lato.back().Punti, &RPSez::Proiezione));
    };
    const bool sinistra = vuoleIlTerreno(pezzi.Sinistra), destra = vuoleIlTerreno(pezzi.Destra);
    if (!sinistra && !destra) return {};
    const std::array<bool, 2> sospeso = ProgettoSospeso(punti, strati, opzioni);
    return {sinistra && sospeso[0], destra && sospeso[1]};
}

static bool Condizionato(const ElementoCatena& e) {
    return e.Dislivello.Quale != 0;
}

bool DipendeDalDislivello(const Assegnazione& a) {
    return std::ranges::any_of(a.Sinistra, Condizionato) || std::ranges::any_of(a.Destra, Condizionato) ||
           !a.OffertiSinistra.empty() || !a.OffertiDestra.empty();
}

bool CondizioniValgono(const Assegnazione& a, const PezziSezione& pezzi, double quotaAsse,
                       const ElementoPercorso& testa, const PuntiSezione& punti, const ListaStrati& strati) {
    if (!DipendeDalDislivello(a)) return true;
    const auto adatto = [](const Catena& suoi, const Catena& offerti, std::optional<double> dislivello) {
        const auto vale = [&](const ElementoCatena& e) { return e.Dislivello.Vale(*dislivello); };
        return !dislivello || (std::ranges::all_of(suoi, vale) && std::ranges::none_of(offerti, vale));
    };
    const auto [sinistra, destra] = Dislivelli(pezzi, quotaAsse, testa, punti, strati);
    return adatto(a.Sinistra, a.OffertiSinistra, sinistra) && adatto(a.Destra, a.OffertiDestra, destra);
}
