#pragma once
#include <QtCore/QString>

class Editor;
class QWidget;

// The file commands as the user meets them, with their dialogs.

void EseguiNuovoDisegno(Editor&, QWidget* genitore);
void ApriDisegnoDxf(Editor&, QWidget* genitore);
void ImportaDisegno(Editor&, QWidget* genitore);
void ImportaCurveLivello(Editor&, QWidget* genitore);  // opens a drawing with contour lines
bool SalvaDisegno(Editor&, QWidget* genitore);         // asks for a name when the drawing has none
// soloNome: everything goes into the file, and nothing else is asked.
bool SalvaDisegnoConNome(Editor&, QWidget* genitore, bool soloNome = false);
void EliminaLayerVuoti(Editor&, QWidget* genitore);
void ControllaDisegno(Editor&, QWidget* genitore);

// Opens a file by name, DWG files too, after the save question. False: the drawing is still the old one.
bool ApriDisegno(Editor&, QWidget* genitore, const QString& nomeFile);

// Before the drawing is replaced or the window closes: offers to save what was changed. False: stop, the user
// wants to stay, or the drawing could not be saved.
bool PuoiLasciareDisegno(Editor&, QWidget* genitore);
// Before its file is sent: offers to save what was drawn since.
bool PuoiInviareDisegno(Editor&, QWidget* genitore);

// Handing the drawing to another CAD program, or to somebody by e-mail.
void ApriFinAggancioCAD(Editor&, QWidget* genitore);
void CollegaUltimoCAD(Editor&, QWidget* genitore);
