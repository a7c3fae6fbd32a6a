#include "survey/ascii_export.h"

#include "platform/code_page.h"
#include "platform/messages.h"
#include "platform/numbers.h"

namespace {

// Quotes keep together what a comma would cut when the file is read. A note, the last value, is read whole,
// but for commas at its end.
QString Campo(const QString& testo, bool ultimo) {
    if (!testo.startsWith('"') && !(ultimo ? testo.endsWith(',') : testo.contains(','))) return testo;
    return '"' + QString(testo).replace("\"", "\"\"") + '"';
}

}  // namespace

std::optional<QByteArray> ScriviPuntiAscii(const Tabella& punti, FormatoAscii formato, Interlocutore& voce) {
    static constexpr const char* Nomi[DatiAscii] = {"NUM", "EST", "NORD", "QUOTA1", "DESCRIZION"};
    std::vector<int> campi;
    for (const DatoAscii dato : OrdineDati(formato)) campi.push_back(punti.Campo(QString(Nomi[dato])));

    QByteArray testo;
    for (int riga = 0; riga < punti.Righe(); ++riga) {
        for (const int& campo : campi) {
            const bool ultimo = &campo == &campi.back();
            if (campo >= 0 && punti.Campi()[campo].Numerico()) {
                if (const std::optional<double> numero = punti.Numero(riga, campo))
                    testo += TestoReale(*numero).toLatin1();
            } else if (campo >= 0) {
                testo += InWindows1252(Campo(punti.Testo(riga, campo), ultimo));
            }
            testo += ultimo ? "\r\n" : ",";
        }
        if (!voce.Prosegui(riga, punti.Righe())) return {};
    }
    voce.Avanzamento(-1, 0);
    return testo;
}
