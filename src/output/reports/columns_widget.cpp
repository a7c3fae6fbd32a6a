#include "output/reports/columns_widget.h"

#include "platform/translate.h"

ElencoColonne::ElencoColonne(QWidget* genitore, const std::vector<Listato::DatiColonna>& colonne)
    : QListWidget(genitore), Originali(colonne) {
    setAccessibleName(Traduci("Colonne"));
    setDragDropMode(InternalMove);
    for (size_t i = 0; i < colonne.size(); i++) {
        const QString titolo = QString(colonne[i].Titolo).replace(';', ' ');
        auto* voce = new QListWidgetItem(titolo.isEmpty() ? Traduci("(senza titolo)") : titolo, this);
        voce->setData(Qt::UserRole, int(i));
        voce->setFlags(Qt::ItemIsEnabled | Qt::ItemIsSelectable | Qt::ItemIsUserCheckable |
                       Qt::ItemIsDragEnabled);
        voce->setCheckState(colonne[i].Visibile ? Qt::Checked : Qt::Unchecked);
    }
    setCurrentRow(0);
}

std::vector<Listato::DatiColonna> ElencoColonne::Colonne() const {
    std::vector<Listato::DatiColonna> colonne;
    for (int i = 0; i < count(); i++) {
        colonne.push_back(Originali[item(i)->data(Qt::UserRole).toInt()]);
        colonne.back().Visibile = item(i)->checkState() == Qt::Checked;
    }
    return colonne;
}
