#pragma once
#include <QtCore/QStringList>

#include "platform/setting_rows.h"

struct FonteStampa {
    QString Nome = "Courier New";
    int Dimensione = 10;  // points
    QString Stile;        // its words, joined by '+'
    int Colore = 0;       // 0x00BBGGRR

    bool Ha(const char* stile) const;  // in Italian or in the language of the interface
    QString Descrizione() const;
};
constexpr const char* StiliFonte[] = {TESTO("Grassetto"), TESTO("Corsivo"), TESTO("Sottolineato"),
                                      TESTO("Barrato")};

// How listings are printed: one set for all of them, kept in STAMPA.INI.
struct ImpostazioniStampa {
    // Sides are those of Allineamento.
    QString Stampante;  // empty: the default one
    QString Foglio = "A4";
    int Orizzontale = 0;

    FonteStampa Fonte;
    int MargineSuperiore = 20, MargineInferiore = 20, MargineDestro = 20, MargineSinistro = 20;  // mm
    bool GrigliaVerticale = false, GrigliaOrizzontale = false, LineeEsterne = false;
    double DistanzaRighe = -1;  // mm; up to 0: as the font needs

    bool Intestazione = true;
    QStringList RigheIntestazione;
    FonteStampa FonteIntestazione;
    int LatoIntestazione = 0;
    int IntestazioneOvunque = 0;  // 0: on the first page

    bool Immagine = false;
    QString FileImmagine;
    enum { Sopra, ASinistra, ADestra };
    int PostoImmagine = Sopra;
    double LarghezzaImmagine = 10, AltezzaImmagine = 10;  // mm

    int Cornice = 0;  // 1 single, 2 double
    bool CorniceArrotondata = false, OmbraCornice = false;

    bool DataOra = true;
    QString FormatoDataOra = "%G %g/%m/%s%a, %o:%n:%c";
    int LatoDataOra = 2;
    int DimensioneDataOra = 10;

    bool PiePagina = true;
    QString TestoPiePagina;
    FonteStampa FontePiePagina;
    int LatoPiePagina = 0;
    int PiePaginaDallaSeconda = 0;
    int Separatore = 0;  // lines above the footer

    bool NumeroPagina = true;
    QString FormatoPagina = Traduci("Pagina %p");
    int LatoPagina = 0;
    int PrimaPagina = 1;

    QString SeparatoreFile = ";", DecimaleFile = ",", UltimoFile;
    bool TitoliSuFile = true, TestiSuFile = true;
};

// The rows of each page of the dialog.
struct VociStampa {
    explicit VociStampa(ImpostazioniStampa&);
    QList<Impostazione> Foglio, Tabella, Intestazione, Immagine, Cornice, DataOra, PiePagina, NumeroPagina,
        File;
    QList<Impostazione> Tutte() const;
};

ImpostazioniStampa LeggiImpostazioniStampa(Interlocutore&);
void ScriviImpostazioniStampa(ImpostazioniStampa, Interlocutore&);
void ScriviOpzioniFile(ImpostazioniStampa, Interlocutore&);  // only those of the export
