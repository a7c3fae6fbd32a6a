#pragma once
#include <QtWidgets/QWidget>

class Editor;

// The drawing area: shows the editor's picture and its overlay, and hands it the mouse.
class AreaDisegno : public QWidget {
 public:
    explicit AreaDisegno(Editor&, QWidget* genitore = nullptr);

    void CaricaCursori();  // again after the settings changed
    void Aggiorna();       // picture and cursor, as the editor has them now

 private:
    void paintEvent(QPaintEvent*) override;
    void resizeEvent(QResizeEvent*) override;
    void mousePressEvent(QMouseEvent*) override;
    void mouseDoubleClickEvent(QMouseEvent*) override;
    void mouseMoveEvent(QMouseEvent*) override;
    void mouseReleaseEvent(QMouseEvent*) override;
    void wheelEvent(QWheelEvent*) override;

    Editor& Editor_;
    std::vector<QCursor> Cursori;  // cross, snap cursors 1 and 2, selection
    int CursoreMostrato = -1;
};
