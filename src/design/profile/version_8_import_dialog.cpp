#include <QtCore/QFileInfo>
#include <QtCore/QRegularExpression>
#include <QtWidgets/QLabel>

#include "cad/editor/editor.h"
#include "design/profile/import_dialogs.h"
#include "design/profile/version_8_import.h"
#include "forms/settings_dialog.h"
#include "output/reports/text_window.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

class TFImportDaQuendo8 : public FinestraImpostazioni {
 public:
    TFImportDaQuendo8(QWidget* genitore, QString& file, OpzioniVersione8& opzioni)
        : FinestraImpostazioni(genitore, Traduci("Importa da Vardo Quendo 8")), File(file) {
        auto* attenzione =
            new QLabel(Traduci("ATTENZIONE! Tutti i dati del lavoro corrente verranno eliminati"), this);
        QFont grassetto = attenzione->font();
        grassetto.setBold(true);
        attenzione->setFont(grassetto);
        Riga(attenzione);
        Gruppo(Traduci("Lavoro da importare:"));
        Aggiungi({{File, "", "", TESTO("File principale del lavoro:"),
                   ComeFile{Traduci("Info/lavoro Quendo 8") + " (PR???.INF);;" + Traduci("Lavoro Quendo 8") +
                            " (PR???.DBF)"}}});
        Gruppo(Traduci("Impostazioni"));
        Aggiungi(Voci(opzioni));
    }

 private:
    bool Applica() override {
        if (!LeggiCampi()) return false;
        static const QRegularExpression nome("^PR...\\.(INF|DBF)$",
                                             QRegularExpression::CaseInsensitiveOption);
        const QFileInfo scelto(PercorsoReale(File));
        if (!nome.match(scelto.fileName()).hasMatch())
            return Rifiuta(Campo(File), Traduci("Il nome del file principale è PR, tre cifre e .INF o .DBF"));
        return scelto.isFile() || Rifiuta(Campo(File), Componi(Traduci("File %s non trovato!"), {File}));
    }

    QString& File;
};

}  // namespace

void ImportazioneDaVersione8(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const FileIni ini(FileIniPrincipale());
    QString file = ini.Testo("Dir", "Quendo8");
    OpzioniVersione8 opzioni;
    LeggiVoci(ini, Voci(opzioni), editor.voce);
    if (TFImportDaQuendo8(genitore, file, opzioni).exec() != QDialog::Accepted) return;
    QString cartella = ConBarraFinale(QFileInfo(file).path());
    ScriviVoci(ini, QList<Impostazione>{{cartella, "Dir", "Quendo8"}} + Voci(opzioni), editor.voce);
    const QStringList relazione = ImportaDaVersione8(lavoro, file, opzioni, editor.voce);
    if (!relazione.isEmpty()) MostraTesto(genitore, Traduci("Import da Vardo Quendo 8"), relazione);
}
