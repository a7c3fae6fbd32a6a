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

int IndiceFontTrueType(QStringView nome, const QStringList& fontTrueType) {
    for (qsizetype i = 0; i < fontTrueType.size(); ++i)
        if (nome.compare(fontTrueType[i], Qt::CaseInsensitive) == 0) return -int(i) - 1;
    return 0;
}

Tabelle TabelleNuovoDisegno(const Impostazioni& impostazioni, const QStringList& fontTrueType,
                            Interlocutore& interlocutore) {
    Tabelle t = TabelleIniziali();
    if (!impostazioni.FileTipiLinea.isEmpty())
        CaricaTipiLinea(impostazioni.FileTipiLinea, t.ListaTipiLinea, interlocutore);
    if (!impostazioni.FileStiliTratteggio.isEmpty())
        CaricaTratteggi(impostazioni.FileStiliTratteggio, t.ListaStiliTratteggio, interlocutore);
    if (!impostazioni.FileFonti.isEmpty()) CaricaFonte(impostazioni.FileFonti, t.ListaFonti, interlocutore);

    if (fontTrueType.isEmpty()) return t;
    int& font = t.ListaStiliTesto[0].Font;
    font = -1;
    const QStringList preferiti{
        impostazioni.FonteTesto, "Arial",      "Verdana", "Tahoma", "SansSerif", "Courier",
        "Liberation Sans",       "DejaVu Sans"};
    for (const QString& nome : preferiti) {
        if (const int trovato = IndiceFontTrueType(nome, fontTrueType)) {
            font = trovato;
            break;
        }
    }
    return t;
}
