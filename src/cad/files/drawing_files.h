#pragma once
#include "cad/files/dxf_options.h"

class Editor;

// The drawing of the editor and its file. All of them tell the user how it went; false means that nothing was
// changed, neither the drawing nor a file.

// Replaces the drawing by that of a file, without asking about the old one, and shows it whole. From a safety
// copy, or a file that breaks off, it has no name yet and counts as changed.
bool CaricaDisegno(Editor&, const QString& nomeFile, bool* intero = nullptr);
// Adds the drawing of a file, as one step of "Annulla".
bool AggiungiDisegno(Editor&, const QString& nomeFile);
// Makes the drawing of a file a new block of this name.
bool CaricaBlocco(Editor&, const QString& nomeFile, const QString& nome);

// What a save would destroy in the drawing's file, as a text for the user: entities that were not loaded,
// changes that somebody else has made since. Empty when there is nothing.
QString PerditaSulFile(const Editor&);
// Writes the drawing, whole and in our own form, to its file.
bool SalvaSulFile(Editor&);
// Writes it under another name, which becomes its own. A part of the drawing, or one in a form for other
// programs, is only a copy: then the drawing keeps its name and still counts as changed.
// A copy over the drawing's own file is no exception.
bool SalvaConNome(Editor&, const QString& nomeFile, const ModoSalvataggio&);
constexpr const char* PrefissoCopie = "CAD~";  // of the names of safety copies
// A safety copy beside the work; no window opens, whatever happens.
bool AutoSalva(Editor&, const QString& nomeFile);
