#include "cad/editor/editor.h"
#include "design/profile/contour_profile.h"
#include "design/profile/drawn_route.h"
#include "design/profile/import_dialogs.h"
#include "design/route/dxf_dialog.h"
#include "design/route/road.h"
#include "jobs/job_index.h"
#include "jobs/tables/table_file.h"
#include "platform/program_folders.h"

namespace {

struct DatiProfiloCurve {
    QString File;
    int Poligonale = 0, Aggiungi = 0;
    double Distanza = 0.01;
};

QList<Impostazione> VociLavoro(DatiProfiloCurve& d) {
    return {{d.Aggiungi, "IMPDADTM", "AggiungiSez", TESTO("Aggiungi al profilo"),
             Scelte{TESTO("Cancella il profilo esistente"), TESTO("Aggiungi al profilo esistente")}}};
}

QList<Impostazione> Voci(DatiProfiloCurve& d) {
    const QString sezione = "IMPDADTM";
    return {{d.Distanza, sezione, "MaxDistPunti", TESTO("Massima distanza tra punti:"), Limiti{0, 1e6},
             Avvisi{TESTO("Attenzione: la distanza massima tra i punti non è corretta"), {}}},
            {d.Poligonale, sezione, "TipoPoly", TESTO("Poligonale"),
             Scelte{TESTO("poligonale da DXF (layer TRACCIATO - CURVEZ)"),
                    TESTO("poligonale da archivio (layer CURVEZ)")}}};
}

void Crea(Editor& editor, const Lavoro& lavoro, const DatiProfiloCurve& dati) {
    Interlocutore& voce = editor.voce;
    const std::optional<Disegno> disegno = LeggiPerCalcoli(editor, dati.File, EntitaTerreno);
    if (!disegno) return;
    Poligonale poligonale = LeggiTracciato(*disegno);
    if (dati.Poligonale == 1) {
        const std::optional<Tabella> tabella = ApriTabella(lavoro.File(ArchivioPoligonale), voce);
        if (!tabella) return;
        poligonale = LeggiRecord<VerticePoligonale>(*tabella);
    }
    if (poligonale.empty()) {
        voce.Messaggio(Traduci("Attenzione: impossibile trovare la poligonale"), IconaAvviso);
        return;
    }
    const ModelloTerreno curve = LeggiModello(*disegno, LayerCurve);
    if (curve.Lati.empty()) {
        voce.Messaggio((QStringList{Traduci("Attenzione: impossibile trovare le entità da sezionare")} +
                        LasciatiFuori(curve))
                           .join('\n'),
                       IconaAvviso);
        return;
    }
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "profdtm", voce)) return;
    if (dati.Aggiungi == 0 && !CancellaPercorso(strada.Ora, voce)) return;
    if (!AggiungiProfiloDaCurve(strada.Ora.Percorso, poligonale, strada.Ora.Tronchi, curve, dati.Distanza,
                                voce))
        return;
    strada.Salva(voce, {.Dette = dati.Aggiungi == 0 ? PerditaStrada & ~PerditaRilievi : 0u});
}

}  // namespace

void CreaProfiloDaDtm(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    std::optional<DatiGenerali> generali = LeggiDatiGenerali(lavoro, editor.voce);
    DatiProfiloCurve dati;
    if (generali) dati.File = generali->FileDtm;
    LeggiVoci(lavoro.Dati(), VociLavoro(dati), editor.voce);
    LeggiVoci(FileIni(FileIniPrincipale()), Voci(dati), editor.voce);
    FinestraDxf finestra(genitore, Traduci("Crea profilo da poligonale"),
                         Traduci("File DXF del modello (Layer CURVEZ)"), dati.File,
                         VociLavoro(dati) + Voci(dati));
    if (finestra.exec() != QDialog::Accepted) return;
    ScriviVoci(lavoro.Dati(), VociLavoro(dati), editor.voce);
    ScriviVoci(FileIni(FileIniPrincipale()), Voci(dati), editor.voce);
    if (generali) {
        generali->FileDtm = dati.File;
        ScriviDatiGenerali(lavoro, *generali, editor.voce);
    }
    Crea(editor, lavoro, dati);
}
