#pragma once
#include "design/templates/assignments.h"

struct Lavoro;
class QWidget;

// The windows of the road body.

// The ground that sections have taken away; gives the job a layer for it if need be. False: the user gave up.
bool ImpostaBonifica(QWidget* genitore, const Lavoro&, std::vector<VoceBonifica>&);
