#pragma once

class Editor;
class QWidget;
struct InfoImmagini;

// The windows on the images under the drawing.

void ApriImmagine(Editor&, QWidget* genitore);  // adds one
void ProprietaImmagine(Editor&, QWidget* genitore);

// They place the image anew. False: the user gave up, and it lies as before.
bool CalibraNPunti(Editor&, InfoImmagini&, QWidget* genitore);
bool CalibraTrePunti(Editor&, InfoImmagini&, QWidget* genitore);

// The whole picture, to look at closely.
void MostraImmagineOriginale(const InfoImmagini&, QWidget* genitore);
