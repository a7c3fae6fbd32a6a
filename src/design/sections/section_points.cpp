#include "design/sections/section_points.h"

#include <map>

#include "cad/geometry/elevations.h"
#include "cad/geometry/intersections.h"
#include "design/route/point_order.h"
#include "jobs/measured_layers.h"
#include "platform/text.h"
#include "platform/translate.h"

std::vector<PuntiStrato> DividiPerStrato(PuntiSezione punti, const ListaStrati& strati) {
    std::vector<PuntiStrato> divisi;
    for (const RPSez& punto : punti)
        if (IndiceStrato(strati, punto.Strato) < 0 &&
            std::none_of(divisi.begin(), divisi.end(),
                         [&](const PuntiStrato& s) { return s.Codice == punto.Strato; }))
            divisi.push_back({punto.Strato});
    for (const RStrato& s : strati) divisi.push_back({s.Codice, s.Tipo, s.StratoRif, {}});
    for (RPSez& punto : punti)
        std::find_if(divisi.begin(), divisi.end(), [&](const PuntiStrato& s) {
            return s.Codice == punto.Strato;
        })->Punti.push_back(std::move(punto));
    return divisi;
}

PuntiSezione Riunisci(std::vector<PuntiStrato> strati) {
    PuntiSezione punti;
    for (PuntiStrato& strato : strati)
        punti.insert(punti.end(), std::make_move_iterator(strato.Punti.begin()),
                     std::make_move_iterator(strato.Punti.end()));
    return punti;
}

static void Disponi(PuntiSezione& punti, const std::vector<size_t>& ordine) {
    PuntiSezione ordinati;  // points are large
    ordinati.reserve(punti.size());
    for (const size_t i : ordine) ordinati.push_back(std::move(punti[i]));
    punti = std::move(ordinati);
}

static void DisponiPerDistanza(PuntiSezione& punti, const std::vector<double>& distanze) {
    const auto prima = [&](double distanza, size_t i) { return distanza + Tolleranza < distanze[i]; };
    std::vector<size_t> ordine;
    ordine.reserve(punti.size());
    for (size_t i = 0; i < punti.size(); ++i)
        ordine.insert(std::upper_bound(ordine.begin(), ordine.end(), distanze[i], prima), i);
    Disponi(punti, ordine);
}

// The points of a wall that was built stand where it begins, and with it goes what was computed on it.
static std::vector<PuntoInLista> Elenco(const PuntiSezione& punti) {
    std::vector<PuntoInLista> elenco;
    elenco.reserve(punti.size());
    for (const RPSez& p : punti) elenco.push_back({p.DAsse, p.Quota, false, MessoSullAsse(p)});
    for (size_t i = 0, muro = punti.size(); i < punti.size(); ++i) {
        if (punti[i].Blocco == BloccoMuro) {
            for (size_t j = muro + 1; j <= i && muro < i; ++j)
                elenco[j].Distanza = elenco[muro].Distanza, elenco[j].ConPrima = true;
            muro = std::min(muro, i);
        } else if (punti[i].Autore() != AutorePunto::Calcolato) {
            muro = punti.size();
        }
    }
    return elenco;
}

void OrdinaPerDistanza(PuntiSezione& punti) {
    std::vector<double> distanze;
    distanze.reserve(punti.size());
    for (const RPSez& p : punti) distanze.push_back(p.DAsse);
    DisponiPerDistanza(punti, distanze);
}

// Two points of a layer at one place are one for the table. What was measured or typed stays.
static void TogliDoppi(PuntiSezione& punti) {
    for (size_t i = 0; i < punti.size(); ++i)
        for (size_t j = i + 1; j < punti.size() && punti[j].DAsse < punti[i].DAsse + StessoPosto;) {
            if (punti[j].Strato != punti[i].Strato || !StessoPuntoInSezione(punti[i], punti[j])) {
                ++j;
                continue;
            }
            if (punti[i].Autore() == AutorePunto::Calcolato) std::swap(punti[i], punti[j]);
            punti.erase(punti.begin() + std::ptrdiff_t(j));
        }
}

