#pragma once
#include <QtCore/QPersistentModelIndex>
#include <QtWidgets/QDialog>

#include "jobs/tables/table_grid_widget.h"

class QHBoxLayout;
class QLineEdit;

// "Vista compatta": the current point of the editor in fields, one below the other.
class TFinVistaCompEditaInputManuale : public QDialog {
 public:
    TFinVistaCompEditaInputManuale(QWidget* genitore, ModelloTabella&, GrigliaTabella&);

    QHBoxLayout* const Navigatore;  // for the editor to fill

 private:
    void Mostra();
    // Stores what was typed. False: a value was refused, and its field has the focus.
    bool Memorizza();
    void accept() override;
    void reject() override;  // without what would be refused

    struct CampoPunto {
        int Colonna;
        QLineEdit* Testo;
    };
    ModelloTabella& Modello;
    GrigliaTabella& Griglia;
    std::vector<CampoPunto> Campi;
    QPersistentModelIndex Mostrato;
    QLineEdit* Rifiutato = nullptr;  // the field of the value that was refused last
    QString Rifiuto;                 // and why
};
