#pragma once
#include "jobs/tables/safety_copy.h"
#include "jobs/tables/table.h"
#include "jobs/tables/table_lock.h"
#include "platform/file_set.h"

class Interlocutore;

// What an editor of tables works on: copies of one or more of them, with every step undoable. Salva hands all
// of them back at once; without it the files stay as they were.
//
// While it is open nobody else changes these tables. A copy that was neither saved nor given up, since the
// program ended, is found again at the next opening.
class TabelleInModifica {
 public:
    TabelleInModifica() = default;
    TabelleInModifica(const TabelleInModifica&) = delete;
    TabelleInModifica& operator=(const TabelleInModifica&) = delete;

    // PerGuardare: nobody is asked, and Salva has nothing to store.
    enum Scopo { PerCambiare, PerGuardare };
    // False, after telling the user why, when one cannot be opened; it is empty then. finestra: a short name
    // of the editor, so that two of them on one table keep their unfinished copies apart. When somebody else
    // has them, an editor can still be looked at: ancheDaGuardare.
    bool Apri(const QStringList& file, const QString& finestra, Interlocutore&, Scopo = PerCambiare,
              bool ancheDaGuardare = false);
    // One without a file, in place of what was here. Who edits it takes it from here in the end.
    void Prendi(const Tabella&);
    // One more behind the others, undone and kept safe with them. Who stores them makes a file of it. Before
    // Apri, which asks for it when nobody else can change the files any more.
    void Aggiungi(std::function<Tabella()> leggi) { DaAggiungere = std::move(leggi); }
    // Also the rows that are marked as deleted. Before Apri.
    void AncheEliminate() { Volute.AncheEliminate = true; }
    // Others may change the tables again.
    void Lascia();

    const Tabella& operator[](size_t n) const { return Copie[n].Ora; }
    const Tabella& Salvata(size_t n) const { return Copie[n].Salvata; }
    const QString& File(size_t n) const { return Copie[n].File; }
    // Change it only after Passo has remembered the state before.
    Tabella& Modifica(size_t n) { return Copie[n].Ora; }

    // A step of "Annulla" begins. One that changes nothing is none.
    void Passo();
    bool Annulla();
    bool SiPuoAnnullare() const;

    bool Modificate() const;  // since the files were read
    bool SoloLettura() const { return DaGuardare; }
    // With them other files of the same job. False after telling the user why; nothing is lost then.
    bool Salva(Interlocutore&, std::vector<FileNuovo> altri = {});

    // Keeps the unfinished copies on the disk. Called now and then; it writes only what is new, and not in
    // the way of the user.
    void MettiAlSicuro();

 private:
    struct Copia {
        QString File;
        Tabella Salvata, Ora, AlSicuro;
    };
    using Stato = std::vector<Tabella>;

    Stato StatoAttuale() const;
    bool Uguale(const Stato&) const;
    bool PrendiTabelle(const QStringList& file, Interlocutore&, bool ancheDaGuardare);
    void Riprendi(Interlocutore&);

    std::vector<Copia> Copie;
    std::vector<Stato> Passi;
    PresaTabelle Presa;
    CopiaSicurezza Sicurezza;
    std::function<Tabella()> DaAggiungere;
    RigheVolute Volute;
    bool DaGuardare = false;
};
