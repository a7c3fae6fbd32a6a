#pragma once
#include <QtWidgets/QBoxLayout>
#include <QtWidgets/QPushButton>

#include "survey/file_choice_widget.h"
#include "survey/imported_points.h"

class QRadioButton;

// Where an import plugs into the points editor: a panel below the grid with what the user chooses of it, and
// its button "Importa". ImportaPunti (points_editor_window.h) opens the editor with one.
class PannelloImport : public QWidget {
 public:
    // The whole source; the archive changes afterwards. Nothing: the user was told why, or gave up.
    virtual std::optional<PuntiImportati> Leggi(const Tabella& archivio, Interlocutore&) = 0;
    virtual bool Sostituisce() const = 0;  // the points of the archive go when the new ones come
    virtual void MostraPresenti(int /*punti*/) {}
    virtual bool DaLeggere() const { return false; }  // a source was chosen and not read yet

    QPushButton* const Importa;

 protected:
    PannelloImport();

    // A frame beside those that are there; NuovoGruppo makes one with rows.
    void AggiungiGruppo(QWidget*);
    class QFormLayout* NuovoGruppo(const QString& titolo);
    QPushButton* Pulsante(const QString& testo, const std::function<void()>&);  // above "Importa"

 private:
    QHBoxLayout* const Gruppi;
    QVBoxLayout* const Pulsanti;
};

// The source is a file. Its folder is remembered in the main settings.
class PannelloFile : public PannelloImport {
 public:
    std::optional<PuntiImportati> Leggi(const Tabella& archivio, Interlocutore&) final;
    bool Sostituisce() const override;
    void MostraPresenti(int punti) override;
    bool DaLeggere() const override { return Scelto; }

 protected:
    // filtri: of the file dialog. sezione and chiave: where the folder is kept.
    PannelloFile(const TestiFile&, const QString& filtri, const QString& sezione, const QString& chiave);

    // presenti: the points that stay in the archive, from which numbers given as names go on.
    virtual std::optional<PuntiImportati> LeggiFile(const QString& file, int presenti, Interlocutore&) = 0;
    virtual void FileScelto(const QString& /*file*/) {}

 private:
    const QString Sezione, Chiave;
    GruppoFile* File;
    bool Scelto = false;
    QWidget* Dati;  // the choice what becomes of the points that are there
    QRadioButton *Aggiungi, *Cancella;
};
