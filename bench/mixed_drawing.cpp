#include "mixed_drawing.h"

#include <random>

Disegno DisegnoMisto(int quante) {
    constexpr double Maglia = 10;
    Disegno disegno;
    disegno.Vista.LarghezzaPixel = 1920, disegno.Vista.AltezzaPixel = 1080;
    disegno.Valori.StilePuntoCorrente = 2;
    Tabelle& tabelle = disegno.ModificaTabelle();
    tabelle.ListaTipiLinea = {{"DaLayer"}, {"DaBlocco"}, {"CONTINUA"}};
    tabelle.ListaTipiLinea.push_back({"TRATTEGGIATA", "", {{Tratto::Linea, 2}, {Tratto::Spazio, 1}}});
    const Colore colori[] = {0x0000FF, 0x00FFFF, 0x00FF00, 0xFFFF00, 0xFF0000, 0xFF00FF, 0xFFFFFF};
    for (int i = 0; i < 24; ++i)
        tabelle.ListaLayer.push_back({QString("LAYER_%1").arg(i), colori[i % 7], i % 8 == 7 ? 3 : 2});
    tabelle.ListaStiliTesto = {{"STANDARD"}};

    std::mt19937 caso(1);
    const auto fra = [&](double a, double b) { return std::uniform_real_distribution(a, b)(caso); };
    const int lato = std::max(1, int(std::ceil(std::sqrt(quante))));
    disegno.Prenota(size_t(quante));
    for (int i = 0; i < quante; ++i) {
        InfoEntita e;
        e.Layer = int(fra(0, 24));
        Punto p{500000 + (i % lato + fra(0, 1)) * Maglia, 4800000 + (i / lato + fra(0, 1)) * Maglia};
        e.Punto1 = {p, fra(0, 100)};
        const double sorte = fra(0, 100);
        if (sorte < 45) {
            e.Tipo = 'L';
            e.Punto2 = {p + Direzione(fra(0, 2 * PiGreco)) * fra(1, 15), fra(0, 100)};
        } else if (sorte < 65) {
            e.Tipo = 'O';
            double verso = fra(0, 2 * PiGreco);
            const int vertici = int(fra(2, 14));
            for (int v = 0; v < vertici; ++v) {
                const double curvatura = fra(0, 1) < 0.2 ? fra(-0.9, 0.9) : 0;
                e.ModificaParti().Vertici.push_back({{p, 0}, curvatura, e.Layer});
                verso += fra(-0.8, 0.8);
                p = p + Direzione(verso) * fra(1, 6);
            }
        } else if (sorte < 75) {
            e.Tipo = 'C';
            e.Misura = fra(0.5, 5);
            e.Punto2 = {p + Punto{0, e.Misura}, 0};
        } else if (sorte < 85) {
            e.Tipo = 'A';
            e.Misura = fra(1, 8);
            e.Angolo1 = fra(0, 2 * PiGreco), e.Angolo2 = e.Angolo1 + fra(0.2, 5);
        } else {
            e.Tipo = 'T';
            const double altezze[] = {1, 2, 2.5}, angoli[] = {0, 0, 0, PiGreco / 4, PiGreco / 2, fra(0, 6)};
            e.Misura = altezze[caso() % 3], e.Angolo1 = angoli[caso() % 6];
            e.ModificaParti().Testo = QString("P%1 %2").arg(caso() % 99999).arg(fra(0, 900), 0, 'f', 2);
        }
        disegno.Aggiungi(std::move(e));
    }
    disegno.SegnaModificato(false);
    return disegno;
}
