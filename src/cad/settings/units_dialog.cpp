#include <QtWidgets/QComboBox>

#include "cad/editor/editor.h"
#include "cad/settings/settings_dialogs.h"
#include "forms/form_dialog.h"
#include "platform/program_folders.h"

// How the user types and reads angles.

namespace {

class TFinUnitaMisura : public FinestraDati {
 public:
    TFinUnitaMisura(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Unità Di Misura")), Editor_(editor) {
        const UnitaAngoli& angoli = editor.disegno.Valori.Angoli;
        Aggiungi(Traduci("Formato angoli:"), Formato,
                 {Traduci("Angoli Centesimali (0-400)"), Traduci("Radianti (0-2Pi)"),
                  Traduci("Angoli Decimali (0-360)")},
                 FormatoAngoli(angoli));  // a factor from elsewhere is none, and stays unless one is chosen
        Aggiungi(
            Traduci("Direzione:"), Direzione,
            {Traduci("Est", "direzione"), Traduci("Nord", "direzione"), Traduci("Ovest"), Traduci("Sud")},
            angoli.DirezioneAngoli);
        Aggiungi(Traduci("Senso:"), Senso, {Traduci("Antiorario"), Traduci("Orario")}, angoli.SensoAngoli);
    }

 private:
    void Aggiungi(const QString& etichetta, QComboBox& campo, const QStringList& voci, int scelta) {
        campo.addItems(voci);
        campo.setCurrentIndex(scelta);
        Riga(etichetta, &campo);
    }

    bool Applica() override {
        UnitaAngoli& delDisegno = Editor_.disegno.Valori.Angoli;
        UnitaAngoli& dellUtente = Editor_.impostazioni.ValoriIniziali.Angoli;
        const QString prima = Editor_.ModoAngoli();
        bool cambiata = false;
        // The drawing may be somebody else's: only what was chosen here is the user's way.
        const auto prendi = [&](auto UnitaAngoli::*quale, auto scelto) {
            if (delDisegno.*quale == scelto) return;
            delDisegno.*quale = dellUtente.*quale = scelto;
            cambiata = true;
        };
        if (const int formato = Formato.currentIndex(); formato != FormatoAngoli(delDisegno))
            prendi(&UnitaAngoli::FattoreAngoli, FattoriAngoli[formato]);
        prendi(&UnitaAngoli::DirezioneAngoli, Direzione.currentIndex());
        prendi(&UnitaAngoli::SensoAngoli, Senso.currentIndex());
        if (cambiata) ScriviVoci(IniCad(), VociAngoli(Editor_.impostazioni), Editor_.voce);
        if (ComandoInterattivo* comando = Editor_.ComandoCorrente(); comando && cambiata) {
            comando->Richiesta.replace(prima, Editor_.ModoAngoli());
            Editor_.RiprendiComando();
        }
        Editor_.Aggiorna();
        return true;
    }

    Editor& Editor_;
    QComboBox Formato, Direzione, Senso;
};

}  // namespace

void ImpostaUnita(Editor& editor, QWidget* genitore) {
    TFinUnitaMisura(editor, genitore).exec();
}
