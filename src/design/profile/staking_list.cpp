#include "design/profile/staking_list.h"

#include "platform/numbers.h"

QStringList ElencoPicchetti(const APicchetti& picchetti, bool conSeparatore) {
    const QString separatore = conSeparatore ? "," : "";
    const int largoIntero = conSeparatore ? 0 : 5, largoReale = conSeparatore ? 0 : 15;
    QStringList righe;
    for (const RPicchetto& p : picchetti) {
        QStringList campi = {QString::number(righe.size()).rightJustified(largoIntero),
                             QString::number(p.Tratto).rightJustified(largoIntero)};
        for (const double valore : {p.Progressiva, p.QuotaTerreno.value_or(SenzaQuota),
                                    p.QuotaProgetto.value_or(SenzaQuota), p.Est, p.Nord})
            campi << TestoReale(valore, 3).rightJustified(largoReale);
        righe << campi.join(separatore);
    }
    return righe;
}
