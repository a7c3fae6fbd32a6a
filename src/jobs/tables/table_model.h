#pragma once
#include <QtCore/QAbstractTableModel>
#include <QtGui/QColor>
#include <functional>

#include "jobs/tables/table_edits.h"
#include "jobs/tables/table_order.h"

// One table of an editor as a grid shows it: its columns in their order, its rows as they stand or in the
// order of a field. All changes go through it, each a step of "Annulla".
class ModelloTabella : public QAbstractTableModel {
    Q_OBJECT
 public:
    ModelloTabella(TabelleInModifica&, size_t tabella, QObject* genitore = nullptr);

    const Tabella& Dati() const { return Tabelle[Numero]; }
    bool Modificabile = false;
    QStringList SolaLettura;         // fields that follow from others
    QStringList Titoli;              // by field; the field's name where empty
    QMap<int, QString> Spiegazioni;  // by field, the tool tip of its title
    // Invalid: none.
    std::function<QColor(int riga, int campo)> ColoreCella = [](int, int) { return QColor(); };
    std::vector<int> CampiEvidenziati;  // columns that stand out
    bool NumeraMostrate = false;        // rows are counted as they show, not as they stand in the table
    // What a cell shows, and begins with when it is opened, if that isn't the text of the table.
    std::function<std::optional<QString>(int riga, int campo, bool aperta)> Mostra = [](int, int, bool) {
        return std::nullopt;
    };
    // What the cells of a field offer to choose from; anything else can be typed too.
    std::function<QStringList(int campo)> Scelte = [](int) { return QStringList(); };
    // What is stored for a text that was typed or chosen.
    std::function<QString(int campo, const QString&)> Intende = [](int, const QString& t) { return t; };
    // Whether a row is a place in the plan, which has an East, a North and a stretch as long as it is there.
    std::function<bool(int riga)> HaPosto = [](int) { return false; };
    // Beside the text of a cell: an icon, or a colour.
    std::function<QVariant(int riga, int campo)> Figura = [](int, int) { return QVariant(); };
    // Sets what a new row starts with.
    std::function<void(Tabella&, int riga)> NuovaRiga = [](Tabella&, int) {};
    // Puts right what follows from a cell that was typed in.
    std::function<void(Tabella&, int riga, int campo)> DopoModifica = [](Tabella&, int, int) {};
    // The same after every change of the table, whatever it was.
    std::function<void(Tabella&)> Conseguenze = [](Tabella&) {};

    // Other tables of the editor can follow, in the same step of "Annulla".
    std::function<void(Tabella&, const std::vector<int>& righe)> TogliRighe =
        [](Tabella& tabella, const std::vector<int>& righe) { tabella.Elimina(righe); };

    // The field's elevation is missing: 999999.999 in a column of elevations.
    bool MancaQuota(int riga, int campo) const;
    static bool CampoQuota(const QString& nome);

    // Rows shown: in the order of a field, or with -1 as they stand in the table.
    void Ordina(int campo, bool decrescente = false);
    int CampoOrdine() const { return Ordine; }
    bool Decrescente() const { return OrdineDecrescente; }
    void MostraSolo(const FiltroRighe&);                                      // of these; null: all
    int Riga(const QModelIndex& indice) const { return Riga(indice.row()); }  // of the table
    int Riga(int mostrata) const { return ComeStanno ? mostrata : Mostrate[mostrata]; }
    int Mostrata(int riga) const;  // where a row of the table, or the next one that is shown, stands

    // What was typed for a field, into a copy. False: it cannot be that.
    bool Scrivi(Tabella&, int riga, int campo, const QString&) const;
    // A change made by a function, one step of "Annulla"; then the grid shows the table anew.
    void Cambia(const std::function<void(Tabella&)>&);
    void Inserisci(int riga);  // a new row there; not while an order is shown
    void Elimina(const std::vector<int>& righeCrescenti);
    bool Annulla();
    void Ricarica();  // the table was changed outside

    int rowCount(const QModelIndex& = {}) const override;
    int columnCount(const QModelIndex& = {}) const override;
    QVariant data(const QModelIndex&, int ruolo) const override;
    QVariant headerData(int sezione, Qt::Orientation, int ruolo) const override;
    bool setData(const QModelIndex&, const QVariant&, int ruolo) override;
    Qt::ItemFlags flags(const QModelIndex&) const override;

 Q_SIGNALS:
    // A typed value that the field cannot hold; it was not taken.
    void Rifiutato(const QModelIndex&, const QString& motivo);
    void Cambiato();

 private:
    void RifaiOrdine();
    QColor Colore(int riga, int campo) const;
    QString Testo(int riga, int campo, bool aperta) const {
        const std::optional<QString> mostrato = Mostra(riga, campo, aperta);
        return mostrato ? *mostrato : Dati().Testo(riga, campo);
    }

    TabelleInModifica& Tabelle;
    const size_t Numero;
    int Ordine = -1;
    bool OrdineDecrescente = false;
    FiltroRighe Filtro;
    bool ComeStanno = true;     // all rows show, as they stand in the table; otherwise
    std::vector<int> Mostrate;  // these do
};
