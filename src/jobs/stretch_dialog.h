#pragma once
#include <functional>

#include "jobs/stretches.h"

class Interlocutore;
class QWidget;

// The stretches of a job are made, named and removed. The caller stores them, and takes along what belonged
// to those that are gone: contenuto tells the user about it. False: the list stays as it was.
bool ModificaTronchi(QWidget* genitore, const Lavoro&, ListaTronchi&,
                     const std::function<QString(int codice)>& contenuto, Interlocutore&);
