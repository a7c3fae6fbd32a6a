#pragma once

class Editor;

// The starts of the editing commands, for the command table.
void AvviaCancella(Editor&);
void AvviaSposta(Editor&);
void AvviaDuplica(Editor&);
void AvviaRuota(Editor&);
void AvviaEsplodi(Editor&);
void AvviaUnisci(Editor&);
void AvviaTaglia(Editor&);
void AvviaEstendi(Editor&);
void AvviaSpezza(Editor&);
void AvviaDividi(Editor&);
void AvviaOffset(Editor&);
void AvviaStira(Editor&);
void AvviaRaccorda(Editor&);
void AvviaArrotonda(Editor&);
