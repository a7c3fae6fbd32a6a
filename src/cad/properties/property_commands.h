#pragma once

class Editor;
class QWidget;

// The starts of the commands that show and change properties and take measures, for the command table.
void AvviaInterrogaCoordinate(Editor&);
void AvviaInterrogaDistanza(Editor&);
void AvviaInterrogaArea(Editor&);
void AvviaInterrogaAngolo(Editor&);
void AvviaLista(Editor&, QWidget* genitore);
void AvviaProprietaMultiplo(Editor&, QWidget* genitore);
