#pragma once
#include "jobs/job.h"
#include "jobs/tables/table_window.h"

// The base of the windows on the points of a job: its columns with their titles, rows in the colours that the
// check of the archive gives them, and "Imposta".
class FinestraPunti : public FinestraTabella {
 protected:
    // nome: short and unlike that of other windows on tables.
    FinestraPunti(QWidget* genitore, Interlocutore&, const Lavoro&, const QString& titolo,
                  const QString& nome);

    QString Stato() const override;
    bool SalvaTabelle() override;
    // Before Ok closes over what was chosen or filled in and not done yet: asks whether to do it now. False
    // keeps the window open: who does it looks at the points first.
    bool ChiudeSenza(const QString& domanda, const std::function<void()>& azione);

    const Lavoro IlLavoro;
};
