#include "cad/files/dxf_entity_writer.h"

#include "cad/entities/hatch_lines.h"
#include "cad/entities/kinds.h"
#include "cad/entities/rounded_polyline.h"
#include "cad/entities/text_layout.h"
#include "cad/files/dxf_paragraph.h"
#include "cad/files/dxf_text.h"
#include "cad/geometry/curves.h"
#include "cad/geometry/triangles.h"
#include "platform/translate.h"

namespace {

enum FormaPolilinea { Tridimensionale = 0, Bidimensionale = 1, SecondoQuote = 2, ComeLinee = 3 };

void Prefisso(UscitaDxf& u, const char* nome, const InfoEntita& e, bool conTipoLinea = true) {
    u.Record(nome, e.Handle);
    u.Layer(e.Layer);
    if (conTipoLinea) u.TipoLinea(e.TipoLinea);
    u.Colore(e.Colore);
}

void ScriviSegmento(UscitaDxf& u, const Punto3& p1, const Punto3& p2, const Aspetto& a, Handle handle = 0) {
    u.Record("LINE", handle);
    u.Layer(a.Layer);
    u.TipoLinea(a.TipoLinea);
    u.Colore(a.Colore);
    u.Punto(0, p1);
    u.Punto(1, p2);
}

void ScriviPunto(UscitaDxf& u, const InfoEntita& e) {
    const int forma = u.Opzioni.Punti;
    if (forma == 0) {
        Prefisso(u, "POINT", e, false);
        u.Punto(0, e.Punto1);
    } else if (forma == 3) {
        ++u.Persi[Traduci("punti")];
    } else {
        const double dimensione = u.DalDisegno.Valori.DimensionePunto;
        const double braccio = dimensione > 0 ? dimensione / 10 : -dimensione;
        for (const double angolo : {PiGreco / 2, 0.}) {
            const Punto d = Direzione(angolo + (forma == 2 ? PiGreco / 4 : 0)) * braccio;
            ScriviSegmento(u, {e.Punto1 - d, e.Punto1.Quota}, {e.Punto1 + d, e.Punto1.Quota},
                           {e.Layer, TipoLineaDaLayer, e.Colore});
        }
    }
}

void ScriviLinea(UscitaDxf& u, const InfoEntita& e) {
    ScriviSegmento(u, e.Punto1, e.Punto2, AspettoDi(e), e.Handle);
}

void ScriviCerchio(UscitaDxf& u, const InfoEntita& e) {
    Prefisso(u, "CIRCLE", e);
    u.Punto(0, e.Punto1);
    u.Lunghezza(40, e.Misura);
}

void ScriviArco(UscitaDxf& u, const InfoEntita& e) {
    Prefisso(u, "ARC", e);
    u.Punto(0, e.Punto1);
    u.Lunghezza(40, e.Misura);
    u.Gradi(50, e.Angolo1);
    u.Gradi(51, e.Angolo2);
}

// What the records of a polyline say in common.
struct TestaPolilinea {
    int Layer, TipoLinea;
    ::Colore Colore;
    ::Handle Handle;
    bool Chiusa = false, Arrotondata = false;
};

void ScriviVertice(UscitaDxf& u, const Vertice& v, const TestaPolilinea& testa, int stato) {
    u.Record("VERTEX");
    u.Layer(v.Layer);
    u.TipoLinea(v.TipoLinea);
    u.Colore(v.Colore, testa.Colore);
    u.Coppia(70, stato);
    u.Punto(0, v);
    if (v.Curvatura != 0) u.Rapporto(42, v.Curvatura);
}

// The vertices of a closed polyline come without the repeated first one.
void ScriviPolilinea(UscitaDxf& u, const TestaPolilinea& testa, const std::vector<Vertice>& vertici) {
    if (vertici.empty()) return;
    const int forma = u.Opzioni.PolilineaTipo;
    const bool inPiano = std::all_of(vertici.begin(), vertici.end(), [&](const Vertice& v) {
        return std::abs(v.Quota - vertici[0].Quota) <= Tolleranza;
    });
    const bool spaziale = forma == Tridimensionale || (forma != Bidimensionale && !inPiano);
    const int inSpazio = spaziale ? 32 : 0;

    u.Record("POLYLINE", testa.Handle);
    u.Layer(testa.Layer);
    u.TipoLinea(testa.TipoLinea);
    u.Colore(testa.Colore);
    u.Coppia(66, 1);
    u.Punto(0, {0, 0, spaziale ? 0 : vertici[0].Quota});
    u.Coppia(70, testa.Chiusa + 8 * spaziale + 4 * testa.Arrotondata);
    u.Coppia(75, testa.Arrotondata ? 5 : 0);
    if (testa.Arrotondata) {
        const ValoriCorrenti& valori = u.DalDisegno.Valori;
        std::vector<Vertice> tutti = vertici;
        if (testa.Chiusa) tutti.push_back(vertici[0]);
        for (const Punto3& p :
             PuntiPolilineaArrotondata(tutti, valori.ValoreArrotondamento, valori.PrecisioneArrotondamento))
            ScriviVertice(u, {p, 0, testa.Layer, testa.TipoLinea, testa.Colore}, testa, 8 + inSpazio);
    }
    for (const Vertice& v : vertici) ScriviVertice(u, v, testa, inSpazio + 16 * testa.Arrotondata);
    u.Record("SEQEND");
}

void ScriviPolilinea(UscitaDxf& u, const InfoEntita& e) {
    if (u.Opzioni.PolilineaTipo == ComeLinee) {
        struct : RicevitorePezzi {
            UscitaDxf* U;
            void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& a) override {
                ScriviSegmento(*U, p1, p2, a);
            }
            void SuArco(const PezzoArco& arco, const Aspetto& a) override {
                ++U->Persi[Traduci("archi di polilinee")];
                ScriviSegmento(*U, {arco.In(arco.Inizio), arco.QuotaInizio},
                               {arco.In(arco.Fine), arco.QuotaFine}, a);
            }
            void SuEllisse(const PezzoEllisse&, const Aspetto&) override {}
        } linee;
        linee.U = &u;
        VisitaPezzi(e, u.DalDisegno, linee);
        return;
    }
    std::vector<Vertice> vertici = e.Vertici();
    const bool ritorna = vertici.size() > 1 && Distanza3D(vertici.front(), vertici.back()) < Tolleranza;
    const int forma = u.Opzioni.PolilineaChiusa;
    const bool chiusa = ritorna && (forma == 2 || (forma == 1 && e.Chiusa));
    if (chiusa) vertici.pop_back();
    ScriviPolilinea(u, {e.Layer, e.TipoLinea, e.Colore, e.Handle, chiusa, e.Arrotondata}, vertici);
}

