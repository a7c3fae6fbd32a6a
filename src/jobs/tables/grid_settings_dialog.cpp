#include "jobs/tables/grid_settings_dialog.h"

#include <QtWidgets/QFontDialog>
#include <QtWidgets/QLabel>

#include "forms/settings_dialog.h"

namespace {

class TFinImpostaEditaInputPunti : public FinestraImpostazioni {
 public:
    TFinImpostaEditaInputPunti(QWidget* genitore, AspettoGriglia& aspetto)
        : FinestraImpostazioni(genitore, Traduci("Imposta", "titolo")),
          Aspetto(aspetto),
          Font(aspetto.Font()),
          Attuale(new QLabel(this)) {
        Riga(Traduci("Font attualmente impostato:"), Attuale);
        Riga(Pulsante(Traduci("Imposta nuovo font"), [this] {
            bool scelto = false;
            const QFont font = QFontDialog::getFont(&scelto, Font, this, Traduci("Imposta nuovo font"),
                                                    QFontDialog::DontUseNativeDialog);
            if (scelto) Mostra(font);
        }));
        Aggiungi(
            {{Aspetto.ConfermaCancellazione, "", "", TESTO("Controllo sulla cancellazione delle linee")}});
        Mostra(Font);
    }

 private:
    void Mostra(const QFont& font) {
        Font = font;
        Attuale->setFont(font);
        Attuale->setText(font.family() + ", " + QString::number(font.pointSize()));
    }
    bool Applica() override {
        Aspetto.Prendi(Font);
        return LeggiCampi();
    }

    AspettoGriglia& Aspetto;
    QFont Font;
    QLabel* const Attuale;
};

}  // namespace

QFont AspettoGriglia::Font() const {
    QFont font(NomeFont, Dimensione, Stile & 1 ? QFont::Bold : QFont::Normal, Stile & 2);
    font.setStyleHint(QFont::Monospace);
    return font;
}

void AspettoGriglia::Prendi(const QFont& font) {
    NomeFont = font.family();
    Dimensione = font.pointSize();
    Stile = font.bold() + 2 * font.italic();
}

QList<Impostazione> AspettoGriglia::Voci() {
    return {{ConfermaCancellazione, "EDITAINPUTMANUALE", "ConfCanc"},
            {NomeFont, "EDITAINPUTMANUALE", "NomeFont"},
            {Dimensione, "EDITAINPUTMANUALE", "DimFont", {}, Limiti{4, 72}},
            {Stile, "EDITAINPUTMANUALE", "StileFont", {}, Limiti{0, 3}}};
}

bool ModificaAspetto(QWidget* genitore, AspettoGriglia& aspetto) {
    return TFinImpostaEditaInputPunti(genitore, aspetto).exec() == QDialog::Accepted;
}
