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

LatiCondizionati::LatiCondizionati(const Progetto& progetto) {
    const auto metti = [](std::vector<Catena>& lati, const Catena& suo) {
        if (std::ranges::any_of(suo, Condizionato) && std::ranges::find(lati, suo) == lati.end())
            lati.push_back(suo);
    };
    for (const auto& [codice, a] : progetto) metti(Sinistri, a.Sinistra), metti(Destri, a.Destra);
}

// Whether a side has the elements of another one, and beside them only such as depend on the height.
static bool Completa(const Catena& lato, const Catena& altro) {
    size_t comuni = 0;
    for (const ElementoCatena& e : lato) {
        const bool stesso = comuni < altro.size() && e.Categoria == altro[comuni].Categoria &&
                            e.Elemento == altro[comuni].Elemento;
        if (!stesso && !Condizionato(e)) return false;
        comuni += stesso;
    }
    return !altro.empty() && comuni == altro.size() && lato.size() > altro.size();
}

bool CondizioniValgono(const Assegnazione& a, const LatiCondizionati& lati, const PezziSezione& pezzi,
                       double quotaAsse, const ElementoPercorso& testa, const PuntiSezione& punti,
                       const ListaStrati& strati) {
    std::optional<std::array<std::optional<double>, 2>> dislivelli;
    const auto adatto = [&](const Catena& suo, const std::vector<Catena>& altri, size_t lato) {
        const auto completa = [&](const Catena& altro) { return Completa(altro, suo); };
        if (std::ranges::none_of(suo, Condizionato) && std::ranges::none_of(altri, completa)) return true;
        if (!dislivelli) dislivelli = Dislivelli(pezzi, quotaAsse, testa, punti, strati);
        const std::optional<double> dislivello = (*dislivelli)[lato];
        const auto vale = [&](const ElementoCatena& e) { return e.Dislivello.Vale(*dislivello); };
        return !dislivello ||
               (std::ranges::all_of(suo, vale) && std::ranges::none_of(altri, [&](const Catena& altro) {
                    return completa(altro) && std::ranges::all_of(altro, vale);
                }));
    };
    return adatto(a.Sinistra, lati.Sinistri, 0) && adatto(a.Destra, lati.Destri, 1);
}
