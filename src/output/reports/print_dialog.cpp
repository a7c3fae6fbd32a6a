#include "output/reports/print_dialog.h"

#include <QtCore/QDir>
#include <QtCore/QFileInfo>
#include <QtGui/QFontDatabase>
#include <QtGui/QImageReader>
#include <QtWidgets/QFontDialog>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QPlainTextEdit>

#include "forms/color_dialog.h"
#include "forms/file_dialog.h"
#include "forms/message_dialog.h"
#include "forms/text_editor_window.h"
#include "output/reports/columns_widget.h"
#include "output/reports/export.h"
#include "output/reports/listing_pages.h"
#include "output/reports/pages_dialog.h"
#include "output/reports/preview_widget.h"
#include "output/reports/printers_dialog.h"
#include "output/reports/workbook.h"
#include "platform/paths.h"
#include "platform/processes.h"
#include "platform/safe_file.h"
#include "platform/text.h"

namespace {

class VoceDialogo : public InterlocutoreMuto {
 public:
    explicit VoceDialogo(QWidget* genitore) : Genitore(genitore) {}
    Risposta Messaggio(const QString& testo, int stile, const QString& titolo) override {
        return MostraMessaggio(Genitore, testo, stile, titolo);
    }

 private:
    QWidget* const Genitore;
};

// As the font dialog knows it: by an installed family and the name of its face.
QFont FonteSchermo(const FonteStampa& fonte) {
    const QString famiglia = QFontInfo(QFont(fonte.Nome)).family();
    QFont font(famiglia, fonte.Dimensione);
    for (const QString& stile : QFontDatabase::styles(famiglia))
        if (QFontDatabase::bold(famiglia, stile) == fonte.Ha(StiliFonte[0]) &&
            QFontDatabase::italic(famiglia, stile) == fonte.Ha(StiliFonte[1]))
            font = QFontDatabase::font(famiglia, stile, fonte.Dimensione);
    font.setUnderline(fonte.Ha(StiliFonte[2]));
    font.setStrikeOut(fonte.Ha(StiliFonte[3]));
    return font;
}

// A font that isn't installed keeps its name, as long as no other than its stand-in is chosen.
void PrendiFonte(const QFont& font, FonteStampa& fonte) {
    const bool accesi[] = {font.bold(), font.italic(), font.underline(), font.strikeOut()};
    QStringList stili;
    for (int i = 0; i < 4; i++)
        if (accesi[i]) stili += StiliFonte[i];
    if (font.family() != FonteSchermo(fonte).family()) fonte.Nome = font.family();
    fonte.Dimensione = std::clamp(font.pointSize(), 1, 99);
    fonte.Stile = stili.isEmpty() ? QString(TESTO("Normale")) : stili.join('+');
}

class TFinStampaTesto : public FinestraPagine {
 public:
    TFinStampaTesto(QWidget* genitore, const Listato& elenco)
        : FinestraPagine(genitore),
          Voce(this),
          Dati(LeggiImpostazioniStampa(Voce)),
          Voci(Dati),
          Elenco(elenco) {
        PaginaStampante();
        PaginaIntestazione();
        PaginaPiePagina();
        PaginaEdita();
        PaginaFile();
        ComandiPagine();
        DisponiAnteprima();
        SeguiTesti();
    }

 private:
    void PaginaStampante() {
        Pagina(Traduci("Stampante"));
        RigheStampante(Dati.Stampante, Dati.Foglio);
        Aggiungi(Voci.Foglio);
        Stacco();
        RigaFonte(Traduci("Font del testo:"), Dati.Fonte);
    }

    void Volgi(bool orizzontale) override { Dati.Orizzontale = orizzontale; }

    void PaginaIntestazione() {
        Pagina(Traduci("Intestazione"));
        Aggiungi(Voci.Intestazione);
        Intestazione = new QPlainTextEdit(Dati.RigheIntestazione.join('\n'), this);
        Intestazione->setFixedHeight(fontMetrics().lineSpacing() * 4 + 10);
        Intestazione->setTabChangesFocus(true);
        Riga(Traduci("Testo:"), Intestazione);
        RigaFonte(Traduci("Font:"), Dati.FonteIntestazione);
        Stacco();
        Aggiungi(Voci.Immagine);
        Stacco();
        Aggiungi(Voci.Cornice);
        Stacco();
        Aggiungi(Voci.DataOra);
    }

    void PaginaPiePagina() {
        Pagina(Traduci("Piè di pagina"));
        Aggiungi(Voci.PiePagina);
        RigaFonte(Traduci("Font:"), Dati.FontePiePagina);
        Stacco();
        Aggiungi(Voci.NumeroPagina);
    }

