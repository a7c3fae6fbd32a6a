#include "cad/entities/insert.h"
#include "cad/entities/appearance.h"
#include "cad/entities/drawing.h"
#include "cad/entities/kinds.h"
#include "cad/entities/text_layout.h"
#include "cad/tables/names.h"

namespace {

bool LayerZero(int layer, const Disegno& disegno) {
    const std::vector<InfoLayer>& lista = disegno.Tab().ListaLayer;
    return size_t(layer) < lista.size() && lista[size_t(layer)].Nome == u"0";
}

// The insert's colour decides over those of the block's members: "by block" leaves each its own, and the
// colour of the insert's layer to those that have none; "by layer" and a colour go to all.
class ConAspettoInserimento : public RicevitorePezzi {
 public:
    ConAspettoInserimento(const InfoEntita& inserimento, const Disegno& disegno, RicevitorePezzi& altro)
        : Inserimento(inserimento), Disegno_(disegno), Altro(altro) {}

    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& a) override {
        Altro.SuSegmento(p1, p2, Nuovo(a));
    }
    void SuArco(const PezzoArco& arco, const Aspetto& a) override { Altro.SuArco(arco, Nuovo(a)); }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto& a) override {
        Altro.SuEllisse(ellisse, Nuovo(a));
    }
    void SuPunto(const Punto3& p, const Aspetto& a) override { Altro.SuPunto(p, Nuovo(a)); }
    void SuTesto(const PezzoTesto& testo, const Aspetto& a) override { Altro.SuTesto(testo, Nuovo(a)); }
    void SuRiempimento(const InfoEntita& e, const Aspetto& a) override { Altro.SuRiempimento(e, Nuovo(a)); }

 private:
    Aspetto Nuovo(const Aspetto& a) const {
        ::Colore colore = Inserimento.Colore;
        if (colore == ColoreDaBlocco)
            colore = ColoreDaInserimento(a.Colore, a.Layer, Disegno_)
                         ? ColoreDaLayer
                         : Disegno_.ColoreEffettivo(a.Colore, a.Layer);
        return {Inserimento.Layer, TipoLineaNelDisegno(a.TipoLinea, a.Layer, Inserimento, Disegno_), colore,
                a.Percorso};
    }

    const InfoEntita& Inserimento;
    const Disegno& Disegno_;
    RicevitorePezzi& Altro;
};

// Attributes that wait for a value are not shown.
bool MembroVisibile(const InfoEntita& e) {
    if (e.Tipo != 'T') return e.Tipo != 'K';
    if (e.FlagAttributo & AttributoInvisibile) return false;
    return e.SottoTipo != SottoTipoTesto::DefinizioneAttributo || e.FlagAttributo & AttributoCostante;
}

void Pezzi(const InfoEntita& e, const Disegno& disegno, RicevitorePezzi& a) {
    if (const InfoBlocco* blocco = disegno.CercaBlocco(e.Testo())) {
        ConAspettoInserimento aspetto(e, disegno, a);
        RicevitoreTrasformato posto(TrasformazioneBlocco(e), aspetto);
        for (const InfoEntita& membro : blocco->Entita) {
            if (MembroVisibile(membro) && !CongelatoNelDisegno(membro, e, disegno))
                VisitaPezzi(membro, disegno, posto);
        }
    }
    for (const InfoEntita& attributo : e.Parti().Attributi) {
        if (CongelatoNelDisegno(attributo, e, disegno)) continue;
        InfoEntita visto = attributo;
        visto.Layer = LayerNelDisegno(attributo.Layer, e, disegno);
        VisitaPezzi(visto, disegno, a);
    }
}

void Trasforma(InfoEntita& e, const Trasformazione& t) {
    e.Punto1 = t(e.Punto1);
    e.Angolo1 += t.Rotazione;
    if (e.Parti().Attributi.empty()) return;
    for (InfoEntita& attributo : e.ModificaParti().Attributi) RigaTesto.Trasforma(attributo, t);
}

}  // namespace

Trasformazione TrasformazioneBlocco(const InfoEntita& inserimento) {
    Trasformazione t;
    t.ScalaX = inserimento.Punto2.Est, t.ScalaY = inserimento.Punto2.Nord,
    t.ScalaZ = inserimento.Punto2.Quota;
    t.Rotazione = inserimento.Angolo1;
    t.Spostamento = inserimento.Punto1;
    return t;
}

int LayerNelDisegno(int layer, const InfoEntita& inserimento, const Disegno& disegno) {
    return LayerZero(layer, disegno) ? inserimento.Layer : layer;
}

