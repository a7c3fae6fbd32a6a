#include "design/route/route_place.h"

#include <algorithm>

#include "platform/text.h"
#include "platform/translate.h"

namespace {

// Where the axis is exactly; the elevations are those of the stakes around it.
PostoPercorso Posto(const Percorso& percorso, const Asse::Pezzo& dove, Punto punto, double progressiva) {
    const auto quote =
        PosizioneAProgressiva(CalcolaPicchetti(percorso, dove.Tratto, PrecisioneCurve()), progressiva);
    PostoPercorso posto{quote.value_or(RPicchetto()), percorso[dove.Riga].Tipo};
    posto.Progressiva = progressiva, posto.Tratto = dove.Tratto;
    posto.Est = punto.Est, posto.Nord = punto.Nord;
    return posto;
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
    const Asse asse(percorso, tratto);
    const Asse::Pezzo* dove = asse.Trova(progressiva);
    if (!dove) return {};
    progressiva = std::min(progressiva, dove->Fine());
    return Posto(percorso, *dove, dove->Piano.In(progressiva - dove->Progressiva), progressiva);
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
