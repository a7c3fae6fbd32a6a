#include "design/profile/terrain_projection.h"

#include <algorithm>
#include <map>

#include "cad/entities/drawing.h"
#include "cad/entities/rounded_polyline.h"
#include "cad/geometry/angles.h"
#include "cad/geometry/elevations.h"
#include "cad/geometry/intersections.h"
#include "design/profile/vertex_tools.h"
#include "design/route/axis_crossings.h"
#include "design/route/axis_elevations.h"
#include "design/route/chainage.h"
#include "design/route/route_edits.h"
#include "jobs/measured_layers.h"
#include "jobs/section_names.h"
#include "platform/messages.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr double QuotaImprobabile = 10'000;
constexpr const char* Incrocio = "0";  // the label of a point where the section crosses a line of the model

// Where an element stands, between two of the points that were found; they are in the order of the archive.
std::optional<double> QuotaSulProfilo(const std::vector<ElementoPercorso>& punti, const ElementoPercorso& e) {
    const auto dopo = std::lower_bound(
        punti.begin(), punti.end(), e, [](const ElementoPercorso& a, const ElementoPercorso& b) {
            return std::pair(a.Tratto, a.Progres) < std::pair(b.Tratto, b.Progres);
        });
    if (dopo == punti.begin() || dopo == punti.end()) return {};
    const auto prima = dopo - 1;
    if (prima->Tratto != e.Tratto || dopo->Tratto != e.Tratto) return {};
    const double parte = (e.Progres - prima->Progres) / (dopo->Progres - prima->Progres);
    return *prima->VC.Quota + (*dopo->VC.Quota - *prima->VC.Quota) * parte;
}

// Whether the road has one of these points less than so far from a section.
bool PiuVicino(const std::vector<ElementoPercorso>& punti, const ElementoPercorso& s, double distanza) {
    const auto dopo = std::lower_bound(
        punti.begin(), punti.end(), s, [&](const ElementoPercorso& a, const ElementoPercorso& b) {
            return std::pair(a.Tratto, a.Progres) < std::pair(b.Tratto, b.Progres - distanza);
        });
    return dopo != punti.end() && dopo->Tratto == s.Tratto && dopo->Progres < s.Progres + distanza;
}

// The traces of the sections, each from its left end, with what they meet.
class Tracce {
 public:
    Tracce(const Percorso& percorso, int tratto) : Righe(RigheDi(percorso, tratto)), Percorso_(percorso) {
        std::vector<Riquadro> riquadri;
        for (const int riga : Righe) {
            Riquadro r;
            r.Allarga(Punto(percorso[riga].VI)), r.Allarga(Punto(percorso[riga].VF));
            riquadri.push_back(r);
        }
        Albero.emplace(riquadri);
        Incroci.resize(Righe.size());
    }

    void Incontra(const LatoTerreno& lato, const QString& layer) {
        Riquadro zona;
        zona.Allarga(Punto(lato.P1)), zona.Allarga(Punto(lato.P2));
        Albero->Visita(zona.ConMargine(Tolleranza), [&](size_t i) {
            const ElementoPercorso& s = Percorso_[Righe[i]];
            for (const Punto p : IntersezioneSegmenti({s.VI, s.VF}, {lato.P1, lato.P2}))
                Incroci[i].push_back(PuntoDi(s, p, Incrocio, layer, InterpolaQuota(lato.P1, lato.P2, p)));
        });
    }

    void Raccogli(const IncrociAsse& asse, TerrenoIncontrato& terreno) {
        for (size_t i = 0; i < Righe.size(); ++i) {
            const ElementoPercorso& s = Percorso_[Righe[i]];
            if (Incroci[i].empty()) {
                terreno.Fuori.insert(s.CodSez);
            } else {
                terreno.Sezioni.push_back(Componi(Righe[i], std::move(Incroci[i]), asse, terreno));
            }
        }
    }

 private:
    static std::vector<int> RigheDi(const Percorso& percorso, int tratto) {
        std::vector<int> righe;
        for (size_t i = 0; i < percorso.size(); ++i)
            if (percorso[i].Tipo == Elemento::Sezione &&
                (tratto == TuttiITronchi || percorso[i].Tratto == tratto))
                righe.push_back(int(i));
        return righe;
    }

