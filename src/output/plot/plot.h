#pragma once
#include <QtCore/QMarginsF>

#include "cad/geometry/view.h"
#include "output/reports/pages.h"
#include "platform/setting_rows.h"

class Editor;

// How the drawing is plotted, as CAD.INI keeps it. Places on the paper are tenths of a millimetre.
struct OpzioniStampa {
    QString Stampante, Foglio;  // their names; empty: the default ones
    bool Orizzontale = true;
    double OrigineX = 0, OrigineY = 0;  // from the corner that can be printed to that of the zone
    double Scala = 0;                   // 1 to this; 0 fits the zone, below 0 it was typed
    int DimLinee = 2;
    double CorrezioneX = 100, CorrezioneY = 100;  // %, for printers that don't measure right
    bool OttimizzaImmagini = true;
};
QList<Impostazione> Voci(OpzioniStampa&);

struct FoglioStampa {
    QSizeF Misure;      // mm, as it lies
    QMarginsF Margini;  // where the printer cannot print
};

// What there is to plot: all that isn't frozen.
Riquadro EstensioneStampa(const Editor&);

// The drawing at its scale on one sheet, the lower left corner of the zone at the origin; what lies around
// the zone is there too. It is painted as on the screen, but lines have one width and white is black.
class PaginaDisegno : public PagineStampa {
 public:
    PaginaDisegno(const Editor&, const OpzioniStampa&, const FoglioStampa&, const Riquadro& zona);

    int Numero() const override { return 1; }
    QSizeF Formato() const override { return Foglio.Misure; }
    void Disegna(QPainter&, int pagina) const override;
    double Scala() const { return SullaCarta.UnitaPerPixel * 10000; }  // 1 to this

 private:
    const Editor& DaStampare;
    const OpzioniStampa Opzioni;
    const FoglioStampa Foglio;
    Vista SullaCarta;  // its pixel is a tenth of a millimetre before the corrections
};
