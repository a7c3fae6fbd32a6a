#pragma once
#include <QtWidgets/QListWidget>

#include "output/reports/listing.h"

// The columns of a listing: dragged to another place they are printed there, unchecked they are left out.
class ElencoColonne : public QListWidget {
 public:
    ElencoColonne(QWidget* genitore, const std::vector<Listato::DatiColonna>&);
    std::vector<Listato::DatiColonna> Colonne() const;

 private:
    const std::vector<Listato::DatiColonna> Originali;
};
