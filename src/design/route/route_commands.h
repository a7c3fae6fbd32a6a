#pragma once

class Interlocutore;
struct Lavoro;

// The entries of the menus that work on the whole route of a job. They ask first, and tell what was done.

bool AggiornamentoProgressiva(const Lavoro&, Interlocutore&);  // false: nothing was done
void ConvertiVerticiAltimetrici(const Lavoro&, Interlocutore&);
void RinumeraSezioni(const Lavoro&, Interlocutore&);
