#pragma once

class QDialog;

// Lets a window be no larger than the screen's free area. What needs more room scrolls, its last row of
// buttons stays in sight. Called before it is shown, and when its parts have changed.
void StaNelloSchermo(QDialog&);
