#include "survey/points_index_window.h"

#include <QtWidgets/QButtonGroup>
#include <QtWidgets/QGridLayout>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QRadioButton>

#include "cad/editor/editor.h"
#include "platform/text.h"
#include "survey/points_index.h"
#include "survey/points_window.h"

namespace {

constexpr struct {
    const char *Testo, *Campo;
} Indici[] = {{TESTO("Annulla indici"), ""},        {TESTO("Nome punto"), "NUM"},
              {TESTO("Descrizione"), "DESCRIZION"}, {TESTO("Coordinata Est"), "EST"},
              {TESTO("Coordinata Nord"), "NORD"},   {TESTO("Quota"), "QUOTA1"}};

class TFinIndicizzaPunti : public FinestraPunti {
 public:
    TFinIndicizzaPunti(QWidget* genitore, Interlocutore& voce, const Lavoro& lavoro)
        : FinestraPunti(genitore, voce, lavoro, Traduci("Indicizzazione/Rinumerazione Punti"), "indice"),
          TipoIndice(new QButtonGroup(this)),
          Carattere(new QLineEdit(this)) {
        QHBoxLayout* pannello = NuovoPannello();
        auto* indici = new QGroupBox(Traduci("Scegliere il tipo di indice:"), this);
        auto* griglia = new QGridLayout(indici);
        for (int i = 0; i < int(std::size(Indici)); ++i) {
            auto* voceIndice = new QRadioButton(Traduci(Indici[i].Testo), indici);
            TipoIndice->addButton(voceIndice, i);
            griglia->addWidget(voceIndice, i / 3, i % 3);
        }
        TipoIndice->button(0)->setChecked(true);
        pannello->addWidget(indici, 1);

        auto* carattere = new QGroupBox(Traduci("Carattere:"), this);
        auto* righe = new QVBoxLayout(carattere);
        auto* etichetta =
            new QLabel(Traduci("Carattere da anteporre nel nome durante la rinumerazione:"), carattere);
        etichetta->setBuddy(Carattere);
        righe->addWidget(etichetta);
        righe->addWidget(Carattere);
        pannello->addWidget(carattere);

        auto* pulsanti = new QVBoxLayout;
        pannello->addLayout(pulsanti);
        pulsanti->addStretch();
        Pulsante(pulsanti, Traduci("Indicizza"), [this] { Indicizza(); });
        Pulsante(pulsanti, Traduci("Rinumera"), [this] { Rinumera(); });
    }

 private:
    void Indicizza() {
        const int campo = Modello->Dati().Campo(QString(Indici[TipoIndice->checkedId()].Campo));
        Modello->Cambia([campo](Tabella& punti) { IndicizzaPunti(punti, campo); });
        Evidenzia(campo);
    }

    void accept() override {
        if (!Carattere->isModified() || Carattere->text().isEmpty() ||
            ChiudeSenza(Traduci("I punti non sono ancora stati rinumerati. Rinumerarli adesso?"),
                        [this] { Rinumera(); }))
            FinestraPunti::accept();
    }

    void Rinumera() {
        bool entrano = true;
        Modello->Cambia([&](Tabella& punti) { entrano = RinumeraPunti(punti, Carattere->text()); });
        const int nome = Modello->Dati().Campo(u"NUM");
        if (entrano) {
            Carattere->setModified(false);
            return Evidenzia(nome);
        }
        Voce.Messaggio(Componi(Traduci("Il testo non entra nel campo (%d caratteri)"),
                               {Modello->Dati().Campi()[nome].Larghezza}),
                       IconaAvviso);
        Carattere->setFocus();
    }

    void Evidenzia(int campo) {
        Modello->CampiEvidenziati = {campo};
        Griglia->VaiARiga(0);
        Griglia->setFocus();
    }

    QButtonGroup* const TipoIndice;
    QLineEdit* const Carattere;
};

}  // namespace

void IndicizzaRinumeraPunti(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    TFinIndicizzaPunti finestra(genitore, editor.voce, lavoro);
    if (finestra.Aperta()) finestra.exec();
}
