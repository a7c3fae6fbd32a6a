#pragma once
#include "installer/installation_list.h"
#include "platform/product.h"

// One installation from its settings to its result. In this order: the folders are checked, the list is read,
// the user answers its questions, and Installa does the rest. None of it shows a window.

struct Installazione {
    CartelleInstallazione Cartelle;
    bool Aggiornamento = false;
    QString Nome = NomeProdotto;  // as its shortcuts show it
    QChar Edizione = 'H';
    int Lingua = 0;
    bool SpostaArchivio = false;  // the user agreed: the data found there get another name
    bool Collegamenti = true;     // shortcuts on the desktop and in the menu
};

// An installation that is there already, known by its settings file.
struct InstallazioneTrovata {
    QString Programma, Dati;
    QString Versione;  // "ver. 10.00 (34)"
};
std::optional<InstallazioneTrovata> InstallazioneIn(const QString& programma);
std::vector<InstallazioneTrovata> InstallazioniIn(const QString& base);
bool CartellaVuota(const QString&);  // or none at all
QString CartellaBase();              // under which programs are installed unless the user says else
QString CartellaNuova(const QString& occupata, int da = 2);  // with the first free number behind it
QString DatiPredefiniti(const QString& programma);
// Of a folder that holds something else, a new one inside it.
QString CartellaDentro(const QString& scelta, const QString& nome);

enum class Ostacolo {
    Nessuno,
    CartellaMancante,   // none was given, or no absolute one
    NomeNonAmmesso,     // the settings could not hold the name of the data folder
    DocumentiAltrui,    // a new data folder holds something else: it is neither filled nor renamed
    ArchivioPresente,   // it holds the data of another installation; SpostaArchivio lets them be moved aside
    FuoriCartelle,      // found out by Installa only: the list would change files elsewhere
    CartellaNonCreata,  // the same
};
Ostacolo Controlla(const Installazione&);

struct EsitoInstallazione : EsitoCopia {
    Ostacolo Impedimento = Ostacolo::Nessuno;  // then nothing was copied
    QString ArchivioSpostato;                  // where the former data are now
    bool Completa() const { return Impedimento == Ostacolo::Nessuno && Falliti.isEmpty(); }
};
EsitoInstallazione Installa(const Installazione&, ListaInstallazione, const Avanzamento& = {});
