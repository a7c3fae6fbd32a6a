#include "forms/text_editor_window.h"

#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtGui/QActionGroup>
#include <QtGui/QFontDatabase>
#include <QtGui/QTextBlock>
#include <QtPrintSupport/QPrintDialog>
#include <QtPrintSupport/QPrinter>
#include <QtWidgets/QFontDialog>
#include <QtWidgets/QInputDialog>
#include <QtWidgets/QLabel>
#include <QtWidgets/QMenuBar>
#include <QtWidgets/QPlainTextEdit>
#include <QtWidgets/QStatusBar>
#include <QtWidgets/QVBoxLayout>

#include "forms/file_dialog.h"
#include "forms/find_dialog.h"
#include "forms/message_dialog.h"
#include "platform/code_page.h"
#include "platform/paths.h"
#include "platform/processes.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr qint64 FileGrande = 1000000;  // bytes

// How a line ends in its file: kept with each line, so that those that nobody touches stay as they are. A new
// line ends like the one before.
constexpr const char* FineRiga[] = {"\r\n", "\n", "\r"};

void AvviaEditorEsterno(QWidget* genitore, const QString& file) {
    const FileIni ini = IniCad();
    QStringList comando = DividiComando(ini.Testo("Editor", "AltroEdit"));
    if (comando.isEmpty())
        return (void)MostraMessaggio(genitore, Traduci("Nessun editor esterno: indicarlo nelle preferenze."),
                                     IconaAvviso);
    if (!file.isEmpty()) comando << file;
    if (const QString errore = MessaggioAvvio(AvviaProgramma(comando)); !errore.isEmpty())
        MostraMessaggio(genitore, errore, IconaErrore);
}

QString NomeFiltri() {
    return Traduci("File di testo") + " (*.txt *.TXT);;" + Traduci("Tutti i file") + " (*)";
}

}  // namespace

QFont CarattereFisso() {
    return QFontDatabase::systemFont(QFontDatabase::FixedFont);
}

void EditaFile(QWidget* genitore, const QString& file, bool modificabile) {
    if (IniCad().Intero("Editor", "Tipo") != 0) return AvviaEditorEsterno(genitore, file);
    if (!file.isEmpty()) {
        if (!EsisteFile(file)) {
            MostraMessaggio(genitore, Componi(Traduci("Attenzione! File %s non trovato"), {file.toUpper()}),
                            IconaAvviso);
            return;
        }
        if (const qint64 byte = QFileInfo(PercorsoReale(file)).size(); byte > FileGrande) {
            const QString domanda =
                Componi(Traduci("Attenzione! Il file ha una dimensione ragguardevole (%s byte)."),
                        {QString::number(byte)}) +
                '\n' + Traduci("Proseguire con un editor alternativo?");
            const Risposta risposta = MostraMessaggio(genitore, domanda, SiNoAnnulla | IconaDomanda);
            if (risposta == RispostaAnnulla) return;
            if (risposta == RispostaSi) return AvviaEditorEsterno(genitore, file);
        }
    }
    TFinEditor editor(genitore, modificabile);
    if (file.isEmpty() || editor.Carica(file)) editor.exec();
}

TFinEditor::TFinEditor(QWidget* genitore, bool modificabile)
    : QDialog(genitore),
      Modificabile(modificabile),
      Testo(new QPlainTextEdit),
      Posizione(new QLabel),
      Modificato(new QLabel),
      Nome(new QLabel) {
    setWindowFlag(Qt::WindowMaximizeButtonHint);
    resize(820, 560);
    Testo->setFont(CarattereFisso());
    Testo->setLineWrapMode(QPlainTextEdit::NoWrap);
    Testo->setReadOnly(!modificabile);
    Testo->setAccessibleName(Traduci("Testo"));

    auto* menu = new QMenuBar;
    CreaMenu(*menu);
    auto* stato = new QStatusBar;
    stato->setSizeGripEnabled(false);
    for (QLabel* parte :
         {Posizione, Modificato, new QLabel(modificabile ? Traduci("Editabile") : Traduci("Solo visione"))}) {
        parte->setContentsMargins(4, 0, 12, 0);
        stato->addWidget(parte);
    }
    stato->addWidget(Nome, 1);

    auto* colonna = new QVBoxLayout(this);
    colonna->setContentsMargins(0, 0, 0, 0);
    colonna->setSpacing(0);
    colonna->setMenuBar(menu);
    colonna->addWidget(Testo);
    colonna->addWidget(stato);
    connect(Testo, &QPlainTextEdit::cursorPositionChanged, this, &TFinEditor::MostraStato);
    connect(Testo, &QPlainTextEdit::modificationChanged, this, &TFinEditor::MostraStato);
    MostraStato();
}

