#include "design/templates/section_preview_window.h"

#include <QtGui/QPainter>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QStyle>
#include <QtWidgets/QToolButton>

#include "forms/icons_widget.h"
#include "output/reports/pages.h"
#include "output/reports/printers_dialog.h"
#include "platform/translate.h"

namespace {

// The picture as it is seen, on the whole sheet.
class FoglioAnteprima : public PagineStampa {
 public:
    explicit FoglioAnteprima(QWidget& vista) : Vista(vista) {}

 private:
    int Numero() const override { return 1; }
    QSizeF Formato() const override { return {297, 210}; }
    void Disegna(QPainter& pittore, int) const override {
        constexpr double margine = 10 * mm;
        const QSizeF libero = Formato() * mm - QSizeF(2 * margine, 2 * margine);
        const double scala = std::min(libero.width() / Vista.width(), libero.height() / Vista.height());
        pittore.translate(margine, margine);
        pittore.scale(scala, scala);
        Vista.render(&pittore);
    }

    QWidget& Vista;
};

}  // namespace

FinestraAnteprima::FinestraAnteprima(QWidget* genitore) : QDialog(genitore) {
    setWindowFlag(Qt::WindowMinMaxButtonsHint);
    auto* comandi = new QHBoxLayout;
    const auto comando = [&](const QIcon& icona, const QString& spiegazione,
                             const std::function<void()>& azione) {
        QToolButton* pulsante = PulsanteIcona(comandi, icona, spiegazione, azione);
        pulsante->setAutoRaise(true);
        return pulsante;
    };
    comando(Icona("print"), Traduci("Stampa bozza"), [this] { Stampa(); });
    comando(style()->standardIcon(QStyle::SP_TitleBarMaxButton), Traduci("Allarga/riduci finestra"),
            [this] { setWindowState(windowState() ^ Qt::WindowMaximized); });
    const auto sposta = [&](Qt::ArrowType freccia, const QString& spiegazione, double aDestra,
                            double inAlto) {
        comando({}, spiegazione, [=, this] { Anteprima->Sposta(aDestra, inAlto); })->setArrowType(freccia);
    };
    sposta(Qt::LeftArrow, Traduci("Sposta di un metro a sinistra la vista della sezione"), -1, 0);
    sposta(Qt::RightArrow, Traduci("Sposta di un metro a destra la vista della sezione"), 1, 0);
    sposta(Qt::UpArrow, Traduci("Sposta di un metro in alto la vista della sezione"), 0, 1);
    sposta(Qt::DownArrow, Traduci("Sposta di un metro in basso la vista della sezione"), 0, -1);
    comando(Icona("zoom-out"), Traduci("Riduci la vista della sezione"),
            [this] { Anteprima->Ingrandisci(1 / 1.1); });
    comando(Icona("zoom-in"), Traduci("Aumenta la vista della sezione"),
            [this] { Anteprima->Ingrandisci(1.1); });
    comando(Icona("zoom-extents"), Traduci("Centra la vista della sezione"),
            [this] { Anteprima->ZoomEstensione(); });
    comandi->addStretch();
    auto* chiudi = new QPushButton(Traduci("Chiudi"));
    connect(chiudi, &QPushButton::clicked, this, &QDialog::reject);
    comandi->addWidget(chiudi);

    auto* tutto = new QVBoxLayout(this);
    tutto->addWidget(Anteprima, 1);
    tutto->addLayout(comandi);
    resize(900, 600);
}

void FinestraAnteprima::Stampa() {
    StampaPagine(this, FoglioAnteprima(*Anteprima), StampantePredefinita(), windowTitle());
}
