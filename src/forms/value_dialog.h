#pragma once
#include <QtCore/QStringList>
#include <optional>

class QWidget;

// Asks for one text; some may be offered for it. Nothing when the user gave up.
std::optional<QString> ChiediTesto(QWidget* genitore, const QString& titolo, const QString& richiesta,
                                   const QString& predefinito = {}, const QStringList& proposte = {});
// The same for a number; what is none is refused at the field.
std::optional<double> ChiediValore(QWidget* genitore, const QString& titolo, const QString& richiesta,
                                   double predefinito, int decimali);
