#include <QtCore/QDateTime>
#include <QtCore/QDir>
#include <QtWidgets/QButtonGroup>
#include <QtWidgets/QCheckBox>
#include <QtWidgets/QComboBox>
#include <QtWidgets/QDialog>
#include <QtWidgets/QDialogButtonBox>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QGroupBox>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QSpinBox>
#include <QtWidgets/QToolButton>
#include <QtWidgets/QVBoxLayout>

#include "cad/editor/editor.h"
#include "cad/files/drawing_files.h"
#include "cad/files/file_dialogs.h"
#include "cad/files/save_profiles.h"
#include "forms/file_dialog.h"
#include "forms/form_dialog.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"

// "Salva con nome": where to, which entities, and for which program. A plain save only asks for the name.

namespace {

class TFinSalva : public QDialog {
 public:
    TFinSalva(Editor& editor, QWidget* genitore, bool soloNome)
        : QDialog(genitore),
          Editor_(editor),
          SoloNome(soloNome || IniCad().Booleano("COMPATIBILITA", "SaveDxfOptHide")) {
        setWindowTitle(Traduci("Salva"));
        auto* colonna = new QVBoxLayout(this);
        colonna->setSizeConstraint(QLayout::SetFixedSize);
        colonna->addWidget(GruppoNome());
        QWidget* opzioni = new QWidget(this);
        auto* righe = new QVBoxLayout(opzioni);
        righe->setContentsMargins(0, 0, 0, 0);
        righe->addWidget(GruppoEntita());
        righe->addWidget(GruppoOpzioni());
        righe->addWidget(GruppoCompatibilita());
        colonna->addWidget(opzioni);

        auto* pulsanti = new QDialogButtonBox(this);
        Salva = pulsanti->addButton(Traduci("Salva"), QDialogButtonBox::AcceptRole);
        pulsanti->addButton(Traduci("Annulla"), QDialogButtonBox::RejectRole);
        connect(pulsanti, &QDialogButtonBox::accepted, this, &QDialog::accept);
        connect(pulsanti, &QDialogButtonBox::rejected, this, &QDialog::reject);
        colonna->addWidget(pulsanti);
        connect(&NomeF, &QLineEdit::textChanged, this,
                [this] { Salva->setEnabled(!NomeF.text().trimmed().isEmpty()); });
        Salva->setEnabled(false);

        const bool scelte = !editor.FileDisegno.isEmpty() && editor.disegno.NumeroSelezionati() > 1;
        Entita.button(scelte ? int(FiltroEntita::Selezionate) : 0)->setChecked(true);
        opzioni->setHidden(SoloNome);

        ProponiNome();
        connect(&Entita, &QButtonGroup::idToggled, this, &TFinSalva::ProponiNome);
        connect(&SoloEntita, &QCheckBox::toggled, this, &TFinSalva::ProponiNome);
        connect(&NumDecimali, &QSpinBox::valueChanged, this, &TFinSalva::ProponiNome);
        for (QComboBox* scelta : Scelte)
            connect(scelta, &QComboBox::currentIndexChanged, this, &TFinSalva::ProponiNome);
    }

 private:
    QWidget* GruppoNome() {
        auto* gruppo = new QGroupBox(Traduci("Nome Del File:"), this);
        auto* riga = new QHBoxLayout(gruppo);
        NomeF.setAccessibleName(Traduci("Nome Del File:"));
        NomeF.setToolTip(Traduci("Nome esteso del file che verrà creato premendo 'Salva'."));
        NomeF.setMinimumWidth(360);
        riga->addWidget(&NomeF);
        auto* sfoglia = new QToolButton(gruppo);
        sfoglia->setText("...");
        sfoglia->setAccessibleName(Traduci("Sfoglia"));
        sfoglia->setToolTip(Traduci("Crea il nome del file sfogliando le risorse"));
        connect(sfoglia, &QToolButton::clicked, this, [this] {
            const QString file =
                ScegliFileDaSalvare(this, Traduci("Sfoglia"),
                                    Traduci("File DXF") + " (*.dxf);;" + Traduci("Tutti i file") + " (*)",
                                    NomeCompleto(), SeEsiste::NonChiedere);
            if (!file.isEmpty()) NomeF.setText(file);
        });
        riga->addWidget(sfoglia);
        return gruppo;
    }

