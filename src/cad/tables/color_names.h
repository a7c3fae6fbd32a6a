#pragma once
#include <optional>

#include "cad/tables/tables.h"

// Colours as the user reads and types them: "DaLayer", "DaBlocco", the names of the first seven, the number
// of an indexed colour, or red, green and blue: "189,0,46".
QString NomeColore(Colore);
std::optional<Colore> ColoreDaNome(const QString&);
