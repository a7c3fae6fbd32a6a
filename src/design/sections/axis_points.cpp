#include "design/sections/axis_points.h"

#include <algorithm>
#include <map>

#include "design/route/road.h"
#include "design/sections/section_points.h"
#include "jobs/section_names.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr double StessaQuota = 0.0005;

bool Misurato(const RPSez& p) {
    return p.Quota && !MessoSullAsse(p) && p.Autore() != AutorePunto::Calcolato;
}

// What was measured or typed in each section, layer by layer.
using Misure = std::map<std::pair<int, int>, std::vector<std::pair<double, double>>>;
Misure MisureDi(const PuntiSezione& punti) {
    Misure misure;
    for (const RPSez& p : punti)
        if ((p.Strato == StratoTerreno || p.Strato == StratoProgetto) && Misurato(p))
            misure[{p.Sezione, p.Strato}].emplace_back(p.DAsse, *p.Quota);
    for (auto& [dove, sue] : misure) std::ranges::sort(sue);
    return misure;
}

}  // namespace

std::optional<PostoSullAsse> CedeSullAsse(const PuntiSezione& sezione, int strato, bool livellata) {
    const auto messo =
        std::ranges::find_if(sezione, [=](const RPSez& p) { return p.Strato == strato && MessoSullAsse(p); });
    if (messo == sezione.end()) return {};
    PuntiStrato misurati{strato};
    for (const RPSez& p : sezione)
        if (p.Strato == strato && Misurato(p)) misurati.Punti.push_back(p);
    if (std::ranges::any_of(misurati.Punti, &RPSez::SullAsse)) return PostoSullAsse{true, {}, messo->Quota};
    misurati.Ordina();
    const auto dopo = std::ranges::find_if(misurati.Punti, [](const RPSez& p) { return p.DAsse > 0; });
    if (dopo == misurati.Punti.begin() || dopo == misurati.Punti.end()) return {};
    // A design that was typed by its edges keeps the grade line between them. One that was surveyed does not,
    // nor one whose middle was typed a little beside the axis.
    constexpr double Accanto = 0.1;
    const bool battuti = !dopo->Picchetto.isEmpty() && !dopo[-1].Picchetto.isEmpty(),
               conMezzo = std::min(dopo->DAsse, -dopo[-1].DAsse) < Accanto;
    if (strato == StratoTerreno ? livellata : !battuti && !conMezzo) return {};
    const std::optional<double> quota = QuotaStratoADistanza(misurati.Punti, strato, 0);
    if (messo->Quota && std::abs(*messo->Quota - *quota) < StessaQuota) return {};
    return PostoSullAsse{false, quota, messo->Quota};
}

std::set<int> SezioniLivellate(const Percorso& percorso) {
    const auto posto = [](const ElementoPercorso& e) {
        return std::pair(e.Tratto, qRound64(e.Progres * 1000));
    };
    std::set<std::pair<int, qint64>> livellati;
    for (const ElementoPercorso& e : percorso) {
        const bool angolo = e.Tipo == Elemento::Vertice && e.Sottotipo == "R";
        if ((e.Tipo == Elemento::Punto || e.Tipo == Elemento::Vertice) && !angolo && e.Liv != 1 && e.VC.Quota)
            livellati.insert(posto(e));
    }
    std::set<int> sezioni;
    for (const ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Sezione && livellati.contains(posto(e))) sezioni.insert(e.CodSez);
    return sezioni;
}

QString CediSullAsse(Strada& strada, const PuntiSezione& prima) {
    const Misure erano = MisureDi(prima);
    const std::set<int> livellate = SezioniLivellate(strada.Percorso);
    std::map<int, PuntiSezione> sezioni;
    for (const RPSez& p : strada.Punti)
        if (p.Strato == StratoTerreno || p.Strato == StratoProgetto) sezioni[p.Sezione].push_back(p);
    std::map<std::pair<int, int>, PostoSullAsse> cedono;
    std::set<int> spostate;
    for (const auto& [dove, sue] : MisureDi(strada.Punti)) {
        if (const auto comEra = erano.find(dove); comEra != erano.end() && comEra->second == sue) continue;
        const auto [sezione, strato] = dove;
        const auto posto = CedeSullAsse(sezioni[sezione], strato, livellate.contains(sezione));
        if (!posto) continue;
        cedono[dove] = *posto;
        if (!posto->Via && posto->Prima && strato == StratoTerreno) spostate.insert(sezione);
    }
    const auto suo = [&](const RPSez& p) -> const PostoSullAsse* {
        const auto cede = cedono.find({p.Sezione, p.Strato});
        return cede == cedono.end() || !MessoSullAsse(p) ? nullptr : &cede->second;
    };
    for (const RPSez& p : strada.Punti) {
        if (!suo(p) || !suo(p)->Via) continue;
        const auto misurato = std::ranges::find_if(strada.Punti, [&](const RPSez& q) {
            return q.Sezione == p.Sezione && q.Strato == p.Strato && q.SullAsse() && Misurato(q);
        });
        // It is the axis now, also for the lines from section to section.
        if (misurato->CColleg.isEmpty()) misurato->CColleg = p.CColleg;
        if (misurato->Punto.isEmpty()) misurato->Punto = p.Punto;
        if (!misurato->Rilevato()) misurato->Est = p.Est, misurato->Nord = p.Nord;
    }
    std::erase_if(strada.Punti, [&](const RPSez& p) { return suo(p) && suo(p)->Via; });
    for (RPSez& p : strada.Punti)
        if (const PostoSullAsse* posto = suo(p)) {
            p.Quota = posto->Quota;
            if (p.Strato == StratoProgetto) p.Origin.clear();  // no longer that of the grade line
        }
    if (spostate.empty()) return {};
    return Componi(Traduci("Il terreno sull'asse, che nessuno ha misurato, sta ora fra i punti misurati ai "
                           "due lati. Sezioni: %s"),
                   {ElencoSezioni(strada.Percorso, spostate, strada.Tronchi)});
}
