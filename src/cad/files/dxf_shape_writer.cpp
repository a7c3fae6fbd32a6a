#include "cad/entities/rounded_polyline.h"
#include "cad/files/dxf_curves.h"
#include "cad/files/dxf_entity_writer.h"
#include "cad/geometry/curves.h"
#include "platform/numbers.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr int InSpazio = 32;  // flag of the vertices of a polyline in space

void ScriviVertice(UscitaDxf& u, const Vertice& v, const TestaPolilinea& testa, int stato) {
    u.Record("VERTEX");
    u.Layer(v.Layer);
    u.TipoLinea(v.TipoLinea, testa.TipoLinea);
    u.Colore(v.Colore, testa.Colore);
    u.Classe("AcDbVertex");
    u.Classe(stato & InSpazio ? "AcDb3dPolylineVertex" : "AcDb2dVertex");
    u.Coppia(70, stato);
    u.Punto(0, v);
    if (v.Curvatura != 0 && !(stato & InSpazio)) u.Rapporto(42, v.Curvatura);
}

// Polylines in space have no arcs: others see the points on it.
void ScriviArcoInSpazio(UscitaDxf& u, const Vertice& v, const Punto3& fine, const TestaPolilinea& testa) {
    int corde = 1;  // the arcs of a rounded polyline don't show
    if (!testa.Arrotondata && Distanza2D(v, fine) > Tolleranza)
        corde = std::max(
            2, CordeDxf(ArcoDaCurvatura(v, fine, v.Curvatura).Raggio, AmpiezzaArcoCurvatura(v.Curvatura)));
    u.Proprio(ProprioDxf::Arco, Componi("%d %s %d", {corde, TestoReale(v.Curvatura), u.Decimali}));
    for (const Punto3& p : PuntiLato(v, fine, v.Curvatura, corde))
        ScriviVertice(u, {p, 0, v.Layer, v.TipoLinea, v.Colore}, testa, InSpazio);
}

}  // namespace

void ScriviSegmento(UscitaDxf& u, const Punto3& p1, const Punto3& p2, const Aspetto& a, Handle handle) {
    u.Record("LINE", handle);
    u.Layer(a.Layer);
    u.TipoLinea(a.TipoLinea);
    u.Colore(a.Colore);
    u.Classe("AcDbLine");
    u.Punto(0, p1);
    u.Punto(1, p2);
}

void ScriviPolilinea(UscitaDxf& u, const TestaPolilinea& testa, const std::vector<Vertice>& vertici) {
    if (vertici.empty()) return;
    const int forma = u.Opzioni.PolilineaTipo;
    const bool inPiano = std::all_of(vertici.begin(), vertici.end(), [&](const Vertice& v) {
        return std::abs(v.Quota - vertici[0].Quota) <= Tolleranza;
    });
    const bool spaziale = forma == Tridimensionale || (forma != Bidimensionale && !inPiano);
    if (!inPiano && !spaziale) ++u.Persi[Traduci("quote di polilinee")];
    const int inSpazio = spaziale ? InSpazio : 0;

    u.Record("POLYLINE", testa.Handle);
    u.Layer(testa.Layer);
    u.TipoLinea(testa.TipoLinea);
    u.Colore(testa.Colore);
    u.Classe(spaziale ? "AcDb3dPolyline" : "AcDb2dPolyline");
    u.Coppia(66, 1);
    u.Punto(0, {0, 0, spaziale ? 0 : vertici[0].Quota});
    u.Coppia(70, testa.Chiusa + 8 * spaziale + 4 * testa.Arrotondata);
    u.Coppia(75, testa.Arrotondata ? 5 : 0);
    if (testa.Proprio) u.Proprio(testa.Proprio);
    if (testa.Arrotondata) {
        const ValoriCorrenti& valori = u.DalDisegno.Valori;
        std::vector<Vertice> tutti = vertici;
        if (testa.Chiusa) tutti.push_back(vertici[0]);
        for (const Punto3& p :
             PuntiPolilineaArrotondata(tutti, valori.ValoreArrotondamento, valori.PrecisioneArrotondamento))
            ScriviVertice(u, {p, 0, testa.Layer, testa.TipoLinea, testa.Colore}, testa, 8 + inSpazio);
    }
    for (size_t i = 0; i < vertici.size(); ++i) {
        const Vertice& v = vertici[i];
        const bool conLato = testa.Chiusa || i + 1 < vertici.size();
        ScriviVertice(u, v, testa, inSpazio + 16 * testa.Arrotondata);
        if (spaziale && v.Curvatura != 0 && conLato)
            ScriviArcoInSpazio(u, v, vertici[(i + 1) % vertici.size()], testa);
    }
    u.Record("SEQEND");
    u.Layer(testa.Layer);
}
