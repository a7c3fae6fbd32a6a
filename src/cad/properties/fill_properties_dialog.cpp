#include <QtWidgets/QComboBox>

#include "cad/entities/appearance.h"
#include "cad/geometry/polygon.h"
#include "cad/properties/choice_lists_widget.h"
#include "cad/properties/property_dialog.h"

// The properties of hatches, areas and 3D faces, with their sides or vertices one by one.

namespace {

class FinestraRiempimento : public FinestraProprieta {
 protected:
    using FinestraProprieta::FinestraProprieta;

    void Motivo() {
        QComboBox* elenco = ElencoTratteggi(Editor_.disegno, this);
        Scelta(Traduci("Stile tratteggio:"), elenco,
               {[=, this] { return elenco->findData(E.Parti().Tratteggio); },
                [=, this](int i) { E.ModificaParti().Tratteggio = elenco->itemData(i).toInt(); }});
        Collegamento<double> scala = Parte(&PartiEntita::ScalaTratteggio);
        CampoNumero* campo =
            Numero(Traduci("Fattore ingran.:"),
                   {[=] { return scala.Leggi() == Automatica ? 1 : scala.Leggi(); }, scala.Scrivi}, Positivo);
        Spunta(Traduci("Automatico"), {[=] {
                                           campo->setDisabled(scala.Leggi() == Automatica);
                                           return scala.Leggi() == Automatica;
                                       },
                                       [=](bool automatica) { scala.Scrivi(automatica ? Automatica : 1); }});
        Angolo(Traduci("Rotazione:"), Parte(&PartiEntita::AngoloTratteggio));
        Spostamento(Traduci("Spostamento x:"), &Punto::Est, &SistemaUcs::ConvertiLunghezzaEstUcs);
        Spostamento(Traduci("Spostamento y:"), &Punto::Nord, &SistemaUcs::ConvertiLunghezzaNordUcs);
    }
    int NumeroLati() const { return int(E.Lati().size()); }

 private:
    static constexpr double Automatica = -1;

    void Spostamento(const QString& etichetta, double Punto::*quale,
                     double (SistemaUcs::*converti)(SistemaUcs::Verso, double) const) {
        Numero(
            etichetta,
            {[=, this] { return (Ucs.*converti)(SistemaUcs::AUtente, E.Parti().OrigineTratteggio.*quale); },
             [=, this](double v) {
                 E.ModificaParti().OrigineTratteggio.*quale = (Ucs.*converti)(SistemaUcs::AMondo, v);
             }});
    }
};

class TFinInfoTratteggio : public FinestraRiempimento {
 public:
    TFinInfoTratteggio(Editor& editor, QWidget* genitore, const InfoEntita& entita)
        : FinestraRiempimento(editor, genitore, entita) {
        GruppoPassi(Traduci("Lato"), [this] { return NumeroLati(); });
        Coordinate(DelLato(&Lato::P1), Traduci("1° punto"));
        Coordinate(DelLato(&Lato::P2), Traduci("2° punto"));
        Colonna();
        Aspetto(false);
        Gruppo(Traduci("Tratteggio"));
        Motivo();
    }

 private:
    Collegamento<Punto3> DelLato(Punto3 Lato::*punto) {
        return {[=, this] { return E.Lati()[Corrente].*punto; },
                [=, this](const Punto3& p) { E.ModificaParti().Lati[Corrente].*punto = p; }};
    }
};

class TFinInfoArea : public FinestraRiempimento {
 public:
    TFinInfoArea(Editor& editor, QWidget* genitore, const InfoEntita& entita)
        : FinestraRiempimento(editor, genitore, entita) {
        const bool area = E.Tipo == 'R';
        GruppoPassi(Traduci("Vertice"), [this] { return NumeroLati(); });
        Coordinate({[this] { return E.Lati()[Corrente].P1; }, [this](const Punto3& p) { SpostaVertice(p); }});
        if (area)
            Colore(Traduci("Colore:"),
                   {[this] { return E.Lati()[Corrente].Colore; },
                    [this](::Colore colore) { E.ModificaParti().Lati[Corrente].Colore = colore; }});
        Gruppo(Traduci("Misure"));
        Misura(area ? Traduci("Area totale:") : Traduci("Area:"),
               [this] { return Metri(Figura().CalcolaArea(false)); });
        Misura(Traduci("Perimetro:"), [this] { return Metri(Perimetro()); });
        if (area) {
            Misura(Traduci("Isole:"), [this] { return QString::number(E.Parti().BordiInterni.size()); });
            Misura(Traduci("Area con isole:"), [this] { return Metri(std::abs(Figura().CalcolaArea())); });
        }
        Colonna();
        Aspetto();
        Gruppo(Traduci("Tratteggio"));
        Motivo();
        Colore(Traduci("Colore tratteggio:"), Parte(&PartiEntita::ColoreRiempimento));
    }

 private:
    // The sides of an area are drawn in colours of their own.
    void ImpostaColore(::Colore colore) override {
        if (E.Tipo == 'R' && AncheVertici(TESTO("Cambiare il colore a tutti i vertici?"), TESTO("Colore")))
            AssegnaColore(E, colore);
        E.Colore = colore;
    }
    // The outline stays closed.
    void SpostaVertice(const Punto3& p) {
        std::vector<Lato>& lati = E.ModificaParti().Lati;
        lati[Corrente].P1 = p;
        lati[Corrente > 0 ? Corrente - 1 : NumeroLati() - 1].P2 = p;
    }
    Anello Contorno(const std::vector<Lato>& lati) const {
        Anello anello;
        for (const Lato& lato : lati) anello.push_back(Utente(lato.P1));
        return anello;
    }
    CPolig Figura() const {
        CPolig figura{Contorno(E.Lati()), {}};
        for (const BordoInterno& bordo : E.Parti().BordiInterni)
            figura.Interni.push_back(Contorno(bordo.Lati));
        return figura;
    }
    double Perimetro() const {
        const Anello anello = Contorno(E.Lati());
        double somma = 0;
        for (size_t i = 0; i < anello.size(); ++i)
            somma += Distanza2D(anello[i], anello[(i + 1) % anello.size()]);
        return somma;
    }
};

}  // namespace

const RigaProprieta ProprietaTratteggio{"H", CreaProprieta<TFinInfoTratteggio>};
const RigaProprieta ProprietaArea{"RF", CreaProprieta<TFinInfoArea>};
