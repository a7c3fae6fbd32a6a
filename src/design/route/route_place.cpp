#include "design/route/route_place.h"

#include <algorithm>

#include "design/route/chainage.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// Where the axis is exactly; the elevations are those of the stakes around it.
PostoPercorso Posto(const Percorso& percorso, const Asse::Pezzo& dove, Punto punto, double progressiva) {
    const auto quote =
        PosizioneAProgressiva(CalcolaPicchetti(percorso, dove.Tratto, PrecisioneCurve()), progressiva);
    PostoPercorso posto{quote.value_or(RPicchetto()), percorso[dove.Riga].Tipo};
    posto.Progressiva = ProgressiveStrada(percorso).SullaStrada(dove.Tratto, progressiva);
    posto.Tratto = dove.Tratto;
    posto.Est = punto.Est, posto.Nord = punto.Nord;
    return posto;
}

// The one that is asked for, or all of them in the order of the archive.
std::vector<int> TronchiDi(const Percorso& percorso, int tratto) {
    if (tratto != Asse::Tutti) return {tratto};
    std::vector<int> tronchi;
    for (const ElementoPercorso& e : percorso)
        if (std::ranges::find(tronchi, e.Tratto) == tronchi.end()) tronchi.push_back(e.Tratto);
    return tronchi;
}

QString Metri(std::optional<double> valore) {
    return valore ? TestoReale(*valore, 3) : Traduci("sconosciuta");
}

QString Coppia(Punto p) {
    return Metri(p.Est) + " , " + Metri(p.Nord);
}

QString NomeElemento(char tipo) {
    switch (tipo) {
        case Elemento::Rettifilo:
            return Traduci("un rettifilo");
        case Elemento::Clotoide:
            return Traduci("una curva clotoide");
        case Elemento::Curva:
            return Traduci("una curva circolare");
        default:
            return Traduci("una curva parabolica");
    }
}

QStringList Inizio(const QString& titolo, const QString& lavoro) {
    return {{}, titolo, Traduci("Lavoro ") + lavoro, {}};
}

QStringList Quote(const PostoPercorso& p) {
    return {Traduci("Quota terreno (attuale) : m. ") + Metri(p.QuotaTerreno),
            Traduci("Quota Progetto : m. ") + Metri(p.QuotaProgetto),
            Traduci("Trovato sul tronco numero :") + QString::number(p.Tratto),
            Traduci("Si trova sul tratto di ") + NomeElemento(p.Tipo) + '.'};
}

}  // namespace

std::optional<PostoPercorso> PostoDaCoordinate(const Percorso& percorso, int tratto, Punto p, double entro) {
    const Asse asse(percorso, tratto);
    const auto piede = asse.Proietta(p, entro);
    if (!piede) return {};
    PostoPercorso posto = Posto(percorso, *piede->Dove, piede->Punto, piede->Progressiva);
    posto.Scarto = std::abs(piede->Scarto);
    return posto;
}

std::optional<PostoPercorso> PostoDaProgressiva(const Percorso& percorso, int tratto, double progressiva) {
    const ProgressiveStrada progressive(percorso);
    for (const int suo : TronchiDi(percorso, tratto)) {
        const Asse asse(percorso, suo);
        const double nelTronco = progressive.NelTronco(suo, progressiva);
        const Asse::Pezzo* dove = asse.Trova(nelTronco);
        if (!dove) continue;
        const double s = std::clamp(nelTronco - dove->Progressiva, 0.0, dove->Piano.Lunghezza());
        return Posto(percorso, *dove, dove->Piano.In(s), dove->Progressiva + s);
    }
    return {};
}

Asse::Tratta Estensione(const Percorso& percorso, int tratto) {
    const ProgressiveStrada progressive(percorso);
    const Asse asse(percorso, tratto);
    if (asse.Vuoto()) return {0, 0};
    Asse::Tratta estensione{HUGE_VAL, -HUGE_VAL};
    for (const Asse::Pezzo& pezzo : asse.Pezzi()) {
        estensione.Da = std::min(estensione.Da, progressive.SullaStrada(pezzo.Tratto, pezzo.Progressiva));
        estensione.A = std::max(estensione.A, progressive.SullaStrada(pezzo.Tratto, pezzo.Fine()));
    }
    return estensione;
}

QStringList RelazioneDaCoordinate(const PostoPercorso& p, const QString& lavoro, Punto cercato) {
    return Inizio(Traduci("Calcolo della distanza progressiva da coordinate"), lavoro) +
           QStringList{Traduci("Coordinate di input (E,N) : ") + Coppia(cercato),
                       Traduci("Coordinate trovate (E,N) : ") + Coppia(p),
                       Traduci("Scarto : m. ") + Metri(p.Scarto)} +
           Quote(p) + QStringList{Traduci("Progressiva a m. ") + Metri(p.Progressiva), {}};
}

QStringList RelazioneDaProgressiva(const PostoPercorso& p, const QString& lavoro) {
    return Inizio(Traduci("Calcolo delle coordinate dalla distanza progressiva"), lavoro) +
           QStringList{Traduci("Progressiva di input m. ") + Metri(p.Progressiva)} + Quote(p) +
           QStringList{Traduci("Coordinate calcolate (E,N) : ") + Coppia(p), {}};
}
