#pragma once
#include <functional>

#include "cad/aids/entity_finder.h"

// Commands that work on several entities: on what is selected when they start, else on what the user selects
// then.

// What the command does with the selection. No command runs meanwhile, so it may start one.
using Verbo = std::function<void(Editor&)>;

// Runs the verb at once when something is selected. Otherwise asks "SPOSTA: Selezionare le entità" and lets
// the user select; a right click, Enter on an empty line or Esc ends that and runs the verb, if there is a
// selection now. tipi: the letters of the kinds that the user can select.
void AvviaConSelezione(Editor&, int codice, const char* nome, Verbo,
                       const char* richiesta = TESTO("Selezionare le entità"), const char* tipi = "*");

// For a command that leaves its entities where they are: what the user selects for it is released behind it,
// so that the next command doesn't take it too.
Verbo PoiRilascia(const Editor&, Verbo);

// Selecting with clicks, windows and crossings. Without a verb it only selects: so does the editor while no
// command runs.
class FaseSelezione : public ComandoInterattivo {
 public:
    explicit FaseSelezione(int codice = 0, const char* nome = "", Verbo verbo = {}, const char* tipi = "*")
        : IlCodice(codice), IlNome(nome), Tipi(tipi), Verbo_(std::move(verbo)) {}

    int Codice() const override { return IlCodice; }
    QString Nome() const override { return IlNome; }
    void Punto(Editor&, const Punto3&) override;
    bool Parola(Editor&, const QString&) override;
    void Conferma(Editor&) override;
    void Annulla(Editor&) override;
    void Termina(Editor&) override { Angolo.reset(); }
    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi&) const override;
    bool VuolePuntoNudo() const override { return true; }
    CursoreArea Cursore() const override { return IlCodice ? CursoreArea::Selezione : CursoreArea::Croce; }
    const char* ComeFinisce() const override;

 private:
    void Concludi(Editor&);

    const int IlCodice;
    const char *const IlNome, *const Tipi;
    const Verbo Verbo_;
    std::optional<::Punto> Angolo;  // the first corner of a window
};

// With annuncia it says how many there were.
void DeselezionaTutto(Editor&, bool annuncia);
