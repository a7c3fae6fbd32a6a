#pragma once
#include "survey/ascii_layouts.h"
#include "survey/imported_points.h"

// The points of a text file. Nothing: the user gave up.
std::optional<PuntiImportati> LeggiPuntiAscii(const QByteArray& contenuto, FormatoAscii,
                                              const ImpostazioniAscii&, Interlocutore&);
