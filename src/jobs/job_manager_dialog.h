#pragma once

class Editor;
class QWidget;
struct Lavoro;

// "Imposta lavoro": the list of jobs and what can be done with them as a whole. The one that the user sets
// becomes the current one, and its drawing is shown.
void ImpostaLavoro(Editor&, Lavoro& corrente, QWidget* genitore);

// The job's drawing, in place of the open one. A new job may find that of an older one: the user says whether
// it goes on with it.
void MostraDisegno(Editor&, QWidget* genitore, const Lavoro&, bool nuovo = false);