    void PaginaEdita() {
        Pagina(Traduci("Edita"));
        if (Elenco.Colonne.empty()) {
            QStringList righe;
            for (int i = 0; i < Elenco.Righe(); i++) righe += Elenco.TestoRiga(i).toString();
            Testo = new QPlainTextEdit(righe.join('\n'), this);
            Testo->setLineWrapMode(QPlainTextEdit::NoWrap);
            Testo->setFont(CarattereFisso());
            Testo->setAccessibleName(Traduci("Testo"));
            Riga(Testo);
            return;
        }
        Colonne = new ElencoColonne(this, Elenco.Colonne);
        auto* aiuto =
            new QLabel(Traduci("E' possibile cambiare l'ordine delle colonne cliccando e trascinando la "
                               "colonna nella posizione desiderata.") +
                           '\n' +
                           Traduci("E' inoltre possibile evitare di stampare una colonna togliendo il "
                                   "check vicino alla colonna stessa."),
                       this);
        aiuto->setWordWrap(true);
        Riga(Colonne);
        Riga(aiuto);
        Aggiungi(Voci.Tabella);
        Campo(Dati.DistanzaRighe)
            ->setToolTip(Traduci("Con 0 o un valore negativo vale quella prevista dal font"));
    }

    void PaginaFile() {
        Pagina(Traduci("Stampa su file"));
        Aggiungi(Voci.File);
        Stacco();
        UltimoFile = new QLabel(this);
        UltimoFile->setWordWrap(true);
        Riga(Traduci("Ultimo file:"), UltimoFile);
        Riga(Pulsante(Traduci("Crea File"), [this] { CreaFile(); }));
        Riga(Pulsante(Traduci("Esporta in Excel"), [this] { EsportaInExcel(); }));
        Riga(Pulsante(Traduci("Edita file"), [this] {
            if (QFileInfo(Dati.UltimoFile).isFile()) {
                EditaFile(this, Dati.UltimoFile);
            } else {
                MostraMessaggio(this, Traduci("Nessun file di stampa trovato!"));
            }
        }));
        MostraUltimoFile();
    }

    void MostraUltimoFile() {
        UltimoFile->setText(Dati.UltimoFile.isEmpty() ? Traduci("Nessun file generato") : Dati.UltimoFile);
    }

    void Stacco() {
        auto* linea = new QFrame(this);
        linea->setFrameStyle(QFrame::HLine | QFrame::Sunken);
        Riga(linea);
    }

    // A font is shown by its name, on the button that changes it, and has its colour below.
    void RigaFonte(const QString& etichetta, FonteStampa& fonte) {
        auto* pulsante = new QPushButton(fonte.Descrizione(), this);
        pulsante->setAutoDefault(false);
        connect(pulsante, &QPushButton::clicked, this, [=, this, &fonte] {
            bool scelto = false;
            const QFont font = QFontDialog::getFont(&scelto, FonteSchermo(fonte), this, Traduci("Fonte"));
            if (!scelto) return;
            PrendiFonte(font, fonte);
            pulsante->setText(fonte.Descrizione());
            Aggiorna();
        });
        Riga(etichetta, pulsante);
        Aggiungi({{fonte.Colore, {}, {}, TESTO("Colore:"), ComeColore()}});
        static_cast<PulsanteColore*>(Campo(fonte.Colore))->Cambiato = [this] { Aggiorna(); };
    }

    void ComandiPagine() {
        Posizione = new QLabel(this);
        Posizione->setAlignment(Qt::AlignCenter);
        const auto comando = [&](const QString& testo, const std::function<void()>& azione) {
            Comandi->addWidget(Pulsante(testo, azione));
        };
        Comandi->addWidget(Posizione, 1);
        comando(Traduci("Pag. Prec."), [this] { Anteprima->VaiAPagina(Anteprima->PaginaCorrente() - 1); });
        comando(Traduci("Pag. Succ."), [this] { Anteprima->VaiAPagina(Anteprima->PaginaCorrente() + 1); });
        Anteprima->Spostata = [this] {
            Posizione->setText(
                Componi(Traduci("Pagina %d di %d"), {Anteprima->PaginaCorrente() + 1, Stampate->Numero()}));
        };
    }

    void SeguiTesti() {
        const auto traPoco = [this] { AggiornaTraPoco(); };
        for (auto* testo : findChildren<QPlainTextEdit*>())
            connect(testo, &QPlainTextEdit::textChanged, this, traPoco);
        if (!Colonne) return;
        connect(Colonne, &QListWidget::itemChanged, this, traPoco);
        connect(Colonne->model(), &QAbstractItemModel::rowsMoved, this, traPoco);
        connect(Colonne->model(), &QAbstractItemModel::rowsRemoved, this, traPoco);
    }

    void Abilita(const QList<Impostazione>& voci, bool attivi, qsizetype da = 0) {
        for (qsizetype i = da; i < voci.size(); i++)
            std::visit([&](auto* valore) { Campo(*valore)->setEnabled(attivi); }, voci[i].Valore);
    }

