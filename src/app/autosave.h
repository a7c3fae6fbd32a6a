#pragma once
#include <QtCore/QSet>
#include <QtCore/QString>

#include "cad/editor/editor.h"
#include "platform/file_set.h"

// Safety copies of the drawing in the program folder, for the day when the program ends without asking. One
// that holds unsaved work has a section of its name in CAD.INI, which says whose it is.
class AutoSalvataggio {
 public:
    // One tick. Writes only what is unsaved and has changed since the last copy. The copies of an earlier
    // run, perhaps all that is left of lost work, are kept as .BAK before they are overwritten.
    void Salva(Editor&);
    // Something may have changed: what is saved needs no copy.
    void Segui(const Editor&);
    // The user leaves the drawing as it is now, and wants no copy of that.
    void Dimentica(const Disegno& disegno) { Riprendi(disegno, {}); }

    // What programs of this machine have left that never came to their end, the latest first.
    struct Copia {
        QString Nome, File;
        QString Disegno;  // its file; empty when it had none
        StatoFile Letto;  // how that one stood
    };
    static std::vector<Copia> Rimaste();
    // A whole one goes on as the drawing that it was, unsaved, if anything is known of its file.
    bool Riapri(Editor&, const Copia&);
    static void Rifiuta(const Copia&);  // unless another window has taken it meanwhile

 private:
    void Riprendi(const Disegno&, const Copia&);  // the copy holds the drawing as it is now
    bool Attuale(const Disegno&) const;
    void Segna(const Copia&);

    QSet<QString> Scritti;  // by this run
    int Numero = 0;         // of the next progressive copy
    QString Segnata;        // the name of the copy
    Copia Ultima;
    ImprontaFile UltimaImpronta{QString()};
    const void* UltimeTabelle = nullptr;
    uint64_t UltimaRevisione = 0;
};
