#include "design/route/polygonal_edits.h"

#include <algorithm>
#include <set>
#include <unordered_map>

#include "cad/entities/drawing.h"
#include "cad/geometry/box_tree.h"
#include "design/route/axis.h"
#include "design/route/axis_curves.h"
#include "design/route/chainage.h"
#include "design/route/route_edits.h"
#include "jobs/job.h"
#include "jobs/tables/table_file.h"
#include "platform/ini_file.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// What belongs to the side between two vertices.
void CalcolaLato(VerticePoligonale& da, const VerticePoligonale& a, double fattore) {
    da.Parziale = Lunghezza(Punto(a) - Punto(da));
    da.Disliv = da.Pendenza = {};
    if (!da.Quota || !a.Quota) return;
    da.Disliv = *a.Quota - *da.Quota;
    da.Pendenza = da.Parziale < Tolleranza ? 0 : *da.Disliv / da.Parziale * fattore;
}

// Whether a stretch can go on from the one that its vertex names.
bool Prosegue(const Poligonale& p, size_t riga, QStringList& avvisi) {
    const VerticePoligonale& vertice = p[riga];
    if (riga > 0 && p[riga - 1].Tratto == vertice.Tratto) {
        avvisi << Componi(
            Traduci("Attenzione! L'origine deve essere specificata solo sul primo vertice del tratto %d"),
            {vertice.Tratto});
        return false;
    }
    const auto fine = std::find_if(
        p.rbegin(), p.rend(), [&vertice](const VerticePoligonale& v) { return v.Tratto == vertice.Origin; });
    if (fine == p.rend() || vertice.Origin == vertice.Tratto) return false;
    if (Punto3(*fine) != Punto3(vertice)) {
        avvisi << Componi(Traduci("Attenzione! I tratti collegati %d - %d non hanno le stesse coordinate"),
                          {vertice.Origin, vertice.Tratto});
    }
    return true;
}

}  // namespace

EsitoPoligonale CalcolaProgressivePoligonale(Poligonale& p, const ListaTronchi& tronchi,
                                             double fattorePendenze) {
    EsitoPoligonale esito;
    RaggruppaTronchi(p);
    for (size_t i = 0; i < p.size(); ++i) {
        VerticePoligonale& vertice = p[i];
        vertice.Parziale = vertice.Progres = 0;
        vertice.Disliv = vertice.Pendenza = 0;
        if (i > 0 && p[i - 1].Tratto == vertice.Tratto) {
            CalcolaLato(p[i - 1], vertice, fattorePendenze);
            vertice.Progres = p[i - 1].Progres + p[i - 1].Parziale;
            esito.Lunghezza += p[i - 1].Parziale;
        } else {
            ++esito.Tronchi;
        }
    }
    std::vector<Diramazione> diramazioni;
    for (size_t i = 0; i < p.size(); ++i) {
        const bool prosegue = p[i].Origin != 0 && Prosegue(p, i, esito.Avvisi);
        if (i == 0 || p[i - 1].Tratto != p[i].Tratto)
            diramazioni.push_back({p[i].Tratto, prosegue ? p[i].Origin : 0, 0});
        diramazioni.back().Lunghezza = p[i].Progres;
    }
    const ProgressiveStrada progressive(diramazioni, tronchi);
    for (VerticePoligonale& v : p) v.ProgTot = progressive.SullaStrada(v.Tratto, v.Progres);
    return esito;
}

void RinominaTronco(Poligonale& poligonale, int vecchio, int nuovo) {
    for (VerticePoligonale& v : poligonale) {
        if (v.Tratto == vecchio) v.Tratto = nuovo;
        if (v.Origin == vecchio) v.Origin = nuovo;
        if (v.Origin == v.Tratto) v.Origin = 0;
    }
    RaggruppaTronchi(poligonale);
}

void RaggruppaTronchi(Poligonale& poligonale) {
    std::unordered_map<int, size_t> ordine;
    for (const VerticePoligonale& v : poligonale) ordine.try_emplace(v.Tratto, ordine.size());
    std::ranges::stable_sort(poligonale, {},
                             [&](const VerticePoligonale& v) { return ordine.find(v.Tratto)->second; });
}

