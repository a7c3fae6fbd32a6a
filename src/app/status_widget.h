#pragma once
#include <QtWidgets/QStatusBar>

class Editor;
class QLabel;

// The last row of the window: counters, job, the switches of the drawing modes, coordinates.
class BarraStato : public QStatusBar {
 public:
    BarraStato(const QList<QAction*>& modalita, QWidget* avanzamento);

    void MostraContatori(const Editor&);
    void MostraLavoro(const QString& nome);
    void MostraCoordinate(const QString& testo);

 private:
    QLabel *Oggetti, *Lavoro, *Coordinate;
};
