#pragma once

class Editor;
class PannelloImport;
class QString;
class QWidget;
struct Lavoro;

// The window on the points of a job, to type them in or to import them.
void EditaArchivioPunti(Editor&, const Lavoro&, QWidget* genitore);
// The panel becomes the window's.
void ImportaPunti(Editor&, const Lavoro&, QWidget* genitore, const QString& titolo, PannelloImport*);