void OrdinaPerTabella(PuntiSezione& punti) {
    struct Ultimo {
        const RPSez* Punto;
        double Posto;
    };
    std::map<int, Ultimo> ultimi;  // by layer
    std::vector<double> posti;
    posti.reserve(punti.size());
    for (const RPSez& p : punti) {
        const auto [prima, nuovo] = ultimi.try_emplace(p.Strato, Ultimo{&p, p.DAsse});
        const RPSez& altro = *prima->second.Punto;
        const bool pende = !nuovo && p.Quota && altro.Quota && p.Blocco != BloccoMuro &&
                           p.DAsse < prima->second.Posto && Ripido(PostoInSezione(altro), PostoInSezione(p));
        prima->second = {&p, pende ? prima->second.Posto : p.DAsse};
        posti.push_back(prima->second.Posto);
    }
    DisponiPerDistanza(punti, posti);
    TogliDoppi(punti);
}

void OrdinaPerDistanza(PuntiSezione& punti, const ListaStrati& strati) {
    std::vector<PuntiStrato> divisi = DividiPerStrato(std::move(punti), strati);
    std::vector<double> posti;
    for (PuntiStrato& strato : divisi) {
        strato.Ordina();
        const std::vector<double> suoi = strato.Posti();
        posti.insert(posti.end(), suoi.begin(), suoi.end());
    }
    punti = Riunisci(std::move(divisi));
    DisponiPerDistanza(punti, posti);
}

std::vector<double> PuntiStrato::Posti() const {
    std::vector<double> posti;
    posti.reserve(Punti.size());
    if (DaOrdinare()) {
        for (const PuntoInLista& p : Elenco(Punti))
            posti.push_back(posti.empty() ? p.Distanza : std::max(posti.back(), p.Distanza));
        return posti;
    }
    for (size_t i = 0, inizio = 0; i < Punti.size(); ++i) {
        posti.push_back(Punti[inizio].DAsse);
        if (i > inizio + 1 && StessoPuntoInSezione(Punti[i], Punti[inizio])) inizio = i + 1;
    }
    return posti;
}

bool MessoSullAsse(const RPSez& p) {
    const AutorePunto autore = p.Autore();
    return p.SullAsse() && (autore == AutorePunto::Livelletta || autore == AutorePunto::Interpolato ||
                            (p.Strato == StratoProgetto && autore == AutorePunto::Utente && !p.Quota));
}

static bool VaADestra(const std::vector<PuntoInLista>& elenco) {
    return std::ranges::adjacent_find(elenco, [](const PuntoInLista& a, const PuntoInLista& b) {
               return a.Distanza > b.Distanza + Tolleranza;
           }) == elenco.end();
}

bool PuntiStrato::Ordina() {
    if (!DaOrdinare()) return false;
    const std::vector<PuntoInLista> elenco = Elenco(Punti);
    if (VaADestra(elenco)) return false;
    const std::vector<size_t> ordine = OrdinaDaSinistra(elenco).Punti;
    if (std::ranges::is_sorted(ordine)) return false;
    Disponi(Punti, ordine);
    return true;
}

// Two pieces of it, other than neighbours, pass through each other.
static bool Incrociata(const std::vector<Punto>& linea) {
    const auto daiDueLati = [](Punto a, Punto b, Punto c, Punto d) {
        return Vettoriale(b - a, c - a) * Vettoriale(b - a, d - a) < 0;
    };
    for (size_t i = 3; i < linea.size(); ++i)
        for (size_t j = 1; j + 1 < i; ++j)
            if (daiDueLati(linea[i - 1], linea[i], linea[j - 1], linea[j]) &&
                daiDueLati(linea[j - 1], linea[j], linea[i - 1], linea[i]))
                return true;
    return false;
}

bool PuntiStrato::OrdineIncerto() const {
    const std::vector<Punto> linea = LineaStrato(Punti, Codice);
    if (DaOrdinare()) {
        const std::vector<PuntoInLista> elenco = Elenco(Punti);
        // Without a step nothing can stand upside down, and what was built stands as it was meant.
        if (VaADestra(elenco) && (std::ranges::adjacent_find(linea, Ripido) == linea.end() ||
                                  std::ranges::any_of(Punti, SegueIlProgetto)))
            return false;
        return OrdinaDaSinistra(elenco).Incerto;
    }
    if (Tipo != TipoStruttura) return Incrociata(linea);
    return std::ranges::any_of(Contorni(linea), [](Anello contorno) {
        constexpr double Nulla = 0.0005;  // as areas are printed
        contorno.push_back(contorno.front());
        return std::abs(AreaAnello(contorno)) < Nulla || Incrociata(contorno);
    });
}

