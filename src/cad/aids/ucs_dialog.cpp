#include <QtCore/QTimer>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QToolButton>

#include "cad/aids/aid_commands.h"
#include "cad/aids/ucs_rotation_command.h"
#include "cad/editor/editor.h"
#include "forms/form_dialog.h"
#include "platform/program_folders.h"

// The rotation of the user coordinate system: typed, or taken from a line of the drawing.

namespace {

class TFinUcs : public FinestraDati {
 public:
    TFinUcs(Editor& editor, QWidget* genitore, std::optional<double> rotazione)
        : FinestraDati(genitore, Traduci("Imposta UCS")), Editor_(editor) {
        edRot.Mostra(rotazione.value_or(editor.impostazioni.ParametriUcs.Rotazione),
                     editor.disegno.Valori.DecimaliAngoli);
        auto* selRot = new QToolButton(this);
        selRot->setText("->");
        selRot->setToolTip(Traduci("Seleziona da grafica"));
        selRot->setAccessibleName(selRot->toolTip());
        connect(selRot, &QToolButton::clicked, this, [this] { done(DaGrafica); });

        auto* etichetta = new QLabel(Traduci("Rotazione Asse X sul piano XY"), this);
        etichetta->setBuddy(&edRot);
        auto* riga = new QHBoxLayout;
        riga->addWidget(&edRot);
        riga->addWidget(selRot);
        Campi->addRow(etichetta, riga);
    }

    static constexpr int DaGrafica = 2;  // result of exec: the rotation shall come from the drawing
    std::optional<double> Rotazione() const { return edRot.Valore(); }

 private:
    bool Applica() override {
        const std::optional<double> rotazione = edRot.Valore();
        if (!rotazione) return Rifiuta(&edRot, Traduci("Valore non valido"));
        if (*rotazione > 400) return Rifiuta(&edRot, Traduci("Inserire un valore compreso tra 0 e 400"));

        double& attuale = Editor_.impostazioni.ParametriUcs.Rotazione;
        attuale = *rotazione == 400 ? 0 : *rotazione;
        ScriviVoci(IniCad(), {{"UCS", "Rotazione", attuale}}, Editor_.voce);
        Editor_.quadro.Ridisegna();
        Editor_.Aggiorna();
        return true;
    }

    Editor& Editor_;
    CampoNumero edRot;
};

void Apri(Editor& editor, QWidget* genitore, std::optional<double> rotazione) {
    TFinUcs finestra(editor, genitore, rotazione);
    if (finestra.exec() != TFinUcs::DaGrafica) return;
    AvviaRotazioneUcs(
        editor, [&editor, genitore, scritta = finestra.Rotazione()](std::optional<double> scelta) {
            // The click that chose it is over before the dialog opens again.
            QTimer::singleShot(0, genitore, [&editor, genitore, rotazione = scelta ? scelta : scritta] {
                Apri(editor, genitore, rotazione);
            });
        });
}

}  // namespace

void ApriFinUcs(Editor& editor, QWidget* genitore) {
    Apri(editor, genitore, std::nullopt);
}