void ScriviEllisse(UscitaDxf& u, const InfoEntita& e) {
    if (u.Opzioni.AcadVer == 1 || u.Opzioni.AcadVer == 2) {  // they know no ellipses
        const Ellisse ellisse = e.ComeEllisse();
        const int corde = NumeroCorde(Lunghezza(ellisse.AsseMaggiore), ellisse.Ampiezza(),
                                      Lunghezza(ellisse.AsseMaggiore) / 5000);
        const bool intera = ellisse.Ampiezza() > 2 * PiGreco - Tolleranza;
        std::vector<Vertice> vertici;
        for (int i = 0; i <= corde - intera; ++i)
            vertici.push_back({{ellisse.In(ellisse.Inizio + ellisse.Ampiezza() * i / corde), e.Punto1.Quota},
                               0,
                               e.Layer,
                               e.TipoLinea,
                               e.Colore});
        return ScriviPolilinea(u, {e.Layer, e.TipoLinea, e.Colore, e.Handle, intera}, vertici);
    }
    Prefisso(u, "ELLIPSE", e);
    u.Punto(0, e.Punto1);
    u.Punto(1, e.Punto2);
    u.Rapporto(40, e.Misura);
    u.Rapporto(41, e.Angolo1);
    u.Rapporto(42, e.Angolo2);
}

const char* NomeTesto(SottoTipoTesto sottoTipo) {
    switch (sottoTipo) {
        case SottoTipoTesto::Attributo:
            return "ATTRIB";
        case SottoTipoTesto::DefinizioneAttributo:
            return "ATTDEF";
        default:
            return "TEXT";
    }
}

