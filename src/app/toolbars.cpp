#include "app/toolbars.h"

#include <QtCore/QEvent>
#include <QtGui/QCursor>
#include <QtGui/QScreen>
#include <QtGui/QWindow>
#include <QtWidgets/QMenu>

#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/translate.h"

namespace {

// AnchorType: where a toolbar stands.
enum Ancora {
    FinestraVerticale = -1,
    FinestraOrizzontale = 0,
    Sinistra = 1,
    Destra = 2,
    Sopra = 3,
    Sotto = 4
};

Qt::ToolBarArea Area(int ancora) {
    switch (ancora) {
        case Sinistra:
            return Qt::LeftToolBarArea;
        case Destra:
            return Qt::RightToolBarArea;
        case Sotto:
            return Qt::BottomToolBarArea;
        default:
            return Qt::TopToolBarArea;
    }
}

int AncoraDi(const QMainWindow& finestra, QToolBar* barra) {
    if (barra->isFloating())
        return barra->orientation() == Qt::Vertical ? FinestraVerticale : FinestraOrizzontale;
    for (const int ancora : {Sinistra, Destra, Sotto})
        if (finestra.toolBarArea(barra) == Area(ancora)) return ancora;
    return Sopra;
}

FileIni Ini() {
    return FileIni(CartellaProgramma() + "TOOLSBAR.INI");
}

QString Sezione(int barra) {
    return "TOOLSBAR" + QString::number(barra);
}

}  // namespace

BarreStrumenti::BarreStrumenti(QMainWindow& finestra, std::function<QAction*(int, QObject*)> azione)
    : Finestra(finestra), NuovaAzione(std::move(azione)) {}

void BarreStrumenti::Carica() {
    for (const auto& [numero, barra] : Barre) {
        Finestra.removeToolBar(barra);
        barra->deleteLater();  // its own menu may have asked for this
    }
    Barre.clear();

    // Along each side in the order in which they stood.
    const FileIni ini = Ini();
    std::vector<std::tuple<int, int, int>> ordine;
    for (int n = 1; n <= ini.Intero("MAIN", "NMaxWin", 10); ++n) {
        if (!ini.Booleano(Sezione(n), "Visible")) continue;
        int riga = ini.Intero(Sezione(n), "ITop"), posto = ini.Intero(Sezione(n), "ILeft");
        const int ancora = ini.Intero(Sezione(n), "AnchorType");
        if (ancora == Sinistra || ancora == Destra) std::swap(riga, posto);
        ordine.emplace_back(riga, posto, n);
    }
    std::sort(ordine.begin(), ordine.end());
    for (const auto& [riga, posto, n] : ordine) Crea(n);
}

void BarreStrumenti::Crea(int numero) {
    const FileIni ini = Ini();
    const QString sezione = Sezione(numero);
    const QString titolo = Traduci(ini.Testo(sezione, "Title", TESTO("Barra personalizzata")));
    auto* barra = new QToolBar(titolo, &Finestra);
    barra->setAccessibleName(titolo);
    barra->setContextMenuPolicy(Qt::CustomContextMenu);
    QObject::connect(barra, &QWidget::customContextMenuRequested, barra,
                     [this, numero] { MostraMenu(numero); });
    const QStringList codici =
        ini.Testo(sezione, "Buttons").split(',').mid(0, ini.Intero("MAIN", "NMaxIco", 40));
    for (const QString& codice : codici)
        if (QAction* azione = NuovaAzione(ValoreIntero(codice), barra)) barra->addAction(azione);

    const int ancora = ini.Intero(sezione, "AnchorType");
    Finestra.addToolBar(Area(ancora), barra);
    if (ancora <= FinestraOrizzontale) {
        barra->setOrientation(ancora == FinestraVerticale ? Qt::Vertical : Qt::Horizontal);
        barra->setWindowFlags(Qt::Tool | Qt::FramelessWindowHint);
        barra->adjustSize();
        barra->setAttribute(Qt::WA_ShowWithoutActivating);
        const QPoint posto(ini.Intero(sezione, "Left", numero * 5 + 30),
                           ini.Intero(sezione, "Top", numero * 10 + 30));
        // Once the main window is there, or that would cover it.
        const auto mostra = [this, barra, posto, numero] {
            const QRect schermo = Finestra.screen()->availableGeometry();
            // At the very top it would lie on the buttons of the main window.
            const int y = posto.y() > 0
                              ? posto.y()
                              : Finestra.centralWidget()->mapToGlobal(QPoint()).y() + numero * 5 + 10;
            barra->move(
                std::clamp(posto.x(), schermo.left(),
                           std::max(schermo.left(), schermo.right() - barra->width())),
                std::clamp(y, schermo.top(), std::max(schermo.top(), schermo.bottom() - barra->height())));
            barra->show();
        };
        QMetaObject::invokeMethod(barra, mostra, Qt::QueuedConnection);
    }
    barra->installEventFilter(this);
    Barre.emplace_back(numero, barra);
}