QStringList OrdiniIncerti(const std::vector<PuntiStrato>& divisi, const ListaStrati& strati) {
    QStringList incerti;
    for (const PuntiStrato& s : divisi)
        if (s.OrdineIncerto())
            incerti += Componi(Traduci("ATTENZIONE! L'ordine dei punti sullo strato %s non è certo"),
                               {NomeStrato(strati, s.Codice)});
    return incerti;
}

void RaggruppaPerStrato(PuntiSezione& punti, const ListaStrati& strati) {
    punti = Riunisci(DividiPerStrato(std::move(punti), strati));
}

void OrdinaPuntiSezione(PuntiSezione& punti, const ListaStrati& strati) {
    std::vector<PuntiStrato> divisi = DividiPerStrato(std::move(punti), strati);
    for (PuntiStrato& strato : divisi) strato.Ordina();
    punti = Riunisci(std::move(divisi));
}

std::vector<Punto> LineaStrato(const PuntiSezione& punti, int strato) {
    std::vector<Punto> linea;
    for (const RPSez& p : punti)
        if (p.Strato == strato && p.Quota) linea.push_back(PostoInSezione(p));
    return linea;
}

double DistanzaDaLinea(const std::vector<Punto>& linea, Punto punto) {
    double distanza = HUGE_VAL;
    for (size_t i = 1; i < linea.size(); ++i)
        distanza = std::min(distanza, DistanzaPuntoSegmento(punto, {linea[i - 1], linea[i]}));
    return distanza;
}

// aperto: gets what doesn't come back.
static std::vector<Anello> Chiusi(const std::vector<Punto>& linea, Anello& aperto) {
    std::vector<Anello> contorni;
    for (const Punto p : linea) {
        aperto.push_back(p);
        if (aperto.size() > 2 && Lunghezza(p - aperto.front()) < StessoPosto)
            contorni.push_back(std::exchange(aperto, {}));
    }
    return contorni;
}

std::vector<Anello> Contorni(const std::vector<Punto>& linea) {
    Anello aperto;
    std::vector<Anello> contorni = Chiusi(linea, aperto);
    if (aperto.size() > 2) contorni.push_back(std::move(aperto));
    return contorni;
}

size_t PuntiAperti(const std::vector<Punto>& linea) {
    Anello aperto;
    Chiusi(linea, aperto);
    return aperto.size();
}

double QuotaOltre(const std::vector<Punto>& linea, double distanza) {
    constexpr double Ripetuto = 0.05;
    const bool prima = distanza < linea.front().Est;
    const Punto estremo = prima ? linea.front() : linea.back();
    const auto altro = [estremo](Punto p) { return Lunghezza(p - estremo) > Ripetuto; };
    const Punto* dentro = nullptr;
    if (prima) {
        if (const auto p = std::ranges::find_if(linea, altro); p != linea.end()) dentro = &*p;
    } else if (const auto p = std::find_if(linea.rbegin(), linea.rend(), altro); p != linea.rend()) {
        dentro = &*p;
    }
    if (!dentro || Ripido(*dentro, estremo)) return estremo.Nord;
    return std::lerp(dentro->Nord, estremo.Nord, (distanza - dentro->Est) / (estremo.Est - dentro->Est));
}

std::optional<double> QuotaStratoADistanza(const PuntiSezione& punti, int strato, double distanza) {
    const std::vector<Punto> linea = LineaStrato(punti, strato);
    if (linea.empty()) return {};
    const auto qui = [distanza](Punto p) { return StessaDistanza(p.Est, distanza); };
    if (distanza < 0) {
        if (const auto p = std::find_if(linea.begin(), linea.end(), qui); p != linea.end()) return p->Nord;
    } else if (const auto p = std::find_if(linea.rbegin(), linea.rend(), qui); p != linea.rend()) {
        return p->Nord;
    }
    const auto dopo = std::ranges::find_if(linea, [distanza](Punto p) { return p.Est > distanza; });
    if (dopo == linea.begin() || dopo == linea.end()) return QuotaOltre(linea, distanza);
    return InterpolaQuota({dopo[-1].Est, 0, dopo[-1].Nord}, {dopo->Est, 0, dopo->Nord}, {distanza, 0});
}