    std::unique_ptr<PagineStampa> Prepara(const QPageSize& formato) override {
        if (!LeggiCampi()) return {};
        if (Dati.Immagine && !Dati.FileImmagine.isEmpty() &&
            !QImageReader(PercorsoReale(Dati.FileImmagine)).canRead()) {
            Rifiuta(Campo(Dati.FileImmagine),
                    Componi(Traduci("Impossibile caricare il file %s"), {Dati.FileImmagine}));
            return {};
        }
        const QString intestazione = Intestazione->toPlainText();
        Dati.RigheIntestazione = intestazione.isEmpty() ? QStringList() : intestazione.split('\n');
        if (Colonne) Elenco.Colonne = Colonne->Colonne();
        if (Testo && Testo->document()->isModified()) {
            const QString nome = Elenco.Nome;
            Elenco = Listato(Testo->toPlainText().split('\n'));
            Elenco.Nome = nome;
        }

        Abilita(Voci.Intestazione, Dati.Intestazione, 1);
        Intestazione->setEnabled(Dati.Intestazione);
        Abilita(Voci.Cornice, Dati.Intestazione);
        Abilita(Voci.Immagine, Dati.Intestazione);
        Abilita(Voci.Immagine, Dati.Intestazione && Dati.Immagine, 1);
        Abilita(Voci.DataOra, Dati.Intestazione);
        Abilita(Voci.DataOra, Dati.Intestazione && Dati.DataOra, 1);
        Abilita(Voci.PiePagina, Dati.PiePagina, 1);
        Abilita(Voci.NumeroPagina, Dati.PiePagina);
        Abilita(Voci.NumeroPagina, Dati.PiePagina && Dati.NumeroPagina, 1);

        QSizeF foglio = formato.size(QPageSize::Millimeter);
        if (Dati.Orizzontale) foglio.transpose();
        return std::make_unique<PagineListato>(Elenco, Dati, foglio, Ora);
    }

    bool Applica() override {
        if (!Aggiorna() || !Stampa(Elenco.Nome)) return false;
        ScriviImpostazioniStampa(Dati, Voce);
        return true;
    }

    // For any program.
    void CreaFile() {
        if (!Aggiorna()) return;
        const auto separatore = DecodificaSeparatore(Dati.SeparatoreFile);
        if (!separatore) {
            Rifiuta(Campo(Dati.SeparatoreFile), Traduci("Dopo # ci vogliono le tre cifre di un carattere"));
            return;
        }
        const QString proposto =
            QFileInfo(Dati.UltimoFile).isFile() ? Dati.UltimoFile : NomeFile(Elenco.Nome) + ".txt";
        const QString file = ScegliFileDaSalvare(
            this, Traduci("Salva file"),
            Traduci("File di testo") + " (*.txt *.TXT);;" + Traduci("Tutti i file") + " (*)", proposto);
        if (file.isEmpty()) return;
        const OpzioniEsporta opzioni = {*separatore, Dati.DecimaleFile, Dati.TitoliSuFile, Dati.TestiSuFile};
        QString errore;
        if (!ScriviFile(file, EsportaListato(Elenco, opzioni), &errore)) {
            MostraMessaggio(this, errore, IconaErrore);
            return;
        }
        Dati.UltimoFile = file;
        MostraUltimoFile();
        ScriviOpzioniFile(Dati, Voce);
    }

    // For the spreadsheet, which opens it.
    void EsportaInExcel() {
        if (!Aggiorna()) return;
        const QString proposto =
            QDir(QFileInfo(Dati.UltimoFile).path()).filePath(NomeFile(Elenco.Nome) + ".xlsx");
        const QString file = ScegliFileDaSalvare(this, Traduci("Salva file"),
                                                 Traduci("File Excel") + " (*.xlsx *.XLSX)", proposto);
        if (file.isEmpty()) return;
        QString errore;
        if (!ScriviCartella(Elenco, file, {Dati.TitoliSuFile, Dati.TestiSuFile}, &errore)) {
            MostraMessaggio(this, errore, IconaErrore);
            return;
        }
        ScriviOpzioniFile(Dati, Voce);
        if (!ApriConSistema(file))
            MostraMessaggio(this, Componi(Traduci("Nessun programma apre il file %s"), {file}), IconaAvviso);
    }

    VoceDialogo Voce;
    ImpostazioniStampa Dati;
    const VociStampa Voci;
    Listato Elenco;
    const QDateTime Ora = QDateTime::currentDateTime();

    QPlainTextEdit* Intestazione;
    QPlainTextEdit* Testo = nullptr;   // of a listing without columns
    ElencoColonne* Colonne = nullptr;  // of one with them
    QLabel *UltimoFile, *Posizione;
};

}  // namespace

void StampaListato(QWidget* genitore, const Listato& elenco) {
    TFinStampaTesto(genitore, elenco).exec();
}
