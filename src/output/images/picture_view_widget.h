#pragma once
#include <QtWidgets/QAbstractScrollArea>
#include <functional>
#include <memory>

#include "output/images/picture_source.h"

// Shows a picture of any size. What is seen of it is read in the background; until it is there, what was seen
// before stands in. Places in the picture are columns from the left and rows from the top.
class VistaImmagine : public QAbstractScrollArea {
    Q_OBJECT

 public:
    VistaImmagine(std::shared_ptr<const FonteImmagine>, QWidget* genitore);
    void Mostra(std::shared_ptr<const FonteImmagine>);  // another one, all of it; null: nothing

    // As large as it goes, also after the window has changed its size. It begins with all of the picture.
    void MostraParte(const QRect&);
    void MostraTutto() { MostraParte({{0, 0}, Misure}); }
    // One pixel of the picture gets so many of the screen; the middle stays.
    void ImpostaZoom(double);
    double Zoom() const { return Scala; }

    QPointF NellImmagine(QPointF vista) const { return (vista + Angolo()) / Scala; }
    QPointF NellaVista(QPointF pixel) const { return pixel * Scala - Angolo(); }

    std::function<void(QPainter&)> Sopra = [](QPainter&) {};  // painted over it
    std::function<void()> Illeggibile = [] {};                // the file is damaged, or gone
    std::function<void(QPointF pixel)> Mosso = [](QPointF) {}, Cliccato = [](QPointF) {};

 private:
    struct Letta {
        QRect Parte;
        QSize Misura;
        QImage Immagine;
    };
    QPointF Angolo() const;  // of the view, in the enlarged picture
    void Scorri(QPointF angolo);
    void Leggi(const QRect& parte, QSize misura);

    void paintEvent(QPaintEvent*) override;
    void resizeEvent(QResizeEvent*) override;
    void mouseMoveEvent(QMouseEvent*) override;
    void mousePressEvent(QMouseEvent*) override;

    std::shared_ptr<const FonteImmagine> Fonte;
    QSize Misure{1, 1};
    double Scala = 1;
    QRect Mostrata;  // null: the zoom is the user's
    Letta Vista;
    bool Legge = false;
};
