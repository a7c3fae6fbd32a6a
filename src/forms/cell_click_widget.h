#pragma once

class QAbstractItemView;

// A click into the current cell opens it, once it can't be the first of a double click. What is typed before
// opens the cell at once. (The trigger of Qt for such clicks drops what is typed until then.)
void ApriConUnClic(QAbstractItemView&);
