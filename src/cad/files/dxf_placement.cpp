#include "cad/files/dxf_placement.h"

#include <unordered_map>

#include "cad/entities/appearance.h"
#include "cad/entities/insert.h"
#include "cad/entities/kinds.h"
#include "cad/geometry/angles.h"

namespace {

constexpr size_t MassimiMembri = 2'000'000;  // blocks within blocks double quickly

class EntitaDaPezzi : public RicevitorePezzi {
 public:
    EntitaDaPezzi(const InfoEntita& origine, std::vector<InfoEntita>& lista)
        : Origine(origine), Lista(lista) {}

    void SuSegmento(const Punto3& p1, const Punto3& p2, const Aspetto& a) override {
        InfoEntita& e = Nuova('L', a);
        e.Punto1 = p1, e.Punto2 = p2;
    }
    void SuArco(const PezzoArco& arco, const Aspetto& a) override {
        const bool intero = arco.Ampiezza() >= 2 * PiGreco - Tolleranza;
        InfoEntita& e = Nuova(intero ? 'C' : 'A', a);
        e.Punto1 = {arco.Centro, arco.QuotaInizio};
        e.Misura = arco.Raggio;
        e.Angolo1 = NormalizzaAngolo(arco.Inizio), e.Angolo2 = e.Angolo1 + arco.Ampiezza();
        if (intero) e.Punto2 = {arco.In(arco.Inizio), arco.QuotaInizio};
    }
    void SuEllisse(const PezzoEllisse& ellisse, const Aspetto& a) override {
        if (std::abs(ellisse.Rapporto - 1) < Tolleranza) {  // a mirrored circle
            const double giro = AngoloVettore(ellisse.AsseMaggiore);
            const Arco arco{ellisse.Centro, Lunghezza(ellisse.AsseMaggiore), ellisse.Inizio + giro,
                            ellisse.Fine + giro};
            return SuArco({arco, ellisse.Quota, ellisse.Quota}, a);
        }
        InfoEntita& e = Nuova('E', a);
        e.Punto1 = {ellisse.Centro, ellisse.Quota}, e.Punto2 = {ellisse.AsseMaggiore, 0};
        e.Misura = ellisse.Rapporto;
        e.Angolo1 = NormalizzaAngolo(ellisse.Inizio), e.Angolo2 = e.Angolo1 + ellisse.Ampiezza();
    }
    void SuPunto(const Punto3& p, const Aspetto& a) override { Nuova('P', a).Punto1 = p; }

 private:
    InfoEntita& Nuova(char tipo, const Aspetto& a) {
        InfoEntita& e = Lista.emplace_back();
        e.Tipo = tipo;
        e.Congelata = Origine.Congelata;
        e.Layer = a.Layer, e.TipoLinea = a.TipoLinea, e.Colore = a.Colore;
        return e;
    }
    const InfoEntita& Origine;
    std::vector<InfoEntita>& Lista;
};

// What an insert hands down to the members that leave it open. One of our drawing colours them all, unless it
// is by block: then those take the colour of its layer.
void EreditaDa(const InfoEntita& inserimento, InfoEntita& e, const Disegno& disegno, Inserimenti quali) {
    const auto suZero = [&](int layer) { return disegno.Tab().ListaLayer[size_t(layer)].Nome == "0"; };
    const bool nostro = quali == Inserimenti::DelDisegno,
               tutti = nostro && inserimento.Colore != ColoreDaBlocco;
    if (tutti || e.Colore == ColoreDaBlocco) {
        Colore colore = nostro && !tutti ? ColoreDaLayer : inserimento.Colore;
        if (colore == ColoreDaLayer && !suZero(e.Layer))
            colore = suZero(inserimento.Layer) ? ColoreDaBlocco
                                               : disegno.ColoreEffettivo(ColoreDaLayer, inserimento.Layer);
        AssegnaColore(e, colore);
    }
    if (e.TipoLinea == TipoLineaDaBlocco) {
        int tipo = inserimento.TipoLinea;
        if (tipo == TipoLineaDaLayer && !suZero(e.Layer))
            tipo =
                suZero(inserimento.Layer) ? TipoLineaDaBlocco : TipoLineaDelLayer(inserimento.Layer, disegno);
        AssegnaTipoLinea(e, tipo);
    }
    if (suZero(e.Layer)) AssegnaLayer(e, inserimento.Layer);
}

class Scioglitore {
 public:
    Scioglitore(std::vector<InfoBlocco>& blocchi, const Disegno& disegno, Inserimenti quali)
        : Blocchi(blocchi), Disegno_(disegno), Quali(quali), Stato(blocchi.size()) {
        for (size_t i = 0; i < blocchi.size(); ++i) PerNome.emplace(blocchi[i].Nome, i);
    }

