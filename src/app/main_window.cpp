#include "app/main_window.h"

#include <QtGui/QCloseEvent>
#include <QtWidgets/QFileDialog>
#include <QtWidgets/QGridLayout>
#include <QtWidgets/QMenu>

#include "app/command_icons.h"
#include "app/command_table.h"
#include "app/icons_widget.h"
#include "app/startup.h"
#include "cad/tables/new_drawing.h"
#include "platform/fonts.h"
#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/program_folders.h"

TFinPrincipale::TFinPrincipale()
    : voce(*this),
      editor(voce),
      Barre(*this, [this](int codice, QObject* genitore) { return AzioneComando(codice, genitore); }) {
    editor.impostazioni = LeggiImpostazioni(CartellaProgramma(), CartellaTipi(), voce);
    editor.disegno.ModificaTabelle() =
        TabelleNuovoDisegno(editor.impostazioni, CaricaFontTrueType().ElencoFontTrueType, voce);
    editor.disegno.Valori = editor.impostazioni.ValoriIniziali;
    editor.disegno.SegnaModificato(false);

    setWindowTitle(TitoloProgramma());
    setWindowIcon(Icona("trelvo"));
    setMinimumSize(640, 480);
    for (const Modalita& modalita : ListaModalita) {
        auto* azione = new QAction(Icona(modalita.Icona), {}, this);
        azione->setIconText(Traduci(modalita.Pulsante));
        azione->setCheckable(true);
        connect(azione, &QAction::triggered, this, [this, &modalita] { InvertiModalita(editor, modalita); });
        AzioniModalita += azione;
    }
    CreaMenu();
    CreaBarraMenu();
    setCentralWidget(CreaCentro());
    Stato = new BarraStato(AzioniModalita, voce.Barra);
    setStatusBar(Stato);
    Barre.Carica();
    CollegaEditor();
    resize(1280, 800);
    Comando->setFocus();
}

void TFinPrincipale::CreaBarraMenu() {
    auto* barra = new QToolBar(Traduci("Barra principale"), this);
    barra->setAccessibleName(barra->windowTitle());
    barra->setMovable(false);
    barra->setContextMenuPolicy(Qt::CustomContextMenu);
    connect(barra, &QWidget::customContextMenuRequested, this, [this] { Barre.MostraMenu(); });
    for (const int codice : {600, 601, 602, 605, 0, 102, 103, 101, 104, 106, 123, 121, 0, 500}) {
        if (codice) {
            barra->addAction(AzioneComando(codice, barra));
        } else {
            barra->addSeparator();
        }
    }
    Layer = new ElencoLayer(editor);
    Colori = new ElencoColori(editor, [this] { EseguiComando(501); });
    TipiLinea = new ElencoTipoLinea(editor, [this] { EseguiComando(502); });
    for (QComboBox* elenco : {static_cast<QComboBox*>(Layer), static_cast<QComboBox*>(Colori),
                              static_cast<QComboBox*>(TipiLinea)}) {
        barra->addWidget(elenco);
        barra->addSeparator();
        connect(elenco, &QComboBox::activated, this, [this] { Comando->setFocus(); });
    }
    barra->setVisible(FileIni(CartellaProgramma() + "CAD.INI").Intero("STRUMENTI", "Barra", 1) == 1);
    addToolBar(barra);
    addToolBarBreak();
}

QWidget* TFinPrincipale::CreaCentro() {
    auto* centro = new QWidget;
    auto* griglia = new QGridLayout(centro);
    griglia->setContentsMargins(0, 0, 0, 0);
    griglia->setSpacing(0);
    Area = new AreaDisegno(editor);
    griglia->addWidget(Area, 0, 0);
    griglia->setRowStretch(0, 1);
    griglia->setColumnStretch(0, 1);

    const bool barre = FileIni(CartellaProgramma() + "CAD.INI").Intero("STRUMENTI", "Scroll", 1) == 1;
    const auto barra = [&](Qt::Orientation verso, const char* nome) {
        auto* b = new QScrollBar(verso);
        b->setAccessibleName(Traduci(nome));
        b->setRange(0, 100);
        b->setVisible(barre);
        connect(b, &QScrollBar::actionTriggered, this, [this, b, verso](int azione) {
            constexpr Scorrimento Azioni[] = {Scorrimento::RigaAvanti, Scorrimento::RigaIndietro,
                                              Scorrimento::PaginaAvanti, Scorrimento::PaginaIndietro};
            if (azione >= QScrollBar::SliderSingleStepAdd && azione <= QScrollBar::SliderPageStepSub)
                editor.Scorri(verso, Azioni[azione - QScrollBar::SliderSingleStepAdd]);
            if (azione == QScrollBar::SliderMove)
                editor.Scorri(verso, Scorrimento::Posizione, b->sliderPosition());
        });
        return b;
    };
    ScrollBarVerticale = barra(Qt::Vertical, TESTO("Scorrimento verticale"));
    ScrollBarOrizzontale = barra(Qt::Horizontal, TESTO("Scorrimento orizzontale"));
    griglia->addWidget(ScrollBarVerticale, 0, 1);
    griglia->addWidget(ScrollBarOrizzontale, 1, 0);

    QFont fisso("Courier New");
    fisso.setStyleHint(QFont::Monospace);
    fisso.setPixelSize(12);
    voce.Messaggi->setFont(fisso);
    voce.Messaggi->setFixedHeight(4 * voce.Messaggi->fontMetrics().lineSpacing() + 8);
    griglia->addWidget(voce.Messaggi, 2, 0, 1, 2);
    Comando = new QLineEdit;
    Comando->setAccessibleName("Comando");
    Comando->setPlaceholderText(Traduci("Comando"));
    Comando->setFont(fisso);
    Comando->installEventFilter(this);
    connect(Comando, &QLineEdit::textEdited, this, [this](QString riga) {
        editor.RigaCambiata(riga);
        if (riga != Comando->text()) Comando->setText(riga);
    });
    griglia->addWidget(Comando, 3, 0, 1, 2);
    return centro;
}

