#pragma once

class Editor;
class QWidget;
struct Lavoro;

// "Imposta lavoro": the list of jobs and what can be done with them as a whole. The one that the user sets
// becomes the current one, and its drawing is shown.
void ImpostaLavoro(Editor&, Lavoro& corrente, QWidget* genitore);
