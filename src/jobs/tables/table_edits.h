#pragma once
#include "jobs/tables/table.h"

class Interlocutore;

// Where an editor keeps unfinished work on a file, so that it is found again after a crash. finestra: a short
// name of the editor.
QString FileSicurezza(const QString& file, const QString& finestra);
bool ChiediSeRiprendere(const QString& file, const QString& sicurezza, Interlocutore&);

// What an editor of tables works on: copies of one or more of them, with every step undoable. Salva hands all
// of them back at once; without it the files stay as they were.
//
// A copy that was neither saved nor given up, since the program ended, is found again at the next opening.
class TabelleInModifica {
 public:
    TabelleInModifica() = default;
    ~TabelleInModifica();
    TabelleInModifica(const TabelleInModifica&) = delete;
    TabelleInModifica& operator=(const TabelleInModifica&) = delete;

    // False, after telling the user why, when one cannot be opened; it is empty then. finestra: a short name
    // of the editor, so that two of them on one table keep their unfinished copies apart.
    bool Apri(const QStringList& file, const QString& finestra, Interlocutore&);
    // One without a file, in place of what was here. Who edits it takes it from here in the end.
    void Prendi(const Tabella&);

    const Tabella& operator[](size_t n) const { return Copie[n].Ora; }
    // Change it only after Passo has remembered the state before.
    Tabella& Modifica(size_t n) { return Copie[n].Ora; }

    // A step of "Annulla" begins. One that changes nothing is none.
    void Passo();
    bool Annulla();
    bool SiPuoAnnullare() const;
    void AnnullaTutto();  // back to the files

    bool Modificate() const;  // since the files were read
    // False after telling the user why; nothing is lost then.
    bool Salva(Interlocutore&);

    // Keeps the unfinished copies on the disk. Called now and then; it writes only what is new, and not in
    // the way of the user.
    void MettiAlSicuro();

 private:
    struct Copia {
        QString File, FileSicurezza;
        Tabella Salvata, Ora, AlSicuro;
    };
    using Stato = std::vector<Tabella>;

    Stato StatoAttuale() const;
    bool Uguale(const Stato&) const;
    void Riprendi(Copia&, Interlocutore&);
    void TogliCopieSicurezza();

    std::vector<Copia> Copie;
    std::vector<Stato> Passi;
};
