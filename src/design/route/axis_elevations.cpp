#include "design/route/axis_elevations.h"

#include <map>

#include "jobs/archives/sections.h"
#include "jobs/layers.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// What chainages lose in the decimals of their field.
constexpr double Arrotondamento = 0.001;

struct StratoSezione {
    int Sezione, Strato;
    auto operator<=>(const StratoSezione&) const = default;
};

std::map<StratoSezione, std::vector<int>> PuntiSullAsse(const Tabella& sezioni) {
    std::map<StratoSezione, std::vector<int>> punti;
    const int sezione = sezioni.Campo(u"SEZIONE"), strato = sezioni.Campo(u"STRATO"),
              distanza = sezioni.Campo(u"D_ASSE");
    for (int riga = 0; riga < sezioni.Righe(); ++riga)
        if (std::abs(sezioni.Numero(riga, distanza).value_or(0)) < Tolleranza)
            punti[{sezioni.Intero(riga, sezione), sezioni.Intero(riga, strato)}].push_back(riga);
    return punti;
}

}  // namespace

QuoteAsse::QuoteAsse(const Percorso& percorso, int tratto)
    : Picchetti(CalcolaPicchetti(percorso, tratto, PrecisioneCurve())), Linea(percorso, tratto) {}

std::optional<RPicchetto> QuoteAsse::In(double progressiva) const {
    if (Picchetti.size() < 2) return {};
    const double vicina =
        std::clamp(progressiva, Picchetti.front().Progressiva, Picchetti.back().Progressiva);
    if (std::abs(vicina - progressiva) > Arrotondamento) return {};
    const auto dopo = std::lower_bound(Picchetti.begin() + 1, Picchetti.end() - 1, vicina,
                                       [](const RPicchetto& p, double c) { return p.Progressiva < c; });
    return PosizioneFra(dopo[-1], *dopo, vicina);
}

std::optional<double> QuoteAsse::Terreno(double progressiva) const {
    const std::optional<RPicchetto> p = In(progressiva);
    return p ? p->QuotaTerreno : std::nullopt;
}

std::optional<double> QuoteAsse::Progetto(double progressiva) const {
    if (const std::optional<double> quota = Linea.QuotaIn(progressiva)) return quota;
    const std::optional<RPicchetto> p = In(progressiva);
    return p ? p->QuotaProgetto : std::nullopt;
}

QStringList TrattaPuntiDoppi(const Percorso& percorso, int tratto, Tabella& sezioni, PuntiDoppi doppi) {
    QStringList avvisi;
    std::vector<int> tolti;
    const std::map<StratoSezione, std::vector<int>> punti = PuntiSullAsse(sezioni);
    const auto doppio = [&](const ElementoPercorso& e, int strato) {
        const auto righe = punti.find({e.CodSez, strato});
        return righe != punti.end() && righe->second.size() > 1 ? righe->second.front() : -1;
    };
    const auto avvisa = [&](const char* testo, const ElementoPercorso& e) {
        avvisi += Componi(Traduci(testo), {e.NomeSez});
    };
    for (const ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Sezione || (tratto != TuttiITronchi && tratto != e.Tratto)) continue;
        if (doppio(e, StratoProgetto) >= 0)
            avvisa(TESTO("Attenzione!! La sezione %s ha più di una quota di progetto sull'asse. Si "
                         "consiglia perciò di modificare e aggiornare manualmente questi dati"),
                   e);
        const int terreno = doppio(e, StratoTerreno);
        if (terreno >= 0 && doppi == PuntiDoppi::Cancella) tolti.push_back(terreno);
        if (terreno >= 0 && doppi == PuntiDoppi::Avvisa)
            avvisa(TESTO("Attenzione!! La sezione %s ha più di una quota attuale sull'asse. Si "
                         "consiglia perciò di modificare e aggiornare manualmente questi dati"),
                   e);
    }
    std::sort(tolti.begin(), tolti.end());
    sezioni.Elimina(tolti);
    return avvisi;
}
