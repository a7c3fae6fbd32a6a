#pragma once
#include "design/bands/profile_frame.h"
#include "forms/form_dialog.h"

// The reference elevation of the stretch that is to be drawn. What is typed belongs to that stretch; while
// the field is empty it shows in grey which one is proposed.
class CampoRiferimento : public CampoNumero {
 public:
    explicit CampoRiferimento(DatiProfilo&);

    // Another stretch or part was chosen; minime: of each stretch that is drawn.
    void Mostra(int tronco, const QuoteMinimeTronchi& minime);
    bool Prendi();  // false: it is no number

 private:
    DatiProfilo& Dati;
    int Tronco = TuttiITronchi;
};

// Whether to draw although a typed elevation lies above its stretch, whose lines then run through the table.
bool ConfermaRiferimenti(const DatiProfilo&, const QuoteMinimeTronchi& minime, Interlocutore&);
