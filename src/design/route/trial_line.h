#pragma once

class Editor;

// TRACCIOLINO: a line of constant grade up or down a slope, from one contour line to the next, always by the
// same step.
void AvviaTracciolino(Editor&, double passo);
