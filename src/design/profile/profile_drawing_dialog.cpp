#include "cad/editor/editor.h"
#include "design/bands/band_drawing_dialog.h"
#include "design/profile/profile_dialogs.h"
#include "design/profile/profile_drawing.h"
#include "design/templates/superelevation.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/program_folders.h"

namespace {

constexpr const char* SezioneRighe = "DISPROF";

class TFinDisProf : public FinestraFincatura {
 public:
    TFinDisProf(QWidget* genitore, const Lavoro& lavoro, DatiProfiloPercorso& dati, SceltaTronco* tronco,
                Interlocutore& voce)
        : FinestraFincatura(genitore, Traduci("Disegno del profilo"), lavoro, FincatureProfilo(),
                            SezioneRighe, dati.Righe, {}, voce),
          Dati(dati),
          Tronco(tronco) {
        Pagina(Traduci("Profilo"));
        Riga(Traduci("Tronco :"), Tronco);
        Aggiungi(VociLavoro(Dati));
        Pagina(Traduci("Disegno"));
        Aggiungi(VociProgramma(Dati));
        const auto disponi = [this] {
            const bool tutti = Tronco->Codice() == TuttiITronchi;
            Campo(Dati.TronchiPerColonna)->setEnabled(tutti);
            Campo(Dati.Distanza)->setEnabled(tutti);
        };
        connect(Tronco, &QComboBox::currentIndexChanged, this, disponi);
        disponi();
        PaginaFincatura();
    }

 private:
    bool Applica() override {
        if (!LeggiCampi()) return false;
        Dati.Tronco = Tronco->Codice();
        ConservaRighe();
        ScriviVoci(DelLavoro, VociLavoro(Dati), Voce);
        ScriviVoci(FileIni(FileIniPrincipale()), VociProgramma(Dati), Voce);
        return true;
    }

    DatiProfiloPercorso& Dati;
    SceltaTronco* const Tronco;
};

}  // namespace

void DisegnoProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPercorso, editor.voce);
    if (!tabella) return;
    const Percorso percorso = LeggiRecord<ElementoPercorso>(*tabella);
    const FileIni delLavoro = lavoro.Dati(), ini(FileIniPrincipale());
    DatiProfiloPercorso dati;
    dati.QuotaRiferimento =
        QuotaRiferimentoProposta(QuotePercorso(percorso), ini.Reale("ParametriVari", "DistFQM"));
    dati.Righe = FincatureProfilo().Leggi(delLavoro, SezioneRighe);
    LeggiVoci(delLavoro, VociLavoro(dati), editor.voce);
    LeggiVoci(ini, VociProgramma(dati), editor.voce);
    TFinDisProf finestra(genitore, lavoro, dati, new SceltaTronco(*tabella, lavoro), editor.voce);
    if (finestra.exec() != QDialog::Accepted) return;
    RicordaTronco(lavoro, dati.Tronco, editor.voce);
    if (ConCigli(dati)) {
        Percorso copia = percorso;  // the stored slopes are those of the design, and stay
        dati.Cigli = CalcolaPendenzeAllargamenti(copia, LeggiSpecifiche(lavoro, editor.voce), {});
        if (const auto file = FileCigli(lavoro, dati.Cigli, editor.voce)) ScriviInsieme({}, {*file});
    }
    EseguiDisegno(editor, genitore, lavoro,
                  {.Prefisso = "PL_", .Modello = Prototipo::Profilo, .Scala = double(dati.ScalaDistanze)},
                  [&](const Penna& penna) {
                      if (DisegnaProfiloPercorso(penna, percorso, dati)) return true;
                      editor.voce.Messaggio(Traduci("Attenzione! Nessun dato trovato sul profilo"),
                                            IconaAvviso);
                      return false;
                  });
}
