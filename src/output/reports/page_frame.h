#pragma once
#include <QtCore/QDateTime>
#include <QtGui/QImage>

#include "output/reports/page_settings.h"

class PennaPagina;

// Header and footer of a page, and between them the room for its body.
class BordiPagina {
 public:
    BordiPagina(const ImpostazioniStampa&, QSizeF foglio, const QDateTime& ora);

    struct Limiti {
        double Sopra, Sotto;  // where the first line begins, and where none may stand any more
    };
    Limiti Disegna(PennaPagina, int pagina) const;

 private:
    double DisegnaIntestazione(PennaPagina&) const;
    double DisegnaPiePagina(PennaPagina&, int pagina) const;
    double Posto(int lato, double rientro = 0) const;

    const ImpostazioniStampa& Dati;
    const double Larghezza, Altezza, Sinistra, Destra;
    const QString DataOra;
    QImage Immagine;
};

// The macros %g %G %m %M %s %a %o %n %c of a date.
QString EspandiData(const QString& formato, const QDateTime& ora);
