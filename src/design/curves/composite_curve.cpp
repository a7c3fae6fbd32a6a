#include "design/curves/composite_curve.h"

#include "cad/geometry/angles.h"
#include "cad/geometry/bearings.h"
#include "design/curves/curve_report.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr double ScartoCapi = 0.05;      // what typed ends may be off
constexpr double AngoloVisibile = 0.05;  // gon; less comes from typed decimals

// Where a clothoid begins or ends.
double Raggio(const std::vector<PezzoComposto>& dati, size_t i, bool fine) {
    const PezzoComposto& p = dati[i];
    if (const auto& scritto = fine ? p.RaggioFine : p.RaggioInizio) return *scritto;
    if (fine ? i + 1 == dati.size() : i == 0) return 0;
    const PezzoComposto& accanto = dati[fine ? i + 1 : i - 1];
    if (accanto.Orario != p.Orario) return 0;
    return accanto.Clotoide ? (fine ? accanto.RaggioInizio : accanto.RaggioFine).value_or(0)
                            : accanto.Parametro;
}

// A clothoid alone has nothing beside it to join: the radius that was left open follows from the corner.
std::vector<PezzoComposto> Completi(std::vector<PezzoComposto> dati, double alfa) {
    if (dati.size() != 1 || !dati[0].Clotoide || !(dati[0].Parametro > 0)) return dati;
    PezzoComposto& p = dati[0];
    const double raggio = p.Parametro / std::sqrt(2 * alfa);
    if (p.RaggioInizio.value_or(0) == 0 && !p.RaggioFine)
        p.RaggioFine = raggio;
    else if (p.RaggioFine == 0.0 && !p.RaggioInizio)
        p.RaggioInizio = raggio;
    return dati;
}

struct Tratta {
    double Lunghezza, Da, A;  // curvatures

    double Svolta() const { return (Da + A) / 2 * Lunghezza; }
};

std::vector<ElementoPiano> Catena(Punto da, double direzione, const std::vector<Tratta>& tratte) {
    std::vector<ElementoPiano> pezzi;
    for (const Tratta& t : tratte) {
        pezzi.push_back(ElementoPiano::Clotoide(da, direzione, t.Lunghezza, t.Da, t.A));
        da = pezzi.back().Fine(), direzione = pezzi.back().DirezioneIn(t.Lunghezza);
    }
    return pezzi;
}

void Relazione(Raccordo& r, const std::vector<PezzoComposto>& dati) {
    r.Titolo = Traduci("DATI DELLA CURVA CLOTOIDE DI CONTINUITA'");
    for (size_t i = 0; i < r.Pezzi.size(); ++i) {
        const ElementoPiano& pezzo = r.Pezzi[i];
        r.Relazione.push_back({dati[i].Clotoide ? Traduci("Costante della clotoide a=") : Traduci("Raggio="),
                               dati[i].Parametro});
        r.Relazione.push_back({Traduci("Sviluppo="), pezzo.Lunghezza()});
        Coordinate(r, TESTO("Coordinata est inizio curva="), TESTO("Coordinata nord inizio curva="),
                   pezzo.Inizio());
        Coordinate(r, TESTO("Coordinata est fine curva="), TESTO("Coordinata nord fine curva="),
                   pezzo.Fine());
    }
}

// With what was typed beyond the data that make the curve.
void Confronta(Raccordo& r, const std::vector<PezzoComposto>& dati) {
    const auto altrove = [](const std::optional<Punto>& indicato, Punto p) {
        return indicato && Lunghezza(p - *indicato) > ScartoCapi;
    };
    for (size_t i = 0; i < r.Pezzi.size(); ++i) {
        const ElementoPiano& pezzo = r.Pezzi[i];
        if (altrove(dati[i].Inizio, pezzo.Inizio()) || altrove(dati[i].Fine, pezzo.Fine()))
            r.Motivo = Componi(Traduci("L'elemento %d non passa per i punti indicati"), {int(i + 1)});
        if (std::abs(pezzo.Lunghezza() - dati[i].Lunghezza.value_or(pezzo.Lunghezza())) > ScartoCapi)
            r.Motivo =
                Componi(Traduci("Per coprire la deviazione del vertice l'arco %d deve essere lungo %s"),
                        {int(i + 1), TestoReale(pezzo.Lunghezza(), 3)});
    }
}

}  // namespace

