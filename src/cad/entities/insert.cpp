#include "cad/entities/insert.h"
#include "cad/entities/drawing.h"
#include "cad/entities/kinds.h"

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

}  // namespace

Trasformazione TrasformazioneBlocco(const InfoEntita& inserimento) {
    Trasformazione t;
    t.ScalaX = inserimento.Punto2.Est, t.ScalaY = inserimento.Punto2.Nord,
    t.ScalaZ = inserimento.Punto2.Quota;
    t.Rotazione = inserimento.Angolo1;
    t.Spostamento = inserimento.Punto1;
    return t;
}

const RigaTipo RigaInserimento{'K', TESTO("Blocco"), Pezzi, Trasforma};
