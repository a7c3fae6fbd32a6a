#include "design/profile/element_properties_widget.h"

#include <QtCore/QTimer>
#include <QtWidgets/QHeaderView>

#include "forms/cell_click_widget.h"
#include "jobs/stretches.h"
#include "platform/canvas.h"
#include "platform/translate.h"

GrigliaProprieta::GrigliaProprieta(QWidget* genitore) : QTableWidget(genitore) {
    setColumnCount(2);
    setAccessibleName(Traduci("Proprietà"));
    horizontalHeader()->hide();
    horizontalHeader()->setSectionResizeMode(QHeaderView::Stretch);
    verticalHeader()->hide();
    setEditTriggers(QAbstractItemView::DoubleClicked | QAbstractItemView::EditKeyPressed |
                    QAbstractItemView::AnyKeyPressed);
    ApriConUnClic(*this);
    // What follows from a value fills the rows anew, which must wait until the cell is closed.
    connect(this, &QTableWidget::itemChanged, this, [this](const QTableWidgetItem* cella) {
        DaPrendere = {Riga, Righe[cella->row()], cella->text()};
        QTimer::singleShot(0, this, [this] { Prendi(); });
    });
}

void GrigliaProprieta::ImpostaFont(const QFont& nuovo) {
    setFont(nuovo);
    verticalHeader()->setDefaultSectionSize(fontMetrics().height() + 6);
}

void GrigliaProprieta::Mostra(int riga, const std::vector<Proprieta>& righe) {
    const QSignalBlocker zitto(this);
    const int corrente = currentRow();
    Riga = riga, Righe = righe;
    setRowCount(int(Righe.size()));
    setColumnHidden(1, std::all_of(Righe.begin(), Righe.end(), [](const Proprieta& p) {
                        return p.Valore.isEmpty() && p.Campo.isEmpty();
                    }));
    for (int r = 0; r < rowCount(); ++r) {
        const Proprieta& p = Righe[r];
        const QString unita = p.Unita.isEmpty() ? QString() : " (" + p.Unita + ')';
        auto *nome = new QTableWidgetItem(Traduci(p.Etichetta) + unita),
             *valore = new QTableWidgetItem(p.Campo.isEmpty() ? Traduci(p.Valore) : p.Valore);
        nome->setFlags(Qt::ItemIsEnabled);
        if (!p.Modificabile) {
            valore->setFlags(Qt::ItemIsEnabled | Qt::ItemIsSelectable);
            valore->setBackground(palette().window());
        }
        if (p.Campo == "TRATTO") {
            valore->setBackground(QColor(RgbDaColore(ColoreTronco(ValoreIntero(p.Valore)))));
            valore->setForeground(Qt::black);
        }
        setItem(r, 0, nome);
        setItem(r, 1, valore);
    }
    setCurrentCell(std::clamp(corrente, 0, std::max(0, rowCount() - 1)), 1);
}

bool GrigliaProprieta::Prendi() {
    const auto [riga, dato, testo] = std::exchange(DaPrendere, {});
    return riga < 0 || testo == dato.Valore || Modificata(riga, dato, testo);
}

bool GrigliaProprieta::Concludi() {
    setFocus();
    return Prendi();
}

Listato GrigliaProprieta::Stampa(const QString& titolo) const {
    Listato elenco;
    elenco.Colonna(Traduci("PROPRIETA'"), 20);
    elenco.Colonna(Traduci("VALORE"), 30);
    elenco.Titolo(titolo);
    for (int r = 0; r < rowCount(); ++r) elenco.Riga({item(r, 0)->text(), item(r, 1)->text()});
    return elenco;
}
