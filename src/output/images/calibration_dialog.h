#pragma once
#include <QtWidgets/QDialogButtonBox>

#include "cad/editor/editor.h"
#include "forms/form_dialog.h"
#include "output/images/raster_image.h"

// What both calibrations share. The window stays open after a calculation, for the next one; "Annulla" only
// leaves it.
class FinestraCalibrazione : public FinestraDati {
 protected:
    FinestraCalibrazione(Editor& editor, InfoImmagini& immagine, QWidget* genitore, const QString& titolo)
        : FinestraDati(genitore, titolo, Traduci("Calcola")), Editor_(editor), Immagine(immagine) {}

    bool Proponi(const QString& titolo, const QString& risultato, const CollocazioneImmagine& posto) {
        if (Editor_.voce.Messaggio(risultato + "\n\n" + Traduci("Applicare la deformazione all'immagine?"),
                                   SiNo | IconaDomanda, titolo) != RispostaSi)
            return false;
        static_cast<CollocazioneImmagine&>(Immagine) = posto;
        for (QAbstractButton* pulsante : Pulsanti->buttons())
            if (Pulsanti->buttonRole(pulsante) == QDialogButtonBox::RejectRole)
                pulsante->setText(Traduci("Chiudi"));
        return true;
    }

    Editor& Editor_;
    InfoImmagini& Immagine;
};
