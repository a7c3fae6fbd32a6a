#pragma once
#include <QtGui/QRegularExpressionValidator>

#include "design/bands/data_table.h"
#include "forms/switch_list_widget.h"
#include "platform/translate.h"

// The rows of a data table as the user arranges them.
class CampiFincatura : public ElencoConCampi<RigaFincatura> {
 public:
    explicit CampiFincatura(std::vector<RigaFincatura>& righe) : ElencoConCampi(righe, Traduci("Fincatura")) {
        constexpr double Minima = 0.1, Massima = 999;
        // The separator of stored rows cannot be typed.
        Campo(Traduci("Titolo :"), &RigaFincatura::Titolo)
            ->setValidator(new QRegularExpressionValidator(QRegularExpression("[^§]*"), this));
        Campo(Traduci("Altezza fincatura :"), &RigaFincatura::Altezza, Minima, Massima);
        Campo(Traduci("Altezza titolo :"), &RigaFincatura::AltezzaTitolo, Minima, Massima);
        Campo(Traduci("Altezza scritte :"), &RigaFincatura::AltezzaScritta, Minima, Massima);
        Campo(Traduci("Posizione fincatura :"), &RigaFincatura::Posizione, -99, 99)
            ->setToolTip(Traduci("Dall'alto in basso; le posizioni negative stanno sopra il disegno"));
        Mostra();
    }
};
