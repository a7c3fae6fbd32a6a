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

    int Numero() const override { return int(Inizi.size() * Fasce.size()); }
    QSizeF Formato() const override { return Foglio; }
    void Disegna(QPainter&, int pagina) const override;

 private:
    struct ColonnaStampata {
        const Listato::DatiColonna* Dati;
        Lettere Caratteri;
        QStringList Titolo;
        double LargoTitolo = 0, LargoValori = 0;  // the widest line
        double Spazio = 0;                        // for its values
        double Sinistra = 0, Destra = 0;
        double Stretto = 1;  // the width of its letters, 1 being their own

        double Serve() const { return std::max(LargoTitolo, LargoValori); }
        double Minimo() const;
    };
    // The columns of a sheet. Those that cannot be read on it go on to the next one, beside the same rows.
    struct Fascia {
        std::vector<ColonnaStampata> Colonne;
        double StrettoTitoli = 1;
    };
    // What changes from row to row of a page.
    struct Stato {
        const Fascia& Foglio;
        double Y;  // the last baseline
        bool TitoliStampati = false;
        bool InTabella = false;  // the last row was one of the table
    };

    // Where a page begins: a row, or a line of a long text.
    struct Inizio {
        int Riga, Parte = 0;
    };

    void PreparaColonne();
    void Misura(ColonnaStampata&) const;
    size_t DistinguonoRighe(const std::vector<ColonnaStampata>&) const;
    std::vector<Fascia> Dividi(const std::vector<ColonnaStampata>&, double larghezza) const;
    void Disponi(Fascia&) const;
    void RestringiTesto();
    QStringList Spezzato(int riga) const;
    double PassoTesto(int riga) const;

    // As many rows as have room, up to the last. Gives the first that was not painted.
    Inizio DisegnaRighe(PennaPagina, const Fascia&, Inizio prima, Inizio fine, BordiPagina::Limiti) const;
    int InizioPagina(int prima, int riga) const;
    void DisegnaTitoli(PennaPagina&, Stato&) const;
    void DisegnaDati(PennaPagina&, int riga, Stato&) const;
    void DisegnaTesto(PennaPagina&, int riga, const QStringList& parti, Stato&) const;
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
    double StrettoTesto = 1;
    int RigheTitolo = 0;
    size_t Ripetute = 1;  // columns that stand on every sheet
    std::vector<Fascia> Fasce;
    BordiPagina::Limiti Limiti[2];  // of the first rows, and of all others
    std::vector<Inizio> Inizi;      // of each page, or of those beside each other
};
