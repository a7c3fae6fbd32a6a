#include "cad/editor/number_or_point.h"

#include "cad/editor/editor.h"
#include "platform/decimal_comma.h"
#include "platform/text.h"

bool SembraNumero(Editor& editor, const QString& testo) {
    const std::optional<Punto3> punto = editor.LeggiPunto(testo);
    if (!punto || !LeggiDecimale(testo)) return false;
    Riquadro disegno;
    for (const Riquadro& r : editor.disegno.Riquadri()) disegno.Allarga(r);
    if (editor.vista.Finestra().Contiene(*punto) || disegno.Contiene(*punto)) return false;
    editor.Scrivi(Componi(Traduci("%s è un punto lontano dalla vista e dal disegno: per i decimali usare il "
                                  "punto (%s)"),
                          {testo, QString(testo).replace(',', '.')}));
    return true;
}
