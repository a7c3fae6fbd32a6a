#include <QtWidgets/QLabel>

#include "cad/editor/editor.h"
#include "jobs/job_drawing_dialog.h"
#include "jobs/tables/table_file.h"
#include "output/reports/print_dialog.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "survey/point_dialogs.h"
#include "survey/points_listing.h"
#include "survey/points_plan.h"

// The plan of the survey points, and their listing.

void DisegnaPlanimetriaPunti(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> punti = TabellaDaDisegnare(lavoro, ArchivioPunti, editor.voce);
    if (!punti) return;
    const QString sezione = "DISEGNAPLANIMETRIA";
    int nuovo = 1, scala = 100;
    bool senzaQuota = false;
    std::vector<CategoriaEtichette> categorie = EtichettePunti();
    FinestraPianta finestra(
        genitore, Traduci("Disegna planimetria"),
        {{FileIni(FileIniPrincipale()),
          {VoceDisegno(nuovo, sezione),
           VoceScala(scala, sezione, "ScalaTesti"),
           {senzaQuota, sezione, "DisQuotaScon", TESTO("Disegna anche i punti con quota sconosciuta")}}}},
        categorie, sezione, editor);
    if (finestra.exec() != QDialog::Accepted) return;
    EseguiDisegno(editor, genitore, lavoro,
                  {.Prefisso = "SP_",
                   .Operazione = Comandi::PlanimetriaPunti,
                   .SuNuovo = nuovo != 0,
                   .Scala = double(scala)},
                  [&](const Penna& penna) {
                      EtichettePianta etichette(penna, categorie, scala, editor);
                      return DisegnaPunti(penna, etichette, *punti, senzaQuota, editor.voce);
                  });
}

namespace {

class TFinStampaPunti : public FinestraImpostazioni {
 public:
    TFinStampaPunti(QWidget* genitore, const QString& lavoro, DatiStampaPunti& dati)
        : FinestraImpostazioni(genitore, Traduci("Stampa archivio dei punti")) {
        Riga(new QLabel(Componi(Traduci("Lavoro corrente: %s"), {lavoro}), this));
        Riga(new QLabel(Traduci("Precisione dei decimali in stampa:"), this));
        Aggiungi(Voci(dati));
    }

 private:
    bool Applica() override { return LeggiCampi(); }
};

}  // namespace

void StampaArchivioPunti(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> punti = ApriTabella(lavoro.File(ArchivioPunti), editor.voce);
    if (!punti) return;
    const FileIni ini(FileIniPrincipale());
    DatiStampaPunti dati;
    LeggiVoci(ini, Voci(dati), editor.voce);
    if (TFinStampaPunti(genitore, lavoro.Nome, dati).exec() != QDialog::Accepted) return;
    ScriviVoci(ini, Voci(dati), editor.voce);
    StampaListato(genitore, ListatoPunti(*punti, lavoro.Nome, dati));
}
