#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>

#include "cad/aids/selection_phase.h"
#include "cad/properties/choice_lists_widget.h"
#include "cad/properties/multiple_properties.h"
#include "cad/properties/property_commands.h"
#include "cad/tables/names.h"
#include "forms/color_dialog.h"
#include "forms/form_dialog.h"
#include "platform/text.h"

// PROPRIETA': changes the chosen properties of all selected entities.

namespace {

class TFinProprietaMultiplo : public FinestraDati {
 public:
    TFinProprietaMultiplo(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Proprietà")), Editor_(editor) {
        const Disegno& disegno = editor.disegno;
        const ::Colore delLayer = disegno.ColoreEffettivo(ColoreDaLayer, disegno.Valori.IndiceLayerCorrente);
        const auto colore = [&] {
            auto* pulsante = new PulsanteColore(this, delLayer);
            pulsante->Mostra(ColoreDaLayer);
            return pulsante;
        };
        ModificaLayer = Proprieta(Traduci("Layer"), Layer = ElencoLayer(disegno, this));
        ModificaColore = Proprieta(Traduci("Colore entità"), Colore = colore());
        ModificaTipoLinea = Proprieta(Traduci("Tipolinea"), TipoLinea = ElencoTipiLinea(disegno, this));
        ModificaAltezza = Proprieta(Traduci("Altezza testo"), Altezza = new CampoNumero(this));
        Altezza->Mostra(1, 0);
        ModificaStile = Proprieta(Traduci("Stile testo"), Stile = ElencoStiliTesto(disegno, this));
        ModificaTratteggio = Proprieta(Traduci("Tratteggio"), Tratteggio = ElencoTratteggi(disegno, this));
        ModificaColoreTratteggio = Proprieta(Traduci("Colore tratteggio"), ColoreTratteggio = colore());
        Congelata = new QComboBox(this);
        Congelata->addItems({Traduci("Scongelato"), Traduci("Congelato")});
        ModificaCongelata = Proprieta(Traduci("Congela"), Congelata);
        ModificaBlocco = Proprieta(Traduci("Blocco"), Blocco = ElencoBlocchi(disegno, this));
        ModificaBlocco->setEnabled(Blocco->count() > 0);
    }

 private:
    // A row whose value counts only while its box is checked.
    QCheckBox* Proprieta(const QString& nome, QWidget* valore) {
        auto* casella = new QCheckBox(nome, this);
        setTabOrder(casella, valore);
        valore->setToolTip(Traduci("Nuovo valore") + ": " + nome);
        valore->setEnabled(false);
        connect(casella, &QCheckBox::toggled, valore, &QWidget::setEnabled);
        Campi->addRow(casella, valore);
        return casella;
    }

    bool Applica() override {
        const std::optional<double> altezza = Altezza->Valore();
        if (ModificaAltezza->isChecked() && altezza.value_or(0) <= 0)
            return Rifiuta(Altezza, Traduci("Valore non valido"));

        ProprietaMultiple p;
        if (ModificaLayer->isChecked()) p.Layer = Layer->currentIndex();
        if (ModificaColore->isChecked()) p.Colore = Colore->Colore();
        if (ModificaTipoLinea->isChecked())
            p.TipoLinea = TipoLineaDaIndice(TipoLinea->currentIndex(), Editor_.disegno.Tab());
        if (ModificaAltezza->isChecked()) p.AltezzaTesto = altezza;
        if (ModificaStile->isChecked()) p.StileTesto = Stile->currentIndex();
        if (ModificaTratteggio->isChecked()) p.Tratteggio = Tratteggio->currentData().toInt();
        if (ModificaColoreTratteggio->isChecked()) p.ColoreTratteggio = ColoreTratteggio->Colore();
        if (ModificaCongelata->isChecked()) p.Congelata = Congelata->currentIndex() == 1;
        if (ModificaBlocco->isChecked()) p.Blocco = Blocco->currentText();
        if (ApplicaProprieta(Editor_.disegno, p) > 0)
            Editor_.voce.Messaggio(
                Traduci("Il blocco non può essere sostituito perché è collegato con attributi"));
        Editor_.Aggiorna();
        return true;
    }

    Editor& Editor_;
    QComboBox *Layer, *TipoLinea, *Stile, *Tratteggio, *Congelata, *Blocco;
    PulsanteColore *Colore, *ColoreTratteggio;
    CampoNumero* Altezza;
    QCheckBox *ModificaLayer, *ModificaColore, *ModificaTipoLinea, *ModificaAltezza, *ModificaStile,
        *ModificaTratteggio, *ModificaColoreTratteggio, *ModificaCongelata, *ModificaBlocco;
};

}  // namespace

void AvviaProprietaMultiplo(Editor& editor, QWidget* genitore) {
    const Verbo modifica = [genitore](Editor& e) {
        e.Scrivi(Traduci("PROPRIETA'") + ": " +
                 Componi(Traduci("%s entità selezionate"), {e.disegno.NumeroSelezionati()}));
        TFinProprietaMultiplo(e, genitore).exec();
    };
    AvviaConSelezione(editor, Comandi::ProprietaMultiplo, TESTO("PROPRIETA'"), PoiRilascia(editor, modifica));
}
