#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QToolButton>

#include "cad/editor/editor.h"
#include "cad/files/cad_link.h"
#include "cad/files/file_dialogs.h"
#include "cad/files/save_profiles.h"
#include "forms/file_dialog.h"
#include "forms/form_dialog.h"

// "Collega": the programs that can take over the drawing, how each is started, and the start itself.

namespace {

class TFinAggancioCAD : public FinestraDati {
 public:
    TFinAggancioCAD(Editor& editor, QWidget* genitore)
        : FinestraDati(genitore, Traduci("Collega"), Traduci("Collega")),
          Editor_(editor),
          Elenco(Archivio.Elenco) {
        if (Elenco.empty())
            Elenco.push_back({"CAD", Traduci("Altro programma CAD"), {}, 8, false, "%N"});  // as AutoCAD 2000

        ListaApp.setAccessibleName(Traduci("Scegliere l'applicazione desiderata:"));
        ListaApp.setMinimumSize(340, 130);
        Riga(&ListaApp);
        auto* pulsanti = new QWidget(this);
        auto* riga = new QHBoxLayout(pulsanti);
        riga->setContentsMargins(0, 0, 0, 0);
        riga->addStretch();
        riga->addWidget(Pulsante(Traduci("Nuovo"), [this] { Nuovo(); }));
        riga->addWidget(Pulsante(Traduci("Elimina"), [this] { Elimina(); }));
        Riga(pulsanti);

        Riga(Traduci("Codice:"), &CodeApp);
        CodeApp.setToolTip(
            Traduci("ACAD2004, ACLT2004 e simili ricevono uno script, gli altri programmi i parametri"));
        Riga(Traduci("Nome:"), &NomeApplicazione);
        RigaConSfoglia(Traduci("Eseguibile:"), StringaAggancio, Traduci("Tutti i file") + " (*)");
        for (const ProfiloCompatibilita& profilo : ProfiliSalvataggio().Elenco)
            ElencoFormati.addItem(profilo.Nome);
        Riga(Traduci("Formato del DXF:"), &ElencoFormati);
        UsaPrototipo.setText(Traduci("Usa impostazioni da disegno AutoCAD (DWG):"));
        Riga(&UsaPrototipo);
        RigaConSfoglia(Traduci("Parametri:"), Parametri, Traduci("File prototipo") + " (*.dwg *.DWG)");
        Parametri.setToolTip(Traduci("%N sta per il file DXF, %n per il suo nome senza estensione"));
        CbAttivaRibbon.setText(Traduci("Attiva il Ribbon dopo il collegamento"));
        Riga(&CbAttivaRibbon);
        Verifica.setText(Traduci("Controlla disegni esistenti"));
        Verifica.setChecked(true);
        Riga(&Verifica);

        connect(&ListaApp, &QListWidget::currentRowChanged, this, [this](int scelta) {
            Tieni();
            Mostra(scelta);
        });
        connect(&CodeApp, &QLineEdit::textChanged, this, [this] { AbilitaCampi(); });
        int ultima = 0;
        for (size_t i = 0; i < Elenco.size(); ++i)
            if (Elenco[i].Codice == Archivio.Ultima) ultima = int(i);
        Riempi(ultima);
    }

 private:
    void RigaConSfoglia(const QString& etichetta, QLineEdit& campo, const QString& filtro) {
        auto* coppia = new QWidget(this);
        auto* riga = new QHBoxLayout(coppia);
        riga->setContentsMargins(0, 0, 0, 0);
        riga->addWidget(&campo);
        auto* sfoglia = new QToolButton(coppia);
        sfoglia->setText("...");
        sfoglia->setAccessibleName(Traduci("Sfoglia") + ' ' + etichetta);
        riga->addWidget(sfoglia);
        connect(sfoglia, &QToolButton::clicked, this, [this, &campo, filtro] {
            const QString file = ScegliFileDaAprire(this, Traduci("Sfoglia"), filtro, campo.text());
            if (!file.isEmpty())
                campo.setText(file.contains(' ') && &campo == &StringaAggancio ? '"' + file + '"' : file);
        });
        Riga(etichetta, coppia);
        static_cast<QLabel*>(Campi->labelForField(coppia))->setBuddy(&campo);
    }

