#include "design/sections/section_points.h"

#include "cad/geometry/elevations.h"
#include "cad/geometry/intersections.h"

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

static std::vector<double> Distanze(const PuntiSezione& punti) {
    std::vector<double> distanze;
    distanze.reserve(punti.size());
    for (const RPSez& p : punti) distanze.push_back(p.DAsse);
    return distanze;
}

static void Ordina(PuntiSezione& punti, const std::vector<double>& distanze) {
    const auto prima = [&](double distanza, size_t i) { return distanza + Tolleranza < distanze[i]; };
    std::vector<size_t> ordine;  // points are large
    ordine.reserve(punti.size());
    for (size_t i = 0; i < punti.size(); ++i)
        ordine.insert(std::upper_bound(ordine.begin(), ordine.end(), distanze[i], prima), i);
    PuntiSezione ordinati;
    ordinati.reserve(punti.size());
    for (const size_t i : ordine) ordinati.push_back(std::move(punti[i]));
    punti = std::move(ordinati);
}

void OrdinaPerDistanza(PuntiSezione& punti) {
    Ordina(punti, Distanze(punti));
}

void OrdinaPerDistanza(PuntiSezione& punti, const ListaStrati& strati) {
    std::vector<PuntiStrato> divisi = DividiPerStrato(std::move(punti), strati);
    std::vector<double> posti;
    for (PuntiStrato& strato : divisi) {
        strato.GiraGradini();
        const std::vector<double> suoi = strato.Posti();
        posti.insert(posti.end(), suoi.begin(), suoi.end());
    }
    punti = Riunisci(std::move(divisi));
    Ordina(punti, posti);
}

std::vector<double> PuntiStrato::Posti() const {
    std::vector<double> distanze = Distanze(Punti);
    if (!DaOrdinare()) {
        for (size_t i = 0, inizio = 0; i < Punti.size(); ++i) {
            distanze[i] = distanze[inizio];
            const bool chiuso = i > inizio + 1 && StessaDistanza(Punti[i].DAsse, Punti[inizio].DAsse) &&
                                Punti[i].Quota == Punti[inizio].Quota;
            if (chiuso) inizio = i + 1;
        }
        return distanze;
    }
    // With a wall goes what was computed on it.
    for (size_t i = 0, muro = Punti.size(); i < Punti.size(); ++i) {
        if (Punti[i].Blocco == BloccoMuro) {
            if (muro < i) std::fill(distanze.begin() + muro, distanze.begin() + i + 1, distanze[muro]);
            muro = std::min(muro, i);
        } else if (Punti[i].Autore() != AutorePunto::Calcolato) {
            muro = Punti.size();
        }
    }
    return distanze;
}

bool MessoSullAsse(const RPSez& p) {
    const AutorePunto autore = p.Autore();
    return p.SullAsse() && (autore == AutorePunto::Livelletta || autore == AutorePunto::Interpolato ||
                            (p.Strato == StratoProgetto && autore == AutorePunto::Utente && !p.Quota));
}

void PuntiStrato::GiraGradini() {
    if (!DaOrdinare()) return;
    const std::vector<double> posti = Posti();
    if (std::ranges::is_sorted(posti)) return;
    std::vector<size_t> scritti;
    for (size_t i = 0; i < Punti.size(); ++i)
        if (!MessoSullAsse(Punti[i])) scritti.push_back(i);
    double piuASinistra = HUGE_VAL;  // of those before
    for (size_t da = 0, fino = 0; da < scritti.size(); da = fino) {
        const double qui = posti[scritti[da]];
        bool muro = false;
        for (fino = da; fino < scritti.size() && StessaDistanza(posti[scritti[fino]], qui); ++fino)
            muro |= Punti[scritti[fino]].Blocco == BloccoMuro;
        const bool daDestra =
            da > 0 ? piuASinistra > qui : fino < scritti.size() && posti[scritti[fino]] < qui;
        piuASinistra = std::min(piuASinistra, qui);
        if (!daDestra || muro) continue;
        for (size_t a = da, b = fino - 1; a < b; ++a, --b) std::swap(Punti[scritti[a]], Punti[scritti[b]]);
    }
}

bool PuntiStrato::OrdinaScritti() {
    GiraGradini();
    return Ordina();
}

bool PuntiStrato::Ordina() {
    if (!DaOrdinare()) return false;
    const std::vector<double> distanze = Posti();
    const auto indietro = [](double a, double b) { return a > b + Tolleranza; };
    if (std::adjacent_find(distanze.begin(), distanze.end(), indietro) == distanze.end()) return false;
    ::Ordina(Punti, distanze);
    return true;
}

void RaggruppaPerStrato(PuntiSezione& punti, const ListaStrati& strati) {
    punti = Riunisci(DividiPerStrato(std::move(punti), strati));
}

void OrdinaPuntiSezione(PuntiSezione& punti, const ListaStrati& strati) {
    std::vector<PuntiStrato> divisi = DividiPerStrato(std::move(punti), strati);
    for (PuntiStrato& strato : divisi) strato.OrdinaScritti();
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
        if (aperto.size() > 2 && Lunghezza(p - aperto.front()) < Tolleranza)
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

std::optional<double> QuotaStratoADistanza(const PuntiSezione& punti, int strato, double distanza) {
    const std::vector<Punto> linea = LineaStrato(punti, strato);
    if (linea.empty()) return {};
    const auto qui = [distanza](Punto p) { return StessaDistanza(p.Est, distanza); };
    if (distanza < 0) {
        if (const auto p = std::find_if(linea.begin(), linea.end(), qui); p != linea.end()) return p->Nord;
    } else if (const auto p = std::find_if(linea.rbegin(), linea.rend(), qui); p != linea.rend()) {
        return p->Nord;
    }
    if (linea.size() == 1) return linea[0].Nord;
    const auto dopo =
        std::find_if(linea.begin() + 1, linea.end() - 1, [distanza](Punto p) { return p.Est > distanza; });
    return InterpolaQuota({dopo[-1].Est, 0, dopo[-1].Nord}, {dopo->Est, 0, dopo->Nord}, {distanza, 0});
}
