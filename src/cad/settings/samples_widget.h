#pragma once
#include <QtGui/QPixmap>
#include <functional>

#include "cad/editor/piece_painter.h"

class QWidget;

// Little pictures for the dialogs, painted as the drawing area paints, in the text colour of the window.

// Paints with so many drawing units per pixel, the lower left corner being the origin.
QPixmap Campione(const QWidget& su, QSize, const Disegno&, double unitaPerPixel,
                 const std::function<void(PittorePezzi&)>& dipingi);
QPixmap Campione(const QWidget& su, QSize, const Disegno&, double unitaPerPixel, const Impostazioni&,
                 const std::function<void(PittorePezzi&)>& dipingi);

QPixmap CampioneTipoLinea(const QWidget& su, QSize, const InfoTipoLinea&);
QPixmap CampioneTratteggio(const QWidget& su, QSize, const Disegno& conStili, int tratteggio);
QPixmap CampioneTesto(const QWidget& su, QSize, const Disegno& conStili, int stile);
