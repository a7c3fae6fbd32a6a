#pragma once
#include <QtCore/QSet>
#include <QtCore/QString>

class Editor;

// Safety copies of the drawing in the program folder, for the day when the program ends without asking.
class AutoSalvataggio {
 public:
    // One tick. Writes only what is unsaved and has changed since the last copy. The copies of an earlier
    // run, perhaps all that is left of lost work, are kept as .BAK before they are overwritten.
    void Salva(Editor&);

    // The last copy of a run that never came to its end; empty when there is none.
    static QString Rimasta();
    // The program ends as it should, or the user doesn't want that copy.
    static void Dimentica();

 private:
    QSet<QString> Scritti;  // by this run
    int Numero = 0;         // of the next progressive copy
    const void* UltimeTabelle = nullptr;
    uint64_t UltimaRevisione = 0;
};
