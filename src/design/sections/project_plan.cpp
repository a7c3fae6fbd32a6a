#include "design/sections/project_plan.h"

#include "cad/editor/editor.h"
#include "design/route/plans.h"
#include "design/sections/distances.h"
#include "jobs/measured_layers.h"

using namespace EtichettaPercorso;

std::vector<CategoriaEtichette> EtichetteProgetto() {
    std::vector<CategoriaEtichette> categorie = EtichettePercorso();
    // In the place of the chainages, and the names follow.
    std::swap(categorie[Quota].SpostNord, categorie[Progressive].SpostNord);
    std::swap(categorie[NomePunto].SpostNord, categorie[Progressive].SpostNord);
    std::swap(categorie[NomeVertice].SpostNord, categorie[Progressive].SpostNord);
    categorie.resize(Progressive);
    categorie[NomeVertice].Layer = "Picchetto";
    categorie[Coordinate].Attiva = false;  // of so many points they would hide the road
    return categorie;
}

namespace {

Punto3 Posto(const RPSez& p) {
    return {p.Est, p.Nord, p.Quota.value_or(0)};
}

// Where the section crosses the axis its head has the terrain's elevation, too.
bool GiaQuotato(const RPSez& p, const ElementoPercorso& testa) {
    return p.SullAsse() && testa.VC.Quota && std::abs(*testa.VC.Quota - *p.Quota) < 0.001;
}

void Collega(Penna& penna, const PuntiSezione& prima, const PuntiSezione& dopo) {
    for (const RPSez& p : prima) {
        if (p.CColleg.isEmpty()) continue;
        for (const RPSez& q : dopo) {
            if (q.Strato != p.Strato || q.CColleg != p.CColleg || p.DAsse * q.DAsse < 0) continue;
            penna.Layer(p.CColleg);
            penna.Linea(Posto(p), Posto(q));
        }
    }
}

}  // namespace

void CollocaPunti(RSez& sezione, const ListaStrati& strati) {
    CalcolaCoordinateSezione(sezione.Punti, &sezione.Testa, StratiMisurati(sezione.Punti, strati));
    const Punto asse = sezione.Testa.VC, destra = VersoDestra(sezione.Testa);
    if (!HaCoordinate(asse)) return;
    for (RPSez& p : sezione.Punti) {
        if (p.Rilevato() || (!HaCoordinate(destra) && !p.SullAsse())) continue;
        const Punto posto = asse + destra * p.DAsse;
        p.Est = posto.Est, p.Nord = posto.Nord;
    }
}

int CollocaInPianta(ListaSezioni& sezioni, const ListaStrati& strati) {
    size_t tolti = 0;
    for (RSez& sezione : sezioni) {
        CollocaPunti(sezione, strati);
        tolti += std::erase_if(sezione.Punti, [](const RPSez& p) { return !p.Rilevato(); });
    }
    return int(tolti);
}

void DisegnaCollegamenti(Penna penna, const ListaSezioni& sezioni) {
    for (size_t i = 1; i < sezioni.size(); ++i)
        if (sezioni[i].Testa.Tratto == sezioni[i - 1].Testa.Tratto)
            Collega(penna, sezioni[i - 1].Punti, sezioni[i].Punti);
}

void DisegnaStrati(Penna penna, const std::vector<CategoriaEtichette>& categorie, double scala,
                   const Editor& editor, const ListaSezioni& sezioni, const ListaStrati& strati) {
    std::vector<std::vector<Riquadro>> occupati(sezioni.size());  // by the labels of each section
    for (const RStrato& strato : strati) {
        std::vector<CategoriaEtichette> sue = categorie;
        sue[NomeVertice].Layer = strato.Nome + "_Picc", sue[NomePunto].Layer = strato.Nome + "_Pnt";
        sue[Quota].Layer = strato.Nome + "_Qt", sue[Coordinate].Layer = strato.Nome + "_Coo";
        EtichettePianta etichette(penna, sue, scala, editor);
        etichette.Specchiate = (&strato - strati.data()) % 2;
        penna.Layer(strato.Nome, strato.Colore);
        for (size_t i = 0; i < sezioni.size(); ++i) {
            const RSez& sezione = sezioni[i];
            etichette.Occupati = &occupati[i];
            etichette.Giro = GiroAttraverso(sezione.Testa);
            std::vector<Vertice> linea;
            for (const RPSez& p : sezione.Punti) {
                if (p.Strato != strato.Codice || !p.Quota) continue;
                linea.push_back({Posto(p)});
                penna.Punto(Posto(p));
                if (p.Autore() == AutorePunto::Calcolato) continue;
                const Punto3 posto{p.Est, p.Nord, 0};
                const bool quotato = GiaQuotato(p, sezione.Testa);
                if (quotato) etichette.Posto(Quota, etichette.TestoQuota(*p.Quota), posto);
                etichette.Scrivi(NomeVertice, p.Picchetto, posto);
                // Made by projections: a crossing, and the axis.
                if (const QString nome = p.Punto.trimmed(); nome != "0" && nome != "-1")
                    etichette.Scrivi(NomePunto, p.Punto, posto);
                if (quotato) continue;
                etichette.ScriviQuota(Quota, p.Quota, posto);
                etichette.ScriviCoordinate(Coordinate, posto);
            }
            penna.Polilinea(std::move(linea));
        }
    }
}