// A floating toolbar never takes the keyboard: what is typed is for the command line.
bool BarreStrumenti::eventFilter(QObject* oggetto, QEvent* evento) {
    auto* barra = static_cast<QWidget*>(oggetto);
    if (evento->type() == QEvent::Show && barra->isWindow() && barra->windowHandle())
        barra->windowHandle()->setFlag(Qt::WindowDoesNotAcceptFocus);
    return false;
}

void BarreStrumenti::SalvaPosizioni() {
    std::vector<FileIni::Voce> voci;
    for (const auto& [numero, barra] : Barre) {
        const QString sezione = Sezione(numero);
        const bool libera = barra->isFloating();
        voci.push_back({sezione, "AnchorType", AncoraDi(Finestra, barra)});
        voci.push_back({sezione, libera ? "Left" : "ILeft", barra->x()});
        voci.push_back({sezione, libera ? "Top" : "ITop", barra->y()});
    }
    Ini().Scrivi(voci);
}

void BarreStrumenti::Sposta(int barra, int ancora) {
    SalvaPosizioni();
    FileIni ini = Ini();
    std::vector<FileIni::Voce> voci{{Sezione(barra), "AnchorType", ancora}};
    if (ancora <= FinestraOrizzontale && !ini.Contiene(Sezione(barra), "Left")) {
        const QPoint posto = Finestra.centralWidget()->mapToGlobal(QPoint(30, 30) + barra * QPoint(5, 10));
        voci.push_back({Sezione(barra), "Left", posto.x()});
        voci.push_back({Sezione(barra), "Top", posto.y()});
    }
    ini.Scrivi(voci);
    Carica();
}

void BarreStrumenti::MostraMenu(int barra) {
    QMenu menu(&Finestra);
    const FileIni ini = Ini();
    if (barra) {
        QMenu* posizione = menu.addMenu(Traduci("Posizione"));
        const int attuale = ini.Intero(Sezione(barra), "AnchorType");
        const auto aggiungi = [&](const char* testo, int ancora) {
            QAction* azione = posizione->addAction(Traduci(testo), [=, this] { Sposta(barra, ancora); });
            azione->setCheckable(true);
            azione->setChecked(ancora == attuale);
        };
        aggiungi(TESTO("Ancora A Sinistra"), Sinistra);
        aggiungi(TESTO("Ancora A Destra"), Destra);
        aggiungi(TESTO("Ancora Sopra"), Sopra);
        aggiungi(TESTO("Ancora Sotto"), Sotto);
        posizione->addSeparator();
        aggiungi(TESTO("Finestra Orizzontale"), FinestraOrizzontale);
        aggiungi(TESTO("Finestra Verticale"), FinestraVerticale);
        menu.addSeparator();
    }
    for (int n = 0; n <= ini.Intero("MAIN", "NMaxIco", 40); ++n) {
        if (!ini.Contiene(Sezione(n), "Title")) continue;
        const bool visibile = ini.Booleano(Sezione(n), "Visible");
        QAction* azione = menu.addAction(Traduci(ini.Testo(Sezione(n), "Title")), [=, this] {
            SalvaPosizioni();
            Ini().Scrivi(Sezione(n), "Visible", !visibile);
            Carica();
        });
        azione->setCheckable(true);
        azione->setChecked(visibile);
    }
    menu.exec(QCursor::pos());
}
