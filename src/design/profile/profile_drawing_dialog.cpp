#include "cad/editor/editor.h"
#include "design/bands/band_drawing_dialog.h"
#include "design/bands/reference_field_widget.h"
#include "design/profile/profile_dialogs.h"
#include "design/profile/profile_drawing.h"
#include "design/templates/job_edges.h"
#include "jobs/job_drawing_dialog.h"
#include "platform/decimal_comma.h"
#include "platform/program_folders.h"

namespace {

constexpr const char* SezioneRighe = "DISPROF";

// The typed reference elevations stand in the settings of the job, each with the code of its stretch.
constexpr const char* SezioneRiferimenti = "PROFILO";
constexpr QLatin1String ChiaveRiferimento("QRif-");

std::map<int, double> LeggiRiferimenti(const FileIni& ini) {
    std::map<int, double> quote;
    for (const QString& chiave : ini.Chiavi(SezioneRiferimenti))
        if (chiave.startsWith(ChiaveRiferimento, Qt::CaseInsensitive))
            if (const auto quota = LeggiReale(ini.Testo(SezioneRiferimenti, chiave)))
                quote[ValoreIntero(chiave.sliced(ChiaveRiferimento.size()))] = *quota;
    return quote;
}

std::vector<FileIni::Voce> VociRiferimenti(const std::map<int, double>& prima,
                                           const std::map<int, double>& quote) {
    std::vector<FileIni::Voce> voci;
    const auto voce = [&](int tronco, const ValoreIni& valore) {
        voci.push_back({SezioneRiferimenti, ChiaveRiferimento + QString::number(tronco), valore});
    };
    for (const auto& [tronco, quota] : prima)
        if (!quote.contains(tronco)) voce(tronco, "");
    for (const auto& [tronco, quota] : quote) voce(tronco, quota);
    return voci;
}

class TFinDisProf : public FinestraFincatura {
 public:
    TFinDisProf(QWidget* genitore, const Lavoro& lavoro, const Percorso& percorso, DatiProfiloPercorso& dati,
                SceltaTronco* tronco, Interlocutore& voce)
        : FinestraFincatura(genitore, Traduci("Disegno del profilo"), lavoro, FincatureProfilo(),
                            SezioneRighe, dati.Righe, {}, voce),
          Percorso_(percorso),
          Dati(dati),
          RiferimentiPrima(dati.QuoteRiferimento),
          Tronco(tronco),
          Riferimento(new CampoRiferimento(dati)) {
        Pagina(Traduci("Profilo"));
        Riga(Traduci("Tronco :"), Tronco);
        Aggiungi(VociLavoro(Dati));
        Riga(Traduci("Quota di riferimento :"), Riferimento);
        Pagina(Traduci("Disegno"));
        Aggiungi(VociProgramma(Dati));
        const auto disponi = [this] {
            const bool tutti = Tronco->Codice() == TuttiITronchi;
            Campo(Dati.TronchiPerColonna)->setEnabled(tutti);
            Campo(Dati.Distanza)->setEnabled(tutti);
            Riferimento->Mostra(Tronco->Codice(), MinimeScelte());
        };
        connect(Tronco, &QComboBox::currentIndexChanged, this, disponi);
        for (const double* estremo : {&Dati.ProgIniz, &Dati.ProgFin})
            connect(Campo<QLineEdit>(*estremo), &QLineEdit::editingFinished, this, disponi);
        disponi();
        PaginaFincatura();
    }

 private:
    double Numero(const double& valore) const {  // as it stands in its field
        return LeggiDecimale(Campo<QLineEdit>(valore)->text()).value_or(0);
    }

    // Of the part that the fields tell now.
    QuoteMinimeTronchi MinimeScelte() const {
        DatiProfiloPercorso scelti = Dati;
        scelti.Tronco = Tronco->Codice();
        scelti.ProgIniz = Numero(Dati.ProgIniz);
        scelti.ProgFin = Numero(Dati.ProgFin);
        return QuoteMinime(Percorso_, scelti);
    }

    bool Applica() override {
        if (!Riferimento->Prendi()) return Rifiuta(Riferimento, Traduci("Non è un numero"));
        if (!LeggiCampi()) return false;
        Dati.Tronco = Tronco->Codice();
        if (!ConfermaRiferimenti(Dati, MinimeScelte(), Voce)) return false;
        ConservaRighe();
        ScriviVoci(DelLavoro, VociLavoro(Dati), Voce);
        ScriviVoci(DelLavoro, VociRiferimenti(RiferimentiPrima, Dati.QuoteRiferimento), Voce);
        ScriviVoci(FileIni(FileIniPrincipale()), VociProgramma(Dati), Voce);
        return true;
    }

    const Percorso& Percorso_;
    DatiProfiloPercorso& Dati;
    const std::map<int, double> RiferimentiPrima;
    SceltaTronco* const Tronco;
    CampoRiferimento* const Riferimento;
};

}  // namespace

void DisegnoProfilo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    const std::optional<Tabella> tabella = TabellaDaDisegnare(lavoro, ArchivioPercorso, editor.voce);
    if (!tabella) return;
    const Percorso percorso = LeggiRecord<ElementoPercorso>(*tabella);
    const FileIni delLavoro = lavoro.Dati(), ini(FileIniPrincipale());
    DatiProfiloPercorso dati;
    dati.Tronchi = CaricaTronchi(lavoro);
    dati.SottoIlPunto = ini.Reale("ParametriVari", "DistFQM");
    dati.QuoteRiferimento = LeggiRiferimenti(delLavoro);
    dati.Righe = FincatureProfilo().Leggi(delLavoro, SezioneRighe);
    LeggiVoci(delLavoro, VociLavoro(dati), editor.voce);
    LeggiVoci(ini, VociProgramma(dati), editor.voce);
    TFinDisProf finestra(genitore, lavoro, percorso, dati, new SceltaTronco(*tabella, lavoro), editor.voce);
    if (finestra.exec() != QDialog::Accepted) return;
    RicordaTronco(lavoro, dati.Tronco, editor.voce);
    if (ConCigli(dati)) {
        dati.Cigli = CalcolaCigli(lavoro, percorso, editor.voce);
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
