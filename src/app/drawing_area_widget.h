#pragma once
#include <QtWidgets/QWidget>

class Editor;

// The drawing area: shows the editor's picture and its overlay, and hands it the mouse.
class AreaDisegno : public QWidget {
 public:
    explicit AreaDisegno(Editor&, QWidget* genitore = nullptr);

 private:
    void paintEvent(QPaintEvent*) override;
    void resizeEvent(QResizeEvent*) override;
    void mousePressEvent(QMouseEvent*) override;
    void mouseMoveEvent(QMouseEvent*) override;

    Editor& Editor_;
};
