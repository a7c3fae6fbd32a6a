#include "design/route/element_drawing.h"

#include "cad/editor/piece_painter.h"
#include "cad/geometry/bearings.h"
#include "cad/tables/settings.h"
#include "design/bands/data_table.h"
#include "design/route/axis.h"
#include "jobs/job.h"
#include "platform/ini_file.h"
#include "platform/numbers.h"
#include "platform/program_folders.h"
#include "platform/translate.h"

namespace {

using Linea = std::vector<Punto>;

struct Figura {
    Linea Asse;
    std::vector<Linea> Costruzione;
    Punto Riferimento, Lontano;  // where the frame with the data begins, and the way from the road
    std::vector<QString> Dati;   // a row each
};

QString Dato(const char* nome, double valore, int decimali = 2) {
    return Traduci(nome) + TestoReale(valore, decimali);
}

Linea Corde(const ElementoPiano& piano, int parti) {
    if (piano.Rettilineo()) parti = 1;
    Linea punti;
    for (int i = 0; i <= parti; ++i) punti.push_back(piano.In(piano.Lunghezza() * i / parti));
    return punti;
}

void FiguraCurva(Figura& f, const ElementoPercorso& e, const ElementoPiano& piano) {
    const Punto centro = e.CC, inizio = piano.Inizio(), fine = piano.Fine();
    const double ampiezza = piano.Lunghezza() / e.Raggio;
    f.Riferimento = centro, f.Lontano = centro - piano.In(piano.Lunghezza() / 2);
    f.Costruzione = {{centro, inizio}, {centro, fine}};
    f.Dati = {Dato(TESTO("Alfa="), ampiezza / RadiantiPerGon, 4), Dato(TESTO("Raggio="), e.Raggio)};
    // Towards half a turn the corner runs away.
    if (ampiezza < 0.95 * PiGreco) {
        const double tangente = e.Raggio * std::tan(ampiezza / 2);
        const Punto vertice = inizio + Direzione(piano.DirezioneIn(0)) * tangente;
        f.Costruzione.insert(f.Costruzione.end(), {{centro, vertice}, {vertice, inizio}, {vertice, fine}});
        f.Dati.push_back(Dato(TESTO("Tangente="), tangente));
    }
    f.Dati.push_back(Dato(TESTO("Sviluppo="), piano.Lunghezza()));
}

// Of both kinds of transition. VI is their origin, on the straight, whichever way they are travelled.
void FiguraTransizione(Figura& f, const ElementoPercorso& e, const ElementoPiano& piano) {
    const ElementoPiano entrata = e.Sottotipo == "O" ? piano.Rovescio() : piano;
    const Punto vi = e.VI, vf = e.VF, vertice = e.VC, centro = e.CC;
    const Punto asse = Direzione(entrata.DirezioneIn(0));
    const double x = Scalare(asse, vf - vi), y = std::abs(Vettoriale(asse, vf - vi));
    f.Riferimento = vertice, f.Lontano = vertice - centro;
    f.Costruzione = {{vertice, vi}, {vertice, vf}, {centro, vi}, {centro, vf}};
    if (e.Tipo == Elemento::Parabola) {
        const Punto piede = vi + asse * x;
        f.Costruzione.insert(f.Costruzione.end(), {{centro, vi + asse * (x / 2)}, {piede, vi}, {piede, vf}});
        f.Dati = {Dato(TESTO("Beta="), NormalizzaGradi(200 - e.Val5)),
                  Dato(TESTO("Alfa="), std::abs(e.Val5)),
                  Dato(TESTO("Raggio="), e.Raggio),
                  Dato(TESTO("Sviluppo="), piano.Lunghezza()),
                  Dato(TESTO("xMax="), x),
                  Dato(TESTO("yMax="), y)};
        return;
    }
    // Where its last direction meets the straight.
    const double gamma = piano.Lunghezza() / (2 * e.Raggio);
    f.Costruzione.push_back({vi + asse * (x - y / std::tan(gamma)), vf});
    f.Dati = {Dato(TESTO("Gamma="), gamma / RadiantiPerGon, 4), Dato(TESTO("Cost. a="), e.Val1),
              Dato(TESTO("Raggio="), e.Raggio), Dato(TESTO("Sviluppo="), piano.Lunghezza())};
}

void FiguraTraCurve(Figura& f, const ElementoPercorso& e, const ElementoPiano& piano, int parti) {
    const bool stringe = e.Sottotipo == "G";
    const ElementoPiano verso = stringe ? piano : piano.Rovescio();  // towards the tighter end
    const double stretta = verso.CurvaturaFine(), larga = verso.CurvaturaInizio();
    const double primaDi = larga * verso.Lunghezza() / (stretta - larga);  // from the origin to its start
    const Punto origine = e.CC, asse = Direzione(verso.DirezioneIn(-primaDi)), lato{-asse.Nord, asse.Est};
    const double segno = e.Raggio / 10;
    f.Riferimento = origine, f.Lontano = lato * (stretta > 0 ? -1 : 1);
    f.Costruzione = {{origine, origine + asse * Scalare(asse, verso.Fine() - origine)},
                     {origine - lato * segno, origine + lato * segno}};
    if (primaDi > Tolleranza) {
        Linea ramo;
        for (int i = 0; i <= parti; ++i) ramo.push_back(verso.In(primaDi * (double(i) / parti - 1)));
        f.Costruzione.push_back(ramo);
    }
    f.Dati = {{},
              Dato(TESTO("Cost. a="), e.Val1),
              Dato(TESTO("Raggio="), e.Raggio),
              Dato(TESTO("Sviluppo="), e.Val1 * e.Val1 / e.Raggio)};
}

// Nothing for what is no piece of the axis or has no length.
std::optional<Figura> FiguraDi(const ElementoPercorso& e, int parti) {
    const std::optional<ElementoPiano> piano = GeometriaElemento(e);
    if (!piano || piano->Lunghezza() < Tolleranza) return {};
    Figura f;
    f.Asse = Corde(*piano, parti);
    if (piano->Rettilineo()) return f;
    if (e.Tipo == Elemento::Curva) {
        FiguraCurva(f, e, *piano);
    } else if (e.Sottotipo == "F" || e.Sottotipo == "G") {
        FiguraTraCurve(f, e, *piano, parti);
    } else {
        FiguraTransizione(f, e, *piano);
    }
    return f;
}

// The elevation runs evenly from one end to the other.
std::vector<Vertice> InQuota(const Linea& punti, double da, double a) {
    std::vector<Vertice> vertici;
    for (size_t i = 0; i < punti.size(); ++i)
        vertici.push_back({{punti[i], da + (a - da) * double(i) / double(punti.size() - 1)}});
    return vertici;
}

void DisegnaDati(Penna& penna, const Figura& f, const StileElementi& stile) {
    const double h = stile.AltezzaTesto;
    double larghezza = 10 * h;
    for (const QString& dato : f.Dati)
        larghezza = std::max(larghezza, penna.LarghezzaTesto(dato, h) * PiuLarghe + 1.5 * h);
    const double altezza = h * (2 * double(f.Dati.size()) + 1);
    Punto angolo = f.Riferimento + stile.Spostamento +
                   Punto{f.Lontano.Est < 0 ? -larghezza : 0, f.Lontano.Nord > 0 ? altezza : 0};
    if (stile.Spazio)
        angolo =
            angolo + stile.Spazio->Trova({angolo, angolo + Punto{larghezza, 0},
                                          angolo + Punto{larghezza, -altezza}, angolo - Punto{0, altezza}},
                                         f.Lontano, h);
    const auto vertice = [&](double est, double nord) { return Vertice{{angolo + Punto{est, nord}, 0}}; };
    penna.Polilinea(
        {vertice(0, 0), vertice(larghezza, 0), vertice(larghezza, -altezza), vertice(0, -altezza)}, true);
    for (size_t riga = 0; riga < f.Dati.size(); ++riga)
        penna.Testo(f.Dati[riga], {angolo + Punto{h, -2 * h * double(riga + 1)}, 0}, h);
}

}  // namespace