void TFinEditor::CreaMenu(QMenuBar& barra) {
    QMenu* menu = nullptr;
    // edita: enabled only in a document that may be changed
    const auto voce = [&](const char* testo, const char* tasti, auto azione, bool edita = false) {
        QAction* nuova = menu->addAction(Traduci(testo), this, azione);
        nuova->setShortcut(QKeySequence(tasti));
        nuova->setEnabled(Modificabile || !edita);
    };
    menu = barra.addMenu(Traduci("File"));
    voce(
        TESTO("&Nuovo"), "Ctrl+N", [this] { Nuovo(); }, true);
    voce(
        TESTO("&Apri..."), "Ctrl+A", [this] { Apri(); }, true);
    voce(
        TESTO("&Salva"), "Ctrl+S", [this] { Salva(); }, true);
    voce(
        TESTO("Salva &Come..."), "", [this] { SalvaCome(); }, true);
    voce(TESTO("S&tampa..."), "", [this] {
        QPrinter stampante;
        stampante.setDocName(windowTitle());
        if (QPrintDialog(&stampante, this).exec() == QDialog::Accepted) Testo->print(&stampante);
    });
    voce(TESTO("&Esci"), "", [this] { reject(); });

    menu = barra.addMenu(Traduci("Edita"));
    voce(
        TESTO("&Annulla"), "Ctrl+Z", [this] { Testo->undo(); }, true);
    voce(
        TESTO("&Taglia", "clipboard"), "Ctrl+X", [this] { Testo->cut(); }, true);
    voce(TESTO("&Copia"), "Ctrl+C", [this] { Testo->copy(); });
    voce(
        TESTO("&Incolla"), "Ctrl+V", [this] { Testo->paste(); }, true);
    voce(TESTO("&Seleziona tutto"), "Ctrl+F5", [this] { Testo->selectAll(); });
    menu->addSeparator();
    auto* modi = new QActionGroup(this);
    for (const auto& [testo, modo] : {std::pair(TESTO("Linea colonna"), Modo::LineaColonna),
                                      {TESTO("Numero carattere"), Modo::NumeroCarattere},
                                      {TESTO("Codifica ASCII"), Modo::CodificaAscii}}) {
        QAction* azione = modi->addAction(menu->addAction(Traduci(testo)));
        azione->setCheckable(true);
        azione->setChecked(modo == ModoPosizione);
        connect(azione, &QAction::triggered, this, [this, scelto = modo] {
            ModoPosizione = scelto;
            MostraStato();
        });
    }

    menu = barra.addMenu(Traduci("Opzioni"));
    voce(TESTO("&Trova..."), "Ctrl+F", [this] { Trova(true); });
    voce(TESTO("&Ripeti trova"), "F3", [this] { Trova(false); });
    voce(
        TESTO("&Sostituisci..."), "Ctrl+H", [this] { Sostituisci(); }, true);
    voce(TESTO("&Vai alla riga..."), "Ctrl+G", [this] { VaiAllaRiga(); });
    menu->addSeparator();
    voce(
        TESTO("&Maiuscolo"), "", [this] { CambiaSelezione([](const QString& t) { return t.toUpper(); }); },
        true);
    voce(
        TESTO("M&inuscolo"), "", [this] { CambiaSelezione([](const QString& t) { return t.toLower(); }); },
        true);
    voce(
        TESTO("&Prima lettera"), "",
        [this] { CambiaSelezione([](const QString& t) { return InizialiMaiuscole(t); }); }, true);
    menu->addSeparator();
    QAction* aCapo = menu->addAction(Traduci("&A capo automatico"));
    aCapo->setCheckable(true);
    connect(aCapo, &QAction::toggled, this, [this](bool si) {
        Testo->setLineWrapMode(si ? QPlainTextEdit::WidgetWidth : QPlainTextEdit::NoWrap);
    });
    voce(TESTO("&Font..."), "F10", [this] {
        bool scelto = false;
        const QFont font = QFontDialog::getFont(&scelto, Testo->font(), this);
        if (scelto) Testo->setFont(font);
    });

    menu = barra.addMenu("&?");
    voce(TESTO("Stato"), "", [this] { InformazioniStato(); });
}

bool TFinEditor::Carica(const QString& nome) {
    QFile file(PercorsoReale(nome));
    if (!file.open(QIODevice::ReadOnly)) {
        MostraMessaggio(this, Componi(Traduci("Impossibile aprire il file %s"), {nome}), IconaErrore);
        return false;
    }
    File = file.fileName();
    const QString testo = DaWindows1252(file.readAll());
    Testo->setPlainText(testo);
    qsizetype dopo = 0;
    for (QTextBlock riga = Testo->document()->begin(); riga.next().isValid(); riga = riga.next()) {
        dopo += riga.length() - 1;
        const int fine = testo[dopo] == '\n' ? 1 : testo.mid(dopo, 2) == "\r\n" ? 0 : 2;
        riga.setUserState(fine);
        dopo += fine == 0 ? 2 : 1;
    }
    MostraStato();
    return true;
}