    int Sciogli() {
        for (size_t i = 0; i < Blocchi.size(); ++i) Sciogli(i);
        return Tralasciati;
    }

 private:
    enum Fase : char { DaFare, InCorso, Fatto };

    void Sciogli(size_t indice) {
        if (Stato[indice] != DaFare) return;
        Stato[indice] = InCorso;
        std::vector<InfoEntita> sciolte;
        for (InfoEntita& membro : Blocchi[indice].Entita) {
            if (membro.Tipo == 'K')
                Sostituisci(membro, sciolte);
            else
                sciolte.push_back(std::move(membro));
        }
        Membri += sciolte.size();
        Blocchi[indice].Entita = std::move(sciolte);
        Stato[indice] = Fatto;
    }

    void Sostituisci(const InfoEntita& inserimento, std::vector<InfoEntita>& lista) {
        const auto trovato = PerNome.find(inserimento.Testo().toUpper());
        if (trovato != PerNome.end()) Sciogli(trovato->second);
        if (trovato == PerNome.end() || Stato[trovato->second] != Fatto ||
            Membri + lista.size() + Blocchi[trovato->second].Entita.size() > MassimiMembri) {
            ++Tralasciati;
            return;
        }
        const size_t primo = lista.size();
        const Trasformazione posto = TrasformazioneBlocco(inserimento);
        for (const InfoEntita& membro : Blocchi[trovato->second].Entita)
            if (membro.SottoTipo != SottoTipoTesto::DefinizioneAttributo)
                AggiungiTrasformata(membro, posto, Disegno_, lista);
        for (size_t i = primo; i < lista.size(); ++i) EreditaDa(inserimento, lista[i], Disegno_, Quali);
        for (const InfoEntita& attributo : inserimento.Parti().Attributi)
            lista.emplace_back(attributo).Layer = LayerNelDisegno(attributo.Layer, inserimento, Disegno_);
    }

    std::vector<InfoBlocco>& Blocchi;
    const Disegno& Disegno_;
    const Inserimenti Quali;
    std::vector<Fase> Stato;
    std::unordered_map<QString, size_t> PerNome;
    size_t Membri = 0;
    int Tralasciati = 0;
};

}  // namespace

void AggiungiTrasformata(const InfoEntita& e, const Trasformazione& t, const Disegno& disegno,
                         std::vector<InfoEntita>& lista) {
    const bool rotonda = std::abs(t.ScalaX) == std::abs(t.ScalaY);  // arcs of a polyline stay arcs
    const auto& vertici = e.Vertici();
    const bool diritta =
        std::all_of(vertici.begin(), vertici.end(), [](const Vertice& v) { return v.Curvatura == 0; });
    const bool riempimento = e.Tipo == 'H' || e.Tipo == 'R' || e.Tipo == 'F';
    if (riempimento || (e.Tipo == 'O' && (rotonda || diritta))) {
        InfoEntita& copia = lista.emplace_back(e);
        copia.Handle = 0;
        TrasformaConTratteggio(copia, t);
        if (t.ScalaX * t.ScalaY < 0 && !diritta)
            for (Vertice& v : copia.ModificaParti().Vertici) v.Curvatura = -v.Curvatura;
        return;
    }
    if (e.Tipo == 'T') {
        InfoEntita& copia = lista.emplace_back(e);
        copia.Handle = 0;
        return PosaTesto(copia, t, disegno);
    }
    EntitaDaPezzi entita(e, lista);
    RicevitoreTrasformato trasformato(t, entita);
    VisitaPezzi(e, disegno, trasformato);
}

void AggiungiSpecchiata(const InfoEntita& e, const Disegno& disegno, std::vector<InfoEntita>& lista) {
    Trasformazione specchio;
    specchio.ScalaX = specchio.ScalaZ = -1;
    if (e.Tipo == 'K') {
        InfoEntita& copia = lista.emplace_back(e);
        copia.Punto1 = specchio(copia.Punto1);
        copia.Punto2.Est = -copia.Punto2.Est, copia.Punto2.Quota = -copia.Punto2.Quota;
        copia.Angolo1 = -copia.Angolo1;
        if (e.Parti().Attributi.empty()) return;
        std::vector<InfoEntita>& attributi = copia.ModificaParti().Attributi;
        attributi.clear();
        for (const InfoEntita& attributo : e.Parti().Attributi)
            AggiungiSpecchiata(attributo, disegno, attributi);
        return;
    }
    AggiungiTrasformata(e, specchio, disegno, lista);
}

int SciogliInserimenti(std::vector<InfoBlocco>& blocchi, const Disegno& disegno, Inserimenti quali) {
    return Scioglitore(blocchi, disegno, quali).Sciogli();
}
