#pragma once

class Editor;
class QWidget;

// The settings dialogs, for the command table. Each opens modally over its parent and changes nothing unless
// it is confirmed.
void ApriFinStilePunto(Editor&, QWidget* genitore);
