#include "design/route/route_tree_widget.h"

#include <QtWidgets/QStyledItemDelegate>

#include "design/route/axis.h"
#include "design/route/route_tree.h"
#include "forms/icons_widget.h"
#include "jobs/stretches.h"
#include "jobs/tables/column_titles.h"
#include "platform/canvas.h"
#include "platform/text.h"
#include "platform/translate.h"

static constexpr int RuoloRiga = Qt::UserRole;

// The grid has the columns of the table; this one shows where an element ends.
class CellaFine : public QStyledItemDelegate {
 public:
    CellaFine(const ModelloTabella& modello, QObject* genitore)
        : QStyledItemDelegate(genitore), Modello(modello) {}

 private:
    void initStyleOption(QStyleOptionViewItem* opzione, const QModelIndex& indice) const override {
        QStyledItemDelegate::initStyleOption(opzione, indice);
        const Tabella& percorso = Modello.Dati();
        const auto elemento = Legame<ElementoPercorso>(percorso).Leggi(percorso, Modello.Riga(indice));
        opzione->text = TestoReale(FineElemento(elemento), 3);
    }
    const ModelloTabella& Modello;
};

AlberoPercorso::AlberoPercorso(QWidget* genitore) : QTreeWidget(genitore) {
    setHeaderHidden(true);
    setAccessibleName(Traduci("Profilo"));
    setContextMenuPolicy(Qt::CustomContextMenu);
}

void AlberoPercorso::Mostra(const Percorso& percorso, int scelta) {
    const QSignalBlocker zitto(this);
    clear();
    const auto voce = [](auto* sopra, const QString& testo, const QIcon& icona, int riga) {
        auto* nuova = new QTreeWidgetItem(sopra, {testo});
        nuova->setIcon(0, icona);
        nuova->setData(0, RuoloRiga, riga);
        return nuova;
    };
    QTreeWidgetItem* radice = voce(this, Traduci("Profilo"), Icona("profile"), -1);
    QTreeWidgetItem* daScegliere = radice;
    for (const VoceTratto& tratto : AlberoProfilo(percorso)) {
        QPixmap colore(12, 12);
        colore.fill(QColor(RgbDaColore(ColoreTronco(tratto.Tratto))));
        QTreeWidgetItem* ramo = voce(radice, tratto.Testo, colore, tratto.Riga);
        for (const VoceElemento& elemento : tratto.Elementi) {
            QTreeWidgetItem* foglia = voce(ramo, elemento.Testo, Icona(elemento.Icona), elemento.Riga);
            if (elemento.Riga <= scelta) daScegliere = foglia;
        }
    }
    expandAll();
    setCurrentItem(daScegliere);
    scrollToItem(daScegliere);
}

AlberoPercorso::Livello AlberoPercorso::LivelloScelto() const {
    const QTreeWidgetItem* voce = currentItem();
    if (!voce) return Livello::Nessuno;
    if (!voce->parent()) return Livello::Radice;
    return voce->parent()->parent() ? Livello::Elemento : Livello::Tratto;
}

int AlberoPercorso::RigaScelta() const {
    return currentItem() ? currentItem()->data(0, RuoloRiga).toInt() : -1;
}

QStringList AlberoPercorso::Testi() const {
    QStringList testi;
    for (QTreeWidgetItemIterator voce(const_cast<AlberoPercorso*>(this)); *voce; ++voce) {
        int livello = 0;
        for (const QTreeWidgetItem* sopra = (*voce)->parent(); sopra; sopra = sopra->parent()) ++livello;
        testi += Spazi(3 * livello) + (*voce)->text(0);
    }
    return testi;
}

std::function<QVariant(int riga, int campo)> FiguraPercorso(const ModelloTabella& modello) {
    return [&modello](int riga, int campo) -> QVariant {
        const Tabella& percorso = modello.Dati();
        const QString& nome = percorso.Campi()[campo].Nome;
        if (nome == "TRATTO") return QColor(RgbDaColore(ColoreTronco(percorso.Intero(riga, campo))));
        if (nome != "TIPO") return {};
        const bool altimetrico = percorso.Testo(riga, percorso.Campo(u"ALTIM")).toUpper() == "A";
        return Icona(IconaElemento(char(std::toupper(uchar(percorso.Byte(riga, campo)[0]))), altimetrico));
    };
}

void MostraPercorso(GrigliaTabella& griglia, ModelloTabella& modello, const ColonneGriglia& altre) {
    ColonneGriglia colonne = {{"TRATTO", TESTO("Tronco")},
                              {"TIPO", TESTO("Tipo")},
                              {"PROG_TOT", TESTO("Prog.Iniz.")},
                              {"PARZIALE", TESTO("Prog.Fin.")}};
    colonne.insert(colonne.end(), altre.begin(), altre.end());
    const Tabella& percorso = modello.Dati();
    QStringList campi;
    modello.Titoli.clear();
    for (const auto& [campo, titolo] : colonne) {
        campi += campo;
        Intitola(modello, campo, Traduci(titolo));
    }
    modello.Figura = FiguraPercorso(modello);
    griglia.setItemDelegateForColumn(percorso.Campo(u"PARZIALE"), new CellaFine(modello, &griglia));
    griglia.DisponiColonne(campi);
    griglia.ImpostaFont(griglia.font());
}

double FineElemento(const ElementoPercorso& e) {
    return e.ProgTot + LunghezzaElemento(e);
}
