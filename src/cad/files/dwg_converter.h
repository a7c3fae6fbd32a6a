#pragma once
#include <functional>

#include "platform/setting_rows.h"

// DWG files come in through another program. Its command stands in CAD.INI [DWG] Comando, with {dwg} and
// {dxf} where the names of the two files go, and {opzioni} for what the user chooses each time.

struct OpzioniDwg {
    bool AzzQuote = false, AzzQuoteNeg = false, Header = false, ConvPol = false;
    int Precisione = 3, VerAcad = 0;
};

bool ConvertitoreVuoleOpzioni();
QList<Impostazione> VociDwg(OpzioniDwg&);  // in CAD.INI

// Writes the DXF file. continua is asked ten times a second and stops the converter by answering false. Gives
// the reason of a failure; then no file has changed.
QString ConvertiDwg(const QString& fileDwg, const QString& fileDxf, const OpzioniDwg&,
                    const std::function<bool()>& continua);
