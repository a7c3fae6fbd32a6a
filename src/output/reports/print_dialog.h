#pragma once
#include "output/reports/listing.h"

class QWidget;

// Shows the listing to the user, who looks at its pages, prints them, or hands the rows to a spreadsheet.
// Returns when the window is closed.
void StampaListato(QWidget* genitore, const Listato& elenco);
