#include "cad/geometry/ellipses.h"
#include "cad/properties/property_dialog.h"

// The properties of points, lines, circles, arcs and ellipses.

namespace {

class TFinInfoPunto : public FinestraProprieta {
 public:
    TFinInfoPunto(Editor& editor, QWidget* genitore, const InfoEntita& entita)
        : FinestraProprieta(editor, genitore, entita) {
        Gruppo(Traduci("Coordinate:"));
        Coordinate(E.Punto1);
        Misura(Traduci("Stile punto:"),
               [this] { return QString::number(Editor_.disegno.Valori.StilePuntoCorrente); });
        Colonna();
        Aspetto(false);
    }
};

class TFinInfoLinea : public FinestraProprieta {
 public:
    TFinInfoLinea(Editor& editor, QWidget* genitore, const InfoEntita& entita)
        : FinestraProprieta(editor, genitore, entita) {
        Gruppo(Traduci("Coordinate 1° punto:"));
        Coordinate(E.Punto1);
        Gruppo(Traduci("Coordinate 2° punto:"));
        Coordinate(E.Punto2);
        Colonna();
        Aspetto();
        Gruppo(Traduci("Misure"));
        const auto differenza = [this](const QString& etichetta, double Punto3::*quale) {
            Misura(etichetta, [=, this] { return Metri(Utente(E.Punto2).*quale - Utente(E.Punto1).*quale); });
        };
        Misura(Traduci("Lunghezza 2D:"), [this] { return Metri(Lunghezza2D()); });
        Misura(Traduci("Lunghezza 3D:"),
               [this] { return InQuota(Metri(Distanza3D(Utente(E.Punto1), Utente(E.Punto2)))); });
        Misura(Traduci("Direzione:"),
               [this] { return Gradi(AngoloDirezione(Utente(E.Punto1), Utente(E.Punto2))); });
        Misura(Traduci("Inclinazione (Zenith):"), [this] {
            return InQuota(
                Ampiezza(std::atan2(Lunghezza2D(), Utente(E.Punto2).Quota - Utente(E.Punto1).Quota)));
        });
        differenza(Traduci("Delta Est:"), &Punto3::Est);
        differenza(Traduci("Delta Nord:"), &Punto3::Nord);
        Misura(Traduci("Delta Quota:"),
               [this] { return InQuota(Metri(Utente(E.Punto2).Quota - Utente(E.Punto1).Quota)); });
    }

 private:
    double Lunghezza2D() const { return Distanza2D(Utente(E.Punto1), Utente(E.Punto2)); }
    QString InQuota(const QString& misura) const {
        return HaQuota(E.Punto1.Quota) && HaQuota(E.Punto2.Quota) ? misura : "-";
    }
};

class TFinInfoCerchio : public FinestraProprieta {
 public:
    TFinInfoCerchio(Editor& editor, QWidget* genitore, const InfoEntita& entita)
        : FinestraProprieta(editor, genitore, entita) {
        Gruppo(Traduci("Coordinate centro:"));
        Coordinate(E.Punto1);
        Numero(Traduci("Raggio:"), E.Misura, Positivo);
        Colonna();
        Aspetto();
        Gruppo(Traduci("Misure"));
        Misura(Traduci("Circonferenza:"), [this] { return Metri(2 * PiGreco * E.Misura); });
        Misura(Traduci("Area:"), [this] { return Metri(PiGreco * E.Misura * E.Misura); });
    }

 private:
    void Completa() override { E.Punto2 = {E.Punto1.Est + E.Misura, E.Punto1.Nord, E.Punto1.Quota}; }
};

// Arcs and ellipses run counter-clockwise from their first angle to a larger one, a turn at most. Typed as 30
// and 390 degrees the two differ by their last digits.
void OrdinaAngoli(InfoEntita& e) {
    while (e.Angolo2 < e.Angolo1 + Tolleranza) e.Angolo2 += 2 * PiGreco;
    while (e.Angolo2 > e.Angolo1 + 2 * PiGreco + Tolleranza) e.Angolo2 -= 2 * PiGreco;
}

class TFinInfoArco : public FinestraProprieta {
 public:
    TFinInfoArco(Editor& editor, QWidget* genitore, const InfoEntita& entita)
        : FinestraProprieta(editor, genitore, entita) {
        Gruppo(Traduci("Coordinate centro:"));
        Coordinate(E.Punto1);
        Numero(Traduci("Raggio:"), E.Misura, Positivo);
        Angolo(Traduci("Angolo iniziale:"), Ordinato(E.Angolo1));
        Angolo(Traduci("Angolo finale:"), Ordinato(E.Angolo2));
        Estremo(Traduci("Punto iniziale:"),
                [this] { return Punto3(E.ComeArco().In(E.Angolo1), E.Punto1.Quota); });
        Estremo(Traduci("Punto finale:"),
                [this] { return Punto3(E.ComeArco().In(E.Angolo2), E.Punto1.Quota); });
        Colonna();
        Aspetto();
        Gruppo(Traduci("Misure"));
        Misura(Traduci("Angolo interno:"), [this] { return Ampiezza(E.ComeArco().Ampiezza()); });
        Misura(Traduci("Angolo esterno:"),
               [this] { return Ampiezza(2 * PiGreco - E.ComeArco().Ampiezza()); });
        Misura(Traduci("Corda:"),
               [this] { return Metri(2 * E.Misura * std::sin(E.ComeArco().Ampiezza() / 2)); });
        Misura(Traduci("Sviluppo:"), [this] { return Metri(E.Misura * E.ComeArco().Ampiezza()); });
    }

