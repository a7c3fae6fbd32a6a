#include "design/route/road_window.h"

FinestraStrada::FinestraStrada(QWidget* genitore, Interlocutore& voce, const QString& titolo,
                               const Lavoro& lavoro, const QString& nome, Chiusura chiusura,
                               const char* nellaGriglia)
    : FinestraTabella(
          genitore, voce, titolo,
          [&](TabelleInModifica& t) { return ApriStrada(t, lavoro, nome, voce, nellaGriglia); }, chiusura),
      IlLavoro(lavoro) {}

bool FinestraStrada::SalvaTabelle() {
    return SalvaStrada(Tabelle, IlLavoro, Voce, ComeSalvare);
}
