#pragma once

class Editor;

// The starts of the editing commands, for the command table.
void AvviaCancella(Editor&);
void AvviaSposta(Editor&);
void AvviaDuplica(Editor&);
void AvviaRuota(Editor&);
void AvviaEsplodi(Editor&);
