#pragma once
#include <QtCore/QString>
#include <optional>

class Editor;
class Interlocutore;
class QWidget;

// Any table in a grid: to look at, change, sort and print.
void SfogliaTabella(QWidget* genitore, Interlocutore&, const QString& file, const QString& titolo);

// The same to pick a row from, with nothing to change. Gives the row that was chosen.
std::optional<int> ScegliRiga(QWidget* genitore, Interlocutore&, const QString& file, const QString& titolo);

// "Apri database": asks for the file first.
void ApriDatabase(Editor&, QWidget* genitore);
