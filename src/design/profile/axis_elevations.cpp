#include "design/profile/axis_elevations.h"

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

// A point of the design that nobody else made is from now on one of the grade line, and follows it.
void ScriviProgetto(Tabella& sezioni, int riga, std::optional<double> quota) {
    sezioni.Scrivi(riga, sezioni.Campo(u"QUOTA"), quota);
    const int origine = sezioni.Campo(u"ORIGIN");
    if (origine >= 0 && sezioni.Testo(riga, origine).isEmpty())
        sezioni.Scrivi(riga, origine, QString(DellaLivelletta));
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

QStringList AggiornaPuntiAsse(const Percorso& percorso, int tratto, Tabella& sezioni, PuntiDoppi doppi) {
    QStringList avvisi;
    std::vector<RPSez> nuovi;
    std::vector<int> tolti;
    std::map<StratoSezione, std::vector<int>> punti = PuntiSullAsse(sezioni);
    const int campoQuota = sezioni.Campo(u"QUOTA");
    const auto aggiorna = [&](const ElementoPercorso& e, int strato, std::optional<double> quota) {
        const std::vector<int>& righe = punti[{e.CodSez, strato}];
        if (righe.size() < 2) {
            if (!quota) return;
            if (righe.empty()) {
                RPSez p;
                p.Tratto = e.Tratto, p.Sezione = e.CodSez, p.Strato = strato, p.Origin = DellaLivelletta;
                p.Est = e.VC.Est, p.Nord = e.VC.Nord, p.Quota = quota;
                nuovi.push_back(p);
            } else if (strato == StratoProgetto) {
                ScriviProgetto(sezioni, righe[0], quota);
            } else {
                sezioni.Scrivi(righe[0], campoQuota, quota);
            }
        } else if (strato == StratoProgetto) {
            avvisi +=
                Componi(Traduci("Attenzione!! La sezione %s ha più di una quota di progetto sull'asse. Si "
                                "consiglia perciò di modificare e aggiornare manualmente questi dati"),
                        {e.NomeSez});
        } else if (doppi == PuntiDoppi::Cancella) {
            tolti.push_back(righe[0]);
        } else if (doppi == PuntiDoppi::Avvisa) {
            avvisi += Componi(Traduci("Attenzione!! La sezione %s ha più di una quota attuale sull'asse. Si "
                                      "consiglia perciò di modificare e aggiornare manualmente questi dati"),
                              {e.NomeSez});
        }
    };
    for (const ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Sezione || (tratto != TuttiITronchi && tratto != e.Tratto)) continue;
        aggiorna(e, StratoTerreno, e.VC.Quota);
        aggiorna(e, StratoProgetto, e.QProg);
    }
    std::sort(tolti.begin(), tolti.end());
    sezioni.Elimina(tolti);
    AggiungiRecord(sezioni, nuovi);
    return avvisi;
}

void AggiornaSezioniCurveAltimetriche(const Percorso& percorso, Tabella& sezioni) {
    std::map<int, QuoteAsse> tratti;
    std::map<int, double> quote;  // by code of the section
    for (const ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Sezione) continue;
        const QuoteAsse& asse = tratti.try_emplace(e.Tratto, percorso, e.Tratto).first->second;
        if (const std::optional<double> quota = asse.Progetto(e.Progres)) quote[e.CodSez] = *quota;
    }
    for (const auto& [dove, righe] : PuntiSullAsse(sezioni)) {
        const auto quota = quote.find(dove.Sezione);
        if (dove.Strato != StratoProgetto || quota == quote.end()) continue;
        for (const int riga : righe) ScriviProgetto(sezioni, riga, quota->second);
    }
}
