#include <cmath>

#include "cad/geometry/point.h"
#include "cad/tables/names.h"
#include "cad/tables/resource_files.h"
#include "cad/tables/resource_reader.h"
#include "platform/messages.h"
#include "platform/translate.h"

namespace {

// "angle, x origin, y origin, delta x, delta y, dashes ...": dashes above 0, gaps below, dots 0.
LineaTratteggio LeggiLinea(const QString& riga, const LettoreRisorsa& righe) {
    const QStringList campi = riga.split(',');
    if (campi.size() < 5) righe.Rifiuta(Traduci("mancano dei valori"));

    LineaTratteggio linea;
    const double gradi = std::fmod(righe.Reale(campi[0]), 360);
    linea.Angolo = (gradi < 0 ? gradi + 360 : gradi) * PiGreco / 180;
    linea.OrigineX = righe.Reale(campi[1]);
    linea.OrigineY = righe.Reale(campi[2]);
    linea.DeltaX = righe.Reale(campi[3]);
    linea.DeltaY = righe.Reale(campi[4]);
    for (qsizetype i = 5; i < campi.size() && !campi[i].trimmed().isEmpty(); ++i)
        linea.AggiungiTratto(righe.Reale(campi[i]));
    return linea;
}

}  // namespace

bool CaricaTratteggi(const QString& nomeFile, std::vector<InfoStileTratteggio>& lista,
                     Interlocutore& interlocutore) {
    QStringList vuoti;
    const auto leggi = [&](LettoreRisorsa& righe) {
        QString riga = righe.RigaUtile();
        while (!riga.isEmpty()) {
            InfoStileTratteggio stile;
            stile.Nome = riga.section(',', 0, 0).mid(1).toUpper().left(LunghezzaNomeTratteggio);
            for (riga = righe.RigaUtile(); !riga.isEmpty() && !riga.startsWith('*'); riga = righe.RigaUtile())
                if (const auto linea = LeggiLinea(riga, righe); linea.Disegnabile())
                    stile.Linee.push_back(linea);
            if (stile.Linee.empty())
                vuoti += stile.Nome;
            else if (CercaNome(stile.Nome, lista) < 0)
                lista.push_back(std::move(stile));
        }
    };
    const bool letto = LeggiRisorsa(nomeFile, Traduci("Caricamento file tratteggio: %s ..."), Traduci("Ok"),
                                    interlocutore, leggi);
    if (!vuoti.isEmpty())
        interlocutore.ScriviMessaggio(Traduci("Tratteggi senza linee, non caricati: ") + vuoti.join(", "));
    return letto;
}
