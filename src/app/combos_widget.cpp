#include "app/combos_widget.h"

#include <QtGui/QMouseEvent>
#include <QtGui/QPainter>
#include <QtWidgets/QListView>
#include <QtWidgets/QStyledItemDelegate>

#include "app/icons_widget.h"
#include "cad/editor/editor.h"
#include "cad/entities/line_pattern.h"
#include "cad/tables/aci_colors.h"
#include "cad/tables/names.h"

namespace {

constexpr int RuoloChiave = Qt::UserRole + 1;
constexpr int LarghezzaCampione = 60;  // of a line type

// A filled square in the middle of a row.
void DisegnaQuadrato(QPainter& pittore, double x, int altezza, QRgb colore, const QPalette& palette) {
    constexpr int Margine = 2;
    pittore.setPen(QPen(palette.color(QPalette::Dark), 1));
    pittore.setBrush(QColor(colore));
    const double lato = altezza - 2 * Margine - 1;
    pittore.drawRect(QRectF(x + 0.5, Margine + 0.5, lato, lato));
}

}  // namespace

ElencoAspetto::ElencoAspetto(const QString& nome, int caratteri) {
    setAccessibleName(nome);
    setToolTip(nome);
    setFocusPolicy(Qt::ClickFocus);  // the keyboard belongs to the command line
    setSizeAdjustPolicy(AdjustToMinimumContentsLengthWithIcon);
    setMinimumContentsLength(caratteri);
    setItemDelegate(new QStyledItemDelegate(this));
    setMaxVisibleItems(20);
    static_cast<QListView*>(view())->setSpacing(1);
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

ElencoLayer::ElencoLayer(Editor& editor) : ElencoAspetto(Traduci("Layer corrente"), 16), Editor_(editor) {
    setIconSize({2 * AltezzaImmagine() + 4, AltezzaImmagine()});
    view()->viewport()->installEventFilter(this);
    connect(this, &QComboBox::activated, this, [this](int layer) { ScegliLayer(Editor_, layer); });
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
        DisegnaQuadrato(pittore, lato + 4, lato, RgbDaColore(layer[i].Colore), palette());
        return immagine;
    });
    for (int i = 0; i < count(); ++i) {
        const QPalette::ColorGroup gruppo = layer[i].Congelato ? QPalette::Disabled : QPalette::Normal;
        setItemData(i, palette().color(gruppo, QPalette::Text), Qt::ForegroundRole);
    }
    setCurrentIndex(aspetto.Layer.value_or(-1));
}

// A click on the little picture of a layer freezes or thaws it; the list stays open for the next one.
bool ElencoLayer::eventFilter(QObject* oggetto, QEvent* evento) {
    if (evento->type() != QEvent::MouseButtonRelease) return ElencoAspetto::eventFilter(oggetto, evento);
    const QPoint punto = static_cast<QMouseEvent*>(evento)->position().toPoint();
    const QModelIndex voce = view()->indexAt(punto);
    const int x = punto.x() - view()->visualRect(voce).x();
    if (!voce.isValid() || x > AltezzaImmagine() + 4) return ElencoAspetto::eventFilter(oggetto, evento);
    InvertiCongelato(Editor_, voce.row());
    return true;
}

// Colours.

ElencoColori::ElencoColori(Editor& editor, std::function<void()> altro)
    : ElencoAspetto(Traduci("Colore corrente"), 10), Editor_(editor) {
    setIconSize({AltezzaImmagine(), AltezzaImmagine()});
    connect(this, &QComboBox::activated, this, [this, altro](int i) {
        if (itemData(i).isValid()) return ScegliColore(Editor_, itemData(i).toInt());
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
        QPixmap immagine = Tela(iconSize().width());
        if (i == 1 || !voci[i].Valore.isValid()) return immagine;
        QPainter pittore(&immagine);
        const Colore colore = i == 0 ? delLayer : voci[i].Valore.toInt();
        DisegnaQuadrato(pittore, 0, AltezzaImmagine(), RgbDaColore(colore), palette());
        return immagine;
    });
    setCurrentIndex(aspetto.Colore ? findData(*aspetto.Colore) : -1);
}

// Line types, each with a sample.

ElencoTipoLinea::ElencoTipoLinea(Editor& editor, std::function<void()> altro)
    : ElencoAspetto(Traduci("Tipo di linea corrente"), 14), Editor_(editor) {
    setIconSize({LarghezzaCampione, AltezzaImmagine()});
    connect(this, &QComboBox::activated, this, [this, altro](int i) {
        const Tabelle& tabelle = Editor_.disegno.Tab();
        if (i < int(tabelle.ListaTipiLinea.size()))
            return ScegliTipoLinea(Editor_, TipoLineaDaIndice(i, tabelle));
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
        QPixmap immagine = Tela(LarghezzaCampione);
        if (i == 1 || i >= int(tipi.size())) return immagine;
        QPainter pittore(&immagine);
        const double y = std::floor(AltezzaImmagine() / 2.) + 0.5, braccio = 2.5;
        pittore.setPen(QPen(palette().color(QPalette::Text), 1, Qt::SolidLine, Qt::FlatCap));
        // Long patterns are drawn smaller, so that each can be told from the others.
        const double sequenza = Tratteggiatore(tipo(i), 1).LunghezzaSequenza();
        const double scala = std::min(10., LarghezzaCampione / 2 / std::max(sequenza, 1.));
        Tratteggiatore(tipo(i), scala)
            .Percorri(0, LarghezzaCampione, LarghezzaCampione, [&](Tratto t, double da, double a) {
                if (t == Tratto::Punto) a = da + 1;
                if (t == Tratto::Croce) {
                    pittore.drawLine(QPointF(da, y - braccio), QPointF(da, y + braccio));
                    std::tie(da, a) = std::pair(da - braccio, da + braccio);
                }
                pittore.drawLine(QPointF(da, y), QPointF(a, y));
            });
        return immagine;
    });
    setCurrentIndex(aspetto.TipoLinea ? IndiceDaTipoLinea(*aspetto.TipoLinea, disegno.Tab()) : -1);
}
