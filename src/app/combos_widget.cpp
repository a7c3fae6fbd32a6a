#include "app/combos_widget.h"

#include <QtGui/QMouseEvent>
#include <QtGui/QPainter>
#include <QtWidgets/QListView>
#include <QtWidgets/QStyledItemDelegate>

#include "cad/editor/editor.h"
#include "cad/settings/freezing.h"
#include "cad/settings/samples_widget.h"
#include "cad/tables/aci_colors.h"
#include "cad/tables/names.h"
#include "forms/color_dialog.h"
#include "forms/icons_widget.h"

namespace {

constexpr int RuoloChiave = Qt::UserRole + 1;
constexpr int LarghezzaCampione = 60;  // of a line type
constexpr int Distanza = 4;            // between the pictures of a layer

}  // namespace

ElencoAspetto::ElencoAspetto(const QString& nome, int caratteri) {
    setAccessibleName(nome);
    setToolTip(nome);
    setFocusPolicy(Qt::TabFocus);  // a click leaves the keyboard to the command line
    setSizeAdjustPolicy(AdjustToMinimumContentsLengthWithIcon);
    setMinimumContentsLength(caratteri);
    setItemDelegate(new QStyledItemDelegate(this));
    setMaxVisibleItems(20);
    static_cast<QListView*>(view())->setSpacing(1);
    view()->setTextElideMode(Qt::ElideMiddle);
}

// The open list has room for the longest name, however narrow the toolbar is, as far as the screen goes.
void ElencoAspetto::showPopup() {
    const int barra = style()->pixelMetric(QStyle::PM_ScrollBarExtent, nullptr, view());
    view()->setMinimumWidth(
        std::min(view()->sizeHintForColumn(0) + barra, screen()->availableSize().width()));
    QComboBox::showPopup();
}

// Names often differ only at their end: in the toolbar they are shortened in the middle.
void ElencoAspetto::initStyleOption(QStyleOptionComboBox* opzioni) const {
    QComboBox::initStyleOption(opzioni);
    const QRect campo =
        style()->subControlRect(QStyle::CC_ComboBox, opzioni, QStyle::SC_ComboBoxEditField, this);
    constexpr int Margini = 6;
    opzioni->currentText = fontMetrics().elidedText(opzioni->currentText, Qt::ElideMiddle,
                                                    campo.width() - iconSize().width() - Margini);
}

QPixmap ElencoAspetto::Tela(int larghezza) const {
    QPixmap immagine(QSize(larghezza, AltezzaImmagine()) * devicePixelRatioF());
    immagine.setDevicePixelRatio(devicePixelRatioF());
    immagine.fill(Qt::transparent);
    return immagine;
}

template <class Disegna>
void ElencoAspetto::MostraVoci(const std::vector<Voce>& voci, Disegna&& immagine) {
    while (count() > int(voci.size())) removeItem(count() - 1);
    for (int i = 0; i < int(voci.size()); ++i) {
        const Voce& voce = voci[i];
        const QString chiave = voce.Testo + '\n' + voce.Chiave;
        if (i < count() && itemData(i, RuoloChiave) == chiave) continue;
        if (i == count()) addItem(QString());
        setItemText(i, voce.Testo);
        setItemIcon(i, immagine(i));
        setItemData(i, voce.Valore);
        setItemData(i, chiave, RuoloChiave);
    }
}

// Layers: frozen or thawed, colour, name.

ElencoLayer::ElencoLayer(Editor& editor) : ElencoAspetto(Traduci("Layer corrente"), 13), Editor_(editor) {
    setIconSize({AltezzaImmagine() + Distanza + fontMetrics().ascent(), AltezzaImmagine()});
    view()->viewport()->installEventFilter(this);
    connect(this, &QComboBox::activated, this, [this](int layer) {
        ImpostaLayerCorrente(Editor_, layer);
        Mostra(AspettoDaMostrare(Editor_.disegno));  // a frozen one was refused
    });
}

void ElencoLayer::Mostra(const AspettoMostrato& aspetto) {
    const std::vector<InfoLayer>& layer = Editor_.disegno.Tab().ListaLayer;
    std::vector<Voce> voci;
    for (const InfoLayer& l : layer)
        voci.push_back({l.Nome, QString("%1 %2").arg(l.Colore).arg(l.Congelato), {}});
    MostraVoci(voci, [&](int i) {
        const int lato = AltezzaImmagine();
        QPixmap immagine = Tela(iconSize().width());
        QPainter pittore(&immagine);
        Icona(layer[i].Congelato ? "layer-frozen" : "layer-thawed").paint(&pittore, 0, 0, lato, lato);
        pittore.drawPixmap(lato + Distanza, (lato - fontMetrics().ascent() + 1) / 2,
                           ImmagineColore(*this, layer[i].Colore));
        return immagine;
    });
    for (int i = 0; i < count(); ++i) {
        const QPalette::ColorGroup gruppo = layer[i].Congelato ? QPalette::Disabled : QPalette::Normal;
        setItemData(i, palette().color(gruppo, QPalette::Text), Qt::ForegroundRole);
    }
    setCurrentIndex(aspetto.Layer.value_or(-1));
}