 private:
    Collegamento<double> Ordinato(double& angolo) {
        return {[&angolo] { return angolo; },
                [&angolo, this](double v) {
                    angolo = v;
                    OrdinaAngoli(E);
                }};
    }
};

class TFinInfoEllisse : public FinestraProprieta {
 public:
    TFinInfoEllisse(Editor& editor, QWidget* genitore, const InfoEntita& entita)
        : FinestraProprieta(editor, genitore, entita) {
        Gruppo(Traduci("Coordinate centro:"));
        Coordinate(E.Punto1);
        Gruppo(Traduci("Assi"));
        Angolo(Traduci("Rotazione assi:"), {[this] { return AngoloVettore(E.Punto2); },
                                            [this](double v) { ImpostaAsse(v, RaggioMaggiore()); }});
        Numero(Traduci("Raggio maggiore:"),
               {[this] { return RaggioMaggiore(); },
                [this](double v) {
                    E.Misura *= RaggioMaggiore() / v;  // the minor radius stays
                    ImpostaAsse(AngoloVettore(E.Punto2), v);
                }},
               Positivo);
        Numero(Traduci("Raggio minore:"),
               {[this] { return RaggioMaggiore() * E.Misura; },
                [this](double v) { E.Misura = v / RaggioMaggiore(); }},
               Positivo);
        Numero(Traduci("Rapporto raggi:"), E.Misura, Positivo);
        AngoloAsse(Traduci("Angolo iniziale:"), E.Angolo1);
        AngoloAsse(Traduci("Angolo finale:"), E.Angolo2);
        Colonna();
        Aspetto();
        Gruppo(Traduci("Misure"));
        Misura(Traduci("Sviluppo:"), [this] { return Metri(LunghezzaEllisse(E.ComeEllisse())); });
        Misura(Traduci("Area:"),
               [this] { return Metri(PiGreco * RaggioMaggiore() * RaggioMaggiore() * E.Misura); });
        Estremo(Traduci("Punto iniziale:"),
                [this] { return Punto3(E.ComeEllisse().In(E.Angolo1), E.Punto1.Quota); });
        Estremo(Traduci("Punto finale:"),
                [this] { return Punto3(E.ComeEllisse().In(E.Angolo2), E.Punto1.Quota); });
    }

 private:
    double RaggioMaggiore() const { return Lunghezza(E.Punto2); }
    void ImpostaAsse(double direzione, double raggio) {
        E.Punto2 = {Direzione(direzione) * raggio, E.Punto2.Quota};
    }

    // Measured from the major axis, whatever the user's zero direction.
    void AngoloAsse(const QString& etichetta, double& parametro) {
        const double unita = Editor_.disegno.Valori.Angoli.FattoreAngoli;
        Numero(etichetta,
               {[=, this, &parametro] {
                    const double angolo = AngoloDaParametroEllisse(parametro, E.Misura);
                    const bool giro = &parametro == &E.Angolo2 && angolo < Tolleranza;
                    return (giro ? 2 * PiGreco : angolo) / unita;
                },
                [=, this, &parametro](double v) {
                    parametro = ParametroDaAngoloEllisse(v * unita, E.Misura);
                    OrdinaAngoli(E);
                }},
               Qualsiasi, Editor_.disegno.Valori.DecimaliAngoli);
    }

    // Only now: while the radii are typed one after the other, either may be the larger one.
    void Completa() override {
        Ellisse ellisse = E.ComeEllisse();
        if (!NormalizzaEllisse(ellisse)) return;
        E.Punto2 = {ellisse.AsseMaggiore, E.Punto2.Quota};
        E.Misura = ellisse.Rapporto, E.Angolo1 = ellisse.Inizio, E.Angolo2 = ellisse.Fine;
    }
};

}  // namespace

const RigaProprieta ProprietaPunto{"P", CreaProprieta<TFinInfoPunto>};
const RigaProprieta ProprietaLinea{"L", CreaProprieta<TFinInfoLinea>};
const RigaProprieta ProprietaCerchio{"C", CreaProprieta<TFinInfoCerchio>};
const RigaProprieta ProprietaArco{"A", CreaProprieta<TFinInfoArco>};
const RigaProprieta ProprietaEllisse{"E", CreaProprieta<TFinInfoEllisse>};