bool CongelatoNelDisegno(const InfoEntita& membro, const InfoEntita& inserimento, const Disegno& disegno) {
    return membro.Congelata || disegno.LayerCongelato(LayerNelDisegno(membro.Layer, inserimento, disegno));
}

bool NascostoDaiMembri(const InfoEntita& inserimento, const Disegno& disegno) {
    bool nascosti = false;
    const auto visto = [&](const InfoEntita& membro) {
        if (!MembroVisibile(membro)) return false;
        const bool congelato = CongelatoNelDisegno(membro, inserimento, disegno);
        nascosti |= congelato;
        return !congelato;
    };
    const InfoBlocco* blocco = disegno.CercaBlocco(inserimento.Testo());
    const std::vector<InfoEntita>& attributi = inserimento.Parti().Attributi;
    if (blocco && std::any_of(blocco->Entita.begin(), blocco->Entita.end(), visto)) return false;
    return std::none_of(attributi.begin(), attributi.end(), visto) && nascosti;
}

bool ColoreDaInserimento(::Colore colore, int layer, const Disegno& disegno) {
    return colore == ColoreDaBlocco || (colore == ColoreDaLayer && LayerZero(layer, disegno));
}

int TipoLineaDelLayer(int layer, const Disegno& disegno) {
    const std::vector<InfoLayer>& lista = disegno.Tab().ListaLayer;
    return size_t(layer) < lista.size()
               ? std::max(0, TipoLineaDaIndice(lista[size_t(layer)].TipoLinea, disegno.Tab()))
               : 0;
}

int TipoLineaNelDisegno(int tipoLinea, int layer, const InfoEntita& inserimento, const Disegno& disegno) {
    if (tipoLinea >= 0) return tipoLinea;
    if (tipoLinea == TipoLineaDaBlocco) return std::max(TipoLineaDaLayer, inserimento.TipoLinea);
    return LayerZero(layer, disegno) ? TipoLineaDaLayer : TipoLineaDelLayer(layer, disegno);
}

void PosaTesto(InfoEntita& e, const Trasformazione& posto, const Disegno& disegno) {
    const PezzoTesto testo = Trasformato(PezzoDi(e), posto);
    double indietro = 0;
    for (const RigaDiTesto& riga : DisponiTesto(testo, disegno.Tab()))
        indietro = std::min(indietro, riga.Larghezza);
    e.Punto1 = {testo.Origine + Direzione(testo.Rotazione) * indietro, testo.Origine.Quota};
    e.Angolo1 = testo.Rotazione;
    e.Misura = testo.Altezza * testo.FattoreAltezza;
    if (testo.FattoreAltezza > 0)
        e.ModificaParti().FattoreLarghezza = std::abs(testo.FattoreLarghezza) / testo.FattoreAltezza;
}

bool EAttributoVariabile(const InfoEntita& e) {
    return e.Tipo == 'T' && e.SottoTipo >= SottoTipoTesto::Attributo &&
           !(e.FlagAttributo & AttributoCostante);
}

InfoEntita CreaInserimento(const Disegno& disegno, const ModelloInserimento& modello, const Punto3& posto) {
    InfoEntita inserimento = NuovaEntita(disegno, 'K');
    inserimento.TipoLinea = TipoLineaDaLayer;
    inserimento.Colore = ColoreDaBlocco;
    inserimento.Punto1 = posto, inserimento.Punto2 = modello.Scala;
    inserimento.Angolo1 = modello.Rotazione;
    PartiEntita& parti = inserimento.ModificaParti();
    parti.Testo = modello.Blocco;
    if (const InfoBlocco* blocco = disegno.CercaBlocco(modello.Blocco)) {
        const Trasformazione trasformazione = TrasformazioneBlocco(inserimento);
        for (const InfoEntita& membro : blocco->Entita) {
            if (!EAttributoVariabile(membro)) continue;
            const qsizetype numero = qsizetype(parti.Attributi.size());
            InfoEntita& attributo = parti.Attributi.emplace_back(membro);
            attributo.SottoTipo = SottoTipoTesto::Attributo;
            attributo.Handle = 0;
            if (numero < modello.Attributi.size())
                attributo.ModificaParti().Testo = modello.Attributi[numero];
            PosaTesto(attributo, trasformazione, disegno);
        }
    }
    return inserimento;
}

const RigaTipo RigaInserimento{'K', TESTO("Blocco"), Pezzi, Trasforma};
