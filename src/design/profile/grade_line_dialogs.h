#pragma once

class Editor;
class QWidget;
struct Lavoro;

// Rounds the grade line at a vertex.
void InserimentoCurvaAltimetrica(Editor&, const Lavoro&, QWidget* genitore);
