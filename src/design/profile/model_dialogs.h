#pragma once

class Editor;
class QWidget;
struct Lavoro;

// What the route takes from drawings of others: its axis, and the terrain below it.
void ImportaProfiloDaDxf(Editor&, const Lavoro&, QWidget* genitore);
void ProiettaProfiloSuDtm(Editor&, const Lavoro&, QWidget* genitore);
