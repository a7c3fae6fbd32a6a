#pragma once
#include <QtWidgets/QWidget>
#include <functional>

#include "design/curves/composite_curve.h"

class QTableWidget;

// The pieces of a curve that the user puts together, one below the other.
class ElencoPezzi : public QWidget {
 public:
    explicit ElencoPezzi(QWidget* genitore);

    std::vector<PezzoComposto> Pezzi;
    std::function<void()> Cambiati = [] {};

 private:
    void Inserisci(bool clotoide);
    void Modifica();
    void Elimina();
    void Cambia();
    void Mostra();

    QTableWidget* const Tabella;
};
