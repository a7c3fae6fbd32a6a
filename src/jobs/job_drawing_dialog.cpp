#include "jobs/job_drawing_dialog.h"

#include "cad/editor/editor.h"
#include "cad/editor/view_commands.h"
#include "cad/files/file_dialogs.h"
#include "forms/switch_list_widget.h"
#include "jobs/tables/table_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"

std::optional<Tabella> TabellaDaDisegnare(const Lavoro& lavoro, const char* archivio, Interlocutore& voce) {
    std::optional<Tabella> tabella = ApriTabella(lavoro.File(archivio), voce);
    if (!tabella || tabella->Righe() > 0) return tabella;
    voce.Messaggio(Componi(Traduci("Nel lavoro %s non c'è ancora niente da disegnare"), {lavoro.Nome}),
                   IconaAvviso);
    return {};
}

namespace {

// What an earlier drawing of the same plan has left.
struct Precedente {
    std::vector<int> Indici;  // also of what other commands have drawn of it
    bool Pianta = false;
};
Precedente PiantaPrecedente(const Disegno& disegno, const Lavoro& lavoro, const DisegnoLavoro& come) {
    const int suo = GruppoPianta(lavoro, come.Operazione), compreso = GruppoPianta(lavoro, come.Comprende);
    Precedente prima;
    for (int i = 0; suo && i < disegno.NumeroOggetti(); ++i) {
        const int gruppo = disegno.ListaEntita()[i].Gruppo;
        if (!gruppo || (std::abs(gruppo) != suo && std::abs(gruppo) != compreso)) continue;
        prima.Indici.push_back(i);
        prima.Pianta |= gruppo > 0;
    }
    return prima;
}

// Yes: a new drawing; no: the current one. The user is asked where the current one is hardly meant.
Risposta SuNuovoDisegno(const Editor& editor, const Lavoro& lavoro, const DisegnoLavoro& come) {
    if (!come.Operazione || come.SuNuovo) return RispostaSi;
    const auto chiedi = [&](const QString& perche) {
        return editor.voce.Messaggio(perche + ' ' + Traduci("Eseguire la planimetria su un nuovo disegno?"),
                                     SiNoAnnulla | IconaDomanda);
    };
    const Disegno& disegno = editor.disegno;
    if (ConProfili(disegno)) return chiedi(Traduci("Il disegno corrente contiene profili o sezioni."));
    if (come.Coprirebbe && std::ranges::count(disegno.ListaEntita(), GruppoPianta(lavoro, come.Coprirebbe),
                                              &InfoEntita::Gruppo) > 0)
        return chiedi(
            Traduci("Il disegno corrente contiene la planimetria di progetto, con le sue scritte."));
    // Other programs save no marks.
    const QString suo = FileDisegnoLavoro(lavoro, come.Prefisso);
    if (disegno.NumeroOggetti() > 0 && !PiantaPrecedente(disegno, lavoro, come).Pianta && EsisteFile(suo) &&
        StessoPercorso(editor.FileDisegno, suo))
        return chiedi(Traduci("Il disegno corrente contiene già una planimetria del lavoro."));
    return RispostaNo;
}

// Whether the earlier one goes.
Risposta Sostituisce(const DisegnoLavoro& come, const Precedente& precedente, Interlocutore& voce) {
    if (!precedente.Pianta || come.SenzaChiedere) return RispostaSi;
    return voce.Messaggio(
        Traduci("Questa planimetria è già nel disegno. Togliere quella di prima? Le scritte "
                "spostate a mano tornano al loro posto."),
        SiNoAnnulla | IconaDomanda);
}

}  // namespace

