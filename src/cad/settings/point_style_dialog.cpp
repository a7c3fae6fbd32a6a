#include <QtWidgets/QButtonGroup>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QGridLayout>
#include <QtWidgets/QToolButton>

#include "cad/entities/point_style.h"
#include "cad/settings/new_values.h"
#include "cad/settings/samples_widget.h"
#include "cad/settings/settings_dialogs.h"
#include "forms/form_dialog.h"

// The symbol by which all points of the drawing are shown, and its size.

namespace {

class TFinStilePunto : public FinestraDati {
 public:
    TFinStilePunto(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Stile Punto")), Editor_(editor) {
        const ValoriCorrenti& valori = editor.disegno.Valori;

        auto* griglia = new QGridLayout;
        griglia->setSpacing(4);
        for (size_t i = 0; i < CodiciStilePunto.size(); ++i) {
            const int codice = CodiciStilePunto[i];
            auto* pulsante = new QToolButton(this);
            pulsante->setCheckable(true);
            pulsante->setIconSize({36, 36});
            pulsante->setIcon(Simbolo(codice));
            pulsante->setAccessibleName(Traduci("Stile") + ' ' + QString::number(codice));
            pulsante->setToolTip(pulsante->accessibleName());
            Stili.addButton(pulsante, codice);
            griglia->addWidget(pulsante, int(i / 5), int(i % 5));
        }
        QAbstractButton* attuale = Stili.button(valori.StilePuntoCorrente);
        (attuale ? attuale : Stili.button(0))->setChecked(true);
        Campi->addRow(griglia);

        const bool pixel = valori.DimensionePunto > 0;
        Dimensione.Mostra(std::abs(valori.DimensionePunto),
                          pixel ? 0 : editor.impostazioni.DecimaliCoordinate);
        Riga(Traduci("Dimensione:"), &Dimensione);
        UnitaMisura.addItems({Traduci("Pixel"), Traduci("Metri")});
        UnitaMisura.setCurrentIndex(pixel ? 0 : 1);
        Riga(Traduci("Unità di misura:"), &UnitaMisura);
    }

 private:
    QPixmap Simbolo(int codice) const {
        constexpr int Lato = 36;
        return Campione(*this, {Lato, Lato}, Editor_.disegno, 1, [codice](PittorePezzi& pezzi) {
            pezzi.TracciaSimboloPunto({Lato / 2, Lato / 2}, codice, Lato / 3);
        });
    }

    bool Applica() override {
        const bool pixel = UnitaMisura.currentIndex() == 0;
        double dimensione = Dimensione.Valore().value_or(0);
        if (pixel) dimensione = std::trunc(dimensione);
        if (dimensione <= 0)
            return Rifiuta(&Dimensione,
                           pixel ? Traduci("La dimensione in pixel deve essere intera e maggiore di zero")
                                 : Traduci("La dimensione in metri deve essere maggiore di zero"));

        Operazione op(Editor_.disegno, Comandi::SceltaStilePunto);
        ImpostaValori(Editor_, op, [&](ValoriDisegno& v) {
            v.StilePuntoCorrente = Stili.checkedId();
            v.DimensionePunto = pixel ? dimensione : -dimensione;
        });
        op.Conferma();
        Editor_.disegno.AggiornaRiquadri();
        Editor_.quadro.Ridisegna();
        Editor_.Aggiorna();
        return true;
    }

    Editor& Editor_;
    QButtonGroup Stili;
    CampoNumero Dimensione;
    QComboBox UnitaMisura;
};

}  // namespace

void ApriFinStilePunto(Editor& editor, QWidget* genitore) {
    TFinStilePunto(editor, genitore).exec();
}
