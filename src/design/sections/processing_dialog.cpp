#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialogButtonBox>

#include "cad/editor/editor.h"
#include "design/route/road.h"
#include "design/sections/section_choice_dialog.h"
#include "design/sections/section_dialogs.h"
#include "forms/settings_dialog.h"
#include "output/reports/text_window.h"

namespace {

struct DatiCalcolo {
    SezioniScelte Scelte;
    OpzioniSezioni Opzioni;
    bool Salva = false;
};

class TFSezCalcola : public FinestraImpostazioni {
 public:
    TFSezCalcola(QWidget* genitore, const SezioniLavoro& sezioni, const ListaTronchi& tronchi,
                 DatiCalcolo& dati)
        : FinestraImpostazioni(genitore, Traduci("Calcolo sezioni"), Traduci("Calcola")),
          Dati(dati),
          Selezione(new GruppoSezioni(sezioni, tronchi, dati.Scelte)) {
        Riga(Selezione);
        Gruppo(Traduci("Parametri"));
        Aggiungi({{dati.Salva, "", "",
                   TESTO("Salva tutti i punti interpolati e di intersezione tra i vari strati")}});
        Aggiungi(Voci(dati.Opzioni));
        Pulsanti->addButton(Pulsante(Traduci("Parametri di default"), [this] { Predefiniti(); }),
                            QDialogButtonBox::ResetRole);
    }

 private:
    void Predefiniti() {
        const OpzioniSezioni& o = Dati.Opzioni;
        Campo<QCheckBox>(Dati.Salva)->setChecked(false);
        Campo<QCheckBox>(o.TogliEstremi)->setChecked(false);
        Campo<QCheckBox>(o.Prolunga)->setChecked(true);
        for (const int* scelta : {&o.EstendiTerreno, &o.Intersezioni, &o.Proiezioni})
            Campo<QComboBox>(*scelta)->setCurrentIndex(1);
        for (const double* vicini : {&o.DistanzaVicini, &o.DislivelloVicini})
            Campo<QComboBox>(*vicini)->setEditText("0");
    }

    bool Applica() override {
        if (!LeggiCampi()) return false;
        Dati.Scelte = Selezione->Scelte();
        return true;
    }

    DatiCalcolo& Dati;
    GruppoSezioni* const Selezione;
};

}  // namespace

void CalcoloSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    Interlocutore& voce = editor.voce;
    std::optional<SezioniLavoro> sezioni = ApriSezioni(lavoro, voce);
    if (!sezioni) return;
    DatiCalcolo dati;
    const QList<Impostazione> voci =
        Voci(dati.Scelte) + Voci(dati.Opzioni) +
        QList<Impostazione>{{dati.Scelte.Tutte, "PROCESS", "ProAllSec"}, {dati.Salva, "PROCESS", "SaveP"}};
    LeggiVoci(lavoro.Dati(), voci, voce);
    TFSezCalcola finestra(genitore, *sezioni, CaricaTronchi(lavoro), dati);
    if (finestra.exec() != QDialog::Accepted) return;
    ScriviVoci(lavoro.Dati(), voci, voce);

    ListaSezioni scelte = dati.Scelte.Fra(sezioni->Sezioni);
    dati.Opzioni.PerSalvare = dati.Salva;
    const QStringList relazione = ElaboraSezioni(scelte, CaricaStrati(lavoro), dati.Opzioni);
    if (dati.Salva && !SalvaSezioni(lavoro, scelte, sezioni->Punti, voce)) return;
    MostraTesto(genitore, Traduci("Risultati del calcolo sezioni"), relazione);
}
