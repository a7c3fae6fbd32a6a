#pragma once
#include <QtWidgets/QWidget>

#include "design/templates/design_section.h"

// What a preview shows beside the lines of the layers.
struct AspettoAnteprima {
    bool PuntiNeri = true, Divisioni = true, Assi = true, Legenda = true, Dati = true;
    bool Nomi = false;  // of the points, below them
    int Punti = 3;      // their size; 0: none
    QColor Sfondo = Qt::white, Regioni = Qt::blue;
};

// A place of the section, and which element is there.
struct PostoAnteprima {
    Punto Posto;
    int Regione = -1;  // in the list; -1: none
    enum { Elemento, AttaccoIniziale, AttaccoFinale } Parte = Elemento;
};

// A cross section, or a single element of one: its layers in their colours, and where its elements stand. The
// wheel zooms, dragging moves it, a double click shows all of it.
class AnteprimaSezione : public QWidget {
    Q_OBJECT

 public:
    explicit AnteprimaSezione(QWidget* genitore = nullptr);

    // A box that says something in place of what cannot be drawn.
    struct Cartello {
        Riquadro Zona;
        QString Testo;
    };
    // Who has zoomed sees the same part of the road in the next section.
    void Mostra(SezioneProgetto, ListaStrati, std::vector<Cartello> = {});

    AspettoAnteprima Aspetto() const { return LAspetto; }
    void Cambia(const AspettoAnteprima&);

    void ZoomEstensione();
    void Ingrandisci(double fattore);            // the axis stays where it is
    void Sposta(double aDestra, double inAlto);  // the view, by metres

    Punto SchermoASezione(QPointF) const;
    QPointF SezioneASchermo(Punto) const;
    PostoAnteprima RegioneInPunto(Punto) const;

    bool Inserimento = false;  // an element waits for the place where it will hang
    std::function<void(const std::optional<PostoAnteprima>&)> Indicato = [](const auto&) {};  // none: left
    std::function<void(const PostoAnteprima&)> Premuto = [](const auto&) {};

 private:
    struct Vista {
        double Scala;  // pixels to the metre
        Punto Centro;
    };
    Vista Attuale() const;
    void Inquadra(double scala, Punto fermo, QPointF dove);
    int AltezzaPiede() const;

    void DisegnaAssi(QPainter&) const;
    void DisegnaPiede(QPainter&) const;
    void DisegnaStrato(QPainter&, const RStrato&) const;
    void DisegnaCartello(QPainter&, const Cartello&) const;
    void DisegnaRegione(QPainter&, const RRegione&) const;
    QColor Inchiostro() const { return LAspetto.Sfondo.lightness() < 128 ? Qt::white : Qt::black; }

    void paintEvent(QPaintEvent*) override;
    void wheelEvent(QWheelEvent*) override;
    void mousePressEvent(QMouseEvent*) override;
    void mouseMoveEvent(QMouseEvent*) override;
    void mouseReleaseEvent(QMouseEvent*) override;
    void mouseDoubleClickEvent(QMouseEvent*) override;
    void leaveEvent(QEvent*) override;
    void contextMenuEvent(QContextMenuEvent*) override;

    SezioneProgetto Sezione;
    ListaStrati Strati;
    std::vector<Cartello> Cartelli;
    AspettoAnteprima LAspetto;

    Riquadro Misura;              // of all that is shown, the axis included
    Punto Asse;                   // the road there
    std::optional<Vista> Scelta;  // by the user, its centre from the road's axis; none: all of it
    QPointF Preso;                // where the mouse was pressed, then where it was last
    bool Trascina = false;
};
