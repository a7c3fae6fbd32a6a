#pragma once
#include <QtWidgets/QWidget>

// What can have the keyboard in a window, as it is read.
QWidgetList ComeSiLegge(const QWidget& finestra);
// Alt and a letter press each of its buttons. Those that close it come first.
void DaiLettere(const QWidget& finestra);
