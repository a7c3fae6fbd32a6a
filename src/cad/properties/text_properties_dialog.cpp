#include <QtWidgets/QPlainTextEdit>

#include "cad/properties/choice_lists_widget.h"
#include "cad/properties/property_dialog.h"

// The properties of texts, attributes and attribute definitions.

namespace {

class TFinInfoTesto : public FinestraProprieta {
 public:
    TFinInfoTesto(Editor& editor, QWidget* genitore, const InfoEntita& entita)
        : FinestraProprieta(editor, genitore, entita) {
        if (E.SottoTipo == SottoTipoTesto::Attributo) setWindowTitle(Traduci("Attributo"));
        if (E.SottoTipo == SottoTipoTesto::DefinizioneAttributo)
            setWindowTitle(Traduci("Definizione di attributo"));

        Gruppo(Traduci("Testo"));
        if (E.SottoTipo == SottoTipoTesto::Riga || E.SottoTipo == SottoTipoTesto::Paragrafo) {
            Righe();
        } else {
            Testo(Traduci("Testo:"), Parte(&PartiEntita::Testo));
            Testo(Traduci("Etichetta:"), Parte(&PartiEntita::Etichetta));
            Testo(Traduci("Richiesta:"), Parte(&PartiEntita::Richiesta));
            Bandiera(Traduci("Invisibile"), AttributoInvisibile);
            Bandiera(Traduci("Costante"), AttributoCostante);
        }
        Scelta(Traduci("Stile:"), ElencoStiliTesto(editor.disegno, this), Parte(&PartiEntita::StileTesto));
        Numero(Traduci("Altezza testo:"), E.Misura, Positivo);
        Angolo(Traduci("Angolo di rotazione:"), E.Angolo1);
        Numero(Traduci("Fattore di scala in larghezza:"), Parte(&PartiEntita::FattoreLarghezza), NonZero);
        Colonna();
        Aspetto(false);
        Gruppo(Traduci("Coordinate:"));
        Coordinate(E.Punto1);
    }

 private:
    void Righe() {
        auto* testo = new QPlainTextEdit(E.Testo(), this);
        testo->setLineWrapMode(QPlainTextEdit::NoWrap);
        testo->setTabChangesFocus(true);
        testo->setFixedHeight(5 * testo->fontMetrics().lineSpacing());
        Riga(Traduci("Testo:"), testo);
        connect(testo, &QPlainTextEdit::textChanged, this, [=, this] {
            E.ModificaParti().Testo = testo->toPlainText();
            Cambiata();
        });
    }
    void Bandiera(const QString& nome, uint8_t bandiera) {
        Spunta(nome, {[=, this] { return (E.FlagAttributo & bandiera) != 0; },
                      [=, this](bool attiva) {
                          E.FlagAttributo = attiva ? E.FlagAttributo | bandiera : E.FlagAttributo & ~bandiera;
                      }});
    }
};

}  // namespace

const RigaProprieta ProprietaTesto{"T", CreaProprieta<TFinInfoTesto>};