    QWidget* GruppoEntita() {
        auto* gruppo = new QGroupBox(Traduci("Entità:"), this);
        auto* riga = new QHBoxLayout(gruppo);
        int numero = 0;
        for (const char* testo :
             {TESTO("Tutto"), TESTO("Solo entità scongelate"), TESTO("Solo entità selezionate")}) {
            auto* scelta = new QRadioButton(Traduci(testo), gruppo);
            Entita.addButton(scelta, numero++);
            riga->addWidget(scelta);
        }
        return gruppo;
    }

    QWidget* GruppoOpzioni() {
        auto* gruppo = new QGroupBox(Traduci("Opzioni:"), this);
        auto* righe = new QFormLayout(gruppo);
        NumDecimali.setRange(0, 9);
        NumDecimali.setValue(std::max(ModoSalvataggio().Decimali, Editor_.impostazioni.DecimaliCoordinate));
        NumDecimali.setToolTip(Traduci("Precisione nei decimali (per coordinate,distanze,angoli)"));
        righe->addRow(Traduci("Precisione: numero di decimali:"), &NumDecimali);
        SoloEntita.setText(Traduci("Salvare solo le entità"));
        SoloEntita.setToolTip(Traduci("Se attiva salva solo le entità e salta la testa del DXF"));
        righe->addRow(&SoloEntita);
        return gruppo;
    }

    QWidget* GruppoCompatibilita() {
        auto* gruppo = new QGroupBox(Traduci("Compatibilità:"), this);
        auto* colonna = new QVBoxLayout(gruppo);
        auto* riga = new QHBoxLayout;
        colonna->addLayout(riga);
        RendiLibero(ElencoCompatibili);
        ElencoCompatibili.setAccessibleName(Traduci("Compatibilità:"));
        for (const ProfiloCompatibilita& profilo : Profili.Elenco) ElencoCompatibili.addItem(profilo.Nome);
        riga->addWidget(&ElencoCompatibili, 1);
        auto* registra = new QPushButton(Traduci("Registra"), gruppo);
        registra->setAutoDefault(false);
        registra->setToolTip(Traduci("Conserva le opzioni in CAD.INI sotto questo nome"));
        connect(registra, &QPushButton::clicked, this, [this] { Registra(); });
        riga->addWidget(registra);
        auto* espandi = new QToolButton(gruppo);
        espandi->setText("...");
        espandi->setAccessibleName(Traduci("Parametri"));
        espandi->setToolTip(Traduci("Allarga la finestra e visualizza i parametri"));
        riga->addWidget(espandi);

        auto* parametri = new QWidget(gruppo);
        auto* colonne = new QHBoxLayout(parametri);
        colonne->setContentsMargins(0, 0, 0, 0);
        QFormLayout* righe[] = {new QFormLayout, new QFormLayout};
        for (QFormLayout* meta : righe) colonne->addLayout(meta);
        for (const VoceProfilo& voce : VociProfilo) {
            auto* scelta = new QComboBox(parametri);
            for (const char* testo : voce.Scelte) scelta->addItem(Traduci(testo));
            if (voce.Etichetta)
                righe[Scelte.size() * 2 / VociProfilo.size()]->addRow(Traduci(voce.Etichetta), scelta);
            else
                scelta->hide();
            Scelte.push_back(scelta);
        }
        parametri->hide();
        colonna->addWidget(parametri);
        connect(espandi, &QToolButton::clicked, parametri,
                [parametri] { parametri->setVisible(parametri->isHidden()); });

        connect(&ElencoCompatibili, &QComboBox::currentIndexChanged, this,
                [this](int i) { MostraProfilo(i); });
        // What has no file yet is hardly meant for another program.
        const auto fedele = std::find_if(Profili.Elenco.begin(), Profili.Elenco.end(),
                                         [](const auto& profilo) { return profilo.Opzioni.Fedele(); });
        const int nostro = fedele == Profili.Elenco.end() ? -1 : int(fedele - Profili.Elenco.begin());
        ElencoCompatibili.setCurrentIndex(Editor_.FileDisegno.isEmpty() ? nostro
                                          : Profili.Elenco.empty()      ? -1
                                                                        : Profili.Ultimo);
        MostraProfilo(ElencoCompatibili.currentIndex());
        return gruppo;
    }

