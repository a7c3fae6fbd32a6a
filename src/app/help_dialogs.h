#pragma once
#include <QtCore/QString>

class Editor;
class QWidget;

// The windows of the menus that only show something.
void ApriFinSetCaratteri(Editor&, QWidget* genitore);  // the characters of the current text style
void MostraGuidaRapida(Editor&, QWidget* genitore);
void MostraInformazioni(Editor&, QWidget* genitore);
void MostraInfoSistema(Editor&, QWidget* genitore);
void VisitaSito(Editor&, QWidget* genitore);
void EditaNuovoFile(Editor&, QWidget* genitore);
void EditaFileEsistente(Editor&, QWidget* genitore);

// The opening picture. It never keeps anybody waiting: it goes when the given window has been shown, or at a
// click.
void MostraPresentazione(QWidget* finestra);
