#pragma once
#include <QtWidgets/QWidget>
#include <functional>

#include "cad/tables/tables.h"

// The two ways to pick a colour by eye. Both tell at once what was picked and show what was chosen elsewhere.

// The 255 indexed colours: 24 hues side by side, their shades one above the other, then the single colours.
class TavolozzaIndici : public QWidget {
 public:
    explicit TavolozzaIndici(QWidget* genitore);
    void Mostra(Colore);

    std::function<void(int indice)> Scelto;
    std::function<void(int indice)> Indicato;  // under the mouse; 0: none

 private:
    struct Cella {
        QRect Posto;
        int Indice;
    };
    void paintEvent(QPaintEvent*) override;
    void mousePressEvent(QMouseEvent*) override;
    void mouseMoveEvent(QMouseEvent*) override;
    void leaveEvent(QEvent*) override;
    void keyPressEvent(QKeyEvent*) override;
    int IndiceIn(QPoint) const;
    void Indica(int indice);

    std::vector<Cella> Celle;
    int Scelta = 0, SottoMouse = 0;
};

// Any colour: a square from white to the full hue and down to black, beside it a strip with all hues.
class SpettroColori : public QWidget {
 public:
    explicit SpettroColori(QWidget* genitore);
    void Mostra(Colore);

    std::function<void(Colore)> Scelto;

 private:
    void paintEvent(QPaintEvent*) override;
    void resizeEvent(QResizeEvent*) override;
    void mousePressEvent(QMouseEvent*) override;
    void mouseMoveEvent(QMouseEvent*) override;

    QRectF Quadrato, Striscia;
    double Tonalita = 0, Saturazione = 0, Valore = 1;  // each from 0 to 1
    bool SuStriscia = false;                           // where the mouse was pressed
};
