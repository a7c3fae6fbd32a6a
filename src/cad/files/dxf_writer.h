#pragma once
#include "cad/files/dxf_options.h"

class Interlocutore;

// Writes a drawing beside the old file and swaps it in. Gives the error's text; when there is one, the old
// file is as it was. What a form for other programs could not hold is told to the user.
QString SalvaDxf(const QString& nomeFile, const Disegno&, Interlocutore&, const ModoSalvataggio& = {});
