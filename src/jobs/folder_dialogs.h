#pragma once

class Interlocutore;
class QWidget;

// Where the program keeps jobs, drawings and other files.
void ImpostaDirectory(QWidget* genitore, Interlocutore&);

// What all jobs share: grades, curves, questions before drawings are replaced.
void ImpostaParametri(QWidget* genitore, Interlocutore&);
bool MostraFunzioniPrecedenti();  // the menus have the functions that newer ones replace, too
