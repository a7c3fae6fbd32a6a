#pragma once
#include <QtWidgets/QWidget>

// What can have the keyboard in a window, as it is read.
QWidgetList ComeSiLegge(const QWidget& finestra);
// Before a window is shown. Alt and a letter press each of its buttons, those that close it first. The
// keyboard starts in the first field and goes on as one reads; no table holds it.
void PreparaTastiera(const QWidget& finestra);
