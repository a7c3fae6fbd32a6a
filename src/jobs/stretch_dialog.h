#pragma once
#include <optional>

#include "jobs/stretches.h"

class QWidget;

// Lets the user choose a stretch of the job, or all of them (TuttiITronchi). Nothing when the user gave up.
std::optional<VoceTronco> ScegliTronco(QWidget* genitore, const Lavoro&, const QString& titolo = {});

// The stretches are made, named and removed. Every change is stored at once; then the route has its total
// chainages from the new starts. An editor does the same with its copy (AggiornaProgressiveTotali).
void ImpostaTronchi(QWidget* genitore, const Lavoro&, Interlocutore&);
