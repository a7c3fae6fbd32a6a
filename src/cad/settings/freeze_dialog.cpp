#include <QtWidgets/QCheckBox>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QGridLayout>

#include "cad/editor/editor.h"
#include "cad/settings/freezing.h"
#include "cad/settings/settings_dialogs.h"
#include "forms/form_dialog.h"

namespace {

class TFinCongelaScongela : public FinestraDati {
 public:
    TFinCongelaScongela(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Congela/Scongela"), Traduci("Congela")), Editor_(editor) {
        auto* griglia = new QGridLayout;
        griglia->setHorizontalSpacing(24);
        for (const GenereEntita& genere : GeneriEntita) {
            auto* casella = new QCheckBox(Traduci(genere.Nome), this);
            const int numero = int(Caselle.size()), righe = int(GeneriEntita.size()) / 2;
            griglia->addWidget(casella, numero % righe, numero / righe);
            Caselle.push_back(casella);
        }
        Campi->addRow(griglia);
        QPushButton* tutti = Pulsante(Traduci("Tutti"), [this] {
            for (QCheckBox* casella : Caselle) casella->setChecked(true);
        });
        tutti->setToolTip(Traduci("Seleziona tutti gli elementi"));
        Pulsanti->addButton(tutti, QDialogButtonBox::ResetRole);
        Pulsanti->addButton(Pulsante(Traduci("Scongela"),
                                     [this] {
                                         if (Esegui(false)) done(Accepted);
                                     }),
                            QDialogButtonBox::ActionRole);
    }

 private:
    bool Applica() override { return Esegui(true); }

    bool Esegui(bool congela) {
        std::vector<GenereEntita> scelti;
        for (size_t i = 0; i < Caselle.size(); ++i)
            if (Caselle[i]->isChecked()) scelti.push_back(GeneriEntita[i]);
        if (scelti.empty()) return Rifiuta(Caselle[0], Traduci("Selezionare almeno un tipo di entità"));
        CongelaPerTipo(Editor_, scelti, congela);
        return true;
    }

    Editor& Editor_;
    std::vector<QCheckBox*> Caselle;  // one per kind of GeneriEntita
};

}  // namespace

void ApriFinCongelaScongela(Editor& editor, QWidget* genitore) {
    TFinCongelaScongela(editor, genitore).exec();
}
