#pragma once

class Editor;
class QWidget;
struct Lavoro;

// What comes into the route at a chainage: one section, a row of them, a copy, or a vertex or point.
// AllargaSezione changes one that is there.
enum class Inserimento { Sezione, ConPasso, PartiUguali, Duplica, AllargaSezione, Vertice, Punto };

// A window in which each step is stored at once.
void InserimentoSezioni(Editor&, const Lavoro&, QWidget* genitore, Inserimento);
template <Inserimento Modo>
void InserimentoSezioni(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    InserimentoSezioni(editor, lavoro, genitore, Modo);
}

// Where the pieces of the axis begin and end, and in the middle of its curves.
void SezioniSuPuntiNotevoli(Editor&, const Lavoro&, QWidget* genitore);
