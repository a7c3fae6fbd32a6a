#include "cad/tables/new_drawing.h"

#include "cad/tables/names.h"
#include "cad/tables/resource_files.h"
#include "cad/tables/settings.h"
#include "platform/fonts.h"
#include "platform/translate.h"

namespace {

// The user's own file comes first, so that its names hold. Without any there is nothing to load.
QStringList File(const QString& proprio, const QString& fornito) {
    if (proprio.isEmpty()) return {};
    if (fornito.isEmpty() || proprio == fornito) return {proprio};
    return {proprio, fornito};
}

// The one that the user wants, if it is installed, or the first of these that is.
QString FontIniziale(const QString& voluto) {
    const QStringList& installati = CaricaFontTrueType().ElencoFontTrueType;
    for (const QString& nome : {voluto.toUpper(), QString("ARIAL"), QString("VERDANA"), QString("TAHOMA"),
                                QString("SANSSERIF"), QString("COURIER")})
        if (installati.contains(nome)) return nome;
    return InfoStile().Famiglia;
}

}  // namespace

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
    const Impostazioni& i = impostazioni;
    for (const QString& file : File(i.FileTipiLinea, i.TipiLineaForniti))
        CaricaTipiLinea(file, t.ListaTipiLinea, interlocutore);
    for (const QString& file : File(i.FileStiliTratteggio, i.TratteggiForniti))
        CaricaTratteggi(file, t.ListaStiliTratteggio, interlocutore);
    if (!impostazioni.FileFonti.isEmpty()) CaricaFonte(impostazioni.FileFonti, t.ListaFonti, interlocutore);
    t.ListaStiliTesto[0].Font = 0;
    t.ListaStiliTesto[0].Famiglia = FontIniziale(impostazioni.FonteTesto);
    return t;
}
