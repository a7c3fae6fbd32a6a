#pragma once
#include <functional>
#include <optional>

class Editor;

// IMPOSTA ROTAZIONE UCS: the user points at a line or at a side of a polyline. Then fine gets its direction
// in the user's angle unit, or nothing when the user gives up.
void AvviaRotazioneUcs(Editor&, std::function<void(std::optional<double>)> fine);
