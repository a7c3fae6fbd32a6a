#include "design/route/sections_on_axis.h"

#include <algorithm>
#include <map>

#include "cad/geometry/elevations.h"
#include "design/route/axis_change.h"
#include "design/route/axis_crossings.h"
#include "design/route/chainage.h"
#include "design/route/end_corners.h"
#include "design/route/route_edits.h"
#include "jobs/measured_layers.h"

namespace {

constexpr double Fermo = CambioAsse::Fermo;

bool DelTerreno(const RPSez& p) {
    return p.Strato == StratoTerreno;
}

void Sposta(CapoElemento& capo, Punto a) {
    capo.Est = a.Est, capo.Nord = a.Nord;
}

// The section's new place: on the axis, and one metre to the right of it.
struct Posto {
    Punto Asse, ADestra;

    Punto In(double distanza) const { return Asse + ADestra * distanza; }
};

// From the new axis, of what stays behind. What was typed by its distance goes as far as the axis.
double NuovaDistanza(const RPSez& p, const Posto& posto, double scarto) {
    const Punto dallAsse = p.InPianta() - posto.Asse;
    return p.Rilevato() ? std::copysign(Lunghezza(dallAsse), Scalare(dallAsse, posto.ADestra))
                        : p.DAsse + scarto;
}

// The point on the axis of ground that stays behind. It was computed, and goes when the axis moves again.
void SpostaAsseTerreno(PuntiSezione& punti, const Posto& posto, double scarto) {
    const auto vecchio = std::find_if(punti.begin(), punti.end(),
                                      [](const RPSez& p) { return DelTerreno(p) && p.SullAsse(); });
    RPSez asse{.Strato = StratoTerreno};
    if (vecchio != punti.end()) {
        asse = *vecchio;
        if (const AutorePunto chi = vecchio->Autore();
            chi == AutorePunto::Interpolato || chi == AutorePunto::Calcolato) {
            punti.erase(vecchio);
        } else {
            vecchio->Punto.clear(), vecchio->CColleg.clear();
        }
    }
    for (RPSez& p : punti) {
        if (DelTerreno(p)) p.DAsse = NuovaDistanza(p, posto, scarto);
    }

    // Back where it was measured.
    const auto misurato = std::find_if(punti.begin(), punti.end(), [](const RPSez& p) {
        return DelTerreno(p) && p.Quota && std::abs(p.DAsse) < Fermo;
    });
    if (misurato != punti.end()) {
        misurato->DAsse = 0, misurato->Punto = asse.Punto, misurato->CColleg = asse.CColleg;
        return;
    }

    const RPSez *sinistra = nullptr, *destra = nullptr;
    for (const RPSez& p : punti) {
        if (!DelTerreno(p) || !p.Quota) continue;
        if (p.DAsse <= 0 && (!sinistra || p.DAsse > sinistra->DAsse)) sinistra = &p;
        if (p.DAsse > 0 && (!destra || p.DAsse < destra->DAsse)) destra = &p;
    }
    asse.DAsse = 0, asse.Origin = InterpolatoSullAsse, asse.Picchetto.clear(), asse.Nota.clear(),
    asse.Quota.reset();
    asse.Est = posto.Asse.Est, asse.Nord = posto.Asse.Nord;
    if (sinistra && destra)
        asse.Quota = InterpolaQuota({sinistra->DAsse, 0, *sinistra->Quota},
                                    {destra->DAsse, 0, *destra->Quota}, {0, 0});
    const auto dove =
        std::find_if(punti.begin(), punti.end(), [](const RPSez& p) { return DelTerreno(p) && p.DAsse > 0; });
    punti.insert(dove, asse);
}

// scarto: how far to the right of the new axis the old one lay.
void Sposta(RSez& sezione, const Posto& posto, double scarto, const PuntiMisurati& misurato) {
    PuntiSezione& punti = sezione.Punti;
    const bool rilevata = std::any_of(punti.begin(), punti.end(), [](const RPSez& p) {
        return DelTerreno(p) && p.Rilevato() && !p.SullAsse();
    });
    if (rilevata) SpostaAsseTerreno(punti, posto, scarto);
    ElementoPercorso& testa = sezione.Testa;
    for (RPSez& p : punti) {
        if (rilevata && DelTerreno(p)) {
            if (p.SullAsse()) testa.VC.Quota = p.Quota;
        } else if (rilevata && misurato(p)) {
            p.DAsse = NuovaDistanza(p, posto, scarto);
            if (std::abs(p.DAsse) < Fermo) p.DAsse = 0;
        } else if (p.Rilevato()) {
            const Punto nuovo = posto.In(p.DAsse);
            p.Est = nuovo.Est, p.Nord = nuovo.Nord;
        }
    }
    const double aSinistra = Lunghezza(Punto(testa.VI) - Punto(testa.VC)),
                 aDestra = Lunghezza(Punto(testa.VF) - Punto(testa.VC));
    Sposta(testa.VI, posto.In(-aSinistra));
    Sposta(testa.VF, posto.In(aDestra));
    Sposta(testa.VC, posto.Asse);
}

// The line along which the ground of a section was surveyed, from left to right.
std::optional<Segmento> LineaDelTerreno(const RSez& sezione) {
    const RPSez *primo = nullptr, *ultimo = nullptr;
    for (const RPSez& p : sezione.Punti) {
        if (!DelTerreno(p) || !p.Rilevato() || p.SullAsse()) continue;
        if (!primo || p.DAsse < primo->DAsse) primo = &p;
        if (!ultimo || p.DAsse > ultimo->DAsse) ultimo = &p;
    }
    if (!primo || Lunghezza(ultimo->InPianta() - primo->InPianta()) < 1) return {};
    return Segmento{primo->InPianta(), ultimo->InPianta()};
}

// After several changes the former place is the one where the ground was measured on this axis: near, or
// where the axis is square to it.
Asse::Proiezione DoveFuMisurato(const RSez& sezione, const Asse& nuovo, const Asse::Proiezione& posto) {
    constexpr double Vicino = 1, Squadrato = 1e-4;
    const std::optional<Segmento> linea = LineaDelTerreno(sezione);
    std::optional<Asse::Proiezione> migliore;
    double distanza = HUGE_VAL;
    for (const RPSez& p : sezione.Punti) {
        if (!DelTerreno(p) || !p.Rilevato() || !p.Quota || p.Autore() == AutorePunto::Interpolato) continue;
        const double lontano = Lunghezza(p.InPianta() - posto.Punto);
        const auto suo = lontano < distanza ? nuovo.ProiettaVicina(p.InPianta(), Fermo) : std::nullopt;
        if (!suo) continue;
        const Punto lungo = linea ? linea->P2 - linea->P1 : Punto(),
                    destra = Direzione(DirezioneIn(*suo) - PiGreco / 2);
        if (lontano < Vicino || (linea && Scalare(lungo, destra) > (1 - Squadrato) * Lunghezza(lungo)))
            migliore = suo, distanza = lontano;
    }
    return migliore.value_or(posto);
}

// The line along which the ground of a section was surveyed, when it crosses the axis at a slant.
struct Obliquo {
    Segmento Linea;
    Punto ADestra;  // along the section, where that lies as its ground does
};
std::optional<Obliquo> TerrenoObliquo(const RSez& sezione, double direzioneAsse) {
    constexpr double Dritto = 0.01, ComeLaTraccia = 0.01, Accanto = 0.05;
    // The axis may have turned below a section that was square to it.
    constexpr double AsseGirato = 0.1;
    const std::optional<Segmento> terreno = LineaDelTerreno(sezione);
    if (!terreno) return {};
    const Segmento& linea = *terreno;
    const Punto lungo = linea.P2 - linea.P1, traccia = Punto(sezione.Testa.VF) - Punto(sezione.Testa.VI);
    if (std::abs(Vettoriale(lungo, Punto(sezione.Testa.VC) - linea.P1)) > Accanto * Lunghezza(lungo))
        return {};
    const bool comeLaTraccia =
        Lunghezza(traccia) < Tolleranza ||
        std::abs(Vettoriale(lungo, traccia)) < ComeLaTraccia * Lunghezza(lungo) * Lunghezza(traccia);
    const double storto = std::abs(Scalare(lungo, Direzione(direzioneAsse))) / Lunghezza(lungo);
    if (storto < (comeLaTraccia ? Dritto : AsseGirato)) return {};
    const Punto verso = Lunghezza(traccia) < Tolleranza ? lungo : traccia;
    return Obliquo{linea, comeLaTraccia ? verso * (1 / Lunghezza(verso)) : Punto{}};
}

// Where the ground, or its line as far again to both sides, crosses the axis: nearest to where it did.
std::optional<Asse::Proiezione> SulTerreno(const Segmento& linea, Punto era, double direzione,
                                           const Asse& asse, const IncrociAsse& incroci) {
    const Punto lungo = linea.P2 - linea.P1;
    std::optional<Asse::Proiezione> migliore;
    for (const IncrociAsse::Incrocio& i : incroci.Trova({linea.P1 - lungo, linea.P2 + lungo})) {
        const double distanza = Lunghezza(i.Punto - era);
        if (FraDirezioni(i.Direzione, direzione) >= PiGreco / 2 || (migliore && distanza >= migliore->Scarto))
            continue;
        if (const Asse::Pezzo* dove = asse.Trova(i.Progressiva))
            migliore = {i.Progressiva, i.Punto, distanza, dove};
    }
    return migliore;
}

// Of a vertex only when it belongs to the grade line alone: a corner stays where the next curve looks for it.
bool SegueLAsse(const ElementoPercorso& e, const Asse& vecchio) {
    constexpr double Angolo = 0.01;
    if (e.Tipo != Elemento::Vertice) return true;
    if (e.Liv != 1 || !vecchio.ProiettaVicina(e.VC, Fermo)) return false;
    const std::vector<Asse::Pezzo>& pezzi = vecchio.Pezzi();
    return std::none_of(pezzi.begin() + 1, pezzi.end(), [&e](const Asse::Pezzo& p) {
        return Lunghezza(p.Piano.Inizio() - Punto(e.VC)) < Angolo;
    });
}

// The end with which somebody goes: a corner with its own, all others only by so little that nobody sees it.
const CambioAsse::Capo* ConIlCapo(const ElementoPercorso& e, const CambioAsse& cambio, const Percorso& dopo) {
    const auto giunto = [](const Asse& asse, Punto p) {
        return std::ranges::any_of(asse.Pezzi(), [p](const Asse::Pezzo& z) {
            return Lunghezza(z.Piano.Inizio() - p) < StessoPosto ||
                   Lunghezza(z.Piano.Fine() - p) < StessoPosto;
        });
    };
    for (const CambioAsse::Capo& capo : cambio.Capi) {
        if (Lunghezza(Punto(e.VC) - capo.Era.Punto) > Fermo) continue;
        // Where pieces have come or gone the corner stays.
        const bool angolo = e.Tipo == Elemento::Vertice && !VerticeIn(dopo, e.Tratto, capo.Ora.Punto) &&
                            !giunto(cambio.Vecchio, capo.Ora.Punto) && !giunto(cambio.Nuovo, capo.Era.Punto);
        if (angolo || (capo.MossoAppena() && capo.OltreIlNuovo(capo.Era.Progressiva) > Tolleranza))
            return &capo;
    }
    return nullptr;
}

// A stretch that runs now where it didn't before takes over who has lost the axis of his own.
const CambioAsse* ChiLoPrende(const Asse::Proiezione& era, int tratto, const CambiAsse& cambi) {
    for (const auto& [altro, cambio] : cambi) {
        const auto piede = cambio.Nuovo.ProiettaVicina(era.Punto, CambioAsse::MezzaLarghezza);
        if (altro != tratto && piede && FraDirezioni(DirezioneIn(*piede), DirezioneIn(era)) < PiGreco / 4 &&
            !PiedeOCapo(cambio.Vecchio, era.Punto, CambioAsse::MezzaLarghezza))
            return &cambio;
    }
    return nullptr;
}

// Where a record of the road goes; nothing for those that don't follow the axis.
struct Arrivo {
    int Tratto;
    Asse::Proiezione Posto;
    const CambioAsse::Capo* ColCapo = nullptr;
    bool Aspetta = false;
};
std::optional<Arrivo> DoveVa(const ElementoPercorso& e, const Asse::Proiezione& era, const CambiAsse& cambi,
                             const Percorso& dopo) {
    const CambioAsse& cambio = cambi.at(e.Tratto);
    if (cambio.NelBuco(era)) return {};
    if (const CambioAsse::Capo* capo = ConIlCapo(e, cambio, dopo)) return Arrivo{e.Tratto, capo->Ora, capo};
    if (!cambio.Aspetta(era))
        return SegueLAsse(e, cambio.Vecchio) ? std::optional(Arrivo{e.Tratto, cambio.Arriva(era)})
                                             : std::nullopt;
    if (const CambioAsse* altro = ChiLoPrende(era, e.Tratto, cambi))
        return Arrivo{altro->Tratto, *altro->Nuovo.ProiettaVicina(era.Punto, CambioAsse::MezzaLarghezza)};
    return Arrivo{e.Tratto, cambio.Arriva(era), nullptr, true};
}

// The ground of a section may know its place better. False: its line misses the axis, and it stands beside
// that now, which whoever stores the road asks about.
bool CercaSulTerreno(Arrivo& arrivo, const RSez& sezione, const Asse::Proiezione& era,
                     const std::optional<Obliquo>& obliquo, const CambioAsse& cambio,
                     std::map<int, IncrociAsse>& incroci) {
    if (arrivo.ColCapo || arrivo.Tratto != cambio.Tratto || (obliquo && arrivo.Aspetta)) return true;
    if (!obliquo) {
        arrivo.Posto =
            DoveFuMisurato(sezione, arrivo.Aspetta ? cambio.Prolungato : cambio.Nuovo, arrivo.Posto);
        return true;
    }
    const IncrociAsse& suoi = incroci.try_emplace(cambio.Tratto, cambio.Nuovo).first->second;
    const auto suo = SulTerreno(obliquo->Linea, era.Punto, DirezioneIn(era), cambio.Nuovo, suoi);
    if (suo) arrivo.Posto = *suo;
    return suo.has_value();
}

// With the vertical curve of a vertex.
void Colloca(Percorso& percorso, ElementoPercorso& e, Punto era, const Arrivo& arrivo) {
    const int eraDi = e.Tratto;
    for (ElementoPercorso& altro : percorso) {
        const bool curva =
            altro.Altimetrico() && altro.Tratto == eraDi && Lunghezza(Punto(altro.VC) - era) < Tolleranza;
        if (&altro != &e && !curva) continue;
        Sposta(altro.VC, arrivo.Posto.Punto);
        altro.Tratto = arrivo.Tratto, altro.Progres = arrivo.Posto.Progressiva - (curva ? altro.Tangente : 0);
    }
}

// An end that has hardly moved takes along what stands at it. What was measured there is no further from the
// axis than it was, and the grade line as steep.
void PortaColCapo(ElementoPercorso& e, const CambioAsse::Capo& capo, const Percorso& prima) {
    const Punto passo = capo.Ora.Punto - Punto(e.VC);
    for (CapoElemento* c : {&e.VI, &e.VF})
        if (Punto(*c) != Punto()) Sposta(*c, Punto(*c) + passo);
    if (e.Liv != 1 || e.Tipo == Elemento::Vertice) return;
    const Livelletta linea(prima, e.Tratto);
    const auto era = QuotaFraIVertici(linea.Vertici(), capo.Era.Progressiva),
               ora = QuotaFraIVertici(linea.Vertici(), capo.Posto);
    if (era && ora && e.QProg) *e.QProg += *ora - *era;
}

}  // namespace

