#pragma once
#include <QtCore/QStringList>
#include <vector>

class Editor;

// Handing the drawing to another CAD program: it gets an exchange file, and programs that understand it a
// script that loads the file and saves it in their own format beside the drawing.

struct ApplicazioneCAD {
    QString Codice;  // capitals; "ACAD2004" ... choose the script that the program understands
    QString Nome, Comando;
    int Formato = 0;  // of the save profiles
    bool UsaPrototipo = false;
    QString Parametri;  // the prototype drawing, or arguments with %N for the exchange file and %n for it
                        // without extension
    bool AttivaRibbon = false;

    bool ConScript() const;  // a program of the families that take a script and prototypes
    bool ConRibbon() const;
};

// The programs in CAD.INI [AGGANCIO], and the one used last.
class ApplicazioniCAD {
 public:
    ApplicazioniCAD();

    std::vector<ApplicazioneCAD> Elenco;
    QString Ultima;  // code

    const ApplicazioneCAD* Cerca(const QString& codice) const;
    // False: CAD.INI cannot be written.
    bool Salva(const std::vector<ApplicazioneCAD>& elenco, const QString& ultima);
};

// What a program is started with: the lines of its script, if it takes one, and its arguments.
struct PianoCollegamento {
    QStringList Script, Argomenti;
};
struct FileCollegamento {
    QString Dxf;   // the exchange file
    QString Base;  // the drawing's name without extension, where the program saves its own file
    QString Script;
};
PianoCollegamento ComponiCollegamento(const ApplicazioneCAD&, const FileCollegamento&,
                                      const QString& prototipo);

// Writes the exchange file and starts the program. verifica: asks before another drawing of the same name is
// replaced. False: it didn't start, and the reason was told. The drawing's own file is never touched.
bool CollegaCAD(Editor&, const ApplicazioneCAD&, bool verifica);

// Shows an e-mail with the saved drawing attached.
void InviaDisegno(Editor&);
