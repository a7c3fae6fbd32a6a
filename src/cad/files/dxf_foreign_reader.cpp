#include "cad/files/dxf_curves.h"
#include "cad/files/dxf_entities.h"

// Entities that we don't have, as the nearest ones that we have.

// A filled triangle or quadrangle, its last two corners the other way round.
bool LeggiSolido(ContestoDxf& c, InfoEntita& e) {
    const GruppiDxf& g = c.Gruppi;
    PartiEntita& parti = e.ModificaParti();
    parti.Tratteggio = TratteggioPieno;
    parti.ColoreRiempimento = e.Colore;
    std::vector<Punto3> angoli;
    for (const int i : {0, 1, 3, 2})
        if (g.Ha(10 + i)) angoli.push_back(g.Punto(i, c.QuotaMancante()));
    return ChiudiFaccia(parti, angoli);
}

bool LeggiSpline(ContestoDxf& c, InfoEntita& e) {
    SplineDxf spline;
    std::vector<Punto3> passaggi;  // where the curve goes through; some programs give nothing else
    spline.Grado = c.Gruppi.Intero(71, 3);
    for (const auto& [codice, valore] : c.Gruppi.Tutti()) {
        const auto coordinata = [&c, codice = codice, valore = valore](std::vector<Punto3>& punti,
                                                                       int primo) {
            if (codice == primo) punti.push_back({c.Coppie.Reale(valore), 0, 0});
            if (punti.empty()) return;
            if (codice == primo + 10) punti.back().Nord = c.Coppie.Reale(valore);
            if (codice == primo + 20) punti.back().Quota = c.Coppie.Reale(valore);
        };
        coordinata(spline.Controlli, 10);
        coordinata(passaggi, 11);
        if (codice == 40) spline.Nodi.push_back(c.Coppie.Reale(valore));
        if (codice == 41) spline.Pesi.push_back(c.Coppie.Reale(valore));
    }
    std::vector<Punto3> curva = PuntiSpline(spline);
    const bool chiusa = c.Gruppi.Intero(70) & 1;
    if (chiusa && !passaggi.empty()) passaggi.push_back(passaggi.front());
    if (curva.empty())
        curva = PuntiCurvaPassante(std::move(passaggi), c.Gruppi.Punto(2, 0), c.Gruppi.Punto(3, 0));
    for (const Punto3& p : curva) e.ModificaParti().Vertici.push_back({p, 0, e.Layer, e.TipoLinea, e.Colore});
    if (e.Vertici().size() < 2) return false;
    c.Trasforma(SplineComePolilinee);
    return true;
}

bool LeggiDirettrice(ContestoDxf& c, InfoEntita& e) {
    std::vector<Vertice>& vertici = e.ModificaParti().Vertici;
    for (const auto& [codice, valore] : c.Gruppi.Tutti()) {
        if (codice == 10)
            vertici.push_back({{c.Coppie.Reale(valore), 0, 0}, 0, e.Layer, e.TipoLinea, e.Colore});
        if (vertici.empty()) continue;
        if (codice == 20) vertici.back().Nord = c.Coppie.Reale(valore);
        if (codice == 30) vertici.back().Quota = c.Coppie.Reale(valore);
    }
    if (vertici.size() < 2) return false;
    c.Trasforma(TESTO("direttrici, che diventano polilinee"));
    return true;
}

// Its lines and its text stand ready in a block of their own, all with the coordinates of its plane, which
// lies as high as the text. Copies share it.
bool LeggiQuotatura(ContestoDxf& c, InfoEntita& e) {
    const GruppiDxf& g = c.Gruppi;
    e.Punto2 = {1, 1, 1};
    e.ModificaParti().Testo = c.Testi.Nome(g.Testo(2));
    if (c.NeiBlocchi ? e.Testo().isEmpty() : !c.Esito.disegno.CercaBlocco(e.Testo())) return false;
    const PianoDxf piano(g);
    e.Punto1 = {g.Reale(12), g.Reale(22), piano.Orizzontale() ? 0 : g.Reale(31)};
    c.SuPiani.Posa(e, piano);
    ColoraInserimento(c, e);
    c.Trasforma(TESTO("quotature, che diventano blocchi"));
    return true;
}
