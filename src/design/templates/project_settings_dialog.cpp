#include "design/templates/project_settings.h"
#include "design/templates/template_dialogs.h"
#include "forms/settings_dialog.h"
#include "platform/program_folders.h"

namespace {

class TFSezPrgSet : public FinestraImpostazioni {
 public:
    TFSezPrgSet(QWidget* genitore, Interlocutore& voce)
        : FinestraImpostazioni(genitore, Traduci("Settaggio progetto sezioni")),
          Voce(voce),
          Opzioni(LeggiOpzioniProgetto(voce)) {
        Gruppo(Traduci("Selezione"));
        Aggiungi(VociSelezione(Opzioni));
        Gruppo(Traduci("Colori"));
        Aggiungi(VociColori(Opzioni));
    }

 private:
    bool Applica() override {
        if (!LeggiCampi()) return false;
        ScriviVoci(FileIni(FileIniPrincipale()), VociSelezione(Opzioni) + VociColori(Opzioni), Voce);
        return true;
    }
    Interlocutore& Voce;
    OpzioniProgetto Opzioni;
};

}  // namespace

bool ImpostazioniProgetto(QWidget* genitore, Interlocutore& voce) {
    return TFSezPrgSet(genitore, voce).exec() == QDialog::Accepted;
}