    static RPSez PuntoDi(const ElementoPercorso& s, Punto dove, const QString& nome, const QString& nota,
                         double quota = SenzaQuota) {
        RPSez p;
        p.Tratto = s.Tratto, p.Sezione = s.CodSez, p.Strato = StratoTerreno;
        p.Punto = nome, p.Nota = nota, p.Origin = TerrenoProiettato;
        p.Est = dove.Est, p.Nord = dove.Nord, p.DAsse = Distanza2D(s.VI, dove);
        if (HaQuota(quota)) p.Quota = quota;
        return p;
    }

    TerrenoIncontrato::Sezione Componi(int riga, std::vector<RPSez> punti, const IncrociAsse& asse,
                                       TerrenoIncontrato& terreno);

    const std::vector<int> Righe;  // of the route
    const Percorso& Percorso_;
    std::optional<AlberoRiquadri> Albero;
    std::vector<std::vector<RPSez>> Incroci;
    std::map<int, Livelletta> Livellette;  // by stretch
};

// At one place stands one point, unless the terrain has a step there.
std::vector<RPSez> SenzaDoppi(std::vector<RPSez> punti) {
    std::stable_sort(punti.begin(), punti.end(),
                     [](const RPSez& a, const RPSez& b) { return a.DAsse < b.DAsse; });
    std::vector<RPSez> unici;
    for (RPSez& p : punti) {
        const bool stesso =
            !unici.empty() && p.DAsse - unici.back().DAsse < StessoPosto &&
            (!p.Quota || !unici.back().Quota || std::abs(*p.Quota - *unici.back().Quota) < StessoPosto);
        if (!stesso) {
            unici.push_back(std::move(p));
            continue;
        }
        const std::optional<double> quota = p.Quota ? p.Quota : unici.back().Quota;
        if (unici.back().Punto == Incrocio) unici.back() = std::move(p);
        unici.back().Quota = quota;
    }
    return unici;
}

TerrenoIncontrato::Sezione Tracce::Componi(int riga, std::vector<RPSez> punti, const IncrociAsse& incroci,
                                           TerrenoIncontrato& terreno) {
    const ElementoPercorso& s = Percorso_[riga];
    punti.push_back(PuntoDi(s, s.VI, "1", Traduci("Inizio tracciato sezione")));
    punti.push_back(PuntoDi(s, s.VF, "2", Traduci("Fine tracciato sezione")));
    // A road in bends may cross the trace again.
    const IncrociAsse::Incrocio* asse = nullptr;
    const std::vector<IncrociAsse::Incrocio> sullAsse = incroci.Trova({s.VI, s.VF});
    for (const IncrociAsse::Incrocio& i : sullAsse)
        if (i.Tratto == s.Tratto && (!asse || Distanza2D(i.Punto, s.VC) < Distanza2D(asse->Punto, s.VC)))
            asse = &i;
    // Distances count from the axis. Where the trace meets none, the section's own centre is it.
    const Punto sulCentro = asse ? asse->Punto : Punto(s.VC);
    punti.push_back(PuntoDi(s, sulCentro, "-1", Traduci("Asse")));
    punti = SenzaDoppi(std::move(punti));
    const std::optional<double> sulProfilo = QuotaSulProfilo(terreno.Punti, s);

    TerrenoIncontrato::Sezione sezione{riga, {}, {}};
    const auto centro =
        std::find_if(punti.begin(), punti.end(), [](const RPSez& p) { return p.Punto == "-1"; });
    if (centro != punti.end()) {
        const auto nota = [](const RPSez& p) { return p.Quota.has_value(); };
        const auto prima = std::find_if(std::reverse_iterator(centro), punti.rend(), nota);
        const auto dopo = std::find_if(centro, punti.end(), nota);
        // Between two crossings of one contour line a hilltop is no flat: the line along the road knows more,
        // when it comes nearer.
        const bool piatta =
            !centro->Quota && prima != punti.rend() && dopo != punti.end() && sulProfilo &&
            std::abs(*prima->Quota - *dopo->Quota) < Tolleranza &&
            PiuVicino(terreno.Punti, s, std::min(centro->DAsse - prima->DAsse, dopo->DAsse - centro->DAsse));
        if (piatta && std::abs(*sulProfilo - *prima->Quota) > StessoPosto) terreno.SullaCima.insert(s.CodSez);
        if (piatta) {
            centro->Quota = sulProfilo;
        } else if (!centro->Quota && prima != punti.rend() && dopo != punti.end()) {
            centro->Quota = InterpolaQuota({prima->Est, prima->Nord, *prima->Quota},
                                           {dopo->Est, dopo->Nord, *dopo->Quota}, sulCentro);
        } else if (!centro->Quota) {
            centro->Quota = sulProfilo;
        }
        if (!centro->Quota) {
            const char* lato = prima == punti.rend()
                                   ? TESTO("La sezione %s non ha punti interpolabili nella parte negativa")
                                   : TESTO("La sezione %s non ha punti interpolabili nella parte positiva");
            terreno.Avvisi += ::Componi(Traduci(lato), {s.NomeSez});
            centro->Quota = s.VC.Quota;
        }
        if (centro->Quota.value_or(0) > QuotaImprobabile)
            terreno.Avvisi += Traduci("Quota su asse probabilmente errata nella sezione") + ' ' + s.NomeSez;
        sezione.QuotaAsse = centro->Quota;
        const double distanza = centro->DAsse;
        for (RPSez& p : punti) p.DAsse -= distanza;
    }
    if (s.QProg) {
        const double quota =
            Livellette.try_emplace(s.Tratto, Percorso_, s.Tratto).first->second.QuotaDi(s).value_or(*s.QProg);
        punti.push_back(PuntoDi(s, s.VC, Incrocio, Traduci("Asse"), quota));
        punti.back().Strato = StratoProgetto, punti.back().DAsse = 0, punti.back().Origin = DellaLivelletta;
    }
    sezione.Punti = std::move(punti);
    return sezione;
}

