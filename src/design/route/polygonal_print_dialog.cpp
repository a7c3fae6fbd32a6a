#include <QtWidgets/QLabel>

#include "cad/editor/editor.h"
#include "design/route/polygonal_edits.h"
#include "design/route/polygonal_listing.h"
#include "design/route/route_dialogs.h"
#include "forms/settings_dialog.h"
#include "jobs/job.h"
#include "jobs/tables/table_file.h"
#include "output/reports/print_dialog.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

QList<Impostazione> Voci(DecimaliPolig& d) {
    return {{d.Coordinate, "STAMPE", "DecCoord", TESTO("Coordinate:"), Limiti{0, 9}},
            {d.Quote, "STAMPE", "DecQuote", TESTO("Quote:"), Limiti{0, 9}},
            {d.Distanze, "STAMPE", "DecDist", TESTO("Distanze:"), Limiti{0, 9}}};
}

class TFinStampaPol : public FinestraImpostazioni {
 public:
    TFinStampaPol(QWidget* genitore, const QString& lavoro, DecimaliPolig& decimali)
        : FinestraImpostazioni(genitore, Traduci("Stampa poligonale d'asse")) {
        Riga(new QLabel(Componi(Traduci("Lavoro corrente: %s"), {lavoro}), this));
        Riga(new QLabel(Traduci("Numero dei decimali :"), this));
        Aggiungi(Voci(decimali));
        Aggiungi({{Tipo, "", "", TESTO("Tipo di stampa"),
                   Scelte{TESTO("stampa tutti i dati"), TESTO("punti, quote, distanze"),
                          TESTO("punti, coordinate, quote, distanze"),
                          TESTO("punti, quote, distanze, pendenza")}}});
    }

    int Tipo = 0;

 private:
    bool Applica() override { return LeggiCampi(); }
};

}  // namespace

void StampaPoligonale(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> poligonale = ApriTabella(lavoro.File(ArchivioPoligonale), editor.voce);
    if (!poligonale) return;
    const FileIni ini(FileIniPrincipale());
    DecimaliPolig decimali;
    LeggiVoci(ini,
              Voci(decimali) +
                  QList<Impostazione>{{decimali.Pendenze, "PARAMETRIVARI", "DecPendenze", {}, Limiti{0, 9}}},
              editor.voce);
    TFinStampaPol finestra(genitore, lavoro.Nome, decimali);
    if (finestra.exec() != QDialog::Accepted) return;
    ScriviVoci(ini, Voci(decimali), editor.voce);
    // The lengths are those of the vertices as they are now.
    Poligonale vertici = LeggiRecord<VerticePoligonale>(*poligonale);
    CalcolaProgressivePoligonale(vertici, CaricaTronchi(lavoro), FattorePendenze());
    Tabella calcolata = *poligonale;
    RiscriviRecord(calcolata, vertici);
    StampaListato(genitore, ListatoPoligonale(calcolata, lavoro.Nome, StampaPolig(finestra.Tipo), decimali));
}
