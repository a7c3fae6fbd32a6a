#include "survey/sister_panel_widget.h"

#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QRadioButton>

#include "cad/editor/editor.h"
#include "jobs/tables/table_file.h"
#include "platform/program_folders.h"
#include "survey/import_panel_widget.h"
#include "survey/points_editor_window.h"
#include "survey/sister_jobs.h"

namespace {

class PannelloInputVardo : public PannelloFile {
 public:
    explicit PannelloInputVardo(Interlocutore& voce)
        : PannelloFile({Traduci("Lavoro da importare:"), Traduci("Directory dei dati di Vardo LENDRA 8.x:"),
                        Traduci("Nome lavoro:"), TESTO("Seleziona lavoro")},
                       Traduci("Lavori di Vardo LENDRA 8.x") + " (*.vdw *.VDW)", "INPUTVARDO", "DirLendra8"),
          Voce(voce),
          Locali(new QRadioButton(Traduci("Locali"), this)),
          Assolute(new QRadioButton(Traduci("Assolute"), this)),
          Stazioni(new QCheckBox(Traduci("Importa punti stazione"), this)) {
        QFormLayout* coordinate = NuovoGruppo(Traduci("Importa coordinate:"));
        coordinate->addRow(Locali);
        coordinate->addRow(Assolute);
        Coordinate = Locali->parentWidget();
        Coordinate->setEnabled(false);
        Locali->setChecked(true);
        bool stazioni = true;
        LeggiVoci(FileIni(FileIniPrincipale()), {VoceStazioni(stazioni)}, voce);
        Stazioni->setChecked(stazioni);
        NuovoGruppo(Traduci("Parametri vari:"))->addRow(Stazioni);
    }

 private:
    static Impostazione VoceStazioni(bool& stazioni) {
        return {stazioni, "INPUTVARDO", "ImportarePuntiStazione"};
    }

    // Nothing after telling the user why it cannot be imported.
    std::optional<CoordinateLibretto> Contenute(const Tabella& libretto) const {
        const std::optional<CoordinateLibretto> tipi = TipiCoordinateLibretto(libretto);
        if (tipi && *tipi != CoordinateLibretto::Nessuna) return tipi;
        Voce.Messaggio(tipi ? Traduci("ATTENZIONE: Impossibile importare il libretto: lavoro non elaborato")
                            : Traduci("ATTENZIONE: Impossibile importare il libretto: errore sconosciuto"),
                       IconaAvviso);
        return {};
    }

    void FileScelto(const QString& file) override {
        const std::optional<Tabella> libretto = ApriTabella(file, Voce);
        const std::optional<CoordinateLibretto> tipi = libretto ? Contenute(*libretto) : std::nullopt;
        Importa->setEnabled(tipi.has_value());
        if (!tipi) return;
        Coordinate->setEnabled(*tipi == CoordinateLibretto::Entrambe);
        (*tipi == CoordinateLibretto::Assolute ? Assolute : Locali)->setChecked(true);
    }

    // Its program may have computed it again since it was chosen.
    std::optional<PuntiImportati> LeggiFile(const QString& file, int, Interlocutore& voce) override {
        const std::optional<Tabella> libretto = ApriTabella(file, voce);
        const std::optional<CoordinateLibretto> tipi = libretto ? Contenute(*libretto) : std::nullopt;
        if (!tipi) return {};
        const bool assolute = Assolute->isChecked();
        if (*tipi == (assolute ? CoordinateLibretto::Locali : CoordinateLibretto::Assolute)) {
            voce.Messaggio(assolute ? Traduci("ATTENZIONE: Impossibile importare le coordinate assolute")
                                    : Traduci("ATTENZIONE: Impossibile importare le coordinate locali"),
                           IconaAvviso);
            return {};
        }
        bool stazioni = Stazioni->isChecked();
        ScriviVoci(FileIni(FileIniPrincipale()), {VoceStazioni(stazioni)}, voce);
        return LeggiLibretto(*libretto, {assolute, stazioni});
    }

    Interlocutore& Voce;
    QRadioButton *const Locali, *const Assolute;
    QCheckBox* const Stazioni;
    QWidget* Coordinate;  // the choice between them
};

class PannelloInputTolvan : public PannelloFile {
 public:
    explicit PannelloInputTolvan(Interlocutore& voce)
        : PannelloFile({Traduci("Lavoro da importare:"), Traduci("Directory dei dati di Tolvan 9.x:"),
                        Traduci("Nome lavoro:"), TESTO("Seleziona lavoro")},
                       Traduci("Lavori di Tolvan 9.x") + " (*.tlw *.TLW)", "INPUTTOLVAN", "DirTolvan9"),
          Voce(voce),
          Quota(new QComboBox(this)) {
        Quota->setToolTip(Traduci("Scegliere il lavoro prima selezionare la quota"));
        Quota->setSizeAdjustPolicy(QComboBox::AdjustToContents);
        NuovoGruppo(Traduci("Quota da importare:"))->addRow(Traduci("Importa:"), Quota);
    }

 private:
    void FileScelto(const QString& file) override {
        Quota->clear();
        if (const std::optional<Tabella> lavoro = ApriTabella(file, Voce)) {
            const QStringList descrizioni = ElencoDescrizioniQuote(*lavoro, file);
            const std::vector<int> campi = ElencoCampiQuota(*lavoro);
            for (size_t i = 0; i < campi.size(); ++i)
                Quota->addItem(descrizioni[qsizetype(i)], lavoro->Campi()[campi[i]].Nome);
        }
        Importa->setEnabled(Quota->count() > 0);
    }

    std::optional<PuntiImportati> LeggiFile(const QString& file, int, Interlocutore& voce) override {
        const std::optional<Tabella> lavoro = ApriTabella(file, voce);
        if (!lavoro) return {};
        const int quota = lavoro->Campo(Quota->currentData().toString());
        if (quota >= 0) return LeggiMovimentiTerra(*lavoro, quota);
        voce.Messaggio(Traduci("Errore durante l'import del lavoro: errore sconosciuto"), IconaErrore);
        return {};
    }

    Interlocutore& Voce;
    QComboBox* const Quota;
};

}  // namespace

void ImportaPuntiVardo(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    ImportaPunti(editor, lavoro, genitore, Traduci("Input da Vardo LENDRA 8.x"),
                 new PannelloInputVardo(editor.voce));
}

void ImportaPuntiTolvan(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    ImportaPunti(editor, lavoro, genitore, Traduci("Input da Tolvan 9.x"),
                 new PannelloInputTolvan(editor.voce));
}