// The old points of the profile go. Vertices stay, and what somebody has described, on the new terrain.
void TogliPuntiProfilo(Percorso& percorso, const std::vector<ElementoPercorso>& nuovi) {
    std::set<int> tratti;
    for (const ElementoPercorso& p : nuovi) tratti.insert(p.Tratto);
    std::erase_if(percorso, [&](const ElementoPercorso& e) {
        return e.Tipo == Elemento::Punto && !DaConservare(e) && tratti.contains(e.Tratto);
    });
    for (ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Punto || e.Tipo == Elemento::Vertice)
            if (const std::optional<double> quota = QuotaSulProfilo(nuovi, e)) e.VC.Quota = quota;
}

// A road begins and ends just outside the lines that it crosses: there the terrain goes on as it came. Where
// the model covers only a part of the road, nobody knows how.
void QuoteEstremi(Percorso& percorso, int tratto, const std::vector<ElementoPercorso>& nuovi) {
    constexpr double Fuori = 20;
    std::vector<ElementoPercorso*> estremi;
    for (ElementoPercorso& e : percorso) {
        if (e.Tipo != Elemento::Vertice || e.Tratto != tratto || QuotaSulProfilo(nuovi, e)) continue;
        if (std::any_of(nuovi.begin(), nuovi.end(), [&e](const ElementoPercorso& p) {
                return p.Tratto == e.Tratto && std::abs(p.Progres - e.Progres) < Fuori;
            }))
            estremi.push_back(&e);
    }
    // What they have is of the terrain before this one.
    for (ElementoPercorso* e : estremi) e->VC.Quota.reset();
    const QuoteAsse quote(percorso, tratto);
    for (ElementoPercorso* e : estremi) e->VC.Quota = quote.Terreno(e->Progres);
}

using StratoSezione = std::pair<int, int>;  // section and layer

// Of each point of the terrain the way to the next one.
void AggiornaParziali(PuntiSezione& punti, const std::set<int>& codici) {
    std::map<int, RPSez*> prima;  // the last one of a section
    for (RPSez& p : punti) {
        if (p.Strato != StratoTerreno || !codici.contains(p.Sezione)) continue;
        RPSez*& precedente = prima[p.Sezione];
        if (precedente) precedente->DParz = p.DAsse - precedente->DAsse;
        precedente = &p;
    }
}