void TFinPrincipale::CollegaEditor() {
    editor.Aggiorna = [this] { Mostra(); };
    editor.AvviaComando = [this](int codice) { EseguiComando(codice); };
    editor.RipetiComando = [this] { RipetiComando(); };
    editor.ApriMenuRapido = [this] { ApriMenuRapido(); };
    Mostra();
}

// Called at every move of the mouse: only what changed is shown anew.
void TFinPrincipale::Mostra() {
    Area->update();
    Area->AggiornaCursore();
    Stato->MostraCoordinate(editor.TestoCoordinate());

    const Disegno& disegno = editor.disegno;
    const ValoriCorrenti& valori = disegno.Valori;
    Mostrato ora{disegno.Revisione(),      disegno.RevisioneSelezione(), valori.IndiceLayerCorrente,
                 valori.TipoLineaCorrente, valori.ColoreCorrente,        {},
                 editor.FileDisegno,       disegno.UltimaOperazione()};
    for (size_t i = 0; i < ora.Modalita.size(); ++i)
        ora.Modalita[i] = editor.impostazioni.*ListaModalita[i].Attiva;
    if (ora == UltimoMostrato) return;
    if (ora.File != UltimoMostrato.File) {
        Recenti.AggiungiFileRecente(UltimoMostrato.File);
        setWindowTitle(TitoloProgramma() + (ora.File.isEmpty() ? QString() : " - [" + ora.File + ']'));
    }
    UltimoMostrato = ora;

    const AspettoMostrato aspetto = AspettoDaMostrare(disegno);
    Layer->Mostra(aspetto);
    Colori->Mostra(aspetto);
    TipiLinea->Mostra(aspetto);
    for (qsizetype i = 0; i < AzioniModalita.size(); ++i) AzioniModalita[i]->setChecked(ora.Modalita[i]);
    AbilitaAzioni();
    AzioneAnnulla->setText(editor.TestoAnnulla());
    AzioneAnnulla->setEnabled(ora.Annulla.has_value());
    Stato->MostraContatori(editor);
}

void TFinPrincipale::EseguiComando(int codice) {
    const InfoOper* comando = CercaComando(codice);
    if (!comando || !comando->Disponibile(editor.impostazioni)) return;
    UltimoComando = codice;
    if (comando->Procedura) comando->Procedura(editor);
    if (comando->Finestra) comando->Finestra(editor, this);
    Comando->setFocus();
    Mostra();
}

void TFinPrincipale::RipetiComando() {
    EseguiComando(UltimoComando);
}

void TFinPrincipale::Rigenera() {
    editor.quadro.Ridisegna();
    editor.Aggiorna();
}

void TFinPrincipale::EsportaImmagine() {
    const QString file = QFileDialog::getSaveFileName(this, Traduci("Esporta"), "disegno.bmp",
                                                      Traduci("Immagini Bitmap (*.bmp);;Tutti i file (*)"));
    if (file.isEmpty()) return;
    if (!editor.quadro.Immagine(editor.disegno, editor.impostazioni).save(file, "BMP"))
        voce.Messaggio(Traduci("Impossibile scrivere il file"), IconaErrore, {});
}

// The latest drawings, read anew each time the menu opens.
void TFinPrincipale::ElencaDisegniRecenti(QMenu& menu) {
    QAction* vuoto = menu.addAction(Icona("recent"), Traduci("Disegni precedenti"));
    vuoto->setEnabled(false);
    QList<QAction*> voci;
    for (int i = 0; i < 9; ++i) {
        voci += menu.addAction({}, this, [] {});
    }
    connect(&menu, &QMenu::aboutToShow, this, [this, vuoto, voci] {
        const QStringList& recenti = Recenti.Elenco();
        vuoto->setVisible(recenti.isEmpty());
        for (int i = 0; i < voci.size(); ++i) {
            voci[i]->setVisible(i < recenti.size());
            if (i < recenti.size())
                voci[i]->setText('&' + QString::number(i + 1) + ' ' + QString(recenti[i]).replace('&', "&&"));
        }
    });
}

// The command line has the focus nearly always. The shortcuts of the menus act from there too, though a text
// field would take some for itself.
bool TFinPrincipale::eventFilter(QObject* oggetto, QEvent* evento) {
    const QEvent::Type genere = evento->type();
    const bool tasto =
        genere == QEvent::KeyPress || genere == QEvent::KeyRelease || genere == QEvent::ShortcutOverride;
    if (oggetto != Comando || !tasto) return QMainWindow::eventFilter(oggetto, evento);
    const auto& premuto = *static_cast<QKeyEvent*>(evento);
    QString riga = Comando->text();
    const bool fatto = editor.Tasto(premuto, riga);
    if (riga != Comando->text()) Comando->setText(riga);
    if (genere != QEvent::ShortcutOverride) return fatto;
    const QKeySequence combinazione(premuto.keyCombination());
    const QList<QAction*> azioni = findChildren<QAction*>();
    return std::any_of(azioni.begin(), azioni.end(),
                       [&](const QAction* a) { return a->shortcut() == combinazione; });
}

void TFinPrincipale::closeEvent(QCloseEvent* evento) {
    if (voce.Occupata()) return evento->ignore();
    Barre.SalvaPosizioni();
    Recenti.AggiungiFileRecente(editor.FileDisegno);
}
