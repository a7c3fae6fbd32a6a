#include "design/sections/placed_texts.h"

static void Sposta(Scritta& s, double altezza) {
    s.Posto.Nord += altezza, s.Ingombro.MinNord += altezza, s.Ingombro.MaxNord += altezza;
}

ScritteCollocate::ScritteCollocate(const Penna& penna, Sovrapposizioni modo)
    : Normale(penna), Equispaziata(penna), Modo(modo) {
    Equispaziata.Stile("EQUI");
}

double ScritteCollocate::Larghezza(const QString& testo, double altezza, bool equispaziata) const {
    return (equispaziata ? Equispaziata : Normale).LarghezzaTesto(testo, altezza);
}

void ScritteCollocate::Scrivi(Scritta s, Via via) {
    if (s.Testo.trimmed().isEmpty() || s.Altezza <= 0) return;
    const Punto lungo = Direzione(s.Rotazione), su{-lungo.Nord, lungo.Est};
    const Punto fine = lungo * Larghezza(s.Testo, s.Altezza, s.Equispaziata), alto = su * s.Altezza,
                basso = su * (-Interlinea * s.Altezza * double(s.Testo.count('\n')));
    for (const Punto p : {alto, basso, fine + alto, fine + basso}) s.Ingombro.Allarga(s.Posto + p);
    if (Modo != Sovrapposizioni::Nessuna) {
        const double aria = s.Altezza / 3;
        const auto davanti = [&] {
            return std::find_if(Tutte.begin(), Tutte.end(), [&](const Scritta& altra) {
                return altra.Ingombro.ConMargine(-Tolleranza).Tocca(s.Ingombro);
            });
        };
        const auto restaSopra = [&] {
            if (via == Su || s.Ingombro.MinNord >= Fondo) return;
            Sposta(s, Fondo - s.Ingombro.MinNord + aria);
            via = Su;
        };
        restaSopra();
        for (auto altra = davanti(); altra != Tutte.end(); altra = davanti()) {
            if (Modo == Sovrapposizioni::Elimina && !s.Sempre) return;
            Sposta(s, via == Su ? altra->Ingombro.MaxNord - s.Ingombro.MinNord + aria
                                : altra->Ingombro.MinNord - s.Ingombro.MaxNord - aria);
            restaSopra();
        }
    }
    Tutte.push_back(std::move(s));
}

void ScritteCollocate::Disegna(Punto origine) {
    for (const Scritta& s : Tutte) {
        Penna& penna = s.Equispaziata ? Equispaziata : Normale;
        penna.Layer(s.Layer);
        const Punto aCapo = Direzione(s.Rotazione - PiGreco / 2) * (s.Altezza * Interlinea);
        Punto posto = s.Posto + origine;
        for (const QString& riga : s.Testo.split('\n')) {
            penna.Testo(riga, {posto, 0}, s.Altezza, s.Rotazione);
            posto = posto + aCapo;
        }
    }
}