StileElementi StileElementiScelto(const Lavoro& lavoro) {
    const FileIni ini(FileIniPrincipale());
    const QString sezione = "DISPROFPL";
    const double scala = lavoro.Dati().Intero("VARIE", "ScalaPlanimetrie", 200) / 1000.0;
    StileElementi stile;
    if (ini.Booleano(sezione, "4-Abilita", true)) {
        stile.AltezzaTesto = scala * ini.Reale(sezione, "4-HTesto", 1.8);
        stile.Spostamento = {scala * ini.Reale(sezione, "4-SpostEst"),
                             scala * ini.Reale(sezione, "4-SpostNord")};
    }
    return stile;
}

void DisegnaElemento(Penna penna, const ElementoPercorso& e, const StileElementi& stile) {
    const std::optional<Figura> f = FiguraDi(e, stile.Parti);
    if (!f) return;
    const CapoElemento &inizio = e.Sottotipo == "O" ? e.VF : e.VI, &fine = e.Sottotipo == "O" ? e.VI : e.VF;
    const double quota = inizio.Quota.value_or(fine.Quota.value_or(0));

    // The piece itself comes last: it lies over the lines that construct it.
    Penna sotto = penna;
    if (!stile.LayerCostruzione.isEmpty()) sotto.Layer(stile.LayerCostruzione);
    for (const Linea& linea : f->Costruzione)
        linea.size() == 2 ? sotto.Linea({linea[0], quota}, {linea[1], quota})
                          : sotto.Polilinea(InQuota(linea, quota, quota));
    if (!stile.LayerDati.isEmpty()) sotto.Layer(stile.LayerDati);
    if (stile.AltezzaTesto > Tolleranza && !f->Dati.empty()) DisegnaDati(sotto, *f, stile);

    if (!stile.ConAsse) return;
    const std::vector<Vertice> asse = InQuota(f->Asse, quota, fine.Quota.value_or(quota));
    asse.size() == 2 ? penna.Linea(asse[0], asse[1]) : penna.Polilinea(asse);
}

Disegno FiguraElementi(const Disegno& disegno, const Percorso& elementi, const StileElementi& stile) {
    Disegno figura;
    figura.ModificaTabelle() = disegno.Tab();
    figura.Valori = disegno.Valori;
    for (const ElementoPercorso& e : elementi) DisegnaElemento(Penna(figura), e, stile);
    return figura;
}

void AnteprimaElemento(PittorePezzi& pittore, const ElementoPercorso& e, int parti, bool conCostruzione) {
    const std::optional<Figura> f = FiguraDi(e, parti);
    if (!f) return;
    const auto traccia = [&](const Linea& linea) {
        for (size_t i = 1; i < linea.size(); ++i) pittore.TracciaSegmento(linea[i - 1], linea[i], {});
    };
    const QRgb colore = RgbDaColore(pittore.DiImpostazioni().ColoreSfondo == Bianco ? Nero : Bianco);
    pittore.FissaPenna({colore, StilePenna::Punteggiata});
    if (conCostruzione)
        for (const Linea& linea : f->Costruzione) traccia(linea);
    pittore.FissaPenna({colore});
    traccia(f->Asse);
    pittore.LiberaPenna();
}
