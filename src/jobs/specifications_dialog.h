#pragma once

class Interlocutore;
class QWidget;
struct Lavoro;

// The design rules of a job, from its standard to the widening of curves.
void ModificaSpecifiche(QWidget* genitore, const Lavoro&, Interlocutore&);
