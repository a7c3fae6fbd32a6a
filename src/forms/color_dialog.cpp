#include "forms/color_dialog.h"

#include <QtGui/QPainter>
#include <QtWidgets/QHBoxLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QTabWidget>

#include "cad/tables/aci_colors.h"
#include "cad/tables/color_names.h"
#include "forms/color_palette_widget.h"
#include "forms/form_dialog.h"
#include "platform/canvas.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

QPixmap Campione(const QWidget& su, QSize misura, std::optional<Colore> colore) {
    QPixmap immagine(misura * su.devicePixelRatioF());
    immagine.setDevicePixelRatio(su.devicePixelRatioF());
    immagine.fill(Qt::transparent);
    QPainter pittore(&immagine);
    pittore.setPen(su.palette().color(QPalette::Dark));
    if (colore) pittore.setBrush(QColor(RgbDaColore(*colore)));
    pittore.drawRect(QRectF(0.5, 0.5, misura.width() - 1, misura.height() - 1));
    return immagine;
}

class TFinColore : public FinestraDati {
 public:
    TFinColore(QWidget* genitore, Colore attuale, std::optional<Colore> delLayer)
        : FinestraDati(genitore, Traduci("Gestore colore")), DelLayer(delLayer), Indici(this), Spettro(this) {
        Pagine.addTab(PaginaIndici(), Traduci("Indice colore"));
        Pagine.addTab(&Spettro, Traduci("Selettore colore"));
        Riga(&Pagine);

        auto* riga = new QHBoxLayout;
        riga->addWidget(&E_CodColore, 1);
        if (delLayer) {
            for (const Colore nome : {ColoreDaLayer, ColoreDaBlocco})
                riga->addWidget(Pulsante(NomeColore(nome), [this, nome] { Scegli(nome); }));
        }
        auto* etichetta = new QLabel(Traduci("Colore:"), this);
        etichetta->setBuddy(&E_CodColore);
        Campi->addRow(etichetta, riga);
        E_CodColore.setToolTip(Traduci("Nome, indice da 1 a 255, oppure rosso,verde,blu"));

        auto* campioni = new QHBoxLayout;
        auto* precedente = new QLabel(this);
        precedente->setPixmap(Campione(*this, MisuraCampione, Visibile(attuale)));
        precedente->setToolTip(Traduci("Colore precedente"));
        ColoreSelezionato.setToolTip(Traduci("Colore selezionato"));
        campioni->setSpacing(0);
        campioni->addWidget(precedente);
        campioni->addWidget(&ColoreSelezionato);
        campioni->addStretch();
        Campi->addRow(Traduci("Prima e dopo:"), campioni);

        Indici.Scelto = [this](int indice) { Scegli(ColoreDaIndiceAci(indice)); };
        Spettro.Scelto = [this](Colore colore) {
            E_CodColore.setText(NomeColore(colore));
            Mostra(colore, false);
        };
        connect(&E_CodColore, &QLineEdit::textEdited, this, [this] {
            if (const auto colore = Letto()) Mostra(*colore);
        });
        Scegli(attuale);
        if (attuale >= 0 && IndiceAciDaColore(attuale) < 0) Pagine.setCurrentWidget(&Spettro);
        E_CodColore.setFocus();
        E_CodColore.selectAll();
    }

    Colore Scelto = Bianco;

 private:
    static constexpr QSize MisuraCampione{72, 24};

    QWidget* PaginaIndici() {
        auto* pagina = new QWidget(this);
        auto* colonna = new QVBoxLayout(pagina);
        Indici.setAccessibleName(Traduci("Tavolozza"));
        colonna->addWidget(&Indici, 0, Qt::AlignHCenter);
        auto* sotto = new QLabel(" ", pagina);
        colonna->addWidget(sotto);
        Indici.Indicato = [sotto](int indice) {
            const Colore c = ColoreDaIndiceAci(indice);
            sotto->setText(indice ? Componi("%s %d    %s %d,%d,%d",
                                            {Traduci("Indice colore:"), indice, Traduci("Colore RGB:"),
                                             c & 255, c >> 8 & 255, c >> 16 & 255})
                                  : " ");
        };
        return pagina;
    }

    // What is seen of it; nothing for "DaBlocco", which depends on each insert.
    std::optional<Colore> Visibile(Colore colore) const {
        if (colore == ColoreDaLayer) return DelLayer;
        return colore == ColoreDaBlocco ? std::nullopt : std::optional(colore);
    }

    std::optional<Colore> Letto() const {
        const std::optional<Colore> colore = ColoreDaNome(E_CodColore.text());
        return colore && *colore < 0 && !DelLayer ? std::nullopt : colore;
    }

    void Scegli(Colore colore) {
        E_CodColore.setText(NomeColore(colore));
        Mostra(colore);
    }
    void Mostra(Colore colore, bool ancheSpettro = true) {
        const std::optional<Colore> visibile = Visibile(colore);
        ColoreSelezionato.setPixmap(Campione(*this, MisuraCampione, visibile));
        Indici.Mostra(colore);
        if (visibile && ancheSpettro) Spettro.Mostra(*visibile);
    }

    bool Applica() override {
        const std::optional<Colore> colore = Letto();
        if (!colore)
            return Rifiuta(&E_CodColore, Traduci("Attenzione! Nome o valore del colore non valido."));
        Scelto = *colore;
        return true;
    }

    const std::optional<Colore> DelLayer;
    QTabWidget Pagine;
    TavolozzaIndici Indici;
    SpettroColori Spettro;
    QLineEdit E_CodColore;
    QLabel ColoreSelezionato;
};

}  // namespace

std::optional<Colore> ScegliColore(QWidget* genitore, Colore attuale, std::optional<Colore> delLayer) {
    TFinColore finestra(genitore, attuale, delLayer);
    if (finestra.exec() != QDialog::Accepted) return std::nullopt;
    return finestra.Scelto;
}

QPixmap ImmagineColore(const QWidget& su, Colore colore) {
    const int lato = su.fontMetrics().ascent();
    return Campione(su, {lato, lato}, colore);
}

QIcon IconaColore(const QWidget& su, Colore colore) {
    const QPixmap immagine = ImmagineColore(su, colore);
    QIcon icona(immagine);
    icona.addPixmap(immagine, QIcon::Selected);
    return icona;
}

PulsanteColore::PulsanteColore(QWidget* genitore, std::optional<::Colore> delLayer)
    : QPushButton(genitore), DelLayer(delLayer) {
    setAutoDefault(false);
    connect(this, &QPushButton::clicked, this, [this] {
        const std::optional<::Colore> scelto = ScegliColore(this, Attuale, DelLayer);
        if (!scelto) return;
        Mostra(*scelto);
        Cambiato();
    });
}

void PulsanteColore::Mostra(::Colore colore) {
    Attuale = colore;
    setText(NomeColore(colore));
    const std::optional<::Colore> visibile = colore == ColoreDaLayer ? DelLayer : colore;
    setIcon(visibile.value_or(ColoreDaBlocco) >= 0 ? IconaColore(*this, *visibile) : QIcon());
}
