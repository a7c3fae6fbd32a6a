#pragma once
#include <QtCore/QStringList>
#include <concepts>
#include <optional>
#include <vector>

enum class Allineamento : char { Sinistra, Centro, Destra };

// How a line of text is set. Misura: the height of its letters, 1 being that of the rows.
struct StileRiga {
    Allineamento Lato = Allineamento::Sinistra;
    bool Grassetto = false, Corsivo = false, Sottolineato = false, Barrato = false;
    double Misura = 1;

    bool operator==(const StileRiga&) const = default;
};

// A listing as its producer tells it: the columns, then rows, lines of text and rules in any order.
// StampaListato shows it to the user, who prints it or hands it to a spreadsheet. Without columns it is a
// plain text.
//
//     Listato elenco;
//     elenco.Colonna(Traduci("Punto"), 10);
//     elenco.Colonna(Traduci("Quota"), 14, Decimali(3));
//     elenco.Titolo(Componi(Traduci("Stampa archivio dei punti del lavoro %s"), {lavoro}));
//     for (const auto& punto : punti) elenco.Riga({punto.Nome, punto.Quota});
//     StampaListato(genitore, elenco);
class Listato {
 public:
    // Text, a number, or nothing.
    class Valore {
     public:
        Valore() = default;
        Valore(const QString& testo) : Testo(testo) {}
        Valore(const char* testo) : Testo(QString::fromUtf8(testo)) {}
        template <class T>
        requires std::is_arithmetic_v<T> Valore(T numero) : Numero(double(numero)) {}
        template <class T>
        Valore(const std::optional<T>& valore) : Valore(valore ? Valore(*valore) : Valore()) {}

        QString Testo;
        std::optional<double> Numero;
    };

    // How the values of a column stand. Numbers in columns of text keep the digits that they have.
    struct Formato {
        Formato(Allineamento lato) : Lato(lato) {}
        Allineamento Lato;
        int Decimali = -1;
    };

    struct DatiColonna {
        QString Titolo;    // ';' begins a new line
        double Larghezza;  // compared with the other columns
        Formato Valori;
        int Posto;  // of its values in the rows, wherever the column is moved
        bool Grassetto = false, Corsivo = false, Sottolineato = false, Barrato = false;
        bool Visibile = true;
    };

    QString Nome;  // of the printed document; by default its title

    Listato() = default;
    explicit Listato(const QStringList& righe);  // a plain text

    // The result is there for what is rarely set: Colonna(...).Grassetto = true.
    DatiColonna& Colonna(const QString& titolo, double larghezza, Formato valori = Allineamento::Sinistra);

    // One value for each column. What is missing at the end stays empty.
    void Riga(const std::vector<Valore>& valori) { Aggiungi(Genere::Dati, valori); }
    // A row with a line over each of its values.
    void Totale(const std::vector<Valore>& valori) { Aggiungi(Genere::Totale, valori); }

    void Testo(const QString& testo, const StileRiga& stile = {});
    void Titolo(const QString& testo);       // of the listing
    void Sottotitolo(const QString& testo);  // of a part of it
    void Spazio(int righe = 1);
    void Linea();  // from margin to margin

    // What printing and exporting read. The user may move and hide the columns.

    std::vector<DatiColonna> Colonne;
    enum class Genere : char { Dati, Totale, Testo, Linea };
    int Righe() const { return int(righe.size()); }
    Genere GenereRiga(int riga) const { return righe[riga].Cosa; }
    bool EDati(int riga) const { return righe[riga].Cosa <= Genere::Totale; }
    const StileRiga& Stile(int riga) const { return stili[righe[riga].Stile]; }
    QStringView TestoRiga(int riga) const;  // of a line of text
    // Nothing when the row has no such number or text.
    std::optional<double> Numero(int riga, const DatiColonna&) const;
    QStringView Parola(int riga, const DatiColonna&) const;
    QString Stampato(int riga, const DatiColonna&) const;  // as the column wants it

 private:
    // A listing may have a million rows: all their texts stand in one.
    struct Cella {
        union {
            double Numero;
            qsizetype Inizio;
        };
        int Lunghezza;  // of the text; below 0: a number
    };
    struct Elemento {
        qsizetype Prima;  // of its cells
        int Celle;
        Genere Cosa;
        quint16 Stile;
    };

    void Aggiungi(Genere, const std::vector<Valore>&, const StileRiga& = {});
    const Cella* CellaDi(int riga, const DatiColonna&) const;
    QStringView Parola(const Cella& cella) const {
        return QStringView(testi).sliced(cella.Inizio, cella.Lunghezza);
    }

    std::vector<Elemento> righe;
    std::vector<Cella> celle;
    std::vector<StileRiga> stili = {{}};
    QString testi;
};

// Numbers on the right, with so many decimals.
inline Listato::Formato Decimali(int numero) {
    Listato::Formato formato = Allineamento::Destra;
    formato.Decimali = numero;
    return formato;
}
