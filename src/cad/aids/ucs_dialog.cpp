#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QToolButton>

#include "cad/aids/aid_commands.h"
#include "cad/aids/drawing_button_widget.h"
#include "cad/aids/ucs_rotation_command.h"
#include "cad/editor/editor.h"
#include "forms/form_dialog.h"
#include "platform/program_folders.h"

// The rotation of the user coordinate system: typed, or taken from a line of the drawing.

namespace {

class TFinUcs : public FinestraDati {
 public:
    TFinUcs(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Imposta UCS")), Editor_(editor) {
        MostraRotazione(editor.impostazioni.ParametriUcs.Rotazione);
        auto* selRot = PulsanteDisegno(editor, this, [this] {
            AvviaRotazioneUcs(Editor_, [this](double rotazione) { MostraRotazione(rotazione); });
        });
        auto* etichetta = new QLabel(Traduci("Rotazione Asse X sul piano XY"), this);
        etichetta->setBuddy(&edRot);
        auto* riga = new QHBoxLayout;
        riga->addWidget(&edRot);
        riga->addWidget(selRot);
        Campi->addRow(etichetta, riga);
    }

 private:
    void MostraRotazione(double radianti) {
        const ValoriCorrenti& valori = Editor_.disegno.Valori;
        Mostrata = radianti;
        edRot.Mostra(ConvertiAngolo(1, radianti, valori.Angoli), valori.DecimaliAngoli);
    }

    bool Applica() override {
        const std::optional<double> rotazione = edRot.Valore();
        if (!rotazione) return Rifiuta(&edRot, Traduci("Valore non valido"));
        if (*rotazione > 400) return Rifiuta(&edRot, Traduci("Inserire un valore compreso tra 0 e 400"));

        const double scritta = *rotazione == 400 ? 0 : *rotazione;
        const double nuova =
            edRot.Cambiato() ? ConvertiAngolo(0, scritta, Editor_.disegno.Valori.Angoli) : Mostrata;
        double& attuale = Editor_.impostazioni.ParametriUcs.Rotazione;
        if (nuova != attuale) {
            attuale = nuova;
            ScriviVoci(IniCad(), VociAngoli(Editor_.impostazioni), Editor_.voce);
        }
        Editor_.quadro.Ridisegna();
        Editor_.Aggiorna();
        return true;
    }

    Editor& Editor_;
    CampoNumero edRot;
    double Mostrata = 0;  // what the field shows, in radians
};

}  // namespace

void ApriFinUcs(Editor& editor, QWidget* genitore) {
    TFinUcs(editor, genitore).exec();
}
