#pragma once

class Editor;

// The starts of the drawing commands, for the command table.
void AvviaLinea(Editor&);
