#pragma once
#include <QtCore/QString>

class Editor;

// TRACCIOLINO: a line of constant grade up or down a slope, from one contour line to the next, always by the
// same step.
void AvviaTracciolino(Editor&, double passo, const QString& layer = {});  // by default the current one