void TFinEditor::Nuovo() {
    if (!ChiediSalvataggio()) return;
    File.clear();
    Testo->clear();
    Testo->document()->setModified(false);
    MostraStato();
}

void TFinEditor::Apri() {
    if (!ChiediSalvataggio()) return;
    const QString file = ScegliFileDaAprire(this, Traduci("Apri"), NomeFiltri(),
                                            File.isEmpty() ? File : QFileInfo(File).path());
    if (!file.isEmpty()) Carica(file);
}

bool TFinEditor::Salva() {
    if (File.isEmpty()) return SalvaCome();
    QString errore;
    const std::optional<QByteArray> testo = TestoDaSalvare();
    if (!testo) return false;
    if (!ScriviFile(File, *testo, &errore)) {
        MostraMessaggio(this, errore, IconaErrore);
        return false;
    }
    Testo->document()->setModified(false);
    MostraStato();
    return true;
}

// Nothing when there is a character that the file cannot hold: the cursor stands on it then.
std::optional<QByteArray> TFinEditor::TestoDaSalvare() {
    QByteArray byte;
    int fine = 0;
    for (QTextBlock riga = Testo->document()->begin(); riga.isValid(); riga = riga.next()) {
        const QString testo = riga.text();
        const auto estraneo = std::find_if(testo.begin(), testo.end(),
                                           [](QChar c) { return ByteWindows1252(c.unicode()) < 0; });
        if (estraneo != testo.end()) {
            const int posto = int(estraneo - testo.begin()), lungo = estraneo->isHighSurrogate() ? 2 : 1;
            QTextCursor cursore(riga);
            cursore.setPosition(riga.position() + posto);
            cursore.setPosition(riga.position() + posto + lungo, QTextCursor::KeepAnchor);
            Testo->setTextCursor(cursore);
            MostraMessaggio(this,
                            Componi(Traduci("Riga %s: il carattere \"%s\" non può essere scritto nel file. "
                                            "Il file non è stato salvato."),
                                    {riga.blockNumber() + 1, testo.mid(posto, lungo)}),
                            IconaAvviso);
            return std::nullopt;
        }
        if (riga.userState() >= 0) fine = riga.userState();
        byte += InWindows1252(testo);
        if (riga.next().isValid()) byte += FineRiga[fine];
    }
    return byte;
}

bool TFinEditor::SalvaCome() {
    const QString file = ScegliFileDaSalvare(this, Traduci("Salva Come"), NomeFiltri(), File);
    if (file.isEmpty()) return false;
    const QString prima = std::exchange(File, file);
    if (Salva()) return true;
    File = prima;
    return false;
}

bool TFinEditor::ChiediSalvataggio() {
    if (!Modificabile || !Testo->document()->isModified()) return true;
    const QString nome = File.isEmpty() ? Traduci("Nuovo") : File;
    const Risposta risposta = MostraMessaggio(this, Componi(Traduci("Salvare le modifiche in %s?"), {nome}),
                                              SiNoAnnulla | IconaDomanda);
    return risposta == RispostaNo || (risposta == RispostaSi && Salva());
}

void TFinEditor::reject() {
    if (ChiediSalvataggio()) QDialog::reject();
}

bool TFinEditor::TrovaProssimo() {
    QTextDocument::FindFlags come;
    if (Maiuscole) come |= QTextDocument::FindCaseSensitively;
    if (ParolaIntera) come |= QTextDocument::FindWholeWords;
    if (Testo->find(Cercato, come)) return true;
    MostraMessaggio(this, Componi(Traduci("Testo %s non trovato"), {Cercato}));
    return false;
}

void TFinEditor::Trova(bool chiedi) {
    if (chiedi || Cercato.isEmpty()) {
        RichiestaTrova richiesta{Cercato, Sostituto, Maiuscole, ParolaIntera};
        if (!ChiediTrova(this, richiesta, false)) return;
        Cercato = richiesta.Testo, Maiuscole = richiesta.Maiuscole, ParolaIntera = richiesta.ParolaIntera;
    }
    TrovaProssimo();
}

