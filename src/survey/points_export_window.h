#pragma once

class Editor;
class QWidget;
struct Lavoro;

// The points of the archive as a text file.
void GeneraFileAsciiPunti(Editor&, const Lavoro&, QWidget* genitore);
