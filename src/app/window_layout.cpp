#include <QtWidgets/QGridLayout>

#include "app/main_window.h"
#include "app/startup.h"
#include "platform/program_folders.h"

// Where things stand in the main window, and what the settings say about them.

void TFinPrincipale::CreaCentro() {
    auto* centro = new QWidget;
    auto* griglia = new QGridLayout(centro);
    griglia->setContentsMargins(0, 0, 0, 0);
    griglia->setSpacing(0);
    voce.Area = Area = new AreaDisegno(editor);
    griglia->addWidget(Area, 0, 0);
    griglia->setRowStretch(0, 1);
    griglia->setColumnStretch(0, 1);

    const auto barra = [&](Qt::Orientation verso) {
        auto* b = new QScrollBar(verso);
        b->setRange(0, 100);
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
    griglia->addWidget(ScrollBarVerticale = barra(Qt::Vertical), 0, 1);
    griglia->addWidget(ScrollBarOrizzontale = barra(Qt::Horizontal), 1, 0);

    QFont fisso("Courier New");
    fisso.setStyleHint(QFont::Monospace);
    fisso.setPixelSize(12);
    voce.Messaggi->setFont(fisso);
    voce.Messaggi->setFixedHeight(4 * voce.Messaggi->fontMetrics().lineSpacing() + 8);
    griglia->addWidget(voce.Messaggi, 2, 0, 1, 2);
    Comando = new QLineEdit;
    Comando->setAccessibleName("Comando");
    Comando->setFont(fisso);
    Comando->installEventFilter(this);
    connect(Comando, &QLineEdit::textEdited, this, [this](QString riga) {
        editor.RigaCambiata(riga);
        if (riga != Comando->text()) Comando->setText(riga);
    });
    griglia->addWidget(Comando, 3, 0, 1, 2);
    Area->setFocusPolicy(Qt::ClickFocus);
    Area->setFocusProxy(Comando);
    setCentralWidget(centro);
}

void TFinPrincipale::CreaBarraMenu() {
    delete BarraMenu;
    BarraMenu = new QToolBar(Traduci("Barra principale"), this);
    BarraMenu->setAccessibleName(BarraMenu->windowTitle());
    BarraMenu->setMovable(false);
    BarraMenu->setContextMenuPolicy(Qt::CustomContextMenu);
    connect(BarraMenu, &QWidget::customContextMenuRequested, this, [this] { Barre.MostraMenu(); });
    for (const int codice : {600, 601, 602, 605, 0, 102, 103, 101, 104, 106, 123, 121, 0, 500}) {
        if (codice) {
            BarraMenu->addAction(AzioneComando(codice, BarraMenu));
        } else {
            BarraMenu->addSeparator();
        }
    }
    Layer = new ElencoLayer(editor);
    Colori = new ElencoColori(editor, [this] { EseguiComando(501); });
    TipiLinea = new ElencoTipoLinea(editor, [this] { EseguiComando(502); });
    for (ElencoAspetto* elenco : std::initializer_list<ElencoAspetto*>{Layer, Colori, TipiLinea}) {
        if (elenco != Layer) BarraMenu->addSeparator();
        BarraMenu->addWidget(elenco);
        connect(elenco, &QComboBox::activated, this, [this] { Comando->setFocus(); });
    }
    addToolBar(BarraMenu);
    addToolBarBreak();
}

// Everything with a text of its own, in the language of the interface.
void TFinPrincipale::MostraTesti() {
    for (size_t i = 0; i < std::size(ListaModalita); ++i)
        AzioniModalita[i]->setIconText(Traduci(ListaModalita[i].Pulsante));
    CreaMenu();
    CreaBarraMenu();
    Barre.Carica();
    ScrollBarOrizzontale->setAccessibleName(Traduci("Scorrimento orizzontale"));
    ScrollBarVerticale->setAccessibleName(Traduci("Scorrimento verticale"));
    UltimoMostrato = {};
}

// What CAD.INI says about the window; dialogs may have changed it.
void TFinPrincipale::ApplicaImpostazioni() {
    if (const int lingua = LinguaInterfaccia(); lingua != Lingua) {
        const bool prima = std::exchange(Lingua, lingua) < 0;
        if (prima) {
            MostraTesti();
        } else {
            // The menu entry that brought us here goes too, so it has to come to its end first.
            QTimer::singleShot(0, this, [this] {
                MostraTesti();
                ApplicaImpostazioni();
                Mostra();
            });
        }
    }
    const FileIni ini = IniCad();
    BarraMenu->setVisible(ini.Intero("STRUMENTI", "Barra", 1) == 1);
    for (QScrollBar* barra : {ScrollBarOrizzontale, ScrollBarVerticale})
        barra->setVisible(ini.Intero("STRUMENTI", "Scroll", 1) == 1);
    Area->CaricaCursori();

    const ImpostazioniAutoSalvataggio& copie = editor.impostazioni.AutoSalvataggio;
    const int intervallo = copie.Intervallo * 60'000;
    if (!copie.Abilitato) {
        TimerCopie.stop();
    } else if (!TimerCopie.isActive() || TimerCopie.interval() != intervallo) {
        TimerCopie.start(intervallo);
    }
}
