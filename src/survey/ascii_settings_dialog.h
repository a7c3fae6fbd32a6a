#pragma once
#include "survey/ascii_layouts.h"

class QWidget;

void ApriImpostazioniAscii(QWidget* genitore, FormatoAscii, Interlocutore&);
