#include "cad/editor/editor.h"
#include "design/profile/drawn_route.h"
#include "design/profile/import_dialogs.h"
#include "design/profile/vertex_tools.h"
#include "design/route/dxf_dialog.h"
#include "design/route/road.h"
#include "design/route/route_drawings.h"
#include "design/sections/drawn_sections.h"
#include "jobs/archives/sections.h"
#include "platform/program_folders.h"
#include "platform/text.h"

namespace {

struct DatiImportazione {
    QString File;
    int Aggiungi = 0;
    double Distanza = 0.01;
    bool Sezioni = true, Vertici = true;
};

QList<Impostazione> VociLavoro(DatiImportazione& d) {
    return {{d.Aggiungi, "PROFDADXF", "AggiungiSez", TESTO("Aggiungi al profilo"),
             Scelte{TESTO("Cancella il profilo esistente"), TESTO("Aggiungi al profilo esistente")}}};
}

QList<Impostazione> Voci(DatiImportazione& d) {
    const QString sezione = "PROFDADXF";
    return {{d.Distanza, sezione, "MaxDistPunti", TESTO("Intorno di ricerca:"), SopraDi{0}},
            {d.Sezioni, sezione, "Impsez", TESTO("Importa le sezioni (linee su layer SEZIONI)")},
            {d.Vertici, sezione, "ExtractVert", TESTO("Estrapola i vertici (punti notevoli)")}};
}

// False when the route stays as it was.
bool Importa(Editor& editor, const Lavoro& lavoro, const DatiImportazione& dati) {
    Interlocutore& voce = editor.voce;
    const std::optional<Disegno> disegno = LeggiPerCalcoli(editor, dati.File, "PAOL");
    if (!disegno) return false;
    const PercorsoDisegnato letto = LeggiPercorso(*disegno);
    if (letto.Pezzi.empty()) {
        voce.Messaggio(Traduci("Attenzione: impossibile trovare la poligonale (layer PROFILO)"), IconaAvviso);
        return false;
    }
    int doppi = 0;
    const std::vector<ElementoPiano> pezzi = Concatena(letto, dati.Distanza, &doppi);
    if (pezzi.empty()) {
        voce.Messaggio(Traduci("Attenzione: nessuna entità del layer PROFILO comincia nel punto iniziale. Il "
                               "profilo non è stato modificato"),
                       IconaAvviso);
        return false;
    }

    StradaInModifica strada;
    if (!strada.Apri(lavoro, "profdxf", voce)) return false;
    if (!dati.Aggiungi && !CancellaPercorso(strada.Ora, voce)) return false;
    Percorso& percorso = strada.Ora.Percorso;
    const int tratto = dati.Aggiungi ? PrimoTroncoLibero(strada.Archivio()) : 1;
    std::set<int> usati;
    for (const RPSez& p : strada.Ora.Punti) usati.insert(p.Sezione);
    const ListaTronchi& tronchi = strada.Ora.Tronchi;
    const SezioniAggiunte sezioni =
        AggiungiTratto(percorso, tronchi, tratto, pezzi,
                       dati.Sezioni ? letto.Sezioni : std::vector<std::vector<Punto>>(), usati);
    if (dati.Vertici) EstrapolaVertici(percorso, tronchi, Vertici::SoloMancanti, tratto);
    if (!strada.Salva(voce,
                      {.Dette = dati.Aggiungi ? 0u : PerditaStrada & ~PerditaRilievi, .AncheConBuchi = true}))
        return false;

    QStringList esito = {
        Componi(Traduci("Tronco %d: elementi %d, sezioni %d"), {tratto, pezzi.size(), sezioni.Numero})};
    if (doppi > 0)
        esito +=
            Componi(Traduci("Entità del layer PROFILO disegnate due volte, e usate una volta: %d"), {doppi});
    if (const size_t resto = letto.Pezzi.size() - pezzi.size() - size_t(doppi))
        esito += Componi(Traduci("Entità del layer PROFILO non collegate alle altre, e perciò non usate: %d"),
                         {resto});
    if (!sezioni.Incerte.empty())
        esito += AvvisoIncerte(strada.Ora.Percorso, sezioni.Incerte, strada.Ora.Tronchi);
    voce.Messaggio(esito.join('\n'), esito.size() > 1 ? IconaAvviso : IconaInformazione);
    return true;
}

}  // namespace

void ImportaProfiloDaDxf(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    DatiImportazione dati;
    dati.File = lavoro.Dati().Testo("PROFILO", "DXFImportPAL");
    LeggiVoci(lavoro.Dati(), VociLavoro(dati), editor.voce);
    LeggiVoci(FileIni(FileIniPrincipale()), Voci(dati), editor.voce);
    FinestraDxf finestra(genitore, Traduci("Importa profilo da DXF con linee e archi"),
                         Traduci("File DXF con il profilo (Layer PROFILO)"), dati.File,
                         VociLavoro(dati) + Voci(dati));
    if (finestra.exec() != QDialog::Accepted) return;
    ScriviVoci(FileIni(FileIniPrincipale()), Voci(dati), editor.voce);
    ScriviVoci(lavoro.Dati(), VociLavoro(dati), editor.voce);
    ScriviVoci(lavoro.Dati(), {{"PROFILO", "DXFImportPAL", dati.File}}, editor.voce);
    if (Importa(editor, lavoro, dati)) DisegnoPlanimetriaProfilo(editor, lavoro, genitore);
}
