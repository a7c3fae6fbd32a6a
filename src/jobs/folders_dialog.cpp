#include <QtCore/QDir>
#include <QtWidgets/QLabel>

#include "forms/settings_dialog.h"
#include "jobs/folder_dialogs.h"
#include "platform/code_page.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

struct CartellaImpostata {
    const char* Chiave;
    QString (*Attuale)();
    const char *Etichetta, *Manca;
};
const CartellaImpostata Cartelle[] = {
    {"DirLavori", CartellaLavori, TESTO("Directory dei lavori:"),
     TESTO("La directory dei lavori (%s) non esiste!")},
    {"DirDisegni", CartellaDisegni, TESTO("Directory dei disegni:"),
     TESTO("La directory dei disegni (%s) non esiste!")},
    {"DirSupport", CartellaSupporto, TESTO("Directory dei file di supporto:"),
     TESTO("La directory dei file di supporto (%s) non esiste!")},
    {"DirDriver", CartellaDriver, TESTO("Directory dei driver:"),
     TESTO("La directory dei driver (%s) non esiste!")},
    {"DirOutTxt", CartellaOutTxt, TESTO("Directory scarico file di testo:"),
     TESTO("La directory di scarico dei file di testo (%s) non esiste!")},
    {"DirTmp", CartellaTemporanea, TESTO("Directory file temporanei:"),
     TESTO("La directory dei file temporanei (%s) non esiste!")},
};

class TFinImpostaDirectory : public FinestraImpostazioni {
 public:
    TFinImpostaDirectory(QWidget* genitore, Interlocutore& voce)
        : FinestraImpostazioni(genitore, Traduci("Impostazione delle directory di lavoro")), Voce(voce) {
        Riga(Traduci("Directory attuale:"), new QLabel(QDir::currentPath() + '/', this));
        Riga(Traduci("Directory del programma:"), new QLabel(CartellaProgramma(), this));
        for (size_t i = 0; i < std::size(Cartelle); ++i) {
            Scelte[i] = Cartelle[i].Attuale();
            Aggiungi({{Scelte[i], "Dir", Cartelle[i].Chiave, Cartelle[i].Etichetta, ComeCartella()}});
        }
    }

 private:
    // A folder that stays keeps the name that the file has: one inside the program folder moves with it.
    bool Applica() override {
        LeggiCampi();
        std::vector<FileIni::Voce> voci;
        for (size_t i = 0; i < std::size(Cartelle); ++i) {
            const QString percorso = ConBarraFinale(
                PercorsoReale(QDir(CartellaProgramma()).absoluteFilePath(Scelte[i].trimmed())));
            QWidget* campo = Campo(Scelte[i])->focusProxy();
            if (!QFileInfo(percorso).isDir()) {
                return Rifiuta(campo, Componi(Traduci(Cartelle[i].Manca), {percorso}) + '\n' +
                                          Traduci("Si consiglia di ricontrollare la directory!"));
            }
            if (DaWindows1252(InWindows1252(percorso)) != percorso)
                return Rifiuta(campo, Traduci("Il nome della directory contiene caratteri non ammessi"));
            if (percorso != Cartelle[i].Attuale()) voci.push_back({"Dir", Cartelle[i].Chiave, percorso});
        }
        ScriviVoci(FileIni(FileIniPrincipale()), voci, Voce);
        return true;
    }

    Interlocutore& Voce;
    QString Scelte[std::size(Cartelle)];
};

}  // namespace

void ImpostaDirectory(QWidget* genitore, Interlocutore& voce) {
    TFinImpostaDirectory(genitore, voce).exec();
}
