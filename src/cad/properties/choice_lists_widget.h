#pragma once

class Disegno;
class QComboBox;
class QString;
class QWidget;

// Lists for the dialogs: layers with their colours, line types and patterns with samples.
QComboBox* ElencoLayer(const Disegno&, QWidget* genitore);
// The same where the name of a layer that isn't there yet can be typed too.
QComboBox* ElencoLayerLibero(const Disegno&, QWidget* genitore, const QString& attuale);
QComboBox* ElencoTipiLinea(const Disegno&, QWidget* genitore);
QComboBox* ElencoTratteggi(const Disegno&, QWidget* genitore);  // their codes are the data of the entries
QComboBox* ElencoStiliTesto(const Disegno&, QWidget* genitore);
QComboBox* ElencoBlocchi(const Disegno&, QWidget* genitore);
