#include <QtWidgets/QButtonGroup>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QVBoxLayout>

#include "cad/editor/editor.h"
#include "cad/files/drawing_audit.h"
#include "cad/files/file_dialogs.h"
#include "forms/form_dialog.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

struct VoceCorrezione {
    bool Correzioni::*Membro;
    const char* Testo;
};
const VoceCorrezione Voci[] = {
    {&Correzioni::Poly2Vert, TESTO("Polilinea/Area/Faccia 3D/Tratteggio con meno di 2 vertici")},
    {&Correzioni::Linea2Vert, TESTO("Linea con i 2 vertici coincidenti")},
    {&Correzioni::CerchioRaggio0, TESTO("Cerchio/Arco con raggio uguale a 0 o angolo giro")},
    {&Correzioni::ArcoAmpiezza0, TESTO("Arco con ampiezza uguale a 0")},
    {&Correzioni::TestoAltezza0, TESTO("Testo con altezza uguale a 0")},
    {&Correzioni::TestoVuoto, TESTO("Testo vuoto o attributo senza etichetta")},
    {&Correzioni::BloccoScala, TESTO("Blocco con fattore di scala uguale a 0")},
    {&Correzioni::RigeneraGestori, TESTO("Rigenerazione dei gestori delle entità")},
};

class TFinTipoControllo : public FinestraDati {
 public:
    explicit TFinTipoControllo(QWidget* genitore)
        : FinestraDati(genitore, Traduci("Controllo entità")),
          CorrezPers(Traduci("Correzione personalizzata:"), this) {
        auto* gruppo = new QGroupBox(Traduci("Scegliere il tipo di controllo:"), this);
        auto* colonna = new QVBoxLayout(gruppo);
        int numero = 0;
        for (const char* testo : {TESTO("Correzione automatica di errori ed imperfezioni"),
                                  TESTO("Correzione automatica di errori"),
                                  TESTO("Correzione personalizzata..."), TESTO("Nessuna correzione")}) {
            auto* scelta = new QRadioButton(Traduci(testo), gruppo);
            Tipo.addButton(scelta, numero++);
            colonna->addWidget(scelta);
        }
        Riga(gruppo);
        auto* caselle = new QVBoxLayout(&CorrezPers);
        for (const VoceCorrezione& voce : Voci) {
            Caselle.push_back(new QCheckBox(Traduci(voce.Testo), &CorrezPers));
            caselle->addWidget(Caselle.back());
        }
        Riga(&CorrezPers);
        connect(&Tipo, &QButtonGroup::idToggled, this, [this](int tipo, bool scelto) {
            if (scelto) Imposta(tipo);
        });
        Tipo.button(0)->setChecked(true);
    }

    Correzioni Scelte() const {
        Correzioni scelte;
        for (size_t i = 0; i < Caselle.size(); ++i) scelte.*Voci[i].Membro = Caselle[i]->isChecked();
        return scelte;
    }

 private:
    enum { Tutto, SoloErrori, Personalizzata, Nessuna };

    void Imposta(int tipo) {
        for (size_t i = 0; i < Caselle.size(); ++i)
            Caselle[i]->setChecked((tipo == Tutto && Voci[i].Membro != &Correzioni::RigeneraGestori) ||
                                   (tipo == SoloErrori && Voci[i].Membro == &Correzioni::Poly2Vert));
        CorrezPers.setVisible(tipo == Personalizzata);
        adjustSize();
    }
    bool Applica() override { return true; }

    QButtonGroup Tipo;
    QGroupBox CorrezPers;
    std::vector<QCheckBox*> Caselle;
};

QString Rapporto(const EsitoControllo& esito, int entita) {
    constexpr qsizetype MassimeRighe = 30;  // more would not fit on a screen
    QString testo = Componi(Traduci("Controllo disegno corrente:\nEntità controllate: %s\n"), {entita});
    for (const QString& riscontro : esito.Riscontri.first(std::min(esito.Riscontri.size(), MassimeRighe)))
        testo += "\n   " + riscontro;
    if (esito.Riscontri.size() > MassimeRighe)
        testo += "\n   " + Componi(Traduci("... e altri %d"), {esito.Riscontri.size() - MassimeRighe});
    return testo +
           Componi(Traduci("\n\nTotale errori: %s (corretti: %s)\nTotale imperfezioni: %s (corrette: %s)\n"
                           "Totale entità eliminate: %s"),
                   {esito.Errori, esito.ErroriCorretti, esito.Imperfezioni, esito.ImperfezioniCorrette,
                    esito.Eliminate});
}

}  // namespace

void ControllaDisegno(Editor& editor, QWidget* genitore) {
    editor.AnnullaComando();
    Correzioni correzioni{true, true, true, true, true, true, true, true};
    const bool subito = IniCad().Booleano("COMPATIBILITA", "CheckEntOptHide");
    if (!subito) {
        TFinTipoControllo finestra(genitore);
        if (finestra.exec() != QDialog::Accepted) return;
        correzioni = finestra.Scelte();
    }
    const int entita = editor.disegno.NumeroOggetti();
    const EsitoControllo esito = ControllaEntita(editor.disegno, correzioni);
    editor.Aggiorna();
    editor.voce.Messaggio(Rapporto(esito, entita), esito.Errori ? IconaAvviso : IconaInformazione);
}
