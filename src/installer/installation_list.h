#pragma once
#include <QtCore/QStringList>
#include <functional>
#include <optional>
#include <vector>

// What an installation copies: List.lst on the medium, read for one edition and its folders, and the copying
// itself. Nothing of the user's is ever lost: a file that is replaced by his leave keeps its old self beside
// it, and when one cannot be copied whole, all stay as they were.

enum class ModoCopia {
    Elimina = -1,
    Sostituisci = 0,
    SeManca = 1,
    Chiedi = 2,  // as the user answers; his file is kept as .OLD
    ConCopia = 3,
    // The same for files that the medium need not have.
    FacoltativoSeManca = 10,
    FacoltativoSostituisci = 11,
    FacoltativoChiedi = 12,
};

struct FileDaInstallare {
    QString Sorgente, Destinazione;  // with their folders
    QString Tipo;                    // what kind of files these are, for the user
    ModoCopia Modo = ModoCopia::Sostituisci;
    QString Domanda;  // "T:" and the key of a phrase, or the text itself
    bool Predefinita = false;
    bool Scelta = false;   // the answer; the default until there is one
    bool Esempio = false;  // among the user's own work: an update leaves that alone
};

struct CartelleInstallazione {
    QString Sorgente;         // of the product on the medium
    QString Programma, Dati;  // where it goes
};

struct ListaInstallazione {
    QString Built = "0";
    QStringList Cartelle;  // to be there before anything is copied
    std::vector<FileDaInstallare> File;
    QStringList Mancanti;  // files that the medium should have
    QStringList Fuori;     // what lies outside the folders of the program and its data: none of it is touched
    QString Cartella(int numero) const { return Record.value(numero - 1); }
    QStringList Record;  // the folder of every record, in their order
};

// Nothing when there is no such list, or an empty one.
std::optional<ListaInstallazione> LeggiLista(const CartelleInstallazione&, QChar edizione);
// Those about which the user of an older installation is asked.
std::vector<FileDaInstallare*> Domande(ListaInstallazione&);

struct EsitoCopia {
    QStringList Falliti;     // each with its reason
    QStringList Salvati;     // the user's files that were kept under another name
    bool Annullata = false;  // a copy failed, so that no file was changed
};
using Avanzamento = std::function<void(const FileDaInstallare&, int percento)>;
EsitoCopia Copia(const ListaInstallazione&, const Avanzamento& = {});

// From the medium, with its right to be run and the user's to change it. The old file stays on any failure.
bool CopiaInstallato(const QString& da, const QString& a, QString* errore);
