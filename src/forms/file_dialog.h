#pragma once
#include <QtCore/QString>
#include <functional>

class QWidget;

// All file dialogs of the program. They can neither delete nor rename; who saves or chooses a folder can make
// one. Filters as Qt writes them. `inizio` is a folder or a file, by default where the drawings are. Empty
// when the user gave up.
struct AnteprimaFile {
    QWidget* Vista = nullptr;  // beside the files; the dialog deletes it
    std::function<void(const QString& file)> Mostra;
};
QString ScegliFileDaAprire(QWidget* genitore, const QString& titolo, const QString& filtri,
                           const QString& inizio = {}, const AnteprimaFile& = {});

enum class SeEsiste { Chiedi, NonChiedere };  // before the name of an existing file is taken
QString ScegliFileDaSalvare(QWidget* genitore, const QString& titolo, const QString& filtri,
                            const QString& inizio = {}, SeEsiste seEsiste = SeEsiste::Chiedi);

// The name with the ending of the chosen kind of file, as the filter has it, unless it has one already: "Rev.
// 2" becomes "Rev. 2.pdf". Files of text may have any that has letters, drawings also .rif and .sav.
QString NomeConFine(const QString& nome, const QString& filtro);

QString ScegliCartella(QWidget* genitore, const QString& titolo, const QString& inizio = {});
