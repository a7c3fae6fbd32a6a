#include <cstring>

#include "cad/edit/chain.h"
#include "cad/edit/picked_entity.h"
#include "cad/edit/selected_entities.h"
#include "cad/entities/operation.h"
#include "cad/entities/rounded_polyline.h"
#include "cad/geometry/box_tree.h"
#include "cad/geometry/polygon.h"

// Trimming, extending and breaking: the same cuts at different places.

namespace {

// The lines and curves of the selected entities; fills, texts and inserts cut nothing.
class Bordi : public RicevitorePezzi {
 public:
    std::vector<Pezzo> Pezzi;
    Riquadro Zona;  // around all of them

    // Only those within reach.
    explicit Bordi(const Disegno& disegno, const Riquadro* portata = nullptr) {
        for (int i : SelezionateAttive(disegno)) {
            const InfoEntita& e = disegno.ListaEntita()[size_t(i)];
            const Riquadro& riquadro = disegno.Riquadri()[size_t(i)];
            if (!std::strchr("LOACEFR", e.Tipo) || (portata && !portata->Tocca(riquadro))) continue;
            Zona.Allarga(riquadro);
            if (e.Lati().empty())
                VisitaPezzi(e, disegno, *this);
            else
                for (const Lato& lato : e.Lati()) Pezzi.push_back(PezzoSegmento{{lato.P1, lato.P2}});
        }
    }

 private:
    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto&) override {
        Pezzi.push_back(PezzoSegmento{{p1, p2}});
    }
    void SuArco(const PezzoArco& arco, const Aspetto&) override { Pezzi.push_back(arco); }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto&) override { Pezzi.push_back(ellisse); }
};

bool ECatena(const InfoEntita* e) {
    return e && std::strchr(Catena::Tipi, e->Tipo);
}

// Puts the parts in the place of the entity.
bool Sostituisci(Disegno& disegno, int codice, Handle handle, std::vector<InfoEntita> parti) {
    Operazione op(disegno, codice);
    op.Modifica(handle, [&](InfoEntita& e) { e = std::move(parti[0]); });
    for (size_t i = 1; i < parti.size(); ++i) {
        InfoEntita nuova = parti[i].ComeNuova();
        nuova.Selezione = parti[i].Selezione;  // both parts of a cutting edge go on cutting
        op.Aggiungi(std::move(nuova));
    }
    op.Conferma();
    return true;
}

CPolig Figura(const std::vector<Lato>& lati) {
    CPolig figura;
    for (const Lato& lato : lati) figura.Vertici.push_back(lato.P1);
    return figura;
}

// The holes of an area as it gets new ones. They stay apart from each other, so that each square metre counts
// once.
class Fori {
 public:
    explicit Fori(const InfoEntita& area) : Area(area), Esterno(Figura(area.Lati())) {
        for (const BordoInterno& bordo : area.Parti().BordiInterni)
            Elenco.push_back({Figura(bordo.Lati), bordo});
    }

    // Takes what of the figure lies inside the area; false when that is nothing, or would leave nothing.
    bool Aggiungi(const std::vector<Lato>& lati) {
        const CPolig figura = Figura(lati);
        const std::vector<CPolig> dentro = Esterno.CalcolaIntersezione(figura);
        if (dentro.empty() || Esterno.CalcolaDifferenza(figura).empty()) return false;
        const bool tutta = figura.CalcolaDifferenza(Esterno).empty();
        for (const CPolig& parte : dentro) Unisci({parte, {tutta ? lati : LatiDi(parte, lati)}});
        return true;
    }

    std::vector<BordoInterno> Bordi() const {
        std::vector<BordoInterno> bordi;
        for (const Foro& foro : Elenco) bordi.push_back(foro.Bordo);
        return bordi;
    }

 private:
    struct Foro {
        CPolig Figura;
        BordoInterno Bordo;
    };

    void Unisci(Foro nuovo) {
        nuovo.Bordo.TipoLinea = Area.TipoLinea, nuovo.Bordo.Colore = Area.Colore;
        std::erase_if(Elenco, [&](const Foro& altro) {
            if (nuovo.Figura.CalcolaIntersezione(altro.Figura).empty()) return false;
            nuovo.Figura = nuovo.Figura.CalcolaUnione(altro.Figura).front();
            std::vector<Lato> lati = nuovo.Bordo.Lati;
            lati.insert(lati.end(), altro.Bordo.Lati.begin(), altro.Bordo.Lati.end());
            nuovo.Bordo.Lati = LatiDi(nuovo.Figura, std::move(lati));
            return true;
        });
        for (Lato& lato : nuovo.Bordo.Lati) lato.Colore = Area.Colore;
        Elenco.push_back(std::move(nuovo));
    }

