#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>

#include "cad/editor/editor.h"
#include "cad/properties/choice_lists_widget.h"
#include "cad/tables/names.h"
#include "design/route/polygonal_edits.h"
#include "design/route/route_dialogs.h"
#include "design/route/trial_line.h"
#include "forms/settings_dialog.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

struct DatiTracciolino {
    double Equidistanza = 1, Pendenza = 1;
    bool LayerCorrente = true;
    QString Layer = "TRACC";
};

QList<Impostazione> Voci(DatiTracciolino& d) {
    const QString equidistanza = Traduci("Attenzione! Valore di equidistanza non accettabile"),
                  pendenza = Traduci("Attenzione! Valore di pendenza non accettabile");
    return {{d.Equidistanza, "TRACCIOLINO", "Equidistanza", TESTO("Equidistanza fra le isoipse (m.) :"),
             SopraDi{0}, Proposte{"0.1", "0.2", "0.25", "0.5", "1", "2", "5", "10"},
             Avvisi{equidistanza, equidistanza}},
            {d.Pendenza, "TRACCIOLINO", "Pendenza",
             Componi(Traduci("Pendenza (h/d*%d):"), {int(FattorePendenze())}), SopraDi{0},
             Proposte{"0.001", "0.002", "0.003", "0.004", "0.005", "0.01", "0.02", "0.025", "0.5", "0.75",
                      "1", "1.5", "2", "5", "10"},
             Avvisi{pendenza, pendenza}},
            {d.LayerCorrente, "TRACCIOLINO", "LayerCorrente", TESTO("Layer Corrente")},
            {d.Layer, "TRACCIOLINO", "Layer"}};
}

class TFinTracciolino : public FinestraImpostazioni {
 public:
    TFinTracciolino(Editor& editor, QWidget* genitore)
        : FinestraImpostazioni(genitore, Traduci("Disegna tracciolino")), Editor_(editor) {
        LeggiVoci(Ini, Voci(Dati), editor.voce);
        TraccLayer = ElencoLayerLibero(editor.disegno, this, Dati.Layer);
        Aggiungi(Voci(Dati));
        Riga(Traduci("Layer di destinazione:"), TraccLayer);
        const auto* corrente = Campo<QCheckBox>(Dati.LayerCorrente);
        connect(corrente, &QCheckBox::toggled, TraccLayer, &QWidget::setDisabled);
        TraccLayer->setDisabled(Dati.LayerCorrente);
    }

    double Passo() const { return Dati.Equidistanza * FattorePendenze() / Dati.Pendenza; }
    QString Layer() const { return Dati.LayerCorrente ? QString() : Dati.Layer; }

 private:
    bool Applica() override {
        const Tabelle& tabelle = Editor_.disegno.Tab();
        const QString nome = TraccLayer->currentText().trimmed();
        if (TraccLayer->isEnabled()) {
            if (nome.isEmpty())
                return Rifiuta(TraccLayer, Traduci("Attenzione! E' necessario specificare un layer"));
            if (const int layer = CercaLayer(nome, tabelle);
                layer >= 0 && tabelle.ListaLayer[size_t(layer)].Congelato)
                return Rifiuta(TraccLayer, Componi(Traduci("Il layer %s è congelato"), {nome}));
        }
        if (!LeggiCampi()) return false;
        Dati.Layer = nome;
        ScriviVoci(Ini, Voci(Dati), Editor_.voce);
        return true;
    }

    Editor& Editor_;
    const FileIni Ini{FileIniPrincipale()};
    DatiTracciolino Dati;
    QComboBox* TraccLayer;
};

}  // namespace

void Tracciolino(Editor& editor, QWidget* genitore) {
    TFinTracciolino finestra(editor, genitore);
    if (finestra.exec() == QDialog::Accepted) AvviaTracciolino(editor, finestra.Passo(), finestra.Layer());
}
