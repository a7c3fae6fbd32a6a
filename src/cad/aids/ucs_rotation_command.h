#pragma once
#include <functional>

class Editor;

// IMPOSTA ROTAZIONE UCS: the user points at a line or at a side of a polyline, and presa gets its direction
// in radians.
void AvviaRotazioneUcs(Editor&, std::function<void(double)> presa);
