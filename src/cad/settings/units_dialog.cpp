#include <QtWidgets/QComboBox>

#include "cad/editor/editor.h"
#include "cad/settings/settings_dialogs.h"
#include "forms/form_dialog.h"
#include "platform/program_folders.h"

// How the user types and reads angles.

namespace {

constexpr double Fattori[] = {PiGreco / 200, 1, PiGreco / 180};

class TFinUnitaMisura : public FinestraDati {
 public:
    TFinUnitaMisura(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Unità Di Misura")), Editor_(editor) {
        const UnitaAngoli& angoli = editor.disegno.Valori.Angoli;
        int formato = -1;  // a factor from elsewhere is none of them, and stays unless one is chosen
        for (int i = 0; i < int(std::size(Fattori)); ++i)
            if (std::abs(angoli.FattoreAngoli - Fattori[i]) < 1e-7) formato = i;
        Aggiungi(Traduci("Formato angoli:"), Formato,
                 {Traduci("Angoli Centesimali (0-400)"), Traduci("Radianti (0-2Pi)"),
                  Traduci("Angoli Decimali (0-360)")},
                 formato);
        Aggiungi(Traduci("Direzione:"), Direzione,
                 {Traduci("Est"), Traduci("Nord"), Traduci("Ovest"), Traduci("Sud")}, angoli.DirezioneAngoli);
        Aggiungi(Traduci("Senso:"), Senso, {Traduci("Antiorario"), Traduci("Orario")}, angoli.SensoAngoli);
    }

 private:
    void Aggiungi(const QString& etichetta, QComboBox& campo, const QStringList& voci, int scelta) {
        campo.addItems(voci);
        campo.setCurrentIndex(scelta);
        Riga(etichetta, &campo);
    }

    bool Applica() override {
        const int formato = Formato.currentIndex();
        UnitaAngoli& angoli = Editor_.disegno.Valori.Angoli;
        if (formato >= 0) angoli.FattoreAngoli = Fattori[formato];
        angoli.DirezioneAngoli = Direzione.currentIndex();
        angoli.SensoAngoli = Senso.currentIndex();
        Editor_.impostazioni.ValoriIniziali.Angoli = angoli;
        std::vector<FileIni::Voce> voci{{"UNITAMISURA", "DirezioneAngoli", Direzione.currentIndex()},
                                        {"UNITAMISURA", "SensoAngoli", Senso.currentIndex()}};
        if (formato >= 0) voci.push_back({"UNITAMISURA", "FormatoAngoli", formato});
        ScriviVoci(IniCad(), voci, Editor_.voce);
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
