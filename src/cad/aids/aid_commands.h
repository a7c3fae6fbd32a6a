#pragma once

class Editor;
class QWidget;

// The commands of selection and drawing aids, for the command table.
void AvviaSelezioneFinestra(Editor&);
void SelezionaTutto(Editor&);
void DeselezionaTuttoERigenera(Editor&);
void AvviaGriglia(Editor&);
void ApriFinUcs(Editor&, QWidget* genitore);
