#include "design/sections/section_points.h"

#include "cad/geometry/elevations.h"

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

void OrdinaPerDistanza(PuntiSezione& punti) {
    const auto prima = [](double distanza, const RPSez* p) { return distanza + Tolleranza < p->DAsse; };
    std::vector<RPSez*> ordine;  // points are large
    ordine.reserve(punti.size());
    for (RPSez& p : punti) ordine.insert(std::upper_bound(ordine.begin(), ordine.end(), p.DAsse, prima), &p);
    PuntiSezione ordinati;
    ordinati.reserve(punti.size());
    for (RPSez* p : ordine) ordinati.push_back(std::move(*p));
    punti = std::move(ordinati);
}

void RaggruppaPerStrato(PuntiSezione& punti, const ListaStrati& strati) {
    punti = Riunisci(DividiPerStrato(std::move(punti), strati));
}

void OrdinaPuntiSezione(PuntiSezione& punti, const ListaStrati& strati) {
    std::vector<PuntiStrato> divisi = DividiPerStrato(std::move(punti), strati);
    for (PuntiStrato& strato : divisi)
        if (strato.DaOrdinare()) OrdinaPerDistanza(strato.Punti);
    punti = Riunisci(std::move(divisi));
}

std::vector<Punto> LineaStrato(const PuntiSezione& punti, int strato) {
    std::vector<Punto> linea;
    for (const RPSez& p : punti)
        if (p.Strato == strato && p.Quota) linea.push_back(PostoInSezione(p));
    return linea;
}

std::vector<Anello> Contorni(const std::vector<Punto>& linea) {
    std::vector<Anello> contorni;
    Anello aperto;
    for (const Punto p : linea) {
        aperto.push_back(p);
        if (aperto.size() > 2 && Lunghezza(p - aperto.front()) < Tolleranza)
            contorni.push_back(std::exchange(aperto, {}));
    }
    if (aperto.size() > 2) contorni.push_back(std::move(aperto));
    return contorni;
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
