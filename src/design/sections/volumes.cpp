#include "design/sections/volumes.h"

#include <map>
#include <numeric>

#include "design/route/axis.h"
#include "design/route/joined_stretches.h"
#include "design/sections/distances.h"
#include "platform/parallel.h"
#include "platform/translate.h"

namespace {

bool Nullo(double area) {
    return std::abs(area) < Tolleranza;
}
bool SoloScavo(const ScavoRiporto& a) {
    return Nullo(a.Riporto) && !Nullo(a.Scavo);
}
bool SoloRiporto(const ScavoRiporto& a) {
    return Nullo(a.Scavo) && !Nullo(a.Riporto);
}

// An area so small that it says nothing about the section.
ScavoRiporto SenzaScaglie(ScavoRiporto a) {
    constexpr double Scaglia = 0.01;
    for (double* area : {&a.Scavo, &a.Riporto})
        if (std::abs(*area) < Scaglia) *area = 0;
    return a;
}

ScavoRiporto VolumeMedio(double distanza, const ScavoRiporto& a, const ScavoRiporto& b) {
    return {distanza * (a.Scavo + b.Scavo) / 2, distanza * (a.Riporto + b.Riporto) / 2};
}

// Where a piece ends: at the axis, at both ends, and where the layers meet or change sides.
void AggiungiConfini(const std::vector<RTrapezio>& trapezi, std::vector<double>& confini) {
    const auto siToccano = [](double altezza) { return std::abs(altezza) < 0.005; };
    for (size_t i = 0; i < trapezi.size(); ++i) {
        const RTrapezio& t = trapezi[i];
        if (i == 0 || siToccano(t.AltezzaSx()) || t.Area() * trapezi[i - 1].Area() < 0)
            confini.push_back(t.DistSx);
        if (i + 1 == trapezi.size() || siToccano(t.AltezzaDx())) confini.push_back(t.DistDx);
    }
}

std::vector<ScavoRiporto> AreeTraConfini(const std::vector<RTrapezio>& trapezi,
                                         const std::vector<double>& confini) {
    std::vector<ScavoRiporto> aree(confini.size());
    for (const RTrapezio& t : trapezi)
        for (size_t c = std::upper_bound(confini.begin(), confini.end(), t.DistSx) - confini.begin();
             c < confini.size() && confini[c - 1] < t.DistDx; ++c) {
            const double sx = std::max(t.DistSx, confini[c - 1]), dx = std::min(t.DistDx, confini[c]);
            const auto altezza = [&t](double x) {
                return std::lerp(t.AltezzaSx(), t.AltezzaDx(), (x - t.DistSx) / (t.DistDx - t.DistSx));
            };
            const double area = (altezza(sx) + altezza(dx)) / 2 * (dx - sx);
            (area > 0 ? aree[c].Riporto : aree[c].Scavo) += area;
        }
    return aree;
}

// Along which the areas are measured: where the ground was surveyed, else as the head says.
Punto VersoSezione(const RSez& sezione) {
    const RPSez *primo = nullptr, *ultimo = nullptr;
    for (const RPSez& p : sezione.Punti) {
        if (p.Strato != StratoTerreno || !p.Rilevato()) continue;
        if (!primo || p.DAsse < primo->DAsse) primo = &p;
        if (!ultimo || p.DAsse > ultimo->DAsse) ultimo = &p;
    }
    if (primo && Lunghezza(ultimo->InPianta() - primo->InPianta()) > 1)
        return ultimo->InPianta() - primo->InPianta();
    return VersoDestra(sezione.Testa);
}

void Calcola(std::vector<RVolume>& volumi, const std::vector<AreaTraStrati>& aree, FormulaVolumi formula) {
    PerTutti(int(volumi.size()), [&](int i) {
        RVolume& v = volumi[i];
        const AreaTraStrati &a = aree[v.Sezione1], &b = aree[v.Sezione2];
        if (formula == FormulaVolumi::Classica) {
            v.Volume = VolumeMedio(v.Distanza, a.TotaleStampato(), b.TotaleStampato());
        } else {
            const VolumeSezioni esito = VolumeTraSezioni(a, b, v.Distanza);
            v.Volume = esito.Volume, v.Descrizione = esito.Descrizione;
        }
        v.Volume = v.Volume.Stampati();
    });
}

}  // namespace

std::set<int> SezioniOblique(const Percorso& percorso, const ListaSezioni& sezioni) {
    constexpr double Ammesso = 15 * PiGreco / 180 - 1e-3, Accanto = 0.01;
    std::map<int, Asse> assi;  // by stretch
    std::set<int> oblique;
    for (const RSez& s : sezioni) {
        const Asse& asse = assi.try_emplace(s.Testa.Tratto, percorso, s.Testa.Tratto).first->second;
        const Punto verso = VersoSezione(s);
        // In a corner it may be square to either side, and lies between them.
        double meno = HUGE_VAL, piu = -HUGE_VAL;
        for (const double accanto : {-Accanto, Accanto})
            if (const auto posto = asse.In(s.Testa.Progres + accanto)) {
                const Punto avanti = Direzione(posto->Direzione);
                const double storto = std::atan2(Scalare(verso, avanti), std::abs(Vettoriale(verso, avanti)));
                meno = std::min(meno, storto), piu = std::max(piu, storto);
            }
        if (meno <= piu && (meno > Ammesso || piu < -Ammesso)) oblique.insert(s.Testa.CodSez);
    }
    return oblique;
}

