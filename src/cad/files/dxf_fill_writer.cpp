#include "cad/entities/hatch_lines.h"
#include "cad/files/dxf_entity_writer.h"
#include "cad/geometry/triangles.h"
#include "platform/numbers.h"
#include "platform/text.h"
#include "platform/translate.h"

// Hatches, areas and 3D faces. Newer programs see a fill as a hatch, and the borders of an area as polylines.

namespace {

constexpr double Gradi = 180 / PiGreco;

const InfoStileTratteggio* StileDi(const UscitaDxf& u, const PartiEntita& parti) {
    const auto& stili = u.DalDisegno.Tab().ListaStiliTratteggio;
    return size_t(parti.Tratteggio) < stili.size() ? &stili[size_t(parti.Tratteggio)] : nullptr;
}

// The lines of the pattern as they lie in the drawing.
void ScriviRighe(UscitaDxf& u, const InfoStileTratteggio& stile, const PartiEntita& parti) {
    const double scala = ScalaEffettiva(parti, stile);
    u.Rapporto(52, parti.AngoloTratteggio * Gradi);
    u.Rapporto(41, scala);
    u.Coppia(77, 0);
    u.Coppia(78, qint64(stile.Linee.size()));
    for (const LineaTratteggio& linea : stile.Linee) {
        const double angolo = AngoloLinea(linea, parti);
        const Punto lungo = Direzione(angolo), fianco{-lungo.Nord, lungo.Est},
                    inizio = OrigineLinea(linea, parti, scala),
                    passo = lungo * (linea.DeltaX * scala) + fianco * PassoLinea(linea, parti, scala);
        u.Gradi(53, angolo);
        u.Rapporto(43, inizio.Est), u.Rapporto(44, inizio.Nord);
        u.Rapporto(45, passo.Est), u.Rapporto(46, passo.Nord);
        u.Coppia(79, qint64(linea.Tratti.size()));
        for (const TrattoTratteggio& t : linea.Tratti)
            u.Rapporto(49, (t.Tipo == Tratto::Spazio ? -t.Lunghezza : t.Lunghezza) * scala);
    }
}

void ScriviAnello(UscitaDxf& u, const Anello& anello) {
    constexpr int Esterno = 1, Polilinea = 2;
    u.Coppia(92, Esterno + Polilinea);
    u.Coppia(72, 0);  // no arcs
    u.Coppia(73, 1);
    u.Coppia(93, anello.size());
    for (const Punto p : anello) u.Lunghezza(10, p.Est), u.Lunghezza(20, p.Nord);
    u.Coppia(97, 0);
}

void ScriviCampitura(UscitaDxf& u, const InfoEntita& e, Colore colore, Handle handle, const char* proprio) {
    const PartiEntita& parti = e.Parti();
    const InfoStileTratteggio* stile = StileDi(u, parti);
    if (e.Lati().empty() || (!stile && parti.Tratteggio != TratteggioPieno)) return;
    u.Record("HATCH", handle);
    u.Layer(e.Layer);
    u.Colore(colore);
    u.Classe("AcDbHatch");
    u.Punto(0, {0, 0, e.Lati()[0].P1.Quota});
    u.Coppia(210, 0), u.Coppia(220, 0), u.Coppia(230, 1);
    if (stile)
        u.Nome(2, stile->Nome);
    else
        u.Coppia(2, "SOLID");
    u.Coppia(70, !stile);
    u.Coppia(71, 0);
    const std::vector<Anello> anelli = ContorniRiempimento(parti);
    u.Coppia(91, qint64(anelli.size()));
    for (const Anello& anello : anelli) ScriviAnello(u, anello);
    u.Coppia(75, 0);  // what an odd number of rings encloses
    u.Coppia(76, 1);
    if (stile) ScriviRighe(u, *stile, parti);
    u.Coppia(98, 0);
    u.Proprio(proprio,
              Componi("%s %s %s %s",
                      {TestoReale(parti.ScalaTratteggio), TestoReale(parti.AngoloTratteggio),
                       TestoReale(parti.OrigineTratteggio.Est), TestoReale(parti.OrigineTratteggio.Nord)}));
}

// For programs that don't know hatches: their lines, or triangles for a solid fill.
void ScriviCampituraEsplosa(UscitaDxf& u, const InfoEntita& e) {
    const PartiEntita& parti = e.Parti();
    if (parti.Tratteggio == TratteggioNessuno) return;
    if (u.Opzioni.Tratteggi != 2) {
        ++u.Persi[Traduci("riempimenti")];
        return;
    }
    const Colore colore = e.Tipo == 'H' ? e.Colore : parti.ColoreRiempimento;
    if (parti.Tratteggio != TratteggioPieno) {
        RigheTratteggio(parti, u.DalDisegno.Tab(), {}, [&](Punto da, Punto a) {
            ScriviSegmento(u, {da, 0}, {a, 0}, {e.Layer, TipoLineaDaLayer, colore});
        });
        return;
    }
    Triangola(ContorniRiempimento(parti), [&](Punto a, Punto b, Punto c) {
        u.Record("SOLID");
        u.Layer(e.Layer);
        u.Colore(colore);
        u.Classe("AcDbTrace");
        u.Punto(0, {a, 0}), u.Punto(1, {b, 0}), u.Punto(2, {c, 0}), u.Punto(3, {c, 0});
    });
}

void ScriviRiempimento(UscitaDxf& u, const InfoEntita& e) {
    if (u.Opzioni.Tratteggi == 0)
        ScriviCampitura(u, e, e.Parti().ColoreRiempimento, 0, ProprioDxf::Riempimento);
    else
        ScriviCampituraEsplosa(u, e);
}

// The border as a polyline, or as one for each of its rings.
void ScriviBordo(UscitaDxf& u, const std::vector<Lato>& comeStanno, TestaPolilinea testa) {
    const std::vector<Lato> lati = LatiInOrdine(comeStanno);
    for (size_t primo = 0, ultimo = 0; primo < lati.size(); primo = ++ultimo) {
        std::vector<Vertice> vertici;
        const auto aggiungi = [&](const Punto3& p, Colore colore) {
            vertici.push_back({p, 0, testa.Layer, testa.TipoLinea, colore});
        };
        aggiungi(lati[primo].P1, lati[primo].Colore);
        for (; ultimo + 1 < lati.size() && lati[ultimo + 1].P1 == lati[ultimo].P2; ++ultimo)
            aggiungi(lati[ultimo + 1].P1, lati[ultimo + 1].Colore);
        testa.Chiusa = lati[ultimo].P2 == lati[primo].P1 && u.Opzioni.PolilineaChiusa != 0;
        if (!testa.Chiusa) aggiungi(lati[ultimo].P2, testa.Colore);
        ScriviPolilinea(u, testa, vertici);
        testa.Handle = 0;
        if (testa.Proprio) testa.Proprio = ProprioDxf::Lati;
    }
}

void ScriviContorno(UscitaDxf& u, const std::vector<Lato>& lati, const TestaPolilinea& testa,
                    bool comeLinee) {
    if (!comeLinee) return ScriviBordo(u, lati, testa);
    for (const Lato& lato : lati)
        ScriviSegmento(u, lato.P1, lato.P2, {testa.Layer, testa.TipoLinea, testa.Colore});
}

void ScriviContorni(UscitaDxf& u, const InfoEntita& e, int forma) {
    const bool intera = forma == 0, comeLinee = forma == 3;
    ScriviRiempimento(u, e);
    u.Nascondi(e.Congelata);
    ScriviContorno(u, e.Lati(),
                   {e.Layer, e.TipoLinea, e.Colore, e.Handle, intera ? ProprioDxf::Area : nullptr},
                   comeLinee);
    for (const BordoInterno& bordo : e.Parti().BordiInterni) {
        u.Nascondi(e.Congelata);
        ScriviContorno(
            u, bordo.Lati,
            {e.Layer, bordo.TipoLinea, bordo.Colore, 0, intera ? ProprioDxf::BordoInterno : nullptr},
            comeLinee);
    }
}

// The filled faces of other programs lie flat and have one colour.
bool ESolida(const InfoEntita& e) {
    const PartiEntita& parti = e.Parti();
    return parti.Tratteggio == TratteggioPieno &&
           std::all_of(parti.Lati.begin(), parti.Lati.end(), [&](const Lato& lato) {
               return std::abs(lato.P1.Quota - parti.Lati[0].P1.Quota) <= Tolleranza;
           });
}

}  // namespace

