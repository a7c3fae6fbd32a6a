#pragma once
#include "design/sections/volumes.h"

class Editor;
struct Lavoro;
class QWidget;

// The entries of the menu on cross sections.

void EditaSezione(Editor&, const Lavoro&, QWidget* genitore);
void ImportaSezioniDaDxf(Editor&, const Lavoro&, QWidget* genitore);
void CalcoloSezioni(Editor&, const Lavoro&, QWidget* genitore);
void DisegnoSingolaSezione(Editor&, const Lavoro&, QWidget* genitore);
void DisegnoPiuSezioni(Editor&, const Lavoro&, QWidget* genitore);
void DisegnaPlanimetriaSezioni(Editor&, const Lavoro&, QWidget* genitore);

// The points of a section on paper, as they are stored or as processing would leave them; completo: with all
// that is known of them.
void StampaSezione(Editor&, const Lavoro&, QWidget* genitore, bool completo, bool elaborata);
template <bool Completo, bool Elaborata>
void StampaSezione(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    StampaSezione(editor, lavoro, genitore, Completo, Elaborata);
}
void StampaCompattaSezioni(Editor&, const Lavoro&, QWidget* genitore);
void GeneraAsciiSezioni(Editor&, const Lavoro&, QWidget* genitore);
void CalcoloAree(Editor&, const Lavoro&, QWidget* genitore);
// inadatte: sections whose elements were chosen for another height, which the bill names.
void CalcoloVolumi(Editor&, const Lavoro&, QWidget* genitore, FormulaVolumi,
                   const std::set<int>& inadatte = {});
template <FormulaVolumi Formula>
void CalcoloVolumi(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    CalcoloVolumi(editor, lavoro, genitore, Formula);
}
void CancellaSezioniScelte(Editor&, const Lavoro&, QWidget* genitore);
void CancellaPuntiSezioniScelte(Editor&, const Lavoro&, QWidget* genitore);
void ImpostaQuotaStrato(Editor&, const Lavoro&, QWidget* genitore);
void DuplicaStrato(Editor&, const Lavoro&, QWidget* genitore);