    void MostraProfilo(int indice) {
        const OpzioniDxf opzioni =
            size_t(indice) < Profili.Elenco.size() ? Profili.Elenco[indice].Opzioni : OpzioniDxf();
        for (size_t i = 0; i < Scelte.size(); ++i) Scelte[i]->setCurrentIndex(opzioni.*VociProfilo[i].Membro);
    }

    OpzioniDxf Opzioni() const {
        OpzioniDxf opzioni;
        opzioni.SoloEntita = SoloEntita.isChecked();
        for (size_t i = 0; i < Scelte.size(); ++i) opzioni.*VociProfilo[i].Membro = Scelte[i]->currentIndex();
        return opzioni;
    }

    void Registra() {
        const QString nome = ElencoCompatibili.currentText().trimmed().remove(u'§');
        if (nome.isEmpty()) return;
        Profili.Registra({nome, Opzioni()}, Editor_.voce);
        if (Profili.Ultimo == ElencoCompatibili.count()) ElencoCompatibili.addItem(nome);
        ElencoCompatibili.setItemText(Profili.Ultimo, nome);
        ElencoCompatibili.setCurrentIndex(Profili.Ultimo);
    }

    ModoSalvataggio Modo() const {
        if (SoloNome) return {FiltroEntita::Tutte, NumDecimali.value(), {}};
        return {FiltroEntita(Entita.checkedId()), NumDecimali.value(), Opzioni()};
    }

    // The drawing's own name only for what doesn't make its file poorer. A name that the user typed stays.
    void ProponiNome() {
        if (NomeF.text() != Proposto) return;
        const QFileInfo file(Editor_.FileDisegno);
        Proposto = Editor_.FileDisegno;
        const bool altro = !Modo().Completo() || !PerditaSulFile(Editor_).isEmpty();
        for (int n = 1; altro && EsisteFile(Proposto); ++n)
            Proposto = file.path() + '/' + file.completeBaseName() + '-' + QString::number(n) + ".dxf";
        NomeF.setText(Proposto);
    }

    // Whether the file of that name may be overwritten.
    bool Consente(const QString& nome, const ModoSalvataggio& modo) const {
        QStringList testo;
        if (StessoPercorso(nome, Editor_.FileDisegno)) {
            testo = PerditaSulFile(Editor_).split('\n', Qt::SkipEmptyParts);
            const Disegno& disegno = Editor_.disegno;
            const auto& lista = disegno.ListaEntita();
            const auto mancanti = std::count_if(lista.begin(), lista.end(), [&](const InfoEntita& e) {
                return !disegno.Comprende(modo.Filtro, e);
            });
            if (mancanti > 0)
                testo += Componi(Traduci("Nel file del disegno mancheranno %d entità su %d."),
                                 {int(mancanti), int(lista.size())});
            if (modo.Decimali < ModoSalvataggio::DecimaliCompleti)
                testo += Componi(Traduci("Il file del disegno avrà solo %d decimali."), {modo.Decimali});
            if (!modo.Opzioni.Fedele())
                testo += Traduci(
                    "Il file del disegno sarà in un formato per altri programmi, che non conserva tutto.");
        }
        const int stile = testo.isEmpty() ? SiNo | IconaDomanda : SiNo | IconaAvviso | SecondoPredefinito;
        testo += Traduci("Il file esiste già. Sovrascrivere?");
        return Editor_.voce.Messaggio(testo.join('\n'), stile) == RispostaSi;
    }