void ScriviTratteggio(UscitaDxf& u, const InfoEntita& e) {
    if (u.Opzioni.Tratteggi != 0) return ScriviCampituraEsplosa(u, e);
    ScriviCampitura(u, e, e.Colore, e.Handle, ProprioDxf::Tratteggio);
}

void ScriviArea(UscitaDxf& u, const InfoEntita& e) {
    if (u.Opzioni.Area != 1) return ScriviContorni(u, e, u.Opzioni.Area);
    ++u.Persi[Traduci("aree")];
}

void ScriviFaccia(UscitaDxf& u, const InfoEntita& e) {
    const int forma = u.Opzioni.Faccia3D;
    const PartiEntita& parti = e.Parti();
    const std::vector<Lato>& lati = e.Lati();
    if (forma >= 2) return ScriviContorni(u, e, forma);
    if (lati.empty()) return;
    const bool solida = ESolida(e) && (forma == 1 || parti.ColoreRiempimento == e.Colore);
    if (!solida && parti.Tratteggio != TratteggioNessuno) {
        if (forma == 0)
            ScriviRiempimento(u, e);
        else
            ++u.Persi[Traduci("riempimenti")];
    }
    u.Nascondi(e.Congelata);
    u.Record(solida ? "SOLID" : "3DFACE", e.Handle);
    u.Layer(e.Layer);
    u.TipoLinea(e.TipoLinea);
    u.Colore(solida ? parti.ColoreRiempimento : e.Colore);
    u.Classe(solida ? "AcDbTrace" : "AcDbFace");
    for (int i = 0; i < 4; ++i) {
        const size_t angolo = size_t(solida && i >= 2 ? 5 - i : i);  // the last two the other way round
        u.Punto(i, lati[std::min(angolo, lati.size() - 1)].P1);
    }
}
