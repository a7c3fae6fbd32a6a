#pragma once

class Editor;
class QWidget;

// The starts of the drawing commands, for the command table.
void AvviaLinea(Editor&);
void AvviaPunto(Editor&);
void AvviaPuntiSuVertici(Editor&);
void AvviaPolilinea(Editor&);
void AvviaArea(Editor&);
void AvviaFaccia3D(Editor&);
void AvviaCerchioCentroRaggio(Editor&);
void AvviaCerchioCentroPunto(Editor&);
void AvviaCerchio3Punti(Editor&);
void AvviaArcoCentroRaggio(Editor&);
void AvviaArcoCentroPunto(Editor&);
void AvviaArco3Punti(Editor&);
void AvviaEllisseCentroAsse(Editor&);
void AvviaTesto(Editor&);
void AvviaDefinizioneAttributo(Editor&);
void AvviaTratteggio(Editor&);

// Windows that stay open beside the drawing.
void ApriFinTestoPredefinito(Editor&, QWidget* genitore);
void ApriFBlocchiInserisci(Editor&, QWidget* genitore);
void ApriFBlocchiGestione(Editor&, QWidget* genitore);
