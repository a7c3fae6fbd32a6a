#include "cad/tables/new_drawing.h"

#include "cad/tables/names.h"
#include "cad/tables/resource_files.h"
#include "cad/tables/settings.h"
#include "platform/translate.h"

Tabelle TabelleIniziali() {
    Tabelle t;
    t.ListaTipiLinea = {{TESTO("DaLayer"), {}, {}},
                        {TESTO("DaBlocco"), {}, {}},
                        {TESTO("CONTINUA"), QString(29, '_'), {{Tratto::Linea, LunghezzaContinua, {}}}}};
    AggiungiLayer(t, "0");
    AggiungiStileTesto(t, "STANDARD", 1);
    return t;
}

Tabelle TabelleNuovoDisegno(const Impostazioni& impostazioni, Interlocutore& interlocutore) {
    Tabelle t = TabelleIniziali();
    if (!impostazioni.FileTipiLinea.isEmpty())
        CaricaTipiLinea(impostazioni.FileTipiLinea, t.ListaTipiLinea, interlocutore);
    if (!impostazioni.FileStiliTratteggio.isEmpty())
        CaricaTratteggi(impostazioni.FileStiliTratteggio, t.ListaStiliTratteggio, interlocutore);
    if (!impostazioni.FileFonti.isEmpty()) CaricaFonte(impostazioni.FileFonti, t.ListaFonti, interlocutore);
    t.ListaStiliTesto[0].Font = 0;
    t.ListaStiliTesto[0].Famiglia = impostazioni.FonteTesto.toUpper();
    return t;
}
