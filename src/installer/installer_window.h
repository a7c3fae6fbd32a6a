#pragma once
#include <QtWidgets/QWizard>

#include "installer/installation.h"
#include "installer/phrases.h"
#include "installer/support_libraries.h"

// The window of Trelset, one page after the other. Nothing is written before the last one.
class TFinMain : public QWizard {
 public:
    // sorgente: the folder that holds Inst.lan and, in PRAVEL, what is installed. librerie: offered on the
    // first page; this product needs none.
    explicit TFinMain(const QString& sorgente, std::vector<LibreriaSupporto> librerie = {});
    void AssegnaLingua(int lingua);

    Frasi Testi;
    const QString Sorgente;
    const std::vector<LibreriaSupporto> Librerie;
    Installazione Scelta;
    ListaInstallazione Lista;  // for the folders chosen

    void reject() override;
};

// A page words itself in initializePage: only then the language is known.
class PaginaInstallatore : public QWizardPage {
 protected:
    TFinMain& Finestra() const { return *static_cast<TFinMain*>(wizard()); }
    QString Frase(const char* chiave) const { return Finestra().Testi.Traduci(chiave); }
    void Pulsanti(const char* indietro, const char* avanti);
};

enum { PaginaIniziale, PaginaLicenza, PaginaDestinazione, PaginaDomande, PaginaCopia };
QWizardPage* CreaLicenza();
QWizardPage* CreaDestinazione();
QWizardPage* CreaDomande();
QWizardPage* CreaCopia();

QString Spiegazione(Ostacolo);
