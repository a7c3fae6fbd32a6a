#include "cad/entities/insert.h"
#include "cad/entities/drawing.h"
#include "cad/entities/kinds.h"
#include "cad/entities/text_layout.h"

namespace {

// The insert's colour decides over those of the block's members: "by block" leaves each its own, "by layer"
// and a colour go to all. Line types by layer or by block follow the insert's layer.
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

 private:
    Aspetto Nuovo(const Aspetto& a) const {
        const ::Colore colore = Inserimento.Colore == ColoreDaBlocco
                                    ? Disegno_.ColoreEffettivo(a.Colore, a.Layer)
                                    : Inserimento.Colore;
        return {Inserimento.Layer, a.TipoLinea < 0 ? TipoLineaDaLayer : a.TipoLinea, colore};
    }

    const InfoEntita& Inserimento;
    const Disegno& Disegno_;
    RicevitorePezzi& Altro;
};

// Hatches and inserts inside a block are not shown, nor are rounded polylines and attributes that wait for a
// value.
bool MembroVisibile(const InfoEntita& e) {
    if (e.Tipo == 'H' || e.Tipo == 'K' || (e.Tipo == 'O' && e.Arrotondata)) return false;
    if (e.Tipo != 'T') return true;
    if (e.FlagAttributo & AttributoInvisibile) return false;
    return e.SottoTipo != SottoTipoTesto::DefinizioneAttributo || e.FlagAttributo & AttributoCostante;
}

void Pezzi(const InfoEntita& e, const Disegno& disegno, RicevitorePezzi& a) {
    if (const InfoBlocco* blocco = disegno.CercaBlocco(e.Testo())) {
        ConAspettoInserimento aspetto(e, disegno, a);
        RicevitoreTrasformato posto(TrasformazioneBlocco(e), aspetto);
        for (const InfoEntita& membro : blocco->Entita) {
            if (MembroVisibile(membro) && !disegno.Congelata(membro)) VisitaPezzi(membro, disegno, posto);
        }
    }
    for (const InfoEntita& attributo : e.Parti().Attributi) {
        if (!disegno.Congelata(attributo)) VisitaPezzi(attributo, disegno, a);
    }
}

void Trasforma(InfoEntita& e, const Trasformazione& t) {
    e.Punto1 = t(e.Punto1);
    e.Angolo1 += t.Rotazione;
    if (e.Parti().Attributi.empty()) return;
    for (InfoEntita& attributo : e.ModificaParti().Attributi) RigaTesto.Trasforma(attributo, t);
}

// The definition's text where the insert puts it.
InfoEntita Attributo(InfoEntita definizione, const Trasformazione& posto) {
    definizione.SottoTipo = SottoTipoTesto::Attributo;
    definizione.Handle = 0;
    definizione.Punto1 = posto(definizione.Punto1);
    definizione.Angolo1 += posto.Rotazione;
    definizione.Misura *= std::abs(posto.ScalaY);
    definizione.ModificaParti().FattoreLarghezza *= std::abs(posto.ScalaX / posto.ScalaY);
    return definizione;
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
            parti.Attributi.push_back(Attributo(membro, trasformazione));
            if (numero < modello.Attributi.size())
                parti.Attributi.back().ModificaParti().Testo = modello.Attributi[numero];
        }
    }
    return inserimento;
}

const RigaTipo RigaInserimento{'K', TESTO("Blocco"), Pezzi, Trasforma};
