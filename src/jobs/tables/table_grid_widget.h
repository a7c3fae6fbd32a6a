#pragma once
#include <QtWidgets/QTableView>

#include "jobs/tables/table_model.h"
#include "output/reports/listing.h"

// The grid over a table. Columns are the table's fields: named by field, in any case of letters.
class GrigliaTabella : public QTableView {
    Q_OBJECT
 public:
    explicit GrigliaTabella(ModelloTabella&, QWidget* genitore = nullptr);

    void MostraTutteColonne();
    void NascondiTutteColonne();
    void NascondiColonneCampi(const QStringList& campi);
    void MostraColonneCampi(const QStringList& campi);
    void DisponiColonne(const QStringList& campi);  // just these, in this order
    std::vector<int> ColonneVisibili() const;       // their fields, from left to right
    void AdattaColonne();                           // all of them into the width of the window

    int RigaCorrente() const;  // of the table; -1 without one
    int CampoCorrente() const { return currentIndex().column(); }
    std::vector<int> RigheScelte() const;  // of the table, rising
    bool InFondo() const;                  // in the last cell
    void VaiARiga(int riga);
    void VaiAMostrata(int posto);  // by where it stands in the grid
    // Takes what is being typed. False when it was refused: its cell opens again, to be put right.
    bool Finisci();
    void ImpostaFont(const QFont&);
    // Enter goes through these fields of a row, then on to the next one. Without them it goes down.
    std::vector<int> CampiInvio;
    // The columns and rows as they are shown, on request with the numbers of the rows.
    Listato Stampa(const QString& titolo, bool conLinee = false) const;

 Q_SIGNALS:
    void CellaCorrente();  // another row or column is current
    void OltreLaFine();    // on from the last row, by Down, Enter or Tab: a new one may follow

 protected:
    void currentChanged(const QModelIndex& nuova, const QModelIndex& vecchia) override;
    void keyPressEvent(QKeyEvent*) override;
    void keyboardSearch(const QString&) override;
    bool focusNextPrevChild(bool avanti) override;

 private:
    void VaiA(const QModelIndex&);
    void MostraColonna(const QStringList& nomi, bool visibile);
    void Ridai(const QModelIndex&, const QString& motivo);

    ModelloTabella& Modello;
    int UltimaRiga = -1, UltimoCampo = 0;  // where the cursor was before the model changed
};
