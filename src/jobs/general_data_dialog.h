#pragma once

class Interlocutore;
class QWidget;
struct Lavoro;

// For whom, where and by whom: the general data of a job.
void ModificaDatiGenerali(QWidget* genitore, const Lavoro&, Interlocutore&);
