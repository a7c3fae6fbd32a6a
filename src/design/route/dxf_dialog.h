#pragma once
#include "cad/entities/drawing.h"
#include "jobs/job_drawing_dialog.h"

class Editor;

// Asks for a DXF file to compute with, and how. Who asks stores what was chosen.
class FinestraDxf : public FinestraImpostazioni {
 public:
    FinestraDxf(QWidget* genitore, const QString& titolo, const QString& titoloFile, QString& file,
                const QList<Impostazione>& voci, SceltaTronco* = nullptr);

 protected:
    bool Applica() override;

 private:
    QString& File;
};

// Reads the entities of these kinds; points without an elevation have none. The open drawing is taken as it
// stands, with what isn't saved yet. Nothing: the user was told why, or gave up.
std::optional<Disegno> LeggiPerCalcoli(
    Editor&, const QString& file, const QString& tipi,
    const char* errore = TESTO("Attenzione: errore durante l'import del dxf"));