ScavoRiporto VolumeMisto(double distanza, const ScavoRiporto& a, const ScavoRiporto& b) {
    if (SoloRiporto(a) && SoloScavo(b)) return VolumeMisto(distanza, b, a);
    if (!SoloScavo(a) || !SoloRiporto(b)) return VolumeMedio(distanza, a, b);
    const double diRiporto = distanza * b.Riporto / (b.Riporto - a.Scavo);
    return {a.Scavo / 2 * (distanza - diRiporto), b.Riporto / 2 * diRiporto};
}

VolumeSezioni VolumeTraSezioni(const AreaTraStrati& a, const AreaTraStrati& b, double distanza) {
    const ScavoRiporto ta = SenzaScaglie(a.TotaleStampato()), tb = SenzaScaglie(b.TotaleStampato());
    if ((Nullo(ta.Scavo) && Nullo(tb.Scavo)) || (Nullo(ta.Riporto) && Nullo(tb.Riporto)))
        return {VolumeMedio(distanza, a.TotaleStampato(), b.TotaleStampato()), TESTO("Sezioni omogenee")};
    if ((SoloScavo(ta) && SoloRiporto(tb)) || (SoloRiporto(ta) && SoloScavo(tb)))
        return {VolumeMisto(distanza, ta, tb), TESTO("Sezioni non omogenee")};

    std::vector<double> confini = {0};
    AggiungiConfini(a.Trapezi, confini);
    AggiungiConfini(b.Trapezi, confini);
    std::sort(confini.begin(), confini.end());
    const std::vector<ScavoRiporto> areeA = AreeTraConfini(a.Trapezi, confini),
                                    areeB = AreeTraConfini(b.Trapezi, confini);
    VolumeSezioni volume{{}, TESTO("Sezioni miste")};
    for (size_t i = 0; i < confini.size(); ++i) volume.Volume += VolumeMisto(distanza, areeA[i], areeB[i]);
    return volume;
}

std::vector<RVolume> CalcolaVolumi(const ListaSezioni& sezioni, const std::vector<AreaTraStrati>& aree,
                                   FormulaVolumi formula) {
    std::map<int, int> tratti;  // in the order of the route
    for (const RSez& s : sezioni) tratti.emplace(s.Testa.Tratto, int(tratti.size()));
    std::vector<int> ordine(sezioni.size());
    std::iota(ordine.begin(), ordine.end(), 0);
    std::stable_sort(ordine.begin(), ordine.end(), [&](int a, int b) {
        const ElementoPercorso &ta = sezioni[a].Testa, &tb = sezioni[b].Testa;
        return std::pair(tratti[ta.Tratto], ta.Progres) < std::pair(tratti[tb.Tratto], tb.Progres);
    });

    std::vector<RVolume> volumi;
    for (size_t i = 1; i < ordine.size(); ++i) {
        const ElementoPercorso &prima = sezioni[ordine[i - 1]].Testa, &dopo = sezioni[ordine[i]].Testa;
        if (prima.Tratto == dopo.Tratto)
            volumi.push_back({ordine[i - 1], ordine[i], Stampato(dopo.ProgTot) - Stampato(prima.ProgTot)});
    }
    Calcola(volumi, aree, formula);
    return volumi;
}

std::vector<RConfine> ConfiniFraTronchi(const Percorso& percorso) {
    const EstremiAsse estremi(percorso);
    std::map<int, std::pair<const ElementoPercorso*, const ElementoPercorso*>> sezioni;  // first and last
    for (const ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Sezione || estremi.InAttesa(e)) continue;
        auto& [prima, ultima] = sezioni.try_emplace(e.Tratto, &e, &e).first->second;
        if (e.Progres < prima->Progres) prima = &e;
        if (e.Progres >= ultima->Progres) ultima = &e;
    }
    const std::map<int, int> seguenti = TronchiSeguenti(percorso);
    std::vector<RConfine> confini;
    for (const auto& [tratto, sue] : sezioni) {
        const ElementoPercorso& ultima = *sue.second;
        double distanza = -ultima.Progres;
        std::vector<int> saltati;
        // A stretch may have no sections at all; each is passed once, as they may form a ring.
        std::map<int, int> resto = seguenti;
        for (auto passo = resto.extract(tratto); passo && passo.mapped() != tratto;
             passo = resto.extract(passo.mapped())) {
            distanza += estremi.Di(passo.key())->A - estremi.Di(passo.mapped())->Da;
            const auto altre = sezioni.find(passo.mapped());
            if (altre == sezioni.end()) {
                saltati.push_back(passo.mapped());
                continue;
            }
            const ElementoPercorso& prima = *altre->second.first;
            distanza += prima.Progres;
            // As if the chainage went on.
            const double stampata = Stampato(ultima.ProgTot + distanza) - Stampato(ultima.ProgTot);
            if (distanza > StessoPosto)
                confini.push_back({tratto, ultima.CodSez, prima.Tratto, prima.CodSez, stampata, saltati});
            break;
        }
    }
    return confini;
}

std::vector<RVolume> CalcolaVolumi(const std::vector<RConfine>& confini, const ListaSezioni& sezioni,
                                   const std::vector<AreaTraStrati>& aree, FormulaVolumi formula) {
    std::map<int, int> posti;
    for (size_t i = 0; i < sezioni.size(); ++i) posti[sezioni[i].Testa.CodSez] = int(i);
    std::vector<RVolume> volumi;
    for (const RConfine& c : confini)
        if (posti.contains(c.Sezione1) && posti.contains(c.Sezione2))
            volumi.push_back({posti[c.Sezione1], posti[c.Sezione2], c.Distanza});
    Calcola(volumi, aree, formula);
    return volumi;
}
