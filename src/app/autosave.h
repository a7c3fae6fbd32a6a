#pragma once
#include <QtCore/QSet>
#include <QtCore/QString>

class Disegno;
class Editor;

// Safety copies of the drawing in the program folder, for the day when the program ends without asking. One
// that holds unsaved work has a section of its name in CAD.INI, which says whose it is.
class AutoSalvataggio {
 public:
    // One tick. Writes only what is unsaved and has changed since the last copy. The copies of an earlier
    // run, perhaps all that is left of lost work, are kept as .BAK before they are overwritten.
    void Salva(Editor&);
    // Something may have changed: what is saved needs no copy.
    void Segui(const Editor&);
    // The program ends as it should.
    void Dimentica() { Segna({}); }

    // What programs of this machine have left that never came to their end.
    struct Copia {
        QString Nome, File;
        QString Disegno;  // its file; empty when it had none
    };
    static std::vector<Copia> Rimaste();
    void Riprendi(const Editor&, const Copia&);  // which the editor has just opened
    static void Rifiuta(const Copia&);

 private:
    bool Attuale(const Disegno&) const;  // the last copy holds it as it is now
    void Copiato(const Editor&, const QString& nome);
    void Segna(const QString& nome, const QString& disegno = {});

    QSet<QString> Scritti;    // by this run
    QString Ultima, Segnata;  // names of copies
    int Numero = 0;           // of the next progressive copy
    const void* UltimeTabelle = nullptr;
    uint64_t UltimaRevisione = 0;
};
