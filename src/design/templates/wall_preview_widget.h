#pragma once
#include <QtWidgets/QWidget>

#include "design/templates/walls.h"

// A wall with its dimensions, the ground on both sides, and the two places where it is anchored.
class AnteprimaMuro : public QWidget {
 public:
    explicit AnteprimaMuro(const QColor& sfondo);
    void Mostra(const OperaDArte&);

 private:
    void paintEvent(QPaintEvent*) override;

    const QColor Sfondo;
    OperaDArte Muro;
};