bool EseguiDisegno(Editor& editor, QWidget* genitore, const Lavoro& lavoro, const DisegnoLavoro& come,
                   const std::function<bool(const Penna&)>& disegna) {
    editor.AnnullaComando();
    const Risposta suNuovo = SuNuovoDisegno(editor, lavoro, come);
    if (suNuovo == RispostaAnnulla) return false;
    if (suNuovo == RispostaNo) {
        const Precedente precedente = PiantaPrecedente(editor.disegno, lavoro, come);
        const Risposta sostituisce = Sostituisce(come, precedente, editor.voce);
        if (sostituisce == RispostaAnnulla) return false;
        Operazione op(editor.disegno, come.Operazione);
        if (sostituisce == RispostaSi) op.Elimina(precedente.Indici);
        Penna penna(op);
        penna.Gruppo = GruppoPianta(lavoro, come.Operazione);
        if (!disegna(penna)) return false;
        op.Conferma();
    } else {
        // Who doesn't want to be asked has the old drawing saved, if it has a file.
        const bool chiede = FileIni(FileIniPrincipale()).Booleano("ParametriVari", "SalvaCorr", true);
        if (!chiede && !editor.FileDisegno.isEmpty() && editor.disegno.DisegnoModificato())
            SalvaDisegno(editor, genitore);
        if (!PuoiLasciareDisegno(editor, genitore)) return false;
        Disegno nuovo = DisegnoDaPrototipo(editor, FilePrototipo(come.Modello));
        Penna penna(nuovo);
        penna.Gruppo = come.Operazione ? GruppoPianta(lavoro, come.Operazione) : GruppoFoglio;
        if (!disegna(penna)) return false;
        editor.SostituisciDisegno(std::move(nuovo));
    }
    editor.disegno.Valori.Scala = come.Scala;
    if (come.MostraTutto || suNuovo == RispostaSi)
        ZoomDisegno(editor, false, true);  // "Annulla" begins with the drawing
    // What was added to a drawing of the user's stays in it. When that one is saved is up to him.
    if (suNuovo == RispostaNo && !editor.FileDisegno.isEmpty()) {
        if (EPiantaLavoro(lavoro, editor.FileDisegno)) SalvaDisegno(editor, genitore);
        return true;
    }
    std::vector<int> gruppi{GruppoFoglio};
    for (const int operazione : {come.Operazione, come.Comprende})
        if (operazione) gruppi.push_back(GruppoPianta(lavoro, operazione));
    if (NominaDisegno(editor, lavoro, come.Prefisso, gruppi)) SalvaDisegno(editor, genitore);
    return true;
}

Impostazione VoceScala(int& scala, const QString& sezione, const QString& chiave) {
    return {scala,
            sezione,
            chiave,
            TESTO("Scala dei testi 1 :"),
            SopraDi{0},
            Proposte{"50", "100", "200", "250", "500", "1000", "1440", "1500", "2000", "2880", "4000", "5000",
                     "10000"},
            Avvisi{{}, TESTO("ATTENZIONE: E' necessario specificare una scala per i testi!")}};
}

Impostazione VoceDisegno(int& nuovo, const QString& sezione) {
    return {nuovo, sezione, "Aggiungi", TESTO("Disegno:"),
            Scelte{TESTO("Aggiungi al disegno corrente"), TESTO("Esegui su nuovo disegno")}};
}

SceltaTronco::SceltaTronco(const Tabella& tabella, ListaTronchi tronchi, int scelto) {
    const std::vector<int> presenti = ElencoTronchiTabella(tabella);
    std::erase_if(tronchi, [&](const RTronco& tronco) {
        return std::find(presenti.begin(), presenti.end(), tronco.Codice) == presenti.end();
    });
    for (const VoceTronco& voce : ElencoTronchi(tabella, tronchi, true)) addItem(voce.Testo, voce.Codice);
    setCurrentIndex(std::max(0, findData(scelto)));
}

SceltaTronco::SceltaTronco(const Tabella& tabella, const Lavoro& lavoro)
    : SceltaTronco(tabella, CaricaTronchi(lavoro), TroncoCorrente(lavoro)) {}

FinestraPianta::FinestraPianta(QWidget* genitore, const QString& titolo, std::vector<Archivio> archivi,
                               std::vector<CategoriaEtichette>& etichette, const QString& sezione,
                               const Editor& editor, SceltaTronco* tronco)
    : FinestraImpostazioni(genitore, titolo), Archivi(std::move(archivi)), Voce(editor.voce) {
    const FileIni ini(FileIniPrincipale());
    LeggiVoci(ini, Voci(etichette, sezione), Voce);
    auto* testi = new ElencoConCampi<CategoriaEtichette>(etichette, Traduci("Testi"));
    testi->Campo(Traduci("Altezza testo:"), &CategoriaEtichette::Altezza, 0, 999);
    testi->Campo(Traduci("Spostamento in est:"), &CategoriaEtichette::SpostEst, -9999, 9999);
    testi->Campo(Traduci("Spostamento in nord:"), &CategoriaEtichette::SpostNord, -9999, 9999);
    testi->Campo(Traduci("Rotazione:"), &CategoriaEtichette::Rotazione, -9999, 9999, {},
                 [angoli = editor.disegno.Valori.Angoli](int verso, double v) {
                     return ConvertiAngolo(verso, v, angoli);
                 });
    testi->Mostra();
    testi->Lasciata = [=, this, &etichette] { ScriviVoci(ini, Voci(etichette, sezione), Voce); };

    Pagina(Traduci("Disegno"));
    if (tronco) Riga(Traduci("Tronco :"), tronco);
    for (const Archivio& archivio : Archivi) {
        LeggiVoci(archivio.File, archivio.Voci, Voce);
        Aggiungi(archivio.Voci);
    }
    Pagina(Traduci("Testi"));
    Riga(testi);
    Conservate = testi->Lasciata;
}

bool FinestraPianta::Applica() {
    if (!LeggiCampi()) return false;
    Conservate();
    for (const Archivio& archivio : Archivi) ScriviVoci(archivio.File, archivio.Voci, Voce);
    return true;
}
