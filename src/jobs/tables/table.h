#pragma once
#include <QtCore/QByteArrayList>
#include <QtCore/QString>
#include <memory>
#include <optional>
#include <vector>

class QIODevice;
struct ProvenienzaTabella;

// A field of a table's records. The kinds are those of DBF files: C text, N and F numbers, D date, L yes or
// no, I whole number in binary; what is of another kind is kept, but neither shown nor changed.
struct CampoTabella {
    QString Nome;  // at most ten characters
    char Tipo = 'C';
    int Larghezza = 0, Decimali = 0;

    bool Numerico() const { return Tipo == 'N' || Tipo == 'F' || Tipo == 'I'; }
    bool operator==(const CampoTabella&) const = default;
};

// Which rows of a file are wanted: by default all that it should have, without those that are deleted. Other
// programs only mark a row when they delete it.
struct RigheVolute {
    bool AncheMutila = false;     // those that are left of a file that was cut off
    bool AncheEliminate = false;  // Eliminata tells which they are
};

// A table of records in memory. It holds the bytes as they stand in the file and decodes a field when it is
// asked for it, so that a large table opens at once and what nobody touched is written back as it was.
//
// A table is a value. A copy costs next to nothing, since copies share their records in small groups until
// one of them changes: editors work on a copy, and to undo they go back to an older one.
//
// Rows count from 0 here; the user sees them from 1.
class Tabella {
 public:
    Tabella() = default;
    explicit Tabella(std::vector<CampoTabella>);

    const std::vector<CampoTabella>& Campi() const { return ICampi; }
    int Campo(QStringView nome) const;  // in any case of letters; -1, always empty: none
    int Righe() const { return NumeroRighe; }

    // Without the blanks that fill the field; a date as day-month-year.
    QString Testo(int riga, int campo) const;
    // Nothing when the field is empty or holds no number.
    std::optional<double> Numero(int riga, int campo) const;
    int Intero(int riga, int campo) const;  // 0 for none
    QByteArrayView Byte(int riga, int campo) const;

    // False when the value doesn't fit the field: of a text the beginning is stored, characters that files
    // cannot hold as '?'; a number is not stored, unless it only needs more decimals than there is room for.
    bool Scrivi(int riga, int campo, const QString& testo);
    bool Scrivi(int riga, int campo, std::optional<double> numero);  // nothing empties the field
    bool Scrivi(int riga, int campo, double numero) {
        return Scrivi(riga, campo, std::optional<double>(numero));
    }

    int Aggiungi();  // an empty row at the end; its number
    void Inserisci(int riga, int numero = 1);
    void Elimina(const std::vector<int>& crescenti);
    void Svuota();
    // The rows in another order, or some of them: the new row n is the old row ordine[n], -1 an empty one.
    // As long as they follow each other as before, only what comes or goes is moved.
    void Riordina(const std::vector<int>& ordine);
    // All rows of another table, fields of equal name; the others stay empty. False when a value didn't fit.
    bool Accoda(const Tabella&);
    // One row of a table with the same fields.
    void Copia(int riga, const Tabella& da, int rigaDa);

    // Only where such rows were asked for.
    bool Eliminata(int riga) const;
    void TogliEliminate();

    // Cheap between copies. A change taken back by hand counts as none.
    bool StessiDati(const Tabella&) const;

 private:
    friend std::optional<Tabella> LeggiTabella(QIODevice&, QString*, RigheVolute);
    friend QByteArrayList ByteTabella(const Tabella&);
    friend std::optional<Tabella> LeggiTabella(const QString&, QString*, RigheVolute);
    friend bool CambiataDaAltri(const Tabella&, const QString&);
    friend void SegnaSalvata(const Tabella&, const QString&);

    QByteArrayView Record(int riga) const;
    char* ModificaRecord(int riga);
    void Metti(int riga, int campo, QByteArrayView byte);
    void Mettila(QByteArray gruppo);
    QByteArray RigaVuota() const;
    void Numera();
    bool RiordinaSulPosto(const std::vector<int>& ordine);

    std::vector<CampoTabella> ICampi;
    std::vector<int> Posizioni;  // of the fields in a record
    int LunghezzaRecord = 1;     // a mark, then the fields
    int NumeroRighe = 0;
    std::vector<QByteArray> Gruppi;
    std::vector<int> Inizi;  // the first row of each group
    QByteArray Testata;      // as read from the file; empty for a new table
    // The file where it was read or last stored, the same for all copies.
    std::shared_ptr<ProvenienzaTabella> Provenienza;
};
