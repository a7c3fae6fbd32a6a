#pragma once
#include <QtCore/QByteArray>
#include <QtCore/QString>
#include <array>
#include <bitset>
#include <optional>
#include <vector>

#include "cad/geometry/point.h"

// A DXF file is a list of pairs: a group code that says what follows, and a value, each on a line of its own.
// A record is a pair with code 0, which names it, and all pairs up to the next one.

// Ends the reading of a file, with the reason in the user's words.
struct ErroreDxf {
    QString Motivo;
};

class LettoreCoppie {
 public:
    // The bytes must outlive the reader and all values got from it.
    explicit LettoreCoppie(QByteArrayView file);

    // The next pair. Past the end it is the empty record, and false.
    bool Avanti();
    int Codice = 0;
    QByteArrayView Valore;  // blanks at its ends belong to it

    bool Finito() const { return LaFine; }
    bool Record(QByteArrayView nome) const { return Codice == 0 && Valore == nome; }
    bool FineSezione() const { return LaFine || Record("ENDSEC") || Record("EOF"); }
    qint64 Posizione() const { return Qui - Inizio; }
    void SaltaRecord() {
        while (Avanti() && Codice != 0) {
        }
    }

    double Reale(QByteArrayView valore) const;
    int Intero(QByteArrayView valore) const;
    double Reale() const { return Reale(Valore); }
    int Intero() const { return Intero(Valore); }
    [[noreturn]] void Rifiuta(QByteArrayView punto, const QString& motivo) const;

 private:
    QByteArrayView Riga();

    const char *const Inizio, *const Fine, *Qui;
    bool LaFine = false;
};

struct CoppiaDxf {
    int Codice;
    QByteArrayView Valore;
};

// The groups of one record, by code. Of a repeated one the last counts, unless somebody walks through Tutti.
class GruppiDxf {
 public:
    explicit GruppiDxf(LettoreCoppie& coppie) : Coppie(coppie) {}

    // Reads the rest of the record; the pair at hand is then the next record's.
    void Leggi();

    bool Ha(int codice) const { return Dati[size_t(codice)]; }
    QByteArrayView Testo(int codice) const { return Ha(codice) ? Valori[size_t(codice)] : QByteArrayView(); }
    double Reale(int codice, double predefinito = 0) const {
        return Ha(codice) ? Coppie.Reale(Valori[size_t(codice)]) : predefinito;
    }
    int Intero(int codice, int predefinito = 0) const {
        return Ha(codice) ? Coppie.Intero(Valori[size_t(codice)]) : predefinito;
    }
    // The n-th point of the record, from 0: groups 10 + n, 20 + n, 30 + n.
    Punto3 Punto(int n, double quotaMancante) const {
        return {Reale(10 + n), Reale(20 + n), Reale(30 + n, quotaMancante)};
    }
    // A long text comes in pieces: groups 3, and the last one in group 1.
    QByteArrayView TestoLungo() const { return Pezzi.isEmpty() ? Testo(1) : QByteArrayView(Pezzi); }

    // Whether another program has attached data of its own.
    bool DatiEstranei() const { return Estranei; }
    // Our own data under this keyword: what follows it.
    std::optional<QByteArrayView> Proprio(QByteArrayView chiave) const;

    const std::vector<CoppiaDxf>& Tutti() const { return Elenco; }
    const LettoreCoppie& DaCoppie() const { return Coppie; }

 private:
    static constexpr int Massimo = 1000;  // codes from here on are data of single programs
    void LeggiDatiAggiunti(bool& nostri);
    LettoreCoppie& Coppie;
    std::bitset<Massimo> Dati;
    std::array<QByteArrayView, Massimo> Valori;
    std::vector<CoppiaDxf> Elenco;
    QByteArray Pezzi;
    std::vector<QByteArrayView> Propri;
    bool Estranei = false;
};
