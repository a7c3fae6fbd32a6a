#pragma once

class Editor;
class QWidget;
struct Lavoro;

// The whole route of the job, to look at and to correct: as a tree with the data of each element, and as
// tables.
void EditaProfilo(Editor&, const Lavoro&, QWidget* genitore);
// The same, opened where points are typed in by their names.
void InserisciPuntiProfilo(Editor&, const Lavoro&, QWidget* genitore);
// Beside the drawing, in which the points are clicked.
void InserisciPuntiProfiloDaGrafica(Editor&, const Lavoro&, QWidget* genitore);
