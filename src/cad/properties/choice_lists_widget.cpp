#include "cad/properties/choice_lists_widget.h"

#include <QtWidgets/QComboBox>

#include "cad/entities/drawing.h"
#include "cad/settings/samples_widget.h"
#include "forms/color_dialog.h"
#include "forms/form_dialog.h"
#include "platform/translate.h"

namespace {

// As wide as a usual name; the open list shows longer ones whole.
QComboBox* Elenco(QWidget* genitore, QSize campione) {
    auto* elenco = new QComboBox(genitore);
    elenco->setIconSize(campione);
    elenco->setSizeAdjustPolicy(QComboBox::AdjustToMinimumContentsLengthWithIcon);
    elenco->setMinimumContentsLength(12);
    elenco->setMaxVisibleItems(20);
    return elenco;
}

QSize MisuraCampione(const QWidget& su) {
    return {40, su.fontMetrics().ascent()};
}

}  // namespace

QComboBox* ElencoLayer(const Disegno& disegno, QWidget* genitore) {
    const int lato = genitore->fontMetrics().ascent();
    QComboBox* elenco = Elenco(genitore, {lato, lato});
    for (const InfoLayer& layer : disegno.Tab().ListaLayer)
        elenco->addItem(IconaColore(*genitore, layer.Colore), layer.Nome);
    return elenco;
}

QComboBox* ElencoLayerLibero(const Disegno& disegno, QWidget* genitore, const QString& attuale) {
    QComboBox* elenco = ElencoLayer(disegno, genitore);
    RendiLibero(*elenco);
    elenco->setCurrentText(attuale);
    return elenco;
}

QComboBox* ElencoTipiLinea(const Disegno& disegno, QWidget* genitore) {
    QComboBox* elenco = Elenco(genitore, MisuraCampione(*genitore));
    const std::vector<InfoTipoLinea>& tipi = disegno.Tab().ListaTipiLinea;
    for (int i = 0; i < int(tipi.size()); ++i)
        elenco->addItem(
            i < PrimoTipoLinea ? QIcon() : CampioneTipoLinea(*genitore, elenco->iconSize(), tipi[i]),
            Traduci(tipi[i].Nome));
    return elenco;
}

QComboBox* ElencoTratteggi(const Disegno& disegno, QWidget* genitore) {
    QComboBox* elenco = Elenco(genitore, MisuraCampione(*genitore));
    const auto aggiungi = [&](int codice, const QString& nome) {
        elenco->addItem(CampioneTratteggio(*genitore, elenco->iconSize(), disegno, codice), nome, codice);
    };
    aggiungi(TratteggioNessuno, Traduci("Nessuno"));
    aggiungi(TratteggioPieno, Traduci("Pieno"));
    const std::vector<InfoStileTratteggio>& stili = disegno.Tab().ListaStiliTratteggio;
    for (size_t i = 0; i < stili.size(); ++i) aggiungi(int(i), stili[i].Nome);
    return elenco;
}

QComboBox* ElencoStiliTesto(const Disegno& disegno, QWidget* genitore) {
    QComboBox* elenco = Elenco(genitore, {});
    for (const InfoStile& stile : disegno.Tab().ListaStiliTesto) elenco->addItem(stile.Nome);
    return elenco;
}

QComboBox* ElencoBlocchi(const Disegno& disegno, QWidget* genitore) {
    QComboBox* elenco = Elenco(genitore, {});
    for (const InfoBlocco& blocco : disegno.ListaBlocchi()) elenco->addItem(blocco.Nome);
    return elenco;
}
