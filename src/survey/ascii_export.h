#pragma once
#include "jobs/tables/table.h"
#include "survey/ascii_layouts.h"

// The points as a text file, a line each, values between commas. Nothing: the user gave up.
std::optional<QByteArray> ScriviPuntiAscii(const Tabella&, FormatoAscii, Interlocutore&);
