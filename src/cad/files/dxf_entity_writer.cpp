#include "cad/files/dxf_entity_writer.h"

#include "cad/entities/kinds.h"
#include "cad/entities/text_layout.h"
#include "cad/files/dxf_curves.h"
#include "cad/files/dxf_paragraph.h"
#include "platform/translate.h"

namespace {

void Prefisso(UscitaDxf& u, const char* nome, const char* classe, const InfoEntita& e,
              bool conTipoLinea = true) {
    u.Record(nome, e.Handle);
    u.Layer(e.Layer);
    if (conTipoLinea) u.TipoLinea(e.TipoLinea);
    u.Colore(e.Colore);
    u.Classe(classe);
}

void ScriviPunto(UscitaDxf& u, const InfoEntita& e) {
    const int forma = u.Opzioni.Punti;
    if (forma == 0) {
        Prefisso(u, "POINT", "AcDbPoint", e, false);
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
    if (e.DiPianta()) u.Proprio(ProprioDxf::Pianta);
}

void ScriviCerchio(UscitaDxf& u, const InfoEntita& e) {
    Prefisso(u, "CIRCLE", "AcDbCircle", e);
    u.Punto(0, e.Punto1);
    u.Lunghezza(40, e.Misura);
}

// Others take one that ends where it begins for one without length.
bool GiroIntero(const InfoEntita& e) {
    return e.Angolo2 - e.Angolo1 > 2 * PiGreco - Tolleranza;
}

void ScriviArco(UscitaDxf& u, const InfoEntita& e) {
    if (GiroIntero(e)) return ScriviCerchio(u, e);
    Prefisso(u, "ARC", "AcDbCircle", e);
    u.Punto(0, e.Punto1);
    u.Lunghezza(40, e.Misura);
    u.Classe("AcDbArc");
    u.Gradi(50, e.Angolo1);
    u.Gradi(51, e.Angolo2);
    if (e.DiPianta()) u.Proprio(ProprioDxf::Pianta);
}

void ScriviPolilinea(UscitaDxf& u, const InfoEntita& e) {
    if (u.Opzioni.PolilineaTipo == ComeLinee) {
        struct : RicevitorePezzi {
            UscitaDxf* U;
            void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& a) override {
                ScriviSegmento(*U, p1, p2, a);
            }
            void SuArco(const PezzoArco& arco, const Aspetto& a) override {
                const Punto3 fine{arco.In(arco.Fine), arco.QuotaFine};
                Punto3 da{arco.In(arco.Inizio), arco.QuotaInizio};
                for (const Punto3& p : PuntiLato(da, fine, std::tan(arco.Ampiezza() / 4),
                                                 CordeDxf(arco.Raggio, arco.Ampiezza())))
                    ScriviSegmento(*U, std::exchange(da, p), p, a);
                ScriviSegmento(*U, da, fine, a);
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
    const char* proprio = e.DiPianta() ? ProprioDxf::Pianta : nullptr;
    ScriviPolilinea(u, {e.Layer, e.TipoLinea, e.Colore, e.Handle, proprio, chiusa, e.Arrotondata}, vertici);
}

void ScriviEllisse(UscitaDxf& u, const InfoEntita& e) {
    if (!u.Moderna) {  // older programs know no ellipses
        const Ellisse ellisse = e.ComeEllisse();
        const int corde = CordeDxf(Lunghezza(ellisse.AsseMaggiore), ellisse.Ampiezza());
        const bool intera = GiroIntero(e);
        std::vector<Vertice> vertici;
        for (int i = 0; i <= corde - intera; ++i)
            vertici.push_back({{ellisse.In(ellisse.Inizio + ellisse.Ampiezza() * i / corde), e.Punto1.Quota},
                               0,
                               e.Layer,
                               e.TipoLinea,
                               e.Colore});
        return ScriviPolilinea(u, {e.Layer, e.TipoLinea, e.Colore, e.Handle, nullptr, intera}, vertici);
    }
    Prefisso(u, "ELLIPSE", "AcDbEllipse", e);
    u.Punto(0, e.Punto1);
    u.Punto(1, e.Punto2);
    u.Rapporto(40, e.Misura);
    if (GiroIntero(e)) {  // rounded up it would be more than that
        u.Rapporto(41, 0);
        u.Coppia(42, QByteArray::number(2 * PiGreco, 'g', 17));
        return;
    }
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

double LarghezzaIntera(const UscitaDxf& u, const PartiEntita& testo) {
    return testo.FattoreLarghezza * LarghezzaStile(testo.StileTesto, u.DalDisegno.Tab());
}

void ScriviRigaDiTesto(UscitaDxf& u, const InfoEntita& e, QStringView riga, Handle handle,
                       const Punto3& posto) {
    const PartiEntita& parti = e.Parti();
    u.Record(NomeTesto(e.SottoTipo), handle);
    u.Layer(e.Layer);
    u.Colore(e.Colore);
    u.Classe("AcDbText");
    ScriviCarattere(u, e, posto);
    u.Rapporto(41, LarghezzaIntera(u, parti));
    u.Testo(1, riga);
    if (e.SottoTipo < SottoTipoTesto::Attributo) return u.Classe("AcDbText");  // how it hangs: as it stands
    const bool definizione = e.SottoTipo == SottoTipoTesto::DefinizioneAttributo;
    u.Classe(definizione ? "AcDbAttributeDefinition" : "AcDbAttribute");
    if (definizione) u.Testo(3, parti.Richiesta);
    u.Nome(2, parti.Etichetta);
    u.Coppia(70, e.FlagAttributo);
}

void ScriviTesto(UscitaDxf& u, const InfoEntita& e) {
    if (e.SottoTipo == SottoTipoTesto::Attributo) {  // only inserts have them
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
        u.Layer(e.Layer);
        u.Colore(e.Colore);
        u.Classe("AcDbMText");
        ScriviCarattere(u, e, {e.Punto1 + su, e.Punto1.Quota});
        u.Coppia(71, 1);
        u.Rapporto(44, Interlinea(e, u.DalDisegno.Tab()) / (InterlineaDxf * e.Misura));
        u.Paragrafo(1, parti.Testo,
                    parti.FattoreLarghezza == 1 ? std::nullopt : std::optional(LarghezzaIntera(u, parti)));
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

void ScriviInserimento(UscitaDxf& u, const InfoEntita& e) {
    const QByteArray nome = u.NomeBlocco(e.Testo());
    if (u.Opzioni.Blocchi == 0 || nome.isEmpty()) {
        ++u.Persi[Traduci("blocchi inseriti")];
        return;
    }
    const std::vector<InfoEntita>& attributi = e.Parti().Attributi;
    u.Record("INSERT", e.Handle);
    u.Layer(e.Layer);
    u.TipoLinea(e.TipoLinea);
    // Here it leaves the members their colours; for others that is an insert by layer.
    if (e.Colore != ColoreDaBlocco) u.Colore(e.Colore, ColoreDaBlocco);
    u.Classe("AcDbBlockReference");
    if (!attributi.empty()) u.Coppia(66, 1);
    u.Coppia(2, nome);
    u.Punto(0, e.Punto1);
    u.Rapporto(41, e.Punto2.Est);
    u.Rapporto(42, e.Punto2.Nord);
    u.Rapporto(43, e.Punto2.Quota);
    u.Gradi(50, e.Angolo1);
    if (attributi.empty()) return;
    for (const InfoEntita& attributo : attributi)
        ScriviRigaDiTesto(u, attributo, attributo.Testo(), 0, attributo.Punto1);
    u.Record("SEQEND");
    u.Layer(attributi.back().Layer);
}

}  // namespace

void ScriviEntitaDxf(UscitaDxf& u, const InfoEntita& e) {
    u.Nascondi(e.Congelata);
    u.Raggruppa(e.Gruppo);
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
