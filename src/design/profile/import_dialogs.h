#pragma once

class Editor;
class QWidget;
struct Lavoro;

// What the route takes from drawings of others: its axis, and the terrain below it.
void ImportaProfiloDaDxf(Editor&, const Lavoro&, QWidget* genitore);
void ProiettaProfiloSuDtm(Editor&, const Lavoro&, QWidget* genitore);
bool ProiettaSuDtm(Editor&, const Lavoro&, QWidget* genitore);  // false: nothing was projected
// The profile of the terrain along the axis polygonal, where that crosses contour lines.
void CreaProfiloDaDtm(Editor&, const Lavoro&, QWidget* genitore);
// A whole job of version 8 in place of this one.
void ImportazioneDaVersione8(Editor&, const Lavoro&, QWidget* genitore);
