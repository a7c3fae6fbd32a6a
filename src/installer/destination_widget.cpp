#include <QtCore/QDir>
#include <QtWidgets/QGridLayout>
#include <QtWidgets/QHeaderView>
#include <QtWidgets/QLabel>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QRadioButton>
#include <QtWidgets/QTreeWidget>

#include "forms/file_dialog.h"
#include "forms/message_dialog.h"
#include "installer/installer_window.h"
#include "platform/paths.h"
#include "platform/translate.h"

namespace {

class TFinDestinazione : public PaginaInstallatore {
 public:
    TFinDestinazione() {
        auto* righe = new QGridLayout(this);
        LB_Descr->setWordWrap(true);
        LV_ElencoProgrammi->setColumnCount(3);
        LV_ElencoProgrammi->setHeaderHidden(true);
        LV_ElencoProgrammi->setRootIsDecorated(false);
        LV_ElencoProgrammi->header()->setSectionResizeMode(QHeaderView::ResizeToContents);
        for (QWidget* riga : std::initializer_list<QWidget*>{LB_Descr, LV_ElencoProgrammi, LB_Operazione,
                                                             RB_Nuova, RB_Aggiorna})
            righe->addWidget(riga, righe->rowCount(), 0, 1, 2);
        const auto cartella = [&](QLabel* nome, QLineEdit* campo, QPushButton* sfoglia) {
            const int riga = righe->rowCount();
            nome->setBuddy(campo);
            campo->setReadOnly(true);
            righe->addWidget(nome, riga, 0, 1, 2);
            righe->addWidget(campo, riga + 1, 0);
            righe->addWidget(sfoglia, riga + 1, 1);
        };
        cartella(LB_DirProg, TE_DirProg, Btn_SfogliaDirProg);
        cartella(LB_DirDati, TE_DirDati, Btn_SfogliaDirData);
        righe->setRowStretch(righe->rowCount(), 1);

        connect(RB_Nuova, &QRadioButton::clicked, this, [this] { Proponi(false); });
        connect(RB_Aggiorna, &QRadioButton::clicked, this, [this] { Proponi(true); });
        connect(LV_ElencoProgrammi, &QTreeWidget::itemClicked, this, [this] { Proponi(true); });
        connect(LV_ElencoProgrammi, &QTreeWidget::currentItemChanged, this, [this] {
            if (LV_ElencoProgrammi->hasFocus()) Proponi(true);
        });
        connect(Btn_SfogliaDirProg, &QPushButton::clicked, this, [this] { SfogliaProgramma(); });
        connect(Btn_SfogliaDirData, &QPushButton::clicked, this, [this] {
            const QString scelta = ScegliCartella(this, LB_DirDati->text(), TE_DirDati->text());
            if (scelta.isEmpty()) return;
            const QString cartella = QDir::cleanPath(scelta);
            const bool archivio = EsisteFile(cartella + "/QNDWORK.DBW");
            TE_DirDati->setText(archivio ? cartella : CartellaDentro(cartella, "Dati"));
        });
    }

 private:
    void initializePage() override {
        setTitle(Frase("StrInstallationDirectory"));
        LB_Descr->setText(Frase("StrSelectCorrespondingTableRow") + '.');
        LB_Operazione->setText(Frase("StrOperationToExecute"));
        // The explanation goes below the choice.
        RB_Nuova->setText(Frase("StrNewInstallation").replace(" (", "\n(") + '.');
        RB_Aggiorna->setText(Frase("StrUpdateSelectedVersion").replace(" (", "\n(") + '.');
        LB_DirProg->setText(Frase("StrProgramInstallationPath"));
        LB_DirDati->setText(Frase("StrInstallationPathOfProgramDataArchive"));
        Btn_SfogliaDirProg->setText(Frase("StrBrowse"));
        Btn_SfogliaDirData->setText(Frase("StrBrowse"));
        LV_ElencoProgrammi->setAccessibleName(Frase("StrInstallationDirectory"));
        Pulsanti("StrBack", "StrNext");

        Trovate = InstallazioniIn(CartellaBase());
        if (const auto chiesta = InstallazioneIn(Finestra().Scelta.Cartelle.Programma))
            return ProponiAggiornamento(*chiesta);
        Elenca(0);
        Proponi(Trovate.size() == 1);
    }

    void ProponiAggiornamento(const InstallazioneTrovata& trovata) {
        auto riga = std::find_if(Trovate.begin(), Trovate.end(), [&](const InstallazioneTrovata& t) {
            return t.Programma == trovata.Programma;
        });
        if (riga == Trovate.end()) riga = Trovate.insert(riga, trovata);
        Elenca(riga - Trovate.begin());
        Proponi(true);
    }

