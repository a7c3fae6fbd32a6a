#pragma once
#include <QtWidgets/QComboBox>

#include "cad/files/new_drawing.h"
#include "forms/settings_dialog.h"
#include "jobs/job_drawing.h"
#include "jobs/stretches.h"

// A table of the job that is to be drawn. Nothing, after telling the user, when it is empty or can't be
// opened.
std::optional<Tabella> TabellaDaDisegnare(const Lavoro&, const char* archivio, Interlocutore&);

// How a drawing of a job comes about.
struct DisegnoLavoro {
    QString Prefisso;  // of its file, before the name of the job
    Prototipo Modello = Prototipo::Planimetria;
    int Operazione = 0;    // of a plan: its kind, and the step of "Annulla". What is there of it may go.
    int Comprende = 0;     // another plan that it draws too
    int Coprirebbe = 0;    // another plan, whose texts stand where this one has its own
    bool SuNuovo = false;  // in place of the current drawing, as all that are no plans
    bool SenzaChiedere = false;  // the one that is there goes
    bool MostraTutto = true;
    double Scala = 0;  // that it is made for, 1 to this
};
// Draws it and saves it; a file of the user's to which it is added is left to him. False, with nothing
// changed: the user wants to keep the old drawing, or gave up while disegna worked, which says so with false.
bool EseguiDisegno(Editor&, QWidget* genitore, const Lavoro&, const DisegnoLavoro&,
                   const std::function<bool(const Penna&)>& disegna);

// Settings that the dialogs of drawings have in common: the scale of the texts, and whether the drawing is a
// new one.
Impostazione VoceScala(int& scala, const QString& sezione, const QString& chiave);
Impostazione VoceDisegno(int& nuovo, const QString& sezione);

// The stretches that a table has, or all of them.
class SceltaTronco : public QComboBox {
 public:
    SceltaTronco(const Tabella&, ListaTronchi, int scelto = TuttiITronchi);
    SceltaTronco(const Tabella&, const Lavoro&);  // begins with the current one
    int Codice() const { return currentData().toInt(); }
};

// The dialog before a plan: its settings, and on a second page the labels.
class FinestraPianta : public FinestraImpostazioni {
 public:
    struct Archivio {
        FileIni File;
        QList<Impostazione> Voci;
    };
    // Everything is read first. The labels stand in this section of the main settings file.
    FinestraPianta(QWidget* genitore, const QString& titolo, std::vector<Archivio>,
                   std::vector<CategoriaEtichette>&, const QString& sezione, const Editor&,
                   SceltaTronco* = nullptr);

 protected:
    bool Applica() override;

 private:
    const std::vector<Archivio> Archivi;
    Interlocutore& Voce;
    std::function<void()> Conservate;  // the labels
};