    void Riempi(int scelta) {
        const QSignalBlocker fermo(ListaApp);
        ListaApp.clear();
        for (const ApplicazioneCAD& a : Elenco) ListaApp.addItem(a.Codice + " - " + a.Nome);
        ListaApp.setCurrentRow(scelta);
        Mostra(scelta);
    }

    void Mostra(int scelta) {
        Mostrata = scelta;
        const ApplicazioneCAD a = size_t(scelta) < Elenco.size() ? Elenco[size_t(scelta)] : ApplicazioneCAD();
        CodeApp.setText(a.Codice);
        NomeApplicazione.setText(a.Nome);
        StringaAggancio.setText(a.Comando);
        ElencoFormati.setCurrentIndex(a.Formato);
        UsaPrototipo.setChecked(a.UsaPrototipo);
        Parametri.setText(a.Parametri);
        CbAttivaRibbon.setChecked(a.AttivaRibbon);
        AbilitaCampi();
    }

    ApplicazioneCAD Letta() const {
        return {CodeApp.text().trimmed().toUpper(), NomeApplicazione.text().trimmed(),
                StringaAggancio.text().trimmed(),   std::max(0, ElencoFormati.currentIndex()),
                UsaPrototipo.isChecked(),           Parametri.text().trimmed(),
                CbAttivaRibbon.isChecked()};
    }

    void AbilitaCampi() {
        const ApplicazioneCAD a = Letta();
        UsaPrototipo.setEnabled(a.ConScript());
        CbAttivaRibbon.setEnabled(a.ConScript() && a.ConRibbon());
    }

    // The fields belong to the entry that was shown until now.
    void Tieni() {
        if (size_t(Mostrata) >= Elenco.size()) return;
        Elenco[size_t(Mostrata)] = Letta();
        ListaApp.item(Mostrata)->setText(Letta().Codice + " - " + Letta().Nome);
    }

    void Nuovo() {
        Tieni();
        Elenco.push_back(Letta());  // like the one on show, under a code of its own
        Elenco.back().Codice.clear();
        Riempi(int(Elenco.size()) - 1);
        CodeApp.setFocus();
    }

    void Elimina() {
        if (size_t(Mostrata) < Elenco.size()) Elenco.erase(Elenco.begin() + Mostrata);
        Riempi(0);
    }

    bool Applica() override {
        Tieni();
        const ApplicazioneCAD scelta = Letta();
        if (Elenco.empty()) Elenco.push_back(scelta);  // typed after the last one was deleted
        if (scelta.Codice.isEmpty()) return Rifiuta(&CodeApp, Traduci("Codice non specificato"));
        if (scelta.Codice.contains('='))
            return Rifiuta(&CodeApp, Traduci("Codice con carattere \"=\" non ammesso"));
        const auto stessoCodice = [&](const auto& a) { return a.Codice == scelta.Codice; };
        if (std::count_if(Elenco.begin(), Elenco.end(), stessoCodice) > 1)
            return Rifiuta(&CodeApp, Traduci("Codice già usato"));
        if (scelta.Comando.isEmpty())
            return Rifiuta(&StringaAggancio, Traduci("Indicare il programma da collegare"));
        std::erase_if(Elenco, [](const auto& a) { return a.Codice.isEmpty(); });
        if (!Archivio.Salva(Elenco, scelta.Codice))
            return Rifiuta(&CodeApp, Traduci("Impossibile scrivere le impostazioni"));
        return CollegaCAD(Editor_, scelta, Verifica.isChecked());
    }

    Editor& Editor_;
    ApplicazioniCAD Archivio;
    std::vector<ApplicazioneCAD> Elenco;
    int Mostrata = -1;
    QListWidget ListaApp;
    QLineEdit CodeApp, NomeApplicazione, StringaAggancio, Parametri;
    QComboBox ElencoFormati;
    QCheckBox UsaPrototipo, CbAttivaRibbon, Verifica;
};

}  // namespace

void ApriFinAggancioCAD(Editor& editor, QWidget* genitore) {
    TFinAggancioCAD(editor, genitore).exec();
}

void CollegaUltimoCAD(Editor& editor, QWidget* genitore) {
    const ApplicazioniCAD archivio;
    if (const ApplicazioneCAD* ultima = archivio.Cerca(archivio.Ultima)) {
        CollegaCAD(editor, *ultima, true);
    } else {
        ApriFinAggancioCAD(editor, genitore);
    }
}
