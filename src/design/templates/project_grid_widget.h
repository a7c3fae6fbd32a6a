#pragma once
#include <QtWidgets/QTableView>
#include <functional>

#include "jobs/archives/assignments.h"

class Interlocutore;
struct Lavoro;
struct SezioniLavoro;

// The sections of a job with what is assigned to them. Platform and group can be typed.
class ModelloProgetto : public QAbstractTableModel {
 public:
    enum Colonna {
        Sezione,
        Progressiva,
        Attuale,
        DiProgetto,
        Piattaforma,
        Sinistra,
        Destra,
        Bonifica,
        Gruppo,
        NumeroColonne
    };
    ModelloProgetto(const Lavoro&, const SezioniLavoro&, Progetto);

    Assegnazione& Di(int riga) { return Assegnazioni[Sezioni[riga].Testa.CodSez]; }
    const Assegnazione& Di(int riga) const { return Assegnazioni.at(Sezioni[riga].Testa.CodSez); }
    QStringList Gruppi() const;  // in capitals
    void Cambiato() { Q_EMIT dataChanged(index(0, 0), index(rowCount() - 1, NumeroColonne - 1)); }

    const ListaSezioni Sezioni;
    std::vector<std::optional<double>> Quote;  // of the road on the axis
    Progetto Assegnazioni;                     // each section has one

    int rowCount(const QModelIndex& sopra = {}) const override {
        return sopra.isValid() ? 0 : int(Sezioni.size());
    }
    int columnCount(const QModelIndex& = {}) const override { return NumeroColonne; }
    QVariant headerData(int colonna, Qt::Orientation, int ruolo) const override;
    Qt::ItemFlags flags(const QModelIndex&) const override;
    QVariant data(const QModelIndex&, int ruolo) const override;
    bool setData(const QModelIndex&, const QVariant&, int ruolo) override;

 private:
    QString Testo(int riga, int colonna) const;
};

// With exclusive selection a click selects a section in place of the others. Without it a click only goes
// there, and a double click selects. Shift and Ctrl extend the selection in both.
class GrigliaProgetto : public QTableView {
 public:
    GrigliaProgetto(ModelloProgetto&, const Lavoro&, Interlocutore&);
    bool Esclusiva = true;

    std::vector<int> Selezionate() const;                  // rows, rising
    void Commuta();                                        // the current section
    void Seleziona(const std::function<bool(int riga)>&);  // these in place of the others
    void Proponi(int riga);                                // until the user selects something
    void SelezionaTutto() { Seleziona(0, Modello.rowCount() - 1, QItemSelectionModel::Select); }
    void InvertiSelezione() {
        TogliProposta();
        Seleziona(0, Modello.rowCount() - 1, QItemSelectionModel::Toggle);
    }
    // These ask for names; what the user has selected stays so.
    void SelezionaSingola();
    void SelezionaParziale();
    void SelezionaGruppo();

 private:
    void Seleziona(int da, int a, QItemSelectionModel::SelectionFlags);
    void TogliProposta();
    int Cerca(const QString& nome) const;
    int Trova(const QString& nome);  // -1 after telling the user that there is none
    QItemSelectionModel::SelectionFlags selectionCommand(const QModelIndex&, const QEvent*) const override;
    void mouseDoubleClickEvent(QMouseEvent*) override;

    ModelloProgetto& Modello;
    Interlocutore& Voce;
    bool Proposta = false;
};