void ScriviCarattere(UscitaDxf& u, const InfoEntita& e, const Punto3& posto) {
    u.Punto(0, posto);
    u.Lunghezza(40, e.Misura);
    if (u.Opzioni.Fonti) u.Coppia(7, u.NomeStile(e.Parti().StileTesto));
    u.Gradi(50, e.Angolo1);
}

void ScriviRigaDiTesto(UscitaDxf& u, const InfoEntita& e, QStringView riga, Handle handle,
                       const Punto3& posto) {
    const PartiEntita& parti = e.Parti();
    u.Record(NomeTesto(e.SottoTipo), handle);
    u.Layer(e.Layer);
    u.Colore(e.Colore);
    ScriviCarattere(u, e, posto);
    u.Rapporto(41, parti.FattoreLarghezza);
    if (e.SottoTipo >= SottoTipoTesto::Attributo) {
        u.Coppia(70, e.FlagAttributo);
        if (e.SottoTipo == SottoTipoTesto::DefinizioneAttributo) u.Testo(3, parti.Richiesta);
        u.Testo(2, parti.Etichetta);
    }
    u.Testo(1, riga);
}

void ScriviTesto(UscitaDxf& u, const InfoEntita& e) {
    if (e.SottoTipo == SottoTipoTesto::Attributo && !u.NostraForma) {  // elsewhere only inserts have them
        InfoEntita testo = e;
        testo.SottoTipo = SottoTipoTesto::Riga;
        return ScriviTesto(u, testo);
    }
    const PartiEntita& parti = e.Parti();
    const bool attributo = e.SottoTipo >= SottoTipoTesto::Attributo;
    const bool paragrafo = e.SottoTipo == SottoTipoTesto::Paragrafo || parti.Testo.contains(u'\n');
    if (attributo || !paragrafo) {
        if (attributo || !parti.Testo.isEmpty()) ScriviRigaDiTesto(u, e, parti.Testo, e.Handle, e.Punto1);
    } else if (u.NostraForma) {
        const Punto su = Direzione(e.Angolo1 + PiGreco / 2) * e.Misura;
        u.Record("MTEXT", e.Handle);
        u.Coppia(100, "AcDbEntity");  // without these marks some programs refuse the whole file
        u.Layer(e.Layer);
        u.Colore(e.Colore);
        u.Coppia(100, "AcDbMText");
        ScriviCarattere(u, e, {e.Punto1 + su, e.Punto1.Quota});
        u.Coppia(71, 1);
        u.Rapporto(44, Interlinea(e, u.DalDisegno.Tab()) / (InterlineaDxf * e.Misura));
        u.Paragrafo(1, parti.Testo, parti.FattoreLarghezza);
    } else {
        Handle handle = e.Handle;
        InfoEntita riga = e;
        riga.SottoTipo = SottoTipoTesto::Riga;
        for (const RigaDiTesto& r : DisponiTesto(PezzoDi(e), u.DalDisegno.Tab())) {
            if (r.Testo.isEmpty()) continue;
            ScriviRigaDiTesto(u, riga, r.Testo, std::exchange(handle, 0), {r.Origine, e.Punto1.Quota});
        }
    }
}

void ScriviLati(UscitaDxf& u, const std::vector<Lato>& lati, bool conColore) {
    for (const Lato& lato : lati) {
        u.Record("BORDO");
        if (conColore) u.Colore(lato.Colore);
        u.Punto(0, lato.P1);
        u.Punto(1, lato.P2);
    }
    u.Coppia(0, "SEQEND");
}

void ScriviCampitura(UscitaDxf& u, const PartiEntita& parti, int codice) {
    const auto& stili = u.DalDisegno.Tab().ListaStiliTratteggio;
    if (size_t(parti.Tratteggio) < stili.size())
        u.Nome(codice, stili[size_t(parti.Tratteggio)].Nome);
    else if (parti.Tratteggio == TratteggioPieno)
        u.Coppia(codice, "-2");
}

