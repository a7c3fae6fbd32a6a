#pragma once
#include <array>

#include "jobs/archives/general_data.h"

// The designers that the user keeps to take them over into other jobs.

// What is kept of them, in the order of their file; the other general data are empty.
inline constexpr std::array DatiTecnico = {
    &DatiGenerali::NominativoTecnico, &DatiGenerali::IndirizzoTecnico, &DatiGenerali::CapTecnico,
    &DatiGenerali::ComuneTecnico,     &DatiGenerali::ProvinciaTecnico, &DatiGenerali::StatoTecnico,
    &DatiGenerali::TelTecnico,        &DatiGenerali::FaxTecnico,       &DatiGenerali::EMailTecnico,
    &DatiGenerali::QualificaTecnico,  &DatiGenerali::ProvAlboTecnico};

std::vector<DatiGenerali> CaricaTecnici();
// In place of the one of that name, in any case of letters. No text may hold the Separatore.
bool SalvaTecnico(const DatiGenerali&);
