#pragma once
#include <QtCore/QString>
#include <optional>

class QWidget;

// Asks for one text. Nothing when the user gave up.
std::optional<QString> ChiediTesto(QWidget* genitore, const QString& titolo, const QString& richiesta,
                                   const QString& predefinito = {});
// The same for a number; what is none is refused at the field.
std::optional<double> ChiediValore(QWidget* genitore, const QString& titolo, const QString& richiesta,
                                   double predefinito, int decimali);
