#pragma once

class Editor;
class QWidget;

// The settings dialogs, for the command table. Each opens modally over its parent and changes nothing unless
// it is confirmed.
void ApriFinImpostaLayer(Editor&, QWidget* genitore);
void ApriFinColore(Editor&, QWidget* genitore);
void ApriFinTipoLinea(Editor&, QWidget* genitore);
void ApriFinStilePunto(Editor&, QWidget* genitore);
void ImpostaUnita(Editor&, QWidget* genitore);
void ImpostaStileTesto(Editor&, QWidget* genitore);
void ImpostaTratteggio(Editor&, QWidget* genitore);
void ApriFinImpostaOsnap(Editor&, QWidget* genitore);
void ApriFinPreferenze(Editor&, QWidget* genitore);
void ApriFinCongelaScongela(Editor&, QWidget* genitore);
