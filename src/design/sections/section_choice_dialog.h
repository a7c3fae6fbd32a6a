#pragma once
#include <QtWidgets/QComboBox>
#include <QtWidgets/QGroupBox>

#include "design/sections/processing.h"
#include "jobs/stretches.h"
#include "platform/setting_rows.h"

class Interlocutore;
class QRadioButton;

// The sections of a job, with the tables that they stand in. Where it has several stretches their names tell
// these, too.
struct SezioniLavoro {
    Tabella Percorso, Punti;
    ListaSezioni Sezioni;
};
// Drawings and lists end where the axis ends: who waits beyond it is left out, and named.
enum class QualiSezioni { Tutte, SullAsse };
// Nothing, after telling the user why: a table cannot be read, or the job has no such sections yet.
std::optional<SezioniLavoro> ApriSezioni(const Lavoro&, Interlocutore&, QualiSezioni = QualiSezioni::Tutte);

// Those that a command works on. The job remembers the stretch and the section for the next command,
// whichever it is.
struct SezioniScelte {
    bool Tutte = true;  // of the stretch
    int Tronco = TuttiITronchi;
    int Sezione = 0;  // its code, 0 for none

    ListaSezioni Fra(const ListaSezioni&) const;
};
QList<Impostazione> Voci(SezioniScelte&);

ListaSezioni ConCodice(const ListaSezioni&, const std::vector<int>& codici);

// All sections by name and chainage.
class SceltaSezione : public QComboBox {
 public:
    SceltaSezione(const ListaSezioni&, int scelta);
};

// "Tutte le sezioni" of a stretch, or "Singola sezione": the top of every dialog that computes.
class GruppoSezioni : public QGroupBox {
 public:
    GruppoSezioni(const SezioniLavoro&, const ListaTronchi&, const SezioniScelte&);
    SezioniScelte Scelte() const;

 private:
    QRadioButton *const Tutte, *const Singola;
    QComboBox *Tronco, *Sezione;
};

// Asks for one section, and remembers it as the current one of the job. Only those of the current stretch are
// offered. Its code; 0 when the user gave up.
int ScegliSezione(QWidget* genitore, const Lavoro&, const ListaSezioni&, Interlocutore&);
// Asks for any number of them; their codes in the order of the list, empty when the user gave up.
std::vector<int> ScegliSezioni(QWidget* genitore, const ListaSezioni&);
