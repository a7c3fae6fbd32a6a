#pragma once
#include "design/route/stakes.h"

// A line for each stake: its number from 0 on, stretch, chainage, elevation of terrain and design, East,
// North. In columns, or with commas for other programs. An unknown elevation is written as SenzaQuota.
QStringList ElencoPicchetti(const APicchetti&, bool conSeparatore);
