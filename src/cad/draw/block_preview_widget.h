#pragma once
#include <QtWidgets/QWidget>

#include "cad/editor/editor.h"

// Shows a block in its own frame, as large as the widget allows at zoom 1.
class AnteprimaBlocco : public QWidget {
 public:
    explicit AnteprimaBlocco(const Editor& editor) : Editor_(editor) { setMinimumSize(200, 160); }

    void Mostra(const QString& nome, double zoom);  // above 1 it is drawn smaller
    Riquadro Misura() const;                        // of what is shown

 private:
    void paintEvent(QPaintEvent*) override;

    const Editor& Editor_;
    QString Nome;
    double Zoom = 1;
};
