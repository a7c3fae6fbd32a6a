#include "cad/editor/editor.h"
#include "design/profile/profile_dialogs.h"
#include "design/profile/staking_list.h"
#include "design/route/chainage.h"
#include "jobs/job_drawing_dialog.h"
#include "output/reports/text_window.h"

namespace {

class TFProfPic : public FinestraImpostazioni {
 public:
    TFProfPic(QWidget* genitore, SceltaTronco* tronco)
        : FinestraImpostazioni(genitore, Traduci("Picchettamento del profilo")) {
        Riga(Traduci("Tronco :"), tronco);
        Aggiungi({{Colonne, {}, {}, TESTO("Formato :"), Scelte{TESTO("Con separatore"), TESTO("A colonne")}},
                  {Parti, {}, {}, TESTO("Precisione nelle curve : numero di picchetti"), Limiti{1, 1000}}});
    }

    int Colonne = 1, Parti = 10;

 private:
    bool Applica() override { return LeggiCampi(); }
};

}  // namespace

void PicchettamentoProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPercorso, editor.voce);
    if (!tabella) return;
    auto* tronco = new SceltaTronco(*tabella, lavoro);
    TFProfPic finestra(genitore, tronco);
    if (finestra.exec() != QDialog::Accepted) return;
    const auto percorso = LeggiRecord<ElementoPercorso>(*tabella);
    const ProgressiveStrada progressive(percorso);
    APicchetti picchetti = CalcolaPicchetti(percorso, tronco->Codice(), finestra.Parti);
    for (RPicchetto& p : picchetti) p.Progressiva = progressive.SullaStrada(p.Tratto, p.Progressiva);
    MostraTesto(genitore, Traduci("Picchettamento del profilo"),
                ElencoPicchetti(picchetti, finestra.Colonne == 0));
}
