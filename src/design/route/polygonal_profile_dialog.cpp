#include "cad/editor/editor.h"
#include "design/bands/band_rows_widget.h"
#include "design/route/polygonal_edits.h"
#include "design/route/polygonal_profile.h"
#include "design/route/route_drawings.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/program_folders.h"

namespace {

class TFinDisegnaPolProf : public FinestraImpostazioni {
 public:
    TFinDisegnaPolProf(QWidget* genitore, DatiProfiloPoligonale& dati, SceltaTronco* tronco,
                       Interlocutore& voce)
        : FinestraImpostazioni(genitore, Traduci("Disegna profilo della poligonale d'asse")),
          Voce(voce),
          Dati(dati),
          Tronco(tronco),
          Righe(Dati.Righe) {
        Pagina(Traduci("Profilo"));
        Riga(Traduci("Tronco :"), Tronco);
        Aggiungi({{Dati.QuotaRiferimento, {}, {}, TESTO("Quota di riferimento :")}});
        Aggiungi(Voci(Dati));
        Pagina(Traduci("Fincatura"));
        Riga(&Righe);
    }

 private:
    bool Applica() override {
        if (!LeggiCampi()) return false;
        Dati.Tronco = Tronco->Codice();
        ScriviVoci(FileIni(FileIniPrincipale()), Voci(Dati), Voce);
        return true;
    }

    Interlocutore& Voce;
    DatiProfiloPoligonale& Dati;
    SceltaTronco* const Tronco;
    CampiFincatura Righe;
};

}  // namespace

void DisegnaPoligonaleProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPoligonale, editor.voce);
    if (!tabella) return;
    Poligonale poligonale = LeggiRecord<VerticePoligonale>(*tabella);
    const ListaTronchi tronchi = CaricaTronchi(lavoro);
    CalcolaProgressivePoligonale(poligonale, tronchi, FattorePendenze());

    const FileIni ini(FileIniPrincipale());
    DatiProfiloPoligonale dati;
    LeggiVoci(ini, Voci(dati), editor.voce);
    dati.QuotaRiferimento =
        QuotaRiferimentoProposta(QuotePoligonale(poligonale), ini.Reale("ParametriVari", "DistFQM"));
    TFinDisegnaPolProf finestra(genitore, dati, new SceltaTronco(*tabella, tronchi), editor.voce);
    if (finestra.exec() != QDialog::Accepted) return;
    EseguiDisegno(editor, genitore, lavoro,
                  {.Prefisso = "PA_", .Modello = Prototipo::Profilo, .Scala = double(dati.ScalaDistanze)},
                  [&](const Penna& penna) {
                      DisegnaProfiloPoligonale(penna, poligonale, dati);
                      return true;
                  });
}
