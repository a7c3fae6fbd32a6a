#pragma once
#include <QtWidgets/QGroupBox>
#include <functional>

#include "platform/translate.h"

class QLabel;

struct TestiFile {
    QString Titolo, Directory, Nome;           // of the frame and its rows
    QString Scelta = TESTO("Seleziona file");  // of the file dialog
};

// A frame that shows a chosen file, its folder and its name, and has the button to choose it.
class GruppoFile : public QGroupBox {
 public:
    // scegli: opens the file dialog, which begins at the file chosen last, or in the folder.
    GruppoFile(const TestiFile&, const QString& cartella,
               std::function<QString(const QString& inizio)> scegli);

    QString File() const { return IlFile; }  // empty: none yet
    QString Cartella() const { return LaCartella; }

    std::function<void()> Scelto = [] {};

 private:
    void Scegli(const std::function<QString(const QString&)>&);

    void MostraCartella(const QString&);

    QString IlFile, LaCartella;
    QLabel *Directory, *Nome;
};
