#include "design/templates/assignment_edits.h"

#include <set>

#include "design/sections/section_points.h"

QString Conteggio(const Catena& catena) {
    if (catena.empty()) return {};
    std::set<int> posti;
    for (const ElementoCatena& e : catena) posti.insert(e.Numero);
    const QString testo = QString::number(posti.size());
    return posti.size() == catena.size() ? testo : testo + QString("(%1)").arg(catena.size());
}

void Aggiungi(Catena& catena, ElementoCatena nuovo) {
    Inserisci(catena, catena.size(), std::move(nuovo));
}

void Inserisci(Catena& catena, size_t indice, ElementoCatena nuovo) {
    nuovo.Numero = indice == 0 ? 1 : catena[indice - 1].Numero + 1;
    if (indice < catena.size()) {
        // Alternatives to the one before must not become some to the new one.
        const int passo = std::max(1, nuovo.Numero + 1 - catena[indice].Numero);
        for (size_t i = indice; i < catena.size(); ++i) catena[i].Numero += passo;
    }
    catena.insert(catena.begin() + qsizetype(indice), std::move(nuovo));
}

std::array<std::optional<double>, 2> Dislivelli(const RRegione& piattaforma, const PuntiSezione& punti) {
    const std::vector<Punto> terreno = LineaStrato(punti, StratoTerreno);
    if (terreno.empty()) return {};
    const auto estremi = std::ranges::minmax(terreno, {}, &Punto::Est);
    const auto sopra = [&](Punto ciglio) {
        const double distanza = std::clamp(ciglio.Est, estremi.min.Est, estremi.max.Est);
        return ciglio.Nord - *QuotaStratoADistanza(punti, StratoTerreno, distanza);
    };
    return {sopra(piattaforma.Inizio), sopra(piattaforma.Fine)};
}

std::array<std::optional<double>, 2> Dislivelli(const PezziSezione& pezzi, double quotaAsse,
                                                const PuntiSezione& punti, const ListaStrati& strati) {
    return Dislivelli(CostruisciSezioneProgetto({pezzi.Piattaforma, {}, {}, {}}, quotaAsse, strati, nullptr)
                          .Regioni.front(),
                      punti);
}

bool CondizioniValgono(const Assegnazione& a, const PezziSezione& pezzi, double quotaAsse,
                       const PuntiSezione& punti, const ListaStrati& strati) {
    const auto condizionata = [](const Catena& catena) {
        return std::ranges::any_of(catena, [](const ElementoCatena& e) { return e.Dislivello.Quale != 0; });
    };
    if (!condizionata(a.Sinistra) && !condizionata(a.Destra)) return true;
    const std::array<std::optional<double>, 2> dislivelli = Dislivelli(pezzi, quotaAsse, punti, strati);
    const auto valgono = [](const Catena& catena, std::optional<double> dislivello) {
        return !dislivello || std::ranges::all_of(catena, [&](const ElementoCatena& e) {
            return e.Dislivello.Vale(*dislivello);
        });
    };
    return valgono(a.Sinistra, dislivelli[0]) && valgono(a.Destra, dislivelli[1]);
}
