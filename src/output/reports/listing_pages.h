#pragma once
#include "output/reports/listing.h"
#include "output/reports/page_frame.h"
#include "output/reports/page_pen.h"
#include "output/reports/pages.h"

// A listing laid out on paper. Where the pages begin is known at once, each is painted only when it is
// wanted.
class PagineListato : public PagineStampa {
 public:
    // Both must live as long as the pages.
    PagineListato(const Listato&, const ImpostazioniStampa&, QSizeF foglio, const QDateTime& ora);

    int Numero() const override { return int(Inizi.size()); }
    QSizeF Formato() const override { return Foglio; }
    void Disegna(QPainter&, int pagina) const override;

 private:
    struct ColonnaStampata {
        const Listato::DatiColonna* Dati;
        Lettere Caratteri;
        QStringList Titolo;
        double LargoTitolo = 0, LargoValori = 0;  // the widest line
        double Sinistra = 0, Destra = 0;
        double Stretto = 1;  // the width of its letters, 1 being their own

        double Serve() const { return std::max(LargoTitolo, LargoValori); }
        double Spazio() const { return Destra - Sinistra - 2 * mm; }
    };
    // What changes from row to row of a page.
    struct Stato {
        double Y;  // the last baseline
        bool TitoliStampati = false;
        bool InTabella = false;  // the last row was one of the table
    };

    void PreparaColonne();
    void Misura(ColonnaStampata&) const;
    void RestringiColonne();
    void RestringiTesto();
    QStringList Spezzato(int riga) const;
    double PassoTesto(int riga) const;

    // As many rows as have room, up to the last. Gives the first that was not painted.
    int DisegnaRighe(PennaPagina, int prima, int fine, BordiPagina::Limiti) const;
    int InizioPagina(int prima, int riga) const;
    void DisegnaTitoli(PennaPagina&, Stato&) const;
    void DisegnaDati(PennaPagina&, int riga, Stato&) const;
    void DisegnaTesto(PennaPagina&, int riga, Stato&) const;
    void DisegnaCella(PennaPagina&, const ColonnaStampata&, const Lettere&, double y, QString testo,
                      Allineamento, double stretto, bool intero) const;
    // The edges of a row whose baseline is y.
    double Fondo(double y) const { return y + Corpo.Discesa; }
    double Cima(double y) const { return Fondo(y) - Passo; }

    const Listato& Elenco;
    const ImpostazioniStampa& Dati;
    const QSizeF Foglio;
    const BordiPagina Bordi;
    const Lettere Corpo, Titoli;
    const double Sinistra, Destra;
    const double Passo;  // from one row to the next
    double StrettoTitoli = 1, StrettoTesto = 1;
    int RigheTitolo = 0;
    std::vector<ColonnaStampata> Colonne;
    std::vector<int> Inizi;  // the first row of each page
};
