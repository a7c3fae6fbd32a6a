#pragma once

class Editor;
class QWidget;
struct Lavoro;

// The points editor with the job of another program as source: a field book, or the points of an earthworks
// job.
void ImportaPuntiVardo(Editor&, const Lavoro&, QWidget* genitore);
void ImportaPuntiTolvan(Editor&, const Lavoro&, QWidget* genitore);
