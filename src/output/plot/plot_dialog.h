#pragma once

class Editor;
class QWidget;

void StampaDisegno(Editor&, QWidget* genitore);
