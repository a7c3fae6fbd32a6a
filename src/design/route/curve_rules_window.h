#pragma once

class Editor;
class QWidget;
struct Lavoro;

// What the design rules of the job make of the curves of its route: stored there, and told in the text
// window.
void MostraSensoCurve(Editor&, const Lavoro&, QWidget* genitore);
void MostraPendenzeCurve(Editor&, const Lavoro&, QWidget* genitore);
void MostraAllargamentiCurve(Editor&, const Lavoro&, QWidget* genitore);
