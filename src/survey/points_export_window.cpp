#include "survey/points_export_window.h"

#include <QtCore/QFileInfo>
#include <QtWidgets/QButtonGroup>
#include <QtWidgets/QRadioButton>

#include "cad/editor/editor.h"
#include "forms/file_dialog.h"
#include "forms/text_editor_window.h"
#include "jobs/archives/points.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "survey/ascii_export.h"
#include "survey/file_choice_widget.h"
#include "survey/points_window.h"

namespace {

class TFinGeneraAsciiPunti : public FinestraPunti {
 public:
    TFinGeneraAsciiPunti(QWidget* genitore, Interlocutore& voce, const Lavoro& lavoro)
        : FinestraPunti(genitore, voce, lavoro, Traduci("Genera File Ascii"), "export"),
          FormatoFile(new QButtonGroup(this)) {
        QString cartella;
        int formato = 0;
        LeggiVoci(FileIni(FileIniPrincipale()), Voci(cartella, formato), voce);

        QHBoxLayout* pannello = NuovoPannello();
        FileDaGenerare = new GruppoFile(
            {Traduci("File da generare:"), Traduci("Directory dei file Ascii:"), Traduci("Nome file:")},
            cartella, [this](const QString& inizio) { return Scegli(inizio); });
        pannello->addWidget(FileDaGenerare);
        auto* formati = new QGroupBox(Traduci("Scegliere il formato del file:"), this);
        auto* righe = new QVBoxLayout(formati);
        for (int i = int(FormatoAscii::EstNord); i <= int(FormatoAscii::NumNordEst); ++i) {
            auto* scelta =
                new QRadioButton(Traduci(NomeFormato(FormatoAscii(i))).replace(",", ", "), formati);
            FormatoFile->addButton(scelta, i);
            righe->addWidget(scelta);
        }
        FormatoFile->button(formato)->setChecked(true);
        pannello->addWidget(formati);
        pannello->addStretch();
        auto* pulsanti = new QVBoxLayout;
        pannello->addLayout(pulsanti);
        pulsanti->addStretch();
        QPushButton* genera = Pulsante(pulsanti, Traduci("Genera"), [this] { Genera(); });
        genera->setEnabled(false);
        FileDaGenerare->Scelto = [genera] { genera->setEnabled(true); };
    }

 private:
    static QList<Impostazione> Voci(QString& cartella, int& formato) {
        return {{cartella, "GENERAASCII", "DirAscii"},
                {formato, "GENERAASCII", "FormatoFile", {}, Limiti{0, int(FormatoAscii::NumNordEst)}}};
    }

    QString Scegli(QString inizio) {
        if (inizio.isEmpty()) inizio = IlLavoro.Cartella;
        if (QFileInfo(inizio).isDir()) inizio = ConBarraFinale(inizio) + IlLavoro.Nome + ".asc";
        return ScegliFileDaSalvare(this, Traduci("Seleziona file"),
                                   Traduci("File ascii") + " (*.asc);;" + Traduci("Tutti i file") + " (*)",
                                   inizio);
    }

    void Genera() {
        int formato = FormatoFile->checkedId();
        QString cartella = FileDaGenerare->Cartella();
        const QString file = FileDaGenerare->File();
        ScriviVoci(FileIni(FileIniPrincipale()), Voci(cartella, formato), Voce);
        const std::optional<QByteArray> testo =
            ScriviPuntiAscii(Modello->Dati(), FormatoAscii(formato), Voce);
        if (!testo) return;
        QString errore;
        if (!ScriviFile(file, *testo, &errore)) {
            Voce.Messaggio(Traduci("Errore durante la generazione del file") + "\n(" + errore + ')',
                           IconaErrore);
            return;
        }
        const bool conNumeri = std::ranges::count(OrdineDati(FormatoAscii(formato)), DatoNome) > 0;
        const QString doppi = conNumeri ? NumeriDoppi(Modello->Dati()) : QString();
        if (Voce.Messaggio(
                (doppi + "\n\n" + Componi(Traduci("Editare il nuovo file %s ?"), {file})).trimmed(),
                SiNo | (doppi.isEmpty() ? IconaDomanda : IconaAvviso)) == RispostaSi)
            EditaFile(this, file);
        Griglia->setFocus();
    }

    QButtonGroup* const FormatoFile;
    GruppoFile* FileDaGenerare;
};

}  // namespace

void GeneraFileAsciiPunti(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    TFinGeneraAsciiPunti finestra(genitore, editor.voce, lavoro);
    if (finestra.Aperta()) finestra.exec();
}
