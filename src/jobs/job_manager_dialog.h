#pragma once

class Editor;
class QWidget;
struct Lavoro;

// "Imposta lavoro": the list of jobs and what can be done with them as a whole. The one that the user sets
// becomes the current one, and its drawing is shown.
void ImpostaLavoro(Editor&, Lavoro& corrente, QWidget* genitore);

// The job's drawing, in place of the open one. Of one that only has its name the user says whether it is the
// job's. False: he keeps the open one, and with it the job that he works on.
bool MostraDisegno(Editor&, QWidget* genitore, const Lavoro&);
