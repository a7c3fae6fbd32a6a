#pragma once
#include <QtCore/QStringList>
#include <span>

#include "jobs/tables/record.h"

class Interlocutore;

// The survey points of a job, a row each, in the order of the surveyor. There can be several columns of
// elevations, QUOTA1, QUOTA2 ..., one for each surface; a point is read with the first.

struct PuntoRilievo {
    QString Nome, Descrizione;
    double Est = 0, Nord = 0;
    std::optional<double> Quota;

    static const std::vector<CampoDi<PuntoRilievo>>& Campi();
    operator Punto3() const { return {Est, Nord, Quota.value_or(SenzaQuota)}; }
    bool operator==(const PuntoRilievo&) const = default;
};

std::vector<int> ElencoCampiQuota(const Tabella&);
// Other programs describe the columns in a table beside that of the points; without it they have their names.
QStringList ElencoDescrizioniQuote(const Tabella&, const QString& filePunti);

// Measured again, or read with fewer decimals, a point is the same within this.
inline constexpr double StessaMisura = 0.01 + Tolleranza;

// The first point of that name, in any case of letters, or at that place; places are compared as the table
// stores them. With an elevation, a point that has it goes before one that hasn't.
std::optional<PuntoRilievo> CercaPuntoPerNome(const Tabella&, const QString& nome);
int QuantiPunti(const Tabella&, const QString& nome);
std::optional<PuntoRilievo> CercaPuntoPerCoordinate(const Tabella&, double est, double nord,
                                                    std::optional<double> quota = {});
// The same for many places in one table.
class IndicePosti {
 public:
    explicit IndicePosti(const Tabella&);  // which it needs as long as it lives

    // nome: only one that is called so.
    std::optional<PuntoRilievo> Trova(double est, double nord, std::optional<double> quota = {},
                                      const QString& nome = {}) const;

    // Of the points at that place the one with the nearest elevation. A corrected one has another.
    struct Vicino {
        int Riga = -1;
        double Scarto = INFINITY;  // it has no elevation

        bool StessaQuota() const { return Scarto <= StessaMisura; }
    };
    Vicino PiuVicino(const Punto3&) const;

 private:
    struct Posto {
        double Est, Nord;
        int Riga;
        auto operator<=>(const Posto&) const = default;
    };
    std::span<const Posto> In(double est, double nord) const;

    const Tabella& Punti;
    const int Est, Nord, Quota;  // fields
    std::vector<Posto> Posti;
};

// No elevation in any column: what a new row starts with.
void SenzaQuote(Tabella&, int riga);
// Neither a text nor a place or an elevation.
bool PuntoVuoto(const Tabella&, int riga);
// At the end, as they are. False when something didn't fit.
bool AccodaPunti(Tabella&, const std::vector<PuntoRilievo>&);
// At the end. A point without a name is called "X" and its number. False when something didn't fit.
bool AccodaPuntoArchivio(Tabella&, PuntoRilievo);

Riquadro EstensionePunti(const Tabella&);  // empty for none

// What the check of the archive found wrong with a row, as its field TMP says.
namespace Segno {
inline constexpr char Nessuno = ' ', NomeVuoto = '1', NomeDoppio = '2', CoordinateDoppie = '3',
                      CoordinateUguali = '4';
}

// Marks every row and reports the faults. Equal names are usual in surveys: nothing is refused for them.
struct EsitoPunti {
    enum { NomiVuoti = 1, NomiDoppi = 2, CoordinateUguali = 4, CoordinateDoppie = 8 };
    int Trovati = 0;
    QStringList Relazione;
};
EsitoPunti ControllaPunti(Tabella&, Interlocutore&);
// What the user is told of them where it matters: an instrument knows a point by its number. Empty: none.
QString NumeriDoppi(const Tabella&);
// One line on those that were drawn into the ground with another elevation, as they have been corrected
// since. vertici: of its lines; at 0 they have none.
QStringList AltraQuota(const Tabella& punti, const std::vector<Punto3>& vertici);