void SommaTronchi(Poligonale& poligonale, int uno, int altro) {
    const auto di = [](int tratto) { return [=](const VerticePoligonale& v) { return v.Tratto == tratto; }; };
    // Where the other one begins at the end of this one.
    const auto prosegue = [&](int tratto, int dopo) {
        const auto fine = std::find_if(poligonale.rbegin(), poligonale.rend(), di(tratto));
        const auto inizio = std::ranges::find_if(poligonale, di(dopo));
        return fine != poligonale.rend() && inizio != poligonale.end() &&
               Lunghezza(Punto(*inizio) - Punto(*fine)) < StessoPosto;
    };
    int davanti = std::min(uno, altro), dietro = std::max(uno, altro);
    if (!prosegue(davanti, dietro) && prosegue(dietro, davanti)) std::swap(davanti, dietro);
    if (prosegue(davanti, dietro)) poligonale.erase(std::ranges::find_if(poligonale, di(dietro)));
    std::stable_partition(poligonale.begin(), poligonale.end(),
                          [=](const VerticePoligonale& v) { return v.Tratto != dietro; });
    RinominaTronco(poligonale, dietro, davanti);
}

QStringList RinumeraVertici(Poligonale& p, bool perTronco) {
    QStringList avvisi;
    int numero = 0;
    for (size_t i = 0; i < p.size(); ++i) {
        VerticePoligonale& v = p[i];
        if (perTronco && i > 0 && p[i - 1].Tratto != v.Tratto) numero = 0;
        if (perTronco || v.Origin == 0) v.Numero = QString::number(++numero);
    }
    // A branch may stand before the stretch that it leaves.
    for (VerticePoligonale& v : p) {
        if (perTronco || v.Origin == 0) continue;
        const auto fine =
            std::find_if(p.rbegin(), p.rend(), [&v](const auto& altro) { return altro.Tratto == v.Origin; });
        v.Numero = fine == p.rend() ? QString() : fine->Numero;
        if (fine == p.rend()) {
            avvisi << Componi(Traduci("Attenzione! Collegamento al tratto %d non trovato in tratto %d"),
                              {v.Origin, v.Tratto});
        }
    }
    return avvisi;
}

// The same in whatever direction it was drawn.
static std::vector<std::pair<double, double>> PostiDi(const std::vector<Vertice>& vertici) {
    std::vector<std::pair<double, double>> posti;
    for (const Vertice& v : vertici) posti.emplace_back(v.Est, v.Nord);
    return std::min(posti, std::vector(posti.rbegin(), posti.rend()));
}

static bool StessiAngoli(const std::vector<Punto>& a, const std::vector<Punto>& b) {
    const auto vicini = [](Punto p, Punto q) { return Lunghezza(p - q) < StessoPosto; };
    return std::ranges::equal(a, b, vicini) || std::equal(a.begin(), a.end(), b.rbegin(), b.rend(), vicini);
}

Poligonale PoligonaleDaPolilinee(const Disegno& disegno, int layer, const Poligonale& presenti,
                                 PolilineeCambiate* cambiate) {
    std::map<int, std::vector<Punto>> vecchi;  // by stretch
    std::vector<Riquadro> posti;
    for (const VerticePoligonale& v : presenti) {
        vecchi[v.Tratto].push_back(v);
        posti.push_back({v.Est, v.Nord, v.Est, v.Nord});
    }
    const AlberoRiquadri albero(posti);
    std::map<int, std::set<size_t>> ripetuti;  // rows of presenti by stretch
    std::set<std::vector<std::pair<double, double>>> prese;
    PolilineeCambiate conto;
    Poligonale poligonale;
    int tratto = 0;
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (e.Tipo != 'O' || (layer < 0 ? disegno.Congelata(e) : e.Layer != layer)) continue;
        if (!prese.insert(PostiDi(e.Vertici())).second) {
            ++conto.Doppie;
            continue;
        }
        const int vertici = int(e.Vertici().size()) - e.Chiusa;
        const std::vector<Punto> angoli(e.Vertici().begin(), e.Vertici().begin() + vertici);
        std::map<int, std::set<size_t>> comuni;
        for (const Punto p : angoli)
            albero.Visita(Riquadro{p.Est, p.Nord, p.Est, p.Nord}.ConMargine(StessoPosto),
                          [&](size_t riga) { comuni[presenti[riga].Tratto].insert(riga); });
        if (std::ranges::any_of(comuni,
                                [&](const auto& suoi) { return StessiAngoli(vecchi[suoi.first], angoli); })) {
            ++conto.Presenti;
            continue;
        }
        for (const auto& [vecchio, righe] : comuni)
            if (righe.size() > 1) ripetuti[vecchio].insert(righe.begin(), righe.end());
        while (vecchi.contains(++tratto)) {
        }
        for (int i = 0; i < vertici; ++i) {
            const Vertice& v = e.Vertici()[size_t(i)];
            poligonale.emplace_back(tratto, QString::number(i + 1), v);
            if (i + 1 < vertici && std::abs(v.Curvatura) > Tolleranza) ++conto.Archi;
        }
    }
    for (const auto& [vecchio, righe] : ripetuti)
        if (2 * righe.size() > vecchi[vecchio].size()) conto.Ripetuti[vecchio] = int(righe.size());
    if (cambiate) *cambiate = conto;
    return poligonale;
}

