#pragma once

class Editor;
class QWidget;
struct InfoImmagini;

// The windows on the images under the drawing.

void ApriImmagine(Editor&, QWidget* genitore);  // adds one
void ProprietaImmagine(Editor&, QWidget* genitore);
// Before the program ends: asks about what stands in no file. False: the user wants to go on.
bool PuoiLasciareImmagini(Editor&, QWidget* genitore);

// They place the image anew, unless the user gives up, and keep its points in any case.
void CalibraNPunti(Editor&, InfoImmagini&, QWidget* genitore);
void CalibraTrePunti(Editor&, InfoImmagini&, QWidget* genitore);

// The whole picture, to look at closely.
void MostraImmagineOriginale(const InfoImmagini&, QWidget* genitore);
