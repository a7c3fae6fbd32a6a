#pragma once
#include "jobs/tables/table.h"
#include "output/reports/listing.h"
#include "platform/setting_rows.h"

struct DatiStampaPunti {
    int DecimaliCoordinate = 3, DecimaliQuote = 3;
    bool SenzaQuota = false;  // also the points without an elevation
};
QList<Impostazione> Voci(DatiStampaPunti&);

// Of the columns, as the user calls them, in the order of PuntoRilievo::Campi.
QStringList TitoliPunti();

Listato ListatoPunti(const Tabella& punti, const QString& lavoro, const DatiStampaPunti&);