// A click on the sun of a layer freezes or thaws it, one on its colour lets the user choose another. The list
// stays open for the next one.
bool ElencoLayer::eventFilter(QObject* oggetto, QEvent* evento) {
    if (evento->type() != QEvent::MouseButtonRelease) return ElencoAspetto::eventFilter(oggetto, evento);
    const QPoint punto = static_cast<QMouseEvent*>(evento)->position().toPoint();
    const QModelIndex voce = view()->indexAt(punto);
    const int x = punto.x() - view()->visualRect(voce).x() - Distanza;
    if (!voce.isValid() || x > iconSize().width()) return ElencoAspetto::eventFilter(oggetto, evento);
    if (x < AltezzaImmagine() + Distanza / 2) {
        InvertiCongelato(Editor_, voce.row());
        return true;
    }
    hidePopup();
    const Colore attuale = Editor_.disegno.Tab().ListaLayer[voce.row()].Colore;
    if (const std::optional<Colore> scelto = ScegliColore(this, attuale))
        CambiaColoreLayer(Editor_, voce.row(), *scelto);
    showPopup();
    return true;
}

// Colours.

ElencoColori::ElencoColori(Editor& editor, std::function<void()> altro)
    : ElencoAspetto(Traduci("Colore corrente"), 8), Editor_(editor) {
    setIconSize({fontMetrics().ascent(), fontMetrics().ascent()});
    connect(this, &QComboBox::activated, this, [this, altro](int i) {
        if (itemData(i).isValid()) return ImpostaColoreCorrente(Editor_, itemData(i).toInt());
        Mostra(AspettoDaMostrare(Editor_.disegno));
        altro();
    });
}

void ElencoColori::Mostra(const AspettoMostrato& aspetto) {
    const ValoriCorrenti& valori = Editor_.disegno.Valori;
    const int layer = aspetto.Layer.value_or(valori.IndiceLayerCorrente);
    const Colore delLayer = Editor_.disegno.ColoreEffettivo(ColoreDaLayer, layer);
    constexpr const char* Nomi[] = {TESTO("Rosso"), TESTO("Giallo"),  TESTO("Verde"), TESTO("Ciano"),
                                    TESTO("Blu"),   TESTO("Magenta"), TESTO("Bianco")};
    std::vector<Voce> voci{{Traduci("DaLayer"), QString::number(delLayer), ColoreDaLayer},
                           {Traduci("DaBlocco"), {}, ColoreDaBlocco}};
    for (int i = 0; i < int(std::size(Nomi)); ++i)
        voci.push_back({Traduci(Nomi[i]), {}, ColoreDaIndiceAci(i + 1)});

    const auto elencato = [&](Colore c) {
        return std::any_of(voci.begin(), voci.end(), [&](const Voce& v) { return v.Valore == c; }) ||
               std::find(Altri.begin(), Altri.end(), c) != Altri.end();
    };
    if (aspetto.Colore && !elencato(*aspetto.Colore)) Altri.push_back(*aspetto.Colore);
    for (const Colore colore : Altri) {
        const int indice = IndiceAciDaColore(colore);
        const QRgb rgb = RgbDaColore(colore);
        voci.push_back({indice > 0 ? Traduci("Colore") + ' ' + QString::number(indice)
                                   : QString("%1,%2,%3").arg(qRed(rgb)).arg(qGreen(rgb)).arg(qBlue(rgb)),
                        {},
                        colore});
    }
    voci.push_back({Traduci("Seleziona colore..."), {}, {}});

    MostraVoci(voci, [&](int i) {
        if (i == 1 || !voci[i].Valore.isValid()) return Tela(iconSize().width());
        return ImmagineColore(*this, i == 0 ? delLayer : voci[i].Valore.toInt());
    });
    setCurrentIndex(aspetto.Colore ? findData(*aspetto.Colore) : -1);
}

// Line types, each with a sample.

ElencoTipoLinea::ElencoTipoLinea(Editor& editor, std::function<void()> altro)
    : ElencoAspetto(Traduci("Tipo di linea corrente"), 11), Editor_(editor) {
    setIconSize({LarghezzaCampione, AltezzaImmagine()});
    connect(this, &QComboBox::activated, this, [this, altro](int i) {
        const Tabelle& tabelle = Editor_.disegno.Tab();
        if (i < int(tabelle.ListaTipiLinea.size()))
            return ImpostaTipoLineaCorrente(Editor_, TipoLineaDaIndice(i, tabelle));
        Mostra(AspettoDaMostrare(Editor_.disegno));
        altro();
    });
}

void ElencoTipoLinea::Mostra(const AspettoMostrato& aspetto) {
    const Disegno& disegno = Editor_.disegno;
    const int layer = aspetto.Layer.value_or(disegno.Valori.IndiceLayerCorrente);
    const std::vector<InfoTipoLinea>& tipi = disegno.Tab().ListaTipiLinea;
    const auto tipo = [&](int i) -> const InfoTipoLinea& {
        return i == 0 ? disegno.TipoLineaEffettivo(TipoLineaDaLayer, layer) : tipi[i];
    };
    std::vector<Voce> voci;
    for (int i = 0; i < int(tipi.size()); ++i) {
        QString chiave;
        for (const ElementoTipoLinea& e : tipo(i).Elementi)
            chiave += QString("%1 %2 ").arg(int(e.Tipo)).arg(e.Lunghezza);
        voci.push_back({Traduci(tipi[i].Nome), chiave, i});
    }
    voci.push_back({Traduci("Altro..."), {}, {}});

    MostraVoci(voci, [&](int i) {
        if (i == 1 || i >= int(tipi.size())) return Tela(LarghezzaCampione);
        return CampioneTipoLinea(*this, iconSize(), tipo(i));
    });
    setCurrentIndex(aspetto.TipoLinea ? IndiceDaTipoLinea(*aspetto.TipoLinea, disegno.Tab()) : -1);
}
