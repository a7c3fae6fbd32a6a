#pragma once
#include <QtWidgets/QAbstractScrollArea>

class PagineStampa;

// Pages as they will be printed, one below the other. Only those in sight are painted.
class AnteprimaPagine : public QAbstractScrollArea {
 public:
    explicit AnteprimaPagine(QWidget* genitore);

    void Mostra(const PagineStampa*);  // they must live until others are shown

    void ZoomPagina();            // a whole page in the window, also when its size changes
    void Ingrandisci(int passi);  // below 0: smaller
    void VaiAPagina(int);
    int PaginaCorrente() const;

    void MostraGriglia(bool);   // a line every 5 cm
    void MostraRighelli(bool);  // centimetres, along the upper and the left side

    std::function<void()> Spostata = [] {};  // another page is the current one

 private:
    double PaginaIntera() const;
    int AltezzaPagina() const;
    void Scala(double);
    void Disponi();
    void DisegnaGriglia(QPainter&, const QRect& pagina) const;
    void DisegnaRighelli(QPainter&, const QRect& pagina) const;

    void paintEvent(QPaintEvent*) override;
    void resizeEvent(QResizeEvent*) override;
    void wheelEvent(QWheelEvent*) override;
    void keyPressEvent(QKeyEvent*) override;
    void scrollContentsBy(int dx, int dy) override;

    const PagineStampa* Mostrate = nullptr;
    double Zoom = 0.5;  // 1: as large as on paper
    bool Intera = true, Griglia = false, Righelli = false;
    int Giro = 0;  // of the wheel, towards its next notch of 120: touchpads send many small turns
};
