#include "cad/edit/stretch.h"

#include <cstring>

#include "cad/aids/entity_finder.h"
#include "cad/entities/extents.h"
#include "cad/entities/kinds.h"
#include "cad/entities/operation.h"

namespace {

class Stiratore {
 public:
    Stiratore(const Disegno& disegno, const std::vector<Riquadro>& finestre, Punto di)
        : Disegno_(disegno), Finestre(finestre), Trasf(Trasformazione::Sposta({di, 0})) {}

    bool Dentro(Punto p) const {
        return std::any_of(Finestre.begin(), Finestre.end(),
                           [&](const Riquadro& r) { return r.Contiene(p); });
    }
    bool AttributoDentro(const InfoEntita& e) const {
        const std::vector<InfoEntita>& attributi = e.Parti().Attributi;
        return std::any_of(attributi.begin(), attributi.end(),
                           [&](const InfoEntita& a) { return Dentro(a.Punto1); });
    }

    // The block itself: its attributes can move alone.
    bool BloccoDentro(const InfoEntita& inserimento) const {
        if (Dentro(inserimento.Punto1)) return true;
        const Riquadro tutto = RiquadroEntita(SenzaAttributi(inserimento), Disegno_);
        return std::ranges::any_of(Finestre, [&](const Riquadro& r) { return r.Contiene(tutto); });
    }
    bool BloccoSoloToccato(const InfoEntita& e) const {
        return e.Tipo == 'K' && !BloccoDentro(e) && std::ranges::any_of(Finestre, [&](const Riquadro& r) {
                   return HaPezziIn(r, SenzaAttributi(e), Disegno_);
               });
    }
    bool CurvaDentro(const InfoEntita& e) const {
        if (e.Tipo == 'C' || e.Angolo2 - e.Angolo1 > 2 * PiGreco - Tolleranza) return Dentro(e.Punto1);
        const auto unEstremo = [&](const auto& c) { return Dentro(c.In(c.Inizio)) || Dentro(c.In(c.Fine)); };
        return e.Tipo == 'A' ? unEstremo(e.ComeArco()) : unEstremo(e.ComeEllisse());
    }

    void Selezionata(InfoEntita& e) const {
        if (std::strchr("PT", e.Tipo) || (e.Tipo == 'K' && BloccoDentro(e)) ||
            (std::strchr("ACE", e.Tipo) && CurvaDentro(e))) {
            CercaTipo(e.Tipo)->Trasforma(e, Trasf);
        } else if (e.Tipo == 'K') {
            Attributi(e);
        } else if (e.Tipo == 'L') {
            Muovi(e.Punto1), Muovi(e.Punto2);
        } else {
            PartiEntita& parti = e.ModificaParti();
            for (Vertice& v : parti.Vertici) Muovi(v);
            Lati(parti.Lati);
            for (BordoInterno& bordo : parti.BordiInterni) Lati(bordo.Lati);
        }
    }
    void Attributi(InfoEntita& e) const {
        for (InfoEntita& attributo : e.ModificaParti().Attributi)
            if (Dentro(attributo.Punto1)) RigaTesto.Trasforma(attributo, Trasf);
    }

 private:
    static InfoEntita SenzaAttributi(InfoEntita inserimento) {
        inserimento.ModificaParti().Attributi.clear();
        return inserimento;
    }
    void Muovi(Punto3& p) const {
        if (Dentro(p)) p = Trasf(p);
    }
    void Lati(std::vector<Lato>& lati) const {
        for (Lato& lato : lati) Muovi(lato.P1), Muovi(lato.P2);
    }

    const Disegno& Disegno_;
    const std::vector<Riquadro>& Finestre;
    const Trasformazione Trasf;
};

}  // namespace

int StiraEntita(Disegno& disegno, const std::vector<Riquadro>& finestre, Punto di) {
    const Stiratore stiratore(disegno, finestre, di);
    int toccati = 0;
    Operazione op(disegno, Comandi::Stira);
    for (int i = 0; i < disegno.NumeroOggetti(); ++i) {
        const InfoEntita& e = disegno.ListaEntita()[size_t(i)];
        if (disegno.Congelata(e)) continue;
        toccati += e.Selezione && stiratore.BloccoSoloToccato(e);
        if (e.Selezione)
            op.Modifica(i, [&](InfoEntita& scelta) { stiratore.Selezionata(scelta); });
        else if (stiratore.AttributoDentro(e))
            op.Modifica(i, [&](InfoEntita& inserimento) { stiratore.Attributi(inserimento); });
    }
    op.Conferma();
    return toccati;
}

int AttributiInFinestra(const Disegno& disegno, const Riquadro& finestra) {
    const std::vector<Riquadro> finestre{finestra};
    const Stiratore stiratore(disegno, finestre, {});
    return int(
        std::count_if(disegno.ListaEntita().begin(), disegno.ListaEntita().end(), [&](const InfoEntita& e) {
            return !e.Selezione && !disegno.Congelata(e) && stiratore.AttributoDentro(e);
        }));
}
