#pragma once
#include "jobs/tables/record.h"

// What is known of a job beside its design: for whom, where, by whom. The list of jobs has a row of it for
// each.
struct DatiGenerali {
    QString Nome, Codice, DataCommissione, DataInizio, DataFine, Descrizione;  // dates as day-month-year
    QString IndirizzoCantiere, CapCantiere, ComuneCantiere, ProvinciaCantiere, StatoCantiere, TelCantiere,
        FaxCantiere, EMailCantiere;
    QString NominativoCliente, IndirizzoCliente, CapCliente, ComuneCliente, ProvinciaCliente, StatoCliente,
        TelCliente, FaxCliente, EMailCliente;
    QString NominativoTecnico, IndirizzoTecnico, CapTecnico, ComuneTecnico, ProvinciaTecnico, StatoTecnico,
        TelTecnico, FaxTecnico, EMailTecnico, QualificaTecnico, ProvAlboTecnico;
    QString FileDtm;  // the terrain model of the profile

    static const std::vector<CampoDi<DatiGenerali>>& Campi();
    bool operator==(const DatiGenerali&) const = default;
};
