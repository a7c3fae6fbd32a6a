#pragma once
#include <QtCore/QHash>
#include <functional>
#include <unordered_map>

#include "jobs/tables/table.h"

// Rows in the order of a field, rows with equal values as they stand; or only some rows. What shows or walks
// a table in another order has such a list of its own: the table knows nothing of it.

using FiltroRighe = std::function<bool(int riga)>;

std::vector<int> RigheOrdinate(const Tabella&, int campo, bool decrescente = false,
                               const FiltroRighe& = nullptr);

// The table itself in the order of a field.
void OrdinaTabella(Tabella&, int campo, bool decrescente = false);

// Finds rows by a name, in any case of letters and without the blanks around it: " p1" is "P1".
class IndiceNomi {
 public:
    IndiceNomi(const Tabella&, int campo);

    int Trova(const QString& nome) const;  // the first row; -1 when there is none
    static QString Chiave(const QString& nome) { return nome.trimmed().toUpper(); }

 private:
    std::unordered_map<QString, int> Righe;
};