    // A figure's border; its corners take their elevations from the sides on which they lie.
    std::vector<Lato> LatiDi(const CPolig& figura, std::vector<Lato> vecchi) const {
        vecchi.insert(vecchi.end(), Area.Lati().begin(), Area.Lati().end());
        std::vector<Pezzo> pezzi;
        std::vector<Riquadro> zone;
        for (const Lato& lato : vecchi) {
            pezzi.push_back(PezzoSegmento{{lato.P1, lato.P2}, lato.P1.Quota, lato.P2.Quota});
            zone.push_back(RiquadroPezzo(pezzi.back()));
        }
        const AlberoRiquadri albero(zone);
        const auto conQuota = [&](Punto p) {
            size_t primo = pezzi.size();
            albero.Visita({p.Est, p.Nord, p.Est, p.Nord}, [&](size_t i) {
                if (i < primo && Distanza2D(p, PuntoVicino(p, pezzi[i])) < 10 * Tolleranza) primo = i;
            });
            return Punto3(p, primo < pezzi.size() ? QuotaIn(p, pezzi[primo]) : SenzaQuota);
        };
        const Anello anello = figura.UnisciInterni();
        std::vector<Lato> lati;
        for (size_t i = 0; i < anello.size(); ++i)
            lati.push_back({conQuota(anello[i]), conQuota(anello[(i + 1) % anello.size()])});
        return lati;
    }

    const InfoEntita Area;
    const CPolig Esterno;
    std::vector<Foro> Elenco;
};

// Areas that lie outside stay, and stay selected.
bool ForaArea(Disegno& disegno, const InfoEntita& area) {
    Fori fori(area);
    std::vector<int> tolte;
    for (int i : SelezionateAttive(disegno)) {
        const InfoEntita& e = disegno.ListaEntita()[size_t(i)];
        if (e.Tipo == 'R' && e.Handle != area.Handle && fori.Aggiungi(e.Lati())) tolte.push_back(i);
    }
    if (tolte.empty()) return false;
    Operazione op(disegno, Comandi::Taglia);
    op.Modifica(area.Handle, [&](InfoEntita& e) { e.ModificaParti().BordiInterni = fori.Bordi(); });
    op.Elimina(tolte);
    op.Conferma();
    return true;
}

}  // namespace

bool TagliaEntita(Disegno& disegno, Handle handle, Punto p) {
    const InfoEntita* e = disegno.Trova(handle);
    if (e && e->Tipo == 'R') return ForaArea(disegno, *e);
    if (!ECatena(e)) return false;
    const Catena catena(ComeSiVede(*e, disegno.Valori));
    const Riquadro portata = disegno.Riquadri()[size_t(disegno.Indice(handle))].ConMargine(StessoPosto);
    const std::vector<double> incroci = catena.Incroci(Bordi(disegno, &portata).Pezzi);
    if (incroci.size() < (catena.Anello() ? 2 : 1)) return false;

    const auto dopo = std::lower_bound(incroci.begin(), incroci.end(), catena.PostoVicino(p));
    const bool primo = dopo == incroci.begin(), ultimo = dopo == incroci.end();
    std::vector<InfoEntita> restano;
    if (catena.Anello()) {
        const double da = ultimo ? incroci.front() : *dopo, a = primo ? incroci.back() : dopo[-1];
        restano = {catena.Parte(da, a > da ? a : a + catena.Fine())};
    } else {
        if (!primo) restano.push_back(catena.Parte(0, dopo[-1]));
        if (!ultimo) restano.push_back(catena.Parte(*dopo, catena.Fine()));
    }
    return Sostituisci(disegno, Comandi::Taglia, handle, std::move(restano));
}

bool EstendiEntita(Disegno& disegno, Handle handle, Punto p) {
    const InfoEntita* e = disegno.Trova(handle);
    if (!ECatena(e)) return false;
    const Catena catena(ComeSiVede(*e, disegno.Valori));
    if (catena.Tratte().empty()) return false;
    const Punto inizio = catena.Tratte().front().In(0), termine = catena.Tratte().back().In(1);
    // A polyline grows at its start only where its first side was picked.
    const bool fine =
        catena.Fine() > 1 ? catena.PostoVicino(p) > 1 : Distanza2D(p, termine) < Distanza2D(p, inizio);
    const Bordi bordi(disegno);
    const std::optional<double> fin = catena.Prolunga(fine, bordi.Pezzi, bordi.Zona);
    if (!fin) return false;
    return Sostituisci(disegno, Comandi::Estendi, handle,
                       {fine ? catena.Parte(0, *fin) : catena.Parte(*fin, catena.Fine())});
}

bool SpezzaEntita(Disegno& disegno, Handle handle, Punto p) {
    const InfoEntita* e = disegno.Trova(handle);
    if (!ECatena(e)) return false;
    const Catena catena(ComeSiVede(*e, disegno.Valori));
    const double posto = catena.PostoVicino(p);
    if (e->Tipo == 'C')
        return Sostituisci(disegno, Comandi::Spezza, handle, {catena.Parte(posto, posto + 1)});
    if (posto <= 0 || posto >= catena.Fine()) return false;
    return Sostituisci(disegno, Comandi::Spezza, handle,
                       {catena.Parte(0, posto), catena.Parte(posto, catena.Fine())});
}
