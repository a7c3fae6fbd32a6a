#pragma once
#include <QtWidgets/QWidget>

#include "jobs/archives/assignments.h"

// A picture that tells what the values of an entry mean: the same kind, built below a road on sloping ground.
class EsempioBonifica : public QWidget {
 public:
    explicit EsempioBonifica(QWidget* genitore);
    // Its depths and widths are shown larger than life, only the number of steps is the user's.
    void Mostra(const VoceBonifica&);

 private:
    void paintEvent(QPaintEvent*) override;

    VoceBonifica Voce;
};