void TFinEditor::Sostituisci() {
    const QString scelto = Testo->textCursor().selectedText();
    RichiestaTrova richiesta{Cercato.isEmpty() && scelto.size() < 30 ? scelto : Cercato, Sostituto, Maiuscole,
                             ParolaIntera};
    if (!ChiediTrova(this, richiesta, true)) return;
    Cercato = richiesta.Testo, Sostituto = richiesta.Sostituto;
    Maiuscole = richiesta.Maiuscole, ParolaIntera = richiesta.ParolaIntera;

    QTextDocument::FindFlags come;
    if (Maiuscole) come |= QTextDocument::FindCaseSensitively;
    if (ParolaIntera) come |= QTextDocument::FindWholeWords;
    if (!richiesta.Tutti) {
        // Only what was searched for is replaced, never just anything selected.
        const bool trovato = Testo->textCursor().selectedText().compare(
                                 Cercato, Maiuscole ? Qt::CaseSensitive : Qt::CaseInsensitive) == 0;
        if (trovato || TrovaProssimo()) Testo->textCursor().insertText(Sostituto);
        return;
    }
    int sostituiti = 0;
    QTextCursor tutto(Testo->document());
    tutto.beginEditBlock();
    for (QTextCursor posto = Testo->document()->find(Cercato, 0, come); !posto.isNull();
         posto = Testo->document()->find(Cercato, posto, come), ++sostituiti)
        posto.insertText(Sostituto);
    tutto.endEditBlock();
    MostraMessaggio(this, Componi(Traduci("%s sostituzioni"), {QString::number(sostituiti)}));
}

void TFinEditor::VaiAllaRiga() {
    const int righe = Testo->blockCount();
    bool scelta = false;
    const int riga = QInputDialog::getInt(this, Traduci("Vai alla riga"),
                                          Traduci("Inserire il numero della riga:") + ' ' +
                                              Componi(Traduci("(da 1 a %s)"), {QString::number(righe)}),
                                          1, 1, 999999999, 1, &scelta);
    if (scelta)
        Testo->setTextCursor(QTextCursor(Testo->document()->findBlockByNumber(std::min(riga, righe) - 1)));
}

void TFinEditor::CambiaSelezione(QString (*cambia)(const QString&)) {
    QTextCursor cursore = Testo->textCursor();
    if (cursore.hasSelection())
        cursore.insertText(cambia(cursore.selectedText().replace(QChar::ParagraphSeparator, '\n')));
}

QString TFinEditor::TestoPosizione() const {
    const QTextCursor cursore = Testo->textCursor();
    if (ModoPosizione == Modo::LineaColonna)
        return Componi(Traduci("Lin:%s Col: %s"), {cursore.blockNumber() + 1, cursore.positionInBlock() + 1});
    if (ModoPosizione == Modo::NumeroCarattere) return Componi(Traduci("Car: %s"), {cursore.position()});
    if (cursore.atEnd()) return Traduci("Nessun Carattere");
    if (cursore.atBlockEnd()) return Componi(Traduci("Carattere '%s': %s"), {"\\n", int('\n')});
    const QString carattere = cursore.block().text().mid(cursore.positionInBlock(), 1);
    return Componi(Traduci("Carattere '%s': %s"), {carattere, int(uchar(InWindows1252(carattere)[0]))});
}

void TFinEditor::MostraStato() {
    Posizione->setText(TestoPosizione());
    const bool modificato = Testo->document()->isModified();
    Modificato->setText(modificato ? Traduci("Modificato") : Traduci("Non Modificato"));
    const QString nome = File.isEmpty() ? Traduci("Nuovo") : File;
    Nome->setText(nome);
    setWindowTitle(QFileInfo(nome).fileName() + " - Vardo EDITOR");
}

void TFinEditor::InformazioniStato() {
    const QTextCursor cursore = Testo->textCursor();
    const auto numero = [](qsizetype n) { return QString::number(n); };
    const qsizetype scelti = cursore.selectedText().size();
    const QStringList righe = {
        Componi(Traduci("Stato Editor: %s"), {Modificabile ? Traduci("Editabile") : Traduci("Solo visione")}),
        Traduci("Nome del documento") + ": " + Nome->text(),
        Componi(Traduci("Stato del documento: %s"), {Modificato->text()}),
        Componi(Traduci("Dimensione: %s linee, %s caratteri"),
                {numero(Testo->blockCount()), numero(Testo->document()->characterCount() - 1)}),
        Componi(Traduci("Posizione: linea %s, colonna %s, carattere %s"),
                {numero(cursore.blockNumber() + 1), numero(cursore.positionInBlock() + 1),
                 numero(cursore.position())}),
        Componi(Traduci("Selezione: %s"),
                {scelti ? Componi(Traduci("%s caratteri"), {numero(scelti)}) : Traduci("Nessuna")}),
    };
    MostraMessaggio(this, righe.join('\n'), IconaInformazione);
}
