#pragma once
#include <memory>

class Editor;
class QWidget;

// The windows of the menus that only show something.
void ApriFinSetCaratteri(Editor&, QWidget* genitore);  // the characters of the current text style
void MostraGuidaRapida(Editor&, QWidget* genitore);
void LasciaLiberaGuida(const QWidget* modale);  // which locks the others now; null: none
void MostraInformazioni(Editor&, QWidget* genitore);
void MostraInfoSistema(Editor&, QWidget* genitore);
void VisitaSito(Editor&, QWidget* genitore);
void EditaNuovoFile(Editor&, QWidget* genitore);
void EditaFileEsistente(Editor&, QWidget* genitore);

// The picture that is seen until the main window is there. It fades away when it is closed or clicked.
std::unique_ptr<QWidget> MostraPresentazione();
