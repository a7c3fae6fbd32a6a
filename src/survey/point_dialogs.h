#pragma once

class Editor;
class QWidget;
struct Lavoro;

// What the menu of the survey points opens.

void AvviaCalcoloPunti(Editor&, const Lavoro*, QWidget* genitore, int codice);
template <int codice>
void AvviaCalcoloPunti(Editor& editor, const Lavoro* lavoro, QWidget* genitore) {
    AvviaCalcoloPunti(editor, lavoro, genitore, codice);
}

void DisegnaPlanimetriaPunti(Editor&, const Lavoro&, QWidget* genitore);
void StampaArchivioPunti(Editor&, const Lavoro&, QWidget* genitore);

// Changes to all points at once.
void AmplificaQuotePunti(Editor&, const Lavoro&, QWidget* genitore);
void SpostaPunti(Editor&, const Lavoro&, QWidget* genitore);
void CancellaPunti(Editor&, const Lavoro&, QWidget* genitore);
