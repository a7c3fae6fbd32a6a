#include "design/profile/contour_profile.h"

#include "cad/entities/drawing.h"
#include "design/route/axis_elevations.h"
#include "design/route/polygonal_edits.h"
#include "platform/messages.h"

namespace {

// Each stretch gets the first code that is free.
void Rinumera(Poligonale& poligonale, const Percorso& percorso) {
    std::set<int> usati;
    for (const ElementoPercorso& e : percorso) usati.insert(e.Tratto);
    int codice = 0, prima = -1;
    for (VerticePoligonale& v : poligonale) {
        if (&v == &poligonale.front() || v.Tratto != prima)
            while (usati.contains(++codice)) {
            }
        prima = v.Tratto;
        v.Tratto = codice, v.Origin = 0;
    }
}

// Points and vertices that follow each other at one place become one. A vertex stays, and takes the
// elevation.
void Unisci(Percorso& percorso, double distanza) {
    Percorso uniti;
    int ultimo = -1;
    for (ElementoPercorso& e : percorso) {
        if (e.Puntuale()) {
            ElementoPercorso* prima = ultimo < 0 ? nullptr : &uniti[ultimo];
            if (prima && prima->Tratto == e.Tratto && std::abs(prima->VC.Est - e.VC.Est) < distanza &&
                std::abs(prima->VC.Nord - e.VC.Nord) < distanza &&
                (prima->Tipo == Elemento::Punto || e.Tipo == Elemento::Punto)) {
                const std::optional<double> quota = e.VC.Quota ? e.VC.Quota : prima->VC.Quota;
                if (e.Tipo == Elemento::Vertice) *prima = std::move(e);
                prima->VC.Quota = quota;
                continue;
            }
            ultimo = int(uniti.size());
        }
        uniti.push_back(std::move(e));
    }
    percorso = std::move(uniti);
}

}  // namespace

Poligonale LeggiTracciato(const Disegno& disegno) {
    Poligonale poligonale;
    int tratto = 0;
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (e.Tipo != 'L' && e.Tipo != 'O') continue;
        if (disegno.Congelata(e) || disegno.Tab().ListaLayer[e.Layer].Nome.trimmed().toUpper() != "TRACCIATO")
            continue;
        ++tratto;
        const auto aggiungi = [&](Punto p) {
            VerticePoligonale v;
            v.Tratto = tratto, v.Est = p.Est, v.Nord = p.Nord;
            poligonale.push_back(v);
        };
        if (e.Tipo == 'L') aggiungi(e.Punto1), aggiungi(e.Punto2);
        for (const Vertice& v : e.Vertici()) aggiungi(v);
    }
    return poligonale;
}

bool LayerCurve(const QString& nome) {
    return nome == "CURVEZ";
}

bool AggiungiProfiloDaCurve(Percorso& percorso, Poligonale poligonale, const ListaTronchi& tronchi,
                            const ModelloTerreno& curve, double distanza, Interlocutore& voce) {
    Rinumera(poligonale, percorso);
    Percorso nuovo = PercorsoDaPoligonale(poligonale, tronchi);
    const std::optional<TerrenoIncontrato> terreno = IncontraTerreno(nuovo, TuttiITronchi, curve, voce);
    if (!terreno) return false;
    for (ElementoPercorso& e : nuovo)
        if (e.Tipo == Elemento::Vertice) e.Sottotipo.clear(), e.VC.Quota.reset();  // now one of the terrain
    PuntiSezione senzaSezioni;
    ScriviTerreno(*terreno, {}, tronchi, nuovo, senzaSezioni);
    Unisci(nuovo, distanza);

    std::optional<QuoteAsse> quote;
    int tratto = 0;
    const Percorso conCurve = nuovo;
    for (ElementoPercorso& e : nuovo) {
        if (!quote || e.Tratto != tratto) quote.emplace(conCurve, tratto = e.Tratto);
        if (e.Tipo == Elemento::Vertice && !e.VC.Quota) e.VC.Quota = quote->Terreno(e.Progres);
    }
    percorso.insert(percorso.end(), nuovo.begin(), nuovo.end());
    OrdinaProfilo(percorso);
    std::set<int> nuovi;
    for (const VerticePoligonale& v : poligonale) nuovi.insert(v.Tratto);
    for (size_t i = 0; i < percorso.size(); ++i)
        if (percorso[i].Puntuale() && nuovi.contains(percorso[i].Tratto))
            percorso[i].VC.Punto = QChar(percorso[i].Tipo) + QString::number(i + 1);
    return true;
}
