#include "cad/editor/editor.h"
#include "design/bands/band_rows_widget.h"
#include "design/bands/reference_field_widget.h"
#include "design/route/polygonal_edits.h"
#include "design/route/polygonal_profile.h"
#include "design/route/route_drawings.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/program_folders.h"

namespace {

class TFinDisegnaPolProf : public FinestraImpostazioni {
 public:
    TFinDisegnaPolProf(QWidget* genitore, const QuoteMinimeTronchi& minime, DatiProfiloPoligonale& dati,
                       SceltaTronco* tronco, Interlocutore& voce)
        : FinestraImpostazioni(genitore, Traduci("Disegna profilo della poligonale d'asse")),
          Voce(voce),
          Minime(minime),
          Dati(dati),
          Tronco(tronco),
          Riferimento(new CampoRiferimento(dati)),
          Righe(Dati.Righe) {
        Pagina(Traduci("Profilo"));
        Riga(Traduci("Tronco :"), Tronco);
        Riga(Traduci("Quota di riferimento :"), Riferimento);
        const auto disponi = [this] { Riferimento->Mostra(Tronco->Codice(), Minime); };
        connect(Tronco, &QComboBox::currentIndexChanged, this, disponi);
        disponi();
        Aggiungi(Voci(Dati));
        Pagina(Traduci("Fincatura"));
        Riga(&Righe);
    }

 private:
    bool Applica() override {
        if (!Riferimento->Prendi()) return Rifiuta(Riferimento, Traduci("Non è un numero"));
        if (!LeggiCampi()) return false;
        Dati.Tronco = Tronco->Codice();
        QuoteMinimeTronchi scelte = Minime;
        std::erase_if(
            scelte, [this](const auto& m) { return Dati.Tronco != TuttiITronchi && m.first != Dati.Tronco; });
        if (!ConfermaRiferimenti(Dati, scelte, Voce)) return false;
        ScriviVoci(FileIni(FileIniPrincipale()), Voci(Dati), Voce);
        return true;
    }

    Interlocutore& Voce;
    const QuoteMinimeTronchi Minime;
    DatiProfiloPoligonale& Dati;
    SceltaTronco* const Tronco;
    CampoRiferimento* const Riferimento;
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
    dati.AggiornaUnita();
    dati.SottoIlPunto = ini.Reale("ParametriVari", "DistFQM");
    TFinDisegnaPolProf finestra(genitore, QuoteMinime(poligonale), dati, new SceltaTronco(*tabella, tronchi),
                                editor.voce);
    if (finestra.exec() != QDialog::Accepted) return;
    EseguiDisegno(editor, genitore, lavoro,
                  {.Prefisso = "PA_", .Modello = Prototipo::Profilo, .Scala = double(dati.ScalaDistanze)},
                  [&](const Penna& penna) {
                      DisegnaProfiloPoligonale(penna, poligonale, dati);
                      return true;
                  });
}
