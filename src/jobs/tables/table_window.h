#pragma once
#include <QtCore/QPointer>
#include <QtWidgets/QBoxLayout>
#include <QtWidgets/QDialog>
#include <QtWidgets/QLabel>
#include <QtWidgets/QPushButton>

#include "jobs/tables/grid_settings_dialog.h"
#include "jobs/tables/table_grid_widget.h"

class Editor;
class Interlocutore;

// The base of every editor of a table: the grid, a navigator with "Annulla modifica", panels of the editor's
// own, a line that says where one is, and Ok and Annulla. It works on copies; Ok hands them back. The browser
// of tables (jobs/browse_window.cpp) is the shortest.
class FinestraTabella : public QDialog {
    Q_OBJECT
 public:
    // A window without Annulla has "Chiudi", which keeps all changes; Esc drops them, as everywhere. One that
    // goes on to do something brings the buttons that confirm itself.
    enum Chiusura { OkEAnnulla, SoloChiudi, SoloAnnulla };
    // The first file is the one in the grid. nome: short and unlike that of other editors.
    FinestraTabella(QWidget* genitore, Interlocutore&, const QString& titolo, const QStringList& file,
                    const QString& nome, Chiusura = OkEAnnulla);
    // On a table without a file: Concludi stores what it holds.
    FinestraTabella(QWidget* genitore, Interlocutore&, const QString& titolo, const Tabella&);

    ~FinestraTabella() override;

    bool Aperta() const { return AperturaRiuscita; }
    // Shows it beside the drawing and deletes it in the end. A command that it has started ends with it.
    void ApriAccanto(Editor&);

 protected:
    // What the line at the bottom says.
    virtual QString Stato() const;
    // Before the copies are handed back; false keeps the window open.
    virtual bool Concludi() { return true; }
    virtual bool SalvaTabelle() { return Tabelle.Salva(Voce); }

    // The buttons first, previous ...; in a grid that can be changed also insert, append, delete and undo.
    void AggiungiNavigatore(bool modificabile) { MettiNavigatore(NuovoPannello(), modificabile); }
    void MettiNavigatore(QHBoxLayout*, bool modificabile);  // also into a window of its own
    void AggiungiAnnulla(QBoxLayout*);                      // the last of them by itself
    // The grid gets the look that all editors share, and "Imposta" changes it; Ok keeps that.
    void AggiungiImposta();
    virtual void ImpostaFont(const QFont& font) { Griglia->ImpostaFont(font); }
    // Below the drawing, which leaves it the room. Ok keeps where the user put it.
    void AccantoAlDisegno(const QString& sezione, int altezza);
    // For commands that it starts in the drawing: changes the table, and gives the way back for "Annulla"
    // there.
    std::function<void()> CambiaDalDisegno(const std::function<void(Tabella&)>& cambia);
    // A row of buttons or fields below the grid.
    QHBoxLayout* NuovoPannello();
    QPushButton* Pulsante(QBoxLayout*, const QString& testo, const std::function<void()>& azione,
                          const QString& suggerimento = {});

    // The key of a button acts at once: what is typed next goes where it leads. A button's own shortcut waits
    // for its picture.
    void Tasto(QAbstractButton*, const QKeySequence&);

    virtual void Inserisci(int riga);
    // After "Annulla modifica"; the row is the one where the cursor was.
    virtual void ModificaAnnullata(const Tabella& /*prima*/, int riga) { Griglia->VaiARiga(riga); }
    void EliminaRighe();
    bool PuoAbbandonare();  // what was changed, if anything; asks
    void AggiornaStato();
    bool focusNextPrevChild(bool avanti) override;
    void moveEvent(QMoveEvent*) override;
    void accept() override;
    void reject() override;
    void done(int esito) override;

    // For tables that are opened in a way of their own; apri gives false when that failed.
    FinestraTabella(QWidget* genitore, Interlocutore&, const QString& titolo,
                    const std::function<bool(TabelleInModifica&)>& apri, Chiusura = OkEAnnulla);

    Interlocutore& Voce;
    TabelleInModifica Tabelle;
    const bool AperturaRiuscita;
    ModelloTabella* const Modello;
    GrigliaTabella* const Griglia;
    QHBoxLayout* const Fondo;  // the line and the closing buttons

 private:
    void Comincia();

    AspettoGriglia Aspetto;
    bool AspettoCambiato = false;
    QString SezionePosto;     // of the main settings file; empty: the place isn't kept
    QPointer<QWidget> Sopra;  // the drawing and its command line, while they leave room for this window
    const Chiusura ComeChiude;
    QVBoxLayout* const Disposizione;
    QLabel* const RigaStato;
};
