#pragma once

class Editor;
class QString;

// For commands that ask for a number or a point, where "3,75" may be meant as either. As a point that lies
// far from the view and the drawing it was a number; the user is told how to write that.
bool SembraNumero(Editor&, const QString& testo);
