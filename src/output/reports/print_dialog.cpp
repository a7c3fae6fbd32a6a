#include "output/reports/print_dialog.h"

#include "output/reports/export.h"
#include "output/reports/text_window.h"
#include "platform/code_page.h"
#include "platform/text.h"
#include "platform/translate.h"

void StampaListato(QWidget* genitore, const Listato& elenco) {
    const QString testo = DaWindows1252(EsportaListato(elenco, {.Separatore = "\t"}));
    QStringList righe = testo.split("\r\n");
    for (QString& riga : righe) riga = EspandiTabulazioni(riga);
    MostraTesto(genitore, Traduci("Stampa"), righe);
}