// The first record with a pattern has its lines too: not everybody has the same ones.
void ScriviLineeCampitura(UscitaDxf& u, int tratteggio) {
    const auto& stili = u.DalDisegno.Tab().ListaStiliTratteggio;
    if (size_t(tratteggio) >= stili.size() || !u.TratteggiScritti.insert(tratteggio).second) return;
    const std::vector<LineaTratteggio>& linee = stili[size_t(tratteggio)].Linee;
    u.Coppia(78, qint64(linee.size()));
    for (const LineaTratteggio& linea : linee) {
        u.Gradi(53, linea.Angolo);
        u.Rapporto(43, linea.OrigineX), u.Rapporto(44, linea.OrigineY);
        u.Rapporto(45, linea.DeltaX), u.Rapporto(46, linea.DeltaY);
        u.Coppia(79, qint64(linea.Tratti.size()));
        for (const TrattoTratteggio& t : linea.Tratti)
            u.Rapporto(49, t.Tipo == Tratto::Spazio ? -t.Lunghezza : t.Lunghezza);
    }
}

void ScriviOrigineCampitura(UscitaDxf& u, const PartiEntita& parti) {
    u.Rapporto(40, parti.ScalaTratteggio);
    u.Rapporto(50, parti.AngoloTratteggio);
    u.Lunghezza(41, parti.OrigineTratteggio.Est);
    u.Lunghezza(42, parti.OrigineTratteggio.Nord);
    ScriviLineeCampitura(u, parti.Tratteggio);
}

// For programs that don't know our patterns: their lines, or triangles for a solid fill.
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
        u.Punto(0, {a, 0}), u.Punto(1, {b, 0}), u.Punto(2, {c, 0}), u.Punto(3, {c, 0});
    });
}

void ScriviTratteggio(UscitaDxf& u, const InfoEntita& e) {
    if (u.Opzioni.Tratteggi != 0) return ScriviCampituraEsplosa(u, e);
    u.Record("TRATTEGGIO", e.Handle);
    u.Layer(e.Layer);
    ScriviCampitura(u, e.Parti(), 6);
    u.Colore(e.Colore);
    ScriviOrigineCampitura(u, e.Parti());
    ScriviLati(u, e.Lati(), false);
}

void ScriviBordo(UscitaDxf& u, const char* nome, const InfoEntita& area, int tipoLinea, Colore colore,
                 Handle handle, const std::vector<Lato>& lati) {
    u.Record(nome, handle);
    u.Layer(area.Layer);
    u.TipoLinea(tipoLinea);
    ScriviCampitura(u, area.Parti(), 7);
    u.Colore(colore);
    u.Colore(area.Parti().ColoreRiempimento, colore, 1);
    ScriviOrigineCampitura(u, area.Parti());
    ScriviLati(u, lati, true);
}

// Areas and faces for programs that don't know them: their outlines and their fill.
void ScriviContorno(UscitaDxf& u, const std::vector<Lato>& lati, const Aspetto& a, Handle handle,
                    bool comeLinee) {
    if (comeLinee) {
        for (const Lato& lato : lati) ScriviSegmento(u, lato.P1, lato.P2, a);
        return;
    }
    std::vector<Vertice> vertici;
    for (const Lato& lato : lati) vertici.push_back({lato.P1, 0, a.Layer, a.TipoLinea, a.Colore});
    const bool chiusa = u.Opzioni.PolilineaChiusa != 0;
    if (!chiusa && !lati.empty()) vertici.push_back({lati.back().P2, 0, a.Layer, a.TipoLinea, a.Colore});
    ScriviPolilinea(u, {a.Layer, a.TipoLinea, a.Colore, handle, chiusa}, vertici);
}

void ScriviContorni(UscitaDxf& u, const InfoEntita& e, bool comeLinee) {
    ScriviCampituraEsplosa(u, e);
    ScriviContorno(u, e.Lati(), AspettoDi(e), e.Handle, comeLinee);
    for (const BordoInterno& bordo : e.Parti().BordiInterni)
        ScriviContorno(u, bordo.Lati, {e.Layer, bordo.TipoLinea, bordo.Colore}, 0, comeLinee);
}

