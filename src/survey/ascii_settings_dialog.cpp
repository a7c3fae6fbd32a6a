#include "survey/ascii_settings_dialog.h"

#include <QtWidgets/QComboBox>
#include <QtWidgets/QLabel>
#include <QtWidgets/QSpinBox>

#include "forms/settings_dialog.h"
#include "platform/program_folders.h"

namespace {

class TFinInputAsciiImpostazioni : public FinestraImpostazioni {
 public:
    TFinInputAsciiImpostazioni(QWidget* genitore, FormatoAscii formato, Interlocutore& voce)
        : FinestraImpostazioni(genitore, Traduci("Impostazioni")),
          Formato(formato),
          Voce(voce),
          Dati(LeggiImpostazioniAscii(formato, voce)) {
        Affianca(Dati.Linee(formato));
        auto* righe = Campo<QComboBox>(Dati.Righe);
        if (!righe) return;
        Riga(new QLabel(Traduci("Nei testi: @=spazio, Cnnnn=carattere ASCII"), this));
        const auto abilita = [this, righe] {
            for (const QString& testo : Dati.Solo)
                Campo(testo)->setEnabled(righe->currentIndex() == ImpostazioniAscii::SoloQuelle);
            for (const QString& testo : Dati.Tranne)
                Campo(testo)->setEnabled(righe->currentIndex() == ImpostazioniAscii::TranneQuelle);
        };
        connect(righe, &QComboBox::currentIndexChanged, this, abilita);
        abilita();
    }

 private:
    bool Applica() override {
        if (Formato == FormatoAscii::Geodimeter && !QualcunaPrima())
            return Rifiuta(Campo(Dati.PosizioniCodici[DatoNome]), Traduci(SenzaPrimo));
        if (!LeggiCampi()) return false;
        if (Dati.Separatori[0].trimmed().isEmpty()) Dati.Separatori[0] = ",";
        ScriviVoci(FileIni(FileIniPrincipale()), Dati.Voci(Formato), Voce);
        return true;
    }

    bool QualcunaPrima() const {
        return std::any_of(Dati.PosizioniCodici.begin(), Dati.PosizioniCodici.end(),
                           [this](const int& p) { return Campo<QSpinBox>(p)->value() == 1; });
    }

    const FormatoAscii Formato;
    Interlocutore& Voce;
    ImpostazioniAscii Dati;
};

}  // namespace

void ApriImpostazioniAscii(QWidget* genitore, FormatoAscii formato, Interlocutore& voce) {
    TFinInputAsciiImpostazioni(genitore, formato, voce).exec();
}