Raccordo CurvaComposta(const Angolo& a, const std::vector<PezzoComposto>& scritti) {
    const Punto vertice = a.Vertice;
    const double direzione = AngoloVettore(vertice - a.Prima);
    const Punto entrata = Direzione(direzione), uscita = Direzione(AngoloVettore(a.Dopo - vertice));
    const double seno = Vettoriale(entrata, uscita);
    if (std::abs(seno) < Tolleranza) return Senza(Traduci("I due rettifili sono allineati"));
    const std::vector<PezzoComposto> dati = Completi(scritti, a.Alfa());

    std::vector<Tratta> tratte;
    double svolta = 0;
    int arco = -1;  // the longest one, or the one that takes the rest
    bool libero = false;
    for (size_t i = 0; i < dati.size(); ++i) {
        const PezzoComposto& p = dati[i];
        if (!(p.Parametro > 0)) return Senza(Traduci("Il parametro deve essere maggiore di zero"));
        const double verso = p.Orario ? -1 : 1;
        const auto curvatura = [verso](double raggio) { return raggio > 0 ? verso / raggio : 0; };
        Tratta t{0, curvatura(Raggio(dati, i, false)), curvatura(Raggio(dati, i, true))};
        if (p.Clotoide) {
            t.Lunghezza = p.Parametro * p.Parametro * std::abs(t.A - t.Da);
            if (t.Lunghezza < Tolleranza) return Senza(Traduci("Un elemento non ha lunghezza"));
        } else {
            t.Da = t.A = verso / p.Parametro;
            const double corda = p.Inizio && p.Fine ? Lunghezza(*p.Fine - *p.Inizio) : 0;
            if (corda > 2 * p.Parametro)
                return Senza(Componi(Traduci("R almeno %s"), {TestoReale(corda / 2, 3)}));
            t.Lunghezza = p.Lunghezza.value_or(2 * p.Parametro * std::asin(corda / 2 / p.Parametro));
            const bool resto = t.Lunghezza < Tolleranza;
            if (resto && libero) return Senza(Traduci("Un solo arco può restare senza lunghezza"));
            if (resto || (!libero && (arco < 0 || t.Lunghezza > tratte[arco].Lunghezza)))
                arco = int(tratte.size());
            libero |= resto;
        }
        svolta += t.Svolta();
        tratte.push_back(t);
    }
    if (tratte.empty()) return Senza(Traduci("Nessun elemento inserito"));
    if (arco >= 0) {
        tratte[arco].Lunghezza += (a.Verso() * a.Alfa() - svolta) / tratte[arco].Da;
        if (!(tratte[arco].Lunghezza > Tolleranza))
            return Senza(Componi(Traduci("L'angolo di deviazione al vertice è %s gon: quello degli altri "
                                         "elementi è maggiore, o di verso opposto"),
                                 {TestoReale(a.Alfa() / RadiantiPerGon, 3)}));
    }

    // It slides along the first straight until its end lies on the second one.
    const Punto fine = Catena(vertice, direzione, tratte).back().Fine() - vertice;
    Raccordo r;
    r.Pezzi = Catena(vertice - entrata * (Vettoriale(fine, uscita) / seno), direzione, tratte);
    Relazione(r, dati);
    if (dati != scritti)
        r.Relazione.push_back(
            {Traduci("Raggio="), scritti[0].RaggioFine ? *dati[0].RaggioInizio : *dati[0].RaggioFine});
    // Without an arc nothing takes up what the clothoids turn too much or too little.
    const double resto = (a.Verso() * a.Alfa() - svolta) / RadiantiPerGon;
    if (arco < 0 && std::abs(resto) > AngoloVisibile)
        r.Relazione.push_back(
            {Traduci("ATTENZIONE! Angolo che resta tra la curva e il secondo rettifilo, in gon="),
             std::abs(resto), 4});
    Confronta(r, dati);
    if (r) Controlla(r, a);
    return r;
}

QString TestoPezzo(const PezzoComposto& p) {
    const auto numero = [](std::optional<double> valore) { return valore ? TestoReale(*valore) : QString(); };
    const auto punto = [&](const std::optional<Punto>& dove) {
        return dove ? numero(dove->Est) + ';' + numero(dove->Nord) : QString(";");
    };
    return QStringList{
        p.Clotoide ? "CLOTOIDE" : "ARCO", p.Orario ? "O" : "A", numero(p.Parametro),  punto(p.Inizio),
        numero(p.RaggioInizio),           punto(p.Fine),        numero(p.RaggioFine), numero(p.Lunghezza)}
        .join(';');
}

std::optional<PezzoComposto> PezzoDaTesto(const QString& testo) {
    const QStringList campi = testo.split(';');
    if (campi.size() != 10) return {};
    const auto numero = [&](int i) { return LeggiReale(campi[i]); };
    const auto punto = [&](int i) {
        return numero(i) && numero(i + 1) ? std::optional(Punto{*numero(i), *numero(i + 1)}) : std::nullopt;
    };
    return PezzoComposto{campi[0] == "CLOTOIDE",
                         campi[1] == "O",
                         numero(2).value_or(0),
                         punto(3),
                         punto(6),
                         numero(5),
                         numero(8),
                         numero(9)};
}
