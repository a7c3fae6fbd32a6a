#pragma once
#include "cad/files/dxf_options.h"

class Disegno;
class Interlocutore;
struct Impostazioni;

// Writes a drawing beside the old file and swaps it in. Gives the error's text; when there is one, the old
// file is as it was.
QString SalvaDxf(const QString& nomeFile, const Disegno&, const Impostazioni&, Interlocutore&,
                 const ModoSalvataggio& = {});