void ScriviPuntiSezioni(const TerrenoIncontrato& terreno, const ModoProiezione& modo, PuntiSezione& punti) {
    const std::set<int> codici = terreno.CodiciSezioni();
    const bool aggiungi = modo.Cosa == Proiezione::SoloNuovi;
    const PuntiMisurati misurato(punti, modo.Strati);
    std::map<StratoSezione, std::vector<double>> presenti;  // distances from the axis
    std::erase_if(punti, [&](const RPSez& p) {
        if (!codici.contains(p.Sezione)) return false;
        if (!aggiungi && (p.Strato == StratoTerreno || (modo.AncheAltriStrati && !misurato(p)))) return true;
        presenti[{p.Sezione, p.Strato}].push_back(p.DAsse);
        return false;
    });

    PuntiSezione nuovi;
    for (const TerrenoIncontrato::Sezione& s : terreno.Sezioni) {
        for (const RPSez& p : s.Punti) {
            std::vector<double>& distanze = presenti[{p.Sezione, p.Strato}];
            const double entro = std::max(aggiungi ? modo.Distanza : 0, Tolleranza);
            const bool presente = std::any_of(distanze.begin(), distanze.end(),
                                              [&](double d) { return std::abs(d - p.DAsse) < entro; });
            if (presente && (aggiungi || p.Strato == StratoProgetto)) continue;
            if (aggiungi) distanze.push_back(p.DAsse);
            nuovi.push_back(p);
        }
    }
    AggiungiPunti(punti, nuovi);
    if (aggiungi)
        std::ranges::stable_sort(punti, {}, [](const RPSez& p) { return std::pair(p.Sezione, p.DAsse); });
    AggiornaParziali(punti, codici);
}

}  // namespace

bool LayerDelTerreno(const QString& nome) {
    return !nome.startsWith("PROF") && !nome.startsWith("SEZ");
}

ModelloTerreno LeggiModello(const Disegno& disegno, bool (*layer)(const QString&)) {
    ModelloTerreno modello;
    std::vector<bool> valido;
    for (const InfoLayer& l : disegno.Tab().ListaLayer) {
        modello.Layer += l.Nome.trimmed();
        valido.push_back(layer(modello.Layer.back().toUpper()));
    }
    modello.Lati.reserve(disegno.ListaEntita().size());
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (!valido[e.Layer]) continue;
        const auto aggiungi = [&](const Punto3& a, const Punto3& b) {
            if (HaQuota(a.Quota) && HaQuota(b.Quota)) modello.Lati.push_back({a, b, e.Layer});
        };
        const auto spezzata = [&](const auto& vertici) {
            for (size_t i = 1; i < vertici.size(); ++i) aggiungi(vertici[i - 1], vertici[i]);
        };
        if (e.Tipo == 'L') aggiungi(e.Punto1, e.Punto2);
        if (e.Tipo == 'F')
            for (const Lato& lato : e.Lati())
                if (lato.P1 != lato.P2) aggiungi(lato.P1, lato.P2);
        if (e.Arrotondata) {
            spezzata(PuntiPolilineaArrotondata(e.Vertici(), disegno.Valori.ValoreArrotondamento,
                                               disegno.Valori.PrecisioneArrotondamento));
        } else {
            spezzata(e.Vertici());
        }
    }
    return modello;
}

std::set<int> TerrenoIncontrato::CodiciSezioni() const {
    std::set<int> codici;
    for (const Sezione& s : Sezioni) codici.insert(s.Punti.front().Sezione);
    return codici;
}

std::optional<TerrenoIncontrato> IncontraTerreno(const Percorso& percorso, int tratto,
                                                 const ModelloTerreno& modello, Interlocutore& voce) {
    // Looked up is the road, not the terrain: it is so much smaller.
    const IncrociAsse asse{Asse(percorso, tratto)};
    Tracce tracce(percorso, tratto);
    TerrenoIncontrato terreno;
    const auto numero = qint64(modello.Lati.size());
    for (qint64 i = 0; i < numero; ++i) {
        if (i % 4096 == 0 && !voce.Prosegui(i, numero)) return {};
        const LatoTerreno& lato = modello.Lati[i];
        for (const IncrociAsse::Incrocio& incrocio : asse.Trova({lato.P1, lato.P2})) {
            ElementoPercorso p;
            p.Tratto = incrocio.Tratto, p.Tipo = Elemento::Punto, p.Sottotipo = "P", p.Gener = DaProiezione;
            p.Progres = incrocio.Progressiva;
            p.VC = Punto3(incrocio.Punto, InterpolaQuota(lato.P1, lato.P2, incrocio.Punto));
            terreno.Punti.push_back(p);
        }
        tracce.Incontra(lato, modello.Layer[lato.Layer]);
    }
    voce.Avanzamento(-1, 0);
    OrdinaProfilo(terreno.Punti);
    tracce.Raccogli(asse, terreno);
    return terreno;
}