void PortaSezioniSullAsse(const Percorso& prima, Percorso& dopo, const ListaTronchi& tronchi,
                          PuntiSezione& punti, const ListaStrati& strati) {
    CambiAsse cambi;
    for (const ElementoPercorso& e : dopo) cambi.try_emplace(e.Tratto, prima, dopo, e.Tratto);
    std::map<int, IncrociAsse> incroci;  // of the new axes, for sections at a slant
    ListaSezioni sezioni = CaricaSezioni(dopo, punti), spostate;
    const PuntiMisurati misurato(punti, strati);
    auto sezione = sezioni.begin();
    for (ElementoPercorso& e : dopo) {
        RSez* const sua = e.Tipo == Elemento::Sezione ? &*sezione++ : nullptr;
        const CambioAsse& cambio = cambi.at(e.Tratto);
        const std::optional<Asse::Proiezione> era = e.Puntuale() ? cambio.DoveEra(e) : std::nullopt;
        std::optional<Arrivo> arrivo = era ? DoveVa(e, *era, cambi, dopo) : std::nullopt;
        if (!arrivo) continue;
        const Asse::Proiezione& posto = arrivo->Posto;
        const bool suoTratto = arrivo->Tratto == e.Tratto;
        const auto mosso = [&] { return Lunghezza(posto.Punto - era->Punto) >= Fermo; };
        // Where the axis turns about a section, this turns too.
        const bool girata = sua && suoTratto && !arrivo->Aspetta && !cambio.StessaDirezione(*era, posto);
        if (suoTratto && !arrivo->Aspetta && !mosso() && !girata) continue;
        const std::optional<Obliquo> obliquo = sua ? TerrenoObliquo(*sua, DirezioneIn(*era)) : std::nullopt;
        if (sua && !CercaSulTerreno(*arrivo, *sua, *era, obliquo, cambio, incroci)) continue;

        const bool conIPunti = sua && (girata || (mosso() && !arrivo->ColCapo));
        if (conIPunti) {
            const Punto aDestra = obliquo && obliquo->ADestra != Punto()
                                      ? obliquo->ADestra
                                      : Direzione(DirezioneIn(posto) - PiGreco / 2);
            Sposta(*sua, {posto.Punto, aDestra}, Scalare(era->Punto - posto.Punto, aDestra), misurato);
            e = sua->Testa;
        } else if (arrivo->ColCapo) {
            PortaColCapo(e, *arrivo->ColCapo, prima);
        } else if (mosso() && e.Gener == DaProiezione) {
            e.VC.Quota.reset();
        }
        Colloca(dopo, e, era->Punto, *arrivo);
        if (conIPunti || (sua && !suoTratto)) sua->Testa = e, spostate.push_back(std::move(*sua));
    }
    PortaAngoliDeiCapi(prima, dopo, cambi);
    if (!spostate.empty()) MettiPuntiSezioni(punti, spostate);
    OrdinaProfilo(dopo);
    ScriviProgressive(dopo, tronchi);
    CorreggiOrdineElementi(dopo);
    RiportaSullaLivelletta(dopo);
}
