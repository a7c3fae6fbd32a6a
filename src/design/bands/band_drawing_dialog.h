#pragma once
#include "design/bands/band_rows_widget.h"
#include "design/bands/row_sets.h"
#include "forms/settings_dialog.h"
#include "jobs/job.h"

// The dialog before a drawing with a data table: one of its pages arranges the rows, which the job remembers
// as soon as they are left, and which can be kept as a set for other jobs.
class FinestraFincatura : public FinestraImpostazioni {
 protected:
    // The rows of the job stand in this section of its settings.
    FinestraFincatura(QWidget* genitore, const QString& titolo, const Lavoro&, const ArchivioFincature&,
                      const QString& sezione, std::vector<RigaFincatura>&,
                      const std::vector<VoceDisposizione>&, Interlocutore&);

    void PaginaFincatura();
    void ConservaRighe();

    const FileIni DelLavoro;
    Interlocutore& Voce;
    CampiFincatura Righe;

 private:
    void ElencaInsiemi();
    void SalvaInsieme();
    void Predefinite();
    void Prendi(const std::vector<RigaFincatura>&);

    const ArchivioFincature Archivio;
    const QString SezioneDati;
    std::vector<RigaFincatura>& DatiRighe;
    QComboBox Insieme;
};