static std::map<int, std::vector<Punto>> AngoliDi(Poligonale poligonale) {
    TogliVerticiDoppi(poligonale);
    std::map<int, std::vector<Punto>> angoli;  // by stretch
    for (const VerticePoligonale& v : poligonale) angoli[v.Tratto].push_back(v);
    return angoli;
}

QString AvvisoStradaFerma(const Lavoro& lavoro, const Poligonale& prima, const Poligonale& dopo) {
    const Percorso percorso =
        LeggiRecord<ElementoPercorso>(LeggiTabella(lavoro.File(ArchivioPercorso)).value_or(Tabella()));
    std::map<int, std::vector<Punto>> vecchi = AngoliDi(prima), strada;
    for (const ElementoPercorso& e : percorso)
        if (!strada.contains(e.Tratto)) strada[e.Tratto] = PostiDi(percorso, Spigoli(percorso, e.Tratto));
    for (const auto& nuovi : AngoliDi(dopo)) {
        const std::vector<Punto>& suoi = vecchi[nuovi.first];
        const auto correQui = [&](const auto& asse) { return StessiAngoli(asse.second, nuovi.second); };
        if (StessiAngoli(suoi, nuovi.second) || std::ranges::any_of(strada, correQui)) continue;
        for (const auto& [tratto, asse] : strada)
            // A trial line may begin and end on the road.
            if (const size_t comuni = StessiSpigoli(suoi, asse).size();
                comuni > 0 && (tratto == nuovi.first || comuni == suoi.size()))
                return Traduci(
                    "La strada ha ancora l'asse di prima: la porta sulla poligonale PROFILO > IMPORTA DA "
                    "TRACCIATO.");
    }
    return {};
}

double FattorePendenze() {
    const int unita = FileIni(FileIniPrincipale()).Intero("ParametriVari", "UnitPendenze");
    return unita > 3 ? unita : std::pow(10, std::max(unita, 0));
}

void TogliVerticiDoppi(Poligonale& poligonale) {
    RaggruppaTronchi(poligonale);
    const auto doppio = [](const VerticePoligonale& a, const VerticePoligonale& b) {
        return a.Tratto == b.Tratto && std::hypot(b.Est - a.Est, b.Nord - a.Nord) < MinimoBuco;
    };
    poligonale.erase(std::unique(poligonale.begin(), poligonale.end(), doppio), poligonale.end());
}

Percorso PercorsoDaPoligonale(Poligonale poligonale, const ListaTronchi& tronchi) {
    TogliVerticiDoppi(poligonale);
    // What was clicked in the plan lies at 0, and says nothing of the terrain.
    const auto posto = [](const VerticePoligonale& v) {
        return v.Quota.value_or(0) != 0 ? Punto3(v) : Punto3(v, SenzaQuota);
    };

    Percorso percorso;
    for (size_t i = 0; i < poligonale.size(); ++i) {
        const VerticePoligonale& v = poligonale[i];
        ElementoPercorso vertice;
        vertice.Tratto = v.Tratto, vertice.Tipo = Elemento::Vertice, vertice.Sottotipo = "R",
        vertice.Gener = DaPoligonale;
        vertice.VC = posto(v), vertice.VC.Polig = v.Numero, vertice.VC.Punto = v.Punto;
        vertice.Origin = v.Origin;
        percorso.push_back(vertice);
        if (i + 1 == poligonale.size() || poligonale[i + 1].Tratto != v.Tratto) continue;
        ElementoPercorso lato;
        lato.Tratto = v.Tratto, lato.Tipo = Elemento::Rettifilo, lato.Gener = DaPoligonale;
        lato.VI = posto(v), lato.VF = posto(poligonale[i + 1]);
        percorso.push_back(lato);
    }
    AggiornaProgressive(percorso, tronchi);
    return percorso;
}