void ScriviTerreno(const TerrenoIncontrato& terreno, const ModoProiezione& modo, const ListaTronchi& tronchi,
                   Percorso& percorso, PuntiSezione& sezioni) {
    if (!terreno.Sezioni.empty()) ScriviPuntiSezioni(terreno, modo, sezioni);
    if (modo.Cosa == Proiezione::Tutto) {
        for (const TerrenoIncontrato::Sezione& s : terreno.Sezioni)
            if (s.QuotaAsse) percorso[s.Riga].VC.Quota = s.QuotaAsse;
        TogliPuntiProfilo(percorso, terreno.Punti);
    }
    percorso.insert(percorso.end(), terreno.Punti.begin(), terreno.Punti.end());
    OrdinaProfilo(percorso);
    ScriviProgressive(percorso, tronchi);
    EliminaPuntiDoppi(percorso);
    CorreggiOrdineElementi(percorso);
    if (modo.Cosa != Proiezione::Tutto) return;
    std::set<int> tratti;
    for (const ElementoPercorso& p : terreno.Punti) tratti.insert(p.Tratto);
    for (const int tratto : tratti) QuoteEstremi(percorso, tratto, terreno.Punti);
}

// Only points on the axis: the others have elevations of their own.
static QStringList EstremiSenzaTerreno(const Percorso& percorso, int tratto) {
    const Asse asse(percorso, tratto);
    std::vector<const ElementoPercorso*> punti;
    for (const ElementoPercorso& e : percorso)
        if (e.Tratto == tratto && e.Puntuale() && !AngoloFuoriAsse(e, asse)) punti.push_back(&e);
    if (punti.empty()) return {};
    const auto [primo, ultimo] = std::minmax_element(
        punti.begin(), punti.end(), [](const auto* a, const auto* b) { return a->Progres < b->Progres; });
    QStringList mancano;
    for (const ElementoPercorso* estremo : {*primo, *ultimo}) {
        const bool noto = std::any_of(punti.begin(), punti.end(), [estremo](const ElementoPercorso* e) {
            return e->VC.Quota && std::abs(e->Progres - estremo->Progres) < 0.01;
        });
        if (!noto)
            mancano +=
                Componi(Traduci("Tronco %d: manca la quota del terreno alla progressiva %.3f. Si scrive in "
                                "EDITA LIVELLETTE"),
                        {tratto, estremo->ProgTot});
    }
    return mancano;
}

QStringList TerrenoMancante(const TerrenoIncontrato& terreno, const Percorso& percorso,
                            const ListaTronchi& tronchi, const PuntiSezione& sezioni) {
    std::set<int> tratti;
    for (const ElementoPercorso& p : terreno.Punti) tratti.insert(p.Tratto);
    for (const TerrenoIncontrato::Sezione& s : terreno.Sezioni) tratti.insert(s.Punti.front().Tratto);
    QStringList mancano;
    for (const int tratto : tratti) mancano += EstremiSenzaTerreno(percorso, tratto);

    std::map<int, std::pair<bool, bool>> lati;  // of each section: ground on the left, on the right
    for (const int codice : terreno.CodiciSezioni()) lati[codice];
    for (const RPSez& p : sezioni) {
        const auto sezione = lati.find(p.Sezione);
        if (sezione == lati.end() || p.Strato != StratoTerreno || !p.Quota) continue;
        sezione->second.first |= p.DAsse<-Tolleranza, sezione->second.second |= p.DAsse> Tolleranza;
    }
    std::set<int> aMeta;
    for (const auto& [codice, lato] : lati)
        if (lato.first != lato.second) aMeta.insert(codice);
    if (!aMeta.empty())
        mancano += Traduci("Sezioni con il terreno da una parte sola:") + ' ' +
                   ElencoSezioni(percorso, aMeta, tronchi);
    return mancano;
}