void ScriviArea(UscitaDxf& u, const InfoEntita& e) {
    const int forma = u.Opzioni.Area;
    if (forma >= 2) return ScriviContorni(u, e, forma == 3);
    if (forma == 1) {
        ++u.Persi[Traduci("aree")];
        return;
    }
    ScriviBordo(u, "AREA", e, e.TipoLinea, e.Colore, e.Handle, e.Lati());
    for (const BordoInterno& bordo : e.Parti().BordiInterni)
        ScriviBordo(u, "INTBORDER", e, bordo.TipoLinea, bordo.Colore, 0, bordo.Lati);
}

void ScriviFaccia(UscitaDxf& u, const InfoEntita& e) {
    const int forma = u.Opzioni.Faccia3D;
    const std::vector<Lato>& lati = e.Lati();
    if (forma >= 2) return ScriviContorni(u, e, forma == 3);
    if (lati.empty()) return;
    // The 3D faces of other programs have no fill; their SOLID has one, and lies flat.
    const bool piena = forma == 1 && e.Parti().Tratteggio == TratteggioPieno &&
                       std::all_of(lati.begin(), lati.end(), [&](const Lato& lato) {
                           return std::abs(lato.P1.Quota - lati[0].P1.Quota) <= Tolleranza;
                       });
    u.Record(piena ? "SOLID" : "3DFACE", e.Handle);
    u.Layer(e.Layer);
    u.TipoLinea(e.TipoLinea);
    if (forma == 0)
        ScriviCampitura(u, e.Parti(), 7);
    else if (!piena && e.Parti().Tratteggio != TratteggioNessuno)
        ++u.Persi[Traduci("riempimenti")];
    u.Colore(piena ? e.Parti().ColoreRiempimento : e.Colore);
    if (forma == 0) {
        u.Colore(e.Parti().ColoreRiempimento, e.Colore, 1);
        ScriviOrigineCampitura(u, e.Parti());
    }
    for (int i = 0; i < 4; ++i) {
        const size_t angolo = size_t(piena && i >= 2 ? 5 - i : i);  // the last two the other way round
        u.Punto(i, lati[std::min(angolo, lati.size() - 1)].P1);
    }
}

void ScriviInserimento(UscitaDxf& u, const InfoEntita& e) {
    const QByteArray nome = u.NomeBlocco(e.Testo());
    if (u.Opzioni.Blocchi == 0 || nome.isEmpty()) {
        ++u.Persi[Traduci("blocchi inseriti")];
        return;
    }
    const std::vector<InfoEntita>& attributi = e.Parti().Attributi;
    u.Record("INSERT", e.Handle);
    u.Layer(e.Layer);
    u.Coppia(2, nome);
    u.Colore(e.Colore);
    u.Punto(0, e.Punto1);
    u.Rapporto(41, e.Punto2.Est);
    u.Rapporto(42, e.Punto2.Nord);
    u.Rapporto(43, e.Punto2.Quota);
    u.Gradi(50, e.Angolo1);
    if (attributi.empty()) return;
    u.Coppia(66, 1);
    for (const InfoEntita& attributo : attributi)
        ScriviRigaDiTesto(u, attributo, attributo.Testo(), 0, attributo.Punto1);
    u.Coppia(0, "SEQEND");
    u.Layer(attributi.back().Layer);
}

}  // namespace

void ScriviEntitaDxf(UscitaDxf& u, const InfoEntita& e) {
    u.Nascondi(e.Congelata);
    switch (e.Tipo) {
        case 'P':
            return ScriviPunto(u, e);
        case 'L':
            return ScriviLinea(u, e);
        case 'C':
            return ScriviCerchio(u, e);
        case 'A':
            return ScriviArco(u, e);
        case 'E':
            return ScriviEllisse(u, e);
        case 'T':
            return ScriviTesto(u, e);
        case 'O':
            return ScriviPolilinea(u, e);
        case 'H':
            return ScriviTratteggio(u, e);
        case 'R':
            return ScriviArea(u, e);
        case 'F':
            return ScriviFaccia(u, e);
        case 'K':
            return ScriviInserimento(u, e);
    }
}