    void Elenca(int corrente) {
        const QSignalBlocker fermo(LV_ElencoProgrammi);
        LV_ElencoProgrammi->clear();
        for (const InstallazioneTrovata& t : Trovate)
            new QTreeWidgetItem(LV_ElencoProgrammi, {Finestra().Scelta.Nome, t.Versione, t.Programma});
        LV_ElencoProgrammi->setCurrentItem(LV_ElencoProgrammi->topLevelItem(corrente));
        LB_Descr->setVisible(Trovate.size() > 1);
        LV_ElencoProgrammi->setVisible(Trovate.size() > 1);
        for (QWidget* scelta : std::initializer_list<QWidget*>{LB_Operazione, RB_Nuova, RB_Aggiorna})
            scelta->setVisible(!Trovate.empty());
    }

    void Proponi(bool aggiorna) {
        (aggiorna ? RB_Aggiorna : RB_Nuova)->setChecked(true);
        Btn_SfogliaDirProg->setEnabled(!aggiorna);
        Btn_SfogliaDirData->setEnabled(!aggiorna);
        if (aggiorna) {
            const auto& t =
                Trovate[LV_ElencoProgrammi->indexOfTopLevelItem(LV_ElencoProgrammi->currentItem())];
            TE_DirProg->setText(t.Programma);
            TE_DirDati->setText(t.Dati);
        } else {
            NuovaIn(Trovate.empty() ? CartellaBase() + "Pravel" : CartellaNuova(Trovate[0].Programma));
        }
    }

    void NuovaIn(const QString& programma) {
        TE_DirProg->setText(programma);
        TE_DirDati->setText(DatiPredefiniti(programma));
    }

    // A folder that holds the program is one more installation to update.
    void SfogliaProgramma() {
        const QString scelta = QDir::cleanPath(ScegliCartella(this, LB_DirProg->text(), TE_DirProg->text()));
        if (scelta.isEmpty()) return;
        const auto trovata = InstallazioneIn(scelta);
        trovata ? ProponiAggiornamento(*trovata) : NuovaIn(CartellaDentro(scelta, "Pravel"));
    }

    bool validatePage() override {
        Installazione& scelta = Finestra().Scelta;
        scelta.Cartelle.Programma = TE_DirProg->text();
        scelta.Cartelle.Dati = TE_DirDati->text();
        scelta.Aggiornamento = RB_Aggiorna->isChecked();
        scelta.SpostaArchivio = false;
        const Ostacolo ostacolo = Controlla(scelta);
        if (ostacolo == Ostacolo::ArchivioPresente) {
            if (MostraMessaggio(this, Spiegazione(ostacolo), SiNo | IconaDomanda | SecondoPredefinito) !=
                RispostaSi)
                return false;
            scelta.SpostaArchivio = true;
        } else if (ostacolo != Ostacolo::Nessuno) {
            MostraMessaggio(this, Spiegazione(ostacolo), IconaAvviso);
            return false;
        }
        const auto lista = LeggiLista(scelta.Cartelle, scelta.Edizione);
        if (lista && !lista->Fuori.isEmpty()) {
            MostraMessaggio(this, Spiegazione(Ostacolo::FuoriCartelle) + "\n\n" + lista->Fuori.join('\n'),
                            IconaErrore);
            return false;
        }
        if (lista)
            Finestra().Lista = *lista;
        else
            MostraMessaggio(this, Traduci("Manca l'elenco dei file da installare."), IconaErrore);
        return lista.has_value();
    }

    int nextId() const override {
        const bool domande = Finestra().Scelta.Aggiornamento && !Domande(Finestra().Lista).empty();
        return domande ? PaginaDomande : PaginaCopia;
    }

    std::vector<InstallazioneTrovata> Trovate;
    QLabel* const LB_Descr = new QLabel;
    QTreeWidget* const LV_ElencoProgrammi = new QTreeWidget;
    QLabel* const LB_Operazione = new QLabel;
    QRadioButton* const RB_Nuova = new QRadioButton;
    QRadioButton* const RB_Aggiorna = new QRadioButton;
    QLabel* const LB_DirProg = new QLabel;
    QLineEdit* const TE_DirProg = new QLineEdit;
    QPushButton* const Btn_SfogliaDirProg = new QPushButton;
    QLabel* const LB_DirDati = new QLabel;
    QLineEdit* const TE_DirDati = new QLineEdit;
    QPushButton* const Btn_SfogliaDirData = new QPushButton;
};

}  // namespace

QWizardPage* CreaDestinazione() {
    return new TFinDestinazione;
}
