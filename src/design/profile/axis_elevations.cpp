#include "design/profile/axis_elevations.h"

#include <map>

#include "jobs/layers.h"

namespace {

// What chainages lose in the decimals of their field.
constexpr double Arrotondamento = 0.001;

}  // namespace

QuoteAsse::QuoteAsse(const Percorso& percorso, int tratto)
    : Picchetti(CalcolaPicchetti(percorso, tratto, PrecisioneCurve())), Curve(percorso, tratto) {}

std::optional<RPicchetto> QuoteAsse::In(double progressiva) const {
    if (Picchetti.empty()) return {};
    const double vicina =
        std::clamp(progressiva, Picchetti.front().Progressiva, Picchetti.back().Progressiva);
    if (std::abs(vicina - progressiva) > Arrotondamento) return {};
    return PosizioneAProgressiva(Picchetti, vicina);
}

std::optional<double> QuoteAsse::Terreno(double progressiva) const {
    const std::optional<RPicchetto> p = In(progressiva);
    return p ? p->QuotaTerreno : std::nullopt;
}

std::optional<double> QuoteAsse::Progetto(double progressiva) const {
    if (const RaccordoVerticale* curva = Curve.Raccordo(progressiva)) return curva->QuotaIn(progressiva);
    const std::optional<RPicchetto> p = In(progressiva);
    return p ? p->QuotaProgetto : std::nullopt;
}

void AggiornaSezioniCurveAltimetriche(const Percorso& percorso, Tabella& sezioni) {
    std::map<int, QuoteAsse> tratti;
    std::map<int, double> quote;  // by code of the section
    for (const ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Sezione) continue;
        const QuoteAsse& asse = tratti.try_emplace(e.Tratto, percorso, e.Tratto).first->second;
        if (const std::optional<double> quota = asse.Progetto(e.Progres)) quote[e.CodSez] = *quota;
    }
    const int sezione = sezioni.Campo(u"SEZIONE"), strato = sezioni.Campo(u"STRATO"),
              distanza = sezioni.Campo(u"D_ASSE"), campoQuota = sezioni.Campo(u"QUOTA");
    for (int riga = 0; riga < sezioni.Righe(); ++riga) {
        if (sezioni.Intero(riga, strato) != StratoProgetto ||
            std::abs(sezioni.Numero(riga, distanza).value_or(0)) > Tolleranza)
            continue;
        const auto quota = quote.find(sezioni.Intero(riga, sezione));
        if (quota != quote.end()) sezioni.Scrivi(riga, campoQuota, quota->second);
    }
}
