#pragma once
#include "cad/entities/pen.h"

// The data table of a profile or a cross section: bands one below the other, each with a title on the left
// and with values at the places of the points that are drawn above.

// What becomes of texts that would lie over each other.
enum class Sovrapposizioni { Nessuna, Elimina, Sposta };

// How the values of a band are written.
enum class ModoFascia {
    Fuori,        // no band: a mark or text beside the table, which only takes its sizes from here
    Vuota,        // drawn by its producer
    Orizzontale,  // at the points
    Adatta,       // the same, upright where there is no room
    Verticale,
    FraPunti,  // from one point to the next
};

struct RigaFincatura {
    QString Nome;    // for the user
    QString Layer;   // of its values
    QString Titolo;  // in the drawing
    ModoFascia Modo = ModoFascia::Fuori;
    bool Attiva = true;
    int Posizione = 1;  // order from top to bottom; negative ones lie above the drawing
    double Altezza = 5, AltezzaTitolo = 2.1, AltezzaScritta = 2.1;  // millimetres on paper
    QString Campo;                                                  // of the records: what it shows

    // As stored.
    QString Chiave, Codice;
    int Disposizione = 0;  // how the values are written; some producers know more ways than Modo
    int Strato = 0;        // whose points it shows, 0 for all
    QString NomeStrato;
    QStringList Originale;  // the line it was read from, with fields that stay as they are

    bool Presente() const { return Attiva && Modo != ModoFascia::Fuori; }
    bool Segnata() const { return Attiva && Posizione != 0; }  // of a mark
    // A text of its own, moved by Altezza to the right and by AltezzaTitolo upwards.
    bool Libera() const { return Disposizione >= 50; }
    // In the user's language. What users have written themselves stays, the name of a layer too.
    QString TitoloTradotto() const;
};

// The height of a text is that of its letters' box. Capitals and digits fill this part of it; other programs
// take the height for that of the capitals, and write as much larger.
inline constexpr double Maiuscole = 0.72;
// So many times as wide is a text in programs that take its height as that of the capitals.
inline constexpr double PiuLarghe = 1.6;

// Breaks keep a high profile low. Whenever the terrain has risen by more than passo, or a line would fall
// below the reference elevation, all that follows is shifted until it lies less than passo above it again.
// minime: the lowest elevation of all lines from each place to the next, HUGE_VAL where there is none. The
// result is the shift from each place on; passo 0: no breaks.
std::vector<double> Interruzioni(const std::vector<std::optional<double>>& quote,
                                 const std::vector<double>& minime, double riferimento, double passo);

// Draws one table, after Colloca has said where.
class Fincatura {
 public:
    Fincatura(const Penna&, std::vector<RigaFincatura>, double scala, Sovrapposizioni);

    double Misura(double millimetri) const { return millimetri * Scala / 1000; }
    double LarghezzaTitoli() const { return Titoli; }
    double AltezzaSopra() const { return Sopra; }  // of the bands above the drawing, with the gap below them
    double AltezzaSotto() const { return Sotto; }

    // The places at which the values of these points are written: their own, or moved to the right until
    // there is room for upright texts.
    std::vector<double> Posti(const std::vector<double>& punti) const;
    double Passo() const { return 1.1 * PassoScritte; }     // of upright texts
    double AltezzaScritte() const { return PassoScritte; }  // the largest

    // The values lie from sinistra to destra; the drawing stands on the line at base and is so high.
    void Colloca(double sinistra, double destra, double base, double altezza);

    struct Fascia {
        double Basso, Alto;
    };
    Fascia FasciaDi(int riga) const { return Fasce[riga]; }

    // The line from a point of the drawing down to its values. It bends below the lowest point, which lies so
    // high above the base, and reaches its place at the height of dritto.
    void Richiamo(double punto, std::optional<double> y, double piuBasso, double posto, double dritto = 0);
    struct Valore {
        double Posto;
        QString Testo;        // of FraPunti: what lies between the place before and this one
        bool Sempre = false;  // is written where texts are left out for want of room
    };
    void Valori(int riga, const std::vector<Valore>&);
    // A bar that shows the hundreds of metres of the total chainage, from sinistra on.
    void Ettometriche(int riga, double daProgressiva, double aProgressiva);
    void Cornice(double asse);  // lines and titles; asse: the upright line on which the drawing is hung

    // Marks that stand on the base line, in the sizes of a row. The reference elevation, to the left of x or,
    // where the profile is broken, to the right:
    void QuotaRiferimento(const RigaFincatura&, const QString&, double x, bool aSinistra);
    // Both scales, left of the drawing.
    void Scale(const RigaFincatura&, int scalaAltezze);
    Punto IngombroScale(const RigaFincatura&, int scalaAltezze) const;  // what they need there
    double Bordo() const { return IlBordo; }                            // the left end of all that was drawn

 private:
    struct Scrittura {
        double Altezza, Meta;  // of its width
        bool Dritta;
    };
    // How the values of a band are written; upright ones may be so high.
    std::vector<Scrittura> Misurate(const RigaFincatura&, double altezza,
                                    const std::vector<const Valore*>&) const;
    struct FraDueLinee {
        double Altezza;
        bool Dritta;
    };
    FraDueLinee FraLinee(const QString&, double intera, double largo, double alto) const;
    void ScriviAiPunti(const RigaFincatura&, Fascia, const std::vector<Valore>&);
    void ScriviFraPunti(const RigaFincatura&, Fascia, const std::vector<Valore>&);
    QStringList TestiScale(int scalaAltezze) const;
    void Linea(Punto da, Punto a) { Penna_.Linea({da, 0}, {a, 0}); }

    Penna Penna_;
    const std::vector<RigaFincatura> Righe;
    std::vector<int> Ordine;  // the bands from top to bottom
    const double Scala;
    const Sovrapposizioni Sovrapposte;
    double Titoli = 0, Sopra = 0, Sotto = 0, PassoScritte = 0;
    double Sinistra = 0, Destra = 0, Base = 0, Altezza = 0, IlBordo = 0;
    std::vector<Fascia> Fasce;
};