    // A bare name goes beside the drawing, and is a DXF file.
    QString NomeCompleto() const {
        const QString nome = NomeF.text().trimmed();
        const QString vicino =
            Editor_.FileDisegno.isEmpty() ? CartellaDisegni() : QFileInfo(Editor_.FileDisegno).path();
        if (nome.isEmpty()) return vicino;
        return QDir(vicino).absoluteFilePath(NomeConFine(nome, "*.dxf"));
    }

    void accept() override {
        const QString nome = NomeCompleto();
        const ModoSalvataggio modo = Modo();
        if (EsisteFile(nome) && !Consente(nome, modo)) return;
        if (SalvaConNome(Editor_, nome, modo)) QDialog::accept();
    }

    Editor& Editor_;
    const bool SoloNome;  // everything, in our own form
    ProfiliSalvataggio Profili;
    QLineEdit NomeF;
    QString Proposto;
    QButtonGroup Entita;
    QSpinBox NumDecimali;
    QCheckBox SoloEntita;
    QComboBox ElencoCompatibili;
    std::vector<QComboBox*> Scelte;
    QPushButton* Salva;
};

}  // namespace

bool SalvaDisegnoConNome(Editor& editor, QWidget* genitore, bool soloNome) {
    TFinSalva(editor, genitore, soloNome).exec();
    return !editor.disegno.DisegnoModificato();
}

bool SalvaDisegno(Editor& editor, QWidget* genitore) {
    if (editor.FileDisegno.isEmpty()) return SalvaDisegnoConNome(editor, genitore, true);
    const QString perdita = PerditaSulFile(editor);
    const Risposta altroNome =
        perdita.isEmpty()
            ? RispostaNo
            : editor.voce.Messaggio(
                  perdita + "\n\n" +
                      Traduci("Salvare con un altro nome? Con \"No\" il file viene sovrascritto."),
                  SiNoAnnulla | IconaAvviso);
    if (altroNome == RispostaSi) return SalvaDisegnoConNome(editor, genitore, true);
    return altroNome == RispostaNo && SalvaSulFile(editor);
}

bool PuoiLasciareDisegno(Editor& editor, QWidget* genitore) {
    if (!editor.disegno.DisegnoModificato()) return true;
    const Risposta risposta =
        editor.voce.Messaggio(Traduci("Il disegno è stato modificato! Salvare le modifiche?"),
                              SiNoAnnulla | IconaAvviso, Traduci("Attenzione"));
    if (risposta == RispostaAnnulla) return false;
    editor.AnnullaComando();
    return risposta != RispostaSi || SalvaDisegno(editor, genitore);
}

bool PuoiInviareDisegno(Editor& editor, QWidget* genitore) {
    const uint64_t ridotto = editor.FileLetto.Ridotto;
    if (!editor.disegno.DisegnoModificato() || ridotto == editor.disegno.Revisione() ||
        !EsisteFile(editor.FileDisegno))
        return true;
    const QDateTime salvato = QFileInfo(PercorsoReale(editor.FileDisegno)).lastModified();
    const Risposta risposta = editor.voce.Messaggio(
        Traduci("Il disegno è stato modificato! Salvare le modifiche?") + "\n\n" +
            Componi(Traduci("NO invia quello salvato il %s."), {salvato.toString("dd-MM-yyyy HH:mm")}),
        SiNoAnnulla | IconaAvviso, Traduci("Attenzione"));
    if (risposta != RispostaSi) return risposta == RispostaNo;
    if (ridotto) editor.FileLetto.NonCaricate = Traduci("Il file è una copia ridotta, per altri programmi.");
    return SalvaDisegno(editor, genitore);
}
